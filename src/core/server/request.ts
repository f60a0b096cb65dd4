import { API_BASE } from '#/core/site/addresses';
import { asRecord, parseJson } from '#/core/state/json';
import { http } from '#/platform/http';
import type { HttpOptions, HttpReply } from '#/platform/http.types';
import { listeners } from '#/platform/listeners';

export const OFFLINE_TEXT = '网络不可用，请检查连接后重试';

const TIMEOUT_MS = 20_000;

/** The service has refused a request because nobody is signed in. */
export const sessionRefused = listeners<void>();

/** A failed call to the service; `message` can be shown as it is. `status` is 0 when no reply came. */
export class ApiError extends Error {
  override name = 'ApiError';

  constructor(
    message: string,
    readonly status: number,
  ) {
    super(message);
  }
}

export interface RequestOptions extends Omit<HttpOptions, 'timeout'> {
  /** Sent as the body; the method is then POST unless another is named. */
  json?: unknown;
  /** For the whole reply; 20 s when absent. */
  timeoutMs?: number;
  /** Said when no whole reply came. */
  offlineText?: string;
  /** Said when the time ran out; when absent, what is said without a network. */
  timeoutText?: string;
  /** Words a refusal. When it is absent or gives nothing: the reply's `error`, else "请求失败（status）". */
  refusalText?: (status: number, reply: unknown) => string;
  /** Whether a reply is a refusal in spite of its good status. */
  refuses?: (reply: unknown) => boolean;
}

/** The `error` text of a reply; empty when it has none. */
export function errorOf(reply: unknown): string {
  const { error } = asRecord(reply);
  return typeof error === 'string' ? error : '';
}

/** The service's whole reply, whatever its status and kind: for texts, pictures and headers. */
export async function exchange(path: string, options: RequestOptions = {}): Promise<HttpReply> {
  const { json, signal, timeoutMs = TIMEOUT_MS, offlineText = OFFLINE_TEXT, timeoutText = offlineText } = options;
  const body = json === undefined ? options.body : JSON.stringify(json);
  try {
    return await http.fetch(API_BASE + path, {
      method: options.method ?? (body === undefined ? 'GET' : 'POST'),
      headers: { ...(typeof body === 'string' && { 'Content-Type': 'application/json' }), ...options.headers },
      body,
      signal,
      timeout: { ms: timeoutMs, until: 'body' },
    });
  } catch (error) {
    throw new ApiError(error instanceof Error && error.name === 'TimeoutError' ? timeoutText : offlineText, 0);
  }
}

/** A ward's network answers with its own sign-in page: the service has heard nothing and says nothing. */
export const isSignInPage = (reply: string) => reply.trimStart().startsWith('<');

/** Sends one request to the service and gives the reply's JSON value, null when it has none. Fails with an `ApiError`. */
export async function request(path: string, options: RequestOptions = {}): Promise<unknown> {
  const reply = await exchange(path, { ...options, headers: { Accept: 'application/json', ...options.headers } });
  const { ok, status } = reply;
  const text = reply.text();
  if (ok && isSignInPage(text)) throw new ApiError(OFFLINE_TEXT, 0);
  if (status === 401) sessionRefused.tell();
  const value = parseJson(text);
  if (ok && !options.refuses?.(value)) return value;
  throw new ApiError(options.refusalText?.(status, value) || errorOf(value) || `请求失败（${status}）`, status);
}
