/*
 * Compares `md5` with Node's digest of random bytes, at lengths around the 64-byte block.
 */
import { createHash, randomBytes } from 'node:crypto';
import { expect, it } from 'vitest';
import { md5 } from './md5';

it.each([0, 1, 55, 56, 63, 64, 65, 100_000])('digests %i bytes', length => {
  const bytes = randomBytes(length);
  expect(md5(bytes)).toBe(createHash('md5').update(bytes).digest('hex'));
});
