import type { Page } from 'playwright-core';
import { button } from './screen';

/**
 * Returns a button below a calculator's result, after the page has stopped moving. While the page scrolls there, the
 * bar with the short result disappears and moves the page. A tap in this moment would miss the button.
 */
export async function resultButton(page: Page, name: string) {
  await button(page, name).scrollIntoViewIfNeeded();
  await button(page, /查看结果$/).waitFor({ state: 'detached' });
  return button(page, name);
}
