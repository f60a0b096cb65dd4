/*
 * Passes both calls to the browser's clipboard, whose promises reject if it denies access.
 */
import type { Clipboard } from './clipboard.types';

export const clipboard: Clipboard = {
  read: () => navigator.clipboard.readText(),
  write: text => navigator.clipboard.writeText(text),
};
