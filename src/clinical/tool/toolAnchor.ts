import { toolMeta } from '#/tools/catalogue/toolMeta';
import type { ClinicalTool } from '#/tools/types';

/** Returns the parameters that link community posts to a tool. */
export function toolAnchor({ key, name }: Pick<ClinicalTool, 'key' | 'name'>) {
  return { anchorType: toolMeta(key)?.guideline ? 'guideline' : 'tool', anchorKey: key, anchorTitle: name };
}
