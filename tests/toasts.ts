import type { BrowserContext, Page } from 'playwright-core';

declare global {
  interface Window {
    __toasts: string[];
  }
}

/** A toast is gone after 1.6 s, which a busy machine may let pass between two looks: the page itself notes each. */
export const noteToasts = (context: BrowserContext) =>
  // A text, not a function: the runner's compiler would leave calls to its own helpers in it.
  context.addInitScript(`{
    window.__toasts = [];
    new MutationObserver(changes => {
      for (const { target } of changes) {
        const outlet = (target instanceof Element ? target : target.parentElement)?.closest('[aria-live]');
        if (outlet?.textContent) window.__toasts.push(outlet.textContent);
      }
    }).observe(document, { subtree: true, childList: true, characterData: true });
  }`);

/** What the toasts have said since the page was loaded. */
export const toasts = (page: Page) => page.evaluate(() => window.__toasts);

/** Waits until a toast has said these words, whether or not it is still there. */
export async function told(page: Page, words: string) {
  await page.waitForFunction(words => window.__toasts.some(text => text.includes(words)), words, { polling: 50 });
}
