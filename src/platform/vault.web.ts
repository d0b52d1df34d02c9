import { database } from './database.web';
import type { Slot } from './vault';

const ALGORITHM = 'AES-GCM';
const IV_LENGTH = 12;

/** Not extractable: scripts can use the key, but not read it. */
async function findOrMakeKey() {
  // Where site data are switched off, the key and all it has locked last as long as the page.
  const stored = await database.get<CryptoKey>('keys', 'secrets').catch(() => undefined);
  if (stored) return stored;
  const usages = ['encrypt', 'decrypt'] as const;
  const created = await crypto.subtle.generateKey({ name: ALGORITHM, length: 256 }, false, usages);
  await database.put('keys', 'secrets', created).catch(() => undefined);
  return created;
}

let key: Promise<CryptoKey> | undefined;

const encryptionKey = () => {
  key ??= findOrMakeKey();
  return key;
};

async function lock(secret: string): Promise<string> {
  const iv = crypto.getRandomValues(new Uint8Array(IV_LENGTH));
  const text = new TextEncoder().encode(secret);
  const data = await crypto.subtle.encrypt({ name: ALGORITHM, iv }, await encryptionKey(), text);
  return btoa(String.fromCharCode(...iv, ...new Uint8Array(data)));
}

async function unlock(slot: Slot): Promise<string> {
  const bytes = Uint8Array.from(atob(String(slot)), (letter) => letter.charCodeAt(0));
  const algorithm = { name: ALGORITHM, iv: bytes.subarray(0, IV_LENGTH) };
  const data = bytes.subarray(IV_LENGTH);
  return new TextDecoder().decode(
    await crypto.subtle.decrypt(algorithm, await encryptionKey(), data),
  );
}

/**
 * A slot is the locked secret itself, so that each record is whole: with slots elsewhere, two tabs
 * of the application would erase each other's secrets.
 */
export const openVault = async () => ({
  read: (slot: Slot) => unlock(slot).catch(() => null),
  // Browsers encrypt only on https and localhost. Elsewhere the secret is not written down.
  keep: (secret: string): Promise<Slot> => lock(secret).catch(() => 'lost'),
  keepOnly: async () => {},
});
