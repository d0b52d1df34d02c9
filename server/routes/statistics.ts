/*
 * Turns the history of an account or a meter into rows for the statistics lists. Most operations
 * follow one path: find the account, let `monthsWithin` turn the requested period into month
 * offsets, expand each offset into rows, cut out a page and format it. An offset `ago` counts
 * months back, with 0 for the current one. Money stays in kopecks until `formatMoney` or
 * `toRoubles` makes the output. Nothing here changes the state.
 */
import type { MeterReadingHistoryItem, Zone } from '../../src/core/api/records';
import { formatMoney, type Kopecks, toRoubles } from '../../src/core/money';
import { dateIn, monthsWithin, periodOf, periodTitle, today } from '../calendar';
import { documentLink } from '../documents';
import { billsIn, contractPaymentsIn, paymentsIn, pricesIn } from '../ledger';
import { byZone, consumption, hasReadings, namesOf, readingsOf, readingText } from '../meters';
import { accountOf, type Operations, page } from '../operations';
import { isTariffChange } from '../seasons';
import type { Account, Meter } from '../state';
import { accrualRecord, billName, billNames } from './finances';
import { inPremise, meterOf } from './meters';

/**
 * Percent added on top of the net price; bill amounts already contain it.
 */
const VAT = 22;

const sourceNames = {
  card: 'Банковская карта',
  sbp: 'Система быстрых платежей',
  transfer: 'Платёжное поручение',
};
const sources = Object.entries(sourceNames).map(([code, name]) => ({ code, name }));
/**
 * A code without a name in the list is shown as it is.
 */
const sourceName = (code: string) => sources.find((source) => source.code === code)?.name ?? code;

/** Every ninth month was calculated for want of a reading. */
const origin = (meter: Meter, ago: number) =>
  (meter.id + ago) % 9 ? 'Мобильное приложение' : 'Системный расчет';

/**
 * In the current month the day the customer sent the reading wins, if there is one; otherwise the
 * 20th of the month is used.
 */
const readingDate = (meter: Meter, ago: number) =>
  (ago === 0 && meter.sent?.date) || dateIn(ago, 20);

/**
 * Makes one row per meter and month, grouped by month, and skips months in which a meter has no
 * readings. Zones are numbered from one, so values [120, 80] become `t1` and `t2`. `dataOf` shapes
 * each value, because the two callers need different forms: the bare number or an object around
 * it.
 */
function readingHistory(
  meters: Meter[],
  window: { period_from: string; period_to: string },
  dataOf: (value: number) => MeterReadingHistoryItem['data'][Zone],
): MeterReadingHistoryItem[] {
  return monthsWithin(window).flatMap((ago) =>
    meters
      .filter((meter) => hasReadings(meter, ago))
      .map((meter) => ({
        period: periodOf(ago),
        period_formatted: periodTitle(ago),
        code: meter.service.code,
        number: meter.number,
        name: meter.service.name,
        category: meter.service.code,
        zoning: meter.usage.length,
        data: Object.fromEntries(
          readingsOf(meter, ago).map((value, zone) => [`t${zone + 1}`, dataOf(value)]),
        ),
        date: readingDate(meter, ago),
        source: [origin(meter, ago)],
      })),
  );
}

/**
 * Takes the tax out of a sum that includes it: 12 200 kopecks give 12 200 × 100 / 122 = 10 000.
 * The result is rounded to a whole kopeck, so 100 gives 82.
 */
const withoutTax = (amount: Kopecks) => Math.round((amount * 100) / (100 + VAT));

/**
 * The account number goes into the document's text and into `file_name`, for instance
 * "accruals-12.pdf", but not into the name the link is made from.
 */
const exportFile = (address: string, name: string, account: Account) => ({
  link: documentLink(address, `${name}.pdf`, [`Договор № ${account.number}`]),
  file_name: `${name}-${account.number}.pdf`,
});

