import { recordFinder } from '#/content/topicFiles';
import { TOOL_FILES } from '#/generated/toolFiles';
import { applyZhFormLabels } from '#/tools/form/formTranslation';
import type { ClinicalTool } from '#/tools/types';

const findTool = recordFinder(TOOL_FILES);

/**
 * Returns the tool with its form in Chinese. For a form with English texts, each call makes a new object, so a screen
 * must keep the first one.
 */
export function getClinicalTool(key: string): ClinicalTool | null {
  const tool = findTool(key);
  return tool ? applyZhFormLabels(tool) : null;
}
