import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

// The phone's engine keeps no source of its functions, so what runs inside an embedded page must reach the app
// as text: src/…/poster.page.ts becomes src/generated/poster.ts, whose default export is the bundled script.
const SOURCES = fileURLToPath(new URL('../src', import.meta.url));
const TARGET = join(SOURCES, 'generated');

const pages = readdirSync(SOURCES, { recursive: true }).filter(path => path.endsWith('.page.ts'));
mkdirSync(TARGET, { recursive: true });
await Promise.all(
  pages.map(async path => {
    const result = await build({
      entryPoints: [join(SOURCES, path)],
      bundle: true,
      write: false,
      minify: true,
      format: 'iife',
      target: 'chrome80',
      charset: 'utf8',
      alias: { '#': SOURCES },
    });
    const script = result.outputFiles[0].text;
    writeFileSync(join(TARGET, `${basename(path, '.page.ts')}.ts`), `export default ${JSON.stringify(script)};\n`);
  }),
);
