/** @jest-environment node */
import { keyValue } from '#/platform/keyValue';
import { secureStore } from '#/platform/secureStore';
import { customerLeft } from './session';
import { savePin } from './slices/security';
import { saveTokens, setUserAccounts } from './slices/user';
import { ready, save, startStore, store } from './store';

// As on a phone, where the secrets stand in a store of their own.
jest.mock('#/platform/vault', () => jest.requireActual('../platform/vault.ts'));
// The map is created inside the factory because jest lifts this call above the imports. It
// outlives each store that `startStore` makes, as a phone's storage outlives a restart.
jest.mock('#/platform/secureStore', () => {
  const entries = new Map<string, string>();
  return {
    secureStore: {
      get: async (key: string) => entries.get(key) ?? null,
      set: async (key: string, value: string) => entries.set(key, value),
      remove: async (key: string) => entries.delete(key),
    },
  };
});

const account = (login: string, password: string) => ({
  type: 'contact',
  login,
  password,
  clientType: 'individual' as const,
});

const token = (name: string) => ({
  token_type: 'Bearer',
  access_token: `access ${name}`,
  refresh_token: `refresh ${name}`,
  expires_in: 3600,
});

/**
 * Saves the shared store, then reads storage into a new one. If nothing has changed since the last
 * save, `write` returns early, so damage that a test has done to storage is still there for the
 * new store to meet.
 */
async function restart() {
  await save();
  const next = startStore();
  await next.ready;
  return next.store.getState();
}

/**
 * Empty slots drop out, and sorting makes the result independent of which secret got which slot.
 */
async function secretsKept() {
  const slots = Array.from({ length: 20 }, (_, index) => `korvilan.secret.${index + 1}`);
  return (await Promise.all(slots.map(secureStore.get))).filter((secret) => secret !== null).sort();
}

// The accounts are new objects each time and differ by reference from the former ones, so the
// entry is written anew even after a test has damaged or removed it.
beforeEach(async () => {
  await ready;
  store.dispatch(savePin({ enabled: true, value: '7391' }));
  store.dispatch(setUserAccounts([account('first', 'one'), account('second', '')]));
  store.dispatch(saveTokens(token('old')));
  await save();
});

test('each password returns to its own sign-in, and given-up secrets are erased', async () => {
  store.dispatch(saveTokens(token('new')));
  // The empty password takes no slot, but `write` records null in its place. Secrets are matched
  // by position, so without that null 'three' would return to 'second'.
  store.dispatch(setUserAccounts([account('second', ''), account('third', 'three')]));
  expect((await restart()).user).toEqual(store.getState().user);
  expect(await secretsKept()).toEqual(['7391', 'access new', 'refresh new', 'three']);

  store.dispatch(customerLeft());
  await save();
  expect(await secretsKept()).toEqual(['7391', 'three']);
});

test('a lost secret costs no other one', async () => {
  const before = store.getState();
  for (let slot = 1; slot <= 20; slot++) {
    const entry = `korvilan.secret.${slot}`;
    // The slot of a secret is not fixed, so it is found by its content.
    if ((await secureStore.get(entry)) === 'access old') await secureStore.remove(entry);
  }
  const { user, security } = await restart();
  expect(user.token).toEqual({ ...before.user.token, access_token: '' });
  expect([user.accounts, security]).toEqual([before.user.accounts, before.security]);
});

test('a phone that lost its secrets asks for a new sign-in instead of an unknown PIN', async () => {
  for (let slot = 1; slot <= 20; slot++) await secureStore.remove(`korvilan.secret.${slot}`);
  const { user, security } = await restart();
  // The restored PIN is enabled but has an empty value, which makes `unpack` fall back to the
  // fresh security slice and drop the token and the passwords; the logins stay.
  expect(security.pinCode.enabled).toBe(false);
  expect(user.token?.access_token).toBeFalsy();
  expect(user.accounts[0]).toEqual(account('first', ''));
});

test('an entry of an earlier version gives up its secrets, and nothing that it lacks is missed', async () => {
  const { token: lost, ...user } = store.getState().user;
  // Without a `secrets` list the values in the slices count as exposed: `restore` then resets
  // `known` and writes at once, which moves them into slots. The missing token and the null
  // promotions are filled in from the fresh state.
  const entry = { user, security: store.getState().security, main: { promotions: null } };
  await keyValue.set('root', JSON.stringify(entry));
  const next = startStore();
  await next.ready;
  const restored = next.store.getState();
  expect(restored.user).toEqual({ ...user, token: null });
  expect(restored.security.pinCode.value).toBe('7391');
  expect(restored.main.promotions).toEqual([]);
  expect(await secretsKept()).toEqual(['7391', 'one']);
  expect(await keyValue.get('root')).not.toMatch(/\b7391\b|"one"/);
});

test('secrets without a stored state are remains of a removed installation', async () => {
  // The slots filled by `beforeEach` remain. With no entry, `restore` calls `keepOnly` with an
  // empty list, which clears them.
  await keyValue.remove('root');
  const next = startStore();
  await next.ready;
  expect(next.store.getState().security.pinCode.enabled).toBe(false);
  expect(await secretsKept()).toEqual([]);
});

// The first text breaks off and fails to parse, the second cannot be destructured, and in the
// third null is not replaced by the default list. Each ends in the catch of `read` as no entry.
test.each(['{"user":{"acc', 'null', '{"secrets":null}', '{"user":{"token":"text"},"secrets":[1]}'])(
  'a damaged entry gives way to what is stored next: %s',
  async (damaged) => {
    await keyValue.set('root', damaged);
    const next = startStore();
    await next.ready;
    next.store.dispatch(setUserAccounts([account('new', 'word')]));
    await next.save();
    // `restart` saves the shared store, not `next`; being unchanged since `beforeEach`, it writes
    // nothing over the new entry.
    expect((await restart()).user.accounts).toEqual([account('new', 'word')]);
  },
);
