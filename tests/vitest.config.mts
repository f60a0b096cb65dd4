import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

// Browser tests: each file starts its own service on a free port and drives the built app.
export default defineConfig({
  resolve: { alias: { '#': fileURLToPath(new URL('../src', import.meta.url)) } },
  test: { include: ['**/*.test.ts'], testTimeout: 60_000, hookTimeout: 60_000, maxWorkers: 4 },
});
