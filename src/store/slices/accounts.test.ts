/** @jest-environment node */
import type { Id } from '#/core/api/endpoint';
import { fieldErrorsOf } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { customerLeft, signedIn } from '#/store/session';
import { store } from '#/store/store';
import type { RootState } from '#/store/types';
import { createServer, type RunningServer } from '../../../server/createServer';
import { demoLogins } from '../../../server/seed';
import { accountFetchObjects } from './account';
import { deleteOrganization, settingsHideContract } from './account/changes';
import {
  accountFetchMeterDeviceList,
  accountFetchPremiseList,
  premiseFetchMeterList,
  premiseKey,
  sendMeterDeviceMetrics,
  updateRoom,
} from './account/meters';
import { fetchAccountBalance } from './accountBalance';
import { authorize } from './auth';
import { setClientType } from './main';
import { reloadBalanceAfterPayment } from './payment';
import { downloadReceipt, receiptKey } from './receipt';
import { createTicket, fetchTickets } from './tickets';

jest.mock('#/platform/files', () => ({ downloadFile: async (_: string, name: string) => name }));

const { customers, password } = demoLogins;
/**
 * One store serves all tests in the file, so what a test leaves behind has to be removed before
 * the next one.
 */
const { dispatch, getState } = store;

let server: RunningServer;

/** Signs in and loads the accounts; resolves with the first one and the object that holds it. */
async function enter({ kind, login }: (typeof customers)[keyof typeof customers]) {
  // The kind has to be set before the sign-in, because `authorize` reads it from the state to
  // choose between the two login requests.
  dispatch(setClientType(kind));
  const login_type = kind === 'entity' ? 'login' : 'contact';
  dispatch(
    signedIn({ token: await dispatch(authorize({ login, password, login_type })), account: null }),
  );
  await dispatch(accountFetchObjects());
  const [object] = getState().account.objects;
  const [account] = object?.accounts ?? [];
  // Fails with a clear message when the seed has no account, and lets the tests use both values
  // without checking for undefined.
  if (!object || !account) throw new Error('The customer has no account');
  return { object, account };
}

/**
 * Looks the account up anew on each call, so a test sees the present state and not the object it
 * got from `enter`.
 */
const accountNow = (id: Id) =>
  getState()
    .account.objects.flatMap(({ accounts }) => accounts)
    .find((account) => account.id === id);

/** Whether anything that `select` names was up at any time until `work` had ended. */
async function wasEver(select: (state: RootState) => boolean, work: () => Promise<unknown>) {
  // Comparing the state before and after would miss a flag that rises and falls again in between,
  // so the state is sampled at each notification of the store. Once true, `seen` stays true.
  let seen = false;
  const stop = store.subscribe(() => {
    seen ||= select(getState());
  });
  await work();
  stop();
  return seen;
}

// A new server gives each test fresh data. The client is pointed at its port before any request,
// and the former customer's data leaves the shared store.
beforeEach(async () => {
  server = await createServer();
  KvApi.configure(`localhost:${server.port}`);
  dispatch(customerLeft());
});

afterEach(() => server.close());

test('a balance is asked for once, and again when forced', async () => {
  const { account } = await enter(customers.oneAccount);
  // The second call starts before the first has been answered, so it has to share that load and
  // resolve with the same balance.
  const loads = await Promise.all([
    dispatch(fetchAccountBalance(account.id)),
    dispatch(fetchAccountBalance(account.id)),
  ]);
  expect(loads[0]?.balance?.services).not.toHaveLength(0);
  expect(loads[1]?.balance).toEqual(loads[0]?.balance);
  await dispatch(fetchAccountBalance(account.id));
  // Three calls have made one request: two shared a load, and the third found the balance already
  // there.
  expect(server.received('getAccountBalance')).toHaveLength(1);

  await dispatch(fetchAccountBalance(account.id, true));
  expect(server.received('getAccountBalance')).toHaveLength(2);
});

