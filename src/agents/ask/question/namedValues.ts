import { ADULT_AGE } from '#/bedside/critical/person';
import type { SafetyContext } from '#/core/agents/client/records';
import { memoizeLast } from '#/core/state/remembered';
import { spokenValuesToDigits } from '#/core/text/numerals';
import { either } from '#/core/text/patterns';
import { agesIn } from './agesAndWeights';
import { MOST_CHILDREN_KG } from './description';
import { PRESSURE } from './figures';
import { withoutTreeQuestions } from './treeQuestion';

/**
 * What doctors call a value, by the parameters against which a figure behind it speaks: those that it tells, and what is
 * computed from them. In small letters, parted by blanks.
 */
const NAMES: Readonly<Record<string, string>> = {
  'sbp dbp map': '血压 收缩压 舒张压 高压 低压 平均压 动脉压 bp sbp dbp map nibp abp',
  hr: '心率 室率 心律 心跳 脉搏 脉率 房颤 室速 室上速 hr p',
  rr: '呼吸 rr r',
  temp: '温 热 烧 temp t',
  spo2: '血氧 氧饱 饱和度 脉氧 指氧 氧合 spo2 so2 sao2 spo sat',
  fio2: '氧浓度 吸氧 给氧 fio2',
  gcs: 'gcs 格拉斯哥 昏迷评分',
  nihss: 'nihss',
  ph: 'ph 酸碱度',
  paco2: '二氧化碳分压 paco2 pco2',
  pao2: '氧分压 pao2 po2',
  hco3: '碳酸氢根 碳酸氢盐 hco3 chco3',
  'lactate lactate2': '乳酸 lactate lac clac',
  na: '钠 na cna',
  k: '钾 血甲 血加 k ck',
  cl: '氯 cl ccl',
  a1c: '糖化 hba1c a1c',
  glu: '糖 指血 空腹 餐前 餐后 glu bg cglu',
  ketone: '血酮 酮体 羟丁酸',
  urea: '尿素 bun urea',
  'cr egfr crcl crBase rising': '肌酐 肌肝 清除率 滤过率 crea scr cr egfr gfr crcl ccr',
  bili: '胆红素 tbil tsb',
  alb: '白蛋白 alb',
  ldl: '低密度 低密度脂蛋白 ldl ldl-c',
  ntprobnp: '钠肽 钠尿肽 bnp probnp',
  hb: '血红蛋白 血色素 hgb hb cthb thb',
  hct: '压积 比容 比积 hct',
  plt: '血小板 plt',
  wbc: '白细胞 白血球 wbc',
  inr: 'inr 国际标准化比值',
  'lvef ef': '射血分数 lvef ef',
  'qt qtc': 'qt qtc qtcf qtcb',
  fev1: 'fev1',
  pplat: '平台压 pplat',
  peep: 'peep',
  vt: '潮气量 vt',
  uop: '尿量 尿',
  tbsa: '烧伤 烫伤 tbsa',
  crl: '头臀长 crl',
  height: '身高 height',
  ga: '孕 妊娠 停经',
  'weight crcl': '体重',
};

/** By which unit a figure tells a value without its name. */
const UNITS: Readonly<Record<string, string>> = {
  // "12/31" is a day.
  'sbp dbp map': `(?<=(?:\\d{3}|[4-9]\\d)\\s?)${PRESSURE}`,
  temp: '°c|度|℃',
  'weight crcl': 'kg(?!/)|公斤|千克|斤',
  ga: '周',
};

/** A dose per kilogram is no value. */
const FIGURE = '(\\d+(?:\\.\\d+)?)(?!\\.?\\d|\\s*[a-zμ]+/kg)';
/** No Latin word ends within another. */
const whole = (word: string) => (/^[a-z]/.test(word) ? `(?<![a-z])${word}(?![a-z])` : word);

const PATTERNS = Object.entries(NAMES).map(([params, names]) => {
  const name = either(...names.split(' ').map(whole));
  const unit = UNITS[params];
  const told = [
    // "肌酐从 177 升到 300"
    `${name}[^\\d,。;\\n]{0,10}${FIGURE}(?:[^\\d,.。;\\n]{1,5}${FIGURE})?`,
    // "6.8的血钾怎么降", "38.5℃"
    `(?<!\\d)${FIGURE}${either(`\\s?的血?${name}`, ...(unit ? [`\\s*(?:${unit})`] : []))}`,
  ];
  return { params: params.split(' '), pattern: new RegExp(told.join('|'), 'g') };
});

type NamedFigures = Readonly<Record<string, readonly number[]>>;

/** "血压一直往下掉" speaks against the record's pressures without a figure, but "血压掉到多少要升压" asks for a limit. */
const LOST_PRESSURE =
  /(?:血压|(?<![a-z])n?i?bp)[\s突然一直又在往下]{0,5}(?:[测量]不[出到]|掉(?!到多少)|垮)|[测量]不[出到]\s*(?:血压|bp)/;
const NO_PRESSURE: NamedFigures = { sbp: [], dbp: [], map: [] };

