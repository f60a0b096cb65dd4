import type { Http, HttpOptions, HttpReply, HttpStream } from './http.types';

/** If the body of a reply has no time limit, the request ends when no data has arrived for this long. */
const STALLED_MS = 60_000;

const IN_BROWSER = process.env.EXPO_OS === 'web';

const errorNamed = (name: string, message: string) => Object.assign(new Error(message), { name });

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

/** Uses XMLHttpRequest, because `arrayBuffer()` of the phone's `fetch` doesn't fail if the connection breaks. */
function send(url: string, { method = 'GET', headers = {}, body, signal, timeout }: HttpOptions): Promise<HttpReply> {
  const xhr = new XMLHttpRequest();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let abort = () => {};

  return new Promise<HttpReply>((resolve, reject) => {
    const abortWith = (error: Error) => {
      reject(error);
      xhr.abort();
    };
    const restartTimer = (ms: number) => {
      clearTimeout(timer);
      timer = setTimeout(() => abortWith(errorNamed('TimeoutError', 'The request took too long.')), ms);
    };
    const fail = () => reject(errorNamed('NetworkError', 'No whole reply came.'));
    abort = () => abortWith(errorNamed('AbortError', 'The request was aborted.'));
    if (signal?.aborted) return abort();
    signal?.addEventListener('abort', abort);

    // On the phone, the event "load" may also follow a broken connection. But the phone enters the state LOADING only
    // after the whole body has arrived, even an empty one.
    let isBodyWhole = IN_BROWSER;
    const onProgress = () => {
      isBodyWhole ||= xhr.readyState === xhr.LOADING;
      const isReceiving = xhr.readyState === xhr.HEADERS_RECEIVED || xhr.readyState === xhr.LOADING;
      if (isReceiving && timeout.until === 'head') restartTimer(STALLED_MS);
    };
    xhr.addEventListener('readystatechange', onProgress);
    xhr.addEventListener('progress', onProgress);
    xhr.addEventListener('load', () => (isBodyWhole ? resolve(replyOf(xhr)) : fail()));
    for (const failure of ['error', 'timeout', 'abort']) xhr.addEventListener(failure, fail);

    xhr.open(method, url);
    xhr.responseType = 'arraybuffer';
    xhr.withCredentials = true;
    for (const [name, value] of Object.entries(headers)) {
      const isForbidden = IN_BROWSER && name === 'User-Agent';
      if (!isForbidden) xhr.setRequestHeader(name, value);
    }
    restartTimer(timeout.ms);
    xhr.send(body);
  }).finally(() => {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  });
}

/**
 * Uses `fetch`, because it reports an error if the connection breaks in the middle of the reply. On the phone,
 * XMLHttpRequest would report the broken reply as complete.
 */
function stream(...[url, { method = 'POST', headers: extra, body }, onPiece]: Parameters<Http['stream']>): HttpStream {
  // Forbids compression, because the phone would show the text of a compressed reply (Brotli) late. Browsers ignore
  // this header.
  const headers = { ...extra, 'Accept-Encoding': 'identity' };
  const controller = new AbortController();
  const { signal } = controller;
  const received = { status: 0, text: '' };

  async function receive() {
    const reply = await fetch(url, { method, headers, body, signal, credentials: 'include' });
    received.status = reply.status;
    const reader = reply.body?.getReader();
    if (!reader) return;
    const decoder = new TextDecoder();
    for (let next = await reader.read(); !next.done && !signal.aborted; next = await reader.read()) {
      const piece = decoder.decode(next.value, { stream: true });
      received.text += piece;
      onPiece(piece, received.status);
    }
  }

  const ended: HttpStream['ended'] = new Promise(resolve => {
    const endAs = (outcome: 'complete' | 'failed' | 'aborted') => () => resolve({ outcome, ...received });
    // An abort ends the stream at once, because on a phone `reader.read()` may then never return.
    signal.addEventListener('abort', endAs('aborted'));
    receive().then(endAs('complete'), endAs('failed'));
  });
  return { ended, abort: () => controller.abort() };
}

export const http: Http = { fetch: send, stream };
