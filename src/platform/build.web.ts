import type { Build } from './build.types';

export const build: Build = { installed: () => ({ version: '', code: 0 }) };
