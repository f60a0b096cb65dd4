import { recordFinder } from '#/content/topicFiles';
import { TOOL_FILES } from '#/generated/toolFiles';
import { applyZhFormLabels } from '#/tools/form/formTranslation';
import type { ClinicalTool } from '#/tools/types';

const findTool = recordFinder(TOOL_FILES);

/**
 * Returns the tool with its form in Chinese. A form with English texts becomes a new object on each call, so a screen
 * must keep the one that it got.
 */
export function getClinicalTool(key: string): ClinicalTool | null {
  const tool = findTool(key);
  return tool ? applyZhFormLabels(tool) : null;
}
