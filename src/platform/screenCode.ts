import type { ScreenCode } from './screenCode.types';

/** On the phone, the code of all screens is loaded from the start. */
export const screenCode: ScreenCode = { async preload() {} };
