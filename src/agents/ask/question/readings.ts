import { within } from '#/bedside/numbers/decimal';
import { A_TIME } from '#/core/text/withoutTimes';
import { round } from '#/tools/kit/round';
import { isDose, isOtherMeasure } from './namesakes';
import { PARAM_NAMES, type ParamName, PERCENT } from './paramNames';
import { FROM, goesOnFrom } from './toldWords';

export type Param = keyof typeof PARAM_NAMES;
const ROWS: Readonly<Record<Param, ParamName>> = PARAM_NAMES;
const PARAMS = Object.keys(PARAM_NAMES) as Param[];

/** A figure that its name or its unit makes a value, with the words around it. */
export type Reading = {
  param: Param;
  /** In the app's unit: both ends of a range, and undefined for what nobody can have. */
  values: readonly (number | undefined)[];
  /** One number, given in the app's unit. */
  isClear: boolean;
  /** That unit is written behind it. */
  hasUnit: boolean;
  /** The diastolic pressure behind it. */
  dbp?: number;
  /** As typed; nothing where the last value goes on, or the figure needs no name. */
  name?: string;
  /** It is the last value at another time. */
  goesOn: boolean;
  /** Its clause's place in the sentence. */
  clause: number;
  /** Its clause from the last question on up to the name, from there to the figure, and behind the value. */
  head: string;
  between: string;
  behind: string;
  /** All since the last value of the clause. */
  since: string;
};

const CONDITIONS = /\(\?<?[=!].*?\)/g;

const bare = (name: string) => name.replace(CONDITIONS, '');

/** A name in Latin letters is none inside a word, nor in "HR-HPV" and "K-ras". */
const asWord = (name: string) =>
  `${/^[a-z]/.test(bare(name)) ? '(?<![a-z])' : ''}${name}${/[a-z?]$/.test(bare(name)) ? '(?!-?[a-z])' : ''}`;

const NAMES = PARAMS.flatMap(param => ROWS[param].names.split('|')).sort((a, b) => bare(b).length - bare(a).length);
/** Most characters begin no name, which the phone's engine sees at once. */
const NAME = new RegExp(`(?=[${NAMES.map(name => bare(name)[0]).join('')}])(?:${NAMES.map(asWord).join('|')})`, 'g');

const paramOf = new Map<string, Param>();

export function paramCalled(word: string): Param | undefined {
  const isName = (param: Param) => new RegExp(`^(?:${bare(ROWS[param].names)})$`).test(word);
  const param = paramOf.get(word) ?? PARAMS.find(isName);
  if (param) paramOf.set(word, param);
  return param;
}

/** "K 2.9 Mg 0.5", "血钾 2.1 周期性麻痹" and "血压 80/50 床旁超声" go on with another word. */
const OTHER_WORD =
  /^\s*(?:mg\s*[01]\.\d|u\s*波|周[期围身末]|床[旁边]|次日|点滴|个体|日间|月经|分[析娩泌]|年[龄轻]|倍他|支[气架持原扩]|粒[细缺]|期前|片子)/;
/** A number before one of these counts something else, unless the parameter has it for a unit. */
const COUNTS_ELSE =
  /^\s*(?:%|(?:[mμunpk]?g|m?l|i?u|单位|[支片瓶袋粒天日周月年岁倍型级期床号个点次分度]|小时|h|min|[cm]?m|m?s|导联|\/\s*(?:\d|hp))(?![a-z]))/;
export const countsElse = (behind: string) => COUNTS_ELSE.test(behind) && !OTHER_WORD.test(behind);

/** A laboratory's, behind the value or its unit: "4.56 ↑↑". */
export const FLAG = '(?:\\s*[↑↓高低]+)?\\s*';

const unitPatterns = new Map<string, RegExp>();

