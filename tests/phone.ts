import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createContext, runInContext, Script } from 'node:vm';
import { buildSync } from 'esbuild';
import type { Send } from './phone/network';
import type { Outcome, Step, TestValues } from './phone/script';
import { SCRIPT_RECORDING_EXPORTS, topicNamesAmong } from './topics';

// Runs the Android app's JavaScript in Node, with replacements for everything native. So the tests find faults that
// only the phone's code has. Nothing is drawn, and no native code is tested.

const FOLDER = fileURLToPath(new URL('../dist/androidScript/_expo/static/js/android', import.meta.url));
const bundle = readFileSync(join(FOLDER, readdirSync(FOLDER).find(name => name.endsWith('.js')) ?? ''), 'utf8');

const bundled = (file: string) =>
  buildSync({
    entryPoints: [fileURLToPath(new URL(file, import.meta.url))],
    bundle: true,
    write: false,
    globalName: 'phone',
  }).outputFiles[0]!.text;

/** The address to which the tested app sends its requests: see scripts/steps.mjs. No server has this address. */
const SITE = 'https://site.test';

/** The service that answers the app in a test: its address on this computer, and the cookie of the signed-in doctor. */
export type Service = { address: string; cookie?: string };

/** The website and the web app have the same paths. With this header, the service sends the website's page. */
const ASKS_FOR_SITE_PAGE = ['sec-fetch-dest', 'empty'] as const;

const requestsTo =
  ({ address, cookie }: Service): Send =>
  async (url, head, body) => {
    if (!url.startsWith(`${SITE}/`)) throw new Error('Unable to resolve host');
    const headers = new Headers(head.headers);
    if (body !== undefined && !headers.has('content-type')) throw new Error('A body needs its content type');
    if (cookie) headers.set('cookie', cookie);
    headers.set(...ASKS_FOR_SITE_PAGE);
    const { method } = head;
    const reply = await fetch(address + url.slice(SITE.length), { method, headers, body: body && Buffer.from(body) });
    const reader = reply.body?.getReader();
    const read = async () => (await reader?.read())?.value;
    return { status: reply.status, headers: [...reply.headers], read };
  };

let compiledScripts: Script[] | undefined;

type Options = { stored?: Record<string, string>; replies?: Record<string, string>; service?: Service };

/** Opens the app on a path and takes the steps. Returns what the app did, and the medical content that it loaded. */
export async function runOnPhone(path: string, steps: Step[], { stored = {}, replies = {}, service }: Options = {}) {
  compiledScripts ??= [bundled('phone/engine.ts'), SCRIPT_RECORDING_EXPORTS, bundled('phone/script.ts'), bundle].map(
    text => new Script(text),
  );
  const testValues: TestValues = {
    visit: { path, steps, stored: { ...stored }, replies },
    send: service && requestsTo(service),
    digest: (algorithm, data) => createHash(algorithm).update(data).digest(),
  };
  const nodeFunctions = { setTimeout: setImmediate, TextEncoder, TextDecoder, atob, btoa };
  const phone = createContext({ ...testValues, ...nodeFunctions });
  for (const script of compiledScripts) script.runInContext(phone);
  const { exported: exportedNames, ...outcome }: Outcome = await runInContext('phone.runVisit()', phone);
  return { ...outcome, topics: topicNamesAmong(exportedNames) };
}
