import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { http } from './http';
import type { HttpOptions } from './http.types';

/** The phone's XMLHttpRequest, played by hand. */
class PlayedRequest extends EventTarget {
  static latest: PlayedRequest;
  HEADERS_RECEIVED = 2;
  LOADING = 3;
  readyState = 1;
  status = 200;
  response: ArrayBuffer | null = null;
  abort = vi.fn();
  open() {}
  send() {
    PlayedRequest.latest = this;
  }
  tell(event: string, readyState = this.readyState) {
    this.readyState = readyState;
    this.dispatchEvent(new Event(event));
  }
  head = () => this.tell('readystatechange', 2);
  whole(text: string) {
    this.response = new TextEncoder().encode(text).buffer;
    this.tell('readystatechange', 3);
    this.tell('load', 4);
  }
}

function ask(until: HttpOptions['timeout']['until'], signal?: AbortSignal) {
  const outcome = http.fetch('/dose', { timeout: { ms: 1000, until }, signal }).then(
    reply => reply.text(),
    (error: Error) => error.name,
  );
  return { outcome, request: PlayedRequest.latest };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('XMLHttpRequest', PlayedRequest);
});
afterEach(() => void vi.useRealTimers());

it.each(['error', 'load'])('fails when the body breaks off, which the phone reports as "%s"', async event => {
  const { outcome, request } = ask('body');
  request.head();
  request.tell(event, 4);
  expect(await outcome).toBe('NetworkError');
});

it.each([
  ['head', false],
  ['body', true],
] as const)('gives up waiting for the %s', async (until, headCame) => {
  const { outcome, request } = ask(until);
  if (headCame) request.head();
  vi.advanceTimersByTime(1000);
  expect(await outcome).toBe('TimeoutError');
  expect(request.abort).toHaveBeenCalled();
});

it('lets a body take its time once the head is there, as long as it keeps coming', async () => {
  const [slow, stalled] = [ask('head'), ask('head')];
  slow.request.head();
  stalled.request.head();
  vi.advanceTimersByTime(50_000);
  slow.request.tell('progress');
  vi.advanceTimersByTime(50_000);
  slow.request.whole('最大剂量 10 mg');
  expect([await slow.outcome, await stalled.outcome]).toEqual(['最大剂量 10 mg', 'TimeoutError']);
});

it("tells the caller's abort from a time-out", async () => {
  const controller = new AbortController();
  const { outcome } = ask('body', controller.signal);
  controller.abort();
  expect([await outcome, await ask('body', controller.signal).outcome]).toEqual(['AbortError', 'AbortError']);
});

it.each(['complete', 'failed'])(
  'streams a character that is cut between two pieces whole, and ends %s',
  async outcome => {
    const bytes = new TextEncoder().encode('血钾');
    const chunks = [bytes.subarray(0, 4), bytes.subarray(4)];
    const body = new ReadableStream(
      {
        pull(stream) {
          if (chunks.length > 0) stream.enqueue(chunks.shift());
          else if (outcome === 'complete') stream.close();
          else stream.error(new Error('cut'));
        },
      },
      { highWaterMark: 0 },
    );
    const fetch = vi.fn(async () => new Response(body));
    vi.stubGlobal('fetch', fetch);
    const pieces: string[] = [];
    const { ended } = http.stream('https://site.test/ask', {}, piece => pieces.push(piece));
    expect(await ended).toEqual({ outcome, status: 200, text: '血钾' });
    expect(pieces).toEqual(['血', '钾']);
    const headers = { 'Accept-Encoding': 'identity' };
    expect(fetch).toHaveBeenCalledWith('https://site.test/ask', expect.objectContaining({ headers }));
  },
);
