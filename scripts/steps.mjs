import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { finishWebPage } from './webPage.mjs';

export const ROOT = fileURLToPath(new URL('..', import.meta.url));

/** Keeps the build tools from asking questions and from sending usage data. */
export const QUIET_ENV = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: process.env.CI ?? '1' };

const STAFF_SETTING = { EXPO_PUBLIC_ADMIN_PHONE: '13800000002' };

/**
 * The settings for building the app. Unless `EXPO_PUBLIC_SITE` names a real service, `STAFF_SETTING` opens the
 * administration screens for the demonstration service's administrator.
 */
export const STAND_IN_ENV = process.env.EXPO_PUBLIC_SITE ? QUIET_ENV : { ...STAFF_SETTING, ...QUIET_ENV };

/** The settings for building the Android app that the tests run in Node. tests/phone.ts answers its requests. */
export const TEST_SITE_ENV = { ...QUIET_ENV, ...STAFF_SETTING, EXPO_PUBLIC_SITE: 'https://site.test' };

for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit(1));

// Prints only the message, because a stack trace would hide what the failed command has printed.
process.once('uncaughtException', error => {
  console.error(error.message);
  process.exit(1);
});

/** The first minor version and patch that work, for each major version of Node.js. All later major versions work. */
const FIRST_VERSIONS = { 20: [19, 4], 22: [13, 0], 24: [3, 0] };

const { node } = process.versions;
const [major, minor, patch] = node.split('.').map(Number);
const [firstMinor, firstPatch] = FIRST_VERSIONS[major] ?? [major > 24 ? 0 : Number.POSITIVE_INFINITY, 0];
if (minor < firstMinor || (minor === firstMinor && patch < firstPatch))
  throw new Error(`Nornwick needs Node.js 20 from 20.19.4, 22 from 22.13, or 24.3 and later. This is ${node}.`);

/** Runs a command to its end, and throws if it fails. With `quiet` the output is shown only after a failure. */
export function run(command, args, { quiet = false, ...options } = {}) {
  return new Promise((resolve, reject) => {
    const output = quiet ? 'pipe' : 'inherit';
    const child = spawn(command, args, { cwd: ROOT, env: QUIET_ENV, stdio: ['ignore', output, output], ...options });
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

export function toolPath(name) {
  return join(ROOT, 'node_modules', '.bin', name);
}

/** Checks the types of all files. Scripts for embedded web pages are checked again, with the functions of old browsers. */
export function checkTypes() {
  const projects = ['tsconfig.json', 'tsconfig.pageScripts.json'];
  return Promise.all(projects.map(project => run(toolPath('tsc'), ['--noEmit', '--project', project])));
}

function fingerprint(paths, variables) {
  const hash = createHash('sha256');
  const addPath = path => {
    const fullPath = join(ROOT, path);
    if (!existsSync(fullPath)) return;
    if (statSync(fullPath).isDirectory()) for (const name of readdirSync(fullPath).sort()) addPath(join(path, name));
    else hash.update(path).update(readFileSync(fullPath));
  };
  for (const path of paths) addPath(path);
  for (const name of variables) hash.update(`${name}=${process.env[name]}`);
  return hash.digest('hex');
}

/**
 * Runs `work` if a file in `paths` or one of the environment variables has changed since the last time. `stampFile`
 * records the state of that time.
 */
export async function whenChanged(stampFile, paths, work, variables = []) {
  const stampPath = join(ROOT, stampFile);
  const currentState = fingerprint(paths, variables);
  if (existsSync(stampPath) && readFileSync(stampPath, 'utf8') === currentState) return false;
  await work();
  mkdirSync(dirname(stampPath), { recursive: true });
  writeFileSync(stampPath, currentState);
  return true;
}

export function install() {
  return whenChanged('node_modules/.installed', ['package-lock.json'], () => {
    console.log('Installing packages …');
    return run('npm', ['ci', '--no-audit', '--no-fund'], { quiet: true });
  });
}

/** Generates the files that the sources import but git doesn't have, and the types of the routes. */
export async function generate() {
  for (const script of ['pageScripts', 'topicFiles', 'catalogueSummaries', 'lazyWebExports'])
    await run(process.execPath, [`scripts/${script}.mjs`], { quiet: true });
  await whenChanged('.expo/routes.stamp', ['src/routes'], () =>
    run(toolPath('expo'), ['customize', 'tsconfig.json'], { quiet: true }),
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
  const settings = Object.keys(process.env).filter(name => name.startsWith('EXPO_PUBLIC_'));
  async function build() {
    console.log('Building the app …');
    rmSync(join(ROOT, 'dist/web'), { recursive: true, force: true });
    await run(toolPath('expo'), ['export', '--platform', 'web', '--output-dir', 'dist/web'], {
      quiet: true,
      env: STAND_IN_ENV,
    });
    finishWebPage(join(ROOT, 'dist/web'));
  }
  return whenChanged('dist/web/.stamp', sources, build, settings);
}

/** Returns the path of the browser for the tests. Installs one if neither `CHROMIUM` nor the PATH has any. */
export async function browserPath() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const onPath = () =>
    ['chromium', 'chromium-browser', 'google-chrome']
      .map(name => spawnSync('which', [name], { encoding: 'utf8' }).stdout.trim())
      .find(Boolean);
  const existing = onPath();
  if (existing) return existing;
  console.log('Installing a browser …');
  if (existsSync('/etc/debian_version') && process.getuid?.() === 0) {
    await run('apt-get', ['update'], { quiet: true });
    const packages = ['chromium', 'fonts-noto-cjk', 'fonts-noto-color-emoji'];
    await run('apt-get', ['install', '-y', '--no-install-recommends', ...packages], { quiet: true });
    return onPath();
  }
  await run(toolPath('playwright-core'), ['install', 'chromium'], { quiet: true });
  const { chromium: playwright } = await import('playwright-core');
  return playwright.executablePath();
}
