import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { createContext, Script } from 'node:vm';
import { buildSync } from 'esbuild';
import type { Send } from './phone/network';
import type { Outcome, Step, Visit } from './phone/script';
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
  target: 'es2020',
  charset: 'utf8',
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

const START = 'phone.use();';
let compiled: Script[] | undefined;

function runInNode(visit: string, service?: Service): Promise<string> {
  compiled ??= [WITHOUT_EXTRAS, WATCH_MODULES, standIns, bundle, START].map(text => new Script(text));
  const send = service && sendTo(service);
  const digest = (algorithm: string, data: Uint8Array) => createHash(algorithm).update(data).digest();
  return new Promise(print => {
    const context = createContext({ print, send, digest, setTimeout: setImmediate, TextEncoder, atob, btoa });
    new Script(visit).runInContext(context);
    for (const script of compiled!) script.runInContext(context);
  });
}

async function runOnEngine(engine: string, visit: string): Promise<string> {
  const folder = mkdtempSync(join(tmpdir(), 'nornwick-'));
  try {
    const file = join(folder, 'phone.js');
    writeFileSync(file, [visit, WATCH_MODULES, standIns, bundle, START].join('\n'));
    const { stdout } = await promisify(execFile)(engine, ['-O0', '-w', file], { maxBuffer: 1e8, timeout: 60_000 });
    return stdout;
  } finally {
    rmSync(folder, { recursive: true });
  }
}

type Phone = { stored?: Record<string, string>; replies?: Record<string, string>; service?: Service };

/**
 * Opens the app on a path and takes the steps. Without a service, it does so on the phone's own engine where HERMES
 * names one. Gives what went wrong, was copied last, stored, scheduled and spoken, and the topic files that have run.
 */
export async function usePhone(path: string, steps: Step[], { stored = {}, replies = {}, service }: Phone = {}) {
  const visit = `var visit = ${JSON.stringify({ path, steps, stored, replies } satisfies Visit)};`;
  const { HERMES } = process.env;
  const printed = HERMES && !service ? await runOnEngine(HERMES, visit) : await runInNode(visit, service);
  const { exported, ...outcome }: Outcome = JSON.parse(printed);
  return { ...outcome, topics: topicsAmong(exported) };
}
