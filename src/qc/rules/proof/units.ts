import type { ReportField } from '#/qc/rules/report';
import { matches, NUM, parseCount, pattern, textBefore, textSinceLast, toMm } from '#/qc/rules/wording';
import { type Objection, spanIn, type TextSpan } from './marks';

/** `judge` gets each match with its groups, and returns the fault, or false if the match is right. */
type UnitRule = {
  find: RegExp;
  judge: (found: string[], where: { text: string; position: number; today: Date }) => Objection | false;
};

const doubtfulNumber = (text: string): Objection => ({ level: 'high', text, suggestion: '核对数值' });
const replacement = (fix: string) => ({ suggestion: `改为「${fix}」`, fix });

const misspeltLength: UnitRule = {
  find: /(?<=\d)\s*(cn|cM|CM|Cm|MM|Mm|nm|mn|㎝|㎜)(?![A-Za-z])/g,
  judge: ([, unit]) => ({
    // A correct unit in capitals, such as "CM", is only a small fault.
    level: /^[cm]m$/i.test(unit!) ? 'low' : 'high',
    text: `单位「${unit}」写错`,
    ...replacement(/[cC㎝]/.test(unit!) ? 'cm' : 'mm'),
  }),
};

const misspeltHounsfield: UnitRule = {
  find: /(?<=\d)\s*(Hu|hu|Hn|HV)(?![A-Za-z])/g,
  judge: ([, unit]) => ({ level: 'mid', text: `CT 值单位「${unit}」不规范`, ...replacement('HU') }),
};

const unitInWords: UnitRule = {
  find: /(?<=\d)\s*(厘米|公分|毫米)/g,
  judge: ([, unit]) => ({
    level: 'low',
    text: `「${unit}」建议统一写作符号`,
    ...replacement(unit === '毫米' ? 'mm' : 'cm'),
  }),
};

/**
 * Words before the sizes of several lesions, such as 分别 (respectively) or 多发 (multiple). "多发结节，大者" (the
 * largest of multiple nodules) is excluded, because only one size follows.
 */
const BEFORE_SEVERAL_SIZES = /分别|(?:[两二三数多]枚|[两三数多]个|多发)(?!.*(?:大者|[较最]大))/;

