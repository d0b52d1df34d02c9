/*
 * Checks both directions between a month and a scroll offset, for a narrow row and a long one,
 * with about five months in view.
 */
import { monthAt, offsetOf } from './scrolling';

const phone = { step: 65, count: 7, width: 343 };
const years = { step: 68, count: 60, width: 340 };

test.each([
  [phone, 2, 0],
  [phone, 3, 65],
  [phone, 6, 260],
  [years, 1, 0],
  [years, 7, 5 * 68],
])('in %j month %i is shown at %i', (row, index, offset) => {
  expect(offsetOf(index, row)).toBe(offset);
});

// At 112 the phone row is within a pixel of its end, 65 × 7 − 343, so the last month wins.
test.each([
  [phone, 0, 0],
  [phone, 100, 4],
  [phone, 112, 6],
  [years, 3.4 * 68, 5],
  [years, 55 * 68, 59],
  [{ step: 343, count: 1, width: 343 }, 0, 0],
])('%j at rest at %d has chosen month %i', (row, offset, index) => {
  expect(monthAt(offset, row)).toBe(index);
});
