import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { evaluate, SOURCES, writeGenerated } from './evaluate.mjs';

// Lists the files of tools, trees and workflows with their keys (see src/content/topicFiles.ts). A topic file is one
// that exports an array of records, which are known by their `mark`.
const KINDS = [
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
  const modules = await evaluate(paths.map((path, n) => `export * as m${n} from '${path}';`).join('\n'));
  const topics = paths.flatMap((path, n) =>
    Object.entries(modules[`m${n}`])
      .filter(([, value]) => Array.isArray(value) && value[0]?.[mark])
      .map(([name, records]) => ({ path, name, keys: records.map(record => record.key) })),
  );
  writeGenerated(list, [
    "import type { TopicFile } from '#/content/topicFiles';",
    `import type { ${type} } from '#/${folder}/types';`,
    ...topics.map(({ path, name }, n) => `import { ${name} as topic${n} } from '${path}';`),
    `export const ${list.replace('Files', '_files').toUpperCase()}: readonly TopicFile<${type}>[] = [`,
    ...topics.map(({ keys }, n) => `  { keys: ${JSON.stringify(keys)}, records: () => topic${n} },`),
    '];',
  ]);
}

/** Also the unit tests' set-up, so that they see a file as soon as it is there. */
export default async function listTopicFiles() {
  const sources = readdirSync(SOURCES, { recursive: true })
    .map(path => path.replaceAll('\\', '/'))
    .filter(path => /(?<!\.test)\.ts$/.test(path))
    .sort();
  await Promise.all(KINDS.map(kind => writeList(kind, sources)));
}

if (process.argv[1] === join(SOURCES, '../scripts/topicFiles.mjs')) await listTopicFiles();
