import type { Page } from 'playwright-core';

/** A document as the running app has stored it. */
export const storedDocument = (page: Page, key: string): Promise<Record<string, unknown>> =>
  page.evaluate(`new Promise(done => {
    indexedDB.open('nornwick', 1).onsuccess = ({ target }) => {
      const reading = target.result.transaction('texts').objectStore('texts').get('${key}');
      reading.onsuccess = () => done(JSON.parse(reading.result ?? '{}'));
    };
  })`);

/** Leaves documents on a new phone, as an earlier start of the app would have; nothing of the app is loaded. */
export async function store(page: Page, address: string, documents: Readonly<Record<string, unknown>>) {
  await page.goto(`${address}/favicon.ico`);
  // A text, not a function: the runner's compiler would leave calls to its own helpers in it.
  await page.evaluate(`new Promise(done => {
    const opening = indexedDB.open('nornwick', 1);
    opening.onupgradeneeded = () => ['texts', 'files'].forEach(table => opening.result.createObjectStore(table));
    opening.onsuccess = () => {
      const writing = opening.result.transaction('texts', 'readwrite');
      for (const [key, value] of ${JSON.stringify(Object.entries(documents))})
        writing.objectStore('texts').put(JSON.stringify(value), key);
      writing.oncomplete = () => done();
    };
  })`);
}
