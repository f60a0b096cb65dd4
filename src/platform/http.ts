import type { Http, HttpOptions, HttpStream } from './http.types';

const BODY_READERS = ['text', 'json', 'arrayBuffer', 'blob'] as const;

function named(name: 'AbortError' | 'TimeoutError', message: string): Error {
  return Object.assign(new Error(message), { name });
}

async function send(url: string, { timeout, signal, ...init }: HttpOptions = {}): Promise<Response> {
  const controller = new AbortController();
  let stopped: Error | null = null;
  const stop = (error: Error) => {
    stopped ??= error;
    controller.abort(stopped);
  };
  const abort = () => stop(named('AbortError', 'The request was aborted.'));
  if (signal?.aborted) abort();
  signal?.addEventListener('abort', abort);
  const timer = timeout && setTimeout(() => stop(named('TimeoutError', 'The request took too long.')), timeout.ms);

  /** The platforms word an abort differently; the caller gets the error that caused it. */
  const settle = async <T>(work: Promise<T>): Promise<T> => {
    try {
      return await work;
    } catch (error) {
      throw stopped ?? error;
    }
  };

  let reply: Response;
  try {
    reply = await settle(fetch(url, { credentials: 'include', ...init, signal: controller.signal }));
  } catch (error) {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
    throw error;
  }
  if (timeout?.until === 'head') clearTimeout(timer);
  for (const name of BODY_READERS) {
    const read = reply[name].bind(reply) as () => Promise<unknown>;
    Object.defineProperty(reply, name, {
      value: () =>
        settle(read()).finally(() => {
          clearTimeout(timer);
          signal?.removeEventListener('abort', abort);
        }),
    });
  }
  return reply;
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
