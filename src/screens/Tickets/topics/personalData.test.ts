/*
 * Runs the personalData topic against a store with one account whose owner is on record, and
 * checks which fields count as changed, how they are reported and which values are refused. Each
 * case lays a few typed values over that record through `change`, so the expected result follows
 * from the difference between the two. The last test goes without the record.
 */
import { rootReducer } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { personalData } from './personalData';
import { contextWith, linesWith, summaryWith, wrongIn } from './testing';

// Months count from zero, so this is noon on 10 March 2025. A fixed day keeps the checks of dates
// from depending on when the tests run.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10, 12) }));

/**
 * The reducer supplies complete settings, so only the accounts have to be written out below.
 */
const { settings } = rootReducer(undefined, customerLeft());
const context = contextWith({
  store: {
    settings: {
      ...settings,
      personalAccounts: [
        {
          id: 11,
          number: '6300011',
          owner: {
            fio_splitted: { surname: 'Белова', name: 'Анна', patronymic: '-' },
            birthdate: '05.04.1960',
            snils: '000-000-000 01',
            document: {
              name: 'Паспорт РФ',
              document_serial: '3604',
              document_number: '000001',
              birthplace: 'Самара',
            },
          },
        },
      ],
    },
  },
});

const change = (changes: object) => ({ ...personalData.initial, changes });

/**
 * The empty place of birth clears 'Самара' and is reported as '-'. The department code is typed
 * too but missing from the expected lines, because the document is not a Russian passport.
 */
const everything = change({
  surname: 'Римская-Корсакова',
  name: 'Нина',
  patronymic: 'Львовна',
  date_birth: '06.04.1960',
  address_birth: '',
  inn: '630000000000',
  snils: '112-233-445 95',
  type: 'Вид на жительство',
  series: '82',
  number: '0000002',
  department_code: '630-001',
  date_issue: '01.02.2020',
  expiration_date: '01.02.2030',
  issued_by: 'ГУ МВД',
});
const changes = [
  'Фамилия: Римская-Корсакова',
  'Имя: Нина',
  'Отчество: Львовна',
  'Дата рождения: 06.04.1960',
  'Место рождения: -',
  'ИНН: 630000000000',
  'СНИЛС: 112-233-445 95',
  'Документ, удостоверяющий личность: Вид на жительство',
  'Серия: 82',
  'Номер: 0000002',
  'Дата выдачи: 01.02.2020',
  'Кем выдан: ГУ МВД',
  'Срок действия документа: 01.02.2030',
];

test('text and summary name what differs from the record, in the order of the office', () => {
  expect(linesWith(personalData, everything, context).slice(4)).toEqual([
    'Статус заявителя: Собственник',
    ' ',
    'Изменяемые персональные данные: ',
    ...changes,
    ' ',
  ]);
  expect(summaryWith(personalData, everything, context)).toEqual([
    ['Изменяемые персональные данные', ...changes],
  ]);
  expect(wrongIn(personalData, everything, context)).toEqual({});
});

// The slice drops the status and the blank line in front of the heading, and the blank line at the
// end.
test('the code of the department belongs to Russian passports only', () =>
  expect(
    linesWith(personalData, change({ department_code: '630-001' }), context).slice(6, -1),
  ).toEqual(['Изменяемые персональные данные: ', 'Код подразделения: 630-001']));

const NOTHING = { changes: 'Необходимо изменить хотя бы одно поле' };

// The second case repeats the record: the surname is the same, and '-' on record equals an empty
// patronymic. Clearing a filled field does count as a change. The SNILS fails on its check digits:
// 1·9+1·8+2·7+2·6+3·5+3·4+4·3+4·2+5·1 is 95, not 94.
test.each([
  [{}, NOTHING],
  [{ surname: 'Белова', patronymic: '' }, NOTHING],
  [{ address_birth: '' }, {}],
  [{ snils: '' }, {}],
  [{ date_birth: '31.02.1960' }, { 'changes.date_birth': 'Некорректная дата' }],
  [{ inn: '6300000000' }, { 'changes.inn': 'Некорректный ИНН' }],
  [{ snils: '112-233-445 94' }, { 'changes.snils': 'Некорректный номер СНИЛС' }],
  [{ series: '12' }, { 'changes.series': 'Поле должно содержать 4 цифры' }],
  [{ date_issue: '31.02.2020' }, { 'changes.date_issue': 'Неверно заполнено поле' }],
  [{ department_code: '630-0' }, { 'changes.department_code': 'Некорректный код подразделения' }],
])('%j', (typed, errors) => expect(wrongIn(personalData, change(typed), context)).toEqual(errors));

// Even a typed surname counts for nothing here, as there is no owner to compare it with.
test('nothing passes while the owner is unknown, and nothing is asked for', () => {
  expect(wrongIn(personalData, change({ surname: 'Белых' }))).toEqual(NOTHING);
  expect(personalData.hasFields?.(change({}), contextWith())).toBe(false);
});
