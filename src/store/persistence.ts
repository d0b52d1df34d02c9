import type { Store } from 'redux';
import { madeWhole } from '#/core/madeWhole';
import { keyValue } from '#/platform/keyValue';
import { exclusively, openVault, type Slot } from '#/platform/vault';
import type { Action } from './factories';
import { stateRestored } from './rootReducer';
import type { RootState } from './types';

export const ENTRY = 'root';
const PERSISTED = [
  'receipt',
  'readings',
  'paymentAttempts',
  'app',
  'user',
  'security',
  'main',
] as const;

type Persisted = Pick<RootState, (typeof PERSISTED)[number]>;
type Holder = Record<string, string | null>;

/** What is stored: the slices with nothing in place of each secret, and the secrets' slots. */
type Entry = Persisted & { secrets: (Slot | null)[] };

const slicesOf = (state: RootState) =>
  Object.fromEntries(PERSISTED.map((name) => [name, state[name]])) as Persisted;

/** Calls end with the process, so marks of running ones are not stored. */
const withoutRunning = (member: string, value: unknown) =>
  /loading$/i.test(member) ? undefined : value;

/** Every record and member that holds a secret, in an order that writing and reading share. */
function secretsOf({ user, security }: Persisted) {
  const { token, accounts, currentAccount } = user;
  const places: [object | null, string][] = [
    [token, 'access_token'],
    [token, 'refresh_token'],
    [security.pinCode, 'value'],
    [currentAccount, 'password'],
    ...accounts.map((account): [object, string] => [account, 'password']),
  ];
  return places.filter((place): place is [Holder, string] => place[0] !== null);
}

/** Reads the stored slices back into the store and from then on writes them after each change. */
export function persist(store: Store<RootState, Action>) {
  const fresh = slicesOf(store.getState());
  const opening = openVault();
  let written: RootState | undefined;
  let lastWrite = Promise.resolve();

  async function read() {
    const vault = await opening;
    const text = await keyValue.get(ENTRY);
    if (!text) return { secrets: [] };

    const { secrets = [], ...slices }: Partial<Entry> = JSON.parse(text);
    const stored = madeWhole(fresh, slices) as Persisted;
    const found = await Promise.all(secrets.map((slot) => slot && vault.read(slot)));
    // A phone restored from a backup has this entry without the secrets. What is left then is no
    // session, and a PIN that nobody can enter must not lock it.
    const isComplete = secrets.every((slot, index) => !slot || found[index]);
    // An entry of an earlier version may hold its secrets itself.
    let isExposed = false;
    for (const [index, [holder, member]] of secretsOf(stored).entries()) {
      if (secrets[index]) holder[member] = isComplete ? String(found[index]) : '';
      else isExposed ||= !!holder[member];
    }
    if (!isComplete) stored.security = fresh.security;
    return { stored, secrets, isExposed };
  }

  async function restore() {
    const { stored, secrets, isExposed } = await read();
    if (stored) {
      store.dispatch(stateRestored(stored));
      written = store.getState();
    }
    // Without an entry, secrets in the secure store are remains of a removed installation.
    await (await opening).keepOnly(secrets);
    if (!isExposed) return;
    written = undefined;
    await write();
  }

  async function write() {
    const state = store.getState();
    if (PERSISTED.every((name) => state[name] === written?.[name])) return;

    const vault = await opening;
    const slices: Persisted = JSON.parse(JSON.stringify(slicesOf(state), withoutRunning));
    const secrets: Entry['secrets'] = [];
    for (const [holder, member] of secretsOf(slices)) {
      const secret = holder[member];
      secrets.push(secret ? await vault.keep(secret) : null);
      if (secret) holder[member] = null;
    }
    await keyValue.set(ENTRY, JSON.stringify({ ...slices, secrets } satisfies Entry));
    written = state;
    await vault.keepOnly(secrets);
  }

  /** Resolves when the present state is stored. */
  function save() {
    lastWrite = lastWrite.catch(() => {}).then(() => exclusively(write));
    return lastWrite;
  }

  const ready = exclusively(restore)
    .catch(() => {})
    .then(() => {
      store.subscribe(() => save().catch(() => {}));
    });

  return { ready, save, storedUser: () => exclusively(async () => (await read()).stored?.user) };
}
