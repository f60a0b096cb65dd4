import type { Http, HttpOptions, HttpReply, HttpStream, HttpStreamRequest } from '#/platform/http.types';

/**
 * The network in memory that unit tests get in place of `#/platform/http`. The test sets the answers:
 *
 *     import { network } from './http';
 *     beforeEach(() => network.reset());
 *     network.answer = request => ({ status: 200, body: { items: [] } });
 *     expect(network.requests[0]).toMatchObject({ url: '…/api/posts', method: 'GET' });
 *
 * If `answer` throws, the network has failed. If it never settles, the request ends by a time-out or an abort. For a
 * streamed reply, the test sends each piece itself:
 *
 *     const stream = network.streams[0]!;
 *     stream.arrive('{"type":"delta"}\n');   // then stream.complete() or stream.fail()
 */
export const network = {
  requests: [] as SentRequest[],
  streams: [] as FakeStream[],
  answer: failWithoutAnswer as (request: SentRequest) => Answer | Promise<Answer>,
  reset() {
    network.requests = [];
    network.streams = [];
    network.answer = failWithoutAnswer;
  },
};

export interface SentRequest extends HttpOptions {
  url: string;
  method: string;
}

export interface Answer {
  /** 200 when absent. */
  status?: number;
  /** Texts and bytes are sent unchanged, anything else as JSON. */
  body?: unknown;
  headers?: Record<string, string>;
}

export interface FakeStream extends HttpStreamRequest {
  url: string;
  aborted: boolean;
  /** Sends the next piece of the reply. The status is 200 if absent. */
  arrive(text: string, status?: number): void;
  complete(status?: number): void;
  fail(): void;
}

function failWithoutAnswer(request: SentRequest): never {
  throw new Error(`no answer set for ${request.method} ${request.url}`);
}

function errorNamed(name: string): Error {
  return Object.assign(new Error(name), { name });
}

function textOf(body: unknown): string {
  if (typeof body === 'string') return body;
  return body == null ? '' : JSON.stringify(body);
}

async function send(url: string, options: HttpOptions): Promise<HttpReply> {
  const request = { method: 'GET', ...options, url };
  network.requests.push(request);
  const { signal, timeout } = options;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const abortOrTimeout = new Promise<never>((_, reject) => {
    const abort = () => reject(errorNamed('AbortError'));
    if (signal?.aborted) abort();
    signal?.addEventListener('abort', abort, { once: true });
    timer = setTimeout(() => reject(errorNamed('TimeoutError')), timeout.ms);
  });
  try {
    const answer = (async () => network.answer(request))();
    const { status = 200, body, headers } = await Promise.race([abortOrTimeout, answer]);
    const bytes = body instanceof Uint8Array ? new Uint8Array(body) : new TextEncoder().encode(textOf(body));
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
  const fakeStream: FakeStream = {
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
  network.streams.push(fakeStream);
  const abort = () => {
    fakeStream.aborted = true;
    end('aborted');
  };
  return { ended, abort };
}

export const http: Http = { fetch: send, stream };
