import { API_BASE } from '#/core/site/addresses';
import { http } from '#/platform/http';
import { ApiError, exchange, OFFLINE_TEXT } from './request';

async function send<T>(method: string, path: string, body?: unknown): Promise<T | null> {
  const { status, value } = await exchange<T & { ok?: unknown; error?: unknown }>(path, {
    method,
    body: JSON.stringify(body),
  });
  if (value?.ok === false && typeof value.error === 'string' && value.error) throw new ApiError(value.error, status);
  return value;
}

function base64(bytes: Uint8Array): string {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}

/** The console's calls; the service decides by the signed-in doctor what is allowed. */
export const adminApi = {
  get: <T = unknown>(path: string) => send<T>('GET', path),
  post: <T = unknown>(path: string, body: unknown = {}) => send<T>('POST', path, body),
  patch: <T = unknown>(path: string, body: unknown = {}) => send<T>('PATCH', path, body),
  del: <T = unknown>(path: string, body?: unknown) => send<T>('DELETE', path, body),

  /** A picture of the service as a data URL. */
  async dataUrl(path: string): Promise<string> {
    let response: Response;
    let bytes: Uint8Array;
    try {
      response = await http.fetch(API_BASE + path);
      bytes = new Uint8Array(await response.arrayBuffer());
    } catch {
      throw new ApiError(OFFLINE_TEXT, 0);
    }
    if (!response.ok) throw new ApiError('二维码获取失败', response.status);
    const type = response.headers.get('Content-Type')?.split(';')[0]?.trim() || 'image/png';
    return `data:${type};base64,${base64(bytes)}`;
  },
};
