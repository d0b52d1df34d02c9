/*
 * Computes what each account is charged, has paid and still owes. Past months aren't stored:
 * charges follow from usage, prices and seasons, balances from the charges, and payments from the
 * difference between balances. Payments made now are recorded in the "paid" fields of services and
 * bills, which these functions change in place. Amounts are whole kopecks until the account record
 * is built, and months are counted back from the current one.
 */
import type { Account as AccountRecord } from '../src/core/api/records';
import { formatMoney, type Kopecks, moneyInput, sumMoney, toRoubles } from '../src/core/money';
import { dateIn } from './calendar';
import { allSent, consumption } from './meters';
import { priceIn, seasonOf } from './seasons';
import type { Account, Bill, Payment, Place, Service } from './state';

/** Units that a service charges for a month, one value for each tariff zone. */
export function unitsOf(account: Account, service: Service, ago: number) {
  // With several meters of the same code only the first counts.
  const meter = account.meters.find(({ service: { code } }) => code === service.code);
  if (meter) return consumption(meter, ago);
  // Without a meter the norm is scaled by the season and kept to three decimals: 0.96 * 1.234 =
  // 1.18464 becomes 1.185. The result is a single zone.
  return [Math.round(service.norm * seasonOf(service.code, ago) * 1000) / 1000];
}

export const pricesIn = (service: Service, ago: number) =>
  service.prices.map((price) => priceIn(price, ago));

export const accrued = (account: Account, service: Service, ago: number): Kopecks => {
  const prices = pricesIn(service, ago);
  // Each zone is rounded to whole kopecks before adding, so the sum has no fractions. At a price
  // of 682, 184 units cost 125,488 kopecks. A zone without a price costs nothing.
  return sumMoney(
    unitsOf(account, service, ago).map((units, zone) => Math.round(units * (prices[zone] ?? 0))),
  );
};

export const accruedIn = (account: Account, ago: number): Kopecks =>
  sumMoney(account.services.map((service) => accrued(account, service, ago)));

/**
 * A correction belongs to one month and counts as zero in all others.
 */
export const correctionOf = ({ correction }: Service, ago: number) =>
  correction?.ago === ago ? correction.amount : 0;

/** A missed payment costs a penalty in the month after. */
export const penaltyOf = (account: Account, service: Service, ago: number): Kopecks =>
  account.missedPayment === ago + 1 ? Math.round(accrued(account, service, ago + 1) / 100) : 0;

const extras = (account: Account, service: Service, ago: number): Kopecks =>
  correctionOf(service, ago) + penaltyOf(account, service, ago);

/**
 * The whole bill of a month: usage, correction and penalty. Balances and payments both build on
 * it, which keeps them in agreement.
 */
const billed = (account: Account, service: Service, ago: number): Kopecks =>
  accrued(account, service, ago) + extras(account, service, ago);

/** What a service was owed when a month ended; as a rule the next month pays the whole bill. */
export function closingBalance(account: Account, service: Service, ago: number): Kopecks {
  const { owes } = service;
  // An overpayment stays until somebody uses it.
  if (owes < 0) return Math.round(accrued(account, service, 1) * owes);
  // Only the last closed month can be partly paid. With "owes" at 0.5 and 10,000 charged, 5,000
  // remains; at 0 the charge is settled, but a correction or penalty is still due.
  if (ago === 1 && owes <= 1) {
    return Math.round(accrued(account, service, 1) * owes) + extras(account, service, 1);
  }
  // Otherwise a balance is a run of whole bills going back from that month. With "owes" at 3 it
  // holds three, and the month of the missed payment holds one more.
  const months = Math.max(1, owes) + (account.missedPayment === ago ? 1 : 0);
  return sumMoney(
    Array.from({ length: months }, (_, month) => billed(account, service, ago + month)),
  );
}

/**
 * Derived from opening balance + bill - closing balance, so the history adds up by construction.
 * With bills of 100 and then 120, the second month pays 100 + 120 - 120 = 100. In the missed month
 * the result is 0, and the month after pays both bills.
 */
export const payedIn = (account: Account, service: Service, ago: number): Kopecks =>
  closingBalance(account, service, ago + 1) +
  billed(account, service, ago) -
  closingBalance(account, service, ago);

/**
 * Starts from last month's closing balance, so the current month's charges aren't due yet. A
 * negative result is an advance.
 */
export const owed = (account: Account, service: Service): Kopecks =>
  closingBalance(account, service, 1) - service.paid;

/**
 * An advance on one service reduces the total that the others owe.
 */
export const balanceOf = (account: Account): Kopecks =>
  sumMoney(account.services.map((service) => owed(account, service)));

/** Pays services in their order; what is left over stays with the last one as an advance. */
export function payAmount(account: Account, amount: Kopecks) {
  let rest = amount;
  const parts = account.services.map((service, index) => {
    const isLast = index === account.services.length - 1;
    // A service with an advance takes nothing, and the last one takes all that remains. With debts
    // of 300 and 500, a payment of 1000 splits into 300 and 700, which leaves 200 as the advance.
    const part = isLast ? rest : Math.min(rest, Math.max(0, owed(account, service)));
    rest -= part;
    service.paid += part;
    return { id: service.id, name: service.name, amount: part };
  });
  // Services that received nothing are left out of the payment's details.
  return parts.filter((part) => part.amount > 0);
}

