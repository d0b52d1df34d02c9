/*
 * Covers writing dates and reading them strictly; months given to `Date` count from 0, so 11 is
 * December.
 */
import { formatDate, formatPeriod, parseDate } from './dates';

test('dates and months are written the way the server reads them', () => {
  const newYearsEve = new Date(2023, 11, 31, 23, 30);
  expect(formatDate(newYearsEve)).toBe('31.12.2023');
  expect(formatPeriod(newYearsEve)).toBe('12.2023');
});

test('only finished, existing days are read', () => {
  expect(parseDate('05.03.2024')?.toDate()).toEqual(new Date(2024, 2, 5));
  // Without strict parsing this day would roll over into March.
  expect(parseDate('31.02.2023')).toBeUndefined();
  expect(parseDate('05.03.20')).toBeUndefined();
  expect(parseDate('03.2024', 'MM.YYYY')?.month()).toBe(2);
});
