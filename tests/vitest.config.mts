import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

// Browser tests: each file starts its own service on a free port and drives the built app.
export default defineConfig({
  resolve: { alias: { '#': fileURLToPath(new URL('../src', import.meta.url)) } },
  test: {
    include: ['**/*.test.ts'],
    testTimeout: 180_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    maxWorkers: 4,
    // Several browsers share the machine, where a step may come too late for once; what is broken fails again.
    retry: 1,
    maxConcurrency: 3,
  },
});
