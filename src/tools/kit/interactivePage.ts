import type { ClinicalTool } from '#/tools/types';

/** Returns the properties of a tool that only opens a page of the website. `compute` returns `hint` as an error. */
export function interactivePage(path: string, hint: string): Pick<ClinicalTool, 'inputs' | 'compute' | 'interactive'> {
  return { inputs: [], interactive: path, compute: () => ({ error: hint }) };
}
