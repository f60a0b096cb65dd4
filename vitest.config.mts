import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const src = fileURLToPath(new URL('./src', import.meta.url));

/** Their tests change nothing that another could see, and so share the modules of one worker. */
const SHARED = ['src/content/**/*.test.ts', 'src/workbench/**/*.test.ts', 'src/tools/catalogue/**/*.test.ts'];

export default defineConfig({
  resolve: {
    alias: [
      // Node cannot load React Native: these capabilities have in-memory versions (see src/platform/README.md).
      {
        find: /^#\/platform\/(storage|http|files|digest|foreground|notifications)$/,
        replacement: `${src}/platform/testing/$1`,
      },
      // Unit tests see the content as it is, not as it was when its summaries were last generated.
      { find: '#/generated/catalogueSummaries', replacement: `${src}/tools/catalogue/catalogueSummaries` },
      { find: /^#\//, replacement: `${src}/` },
    ],
  },
  test: {
    projects: [
      { extends: true, test: { name: 'shared', include: SHARED, isolate: false } },
      { extends: true, test: { name: 'apart', include: ['{src,service}/**/*.test.ts'], exclude: SHARED } },
    ],
    environment: 'node',
    globalSetup: 'scripts/topicFiles.mjs',
    // The sweeps over the whole catalogue take seconds, and longer on a busy machine.
    testTimeout: 60_000,
  },
});
