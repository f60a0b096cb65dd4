import type { Splash } from './splash.types';

export const splash = { keep() {}, hide() {} } satisfies Splash;
