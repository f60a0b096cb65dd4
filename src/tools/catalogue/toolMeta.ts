import { TOOL_SUMMARIES } from '#/generated/catalogueSummaries';
import type { ToolMeta } from '#/tools/types';

/**
 * Returns a short description of every tool, for lists, search and the home tab. The descriptions are a copy that the
 * build writes (scripts/catalogueSummaries.mjs), so they load no calculator. Only forms and results need the
 * calculators: get these with `loadRegistry`.
 */
export function allTools(): readonly ToolMeta[] {
  return TOOL_SUMMARIES;
}

const byKey: ReadonlyMap<string, ToolMeta> = new Map(TOOL_SUMMARIES.map(tool => [tool.key, tool]));

export function toolMeta(key: string): ToolMeta | null {
  return byKey.get(key) ?? null;
}
