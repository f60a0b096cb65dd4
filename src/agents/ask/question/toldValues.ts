import type { PatientBlock } from '#/agents/client/records';
import { criticalHits } from '#/bedside/critical/criticalHits';
import { type Bounds, within } from '#/bedside/numbers/decimal';
import { withDigits } from '#/core/text/numerals';
import { A_TIME, withoutTimes } from '#/core/text/withoutTimes';
import { isDose, OTHER_RESULT, withoutNamesakes } from './namesakes';
import { PARAM_NAMES } from './paramNames';
import { FLAG, HEALTHY, NUMBER, type Param, paramCalled, type Reading, readingsIn } from './readings';
import { toldAllergies } from './toldAllergies';
import {
  BY_AMOUNT,
  CHANGE,
  COLLECTED,
  DIALYSATE,
  ELSEWHERE,
  FLUID,
  GRADE,
  headingIn,
  IF,
  INEXACT,
  isJoined,
  isLimit,
  isOtherThing,
  RELATIVE,
  SAMPLE,
  TREND,
  timeIn,
} from './toldWords';

type Params = PatientBlock['params'];

export type Told = {
  /** Plainly told present values of the person asked about. */
  params: Params;
  /** Told in several values, or in another unit: neither they nor older ones enter a dose or score. Holds the keys. */
  unclear: readonly string[];
  /** Of the unclear ones the value that would alert, for the critical check alone. */
  alerting: Params;
  /** The creatinine from which it has risen or fallen. */
  crBefore?: number;
  /** Labels of `ALLERGY_GROUPS` where one fits, else the drug's own name. */
  allergies: readonly string[];
};

/** How much a value counts beside others of its kind: only the highest do. */
const RANK = { nobodys: 0, earlier: 1, vague: 2, justBefore: 3, plain: 4, now: 5 } as const;
type Rank = (typeof RANK)[keyof typeof RANK];
type Telling = { param: Param; value: number | undefined; rank: Rank };

const IN_FLUIDS: readonly Param[] = ['wbc', 'glu', 'ph', 'alb', 'cl', 'lactate'];
const IN_URINE: readonly Param[] = ['na', 'k', 'cl'];
/** Below another specimen's heading, the first of these begins the blood's rows. */
const ONLY_IN_BLOOD: readonly Param[] = ['hb', 'plt', 'na', 'k', 'paco2'];

/** "血清前白蛋白 18", but not "术前白蛋白 18". */
const PREALBUMIN = /(?:^|[^一-龥a-z]|[清查示低])前$/;

/**
 * Of another body, specimen or thing. A blank stands between Chinese and Latin letters anyway: "脐血 pH" is its, but
 * "大量腹水 Na 120" the patient's.
 */
const isElsewhere = ({ param, head, between, name = '' }: Reading) =>
  isOtherThing(head, between) ||
  (param === 'hb' && /(?:平均|红细胞|氧合|碳氧|高铁)$/.test(head)) ||
  (param === 'alb' && PREALBUMIN.test(head)) ||
  ELSEWHERE.test(/^[a-z]/.test(name) && !FLUID.test(head) ? head.trimEnd() : head);

/** What a dialysate can hold, in whole and half numbers. */
const IN_DIALYSATE: Partial<Record<Param, Bounds>> = { k: [0, 4], na: [130, 150], cl: [90, 120], hco3: [20, 40] };

const textBefore = (sentence: string, { clause, head, name = '' }: Reading) =>
  [...sentence.split(',').slice(0, clause), head + name].join();

/** A fluid that nobody has for a diagnosis: what is examined in it stands right behind it. "更换腹透液 K 2.1" is the patient's. */
function isOfCollected(reading: Reading, sentence: string): boolean {
  const { param, head, name = '' } = reading;
  const [value = 0] = reading.values;
  if (name.startsWith('血')) return false;
  if ([...IN_FLUIDS, 'cr'].includes(param) && COLLECTED.test(head)) return true;
  const [least, most] = IN_DIALYSATE[param] ?? [];
  const isHeld = value >= Number(least) && value <= Number(most) && Number.isInteger(value * 2);
  return isHeld && DIALYSATE.test(textBefore(sentence, reading));
}

