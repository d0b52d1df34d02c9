/*
 * Checks the absence topic through the shared helpers: its line in the appeal's text, its row in
 * the summary, and the errors for periods around each limit.
 */
import { absence } from './absence';
import { linesWith, summaryWith, wrongIn } from './testing';

// The clock stands at noon on 10 March 2025, so the latest end allowed, six months ahead, falls on
// 10 September.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10, 12) }));
afterEach(() => jest.useRealTimers());

const from = (startDate: string, endDate: string) => ({ period: { startDate, endDate } });

test('the period stands in the text and in the summary', () => {
  const value = from('01.03.2025', '07.03.2025');
  // The closing blank line comes from appealText, which puts it before the attachments even when
  // there are none.
  expect(linesWith(absence, value)).toEqual([
    'Тип клиента: Физическое лицо',
    'Дата формирования заявки: 10.03.2025',
    'ФИО владельца лицевого счета: Белова Анна',
    'Адрес объекта по лицевому счету: Самара, ул. Лесная, 1',
    'Статус заявителя: Собственник',
    ' ',
    'Период отсутствия: с 01.03.2025 по 07.03.2025',
    ' ',
  ]);
  expect(summaryWith(absence, value)).toEqual([
    ['Данные для перерасчета', 'Период отсутствия: С 01.03.2025 по 07.03.2025'],
  ]);
});

const BAD_DATE = 'Некорректная дата';
const TOO_SHORT =
  'Согласно п. 86 ПП №354 перерасчёт возможен, если период отсутствия был более 5 полных календарных дней';

// From 1 to 6 March is a difference of 5 and too short, while 7 March gives 6 and passes. A bad
// start date hides the message about the whole period, since no length can be counted. 10
// September is still accepted as the end, 11 September is not.
test.each([
  ['', '', { startDate: BAD_DATE, endDate: BAD_DATE }],
  ['31.02.2025', '07.03.2025', { startDate: BAD_DATE }],
  ['01.03.2025', '06.03.2025', { all: TOO_SHORT }],
  ['01.03.2025', '01.03.2025', { all: TOO_SHORT }],
  ['01.03.2025', '07.03.2025', {}],
  [
    '10.03.2025',
    '01.03.2025',
    { all: 'Дата окончания периода отсутствия не может быть меньше даты начала' },
  ],
  ['01.03.2025', '10.09.2025', {}],
  ['01.03.2025', '11.09.2025', { endDate: BAD_DATE }],
])('from "%s" to "%s"', (start, end, errors) =>
  expect(wrongIn(absence, from(start, end))).toEqual(errors),
);
