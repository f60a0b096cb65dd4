import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';

const CHUNKS = '/_expo/static/js/web';

const FIRST_ROUTES = ['./_layout.tsx', './(tabs)/_layout.tsx', './(tabs)/index.tsx'];

/** In characters. Screens share so many small files that a slow network would take longer to ask for them than to send them. */
const SMALL = 16_000;

/** React Native's for the browser. */
const SYSTEM_FONTS = "-apple-system,BlinkMacSystemFont,'Segoe UI',Roboto,Helvetica,Arial,sans-serif";

/** The weights and sizes of the first screen's texts. */
const FIRST_FONTS = [
  '800 23px',
  '700 17px',
  '700 15px',
  '600 15px',
  '400 13.5px',
  '600 13px',
  '400 12.5px',
  '600 10.5px',
];

const shortHash = content => createHash('sha256').update(content).digest('hex').slice(0, 12);

/** Makes the app that was exported to `folder` start sooner, and start without a network. */
export function finishWebPage(folder) {
  const page = join(folder, 'index.html');
  const exported = readFileSync(page, 'utf8');
  writeFileSync(page, withOfflineCopy(withFontsOpened(withFirstScreen(exported, folder)), folder));
}

function replaced(html, part, replacement) {
  const changed = html.replace(part, replacement);
  if (changed === html) throw new Error(`The exported page has no ${part}`);
  return changed;
}

/**
 * The layouts and the first tab come with the page. Asked for one after the other, each would cost a round trip, and
 * React holds a screen that had to be waited for back for 0.3 s. They go into one file with the bundler's runtime, which
 * the browser reads side by side with the entry.
 */
function withFirstScreen(html, folder) {
  const read = path => readFileSync(join(folder, path), 'utf8');
  const [runtime, entry] = [...html.matchAll(/<script src="([^"]*)"/g)].map(([, path]) => path);
  const [, modules, start] = /^(.*?)((?:\s*__r\(\d+\);)+)\s*$/s.exec(read(entry));
  const shared = readdirSync(join(folder, CHUNKS))
    .filter(name => name.startsWith('__shared-'))
    .map(name => `${CHUNKS}/${name}`);
  const small = shared.filter(path => read(path).length < SMALL);
  const joined = [...new Set([...filesFor(FIRST_ROUTES, modules), ...small])];
  const first = [...[runtime, ...joined].map(read), markLoaded(joined)].join('\n');
  for (const path of [runtime, entry, ...joined]) rmSync(join(folder, path));

  // Libraries try what a browser may refuse, and for the line numbers of a refusal Chromium reads the whole script that is
  // running once more. So the calls that start the app stand alone.
  const tags = Object.entries({ first, entry: modules, start }).map(([name, code]) => {
    const path = `${CHUNKS}/${name}-${shortHash(code)}.js`;
    writeFileSync(join(folder, path), code);
    return `<script src="${path}" defer></script>`;
  });
  return replaced(html, /(<script src=[^>]*><\/script>)+/, tags.join(''));
}

/**
 * What the entry lists for these routes. Its line reads `"./music.tsx":{…r(d[1])(d[37],d.paths)}…` and ends with
 * `{"0":12,…,"37":345,"paths":{"345":["/_expo/…"]}}`.
 */
function filesFor(routes, entry) {
  const list = entry.split('\n').find(line => line.includes(`"${routes[0]}":`));
  const { paths, ...ids } = JSON.parse(/\{"0":.*\}(?=\);$)/.exec(list)[0]);
  const idOf = route => ids[/d\[(\d+)\],d\.paths/.exec(list.split(`"${route}":`)[1])[1]];
  return routes.flatMap(route => paths[idOf(route)]);
}

/** The code that tells the bundler's runtime that these files are there, or it would ask for them. */
const markLoaded = paths => `for (const path of ${JSON.stringify(paths)})
  (globalThis.__expo_chunk_completion__ ??= new Set()).add(new URL(path, document.baseURI).href);`;

/** Unseen lines, which the app replaces: the browser opens its Chinese and emoji fonts while it waits for the code. */
function withFontsOpened(html) {
  const lines = FIRST_FONTS.map(
    font => `<div style="visibility:hidden;white-space:pre-wrap;font:${font} ${SYSTEM_FONTS}">🩺 字，A · 1</div>`,
  );
  return replaced(html, '<div id="root">', root => root + lines.join(''));
}

/** Adds the service worker that lets the browser open the built app without a network. */
function withOfflineCopy(html, folder) {
  const files = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => `/${relative(folder, join(entry.parentPath, entry.name))}`);
  const worker = readFileSync(new URL('serviceWorker.js', import.meta.url), 'utf8');
  writeFileSync(
    join(folder, 'serviceWorker.js'),
    `const VERSION = '${shortHash(html)}';\nconst FILES = ${JSON.stringify(files)};\n${worker}`,
  );
  const register = "addEventListener('load', () => navigator.serviceWorker?.register('/serviceWorker.js'))";
  return replaced(html, '</body>', end => `<script>${register}</script>${end}`);
}
