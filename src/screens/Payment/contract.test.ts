/*
 * Checks how a contract payment is distributed, which documents it offers and what request it
 * sends. Drafts are built by running changes through the real reducer, then passed to contractBill
 * or contractRequest. Amounts are in kopecks, except in the document fixtures and the finished
 * request, which use roubles.
 */
import type { EntityBalancePeriod } from '#/core/api/records';
import {
  type ContractChange,
  changeContractDraft,
  contractBill,
  contractRequest,
  documentDestination,
  newContractDraft,
  ownDestination,
} from './contract';

const document = (id: number, debt: number, type_code = 'zsf') => ({
  id,
  name: `Документ ${id}`,
  date: '01.12.2025',
  type_code,
  type: 'invoice',
  debt,
});
const large = document(1, 700.2);
const small = document(2, 300.2);
/**
 * The third has a type code outside the payable ones, so it is never offered.
 */
const docs = [large, small, document(3, 50, 'pay')];

/**
 * The debt is 1200.40 less an overpayment of 200, hence the 100_040 expected for payment in full.
 * It also equals both invoices together: 70_020 + 30_020.
 */
const periods = [
  {},
  { last: { debt: '1200,40', overpayment: 200, docs } },
] as unknown as EntityBalancePeriod[];

const draftOf = (...changes: ContractChange[]) =>
  changes.reduce(changeContractDraft, newContractDraft);

const sum = (amount: number | null): ContractChange => ({ type: 'ownSum', amount });
const own = (amount: number): ContractChange => ({
  type: 'add',
  destination: ownDestination('За июнь', amount),
});
/**
 * The caller states what is left, as nothing here works it out from the draft. A left of 0 makes
 * the document take its whole debt.
 */
const take = (chosen: typeof large, left: number): ContractChange => ({
  type: 'add',
  destination: documentDestination(chosen, left),
});

// In the case of 80_000 the large document takes 70_020, and the small one gets the remaining 9980
// of its 30_020. Where only a part is distributed, the amount is that part, 90_000, and not the
// sum typed.
test.each([
  ['in full', [], { amount: 100_040, canPay: true, isOver: false }],
  ['nothing typed', [sum(0)], { amount: 0, canPay: false }],
  ['an own sum', [sum(50_000)], { amount: 50_000, left: 50_000, canPay: true }],
  [
    'documents that make up the sum to the kopeck',
    [sum(100_040), take(large, 100_040), take(small, 30_020)],
    { amount: 100_040, left: 0, isOver: false, canPay: true },
  ],
  [
    'a document takes no more than is left',
    [sum(80_000), take(large, 80_000), take(small, 9980)],
    { distributed: 80_000, left: 0, canPay: true },
  ],
  [
    'a part of the sum',
    [sum(100_000), own(60_000), own(30_000)],
    { amount: 90_000, left: 10_000, canPay: true },
  ],
  ['more than the sum', [sum(50_000), own(60_000)], { left: -10_000, isOver: true, canPay: false }],
  ['a purpose without an amount', [sum(50_000), own(10_000), own(0)], { canPay: false }],
  [
    'in full again, whatever was distributed',
    [sum(500), own(60_000), sum(null)],
    { amount: 100_040, isOver: false, canPay: true },
  ],
])('distribution: %s', (_, changes, expected) => {
  expect(contractBill(draftOf(...changes), periods)).toMatchObject(expected);
});

test('a document is offered while it is open and not chosen', () => {
  const offered = (...changes: ContractChange[]) =>
    contractBill(draftOf(...changes), periods).documents.map(({ id }) => id);
  expect(offered()).toEqual([1, 2]);
  expect(offered(take(large, 0))).toEqual([2]);
  // The key joins id and date, so it must match the date in the fixture.
  expect(offered(take(large, 0), { type: 'remove', key: '1_01.12.2025' })).toEqual([1, 2]);
});

test('the request names documents and own purposes apart', () => {
  // The purpose without an amount is expected to be missing from the request; the other two make
  // 30_020 + 10_050 = 40_070.
  const { destinations } = draftOf(take(small, 0), own(10_050), own(0));
  const payer = { account_id: 5, organization_id: 6, branch_code: 'samara', use_card: true };
  expect(contractRequest(40_070, destinations, payer)).toEqual({
    ...payer,
    payment_method: 'credit-card',
    amount: 400.7,
    description: [{ id: expect.any(String), name: 'За июнь', amount: 100.5 }],
    fin_docs: [{ id: 2, name: 'Документ 2', amount: 300.2, type: 'invoice' }],
  });
  // One kopeck less than was distributed, and the whole distribution is dropped instead of
  // trimmed; the amount still goes out.
  expect(contractRequest(40_069, destinations, payer)).toMatchObject({
    amount: 400.69,
    description: [],
    fin_docs: [],
  });
});