export const unpaid = (bill: Bill): Kopecks => bill.amount - bill.paid;
const debtOf = (account: Account): Kopecks => sumMoney(account.bills.map(unpaid));

/** The contract's own documents, and for earlier months one paid invoice each. */
export function billsIn(account: Account, ago: number): Bill[] {
  const known = account.bills.filter((bill) => bill.ago === ago);
  // The latest months show only documents that really exist in the account; invoices are made up
  // from the third month back.
  if (known.length || ago < 3) return known;
  const amount = accruedIn(account, ago);
  // Computed from account and month, so repeated calls give the same id and a document can be
  // found again. Account 7 gets 712 for month 12; this needs months below 100.
  const id = account.id * 100 + ago;
  return [
    {
      id,
      ago,
      type: 'zsf',
      number: `${id % 1000}/${ago}`,
      date: dateIn(ago, 28),
      amount,
      settled: amount,
      paid: amount,
    },
  ];
}

/** The payments of a contract. Each past one has settled a bill, as a rule that of the month before. */
export function contractPaymentsIn(account: Account, ago: number): Payment[] {
  if (ago === 0) return account.payments;
  // Last month settled the bills of two months, its own and the one before. Earlier months each
  // settled the one before, so month 2 pays for month 3.
  return (ago === 1 ? [1, 2] : [ago + 1])
    .flatMap((month) => billsIn(account, month))
    .filter(({ settled }) => settled > 0)
    .map(({ id, number, settled }) => ({
      id,
      date: dateIn(ago, 25),
      amount: settled,
      source: ago % 5 ? 'transfer' : 'card',
      services: [{ id, name: number, amount: settled }],
    }));
}

/**
 * Takes no more than the bill still needs and returns that part, so a caller can pass the
 * remainder on. It leaves "settled" alone, so past payments don't change.
 */
export function payBill(bill: Bill, amount: Kopecks) {
  const part = Math.min(amount, unpaid(bill));
  bill.paid += part;
  return part;
}

/** Where electronic documents are exchanged. */
export const DOCUMENT_EXCHANGE = 'https://example.com/documents';

/**
 * The text below uses one Russian plural that fits 5 and 12; a number such as 2 would need another
 * form.
 */
const untilWindow = { open: 5, closed: 12 };

export function accountRecord(account: Account, place: Place): AccountRecord {
  const days = untilWindow[account.readingWindow];
  const record = {
    id: account.id,
    number: account.number,
    short_number: account.number.slice(-4),
    auto_payment_enabled: !!account.autopayment,
    metrics_send_available: account.readingWindow === 'open',
    metrics_until_value: days,
    metrics_until_value_formatted: `${days} дней`,
    all_meters_sent: allSent(account),
    has_meters: account.meters.length > 0,
  };

  // Residents get one balance that may be negative. Organizations get debt and overpayment as
  // separate sums.
  if (!place.organization) {
    const balance = balanceOf(account);
    return {
      ...record,
      balance: toRoubles(balance),
      balance_formatted: formatMoney(balance),
      el_receipt_subscribed: account.subscription.receipt_delivery_type === 'email',
      green_energy_count: account.services.filter(({ greenEnergy }) => greenEnergy).length,
      moratorium: account.moratorium,
      services_list: account.services.map(({ kind = '1' }) => ({ kind })),
    };
  }

  // Some accounts carry their sums as texts instead of numbers, so a client has to cope with both.
  const sum = (amount: Kopecks) => (account.sumsAsTexts ? moneyInput(amount) : toRoubles(amount));
  const debt = debtOf(account);
  return {
    ...record,
    branch_code: account.branch,
    organization: { id: place.id },
    debt: sum(debt),
    debt_formatted: formatMoney(debt),
    overpayment: sum(account.advance),
    overpayment_formatted: formatMoney(account.advance),
    edoc: !!account.edoc,
    edocLink: DOCUMENT_EXCHANGE,
    meters_type: account.premises.length > 1 ? 2 : false,
    hidden: account.hidden,
  };
}

/** Payments of this month as they came, and those that the past months' balances imply. */
export function paymentsIn(account: Account, ago: number): Payment[] {
  if (ago === 0) return account.payments;
  const services = account.services
    .map((service) => ({
      id: service.id,
      name: service.name,
      amount: payedIn(account, service, ago),
    }))
    .filter(({ amount }) => amount > 0);
  // A month in which no service was paid has no payment at all, rather than one of zero.
  if (!services.length) return [];
  return [
    {
      id: account.id * 100 + ago,
      date: dateIn(ago, 12),
      amount: sumMoney(services.map(({ amount }) => amount)),
      services,
      source: ago % 4 ? 'card' : 'sbp',
    },
  ];
}
