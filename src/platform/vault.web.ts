import { database } from './database.web';
import type { Slot } from './vault';

const ALGORITHM = 'AES-GCM';
const IV_LENGTH = 12;

/** Not extractable: scripts can use the key, but not read it. */
async function encryptionKey() {
  const stored = await database.get<CryptoKey>('keys', 'secrets');
  if (stored) return stored;
  const usages = ['encrypt', 'decrypt'] as const;
  const created = await crypto.subtle.generateKey({ name: ALGORITHM, length: 256 }, false, usages);
  await database.put('keys', 'secrets', created);
  return created;
}

async function lock(secret: string) {
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
  const text = new TextEncoder().encode(secret);
  const data = await crypto.subtle.encrypt({ name: ALGORITHM, iv }, await encryptionKey(), text);
  return { iv, data };
}

type Locked = Awaited<ReturnType<typeof lock>>;

async function unlock({ iv, data }: Locked) {
  const text = await crypto.subtle.decrypt({ name: ALGORITHM, iv }, await encryptionKey(), data);
  return new TextDecoder().decode(text);
}

/** Another tab may have erased it. What can't be reached now may be there after a reload. */
const isStored = (slot: Slot) => database.get('secrets', String(slot)).then(Boolean, () => true);

/**
 * Encrypted secrets in a table of their own. Each writing of the state brings all of its secrets; the
 * unchanged ones stay where they are, since writing may fail.
 */
export async function openVault() {
  const slots = new Map<string, Slot>();

  return {
    async read(slot: Slot) {
      const locked = await database.get<Locked>('secrets', String(slot)).catch(() => undefined);
      const secret = locked ? await unlock(locked).catch(() => null) : null;
      if (secret) slots.set(secret, slot);
      return secret;
    },

    async keep(secret: string): Promise<Slot> {
      const known = slots.get(secret);
      if (known && (await isStored(known))) return known;
      const slot = String(crypto.getRandomValues(new Uint32Array(2)));
      // Browsers encrypt only on https and localhost. Elsewhere the secret is not written down.
      await lock(secret)
        .then((locked) => database.put('secrets', slot, locked))
        .then(() => slots.set(secret, slot))
        .catch(() => {});
      return slot;
    },

    async keepOnly(used: (Slot | null)[]) {
      for (const [secret, slot] of slots) if (!used.includes(slot)) slots.delete(secret);
      const stored = await database.keys('secrets').catch(() => []);
      const unused = stored.map(String).filter((slot) => !used.includes(slot));
      await Promise.all(unused.map((slot) => database.remove('secrets', slot)));
    },
  };
}

/**
 * Runs in one browser tab at a time. By default that is for the stored state, which they all read and
 * write with its secrets.
 */
export async function exclusively<Result>(
  action: () => Promise<Result>,
  lock = 'korvilan.state',
): Promise<Result> {
  let result: Promise<Result> | undefined;
  const run = () => {
    result ??= action();
    return result;
  };
  // Where site data are switched off the lock is refused, and tabs share nothing that needs it.
  if ('locks' in navigator) await navigator.locks.request(lock, run).catch(() => {});
  return run();
}

/** Calls back when another tab has written the stored state. */
export const onWrittenElsewhere = (key: string, listener: () => void) =>
  globalThis.window?.addEventListener('storage', (event) => {
    if (event.key === key) listener();
  });
