import type { Id, ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import type { BalanceSummary, PaymentMethod } from '#/core/api/records';
import { PAY_BY_SERVICE_BRANCHES } from '#/core/constants';
import { type Kopecks, sumMoney, toKopecks, toRoubles } from '#/core/money';

/** What the customer has decided about the next payment; all else follows from the balance. */
export interface HouseholdDraft {
  /** Amounts changed by hand, by the id of their line. */
  amounts: Record<string, Kopecks>;
  advances: Record<string, Kopecks>;
  paysAdvance: boolean;
  buysGreenEnergy: boolean;
  acceptsGreenEnergyTerms: boolean;
}

export const newHouseholdDraft: HouseholdDraft = {
  amounts: {},
  advances: {},
  paysAdvance: false,
  buysGreenEnergy: false,
  acceptsGreenEnergyTerms: false,
};

/** One amount of the form. */
export interface Line {
  id: Id;
  name: string;
  /** What the company suggests; below 0 it owes the customer. */
  due: Kopecks;
  amount: Kopecks;
}

/** Stands for the account as a whole where its services are not paid one by one. */
const WHOLE = 'whole';

const GREEN_ENERGY_KINDS = ['99', '199'];

interface Terms {
  branchCode?: string;
  /** The customer may buy green energy at all. */
  greenEnergyEnabled?: boolean;
}

/** The payment as the form shows it and as the server will charge it. */
export function householdBill(
  draft: HouseholdDraft,
  balance: BalanceSummary,
  { branchCode = '', greenEnergyEnabled }: Terms,
) {
  const isByService = PAY_BY_SERVICE_BRANCHES.includes(branchCode);
  const { thirteen_bill } = balance;
  const campaign = thirteen_bill?.need_to_show_banner ? thirteen_bill : null;
  const advanceByService = isByService ? (campaign?.services ?? []) : [];

  const line = (typed: HouseholdDraft['amounts'], id: Id, name: string, roubles: number): Line => {
    const due = toKopecks(roubles);
    return { id, name, due, amount: typed[id] ?? Math.max(due, 0) };
  };
  const lines = isByService
    ? balance.services.map(({ id, name, actual_balance }) =>
        line(draft.amounts, id, name, actual_balance),
      )
    : [line(draft.amounts, WHOLE, 'Сумма к оплате', balance.balance)];
  const advances = advanceByService.length
    ? advanceByService.map(({ id, name, amount }) => line(draft.advances, id, name, amount))
    : [line(draft.advances, WHOLE, 'Введите сумму авансового платежа', campaign?.amount ?? 0)];

  const greenEnergyOffer = greenEnergyEnabled
    ? balance.services.find(
        ({ kind = '', green_energy }) => green_energy && GREEN_ENERGY_KINDS.includes(kind),
      )?.green_energy
    : undefined;
  // Its price shows before the terms are agreed to.
  const chosenEnergy = (draft.buysGreenEnergy && greenEnergyOffer) || null;

  const amount = sumMoney(lines.map((part) => part.amount));
  const paysAdvance = !!campaign && draft.paysAdvance;
  const advance = paysAdvance ? sumMoney(advances.map((part) => part.amount)) : 0;
  return {
    isByService,
    lines,
    amount,
    campaign,
    paysAdvance,
    advances,
    greenEnergyOffer,
    greenEnergy: draft.acceptsGreenEnergyTerms ? chosenEnergy : null,
    toAccount: amount + advance,
    total: amount + advance + toKopecks(chosenEnergy?.amount),
    canPay: (paysAdvance ? advance : amount) > 0,
  };
}

type Bill = ReturnType<typeof householdBill>;
type Common = Omit<ParamsOf<typeof endpoints.initPaymentByAmount>, 'amount'>;

interface Payer extends Pick<Common, 'account_id' | 'branch_code' | 'use_card' | 'email'> {}

const byService = (lines: Line[]) =>
  lines.map(({ id, amount }) => ({ id, amount: toRoubles(amount) }));

/** The request that starts the payment, with one amount or with one for each service. */
export function householdRequest(bill: Bill, payer: Payer, payment_method: PaymentMethod) {
  const { lines, advances, paysAdvance, greenEnergy } = bill;
  const wholeAdvance = advances.find(({ id }) => id === WHOLE);
  const advance = wholeAdvance ? toRoubles(wholeAdvance.amount) : byService(advances);
  const common: Common = {
    ...payer,
    payment_method,
    thirteen_bill_amount: paysAdvance ? advance : 0,
    link: payment_method === 'qr-sbp',
    green_energy: greenEnergy,
  };
  return bill.isByService
    ? { ...common, services: byService(lines) }
    : { ...common, amount: toRoubles(bill.amount) };
}
