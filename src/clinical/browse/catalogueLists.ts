import { listShiftGuides } from '#/content/shiftGuides/registry';
import { memoizeByObject } from '#/core/state/memoize';
import { findWithShorterQueries, norm } from '#/core/text/searchQuery';
import {
  type CatalogueGroup,
  clinicalGroups,
  guidelineGroups,
  pathwayGroups,
  sceneList,
} from '#/tools/catalogue/catalogueIndex';
import { EVERYDAY_NAMES } from '#/tools/catalogue/everydayNames';
import type { ToolMeta } from '#/tools/types';

/** A row of a list. `kind` and `key` say which content it opens. */
export type ListRow = { kind: string; key: string; title: string; short?: string; sub: string; icon: string };
/** A list without groups is one section without a title. */
export type ListSection = { title: string; data: readonly ListRow[] };

type CatalogueList = { title: string; read: () => ListSection[] };

const toolSection = ({ group, items }: CatalogueGroup<ToolMeta>): ListSection => ({
  title: group,
  data: items.map(({ key, name, short, desc, icon }) => ({ kind: 'tool', key, title: name, short, sub: desc, icon })),
});

export const CATALOGUE_LISTS: ReadonlyMap<string, CatalogueList> = new Map([
  ['tools', { title: '临床工具', read: () => clinicalGroups().map(toolSection) }],
  ['guidelines', { title: '指南决策', read: () => guidelineGroups().map(toolSection) }],
  [
    'pathways',
    {
      title: '诊疗路径',
      read: () =>
        pathwayGroups().map(({ group, items }) => ({
          title: group,
          data: items.map(({ key, title, specialty, updated }) => ({
            kind: 'pathway',
            key,
            title,
            sub: updated ? `${specialty} · ${updated}` : specialty,
            icon: '🧭',
          })),
        })),
    },
  ],
  [
    'scenes',
    {
      title: '床旁场景',
      read: () => [
        {
          title: '',
          data: sceneList().map(({ key, title, steps, lead }) => ({
            kind: 'scene',
            key,
            title,
            sub: `${steps} 步 · ${lead}`,
            icon: '🗂️',
          })),
        },
      ],
    },
  ],
  [
    'packs',
    {
      title: '班次包',
      read: () => [
        {
          title: '',
          data: listShiftGuides('zh').map(({ id, title, count, blurb, icon }) => ({
            kind: 'pack',
            key: id,
            title,
            sub: `${count} 项 · ${blurb}`,
            icon,
          })),
        },
      ],
    },
  ],
]);

/**
 * Returns the text that a search looks through. It is made only once for each row, so that typing stays fast. The first
 * call loads the large list of everyday names, so only a search calls this function.
 */
const searchTextOf = memoizeByObject(({ title, short = '', sub, key }: ListRow) =>
  norm(`${title}${sub}${key}、${short}、${EVERYDAY_NAMES[key] ?? ''}`),
);

/** Returns the rows that match the query, without empty sections. An empty group stands for all groups. */
export function filterSections(sections: readonly ListSection[], group: string, query: string): readonly ListSection[] {
  const inGroup = sections.filter(({ title }) => !group || title === group);
  const sectionsContaining = (words: string) =>
    inGroup
      .map(({ title, data }) => ({ title, data: data.filter(row => !words || searchTextOf(row).includes(words)) }))
      .filter(({ data }) => data.length > 0);
  return findWithShorterQueries(query, sectionsContaining);
}
