import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';

export const SOURCES = fileURLToPath(new URL('../src', import.meta.url));

/** The exports of a module, given as text, that imports from the app's sources. */
export async function evaluate(contents) {
  const { outputFiles } = await build({
    stdin: { contents, resolveDir: SOURCES },
    bundle: true,
    write: false,
    format: 'esm',
    platform: 'node',
    charset: 'utf8',
    alias: { '#': SOURCES },
  });
  try {
    return await import(`data:text/javascript;base64,${Buffer.from(outputFiles[0].contents).toString('base64')}`);
  } catch (error) {
    // Its stack would quote the whole address above.
    throw new Error(`The content fails as it loads: ${error.message}`);
  }
}

export function writeGenerated(name, lines) {
  mkdirSync(join(SOURCES, 'generated'), { recursive: true });
  writeFileSync(join(SOURCES, 'generated', `${name}.ts`), `${lines.join('\n')}\n`);
}
