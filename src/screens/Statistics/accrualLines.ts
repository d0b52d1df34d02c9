/*
 * Turns a household's bill into titled lines of figures, for a month as a whole or for one of its
 * services. The month's lines are added up here from the services in kopecks, except for the
 * accrued sum, which the month brings itself. A service's lines use the texts the server has
 * formatted, and its numbers just decide the kind of a balance and which zones are listed.
 */
import type { Accrual, AccrualSum, ServiceAccrual } from '#/core/api/records';
import { zones, zoneTitles, zoneTitlesConsumption } from '#/core/constants';
import { formatMoney, type Kopecks, sumMoney, toKopecks } from '#/core/money';

interface Figure {
  text: string;
  kind?: 'debt' | 'overpayment';
}

/** What a figure of a bill is called, and the figure. */
export interface Line {
  title: string;
  figures: Figure[];
}

/**
 * An empty text becomes a dash, as a missing one does.
 */
const written = (title: string, text?: string | null): Line => ({
  title,
  figures: [{ text: text || '-' }],
});

/** What is owed for one service doesn't make up for what was paid too much for another. */
function balanceFigures(amounts: Kopecks[]): Figure[] {
  // Amounts of 150, -40 and 0 give an overpayment of 40 and a debt of 150. The overpayment is
  // turned positive, since its kind already tells the direction. It is left out at zero, while the
  // debt always stands, so the line has at least one figure.
  const debt = sumMoney(amounts.filter((amount) => amount > 0));
  const overpayment = -sumMoney(amounts.filter((amount) => amount < 0));
  return [
    ...(overpayment ? [{ text: formatMoney(overpayment), kind: 'overpayment' } as const] : []),
    { text: formatMoney(debt), kind: 'debt' },
  ];
}

/** A month's bill over all services. */
export function monthLines({ accrued, services = [] }: Accrual): Line[] {
  // A service that lacks the field counts as zero.
  const amounts = (name: AccrualSum) => services.map((service) => toKopecks(service[name]));
  const total = (title: string, name: AccrualSum) =>
    written(title, formatMoney(sumMoney(amounts(name))));
  return [
    { title: 'На начало периода, руб.', figures: balanceFigures(amounts('start_balance')) },
    total('Оплачено, руб.', 'payed'),
    written('Начислено, руб.', formatMoney(toKopecks(accrued))),
    total('Повыш коэф, руб.', 'increase_ratio_amount'),
    total('Перерасчет, руб.', 'recalculation'),
    total('Льготы, Субсидии, руб.', 'benefits'),
    total('Пени, руб.', 'penalty'),
    { title: 'На конец периода, руб.', figures: balanceFigures(amounts('end_balance')) },
  ];
}

/**
 * Bills can carry a fourth zone, which the shared list of zones doesn't have.
 */
const fourZones = [...zones, 't4'] as const;

/** One line for each tariff zone that was counted; the first one stands there in any case. */
const zoneLines = (values: ServiceAccrual['cost'], titleOf: (zone: number) => string) =>
  fourZones.flatMap((zone, index) =>
    index === 0 || values?.[zone] != null
      ? written(titleOf(index), values?.[`${zone}_formatted`])
      : [],
  );

/** The bill of one service. */
export function serviceLines(service: ServiceAccrual): Line[] {
  const { zoning = 1, consumption, cost, calculation_type } = service;
  // With a single zone there is nothing to tell apart, so the title becomes "Тариф, руб." without
  // a zone in it.
  const tariffZones = zoning > 1 ? zoneTitles[zoning] : undefined;
  const sum = (title: string, name: AccrualSum) => written(title, service[`formatted_${name}`]);
  const balance = (title: string, name: 'start_balance' | 'end_balance'): Line => {
    const amount = toKopecks(service[name]);
    // A balance of exactly zero has no kind here and stays uncoloured, unlike in a month's bill,
    // where zero is written as a debt.
    const kind = amount > 0 ? 'debt' : amount < 0 ? 'overpayment' : undefined;
    return { title, figures: [{ text: service[`formatted_${name}`] || '-', kind }] };
  };
  return [
    balance('На начало периода, руб.', 'start_balance'),
    sum('Оплачено за период, руб.', 'payed'),
    ...zoneLines(consumption, (zone) => `Объем, ${zoneTitlesConsumption[zoning]?.[zone] ?? ''}`),
    written('Способ расчета', calculation_type?.t1_formatted),
    ...zoneLines(cost, (zone) => ['Тариф', tariffZones?.[zone], 'руб.'].filter(Boolean).join(', ')),
    sum('Начислено всего, руб.', 'accrued'),
    sum('Повыш коэф, руб.', 'increase_ratio_amount'),
    sum('Перерасчет, руб.', 'recalculation'),
    sum('Льготы, Субсидии, руб.', 'benefits'),
    sum('Пени, руб.', 'penalty'),
    balance('На конец периода, руб.', 'end_balance'),
  ];
}
