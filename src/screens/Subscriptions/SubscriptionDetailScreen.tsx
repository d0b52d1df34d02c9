/*
 * Lets the customer choose how an account's receipt is delivered and where notices about its
 * automatic payment go. The route's id picks the account, and its optional block decides which
 * section starts open. Both sections show the account's stored settings and send changes through
 * changeSetting, so a radio button moves when the account changes, not when it is pressed.
 * Contacts are matched by their text, because the account stores an address while the chooser
 * needs an id. An account with main_is_used set is shown with its controls disabled.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChooseContactModal } from '#/components/form/ChooseContactModal';
import { InputRadioButton } from '#/components/form/InputChoice';
import { InputField } from '#/components/form/InputField';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { Page } from '#/components/page/Page';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { PageRow } from '#/components/rows/PageRow';
import { useOffers } from '#/components/sheets/useOffers';
import { colors, fonts, layout } from '#/components/style/theme';
import type { AccountSubscription, ContactType, ReceiptDelivery } from '#/core/api/records';
import { holdTogether } from '#/core/holdTogether';
import { NavigationService, useParams } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import {
  changeAutoPaymentNotices,
  changeDeliveryMethodOfReceipt,
} from '#/store/slices/accountSubscriptions';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { changeSetting } from './changeSetting';
import { openPresentModalByAccount } from './receiptDelivery';
import { useNoticeContact } from './useNoticeContact';
import { useAccountSubscription } from './useSubscriptions';

/** How the receipt of an account arrives, and how the account is paid by itself. */
export function SubscriptionDetailScreen() {
  const { id, openedBlock } = useParams('SubscriptionDetail');
  const { account, page } = useAccountSubscription(id);
  // The block named in the route is the only one open at first; from then on the customer's own
  // toggles decide.
  const [opened, setOpened] = useState({ [openedBlock ?? '']: true });

  // Gives both collapsible blocks their state from the one map. Each toggle copies the other keys,
  // so opening the receipt block leaves the payment block as it was.
  const section = (block: 'receipt' | 'autopayment') => ({
    isOpen: !!opened[block],
    onToggle: (isOpening: boolean) => setOpened({ ...opened, [block]: isOpening }),
  });

  return (
    <Page {...page}>
      {account && (
        <>
          {account.main_is_used && (
            <WarningBlock
              text="* Чтобы изменить способ получения квитанции и автоплатежа, войдите в Личный кабинет по данному лицевому счёту. Для него существует собственный Личный кабинет"
              style={styles.note}
            />
          )}
          <CollapsiblePlatform title="Способ доставки квитанции" {...section('receipt')}>
            <Delivery account={account} />
          </CollapsiblePlatform>
          <CollapsiblePlatform title="Автоплатеж" {...section('autopayment')}>
            <AutoPayment account={account} />
          </CollapsiblePlatform>
        </>
      )}
    </Page>
  );
}

interface Props {
  account: AccountSubscription;
}

/** The main contact of a kind, and the id under which a contact's text is known. */
function useContacts(type: ContactType) {
  // This is the contact's text, not its id: it is compared with and sent as an address.
  const main = useAppSelector((state) => state.profile.client.contacts?.[type]);
  const contacts = useAppSelector((state) => state.profileContacts.contacts);
  // Type and text must both match exactly. An address that isn't among the customer's contacts
  // gives undefined, and the chooser then has nothing selected.
  const idOf = (text?: string | null) =>
    contacts.find((item) => item.type === type && item.contact === text)?.id;
  return { main, idOf };
}

const DELIVERIES: { kind: ReceiptDelivery; text: string }[] = [
  { kind: 'email', text: 'Email' },
  { kind: 'address', text: 'Бумажная' },
  { kind: 'lkk', text: 'Личный кабинет' },
];

function Delivery({ account }: Props) {
  const { id, receipt_delivery_type: kind, receipt_delivery_address: email } = account;
  const dispatch = useAppDispatch();
  const { main, idOf } = useContacts('email');
  const { offers, makeOffer } = useOffers('receipt', id);
  // Without a main e-mail the customer names one before anything changes.
  const [isEmailWanted, setEmailWanted] = useState(false);
  const disabled = account.main_is_used;
  // True already when e-mail is merely wanted, so the chooser is on screen before the account
  // itself has switched to e-mail.
  const isByEmail = kind === 'email' || isEmailWanted;

  // Shared by the radio buttons and the contact chooser. The steps after the request run in order:
  // the chooser's flag is cleared, the message is dismissed, and only then is the offer made.
  const change = async (next: ReceiptDelivery, address?: string) => {
    const isChanged = await changeSetting(
      () => dispatch(changeDeliveryMethodOfReceipt([id], next, address)),
      'Не удалось изменить способ получения квитанции',
    );
    // A failed change leaves the wanted flag alone, so a customer who was naming an address can
    // pick again.
    if (!isChanged) return;
    setEmailWanted(false);
    await ask({ title: 'Успешно!', text: 'Способ получения квитации изменен', buttons: ['OK'] });
    // Offers follow a switch to e-mail, and also a change of address while e-mail is already in
    // use, since the chooser calls this method with the same kind.
    if (next === 'email') await makeOffer();
  };

  // Decides between changing at once and asking for an address first. With paper delivery and no
  // main e-mail, pressing Email sends nothing and opens the chooser; the contact picked there goes
  // to change with 'email'. With a main e-mail the same press sends the change immediately.
  const choose = (next: ReceiptDelivery) => {
    const isMissing = next === 'email' && !main;
    // Set on each press, not only for e-mail, so picking another kind withdraws an unfinished wish
    // for e-mail and its chooser goes away.
    setEmailWanted(isMissing);
    // Pressing the kind already in force sends no request.
    if (next !== kind && !isMissing) change(next, main);
  };

  return (
    <View style={styles.block}>
      <InputField title="Способ доставки квитанции:" containerStyle={styles.first}>
        <View role="radiogroup" aria-label="Способ доставки квитанции">
          {DELIVERIES.filter((item) => item.kind !== 'lkk' || openPresentModalByAccount(id)).map(
            (item) => (
              <InputRadioButton
                key={item.kind}
                text={item.text}
                value={item.kind === kind}
                disabled={disabled}
                onClick={() => choose(item.kind)}
              />
            ),
          )}
        </View>
      </InputField>
      {isByEmail && !disabled ? (
        <ChooseContactModal
          title="Адрес доставки квитанции:"
          contactType="email"
          placeholder="Выберите email"
          isOpened={isEmailWanted}
          selectedItemId={idOf(email)}
          onContactSelected={({ contact }) => change('email', contact)}
        />
      ) : (
        kind !== 'lkk' && (
          <InputField title="Адрес доставки квитанции:">
            <Text style={styles.text}>{isByEmail ? email : holdTogether(account.address)}</Text>
          </InputField>
        )
      )}
      {offers}
    </View>
  );
}

