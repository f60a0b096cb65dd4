import type { Page } from 'playwright-core';

export const storedDocument = (page: Page, key: string): Promise<Record<string, unknown>> =>
  page.evaluate(`new Promise(done => {
    indexedDB.open('nornwick', 1).onsuccess = ({ target }) => {
      const reading = target.result.transaction('texts').objectStore('texts').get('${key}');
      reading.onsuccess = () => done(JSON.parse(reading.result ?? '{}'));
    };
  })`);

/** Stores data on a new phone (a browser window), as if the app had already run there. The app isn't loaded. */
export async function storeDocuments(page: Page, address: string, documents: Readonly<Record<string, unknown>>) {
  const pageOfSameSiteWithoutApp = `${address}/favicon.ico`;
  await page.goto(pageOfSameSiteWithoutApp);
  // This is a string, because in a function the test runner would insert calls to helpers that the page doesn't have.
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
