/*
 * Pins down how contributions turn into medals, stages and trees, how the table is filled, and
 * which Russian noun form goes with a number.
 */
import type { GreenEnergy } from '#/core/api/records';
import { samples } from '#/core/api/samples';
import { madeWhole } from '#/core/madeWhole';
import { plural } from '#/core/plural';
import {
  calculateCurrentStages,
  calculateMedals,
  calculateTreeStages,
  greenEnergySummary,
  greenEnergyTable,
} from './greenEnergySummary';

// The cases sit on the edges: 6 fills the bronze, 11 the silver, and 12 brings the gold and the
// first whole tree. With 25 the medals stay at their caps while the trees go on: two grown, and
// the third at stage 1.
test.each([
  [6, [6, 0, 0], 6, 0],
  [11, [6, 5, 0], 11, 0],
  [12, [6, 5, 1], 12, 1],
  [25, [6, 5, 1], 1, 2],
])('%i contributions', (count, medals, stage, trees) => {
  // Compared by position, so the keys must stay in the order bronze, silver, gold.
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
  // Index 1 is the first contribution, after the headings.
  expect(greenEnergyTable([contribution])[1]).toEqual(['123', '05.03.2024', '12', '900.50', '45']);
});

test('what the server leaves out of a contribution leaves its cell empty', () => {
  // One field is null and two are absent; all three must end as empty cells.
  const sent = { green_energy: [{ account_id: 'x|123', consumption: null, amount: 45 }] };
  const { green_energy } = madeWhole(samples.getGreenEnergyList, sent) as GreenEnergy;
  expect(greenEnergyTable(green_energy)[1]).toEqual(['123', '', '', '', '45']);
});

// Numbers and numeric strings may be mixed, and 0.1 with 0.2 must give exactly 0.3. The last case
// sits on the rounding edge: 10.885 is half of 21.77, so it rounds up to 1 year.
test.each([
  [[], { co2: '0', oakYears: 0, stage: 12, trees: 0 }],
  [
    [
      { co2: 0.1, count: 12 },
      { co2: '0.2', count: '1' },
    ],
    { co2: '0.3', oakYears: 0, stage: 1, trees: 1 },
  ],
  [[{ co2: 10.885, count: 24 }], { co2: '10.885', oakYears: 1, stage: 12, trees: 2 }],
])('the figures of %j', (statistic, figures) => {
  expect(greenEnergySummary({ green_energy: [], statistic })).toMatchObject(figures);
});

// 11, 14, 111 and 112 take the third form despite their last digit.
test.each([
  ['год', [1, 21, 101]],
  ['года', [2, 4, 22, 104]],
  ['лет', [0, 5, 11, 14, 19, 20, 111, 112]],
])('"%s" goes with its numbers', (form, counts) => {
  for (const count of counts) expect(plural(count, ['год', 'года', 'лет'])).toBe(form);
});
