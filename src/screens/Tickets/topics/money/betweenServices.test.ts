/*
 * Checks transfers of money between the services of one account: the ticket's text and summary,
 * the limits on the sums, the services offered and the refusal to open with too few of them.
 * Transfers are written as short strings and turned into form data, and balances are given by
 * account and service.
 */
import { ask } from '#/platform/dialog';
import { rootReducer } from '#/store/rootReducer';
import { customerLeft } from '#/store/session';
import { contextWith, linesWith, summaryWith, wrongIn } from '../testing';
import { betweenServices, offeredTo } from './betweenServices';
import { servicesOf } from './services';
import { contextWithBalances } from './testing';

// The dialog answers at once, so opening the topic doesn't wait for a customer.
jest.mock('#/platform/dialog', () => ({ ask: jest.fn().mockResolvedValue('Ok') }));

// Months count from 0, so this is 10 March 2025, the date expected in the text.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 10, 12) }));
afterEach(() => jest.useRealTimers());

/** "1>2: 10.00" moves 10 roubles from the first service to the second. */
const transfers = (...texts: string[]) => ({
  pairs_services: texts.map((text) => {
    // "1>2:100.00" gives "1", "2" and "100.00"; ">:" gives null for both services and an empty
    // sum.
    const [, from, to, sum = ''] = /^(\d?)>(\d?):(.*)$/.exec(text) ?? [];
    return { service_transfer: from || null, service_transfer_to: to || null, sum };
  }),
});

/**
 * A negative balance is money overpaid: 100.30 can be taken from service 1 and 0.30 from service
 * 3, while 50 is owed for service 2.
 */
const context = contextWithBalances({ 11: { 1: -100.3, 2: 50, 3: -0.3 } });

test('each transfer has its line in the text and its block in the summary', () => {
  const value = transfers('1>2:100.00', '3>2:0.30');
  expect(linesWith(betweenServices, value, context)).toEqual([
    'Тип клиента: Физическое лицо',
    'Дата формирования заявки: 10.03.2025',
    'ФИО владельца лицевого счета: Белова Анна',
    'Адрес объекта по лицевому счету: Самара, ул. Лесная, 1',
    '',
    'Пары услуг для переноса денежных средств:',
    'Перевод с услуги "Свет"(1) на услугу "Вода"(2) в размере: 100.00 руб.',
    'Перевод с услуги "Тепло"(3) на услугу "Вода"(2) в размере: 0.30 руб.',
    'Статус заявителя: Собственник',
    ' ',
  ]);
  // Index 1 is the second transfer. Balances appear with the sign turned, so -0.3 reads 0.30 and
  // 50 reads -50.00.
  expect(summaryWith(betweenServices, value, context)?.[1]).toEqual([
    'Перенос денежных средств 2/2',
    'Услуга, с которой переносить: Тепло 0.30 р.',
    'Услуга, на которую переносить: Вода -50.00 р.',
    'Сумма перевода: 0.30',
  ]);
});

const REQUIRED = 'Обязательное поле';
const OVERDRAWN = 'Сумма превышает остаток';

// In floating point 0.10 and 0.20 add up to slightly more than 0.30, and still they have to pass.
// Order doesn't matter for money brought in: service 3 has 0.30 and gets 99.70 from the second
// transfer, which covers the 100.00 of the first. In the last row services 1 and 3 are both
// overdrawn, but only service 1 is reported, although its transfer stands second.
test.each([
  [
    'nothing entered',
    ['>:'],
    { '0.service_transfer': REQUIRED, '0.service_transfer_to': REQUIRED, '0.sum': REQUIRED },
  ],
  ['all that there is, in parts', ['3>1:0.10', '3>2:0.20'], {}],
  ['a kopeck too much', ['3>1:0.10', '3>2:0.21'], { '0.sum': OVERDRAWN, '1.sum': OVERDRAWN }],
  ['money that another transfer brings', ['3>2:100.00', '1>3:99.70'], {}],
  ['the first of two overdrawn services', ['3>2:1.00', '1>2:101.00'], { '1.sum': OVERDRAWN }],
])('%s', (_, texts, errors) =>
  expect(wrongIn(betweenServices, transfers(...texts), context)).toEqual(
    Object.fromEntries(
      Object.entries(errors).map(([path, text]) => [`pairs_services.${path}`, text]),
    ),
  ),
);

test('only what is overpaid is offered to take from, and no pair of services twice', () => {
  const services = servicesOf(context, 11);
  // Gives the ids offered to one transfer as two strings, first those to take from, then those to
  // move to.
  const offered = (index: number, ...texts: string[]) => {
    const { from, to } = offeredTo(transfers(...texts).pairs_services, index, services);
    return [from, to].map((list) => list.map(({ id }) => id).join());
  };
  expect(offered(0, '>:')).toEqual(['1,3', '1,2,3']);
  expect(offered(0, '1>2:')).toEqual(['1,3', '2,3']);
  // The second transfer takes from 3. Service 3 itself drops out as a target, and so does 1,
  // because the first transfer already joins 1 and 3, if the other way round. Only 2 is left.
  expect(offered(1, '1>3:', '3>:')).toEqual(['1,3', '2']);
});

test('an account with one service has nothing to move money to', async () => {
  const store = rootReducer(undefined, customerLeft());
  const changeReason = jest.fn();
  const open = async (count: number) => {
    const services_list = Array.from({ length: count }, () => ({ kind: '1' }));
    const object = {
      id: 1,
      address: '',
      accounts: [{ id: 11, number: '11', short_number: '11', services_list }],
    };
    // Opening yields a function of dispatch and state, which is called here by hand.
    await betweenServices.open?.(contextWith({ object }), changeReason)(jest.fn(), () => store);
  };
  // Two services have to come first: the calls of the mock add up, so after the refusal the check
  // for no call would fail.
  await open(2);
  expect(ask).not.toHaveBeenCalled();
  await open(1);
  expect(ask).toHaveBeenCalledWith(expect.objectContaining({ title: 'Ошибка' }));
  expect(changeReason).toHaveBeenCalledWith(null);
});
