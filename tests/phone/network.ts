/*
 * Passes the app's requests to `send` and brings the replies back in two ways: as global events
 * with the whole body at once, or piece by piece to the listeners of a response object. Each wait
 * for the service goes through `stopClockFor`, so the app's own timeouts can't run out meanwhile.
 */
import { stopClockFor } from './clock';

type Head = { method: string; headers: [string, string][] };
type Body = { string?: string; base64?: string };

/** `read` returns the next piece of the body, and undefined at its end. It rejects if the connection breaks. */
export type Reply = { status: number; headers: [string, string][]; read: () => Promise<Uint8Array | undefined> };
export type Send = (url: string, head: Head, body?: string | Uint8Array) => Promise<Reply>;
export type Emit = (event: string, values: unknown[]) => void;

async function receive(reply: Reply, onPiece: (piece: Uint8Array) => void) {
  // Only undefined ends the loop: an empty piece is still an object and counts as true.
  for (let piece = await stopClockFor(reply.read()); piece; piece = await stopClockFor(reply.read())) onPiece(piece);
}

/**
 * `btoa` takes one character per byte: 72 and 105 become "Hi" and then "SGk=".
 */
const base64 = (bytes: number[]) => btoa(bytes.map(byte => String.fromCharCode(byte)).join(''));
const bytesOf = (text: string) => Uint8Array.from(atob(text), character => character.charCodeAt(0));

/** Replaces the native part of XMLHttpRequest in tests. As on a phone, a reply that breaks off looks complete. */
export function networkModule(emit: Emit, send: Send) {
  async function answer(id: number, reply: Reply) {
    const finalUrl = '';
    emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), finalUrl]);
    const bytes: number[] = [];
    // If a read fails, the data event below is skipped, and the app gets only the status and the
    // end.
    await receive(reply, piece => bytes.push(...piece));
    emit('didReceiveNetworkData', [id, base64(bytes)]);
  }

  return {
    sendRequest(method: string, url: string, id: number, headers: Head['headers'], data: Body) {
      const end = (error: string | null) => emit('didCompleteNetworkResponse', [id, error]);
      const endAsIfComplete = () => end(null);
      const body = data.base64 === undefined ? data.string : bytesOf(data.base64);
      // The app gets its answer through events with this `id`. Only a failure of `send` itself
      // reaches it as an error.
      stopClockFor(send(url, { method, headers }, body)).then(
        reply => answer(id, reply).then(endAsIfComplete, endAsIfComplete),
        failure => end(failure.message),
      );
    },
  };
}

/** Replaces the native part of `fetch` in tests, but only for replies that arrive in pieces. */
export function fetchModule(send: Send) {
  class NativeResponse {
    reply!: Reply;
    listeners = new Map<string, (value?: unknown) => void>();
    addListener(event: string, listener: (value?: unknown) => void) {
      // Keeps one listener per event; a second one replaces the first.
      this.listeners.set(event, listener);
    }
    get status() {
      return this.reply.status;
    }
    async startStreaming() {
      const notify = (event: string, value?: unknown) => this.listeners.get(event)?.(value);
      // Not awaited, so the app can go on while the pieces arrive.
      receive(this.reply, piece => notify('didReceiveResponseData', piece)).then(
        () => notify('didComplete'),
        () => notify('didFailWithError', ''),
      );
      const bytesBeforeStreaming = null;
      return bytesBeforeStreaming;
    }
  }

  class NativeRequest {
    constructor(readonly response: NativeResponse) {}
    async start(url: string, head: Head, body: Uint8Array | null) {
      // Has to finish before `status` or `startStreaming` is used, because both read this reply.
      this.response.reply = await stopClockFor(send(url, head, body ?? undefined));
    }
    cancel() {}
  }

  return { NativeResponse, NativeRequest };
}
