import { blankOut, matches, NUM, pattern, toMm } from '#/qc/rules/wording';
import { type RuleMark, spanIn } from './marks';

const UNIT = '([cCmM][mM]|HU|%)';
const VALUE = pattern('g')`(${NUM})\s*${UNIT}`;
/** A product or a range, whose unit may stand only at its end. */
const VALUES = pattern('g')`((?:${NUM}\s*[×xX*~～、-]\s*)*${NUM})\s*${UNIT}`;
const PRODUCT = pattern('gi')`${NUM}(?:\s*(?:[cm]m\s*)?×\s*${NUM})+(?:\s*[cm]m)?`;

/** Whole values are compared, lengths in millimetres: 15mm is 1.5cm, and 5mm is no part of it. */
const keyOf = (value: string, unit: string) => (/[cm]m/i.test(unit) ? `${toMm(value, unit)}mm` : Number(value) + unit);

/**
 * "≥70%" and "狭窄（70%-99%）" name a class, and a probability is calculated. Of a collapsed lung or vertebra a range is
 * a measurement.
 */
const CLASS = pattern(
  'g',
)`(?:[<>≤≥＜＞]|概率约?)\s*${NUM}\s*%|(?<!压缩[^，。；\d]*|[\d.])${NUM}\s*%?\s*[-~～–—至]\s*${NUM}\s*%`;

/** Values of the impression that the findings don't hold. */
export function crossNumbers(findings: string, impression: string): RuleMark[] {
  const measured = new Set(
    matches(findings, VALUES).flatMap(([, values, unit]) =>
      values!.match(/[\d.]+/g)!.map(value => keyOf(value, unit!)),
    ),
  );
  // A product without a unit agrees with any.
  const factors = matches(findings, PRODUCT).flatMap(([product]) =>
    /m/i.test(product) ? [] : product.split(/\s*×\s*/),
  );
  return matches(impression.replace(CLASS, blankOut), VALUE)
    .filter(([, value, unit]) => !measured.has(keyOf(value!, unit!)) && !factors.includes(value!))
    .map(match => ({
      ...spanIn('impression', impression, match.index, match[0].length),
      level: 'high',
      text: `诊断中的「${match[0]}」在所见里找不到`,
      suggestion: '核对诊断与所见的数值是否一致',
    }));
}
