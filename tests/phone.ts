import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createContext, runInContext, Script } from 'node:vm';
import { buildSync } from 'esbuild';
import type { Send } from './phone/network';
import type { Given, Outcome, Step } from './phone/script';
import { topicsAmong, WATCH_MODULES } from './topics';

// Runs the phone's own bundle with stand-ins for everything native: what only the phone's code can break shows here
// without a phone. Nothing is drawn and no native code is tested.

const FOLDER = fileURLToPath(new URL('../dist/androidScript/_expo/static/js/android', import.meta.url));
const bundle = readFileSync(join(FOLDER, readdirSync(FOLDER).find(name => name.endsWith('.js')) ?? ''), 'utf8');

const standIns = buildSync({
  entryPoints: [fileURLToPath(new URL('phone/script.ts', import.meta.url))],
  bundle: true,
  write: false,
  globalName: 'phone',
}).outputFiles[0]!.text;

/** The site that the phone's bundle is built for, see scripts/steps.mjs. */
const SITE = 'https://site.test';

/** Where the stand-in listens, and the session that the phone holds with it. */
export type Service = { address: string; cookie?: string };

const sendTo =
  ({ address, cookie }: Service): Send =>
  async (url, head, body) => {
    if (!url.startsWith(`${SITE}/`)) throw new Error('Unable to resolve host');
    const headers = new Headers(head.headers);
    if (body !== undefined && !headers.has('content-type')) throw new Error('A body needs its content type');
    if (cookie) headers.set('cookie', cookie);
    // The stand-in shares its paths with the web app, and tells a request for the site's page by this.
    headers.set('sec-fetch-dest', 'empty');
    const { method } = head;
    const reply = await fetch(address + url.slice(SITE.length), { method, headers, body: body && Buffer.from(body) });
    const reader = reply.body?.getReader();
    const read = async () => (await reader?.read())?.value;
    return { status: reply.status, headers: [...reply.headers], read };
  };

// Node has these, the phone's engine lacks them: code that needs them fails here too.
const WITHOUT_EXTRAS = `{
  delete Array.prototype.toSorted;
  const { matchAll } = String.prototype;
  String.prototype.matchAll = function* (pattern) {
    for (const match of matchAll.call(this, pattern)) yield Object.assign(match, { groups: undefined });
  };
}`;

let compiled: Script[] | undefined;

type Phone = { stored?: Record<string, string>; replies?: Record<string, string>; service?: Service };

/**
 * Opens the app on a path and takes the steps. Gives what went wrong, was copied last, stored, scheduled and spoken, and
 * the topic files that have run.
 */
export async function usePhone(path: string, steps: Step[], { stored = {}, replies = {}, service }: Phone = {}) {
  compiled ??= [WITHOUT_EXTRAS, WATCH_MODULES, standIns, bundle].map(text => new Script(text));
  const given: Given = {
    visit: { path, steps, stored: { ...stored }, replies },
    send: service && sendTo(service),
    digest: (algorithm, data) => createHash(algorithm).update(data).digest(),
  };
  const context = createContext({ ...given, setTimeout: setImmediate, TextEncoder, TextDecoder, atob, btoa });
  for (const script of compiled) script.runInContext(context);
  const { exported, ...outcome }: Outcome = await runInContext('phone.use()', context);
  return { ...outcome, topics: topicsAmong(exported) };
}
