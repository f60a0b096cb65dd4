/*
 * Uploads one audio file to a storage service in blocks, then has the service join them.
 * `uploadMusicDirect` checks the file and the host, sends the planned blocks one after another and
 * collects the context string from each reply. The final mkfile request lists these strings in
 * file order. Storage requests go through `sendWithRetries`, which throws on a refusal but returns
 * the last reply when its tries run out, so callers must check what they get.
 */
import { asRecord, asText } from '#/core/state/json';
import { clamp } from '#/core/values/numbers';
import { type OutcomeKind, UploadError } from './failure';

const MIB = 1024 * 1024;
export const MUSIC_MAX_BYTES = 48 * MIB;
const BLOCK_BYTES = 4 * MIB;

/** True if the storage service would refuse another attempt, too. */
const rejectStatus = (status: number) => [400, 401, 403, 413, 579, 612, 614].includes(status);

export type MusicUploadTicket = { token: string; key: string; uploadHost: string; chunkSize?: number };

export type PartRequest =
  | { headers: Record<string, string>; body: ArrayBuffer | string }
  | { form: { token: string; key: string; file: File } };

/** `status` is 0 if there was no reply. `json` is null if the reply has no JSON. */
export type PartOutcome = { status: number; json: unknown; kind: OutcomeKind };

type Upload = MusicUploadTicket & {
  file: File;
  post: (url: string, request: PartRequest) => Promise<PartOutcome>;
  onProgress: (sent: number, total: number) => void;
};

type Block = { offset: number; size: number };

export function planBlocks(size: number, chunkSize?: number): Block[] {
  // A missing or zero `chunkSize` means 4 MiB, and a larger one is cut to that: 10 MiB with a
  // `chunkSize` of 8 MiB gives blocks of 4, 4 and 2 MiB. The lower bound of 1 keeps the next line
  // from dividing by zero.
  const step = clamp(Math.floor(chunkSize || BLOCK_BYTES), 1, BLOCK_BYTES);
  return Array.from({ length: Math.ceil(size / step) }, (_, index) => ({
    offset: index * step,
    size: Math.min(step, size - index * step),
  }));
}

/**
 * The key `k?>` has the Base64 form `az8+`, which becomes `az8-` here. `btoa` throws on characters
 * above U+00FF.
 */
export const urlsafeBase64Ascii = (text: string) =>
  btoa(text).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');

export const isSuccess = ({ status }: Pick<PartOutcome, 'status'>) => status >= 200 && status < 300;

/**
 * A success without a `ctx` counts as a failed block, because mkfile could not name that block.
 */
const blockContextOf = (outcome: PartOutcome) => (isSuccess(outcome) ? asText(asRecord(outcome.json).ctx) : '');

function rejectError({ status, json }: PartOutcome, loaded: number, total: number) {
  const { error, message } = asRecord(json);
  const reason = asText(error) || asText(message);
  // Without a reason in the reply this stays empty, and the message shows the HTTP status instead.
  return new UploadError('http', { status, loaded, total, serverError: reason && `七牛拒绝：${reason}` });
}

function transportError({ kind }: PartOutcome, loaded: number, total: number) {
  // A reply such as 500 that outlasts the retries becomes "error", so the doctor reads about a
  // lost connection and the bytes sent.
  return new UploadError(kind === 'http' ? 'error' : kind, { loaded, total });
}

/** Repeats a request until the reply is as expected. Returns the last reply. Throws if the service refuses the file. */
async function sendWithRetries(
  { file }: Upload,
  sent: number,
  send: () => Promise<PartOutcome>,
  hasExpectedReply: (outcome: PartOutcome) => unknown = isSuccess,
): Promise<PartOutcome> {
  // Makes three tries at most, without a pause. If `send` itself rejects, there is no retry.
  for (let retriesLeft = 2; ; retriesLeft--) {
    const outcome = await send();
    const isFileRefused = rejectStatus(outcome.status);
    if (isFileRefused) throw rejectError(outcome, sent, file.size);
    if (hasExpectedReply(outcome) || retriesLeft <= 0) return outcome;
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
  const outcome = await sendWithRetries(upload, 0, () => post(`${uploadHost}/`, { form: { token, key, file } }));
  if (!isSuccess(outcome)) throw transportError(outcome, 0, file.size);
  onProgress(file.size, file.size);
}

/** Sends a file to the storage service in blocks. If the first block fails, sends the whole file as one form. */
export async function uploadMusicDirect(upload: Upload): Promise<void> {
  const { size } = upload.file;
  if (!size) throw new Error('请选择音频文件');
  if (size > MUSIC_MAX_BYTES) throw new Error('音频不能超过 48MB');
  // Checked before the first request, because the requests carry the token. Capitals in the scheme
  // are accepted.
  if (!/^https:\/\//i.test(upload.uploadHost)) throw new Error('上传地址不是 HTTPS');

  const contexts: string[] = [];
  for (const block of planBlocks(size, upload.chunkSize)) {
    const outcome = await sendWithRetries(upload, block.offset, () => postBlock(upload, block), blockContextOf);
    if (!blockContextOf(outcome)) {
      // No block has been accepted yet, so the form can start from zero. With its own three tries,
      // that makes up to six requests.
      if (block.offset === 0) return uploadForm(upload);
      throw transportError(outcome, block.offset, size);
    }
    contexts.push(blockContextOf(outcome));
    upload.onProgress(block.offset + block.size, size);
  }
  const assembly = await sendWithRetries(upload, size, () => postMkfile(upload, contexts));
  if (!isSuccess(assembly)) throw transportError(assembly, size, size);
}
