import { evaluate, writeGenerated } from './evaluate.mjs';

/** Writes the constants of a source out as data, so that the app lists its content without loading it; gives their names. */
async function writeConstants(source) {
  const constants = Object.entries(await evaluate(`export * from '${source}';`));
  // One module each, so that a screen reads only what it lists; as JSON, which is read several times faster than code.
  for (const [name, value] of constants)
    writeGenerated(name, [
      `import type * as source from '${source}';`,
      `export const ${name}: typeof source.${name} = JSON.parse(${JSON.stringify(JSON.stringify(value))});`,
    ]);
  return constants.map(([name]) => name);
}

const summaries = await writeConstants('#/tools/catalogue/catalogueSummaries');
writeGenerated(
  'catalogueSummaries',
  summaries.map(name => `export { ${name} } from './${name}';`),
);
// Not among the summaries: these come with the first screen.
await writeConstants('#/tools/catalogue/drugMentions');
