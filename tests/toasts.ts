import type { BrowserContext, Page } from 'playwright-core';

declare global {
  interface Window {
    __toasts: string[];
  }
}

/** Makes the page record every toast. A toast is gone after 1.6 s, so on a busy machine a test could miss it. */
export const recordToasts = (context: BrowserContext) =>
  // This is a string, because in a function the test runner would insert calls to helpers that the page doesn't have.
  context.addInitScript(`{
    window.__toasts = [];
    new MutationObserver(changes => {
      for (const { target } of changes) {
        const outlet = (target instanceof Element ? target : target.parentElement)?.closest('[aria-live]');
        if (outlet?.textContent) window.__toasts.push(outlet.textContent);
      }
    }).observe(document, { subtree: true, childList: true, characterData: true });
  }`);

/** Returns the texts of all toasts since the page was loaded. */
export const toasts = (page: Page) => page.evaluate(() => window.__toasts);

/** Waits until a toast has contained these words, even if the toast is gone by now. */
export async function waitForToast(page: Page, words: string) {
  await page.waitForFunction(words => window.__toasts.some(text => text.includes(words)), words, { polling: 50 });
}