/** "脑脊液：蛋白 2.0，葡萄糖 1.2", but not the "血糖 7" behind it. */
function isOfSample(reading: Reading, sentence: string): boolean {
  const { param, head, name = '' } = reading;
  const [value = 0] = reading.values;
  if (name.startsWith('血') || /血清?\s*$/.test(head)) return false;
  const [, fluid, urine, strip] = [...textBefore(sentence, reading).matchAll(SAMPLE)].at(-1) ?? [];
  if (fluid) return IN_FLUIDS.includes(param);
  if (urine && IN_URINE.includes(param)) return true;
  // A strip gives the pH in halves.
  return (urine ?? strip) !== undefined && (param === 'wbc' || (param === 'ph' && Number.isInteger(value * 2)));
}

/** Nobody lives with less, so that "血红蛋白下降 20" tells the change. */
const LEAST: Partial<Record<Param, number>> = { hb: 40, sbp: 50, hr: 30 };

const isChange = ({ param, values: [value = 0], dbp, between }: Reading) =>
  dbp === undefined && (BY_AMOUNT.test(between) || (TREND.test(between) && value < (LEAST[param] ?? 0)));

const isNoValue = ({ values: [value = 0], dbp, hasUnit, head, between, behind }: Reading) =>
  (dbp === undefined && !hasUnit && isDose(between, value)) ||
  GRADE.test(value + behind) ||
  isLimit((head.split(/[\s吗么呢]/).at(-1) ?? '').slice(-6) + between, between, behind);

const isVague = ({ isClear, name, dbp, between, behind }: Reading) =>
  !isClear ||
  (name !== undefined && !isJoined(between)) ||
  (dbp === undefined && TREND.test(between)) ||
  INEXACT.test(behind);

const COUNTED: readonly Param[] = ['hr', 'rr'];
const isLike = (a: number, b: number) => Math.max(a, b) < 1.3 * Math.min(a, b);

/** "2 小时后复查" and "今早复查", but not "推糖后复查". */
const ONLY_LATER = new RegExp(`^\\.(?:${A_TIME}|[\\s今天晨早晚上下午后])*[复再重]`);
const OTHER_RESULTS = new RegExp(OTHER_RESULT);

/** Whether an unnamed "复查 72" behind a full stop may be another value's than the last one's. */
function isOfAnother(reading: Reading, sentence: string, tellings: readonly Telling[]): boolean {
  const {
    param,
    values: [value = 0],
    dbp,
    since,
  } = reading;
  const others = tellings.filter(told => !['sbp', 'dbp', param].includes(told.param));
  const isTreated = !ONLY_LATER.test(since);
  // A pressure's would be two.
  if (param === 'sbp') return dbp === undefined && (isTreated || others.length > 0);
  // What was done may have been for any of them: "血糖 1.6，血钾 3.9。推糖后复查 7.8".
  if (isTreated) {
    const canBe = (told: Telling) => within(value, PARAM_NAMES[told.param].bounds) !== undefined;
    return others.some(canBe) || OTHER_RESULTS.test(textBefore(sentence, reading));
  }
  // A laboratory's value is examined again rather than a heart rate: "Hb 58，HR 140。复查 72".
  const isNear = (told: Telling) => isLike(value, told.value ?? 0);
  return COUNTED.includes(param) && others.some(isNear) && !tellings.some(told => told.param === param && isNear(told));
}

/** Reads one sentence. What a clause says of another time or person may hold for the next ones. */
function readSentence(sentence: string, tellings: Telling[]): void {
  let clause = 0;
  let time: Rank = RANK.plain;
  let isOthers = false;
  let isRelatives = false;

  for (const reading of readingsIn(sentence)) {
    const { param, values, dbp, name, goesOn, head, between, since } = reading;
    if (reading.clause !== clause) time = time > RANK.vague || head.startsWith('.') ? RANK.plain : RANK.vague;
    clause = reading.clause;

    // What goes on from another's value is another's, too.
    if (!goesOn) {
      isOthers = isElsewhere(reading) || isOfCollected(reading, sentence);
      isRelatives = RELATIVE.test(head + between);
    }
    if (isOthers || isOfSample(reading, sentence) || isNoValue(reading)) continue;
    if (goesOn && since.startsWith('.') && isOfAnother(reading, sentence, tellings)) continue;

    const said = timeIn(since);
    if (said) time = RANK[said];
    if (isRelatives || IF.test(head + between)) time = RANK.nobodys;
    if (isChange(reading)) {
      tellings.push({ param, value: undefined, rank: RANK.vague });
      continue;
    }
    const before = tellings.filter(telling => telling.param === param || (dbp && telling.param === 'dbp'));
    if (goesOn && CHANGE.test(since)) {
      for (const telling of before) telling.rank = Math.min(telling.rank, RANK.earlier) as Rank;
    }
    // A pressure without a name is as sure as the one before it.
    const isGuessed = dbp !== undefined && !name && !goesOn && time !== RANK.now;
    const surest = isVague(reading) ? RANK.vague : isGuessed ? (before.at(-1)?.rank ?? RANK.vague) : time;
    const rank = Math.min(surest, time) as Rank;
    tellings.push(...values.map(value => ({ param, value, rank })));
    if (dbp) tellings.push({ param: 'dbp', value: dbp, rank });
  }
}