/** They have a value's name and are no value: "低钾，氯化钾 1 g". */
const DRUGS = /氯化[钾钠钙]|碳酸氢钠|葡萄糖酸|%\s?葡萄糖|人血白蛋白|氨氯地平|维生素k/g;

/** An age or a dose below a heading that is left empty: "肌酐：", "56 岁". */
const NO_VALUE = '(?!\\d[\\d.]*\\s*(?:岁|[mμu]?g(?![a-z/])))';
/** Below "血钾：" may stand its 6.8, but not the "1）" of a list. Without the colon it stands alone in its line. */
const VALUE_BELOW = new RegExp(
  either(
    `:\\s+${NO_VALUE}(?=[\\d./]+(?:[^\\d./)一-龥]|次|度|分(?!钟)|$))`,
    '\\n(?=\\d[\\d./]* ?(?:[mμu]mol/l|mmhg|°c|%)?(?:\\n|$))',
  ),
  'g',
);

/** With a blank where a name begins right behind a unit, as in "39.2℃R30次/分" and "BP82/44mmHgK2.9". */
const apart = (text: string) =>
  text
    .replace(DRUGS, ',')
    .replace(/(°c|mmhg|bpm|mol\/l)(?=[a-z])/g, '$1 ')
    .replace(VALUE_BELOW, ': ');

/** Grams are a weight where they stand apart or behind these, and not in "喝了500g牛奶". */
const GRAMS = /(^|[,;。\s周天产婴儿宝娃个现在]|体重[^\d,。;\n]{0,20})((?:[5-9]|[1-5]\d)\d\d)\s*[g克](?![a-z/以])/g;

/** What a small child weighs today: "出生体重 2500g, 现在 3050g", but not "体重增长 30g". */
const inKilograms = (text: string) =>
  text
    .replace(/体重[^\d,。;\n]{0,20}[加长涨轻少降减掉][了约近仅\s]*\d+\s*[g克]/g, '')
    .replace(GRAMS, (_, before, grams) => `${before}${grams / 1000}kg`)
    .replace(/出生体重.*?(?=现在?(?:体重)?\s?[\d.]+kg)/g, '');

/** Not the "4." of "4.2", but the "2." of "2.2型糖尿病". */
const LIST_MARK = /(?<![\d./])(\d)([.、])(?!\d(?![型级]))/g;

/**
 * "1. 肌酐多久复查 2. 体重怎么估" tells no creatinine, but "1、高钾血症，血钾 7、" tells a potassium: a list's marks
 * are alike and count up. Earlier questions are joined to this one, and each may have a list of its own.
 */
function withoutListMarks(text: string): string {
  let next = '';
  return text.replace(LIST_MARK, (mark, number, sign) => {
    if (number !== '1' && mark !== next) return mark;
    next = `${Number(number) + 1}${sign}`;
    return ';';
  });
}

/**
 * By parameter the figures that speak against it: none where only words do. No grammar: of which day they are, and whose,
 * the text itself tells. Beside a grown-up's weight, grams are their child's.
 */
export const namedFigures = memoizeLast((questions: string, kg?: number): NamedFigures => {
  const text = withoutTreeQuestions(questions);
  const typed = apart(withoutListMarks(spokenValuesToDigits(text.normalize('NFKC')).toLowerCase()));
  const plain = Number(kg) < MOST_CHILDREN_KG ? inKilograms(typed) : typed;
  const figures: Record<string, readonly number[]> = LOST_PRESSURE.test(plain) ? { ...NO_PRESSURE } : {};
  for (const { params, pattern } of PATTERNS) {
    const found = [...plain.matchAll(pattern)].flatMap(([, ...all]) => all.flatMap(one => (one ? Number(one) : [])));
    for (const param of found.length > 0 ? params : []) figures[param] = [...(figures[param] ?? []), ...found];
  }
  // The record says more than "80多岁".
  const ages = agesIn(text).flatMap(([from, to]) => (to - from <= 1 ? from : []));
  return ages.length > 0 ? { ...figures, age: ages, egfr: ages, crcl: ages } : figures;
});

/** What is known of a patient, without the numbers that a text names otherwise. */
export const omitNamedValues = <Known extends object>(known: Known, named: NamedFigures): Known =>
  Object.fromEntries(Object.entries(known).filter(([key]) => !(key in named))) as Known;

const ROUNDED = 0.02;

/** Whether a text names a weight, an age or a renal function that isn't the patient's. */
export function contradictsDoseBasis(
  { weight = [], age = [], cr = [] }: NamedFigures,
  own: Partial<SafetyContext> = {},
): boolean {
  const isOneOf =
    (...values: (number | undefined)[]) =>
    (figure: number) =>
      values.some((value = Number.NaN) => Math.abs(value - figure) <= ROUNDED * value);
  // Adults count theirs from birth or from conception.
  const apart = Number(own.age) < ADULT_AGE ? 1 : 2;
  const isOtherAge = age.some(years => Math.abs(years - Number(own.age)) >= apart);
  return isOtherAge || !weight.every(isOneOf(own.weight)) || !cr.every(isOneOf(own.cr, own.egfr, own.crcl));
}
