import dayjs from 'dayjs';
import type { GreenEnergy, GreenEnergyContribution } from '#/core/api/records';
import { formatDate } from '#/core/dates';
import { parseReading, sumReadings } from '#/core/readings';

/** Contributions that a tree takes to grow up. */
const STAGES = 12;

/** The first six contributions earn bronze, the next five silver, the twelfth the gold medal. */
export const calculateMedals = (contributions: number) => ({
  bronze: Math.min(6, contributions),
  silver: Math.min(5, Math.max(contributions - 6, 0)),
  gold: Math.min(1, Math.max(contributions - 11, 0)),
});

/** The stage of the tree that grows now, from 1 to 12; before the first contribution a full one. */
export const calculateCurrentStages = (contributions: number) => contributions % STAGES || STAGES;

/** The trees that have grown up. */
export const calculateTreeStages = (contributions: number) => Math.floor(contributions / STAGES);

/** What one oak takes out of the air in a year, in kilograms. */
const OAK_YEAR = 21.77;

/** What the customer's contributions have come to. */
export function greenEnergySummary({ green_energy, statistic }: GreenEnergy) {
  const contributions = green_energy.length;
  const count = statistic.reduce((sum, entry) => sum + Number(entry.count), 0);
  const co2 = sumReadings(statistic.map((entry) => parseReading(String(entry.co2)) ?? '0'));
  return {
    contributions,
    co2,
    oakYears: Math.round(Number(co2) / OAK_YEAR),
    medals: calculateMedals(contributions),
    stage: calculateCurrentStages(count),
    trees: calculateTreeStages(count),
    virtualTrees: calculateTreeStages(contributions),
  };
}

/** The table of contributions, its headings first. */
export const greenEnergyTable = (contributions: GreenEnergyContribution[]) => [
  ['Лицевой счет', 'Дата платежа', 'кВт.ч', 'Сумма платежа, руб.', 'Зеленая энергия, руб.'],
  ...contributions.map(({ account_id, created_at, consumption, full_amount, amount }) => [
    account_id.split('|')[1] ?? '',
    formatDate(dayjs(created_at)),
    String(consumption),
    String(full_amount),
    String(amount),
  ]),
];
