import { toolMeta } from '#/tools/catalogue/toolMeta';
import type { ClinicalTool } from '#/tools/types';

/** What the community's posts about a tool hang on. */
export function toolAnchor({ key, name }: Pick<ClinicalTool, 'key' | 'name'>) {
  return { anchorType: toolMeta(key)?.guideline ? 'guideline' : 'tool', anchorKey: key, anchorTitle: name };
}
