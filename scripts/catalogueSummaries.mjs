import { runModule, writeGenerated } from './generatorTools.mjs';

/** Writes a module's constants as data, so that the app needn't load the module. Returns the names of the constants. */
async function writeConstants(modulePath) {
  const constants = Object.entries(await runModule(`export * from '${modulePath}';`));
  // Each constant gets its own file, so that a screen loads only the data that it shows. JSON loads faster than code.
  for (const [name, value] of constants)
    writeGenerated(name, [
      `import type * as source from '${modulePath}';`,
      `export const ${name}: typeof source.${name} = JSON.parse(${JSON.stringify(JSON.stringify(value))});`,
    ]);
  return constants.map(([name]) => name);
}

const summaries = await writeConstants('#/tools/catalogue/catalogueSummaries');
writeGenerated(
  'catalogueSummaries',
  summaries.map(name => `export { ${name} } from './${name}';`),
);
// The lists of drugs in each calculator, pathway and workflow stay out of `catalogueSummaries`, because the first
// screen doesn't need them.
await writeConstants('#/tools/catalogue/drugMentions');
