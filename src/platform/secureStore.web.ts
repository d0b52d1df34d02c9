import { database } from './database.web';

interface Secret {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

/**
 * Browsers offer encryption only on https and localhost. Elsewhere secrets live as long as the
 * page: nothing readable is ever written down.
 */
const inMemory =
  globalThis.crypto?.subtle && globalThis.indexedDB ? null : new Map<string, string>();

let key: Promise<CryptoKey> | undefined;

/** Made once per browser. Not extractable: scripts can use the key, but not read it. */
function encryptionKey() {
  key ??= (async () => {
    const stored = await database.get<CryptoKey>('keys', 'secrets');
    if (stored) return stored;
    const created = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
      'encrypt',
      'decrypt',
    ]);
    await database.put('keys', 'secrets', created);
    return created;
  })();
  return key;
}

export const secureStore = {
  async get(name: string): Promise<string | null> {
    if (inMemory) return inMemory.get(name) ?? null;
    const secret = await database.get<Secret>('secrets', name);
    if (!secret) return null;
    const algorithm = { name: 'AES-GCM', iv: secret.iv };
    const text = await crypto.subtle.decrypt(algorithm, await encryptionKey(), secret.data);
    return new TextDecoder().decode(text);
  },

  async set(name: string, value: string): Promise<void> {
    if (inMemory) {
      inMemory.set(name, value);
      return;
    }
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const algorithm = { name: 'AES-GCM', iv };
    const text = new TextEncoder().encode(value);
    const data = await crypto.subtle.encrypt(algorithm, await encryptionKey(), text);
    await database.put('secrets', name, { iv, data } satisfies Secret);
  },

  async remove(name: string): Promise<void> {
    if (inMemory) inMemory.delete(name);
    else await database.remove('secrets', name);
  },
};
