import type { Http, HttpOptions, HttpReply, HttpStream, HttpStreamRequest } from '#/platform/http.types';

/**
 * The network that unit tests get for `#/platform/http`:
 *
 *     import { network } from './http';
 *     beforeEach(() => network.reset());
 *     network.answer = request => ({ status: 200, body: { items: [] } });
 *     expect(network.requests[0]).toMatchObject({ url: '…/api/posts', method: 'GET' });
 *
 * An `answer` that throws is a network failure; one that never settles ends by a time-out or an abort. A streamed
 * reply is played by hand:
 *
 *     const stream = network.streams[0]!;
 *     stream.arrive('{"type":"delta"}\n');   // then stream.complete() or stream.fail()
 */
export const network = {
  requests: [] as SentRequest[],
  streams: [] as PlayedStream[],
  answer: noAnswer as (request: SentRequest) => Answer | Promise<Answer>,
  reset() {
    network.requests = [];
    network.streams = [];
    network.answer = noAnswer;
  },
};

export interface SentRequest extends HttpOptions {
  url: string;
  method: string;
}

export interface Answer {
  /** 200 when absent. */
  status?: number;
  /** A text or bytes as they are; anything else goes as JSON. */
  body?: unknown;
  headers?: Record<string, string>;
}

export interface PlayedStream extends HttpStreamRequest {
  url: string;
  aborted: boolean;
  /** More text of the reply; the status is 200 unless given. */
  arrive(text: string, status?: number): void;
  complete(status?: number): void;
  fail(): void;
}

function noAnswer(request: SentRequest): never {
  throw new Error(`no answer set for ${request.method} ${request.url}`);
}

function named(name: string): Error {
  return Object.assign(new Error(name), { name });
}

async function send(url: string, options: HttpOptions): Promise<HttpReply> {
  const request = { method: 'GET', ...options, url };
  network.requests.push(request);
  const { signal, timeout } = options;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stopped = new Promise<never>((_, reject) => {
    const abort = () => reject(named('AbortError'));
    if (signal?.aborted) abort();
    signal?.addEventListener('abort', abort, { once: true });
    timer = setTimeout(() => reject(named('TimeoutError')), timeout.ms);
  });
  try {
    const { status = 200, body, headers } = await Promise.race([stopped, (async () => network.answer(request))()]);
    const text = typeof body === 'string' ? body : body == null ? '' : JSON.stringify(body);
    const bytes = body instanceof Uint8Array ? new Uint8Array(body) : new TextEncoder().encode(text);
    return {
      status,
      ok: status >= 200 && status < 300,
      header: name => new Headers(headers).get(name),
      bytes,
      text: () => new TextDecoder().decode(bytes),
    };
  } finally {
    clearTimeout(timer);
  }
}

function stream(...[url, request, onPiece]: Parameters<Http['stream']>): HttpStream {
  const reply = { status: 0, text: '' };
  let end: (outcome: 'complete' | 'failed' | 'aborted') => void = () => undefined;
  const ended: HttpStream['ended'] = new Promise(resolve => {
    end = outcome => resolve({ outcome, ...reply });
  });
  const played: PlayedStream = {
    ...request,
    url,
    aborted: false,
    arrive(text, status = 200) {
      reply.status = status;
      reply.text += text;
      onPiece(text, status);
    },
    complete(status = 200) {
      reply.status = status;
      end('complete');
    },
    fail: () => end('failed'),
  };
  network.streams.push(played);
  const abort = () => {
    played.aborted = true;
    end('aborted');
  };
  return { ended, abort };
}

export const http: Http = { fetch: send, stream };
