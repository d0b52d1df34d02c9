/*
 * Checks the two decisions behind a new appeal: whether the reminder of personal data is due, and
 * which account and organisation the appeal concerns.
 */
import { isReminderDue, subjectOf } from './writeAppeal';

const document = { document_number: '1' };

test.each<[string, object, string | null, boolean]>([
  ['never reminded', {}, null, true],
  ['reminded 30 days ago', {}, '01.03.2026', false],
  ['reminded 31 days ago', {}, '28.02.2026', true],
  ['complete profile', { document, full_personal_data: true }, null, false],
  ['completed after a reminder', { document, full_personal_data: true }, '01.01.2026', false],
  ['document without the rest', { document, full_personal_data: false }, null, true],
])('%s', (_, client, reminded, isDue) => {
  // Months count from 0, so this is noon on 31 March 2026. Whole days are counted: 1 March gives
  // 30, just short of the limit, and 28 February gives 31.
  jest.useFakeTimers({ now: new Date(2026, 2, 31, 12) });
  expect(isReminderDue(client, reminded)).toBe(isDue);
});

test('an appeal is about the account whose page is open, else about the first', () => {
  const home = { id: 1, accounts: [{ id: 11 }] } as never;
  const garden = { id: 2, accounts: [{ id: 21 }, { id: 22 }] } as never;
  const empty = { id: 3, accounts: [] } as never;
  // The ids of the open page are texts and those of the objects numbers, yet they have to match.
  expect(subjectOf([home, garden], { accountId: '22', objectId: '2' })).toEqual({
    id: 22,
    organizationId: 2,
  });
  expect(subjectOf([home, garden], null)).toEqual({ id: 11, organizationId: 1 });
  expect(subjectOf([empty], null)).toEqual({ id: undefined, organizationId: 3 });
});
