import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { DOUBLE_TAP_MS } from '#/core/controls/doubleTap';

// Finds and taps what a doctor sees. Earlier screens stay in the page, but hidden, and these functions ignore them.

type Words = string | RegExp;

export const visibleText = (page: Page, words: Words) => page.getByText(words).filter({ visible: true });

export const waitForText = (page: Page, words: Words) => visibleText(page, words).first().waitFor();

/** Waits until the text is gone. Not for a text that must never appear: while the screen loads, no text is there. */
export const waitUntilGone = (page: Page, words: Words) => expect.poll(() => visibleText(page, words).count()).toBe(0);

/** `name` is the whole name of the button, or a pattern. */
export const button = (page: Page, name: Words) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** `label` is the whole label of the field, but without the unit or remark that may follow. */
export const field = (page: Page, label: string) =>
  page
    .getByLabel(new RegExp(`^${label}(?:[ (]|$)`))
    .filter({ visible: true })
    .first();

/** Waits a moment and taps. Without the wait, the app would take two taps for a double tap and ignore the second. */
export async function tap(control: Locator) {
  await control.page().waitForTimeout(DOUBLE_TAP_MS + 50);
  await control.click();
}

/** Taps the last button with this name. If a sheet is open, that is the sheet's button. */
export const press = (page: Page, name: Words) => tap(button(page, name).last());

export const clipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText());
