/*
 * Turns an account record into the list of cards that sum up its state: balance, meter readings,
 * autopayment, and either the paper-or-electronic receipt or the document flow. statusCards is the
 * entry point; it calls one builder per card and settles their order. The builders are pure
 * functions of the account and the circumstances, so the same input gives the same cards. A button
 * carries only the name of an action, which the consumer has to carry out. readingText stands
 * apart from the cards but shares their stage and captions.
 */
import type { IconName } from '#/components/pictures/glyphs';
import type { Account } from '#/core/api/records';
import { accountAmount, meterStatusText, readingStage } from './accountModel';

export type CardAction =
  | 'pay'
  | 'sendReadings'
  | 'explainNoMeters'
  | 'arrangeAutopayment'
  | 'arrangeReceipt'
  | 'openDocuments';

export interface StatusCardItem {
  title: string;
  label?: string;
  /**
   * Names an appearance and not strictly a state: the documents card stays 'electronic' whether or
   * not the flow is connected.
   */
  look: 'debt' | 'settled' | 'quiet' | 'open' | 'connected' | 'electronic' | 'missing' | 'done';
  icon?: IconName;
  /** What a press does; cards without it only tell. */
  button?: { title: string; action: CardAction };
}

/**
 * Facts that the account record does not hold; the caller supplies them and each builder takes
 * just the ones it needs.
 */
interface Circumstances {
  isEntity: boolean;
  /** Off when the balance could not be loaded, or something may have been paid since. */
  isBalanceKnown: boolean;
  /** There is a page about the electronic document flow. */
  hasDocumentsPage: boolean;
}

function balanceCard(
  account: Account,
  { isEntity, isBalanceKnown }: Circumstances,
): StatusCardItem {
  const card = {
    title: isEntity ? 'Задолженность по договору' : 'Задолженность по лицевому счету',
    icon: 'check-list',
  } as const;
  // Without `as const` the action would widen to string and no longer fit CardAction.
  const pay = { title: 'Оплатить', action: 'pay' } as const;
  // The amount is not even computed for an unknown balance. An unknown balance and a missing
  // amount thus end in the same quiet card, which has no label but can still be paid.
  const amount = isBalanceKnown ? accountAmount(account) : undefined;
  // An unknown balance must not read as nothing owed.
  if (!amount) return { ...card, look: 'quiet', button: pay };
  if (amount.isDebt) return { ...card, look: 'debt', label: amount.text, button: pay };
  // Only the caption of the button changes here: topping up goes through the same 'pay' action as
  // paying a debt.
  return { ...card, look: 'settled', label: 'Отсутствует', button: { ...pay, title: 'Пополнить' } };
}

/**
 * Each of the two texts has a line break of its own, so the entry under `2`, which joins both,
 * runs to four lines.
 */
const APARTMENT_BUILDINGS = 'Помещения в МКД\nc 15 по 25';
const DETACHED_BUILDINGS = 'Отдельно стоящие здания\nc 23 по 1';

/** The days on which readings are taken, by `meters_type`. */
const readingDays: Record<string, string> = {
  2: `${APARTMENT_BUILDINGS}\n${DETACHED_BUILDINGS}`,
  false: APARTMENT_BUILDINGS,
  true: DETACHED_BUILDINGS,
};

const UNTIL_START = 'До начала передачи показаний осталось';
const UNTIL_END = 'До окончания передачи показаний осталось';

/** Stands under the way to the readings. */
export function readingText(account: Account, isEntity: boolean) {
  // Ordinary spaces become non-breaking ones, so a value such as "2 дня" is not torn apart at the
  // end of a line. A null or absent value gives undefined.
  const timeLeft = account.metrics_until_value_formatted?.replaceAll(' ', '\u00a0');
  const stage = readingStage(account);
  if (stage === 'before') return `${UNTIL_START} ${timeLeft}`;
  // An open period whose time left is missing or empty falls through to the general status text.
  if (stage === 'open' && timeLeft) return `${UNTIL_END} ${timeLeft}`;
  return meterStatusText(account, isEntity);
}

