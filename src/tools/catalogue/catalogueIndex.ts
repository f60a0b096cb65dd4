/*
 * Builds the lists, groups, titles and counts by which the catalogue is browsed. Tool data comes
 * from `allTools` and `toolMeta`, while pathways and scenes come from generated summaries. The
 * `guideline` flag divides the tools into calculators and guidelines, so each tool falls on
 * exactly one side. Groups are formed in order of first appearance and then sorted, by size or by
 * the fixed order of departments.
 */
import { LABS_TOOLS, type LabsTool } from '#/content/labs/registry';
import type { PathwaySummary } from '#/content/pathways/types';
import { listShiftGuides } from '#/content/shiftGuides/registry';
import { PATHWAY_SUMMARIES, SCENE_SUMMARIES } from '#/generated/catalogueSummaries';
import type { ToolMeta } from '#/tools/types';
import { GUIDELINE_DEPT_ORDER } from './guidelineDepartments';
import { allTools, toolMeta } from './toolMeta';

export type SceneSummary = { key: string; title: string; lead: string; steps: number };
export type CatalogueGroup<T> = { group: string; items: T[] };

/** The categories of the guideline departments. Each department of `GUIDELINE_DEPT_ORDER` is in one of them. */
export const GUIDELINE_CATS: readonly { name: string; depts: readonly string[] }[] = [
  { name: '内科专科', depts: ['心血管', '呼吸', '神经', '内分泌代谢', '消化', '肾脏', '血栓栓塞', '感染肝病'] },
  {
    name: '重症医学',
    depts: [
      '急诊重症',
      '重症医学科',
      '新生儿重症(NICU)',
      '儿科重症(PICU)',
      '外科重症(SICU)',
      '心脏重症(CICU)',
      '神经重症(NCCU)',
      '呼吸重症(RICU)',
      '消化重症(GICU)',
      '肾脏重症',
      '感染重症',
    ],
  },
  { name: '影像与专科', depts: ['影像', '骨肌影像', '妇科肿瘤'] },
];

/** Groups the items. The groups are in the order in which they first appear. */
function grouped<T>(items: readonly T[], groupOf: (item: T) => string): CatalogueGroup<T>[] {
  // A Map iterates in insertion order, which is what keeps the groups in the order of their first
  // item. It also takes any text as a group name.
  const groups = new Map<string, T[]>();
  for (const item of items) {
    const name = groupOf(item);
    const members = groups.get(name);
    if (members) members.push(item);
    else groups.set(name, [item]);
  }
  return Array.from(groups, ([group, members]) => ({ group, items: members }));
}

/**
 * Returns 0 for equal sizes. Array sorting is stable, so such groups keep their order of first
 * appearance.
 */
const largestFirst = (a: CatalogueGroup<unknown>, b: CatalogueGroup<unknown>) => b.items.length - a.items.length;

export function clinicalGroups(): CatalogueGroup<ToolMeta>[] {
  const tools = allTools().filter(tool => !tool.guideline);
  return grouped(tools, tool => tool.group).sort(largestFirst);
}

export function guidelineGroups(): CatalogueGroup<ToolMeta>[] {
  const tools = allTools().filter(tool => tool.guideline);
  // A department that is not in the order comes last.
  const rank = (group: string) => {
    const index = GUIDELINE_DEPT_ORDER.indexOf(group);
    return index < 0 ? GUIDELINE_DEPT_ORDER.length : index;
  };
  // A missing or empty department becomes '其他'. Departments outside the fixed order share the last
  // rank and stay in order of appearance among themselves.
  return grouped(tools, tool => tool.dept || '其他').sort((a, b) => rank(a.group) - rank(b.group));
}

export function pathwayList(): readonly PathwaySummary[] {
  return PATHWAY_SUMMARIES;
}

/** Groups the pathways by their main specialty: the first specialty that a pathway names. */
export function pathwayGroups(): CatalogueGroup<PathwaySummary>[] {
  // Splits at the ASCII or the full-width slash, so 'A / B' is grouped under 'A' after trimming.
  // If nothing is left before the slash, the group is '综合'.
  return grouped(PATHWAY_SUMMARIES, ({ specialty }) => specialty.split(/[/／]/)[0]?.trim() || '综合').sort(
    largestFirst,
  );
}

export function sceneList(): SceneSummary[] {
  // Removes the suffix only at the end of a title. Each scene is copied first, so the shared
  // summaries keep their full titles for `refTitle`.
  return SCENE_SUMMARIES.map(scene => ({ ...scene, title: scene.title.replace(/\s*·\s*床旁工作流$/, '') }));
}

/** Returns the research tools, newest first. */
export function labsList(): LabsTool[] {
  // Sorting works in place, so the copy protects the shared registry.
  return [...LABS_TOOLS].sort((a, b) => b.order - a.order);
}

function titleOf(kind: string, key: string): string | undefined {
  if (kind === 'tool' || kind === 'guideline') return toolMeta(key)?.name;
  if (kind === 'pathway') return PATHWAY_SUMMARIES.find(pathway => pathway.key === key)?.title;
  return kind === 'scene' ? SCENE_SUMMARIES.find(scene => scene.key === key)?.title : undefined;
}

/**
 * Unknown kinds, unknown keys and empty titles all fall back to the key, so a link has some text
 * unless the key itself is empty.
 */
export function refTitle(kind: string, key: string): string {
  return titleOf(kind, key) || key;
}

export type CatalogCounts = Record<'tools' | 'guidelines' | 'pathways' | 'scenes' | 'labs' | 'packs', number>;

export function catalogCounts(): CatalogCounts {
  const guidelines = allTools().filter(tool => tool.guideline).length;
  // Calculators are counted as the remainder, so both counts together equal the number of tools.
  return {
    tools: allTools().length - guidelines,
    guidelines,
    pathways: PATHWAY_SUMMARIES.length,
    scenes: SCENE_SUMMARIES.length,
    labs: LABS_TOOLS.length,
    packs: listShiftGuides('zh').length,
  };
}
