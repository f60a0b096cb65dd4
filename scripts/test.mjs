/*
 * Runs every check of the project one after another, from installing packages to browser tests. A
 * step that throws ends the run, so the last line prints only if all have passed. The order
 * matters: tools come from the installed packages, type checks need the generated sources, and the
 * browser tests come after both bundles.
 */
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { checkPermissions } from './permissions.mjs';
import {
  browserPath,
  buildWeb,
  checkTypes,
  generate,
  install,
  QUIET_ENV,
  ROOT,
  run,
  TEST_SITE_ENV,
  toolPath,
} from './steps.mjs';

/**
 * Prints the line only after `work` has succeeded, with the time rounded to seconds: 12,600 ms
 * shows as 13 s.
 */
async function step(name, work) {
  const start = Date.now();
  await work();
  console.log(`✓ ${name} (${((Date.now() - start) / 1000).toFixed(0)} s)`);
}

/**
 * Splitting at white space also removes the line breaks, so no argument here may contain a space.
 * The folders are relative to the working directory, which is the temporary copy.
 */
const SIGNING_KEY_ARGUMENTS =
  `codesigning:generate --key-output-directory keys --certificate-output-directory certificates
  --certificate-validity-duration-years 1 --certificate-common-name Nornwick`.split(/\s+/);

/** Generates the Android project, and checks its permissions and its certificate for updates. */
async function checkAndroidProject() {
  // Works in a copy, because `expo prebuild` also edits package.json.
  const copy = mkdtempSync(join(tmpdir(), 'nornwick-'));
  // Must match the certificate folder in `SIGNING_KEY_ARGUMENTS`. The constant's name is also the
  // name of the environment variable passed below.
  const EXPO_UPDATES_CERTIFICATE = join(copy, 'certificates/certificate.pem');
  try {
    for (const path of ['app.config.ts', 'package.json', 'tsconfig.json', 'assets', 'src'])
      cpSync(join(ROOT, path), join(copy, path), { recursive: true });
    // A link spares copying all packages, and the cleanup removes only the link.
    symlinkSync(join(ROOT, 'node_modules'), join(copy, 'node_modules'));
    await run(toolPath('expo-updates'), SIGNING_KEY_ARGUMENTS, { quiet: true, cwd: copy });
    await run(toolPath('expo'), ['prebuild', '--platform', 'android', '--no-install'], {
      quiet: true,
      cwd: copy,
      env: { ...QUIET_ENV, EXPO_UPDATES_URL: 'https://updates.test', EXPO_UPDATES_CERTIFICATE },
    });
    // Needs the `android` folder that `prebuild` has just written.
    await checkPermissions(join(copy, 'android'));
    const manifest = readFileSync(join(copy, 'android/app/src/main/AndroidManifest.xml'), 'utf8');
    // Without the certificate, a phone would accept unsigned updates.
    if (!/CODE_SIGNING_CERTIFICATE" android:value="-----BEGIN/.test(manifest))
      throw new Error('The certificate for updates is missing in the Android project');
  } finally {
    // Also deletes the generated signing key, whether or not the checks passed.
    rmSync(copy, { recursive: true, force: true });
  }
}

await step('packages', install);
await step('generated sources', generate);
await step('types', checkTypes);
await step('lint and format', () => run(toolPath('biome'), ['check', '--error-on-warnings']));
await step('unit tests', () => run(toolPath('vitest'), ['run']));
await step('free text', () => run(toolPath('tsx'), ['trials/freeText.ts']));
await step('web bundle', buildWeb);
// Exports twice, because the test script needs other settings and a readable form.
await step('android bundle', async () => {
  const bundle = ['export', '--platform', 'android', '--output-dir'];
  await run(toolPath('expo'), [...bundle, 'dist/android'], { quiet: true });
  // The Android app's JavaScript as readable code, which tests/phone.ts runs.
  await run(toolPath('expo'), [...bundle, 'dist/androidScript', '--no-bytecode', '--no-minify'], {
    quiet: true,
    env: TEST_SITE_ENV,
  });
});
await step('android project', checkAndroidProject);
/**
 * Stands outside the step, so that installing a browser doesn't count towards the time of the
 * tests.
 */
const CHROMIUM = await browserPath();
await step('browser tests', () =>
  run(toolPath('vitest'), ['run', '--root', 'tests'], { env: { ...QUIET_ENV, CHROMIUM } }),
);
console.log('\nEverything passed.');
