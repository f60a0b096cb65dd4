/** Computes hashes with the system's code, because the same work in JavaScript takes seconds on a phone. */
export interface Digest {
  sha256(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array>;
}
