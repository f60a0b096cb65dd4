import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';

const CHUNK_FOLDER = '/_expo/static/js/web';

const FIRST_SCREEN_ROUTES = ['./_layout.tsx', './(tabs)/_layout.tsx', './(tabs)/index.tsx'];

/** Files with fewer characters are joined, because on a slow network the requests would take longer than the files. */
const SMALL_FILE_LENGTH = 16_000;

/** The app's entry file has modules, and at its end the calls that start the app: "__r(12);__r(0);". */
const ENTRY_FILE = /^(?<appModules>.*?)(?<startCalls>(?:\s*__r\(\d+\);)+)\s*$/s;

/** The fonts that React Native uses in the browser. */
const SYSTEM_FONTS = "-apple-system,BlinkMacSystemFont,'Segoe UI',Roboto,Helvetica,Arial,sans-serif";

const FIRST_SCREEN_FONTS = [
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

/** Changes the exported app in `folder`, so that it starts faster, and also without a network. */
export function finishWebPage(folder) {
  const page = join(folder, 'index.html');
  const exported = readFileSync(page, 'utf8');
  writeFileSync(page, withServiceWorker(withFontTexts(withFirstScreenCode(exported, folder)), folder));
}

function replaceOnce(html, search, replacement) {
  const changed = html.replace(search, replacement);
  if (changed === html) throw new Error(`The exported page has no ${search}`);
  return changed;
}

/** Joins the first screen's code into one file. Loaded one after the other, its files would cost 0.3 s more. */
function withFirstScreenCode(html, folder) {
  const read = path => readFileSync(join(folder, path), 'utf8');
  const [bundlerRuntime, entryFile] = [...html.matchAll(/<script src="([^"]*)"/g)].map(([, path]) => path);
  const { appModules, startCalls } = ENTRY_FILE.exec(read(entryFile)).groups;
  const isSmall = path => read(path).length < SMALL_FILE_LENGTH;
  const joinedFiles = [
    ...new Set([...filesFor(FIRST_SCREEN_ROUTES, appModules), ...filesOfSeveralRoutes(folder).filter(isSmall)]),
  ];
  const firstScreenCode = [...[bundlerRuntime, ...joinedFiles].map(read), codeMarkingAsLoaded(joinedFiles)].join('\n');
  for (const path of [bundlerRuntime, entryFile, ...joinedFiles]) rmSync(join(folder, path));

  // The calls that start the app get a small file of their own. To find the line number of each error during the start,
  // Chromium reads the whole running file again, which takes long for a large file.
  const scriptTags = [
    writeScript(folder, 'first', firstScreenCode),
    writeScript(folder, 'entry', appModules),
    writeScript(folder, 'start', startCalls),
  ];
  return replaceOnce(html, /(<script src=[^>]*><\/script>)+/, scriptTags.join(''));
}

const filesOfSeveralRoutes = folder =>
  readdirSync(join(folder, CHUNK_FOLDER))
    .filter(name => name.startsWith('__shared-'))
    .map(name => `${CHUNK_FOLDER}/${name}`);

function writeScript(folder, name, code) {
  const path = `${CHUNK_FOLDER}/${name}-${shortHash(code)}.js`;
  writeFileSync(join(folder, path), code);
  return `<script src="${path}" defer></script>`;
}

/**
 * Returns the script files that these routes need. One line of the entry script lists them. For example, 37 leads to
 * 345, and 345 to the files: `"./music.tsx":{…(d[37],d.paths)}…{"0":12,…,"37":345,"paths":{"345":["/_expo/…"]}}`.
 */
function filesFor(routes, entry) {
  const list = entry.split('\n').find(line => line.includes(`"${routes[0]}":`));
  const { paths, ...ids } = JSON.parse(/\{"0":.*\}(?=\);$)/.exec(list)[0]);
  const idOf = route => ids[/d\[(\d+)\],d\.paths/.exec(list.split(`"${route}":`)[1])[1]];
  return routes.flatMap(route => paths[idOf(route)]);
}

/** Code that marks these files as loaded. Otherwise the bundler's runtime would request them. */
const codeMarkingAsLoaded = paths => `for (const path of ${JSON.stringify(paths)})
  (globalThis.__expo_chunk_completion__ ??= new Set()).add(new URL(path, document.baseURI).href);`;

/** Adds invisible texts, so that the browser opens its Chinese and emoji fonts early. The app replaces these texts. */
function withFontTexts(html) {
  const lines = FIRST_SCREEN_FONTS.map(
    font => `<div style="visibility:hidden;white-space:pre-wrap;font:${font} ${SYSTEM_FONTS}">🩺 字，A · 1</div>`,
  );
  return replaceOnce(html, '<div id="root">', root => root + lines.join(''));
}

/** Adds the service worker that lets the browser open the built app without a network. */
function withServiceWorker(html, folder) {
  const files = readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => `/${relative(folder, join(entry.parentPath, entry.name))}`);
  const worker = readFileSync(new URL('serviceWorker.js', import.meta.url), 'utf8');
  writeFileSync(
    join(folder, 'serviceWorker.js'),
    `const VERSION = '${shortHash(html)}';\nconst FILES = ${JSON.stringify(files)};\n${worker}`,
  );
  const register = "addEventListener('load', () => navigator.serviceWorker?.register('/serviceWorker.js'))";
  return replaceOnce(html, '</body>', closingTag => `<script>${register}</script>${closingTag}`);
}
