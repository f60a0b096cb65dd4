import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

// Writes the constants of src/tools/catalogueSummaries.ts out as data, so that the app lists its content without
// loading it.
const SOURCES = fileURLToPath(new URL('../src', import.meta.url));
const TARGET = join(SOURCES, 'generated');

const { outputFiles } = await build({
  entryPoints: [join(SOURCES, 'tools/catalogueSummaries.ts')],
  bundle: true,
  write: false,
  format: 'esm',
  platform: 'node',
  charset: 'utf8',
  alias: { '#': SOURCES },
});
const code = Buffer.from(outputFiles[0].contents).toString('base64');
const summaries = Object.entries(await import(`data:text/javascript;base64,${code}`));
mkdirSync(TARGET, { recursive: true });
writeFileSync(
  join(TARGET, 'catalogueSummaries.ts'),
  [
    "import type * as source from '#/tools/catalogueSummaries';",
    ...summaries.map(([name, value]) => `export const ${name}: typeof source.${name} = ${JSON.stringify(value)};`),
  ].join('\n\n'),
);
