import {
  asRecord,
  asText,
  asTexts,
  fieldsOf,
  maybe,
  maybeNumber,
  maybeText,
  recordOf,
  tableOf,
} from '#/core/state/json';
import { digest } from '#/platform/digest';
import { hex } from '#/platform/hex';
import { canonicalBytes } from './blobs';

/** A file in the site's list of downloads: `h` is its hash, `n` the number of entries in it, `s` its size in bytes. */
const readListing = recordOf({ h: asText, n: maybeNumber, s: maybeNumber });

export const readManifest = recordOf({
  version: (value: unknown) => value,
  issuedAt: value => (value ? maybeNumber(value) : 0),
  sections: tableOf(readListing),
  packs: tableOf(readListing),
  mirrors: maybe(asTexts),
  sig: fieldsOf({ pub: asText, kid: maybeText }),
});

/** The site's signed list of everything that can be downloaded now. */
export type CasManifest = NonNullable<ReturnType<typeof readManifest>>;

/** Every public key of the type P-256 begins with these bytes (DER format, uncompressed). */
const P256_KEY_PREFIX = '3059301306072a8648ce3d020106082a8648ce3d030107034200';

const fromBase64 = (text: string) => Uint8Array.from(atob(text), character => character.charCodeAt(0));

/** Resolves to true if the manifest has a valid signature of this key. Never rejects. */
export async function verifyManifest(manifest: unknown, publicKeyBase64: string): Promise<boolean> {
  const { v, version, buildId, issuedAt, sections, packs, sig } = asRecord(manifest);
  const { alg, value } = asRecord(sig);
  try {
    const key = fromBase64(publicKeyBase64);
    if (alg !== 'ES256' || !hex(key).startsWith(P256_KEY_PREFIX)) return false;
    const hash = await digest.sha256(canonicalBytes({ v, version, buildId, issuedAt, sections, packs }));
    const { p256 } = await import('@noble/curves/nist.js');
    // `lowS: false` accepts both valid forms of a signature. The site uses either form.
    return p256.verify(fromBase64(asText(value)), hash, key.slice(P256_KEY_PREFIX.length / 2), {
      prehash: false,
      lowS: false,
    });
  } catch {
    return false;
  }
}