function metersCard(account: Account, { isEntity }: Circumstances): StatusCardItem {
  const send = { title: 'Передать', action: 'sendReadings' } as const;
  const stage = readingStage(account);
  // Whatever is neither open nor sent is quiet, which takes in both 'before' and 'noMeters'.
  const look = stage === 'open' ? 'open' : stage === 'sent' ? 'settled' : 'quiet';
  const card = { look, icon: 'timer' } as const;
  const status = meterStatusText(account, isEntity);
  const timeLeft = account.metrics_until_value_formatted ?? undefined;

  // Tested ahead of isEntity, so both client kinds get the same card once readings are sent: the
  // status as title and no button.
  if (stage === 'sent') return { ...card, title: status };
  if (isEntity) {
    // The type is made a string because the table's keys are strings: false finds 'false', 2 finds
    // '2', and a value outside the table leaves the card without a label. `icon: undefined` has to
    // follow the spread to take the timer away.
    return {
      ...card,
      title: 'Период передачи показаний',
      label: readingDays[String(account.meters_type)],
      icon: undefined,
      button: stage === 'open' ? send : undefined,
    };
  }
  if (stage === 'noMeters') {
    return {
      ...card,
      title: 'Передача показаний',
      label: status,
      button: { title: 'Подробнее', action: 'explainNoMeters' },
    };
  }
  if (stage === 'before') return { ...card, title: UNTIL_START, label: timeLeft };
  // Reached once 'sent', 'noMeters' and 'before' are ruled out. Without a time left the status
  // becomes the title, so the countdown caption never stands alone.
  return { ...card, title: timeLeft ? UNTIL_END : status, label: timeLeft, button: send };
}

const autopaymentCard = (
  { auto_payment_enabled }: Account,
  { isEntity }: Circumstances,
): StatusCardItem => ({
  title: isEntity ? 'Автоплатёж по договору' : 'Автоплатёж по лицевому счёту',
  label: auto_payment_enabled ? 'Подключен' : 'Не подключен',
  look: auto_payment_enabled ? 'connected' : 'missing',
  icon: 'refresh-o',
  button: {
    title: auto_payment_enabled ? 'Настройки' : 'Подключить',
    action: 'arrangeAutopayment',
  },
});

/**
 * The two results differ in more than wording: without a subscription the card has neither label
 * nor icon.
 */
function receiptCard({ el_receipt_subscribed }: Account): StatusCardItem {
  const title = 'Подписка на электронную квитанцию';
  const action = 'arrangeReceipt';
  return el_receipt_subscribed
    ? {
        title,
        label: 'Подключена',
        look: 'electronic',
        icon: 'bell-long',
        button: { title: 'Настройки', action },
      }
    : { title, look: 'missing', button: { title: 'Подписаться', action } };
}

const documentsCard = ({ edoc }: Account, { hasDocumentsPage }: Circumstances): StatusCardItem => ({
  title: 'Электронный документооборот',
  label: edoc ? 'Подключен' : 'Не подключен',
  look: 'electronic',
  icon: 'bell-long',
  button: hasDocumentsPage ? { title: 'Подробнее', action: 'openDocuments' } : undefined,
});

/** The state of an account at a glance. A receipt that still comes on paper is spoken of first. */
export function statusCards(account: Account, circumstances: Circumstances): StatusCardItem[] {
  const cards = [
    balanceCard(account, circumstances),
    metersCard(account, circumstances),
    autopaymentCard(account, circumstances),
  ];
  // Entities leave here with the documents card as their fourth and are never offered the receipt.
  if (circumstances.isEntity) return [...cards, documentsCard(account, circumstances)];
  const receipt = receiptCard(account);
  // Subscribed, the order is balance, meters, autopayment, receipt; not subscribed, it is receipt,
  // balance, meters, autopayment.
  return account.el_receipt_subscribed ? [...cards, receipt] : [receipt, ...cards];
}
