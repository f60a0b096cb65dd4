import { recordFinder } from '#/content/topicFiles';
import { TOOL_FILES } from '#/generated/toolFiles';
import { applyZhFormLabels } from '#/tools/form/formTranslation';
import type { ClinicalTool } from '#/tools/types';

const findTool = recordFinder(TOOL_FILES);

/**
 * Returns the calculator with its form in Chinese. A form that was written in English is translated into a new object
 * at each call, so a screen must call this function once and keep the result.
 */
export function getClinicalTool(key: string): ClinicalTool | null {
  const tool = findTool(key);
  return tool ? applyZhFormLabels(tool) : null;
}