/** Ways on which notices about the automatic payment come. */
const CHANNELS = {
  email: {
    text: 'Email',
    contactType: 'email',
    field: 'auto_payment_email',
    title: 'Email:',
    placeholder: 'Выберите email',
  },
  sms: {
    text: 'SMS',
    contactType: 'phone',
    field: 'auto_payment_phone',
    title: 'Номер телефона:',
    placeholder: 'Выберите номер телефона',
  },
} as const;

/**
 * Taken from the table's keys, which are also the values sent as auto_payment_type, so a new
 * channel needs an entry there.
 */
type Channel = keyof typeof CHANNELS;

function AutoPayment({ account }: Props) {
  const { id, auto_payment_enabled: isOn, auto_payment_day: day } = account;
  // Undefined when no channel has been saved; then neither radio button is marked and the contact
  // chooser isn't shown.
  const channel = account.notification_settings?.auto_payment_type;
  return (
    <View style={styles.block}>
      <PageRow
        title={isOn ? 'Подключен' : 'Не подключен'}
        subtitle={isOn && day ? `${day} число` : undefined}
        rightIconName="chevron-right"
        isLastElement
        disabled={account.main_is_used}
        onPress={() => NavigationService.navigate('SubscriptionAutoPaymentDetail', { id })}
        style={styles.row}
      />
      {isOn && <Notices account={account} channel={channel} />}
    </View>
  );
}

/**
 * Edits the channel and its contact together. The chooser is keyed by channel, so switching from
 * e-mail to SMS mounts a new one instead of carrying over its state.
 */
function Notices({ account, channel }: Props & { channel?: Channel }) {
  const dispatch = useAppDispatch();
  // Both kinds are looked up whatever the channel, because useContacts is a hook and can't be
  // called conditionally. The right one is picked by contactType when rendering.
  const contacts = { email: useContacts('email'), phone: useContacts('phone') };
  const findContact = useNoticeContact(account);
  const disabled = account.main_is_used;

  // The table supplies the field name for the contact. For 'sms' the payload holds
  // auto_payment_type 'sms' and the number under auto_payment_phone; for 'email' the address goes
  // under auto_payment_email.
  const change = (type: Channel, contact: string) =>
    changeSetting(() =>
      dispatch(
        changeAutoPaymentNotices(account, {
          auto_payment_type: type,
          [CHANNELS[type].field]: contact,
        }),
      ),
    );

  // A channel is switched only together with a contact for it. When none is found nothing is sent,
  // and the marked radio button stays where it was.
  const choose = (type: Channel) => {
    const contact = findContact(type);
    if (contact) change(type, contact);
  };

  // The e-mail entry is a fallback that keeps the destructuring valid without a saved channel. It
  // never reaches the screen in that case, as the chooser is rendered only when a channel exists.
  const { contactType, field, title, placeholder } = CHANNELS[channel ?? 'email'];
  return (
    <>
      <View role="radiogroup" aria-label="Уведомления об автоплатеже">
        {(['email', 'sms'] as const).map((type) => (
          <InputRadioButton
            key={type}
            text={CHANNELS[type].text}
            value={type === channel}
            disabled={disabled}
            onClick={() => type !== channel && choose(type)}
          />
        ))}
      </View>
      {channel && (
        <ChooseContactModal
          key={channel}
          title={title}
          placeholder={placeholder}
          contactType={contactType}
          selectedItemId={contacts[contactType].idOf(account.notification_settings?.[field])}
          disabled={disabled}
          onContactSelected={({ contact }) => change(channel, contact)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  note: { marginHorizontal: layout.PAGE_PADDING },
  block: { paddingHorizontal: layout.PAGE_PADDING, paddingBottom: 24 },
  first: { marginTop: 8 },
  text: { ...fonts.FONT_B17R, marginTop: 8, color: colors.SIGNAL_BLACK },
  row: { marginHorizontal: -layout.PAGE_PADDING },
});
