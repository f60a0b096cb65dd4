import { errorTextOf, isNetworkSignInPage, OFFLINE_TEXT } from '#/core/server/request';
import { API_BASE } from '#/core/site/addresses';
import { parseJson } from '#/core/state/json';
import { http } from '#/platform/http';
import { NOT_ONLINE_TEXT } from './call';

export type StreamErrorKind = 'server' | 'network' | 'idle' | 'stopped';

/** The failure of a stream. Its `message` can be shown to the doctor. A `resumable` answer can be continued. */
export class StreamError extends Error {
  override name = 'StreamError';

  constructor(
    message: string,
    readonly kind: StreamErrorKind,
    readonly resumable = false,
  ) {
    super(message);
  }
}

/** `promise` resolves when the reply is complete, and rejects if the stream fails or is stopped. */
export type RunningStream = { promise: Promise<void>; abort: () => void };

/** The statuses that a gateway sends if it can't reach the service. */
const GATEWAY_ERROR_STATUSES = [502, 503, 504];

type StreamOptions = { idleMs?: number; timeoutMsg?: string };

/** An error that doesn't stop the stream. When the reply is complete, the stream fails with the last such error. */
export type ErrorAtEnd = Error;

/** Posts JSON and calls `onLine` with each parsed line of the reply as it arrives. */
export function ndjsonPost(
  path: string,
  body: unknown,
  onLine: (value: unknown) => ErrorAtEnd | undefined,
  { idleMs = 60_000, timeoutMsg = '回答超时，请重试' }: StreamOptions = {},
): RunningStream {
  let failure: Error | undefined;
  const readLines = lineReader(line => {
    const value = parseJson(line.trim());
    if (value !== null) failure = onLine(value) ?? failure;
  });

  let timer: ReturnType<typeof setTimeout>;
  let timedOut = false;
  const restartTimer = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      timedOut = true;
      stream.abort();
    }, idleMs);
  };

  restartTimer();
  const request = {
    headers: { 'Content-Type': 'application/json', Accept: 'application/x-ndjson, application/json' },
    body: JSON.stringify(body),
  };
  const stream = http.stream(API_BASE + path, request, (piece, status) => {
    restartTimer();
    if (status === 200) readLines(piece);
  });

  async function finish() {
    const { outcome, status, text } = await stream.ended;
    clearTimeout(timer);
    if (outcome === 'complete' && status !== 200)
      throw new StreamError(refusalText(status, text), GATEWAY_ERROR_STATUSES.includes(status) ? 'network' : 'server');
    if (status === 200 && isNetworkSignInPage(text)) throw new StreamError(OFFLINE_TEXT, 'network');
    // Reads the last line, which may have no line feed. With a status other than 200, nothing has been read until now.
    readLines(status === 200 ? '\n' : `${text}\n`);
    if (outcome === 'failed') throw new StreamError(text ? '连接中断，回答没有收完' : OFFLINE_TEXT, 'network');
    if (outcome === 'aborted') {
      throw timedOut ? new StreamError(timeoutMsg, 'idle', true) : new StreamError('回答已停止', 'stopped', true);
    }
    if (failure) throw failure;
  }

  return { promise: finish(), abort: stream.abort };
}

function refusalText(status: number, reply: string): string {
  return errorTextOf(parseJson(reply)) || (status === 404 ? NOT_ONLINE_TEXT : `请求失败（${status}）`);
}

/** Joins pieces of text into lines. Splits only the new piece, because the whole text may be long. */
function lineReader(onLine: (line: string) => void) {
  let unfinishedLine = '';
  return (piece: string) => {
    const lines = piece.split('\n');
    lines[0] = unfinishedLine + lines[0];
    unfinishedLine = lines.pop() ?? '';
    for (const line of lines) onLine(line);
  };
}
