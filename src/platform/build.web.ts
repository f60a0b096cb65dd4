import type { Build } from './build.types';

export const build = { installed: () => ({ version: '', code: 0 }) } satisfies Build;
