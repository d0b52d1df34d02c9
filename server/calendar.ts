/*
 * Turns a count of months back into the periods, dates and words that the answers show. Every
 * count starts from the first day of the current month, so a month's length can't shift the
 * result.
 */
import dayjs from 'dayjs';
import { formatDate, formatPeriod, monthNames } from '../src/core/dates';

/** Months are counted back from the current one, which is 0. */
const monthAgo = (ago: number) => dayjs().startOf('month').subtract(ago, 'month');

export const HISTORY_MONTHS = 30;

export const pastMonths = Array.from({ length: HISTORY_MONTHS }, (_, ago) => ago);

export const periodOf = (ago: number) => formatPeriod(monthAgo(ago));
/**
 * The day must exist in that month, or the date rolls over into the next one.
 */
export const dateIn = (ago: number, day: number) => formatDate(monthAgo(ago).date(day));
export const today = () => formatDate(dayjs());
export const dayOffset = (days: number) => dayjs().add(days, 'day');
export const yearsFromNow = (years: number) => formatDate(dayjs().add(years, 'year'));

/** "Ноябрь", "ноября", "Ноябре", 2025 */
export function monthWords(ago: number) {
  const month = monthAgo(ago);
  const name = monthNames[month.month()] ?? '';
  // The day is in the format only because Russian then puts the month in the genitive; it is cut
  // off afterwards.
  return {
    name,
    genitive: month.format('D MMMM').replace(/\d+ /, ''),
    prepositional: `${name.replace(/[ьй]$/, '')}е`,
    year: month.year(),
  };
}

export const periodTitle = (ago: number) => `${monthWords(ago).name}, ${monthWords(ago).year}`;

/** 0 for January. */
export const calendarMonth = (ago: number) => monthAgo(ago).month();

/**
 * "11.2025" becomes "202511", so that comparing texts compares time. Months need their leading
 * zero.
 */
const comparable = (period: string) => period.split('.').reverse().join('');

/** The months between two periods, newest first. */
export const monthsWithin = (window: { period_from: string; period_to: string }) =>
  pastMonths.filter((ago) => {
    const period = comparable(periodOf(ago));
    return comparable(window.period_from) <= period && period <= comparable(window.period_to);
  });
