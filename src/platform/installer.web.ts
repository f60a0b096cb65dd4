/*
 * Rejects each call, because a throw in an async method becomes a rejection.
 */
import type { Installer } from './installer.types';

export const installer: Installer = {
  async open() {
    throw new Error('The browser installs no packages.');
  },
};
