/*
 * Opens the address in a new tab, which gets no reference back to the app's window.
 */
import type { Browser } from './browser.types';

export const browser: Browser = {
  async open(url) {
    window.open(url, '_blank', 'noopener');
  },
};
