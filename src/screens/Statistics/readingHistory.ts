import type { MeterReadingHistoryItem } from '#/core/api/records';
import { zones, zoneTitles } from '#/core/constants';
import { formatMoney, toKopecks } from '#/core/money';

type Item = MeterReadingHistoryItem;
/** Readings that belong together. */
export type Readings = [Item, ...Item[]];

/** "01.2026" as 202601 */
const monthNumber = (period: string) => Number(period.split('.').reverse().join(''));

/** The months in which there are readings, newest first. */
export function monthsOf(readings: Item[]) {
  const titles = new Map(readings.map((item) => [item.period, item.period_formatted]));
  return Array.from(titles, ([period, title]) => ({ period, title })).sort(
    (one, other) => monthNumber(other.period) - monthNumber(one.period),
  );
}

function groupsOf(readings: Item[], keyOf: (item: Item) => string | undefined) {
  const groups = new Map<string | undefined, Readings>();
  for (const item of readings) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return [...groups.values()];
}

/** The readings of a month, meter by meter. */
export const metersIn = (readings: Item[], month?: string) =>
  groupsOf(
    readings.filter(({ period }) => period === month),
    ({ code, number }) => `${code} ${number}`,
  );

/** The readings of a meter by where they came from. */
export const sourcesOf = (readings: Item[]) => groupsOf(readings, ({ source }) => source[0]);

/** What the meter showed in each tariff zone, written as bills write it. */
export function valuesOf({ zoning, data }: Item) {
  return zones.slice(0, zoning).map((zone) => {
    const held = data[zone];
    const value = typeof held === 'object' ? held?.value : held;
    return value == null ? '-' : formatMoney(toKopecks(value));
  });
}

export function valueLines(item: Item) {
  const titles = item.zoning > 1 ? zoneTitles[item.zoning] : undefined;
  return valuesOf(item).map((value, zone) => (titles ? `${titles[zone]}, ${value}` : value));
}