export const statisticsOperations = {
  getAccrualsStatistics: ({ account_id, ...params }, { customer }) => {
    const account = accountOf(customer, account_id);
    // The current month is left out, and an account without services has no accruals at all.
    const months = monthsWithin(params).filter((ago) => ago > 0 && account.services.length > 0);
    // Paging comes before `accrualRecord`, so records are built for the requested page alone.
    return { accruals: page(months, params).map((ago) => accrualRecord(account, ago)) };
  },
  getPaymentsStatistics: ({ account_id, ...params }, { customer }) => {
    const account = accountOf(customer, account_id);
    // Months are flattened before paging, so a page counts payments, not months. The same holds
    // for the other lists built with `flatMap`.
    const payments = monthsWithin(params).flatMap((ago) => paymentsIn(account, ago));
    // A payment made today is shown as not yet accepted. `fiscal_id` repeats the payment's id,
    // which `getPaymentCheck` takes to build the receipt.
    return {
      payments: page(payments, params).map(({ id, date, amount, services, source }) => ({
        id,
        created_at: date,
        accepted: date !== today(),
        amount: toRoubles(amount),
        amount_formatted: formatMoney(amount),
        fiscal_id: id,
        services: services.map((service) => ({
          id: service.id,
          name: service.name,
          amount_formatted: formatMoney(service.amount),
        })),
        source_payment: sourceName(source),
      })),
    };
  },
  // Pages over rows, so a month with three meters uses up three places on a page. Values are
  // passed through as bare numbers.
  getMetersStatistics: ({ account_id, ...params }, { customer }) => ({
    services: page(
      readingHistory(accountOf(customer, account_id).meters, params, (value) => value),
      params,
    ),
  }),
  // The ids listed here are what `getConsumptionStatistics` expects as `meter_id`.
  getConsumptionFilter: ({ account_id }, { customer }) => ({
    filter: {
      meters: accountOf(customer, account_id).meters.map(({ id, number, service, unit }) => ({
        id,
        number,
        service_code: service.code,
        unit,
      })),
    },
  }),
  // Starts from a meter, not an account. Row ids combine the meter and the month: meter 7 three
  // months ago is 7 × 100 + 3 = 703. They stay distinct while `ago` is below 100.
  getConsumptionStatistics: ({ meter_id, ...params }, { customer }) => {
    const meter = meterOf(customer, meter_id);
    const months = monthsWithin(params).filter((ago) => hasReadings(meter, ago));
    return {
      services: page(months, params).map((ago) => ({
        id: meter.id * 100 + ago,
        period: periodOf(ago),
        period_formatted: periodTitle(ago),
        zoning: meter.usage.length,
        data: byZone(consumption(meter, ago), readingText),
        date: readingDate(meter, ago),
        source: [origin(meter, ago)],
      })),
    };
  },

  getEntityAccrualsStatistics: ({ account_id, ...params }, { customer }) => {
    const account = accountOf(customer, account_id);
    // Each bill becomes a row of its own with a single document, so a month with two bills appears
    // twice. The tax is the amount less the net sum, not a separately rounded figure, so the two
    // parts add up to the total exactly.
    const bills = monthsWithin(params).flatMap((ago) => billsIn(account, ago));
    return {
      accruals_mobile: page(bills, params).map((bill) => ({
        period: periodOf(bill.ago),
        name: periodTitle(bill.ago),
        amount_formatted: formatMoney(bill.amount),
        docs: [
          {
            id: bill.id,
            name: billName(bill),
            number: bill.number,
            date: bill.date,
            period: periodOf(bill.ago),
            type: billNames[bill.type],
            formatted_amount_without_tax: formatMoney(withoutTax(bill.amount)),
            formatted_tax: formatMoney(bill.amount - withoutTax(bill.amount)),
            formatted_amount_with_tax: formatMoney(bill.amount),
          },
        ],
      })),
    };
  },
  downloadEntityAccrualsStatistics: ({ account_id }, call) =>
    exportFile(call.origin, 'accruals', accountOf(call.customer, account_id)),
  getEntityPaymentsStatistics: ({ account_id, source, ...params }, { customer }) => {
    const account = accountOf(customer, account_id);
    const payments = monthsWithin(params).flatMap((ago) => contractPaymentsIn(account, ago));
    // Filtering comes before paging, so pages stay full. An empty `source` means all payments, and
    // the answer includes `sources` so the client can offer the choice.
    const chosen = payments.filter((payment) => !source || payment.source === source);
    // The short number is the last four digits of the id as a number, so leading zeros vanish:
    // 1234567 gives "4567" and 120005 gives "5".
    return {
      sources,
      payments: page(chosen, params).map((payment) => ({
        id: payment.id,
        number: String(payment.id % 10_000),
        date: payment.date,
        amount_formatted: formatMoney(payment.amount),
        source: sourceName(payment.source),
        docs: payment.services.map(({ name, amount }) => ({
          number: name,
          amount_formatted: formatMoney(amount),
        })),
      })),
    };
  },
  // The rows are those of `getMetersStatistics`, narrowed by `inPremise` and with each value
  // wrapped in an object.
  getEntityMetersData: ({ account_id, premise_id, ...params }, { customer }) => ({
    meter_data: page(
      readingHistory(inPremise(accountOf(customer, account_id), premise_id), params, (value) => ({
        value,
      })),
      params,
    ),
  }),
  downloadEntityMetersStatistics: ({ account_id }, call) =>
    exportFile(call.origin, 'readings', accountOf(call.customer, account_id)),
  getEntityConsumptions: ({ account_id, premise_id, service_id, ...params }, { customer }) => {
    // `service_id` is compared with the service's code, not its numeric id.
    const meters = inPremise(accountOf(customer, account_id), premise_id).filter(
      ({ service }) => service.code === service_id,
    );
    // `volume` has one entry per zone, pairing the consumption with the zone's name at the same
    // index; a zone without a name gets an empty one.
    const consumptions = monthsWithin(params).flatMap((ago) =>
      meters
        .filter((meter) => hasReadings(meter, ago))
        .map((meter) => ({
          period: periodOf(ago),
          period_formatted: periodTitle(ago),
          service: meter.service.name,
          volume: Object.fromEntries(
            consumption(meter, ago).map((value, zone) => [
              `t${zone + 1}`,
              { name: namesOf(meter)[zone] ?? '', formatted_value: readingText(value) },
            ]),
          ),
        })),
    );
    return { consumptions: page(consumptions, params) };
  },
  getEntityRatesStatistics: ({ account_id, service_id, ...params }, { customer }) => {
    // The text 'null', not a null value, is what selects all services.
    const services = accountOf(customer, account_id).services.filter(
      ({ code }) => service_id === 'null' || code === service_id,
    );
    // Keeps just the months in which tariffs change, so a period without a change gives no rates.
    const changes = monthsWithin(params).filter(isTariffChange);
    // One row per service for each change, dated the first of that month. The price is the first
    // one in the list, or 0 when the list is empty. Ids are built as for consumption, from the
    // service's id and the month.
    const rates = changes.flatMap((ago) =>
      services.map((service) => ({
        id: service.id * 100 + ago,
        code: service.code,
        service_id: service.code,
        service_name: service.name,
        period_name: dateIn(ago, 1),
        rate_name: 'Прочие потребители',
        price_formatted_uom: `${formatMoney(pricesIn(service, ago)[0] ?? 0)} ₽/${service.unit}`,
      })),
    );
    // The page is wrapped in a list with a single group, the shape this answer has even when there
    // are no rates.
    return { rates: [{ rates: page(rates, params) }] };
  },
  // Of these fields, `code` is the one that the rates and consumption operations compare with
  // their `service_id`.
  getEntityServices: ({ account_id }, { customer }) => ({
    services: accountOf(customer, account_id).services.map(({ id, code, name }) => ({
      id,
      code,
      name,
    })),
  }),
} satisfies Partial<Operations>;
