import { distinct, matches, NUM, pattern } from '#/qc/rules/wording';
import type { RuleMark, StandardItem } from './marks';
import { LENGTHS } from './units';

/** Text after a number that is its unit, or that shows that the value goes on: "×8mm", "～10mm". */
const UNIT_OR_CONTINUATION =
  '(?!m(?![A-Za-z/²³]))[A-Za-z%×*/次个枚级期类分㎝㎜°度周点天岁秒倍+±^⁰-⁻]|厘米|毫米|公分|[（(][cm]m|[。，、~～至-]\\d';
const SIZE = `(?:${NUM}\\s*(?:[cm]m\\s*)?[×xX*]\\s*)*(${NUM})`;
const BARE_SIZE = pattern('g')`(?:约|大小|直径|厚|长径|短径|宽)\s*${SIZE}(?![\d.]*\s*(?:${UNIT_OR_CONTINUATION}))`;
/** The next size, if it has a unit that holds for both sizes: "左侧约11×5，右侧约12×6cm". */
const NEXT_SIZE_WITH_UNIT = pattern()`^(?:[，、及和与][^，。；×xX*]{0,20}(?:[×xX*]\s*${NUM}\s*)+){1,4}[（(]?[cm]m`;

/** Ratios, indices and scores, which need no unit: "心胸比约0.48". Includes CT值, because `units.ts` checks its unit. */
const UNITLESS_QUANTITY =
  /(?:矩阵|比[率值例]?|指数|系数|[总积评]分|分数|[TZ]\s*值|(?<![A-Za-z])(?:[A-Z][A-Za-z]*\/[A-Za-z]+['’′]?|[RP]I|ABI|TID|SUV[A-Za-z]*))(?:[（(][A-Z]+[)）])?[左右两双侧平均约为\d.：:，、\s]*$/;

/** Marks sizes without a unit. `marked` are the marks that exist already: their sizes aren't marked again. */
export function missingUnits(findings: string, marked: readonly RuleMark[]): RuleMark[] {
  // Marks nothing if the report names one unit for all sizes: "（单位：mm）" (unit: mm).
  if (/单位[:：]?[cm]m/.test(findings)) return [];
  return matches(findings, BARE_SIZE).flatMap(({ 0: all, 1: wrong = '', index }) => {
    const end = index + all.length;
    const start = end - wrong.length;
    const needsNoUnit = UNITLESS_QUANTITY.test(findings.slice(0, index));
    const sharesNextUnit = /[×xX*]/.test(all) && NEXT_SIZE_WITH_UNIT.test(findings.slice(end));
    const isMarked = marked.some(mark => mark.field === 'findings' && mark.start === start);
    if (needsNoUnit || sharesNextUnit || isMarked) return [];
    const context = `…${findings.slice(Math.max(0, index - 6), end + 6)}…`;
    const span = { field: 'findings', start, end, wrong, context } as const;
    return { ...span, level: 'mid', text: `「${all}」缺少单位`, suggestion: '补写 cm 或 mm' };
  });
}

export function mixedUnits(findings: string): StandardItem[] {
  const text = findings.replace(/\([^)]*\)|（[^）]*）/g, '');
  const mixed = distinct(matches(text, LENGTHS).map(([, , unit]) => unit)).length > 1;
  return mixed ? [{ text: '同一份报告中 cm 与 mm 混用', suggestion: '按科室规范统一测量单位' }] : [];
}
