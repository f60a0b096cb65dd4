import { listPathways } from '#/content/pathways/allPathways';
import { listWorkflows } from '#/content/workflows/allWorkflows';
import { PACKS } from '#/core/specialtyPacks/specialtyPacks';
import { type FillableTool, fillableTools } from '#/tools/prefill/fillableTools';
import type { ClinicalTool, ToolAges, ToolMeta } from '#/tools/types';
import { getGuidelineDept } from './guidelineDepartments';
import { CLINICAL_TOOLS } from './wholeCatalogue';

// Short descriptions of all content, for lists and search. The build writes them out as data
// (scripts/catalogueSummaries.mjs). So the app can list everything without loading any of the content itself.

function toolSummary(tool: ClinicalTool): ToolMeta {
  const guideline = tool.group === '指南决策';
  return {
    key: tool.key,
    name: tool.name,
    short: tool.short || tool.name,
    desc: tool.desc || '',
    icon: tool.icon || '🩺',
    group: tool.group || tool.category || '综合',
    guideline,
    ...(guideline && { dept: getGuidelineDept(tool.key) }),
  };
}

export const TOOL_SUMMARIES: readonly ToolMeta[] = Array.from(CLINICAL_TOOLS.values(), toolSummary);

const inPacks = new Set(Object.values(PACKS).flatMap(pack => pack.tools));

/**
 * The calculators that the app suggests to doctors of a specialty. This list is separate, because the first screen
 * shows it and must not load the whole catalogue.
 */
export const PACK_TOOLS = TOOL_SUMMARIES.flatMap(({ key, short, group }) =>
  inPacks.has(key) ? { key, short, group } : [],
);

export const PATIENT_FORMS: readonly FillableTool[] = fillableTools(CLINICAL_TOOLS.values());

/** The age groups of the tools. Tools without `ages` are left out. */
export const AGES_OF_TOOLS: readonly { key: string; ages: ToolAges }[] = Array.from(CLINICAL_TOOLS.values()).flatMap(
  ({ key, ages }) => (ages ? { key, ages } : []),
);

export const PATHWAY_SUMMARIES = listPathways();

export const SCENE_SUMMARIES = listWorkflows().map(({ key, i18n: { zh } }) => ({
  key,
  title: zh.title,
  lead: zh.lead,
  steps: zh.steps.length,
}));
