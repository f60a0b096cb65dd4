import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { files } from '#/platform/files';
import type { FileContent } from '#/platform/files.types';
import { type Bytes, isHash } from './blobs';

/** Where a client keeps what it has accepted. What is missing reads as null. */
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

/** Whoever goes on after a failure can tell by this whether the phone was at fault or the site. */
export const countFailedWrites = () => failedWrites;

/** A stored blob is trusted by its name, so a file gets its name only once it is whole. */
async function writeWhole(uri: string, content: FileContent) {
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
  setText: (key, text) => writeWhole(textFile(key), { text }),
  getBlob: hash => files.readBytes(blobFolder(hash)),
  putBlob: (hash, bytes) => writeWhole(blobFolder(hash), { bytes }),
  deleteBlob: hash => files.remove(blobFolder(hash)),
  listBlobs: async () => (await files.list(blobFolder())).filter(isHash),
};
