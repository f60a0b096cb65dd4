import { Readable } from 'node:stream';
import { asRecord } from '#/core/state/json';

export function json(value: unknown, status = 200, headers: Record<string, string> = {}): Response {
  return new Response(JSON.stringify(value), {
    status,
    headers: { 'Content-Type': 'application/json; charset=utf-8', ...headers },
  });
}

export function failure(status: number, error: string): Response {
  return json({ error }, status);
}

export function text(body: string, type: string, headers: Record<string, string> = {}): Response {
  return new Response(body, { headers: { 'Content-Type': `${type}; charset=utf-8`, ...headers } });
}

/** Sends a sound, a video or a picture. A player can ask for a part of it, which is called a range. */
export function mediaReply(request: Request, { mime, bytes }: { mime: string; bytes: Buffer<ArrayBuffer> }): Response {
  const headers = { 'Content-Type': mime, 'Accept-Ranges': 'bytes', 'X-Content-Type-Options': 'nosniff' };
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.get('range') ?? '') ?? [];
  if (!first) return new Response(bytes, { headers });
  const part = bytes.subarray(Number(first), last ? Number(last) + 1 : undefined);
  if (!part.length) return failure(416, '');
  const range = `bytes ${first}-${Number(first) + part.length - 1}/${bytes.length}`;
  return new Response(part, { status: 206, headers: { ...headers, 'Content-Range': range } });
}

/** Sends each event as soon as it comes, as one line of JSON. */
export function eventStream(events: AsyncIterable<unknown>): Response {
  async function* lines() {
    for await (const event of events) yield `${JSON.stringify(event)}\n`;
  }
  const body = Readable.toWeb(Readable.from(lines())) as ReadableStream;
  return new Response(body.pipeThrough(new TextEncoderStream()), {
    headers: { 'Content-Type': 'application/x-ndjson; charset=utf-8', 'Cache-Control': 'no-store' },
  });
}

/** Returns the request's JSON object, or an empty object if it has none. */
export async function bodyOf(request: Request): Promise<Record<string, unknown>> {
  return asRecord(await request.json().catch(() => null));
}
