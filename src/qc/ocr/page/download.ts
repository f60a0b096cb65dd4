import { hex } from '#/platform/hex';
import { BASE, type SiteFile } from './siteFiles';

export type Bytes = Uint8Array<ArrayBuffer>;

export const addressOf = (path: string) => new URL(BASE + path, document.baseURI).href;

export async function isGenuine(bytes: Bytes, { sha256 }: SiteFile): Promise<boolean> {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-256', bytes));
  return hex(digest) === sha256;
}

/** Downloads a file completely. The declared length isn't used, because a compressed reply declares too little. */
async function fetchWithProgress(path: string, cache: RequestCache, onBytes?: (count: number) => void): Promise<Bytes> {
  const reply = await fetch(BASE + path, { cache });
  if (!reply.ok || !reply.body) throw new Error(`识别模型下载失败（${reply.status}）`);
  const reader = reply.body.getReader();
  const chunks: Bytes[] = [];
  for (let next = await reader.read(); !next.done; next = await reader.read()) {
    chunks.push(next.value);
    onBytes?.(next.value.length);
  }
  return new Uint8Array(await new Blob(chunks).arrayBuffer());
}

export async function download(file: SiteFile, cache: RequestCache, onBytes?: (count: number) => void): Promise<Bytes> {
  const bytes = await fetchWithProgress(file.path, cache, onBytes);
  if (!(await isGenuine(bytes, file))) throw new Error('识别模型下载有误，请稍后重试');
  return bytes;
}

/** Takes a file from the browser's cache, so that no network is needed. Downloads a damaged file again. */
export const downloadCached = (file: SiteFile) => download(file, 'force-cache').catch(() => download(file, 'reload'));

export const downloadText = async (file: SiteFile) => new TextDecoder().decode(await downloadCached(file));

/** Returns an address from which the browser loads exactly this source code. */
export const scriptAddress = (source: string) => URL.createObjectURL(new Blob([source], { type: 'text/javascript' }));

export async function runScript(file: SiteFile): Promise<void> {
  const script = document.createElement('script');
  script.src = scriptAddress(await downloadText(file));
  await new Promise((resolve, reject) => {
    script.onload = resolve;
    script.onerror = reject;
    document.head.append(script);
  });
}