test('a failed balance is marked, asked for again only by force, and then whole', async () => {
  const { account } = await enter(customers.oneAccount);
  const entry = () => getState().accountBalance.entries[account.id];
  server.refuse('getAccountBalance', { code: 'busy', message: 'Баланс недоступен' });

  // The first call rejects with the server's message. The second, without force, resolves and
  // sends nothing, which the count of one request below confirms.
  await expect(dispatch(fetchAccountBalance(account.id))).rejects.toThrow('Баланс недоступен');
  await dispatch(fetchAccountBalance(account.id));
  expect(entry()).toEqual({ isLoading: false, isError: true });
  expect(server.received('getAccountBalance')).toHaveLength(1);

  // Lifts the refusal, so that the forced load can succeed and replace the error mark with a
  // balance.
  server.clear();
  await dispatch(fetchAccountBalance(account.id, true));
  expect(entry()).toMatchObject({ isError: false, balance: { balance: account.balance } });
});

test('after a payment the new balance is everywhere and nothing on the screen gives way', async () => {
  const { account } = await enter(customers.oneAccount);
  await dispatch(fetchAccountBalance(account.id));
  // Pays the whole balance directly through the API, so the store knows nothing of it and the
  // expected new balance is 0.
  await KvApi.initPaymentByAmount({
    payment_method: 'credit-card',
    account_id: account.id,
    amount: account.balance ?? 0,
  });
  // Completes the payment on the server; the reload below then has a changed balance to fetch.
  server.state.transactions[0]?.complete();

  // Covers both loading flags that a screen could react to, that of the account lists and that of
  // this balance.
  const isBusy = ({ account: { objectsLoading }, accountBalance }: RootState) =>
    objectsLoading || Boolean(accountBalance.entries[account.id]?.isLoading);
  const reload = () => dispatch(reloadBalanceAfterPayment(account.id));
  expect(await wasEver(isBusy, reload)).toBe(false);
  // The balance is kept in two places, the account list and the balance entry, and the reload has
  // to bring both to 0.
  expect(accountNow(account.id)?.balance).toBe(0);
  expect(getState().accountBalance.entries[account.id]?.balance?.balance).toBe(0);
});

test('accepted readings come back in the background, refused ones name their field', async () => {
  const { account } = await enter(customers.oneAccount);
  await dispatch(accountFetchMeterDeviceList(account.id));
  const list = () => getState().account.meterDevices[account.id];
  const [meter] = Object.values(list()?.meters ?? {});
  if (!meter) throw new Error('The account has no meter');

  const place = { account_id: account.id };
  // The rejection is caught and turned into a value, so that the field errors can be read from it.
  // The error has to name `t1`, the field of the form.
  const refused = dispatch(sendMeterDeviceMetrics(place, meter.id, { t1: '0', t2: '0' }));
  expect(fieldErrorsOf(await refused.catch((error) => error))).toHaveProperty('t1');

  const isBusy = ({ account: { meterDevices } }: RootState) =>
    Boolean(meterDevices[account.id]?.isLoading);
  // The second call returns when the background load is done; without it the status below could be
  // read too early. It must not raise the loading flag either.
  const send = async () => {
    await dispatch(sendMeterDeviceMetrics(place, meter.id, { t1: '99999999', t2: '99999999' }));
    // Joins the load that the accepted readings have started.
    await dispatch(accountFetchMeterDeviceList(account.id));
  };
  expect(await wasEver(isBusy, send)).toBe(false);
  expect(list()?.meters?.[meter.id]?.status).toBe('sent');
});

test("a contract has premises with meters of their own and shows the current month's debt", async () => {
  const { object, account } = await enter(customers.organization);
  await dispatch(accountFetchPremiseList(object.id, account.id));
  const [premise] = getState().account.premises[account.id]?.premises ?? [];
  if (!premise) throw new Error('The contract has no premises');
  const place = { organization_id: object.id, account_id: account.id, premise_id: premise.id };
  await dispatch(premiseFetchMeterList(place));
  // `premiseKey` builds the key from organisation, account and premise, so the same `place` serves
  // for loading and for reading.
  const { meters = {} } = getState().account.premiseMeters[premiseKey(place)] ?? {};
  expect(Object.keys(meters)).toHaveLength(1);

  await dispatch(fetchAccountBalance(account.id));
  // The last month of the last period is the current one, and the debt in the account list has to
  // equal it.
  const months = getState().accountBalance.entries[account.id]?.periods;
  expect(accountNow(account.id)?.debt).toBe(months?.at(-1)?.last?.debt);
});

