/*
 * Satisfies the interface on the web, where both calls do nothing.
 */
import type { Splash } from './splash.types';

export const splash: Splash = { keep() {}, hide() {} };
