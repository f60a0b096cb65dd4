import type { Caution } from './result';

/** Warns if the unit is probably wrong. A hypoglycaemia of 45 mg/dL, read as 45 mmol/L, would lead to insulin. */
export function glucoseUnitCaution(glucose: number, unit: 'mg/dL' | 'mmol/L'): Caution {
  return {
    when: unit === 'mg/dL' ? glucose < 36 : glucose > 40,
    text: `血糖 ${glucose} ${unit} 像是另一个单位的数值，请先核对所选单位`,
  };
}
