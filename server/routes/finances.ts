/*
 * Turns the ledger's amounts into balance, accrual, bill and report replies. Amounts stay in
 * kopecks through the arithmetic and become roubles or text only when a record is built. Months
 * are counted backwards: ago 0 is the current month and 1 the one before. Household accounts are
 * described service by service, contract accounts by bills and an advance over two adjoining
 * periods. Documents aren't stored here: their lines are handed to documentLink, and the reply
 * carries the link.
 */
import { randomUUID } from 'node:crypto';
import { type Id, sameId } from '../../src/core/api/endpoint';
import type {
  Accrual,
  BalanceSummary,
  ContractState,
  FinancialDocument,
  OrderedReport,
  PaymentOptions,
  ServiceAccrual,
} from '../../src/core/api/records';
import { formatMoney, type Kopecks, sumMoney, toKopecks, toRoubles } from '../../src/core/money';
import { dateIn, monthsWithin, monthWords, pastMonths, periodOf, today } from '../calendar';
import { documentLink } from '../documents';
import {
  accrued,
  accruedIn,
  balanceOf,
  billsIn,
  closingBalance,
  contractPaymentsIn,
  correctionOf,
  owed,
  payedIn,
  penaltyOf,
  pricesIn,
  unitsOf,
  unpaid,
} from '../ledger';
import { byZone, readingsOf, readingText } from '../meters';
import { accountOf, type Operations, page, refuse } from '../operations';
import { type Account, accountsOf, type Bill, type Customer, type Service } from '../state';

/**
 * Counted in months back; it governs both the receipt button of an accrual and the archive list,
 * so the two end at the same month.
 */
const RECEIPTS_KEPT = 18;

/** A sum twice: as a number under its name and as a text under "formatted_…". */
const sums = <Name extends string>(amounts: Record<Name, Kopecks>) =>
  Object.fromEntries(
    Object.entries<Kopecks>(amounts).flatMap(([name, amount]) => [
      [name, toRoubles(amount)],
      [`formatted_${name}`, formatMoney(amount)],
    ]),
  ) as Record<Name, number> & Record<`formatted_${Name}`, string>;

/**
 * Shared by both balance operations. Banners are narrowed to the requested account, since the
 * customer's list covers all accounts.
 */
const paymentOptions = (
  { card, subscriptionContacts, modals }: Customer,
  accountId: Id,
): PaymentOptions => ({
  card,
  sbp: true,
  have_email: !!subscriptionContacts.email,
  needToShowModal: modals.filter(({ account_id }) => sameId(account_id, accountId)),
});

/**
 * Combines the balance as it is now with last month's names and period. A service's end_balance
 * here is the closing balance two months back, which is what last month opened with.
 */
function balanceSummary(account: Account): BalanceSummary {
  const balance = balanceOf(account);
  const month = monthWords(1);
  return {
    balance: toRoubles(balance),
    formatted_balance: formatMoney(balance),
    month: month.name,
    month_rp: month.genitive,
    year: month.year,
    period: periodOf(1),
    services: account.services.map((service) => ({
      id: service.id,
      code: service.code,
      name: service.name,
      kind: service.kind,
      green_energy: service.greenEnergy,
      ...sums({
        actual_balance: owed(account, service),
        // The sheet of a service begins with it.
        end_balance: closingBalance(account, service, 2),
      }),
      formatted_payed_in_period: formatMoney(payedIn(account, service, 1) + service.paid),
      recalculation: [service.correction ?? []]
        .flat()
        .filter(({ ago }) => ago === 1)
        .map(({ name, amount }) => ({
          name,
          amount: toRoubles(amount),
          amount_formatted: formatMoney(amount),
        })),
    })),
    thirteen_bill: account.advanceOffer
      ? {
          need_to_show_banner: true,
          bill_exists: true,
          amount: toRoubles(account.advanceOffer),
          text: 'Оплатите декабрь заранее и встретьте Новый год без долгов',
          services: null,
        }
      : null,
  };
}

