import dayjs, { type Dayjs } from 'dayjs';
import ru from 'dayjs/locale/ru';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);
dayjs.locale(ru);

export const DATE_FORMAT = 'DD.MM.YYYY';
/** How the server and the customer write a month. */
export const MONTH_PERIOD_FORMAT = 'MM.YYYY';

export const monthNames = [
  'Январь',
  'Февраль',
  'Март',
  'Апрель',
  'Май',
  'Июнь',
  'Июль',
  'Август',
  'Сентябрь',
  'Октябрь',
  'Ноябрь',
  'Декабрь',
] as const;

/** A month as the server names it, in small letters or not. */
interface NamedMonth {
  month: string;
  year: number;
}

const capitalised = (name: string) => `${name.charAt(0).toUpperCase()}${name.slice(1)}`;

/** A part that the server has left out leaves no gap. */
const joined = (separator: string, month: string, year: number) =>
  [capitalised(month), year].filter(Boolean).join(separator);

/** "Ноябрь, 2026" */
export const monthTitle = ({ month, year }: NamedMonth) => joined(', ', month, year);

/** "Ноябрь 2026" */
export const monthAndYear = ({ month, year }: NamedMonth) => joined(' ', month, year);

/** "Ноя 26", for narrow places. */
export const shortMonth = ({ month, year }: NamedMonth) =>
  joined(' ', month.slice(0, 3), year % 100);

type Moment = Date | Dayjs;

/** Whole months, both included; the days of the two dates don't matter. */
export interface MonthRange {
  start: Dayjs;
  end: Dayjs;
}

/** How many months back the longest histories are asked for. */
export const ALL_MONTHS = 240;

/** From the month that lies so far back to the current one. */
export const lastMonths = (count: number): MonthRange => ({
  start: dayjs().subtract(count, 'month'),
  end: dayjs(),
});

/** Nothing for a date that isn't one. */
export function formatDate(date: Moment, format = DATE_FORMAT) {
  const day = dayjs(date);
  return day.isValid() ? day.format(format) : '';
}

export const formatPeriod = (date: Moment) => formatDate(date, MONTH_PERIOD_FORMAT);

/** A period as the server is asked for it. */
export const periodQuery = ({ start, end }: MonthRange) => ({
  period_from: formatPeriod(start),
  period_to: formatPeriod(end),
});

export const isSamePeriod = (one: MonthRange, other: MonthRange) =>
  one.start.isSame(other.start, 'month') && one.end.isSame(other.end, 'month');

/** "янв. 2026 - дек. 2026" */
export const formatPeriodRange = ({ start, end }: MonthRange) =>
  [start, end].map((month) => month.format('MMM YYYY')).join(' - ');

/** Reads a typed date; nothing for unfinished texts and days that don't exist. */
export function parseDate(text: string, format = DATE_FORMAT) {
  const date = dayjs(text, format, true);
  return date.isValid() ? date : undefined;
}
