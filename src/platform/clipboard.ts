/*
 * Passes both calls to expo-clipboard, and turns a false result of a write into a rejection.
 */
import * as Native from 'expo-clipboard';
import type { Clipboard } from './clipboard.types';

export const clipboard: Clipboard = {
  read: () => Native.getStringAsync(),
  async write(text) {
    if (!(await Native.setStringAsync(text))) throw new Error('The clipboard refused the text.');
  },
};
