import type { PatientBlock } from '#/agents/client/records';
import { criticalHits } from '#/bedside/critical/criticalHits';
import { within } from '#/bedside/numbers/decimal';
import { round } from '#/tools/kit/round';
import { PARAM_NAMES, type ParamName, PERCENT } from './paramNames';
import { toldAllergies } from './toldAllergies';
import {
  BETWEEN,
  BY_AMOUNT,
  CHANGE,
  ELSEWHERE,
  FLUID,
  FROM,
  GOES_ON,
  isLimit,
  isOfNobodyHere,
  ONCE_THERE,
  OTHER_THING,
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
  /** Labels of `ALLERGY_GROUPS` where one fits, else the drug's own name. */
  allergies: readonly string[];
};

type Param = keyof typeof PARAM_NAMES;
const ROWS: Readonly<Record<Param, ParamName>> = PARAM_NAMES;
const PARAMS = Object.keys(PARAM_NAMES) as Param[];

const CONDITIONS = /\(\?<?[=!].*?\)/g;

/** A name in Latin letters is none inside a word. */
const asWord = (name: string) =>
  `${/^[a-z]/.test(name) ? '(?<![a-z])' : ''}${name}${/[a-z?]$/.test(name) ? '(?![a-z])' : ''}`;

const bare = (name: string) => name.replace(CONDITIONS, '');
const NAMES = PARAMS.flatMap(param => ROWS[param].names.split('|')).sort((a, b) => bare(b).length - bare(a).length);
/** Most characters begin no name, which the phone's engine sees at once. */
const NAME = new RegExp(`(?=[${NAMES.map(name => bare(name)[0]).join('')}])(?:${NAMES.map(asWord).join('|')})`, 'g');

const paramOf = new Map<string, Param>();

function paramCalled(word: string): Param | undefined {
  const isName = (param: Param) => new RegExp(`^(?:${bare(ROWS[param].names)})$`).test(word);
  const param = paramOf.get(word) ?? PARAMS.find(isName);
  if (param) paramOf.set(word, param);
  return param;
}

/** A number before one of these counts something else, unless the parameter has it for a unit. */
const COUNTS_ELSE =
  /^\s*(?:[mμunpk]?g|ml|l|u|iu|单位|支|片|瓶|袋|粒|[天日周月年岁倍型级期床号个点项种人例次]|小时|h|分|min|cm|mm|m|s|导联|度|%|\/\s*(?:\d|hp))(?![a-z])/;

/** How much a value counts beside others of its kind: only the highest do. */
const RANK = { earlier: 0, vague: 1, justBefore: 2, plain: 3, now: 4 } as const;
type Rank = (typeof RANK)[keyof typeof RANK];
type Telling = { value: number | undefined; rank: Rank };

const unitPatterns = new Map<string, RegExp>();

/** How long the unit is with which a text begins; 0 where it is none of these. */
function unitLength(text: string, spellings: string): number {
  const pattern = unitPatterns.get(spellings) ?? new RegExp(`^\\s*(?:${spellings})(?![a-z])`);
  unitPatterns.set(spellings, pattern);
  return pattern.exec(text)?.[0].length ?? 0;
}

type Measured = { value: number | undefined; isClear: boolean; length: number };

/** A figure in the app's unit; nothing where it counts something else. */
function measured(param: Param, figure: number, behind: string): Measured | undefined {
  const { bounds, units = '', others = {}, unitBelow = 0 } = ROWS[param];
  const own = units ? unitLength(behind, units) : 0;
  const share = units === PERCENT && figure < 1 ? figure * 100 : figure;
  if (own > 0) return { value: within(share, bounds), isClear: true, length: own };
  const inOther = (factor: number) => within(round(figure * factor, 2), bounds);
  for (const [unit, factor] of Object.entries(others)) {
    const length = unitLength(behind, unit);
    if (length > 0) return { value: inOther(factor), isClear: false, length };
  }
  if (COUNTS_ELSE.test(behind)) return undefined;
  if (figure >= unitBelow && within(share, bounds) !== undefined) return { value: share, isClear: true, length: 0 };
  const value = Object.values(others)
    .map(inOther)
    .find(converted => converted !== undefined);
  return value === undefined ? undefined : { value, isClear: false, length: 0 };
}

const IN_FLUIDS: readonly Param[] = ['wbc', 'glu', 'alb', 'cl', 'ph', 'lactate', 'na', 'k'];

/** None that is part of a name, as in SpO2, HCO3, FEV1 and HbA1c. */
const FIGURE = /(?<!o|fev|a(?=1c))\d+(?:\.\d+)?/g;
const LOWER_PRESSURE = /^\s*\/\s*(\d{2,3})(?![\d.])/;
const RANGE = /^\s*[-~–—到至]\s*(\d+(?:\.\d+)?)/;
const SPAN = /^\s*个?(?:[天日周月年点]|小时|分钟|h(?![a-z])|min)/;

/** "T 38.5 P 110 R 22", "39.5 ℃" and "180/110" need no name. */
function unnamed(gap: string, figure: number, behind: string, last: Param | undefined): Param | undefined {
  const letter = /^\s*([pr])[\s:]*$/.exec(gap)?.[1];
  if (letter === 'p' && last === 'temp') return 'hr';
  if (letter === 'r' && last === 'hr') return 'rr';
  if (/^\s*(?:°c|度(?!白?酒))/.test(behind) && figure >= 35 && figure <= 43) return 'temp';
  const dbp = Number(LOWER_PRESSURE.exec(behind)?.[1]);
  return figure >= 60 && figure <= 260 && dbp >= 30 && figure - dbp >= 15 && figure - dbp <= 130 ? 'sbp' : undefined;
}

