import { ADULT_AGE } from '#/bedside/critical/person';
import type { SafetyContext } from '#/core/agents/client/records';
import { memoizeLast } from '#/core/state/memoize';
import { spokenValuesToDigits } from '#/core/text/numerals';
import { either } from '#/core/text/patterns';
import { agesIn } from './agesAndWeights';
import { CHILD_BELOW_KG } from './description';
import { DIASTOLIC_PATTERN } from './numberPatterns';
import { withoutTreeQuestions } from './treeQuestion';

/**
 * The names that doctors give to a patient's values, in small letters and separated by blanks. If a question has a
 * number next to a name, the record's values for the params on the left are not sent, because they may be out of date.
 * A new creatinine also changes the eGFR, so both params are in one row.
 */
const NAMES_OF_PARAMS: Readonly<Record<string, string>> = {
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

/** Units that show what a number means, even if no name stands next to it. The keys are those of `NAMES_OF_PARAMS`. */
const UNITS_OF_PARAMS: Readonly<Record<string, string>> = {
  // "12/31" is excluded, because it is a date: the systolic pressure must be at least 40.
  'sbp dbp map': `(?<=(?:\\d{3}|[4-9]\\d)\\s?)${DIASTOLIC_PATTERN}`,
  temp: '°c|度|℃',
  'weight crcl': 'kg(?!/)|公斤|千克|斤',
  ga: '周',
};

/** A number. A dose per kilogram is excluded. */
const NUMBER = '(\\d+(?:\\.\\d+)?)(?!\\.?\\d|\\s*[a-zμ]+/kg)';
/** A name in Latin letters must be a whole word. A Chinese name may be a part of a longer word. */
const wholeWord = (name: string) => (/^[a-z]/.test(name) ? `(?<![a-z])${name}(?![a-z])` : name);

const PARAM_PATTERNS = Object.entries(NAMES_OF_PARAMS).map(([params, names]) => {
  const name = either(...names.split(' ').map(wholeWord));
  const unit = UNITS_OF_PARAMS[params];
  const nameFirst = `${name}[^\\d,。;\\n]{0,10}${NUMBER}`;
  // A second number after the first: "肌酐从 177 升到 300" (creatinine rose from 177 to 300).
  const secondNumber = `(?:[^\\d,.。;\\n]{1,5}${NUMBER})?`;
  // A number before its name or unit: "6.8的血钾" (a potassium of 6.8), "38.5℃".
  const numberFirst = `(?<!\\d)${NUMBER}${either(`\\s?的血?${name}`, ...(unit ? [`\\s*(?:${unit})`] : []))}`;
  return { params: params.split(' '), pattern: new RegExp(`${nameFirst}${secondNumber}|${numberFirst}`, 'g') };
});

/** The numbers in a text for each value, such as `sbp`. Words alone give an empty list: "血压测不出" (no pressure). */
type NamedFigures = Readonly<Record<string, readonly number[]>>;

/**
 * Words for a very low blood pressure: "血压测不出" (not measurable), "血压一直往下掉" (keeps falling). 掉到多少 (falls to how much?)
 * is excluded, because it asks for a limit and not about the patient.
 */
const LOST_PRESSURE =
  /(?:血压|(?<![a-z])n?i?bp)[\s突然一直又在往下]{0,5}(?:[测量]不[出到]|掉(?!到多少)|垮)|[测量]不[出到]\s*(?:血压|bp)/;
const PRESSURE_WITHOUT_NUMBERS: NamedFigures = { sbp: [], dbp: [], map: [] };

/** Drugs whose names contain the name of a blood value: 氯化钾 (potassium chloride) contains 钾 (potassium). */
const DRUGS_LIKE_VALUES = /氯化[钾钠钙]|碳酸氢钠|葡萄糖酸|%\s?葡萄糖|人血白蛋白|氨氯地平|维生素k/g;

/** Excludes an age or a dose. After an empty "肌酐：" (creatinine), the next line may begin with "56 岁" (56 years). */
const NO_AGE_OR_DOSE = '(?!\\d[\\d.]*\\s*(?:岁|[mμu]?g(?![a-z/])))';
/**
 * The line break between a name and its value: "血钾：" (potassium) and in the next line "6.8". After a name without a
 * colon, the value must be alone in its line. "1）" is excluded, because it begins a list.
 */
const GAP_BEFORE_VALUE = new RegExp(
  either(
    `:\\s+${NO_AGE_OR_DOSE}(?=[\\d./]+(?:[^\\d./)一-龥]|次|度|分(?!钟)|$))`,
    '\\n(?=\\d[\\d./]* ?(?:[mμu]mol/l|mmhg|°c|%)?(?:\\n|$))',
  ),
  'g',
);

/** Puts each value next to its name, and adds a blank before the next name: "39.2℃R30次/分" becomes "39.2℃ R30次/分". */
const separateValues = (text: string) =>
  text
    .replace(DRUGS_LIKE_VALUES, ',')
    .replace(/(°c|mmhg|bpm|mol\/l)(?=[a-z])/g, '$1 ')
    .replace(GAP_BEFORE_VALUE, ': ');

/** A weight in grams: after 体重 (weight) or 儿 (child), or in a new clause. "喝了500g牛奶" (drank milk) is excluded. */
const WEIGHT_IN_GRAMS =
  /(^|[,;。\s周天产婴儿宝娃个现在]|体重[^\d,。;\n]{0,20})((?:[5-9]|[1-5]\d)\d\d)\s*[g克](?![a-z/以])/g;

/** Converts a small child's weight from grams to kg. Leaves out earlier weights and gains: "增长 30g" (gained 30 g). */
const weightToKilograms = (text: string) =>
  text
    .replace(/体重[^\d,。;\n]{0,20}[加长涨轻少降减掉][了约近仅\s]*\d+\s*[g克]/g, '')
    .replace(WEIGHT_IN_GRAMS, (_, before, grams) => `${before}${grams / 1000}kg`)
    .replace(/出生体重.*?(?=现在?(?:体重)?\s?[\d.]+kg)/g, '');

/** The number before a list item: "1." or "2、". "2.2" is excluded, but not "2.2型糖尿病" (2. type 2 diabetes). */
const LIST_MARK = /(?<![\d./])(\d)([.、])(?!\d(?![型级]))/g;

/**
 * Replaces the numbers before list items. Otherwise "1. 肌酐多久复查 2. 体重怎么估" (1. when to repeat the creatinine 2. …) would
 * give a creatinine of 2. The numbers must count up from 1: in "1、高钾血症，血钾7、", 7 is the potassium (血钾).
 */
function withoutListMarks(text: string): string {
  let expectedMark = '';
  return text.replace(LIST_MARK, (mark, number, sign) => {
    if (number !== '1' && mark !== expectedMark) return mark;
    expectedMark = `${Number(number) + 1}${sign}`;
    return ';';
  });
}

/**
 * Returns the numbers that the questions give for each value. If they give a creatinine, even an old or another
 * person's, the app doesn't send the record's creatinine, because the two could contradict each other.
 */
export const namedFigures = memoizeLast((questions: string, weightKg?: number): NamedFigures => {
  const ownWords = withoutTreeQuestions(questions);
  const inDigits = spokenValuesToDigits(ownWords.normalize('NFKC')).toLowerCase();
  const separated = separateValues(withoutListMarks(inDigits));
  // A weight in grams is read only for a small child. In a question about an adult, it would be her newborn's weight.
  const isSmallChild = Number(weightKg) < CHILD_BELOW_KG;
  const text = isSmallChild ? weightToKilograms(separated) : separated;

  const figures: Record<string, readonly number[]> = LOST_PRESSURE.test(text) ? { ...PRESSURE_WITHOUT_NUMBERS } : {};
  for (const { params, pattern } of PARAM_PATTERNS) {
    const numbers = [...text.matchAll(pattern)].flatMap(([, ...found]) => found.filter(Boolean).map(Number));
    if (numbers.length === 0) continue;
    for (const param of params) figures[param] = [...(figures[param] ?? []), ...numbers];
  }
  // "80多岁" (over 80) is left out, because the record's age is more exact.
  const exactAges = agesIn(ownWords).flatMap(([from, to]) => (to - from <= 1 ? from : []));
  return exactAges.length > 0 ? { ...figures, age: exactAges, egfr: exactAges, crcl: exactAges } : figures;
});

/** Removes the patient's values for which the text gives numbers of its own. */
export const omitNamedValues = <Values extends object>(values: Values, named: NamedFigures): Values =>
  Object.fromEntries(Object.entries(values).filter(([param]) => !(param in named))) as Values;

/** Numbers that differ by 2 % or less are taken as the same value, because doctors round. */
const ROUNDING = 0.02;

const isOneOf = (number: number, values: readonly (number | undefined)[]): boolean =>
  values.some((value = Number.NaN) => Math.abs(value - number) <= ROUNDING * value);

/** True if a text gives another weight, age or kidney function than the patient's. Then no dose is calculated. */
export function contradictsDoseBasis(
  { weight = [], age = [], cr = [] }: NamedFigures,
  { age: patientYears, ...patient }: Partial<SafetyContext> = {},
): boolean {
  // Some adults count their age from conception. It is then a year higher than in the patient record.
  const mayCountFromConception = patientYears !== undefined && patientYears >= ADULT_AGE;
  const otherAgeFromYears = mayCountFromConception ? 2 : 1;
  const isOtherAge =
    patientYears !== undefined && age.some(years => Math.abs(years - patientYears) >= otherAgeFromYears);
  const isOtherOrUnknownWeight = weight.some(kg => !isOneOf(kg, [patient.weight]));
  // `cr` also holds the numbers that the text gives for eGFR and CrCl.
  const isOtherKidneyFunction = cr.some(number => !isOneOf(number, [patient.cr, patient.egfr, patient.crcl]));
  return isOtherAge || isOtherOrUnknownWeight || isOtherKidneyFunction;
}
