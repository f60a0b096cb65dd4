import { readFileSync } from 'node:fs';

const namesIn = (list: string) =>
  readFileSync(new URL(`../src/generated/${list}.ts`, import.meta.url), 'utf8').match(/\w+(?= as topic)/g) ?? [];

/**
 * The names under which the files of calculators, pathways and workflows export their content. The large list of everyday
 * names, which only the search needs, also counts as content.
 */
const CONTENT_NAMES = new Set([...['toolFiles', 'pathwayFiles', 'workflowFiles'].flatMap(namesIn), 'EVERYDAY_NAMES']);

/** Records in `exported` what each module exports, so that tests can count the content files that a screen loads. */
export const SCRIPT_RECORDING_EXPORTS = `{
  let define;
  globalThis.exported = [];
  const watched = (factory, ...rest) =>
    define((...parameters) => {
      factory(...parameters);
      exported.push(...Object.keys(parameters[5]));
    }, ...rest);
  Object.defineProperty(globalThis, '__d', { get: () => define && watched, set: own => (define = own) });
}`;

export const topicNamesAmong = (exported: readonly string[]) => exported.filter(name => CONTENT_NAMES.has(name));
