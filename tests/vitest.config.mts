import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';
import type { Reporter } from 'vitest/node';

/** Reports tests that passed only on their second try, because they may hide a fault of the app. */
const secondTries: Reporter = {
  onTestCaseResult(test) {
    if (test.diagnostic()?.flaky) console.log(`Passed only on its second try: ${test.fullName}`);
  },
};

// Browser tests: each file starts its own service on a free port and opens the built app.
export default defineConfig({
  resolve: { alias: { '#': fileURLToPath(new URL('../src', import.meta.url)) } },
  test: {
    include: ['**/*.test.ts'],
    testTimeout: 180_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    maxWorkers: 4,
    // Several browsers share the machine, so a step may come too late once. A real fault fails both times.
    retry: 1,
    reporters: ['default', secondTries],
    maxConcurrency: 3,
  },
});
