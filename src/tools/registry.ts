import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { CATALOGUE_SLICES } from '#/tools/catalogue/slices';
import { applyZhFormLabels } from '#/tools/formTranslation';
import type { ClinicalTool } from '#/tools/types';

export { GUIDELINE_DEPT_ORDER, GUIDELINE_DEPTS, getGuidelineDept } from '#/tools/guidelineDepartments';
export { YES_NO_OPTIONS } from '#/tools/kit/fields';
export { rng } from '#/tools/kit/result';

/** The natural logarithm. */
export const log = Math.log;

const RECORDS = new Map(CATALOGUE_SLICES.flat().map(tool => [tool.key, tool]));

/** Every tool by key, in catalogue order; shared by all readers and never changed. */
export const CLINICAL_TOOLS: ReadonlyMap<string, ClinicalTool> = new Map(
  CATALOGUE_ORDER.flatMap(key => {
    const tool = RECORDS.get(key);
    return tool ? [[key, tool]] : [];
  }),
);

/**
 * The tool with its form in Chinese. A form that holds English texts is translated anew, into a new object, on every
 * call: a screen keeps the one it got for its key.
 */
export function getClinicalTool(key: string): ClinicalTool | null {
  const tool = CLINICAL_TOOLS.get(key);
  return tool ? applyZhFormLabels(tool) : null;
}

export type ClinicalToolSummary = Pick<ClinicalTool, 'key' | 'name' | 'short' | 'desc' | 'icon' | 'group'>;

export function listClinicalTools(): ClinicalToolSummary[] {
  return [...CLINICAL_TOOLS.values()].map(({ key, name, short, desc, icon, group }) => ({
    key,
    name,
    short,
    desc,
    icon,
    group,
  }));
}
