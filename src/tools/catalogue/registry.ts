import { recordFinder } from '#/content/topicFiles';
import { TOOL_FILES } from '#/generated/toolFiles';
import { applyZhFormLabels } from '#/tools/form/formTranslation';
import type { ClinicalTool } from '#/tools/types';

const findTool = recordFinder(TOOL_FILES);

/**
 * The tool with its form in Chinese. A form that holds English texts is translated anew, into a new object, on every
 * call: a screen keeps the one it got for its key.
 */
export function getClinicalTool(key: string): ClinicalTool | null {
  const tool = findTool(key);
  return tool ? applyZhFormLabels(tool) : null;
}
