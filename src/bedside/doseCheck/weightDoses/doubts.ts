import { RANGE_SIGN, valuesOf } from './amounts';
import type { Dose } from './doses';
import { hasLimitWord } from './limits';
import { isTime, ONCE, periodsIn, saysDivided, TIME_WORD } from './periods';
import { clausesOf, type Sentence } from './sentences';

/** A dose in its sentence, with the text before it and the text behind it up to the next dose. */
export type Setting = {
  dose: Dose;
  sentence: Sentence;
  before: string;
  behind: string;
  /** The next sentence, unless it has a dose of its own. */
  remark: string;
};

/** What stands before the second half of a number or of a range. */
const FIRST_HALVES = [
  /\d[.．·,/^]? ?$/, // 0. 2 mg/kg, 10 000 U/kg
  /(?<![A-Za-z一-龥])\.$/, // .5 mg/kg
  new RegExp(`\\d ?(?:[A-Za-zμµ/·%]{1,12}|[万毫微克升单位]{1,3})?${RANGE_SIGN}$`), // 10 mg～15 mg/kg
];

/** What stands behind a unit that hasn't ended. */
const UNIT_TAILS = [
  /^ ?(?:体重)? ?[/／·•・∙⋅]/, // mg/kg/8h, mL/kg/%
  /^\.[a-z\d]/, // mg/kg.8h
  /^ ?[*×]? ?(?:min|hr?|d|day|daily|per)\b/, // μg/kg min
  new RegExp(`^ ?(?:体重)? ?${TIME_WORD}`), // mg/kg 每分钟
  new RegExp(`^[ ，,（(|]+${TIME_WORD}(?:剂量|总量|量)? ?(?:[）)|，,]|$)`), // mg/kg（每日总量）
];

const OTHER_WEIGHT = /(?:理想|预测|预计|标准|校正|调整|去脂|瘦)[后的]{0,2}体(?:重|质量)|IBW|PBW/;
const OTHER_MEASURE = /潮气量|TBSA|烧伤面积/;
const POISONING = /致死|中毒量|中毒剂量|毒性剂量|LD50/;
const OSMOLALITY = /渗透压|渗量|尿渗/;

function isHalfANumber({ dose, before }: Setting): boolean {
  const [low, high = Infinity] = valuesOf(dose);
  return low! >= high || FIRST_HALVES.some(half => half.test(before));
}

const unitGoesOn = ({ behind }: Setting) => UNIT_TAILS.some(tail => tail.test(behind));

function isNotByActualWeight({ dose, sentence, remark }: Setting): boolean {
  const text = `${sentence.heading} ${sentence.text}`;
  if (OTHER_WEIGHT.test(`${text} ${remark}`)) return true;
  return OTHER_MEASURE.test(text) || POISONING.test(text) || (dose.unit === 'mmol' && OSMOLALITY.test(text));
}

/** "3～5 mg/kg，分 2 次" reads like one dose and is a day's amount. */
function mayBeForALongerTime({ dose, sentence, before, behind }: Setting): boolean {
  if (dose.period || periodsIn(clausesOf(behind)[0]!).includes(ONCE)) return false;
  const timeBefore = [sentence.heading, ...clausesOf(before)].some(clause => isTime(periodsIn(clause).at(-1)));
  return timeBefore || saysDivided(behind);
}

/** A column's cap or time stands in the head row, where it isn't read. */
function tableSaysMore({ dose, sentence: { heading, inTable } }: Setting): boolean {
  return inTable && (hasLimitWord(heading) || periodsIn(heading).some(time => isTime(time) && time !== dose.period));
}

const DOUBTS = [isHalfANumber, unitGoesOn, isNotByActualWeight, mayBeForALongerTime, tableSaysMore];

/** Whether the dose times the weight might not be what the answer means. */
export const isDoubtful = (setting: Setting) => DOUBTS.some(doubt => doubt(setting));
