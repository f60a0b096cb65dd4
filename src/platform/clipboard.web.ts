import type { Clipboard } from './clipboard.types';

export const clipboard = {
  read: () => navigator.clipboard.readText(),
  write: text => navigator.clipboard.writeText(text),
} satisfies Clipboard;