/** How long the unit is with which a text begins; 0 where it is none of these. */
function unitLength(text: string, spellings: string): number {
  const pattern = unitPatterns.get(spellings) ?? new RegExp(`^${FLAG}(?:${spellings})(?<![a-z](?=[a-z]))`);
  unitPatterns.set(spellings, pattern);
  return pattern.exec(text)?.[0].length ?? 0;
}

export const NUMBER = '(\\d+(?:\\.\\d+)?)';
/** The range of the healthy behind a value. */
export const HEALTHY = `${NUMBER}\\s*[-~–—]{1,2}\\s*${NUMBER}`;
const REFERENCE = new RegExp(`^${FLAG}[([]*(?:参考[^\\d,]{0,4})?${HEALTHY}`);

const referenceLength = (behind: string) => REFERENCE.exec(behind)?.[0].length ?? 0;

type Measured = { value: number | undefined; isClear: boolean; length: number };

/** A figure in the app's unit; nothing where it counts something else. */
function measured(param: Param, figure: number, behind: string): Measured | undefined {
  const { bounds, units = '', others = {} } = ROWS[param];
  const own = units ? unitLength(behind, units) : 0;
  const share = units === PERCENT && figure < 1 ? figure * 100 : figure;
  if (own > 0) return { value: within(share, bounds), isClear: true, length: own };
  const inOther = (factor: number) => within(round(figure * factor, 2), bounds);
  for (const [unit, factor] of Object.entries(others)) {
    const length = unitLength(behind, unit);
    if (length > 0) return { value: inOther(factor) ?? within(share, bounds), isClear: false, length };
  }
  if (countsElse(behind)) return undefined;
  if (within(share, bounds) !== undefined) return { value: share, isClear: true, length: 0 };
  const value = Object.values(others)
    .map(inOther)
    .find(converted => converted !== undefined);
  return value === undefined ? undefined : { value, isClear: false, length: 0 };
}

/** None that is part of a name, as in SpO2, HCO3, FEV1 and HbA1c; or a time. */
const FIGURE = new RegExp(`(?<!o|fev|a(?=1c))\\d+(?:\\.\\d+)?|${A_TIME}`, 'g');
const TIMES = new RegExp(A_TIME, 'g');
const LOWER_PRESSURE = /^\s*\/\s*(\d{2,3})(?!\.?\d)/;
/** "BP 80 50" and "80-50" */
const BARE_LOWER = /^[\s-]+(\d{2,3})(?!\.?\d)/;
const RANGE = /^\s*[-~–—到至和与]\s*(\d+(?:\.\d+)?)/;

const VITAL_SIGNS: readonly (Param | undefined)[] = ['temp', 'hr', 'rr', 'sbp', 'spo2'];
const BEFORE_SIGN = /^[\s,、]*(?:[rt]|bp|血压)[\s:]*\d/;

/** "T 38.5 P 110 R 22", "P 130次/分", "39.5 ℃" and "180/110" need no name. */
function unnamed(since: string, figure: number, behind: string, last: Param | undefined): Param | undefined {
  const [, before = '', letter] = /^(.*)(?<![a-z])([pr])[\s:]*$/.exec(since) ?? [];
  const isBehindSign = VITAL_SIGNS.includes(last) && /^[\s、/]*$/.test(before);
  // "诺和灵R 10，BP 150/90" tells no breaths.
  const isBesideSign = isBehindSign || (letter === 'p' && BEFORE_SIGN.test(behind));
  const isCounted = unitLength(behind, PARAM_NAMES.hr.units) > 0;
  if (letter && (isCounted || (isBesideSign && !LOWER_PRESSURE.test(behind)))) return letter === 'p' ? 'hr' : 'rr';
  if (/^\s*(?:°c|度(?!白?酒))/.test(behind) && figure >= 35 && figure <= 43) return 'temp';
  const dbp = Number(LOWER_PRESSURE.exec(behind)?.[1]);
  return figure >= 60 && figure <= 260 && dbp >= 30 && dbp < figure && figure - dbp <= 130 ? 'sbp' : undefined;
}

