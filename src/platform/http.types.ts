/** All requests use the same login cookies as the app's embedded pages. */
export interface Http {
  /**
   * Resolves with the complete reply, whatever its status. Rejects if no complete reply comes. The error's name is
   * "AbortError" after an abort by the caller's signal, and "TimeoutError" after a time-out.
   */
  fetch(url: string, options: HttpOptions): Promise<HttpReply>;
  /** Sends a text, and calls `onPiece` with each piece of the reply as it arrives. */
  stream(url: string, request: HttpStreamRequest, onPiece: (piece: string, status: number) => void): HttpStream;
}

export interface HttpOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string | Uint8Array<ArrayBuffer>;
  signal?: AbortSignal;
  /**
   * The time limit for the whole reply ("body"), or only for its status and headers ("head"). With "head", the body may
   * take longer, as long as data keeps arriving.
   */
  timeout: { ms: number; until: 'head' | 'body' };
}

export interface HttpReply {
  status: number;
  /** True if the status is from 200 to 299. */
  ok: boolean;
  header(name: string): string | null;
  bytes: Uint8Array<ArrayBuffer>;
  /** The body, read as UTF-8. */
  text(): string;
}

export interface HttpStreamRequest {
  /** POST when absent. */
  method?: string;
  headers?: Record<string, string>;
  body?: string;
}

export interface HttpStream {
  /**
   * Never rejects. "failed" means that the connection broke. A reply with an error status is "complete". `text` is all
   * that arrived, and `status` is 0 if nothing did.
   */
  ended: Promise<{ outcome: 'complete' | 'failed' | 'aborted'; status: number; text: string }>;
  abort(): void;
}
