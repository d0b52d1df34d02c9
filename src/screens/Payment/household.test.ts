/*
 * Checks the bill of a household payment and the request made from it. Each test merges changes
 * into one draft and one balance, and pay runs them through householdBill and householdRequest in
 * turn. The branch code decides between one amount for the account and an amount for each service.
 */
import type { BalanceSummary } from '#/core/api/records';
import {
  type HouseholdDraft,
  householdBill,
  householdRequest,
  newHouseholdDraft,
} from './household';

const service = (id: number, actual_balance: number, more = {}) => ({
  id,
  code: '',
  name: `Услуга ${id}`,
  actual_balance,
  formatted_actual_balance: '',
  end_balance: 0,
  formatted_end_balance: '',
  ...more,
});

const offer = { amount: 150, co2: 42, consumption: 120 };

/**
 * The account's balance nets the services, 100.5 - 20 = 80.5. The campaign's 300 differs on
 * purpose from its services' 300.2, so a test can tell which of them was used.
 */
const balance: BalanceSummary = {
  balance: 80.5,
  formatted_balance: '',
  month: '',
  month_rp: '',
  year: 2025,
  services: [
    service(1, 100.5),
    service(2, -20, { kind: '199', green_energy: offer }),
    service(3, 0),
  ],
  thirteen_bill: {
    need_to_show_banner: true,
    amount: 300,
    services: [
      { id: 8, name: 'X', amount: 300.2 },
      { id: 9, name: 'Y', amount: 0 },
    ],
  },
};

const payer = { account_id: 7, branch_code: 'samara', use_card: false, email: null };

/**
 * The merge is shallow: a key in more replaces that whole field of the balance, and null for
 * thirteen_bill removes the campaign.
 */
const pay = (draft: Partial<HouseholdDraft>, branchCode: string, more = {}) => {
  const bill = householdBill(
    { ...newHouseholdDraft, ...draft },
    { ...balance, ...more },
    { branchCode, greenEnergyEnabled: true },
  );
  return { ...bill, request: householdRequest(bill, payer, 'credit-card') };
};

const bought = { buysGreenEnergy: true, acceptsGreenEnergyTerms: true };

// With green energy the total is 8050 + 15_000 = 23_050, terms agreed or not. Once an advance is
// chosen, canPay looks at the advance alone, so 0 blocks the payment although 8050 is owed.
test.each([
  ['the debt', {}, {}, 8050, true],
  ['nothing is owed', {}, { balance: 0 }, 0, false],
  ['overpaid', {}, { balance: -150.25 }, 0, false],
  ['a sum of the customer', { amounts: { whole: 100 } }, {}, 100, true],
  ['overpaid, but an advance is wanted', { paysAdvance: true }, { balance: -1 }, 30_000, true],
  ['an advance of nothing', { paysAdvance: true, advances: { whole: 0 } }, {}, 8050, false],
  ['no campaign any more', { paysAdvance: true }, { thirteen_bill: null }, 8050, true],
  ['green energy', bought, {}, 23_050, true],
  ['green energy, its terms not yet read', { buysGreenEnergy: true }, {}, 23_050, true],
])('one amount: %s', (_, draft, more, total, canPay) => {
  expect(pay(draft, 'samara', more)).toMatchObject({ total, canPay });
});

test('a region that pays by service sends every service, also those with nothing to pay', () => {
  // The overpaid service counts as 0 and doesn't reduce the others, so 10_050 is due here against
  // 8050 for the account as a whole.
  expect(pay({}, 'oren')).toMatchObject({
    amount: 10_050,
    request: {
      services: [
        { id: 1, amount: 100.5 },
        { id: 2, amount: 0 },
        { id: 3, amount: 0 },
      ],
      thirteen_bill_amount: 0,
    },
  });
  // The 20 typed for service 3 is in kopecks and leaves as 0.2 roubles. The advance now adds up
  // the campaign's services, 30_020, instead of its single 30_000.
  const { total, request } = pay({ amounts: { 3: 20 }, paysAdvance: true }, 'oren');
  expect(total).toBe(10_050 + 20 + 30_020);
  expect(request).toMatchObject({
    services: [{ amount: 100.5 }, { amount: 0 }, { id: 3, amount: 0.2 }],
    thirteen_bill_amount: [
      { id: 8, amount: 300.2 },
      { id: 9, amount: 0 },
    ],
  });
});

test('green energy is bought only under its terms', () => {
  expect(pay({ buysGreenEnergy: true }, 'samara').request.green_energy).toBeNull();
});

test('the request carries what the form shows', () => {
  // The typed 150_075 replaces the suggested advance of 300 roubles. The advance and the energy
  // offer travel in fields of their own, so amount stays at 80.5.
  const { request } = pay({ ...bought, paysAdvance: true, advances: { whole: 150_075 } }, 'samara');
  expect(request).toEqual({
    ...payer,
    payment_method: 'credit-card',
    amount: 80.5,
    thirteen_bill_amount: 1500.75,
    link: false,
    green_energy: offer,
  });
});
