import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { runModule, SOURCE_FOLDER, writeGenerated } from './evaluate.mjs';

// Lists the files of calculators, pathways and workflows with the keys in them (see src/content/topicFiles.ts). A file
// counts if it exports a list of records that have the property `mark`.
const CONTENT_KINDS = [
  { list: 'toolFiles', files: /^tools\/catalogue\/\w+\//, mark: 'compute', type: ['ClinicalTool', 'tools'] },
  { list: 'pathwayFiles', files: /^content\/pathways\/trees\//, mark: 'nodes', type: ['Pathway', 'content/pathways'] },
  {
    list: 'workflowFiles',
    files: /^content\/workflows\/topics\//,
    mark: 'i18n',
    type: ['Workflow', 'content/workflows'],
  },
];

async function writeList({ list, files, mark, type: [type, folder] }, sources) {
  const paths = sources.filter(path => files.test(path)).map(path => `#/${path.replace(/\.ts$/, '')}`);
  const modules = await runModule(paths.map((path, index) => `export * as m${index} from '${path}';`).join('\n'));
  const topics = paths.flatMap((path, index) =>
    Object.entries(modules[`m${index}`])
      .filter(([, value]) => Array.isArray(value) && value[0]?.[mark])
      .map(([name, records]) => ({ path, name, keys: records.map(record => record.key) })),
  );
  writeGenerated(list, [
    "import type { TopicFile } from '#/content/topicFiles';",
    `import type { ${type} } from '#/${folder}/types';`,
    ...topics.map(({ path, name }, index) => `import { ${name} as topic${index} } from '${path}';`),
    `export const ${list.replace('Files', '_files').toUpperCase()}: readonly TopicFile<${type}>[] = [`,
    ...topics.map(({ keys }, index) => `  { keys: ${JSON.stringify(keys)}, records: () => topic${index} },`),
    '];',
  ]);
}

/** The unit tests run this at their start, too, so that they find a new file at once. */
export default async function listTopicFiles() {
  const sources = readdirSync(SOURCE_FOLDER, { recursive: true })
    .map(path => path.replaceAll('\\', '/'))
    .filter(path => /(?<!\.test)\.ts$/.test(path))
    .sort();
  await Promise.all(CONTENT_KINDS.map(kind => writeList(kind, sources)));
}

if (process.argv[1] === join(SOURCE_FOLDER, '../scripts/topicFiles.mjs')) await listTopicFiles();
