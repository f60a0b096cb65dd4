/*
 * Checks how requests end when replies are late, broken, cancelled or cut into pieces. The tests
 * of `http.fetch` replace XMLHttpRequest with a fake whose events they fire by hand, and use fake
 * timers, so no real time passes. The test of `http.stream` replaces the global `fetch` with one
 * that returns a prepared body.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { http } from './http';
import type { HttpOptions } from './http.types';

/** A fake XMLHttpRequest. The test fires its events, as the phone would. */
class FakeRequest extends EventTarget {
  static latest: FakeRequest;
  HEADERS_RECEIVED = 2;
  LOADING = 3;
  readyState = 1;
  status = 200;
  response: ArrayBuffer | null = null;
  abort = vi.fn();
  open() {}
  /**
   * `http.fetch` reaches `send` before it returns, so `sendRequest` finds its own request in
   * `latest` straight afterwards. If the signal is already aborted, `send` isn't called and
   * `latest` still holds an older request.
   */
  send() {
    FakeRequest.latest = this;
  }
  fire(event: string, readyState = this.readyState) {
    this.readyState = readyState;
    this.dispatchEvent(new Event(event));
  }
  receiveHead = () => this.fire('readystatechange', 2);
  receiveBody(text: string) {
    this.response = new TextEncoder().encode(text).buffer;
    this.fire('readystatechange', 3);
    this.fire('load', 4);
  }
}

function sendRequest(until: HttpOptions['timeout']['until'], signal?: AbortSignal) {
  // Turns a rejection into the error's name, so that `outcome` always resolves and can be compared
  // directly.
  const outcome = http.fetch('/dose', { timeout: { ms: 1000, until }, signal }).then(
    reply => reply.text(),
    (error: Error) => error.name,
  );
  return { outcome, request: FakeRequest.latest };
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('XMLHttpRequest', FakeRequest);
});
afterEach(() => void vi.useRealTimers());

it.each(['error', 'load'])('a request fails if the connection breaks off during the reply: event %s', async event => {
  // The ready state jumps from 2 to 4 and never passes LOADING (3), so even the event "load" must
  // count as a broken reply.
  const { outcome, request } = sendRequest('body');
  request.receiveHead();
  request.fire(event, 4);
  expect(await outcome).toBe('NetworkError');
});

it.each([
  ['head', false],
  ['body', true],
] as const)('a request fails after its time limit if a part of the reply is missing: %s', async (until, hasHead) => {
  const { outcome, request } = sendRequest(until);
  // With "body", the arrival of the head must not restart the limit, so the request still fails
  // after 1000 ms.
  if (hasHead) request.receiveHead();
  vi.advanceTimersByTime(1000);
  expect(await outcome).toBe('TimeoutError');
  expect(request.abort).toHaveBeenCalled();
});

it('a slow reply may take longer than the time limit as long as data keeps arriving', async () => {
  // The head replaces the limit of 1000 ms by 60 seconds without data. The progress at 50 seconds
  // moves the slow request's end to 110 seconds, so its body at 100 seconds is in time. The
  // stalled request ends at 60 seconds.
  const [slow, stalled] = [sendRequest('head'), sendRequest('head')];
  slow.request.receiveHead();
  stalled.request.receiveHead();
  vi.advanceTimersByTime(50_000);
  slow.request.fire('progress');
  vi.advanceTimersByTime(50_000);
  slow.request.receiveBody('最大剂量 10 mg');
  expect([await slow.outcome, await stalled.outcome]).toEqual(['最大剂量 10 mg', 'TimeoutError']);
});

it('a request that the app has cancelled is not reported as a time-out', async () => {
  const controller = new AbortController();
  const { outcome } = sendRequest('body', controller.signal);
  controller.abort();
  // The second request starts with a signal that is already aborted, and must fail without being
  // sent.
  expect([await outcome, await sendRequest('body', controller.signal).outcome]).toEqual(['AbortError', 'AbortError']);
});

it.each(['complete', 'failed'])('Chinese characters stay readable if a reply arrives in pieces: %s', async outcome => {
  const bytes = new TextEncoder().encode('血钾');
  // Each character takes three bytes. The first chunk ends with the first byte of the second
  // character, which the decoder must hold back until the rest arrives.
  const chunks = [bytes.subarray(0, 4), bytes.subarray(4)];
  // With a high-water mark of 0, the stream pulls a chunk only when it is read. Otherwise it would
  // pull ahead, and the error would discard chunks still in the queue.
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
});
