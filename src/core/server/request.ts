import { API_BASE } from '#/core/site/addresses';
import { http } from '#/platform/http';
import type { HttpOptions } from '#/platform/http.types';

export const OFFLINE_TEXT = '网络不可用，请检查连接后重试';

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

export type Reply<T> = { status: number; value: T | null };

function parse<T>(text: string): T | null {
  try {
    return JSON.parse(text) as T;
  } catch {
    return null;
  }
}

/** As `request`, with the reply's status. */
export async function exchange<T = unknown>(path: string, options: HttpOptions = {}): Promise<Reply<T>> {
  const headers = {
    Accept: 'application/json',
    ...(typeof options.body === 'string' ? { 'Content-Type': 'application/json' } : {}),
    ...options.headers,
  };

  let status: number;
  let ok: boolean;
  let text: string;
  try {
    const response = await http.fetch(API_BASE + path, { ...options, headers });
    ({ status, ok } = response);
    text = await response.text();
  } catch {
    throw new ApiError(OFFLINE_TEXT, 0);
  }
  const value = parse<T & { error?: unknown }>(text);
  if (ok) return { status, value };
  const error = value?.error;
  throw new ApiError(typeof error === 'string' && error ? error : `请求失败（${status}）`, status);
}

/** Sends one request to the service and gives the reply's JSON value; null when the reply has none. */
export async function request<T = unknown>(path: string, options?: HttpOptions): Promise<T | null> {
  return (await exchange<T>(path, options)).value;
}
