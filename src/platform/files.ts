/*
 * Keeps the app's files in the phone's file system through expo-file-system. Reading, measuring
 * and removing go through `existingFile` first, so a missing file gives null or no action instead
 * of an error. Writing and downloading create the folders beforehand. A download races the
 * system's task against a promise that only `cancel` resolves.
 */
import { Directory, File, Paths } from 'expo-file-system';
import type { Files } from './files.types';

function existingFile(uri: string): File | null {
  const file = new File(uri);
  return file.exists ? file : null;
}

export const files: Files = {
  at(root, ...names) {
    // Drops the trailing slash, so that joining puts exactly one between the parts. Encoding keeps
    // a name such as "a/b" in one part, as "a%2Fb".
    const folder = (root === 'cache' ? Paths.cache : Paths.document).uri.replace(/\/$/, '');
    // biome-ignore lint/style/noRestrictedGlobals: the names are the app's own, or have been made safe
    return [folder, ...names.map(encodeURIComponent)].join('/');
  },
  size: async uri => existingFile(uri)?.size ?? null,
  readText: async uri => existingFile(uri)?.text() ?? null,
  readBytes: async uri => existingFile(uri)?.bytes() ?? null,
  async write(uri, content) {
    const file = new File(uri);
    file.parentDirectory.create({ intermediates: true, idempotent: true });
    if ('base64' in content) await file.write(content.base64, { encoding: 'base64' });
    else await file.write('text' in content ? content.text : content.bytes);
  },
  move: (uri, newUri) => new File(uri).move(new File(newUri), { overwrite: true }),
  async remove(uri) {
    existingFile(uri)?.delete();
  },
  async list(folderUri) {
    const folder = new Directory(folderUri);
    if (!folder.exists) return [];
    return folder.list().flatMap(entry => (entry instanceof File ? [entry.name] : []));
  },
  md5: async uri => existingFile(uri)?.md5?.toLowerCase() ?? null,
  download(url, uri, onProgress) {
    const file = new File(uri);
    const task = File.createDownloadTask(url, file, {
      onProgress: ({ bytesWritten, totalBytes }) =>
        onProgress({ written: bytesWritten, total: Math.max(0, totalBytes) }),
    });
    async function runTask() {
      file.parentDirectory.create({ intermediates: true, idempotent: true });
      existingFile(uri)?.delete();
      try {
        await task.downloadAsync();
        return true;
      } catch (error) {
        // Removes what a failed download has left. After a cancel it leaves the URI alone, because
        // `cancel` has already deleted the file and a later download may be writing there.
        if (task.state !== 'cancelled') existingFile(uri)?.delete();
        throw error;
      }
    }
    // Resolves as soon as the download is cancelled, because the system's own promise may then never settle.
    let reportCancel = (_isComplete: false) => {};
    const cancelled = new Promise<false>(resolve => {
      reportCancel = resolve;
    });
    return {
      finished: Promise.race([runTask(), cancelled]),
      cancel() {
        // A cancel after completion changes nothing, so the finished file stays.
        if (task.state !== 'active') return;
        task.cancel();
        existingFile(uri)?.delete();
        reportCancel(false);
      },
    };
  },
};
