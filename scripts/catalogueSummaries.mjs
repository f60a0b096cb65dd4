import { evaluate, writeGenerated } from './evaluate.mjs';

// Writes the constants of src/tools/catalogue/catalogueSummaries.ts out as data, so that the app lists its content without
// loading it.
const SOURCE = '#/tools/catalogue/catalogueSummaries';

const summaries = Object.entries(await evaluate(`export * from '${SOURCE}';`));
// One module each, so that a screen reads only what it lists; as JSON, which is read several times faster than code.
for (const [name, value] of summaries)
  writeGenerated(name, [
    `import type * as source from '${SOURCE}';`,
    `export const ${name}: typeof source.${name} = JSON.parse(${JSON.stringify(JSON.stringify(value))});`,
  ]);
writeGenerated(
  'catalogueSummaries',
  summaries.map(([name]) => `export { ${name} } from './${name}';`),
);
