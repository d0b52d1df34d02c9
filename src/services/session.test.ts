/** @jest-environment node */
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import { ApiErrorCodes } from '#/core/api/Response';
import type { UserToken } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { database } from '#/platform/database.web';
import { keyValue } from '#/platform/keyValue';
import { rootReducer } from '#/store/rootReducer';
import {
  customerLeft,
  isLocked,
  isLogged,
  letIn,
  pinEntered,
  sentToSignIn,
  sessionResumed,
  signedIn,
  startedAnew,
} from '#/store/session';
import { authorize, loadBranches } from '#/store/slices/auth';
import { isAwaited, keepAttempt } from '#/store/slices/paymentAttempts';
import { keepDraft } from '#/store/slices/readings';
import { savePin } from '#/store/slices/security';
import { saveTokens, setUserAccounts, tokenOf } from '#/store/slices/user';
import { ready, save, startStore, store } from '#/store/store';
import { createServer, type RunningServer } from '../../server/createServer';
import { initialLoading } from './initialLoading';
import { LogoutService } from './LogoutService';
import { followSession } from './session';
import { configureApi } from './startup';

const login = '+79000000002';
const password = 'Primer2025';
const pin = '7391';
const account = {
  type: 'contact',
  login,
  password,
  branch: 'oren',
  clientType: 'individual',
} as const;

let server: RunningServer;

const inside = () => isLogged(store.getState());
const tokens = () => store.getState().user.token as UserToken;

/**
 * Goes the way of a real sign-in: the server issues the token, signedIn puts it into the store
 * with the account, and letIn brings the customer in without the pages between.
 */
async function signIn() {
  const credentials = { login, password, login_type: 'contact', branch_code: 'oren' };
  const token = await store.dispatch(authorize(credentials));
  store.dispatch(signedIn({ token, account }));
  store.dispatch(letIn());
}

/**
 * Saves first, so that changes still waiting in memory are looked at too. Only the key-value store
 * is read here, not the 'secrets' that the database keeps.
 */
async function everythingStored() {
  await save();
  return (await Promise.all((await keyValue.keys()).map(keyValue.get))).join();
}

// Once for all tests: followSession subscribes to the one store they share, and a second call
// would make each change be handled twice.
beforeAll(() => {
  configureApi();
  followSession(() => {});
  jest.spyOn(NavigationService, 'untilDrawn').mockResolvedValue();
});

beforeEach(async () => {
  server = await createServer();
  KvApi.configure(`localhost:${server.port}`);
  await ready;

  // The PIN is saved after the sign-in, not before: when the last test left another customer
  // behind, signing in takes the stored PIN away.
  await signIn();
  store.dispatch(savePin({ enabled: true, value: pin }));
});

afterEach(() => server.close());

test('calls refused together share one refresh, and its tokens survive a restart', async () => {
  const former = tokens();
  server.expireTokens();
  const objects = await store.dispatch(initialLoading());
  expect(objects).not.toHaveLength(0);
  // The refused calls carried the same access token, and renew() lets them all wait for the one
  // renewal kept under that token.
  expect(server.received('refreshToken')).toHaveLength(1);
  expect(tokens().access_token).not.toBe(former.access_token);

  await save();
  // A second store built from what is stored plays the restarted application; in the tests below
  // it also plays another browser tab.
  const restarted = startStore();
  await restarted.ready;
  const { user, security } = restarted.store.getState();
  expect(user).toEqual(store.getState().user);
  expect(security.pinCode).toEqual({ enabled: true, value: pin });
});

test('a session that another browser tab has renewed goes on with its tokens', async () => {
  const former = tokens();
  await save();
  const { store: other, ready: isRead, save: saveOther } = startStore();
  await isRead;
  // Uses up the refresh token that the first store still holds. When that store's own refresh
  // fails, refresh() finds a different token of the same owner in storage and goes on with it.
  const { content } = await KvApi.refreshToken({ refresh_token: former.refresh_token });
  other.dispatch(saveTokens(tokenOf(content)));
  await saveOther();

  await KvApi.profile();
  expect(tokens()).toEqual(other.getState().user.token);
});

