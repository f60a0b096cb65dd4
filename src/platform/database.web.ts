/** The tables of the app's database in the browser: `texts` holds the stored texts, `files` holds the files. */
const TABLES = ['texts', 'files'] as const;

let opening: Promise<IDBDatabase> | null = null;

function open(): Promise<IDBDatabase> {
  opening ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('nornwick', 1);
    request.onupgradeneeded = () => {
      for (const table of TABLES) request.result.createObjectStore(table);
    };
    request.onsuccess = () => {
      // After another tab has upgraded the database, or the browser has closed it, the next call opens it again.
      const openAgainNextTime = () => {
        opening = null;
      };
      request.result.onversionchange = () => {
        request.result.close();
        openAgainNextTime();
      };
      request.result.onclose = openAgainNextTime;
      resolve(request.result);
    };
    request.onerror = () => reject(request.error);
  });
  opening.catch(() => {
    opening = null;
  });
  return opening;
}

export function database<T>(table: (typeof TABLES)[number]) {
  async function transact<R>(mode: IDBTransactionMode, call: (store: IDBObjectStore) => IDBRequest<R>): Promise<R> {
    const connection = await open();
    const transaction = connection.transaction(table, mode);
    const request = call(transaction.objectStore(table));
    // Commits at once. Otherwise the browser waits for more requests, and loses a write if the page closes meanwhile.
    transaction.commit();
    const ended = new AbortController();
    return new Promise<R>((resolve, reject) => {
      transaction.oncomplete = () => {
        if (request.readyState === 'done') return resolve(request.result);
        // Resolves later if the browser delivers a very long text only after the transaction has ended.
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      };
      transaction.onerror = () => reject(transaction.error);
      transaction.onabort = () => reject(transaction.error);
      // Fails if the browser closes the database. The transaction would wait for ever, because it gets no event then.
      const fail = () => reject(new Error('The browser has closed the database'));
      connection.addEventListener('close', fail, { signal: ended.signal });
    }).finally(() => ended.abort());
  }

  return {
    get: async (key: string): Promise<T | null> =>
      (await transact<T | undefined>('readonly', store => store.get(key))) ?? null,
    async put(key: string, value: T): Promise<void> {
      await transact('readwrite', store => store.put(value, key));
    },
    async remove(key: string): Promise<void> {
      await transact('readwrite', store => store.delete(key));
    },
    async keys(prefix: string): Promise<string[]> {
      const range = IDBKeyRange.bound(prefix, `${prefix}\uffff`);
      return (await transact('readonly', store => store.getAllKeys(range))) as string[];
    },
  };
}
