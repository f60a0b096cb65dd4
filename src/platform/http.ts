import type { Http, HttpOptions, HttpReply, HttpStream } from './http.types';

/** A body without a time limit is given up when nothing of it has come for so long. */
const STALLED_MS = 60_000;

const IN_BROWSER = process.env.EXPO_OS === 'web';

const named = (name: string, message: string) => Object.assign(new Error(message), { name });

function replyOf(xhr: XMLHttpRequest): HttpReply {
  const { status } = xhr;
  const bytes = new Uint8Array(xhr.response ?? 0);
  return {
    status,
    ok: status >= 200 && status < 300,
    header: name => xhr.getResponseHeader(name),
    bytes,
    text: () => new TextDecoder().decode(bytes),
  };
}

/** Not `fetch`: the phone's hands over a body that broke off as if it were whole. Bytes arrive whole or not at all. */
function send(url: string, { method = 'GET', headers = {}, body, signal, timeout }: HttpOptions): Promise<HttpReply> {
  const xhr = new XMLHttpRequest();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let abort = () => {};

  return new Promise<HttpReply>((resolve, reject) => {
    const stop = (error: Error) => {
      reject(error);
      xhr.abort();
    };
    const allow = (ms: number) => {
      clearTimeout(timer);
      timer = setTimeout(() => stop(named('TimeoutError', 'The request took too long.')), ms);
    };
    const fail = () => reject(named('NetworkError', 'No whole reply came.'));
    abort = () => stop(named('AbortError', 'The request was aborted.'));
    if (signal?.aborted) return abort();
    signal?.addEventListener('abort', abort);

    // The phone reports a break for which it has no message as a load. Only a whole body, also an empty one, is "loading" there.
    let bodyCame = IN_BROWSER;
    const onLife = () => {
      bodyCame ||= xhr.readyState === xhr.LOADING;
      const receiving = xhr.readyState === xhr.HEADERS_RECEIVED || xhr.readyState === xhr.LOADING;
      if (receiving && timeout.until === 'head') allow(STALLED_MS);
    };
    xhr.addEventListener('readystatechange', onLife);
    xhr.addEventListener('progress', onLife);
    xhr.addEventListener('load', () => (bodyCame ? resolve(replyOf(xhr)) : fail()));
    for (const failure of ['error', 'timeout', 'abort']) xhr.addEventListener(failure, fail);

    xhr.open(method, url);
    xhr.responseType = 'arraybuffer';
    xhr.withCredentials = true;
    for (const [name, value] of Object.entries(headers)) {
      if (!(IN_BROWSER && name === 'User-Agent')) xhr.setRequestHeader(name, value);
    }
    allow(timeout.ms);
    xhr.send(body);
  }).finally(() => {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  });
}

/** An XMLHttpRequest tells of every piece of text and of an abort in the same way on the phone and in the browser. */
function stream(...[url, request, onProgress]: Parameters<Http['stream']>): HttpStream {
  const xhr = new XMLHttpRequest();
  const soFar = () => ({ status: xhr.status, text: xhr.responseText ?? '' });
  const ended: HttpStream['ended'] = new Promise(resolve => {
    // An aborted request forgets what had arrived, so the last text is kept here.
    let latest = { status: 0, text: '' };
    xhr.onprogress = () => {
      latest = soFar();
      onProgress(latest);
    };
    xhr.onload = () => resolve({ outcome: 'complete', ...soFar() });
    xhr.onerror = () => resolve({ outcome: 'failed', ...latest });
    xhr.ontimeout = xhr.onerror;
    xhr.onabort = () => resolve({ outcome: 'aborted', ...latest });
  });
  xhr.open(request.method ?? 'POST', url);
  xhr.withCredentials = true;
  for (const [name, value] of Object.entries(request.headers ?? {})) xhr.setRequestHeader(name, value);
  xhr.send(request.body);
  return { ended, abort: () => xhr.abort() };
}

export const http: Http = { fetch: send, stream };
