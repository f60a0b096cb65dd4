/*
 * Hashes with Node's crypto module, so unit tests get real digests.
 */
import { createHash } from 'node:crypto';
import type { Digest } from '#/platform/digest.types';

export const digest: Digest = { sha256: async bytes => createHash('sha256').update(bytes).digest() };
