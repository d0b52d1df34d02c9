/*
 * Draws the menu blocks of an account page and leads from their rows to other screens. isEntity
 * decides titles, targets and which rows exist; a row that doesn't apply is left in the array as
 * false. The receipt row and the gift come from a hook that works with the balance entry in the
 * store: a press fetches the balance, opens the receipt of the period it names, and then reports
 * and shows the gift. The gift is rendered after the blocks, since it is a modal and not a row.
 */
import { useState } from 'react';
import { useStillOpen } from '#/components/page/useStillOpen';
import { MenuBlock } from '#/components/rows/MenuBlock';
import { PresentModal, reportGift } from '#/components/sheets/PresentModal';
import { EventsService } from '#/core/analytics';
import type { Account, AccountObject } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { openReceipt, useReceipt } from '#/screens/Finances/receiptDownload';
import { quietly } from '#/store/request';
import { fetchAccountBalance } from '#/store/slices/accountBalance';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { readingStage } from './accountModel';
import { readingText } from './accountStatus';

const { navigate } = NavigationService;

interface Props {
  object: AccountObject;
  account: Account;
  isEntity: boolean;
}

/** Everything that can be looked up or done for an account. */
export function AccountDetailMenu({ object, account, isEntity }: Props) {
  const { id, number } = account;
  const { receiptRow, gift } = useNewestReceipt(account);
  // Shared by the screens that take the account as accountId with its object. The balance,
  // accruals and ticket creation rows pass id instead, so this object can't replace theirs.
  const route = { accountId: id, number, objectId: object.id, isEntity };

  return (
    <>
      <MenuBlock
        title={isEntity ? 'Состояние расчётов' : 'Начисления и платежи'}
        separated
        rows={[
          {
            iconName: 'wallet',
            title: isEntity ? 'Баланс' : 'Узнать баланс и оплатить',
            onPress: () =>
              isEntity
                ? navigate('AccountEntityBalance', { id, number, object_id: object.id })
                : navigate('AccountBalance', { id, number }),
          },
          !isEntity && {
            iconName: 'envelope',
            title: 'Начисления',
            onPress: () => navigate('NewAccountAccrualsScreen', { id, number }),
          },
          {
            iconName: 'coins-stack',
            title: 'Платежи',
            onPress: () =>
              navigate(
                isEntity ? 'EntityAccountPaymentStatistics' : 'AccountPaymentStatistics',
                route,
              ),
          },
          !isEntity && {
            iconName: 'invoice',
            title: 'Архив квитанций',
            onPress: () => navigate('AccountArchiveReceiptsScreen', route),
          },
          !isEntity && receiptRow,
        ]}
      />
      <MenuBlock
        title={isEntity ? 'Приборы учета' : 'Счетчики'}
        separated
        rows={[
          {
            iconName: 'meter-device-alt',
            title: isEntity ? 'Передача показаний' : 'Передать показания',
            subtitle: readingText(account, isEntity),
            isUrgent: readingStage(account) === 'open',
            onPress: () => {
              // Set before navigating, so the start event is in place when the meters screen
              // opens.
              EventsService.setStartEvent('move_send_meters', { actionId: 'AccDetailMeters' });
              navigate('AccountPersonalMeters', { accountId: id });
            },
          },
          {
            iconName: 'counter',
            title: isEntity ? 'Показания приборов' : 'История показаний',
            onPress: () => navigate('AccountMetersStatistics', route),
          },
          isEntity && {
            iconName: 'meter-device',
            title: 'Информация об объекте\nресурсоснабжения',
            // This screen gets object.id under the name organizationId, where route calls it
            // objectId.
            onPress: () =>
              navigate('AccountPremises', { accountId: id, organizationId: object.id }),
          },
        ]}
      />
      <MenuBlock
        title="Статистика"
        rows={[
          {
            iconName: 'envelope-receive',
            title: 'Статистика начислений',
            onPress: () =>
              navigate(
                isEntity ? 'EntityAccountAccrualsStatistics' : 'AccountAccrualsStatistics',
                route,
              ),
          },
          !isEntity && {
            iconName: 'faucet',
            title: 'Статистика потребления',
            onPress: () =>
              navigate('AccountConsumptionStatistics', {
                ...route,
                metricsSendingAvailable: account.metrics_send_available,
              }),
          },
        ]}
      />
      <MenuBlock
        title="Обращения"
        rows={[
          {
            iconName: 'edit',
            title: 'Создать обращение',
            onPress: () =>
              navigate('TicketCreate', { id, organizationId: object.id, call_type: 'help' }),
          },
          {
            iconName: 'papers',
            title: 'Мои обращения',
            onPress: () => navigate('Tickets', route),
          },
        ]}
      />
      {gift}
    </>
  );
}

/** The way to the newest receipt, and the gift that is offered once it has been looked at. */
function useNewestReceipt({ id }: Account) {
  const dispatch = useAppDispatch();
  const isStillOpen = useStillOpen();
  const [isWaiting, setWaiting] = useState(false);
  const [hasGift, setHasGift] = useState(false);
  // Undefined until the store has an entry for this account, so the period below may be undefined
  // too.
  const entry = useAppSelector((state) => state.accountBalance.entries[id]);
  const period = entry?.balance?.period;
  const receipt = useReceipt(id, period);

  // Goes in order through balance, receipt and gift. The period is taken from the fetched result
  // and not from the last render, because the press may come before any balance has arrived.
  const show = async () => {
    setWaiting(true);
    // The balance, which names the period, may still be on its way.
    const known = await quietly(dispatch(fetchAccountBalance(id)));
    // Ends the wait for the balance only; from here the row is busy while receipt.isLoading is
    // set.
    setWaiting(false);
    const newest = known?.balance?.period;
    // Without a period there is nothing to open. The user may also have left the page during the
    // fetch, and then no receipt should come up over another screen.
    if (!newest || !isStillOpen()) return;
    // The gift needs a truthy result from openReceipt and a page that is still open after this
    // second wait.
    if (!(await dispatch(openReceipt(id, newest))) || !isStillOpen()) return;
    reportGift('receipt');
    setHasGift(true);
  };

  // Offered while a period is known or may still turn up. No entry yet, or one that is loading,
  // gives a row; an entry that has finished without a period gives a falsy value in its place.
  const receiptRow = (!!period || !entry || entry.isLoading) && {
    iconName: 'download' as const,
    title: 'Скачать квитанцию',
    isBusy: isWaiting || receipt.isLoading,
    onPress: show,
  };
  // Closing only hides the modal; another successful press sets hasGift and shows it again.
  const gift = (
    <PresentModal actionType="receipt" visible={hasGift} onClose={() => setHasGift(false)} />
  );
  return { receiptRow, gift };
}
