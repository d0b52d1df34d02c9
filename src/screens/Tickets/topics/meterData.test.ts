/*
 * Checks the meter correction topic from outside, through its text, its summary and its errors. A
 * single meter on record, number 5, serves as the passport, and the typed changes are laid over it
 * through the same value that the form would hold. The last table tests by itself how the
 * verification interval is counted in whole years.
 */
import { rootReducer } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { getCalibrationInterval, meterData } from './meterData';
import { contextWith, linesWith, summaryWith, wrongIn } from './testing';

const { settings } = rootReducer(undefined, customerLeft());
const context = contextWith({
  store: {
    settings: {
      ...settings,
      meterDevices: [
        {
          id: 1,
          address: 'Самара, ул. Лесная, 1',
          meters: [
            {
              id: 5,
              number: '0042',
              manufacturer: '-',
              model: '-',
              digits: 5,
              release_date: '01.03.2019',
              verification_date: '01.02.2020',
              verification_period: '01.02.2026',
            },
          ],
        },
      ],
    },
  },
});

/**
 * The prefilled id finds the meter on record, so a test has to give only what was typed.
 */
const change = (changes: object) => ({ ...meterData.initial, prefilledMeterId: 5, changes });

test('text and summary name what differs from the passport, each in its own order', () => {
  // The empty digits count as a change too, since the record has 5. They come out as "-".
  const value = change({
    model: 'СГВ-15',
    number: '0043',
    manufacturer: 'Завод',
    digits: '',
    release_date: '02.03.2019',
    installed_date: '03.03.2019',
    verification_date: '04.02.2020',
    verification_period: '1/2/2027',
    calibration_interval: '7',
  });
  expect(wrongIn(meterData, value, context)).toEqual({});
  // The slice drops the five lines that stand in front of the topic's own.
  expect(linesWith(meterData, value, context).slice(5)).toEqual([
    ' ',
    'Счетчик №0043',
    'Идентификатор: 5',
    'Изменяемые данные по прибору учета: ',
    'Модель: СГВ-15',
    'Серийный номер: 0043',
    'Производитель: Завод',
    'Значность: -',
    'Дата выпуска: 02.03.2019',
    'Дата установки: 03.03.2019',
    'Дата последней поверки: 04.02.2020',
    'Дата следующей поверки: 1/2/2027',
    'Периодичность поверки: 7',
    ' ',
  ]);
  expect(summaryWith(meterData, value, context)).toEqual([
    [
      'Изменяемые данные прибора учета',
      'Модель: СГВ-15',
      'Серийный номер: 0043',
      'Производитель: Завод',
      'Значность: -',
      'Дата установки: 03.03.2019',
      'Дата последней поверки: 04.02.2020',
      'Дата следующей поверки: 1/2/2027',
      'Дата выпуска: 02.03.2019',
      'Периодичность поверки: 7',
    ],
  ]);
});

// What a row leaves out comes from the record: released 01.03.2019, verified 01.02.2020, due
// 01.02.2026. Installation on 01.02.2019 is thus a month before release, and the message falls on
// the release date. The verification of 02.02.2019 breaks two rules, being before release and
// after 1.2.2019, and only the one about the due date is told.
test.each([
  [{}, { changes: 'Необходимо изменить хотя бы одно поле' }],
  [{ manufacturer: '' }, { 'changes.manufacturer': 'Обязательное поле' }],
  [
    { installed_date: '01.02.2019' },
    { 'changes.release_date': 'Дата выпуска не может быть позже даты установки' },
  ],
  [
    { verification_date: '01.02.2019' },
    { 'changes.verification_date': 'Дата последней поверки не может быть раньше даты выпуска' },
  ],
  [
    { verification_period: '1.2.2019', verification_date: '02.02.2019' },
    {
      'changes.verification_date':
        'Дата последней поверки не может быть позже даты следующей поверки',
    },
  ],
  [{ installed_date: '31.02.2020' }, { 'changes.installed_date': 'Некорректная дата' }],
  [{ verification_period: 'скоро' }, { 'changes.verification_period': 'Некорректная дата' }],
  [{ verification_period: '01.02.2099' }, {}],
])('%j', (typed, errors) => expect(wrongIn(meterData, change(typed), context)).toEqual(errors));

test('a meter has to be chosen', () =>
  expect(wrongIn(meterData, meterData.initial, context)).toEqual({
    meterId: 'Обязательное поле',
  }));

// Only full years count: 31.01.2026 is a day short of six years and gives 5.
test.each([
  ['01.02.2026', '6'],
  ['31.01.2026', '5'],
  ['', ''],
])('verified on 01.02.2020 and due on "%s": every "%s" years', (due, years) =>
  expect(getCalibrationInterval('01.02.2020', due)).toBe(years),
);
