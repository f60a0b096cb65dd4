import { AMOUNT, kindOf, RANGE_SIGN, valuesOf } from './amounts';
import type { Dose } from './doses';
import { isTime, periodsIn, saysDivided, TIME_WORD, withoutOtherAmounts } from './periods';
import { BAN_ASIDE, clausesOf, type Sentence } from './sentences';

/** A dose in its sentence, with the text before it and the text behind it up to the next dose. */
type Setting = {
  dose: Dose;
  sentence: Sentence;
  before: string;
  behind: string;
  /** The next sentence, unless it has a dose of its own. */
  remark: string;
};

/** What stands before the second half of a number or of a range. */
const FIRST_HALVES = [
  /(?<![A-Za-z]\d*)\d[.．·,/^]? ?$/, // 0. 2 mg/kg, 10 000 U/kg, but not 维生素 K1 1 mg/kg
  /(?<![A-Za-z一-龥])\.$/, // .5 mg/kg
  new RegExp(`\\d ?(?:[A-Za-zμµ/·%]{1,12}|[万毫微克升单位]{1,3})?${RANGE_SIGN}$`), // 10 mg～15 mg/kg
];

/** What stands behind a unit that hasn't ended. */
const UNIT_TAILS = [
  /^ ?(?:体重)? ?[/／·•・∙⋅]/, // mg/kg/8h, mL/kg/%
  /^(?:\.\d| ?[*×]? ?(?:min|hr?|d|day|daily|per)\b)/, // mg/kg.8h, μg/kg min
  new RegExp(`^ ?(?:体重)? ?${TIME_WORD}`), // mg/kg 每分钟
  new RegExp(`^[ ，,（(|]+${TIME_WORD}(?:剂量|总量|量)? ?(?:[）)|，,]|$)`), // mg/kg（每日总量）
];

const OTHER_WEIGHT = /(?:理想|预测|预计|标准|校正|调整|去脂|瘦)[后的]{0,2}体(?:重|质量)|IBW|PBW/;
/** "第一个 10 kg 100 mL/kg/d" is for a part of the weight, "中毒量 150 mg/kg" no dose. */
const OTHER_MEASURE =
  /潮气量|TBSA|烧伤面积|(?:[第前首] ?[一二1-3]? ?个?|每增加?) ?[12]0 ?(?:kg|公斤|千克)|(?:kg|公斤|千克)[以之]?[上外]?的?部分|致死|中毒量|中毒剂量|毒性剂量|LD50/;
const OSMOLALITY = /渗透压|渗量/;

function isHalfANumber({ dose, before }: Setting): boolean {
  const [low, high = Infinity] = valuesOf(dose);
  return low! >= high || FIRST_HALVES.some(half => half.test(before));
}

const unitGoesOn = ({ behind }: Setting) => UNIT_TAILS.some(tail => tail.test(behind));

function isNotByActualWeight({ dose, sentence, remark }: Setting): boolean {
  const text = `${sentence.titles.join(' ')} ${sentence.text}`;
  const isOfOtherWeight = OTHER_WEIGHT.test(`${text} ${remark}`);
  return isOfOtherWeight || OTHER_MEASURE.test(text) || (dose.unit === 'mmol' && OSMOLALITY.test(text));
}

/** "3～5 mg/kg，分 2 次" reads like one dose and is a day's amount. */
function mayBeForALongerTime({ dose, sentence, before, behind }: Setting): boolean {
  if (dose.period) return false;
  const timeBefore = [sentence.titles.at(-1) ?? '', ...clausesOf(withoutOtherAmounts(before))].some(clause =>
    isTime(periodsIn(clause).at(-1)),
  );
  return timeBefore || saysDivided(behind);
}

/**
 * "每周增加 5 mg/kg" is no dose, "增加至 5 mg/kg" is one. So with a sign: "速度 +4 U/kg/h" changes a speed, but "IV/IO+0.1 mg/kg"
 * joins two doses.
 */
const STEP =
  /(?:增加|减少|递[增减]|[加减增]量?|[上下]调|调整|变化|幅度)(?:幅度)?(?:约|为|不超过|[ ：:+＋−–-])*$|[↑↓] ?$|(?:速[度率]?|[，：|（(]) ?[+＋] ?$|速[度率]?[ ：:]*[−–-] ?$|每 ?$/;
const isStep = ({ before }: Setting) => STEP.test(before);

/** "1 mL/h = 1 μg/kg/min" tells what a syringe was made up for. */
const RATE_BEFORE = new RegExp(`${AMOUNT} ?/ ?(?:h|min|小时|分钟?) ?(?:[=＝≈]|即|相当于|等于)+ ?$`);
const isConversion = ({ before }: Setting) => RATE_BEFORE.test(before);

/** "极量：利多卡因 4.5 mg/kg", "累积量可达 10 mg/kg", "摄入 >150 mg/kg": bounds of what is given or was taken. */
const LIMITS =
  /(?:极量|最[大高](?:[剂用]?量|速[度率])|上限)[^，。；\d]{0,6}[：:]|累[计积][^，]{0,6}$|(?:可达|重复至)(?:总量)? ?$/;
const OVER = /[>＞≥] ?$/;
const isBound = ({ dose, sentence, before }: Setting) =>
  LIMITS.test(`${sentence.titles.join(' ')} ${before}`) || (kindOf(dose) === 'mass' && OVER.test(before));

/** "心衰者不宜快速输注 30 mL/kg", but not "不应延误使用阿替普酶 0.9 mg/kg" */
const FORBIDDEN =
  /(?:避免|勿|不(?:宜|能|可|应|再|推荐|建议)?)(?:常规|快速|一次性?|大量)*(?:(?:使用|给予?|用|输注|静[滴推])[^，|：（(者时]*)? ?$/;
const isForbidden = ({ before }: Setting) => FORBIDDEN.test(before);

/** "妊娠期 5 mg/kg", but not "妊娠期高血压". */
const STATE = /肾功能|肝功能|清除率|CrCl|CRCL|GFR|透析|孕妇|(?:妊娠|孕|哺乳)期(?:妇女|患者|用药)?(?![一-龥])/;
/** "CrCl 45 mL/min，" is the patient's own, as a column 肾功能 can say, "CrCl 30–50 mL/min" and "CrCl <30" are states. */
const OWN_VALUE =
  /[肾肝]功能：本患者|(?:清除率|CrCl|GFR)[ 为约：]*\d+(?:\.\d+)?(?: ?m[lL]\/min(?:\/1\.73 ?m[²2])?)?(?=[，）)])/g;
/** A dose for a state that isn't known to be the patient's. */
const isForAState = ({ sentence, before }: Setting) =>
  STATE.test(`${sentence.titles.join('，')}，${before}`.replace(BAN_ASIDE, '').replace(OWN_VALUE, ''));

/** "最大分别为 300 mg 和 600 mg" gives the caps of several doses at once. */
const CAPS_IN_TURN = /(?:最[大多高]|超过|上限)[^，]{0,6}分别|分别[^，]{0,4}(?:最[大多高]|超过|上限)/;
const hasCapsInTurn = ({ sentence }: Setting) => CAPS_IN_TURN.test(sentence.text);

const DOUBTS = [
  isHalfANumber,
  unitGoesOn,
  isNotByActualWeight,
  mayBeForALongerTime,
  isStep,
  isConversion,
  isBound,
  isForbidden,
  isForAState,
  hasCapsInTurn,
];

/** Whether the dose times the weight is all that the answer means. */
export const isWholeDose = (setting: Setting) => !DOUBTS.some(doubt => doubt(setting));
