import type { Caution } from './result';

/** For a form in which the doctor chooses the unit: no glucose is likely to lie there, but one in the other unit is. */
export function glucoseUnitCaution(glucose: number, unit: 'mg/dL' | 'mmol/L'): Caution {
  return {
    when: unit === 'mg/dL' ? glucose < 36 : glucose > 111,
    text: `血糖 ${glucose} ${unit} 像是另一单位的数值：请先核对所选单位`,
  };
}
