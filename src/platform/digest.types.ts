/** Hashing by the system: the phone's JavaScript engine needs seconds for what this does in a moment. */
export interface Digest {
  sha256(bytes: Uint8Array<ArrayBuffer>): Promise<Uint8Array>;
}
