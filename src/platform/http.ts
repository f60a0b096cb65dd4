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

/**
 * Not an XMLHttpRequest: the phone's tells a text that broke off between two pieces as a whole one. The reader of
 * `fetch`, unlike its `text()`, fails on both platforms.
 */
function stream(...[url, { method = 'POST', headers: given, body }, onPiece]: Parameters<Http['stream']>): HttpStream {
  // Else the phone offers Brotli too, whose decoder there holds the pieces back. Browsers ignore this.
  const headers = { ...given, 'Accept-Encoding': 'identity' };
  const controller = new AbortController();
  const { signal } = controller;
  const soFar = { status: 0, text: '' };

  async function receive() {
    const reply = await fetch(url, { method, headers, body, signal, credentials: 'include' });
    soFar.status = reply.status;
    const reader = reply.body?.getReader();
    if (!reader) return;
    const decoder = new TextDecoder();
    for (let next = await reader.read(); !next.done && !signal.aborted; next = await reader.read()) {
      const piece = decoder.decode(next.value, { stream: true });
      soFar.text += piece;
      onPiece(piece, soFar.status);
    }
  }

  const ended: HttpStream['ended'] = new Promise(resolve => {
    const endAs = (outcome: 'complete' | 'failed' | 'aborted') => () => resolve({ outcome, ...soFar });
    // The phone's reader may stay pending after an abort.
    signal.addEventListener('abort', endAs('aborted'));
    receive().then(endAs('complete'), endAs('failed'));
  });
  return { ended, abort: () => controller.abort() };
}

export const http: Http = { fetch: send, stream };
