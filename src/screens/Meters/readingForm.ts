import dayjs from 'dayjs';
import type { MeterDevice, MeterReadingHistoryItem, Zone } from '#/core/api/records';
import { zones, zoneTitles } from '#/core/constants';
import { formatPeriod } from '#/core/dates';
import { groupDigits } from '#/core/masks';
import { isMore, parseReading, type Reading, subtractReadings, sumReadings } from '#/core/readings';
import type { ReadingDraft, TypedReadings } from '#/store/slices/readings';

export const zonesOf = ({ zoning }: MeterDevice) => zones.slice(0, Math.max(zoning, 1));

export const zoneTitle = ({ zoning }: MeterDevice, zone: Zone) =>
  (zoneTitles[zoning] ?? zoneTitles[1])?.[zones.indexOf(zone)] ?? '';

const sentIn = ({ current }: MeterDevice, zone: Zone) =>
  parseReading(current?.[`${zone}_formatted`] ?? '') ?? '';

/** The month that readings given now are for: some windows close on the first day of the next one. */
const readingPeriod = () => formatPeriod(dayjs().subtract(1, 'day'));

/**
 * Differs as soon as something was sent or billed, or another month is due: what was typed before is
 * settled then.
 */
export const stampOf = (device: MeterDevice) =>
  [
    readingPeriod(),
    device.status,
    device.accepted?.date,
    ...zones.map((zone) => sentIn(device, zone)),
  ].join(' | ');

/** The stamp of the meter as soon as the server shows that it has these readings. */
export const stampAfter = (device: MeterDevice, { t1, t2, t3 }: Readings) =>
  stampOf({
    ...device,
    status: 'sent',
    current: { t1_formatted: t1, t2_formatted: t2, t3_formatted: t3 },
  });

export const draftFor = (device: MeterDevice, draft?: ReadingDraft) =>
  draft?.stamps.includes(stampOf(device)) ? draft : undefined;

/** What stands in the fields: what was typed, else what was sent this month. */
export function valuesOf(device: MeterDevice, draft?: ReadingDraft): TypedReadings {
  if (draft) return draft.values;
  if (device.status !== 'sent') return {};
  return Object.fromEntries(zonesOf(device).map((zone) => [zone, sentIn(device, zone)]));
}

export type Readings = { [Z in Zone]?: Reading };

export function checkReadings(device: MeterDevice, values: TypedReadings) {
  const readings: Readings = {};
  const errors: TypedReadings = {};
  for (const zone of zonesOf(device)) {
    const text = values[zone] ?? '';
    const reading = parseReading(text);
    if (reading) readings[zone] = reading;
    else errors[zone] = text.trim() ? 'Неверно указаны показания' : 'Не указаны показания';
  }
  return { readings, errors };
}

const toReading = (value: unknown) => parseReading(String(value ?? ''));

/** Since the last reading that was billed; below zero when the new one is lower. */
export function consumptionOf(device: MeterDevice, zone: Zone, text = '') {
  const reading = parseReading(text);
  const accepted = toReading(device.accepted?.[zone]?.value);
  return reading && accepted && subtractReadings(reading, accepted);
}

/** The line under the readings that an organisation confirms; none while the last zone stands still. */
function totalLine(device: MeterDevice, readings: Readings) {
  const consumed = zonesOf(device).flatMap(
    (zone) => consumptionOf(device, zone, readings[zone]) ?? [],
  );
  const last = consumed.at(-1);
  if (!last || consumed.length < zonesOf(device).length || !isMore(last, '0')) return [];
  const total = `${groupDigits(sumReadings(consumed))} ${device.unit}`;
  return [`Общий объем потребления по переданным Вами показаниям составит: ${total}`];
}

/** What the customer confirms before the readings are sent. */
export function confirmationText(device: MeterDevice, readings: Readings, isEntity: boolean) {
  const names = { t1: device.t1_name, t2: device.sent?.t2?.name, t3: device.sent?.t3?.name };
  const titleOf = (zone: Zone) => (isEntity ? names[zone] || '*' : zoneTitle(device, zone));
  return [
    'Проверьте введенные данные: ',
    ...zonesOf(device).map((zone) => `${titleOf(zone)} - ${groupDigits(readings[zone] ?? '')}`),
    ...(isEntity ? totalLine(device, readings) : []),
  ].join('\n');
}

const valueIn = (item: MeterReadingHistoryItem, zone: Zone) => {
  const value = item.data[zone];
  return toReading(typeof value === 'object' ? value?.value : value) ?? '0';
};

/** What was used between the two newest readings in the history of a premise. */
export function previousConsumption([newest, before]: MeterReadingHistoryItem[] = []): Readings {
  if (!newest || !before) return {};
  return Object.fromEntries(
    zones.map((zone) => {
      const used = subtractReadings(valueIn(newest, zone), valueIn(before, zone));
      return [zone, used.replace('-', '')];
    }),
  );
}

/** More than twice as much as the last time. */
export const isExcessive = (consumed?: Reading, previous: Reading = '0') =>
  !!consumed && previous !== '0' && isMore(consumed, sumReadings([previous, previous]));
