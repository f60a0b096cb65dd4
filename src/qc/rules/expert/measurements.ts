import { isDenied } from '#/qc/rules/denial';
import {
  LENGTH_UNIT,
  LENGTH_WITH_UNIT,
  matches,
  NUM,
  parseCount,
  pattern,
  pieces,
  rounded,
  sentences,
  toMm,
} from '#/qc/rules/wording';
import { type ExpertIssue, issue } from './issue';

const AXES_WITH_A_VALUE_EACH = pattern(
  'gi',
)`长径\s*[约为]?\s*(${NUM})\s*(${LENGTH_UNIT})\s*[，,、×x*]\s*短径\s*[约为]?\s*(${NUM})\s*(${LENGTH_UNIT})`;
const AXES_AS_PRODUCT = pattern('gi')`长径\s*[×x*]\s*短径\s*[约为]?\s*(${NUM})\s*[×x*]\s*(${NUM})\s*(${LENGTH_UNIT})?`;

/** Finds long axes that are shorter than the short axis. A difference below 0.05 mm comes from rounding. */
export function axisIssues(text: string): ExpertIssue[] {
  const withSharedUnit = matches(text, AXES_AS_PRODUCT).map(([quote, long, short, unit]) => [
    quote,
    long,
    unit,
    short,
    unit,
  ]);
  const axes = [...matches(text, AXES_WITH_A_VALUE_EACH), ...withSharedUnit];
  return axes.flatMap(([quote, long, longUnit, short, shortUnit]) => {
    const [longMm, shortMm] = [toMm(long!, longUnit), toMm(short!, shortUnit)];
    if (longMm + 0.05 >= shortMm) return [];
    const problem = `长径 ${rounded(longMm, 1)} mm 小于短径 ${rounded(shortMm, 1)} mm`;
    return issue('number', 'high', quote!, problem, '核对长径与短径是否写反（长径应 ≥ 短径）');
  });
}

const CT_VALUE = pattern('gi')`CT\s*值[约为：:]?\s*(-?${NUM})\s*HU`;
const ENHANCED = /增强|动脉期|门脉|静脉期|延迟期|强化后|强化扫描/;

const DENSITIES = [
  {
    word: /脂肪/,
    isWrong: (value: number) => value > 0,
    problem: (value: number) => `写了脂肪密度，CT 值 ${value}HU 不是负值`,
    fix: '核对是脂肪密度还是 CT 值读错',
  },
  {
    word: /水样/,
    isWrong: (value: number) => Math.abs(value) > 30,
    problem: (value: number) => `写了水样密度，CT 值 ${value}HU 偏离水样范围（约 -10～20HU）`,
    fix: '核对 CT 值，或改写密度描述',
  },
  {
    word: /低密度/,
    isWrong: (value: number) => value > 70,
    problem: (value: number) => `写了低密度，CT 值 ${value}HU 已高于软组织`,
    fix: '核对密度描述与 CT 值',
  },
  {
    word: /高密度/,
    isWrong: (value: number) => value < 0,
    problem: (value: number) => `写了高密度，CT 值 ${value}HU 为负值`,
    fix: '核对密度描述与 CT 值',
  },
];

/** Compares each CT value with the density word before it: fat (脂肪), for example, has a value below 0. */
export function densityValueIssues(text: string): ExpertIssue[] {
  return sentences(text).flatMap(sentence =>
    matches(sentence, CT_VALUE).flatMap(({ 0: quote, 1: written, index }) => {
      const density = matches(sentence.slice(0, index), /脂肪密度|脂肪样|水样|低密度|高密度/g).at(-1);
      if (!density || isDenied(sentence, density.index)) return [];
      // Skips CT values after contrast medium, which makes all values higher.
      if (ENHANCED.test(sentence.slice(density.index, index))) return [];
      const value = Number(written);
      const rule = DENSITIES.find(({ word, isWrong }) => word.test(density[0]) && isWrong(value));
      return rule ? issue('number', 'high', quote, rule.problem(value), rule.fix) : [];
    }),
  );
}

const SOLID_PART_SIZE = pattern(
  'i',
)`实性(?:成分|部分|灶)\s*(?:大小|[径约为])?[^。；]{0,16}${NUM}\s*${LENGTH_UNIT}|实性(?:成分|部分)[约为]?\s*\d`;

function isSubSolid(sentence: string): boolean {
  let position = sentence.search(/部分实性|亚实性|混合磨玻璃/);
  if (position < 0 && sentence.includes('肺') && sentence.includes('结节')) position = sentence.indexOf('混合密度');
  return position >= 0 && /结节|磨玻璃|GGO/.test(sentence) && !isDenied(sentence, position);
}

/** Returns the sentences about a sub-solid nodule if neither they nor the next sentence measure its solid part. */
function subSolidWithoutSize(text: string): string[] {
  return sentences(text).filter(
    (sentence, index, all) => isSubSolid(sentence) && !SOLID_PART_SIZE.test(`${sentence}。${all[index + 1] ?? ''}`),
  );
}

/** Reports sub-solid nodules whose solid part isn't measured. The size of this part decides how to follow them up. */
export function subSolidIssues(findings: string, impression: string): ExpertIssue[] {
  // Reads only the findings if they give the size, because the conclusions don't have to repeat it.
  const mayImpressionOmitSize = SOLID_PART_SIZE.test(findings);
  const text = mayImpressionOmitSize ? findings : `${findings}\n${impression}`;
  const problem = '部分实性或亚实性结节未测量实性成分';
  const fix = '补充实性成分最大径（mm）。分类和随访由医生按指南判定，本站不代填';
  return subSolidWithoutSize(text).map(sentence => issue('missing', 'high', sentence.slice(0, 40), problem, fix));
}

const COUNTED_LIST = /([一两二三四五六\d])\s*[枚个处][^。；\n]{0,36}?分别(?!位于|见于|在)[约为]?([^。；\n]+)/g;

export function countIssues(text: string): ExpertIssue[] {
  const wrongCounts = matches(text, COUNTED_LIST).flatMap(([all, word, list]) => {
    const count = parseCount(word!);
    const listed = pieces(list!, /[、，,和及]/).filter(piece => LENGTH_WITH_UNIT.test(piece)).length;
    if (count === 0 || count > 6 || listed < 2 || listed === count) return [];
    const problem = `写了 ${count} 枚，分别列出 ${listed} 个测量`;
    return issue('number', 'high', all.slice(0, 40), problem, '核对数目与测量是否一致');
  });
  const problem = '同一句既写「单发」又描述了不止一处病灶';
  const wrongSingles = sentences(text)
    .filter(sentence => sentence.includes('单发') && /另[一见有]|多发|数[枚个]|[两二2]\s*枚/.test(sentence))
    .map(sentence => issue('number', 'high', sentence.slice(0, 40), problem, '核对是单发还是多发，与所见统一'));
  return [...wrongCounts, ...wrongSingles];
}
