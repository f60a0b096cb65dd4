import type { Haptics } from './haptics.types';

export const haptics = { selection() {}, success() {}, warning() {} } satisfies Haptics;
