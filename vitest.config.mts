import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const src = fileURLToPath(new URL('./src', import.meta.url));

export default defineConfig({
  resolve: {
    alias: [
      // Node cannot load React Native: these capabilities have in-memory versions (see src/platform/README.md).
      {
        find: /^#\/platform\/(storage|http|files|notifications)$/,
        replacement: `${src}/platform/testing/$1`,
      },
      // Unit tests see the tools as they are, not as they were when the list was last generated.
      { find: '#/generated/toolSummaries', replacement: `${src}/tools/toolSummaries` },
      { find: /^#\//, replacement: `${src}/` },
    ],
  },
  test: { include: ['src/**/*.test.ts', 'service/**/*.test.ts'], environment: 'node' },
});
