import { md5 as digest } from '@noble/hashes/legacy.js';
import { hex } from './hex';

/** For the browser, whose own cryptography leaves it out. */
export const md5 = (bytes: Uint8Array): string => hex(digest(bytes));
