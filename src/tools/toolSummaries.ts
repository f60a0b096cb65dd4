import { getGuidelineDept } from '#/tools/guidelineDepartments';
import { CLINICAL_TOOLS } from '#/tools/registry';
import type { ClinicalTool, ToolMeta } from '#/tools/types';

function summarise(tool: ClinicalTool): ToolMeta {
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

/** Every tool's summary in catalogue order. The app holds a copy of this list, see `toolIndex`. */
export const TOOL_SUMMARIES: readonly ToolMeta[] = Array.from(CLINICAL_TOOLS.values(), summarise);
