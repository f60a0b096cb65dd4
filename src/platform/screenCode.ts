import type { ScreenCode } from './screenCode.types';

/** The phone's bundle holds every screen. */
export const screenCode: ScreenCode = { async preload() {} };
