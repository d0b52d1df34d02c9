/** Keys and values in IndexedDB, which unlike localStorage holds blobs and Web Crypto keys. */
const TABLES = ['keys', 'secrets', 'files'] as const;
type Table = (typeof TABLES)[number];

let opened: Promise<IDBDatabase> | undefined;

/**
 * All callers share one connection. The promise is kept even when opening fails, until run drops
 * it.
 */
function open() {
  opened ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('korvilan', 1);
    request.onupgradeneeded = () => {
      // Runs only where the database is new or its version rises, so another name in TABLES also
      // needs a higher version above. The stores have no key path, which is why put passes the key
      // separately.
      for (const table of TABLES) request.result.createObjectStore(table);
    };
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
  return opened;
}

function run<Result>(
  table: Table,
  mode: IDBTransactionMode,
  action: (store: IDBObjectStore) => IDBRequest<Result>,
) {
  const attempt = async (connection: Promise<IDBDatabase>) => {
    const transaction = (await connection).transaction(table, mode);
    const request = action(transaction.objectStore(table));
    // A request may succeed and its transaction still abort, so the result counts only once the
    // transaction is complete.
    return new Promise<Result>((resolve, reject) => {
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error);
    });
  };
  const connection = open();
  // Browsers may end the connection of a page in the background.
  return attempt(connection).catch(() => {
    // Several calls may fail on the same connection. The first drops it; the others find a newer
    // one here and leave it alone.
    if (opened === connection) opened = undefined;
    return attempt(open());
  });
}

export const database = {
  get: <Value>(table: Table, key: string) =>
    run<Value | undefined>(table, 'readonly', (store) => store.get(key)),
  keys: (table: Table) => run(table, 'readonly', (store) => store.getAllKeys()),
  put: (table: Table, key: string, value: unknown) =>
    run(table, 'readwrite', (store) => store.put(value, key)),
  remove: (table: Table, key: string) => run(table, 'readwrite', (store) => store.delete(key)),
  clear: (table: Table) => run(table, 'readwrite', (store) => store.clear()),
};
