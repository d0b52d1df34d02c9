/** A row of months as wide as the window or wider; one of them is chosen. */
export interface MonthRow {
  /** Width of a month. */
  step: number;
  count: number;
  /** Width of the window. */
  width: number;
}

const inView = ({ step, width }: MonthRow) => Math.round(width / step);

/** How far the row is scrolled so that a month stands in the middle; early ones need no scrolling. */
export function offsetOf(index: number, row: MonthRow) {
  const half = inView(row) / 2;
  return index < Math.ceil(half) ? 0 : row.step * (index - Math.floor(half));
}

/** The month that is chosen where the row comes to rest: the middle one, or the one at an end. */
export function monthAt(offset: number, row: MonthRow) {
  const { step, count, width } = row;
  if (offset <= 0) return 0;
  if (offset >= step * count - width - 1) return count - 1;
  return Math.min(Math.round(offset / step) + Math.floor(inView(row) / 2), count - 1);
}
