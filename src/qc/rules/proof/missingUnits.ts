import { distinct, matches, NUM, pattern } from '#/qc/rules/wording';
import type { RuleMark, StandardItem } from './marks';
import { LENGTHS } from './units';

/** A unit, a counting word, a position on the clock, a power, or the rest of a product, a range, a list or "32+4周". */
const FOLLOWER =
  '(?!m(?![A-Za-z/²³]))[A-Za-z%×*/次个枚级期类分㎝㎜°度周点天岁秒倍+±^⁰-⁻]|厘米|毫米|公分|[（(][cm]m|[。，、~～至-]\\d';
const SIZE = `(?:${NUM}\\s*(?:[cm]m\\s*)?[×xX*]\\s*)*(${NUM})`;
const BARE_SIZE = pattern('g')`(?:约|大小|直径|厚|长径|短径|宽)\s*${SIZE}(?![\d.]*\s*(?:${FOLLOWER}))`;
/** The last of several products may bear the unit of all: "左侧约11×5，右侧约12×6cm". */
const NEXT_PRODUCT = pattern()`^(?:[，、及和与][^，。；×xX*]{0,20}(?:[×xX*]\s*${NUM}\s*)+){1,4}[（(]?[cm]m`;

/**
 * Ratios, indices and scores have no unit: "心胸比约0.48", "踝肱指数：左侧约0.52，右侧约0.98". A CT值 has a rule of
 * its own.
 */
const NO_SIZE =
  /(?:矩阵|比[率值例]?|指数|系数|[总积评]分|分数|[TZ]\s*值|(?<![A-Za-z])(?:[A-Z][A-Za-z]*\/[A-Za-z]+['’′]?|[RP]I|ABI|TID|SUV[A-Za-z]*))(?:[（(][A-Z]+[)）])?[左右两双侧平均约为\d.：:，、\s]*$/;

/** Sizes without a unit, apart from those that are `marked` already. */
export function missingUnits(findings: string, marked: readonly RuleMark[]): RuleMark[] {
  // "（单位：mm）" holds for every size.
  if (/单位[:：]?[cm]m/.test(findings)) return [];
  return matches(findings, BARE_SIZE).flatMap(({ 0: all, 1: wrong = '', index }) => {
    const end = index + all.length;
    const start = end - wrong.length;
    if (NO_SIZE.test(findings.slice(0, index))) return [];
    if (/[×xX*]/.test(all) && NEXT_PRODUCT.test(findings.slice(end))) return [];
    if (marked.some(mark => mark.field === 'findings' && mark.start === start)) return [];
    const context = `…${findings.slice(Math.max(0, index - 6), end + 6)}…`;
    return {
      field: 'findings',
      level: 'mid',
      start,
      end,
      wrong,
      text: `「${all}」缺少单位`,
      suggestion: '补写 cm 或 mm',
      context,
    };
  });
}

export function mixedUnits(findings: string): StandardItem[] {
  const text = findings.replace(/\([^)]*\)|（[^）]*）/g, '');
  const mixed = distinct(matches(text, LENGTHS).map(([, , unit]) => unit)).length > 1;
  return mixed ? [{ text: '同一份报告中 cm 与 mm 混用', suggestion: '按科室规范统一测量单位' }] : [];
}
