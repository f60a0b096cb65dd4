import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import { type Duplex, Readable } from 'node:stream';
import { applyFault, faultRoutes } from './faults';
import { appFile } from './files';
import { createRouter } from './router';
import { FEATURES } from './routes';
import { isOnlyOnSite, sitePage } from './sitePages';

function toRequest(message: IncomingMessage): Request {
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

/** Removes the headers that announce a compressed body, because `fetch` has unpacked it already. */
function withoutCompressionHeaders(reply: Response): Response {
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
 * Creates the stand-in for the remote service. It serves the app, the API and the site's pages from one address. The
 * built app is in the folder `appRoot`. During development, the app comes from the server at `appOrigin` instead.
 */
export function createService({ appRoot, appOrigin }: { appRoot: string; appOrigin?: string }): Server {
  const route = createRouter([faultRoutes, ...FEATURES]);

  async function answer(request: Request): Promise<Response> {
    const { pathname, search } = new URL(request.url);
    const reply = await route(request);
    if (reply) return reply;
    // The site and the app share paths such as "/". Frames, and scripts that ask for HTML, get the site's page.
    const destination = request.headers.get('sec-fetch-dest');
    const fetchesHtml = destination === 'empty' && request.headers.get('accept')?.startsWith('text/html');
    if (destination === 'iframe' || fetchesHtml || isOnlyOnSite(pathname)) return sitePage(pathname);
    return appOrigin
      ? withoutCompressionHeaders(await fetch(`${appOrigin}${pathname}${search}`))
      : appFile(appRoot, pathname);
  }

  const server = createServer(async (message, response) => {
    try {
      const { reply, cutAfter } = await applyFault(message.url ?? '/');
      await send(reply ?? (await answer(toRequest(message))), response, cutAfter);
    } catch (error) {
      if (response.headersSent) {
        response.destroy();
        return;
      }
      response.writeHead(500).end();
      if (!response.destroyed) console.error(error);
    }
  });
  if (appOrigin) server.on('upgrade', (message, socket) => connectToDevServer(message, socket, new URL(appOrigin)));
  return server;
}

/** Connects the browser with the development server, which reloads the page after a change. */
function connectToDevServer({ method, url, rawHeaders }: IncomingMessage, socket: Duplex, { hostname, port }: URL) {
  const devServer = connect(Number(port), hostname);
  const headers = rawHeaders.map((text, index) => (index % 2 ? `${text}\r\n` : `${text}: `)).join('');
  devServer.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
  devServer.pipe(socket).pipe(devServer);
  for (const connection of [devServer, socket]) connection.on('error', () => connection.destroy());
}
