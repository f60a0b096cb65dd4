import { evaluate, writeGenerated } from './evaluate.mjs';

// Writes the constants of src/tools/browse/catalogueSummaries.ts out as data, so that the app lists its content without
// loading it.
const SOURCE = '#/tools/browse/catalogueSummaries';

const summaries = Object.entries(await evaluate(`export * from '${SOURCE}';`));
writeGenerated('catalogueSummaries', [
  `import type * as source from '${SOURCE}';`,
  ...summaries.map(([name, value]) => `export const ${name}: typeof source.${name} = ${JSON.stringify(value)};`),
]);
