import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

// Turns each script for an embedded page into a string, which the app sends to the page. The app couldn't send a
// function, because the phone's JavaScript engine doesn't keep the text of functions.
const SOURCE_FOLDER = fileURLToPath(new URL('../src', import.meta.url));
const TARGET_FOLDER = join(SOURCE_FOLDER, 'generated');

const pages = readdirSync(SOURCE_FOLDER, { recursive: true }).filter(path => path.endsWith('.page.ts'));
mkdirSync(TARGET_FOLDER, { recursive: true });
await Promise.all(
  pages.map(async path => {
    const result = await build({
      entryPoints: [join(SOURCE_FOLDER, path)],
      bundle: true,
      write: false,
      minify: true,
      format: 'iife',
      target: 'chrome80',
      charset: 'utf8',
      alias: { '#': SOURCE_FOLDER },
    });
    const script = result.outputFiles[0].text;
    writeFileSync(
      join(TARGET_FOLDER, `${basename(path, '.page.ts')}.ts`),
      `export default ${JSON.stringify(script)};\n`,
    );
  }),
);