const punctuationForPoint: UnitRule = {
  find: /(\d)([。，、])(\d+)\s*(cm|mm|HU|ml|mL)/g,
  judge([all, whole, mark, decimals, unit], { text, position }) {
    const isInList =
      /Im|Se|层|[(（]|\d、?$/.test(textBefore(text, position, 14)) ||
      BEFORE_SEVERAL_SIZES.test(textSinceLast(text, position, /[。；]/));
    if (mark !== '。' && isInList) return false;
    const { suggestion, fix } = replacement(`${whole}.${decimals}${unit}`);
    // Corrects only what is certain. "4、6mm" may be two sizes, "BI-RADS 4，15mm" a category and a size, and "S6。8mm" a
    // segment and a size.
    const before = text.slice(0, position);
    const isCertain =
      mark === '，' ? /[约厚宽径]\s*$/.test(before) : mark === '。' && !/(?:\.\d*|[CTLS]\d?)$/.test(before);
    return { level: 'high', text: `「${all}」小数点写成了标点`, suggestion, ...(isCertain && { fix }) };
  },
};

const brokenPoint: UnitRule = {
  find: /\d\.{2,}\d|\d\.(?=\s*[cm]m)/g,
  judge: ([all]) => doubtfulNumber(`「${all}」小数点有误`),
};

/** Lengths. Speeds (cm/s), areas, volumes and pressures are excluded. */
export const LENGTHS = pattern('g')`(${NUM})\s*(cm|mm)(?!\s*/\s*[sS秒]|[²³23]|H[2₂g])`;

const implausibleSize: UnitRule = {
  find: LENGTHS,
  judge([all, value, unit], { text, position }) {
    if (/层厚|层距|间隔|Im|Se|重建|准直/.test(textBefore(text, position, 8))) return false;
    // Plausible sizes: an artery's wall may be thinner than 1 mm, and a leg is longer than 30 cm.
    if (/内-?中膜|动脉内膜|IMT|NT|头围|腹围|下肢[全长]|\b[HA]C\b/.test(textSinceLast(text, position, /[。；]/)))
      return false;
    if (unit === 'cm')
      return Number(value) > 30 && { level: 'high', text: `「${all}」数值过大`, suggestion: '核对是否应为 mm' };
    const isTooSmall = Number(value) < 1 && value!.includes('.');
    return isTooSmall && { level: 'high', text: `「${all}」数值过小`, suggestion: '核对是否应为 cm' };
  },
};

const twoUnits: UnitRule = {
  find: pattern('g')`${NUM}\s*(cm|mm)\s*[×xX*]\s*${NUM}\s*(cm|mm)`,
  judge: ([all, first, second]) =>
    first !== second && { level: 'mid', text: `「${all}」同一测量中单位不一致`, suggestion: '统一为 cm 或 mm' },
};

/** Bounds in millimetres, inclusive. */
const RANGE_RULES = [
  { lead: '(?<!动脉)内膜厚度?', least: 1, most: 30, name: '子宫内膜厚度' },
  { lead: '胆囊壁厚度?', least: 1, most: 15, name: '胆囊壁厚度' },
  { lead: '胆总管(?:宽|[内直]?径)', least: 2, most: 30, name: '胆总管内径' },
  { lead: '门静脉(?:主干)?(?:宽|[内直]?径)', least: 5, most: 25, name: '门静脉内径' },
  { lead: '脾脏?厚度?', least: 10, most: 100, name: '脾脏厚度' },
];

const outOfRange = RANGE_RULES.map(
  ({ lead, least, most, name }): UnitRule => ({
    find: pattern('g')`${lead}约?\s*(${NUM})\s*(cm|mm)`,
    judge([, value, unit]) {
      const size = toMm(value!, unit);
      if (size >= least && size <= most) return false;
      return { level: 'mid', text: `${name}「${value}${unit}」超出常见范围`, suggestion: '核对数值和单位' };
    },
  }),
);

/** Text after the first value of a list that has its unit at the end: "CT值约54、81、88HU". */
const MORE_VALUES = String.raw`[、/及和]\s*-?\d|(?:[，,]\s*-?${NUM}\s*)+H[Uu]`;

const bareCtValue: UnitRule = {
  find: pattern('g')`CT值约?\s*-?${NUM}(?!\s*(?:[\d.～~至±-]|H[UunV]|hu|${MORE_VALUES}))`,
  judge: ([all]) => ({ level: 'mid', text: `「${all}」缺少单位 HU`, suggestion: '补写 HU', fix: `${all}HU` }),
};

const impossibleCtValue: UnitRule = {
  find: pattern('g')`CT值约?\s*(-?${NUM})\s*HU`,
  judge: ([, value]) =>
    (Number(value) < -1000 || Number(value) > 3000) && doubtfulNumber(`CT 值「${Number(value)}HU」超出可能范围`),
};

const overHundredPercent: UnitRule = {
  find: pattern('g')`(${NUM})\s*%`,
  judge: ([all, value]) => Number(value) > 100 && doubtfulNumber(`「${all}」超过 100%`),
};

const countAgainstList: UnitRule = {
  find: /([一两二三四五六\d])\s*[枚个处][^。；]{0,30}?分别(?!位于|见于|在)[约为]?([^。；]+)/g,
  judge([, word, list]) {
    const count = parseCount(word!);
    // Counts sizes: "8mm×6mm" is one size, and "4、6mm" are two.
    const listedCount = matches(list!, /\d\s*[cm]m(?!\s*[×xX*])|\d(?=、\d)/g).length;
    if (count === 0 || listedCount === 0 || count === listedCount) return false;
    return { level: 'mid', text: `写了 ${count} 枚，却列出 ${listedCount} 个测量值`, suggestion: '核对数目或测量' };
  },
};

const wrongDate: UnitRule = {
  find: /(20\d\d)[-./年](\d{1,2})[-./月](\d{1,2})日?/g,
  judge([all, year, month, day], { today }) {
    const date = new Date(Number(year), Number(month) - 1, Number(day));
    const suggestion = '核对对比片日期';
    const exists = date.getMonth() === Number(month) - 1 && date.getDate() === Number(day);
    if (!exists) return { level: 'high', text: `日期「${all}」不存在`, suggestion };
    return date > today && { level: 'mid', text: `日期「${all}」晚于今天`, suggestion };
  },
};

const UNIT_RULES = [
  misspeltLength,
  misspeltHounsfield,
  unitInWords,
  punctuationForPoint,
  brokenPoint,
  implausibleSize,
  twoUnits,
  ...outOfRange,
  bareCtValue,
  impossibleCtValue,
  overHundredPercent,
  countAgainstList,
  wrongDate,
];

export function scanUnits(field: ReportField, text: string, today: Date): (Objection & TextSpan)[] {
  return UNIT_RULES.flatMap(({ find, judge }) =>
    matches(text, find).flatMap(match => {
      const objection = judge(match, { text, position: match.index, today });
      return objection ? [{ ...spanIn(field, text, match.index, match[0].length), ...objection }] : [];
    }),
  ).sort((a, b) => a.start - b.start);
}