/** The one that alerts, or else the highest, for limits that depend on the person. */
const alertingOf = (param: Param, values: readonly number[]): number =>
  values.find(value => criticalHits({ [param]: value }).some(({ level }) => level === 'critical')) ??
  Math.max(...values);

/** What is computed from a value or read off with it: where it is told, the value of before would speak against it. */
const DERIVED: readonly (readonly [Param, readonly Param[]])[] = [
  ['cr', ['egfr', 'crcl']],
  ['qt', ['qtc']],
  ['dbp', ['sbp']],
];

const UNMEASURABLE = /(血压|bp|血氧|氧饱和度|spo2|脉搏|血糖)[^\d,;。]{0,4}(?:[测量摸]不[出到着]|(?:hi|lo)(?![a-z]))/g;

const COMA_POINTS = /e([1-4])v([1-5])m([1-6])/;

/** "180/110.血压 77/42", but not the numbers of "1.血钾 2.9 2.血钠 120". */
const FULL_STOP = /(?<!(?<![\d./])1?\d)\.(?=\s*[一-龥])/g;
/** Before "复查 6.9", "2 小时后复查升到 6.9" and "推糖后复查 8.9", but not "复查 3 次都高", "复查 6 mm" or behind "血钙 1.8". */
const BEFORE_NEXT_RESULT = new RegExp(
  `[。;](?<!${OTHER_RESULT}.)(?=(?:[^,。;\\n]{0,20}(?:(?<!补[钙镁磷])后|ml|[gu支片今晨早晚上午天日时点号钟]))?\\s*[复再重][测查抽](?:[:\\s()为升降到后]|${A_TIME})*\\d+(?![\\d.]*\\s*(?:[-~–次项种遍]|mm(?![a-z]))))`,
  'g',
);

/** "，5.3（16:00）" goes on from a value as "，16:00 5.3" does. */
const TIME_BEHIND = new RegExp(`(?<=,\\s?)(\\d[^,()]{0,12})\\([^()\\d,]{0,4}(${A_TIME})\\)`, 'g');

/** "血钾 12-30 5.2；12-31 6.8" */
const NEXT_TIME = new RegExp(`;(?=\\s*${A_TIME}[\\s:]*\\d)`, 'g');

/** How analysers of blood gases print a concentration: cK⁺, ctHb; not CK, CKD or cTnI. */
const CONCENTRATION = /(?<![A-Za-z])ct?(?=K(?![A-Za-z])|Na|Cl|Glu|Lac|HCO3|Crea|Hb)/g;

/**
 * A table that was copied cell by cell: below the name its result and its unit, or the range of the healthy. That has
 * decimals where it stands without a unit: "测血糖⏎2⏎4-6⏎小时一次" tells none. A result above another one is a column's.
 */
const CELLS = new RegExp(
  `\\S\\n${NUMBER}(?![\\d.])${FLAG}(?:(?:${HEALTHY}\\s)?(?:[^\\s/]*/[a-z]\\S*|%|mmhg)|(?=\\d+\\.\\d.*\\.)${HEALTHY})(?=\\n|$)(?!\\n${NUMBER} ?[a-z%])`,
  'g',
);

/**
 * A laboratory's mark, and neither an hour nor a litre: "6.47H", "INR 4 H 0.8-1.2", "乳酸 5H，", but not "餐后 2H",
 * "血钾 2H，再查" and "高热 30H，".
 */
