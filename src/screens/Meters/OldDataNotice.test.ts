/*
 * Checks hasOldData against dates counted from today, so the table holds on whatever day it runs.
 */
import dayjs from 'dayjs';
import { formatDate } from '#/core/dates';
import { hasOldData } from './OldDataNotice';

/**
 * Negative offsets lie in the past.
 */
const day = (offset: number) => formatDate(dayjs().add(offset, 'day'));

test.each([
  ['dates in order', { release_date: day(-9), verification_period: day(9) }, false],
  ['verification due today', { verification_period: day(0) }, true],
  ['made tomorrow', { release_date: day(1), verification_period: day(9) }, true],
  [
    'made after its verification ran out',
    { release_date: day(9), verification_period: day(8) },
    true,
  ],
  ['no dates', {}, false],
  ['known to be a placeholder', { is_virtual: true, verification_period: day(-9) }, false],
])('%s', (_, dates, expected) => {
  // The type demands an id, but the result doesn't depend on it.
  expect(hasOldData({ id: 1, ...dates })).toBe(expected);
});
