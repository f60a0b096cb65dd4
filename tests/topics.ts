import { readFileSync } from 'node:fs';

const namesIn = (list: string) =>
  readFileSync(new URL(`../src/generated/${list}.ts`, import.meta.url), 'utf8').match(/\w+(?= as topic)/g) ?? [];

/** The names under which the files of tools, trees and workflows export their records. */
const TOPICS = new Set(['toolFiles', 'pathwayFiles', 'workflowFiles'].flatMap(namesIn));

/** A script to run before a bundle: the global `exported` then holds the names that the modules run so far export. */
export const WATCH_MODULES = `{
  let define;
  globalThis.exported = [];
  const watched = (factory, ...rest) =>
    define((...parameters) => {
      factory(...parameters);
      exported.push(...Object.keys(parameters[5]));
    }, ...rest);
  Object.defineProperty(globalThis, '__d', { get: () => define && watched, set: own => (define = own) });
}`;

export const topicsAmong = (exported: readonly string[]) => exported.filter(name => TOPICS.has(name));
