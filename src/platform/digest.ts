/*
 * Hashes through expo-crypto and wraps the resulting buffer as a byte array.
 */
import * as Crypto from 'expo-crypto';
import type { Digest } from './digest.types';

export const digest: Digest = {
  sha256: async bytes => new Uint8Array(await Crypto.digest(Crypto.CryptoDigestAlgorithm.SHA256, bytes)),
};