function serviceAccrual(
  account: Account,
  service: Service,
  ago: number,
  total: Kopecks,
): ServiceAccrual {
  // Without a meter for the service, previous_data and current_data are left undefined and the
  // calculation type says the norm was used.
  const meter = account.meters.find((candidate) => candidate.service.code === service.code);
  const units = unitsOf(account, service, ago);
  const amount = accrued(account, service, ago);
  const zones = (values: number[]) => byZone(values, readingText);
  // The opening balance is the closing balance of the month before, ago + 1, so consecutive months
  // join up. Readings follow the same pattern: previous_data is the month before, current_data the
  // month itself. Prices are cut to the number of units, so cost has no zone that consumption
  // lacks. An amount of 2500 in a total of 10000 gives "25 %"; a zero total gives "0 %" instead of
  // dividing by zero.
  return {
    id: service.id,
    code: service.code,
    name: service.name,
    unit: service.unit,
    zoning: units.length,
    ...sums({
      accrued: amount,
      payed: payedIn(account, service, ago),
      penalty: penaltyOf(account, service, ago),
      benefits: 0,
      recalculation: correctionOf(service, ago),
      increase_ratio_amount: 0,
      start_balance: closingBalance(account, service, ago + 1),
      end_balance: closingBalance(account, service, ago),
    }),
    increase_ratio_value: 0,
    formatted_percent_accrued: `${total ? Math.round((amount * 100) / total) : 0} %`,
    previous_data: meter && zones(readingsOf(meter, ago + 1)),
    current_data: meter && zones(readingsOf(meter, ago)),
    consumption: zones(units),
    cost: byZone(pricesIn(service, ago).slice(0, units.length).map(toRoubles), (price) =>
      formatMoney(toKopecks(price)),
    ),
    calculation_type: byZone(
      units.map(() => (meter ? 'По прибору учета' : 'По нормативу')),
      (text) => text,
    ),
  };
}

export function accrualRecord(account: Account, ago: number): Accrual {
  // Worked out once and passed down, because each service states its share of it.
  const total = accruedIn(account, ago);
  return {
    month: monthWords(ago).name,
    year: monthWords(ago).year,
    period: periodOf(ago),
    ...sums({ accrued: total }),
    show_receipt_button: ago <= RECEIPTS_KEPT,
    services: account.services.map((service) => serviceAccrual(account, service, ago, total)),
  };
}

export const billNames = { zacc: 'Счет на оплату', zsf: 'Счет-фактура' };

export const billName = ({ type, number, date }: Bill) =>
  `${billNames[type]} № ${number} от ${date}`;

/**
 * The debt defaults to what is unpaid now, but a caller can give the figure for another moment.
 * Don't pass this function straight to map: the index would arrive as the debt.
 */
const billRecord = (bill: Bill, debt = unpaid(bill)): FinancialDocument => ({
  id: bill.id,
  name: billName(bill),
  number: bill.number,
  date: bill.date,
  type_code: bill.type,
  type: bill.type,
  amount_formatted: formatMoney(bill.amount),
  debt: toRoubles(debt),
  debt_formatted: formatMoney(debt),
});

/**
 * Describes a contract at one moment. openPart says how much of a bill was open then; bills with
 * nothing open are left out, and the debt is the sum of the rest.
 */
function contractState(
  date: string,
  bills: Bill[],
  overpayment: Kopecks,
  openPart: (bill: Bill) => Kopecks,
): ContractState {
  const open = bills.filter((bill) => openPart(bill) > 0);
  const debt = sumMoney(open.map(openPart));
  return {
    date,
    debt: toRoubles(debt),
    debt_formatted: formatMoney(debt),
    overpayment: toRoubles(overpayment),
    overpayment_formatted: formatMoney(overpayment),
    docs: open.map((bill) => billRecord(bill, openPart(bill))),
  };
}

/** The month that is already billed, and the current one with its advance bills. */
function contractPeriods(account: Account) {
  const { bills, payments, advance } = account;
  const billed = bills.filter(({ ago }) => ago > 0);
  // Rolls the advance back by taking off the payments and restoring what bills have drawn since,
  // paid minus settled. With an advance of 500, payments of 2000 and 1800 drawn, it was 300: 300 +
  // 2000 - 1800 = 500.
  const advanceBefore =
    advance -
    sumMoney(payments.map(({ amount }) => amount)) +
    sumMoney(bills.map(({ paid, settled }) => paid - settled));
  // Uses settled, not paid, so later payments don't alter it. The same object ends the earlier
  // period and starts the current one, which keeps the two in agreement.
  const closed = contractState(
    dateIn(0, 1),
    billed,
    advanceBefore,
    ({ amount, settled }) => amount - settled,
  );
  const period = (ago: number) => {
    const issued = bills.filter((bill) => bill.ago === ago);
    const paid = contractPaymentsIn(account, ago);
    return {
      month_name: monthWords(ago).name,
      month_declination: monthWords(ago).prepositional,
      year: monthWords(ago).year,
      fin_docs: issued.map((bill) => billRecord(bill)),
      fin_docs_amount_formatted: formatMoney(sumMoney(issued.map(({ amount }) => amount))),
      payments_amount_formatted: formatMoney(sumMoney(paid.map(({ amount }) => amount))),
      payments: paid.map(({ id, date, amount }) => ({
        id,
        name: `Платеж от ${date}`,
        date,
        amount_formatted: formatMoney(amount),
      })),
    };
  };

  // The earlier period opens with older bills at their full amount: one of 1000 with 400 settled
  // counts as 1000 there and as 600 in closed. The current period ends with unpaid and the present
  // advance, and includes bills of ago 0.
  return [
    {
      ...period(1),
      first: contractState(
        dateIn(1, 1),
        bills.filter(({ ago }) => ago > 1),
        advanceBefore,
        ({ amount }) => amount,
      ),
      last: closed,
    },
    {
      ...period(0),
      first: closed,
      last: contractState(today(), bills, advance, unpaid),
    },
  ];
}

