/**
 * Keeps strings in the page's localStorage, or where that can't be had, in a map that is gone
 * after a reload. The choice is made once, when the module loads. The methods are async, so an
 * error such as a full storage rejects instead of being thrown.
 */
const inMemory = new Map<string, string>();

/** Missing outside a page and refused where the customer has switched site data off. */
function pageStorage() {
  try {
    // Merely reading the property can throw, so it has to stand inside the `try`.
    return globalThis.window?.localStorage;
  } catch {
    return undefined;
  }
}

const storage = pageStorage();

export const keyValue = {
  get: async (key: string): Promise<string | null> =>
    storage ? storage.getItem(key) : (inMemory.get(key) ?? null),

  set: async (key: string, value: string): Promise<void> => {
    if (storage) storage.setItem(key, value);
    else inMemory.set(key, value);
  },

  remove: async (key: string): Promise<void> => {
    storage?.removeItem(key);
    inMemory.delete(key);
  },

  keys: async (): Promise<string[]> => (storage ? Object.keys(storage) : [...inMemory.keys()]),

  removeMany: async (keys: string[]): Promise<void> => {
    for (const key of keys) await keyValue.remove(key);
  },
};
