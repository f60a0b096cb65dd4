import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { build } from 'esbuild';
import { SOURCE_FOLDER, writeGenerated } from './generatorTools.mjs';

// Turns each script for an embedded page into a string, which the app sends to the page. The app couldn't send a
// function, because the phone's JavaScript engine doesn't keep the text of functions.
const pages = readdirSync(SOURCE_FOLDER, { recursive: true }).filter(path => path.endsWith('.page.ts'));
await Promise.all(
  pages.map(async path => {
    const result = await build({
      entryPoints: [join(SOURCE_FOLDER, path)],
      bundle: true,
      write: false,
      minify: true,
      format: 'iife',
      // Only the syntax is converted. tsconfig.pageScripts.json finds functions that this browser doesn't have.
      target: 'chrome80',
      charset: 'utf8',
      alias: { '#': SOURCE_FOLDER },
    });
    writeGenerated(basename(path, '.page.ts'), [`export default ${JSON.stringify(result.outputFiles[0].text)};`]);
  }),
);
