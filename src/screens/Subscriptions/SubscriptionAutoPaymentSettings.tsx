/*
 * Turns a household account's monthly payment on or off and, while it is on, edits its day, notice
 * channel and card. The route's id selects the account, and the settings render once that account
 * is available. Connecting binds a card first and then leads to the notice offers. The card
 * details are loaded separately into the store, and the terms stay hidden until they arrive.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { FormSwitch } from '#/components/form/FormSwitch';
import { InputPicker } from '#/components/form/InputPicker';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { PageRow } from '#/components/rows/PageRow';
import { useOffers } from '#/components/sheets/useOffers';
import { colors, fonts, layout } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { AccountSubscription } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { quietly } from '#/store/request';
import {
  changeAutoPaymentDay,
  changeAutoPaymentNotices,
  setAutoPaymentCardInfo,
} from '#/store/slices/accountSubscriptions';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { bindCard, unbindCard } from './autoPayment';
import { changeSetting } from './changeSetting';
import { useNoticeContact } from './useNoticeContact';
import { useAccountSubscription } from './useSubscriptions';

/** Pays a household's account by itself every month, from a card bound for it. */
export function SubscriptionAutoPaymentSettings() {
  const { id } = useParams('SubscriptionAutoPaymentDetail');
  const { account, page } = useAccountSubscription(id, { isFresh: true });
  return <Page {...page}>{account && <Settings account={account} />}</Page>;
}

function Settings({ account }: { account: AccountSubscription }) {
  // A missing flag counts as off, so the switch always gets a boolean.
  const { id, auto_payment_enabled: isOn = false } = account;
  const dispatch = useAppDispatch();
  const { offers, makeOffer } = useOffers('auto_payment', id);

  const connect = async () => {
    // Passed on uncalled, so bindCard decides when the registration request is made.
    const register = () => KvApi.connectAutoPayment({ account_id: id });
    // The result is compared with 'bank' rather than tested for truth: any other outcome, even a
    // truthy one, ends here without the success message. Changing the card below accepts any
    // truthy result instead.
    const isReported = (await dispatch(bindCard({ accountId: id, register }))) === 'bank';
    if (!isReported) return;
    await ask({
      title: 'Автоплатеж успешно подключен',
      text: 'Выберите тип уведомлений об автоплатеже',
      buttons: ['ok'],
    });
    // Awaited after the dialog, so the notice offer appears once the customer has dismissed the
    // success message. The gift is left out of this offer.
    await makeOffer({ withGift: false });
  };

  return (
    <PageContent>
      <PageRow
        title="Автоплатеж"
        iconName="refresh-o"
        isLastElement
        right={
          <FormSwitch
            label="Автоплатеж"
            value={isOn}
            onValueChange={(isWanted) => (isWanted ? connect() : dispatch(unbindCard(id)))}
          />
        }
      />
      <Text style={styles.hint}>
        {isOn
          ? 'Для выключения автоплатежа - нажмите на переключатель'
          : 'Для включения автоплатежа - нажмите на переключатель'}
      </Text>
      {isOn && <Terms account={account} />}
      {offers}
    </PageContent>
  );
}

/**
 * Thirteen consecutive days starting at 8: index 0 gives 8 and index 12 gives 20, so the picker
 * offers the 8th to the 20th inclusive.
 */
const DAYS = Array.from({ length: 13 }, (_, index) => {
  const id = 8 + index;
  return { id, title: `${id} число` };
});

const CHANNELS = [
  { id: 'email', title: 'Email' },
  { id: 'sms', title: 'SMS' },
] as const;

function Terms({ account }: { account: AccountSubscription }) {
  const { id, auto_payment_day, notification_settings } = account;
  const dispatch = useAppDispatch();
  const findContact = useNoticeContact(account);
  // Cards are kept by account id. The empty object stands in until this account's entry exists, so
  // destructuring doesn't fail on the first render.
  const { card, financial_service } =
    useAppSelector((state) => state.accountSubscriptions.autoPaymentCards[id]) ?? {};

  // Loads the card details when the terms appear and again if the account id changes. The terms
  // mount only while the payment is on, so nothing is requested for an account that is off.
  useEffect(() => {
    quietly(dispatch(setAutoPaymentCardInfo(id)));
  }, [dispatch, id]);

  // This return has to stay below the hooks above: React needs them called in the same order on
  // each render, with or without a card. Past this point the card is a non-empty value, which the
  // last-four-digits title relies on.
  if (!card || !financial_service) return null;

  const changeCard = async () => {
    const register = () => KvApi.changeAutoPaymentCard({ account_id: id });
    if (await dispatch(bindCard({ accountId: id, register }))) {
      // The stored details still describe the previous card after a successful binding, so they
      // are requested again for the title to follow.
      quietly(dispatch(setAutoPaymentCardInfo(id)));
    }
  };

  // Finds the very element of DAYS, which is what lets the picker's onChange compare by identity.
  // A saved day outside 8 to 20 matches nothing and leaves the picker without a value.
  const day = DAYS.find((item) => item.id === auto_payment_day);
  const channel = CHANNELS.find((item) => item.id === notification_settings?.auto_payment_type);
  return (
    <>
      <View style={styles.fields}>
        <InputPicker
          title="День ежемесячного автоплатежа"
          placeholder="Выберите день автоплатежа"
          data={DAYS}
          value={day}
          onChange={(chosen) => {
            // Choosing the current day again sends no request.
            if (chosen === day) return;
            changeSetting(() => dispatch(changeAutoPaymentDay(id, chosen.id)));
          }}
        />
        <InputPicker
          title="Выберите, как хотите получать уведомления об автоплатеже"
          placeholder="Выберите способ получения уведомления"
          data={CHANNELS}
          value={channel}
          onChange={(chosen) => {
            // The contact is looked up only for a channel that differs from the current one, and
            // without a contact for it the change stops here. Only the channel is sent, not the
            // contact itself.
            if (chosen === channel || !findContact(chosen.id)) return;
            changeSetting(() =>
              dispatch(changeAutoPaymentNotices(account, { auto_payment_type: chosen.id })),
            );
          }}
        />
      </View>
      <PageRow
        title={`${financial_service} **${card.slice(-4)}`}
        isLastElement
        right={
          <Button
            inverted
            title="Изменить карту"
            titleStyle={fonts.FONT_B15S}
            onPress={changeCard}
            style={styles.change}
          />
        }
        style={styles.card}
      />
    </>
  );
}

const styles = StyleSheet.create({
  hint: { ...fonts.FONT_C14, paddingHorizontal: layout.PAGE_PADDING, color: colors.BLACK_69 },
  fields: { paddingHorizontal: layout.PAGE_PADDING },
  card: { marginTop: 16 },
  change: { paddingHorizontal: 0 },
});
