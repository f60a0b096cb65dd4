/*
 * Returns a fixed empty version and code 0, and asks the browser for nothing.
 */
import type { Build } from './build.types';

export const build: Build = { installedVersion: () => ({ version: '', code: 0 }) };
