import { viewerRoute } from '#/core/navigation/viewerRoute';
import { memoizeByObject } from '#/core/state/memoize';
import { findWithShorterQueries, norm } from '#/core/text/searchQuery';
import { DEFAULT_LABS, LABS_BY_DIRECTION } from './labsByDirection';
import { getLabsTool, LABS_TOOLS, type LabsTool } from './registry';

/** Returns the tool's name without the remark in brackets. */
export const labsTitle = (tool: LabsTool): string => tool.name.replace(/[（(].*/, '').trim();

export const labsByKeys = (keys: readonly string[]): LabsTool[] => keys.flatMap(key => getLabsTool(key) ?? []);

export function labsForDirections(directions: readonly string[]): LabsTool[] {
  const keys = directions.flatMap(key => (Object.hasOwn(LABS_BY_DIRECTION, key) ? LABS_BY_DIRECTION[key]! : []));
  return labsByKeys(keys.length > 0 ? [...new Set(keys)] : DEFAULT_LABS);
}

const textOf = memoizeByObject(({ name, desc, keywords }: LabsTool) => norm(`${name} ${desc} ${keywords}`));

/**
 * Returns the research tools that match the query, newest first. An empty query finds all tools. If no tool matches,
 * returns those with a search term in the query: "Cox回归分析" contains Cox.
 */
export function searchLabs(query: string): LabsTool[] {
  const found = findWithShorterQueries(query, wanted => LABS_TOOLS.filter(tool => textOf(tool).includes(wanted)));
  return found.length > 0 ? [...found].sort((a, b) => b.order - a.order) : labsMentioned(query);
}

/** Words that are in nearly every research question, so they don't show which tool fits. */
const STOP_WORDS = ['计算', '分析', '统计', '检验', '比较', '研究', '论文'];

const TERMS = LABS_TOOLS.map(tool => ({
  tool,
  terms: [labsTitle(tool), ...tool.keywords.split(/\s+/)]
    .filter(term => term.length >= 2 && !STOP_WORDS.includes(term))
    .map(term => term.toLowerCase()),
}));

/** Returns the tools whose search terms are in the text. Tools with the most terms come first. */
export function labsMentioned(text: string, limit = 5): LabsTool[] {
  const lowerCaseText = text.toLowerCase();
  return TERMS.map(({ tool, terms }) => ({ tool, count: terms.filter(term => lowerCaseText.includes(term)).length }))
    .filter(({ count }) => count > 0)
    .sort((a, b) => b.count - a.count || b.tool.order - a.tool.order)
    .slice(0, limit)
    .map(({ tool }) => tool);
}

export const openLabs = (tool: LabsTool) => viewerRoute(tool.href, labsTitle(tool));
