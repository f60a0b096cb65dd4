import type { Page } from 'playwright-core';
import { button } from './screen';

/**
 * A button of a tool's result, once it lies still. The strip that stands in for the result leaves when the page has
 * scrolled there, and the page moves with it: between a click's down and up, that would lose the press.
 */
export async function resultButton(page: Page, name: string) {
  await button(page, name).scrollIntoViewIfNeeded();
  await button(page, /查看结果$/).waitFor({ state: 'detached' });
  return button(page, name);
}