function lowerPressure(figure: number, behind: string): RegExpExecArray | null {
  const bare = BARE_LOWER.exec(behind);
  const isPair = bare && Number(bare[1]) <= 0.8 * figure && !countsElse(behind.slice(bare[0].length));
  return LOWER_PRESSURE.exec(behind) ?? (isPair ? bare : null);
}

/** "血压降到多少 现 220/120" */
const afterQuestion = (text: string) => text.replace(/^.*(?:多少|怎么办|[吗么呢])\s+/, '');

/** A table of numbers without names would else be searched from its beginning for each. */
const FARTHEST_NAME = 40;

/** The values that a sentence names, in their order. */
export function* readingsIn(sentence: string): Generator<Reading> {
  let last: Param | undefined;
  let isRowOver = false;
  let isBehindOther = false;
  const clauses = sentence.split(',');
  for (const [clause, text] of clauses.entries()) {
    let read = 0;
    FIGURE.lastIndex = 0;
    for (let match = FIGURE.exec(text); match; match = FIGURE.exec(text)) {
      const figure = Number(match[0]);
      let end = match.index + match[0].length;
      const sinceAt = Math.max(read, match.index - FARTHEST_NAME);
      const since = text.slice(sinceAt, match.index);
      const words = since.replace(TIMES, '  ');
      const name = [...words.matchAll(NAME)].at(-1);
      const own = name
        ? paramCalled(name[0])
        : unnamed(words, figure, [text.slice(end), clauses[clause + 1]].join(), last);
      // Behind a range, "复查 6.9" goes on, but the 2 of "钾 4.5 3.5-5.3 2 镁 0.8" is the next row's.
      const isNextRow = isRowOver && !/[一-龥]/.test(since);
      const goesOn = !name && last === (own ?? last) && !isNextRow && goesOnFrom(since, isBehindOther);
      const param = own ?? (goesOn ? last : undefined);
      const isTime = Number.isNaN(figure);
      if (!param) {
        isBehindOther ||= !isTime && !countsElse(text.slice(end)) && !isDose(since, figure);
        continue;
      }

      const lower = param === 'sbp' ? lowerPressure(figure, text.slice(end)) : null;
      end += lower?.[0].length ?? 0;
      if (name && !lower && isOtherMeasure(since.slice(name.index + name[0].length))) {
        // What goes on from another test's figure is no value of the patient's either.
        last = undefined;
        read = end;
        continue;
      }
      const measure = isTime ? undefined : measured(param, figure, text.slice(end));
      if (!measure) {
        if (name && name[0].length > 1) last = param;
        // Behind a time the name still waits for its value, and in "血压 22/7.4kPa" for the second one.
        if (!isTime && !/^\/\d/.test(text.slice(end))) {
          read = end + referenceLength(text.slice(end));
          FIGURE.lastIndex = read;
        }
        continue;
      }
      end += measure.length;
      const range = FROM.test(since) ? null : RANGE.exec(text.slice(end));
      end += range?.[0].length ?? 0;
      const nameAt = name ? sinceAt + name.index : match.index;
      yield {
        param,
        values: range ? [measure.value, Number(range[1])] : [measure.value],
        isClear: measure.isClear && !range,
        hasUnit: measure.isClear && measure.length > 0,
        dbp: lower ? within(lower[1], ROWS.dbp.bounds) : undefined,
        name: name?.[0],
        goesOn,
        clause,
        head: afterQuestion(text.slice(0, nameAt)),
        between: afterQuestion(text.slice(nameAt + (name?.[0].length ?? 0), match.index)),
        behind: text.slice(end),
        since,
      };
      const reference = referenceLength(text.slice(end));
      last = param;
      isBehindOther = false;
      isRowOver = reference > 0;
      read = end + reference;
      FIGURE.lastIndex = read;
    }
  }
}
