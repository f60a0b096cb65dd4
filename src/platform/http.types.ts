/** Requests carry and update the one cookie session that the app shares with its embedded pages. */
export interface Http {
  /**
   * Resolves with the whole reply, whatever its status. Rejects when there is none or it breaks off, with an error
   * named "AbortError" after an abort by the caller's signal and "TimeoutError" after a time-out.
   */
  fetch(url: string, options: HttpOptions): Promise<HttpReply>;
  /** Sends a text and hands on the reply's text piece by piece while it arrives. */
  stream(url: string, request: HttpStreamRequest, onPiece: (piece: string, status: number) => void): HttpStream;
}

export interface HttpOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string | Uint8Array<ArrayBuffer>;
  signal?: AbortSignal;
  /**
   * Gives up after `ms` without the whole reply or, until "head", without its head: the body may then take its time
   * for as long as it keeps coming.
   */
  timeout: { ms: number; until: 'head' | 'body' };
}

export interface HttpReply {
  status: number;
  /** The status is a success. */
  ok: boolean;
  header(name: string): string | null;
  bytes: Uint8Array<ArrayBuffer>;
  /** The body as UTF-8. */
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
   * Never rejects. "failed" means that the connection broke; an error status is a "complete" reply. The status is 0
   * when no head came; the text is all that did.
   */
  ended: Promise<{ outcome: 'complete' | 'failed' | 'aborted'; status: number; text: string }>;
  abort(): void;
}
