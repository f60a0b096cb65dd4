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

/** A damaged copy counts as none. */
async function stored(name: Name): Promise<Bytes | undefined> {
  const record = await modelStore.get(keyOf(name));
  const bytes = record ? new Uint8Array(record as ArrayBuffer) : undefined;
  return bytes && (await isGenuine(bytes, ASSETS[name])) ? bytes : undefined;
}

/** Counts the bytes of several downloads as one, and speaks up once a per cent. */
function downloadProgress(total: number, onProgress: Progress) {
  const label = `首次下载识别模型（约 ${megabytes(total)} MB，只需一次，之后不再下载）`;
  let received = 0;
  let told = 0;
  onProgress(label, 0);
  return (count: number) => {
    received += count;
    const fraction = Math.min(0.95, received / total);
    if (fraction - told < 0.01) return;
    told = fraction;
    onProgress(label, fraction);
  };
}

/** The runtime and the two models: from the page's store, and from the site what is not there. */
export async function loadAssets(onProgress: Progress): Promise<Record<Name, Bytes>> {
  const files = {} as Record<Name, Bytes>;
  const missing: Name[] = [];
  for (const name of NAMES) {
    const bytes = await stored(name);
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
  for (const key of await modelStore.keys()) if (!key.startsWith(`${ASSET_VER}:`)) await modelStore.remove(key);
  return files;
}
