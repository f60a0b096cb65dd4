import type { ResultLine } from '#/tools/types';
import { select } from './fields';
import { UMOL_PER_MGDL } from './kidney';
import { cautionLineIf, line } from './result';

/** The question for the unit of the creatinine. Without an answer, the unit is µmol/L. */
export const CREATININE_UNIT = select('scrUnit', '肌酐单位', [
  ['umol', 'µmol/L'],
  ['mgdl', 'mg/dL'],
]);

const RANGES = {
  umol: { unit: 'µmol/L', computable: [10, 2650], common: [25, 1300] },
  mgdl: { unit: 'mg/dL', computable: [0.1, 30], common: [0.3, 15] },
} as const;

const UNIT_ERROR =
  '请确认肌酐单位：所填数值超出可计算范围（mg/dL 约 0.1–30，µmol/L 约 10–2650；1 mg/dL ≈ 88.4 µmol/L）。';

type Creatinine = { error: string } | { error?: undefined; mgdl: number; lines: ResultLine[] };

/**
 * Checks that a creatinine is possible in its unit, because doctors often mix up the two units. Returns the creatinine
 * in mg/dL, and result lines that show the typed value. `rareValueWarning` is shown if the value is rare.
 */
export function checkCreatinine(value: number, unitCode: string | undefined, rareValueWarning: string): Creatinine {
  const { unit, computable, common } = unitCode === 'mgdl' ? RANGES.mgdl : RANGES.umol;
  const isWithin = ([lowest, highest]: readonly [number, number]) => value >= lowest && value <= highest;
  if (!isWithin(computable)) return { error: UNIT_ERROR };
  return {
    mgdl: unitCode === 'mgdl' ? value : value / UMOL_PER_MGDL,
    lines: [...cautionLineIf(!isWithin(common), rareValueWarning), line('所用肌酐', `${value} ${unit}`)],
  };
}
