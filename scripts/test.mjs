import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { checkPermissions } from './permissions.mjs';
import { bin, buildWeb, chromium, generate, install, QUIET, ROOT, run, WITH_TEST_SITE } from './steps.mjs';

async function step(name, work) {
  const start = Date.now();
  await work();
  console.log(`✓ ${name} (${((Date.now() - start) / 1000).toFixed(0)} s)`);
}

const SIGNING_KEY = `codesigning:generate --key-output-directory keys --certificate-output-directory certificates
  --certificate-validity-duration-years 1 --certificate-common-name Nornwick`.split(/\s+/);

/**
 * Generates the native project in a copy, since the tool also edits package.json, and checks its permissions, and that
 * a phone that is given a certificate takes no unsigned updates.
 */
async function prebuild() {
  const copy = mkdtempSync(join(tmpdir(), 'nornwick-'));
  const EXPO_UPDATES_CERTIFICATE = join(copy, 'certificates/certificate.pem');
  try {
    for (const path of ['app.config.ts', 'package.json', 'tsconfig.json', 'assets', 'src'])
      cpSync(join(ROOT, path), join(copy, path), { recursive: true });
    symlinkSync(join(ROOT, 'node_modules'), join(copy, 'node_modules'));
    await run(bin('expo-updates'), SIGNING_KEY, { quiet: true, cwd: copy });
    await run(bin('expo'), ['prebuild', '--platform', 'android', '--no-install'], {
      quiet: true,
      cwd: copy,
      env: { ...QUIET, EXPO_UPDATES_URL: 'https://updates.test', EXPO_UPDATES_CERTIFICATE },
    });
    await checkPermissions(join(copy, 'android'));
    const manifest = readFileSync(join(copy, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
    if (!/CODE_SIGNING_CERTIFICATE" android:value="-----BEGIN/.test(manifest))
      throw new Error('The certificate for updates is missing in the Android project');
  } finally {
    rmSync(copy, { recursive: true, force: true });
  }
}

await step('packages', install);
await step('generated sources', generate);
await step('types', () => run(bin('tsc'), ['--noEmit']));
await step('lint and format', () => run(bin('biome'), ['check', '--error-on-warnings']));
await step('unit tests', () => run(bin('vitest'), ['run']));
await step('free text', () => run(bin('tsx'), ['trials/freeText.ts']));
await step('web bundle', buildWeb);
await step('android bundle', async () => {
  const bundle = ['export', '--platform', 'android', '--output-dir'];
  await run(bin('expo'), [...bundle, 'dist/android'], { quiet: true });
  // As a text that the tests can run, see tests/phone.ts.
  await run(bin('expo'), [...bundle, 'dist/androidScript', '--no-bytecode', '--no-minify'], {
    quiet: true,
    env: WITH_TEST_SITE,
  });
});
await step('android project', prebuild);
const CHROMIUM = await chromium();
await step('browser tests', () => run(bin('vitest'), ['run', '--root', 'tests'], { env: { ...QUIET, CHROMIUM } }));
console.log('\nEverything passed.');
