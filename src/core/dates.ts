import dayjs, { type Dayjs } from 'dayjs';
import 'dayjs/locale/ru';
import customParseFormat from 'dayjs/plugin/customParseFormat';

dayjs.extend(customParseFormat);
dayjs.locale('ru');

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

type Moment = Date | Dayjs;

export const formatDate = (date: Moment) => dayjs(date).format(DATE_FORMAT);
export const formatPeriod = (date: Moment) => dayjs(date).format(MONTH_PERIOD_FORMAT);

/** Reads a typed date; nothing for unfinished texts and days that don't exist. */
export function parseDate(text: string, format = DATE_FORMAT) {
  const date = dayjs(text, format, true);
  return date.isValid() ? date : undefined;
}
