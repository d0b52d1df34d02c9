import type { Id, ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import type { Account, EntityBalancePeriod, FinancialDocument } from '#/core/api/records';
import { leftToPay, presentState } from '#/core/debt';
import { type Kopecks, sumMoney, toKopecks, toRoubles } from '#/core/money';

/** What a part of the payment is for: a document of the company, or the customer's own words. */
export interface Destination {
  key: string;
  id: Id;
  name: string;
  amount: Kopecks;
  isDocument: boolean;
  /** Of a document. */
  type?: string;
}

interface ContractDraft {
  /** Null while the whole debt is paid. */
  ownSum: Kopecks | null;
  destinations: Destination[];
}

export const newContractDraft: ContractDraft = { ownSum: null, destinations: [] };

export type ContractChange =
  | { type: 'ownSum'; amount: Kopecks | null }
  | { type: 'add'; destination: Destination }
  | { type: 'amount'; key: string; amount: Kopecks }
  | { type: 'remove'; key: string };

export function changeContractDraft(draft: ContractDraft, change: ContractChange): ContractDraft {
  const { destinations } = draft;
  switch (change.type) {
    case 'ownSum':
      return { ...draft, ownSum: change.amount };
    case 'add':
      return { ...draft, destinations: [...destinations, change.destination] };
    case 'amount':
      return {
        ...draft,
        destinations: destinations.map((item) =>
          item.key === change.key ? { ...item, amount: change.amount } : item,
        ),
      };
    case 'remove':
      return { ...draft, destinations: destinations.filter(({ key }) => key !== change.key) };
  }
}

/** Invoices and bills, by the codes of their types. */
const PAYMENT_DOCS_CODE = ['zsf', 'zksf', 'zisf', 'zacc', 'acc'];

/** Documents of different days may share an id. */
const keyOf = ({ id, date }: FinancialDocument) => `${id}_${date}`;

/** A document takes what it is owed, but no more than the payment has left for it. */
export function documentDestination(document: FinancialDocument, left: Kopecks): Destination {
  const { id, name, type } = document;
  const due = toKopecks(document.debt);
  const amount = left > 0 ? Math.min(due, left) : due;
  return { key: keyOf(document), id, name, amount, isDocument: true, type };
}

export const ownDestination = (name: string, amount: Kopecks): Destination => {
  const id = Math.random().toString(36).slice(2);
  return { key: id, id, name, amount, isDocument: false };
};

/** The payment as the form shows it and as the server will charge it. */
export function contractBill(
  { ownSum, destinations }: ContractDraft,
  periods: EntityBalancePeriod[],
  contract?: Account,
) {
  const isFull = ownSum === null;
  const sum = ownSum ?? leftToPay(periods, contract);
  const distributed = sumMoney(destinations.map(({ amount }) => amount));
  const left = sum - distributed;
  const isOver = !isFull && left < 0;
  const amount = isFull ? sum : distributed || sum;
  const isComplete = isFull || destinations.every((destination) => destination.amount > 0);

  const { docs = [] } = presentState(periods) ?? {};
  const chosen = destinations.map(({ key }) => key);
  return {
    isFull,
    sum,
    distributed,
    left,
    isOver,
    amount,
    canPay: amount > 0 && !isOver && isComplete,
    /** The documents that can still be chosen. */
    documents: docs.filter(
      (document) =>
        PAYMENT_DOCS_CODE.includes(document.type_code ?? '') && !chosen.includes(keyOf(document)),
    ),
  };
}

export type ContractBill = ReturnType<typeof contractBill>;

type Request = ParamsOf<typeof endpoints.initEntityPayment>;
type ContractPayer = Pick<Request, 'account_id' | 'organization_id' | 'branch_code' | 'use_card'>;

export function contractRequest(
  amount: Kopecks,
  destinations: Destination[],
  payer: ContractPayer,
): Request {
  const chosen = destinations.filter((destination) => destination.amount > 0);
  // Who pays in full doesn't see them: what was distributed of another sum may be more.
  const used = sumMoney(chosen.map((destination) => destination.amount)) <= amount ? chosen : [];
  const common = ({ id, name, amount }: Destination) => ({ id, name, amount: toRoubles(amount) });
  return {
    ...payer,
    payment_method: 'credit-card',
    amount: toRoubles(amount),
    description: used.filter(({ isDocument }) => !isDocument).map(common),
    fin_docs: used
      .filter(({ isDocument }) => isDocument)
      .map((item) => ({ ...common(item), type: item.type })),
  };
}
