import { failureText } from '#/core/state/failureText';

/** "http" means that there was a reply, with any status. The others say why there was none. */
export type OutcomeKind = 'http' | 'error' | 'timeout' | 'abort';

const NO_REPLY_TEXTS = { timeout: '上传超时。', abort: '上传被中断。', error: '上传连接中断。' };

type Circumstances = { status?: number; loaded?: number; total?: number; serverError?: string };

export function musicUploadFailure(kind: OutcomeKind, circumstances: Circumstances): string {
  const { status = 0, loaded = 0, total = 0, serverError = '' } = circumstances;
  if (kind === 'http') return serverError.trim() || `上传失败（HTTP ${status}）`;
  const sent = total ? `${loaded}/${total}` : loaded;
  return `${NO_REPLY_TEXTS[kind]}文件没有传成功，请重新选择后再传（已发出 ${sent} 字节）`;
}

export class UploadError extends Error {
  constructor(
    readonly kind: OutcomeKind,
    circumstances: Circumstances,
    /** True if the file was uploaded, but isn't in the library yet. */
    readonly held = false,
  ) {
    super(musicUploadFailure(kind, circumstances));
  }
}

export const isFileAlreadyUploaded = (failure: unknown) => failure instanceof UploadError && failure.held;

export function uploadFailureText(failure: unknown, fallback: string): string {
  return (
    failureText(failure, fallback) + (isFileAlreadyUploaded(failure) ? ' 文件已经传好，点再试一次即可，不必重选。' : '')
  );
}
