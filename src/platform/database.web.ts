/** The page's own database, one table for each kind of record. Its transactions run in the order they were opened. */
const TABLES = ['texts', 'files'] as const;

let opening: Promise<IDBDatabase> | null = null;

function open(): Promise<IDBDatabase> {
  opening ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('nornwick', 1);
    request.onupgradeneeded = () => {
      for (const table of TABLES) request.result.createObjectStore(table);
    };
    request.onsuccess = () => {
      // Another tab that upgrades, or a browser that drops the connection: the next call opens it again.
      const forget = () => {
        opening = null;
      };
      request.result.onversionchange = () => {
        request.result.close();
        forget();
      };
      request.result.onclose = forget;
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
  async function run<R>(mode: IDBTransactionMode, call: (store: IDBObjectStore) => IDBRequest<R>): Promise<R> {
    const connection = await open();
    const transaction = connection.transaction(table, mode);
    const request = call(transaction.objectStore(table));
    // Else the browser waits for the page, and a page that is being left never answers.
    transaction.commit();
    const ended = new AbortController();
    return new Promise<R>((resolve, reject) => {
      transaction.oncomplete = () => {
        if (request.readyState === 'done') return resolve(request.result);
        // A text of megabytes comes after the end of its transaction.
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      };
      transaction.onerror = () => reject(transaction.error);
      transaction.onabort = () => reject(transaction.error);
      // A committed transaction hears nothing of a connection that the browser drops.
      const drop = () => reject(new Error('The browser has closed the database'));
      connection.addEventListener('close', drop, { signal: ended.signal });
    }).finally(() => ended.abort());
  }

  return {
    get: async (key: string): Promise<T | null> =>
      (await run<T | undefined>('readonly', store => store.get(key))) ?? null,
    async put(key: string, value: T): Promise<void> {
      await run('readwrite', store => store.put(value, key));
    },
    async remove(key: string): Promise<void> {
      await run('readwrite', store => store.delete(key));
    },
    async keys(prefix: string): Promise<string[]> {
      const range = IDBKeyRange.bound(prefix, `${prefix}\uffff`);
      return (await run('readonly', store => store.getAllKeys(range))) as string[];
    },
  };
}
