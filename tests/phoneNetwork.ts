/** The site that the phone's bundle is built for, see scripts/steps.mjs. */
const SITE = 'https://site.test';

/** Where the stand-in listens, and the session that the phone holds with it. */
export type Service = { address: string; cookie?: string };

type Head = { method: string; headers: [string, string][] };
type Body = { string?: string; base64?: string };
type Emit = (event: string, values: unknown[]) => void;

/** Without a service every request fails. */
async function send(service: Service | undefined, url: string, head: Head, body?: string | Uint8Array) {
  if (!service || !url.startsWith(`${SITE}/`)) throw new Error('Unable to resolve host');
  const headers = new Headers(head.headers);
  if (body !== undefined && !headers.has('content-type')) throw new Error('A body needs its content type');
  if (service.cookie) headers.set('cookie', service.cookie);
  // The stand-in shares its paths with the web app, and tells a request for the site's page by this.
  headers.set('sec-fetch-dest', 'empty');
  return fetch(service.address + url.slice(SITE.length), {
    method: head.method,
    headers,
    body: body && Buffer.from(body),
  });
}

const piecesOf = ({ body }: Response) => (body ?? []) as AsyncIterable<Uint8Array>;

/** Android's side of XMLHttpRequest. Like the real one it has no message for a body that breaks off. */
export function networking(emit: Emit, service?: Service) {
  async function receive(id: number, reply: Response, asText: boolean) {
    emit('didReceiveNetworkResponse', [id, reply.status, Object.fromEntries(reply.headers), reply.url]);
    if (!asText) return emit('didReceiveNetworkData', [id, Buffer.from(await reply.arrayBuffer()).toString('base64')]);
    const decoder = new TextDecoder();
    for await (const piece of piecesOf(reply))
      emit('didReceiveNetworkIncrementalData', [id, decoder.decode(piece, { stream: true }), -1, -1]);
  }

  return {
    sendRequest(method: string, url: string, id: number, headers: Head['headers'], data: Body, type: string) {
      const end = (message: string | null) => emit('didCompleteNetworkResponse', [id, message]);
      const body = data.base64 === undefined ? data.string : Buffer.from(data.base64, 'base64');
      send(service, url, { method, headers }, body).then(
        async reply => {
          await receive(id, reply, type === 'text').catch(() => {});
          end(null);
        },
        failure => end(failure.message),
      );
    },
  };
}

/** Android's side of `fetch`, as far as a streamed reply needs it. */
export function fetching(service?: Service) {
  class NativeResponse {
    reply!: Response;
    listeners = new Map<string, (value?: unknown) => void>();
    addListener(event: string, listener: (value?: unknown) => void) {
      this.listeners.set(event, listener);
    }
    get status() {
      return this.reply.status;
    }
    async startStreaming() {
      const tell = (event: string, value?: unknown) => this.listeners.get(event)?.(value);
      const pump = async () => {
        for await (const piece of piecesOf(this.reply)) tell('didReceiveResponseData', piece);
      };
      pump().then(
        () => tell('didComplete'),
        () => tell('didFailWithError', ''),
      );
      return null;
    }
  }

  class NativeRequest {
    constructor(readonly response: NativeResponse) {}
    async start(url: string, head: Head, body: Uint8Array | null) {
      this.response.reply = await send(service, url, head, body ?? undefined);
    }
    cancel() {}
  }

  return { NativeResponse, NativeRequest };
}
