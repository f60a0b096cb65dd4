import type { Browser } from './browser.types';

export const browser = {
  async open(url) {
    window.open(url, '_blank', 'noopener');
  },
} satisfies Browser;
