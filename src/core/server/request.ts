import { API_BASE } from '#/core/site/addresses';
import { asRecord, parseJson } from '#/core/state/json';
import { http } from '#/platform/http';
import type { HttpOptions, HttpReply } from '#/platform/http.types';
import { createListeners } from '#/platform/listeners';

export const OFFLINE_TEXT = '网络不可用，请检查连接后重试';

const TIMEOUT_MS = 20_000;

/** Tells its listeners when the service refuses a request because the doctor is not signed in. */
export const sessionRefused = createListeners<void>();

/** A failed request to the service. `message` can be shown to the doctor. `status` is 0 if no reply came. */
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
  /** The value to send as the body. The method is then POST, unless `method` names another one. */
  json?: unknown;
  /** The longest wait for the whole reply. The default is 20 seconds. */
  timeoutMs?: number;
  /** The error message if no complete reply comes. */
  offlineText?: string;
  /** The error message after the timeout. The default is `offlineText`. */
  timeoutText?: string;
  /** Returns the error message for a refusal. The default is the reply's `error`, or else "请求失败（status）". */
  refusalText?: (status: number, reply: unknown) => string;
  /** Returns true if a reply with a good status is a refusal all the same. */
  refuses?: (reply: unknown) => boolean;
}

export function errorTextOf(reply: unknown): string {
  const { error } = asRecord(reply);
  return typeof error === 'string' ? error : '';
}

/** Sends a request and returns the whole reply, whatever its status. For texts and pictures; use `request` for JSON. */
export async function fetchReply(path: string, options: RequestOptions = {}): Promise<HttpReply> {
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
    const isTimeout = error instanceof Error && error.name === 'TimeoutError';
    throw new ApiError(isTimeout ? timeoutText : offlineText, 0);
  }
}

/** True for an HTML page. A hospital's network sends its own sign-in page instead of the service's reply. */
export const isNetworkSignInPage = (reply: string) => reply.trimStart().startsWith('<');

/** Sends a request and returns the reply's JSON value, or null if there is none. Fails with an `ApiError`. */
export async function request(path: string, options: RequestOptions = {}): Promise<unknown> {
  const reply = await fetchReply(path, { ...options, headers: { Accept: 'application/json', ...options.headers } });
  const { ok, status } = reply;
  const text = reply.text();
  if (ok && isNetworkSignInPage(text)) throw new ApiError(OFFLINE_TEXT, 0);
  if (status === 401) sessionRefused.notify();
  const value = parseJson(text);
  if (ok && !options.refuses?.(value)) return value;
  throw new ApiError(options.refusalText?.(status, value) || errorTextOf(value) || `请求失败（${status}）`, status);
}
