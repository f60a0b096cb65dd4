import type { PatientBlock } from '#/agents/client/records';
import { criticalHits } from '#/bedside/critical/criticalHits';
import { type Param, type Reading, readingsIn } from './readings';
import { toldAllergies } from './toldAllergies';
import {
  BY_AMOUNT,
  CHANGE,
  ELSEWHERE,
  FLUID,
  IF,
  INEXACT,
  isJoined,
  isLimit,
  isOtherThing,
  RELATIVE,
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

/** How much a value counts beside others of its kind: only the highest do. */
const RANK = { earlier: 0, vague: 1, justBefore: 2, plain: 3, now: 4 } as const;
type Rank = (typeof RANK)[keyof typeof RANK];
type Telling = { value: number | undefined; rank: Rank };

const IN_FLUIDS: readonly Param[] = ['wbc', 'glu', 'ph', 'alb', 'cl', 'lactate'];

/**
 * Of another body, specimen or thing. A blank stands between Chinese and Latin letters anyway: "脐血 pH" is its, but
 * "大量腹水 Na 120" the patient's.
 */
const isElsewhere = ({ param, head, between, name = '' }: Reading) =>
  isOtherThing(head, between) ||
  ELSEWHERE.test(/^[a-z]/.test(name) && (IN_FLUIDS.includes(param) || !FLUID.test(head)) ? head.trimEnd() : head);

const isNoValue = ({ head, between, behind }: Reading) =>
  isLimit((head.split(/[\s吗么呢]/).at(-1) ?? '').slice(-6) + between, between, behind);

const isVague = ({ isClear, name, dbp, between, behind }: Reading) =>
  !isClear ||
  (name !== undefined && !isJoined(between)) ||
  (dbp === undefined && TREND.test(between)) ||
  INEXACT.test(behind);

/** Reads one sentence. What a clause says of another time or person may hold for the next ones. */
function readSentence(sentence: string, tellings: Map<Param, Telling[]>): void {
  let clause = 0;
  let time: Rank = RANK.plain;
  let isOthers = false;
  let isRelatives = false;
  let inFluid = false;

  function tell(param: Param, rank: Rank, ...values: (number | undefined)[]) {
    tellings.set(param, [...(tellings.get(param) ?? []), ...values.map(value => ({ value, rank }))]);
  }

  for (const reading of readingsIn(sentence)) {
    const { param, values, dbp, name, goesOn, head, between, since } = reading;
    if (reading.clause !== clause) time = time > RANK.vague ? RANK.plain : RANK.vague;
    clause = reading.clause;

    // What goes on from another's value is another's, too.
    if (!goesOn) [isOthers, isRelatives] = [isElsewhere(reading), RELATIVE.test(head + between)];
    inFluid ||= isOthers && FLUID.test(head);
    if (isOthers || (inFluid && IN_FLUIDS.includes(param) && !name?.startsWith('血')) || isNoValue(reading)) continue;

    const said = timeIn(since);
    if (said) time = RANK[said];
    if (isRelatives || IF.test(head + between)) time = RANK.earlier;
    if (BY_AMOUNT.test(between)) {
      tell(param, RANK.vague, undefined);
      continue;
    }
    if (goesOn && CHANGE.test(since)) {
      tellings.delete(param);
      if (dbp) tellings.delete('dbp');
    }
    // A pressure without a name is as sure as the one before it.
    const isGuessed = dbp !== undefined && !name && !goesOn && time !== RANK.now;
    const surest = isVague(reading) ? RANK.vague : isGuessed ? (tellings.get(param)?.at(-1)?.rank ?? RANK.vague) : time;
    const rank = surest < time ? surest : time;
    tell(param, rank, ...values);
    if (dbp) tell('dbp', rank, dbp);
  }
}

/** The one that alerts, or else the highest, for limits that depend on the person. */
const alertingOf = (param: Param, values: readonly number[]): number =>
  values.find(value => criticalHits({ [param]: value }).some(({ level }) => level === 'critical')) ??
  Math.max(...values);

const COMA_POINTS = /e([1-4])v([1-5])m([1-6])/;
const DATE = /(?<![\d./])(?:1[0-2]|[1-9])\/(?:[12]\d|3[01]|[1-9])(?=\s+\d)/g;

/** In small letters and plain digits, without remarks in brackets. */
const plain = (question: string) =>
  question
    .normalize('NFKC')
    .toLowerCase()
    .replace(/\([^()\d]*\)/g, ' ')
    .replace(DATE, '某日')
    .replace(/(\d\d)\s*度\s*(\d)(?!\d)/g, '$1.$2度')
    .replace(COMA_POINTS, (_, eyes, voice, motion) => String(Number(eyes) + Number(voice) + Number(motion)));

/** What a question tells of the values and allergies of the person whom it is about. */
export function toldIn(question: string): Told {
  const text = plain(question);
  const tellings = new Map<Param, Telling[]>();
  if (/\d/.test(text)) for (const sentence of text.split(/[。;!?\n]/)) readSentence(sentence, tellings);

  const params: Record<string, number> = {};
  const alerting: Record<string, number> = {};
  const unclear: string[] = [];
  for (const [param, all] of tellings) {
    const present = all.filter(({ rank }) => rank > RANK.earlier);
    if (present.length === 0) continue;
    const highest = Math.max(...present.map(({ rank }) => rank));
    const [value, ...others] = new Set(present.filter(({ rank }) => rank === highest).map(telling => telling.value));
    if (highest > RANK.vague && others.length === 0 && value !== undefined) {
      params[param] = value;
      continue;
    }
    unclear.push(param);
    const values = present.flatMap(telling => telling.value ?? []);
    if (values.length > 0) alerting[param] = alertingOf(param, values);
  }
  if (params.lvef !== undefined) params.ef = params.lvef;
  // The creatinine of before would speak against a renal function that is told.
  const isOvertaken = (tellings.has('egfr') || tellings.has('crcl')) && params.cr === undefined;
  if (isOvertaken && !unclear.includes('cr')) unclear.push('cr');
  return { params, unclear, alerting, allergies: toldAllergies(text) };
}
