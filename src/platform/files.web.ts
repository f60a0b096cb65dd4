/*
 * Keeps files as byte arrays in the browser's database, under the URIs that `at` builds. Folders
 * don't exist on their own: they are only prefixes of these keys, which `list` searches. Reading a
 * URI that doesn't start with "file:" goes to `fetch` instead. A download gathers the whole reply
 * in memory and stores it at the end, so a connection that breaks leaves the old content in place.
 */
import { database } from './database.web';
import type { Download, FileContent, Files } from './files.types';

/** The app's own files, by URI. Photos and videos that the user picked aren't in here, but have their own address. */
const storedFiles = database<Uint8Array<ArrayBuffer>>('files');

async function readBytes(uri: string): Promise<Uint8Array<ArrayBuffer> | null> {
  if (uri.startsWith('file:')) return storedFiles.get(uri);
  return new Uint8Array(await (await fetch(uri)).arrayBuffer());
}

function bytesOf(content: FileContent): Uint8Array<ArrayBuffer> {
  if ('bytes' in content) return content.bytes;
  if ('text' in content) return new TextEncoder().encode(content.text);
  // `atob` returns one character for each byte, with a code from 0 to 255.
  return Uint8Array.from(atob(content.base64), character => character.charCodeAt(0));
}

function download(url: string, uri: string, onProgress: Parameters<Files['download']>[2]): Download {
  const controller = new AbortController();
  async function receive() {
    const reply = await fetch(url, { signal: controller.signal, credentials: 'include' });
    if (!reply.ok || !reply.body) throw new Error(`download ended with status ${reply.status}`);
    const total = Number(reply.headers.get('content-length') ?? 0);
    const pieces: Uint8Array<ArrayBuffer>[] = [];
    let written = 0;
    const reader = reply.body.getReader();
    for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
      pieces.push(piece.value);
      written += piece.value.length;
      onProgress({ written, total });
    }
    await storedFiles.put(uri, new Uint8Array(await new Blob(pieces).arrayBuffer()));
    return true;
  }
  const finished = receive().catch(error => {
    // An abort makes the pending fetch or read reject, which counts as a cancel here and not as a
    // failure.
    if (controller.signal.aborted) return false;
    throw error;
  });
  return { finished, cancel: () => controller.abort() };
}

export const files: Files = {
  at: (root, ...names) => ['file://', root, ...names.map(encodeURIComponent)].join('/'),
  size: async uri => (await readBytes(uri))?.length ?? null,
  async readText(uri) {
    const bytes = await readBytes(uri);
    return bytes && new TextDecoder().decode(bytes);
  },
  readBytes,
  write: (uri, content) => storedFiles.put(uri, bytesOf(content)),
  async move(uri, newUri) {
    const bytes = await storedFiles.get(uri);
    if (!bytes) throw new Error(`no file ${uri}`);
    // Stores the copy first, so that a failed write leaves the file under its old URI.
    await storedFiles.put(newUri, bytes);
    await storedFiles.remove(uri);
  },
  remove: storedFiles.remove,
  async list(folderUri) {
    const folder = `${folderUri}/`;
    const names = (await storedFiles.keys(folder)).map(uri => uri.slice(folder.length));
    return names.filter(name => !name.includes('/')).map(decodeURIComponent);
  },
  async md5() {
    throw new Error('The browser installs no packages, and checks none.');
  },
  download,
};
