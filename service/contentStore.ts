import { createHash, generateKeyPairSync, sign } from 'node:crypto';
import { canonicalJson } from '#/square/offline/canonicalJson';

const hashOf = (bytes: Uint8Array) => createHash('sha256').update(bytes).digest('hex');

/** Publishes content for the app's offline store, and signs it with a new key. */
export function createContentStore() {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const spki = publicKey.export({ type: 'spki', format: 'der' });
  /** All published contents by hash. Old ones stay, because a phone may still have an old list of contents. */
  const blobs = new Map<string, Uint8Array<ArrayBuffer>>();

  function addBlob(value: unknown) {
    const bytes = new TextEncoder().encode(canonicalJson(value));
    const h = hashOf(bytes);
    blobs.set(h, bytes);
    return { h, s: bytes.length };
  }

  function signed<Content extends object>(content: Content) {
    const value = sign('sha256', Buffer.from(canonicalJson(content)), { key: privateKey, dsaEncoding: 'ieee-p1363' });
    const sig = {
      alg: 'ES256',
      pub: spki.toString('base64'),
      value: value.toString('base64'),
      kid: hashOf(spki).slice(0, 8),
    };
    return { ...content, sig };
  }

  /** Publishes the imaging agent's knowledge articles. `items` contains them by id. */
  function publish(items: Readonly<Record<string, unknown>>, issuedAt: number) {
    const rows = Object.entries(items).map(([id, item]) => {
      const { h, s } = addBlob(item);
      return [`kb:imaging:${id}`, [h, s, '', 'application/json'] as const] as const;
    });
    const entries = Object.fromEntries(rows);
    const section = { ...addBlob({ entries }), n: rows.length };
    const content = {
      v: 1,
      version: section.h.slice(0, 8),
      buildId: 'demo',
      issuedAt,
      sections: { 'kb-imaging': section },
      packs: { 'kb-imaging': addBlob({ items }) },
    };
    return { entries, content, manifest: signed(content) };
  }

  return { blobs, publish, signed };
}
