/*
 * Bundles one module in memory, runs it in Node.js and saves its constant as a literal in a
 * generated TypeScript file.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

// Writes src/tools/toolSummaries.ts out as data, so that the app lists its tools without loading the calculators.
const SOURCES = fileURLToPath(new URL('../src', import.meta.url));
const TARGET = join(SOURCES, 'generated');

const { outputFiles } = await build({
  entryPoints: [join(SOURCES, 'tools/toolSummaries.ts')],
  bundle: true,
  write: false,
  format: 'esm',
  platform: 'node',
  charset: 'utf8',
  alias: { '#': SOURCES },
});
const code = Buffer.from(outputFiles[0].contents).toString('base64');
/**
 * A module loaded from a data address can't resolve relative imports, so the bundle has to contain
 * everything.
 */
const { TOOL_SUMMARIES } = await import(`data:text/javascript;base64,${code}`);
mkdirSync(TARGET, { recursive: true });
// JSON drops functions and undefined properties, so the summaries must be plain data.
writeFileSync(
  join(TARGET, 'toolSummaries.ts'),
  `import type { ToolMeta } from '#/tools/types';

export const TOOL_SUMMARIES: readonly ToolMeta[] = ${JSON.stringify(TOOL_SUMMARIES)};
`,
);
