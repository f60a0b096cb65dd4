/** Requests carry and update the one cookie session that the app shares with its embedded pages. */
export interface Http {
  /**
   * The standard fetch with the session's cookies. Resolves as soon as the response head has arrived, whatever the
   * status; rejects when there is no reply, with an error named "AbortError" after an abort by the caller's signal
   * and "TimeoutError" after a time-out.
   */
  fetch(url: string, options?: HttpOptions): Promise<Response>;
  /** Sends a text and hands on the reply's text while it arrives. */
  stream(url: string, request: HttpStreamRequest, onProgress: (reply: HttpTextReply) => void): HttpStream;
}

export interface HttpOptions {
  method?: string;
  headers?: Record<string, string>;
  body?: string | Uint8Array<ArrayBuffer>;
  signal?: AbortSignal;
  /** Gives up after `ms` without the response head, or (until "body") without the whole body read by then. */
  timeout?: { ms: number; until: 'head' | 'body' };
}

export interface HttpStreamRequest {
  /** POST when absent. */
  method?: string;
  headers?: Record<string, string>;
  body?: string;
}

/** The reply as far as it has arrived: its status (0 before the head) and the whole text so far. */
export interface HttpTextReply {
  status: number;
  text: string;
}

export interface HttpStream {
  /** Never rejects. "failed" means that the connection broke; an error status is a "complete" reply. */
  ended: Promise<HttpTextReply & { outcome: 'complete' | 'failed' | 'aborted' }>;
  abort(): void;
}
