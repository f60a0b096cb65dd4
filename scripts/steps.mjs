import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { finishWebPage } from './webPage.mjs';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

/** The tools neither ask questions nor call home. */
export const QUIET = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: process.env.CI ?? '1' };

const STAFF = { EXPO_PUBLIC_ADMIN_PHONE: '13800000002' };

/** An app that speaks to the stand-in offers the console to its demonstration staff account. */
export const WITH_STAND_IN = process.env.EXPO_PUBLIC_SITE ? QUIET : { ...STAFF, ...QUIET };

/** For the phone's bundle in the tests, where the stand-in answers for this site: see tests/phone.ts. */
export const WITH_TEST_SITE = { ...QUIET, ...STAFF, EXPO_PUBLIC_SITE: 'https://site.test' };

for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1));

// A command that failed has said why; a stack trace of these scripts would only bury it.
process.once('uncaughtException', error => {
  console.error(error.message);
  process.exit(1);
});

/** Minor release and patch from which on a line of Node.js will do; later lines do from the start. */
const NODE_LINES = { 20: [19, 4], 22: [13, 0], 24: [3, 0] };

const { node } = process.versions;
const [line, minor, patch] = node.split('.').map(Number);
const [firstMinor, firstPatch] = NODE_LINES[line] ?? [line > 24 ? 0 : Number.POSITIVE_INFINITY, 0];
if (minor < firstMinor || (minor === firstMinor && patch < firstPatch))
  throw new Error(`Nornwick needs Node.js 20 from 20.19.4, 22 from 22.13, or 24.3 and later. This is ${node}.`);

/** Runs a command to its end; throws when it fails. With `quiet` its output shows only then. */
export function run(command, args, { quiet = false, ...options } = {}) {
  return new Promise((resolve, reject) => {
    const output = quiet ? 'pipe' : 'inherit';
    const child = spawn(command, args, { cwd: ROOT, env: QUIET, stdio: ['ignore', output, output], ...options });
    let text = '';
    for (const stream of [child.stdout, child.stderr]) stream?.on('data', piece => (text += piece));
    const stop = () => child.kill();
    process.once('exit', stop);
    child.on('error', reject);
    child.on('close', code => {
      process.off('exit', stop);
      if (code === 0) resolve(text);
      else reject(new Error(`${command} ${args.join(' ')} ended with ${code}\n${text}`));
    });
  });
}

export function bin(name) {
  return join(ROOT, 'node_modules', '.bin', name);
}

function fingerprint(paths) {
  const hash = createHash('sha256');
  const add = path => {
    const full = join(ROOT, path);
    if (!existsSync(full)) return;
    if (statSync(full).isDirectory()) for (const name of readdirSync(full).sort()) add(join(path, name));
    else hash.update(path).update(readFileSync(full));
  };
  for (const path of paths) add(path);
  for (const name of Object.keys(process.env).filter(name => name.startsWith('EXPO_PUBLIC_')))
    hash.update(`${name}=${process.env[name]}`);
  return hash.digest('hex');
}

/** Runs `work` unless it already ran for the present content of `paths`. */
export async function whenChanged(stamp, paths, work) {
  const file = join(ROOT, stamp);
  const print = fingerprint(paths);
  if (existsSync(file) && readFileSync(file, 'utf8') === print) return false;
  await work();
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, print);
  return true;
}

export function install() {
  return whenChanged('node_modules/.installed', ['package-lock.json'], () => {
    console.log('Installing packages …');
    return run('npm', ['ci', '--no-audit', '--no-fund'], { quiet: true });
  });
}

/**
 * What the sources import but git doesn't hold: the page scripts as texts (see pageScripts.mjs), the lists of topic
 * files (see topicFiles.mjs), what the screens' lists show of the content (see catalogueSummaries.mjs), the browser's
 * lazy exports (see lazyWebExports.mjs) and the types of the routes.
 */
export async function generate() {
  await run(process.execPath, ['scripts/pageScripts.mjs'], { quiet: true });
  await run(process.execPath, ['scripts/topicFiles.mjs'], { quiet: true });
  await run(process.execPath, ['scripts/catalogueSummaries.mjs'], { quiet: true });
  await run(process.execPath, ['scripts/lazyWebExports.mjs'], { quiet: true });
  await whenChanged('.expo/routes.stamp', ['src/routes'], () =>
    run(bin('expo'), ['customize', 'tsconfig.json'], { quiet: true }),
  );
}

export async function buildWeb() {
  await generate();
  const sources = [
    'src',
    'assets',
    'app.config.ts',
    'metro.config.js',
    'package-lock.json',
    'scripts/serviceWorker.js',
    'scripts/webPage.mjs',
  ];
  return whenChanged('dist/web/.stamp', sources, async () => {
    console.log('Building the app …');
    rmSync(join(ROOT, 'dist/web'), { recursive: true, force: true });
    await run(bin('expo'), ['export', '--platform', 'web', '--output-dir', 'dist/web'], {
      quiet: true,
      env: WITH_STAND_IN,
    });
    finishWebPage(join(ROOT, 'dist/web'));
  });
}

/** The browser for the tests: a setting, one found on the PATH, or one installed now. */
export async function chromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const onPath = () =>
    ['chromium', 'chromium-browser', 'google-chrome']
      .map(name => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim())
      .find(Boolean);
  const found = onPath();
  if (found) return found;
  console.log('Installing a browser …');
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    await run('apt-get', ['update'], { quiet: true });
    const packages = ['chromium', 'fonts-noto-cjk', 'fonts-noto-color-emoji'];
    await run('apt-get', ['install', '-y', '--no-install-recommends', ...packages], { quiet: true });
    return onPath();
  }
  await run(bin('playwright-core'), ['install', 'chromium'], { quiet: true });
  const { chromium: own } = await import('playwright-core');
  return own.executablePath();
}
