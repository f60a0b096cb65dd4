import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import { DOUBLE_TAP_MS } from '#/core/controls/doubleTap';

// What a doctor finds on a screen and does there. The screens below it stay in the page, where nobody sees them.

type Words = string | RegExp;

export const shown = (page: Page, words: Words) => page.getByText(words).filter({ visible: true });

export const reads = (page: Page, words: Words) => shown(page, words).first().waitFor();

/** Waits until the words are gone. What must never have come is looked at once, after what would have come with it. */
export const readsNoMore = (page: Page, words: Words) => expect.poll(() => shown(page, words).count()).toBe(0);

/** By its whole name, or by a pattern. */
export const button = (page: Page, name: Words) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** By its whole label, behind which a unit or a remark may stand. */
export const field = (page: Page, label: string) =>
  page
    .getByLabel(new RegExp(`^${label}(?:[ (]|$)`))
    .filter({ visible: true })
    .first();

/** Taps as a finger would: for a moment after a tap, what comes under it takes none, as if it were a double one. */
export async function tap(control: Locator) {
  await control.page().waitForTimeout(DOUBLE_TAP_MS + 50);
  await control.click();
}

/** Taps the last button of that name, which is the one of a sheet that lies over the others. */
export const press = (page: Page, name: Words) => tap(button(page, name).last());

export const clipboard = (page: Page) => page.evaluate(() => navigator.clipboard.readText());