test('a browser tab leaves alone what only another one has changed', async () => {
  await save();
  const other = startStore();
  await other.ready;
  other.store.dispatch(savePin({ enabled: true, value: '1234' }));
  await other.save();
  // This store still holds the PIN 7391. If its save wrote everything it has, and not just the
  // changed accounts, it would put 7391 back over 1234.
  store.dispatch(setUserAccounts([]));
  await save();

  const restarted = startStore();
  await restarted.ready;
  const { security, user } = restarted.store.getState();
  expect(security.pinCode.value).toBe('1234');
  expect(user.accounts).toEqual([]);
  expect(user.currentAccount).toEqual(account);
});

test.each(['before', 'after'])(
  'a reading that another browser tab stores %s a logout does not outlive it',
  async (when) => {
    await save();
    // Opened before the logout in both cases, so in the 'after' case this tab still holds the
    // customer who has left when it saves his reading.
    const other = startStore();
    await other.ready;
    if (when === 'after') await LogoutService.logout();
    other.store.dispatch(keepDraft({ id: 1, values: { t1: '240,5' }, stamps: [], isSent: false }));
    await other.save();
    if (when === 'before') {
      // Makes sure that the reading did reach the storage; otherwise finding no drafts at the end
      // would prove nothing.
      expect(await everythingStored()).toContain('240,5');
      await LogoutService.logout();
    }
    expect(JSON.parse((await keyValue.get('root')) ?? '').readings.drafts).toEqual({});
  },
);

