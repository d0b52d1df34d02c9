/*
 * Checks the `residents` topic in three respects: the lines it writes, the dates it refuses and
 * the way out it offers when no service is billed by people. `contextIn` varies the branch and the
 * kind of service, on which the depth limit and the offer depend, while the record stays the same.
 * The dialog is mocked, so the last test decides the customer's answer itself.
 */
import { ask } from '#/platform/dialog';
import { rootReducer } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { store } from '#/store/store';
import type { Operation } from '#/store/types';
import { residents } from './residents';
import { contextWith, linesWith, summaryWith, wrongIn } from './testing';

// Jest hoists this call above the imports, so `residents` already gets the mocked `ask` when it is
// loaded.
jest.mock('#/platform/dialog', () => ({ ask: jest.fn() }));

// Month 5 is June, so today is 10 June 2025 and the dates in the cases below are counted from
// there.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 5, 10, 12) }));
afterEach(() => jest.useRealTimers());

const { settings } = rootReducer(undefined, customerLeft());
/**
 * The account id 11 equals that of the default account in `contextWith`; with another id the topic
 * would find no services, and neither the limit nor the kind would have an effect.
 */
const contextIn = (branch: string, kind = '99') =>
  contextWith({
    object: {
      id: 1,
      address: 'Владимир, ул. Лесная, 1',
      branch: { code: branch },
      accounts: [{ id: 11, number: '6300011', short_number: '0011', services_list: [{ kind }] }],
    },
    store: {
      settings: {
        ...settings,
        meterObjects: [{ id: 1, address: '', living_number: 2, prescribed_number: '-' }],
      },
    },
  });
const context = contextIn('samara');

const { initial } = residents;
/**
 * The number living there always changes, from 2 to 3, even with an empty date. The number
 * registered changes only when its date is given, since spreading an empty string adds nothing.
 */
const since = (living_number: string, prescribed_number = '') => ({
  changes: { living_number: '3', ...(prescribed_number && { prescribed_number: '1' }) },
  since: { living_number, prescribed_number },
});

test('the text holds the numbers that changed, the summary also the other one', () => {
  const value = since('01.06.2025');
  // Skips the five opening lines of the appeal, from the type of client to the applicant's status.
  expect(linesWith(residents, value, context).slice(5)).toEqual([
    ' ',
    'Количество временно проживающих: 3',
    'Дата, с которой изменилось количество проживающих: 01.06.2025',
    ' ',
  ]);
  expect(summaryWith(residents, value, context)).toEqual([
    [
      'Информация для перерасчета',
      'Количество временно проживающих: 3',
      'Дата, с которой изменилось количество проживающих: 01.06.2025',
      'Количество прописанных: Не изменилось',
    ],
  ]);
});

/**
 * `depth` is the key of no input; the message concerns the dates together.
 */
const TOO_LONG_AGO = { depth: 'Глубина перерасчёта не может быть свыше 3-х месяцев' };

// The Vladimir cases show that branch and service must both match, and that one old date among two
// is enough. 10.02.2025 is four months back and refused, 10.04.2025 is two months back and passes.
test.each([
  ['nothing', initial, context, { changes: 'Необходимо изменить хотя бы одно поле' }],
  ['no date', since(''), context, { 'since.living_number': 'Неверно заполнено поле' }],
  ['today', since('10.06.2025'), context, {}],
  [
    'tomorrow',
    since('11.06.2025'),
    context,
    { 'since.living_number': 'Дата изменения количества не может быть больше текущей даты' },
  ],
  ['4 months ago', since('10.02.2025'), context, {}],
  ['4 months ago, Vladimir', since('10.02.2025'), contextIn('vladimir'), TOO_LONG_AGO],
  ['one of two, Vladimir', since('01.06.2025', '10.02.2025'), contextIn('vladimir'), TOO_LONG_AGO],
  ['2 months ago, Vladimir', since('10.04.2025'), contextIn('vladimir'), {}],
  ['only water, Vladimir', since('10.02.2025'), contextIn('vladimir', 'CW'), {}],
])('%s', (_, value, known, errors) => expect(wrongIn(residents, value, known)).toEqual(errors));

test.each([
  ['CW', undefined, []],
  [
    'HT',
    'Согласен',
    [[{ category: 'operations_personal_account', code: 'account_change_object_data' }]],
  ],
  ['HT', 'Отказаться от подачи обращения', [[null]]],
])('with a service of kind %s, answering "%s"', async (kind, answer, changes) => {
  jest.mocked(ask).mockResolvedValue(answer);
  const changeReason = jest.fn();
  await store.dispatch(residents.open?.(contextIn('samara', kind), changeReason) as Operation);
  // An empty list means that the reason was left alone, and `[[null]]` that it was called once
  // with null, which leads back to the choice of a reason.
  expect(changeReason.mock.calls).toEqual(changes);
});
