import { blankOut, matches, NUM, pattern, toMm } from '#/qc/rules/wording';
import { type RuleMark, spanIn } from './marks';

const UNIT = '([cCmM][mM]|HU|%)';
const VALUE_WITH_UNIT = pattern('g')`(${NUM})\s*${UNIT}`;
/** A value, or a product or range of values that share the unit at the end: "12×8mm". */
const VALUES_WITH_SHARED_UNIT = pattern('g')`((?:${NUM}\s*[×xX*~～、-]\s*)*${NUM})\s*${UNIT}`;
const SIZE_IN_DIMENSIONS = pattern('gi')`${NUM}(?:\s*(?:[cm]m\s*)?×\s*${NUM})+(?:\s*[cm]m)?`;

/** Returns the same key for equal values: "15mm" and "1.5cm" both give "15mm". */
const valueKey = (value: string, unit: string) =>
  /[cm]m/i.test(unit) ? `${toMm(value, unit)}mm` : Number(value) + unit;

/** A probability, or the range of a grade: "重度狭窄（70%-99%）" (severe). Not "压缩10%-20%" (collapsed), which is measured. */
const PERCENTAGE_NOT_MEASURED = pattern(
  'g',
)`(?:[<>≤≥＜＞]|概率约?)\s*${NUM}\s*%|(?<!压缩[^，。；\d]*|[\d.])${NUM}\s*%?\s*[-~～–—至]\s*${NUM}\s*%`;

/** Marks the values of the conclusions that don't occur in the findings. */
export function crossNumbers(findings: string, impression: string): RuleMark[] {
  const keysInFindings = new Set(
    matches(findings, VALUES_WITH_SHARED_UNIT).flatMap(([, values, unit]) =>
      values!.match(/[\d.]+/g)!.map(value => valueKey(value, unit!)),
    ),
  );
  // A size without a unit in the findings may have any unit in the conclusions.
  const sizesWithoutUnit = matches(findings, SIZE_IN_DIMENSIONS).filter(([size]) => !/m/i.test(size));
  const valuesThatFitAnyUnit = sizesWithoutUnit.flatMap(([size]) => size.split(/\s*×\s*/));
  const isInFindings = (value: string, unit: string) =>
    keysInFindings.has(valueKey(value, unit)) || valuesThatFitAnyUnit.includes(value);
  return matches(impression.replace(PERCENTAGE_NOT_MEASURED, blankOut), VALUE_WITH_UNIT)
    .filter(([, value, unit]) => !isInFindings(value!, unit!))
    .map(match => ({
      ...spanIn('impression', impression, match.index, match[0].length),
      level: 'high',
      text: `诊断中的「${match[0]}」在所见里找不到`,
      suggestion: '核对诊断与所见的数值是否一致',
    }));
}
