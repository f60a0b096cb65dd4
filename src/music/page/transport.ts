/*
 * Sends upload requests from the embedded page and turns failed requests, too, into a value, so
 * that callers look at `status` and `kind` instead of catching network errors. Parts and whole
 * files differ in their format and time limit. JSON replies also get an `ok` flag.
 */
import { parseJson } from '#/core/state/json';
import type { SiteReply } from '#/music/upload/completion';
import { isSuccess, type PartOutcome, type PartRequest } from '#/music/upload/direct';

const SECOND = 1000;

/** Never rejects. Sends the session cookie to the site, because this embedded page runs under the site's address. */
function post(url: string, body: XMLHttpRequestBodyInit, timeoutMs: number, headers: Record<string, string> = {}) {
  return new Promise<PartOutcome>(resolve => {
    const request = new XMLHttpRequest();
    request.open('POST', url);
    request.timeout = timeoutMs;
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    // This also runs for statuses such as 404 or 500, so `http` only means that a reply arrived.
    request.onload = () => resolve({ status: request.status, json: parseJson(request.responseText), kind: 'http' });
    for (const kind of ['error', 'timeout', 'abort'] as const) {
      request.addEventListener(kind, () => resolve({ status: 0, json: null, kind }));
    }
    // If `open` or `send` throws, the promise rejects, and the `catch` below turns this into an
    // outcome, too.
    request.send(body);
  }).catch((): PartOutcome => ({ status: 0, json: null, kind: 'error' }));
}

const PART_TIMEOUT_MS = 120 * SECOND;
const WHOLE_FILE_TIMEOUT_MS = 900 * SECOND;

export function postPart(url: string, request: PartRequest): Promise<PartOutcome> {
  if ('body' in request) return post(url, request.body, PART_TIMEOUT_MS, request.headers);
  const { token, key, file } = request.form;
  const form = new FormData();
  form.append('token', token);
  form.append('key', key);
  form.append('file', file, file.name || 'audio');
  // No content type is passed, because the browser must set it together with the boundary of the
  // form.
  return post(url, form, WHOLE_FILE_TIMEOUT_MS);
}

export async function postJson(url: string, json: unknown): Promise<SiteReply> {
  const outcome = await post(url, JSON.stringify(json), 20 * SECOND, { 'Content-Type': 'application/json' });
  return { ...outcome, ok: isSuccess(outcome) };
}
