/*
 * Starts payments and card bindings for a customer's accounts, and manages autopayment. Each
 * started operation stores a transaction with status 'new' and a `complete` callback, and hands
 * back an address for it. Balances, bills, the payment history and the bound card change when that
 * callback runs, not when the operation is called. Sums arrive in roubles, are turned into kopecks
 * at once and stay so through the sharing out between services, bills and advance. Updating or
 * disconnecting an autopayment and deleting a card need no transaction and change the customer
 * directly.
 */
import { sameId } from '../../src/core/api/endpoint';
import type { GreenEnergyOffer, PaymentMethod, ServiceAmount } from '../../src/core/api/records';
import { type Kopecks, sumMoney, toKopecks, toRoubles } from '../../src/core/money';
import { today } from '../calendar';
import { documentLink } from '../documents';
import { payAmount, payBill } from '../ledger';
import { accountOf, type Call, type Operations, refuse } from '../operations';
import {
  type Account,
  type Autopayment,
  type Customer,
  newId,
  type Payment,
  type Transaction,
} from '../state';

/**
 * The same masked number stands for the customer's saved card and for the card of an autopayment.
 */
const NEW_CARD = '220000******0000';

type Started = Omit<Transaction, 'id' | 'status'>;

/**
 * One id goes into the stored transaction, the returned `transaction_id` and the end of `url`, so
 * all three name the same transaction.
 */
function start({ state, origin }: Call, transaction: Started) {
  const id = newId();
  state.transactions.push({ ...transaction, id, status: 'new' });
  return { transaction_id: id, url: `${origin}/bank/${id}` };
}

/** A card payment goes to the acquirer's page, a fast one to the page with the customer's banks. */
function startPayment(call: Call, started: Started & { amount: Kopecks }) {
  // The check runs before anything is stored, so a refused sum leaves no transaction behind. A
  // household payment with nothing chosen adds up to 0 and stops here.
  if (started.amount <= 0) refuse('wrong_amount', 'Введите сумму платежа');
  const { customer } = call;
  const complete = () => {
    started.complete();
    // `??=` writes the card only when there is none, so a customer who already has one keeps it.
    // The null left by `deleteCard` counts as none.
    if (started.method === 'credit-card') customer.card ??= NEW_CARD;
  };
  // `complete` must come after the spread: the wrapper then replaces the caller's callback, which
  // it calls itself.
  const { url, transaction_id } = start(call, { ...started, complete });
  // The two methods get different shapes: 'qr-sbp' receives just `link`, the other one also the
  // transaction id.
  return started.method === 'qr-sbp' ? { link: url } : { url, transaction_id };
}

/**
 * Puts the payment at the head of the list, so the newest comes first. It runs inside `complete`,
 * so `date` is the day of completion, not of the start.
 */
const remember = (
  { payments }: Account,
  method: PaymentMethod,
  amount: Kopecks,
  services: Payment['services'] = [],
) =>
  payments.unshift({
    id: newId(),
    date: today(),
    amount,
    services,
    source: method === 'qr-sbp' ? 'sbp' : 'card',
  });

interface HouseholdPayment {
  account_id: string | number;
  payment_method: PaymentMethod;
  /**
   * In roubles, either as one sum or split by service; `payHousehold` reduces both forms to a
   * single advance.
   */
  thirteen_bill_amount?: number | ServiceAmount[];
  green_energy?: GreenEnergyOffer | null;
}

/**
 * Converts each part before adding, so the sum is taken in whole kopecks: 0.1 and 0.2 roubles
 * become 10 + 20 = 30.
 */
const total = (services: ServiceAmount[]) =>
  sumMoney(services.map(({ amount }) => toKopecks(amount)));

/** The advance and the green energy come on top of what `pay` puts on the services. */
function payHousehold(
  call: Call,
  { account_id, payment_method, thirteen_bill_amount = 0, green_energy }: HouseholdPayment,
  amount: Kopecks,
  pay: (account: Account) => Payment['services'],
) {
  const { customer } = call;
  const account = accountOf(customer, account_id);
  const advance = Array.isArray(thirteen_bill_amount)
    ? total(thirteen_bill_amount)
    : toKopecks(thirteen_bill_amount);
  // For 100 roubles on services, 20 of advance and 5 of green energy this is 10 000 + 2 000 + 500
  // = 12 500 kopecks. `pay` later receives none of the last two.
  const sum = amount + advance + toKopecks(green_energy?.amount);

  return startPayment(call, {
    method: payment_method,
    purpose: `Лицевой счет № ${account.number}`,
    amount: sum,
    complete: () => {
      // The services are paid first and the advance is then spread over what they leave. The two
      // lists are joined without merging, so one service may appear in both.
      const services = [...pay(account), ...payAmount(account, advance)];
      // A nonzero advance of whatever size uses up the offer; a payment without one leaves it in
      // place.
      if (advance) account.advanceOffer = undefined;
      remember(account, payment_method, sum, services);
      if (green_energy) {
        // `full_amount` is the whole payment, services and advance included, turned back into
        // roubles, while `amount` is the green energy part alone.
        customer.greenEnergy.unshift({
          account_id: `${account.branch}|${account.number}`,
          created_at: new Date().toISOString(),
          consumption: green_energy.consumption,
          full_amount: toRoubles(sum),
          amount: green_energy.amount,
        });
      }
    },
  });
}

/**
 * Goes to `start` directly because a binding has no amount and would fail the check in
 * `startPayment`. The customer's own `card` is therefore not touched either.
 */
function bindCard(call: Call, account: Account, terms: Omit<Autopayment, 'card'>) {
  const { url } = start(call, {
    method: 'credit-card',
    purpose: `Автоплатеж по счету № ${account.number}`,
    complete: () => {
      // The card follows the spread so that it replaces an old one that may come along in `terms`.
      account.autopayment = { ...terms, card: NEW_CARD };
    },
  });
  return { url };
}

