import type { Page } from 'playwright-core';
import { button } from './screen';

/** Returns a button below a calculator's result, once the page stands still. Otherwise a tap could miss the button. */
export async function resultButton(page: Page, name: string) {
  await button(page, name).scrollIntoViewIfNeeded();
  // Once the page has scrolled to the button, the bar with the short result disappears, and this moves the page.
  await button(page, /查看结果$/).waitFor({ state: 'detached' });
  return button(page, name);
}
