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

/** One request in a transaction of its own. A store that fails holds nothing: the reading goes on without it. */
async function ask<T>(
  mode: IDBTransactionMode,
  make: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T | undefined> {
  let database: IDBDatabase | undefined;
  try {
    database = await openDatabase();
    const transaction = database.transaction(STORE, mode);
    const request = make(transaction.objectStore(STORE));
    await new Promise((resolve, reject) => {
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
  keys: async () => ((await ask('readonly', store => store.getAllKeys())) ?? []).map(String),
  get: (key: string) => ask<unknown>('readonly', store => store.get(key)),
  put: (key: string, bytes: ArrayBuffer) => ask('readwrite', store => store.put(bytes, key)),
  remove: (key: string) => ask('readwrite', store => store.delete(key)),
};
