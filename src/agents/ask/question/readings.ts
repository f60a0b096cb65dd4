import { type Bounds, within } from '#/bedside/numbers/decimal';
import { cutBy } from '#/core/text/tokens';
import { round } from '#/tools/kit/round';
import { PARAM_NAMES, type Param, type ParamName, UNITS, type Unit } from './paramNames';
import { WORDS } from './toldWords';

type Kind = keyof typeof WORDS;
export const cut = cutBy(WORDS);

const ROWS: Readonly<Record<Param, ParamName>> = PARAM_NAMES;
const PARAM_OF = new Map(
  (Object.keys(PARAM_NAMES) as Param[]).flatMap(param =>
    ROWS[param].names.split(' ').map(name => [name.replace('\\', ''), param] as const),
  ),
);

/** By which names and in which units a value is given whose name a text told last. */
export function lastNamed(text: string): ParamName | undefined {
  const name = cut(text).findLast(({ kind }) => kind === 'name');
  return name && ROWS[PARAM_OF.get(name.text)!];
}

export const isUnit = (kind?: Kind): kind is Unit => kind !== undefined && kind in UNITS;

/** How much a value counts beside others of its kind: only the highest do. */
export const RANK = { earlier: 1, unsure: 2, before: 3, plain: 4, today: 5, now: 6 } as const;
type Rank = (typeof RANK)[keyof typeof RANK];
/** When it was told to be, in hours of the year; in hours of an unknown day without a date. */
type Moment = { hours: number };
export type Telling = { param: Param; value: number | undefined; rank: Rank; told: Moment };

const DAY = 24;
const MONTH = 32 * DAY;
const MOMENT = /^\(?(?:20\d\d\D)?\s?(\d\d?)\s?([-/.月:])\s?(\d\d?)\s?(?:[日号)]|:\d\d)?$/;

/** "12/30" and "8:15". A time of day goes on from what was told before it, also over midnight: "16:00, 7:00" may be either. */
function hoursAt(time: string, before: number): number {
  const [, first, mark, second] = MOMENT.exec(time) ?? [];
  if (mark !== ':') return mark ? Number(first) * MONTH + Number(second) * DAY : before;
  const hours = (Math.floor(before / DAY) * DAY || 0) + Number(first) + Number(second) / 60;
  if (hours < before) return hours < before - DAY / 2 ? hours + DAY : Number.NaN;
  return hours;
}

/** Also over the new year. */
export const isNewer = ({ hours: next }: Moment, { hours }: Moment): boolean =>
  next < MONTH === hours < MONTH && (next > hours ? next < hours + 6 * MONTH : next < hours - 6 * MONTH);

/** What another specimen can hold. Any other value is the blood's again. */
const ANY: Bounds = [0, Infinity];
const HELD_IN: Partial<Record<Kind, Partial<Record<Param, Bounds>>>> = {
  fluid: { wbc: ANY, glu: ANY, ph: ANY, alb: ANY, cl: ANY, lactate: ANY },
  drain: { wbc: ANY, glu: ANY, ph: ANY, alb: ANY, cr: ANY, bili: ANY },
  strip: { wbc: ANY, ph: [4.5, 9] },
  urine: { na: ANY, k: ANY, cl: ANY, ph: ANY, glu: ANY },
  dialysate: { k: [0, 4], na: [130, 150], cl: [90, 120], hco3: [20, 40], wbc: ANY },
};

/** Nobody lives with less, so that "血红蛋白下降 20" tells the change. */
const LEAST: Partial<Record<Param, number>> = { hb: 40, sbp: 50, hr: 30 };

type Measured = { value: number | undefined; isClear: boolean };

/** A figure in the app's unit; nothing where it counts something else. */
function measured(param: Param, figure: number, unit?: Kind): Measured | undefined {
  const { bounds, unit: own, others = {} } = ROWS[param];
  // A pulse has no decimals, a risk has.
  if ((own === 'rate' || own === 'points') && !Number.isInteger(figure)) return undefined;
  const value = within(own === 'percent' && figure < 1 ? figure * 100 : figure, bounds);
  const inOther = (factor: number) => within(round(figure * factor, 2), bounds);
  if (unit && unit === own) return { value, isClear: value !== undefined };
  if (isUnit(unit) && unit in others) return { value: inOther(others[unit]!) ?? value, isClear: false };
  // "59L" is a laboratory's mark.
  if (unit === 'count' || (isUnit(unit) && unit !== 'litres')) return undefined;
  if (value !== undefined) return { value, isClear: true };
  const converted = Object.values(others).map(inOther).find(Boolean);
  return converted ? { value: converted, isClear: false } : undefined;
}

