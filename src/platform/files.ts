import { Directory, File, Paths } from 'expo-file-system';
import type { Files } from './files.types';

function existing(uri: string): File | null {
  const file = new File(uri);
  return file.exists ? file : null;
}

export const files: Files = {
  at(root, ...names) {
    const folder = (root === 'cache' ? Paths.cache : Paths.document).uri.replace(/\/$/, '');
    // biome-ignore lint/style/noRestrictedGlobals: the names are the app's own, or have been made safe
    return [folder, ...names.map(encodeURIComponent)].join('/');
  },
  size: async uri => existing(uri)?.size ?? null,
  readText: async uri => existing(uri)?.text() ?? null,
  readBytes: async uri => existing(uri)?.bytes() ?? null,
  async write(uri, content) {
    const file = new File(uri);
    file.parentDirectory.create({ intermediates: true, idempotent: true });
    if ('base64' in content) await file.write(content.base64, { encoding: 'base64' });
    else await file.write('text' in content ? content.text : content.bytes);
  },
  move: (uri, to) => new File(uri).move(new File(to), { overwrite: true }),
  async remove(uri) {
    existing(uri)?.delete();
  },
  async list(folderUri) {
    const folder = new Directory(folderUri);
    if (!folder.exists) return [];
    return folder.list().flatMap(entry => (entry instanceof File ? [entry.name] : []));
  },
  md5: async uri => existing(uri)?.md5?.toLowerCase() ?? null,
  download(url, uri, onProgress) {
    const file = new File(uri);
    const task = File.createDownloadTask(url, file, {
      onProgress: ({ bytesWritten, totalBytes }) =>
        onProgress({ written: bytesWritten, total: Math.max(0, totalBytes) }),
    });
    async function run() {
      file.parentDirectory.create({ intermediates: true, idempotent: true });
      existing(uri)?.delete();
      try {
        await task.downloadAsync();
        return true;
      } catch (error) {
        if (task.state !== 'cancelled') existing(uri)?.delete();
        throw error;
      }
    }
    // The task itself may stay pending for good once it has been cancelled.
    let stop = (_complete: false) => {};
    const stopped = new Promise<false>(resolve => {
      stop = resolve;
    });
    return {
      finished: Promise.race([run(), stopped]),
      cancel() {
        if (task.state !== 'active') return;
        task.cancel();
        existing(uri)?.delete();
        stop(false);
      },
    };
  },
};
