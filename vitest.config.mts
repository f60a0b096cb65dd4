import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const src = fileURLToPath(new URL('./src', import.meta.url));

/** These tests change nothing that others use, so several files can run in one worker with the same loaded modules. */
const SHARED_TESTS = ['src/content/**/*.test.ts', 'src/workbench/**/*.test.ts', 'src/tools/catalogue/**/*.test.ts'];

export default defineConfig({
  // Turns lookbehinds like /(?<=a)/ into `new RegExp('(?<=a)')`, because tests/phone/engine.ts can only check such calls.
  oxc: { target: 'safari16' },
  resolve: {
    alias: [
      // Node can't load React Native, so these modules are replaced by versions in memory (see src/platform/README.md).
      {
        find: /^#\/platform\/(storage|http|files|digest|foreground|notifications)$/,
        replacement: `${src}/platform/testing/$1`,
      },
      // Unit tests use the content itself, because the generated summaries may be out of date.
      { find: '#/generated/catalogueSummaries', replacement: `${src}/tools/catalogue/catalogueSummaries` },
      { find: /^#\//, replacement: `${src}/` },
    ],
  },
  test: {
    projects: [
      { extends: true, test: { name: 'shared', include: SHARED_TESTS, isolate: false } },
      { extends: true, test: { name: 'isolated', include: ['{src,service}/**/*.test.ts'], exclude: SHARED_TESTS } },
    ],
    environment: 'node',
    // The app must work in the phone's JavaScript engine, which has fewer functions than Node. Node's own module "http"
    // needs one of them, so it is loaded first.
    setupFiles: 'tests/phone/engine.ts',
    execArgv: ['--import=node:http'],
    globalSetup: 'scripts/topicFiles.mjs',
    // Tests of the whole catalogue take seconds, and longer on a busy machine.
    testTimeout: 60_000,
  },
});
