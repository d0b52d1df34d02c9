import type { Kopecks } from '../src/core/money';
import { calendarMonth, pastMonths } from './calendar';

/** What each month takes of a usual one, January first. */
const yearly: Record<string, number[]> = {
  heat: [1.5, 1.4, 1.1, 0.6, 0, 0, 0, 0, 0, 0.5, 1, 1.35],
  electricity: [1.25, 1.15, 1.05, 0.95, 0.85, 0.8, 0.8, 0.85, 0.95, 1.05, 1.15, 1.2],
};

export const seasonOf = (serviceCode: string, ago: number) =>
  yearly[serviceCode]?.[calendarMonth(ago)] ?? 1;

const JULY = 6;
const YEARLY_RISE = 1.09;

/** Tariffs rise every July. */
export const isTariffChange = (ago: number) => calendarMonth(ago) === JULY;

/** The price of a past month, from the one that holds now. */
export const priceIn = (price: Kopecks, ago: number): Kopecks =>
  Math.round(price / YEARLY_RISE ** pastMonths.slice(0, ago).filter(isTariffChange).length);
