/*
 * Follows readings from the server's format into the fields, through the checks and into the text
 * that the customer confirms. Several tests concern drafts: draftFor returns a draft only while
 * the present stamp of the meter is among the stamps it holds. The stamps depend on the clock as
 * well as on the meter, so one test sets the time itself.
 */
import type { MeterDevice } from '#/core/api/records';
import {
  checkReadings,
  confirmationText,
  draftFor,
  isExcessive,
  previousConsumption,
  stampAfter,
  stampOf,
  valuesOf,
} from './readingForm';

/**
 * One billed value is a number and the other a string, since both forms must be understood. Only
 * the first zone has a name, which leaves the second with an asterisk in an organisation's text.
 */
const meter: MeterDevice = {
  id: 1,
  number: '17',
  zoning: 2,
  unit: 'кВт·ч',
  status: 'open',
  accepted: { t1: { value: 100.1 }, t2: { value: '50' }, date: '20.05.2025' },
  t1_name: 'День',
};

test('readings sent this month stand in the fields as they can be sent again', () => {
  const sent: MeterDevice = {
    ...meter,
    status: 'sent',
    current: { t1_formatted: '1 234,50', t2_formatted: '0,00' },
  };
  // The group space and the closing zeros go, and the comma becomes a point.
  expect(valuesOf(sent)).toEqual({ t1: '1234.5', t2: '0' });
  expect(checkReadings(sent, valuesOf(sent)).errors).toEqual({});
});

test('what was typed outlives a reload, but not the next bill', () => {
  const draft = { values: { t1: '12' }, stamps: [stampOf(meter)], isSent: false };
  // The copy has the same contents and so the same stamp; the draft comes back as the very same
  // object.
  expect(draftFor({ ...meter }, draft)).toBe(draft);
  const billed = { ...meter, accepted: { ...meter.accepted, date: '20.06.2025' } };
  expect(draftFor(billed, draft)).toBeUndefined();
});

test('a new month begins with empty fields, though the last bill is an old one', () => {
  // Months count from zero, so this is 25 May. The clock must be set before the stamps are made,
  // because they contain the month.
  jest.useFakeTimers({ now: new Date(2025, 4, 25) });
  const stamps = [stampOf(meter), stampAfter(meter, { t1: '120' })];
  const draft = { values: { t1: '120' }, stamps, isSent: true };
  // A stamp takes the month of the day before. On 1 June that is still May and the draft holds; on
  // 15 June it is June, and neither stamp fits.
  jest.setSystemTime(new Date(2025, 5, 1));
  expect(draftFor(meter, draft)).toBe(draft);
  jest.setSystemTime(new Date(2025, 5, 15));
  expect(draftFor(meter, draft)).toBeUndefined();
  jest.useRealTimers();
});

test('a correction outlives the answer that shows what was sent before it', () => {
  // The first stamp fits the meter before the sending, the second the answer that shows 1234.5 and
  // 60. The correction to 1235 thus survives that answer, but not one with 1300, which matches
  // neither.
  const stamps = [stampOf(meter), stampAfter(meter, { t1: '1234.5', t2: '60' })];
  const draft = { values: { t1: '1235' }, stamps, isSent: false };
  const seen = (t1_formatted: string): MeterDevice => ({
    ...meter,
    status: 'sent',
    current: { t1_formatted, t2_formatted: '60,0' },
  });
  expect(draftFor(seen('1 234,50'), draft)).toBe(draft);
  expect(draftFor(seen('1 300'), draft)).toBeUndefined();
});

test('every zone of the meter is required, others take no part', () => {
  // The meter has two zones, so the unreadable t3 is never looked at. The blank t2 counts as
  // missing, not as wrong.
  expect(checkReadings(meter, { t1: '0121,40', t2: ' ', t3: 'x' })).toEqual({
    readings: { t1: '121.4' },
    errors: { t2: 'Не указаны показания' },
  });
});

test.each([
  ['60', /^День - 121,4\n\* - 60\n.+ составит: 31,3 кВт·ч$/m],
  ['50', /^День - 121,4\n\* - 50$/m],
])('an organisation confirms its consumption unless the last zone stands still: %s', (t2, text) => {
  // Zone one used 121.4 - 100.1 = 21.3 and zone two 60 - 50 = 10, together 31.3. With 50 the last
  // zone used nothing, and the total is left out.
  const confirmed = confirmationText(meter, { t1: '121.4', t2 }, true);
  expect(confirmed.replace('Проверьте введенные данные: \n', '')).toMatch(text);
});

test('more than twice the consumption before is excessive', () => {
  const item = (t1: number) => ({ data: { t1: { value: t1 } } });
  // The newest comes first: 100 - 90 = 10 were used, so the limit is 20, which itself is still
  // allowed.
  const history = [item(100), item(90)] as Parameters<typeof previousConsumption>[0];
  const { t1 } = previousConsumption(history);
  expect(['20', '20.1'].map((consumed) => isExcessive(consumed, t1))).toEqual([false, true]);
  // Without two items of history there is nothing to compare with, and no amount is excessive.
  expect(isExcessive('1000', previousConsumption([]).t1)).toBe(false);
});
