import { asRecord } from '#/core/state/json';
import { ApiError, errorOf, exchange, request } from './request';

/** A change may set a crawler or a language model to work before it is answered. */
const CHANGE_TIMEOUT_MS = 180_000;

const send = (method: string, path: string, json?: unknown) =>
  request(path, {
    method,
    json,
    timeoutMs: method === 'GET' ? undefined : CHANGE_TIMEOUT_MS,
    refuses: reply => asRecord(reply).ok === false && errorOf(reply) !== '',
  });

function base64(bytes: Uint8Array): string {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}

/** The console's calls; the service decides by the signed-in doctor what is allowed. */
export const adminApi = {
  get: (path: string) => send('GET', path),
  post: (path: string, body: unknown = {}) => send('POST', path, body),
  patch: (path: string, body: unknown = {}) => send('PATCH', path, body),
  del: (path: string, body?: unknown) => send('DELETE', path, body),

  /** A picture of the service as a data URL. */
  async dataUrl(path: string): Promise<string> {
    const reply = await exchange(path);
    if (!reply.ok) throw new ApiError('二维码获取失败', reply.status);
    const type = reply.header('Content-Type')?.split(';')[0]?.trim() || 'image/png';
    return `data:${type};base64,${base64(reply.bytes)}`;
  },
};
