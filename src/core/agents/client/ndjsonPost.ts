import { errorOf, isSignInPage, OFFLINE_TEXT } from '#/core/server/request';
import { API_BASE } from '#/core/site/addresses';
import { parseJson } from '#/core/state/json';
import { http } from '#/platform/http';
import { NOT_ONLINE_TEXT } from './call';

export type StreamErrorKind = 'server' | 'network' | 'idle' | 'stopped';

/** The failure of a stream; `message` can be shown, a `resumable` answer can be continued. */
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

/** `promise` resolves once the reply is complete. */
export type RunningStream = { promise: Promise<void>; abort: () => void };

/** What stands before the service answers so when the service itself can't be reached. */
const GATEWAY_FAILURES = [502, 503, 504];

type StreamOptions = { idle?: number; timeoutMsg?: string };

/**
 * Posts JSON and hands on each line of the reply, parsed, while it arrives. An error that `onLine` returns becomes the
 * stream's failure once the reply is complete; the last one counts.
 */
export function ndjsonPost(
  path: string,
  body: unknown,
  onLine: (value: unknown) => Error | undefined,
  { idle = 60_000, timeoutMsg = '回答超时，请重试' }: StreamOptions = {},
): RunningStream {
  let failure: Error | undefined;
  const read = lineReader(line => {
    const value = parseJson(line.trim());
    if (value !== null) failure = onLine(value) ?? failure;
  });

  let timer: ReturnType<typeof setTimeout>;
  let timedOut = false;
  const awaitProgress = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      timedOut = true;
      stream.abort();
    }, idle);
  };

  awaitProgress();
  const request = {
    headers: { 'Content-Type': 'application/json', Accept: 'application/x-ndjson, application/json' },
    body: JSON.stringify(body),
  };
  const stream = http.stream(API_BASE + path, request, (piece, status) => {
    awaitProgress();
    if (status === 200) read(piece);
  });

  async function finish() {
    const { outcome, status, text } = await stream.ended;
    clearTimeout(timer);
    if (outcome === 'complete' && status !== 200)
      throw new StreamError(refusal(status, text), GATEWAY_FAILURES.includes(status) ? 'network' : 'server');
    if (status === 200 && isSignInPage(text)) throw new StreamError(OFFLINE_TEXT, 'network');
    // The last line may lack its line feed; of a refusal that broke off, nothing has been read yet.
    read(status === 200 ? '\n' : `${text}\n`);
    if (outcome === 'failed') throw new StreamError(text ? '连接中断，回答没有收完' : OFFLINE_TEXT, 'network');
    if (outcome === 'aborted') {
      throw timedOut ? new StreamError(timeoutMsg, 'idle', true) : new StreamError('回答已停止', 'stopped', true);
    }
    if (failure) throw failure;
  }

  return { promise: finish(), abort: stream.abort };
}

function refusal(status: number, reply: string): string {
  return errorOf(parseJson(reply)) || (status === 404 ? NOT_ONLINE_TEXT : `请求失败（${status}）`);
}

/** Joins pieces of text into lines. Only the new piece is searched: searching a grown text would copy all of it. */
function lineReader(onLine: (line: string) => void) {
  let unfinished = '';
  return (piece: string) => {
    const lines = piece.split('\n');
    lines[0] = unfinished + lines[0];
    unfinished = lines.pop() ?? '';
    for (const line of lines) onLine(line);
  };
}
