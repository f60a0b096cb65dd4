import { ADULT_AGE, CHILD_BELOW_YEARS, type Maternity, type Person } from '#/bedside/critical/person';
import { inFigures, withDigits } from '#/core/text/numerals';
import { pregnancyIn } from '#/workbench/patients/diagnosisStates';
import type { WardPatient } from '#/workbench/patients/patient';
import { calledIn, plain, type WhoToken } from './calledIn';
import type { Description, Span } from './description';
import { SAID } from './whoWords';

/** Whom a question is about, in its own words. */
export type Described = Description & {
  /** It says who that is, where "宝宝" and "孕妇" only go with some and not with others, and "他" with whoever it was. */
  introduces: boolean;
  /** Whoever was asked about before, "下个 6岁" is somebody else. */
  begins?: boolean;
  /** "他" is whoever was asked about before, however well a weight would fit another. */
  goesOn?: boolean;
  /** "妈妈" or "女儿", where that is who is asked about and no relative. */
  themselves?: readonly string[];
  /** A creatinine that is told as a change speaks for nobody else. */
  hasChanged?: boolean;
  /** A pregnancy goes on, or how it ended; nothing is left of one that was lost. */
  maternity?: Maternity | '';
};

/** A title may name a disease of children, and describes nobody. */
const QUOTED = /「[^」]*」/g;

export const CHILDBEARING: Span = [12, 55];
/** Lighter than this nobody is grown up. */
const CHILDREN_KG = 25;
const LIGHT: Span = [0, 14];

/** "十五六" and "一百二三十" are no number. */
function figuresIn(word: string): number[] {
  const text = withDigits(word);
  if (/[零一二两三四五六七八九十百][\d零一二两三四五六七八九十百]/.test(text)) return [];
  return (inFigures(text).match(/\d+(?:\.\d+)?/g) ?? []).map(Number);
}

const IN_A_YEAR: Readonly<Record<string, number>> = { 月: 12, 周: 52, 天: 365, 时: 8760 };

/** "2岁3个月", "60多岁", "8个月" or "3天", in years. */
function ageIn(word: string): Span[] {
  const [count, months = 0] = figuresIn(word);
  if (count === undefined) return [];
  const [unit = ''] = /[月周天时]/.exec(word.replace(/岁.*/, '')) ?? [];
  const from = unit ? count / IN_A_YEAR[unit]! : count + months / 12;
  if (!unit && /[多来几余]/.test(word)) return [[from, from + 9]];
  const isWhole = !unit && Number.isInteger(from) && !word.includes('月');
  return [[from, from + (isWhole ? 0.99 : unit && unit !== '月' ? 0 : 1 / 12)]];
}

const kgIn = (word: string): number[] => figuresIn(word).map(figure => (/(?<!公)斤$/.test(word) ? figure / 2 : figure));
const weeksIn = (word: string): number[] => {
  const [weeks = 0, days = 0] = figuresIn(word);
  return [weeks + days / 7];
};

/** What stands for a word where a diagnosis is read; nothing of what only looks like one. */
const IN_TERMS: Readonly<Record<string, string>> = { nothing: ' ', justBorn: '产后', inLabour: '临产' };
const OTHERS: ReadonlySet<string> = new Set(['relative', 'offspring', 'mother', 'unborn']);

