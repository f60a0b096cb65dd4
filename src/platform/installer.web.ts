import type { Installer } from './installer.types';

export const installer = {
  async open() {
    throw new Error('The browser installs no packages.');
  },
} satisfies Installer;
