import { asRecord } from '#/core/state/json';
import { ApiError, errorTextOf, fetchReply, request } from './request';

/** Long enough for a request that starts a crawler or a language model, because the service answers only afterwards. */
const CHANGE_TIMEOUT_MS = 180_000;

const send = (method: string, path: string, json?: unknown) =>
  request(path, {
    method,
    json,
    timeoutMs: method === 'GET' ? undefined : CHANGE_TIMEOUT_MS,
    refuses: reply => asRecord(reply).ok === false && errorTextOf(reply) !== '',
  });

function toBase64(bytes: Uint8Array): string {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return btoa(text);
}

/** Requests of the staff console. The service checks whether the signed-in doctor may make them. */
export const adminApi = {
  get: (path: string) => send('GET', path),
  post: (path: string, body: unknown = {}) => send('POST', path, body),
  patch: (path: string, body: unknown = {}) => send('PATCH', path, body),
  del: (path: string, body?: unknown) => send('DELETE', path, body),

  /** Loads a picture and returns it as a data URL. */
  async dataUrl(path: string): Promise<string> {
    const reply = await fetchReply(path);
    if (!reply.ok) throw new ApiError('二维码获取失败', reply.status);
    const type = reply.header('Content-Type')?.split(';')[0]?.trim() || 'image/png';
    return `data:${type};base64,${toBase64(reply.bytes)}`;
  },
};
