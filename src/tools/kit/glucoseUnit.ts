import type { Caution } from './result';

/**
 * For a form in which the doctor chooses the unit: few glucoses lie there, but those in the other unit do, as a
 * hypoglycaemia of 45 mg/dL, which no insulin may follow.
 */
export function glucoseUnitCaution(glucose: number, unit: 'mg/dL' | 'mmol/L'): Caution {
  return {
    when: unit === 'mg/dL' ? glucose < 36 : glucose > 40,
    text: `血糖 ${glucose} ${unit} 像是另一单位的数值：请先核对所选单位`,
  };
}
