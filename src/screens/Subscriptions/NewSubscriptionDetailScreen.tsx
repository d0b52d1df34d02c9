/*
 * Collects accounts and an e-mail address, then switches the chosen accounts to electronic
 * receipts in one submission. Accounts and the current contact come from the store, while the new
 * choices stay local until the button is pressed. After success a three-value step drives the
 * sheets: closing the success sheet leads either to the gift sheet or back to the previous screen.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { ChooseContactModal } from '#/components/form/ChooseContactModal';
import { FormSwitch } from '#/components/form/FormSwitch';
import { Success } from '#/components/messages/Success';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useStillOpen } from '#/components/page/useStillOpen';
import { ShortNumberBadge } from '#/components/pictures/ShortNumberBadge';
import { PageRow } from '#/components/rows/PageRow';
import { hasGift, PresentModal, reportGift } from '#/components/sheets/PresentModal';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, layout } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import type { ClientContact } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import {
  changeDeliveryMethodOfReceipt,
  setContactForSubscriptions,
} from '#/store/slices/accountSubscriptions';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { changeSetting } from './changeSetting';
import { useSubscriptions } from './useSubscriptions';

/**
 * Subscribes several accounts of a household to the electronic receipt at once. No control leads
 * here yet.
 */
export function NewSubscriptionDetailScreen() {
  const dispatch = useAppDispatch();
  const isStillOpen = useStillOpen();
  const page = useSubscriptions();
  const { accounts, contacts } = useAppSelector((state) => state.accountSubscriptions);
  const isGiftOffered = useAppSelector((state) => hasGift(state, 'subscription'));
  // Holds only accounts switched on here. Rows that already receive receipts by e-mail, or whose
  // main_is_used is set, have a disabled switch and so can't be toggled into or out of this list.
  const [added, setAdded] = useState<Id[]>([]);
  // Stays undefined until the customer picks a contact; the stored one is used meanwhile.
  const [email, setEmail] = useState<ClientContact>();
  const [step, setStep] = useState<'choice' | 'success' | 'gift'>('choice');

  const isSubscribed = ({ receipt_delivery_type }: (typeof accounts)[number]) =>
    receipt_delivery_type === 'email';
  const emailId = email?.id ?? contacts.email?.id;
  // Picking the contact that is already stored doesn't count as a change, so it neither enables
  // the button by itself nor sends a contact update.
  const isNewEmail = !!email && !sameId(email.id, contacts.email?.id);
  // An address is required, plus something to do: an added account, or a new address for accounts
  // already subscribed. With nothing added and one account on e-mail, picking a different contact
  // enables the button, while picking the stored one leaves it disabled.
  const canSubscribe =
    !!emailId && (added.length > 0 || (isNewEmail && accounts.some(isSubscribed)));

  const subscribe = async () => {
    // Both requests run inside one changeSetting call, so success is judged for the pair. They are
    // awaited in turn, and if the contact update throws, the delivery change isn't started.
    const isDone = await changeSetting(async () => {
      // The receipts go there from the first one on.
      if (isNewEmail) await dispatch(setContactForSubscriptions(email));
      // Skipped when only the address changes, as there are then no accounts to switch.
      if (added.length) await dispatch(changeDeliveryMethodOfReceipt(added, 'email'));
    });
    // The customer may leave during the requests, so the screen is checked again after the wait,
    // before the success sheet is shown.
    if (isDone && isStillOpen()) setStep('success');
  };

  // Runs from the success sheet's onClosed, not from its button. The button only sets the step
  // back to choice, which hides the sheet; the next step follows once it has closed, so the gift
  // sheet doesn't open over it.
  const goOn = () => {
    if (!isGiftOffered) return NavigationService.goBack();
    // The gift is reported just before its sheet is shown, and not at all when none is offered.
    reportGift('subscription');
    setStep('gift');
  };

  return (
    <Page {...page} empty={!accounts.length && 'У вас нет ни одного Лицевого счета'}>
      <PageContentTitle title="Оформление подписки на электронную квитанцию" />
      <Text style={styles.text}>
        Укажите счета по которым вы хотите получать электронную квитанцию
      </Text>
      {accounts.map((account) => {
        const { id, number, short_number, main_is_used } = account;
        const isAdded = added.includes(id);
        return (
          <PageRow
            key={id}
            left={<ShortNumberBadge text={short_number} />}
            title={`Счёт №${number}`}
            right={
              <FormSwitch
                label={`Счёт №${number}`}
                value={isSubscribed(account) || isAdded}
                disabled={isSubscribed(account) || main_is_used}
                onValueChange={() =>
                  setAdded(isAdded ? added.filter((other) => other !== id) : [...added, id])
                }
              />
            }
          />
        );
      })}
      <View style={styles.field}>
        <ChooseContactModal
          title="Email"
          required
          description="Укажите электронный адрес, на который будут доставляться квитанции"
          contactType="email"
          placeholder="Выберите email"
          selectedItemId={emailId}
          onContactSelected={setEmail}
        />
      </View>
      <ButtonsContainer>
        <Button title="Подписаться" disabled={!canSubscribe} onPress={subscribe} />
      </ButtonsContainer>

      <Sheet
        visible={step === 'success'}
        onClose={() => setStep('choice')}
        onClosed={goOn}
        label="Подписка"
      >
        <Success
          title="Оформлена подписка на электронную квитанцию"
          button="Понятно"
          onPress={() => setStep('choice')}
        />
      </Sheet>
      <PresentModal
        actionType="subscription"
        visible={step === 'gift'}
        onClose={NavigationService.goBack}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  text: { ...fonts.FONT_B15R, padding: layout.PAGE_PADDING, color: colors.SIGNAL_BLACK },
  field: { paddingHorizontal: layout.PAGE_PADDING },
});