const FLAGGED = new RegExp(
  `(?=[HLhl])(?<=\\d[\\s|]{0,9})(?<!后\\s?[\\d.]{1,5}\\s?)(?:${[
    '[HLhl](?<=(?:\\d{3}|\\d\\d\\.\\d|\\.\\d\\d|\\.[1-46-9])[\\s|]{0,9}.)',
    `[HL](?=[\\s|]*(?:[([]*(?:参考[^\\d,]{0,4})?${HEALTHY}|[a-zμ]+/|mm[Hh]g|[%×x*]|10[*^]))`,
    '(?<!(?:[低高热快腹糖][^\\d,]{0,4}[\\d.]{1,5}|(?<![\\d.])[1-4])\\s?)H(?=\\s*(?:$|[\\n,;。、()|]))',
  ].join('|')})(?![A-Za-z])`,
  'g',
);

/** In small letters and plain digits, without remarks in brackets. */
const plain = (question: string) =>
  withoutTimes(
    withoutNamesakes(
      withDigits(question.normalize('NFKC').replace(CONCENTRATION, '').replace(FLAGGED, '↑')).toLowerCase(),
    ),
  )
    .replace(/\s+/g, blank => (/[\r\n]/.test(blank) ? '\n' : blank))
    .replace(CELLS, row => row.replaceAll('\n', ' '))
    .replace(/\(a[-/]a\)/g, '差')
    // What follows may still be about the same: "血钾 5.9.复查 6.9". The dot says that it begins anew.
    .replace(FULL_STOP, ',.')
    .replace(BEFORE_NEXT_RESULT, ',.')
    .replace(TIME_BEHIND, '$2 $1')
    .replace(NEXT_TIME, ',')
    .replace(/\(([+-])\)/g, (_, sign) => (sign === '+' ? '阳性' : '阴性'))
    .replace(/\((?:[^()\d]|o\d|a1c|10[\^*]?\d+(?=\/)|1\.73\s?m2)*\)|\|/g, ' ')
    // "血钾高，6.8"
    .replace(/(?<=[高低热了]),(?=\s*\d+\.\d)/g, ' ')
    // "T38.5℃P162次/分"
    .replace(/(?:°c|mmhg|bpm|\/min)(?=[a-z])/g, '$& ')
    // "T 38⏎P 110⏎R 22"
    .replace(/[;\n](?=\s{0,9}[pr][\s:]*\d+(?![\d.]))/g, ',')
    .replace(/(\d\d)\s*度\s*(\d)(?![\d.]|\s*[a-z个天日次周月岁年小分公])/g, '$1.$2度')
    .replace(COMA_POINTS, (_, eyes, voice, motion) => String(Number(eyes) + Number(voice) + Number(motion)));

/** What a question tells of the values and allergies of the person whom it is about. */
export function toldIn(question: string): Told {
  const text = plain(question);
  const tellings: Telling[] = [];
  const isTold = (param: Param) => tellings.some(telling => telling.param === param);
  // Read before each row below it.
  let heading = '';
  for (const line of /\d/.test(text) ? text.split('\n') : []) {
    for (const sentence of line.split(/[。;!?]/)) {
      heading = headingIn(sentence, line) ?? heading;
      const before = tellings.length;
      readSentence(heading + sentence, tellings);
      if (tellings.slice(before).some(({ param }) => ONLY_IN_BLOOD.includes(param))) heading = '';
    }
  }
  for (const [, name = ''] of text.matchAll(UNMEASURABLE)) {
    const param = paramCalled(name);
    if (param && !isTold(param)) tellings.push({ param, value: undefined, rank: RANK.plain });
  }

  const params: Record<string, number> = {};
  const alerting: Record<string, number> = {};
  const unclear: string[] = [];
  const present = tellings.filter(({ rank }) => rank > RANK.earlier);
  for (const param of new Set(present.map(telling => telling.param))) {
    const all = present.filter(telling => telling.param === param);
    const highest = Math.max(...all.map(({ rank }) => rank));
    const [value, ...others] = new Set(all.filter(({ rank }) => rank === highest).map(telling => telling.value));
    if (highest > RANK.vague && others.length === 0 && value !== undefined) {
      params[param] = value;
      continue;
    }
    unclear.push(param);
    const values = all.flatMap(telling => telling.value ?? []);
    if (values.length > 0) alerting[param] = alertingOf(param, values);
  }
  if (params.lvef !== undefined) params.ef = params.lvef;
  for (const [param, derived] of DERIVED) {
    const isOvertaken = derived.some(key => key in params || unclear.includes(key)) && params[param] === undefined;
    if (isOvertaken && !unclear.includes(param)) unclear.push(param);
  }
  const before = tellings.flatMap(({ param, value = [], rank }) =>
    param === 'cr' && rank === RANK.earlier ? value : [],
  );
  const crBefore = before.length > 0 ? Math.min(...before) : undefined;
  return { params, unclear, alerting, crBefore, allergies: toldAllergies(text) };
}
