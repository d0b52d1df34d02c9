/*
 * Turns the accrual of one service into rows for display: opening balance, payments, charges,
 * corrections and closing balance, in that order. Texts of the sums come ready formatted with the
 * service, while their colours follow from the raw amounts. The charge also carries details with
 * meter readings, consumption and tariff, each of which vanishes when it has nothing to show.
 */
import type { InfoRowProps } from '#/components/rows/InfoRow';
import { inks } from '#/components/style/theme';
import type { AccrualSum, ServiceAccrual } from '#/core/api/records';
import { zones, zoneTitles } from '#/core/constants';
import { formatRouble, formatSum, toKopecks } from '#/core/money';
import { amountColor } from './BalanceParts';

/** One line for each tariff zone; no row where nothing was measured. */
function zoneRow(title: string, values: ServiceAccrual['cost'], zoning = 0): InfoRowProps[] {
  // `zoning` is the number of zones in use; left undefined it becomes 0, so no zone is used and
  // the row is dropped.
  const used = zones.slice(0, zoning);
  // One value above zero is enough to keep the row. A missing value turns into NaN, which is never
  // greater than zero.
  if (!used.some((zone) => Number(values?.[zone]) > 0)) return [];
  // A single zone needs no name. With a zoning of 2 and just t1 known as 6,82, the lines are "Пик
  // (T1): 6,82" and "Ночь (T2): -".
  const names = zoning > 1 ? zoneTitles[zoning] : undefined;
  return [
    {
      title,
      body: used.map((zone, index) => {
        const value = values?.[`${zone}_formatted`] ?? '-';
        return names ? `${names[index]}: ${value}` : value;
      }),
    },
  ];
}

/** How the bill of one service came about, from the balance before it to the one after it. */
export function accrualRows(service: ServiceAccrual): InfoRowProps[] {
  const { zoning, unit, increase_ratio_value: ratio } = service;
  // A positive sum comes out red, as something owed; the row for payments therefore overrides the
  // colour with green.
  const sum = (title: string, name: AccrualSum): InfoRowProps => ({
    title,
    body: formatRouble(service[`formatted_${name}`]),
    bodyStyle: { color: amountColor(toKopecks(service[name])) },
  });
  const balance = (when: string, name: 'start_balance' | 'end_balance'): InfoRowProps => {
    // The title tells debt from overpayment, so the sum is shown without its sign. Zero falls on
    // the side of the overpayment.
    const amount = toKopecks(service[name]);
    return {
      title: `${amount > 0 ? 'Задолженность' : 'Переплата'} ${when}`,
      body: formatSum(Math.abs(amount)),
      bodyStyle: { color: amountColor(amount) },
    };
  };

  return [
    balance('на начало периода', 'start_balance'),
    { ...sum('Оплачено за период', 'payed'), bodyStyle: { color: inks.GREEN } },
    {
      ...sum('Начислено', 'accrued'),
      details: [
        ...zoneRow('Предыдущие показания', service.previous_data, zoning),
        ...zoneRow('Текущие показания', service.current_data, zoning),
        ...zoneRow(`Расход${unit ? `, ${unit}` : ''}`, service.consumption, zoning),
        ...zoneRow(`Тариф${unit ? `, ₽/${unit}` : ''}`, service.cost, zoning),
      ],
    },
    sum(`Повышающий коэффициент${ratio ? `(x${ratio})` : ''}`, 'increase_ratio_amount'),
    sum('Перерасчет', 'recalculation'),
    sum('Пени', 'penalty'),
    sum('Льготы и субсидии', 'benefits'),
    balance('по услуге на конец периода', 'end_balance'),
  ];
}
