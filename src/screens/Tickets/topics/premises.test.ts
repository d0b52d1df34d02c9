/*
 * Checks what the `premises` topic writes, what it refuses and which documents it asks for,
 * against a single record in `meterObjects`. The context is built once and shared by the tests;
 * the record's id 1 matches the object that `contextWith` supplies by default, which is how the
 * topic finds it. Typed values are laid over that record, so an expectation depends on the numbers
 * in both.
 */
import { rootReducer } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { premises } from './premises';
import { contextWith, linesWith, summaryWith, wrongIn } from './testing';

// `Date` counts months from zero, so today is 10 March 2025. The date in the appeal's text and the
// refusal of 11.03.2025 both hang on this clock.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10, 12) }));
afterEach(() => jest.useRealTimers());

const { settings } = rootReducer(undefined, customerLeft());
const context = contextWith({
  store: {
    settings: {
      ...settings,
      meterObjects: [
        {
          id: 1,
          address: 'Самара, ул. Лесная, 1',
          prescribed_number: 2,
          living_number: 0,
          owners_number: 1,
          total_space: 50,
          living_space: 30.5,
          common_space: '-',
          cooking_type: 'Газовая плита',
        },
      ],
    },
  },
});

const { initial } = premises;
/**
 * Against the record, 2 registered becomes empty and is reported as "-", and 0 living becomes 3.
 * The owners' "1" equals the record, so it must leave no line at all.
 */
const changed = {
  changes: { prescribed_number: '', living_number: '3', owners_number: '1', total_space: '52.000' },
  since: { prescribed_number: '01.03.2025', living_number: '02.03.2025', owners_number: '' },
  other: 'Балкон',
};
const changes = [
  'Количество прописанных: -',
  'Количество проживающих: 3',
  'Общая площадь: 52.000',
  'Другое: Балкон',
  'Дата с которой изменилось количество прописанных: 01.03.2025',
  'Дата с которой изменилось количество проживающих: 02.03.2025',
];

test('text and summary name what differs from the record', () => {
  expect(linesWith(premises, changed, context)).toEqual([
    'Тип клиента: Физическое лицо',
    'Дата формирования заявки: 10.03.2025',
    'ФИО владельца лицевого счета: Белова Анна',
    'Адрес объекта по лицевому счету: Самара, ул. Лесная, 1',
    'Статус заявителя: Собственник',
    ' ',
    'Изменяемые данные: ',
    ...changes,
    ' ',
  ]);
  expect(summaryWith(premises, changed, context)).toEqual([
    ['Изменяемые данные по помещениям, объектам учета', ...changes],
  ]);
});

const NOTHING = 'Необходимо изменить хотя бы одно поле';

// `wrongIn` keeps just the fields with a message, so `toEqual` also fails on an unexpected extra
// one. The living area of 60.000 is refused against the recorded total of 50, as no total is typed
// there.
test.each([
  ['nothing', {}, { changes: NOTHING }],
  ['a value typed back', { changes: { owners_number: '1' } }, { changes: NOTHING }],
  ['only a remark', { other: 'Балкон' }, {}],
  [
    'a number without a date',
    { changes: { owners_number: '2' } },
    { 'since.owners_number': 'Обязательное поле' },
  ],
  [
    'a number that changes tomorrow',
    { changes: { owners_number: '2' }, since: { ...initial.since, owners_number: '11.03.2025' } },
    { 'since.owners_number': 'Некорректная дата' },
  ],
  [
    'more living area than there is',
    { changes: { living_space: '60.000' } },
    { 'changes.living_space': 'Значение не может быть больше, чем «Общая площадь, м2»' },
  ],
])('%s', (_, value, errors) => {
  expect(wrongIn(premises, { ...initial, ...value }, context)).toEqual(errors);
});

test.each([
  ['owners_number', 'Документ, подтверждающий изменение количества собственников'],
  ['living_number', 'Документ, подтверждающий состав семьи (при наличии)'],
])('a change of %s may be proved by a document of its own', (name, document) => {
  // The first two slots don't depend on the value, so `slice(2)` leaves the conditional ones. "5"
  // differs from both recorded counts, 1 owner and 0 living.
  const slots = premises.slots?.({ ...initial, changes: { [name]: '5' } }, context);
  expect(slots?.slice(2)).toEqual([{ name: document }]);
});