/**
 * Goes through the past months of all the customer's accounts, so the caller needs no account id.
 * The result is undefined when nothing matches.
 */
const billOf = (customer: Customer, id: string | number) =>
  accountsOf(customer)
    .flatMap((account) => pastMonths.flatMap((ago) => billsIn(account, ago)))
    .find((bill) => sameId(bill.id, id));

export const financeOperations = {
  getAccountBalance: ({ account_id }, { customer }) => ({
    balance: balanceSummary(accountOf(customer, account_id)),
    ...paymentOptions(customer, account_id),
  }),
  getEntityAccountBalance: ({ account_id }, { customer }) => ({
    periods: contractPeriods(accountOf(customer, account_id)),
    ...paymentOptions(customer, account_id),
  }),
  getAccountAccruals: ({ account_id }, { customer }) => ({
    accruals: accrualRecord(accountOf(customer, account_id), 1),
  }),

  getReceipt: ({ account_id, period }, { customer, origin }) => {
    const account = accountOf(customer, account_id);
    // Both ends are the same period, so the list holds that month or nothing. The current month,
    // 0, counts as nothing in the test below and gets no ordinary receipt.
    const [ago] = monthsWithin({ period_from: period, period_to: period });
    // The advance offer stands in only for a December period, and only when there is no ordinary
    // receipt for it, as ago is looked at first.
    const advance = period.startsWith('12.') && account.advanceOffer;
    if (!ago && !advance) return {};
    const lines = ago
      ? account.services.map(
          (service) => `${service.name}: ${formatMoney(accrued(account, service, ago))} ₽`,
        )
      : [`Аванс: ${formatMoney(advance || 0)} ₽`];
    return {
      link: documentLink(origin, `receipt-${period}.pdf`, [
        `Квитанция за ${period}`,
        `Лицевой счет № ${account.number}`,
        ...lines,
      ]),
    };
  },
  // Every month of the window is listed, in reverse order; the flag is true just for months 1 to
  // 18 back.
  getAccountArchiveReceipts: (window) => ({
    dates: {
      items: Object.fromEntries(
        monthsWithin(window)
          .reverse()
          .map((ago) => [periodOf(ago), ago > 0 && ago <= RECEIPTS_KEPT]),
      ),
      checked: true,
    },
  }),
  getReport: ({ doc_type, doc_id }, { customer, origin }) => {
    const bill = billOf(customer, doc_id);
    if (!bill) return {};
    // A slash in the number would split the path of the link, so "12/3" becomes "12-3". The bill
    // is found by id alone; doc_type only names the file.
    const filename = `${doc_type}-${bill.number.replace('/', '-')}.pdf`;
    return {
      link: documentLink(origin, filename, [billName(bill), `${formatMoney(bill.amount)} ₽`]),
      filename,
    };
  },
  // What remains besides the account id is the paging, which page fills in with limit 100 and
  // offset 0.
  getReportsList: ({ account_id, ...part }, { customer }) => ({
    references: page(accountOf(customer, account_id).reports, part),
  }),
  orderReport: ({ doc_type, parameters }, { customer, origin }) => {
    const { account_id, period_from, period_to } = parameters;
    const account = accountOf(customer, account_id);
    if (!account.services.length) refuse('no_data', 'По лицевому счету нет начислений');
    const report: OrderedReport = {
      doc_type,
      request_guid: randomUUID(),
      updated_at: `${today()} 12:00`,
      link: documentLink(origin, `${doc_type}.pdf`, [
        `Справка по лицевому счету № ${account.number}`,
        period_from && period_to ? `Период: ${period_from} – ${period_to}` : `На ${today()}`,
        `Задолженность: ${formatMoney(Math.max(0, balanceOf(account)))} ₽`,
      ]),
    };
    // Put in front so that the newest report opens the first page of getReportsList.
    account.reports.unshift(report);
    return { references: { user_report: report } };
  },
} satisfies Partial<Operations>;
