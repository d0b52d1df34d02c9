/*
 * Derives a meter's past readings and monthly use from its stored values, and shapes them for
 * replies. readingsOf goes backwards from the accepted reading, taking off what consumption yields
 * for the months between. The two call each other but can't loop: readingsOf(meter, 0) returns
 * stored values, and consumption for an earlier month needs no readings. Arrays of values follow
 * the zone order t1, t2, t3, which byZone turns into member names.
 */
import type { ByZone, MeterDevice, MeterStatus, Zone } from '../src/core/api/records';
import { dateIn, HISTORY_MONTHS, periodOf } from './calendar';
import { seasonOf } from './seasons';
import type { Account, Meter } from './state';

const zones: Zone[] = ['t1', 't2', 't3'];
const zoneNames = [['Сутки'], ['День', 'Ночь'], ['Пик', 'Ночь', 'Полупик']];

/**
 * The number of usages picks the set: two give День and Ночь, while an empty list looks up index
 * -1 and gives no names.
 */
export const namesOf = (meter: Meter) => zoneNames[meter.usage.length - 1] ?? [];

/**
 * Keeps floating-point remainders out of readings: 0.3 - 0.1 becomes 0.2, not 0.19999999999999998.
 */
const rounded = (value: number) => Math.round(value * 100) / 100;

export const readingText = (value: number) =>
  value.toLocaleString('ru-RU', { maximumFractionDigits: 3 });

/** One member for each tariff zone and one with its text. */
export const byZone = <Value>(
  values: Value[],
  textOf: (value: Value) => string,
): ByZone<Value> & { [Z in Zone]?: Value } =>
  Object.fromEntries(
    zones.flatMap((zone, index) => {
      const value = values[index];
      // Compares with undefined so that a reading of 0 keeps its members.
      return value === undefined
        ? []
        : [
            [zone, value],
            [`${zone}_formatted`, textOf(value)],
          ];
    }),
  );

/** Months differ a little, always in the same way. */
const variation = (seed: number, ago: number) => 0.85 + ((seed * 7 + ago * 13) % 31) / 100;

/** What a meter counted in a month, for each tariff zone. */
export function consumption(meter: Meter, ago: number) {
  if (ago === 0)
    return readingsOf(meter, 0).map((value, z) => rounded(value - (meter.accepted[z] ?? 0)));
  return meter.usage.map((usage) => {
    // For id 3 and ago 2 the variation is 0.85 + (47 % 31) / 100 = 1.01; its range is 0.85 to
    // 1.15.
    const units = usage * variation(meter.id, ago) * seasonOf(meter.service.code, ago);
    return usage > 50 ? Math.round(units) : rounded(units);
  });
}

/** The readings given for a month; for the current one those sent, if any. */
export function readingsOf(meter: Meter, ago: number): number[] {
  if (ago === 0) return meter.sent?.values ?? meter.accepted;
  return meter.accepted.map((accepted, zone) => {
    let value = accepted;
    // With ago 1 the loop doesn't run and the accepted reading comes back; ago 3 takes off months
    // 1 and 2.
    for (let month = 1; month < ago; month++) value -= consumption(meter, month)[zone] ?? 0;
    return Math.max(0, rounded(value));
  });
}

/** Whether a reading was given for a month. */
export const hasReadings = (meter: Meter, ago: number) =>
  ago < HISTORY_MONTHS && (ago > 0 || !!meter.sent);

function statusOf(meter: Meter, account: Account): MeterStatus {
  // Expiry comes first, so an expired meter stays blocked even if it has sent readings.
  if (meter.expired) return 'blocked';
  if (meter.sent) return 'sent';
  return account.readingWindow;
}

export function meterRecord(meter: Meter, account: Account): MeterDevice {
  const names = namesOf(meter);
  const named = (values: number[]) =>
    values.map((value, zone) => ({ value, name: names[zone] ?? '' }));
  const zoneValues = (values: number[]) => byZone(named(values), ({ value }) => readingText(value));

  return {
    id: meter.id,
    number: meter.number,
    service: {
      ...meter.service,
      kind: account.services.find(({ code }) => code === meter.service.code)?.kind,
    },
    zoning: meter.usage.length,
    unit: meter.unit,
    status: statusOf(meter, account),
    room: meter.room,
    current: meter.sent && zoneValues(meter.sent.values),
    accepted: { ...zoneValues(meter.accepted), date: dateIn(1, 20), period: periodOf(1) },
    sent: {
      ...zoneValues(readingsOf(meter, 0)),
      date: meter.sent?.date ?? dateIn(1, 20),
    },
    t1_name: names[0],
    ...(meter.expired && {
      error_period_text: 'Истёк срок поверки',
      error_period: `Счетчик нужно было поверить до ${meter.nextVerification}. Показания принимаются после поверки.`,
    }),
    is_virtual: meter.isVirtual,
    release_date: meter.released,
    verification_period: meter.nextVerification,
  };
}

/**
 * On an empty list, or with expired meters only, the second test alone would be true; the first
 * one makes the answer false there.
 */
export const allSent = ({ meters }: Account) =>
  meters.some((meter) => !meter.expired) && meters.every((meter) => meter.sent || meter.expired);
