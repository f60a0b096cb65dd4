import { ADULT_AGE, CHILD_BELOW_YEARS, type Maternity, type Person } from '#/bedside/critical/person';
import { inFigures, withDigits } from '#/core/text/numerals';
import { yearsOf } from '#/workbench/patients/age';
import { pregnancyIn } from '#/workbench/patients/diagnosisStates';
import type { WardPatient } from '#/workbench/patients/patient';
import { calledIn, endOf, plain, type WhoToken } from './calledIn';
import type { Description, Span } from './description';
import { isOfChild, SAID } from './whoWords';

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

/** "2岁3个月", "60多岁", "M/45" or "3天", in years. */
function agesIn(word: string): Span[] {
  const from = yearsOf(/[岁月周天时]/.test(word) ? word.replace(/[来几余]/, '多') : `${/\d+/.exec(word)}岁`);
  if (from === undefined) return [];
  if (/[多来几余].?岁/.test(word)) return [[from, from + 9]];
  return [[from, from + (Number.isInteger(from) ? 0.99 : /[岁月]/.test(word) ? 1 / 12 : 0)]];
}

const OTHERS: readonly string[] = ['relative', 'offspring', 'mother', 'unborn'];
/** What stands for a word where a pregnancy is read. */
const IN_TERMS: Readonly<Record<string, string>> = {
  nothing: ' ',
  justBorn: '产后',
  inLabour: '临产',
  '12-55F': '临产',
};

/**
 * Leaves out what is said of others: a clause is theirs from their name on. A relative who is ill, has a value or asks for a
 * dose is who is asked about, unless they only speak or are a history, until the patient is named again.
 */
function patientsOwn(text: string, tokens: readonly WhoToken[]) {
  const own: WhoToken[] = [];
  let asked: WhoToken[] = [];
  let said = '';
  let other: WhoToken | undefined;
  let kin: WhoToken | undefined;
  let end = 0;
  for (const token of tokens) {
    const { kind, at } = token;
    if (!other) said += text.slice(end, at) + (IN_TERMS[kind] ?? token.text);
    // "老公，45 岁": the next clause is his, too.
    const isNext = kind === 'clause' || /\s/.test(text.slice(end, at));
    if (isNext && !(other && endOf(other) === end)) other = undefined;
    if (kind === 'history') kin = undefined;
    if (kind === 'sentence' || kind === 'same' || kind === 'says') other = kin = undefined;
    if (OTHERS.includes(kind)) other = token;
    if (other === token && kind !== 'unborn') kin = token;
    if (kin && (kind === 'ill' || kind === 'takes')) asked.push(kin);
    if (!other || kind === 'unborn') own.push(token);
    // "妈妈发热，宝宝能喂奶吗" is about the baby.
    if (kind === 'same' || (!other && isOfChild(kind))) {
      kin = undefined;
      asked = [];
    }
    end = endOf(token);
  }
  // "成人 0.5 g，他呢" is about no grown-up.
  const his = own.findLastIndex(({ kind }) => kind === 'same');
  const of = own.filter(({ kind }, index) => kind !== '18-120' || index > his);
  return { own: of, said: other ? said : said + text.slice(end), asked };
}

/** The ages, weights and weeks that are told of the patient. */
function figuresOf(text: string, tokens: readonly WhoToken[], isAmongChildren: boolean) {
  const ages: Span[] = [];
  const weight: number[] = [];
  const weeks: number[] = [];
  const isBeside = (from: number, to: number) => to - from < 4 && /^[\s,:的]*$/.test(text.slice(from, to));
  let before: WhoToken | undefined;
  let person = isAmongChildren ? 0 : Number.NEGATIVE_INFINITY;
  let end = 0;
  for (const [index, token] of tokens.entries()) {
    const { kind, text: word, at } = token;
    const led = text.slice(end, at).trim() ? undefined : before?.kind;
    end = endOf(token);
    if (kind === 'filler' && led) continue;
    before = token;
    const [count, days = 0] = kind === 'weeks' ? figuresIn(word) : [];
    if (count) weeks.push(count + days / 7);
    if (kind === 'weight' && led !== 'limit' && led !== 'change')
      weight.push(...figuresIn(word).map(figure => (/(?<!公)斤$/.test(word) ? figure / 2 : figure)));
    // "8个月宝宝" and "宝宝，8个月", but not "发热 3 天，宝宝尿少".
    const next = tokens[index + 1];
    const isOfPerson = isBeside(person, at) || (next && SAID[next.kind] && led !== 'ill' && isBeside(end, next.at));
    if ((kind === 'years' && led !== 'limit') || (kind === 'span' && (isOfPerson || /[大龄]$/.test(word))))
      ages.push(...agesIn(word));
    if (SAID[kind] || kind === 'says' || kind === 'newcomer') person = end;
  }
  return { ages, weight, weeks };
}