/** Reads one sentence by its clauses. What one says of another time or person may hold for the next ones. */
function readSentence(sentence: string, tellings: Map<Param, Telling[]>): void {
  let last: Param | undefined;
  let carried: Rank = RANK.plain;
  let inFluid = false;

  function tell(param: Param, rank: Rank, ...values: (number | undefined)[]) {
    tellings.set(param, [...(tellings.get(param) ?? []), ...values.map(value => ({ value, rank }))]);
  }

  for (const clause of sentence.split(',')) {
    let read = 0;
    let time: Rank = carried;
    FIGURE.lastIndex = 0;
    for (let match = FIGURE.exec(clause); match; match = FIGURE.exec(clause)) {
      const figure = Number(match[0]);
      const end = FIGURE.lastIndex;
      const gap = clause.slice(read, match.index);
      const name = [...gap.matchAll(NAME)].at(-1);
      const goesOn = !name && last !== undefined && GOES_ON.test(gap);
      const named = name ? paramCalled(name[0]) : goesOn ? last : undefined;
      const param = named ?? unnamed(gap, figure, clause.slice(end), last);
      if (!param) continue;

      const lower = param === 'sbp' ? LOWER_PRESSURE.exec(clause.slice(end)) : null;
      const behind = clause.slice(end + (lower?.[0].length ?? 0));
      const measure = measured(param, figure, behind);
      if (!measure) {
        if (!SPAN.test(behind)) read = end;
        continue;
      }
      const range = FROM.test(gap) ? null : RANGE.exec(behind.slice(measure.length));
      const head = name ? clause.slice(0, read + name.index) : '';
      const between = name ? gap.slice(name.index + name[0].length) : gap;
      const wordBefore = head.slice(head.lastIndexOf(' ') + 1).slice(-6);
      const before = clause.slice(0, match.index);
      read = end + (lower?.[0].length ?? 0) + measure.length + (range?.[0].length ?? 0);
      FIGURE.lastIndex = read;
      last = param;

      // A blank stands between Chinese and Latin letters anyway.
      const isElsewhere = ELSEWHERE.test(/^[a-z]/.test(name?.[0] ?? '') && !FLUID.test(head) ? head.trimEnd() : head);
      inFluid ||= isElsewhere && FLUID.test(head);
      if (isElsewhere || (inFluid && IN_FLUIDS.includes(param) && !name?.[0].startsWith('血'))) continue;
      if (OTHER_THING.test(head) || isLimit(wordBefore + between, between, clause.slice(read))) continue;

      const told = timeIn(gap);
      if (told) time = RANK[told];
      if (isOfNobodyHere(before)) time = RANK.earlier;
      carried = time === RANK.earlier ? RANK.vague : RANK.plain;
      if (goesOn && CHANGE.test(gap)) {
        tellings.delete(param);
        if (lower) tellings.delete('dbp');
      }
      if (BY_AMOUNT.test(between)) {
        tell(param, RANK.vague, undefined);
        continue;
      }
      const isVague =
        !measure.isClear ||
        range ||
        (!named && lower && time !== RANK.now) ||
        (TREND.test(between) && !lower) ||
        (name && !BETWEEN.test(between)) ||
        ONCE_THERE.test(clause.slice(read));
      const rank = isVague ? (Math.min(time, RANK.vague) as Rank) : time;
      tell(param, rank, measure.value, ...(range ? [Number(range[1])] : []));
      if (lower) tell('dbp', rank, within(Number(lower[1]), ROWS.dbp.bounds));
    }
  }
}

/** The one that alerts, or else the highest, for limits that depend on the person. */
const alertingOf = (param: Param, values: readonly number[]): number | undefined =>
  values.find(value => criticalHits({ [param]: value }).some(({ level }) => level === 'critical')) ??
  (values.length > 0 ? Math.max(...values) : undefined);

/** What a question tells of the values and allergies of the person whom it is about. */
export function toldIn(question: string): Told {
  const text = question
    .normalize('NFKC')
    .toLowerCase()
    .replace(/\([^()\d]*\)/g, ' ')
    .replace(/e([1-4])v([1-5])m([1-6])/, (_, ...points) =>
      String(points.slice(0, 3).reduce((a, b) => a + Number(b), 0)),
    );
  const tellings = new Map<Param, Telling[]>();
  if (/\d/.test(text)) for (const sentence of text.split(/[。;!?\n]/)) readSentence(sentence, tellings);

  const params: Record<string, number> = {};
  const alerting: Record<string, number> = {};
  const unclear: string[] = [];
  for (const [param, all] of tellings) {
    const told = all.filter(({ rank }) => rank > RANK.earlier);
    const top = Math.max(...told.map(({ rank }) => rank));
    const values = [...new Set(told.filter(({ rank }) => rank === top).map(({ value }) => value))];
    if (told.length === 0) continue;
    if (top > RANK.vague && values.length === 1 && values[0] !== undefined) params[param] = values[0];
    else {
      unclear.push(param);
      const value = alertingOf(
        param,
        told.flatMap(telling => telling.value ?? []),
      );
      if (value !== undefined) alerting[param] = value;
    }
  }
  if (params.lvef !== undefined) params.ef = params.lvef;
  // A creatinine of before would speak against the renal function that is told.
  if ((params.egfr ?? params.crcl) !== undefined && params.cr === undefined && !unclear.includes('cr'))
    unclear.push('cr');
  return { params, unclear, alerting, allergies: toldAllergies(text) };
}