test('a contract that could not be hidden is shown again', async () => {
  const { object, account } = await enter(customers.organization);
  server.refuse('accountVisibility', { code: 'busy', message: 'Не удалось скрыть договор' });
  const change = { organization_id: object.id, account_id: account.id, hidden: true };
  // Not awaited yet: the next line checks that the contract is hidden before the server has
  // answered. Only then is the refusal awaited, and the old value has to be back.
  const hiding = dispatch(settingsHideContract(change));
  expect(accountNow(account.id)?.hidden).toBe(true);
  await expect(hiding).rejects.toThrow('Не удалось скрыть договор');
  expect(accountNow(account.id)?.hidden).toBe(false);
});

test('a removed organisation is gone at once, also when the lists cannot be loaded again', async () => {
  const { object } = await enter(customers.organization);
  // The removal itself succeeds and only the reload that follows fails. The operation still has to
  // resolve, with the organisation gone from the list.
  server.drop('getOrganizations');
  await dispatch(deleteOrganization(object.id));
  expect(getState().account.objects.map(({ id }) => id)).not.toContain(object.id);
});

test('a named room shows on its meter and is offered for others', async () => {
  const { account } = await enter(customers.oneAccount);
  await dispatch(accountFetchMeterDeviceList(account.id));
  const list = () => getState().account.meterDevices[account.id];
  const [id = ''] = Object.keys(list()?.meters ?? {});
  await dispatch(updateRoom(account.id, id, 'Веранда'));
  // The name has to arrive in two places: on the meter itself and in the list of rooms to choose
  // from.
  expect(list()?.meters?.[id]?.room).toBe('Веранда');
  expect(list()?.rooms).toContain('Веранда');
});

test('appeals come page by page, a new one stands first and comes only once', async () => {
  const { account } = await enter(customers.oneAccount);
  const write = (message: string) =>
    dispatch(
      createTicket({
        account_id: account.id,
        category_code: 'consultation',
        subcategory_code: 'on_tariffs_utilities',
        message,
        files: [],
      }),
    );
  const list = () => getState().tickets.lists[account.id]?.map(({ message }) => message) ?? [];
  // Eleven appeals are one more than a page of ten holds. They are written in turn, so their order
  // is certain.
  for (let number = 1; number <= 11; number++) await write(`Вопрос ${number}`);
  // Leaving and entering again empties the lists in the store while the appeals stay on the
  // server.
  dispatch(customerLeft());
  await enter(customers.oneAccount);

  // Written before the list has been looked at.
  await write('Вопрос 12');
  await dispatch(fetchTickets(account.id, { limit: 10, offset: 0 }));
  expect(list()).toHaveLength(10);
  // The twelfth appeal was written before any load, and the first page brings it from the server
  // too, yet it may stand there only once.
  expect(list().slice(0, 2)).toEqual(['Вопрос 12', 'Вопрос 11']);

  await write('Ещё вопрос');
  // The new appeal has moved the others down by one on the server, so offset 10 begins with number
  // 3, which the first page had already brought. The set comparison below shows that it isn't
  // listed twice.
  await dispatch(fetchTickets(account.id, { limit: 10, offset: 10 }));
  expect(list()[0]).toBe('Ещё вопрос');
  expect(new Set(list()).size).toBe(list().length);
  expect(list()).toContain('Вопрос 1');

  // Goes past the store, as if written on another device, so only loading the first page again can
  // bring it in. It has to land above the appeals already known.
  await KvApi.createTicket({
    account_id: account.id,
    category_code: 'consultation',
    subcategory_code: 'on_tariffs_utilities',
    message: 'С другого телефона',
    files: [],
  });
  await dispatch(fetchTickets(account.id, { limit: 10, offset: 0 }));
  expect(list().slice(0, 2)).toEqual(['С другого телефона', 'Ещё вопрос']);
});

test('a receipt that is not ready yet is no failure', async () => {
  const { account } = await enter(customers.oneAccount);
  const period = '01.2001';
  // A missing receipt resolves with null instead of rejecting, and its entry ends with neither
  // flag raised.
  expect(await dispatch(downloadReceipt(account.id, period))).toBeNull();
  expect(getState().receipt[receiptKey(account.id, period)]).toEqual({
    isLoading: false,
    isError: false,
  });
});
