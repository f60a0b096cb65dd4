/*
 * Implements the file calls on one map from URI to bytes, so a test can fill or inspect `disk`
 * directly. Folders don't exist as entries: they are only prefixes of the URIs. Downloads go
 * through the fake `http` and end up in the same map.
 */
import { createHash } from 'node:crypto';
import type { Files } from '#/platform/files.types';
import { http } from './http';

/**
 * The files in memory that unit tests get in place of `#/platform/files`: bytes by URI. Downloads come from the
 * `network` in ./http.
 *
 *     import { disk } from './files';
 *     beforeEach(() => disk.clear());
 */
export const disk = new Map<string, Uint8Array<ArrayBuffer>>();

async function downloadTo(
  uri: string,
  url: string,
  signal: AbortSignal,
  onProgress: Parameters<Files['download']>[2],
): Promise<boolean> {
  try {
    const reply = await http.fetch(url, { signal, timeout: { ms: 3_600_000, until: 'head' } });
    if (!reply.ok) throw new Error(`download ended with status ${reply.status}`);
    // The whole body is there at once, so progress is reported a single time, already complete.
    const { bytes } = reply;
    disk.set(uri, bytes);
    onProgress({ written: bytes.length, total: bytes.length });
    return true;
  } catch (error) {
    // After a cancel, the error counts as its result: the download resolves to false instead of
    // rejecting.
    if (signal.aborted) return false;
    throw error;
  }
}

export const files: Files = {
  at: (root, ...names) => ['file://', root, ...names.map(encodeURIComponent)].join('/'),
  size: async uri => disk.get(uri)?.length ?? null,
  async readText(uri) {
    const bytes = disk.get(uri);
    return bytes ? new TextDecoder().decode(bytes) : null;
  },
  readBytes: async uri => disk.get(uri) ?? null,
  async write(uri, content) {
    if ('text' in content) disk.set(uri, new TextEncoder().encode(content.text));
    else disk.set(uri, new Uint8Array('bytes' in content ? content.bytes : Buffer.from(content.base64, 'base64')));
  },
  async move(uri, newUri) {
    const bytes = disk.get(uri);
    if (!bytes) throw new Error(`no file ${uri}`);
    disk.set(newUri, bytes);
    disk.delete(uri);
  },
  async remove(uri) {
    disk.delete(uri);
  },
  async list(folderUri) {
    const names = [...disk.keys()].flatMap(uri =>
      uri.startsWith(`${folderUri}/`) ? [uri.slice(folderUri.length + 1)] : [],
    );
    // Leaves out what lies in subfolders, such as `x/y`. Decoding comes last, because a decoded
    // name may itself contain a slash.
    return names.filter(name => !name.includes('/')).map(decodeURIComponent);
  },
  async md5(uri) {
    const bytes = disk.get(uri);
    return bytes ? createHash('md5').update(bytes).digest('hex') : null;
  },
  download(url, uri, onProgress) {
    const controller = new AbortController();
    return { finished: downloadTo(uri, url, controller.signal, onProgress), cancel: () => controller.abort() };
  },
};
