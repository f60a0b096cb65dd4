import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { runModule, SOURCE_FOLDER, writeGenerated } from './evaluate.mjs';

// Lists the files of calculators, pathways and workflows, and the keys in each file (see src/content/topicFiles.ts). A
// file counts if it exports a list of records that have the property `recordProperty`.
const CONTENT_KINDS = [
  {
    listName: 'toolFiles',
    filePattern: /^tools\/catalogue\/\w+\//,
    recordProperty: 'compute',
    recordType: 'ClinicalTool',
    typeFolder: 'tools',
  },
  {
    listName: 'pathwayFiles',
    filePattern: /^content\/pathways\/trees\//,
    recordProperty: 'nodes',
    recordType: 'Pathway',
    typeFolder: 'content/pathways',
  },
  {
    listName: 'workflowFiles',
    filePattern: /^content\/workflows\/topics\//,
    recordProperty: 'i18n',
    recordType: 'Workflow',
    typeFolder: 'content/workflows',
  },
];

async function writeList({ listName, filePattern, recordProperty, recordType, typeFolder }, sources) {
  const paths = sources.filter(path => filePattern.test(path)).map(path => `#/${path.replace(/\.ts$/, '')}`);
  const modules = await runModule(paths.map((path, index) => `export * as m${index} from '${path}';`).join('\n'));
  const topics = paths.flatMap((path, index) =>
    Object.entries(modules[`m${index}`])
      .filter(([, value]) => Array.isArray(value) && value[0]?.[recordProperty])
      .map(([name, records]) => ({ path, name, keys: records.map(record => record.key) })),
  );
  writeGenerated(listName, [
    "import type { TopicFile } from '#/content/topicFiles';",
    `import type { ${recordType} } from '#/${typeFolder}/types';`,
    ...topics.map(({ path, name }, index) => `import { ${name} as topic${index} } from '${path}';`),
    `export const ${listName.replace('Files', '_files').toUpperCase()}: readonly TopicFile<${recordType}>[] = [`,
    ...topics.map(({ keys }, index) => `  { keys: ${JSON.stringify(keys)}, records: () => topic${index} },`),
    '];',
  ]);
}

/** Lists the files with calculators, pathways and workflows. The unit tests call this before they start. */
export default async function listTopicFiles() {
  const sources = readdirSync(SOURCE_FOLDER, { recursive: true })
    .map(path => path.replaceAll('\\', '/'))
    .filter(path => /(?<!\.test)\.ts$/.test(path))
    .sort();
  await Promise.all(CONTENT_KINDS.map(kind => writeList(kind, sources)));
}

if (process.argv[1] === join(SOURCE_FOLDER, '../scripts/topicFiles.mjs')) await listTopicFiles();
