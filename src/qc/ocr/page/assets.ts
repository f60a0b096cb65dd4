import { type Bytes, download, isGenuine } from './download';
import { modelStore } from './modelStore';
import { ASSET_VER, ASSETS } from './siteFiles';

export type Progress = (label: string, progress: number) => void;

type Name = keyof typeof ASSETS;

const NAMES = Object.keys(ASSETS) as Name[];
const keyOf = (name: Name) => `${ASSET_VER}:${name}`;
const sizeOf = (names: readonly Name[]) => names.reduce((sum, name) => sum + ASSETS[name].size, 0);
const megabytes = (size: number) => Math.round(size / 1048576);

export const LOCAL_OCR_MB = megabytes(sizeOf(NAMES));

export async function localOcrCached(): Promise<boolean> {
  const keys = await modelStore.keys();
  return NAMES.every(name => keys.includes(keyOf(name)));
}

/** Reads a file for text recognition from the browser's storage. A damaged copy counts as missing. */
async function readStored(name: Name): Promise<Bytes | undefined> {
  const record = await modelStore.get(keyOf(name));
  const bytes = record ? new Uint8Array(record as ArrayBuffer) : undefined;
  return bytes && (await isGenuine(bytes, ASSETS[name])) ? bytes : undefined;
}

/** Returns a function that adds up the bytes of all downloads, and reports each new per cent of the progress. */
function downloadProgress(totalBytes: number, onProgress: Progress) {
  const label = `首次下载识别模型（约 ${megabytes(totalBytes)} MB，只需一次，之后不再下载）`;
  let receivedBytes = 0;
  let reportedFraction = 0;
  onProgress(label, 0);
  return (byteCount: number) => {
    receivedBytes += byteCount;
    const fraction = Math.min(0.95, receivedBytes / totalBytes);
    if (fraction - reportedFraction < 0.01) return;
    reportedFraction = fraction;
    onProgress(label, fraction);
  };
}

/** Loads the files for text recognition from the browser's storage. Downloads and stores the files that are missing. */
export async function loadAssets(onProgress: Progress): Promise<Record<Name, Bytes>> {
  const files = {} as Record<Name, Bytes>;
  const missing: Name[] = [];
  for (const name of NAMES) {
    const bytes = await readStored(name);
    if (bytes) files[name] = bytes;
    else missing.push(name);
  }
  if (missing.length === 0) {
    onProgress('读取本机已存的识别模型（不耗流量）', 0.9);
    return files;
  }

  navigator.storage?.persist?.().catch(() => false);
  const onBytes = downloadProgress(sizeOf(missing), onProgress);
  await Promise.all(
    missing.map(async name => {
      files[name] = await download(ASSETS[name], 'no-store', onBytes);
      await modelStore.put(keyOf(name), files[name].buffer);
    }),
  );
  const isOutdated = (key: string) => !key.startsWith(`${ASSET_VER}:`);
  for (const key of await modelStore.keys()) if (isOutdated(key)) await modelStore.remove(key);
  return files;
}
