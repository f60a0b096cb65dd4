import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { runModule, SOURCE_FOLDER, writeGenerated } from './generatorTools.mjs';

// Lists the files of calculators, pathways and workflows, and the keys in each file: see src/content/topicFiles.ts.
// A file counts if it exports a list of records that have the property `recordProperty`.
const CONTENT_KINDS = [
  {
    generatedFile: 'toolFiles',
    constantName: 'TOOL_FILES',
    filePattern: /^tools\/catalogue\/\w+\//,
    recordProperty: 'compute',
    recordType: 'ClinicalTool',
    typeFolder: 'tools',
  },
  {
    generatedFile: 'pathwayFiles',
    constantName: 'PATHWAY_FILES',
    filePattern: /^content\/pathways\/topics\//,
    recordProperty: 'nodes',
    recordType: 'Pathway',
    typeFolder: 'content/pathways',
  },
  {
    generatedFile: 'workflowFiles',
    constantName: 'WORKFLOW_FILES',
    filePattern: /^content\/workflows\/topics\//,
    recordProperty: 'i18n',
    recordType: 'Workflow',
    typeFolder: 'content/workflows',
  },
];

/** Returns the lists of records that these files export: the file, the exported name and the records' keys. */
async function exportedLists(paths, recordProperty) {
  const exportsOfFiles = await runModule(paths.map((path, n) => `export * as file${n} from '${path}';`).join('\n'));
  return paths.flatMap((path, n) =>
    Object.entries(exportsOfFiles[`file${n}`])
      .filter(([, value]) => Array.isArray(value) && value[0]?.[recordProperty])
      .map(([name, records]) => ({ path, name, keys: records.map(record => record.key) })),
  );
}

async function writeTopicList(kind, sources) {
  const { generatedFile, constantName, filePattern, recordProperty, recordType, typeFolder } = kind;
  const paths = sources.filter(path => filePattern.test(path)).map(path => `#/${path.replace(/\.ts$/, '')}`);
  const lists = await exportedLists(paths, recordProperty);
  writeGenerated(generatedFile, [
    "import type { TopicFile } from '#/content/topicFiles';",
    `import type { ${recordType} } from '#/${typeFolder}/types';`,
    ...lists.map(({ path, name }, n) => `import { ${name} as topic${n} } from '${path}';`),
    `export const ${constantName}: readonly TopicFile<${recordType}>[] = [`,
    ...lists.map(({ keys }, n) => `  { keys: ${JSON.stringify(keys)}, records: () => topic${n} },`),
    '];',
  ]);
}

/**
 * Writes the lists of all files with calculators, pathways and workflows. Vitest calls this first, because the tested
 * code imports these lists.
 */
export default async function listTopicFiles() {
  const sources = readdirSync(SOURCE_FOLDER, { recursive: true })
    .map(path => path.replaceAll('\\', '/'))
    .filter(path => /(?<!\.test)\.ts$/.test(path))
    .sort();
  await Promise.all(CONTENT_KINDS.map(kind => writeTopicList(kind, sources)));
}

if (process.argv[1] === join(SOURCE_FOLDER, '../scripts/topicFiles.mjs')) await listTopicFiles();
