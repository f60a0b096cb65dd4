import { before, matches, NUM, pattern } from '#/qc/rules/wording';
import type { RuleMark, StandardItem } from './marks';

/** A unit, a counting word, or the rest of a product, a range or a list. */
const FOLLOWER = '[A-Za-z%×*/次个枚级期类分㎝㎜°度周]|厘米|毫米|公分|[。，、~～至-]\\d';
const BARE_NUMBER = pattern('g')`(?:约|大小|直径|厚|长径|短径|宽)\s*(${NUM})(?![\d.]*\s*(?:${FOLLOWER}))`;

/** Sizes without a unit, apart from those that are `marked` already. */
export function missingUnits(findings: string, marked: readonly RuleMark[]): RuleMark[] {
  return matches(findings, BARE_NUMBER).flatMap(({ 0: all, 1: wrong = '', index }) => {
    const end = index + all.length;
    const start = end - wrong.length;
    if (/CT值\s*$/.test(before(findings, index, 4))) return [];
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
  const mixed = /\d\s*cm/.test(text) && /\d\s*mm/.test(text);
  return mixed ? [{ text: '同一份报告中 cm 与 mm 混用', suggestion: '按科室规范统一测量单位' }] : [];
}
