import type { Store } from 'redux';
import { madeWhole } from '#/core/madeWhole';
import { device } from '#/platform/device';
import { keyValue } from '#/platform/keyValue';
import { exclusively, onWrittenElsewhere, openVault, type Slot } from '#/platform/vault';
import type { Action } from './factories';
import { stateRestored } from './rootReducer';
import { storedElsewhere } from './session';
import { withoutPasswords } from './slices/user';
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

/** What was read back; without slices where there is no entry. */
interface Found extends Pick<Entry, 'secrets'> {
  stored?: Persisted;
  isExposed?: boolean;
  isComplete?: boolean;
}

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

type Changes = [member: string, value: unknown][];

/** The members of a slice that differ from before; a removed one is among them without a value. */
function changesIn(name: keyof Persisted, now: Persisted, before: Persisted): Changes {
  const [own, former] = [now[name], before[name]] as Record<string, unknown>[];
  const members = Object.keys({ ...former, ...own });
  return members.flatMap((member): Changes => {
    const value = own?.[member];
    return value === former?.[member] ? [] : [[member, value]];
  });
}

const isSame = (now: Persisted, before: Persisted) =>
  PERSISTED.every((name) => now[name] === before[name] || !changesIn(name, now, before).length);

/**
 * A session without a PIN is over when the application closes. What a browser still has of one may be
 * in use by another tab, so nobody here ends it.
 */
const userHere = ({ security, user }: Persisted) =>
  device.isWeb && !security.pinCode.enabled ? { ...user, token: null } : user;

/**
 * Reads the stored slices back into the store and from then on writes what changes there. Browser tabs
 * share the stored entry: what only another one has changed stays as it is.
 */
export function persist(store: Store<RootState, Action>) {
  const fresh = slicesOf(store.getState());
  const opening = openVault();
  /** The slices as they were when this tab last read or wrote. */
  let known = fresh;
  let lastWrite = Promise.resolve();

  async function read(): Promise<Found> {
    const text = await keyValue.get(ENTRY);
    // A damaged entry counts as none, or nothing could ever replace it.
    return text ? unpack(text).catch(() => ({ secrets: [] })) : { secrets: [] };
  }

  async function unpack(text: string) {
    const vault = await opening;
    const { secrets = [], ...slices }: Partial<Entry> = JSON.parse(text);
    const stored = madeWhole(fresh, slices) as Persisted;
    const found = await Promise.all(secrets.map((slot) => slot && vault.read(slot)));
    const isComplete = secrets.every((slot, index) => !slot || found[index]);
    // An entry of an earlier version may hold its secrets itself.
    let isExposed = false;
    for (const [index, [holder, member]] of secretsOf(stored).entries()) {
      if (secrets[index]) holder[member] = found[index] || '';
      else isExposed ||= !!holder[member];
    }
    // A phone restored from a backup has this entry without the secrets. A PIN that nobody can enter
    // must not lock it, and nothing that the PIN protected may stay without it.
    const { pinCode } = stored.security;
    if (pinCode.enabled && !pinCode.value) {
      stored.security = fresh.security;
      stored.user = { ...stored.user, ...withoutPasswords(stored.user), token: null };
    }
    return { stored, secrets, isExposed, isComplete };
  }

  async function restore() {
    const { stored, secrets, isExposed } = await read();
    if (stored) {
      store.dispatch(stateRestored({ ...stored, user: userHere(stored) }));
      known = slicesOf(store.getState());
    }
    // Without an entry, secrets in the secure store are remains of a removed installation.
    await (await opening).keepOnly(secrets);
    if (!isExposed) return;
    known = fresh;
    await write();
  }

  async function withOtherTabs(own: Persisted) {
    const { stored, isComplete } = await read();
    if (!stored || !isComplete) return own;
    const slices = PERSISTED.map((name) => {
      const changes = Object.fromEntries(changesIn(name, own, known));
      return [name, { ...stored[name], ...changes }];
    });
    const merged = Object.fromEntries(slices) as Persisted;
    if (own.user.owner === stored.user.owner) return merged;
    // The device has passed on, here or in another tab: nothing of the former customer is merged in.
    const { receipt, readings, main, user } = merged.user.owner === own.user.owner ? own : stored;
    return { ...merged, receipt, readings, main, user: { ...merged.user, token: user.token } };
  }

  async function write() {
    const own = slicesOf(store.getState());
    if (isSame(own, known)) return;

    const vault = await opening;
    const current = device.isWeb ? await withOtherTabs(own) : own;
    const slices: Persisted = JSON.parse(JSON.stringify(current, withoutRunning));
    const secrets: Entry['secrets'] = [];
    for (const [holder, member] of secretsOf(slices)) {
      const secret = holder[member];
      secrets.push(secret ? await vault.keep(secret) : null);
      if (secret) holder[member] = null;
    }
    await keyValue.set(ENTRY, JSON.stringify({ ...slices, secrets } satisfies Entry));
    known = own;
    await vault.keepOnly(secrets);
  }

  /** Resolves when the present state is stored. */
  function save() {
    lastWrite = lastWrite.catch(() => {}).then(() => exclusively(write));
    return lastWrite;
  }

  /**
   * Takes over what another tab has stored and this one must heed: sign-ins, PIN, and payments that
   * may have gone through.
   */
  async function takeOver(): Promise<void> {
    await write();
    const { stored, isComplete } = await read();
    if (!stored || !isComplete) return;
    if (!isSame(slicesOf(store.getState()), known)) return takeOver();

    const { security, paymentAttempts } = stored;
    store.dispatch(stateRestored({ paymentAttempts }));
    store.dispatch(storedElsewhere({ security, user: userHere(stored) }));
    known = slicesOf(store.getState());
  }

  const ready = exclusively(restore)
    .catch(() => {})
    .then(() => {
      store.subscribe(() => save().catch(() => {}));
    });

  return {
    ready,
    save,
    storedUser: () => exclusively(async () => (await read()).stored?.user),
    followOtherTabs: () => onWrittenElsewhere(ENTRY, () => exclusively(takeOver).catch(() => {})),
  };
}
