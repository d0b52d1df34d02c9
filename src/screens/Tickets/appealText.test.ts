import { appealText, partialAppealText } from './appealText';
import { contextWith } from './topics/testing';
import type { Topic } from './topics/topic';

beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10) }));
afterEach(() => jest.useRealTimers());

const topic: Topic<object> = {
  initial: {},
  extraSlot: 'optional',
  text: () => [' ', 'Показания: 5', false],
};
const appeal = { message: 'Прошу помочь', status: 'Собственник', newsSub: true };
const head = [
  'Тип клиента: Физическое лицо',
  'Дата формирования заявки: 10.03.2025',
  'ФИО владельца лицевого счета: Белова Анна',
  'Адрес объекта по лицевому счету: Самара, ул. Лесная, 1',
];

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

test('one of several appeals begins with the comment and ends with the applicant', () => {
  const context = contextWith({ client: { surname: '', name: '', birthday: '01.02.1950' } });
  const text = partialAppealText(
    { ...appeal, status: 'Законный представитель' },
    '\nА\nБ',
    context,
  );
  expect(text.split('\r\n')).toEqual([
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
});
