import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

export const SOURCE_FOLDER = fileURLToPath(new URL('../src', import.meta.url));

/** Runs a module that is given as a text and may import the app's sources. Returns its exports. */
export async function runModule(moduleText) {
  const { outputFiles } = await build({
    stdin: { contents: moduleText, resolveDir: SOURCE_FOLDER },
    bundle: true,
    write: false,
    format: 'esm',
    platform: 'node',
    charset: 'utf8',
    alias: { '#': SOURCE_FOLDER },
  });
  try {
    return await import(`data:text/javascript;base64,${Buffer.from(outputFiles[0].contents).toString('base64')}`);
  } catch (error) {
    // Gives only the message, because the stack would repeat the whole module.
    throw new Error(`The content fails as it loads: ${error.message}`);
  }
}

export function writeGenerated(name, lines) {
  const path = join(SOURCE_FOLDER, 'generated', `${name}.ts`);
  const text = `${lines.join('\n')}\n`;
  // An unchanged file isn't written again, because `npm run dev` would reload the app.
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return;
  mkdirSync(join(SOURCE_FOLDER, 'generated'), { recursive: true });
  writeFileSync(path, text);
}