/**
 * Both connect operations pass through here, so an existing autopayment is not silently replaced.
 * `changeAutoPaymentCard` skips it, since replacing is its purpose.
 */
function unboundAccount(customer: Customer, id: string | number) {
  const account = accountOf(customer, id);
  return account.autopayment
    ? refuse('payment_card_registered', 'Для лицевого счёта уже подключена карта для автоплатежа')
    : account;
}

export const paymentOperations = {
  initPaymentByAmount: (params, call) => {
    const amount = toKopecks(params.amount);
    // The same kopecks are used twice: now for the total to pay, and in the callback for spreading
    // over the account.
    return payHousehold(call, params, amount, (account) => payAmount(account, amount));
  },
  initPaymentByServices: (params, call) =>
    payHousehold(call, params, total(params.services), (account) =>
      account.services.flatMap((service) => {
        // The walk goes over the account's services, not the request. With services 1, 2, 3 and a
        // request of 300 roubles for 2, it adds 30 000 kopecks to service 2 and returns one entry;
        // services with a zero part are left out of the record.
        const part = params.services.find(({ id }) => sameId(id, service.id));
        const amount = toKopecks(part?.amount);
        // Adds to the stored service as a side effect of the mapping, so the callback must run
        // once per payment.
        service.paid += amount;
        return amount ? [{ id: service.id, name: service.name, amount }] : [];
      }),
    ),
  initEntityPayment: ({ account_id, payment_method, fin_docs, ...params }, call) => {
    const account = accountOf(call.customer, account_id);
    const amount = toKopecks(params.amount);
    return startPayment(call, {
      method: payment_method,
      purpose: `Договор № ${account.number}`,
      amount,
      complete: () => {
        // What is still unspent. It passes through the chosen bills, then all bills of the
        // account, and ends as advance. If 1 000 is paid and the chosen bills take 300 and 500,
        // the remaining 200 goes on to the second loop.
        let rest = amount;
        for (const chosen of fin_docs) {
          const bill = account.bills.find(({ id }) => sameId(id, chosen.id));
          // The smaller of the two sums keeps a chosen bill from taking more than is left. `rest`
          // falls by what `payBill` returns, not by what was offered. A chosen id that matches no
          // bill is skipped and its money stays in `rest`.
          if (bill) rest -= payBill(bill, Math.min(rest, toKopecks(chosen.amount)));
        }
        for (const bill of account.bills) rest -= payBill(bill, rest);
        // Money that no bill took is kept on the account, so nothing of the payment is lost.
        account.advance += rest;
        remember(account, payment_method, amount);
      },
    });
  },
  getPaymentStatus: ({ transaction_id }, { state, customer }) => {
    // The empty object stands in for a transaction that was not found, which then reports
    // 'unknown' instead of failing.
    const { status = 'unknown', email } =
      state.transactions.find(({ id }) => sameId(id, transaction_id)) ?? {};
    // The address is offered for adding only while no contact holds exactly this value; a known
    // one is answered with null.
    const isKnown = customer.contacts.some(({ value }) => value === email);
    return { status, add_email: isKnown ? null : email };
  },
  // The receipt is made from the given id alone, without looking up a payment.
  // `getPaymentsStatistics` hands out a payment's own id as its `fiscal_id`.
  getPaymentCheck: ({ fiscal_id }, { origin }) => ({
    checks: [
      {
        id: fiscal_id,
        date: today(),
        url: documentLink(origin, `check-${fiscal_id}.pdf`, [`Кассовый чек № ${fiscal_id}`]),
      },
    ],
  }),
  deleteCard: (_, { customer }) => {
    // Clears the customer's saved card; cards held by autopayments are stored on the accounts and
    // stay.
    customer.card = null;
  },

  connectAutoPayment: ({ account_id }, call) =>
    bindCard(call, unboundAccount(call.customer, account_id), { type: 'by_debt' }),
  connectAutoPaymentEntity: ({ account_id, type, amount }, call) =>
    bindCard(call, unboundAccount(call.customer, account_id), { type, amount }),
  changeAutoPaymentCard: ({ account_id }, call) => {
    const account = accountOf(call.customer, account_id);
    // Keeps the current type and amount and changes just the card. An account without autopayment
    // gets the default terms, as in a first connection.
    return bindCard(call, account, account.autopayment ?? { type: 'by_debt' });
  },
  updateAutoPaymentEntity: ({ account_id, type, amount }, { customer }) => {
    const account = accountOf(customer, account_id);
    if (!account.autopayment) refuse('no_autopayment', 'Автоплатеж не подключен');
    // The order of the spread decides: the existing card overrides `NEW_CARD`, and the requested
    // type and amount override the old ones. An omitted `amount` overwrites too, leaving it
    // undefined.
    account.autopayment = { card: NEW_CARD, ...account.autopayment, type, amount };
  },
  disconnectAutoPayment: ({ account_id }, { customer }) => {
    const account = accountOf(customer, account_id);
    if (!account.autopayment) {
      refuse(
        'payment_empty_auto_payment_card',
        'Для лицевого счёта не подключена карта для автоплатежа',
      );
    }
    account.autopayment = undefined;
  },
  getAutoPaymentStatus: ({ account_id }, { customer }) => ({
    enabled: !!accountOf(customer, account_id).autopayment,
  }),
  getAutoPaymentCardInfo: ({ account_id }, { customer }) => {
    // Both a missing autopayment and one without a card lead to an empty object, not to a refusal.
    const card = accountOf(customer, account_id).autopayment?.card;
    return card ? { card, financial_service: 'МИР' } : {};
  },
} satisfies Partial<Operations>;
