import { database } from './database.web';
import type { Download, FileContent, Files } from './files.types';

/** Files are records of the page's database under their URI; picked photos and videos are read from where they are. */
const stored = database<Uint8Array<ArrayBuffer>>('files');

async function readBytes(uri: string): Promise<Uint8Array<ArrayBuffer> | null> {
  if (uri.startsWith('file:')) return stored.get(uri);
  return new Uint8Array(await (await fetch(uri)).arrayBuffer());
}

function bytesOf(content: FileContent): Uint8Array<ArrayBuffer> {
  if ('bytes' in content) return content.bytes;
  if ('text' in content) return new TextEncoder().encode(content.text);
  return Uint8Array.from(atob(content.base64), character => character.charCodeAt(0));
}

function download(url: string, uri: string, onProgress: Parameters<Files['download']>[2]): Download {
  const controller = new AbortController();
  async function run() {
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
    await stored.put(uri, new Uint8Array(await new Blob(pieces).arrayBuffer()));
    return true;
  }
  const finished = run().catch(error => {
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
  write: (uri, content) => stored.put(uri, bytesOf(content)),
  async move(uri, to) {
    const bytes = await stored.get(uri);
    if (!bytes) throw new Error(`no file ${uri}`);
    await stored.put(to, bytes);
    await stored.remove(uri);
  },
  remove: stored.remove,
  async list(folderUri) {
    const folder = `${folderUri}/`;
    const names = (await stored.keys(folder)).map(uri => uri.slice(folder.length));
    return names.filter(name => !name.includes('/')).map(decodeURIComponent);
  },
  async md5() {
    throw new Error('The browser installs no packages, and checks none.');
  },
  download,
};
