/*
 * Answers requests by comparing method and path with one flat list of patterns, compiled once when
 * the router is created. Entries are tried in the order of the features and of the routes in each,
 * so an earlier route wins over a later one that also fits. The handler gets the decoded
 * parameters together with what `sessionOf` returns.
 */
import { failure } from './replies';
import { sessionOf } from './sessions';
import type { Handler, Routes } from './types';

type Entry = { method: string; pattern: RegExp; handler: Handler };

function compileRoutes(routes: Routes): Entry[] {
  return Object.entries(routes).map(([route, handler]) => {
    const [method = '', path = ''] = route.split(' ');
    // For example, `/posts/:id` becomes `^/posts/(?<id>[^/]+)$`, so a parameter never spans a
    // slash.
    return { method, pattern: new RegExp(`^${path.replace(/:(\w+)/g, '(?<$1>[^/]+)')}$`), handler };
  });
}

function decode(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}

/** Returns a function that answers a request by the first matching route. It returns undefined if no route matches. */
export function createRouter(features: readonly Routes[]) {
  const entries = features.flatMap(compileRoutes);
  return async (request: Request): Promise<Response | undefined> => {
    const url = new URL(request.url);
    for (const { method, pattern, handler } of entries) {
      const match = method === request.method ? pattern.exec(url.pathname) : null;
      if (!match) continue;
      const params = Object.fromEntries(
        Object.entries(match.groups ?? {}).map(([name, value]) => [name, decode(value)]),
      );
      try {
        // Without `await`, a rejected promise from the handler would escape this `catch` and never
        // become the 500 reply.
        return await handler(request, { url, params, ...sessionOf(request) });
      } catch (error) {
        console.error(`${request.method} ${url.pathname}`, error);
        return failure(500, '服务暂时出错，请稍后再试');
      }
    }
    return url.pathname.startsWith('/api/') ? failure(404, '') : undefined;
  };
}
