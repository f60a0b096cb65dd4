import { digest } from '#/platform/digest';
import { hex } from '#/platform/hex';
import { canonicalJson } from './canonicalJson';

export type Bytes = Uint8Array<ArrayBuffer>;

/** True for the name of a blob: the SHA-256 hash of its bytes, in lower-case hex digits. */
export const isHash = (name: unknown): name is string => typeof name === 'string' && /^[0-9a-f]{64}$/.test(name);

export const sha256 = async (bytes: Bytes) => hex(await digest.sha256(bytes));

export const canonicalBytes = (value: unknown): Bytes => new TextEncoder().encode(canonicalJson(value));

export const jsonOf = (bytes: Bytes): unknown => JSON.parse(new TextDecoder().decode(bytes));
