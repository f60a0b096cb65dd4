import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import { type Duplex, Readable } from 'node:stream';
import { disturb, faultRoutes } from './faults';
import { appFile } from './files';
import { createRouter } from './router';
import { FEATURES } from './routes';
import { viewerRoute } from './sitePages';

function asRequest(message: IncomingMessage): Request {
  const method = message.method ?? 'GET';
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return new Request(`http://${message.headers.host ?? '127.0.0.1'}${message.url ?? '/'}`, {
    method,
    headers: Object.entries(message.headers).flatMap(([name, value]) =>
      value === undefined ? [] : [[name, String(value)] as [string, string]],
    ),
    ...(hasBody ? { body: Readable.toWeb(message) as ReadableStream, duplex: 'half' } : {}),
  } as RequestInit);
}

/** `fetch` unpacks a reply's body but leaves the headers that call it packed. */
function decoded(reply: Response): Response {
  const headers = new Headers(reply.headers);
  for (const name of ['content-encoding', 'content-length', 'transfer-encoding']) headers.delete(name);
  return new Response(reply.body, { status: reply.status, headers });
}

async function send(reply: Response, response: ServerResponse, cutAfter: number | undefined) {
  if (cutAfter === 0) {
    response.destroy();
    return;
  }
  response.writeHead(reply.status, Object.fromEntries(reply.headers));
  let sent = 0;
  for await (const chunk of (reply.body ?? []) as AsyncIterable<Uint8Array>) {
    if (response.destroyed) return;
    const piece = cutAfter === undefined ? chunk : chunk.subarray(0, cutAfter - sent);
    sent += piece.length;
    response.write(piece);
    if (cutAfter !== undefined && sent >= cutAfter) {
      setTimeout(() => response.destroy(), 20);
      return;
    }
  }
  response.end();
}

/**
 * The stand-in for the remote service: the web app, the API and the site's pages from one origin.
 * `appOrigin` names a development server that builds the app on the fly; else `appRoot` holds the built app.
 */
export function createService({ appRoot, appOrigin }: { appRoot: string; appOrigin?: string }): Server {
  const route = createRouter([faultRoutes, ...FEATURES]);

  async function answer(request: Request): Promise<Response> {
    const { pathname, search } = new URL(request.url);
    const reply = await route(request);
    if (reply) return reply;
    // Site and app share paths ("/", "/labs/…"): an embedded frame, or a script that fetches HTML, means the site's page.
    const destination = request.headers.get('sec-fetch-dest');
    const fetchesHtml = destination === 'empty' && request.headers.get('accept')?.startsWith('text/html');
    if (destination === 'iframe' || fetchesHtml) return viewerRoute(pathname);
    return appOrigin ? decoded(await fetch(`${appOrigin}${pathname}${search}`)) : appFile(appRoot, pathname);
  }

  const server = createServer(async (message, response) => {
    try {
      const { reply, cutAfter } = await disturb(message.url ?? '/');
      await send(reply ?? (await answer(asRequest(message))), response, cutAfter);
    } catch (error) {
      if (!response.headersSent) response.writeHead(500).end();
      else response.destroy();
      if (!response.destroyed) console.error(error);
    }
  });
  if (appOrigin) server.on('upgrade', (message, socket) => passOn(message, socket, new URL(appOrigin)));
  return server;
}

/** Live reload speaks to the development server through a socket of its own. */
function passOn({ method, url, rawHeaders }: IncomingMessage, socket: Duplex, { hostname, port }: URL) {
  const bundler = connect(Number(port), hostname);
  const headers = rawHeaders.map((text, index) => (index % 2 ? `${text}\r\n` : `${text}: `)).join('');
  bundler.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
  bundler.pipe(socket).pipe(bundler);
  for (const end of [bundler, socket]) end.on('error', () => end.destroy());
}
