import { asRecord, asText } from '#/core/state/json';
import { clamp } from '#/core/values/numbers';
import { type OutcomeKind, UploadError } from './failure';

const MIB = 1024 * 1024;
export const MUSIC_MAX_BYTES = 48 * MIB;
const BLOCK_BYTES = 4 * MIB;

/** The storage service's refusals that another attempt would not change. */
const rejectStatus = (status: number) => [400, 401, 403, 413, 579, 612, 614].includes(status);

export type MusicUploadTicket = { token: string; key: string; uploadHost: string; chunkSize?: number };

export type PartRequest =
  | { headers: Record<string, string>; body: ArrayBuffer | string }
  | { form: { token: string; key: string; file: File } };

/** `status` is 0 when no reply came, `json` null when the reply has none. */
export type PartOutcome = { status: number; json: unknown; kind: OutcomeKind };

type Upload = MusicUploadTicket & {
  file: File;
  retries?: number;
  post: (url: string, request: PartRequest) => Promise<PartOutcome>;
  onProgress: (sent: number, total: number) => void;
};

type Block = { offset: number; size: number };

export function planBlocks(size: number, chunkSize?: number): Block[] {
  const step = clamp(Math.floor(chunkSize || BLOCK_BYTES), 1, BLOCK_BYTES);
  return Array.from({ length: Math.ceil(size / step) }, (_, index) => ({
    offset: index * step,
    size: Math.min(step, size - index * step),
  }));
}

export const urlsafeBase64Ascii = (text: string) =>
  btoa(text).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');

export const isSuccess = ({ status }: Pick<PartOutcome, 'status'>) => status >= 200 && status < 300;

const ctxOf = (outcome: PartOutcome) => (isSuccess(outcome) ? asText(asRecord(outcome.json).ctx) : '');

function rejectError({ status, json }: PartOutcome, loaded: number, total: number) {
  const { error, message } = asRecord(json);
  const reason = asText(error) || asText(message);
  return new UploadError('http', { status, loaded, total, serverError: reason && `七牛拒绝：${reason}` });
}

function transportError({ kind }: PartOutcome, loaded: number, total: number) {
  return new UploadError(kind === 'http' ? 'error' : kind, { loaded, total });
}

/** The first outcome that is `enough`, else the last one. A refusal throws, and so ends the whole upload. */
async function attempt(
  { file, retries = 2 }: Upload,
  sent: number,
  send: () => Promise<PartOutcome>,
  enough: (outcome: PartOutcome) => unknown = isSuccess,
): Promise<PartOutcome> {
  for (let left = retries; ; left--) {
    const outcome = await send();
    if (rejectStatus(outcome.status)) throw rejectError(outcome, sent, file.size);
    if (enough(outcome) || left <= 0) return outcome;
  }
}

const headersOf = ({ token }: Upload, type: string) => ({ Authorization: `UpToken ${token}`, 'Content-Type': type });

async function postBlock(upload: Upload, { offset, size }: Block) {
  const body = await upload.file.slice(offset, offset + size).arrayBuffer();
  const headers = headersOf(upload, 'application/octet-stream');
  return upload.post(`${upload.uploadHost}/mkblk/${size}`, { headers, body });
}

function postMkfile(upload: Upload, contexts: readonly string[]) {
  const url = `${upload.uploadHost}/mkfile/${upload.file.size}/key/${urlsafeBase64Ascii(upload.key)}`;
  return upload.post(url, { headers: headersOf(upload, 'text/plain'), body: contexts.join(',') });
}

async function uploadForm(upload: Upload) {
  const { file, token, key, uploadHost, post, onProgress } = upload;
  const outcome = await attempt(upload, 0, () => post(`${uploadHost}/`, { form: { token, key, file } }));
  if (!isSuccess(outcome)) throw transportError(outcome, 0, file.size);
  onProgress(file.size, file.size);
}

/** Sends a file to the storage service block by block, or as one form when not even the first block gets through. */
export async function uploadMusicDirect(upload: Upload): Promise<void> {
  const { size } = upload.file;
  if (!size) throw new Error('请选择音频文件');
  if (size > MUSIC_MAX_BYTES) throw new Error('音频不能超过 48MB');
  if (!/^https:\/\//i.test(upload.uploadHost)) throw new Error('上传地址不是 HTTPS');

  const contexts: string[] = [];
  for (const block of planBlocks(size, upload.chunkSize)) {
    const outcome = await attempt(upload, block.offset, () => postBlock(upload, block), ctxOf);
    if (!ctxOf(outcome)) {
      if (block.offset === 0) return uploadForm(upload);
      throw transportError(outcome, block.offset, size);
    }
    contexts.push(ctxOf(outcome));
    upload.onProgress(block.offset + block.size, size);
  }
  const assembly = await attempt(upload, size, () => postMkfile(upload, contexts));
  if (!isSuccess(assembly)) throw transportError(assembly, size, size);
}
