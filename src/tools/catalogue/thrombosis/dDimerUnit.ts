import { lineIf } from '#/tools/kit/result';
import type { ResultLine } from '#/tools/types';

/** Most laboratories report mg/L; typed as it stands, such a result would rule out every embolism. */
export const looksLikeMgPerLitre = (dDimer: number) => dDimer > 0 && dDimer < 50;

export function unitCaution(dDimer: number): ResultLine[] {
  return lineIf(
    looksLikeMgPerLitre(dDimer),
    '单位核对',
    '数值很小：若化验单单位为 mg/L 或 µg/mL，须乘以 1000 后重填，勿据此排除肺栓塞。',
  );
}
