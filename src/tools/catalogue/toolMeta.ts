import { TOOL_SUMMARIES } from '#/generated/catalogueSummaries';
import type { ToolMeta } from '#/tools/types';

/**
 * What lists, search and the home tab know of the tools. The list is written out from the calculators when the app
 * is built (scripts/catalogueSummaries.mjs), so none of their modules loads before a screen asks `registry` for a tool.
 * Import `registry` only where a form or a compute is needed; a screen that shows at start imports it dynamically,
 * which on the web makes one chunk of all calculators.
 */
export function allTools(): readonly ToolMeta[] {
  return TOOL_SUMMARIES;
}

const byKey: ReadonlyMap<string, ToolMeta> = new Map(TOOL_SUMMARIES.map(tool => [tool.key, tool]));

export function toolMeta(key: string): ToolMeta | null {
  return byKey.get(key) ?? null;
}