test('a refused refresh ends the session once, and its calls fail', async () => {
  const { turn } = store.getState().auth;
  server.expireTokens();
  server.refuse('refreshToken', { code: 'expired', message: 'Сессия закончилась' });
  const calls = await Promise.allSettled([KvApi.getObjectsList(), KvApi.profile()]);
  expect(calls.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  // One step, not two: both calls wait for the same renewal, and sessionRefused is dispatched
  // where that renewal fails, not by each waiting call.
  expect(store.getState().auth.turn).toBe(turn + 1);
  expect(isLocked(store.getState())).toBe(true);
});

test('a stored token that cannot be read is not taken for a renewed one', async () => {
  store.dispatch(savePin({ enabled: false, value: null }));
  await save();
  // With its secrets gone, the stored token differs from the one in use, and by that comparison
  // alone it would pass for a renewed one. isToken in refresh() rules it out, and the refusal
  // stands.
  await database.clear('secrets');
  server.expireTokens();
  server.refuse('refreshToken', { code: 'expired', message: 'Сессия закончилась' });
  await expect(KvApi.profile()).rejects.toMatchObject({ hasError: true });
  expect(inside()).toBe(false);
});

test('the refusal of an old session leaves alone what has begun since', async () => {
  server.expireTokens();
  server.refuse('refreshToken', { code: 'expired', message: 'Сессия закончилась' });
  // Holds the refusal back until a new session has begun. sessionRefused names the token that was
  // refused, so the new session, which has another, is not ended by it.
  const answer = server.hold('refreshToken');
  const late = KvApi.profile();
  store.dispatch(startedAnew());
  await signIn();
  answer();
  await expect(late).resolves.toMatchObject({ hasError: false });
  expect(inside()).toBe(true);
});

test('a lost refresh is a lost call: the session goes on when the connection is back', async () => {
  server.expireTokens();
  // A dropped call brings no reply, which isRefusal does not count as a refusal. The failed
  // renewal is also forgotten, so the next call can try a fresh one.
  server.drop('refreshToken');
  await expect(KvApi.getObjectsList()).rejects.toMatchObject({
    errorCode: ApiErrorCodes.NO_RESPONSE,
  });
  expect(inside()).toBe(true);
  server.clear();
  await expect(KvApi.getObjectsList()).resolves.toMatchObject({ hasError: false });
});

test('a payment under way is remembered after signing out and in again', async () => {
  const [object] = await store.dispatch(initialLoading());
  const id = object?.accounts[0]?.id as Id;
  // The attempt is kept under the id of an account from the server, so it can be found again once
  // the same customer has signed in.
  store.dispatch(keepAttempt(id, 500_00));
  await LogoutService.logout();
  KvApi.configure(`localhost:${server.port}`);
  await signIn();
  await store.dispatch(initialLoading());
  expect(isAwaited(store.getState(), id)).toBe(true);
});

test("a PIN outlives a logout; another's sign-in takes it away with what it protected", async () => {
  // Taken before the logout, which leaves no token in the store.
  const token = tokens();
  await LogoutService.logout();
  // The same telephone number typed another way: +79000000002 and 8 900 000-00-02 have to count as
  // one customer, or the PIN would be lost here.
  const retyped = { ...account, login: '8 900 000-00-02' };
  store.dispatch(signedIn({ token, account: retyped }));
  expect(store.getState().security.pinCode.enabled).toBe(true);

  const other = { ...account, branch: 'samara', password: 'other' };
  store.dispatch(signedIn({ token, account: other }));
  const { security, user } = store.getState();
  expect(security.pinCode).toEqual({ enabled: false, value: null });
  // The retyped account has replaced the first one instead of joining it, and its password is
  // emptied now that somebody else has signed in.
  expect(user.accounts).toEqual([{ ...retyped, password: '' }, other]);
});

test('whoever is led past the lock to the sign-in pages can still start by the PIN', async () => {
  store.dispatch(startedAnew());
  store.dispatch(sentToSignIn());
  await save();
  const restarted = startStore();
  await restarted.ready;
  // The token is gone and the start page must still offer the PIN, so being locked cannot be
  // judged by the token alone.
  expect(restarted.store.getState().user.token).toBeNull();
  expect(isLocked(restarted.store.getState())).toBe(true);
});

test('maintenance cancels what is under way and opens the error page', async () => {
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();
  server.hold('getObjectsList');
  const slow = KvApi.getObjectsList();
  // Time for the first call to reach the server before maintenance begins, so that it is cancelled
  // while waiting and not answered with the maintenance message itself.
  await new Promise((resolve) => setTimeout(resolve, 50));
  server.state.maintenance = { message: 'Ведутся работы', error: 'works' };
  await expect(KvApi.profile()).rejects.toMatchObject({ errorCode: ApiErrorCodes.CANCELLED });
  await expect(slow).rejects.toMatchObject({ errorCode: ApiErrorCodes.CANCELLED });
  expect(navigate).toHaveBeenCalledWith('Error', server.state.maintenance);
});

test('no secret stands in the key-value store', async () => {
  const stored = await everythingStored();
  // The login is expected to be there, which shows that the search below goes through real
  // contents and not an empty store.
  expect(stored).toContain(login);
  for (const secret of [password, tokens().access_token, tokens().refresh_token]) {
    expect(stored).not.toContain(secret);
  }
  // By itself: four digits also turn up within random numbers and in the device's id.
  expect(stored).not.toMatch(new RegExp(`\\b${pin}\\b(?!-)`));
});

test('a session that ends at the sign-in pages leaves nothing for the next customer', async () => {
  // Loads the objects first, so that the empty list at the end shows they were removed.
  await store.dispatch(initialLoading());
  store.dispatch(startedAnew());
  store.dispatch(sentToSignIn());
  const { account, user } = store.getState();
  expect(inside()).toBe(false);
  expect(user.token).toBeNull();
  expect(account.objects).toEqual([]);
});

test('nothing of the customer is left after a logout, not even by answers that come late', async () => {
  const [object] = await store.dispatch(initialLoading());
  const ofCustomer = [
    object?.accounts[0]?.number as string,
    store.getState().profile.client.surname,
    tokens().access_token,
  ];
  expect(JSON.stringify(store.getState())).toContain(ofCustomer[0]);
  const { refresh_token } = tokens();

  const answers = [server.hold('getObjectsList'), server.hold('getBranchesList')];
  // The expectation is attached before the logout, so the rejection already has a handler when it
  // comes.
  const late = expect(store.dispatch(initialLoading())).rejects.toMatchObject({
    code: ApiErrorCodes.CANCELLED,
  });
  // The list of branches belongs to no customer: this call may finish after the logout, but it
  // must not leave its loading flag set.
  const regions = store.dispatch(loadBranches());
  await LogoutService.logout();
  for (const answer of answers) answer();
  await Promise.all([late, regions]);
  expect(store.getState().auth.branches.individual.loading).toBe(false);

  const { account, security, user } = store.getState();
  expect(inside()).toBe(false);
  expect(account).toEqual(rootReducer(undefined, customerLeft()).account);
  const left = JSON.stringify(store.getState()) + (await everythingStored());
  for (const fact of ofCustomer) expect(left).not.toContain(fact);

  // What makes the next sign-in quick stays, and the server has closed the session.
  expect(user.currentAccount).toMatchObject({ login, password });
  expect(security.pinCode.enabled).toBe(true);
  // Gives the logout time to reach the server; after it the old refresh token has to be answered
  // with 401.
  await new Promise((resolve) => setTimeout(resolve, 100));
  KvApi.configure(`localhost:${server.port}`);
  await expect(KvApi.refreshToken({ refresh_token })).rejects.toMatchObject({
    reply: { status: 401 },
  });
});

const label = { meter_id: 'unknown', name: 'Кухня' };

// A call that reached the server keeps its own outcome, 'unknown'. One stopped by the expired
// token before it was carried out ends as INTERRUPTED, and the server has received it 0 times.
test.each([
  ['a name while it is sent', 'setMeterRoomName', 'unknown'],
  ['a name before it is sent', 'setMeterRoomName', ApiErrorCodes.INTERRUPTED],
  ['an appeal before it is sent', 'createTicket', 'unknown'],
] as const)(
  'when the session ends with %s, the same customer is told once he is back',
  async (what, operation, outcome) => {
    const told = jest.fn();
    server.refuse(operation, { code: 'unknown', message: 'Прибор не найден' });
    const answer = server.hold(operation);
    if (what.includes('before')) server.expireTokens();
    server.refuse('refreshToken', { code: 'expired', message: 'Сессия закончилась' });
    KvApi[operation](label as never).catch(told);
    await new Promise((resolve) => setTimeout(resolve, 20));
    // Ends the session while the first case's call is still held. Its answer, released below, then
    // finds nobody in and has to wait for the customer.
    server.expireTokens();
    await expect(KvApi.profile()).rejects.toMatchObject({ hasError: true });
    answer();
    await new Promise((resolve) => setTimeout(resolve, 200));
    expect(told).not.toHaveBeenCalled();

    await signIn();
    await new Promise((resolve) => setTimeout(resolve, 200));
    expect(told.mock.calls).toEqual([[expect.objectContaining({ errorCode: outcome })]]);
    expect(server.received(operation)).toHaveLength(outcome === 'unknown' ? 1 : 0);
  },
);

// Unlike the calls above, this one fails without waiting for the customer's return, and signing in
// again must not send it after all.
test('a profile that the lost session has kept from being deleted is told about at once', async () => {
  server.expireTokens();
  server.refuse('refreshToken', { code: 'expired', message: 'Сессия закончилась' });
  await expect(KvApi.deleteCurrentAccount()).rejects.toMatchObject({
    errorCode: ApiErrorCodes.INTERRUPTED,
  });
  await signIn();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(server.received('deleteCurrentAccount')).toEqual([]);
});

test('a remembered session has to prove good before anything is told; nobody else is told', async () => {
  const told = jest.fn();
  const answer = server.hold('setMeterRoomName');
  KvApi.setMeterRoomName(label).catch(told);
  store.dispatch(startedAnew());
  answer();
  await new Promise((resolve) => setTimeout(resolve, 150));
  store.dispatch(pinEntered());
  // The PIN alone is not enough: no call is answered from here on, so onAnswer never proves the
  // session and the outcome stays untold.
  store.dispatch(sessionResumed('individual'));
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(told).not.toHaveBeenCalled();
  // The logout passes the device on: untilBack sees another owner and throws a cancelled Response
  // in place of the real outcome.
  await LogoutService.logout();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(told.mock.calls).toEqual([
    [expect.objectContaining({ errorCode: ApiErrorCodes.CANCELLED })],
  ]);
});
