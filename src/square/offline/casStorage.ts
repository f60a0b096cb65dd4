import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { files } from '#/platform/files';
import type { FileContent } from '#/platform/files.types';
import { type Bytes, isHash } from './blobs';

/** Stores downloaded files (blobs) by hash, and texts by key. Reading something that isn't stored gives null. */
export interface CasStorage {
  getText(key: string): Promise<string | null>;
  setText(key: string, text: string): Promise<void>;
  getBlob(hash: string): Promise<Bytes | null>;
  putBlob(hash: string, bytes: Bytes): Promise<void>;
  deleteBlob(hash: string): Promise<void>;
  listBlobs(): Promise<string[]>;
}

const textFile = (key: string) => files.at('documents', 'cas', 'meta', encodeUrlPart(key));
const blobFolder = (...hash: string[]) => files.at('documents', 'cas', 'blob', ...hash);

let failedWrites = 0;

/** If this number grows during a failed update, the phone's storage has caused the failure, and not the site. */
export const countFailedWrites = () => failedWrites;

/** Writes to a temporary file and then renames it. Stored blobs aren't checked again, so none may be half written. */
async function writeWholeFile(uri: string, content: FileContent) {
  const unfinished = `${uri}.part`;
  try {
    await files.write(unfinished, content);
    await files.move(unfinished, uri);
  } catch {
    failedWrites++;
    await files.remove(unfinished).catch(() => {});
    throw new Error(NOT_SAVED_TEXT);
  }
}

export const fileStorage: CasStorage = {
  getText: key => files.readText(textFile(key)),
  setText: (key, text) => writeWholeFile(textFile(key), { text }),
  getBlob: hash => files.readBytes(blobFolder(hash)),
  putBlob: (hash, bytes) => writeWholeFile(blobFolder(hash), { bytes }),
  deleteBlob: hash => files.remove(blobFolder(hash)),
  listBlobs: async () => (await files.list(blobFolder())).filter(isHash),
};
