/** Hashes with the system's code. The same work in JavaScript takes seconds on a phone. */
export interface Digest {
  sha256(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array>;
}
