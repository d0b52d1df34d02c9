/*
 * Pins down the exact texts that appealText and appealTexts build, since their labels, order and
 * line ends are fixed. The clock is frozen because the head of a text prints today's date. A stub
 * topic supplies the middle section, and textsOf overlays changes on one written appeal, so each
 * test states only what differs. The cases cover a single sectioned text, several texts from one
 * form, a plain comment, an organisation and a failed registration.
 */
import { type Appeal, newAppeal, type Occasion } from './appeal';
import { appealText, appealTexts } from './appealText';
import { builtInCatalogue } from './builtInCatalogue';
import { contextWith } from './topics/testing';
import type { AnyTopic, TopicContext } from './topics/topic';

// Months count from zero here, so 2 is March and the head reads 10.03.2025.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10) }));
afterEach(() => jest.useRealTimers());

const topic: AnyTopic = {
  initial: {},
  extraSlot: 'optional',
  // The single space is truthy and survives as a blank line, while false is filtered out; the
  // expected texts below rely on both.
  text: () => [' ', 'Показания: 5', false],
};
const appeal = { message: 'Прошу помочь', status: 'Собственник' as const, newsSub: true };
const head = [
  'Тип клиента: Физическое лицо',
  'Дата формирования заявки: 10.03.2025',
  'ФИО владельца лицевого счета: Белова Анна',
  'Адрес объекта по лицевому счету: Самара, ул. Лесная, 1',
];

// Without a textPlace the topic's section follows the applicant's status; 'beforeStatus' swaps the
// two and moves nothing else.
test.each([
  [undefined, ['Статус заявителя: Собственник', ' ', 'Показания: 5']],
  ['beforeStatus', [' ', 'Показания: 5', 'Статус заявителя: Собственник']],
] as const)('an appeal has all its sections, the topic %s', (textPlace, middle) => {
  const text = appealText({
    appeal,
    topic: { ...topic, textPlace },
    value: {},
    context: contextWith(),
    files: [
      { name: 'Паспорт', ids: [7, 8] },
      { name: 'Прочее', ids: [] },
    ],
  });
  // The empty entry near the end arises because the subscription line begins with its own line
  // end, on top of the one that joins it. A slot without uploads still gets its label: "Прочее: ".
  expect(text.split('\r\n')).toEqual([
    ...head,
    'Комментарий: Прошу помочь',
    ...middle,
    ' ',
    'Приложенные документы: ',
    'Паспорт: 7, 8',
    'Прочее: ',
    '',
    'Желаю получать информационные и рекламные сообщения об акциях и сервисах компании',
  ]);
});

const written: Appeal = {
  ...newAppeal({ catalogue: builtInCatalogue, isEntity: false }, { branches: [] }),
  ...appeal,
  account: { id: 5, number: '77' },
};
/**
 * Without a topic in `more`, appealTexts takes its plain branch. `more` is spread last so that its
 * context replaces the default one.
 */
const textsOf = (
  changes: Partial<Appeal>,
  occasion: Partial<Occasion>,
  more: { topic?: AnyTopic; context?: TopicContext } = {},
) =>
  appealTexts({
    appeal: { ...written, ...changes },
    occasion: { catalogue: builtInCatalogue, isEntity: false, ...occasion },
    context: contextWith(),
    files: [],
    ...more,
  }).map(({ message }) => message);

test('one of several appeals begins with the comment and ends with the applicant', () => {
  const [first, second] = textsOf(
    { status: 'Законный представитель' },
    {},
    {
      topic: { ...topic, texts: () => ['\nА\nБ', '\nВ'] },
      context: contextWith({ client: { surname: '', name: '', birthday: '01.02.1950' } }),
    },
  );
  // Splitting by '\r\n' leaves the topic's section whole, because it holds only bare '\n'. The
  // last five lines appear because this status is among the representatives. The subscription line
  // is absent although newsSub is true: these partial texts don't carry it.
  expect(first?.split('\r\n')).toEqual([
    'Прошу помочь',
    ...head,
    '\nА\nБ',
    ' ',
    'Статус заявителя: Законный представитель',
    'Дата рождения: 01.02.1950',
    'Данные документа, удостоверяющего личность:',
    'Тип документа: ',
    'Номер: ',
    'Дата выдачи: ',
    'Кем выдан: ',
    ' ',
    'Данные доверенности:',
    'Тип документа: ',
    'Номер: ',
    'Дата выдачи: ',
  ]);
  expect(second).toBe(first?.replace('\nА\nБ', '\nВ'));
});

test('other reasons send what was written; an organisation names its contract', () => {
  expect(textsOf({}, {})).toEqual(['Прошу помочь']);
  // The contract's line ends with a bare '\n', unlike the '\r\n' between sections.
  expect(textsOf({}, { isEntity: true })).toEqual(['Номер договора 77\nПрошу помочь']);
});

test('a failed registration is told with its kind and its address', () => {
  const changes = {
    message: 'Не удалось\n',
    errorSummary: 'Проверьте правильность ввода фамилии',
    address: {
      ...written.address,
      region: 'Самарская обл.',
      city: 'Примерск',
      street: 'Садовая',
      houseNumber: '12',
      houseLitera: 'А',
    },
  };
  // The comment already ends with a line break, and the expected text has just that one before the
  // error's description.
  expect(textsOf(changes, { attempt: {}, callType: 'reg' })).toEqual([
    'Не удалось\nОписание ошибки: Проверьте правильность ввода фамилии\n' +
      'Регион: Самарская обл.\nНаселенный пункт: Примерск\nУлица: Садовая\nНомер дома: 12\n' +
      'Корпус/литера дома: А\n',
  ]);
});
