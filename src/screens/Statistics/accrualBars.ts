/*
 * Turns monthly bills into the bars of a chart, their common height and their labels.
 */
import { serviceLook } from '#/components/style/servicePresentation';
import type { Accrual } from '#/core/api/records';
import { shortMonth } from '#/core/dates';
import { formatRouble, sumMoney, toKopecks, toRoubles } from '#/core/money';

/** The months as bars of their services; what was taken off a bill has no height. */
export const accrualBars = (accruals: Accrual[]) => {
  const bars = accruals.map(({ services = [] }) => ({
    parts: services
      .filter(({ accrued = 0 }) => accrued > 0)
      .map(({ code, accrued = 0 }) => ({
        value: accrued,
        color: serviceLook(code).iconBackgroundColor,
      })),
  }));
  // Added up in kopecks, so that float fractions can't lift a whole sum to the next rouble. 100.1
  // and 23 make 12310 kopecks, or 123.1 roubles, and the top becomes 124.
  const sums = bars.map(({ parts }) => sumMoney(parts.map(({ value }) => toKopecks(value))));
  return { bars, max: Math.ceil(toRoubles(Math.max(0, ...sums))) };
};

/**
 * One label per month in the given order, so labels and bars match by index.
 */
export const accrualLabels = (accruals: Accrual[]) =>
  accruals.map((accrual) => ({
    label: shortMonth(accrual),
    description: `${accrual.month} ${accrual.year}: ${formatRouble(accrual.formatted_accrued)}`,
  }));
