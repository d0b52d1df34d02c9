/*
 * Checks how a count of contributions turns into medals, a stage and trees, how contributions
 * become table rows, and which Russian plural form goes with a number.
 */
import {
  calculateCurrentStages,
  calculateMedals,
  calculateTreeStages,
  greenEnergyTable,
} from './greenEnergy';
import { plural } from './plural';

// After the count come the medals, the stage and the trees: 12 is still stage 12 with one tree, 25
// is stage 1 with two.
test.each([
  [6, [6, 0, 0], 6, 0],
  [11, [6, 5, 0], 11, 0],
  [12, [6, 5, 1], 12, 1],
  [25, [6, 5, 1], 1, 2],
])('%i contributions', (count, medals, stage, trees) => {
  expect(Object.values(calculateMedals(count))).toEqual(medals);
  expect(calculateCurrentStages(count)).toBe(stage);
  expect(calculateTreeStages(count)).toBe(trees);
});

test('the table shows the account number and the day of each contribution', () => {
  const contribution = {
    account_id: 'x|123|y',
    created_at: '2024-03-05 10:00:00',
    consumption: 12,
    full_amount: '900.50',
    amount: 45,
  };
  // Of the account id only the part between the bars is shown.
  expect(greenEnergyTable([contribution])[1]).toEqual(['123', '05.03.2024', '12', '900.50', '45']);
});

test.each([
  ['год', [1, 21, 101]],
  ['года', [2, 4, 22, 104]],
  ['лет', [0, 5, 11, 14, 19, 20, 111, 112]],
])('"%s" goes with its numbers', (form, counts) => {
  for (const count of counts) expect(plural(count, ['год', 'года', 'лет'])).toBe(form);
});
