import type { ClinicalTool } from '#/tools/types';

/** Spread into the record of a tool that has no form, but opens this page of the site; `hint` is all it computes. */
export function interactivePage(path: string, hint: string): Pick<ClinicalTool, 'inputs' | 'compute' | 'interactive'> {
  return { inputs: [], interactive: path, compute: () => ({ error: hint }) };
}