/** A number as it is written: "85/50", "140-160", "38.5 度". */
type Figure = {
  kind: Kind;
  value: number;
  /** Behind a stroke or a dash. */
  second?: number;
  unit?: Kind;
  /** What follows, also behind the unit. */
  behind?: Kind;
};

const isPressure = ({ kind, value, second = 0 }: Figure) =>
  kind === 'pair' && value >= 60 && value <= 260 && second >= 30 && second < value && value - second <= 130;

const canBe = (param: Param, value: number) => within(value, ROWS[param].bounds) !== undefined;

const isLike = (a: number, b: number) => Math.max(a, b) < 1.6 * Math.min(a, b);

/** What is said up to the next number. */
type Said = {
  subject?: Param | 'other' | 'given' | 'rhythm';
  meant?: 'aim' | 'peak' | 'about' | 'trend' | 'from';
  /** "，现在 6.9" tells the last value anew. */
  isAnew?: boolean;
};

/** What is said up to the clause's end. */
type Clause = {
  rank: Rank;
  /** A relative's, or only supposed. */
  isNobodys?: boolean;
  /** A value of before is told. */
  isDated?: boolean;
  /** Another word is part of the name: 血小板抗体. */
  isOther?: boolean;
};

/** The values that a text in its usual spelling tells, in their order. It may go on from those that were told `before`. */
export function tellingsIn(text: string, before: readonly Telling[] = []): Telling[] {
  const tokens = cut(text);
  const tellings = [...before];
  const lastTold = () => tellings.findLast(({ param, value }) => value && param !== 'dbp')?.param;
  let said: Said = {};
  let clause: Clause = { rank: RANK.plain };
  // Up to the next one: the specimen, and the value named last with what stands between it and here.
  let specimen: Kind | undefined;
  let last = lastTold();
  let since: { word?: boolean; stop?: boolean } = { stop: before.length > 0 };
  let isOtherTold = false;
  let told: Moment = { hours: Number.NaN };

  const kindAt = (at: number) => tokens[at]?.kind;
  const isTime = (at: number) => ['time', 'maybeDate', 'span'].includes(kindAt(at)!);
  const gapBefore = (at: number) => {
    const { at: start = 0, text: word = '' } = tokens[at - 1] ?? {};
    return text.slice(start + word.length, tokens[at]?.at);
  };

  const isBeside = (at: number) => kindAt(at - 1) === 'number' && /^[\s|]+$/.test(gapBefore(at));

  const isBehindValue = (at: number) => ['number', 'pair'].includes(kindAt(at - 1)!) || isUnit(kindAt(at - 1));

  /** It dates the value before it in "4.5 (8:00)", and the next one in "4.5 8:00". */
  function readTime(at: number): void {
    const { text: time } = tokens[at]!;
    const isInBrackets = isBehindValue(at) && (gapBefore(at) + time).includes('(');
    if (!isInBrackets && !['time', 'maybeDate'].includes(kindAt(at - 1)!)) told = { ...told };
    told.hours = hoursAt(time, told.hours);
  }

  function figureAt(at: number): Figure {
    const { kind, text: written } = tokens[at]!;
    const [value = 0, second] = (written.match(/\d+(?:\.\d+)?/g) ?? []).map(Number);
    let next = at + 1;
    while (/^[↑↓高低]$/.test(tokens[next]?.text ?? '')) next++;
    const unit = kindAt(next);
    const isCounted = isUnit(unit) || unit === 'count';
    return { kind, value, second, unit: isCounted ? unit : undefined, behind: kindAt(isCounted ? next + 1 : next) };
  }

  /** "，现在 6.9": whether the last value is told anew, as far as its own figure and the others' let it. */
  function isLastAnew(at: number, { kind, value }: Figure): boolean {
    const lastValue = tellings.findLast(({ param }) => param === last)?.value;
    const isLikeLast = isLike(value, lastValue ?? 0);
    const isBehindMark = kindAt(at - 1) === 'clause';
    // "5.6 6.8" in two columns, "81、740", and "，6.8（16:00）".
    const isListed = isBehindMark && kindAt(at - 2) === 'number' && (tokens[at - 1]!.text === '、' || isLikeLast);
    const isNext = kind === 'number' && (isBeside(at) || isListed) && kindAt(at + 1) !== 'name';
    const isDated = isBehindMark && isTime(at + 1);
    if (clause.isOther || !(said.isAnew || isNext || isDated)) return false;
    if (lastValue === undefined) return true;
    const others = tellings.filter(({ param }) => param !== last);
    // "体温 38.5，血压 120/80，现在 36.8": a pressure would be two.
    const isNear = ({ param, value: other = 0 }: Telling) => param !== 'dbp' && isLike(value, other);
    if (last === 'sbp' && others.some(isNear)) return false;
    // Behind a full stop it may be any that can be so.
    return !since.stop || isLikeLast || !(isOtherTold || others.some(({ param }) => canBe(param, value)));
  }

  /** Whose a number is, by the name before it, by its look, or as the last value told anew. */
  function ownerOf(at: number, figure: Figure): Param | undefined {
    if (said.subject === 'other') return undefined;
    if (said.subject && said.subject !== 'given' && said.subject !== 'rhythm') return said.subject;
    if (isPressure(figure)) return 'sbp';
    if (said.subject === 'rhythm' && figure.value >= (figure.unit === 'rate' ? 30 : 100)) return 'hr';
    if (figure.unit === 'celsius' && figure.value >= 38 && figure.value <= 42) return 'temp';
    // "BP 80 50"
    const isBelow = figure.value >= 30 && figure.value <= 0.8 * Number(tellings.at(-1)?.value);
    if (last === 'sbp' && isBeside(at) && isBelow) return 'dbp';
    if (last && isLastAnew(at, figure)) return last;
    // "血钾 6.8，心率 42。复查 5.1": of all that was told only the potassium can be so.
    const fitting = new Set(tellings.map(({ param }) => param).filter(param => canBe(param, figure.value)));
    return last && since.stop && said.isAnew && !isOtherTold && fitting.size === 1 ? [...fitting][0] : undefined;
  }

  function readNumber(at: number): void {
    const figure = figureAt(at);
    const { kind, value, second, unit, behind } = figure;
    const { subject, meant } = said;
    // "胰岛素从 16 加到 20", but "用了去甲 0.3 还是 75/40".
    if (subject === 'given' && !isPressure(figure)) return;
    const isGrade = behind === 'plus' && value <= 4;
    const param = ownerOf(at, figure);
    if (!param) {
      said = {};
      if (kind !== 'number') readTime(at);
      if (unit || isGrade || kind !== 'number') return;
      // What goes on from an unknown thing's number is no value either.
      last = undefined;
      isOtherTold = true;
      return;
    }
    const measure = measured(param, value, unit);
    // Else the name goes on waiting. Without one a value is told in its usual unit.
    if (!measure || (param !== subject && !measure.isClear)) return;
    const isGuessed = param !== subject && param === 'sbp' && last !== param && clause.rank <= RANK.plain;
    said = {};
    // "血氧 85 吸氧 5 升 现在 92"
    last = measure.value === undefined ? lastTold() : param;
    since = {};
    told = { ...told };

    const held = specimen && HELD_IN[specimen]?.[param];
    if (isGrade || (held && within(value, held) !== undefined)) return;
    specimen = undefined;
    clause.isDated = clause.rank <= RANK.unsure;
    // "降到 140 可以吗"
    const isHoped = ['to', 'trend'].includes(kindAt(at - 1)!) && behind === 'hope';
    const isAim = meant === 'aim' || behind === 'bound' || isHoped || (meant === 'peak' && param !== 'temp');
    if (clause.isNobodys) last = undefined;
    if (clause.isNobodys || isAim) return;

    const isPair = param === 'sbp' && Number(second) < value;
    const isRange = kind === 'span' && !isPair;
    const isTrend = meant === 'trend' && !isPair;
    const isVague = isRange || isTrend || isGuessed || behind === 'more' || behind === 'plus' || meant === 'about';
    const rank = measure.isClear && !isVague ? clause.rank : (Math.min(clause.rank, RANK.unsure) as Rank);
    const isFrom = meant === 'from';
    const present = isTrend && value < (LEAST[param] ?? 0) ? undefined : measure.value;
    tellings.push({ param, value: present, rank: isFrom ? RANK.earlier : rank, told });
    if (isRange) tellings.push({ param, value: second, rank: isFrom ? RANK.now : rank, told });
    if (isPair) tellings.push({ param: 'dbp', value: second, rank, told });
  }

  /** "腹水白细胞 800" and 尿常规 above its rows, but not "完善血常规、尿常规，" or "2.腹水". */
  function isExamined(at: number): boolean {
    let next = at + 1;
    while (isTime(next)) next++;
    if (kindAt(next) === 'name' || kindAt(next) === 'other') return !/[-+]/.test(gapBefore(next));
    if (tokens[next]?.text !== '\n') return false;
    const isFirst = at === 0 || tokens[at - 1]!.text === '\n' || isTime(at - 1);
    const isListed = kindAt(at - 1) === 'clause' && (kindAt(at - 2) === 'blood' || kindAt(at - 2)! in HELD_IN);
    return isFirst || (/[规化检:]/.test(tokens[at]!.text) && !isListed);
  }

  for (const [at, { kind, text: word }] of tokens.entries()) {
    // "既往高血压 血压 210/120": something else was then.
    const isElse = ['word', 'other', 'given'].includes(kind) || (kind === 'name' && said.subject);
    if (isElse && clause.rank === RANK.earlier) clause.rank = RANK.unsure;
    switch (kind) {
      case 'sentence':
        // In a table the number may stand below its name.
        said = word === '\n' ? { subject: said.subject } : {};
        clause = { rank: RANK.plain };
        since.stop = true;
        break;
      case 'clause':
      case 'hope':
        said = said.subject === 'given' ? {} : { subject: said.subject };
        // "昨天肌酐 81，血钾 6.9" may be of then, too.
        clause = { rank: clause.isDated ? RANK.unsure : RANK.plain, isDated: clause.isDated };
        break;

      case 'name':
        last = kindAt(at - 1) === 'body' ? undefined : PARAM_OF.get(word);
        said.subject = last ?? 'other';
        since = {};
        clause.isOther = false;
        if (word.startsWith('血')) specimen = undefined;
        break;
      case 'other':
      case 'given':
      case 'rhythm':
        said = { subject: kind };
        if (kind === 'other') last = undefined;
        break;
      case 'word':
        said = {};
        since.word = true;
        if (kindAt(at - 1) === 'name' && gapBefore(at) === '') clause.isOther = true;
        break;

      case 'number':
      case 'pair':
      case 'span':
        readNumber(at);
        break;
      case 'missing':
        if (last) tellings.push({ param: last, value: undefined, rank: RANK.plain, told });
        break;
      case 'aim':
      case 'peak':
      case 'about':
      case 'trend':
      case 'from':
        if (said.meant !== 'aim') said.meant = kind;
        said.isAnew ||= kind === 'from';
        break;

      case 'earlier':
      case 'before':
      case 'today':
      case 'now':
      case 'to':
        // "昨天升到 6.8"
        if (kind !== 'to' || !['earlier', 'before'].includes(kindAt(at - 1)!))
          clause.rank = RANK[kind === 'to' ? 'now' : kind];
        said.isAnew = true;
        if (said.meant === 'trend') said.meant = undefined;
        if (said.subject === 'given' && kind !== 'to') said.subject = undefined;
        break;
      case 'maybeDate':
      case 'time':
        readTime(at);
        // "术前Hb 128 术后 83"
        if (clause.rank === RANK.before && word.endsWith('后')) clause.rank = RANK.plain;
        // Behind a value it may be the range of the healthy: "4.5 (3-5)".
        if (kind === 'time' || !isBehindValue(at)) said.isAnew ||= !since.word;
        break;

      case 'relative':
      case 'condition':
      case 'patient':
        clause.isNobodys = kind !== 'patient';
        break;
      case 'fluid':
      case 'drain':
      case 'strip':
      case 'urine':
      case 'dialysate':
        specimen = isExamined(at) ? kind : undefined;
        break;
      case 'blood':
        specimen = undefined;
        break;
    }
  }
  return tellings.slice(before.length);
}
