/*
 * Does nothing for each kind of feedback, so callers need no check for the browser.
 */
import type { Haptics } from './haptics.types';

export const haptics: Haptics = { selection() {}, success() {}, warning() {} };
