/**
 * Keeps binary data in the browser's IndexedDB under string keys. Each operation opens its own
 * connection, runs one request and closes the connection again. A failure looks like missing data:
 * `keys` then gives an empty list, and `get` gives undefined, just as for an unknown key.
 */
const STORE = 'assets';

function openDatabase(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const opening = indexedDB.open('rq-ocr', 1);
    opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
    opening.onsuccess = () => resolve(opening.result);
    opening.onerror = reject;
    opening.onblocked = reject;
  });
}

/** Runs one request in its own transaction. If the store fails, returns undefined: the app can do without the store. */
async function runRequest<T>(
  mode: IDBTransactionMode,
  createRequest: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T | undefined> {
  let database: IDBDatabase | undefined;
  try {
    database = await openDatabase();
    const transaction = database.transaction(STORE, mode);
    const request = createRequest(transaction.objectStore(STORE));
    await new Promise((resolve, reject) => {
      // Waits for the whole transaction, not just the request, because a write can still be undone
      // after its request has succeeded, for example if storage runs out.
      transaction.oncomplete = resolve;
      transaction.onabort = reject;
    });
    return request.result;
  } catch {
    return undefined;
  } finally {
    database?.close();
  }
}

export const modelStore = {
  keys: async () => ((await runRequest('readonly', store => store.getAllKeys())) ?? []).map(String),
  get: (key: string) => runRequest<unknown>('readonly', store => store.get(key)),
  put: (key: string, bytes: ArrayBuffer) => runRequest('readwrite', store => store.put(bytes, key)),
  remove: (key: string) => runRequest('readwrite', store => store.delete(key)),
};
