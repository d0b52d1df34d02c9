/*
 * Checks how many kopecks are left to pay by a contract's last month, or by its own figures
 * without months.
 */
import type { ContractState, EntityBalancePeriod } from './api/records';
import { leftToPay } from './debt';

const state = (debt: number | string, overpayment: number | string) =>
  ({ debt, overpayment }) as ContractState;
const month = (states: Pick<EntityBalancePeriod, 'first' | 'last'>) =>
  states as EntityBalancePeriod;

test.each([
  ['a debt', { last: state(1000.4, 0) }, 100_040],
  ['a debt that an overpayment reduces', { last: state('1000.00', '300.10') }, 69_990],
  ['an overpayment above the debt', { last: state(300, 1000) }, 0],
  ['a month without a closing state', { first: state(500, 0) }, 50_000],
  ['a month without any state', {}, 0],
])('%s leaves this to pay', (_, states, expected) => {
  // An empty month goes first, so the result has to come from the last one.
  expect(leftToPay([month({}), month(states)])).toBe(expected);
});

test('without months the own figures of the contract hold', () => {
  // 90 050 owed less 20 000 overpaid; the decimal comma is read too.
  expect(leftToPay([], { debt: '900,50', overpayment: 200 })).toBe(70_050);
});