const width = ([from, to]: Span) => to - from;

const NOBODY: readonly WardPatient[] = [];

/** Reads whom a question describes; the ward's patients are known by their beds and names. */
export function describedIn(question: string, ward = NOBODY, isAmongChildren = false): Described {
  const text = plain(question.replace(QUOTED, ''));
  const { tokens, called, begins, children } = calledIn(text, ward);
  const { own, said, asked } = patientsOwn(text, tokens);
  const { weight, ...told } = figuresOf(text, own, isAmongChildren);
  const kinds = new Set<string>(own.map(({ kind }) => kind));
  const people = [...kinds].flatMap(kind => SAID[kind] ?? []);
  const herself = asked.filter(({ kind }) => kind === 'mother');
  if (asked.length > herself.length && !called.includes('另一位')) called.push('家属');

  const isOfBirth = kinds.has('unborn') || kinds.has('nursing');
  const isOfMother = herself.length > 0 || (isOfBirth && !isAmongChildren && !kinds.has('0-0.25'));
  const ages = isOfMother ? [] : told.ages;
  const lives = isOfMother ? [] : people.map(({ age }) => age).filter(age => age !== undefined);
  const life = lives.sort((a, b) => width(a) - width(b))[0];
  const isLight = weight.some(kg => kg < CHILDREN_KG);
  // What a paediatrician tells of a birth is the child's history.
  const isChild = isAmongChildren || (life && life[1] <= ADULT_AGE);
  const pregnancy = isChild ? undefined : pregnancyIn(said.toUpperCase());
  const ended = typeof pregnancy === 'object' ? pregnancy.ended : undefined;
  const isExpecting = Boolean(isOfMother || pregnancy);
  const weeks = ended ? (kinds.has('delivered') ? [0] : []) : told.weeks;
  const broad = life ?? (isLight ? LIGHT : isExpecting ? CHILDBEARING : undefined);

  const [isWoman, isMan] = ['F', 'M'].map(sex => people.some(one => one.sex === sex));
  const woman = isWoman || isExpecting || (!isMan && kinds.has('ofWomen'));
  const man = isMan || (!isWoman && kinds.has('ofMen'));
  const isHers = pregnancy && !man && !isLight && ages.every(([from]) => from >= CHILDBEARING[0]);
  const goesOn = called.length === 0 && kinds.has('same');
  return {
    themselves: [...children, ...herself.map(({ text: word }) => word)],
    hasChanged: kinds.has('changed'),
    maternity: isHers ? (ended === 'loss' ? '' : ended ? 'post' : 'preg') : undefined,
    begins,
    goesOn,
    called,
    age: ages.length > 0 ? ages : broad ? [broad] : [],
    sex: [...(woman ? (['F'] as const) : []), ...(man ? (['M'] as const) : [])],
    weight,
    weeks,
    introduces: !goesOn && (called.length + ages.length + told.weeks.length > 0 || isWoman !== isMan),
  };
}

/** By the age that the question names, else by the patient's; where there is neither, any child will do. */
export function isAboutChild(question: string, { age }: Person): boolean {
  const spans = describedIn(question).age ?? [];
  const named = spans.filter(span => width(span) <= 1);
  if (named.length === 0 && age !== undefined) return age < CHILD_BELOW_YEARS;
  const said = named.length > 0 ? named : spans;
  return said.length > 0
    ? said.every(([from, to]) => from < CHILD_BELOW_YEARS && to <= ADULT_AGE)
    : question.includes('孩子');
}