/** What is said of the patient, up to whom it is about: a relative's clause is theirs. */
function sayingsIn(text: string, tokens: readonly WhoToken[], isAmongChildren: boolean) {
  const said = {
    ages: [] as Span[],
    bare: [] as Span[],
    life: [] as Span[],
    weight: [] as number[],
    weeks: [] as number[],
  };
  const kinds = new Set<WhoToken['kind'] | 'family'>();
  let own = '';
  /** Whose clause it is, and who was spoken of last. */
  let other: WhoToken | undefined;
  let kin: WhoToken | undefined;
  let herself: WhoToken | undefined;
  let person: WhoToken | undefined;
  let before: WhoToken | undefined;
  let end = 0;

  const isNear = (from: number, to: number) => to - from < 4 && /^[\s,:的]*$/.test(text.slice(from, to));
  const endOf = ({ at, text: word }: WhoToken) => at + word.length;

  tokens.forEach((token, index) => {
    const { kind, text: word, at } = token;
    const led = text.slice(end, at).trim() ? undefined : before?.kind;
    if (!other) own += text.slice(end, at) + (IN_TERMS[kind] ?? word);
    end = endOf(token);
    if (kind === 'filler' && led) return;
    const alone = before === other && led;
    before = token;
    kinds.add(kind);

    if (kind === 'sentence') other = kin = undefined;
    // "老公，45 岁": the next clause is his, too.
    else if (kind === 'clause') other = alone ? other : undefined;
    else if (kind === 'same' || kind === 'patient') other = kin = undefined;
    else if (OTHERS.has(kind)) {
      other = token;
      kin = kind === 'unborn' ? kin : token;
    } else if (kin && (kind === 'too' || (other && (kind === 'takes' || (kind === 'ill' && kin.kind === 'mother'))))) {
      if (kin.kind === 'mother') herself = kin;
      else kinds.add('family');
    } else if (other?.kind === 'mother' && (kind === 'history' || kind === 'years' || kind === 'weight'))
      kin = undefined;
    if (other) return;

    const { age, sex } = SAID[kind] ?? {};
    if (age && age[1] <= ADULT_AGE) herself = undefined;
    if (age) said.life.push(age);
    if (kind === 'weeks') said.weeks.push(...weeksIn(word));
    if (kind === 'delivered') said.weeks.push(0);
    if (kind === 'years' && led !== 'limit') said.ages.push(...ageIn(word));
    if (kind === 'weight' && led !== 'limit' && led !== 'change') said.weight.push(...kgIn(word));

    const isBehind = person ? isNear(endOf(person), at) : isAmongChildren && at === 0;
    const next = tokens[index + (kind === 'bare' && tokens[index + 1]?.kind === 'clause' ? 2 : 1)];
    const isBefore = next && SAID[next.kind] && isNear(end, next.at);
    if (
      kind === 'bare' &&
      ((isBehind && person && SAID[person.kind]?.sex) ||
        (isBefore && SAID[next.kind]?.sex && led !== 'value' && led !== 'limit'))
    )
      said.bare.push(...ageIn(word));
    if (kind === 'span' && (/[大龄]$/.test(word) || isBehind || (isBefore && led !== 'ill')))
      said.ages.push(...ageIn(word));
    if (age || sex || kind === 'speaks' || kind === 'newcomer') person = token;
  });
  if (!other) own += text.slice(end);
  return { ...said, kinds, own, herself };
}

const yearsOf = ([from, to]: Span) => to - from;

/** Reads whom a question describes; the ward's patients are known by their beds and names. */
export function describedIn(question: string, ward: readonly WardPatient[] = [], isAmongChildren = false): Described {
  const text = plain(question.replace(QUOTED, ''));
  const { tokens, called, begins } = calledIn(text, ward);
  const { kinds, own, herself, weight, ...said } = sayingsIn(text, tokens, isAmongChildren);
  const has = (sex: 'F' | 'M') => [...kinds].some(kind => SAID[kind]?.sex === sex);
  const [isWoman, isMan] = [has('F'), has('M')];

  const isOfMother = herself || (!kinds.has('newborn') && (kinds.has('unborn') || kinds.has('nursing')));
  const ages = isOfMother ? [] : said.ages.length > 0 ? said.ages : said.bare;
  const life = isOfMother ? undefined : said.life.sort((a, b) => yearsOf(a) - yearsOf(b))[0];
  const isChild = life !== undefined && life[1] <= ADULT_AGE;
  const isLight = weight.some(kg => kg < CHILDREN_KG);

  const pregnancy = isChild ? undefined : pregnancyIn(own);
  const ended = typeof pregnancy === 'object' ? pregnancy.ended : undefined;
  const isExpecting = Boolean(isOfMother || pregnancy);
  const broad = life ?? (isLight ? LIGHT : isExpecting ? CHILDBEARING : undefined);
  const weeks = said.weeks.includes(0) ? [0] : ended ? [] : said.weeks;
  const woman = isWoman || isExpecting || (!isMan && kinds.has('ofWomen'));
  const man = isMan || (!isWoman && kinds.has('ofMen'));
  const isHers = pregnancy && !man && !isLight && ages.every(([from]) => from >= CHILDBEARING[0]);

  if (kinds.has('family')) called.push('家属');
  const goesOn = called.length === 0 && kinds.has('same');
  return {
    themselves: tokens.filter(token => token === herself || token.kind === 'hers').map(({ text: word }) => word),
    hasChanged: kinds.has('changed'),
    maternity: isHers ? (ended === 'loss' ? '' : ended ? 'post' : 'preg') : undefined,
    begins,
    goesOn,
    called,
    age: ages.length > 0 ? ages : broad ? [broad] : [],
    sex: [...(woman ? (['F'] as const) : []), ...(man ? (['M'] as const) : [])],
    weight,
    weeks,
    introduces: !goesOn && (called.length + ages.length + weeks.length > 0 || isWoman !== isMan),
  };
}

/** By the age that the question names, else by the patient's; where there is neither, any child will do. */
export function isAboutChild(question: string, { age }: Person): boolean {
  const spans = describedIn(question).age ?? [];
  const named = spans.filter(([from, to]) => to - from <= 1);
  if (named.length === 0 && age !== undefined) return age < CHILD_BELOW_YEARS;
  const said = named.length > 0 ? named : spans;
  return said.length > 0
    ? said.every(([from, to]) => from < CHILD_BELOW_YEARS && to <= ADULT_AGE)
    : question.includes('孩子');
}
