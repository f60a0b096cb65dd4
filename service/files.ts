import { readFile } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';

const TYPES: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

export const typeOfFile = (path: string) => TYPES[extname(path)] ?? 'application/octet-stream';

/** Returns a file of the built web app. Any other path gets the app's page, which then shows the right screen. */
export async function appFile(root: string, path: string): Promise<Response> {
  const file = resolve(root, `.${path}`);
  const isFileOfApp = extname(path) !== '' && file.startsWith(resolve(root) + sep);
  if (!isFileOfApp) {
    return new Response(await readFile(join(root, 'index.html')), {
      headers: { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-cache' },
    });
  }
  const body = await readFile(file).catch(() => null);
  if (!body) return new Response('Not found', { status: 404 });
  // The browser may keep these files for good, because their names change with their content.
  const neverChanges = path.startsWith('/_expo/') || path.startsWith('/assets/');
  const cache = neverChanges ? 'max-age=31536000, immutable' : 'no-cache';
  return new Response(body, { headers: { 'Content-Type': typeOfFile(path), 'Cache-Control': cache } });
}
