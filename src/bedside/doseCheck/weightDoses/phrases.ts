import type { Period } from './amounts';
import { BETWEEN_DRUGS, IS_MEASURED, isSameDrug, splitDrugNames } from './drugNames';
import { isPatient, type People, peopleOfSign, withSigns } from './people';
import { cut, PERIODS, ROUTES, type Word } from './words';

type Kind = Word['kind'];

/** What stands between two marks, up to the first amount: "儿童：首剂 10 mg/kg". */
export type Phrase = {
  /** The mark that it stands behind, or the amount of the part before. */
  after: 'sentenceEnd' | 'comma' | 'conjunction' | 'openingBracket' | 'closingBracket' | 'amount';
  people: readonly People[];
  /** "肾功能不全者：布洛芬禁用", but not "哮喘：孕妇禁用多巴胺" */
  isLabelled: boolean;
  /** All names where its dose may be any one's of several drugs: "氯胺酮、咪达唑仑" (`namesSeveralDrugs`). */
  drug?: string;
  /** Whether it names something else, too, that may be the drug, or an occasion: "吗啡呼吸抑制时". */
  hasUnclearName: boolean;
  period?: Period;
  route: string;
  /** Whether it names a route, perhaps one that it forbids. */
  namesRoute: boolean;
  amount?: Word;
  /** Whether it says nothing but how much of the drug is given, and to whom; not even by which way. */
  hasOnlyDoseWords: boolean;
  /** True if the part is one drug's name and nothing else. */
  isOnlyName: boolean;
  /** Whether it says nothing but how much is given, how often and by which way; neither what, nor to whom. */
  hasOnlyAmountWords: boolean;
  /** Whether it speaks of how much is given, and neither of 尽量 nor of 尿量. */
  mentionsDosage: boolean;
  /** Whether it surely lessens a dose, as not all words of the kind `adjusted` do. */
  reducesDose: boolean;
  has: (...kinds: Kind[]) => boolean;
};

const AMOUNTS: readonly Kind[] = ['dose', 'unclearDose', 'amount', 'limitAmount'];
const BRACKETS: readonly Kind[] = ['openingBracket', 'closingBracket'];
const MARKS: readonly Kind[] = ['comma', 'conjunction', 'sentenceEnd', ...BRACKETS];
const NAMES: readonly Kind[] = ['drug', 'letter'];
const PLAIN: readonly Kind[] = [
  ...AMOUNTS,
  'people',
  'limit',
  'neutral',
  'frequency',
  'colon',
  'meantFor',
  'strength',
  'ifNeeded',
  'usual',
  'rejected',
];

const BARE: readonly Kind[] = ['dose', 'unclearDose', 'amount', 'neutral', 'frequency', 'nextStep', 'colon'];

/** So many letters may stand behind the end of a name that the table knows: "布洛芬混悬液", "头孢曲松". */
const MAX_TAIL = 4;

/** A name with the letters around what the table knows of it, or letters that it doesn't know. */
type Run = { name: string; isDrug: boolean; end: number; before?: Kind; next?: Kind };

function runsIn(words: readonly Word[]): Run[] {
  const goesOn = ({ kind, at }: Word, last?: Word) =>
    NAMES.includes(kind) && last !== undefined && NAMES.includes(last.kind) && at === last.at + last.text.length;
  const starts = words.flatMap((word, at) => (NAMES.includes(word.kind) && !goesOn(word, words[at - 1]) ? at : []));
  return starts.map(from => {
    const rest = words.slice(from + 1);
    const length = rest.findIndex((word, at) => !goesOn(word, words[from + at]));
    const run = words.slice(from, length < 0 ? undefined : from + 1 + length);
    const name = run.map(({ text }) => text).join('');
    const isDrug = run.slice(-1 - MAX_TAIL).some(({ kind }) => kind === 'drug') && name.length > 1;
    const end = from + run.length;
    // "不劣于静推地西泮"
    const before = words.slice(Math.max(0, from - 2), from).findLast(({ kind }) => !(kind in ROUTES))?.kind;
    return { name: name.replace(/[-/]+$/, ''), isDrug, end, before, next: words[end]?.kind };
  });
}

/** "前者 0.05 mg/kg" */
const ONE_OF_TWO = /^[^一-龥]*[前后]者/;

/** The drug that a part names, and whether it may be another. */
function drugIn(
  words: readonly Word[],
  isCompared: boolean,
): Pick<Phrase, 'drug' | 'hasUnclearName'> & { isAlone: boolean } {
  const runs = runsIn(words);
  const isGiven = ({ isDrug, before, next }: Run) =>
    isDrug &&
    before !== 'otherDrug' &&
    !(isCompared && before === 'comparison') &&
    next !== 'drugEffect' &&
    next !== 'otherDrug';
  const drug = runs.findLast(isGiven);
  // "罗库溴铵深度阻滞时" may be told of the drug that ends it.
  const isWhen = drug !== undefined && words.slice(drug.end).some(({ kind }) => kind === 'when');
  const isOther = ({ name, next }: Run) =>
    next === 'dose' || (/[一-龥]{2}/.test(name) && next !== 'illness' && next !== 'when');
  const isOneOfTwo = isWhen && runs.filter(isGiven).length > 1;
  return {
    drug: isOneOfTwo ? undefined : drug?.name,
    hasUnclearName: drug ? isWhen : runs.some(isOther),
    isAlone: runs.length === 1 && drug !== undefined,
  };
}

const isOnlyDrug = (words: readonly Word[]) =>
  words.every(({ kind }) => NAMES.includes(kind)) && drugIn(words, false).isAlone;

/**
 * "每小时查瞳孔", "每日发作数次" and "每日不超过 4 次" say nothing of the time that a dose is for, but "每日止泻用药：" heads
 * its doses.
 */
const OF_OTHERS =
  /^(?!.*(?:方案|用药|治疗)：?$).*(?:[查测称]|监测|观察|评估|记录|每.{1,4}(?:[血尿]|瞳孔|心电|体重|[大排]便|发作|抽搐|惊厥|腹泻|呕吐|发热|饮水|限[液水]|吸[氧痰]|换药|翻身|透析|心率|呼吸|按压|通气|随访|复诊)|错误)/;

/** "建议减量", but neither "风险增加" nor "好转后减量". */
const REDUCES = /(?<![不已后时渐])(?:减量|减半|半量|酌减|低限|剂量.?减少|(?:减少|降低)剂量)/;

const textOf = (words: readonly Word[]) => words.map(({ text }) => text).join('');

/** The time that a dose in a part, or under it, is for. */
function periodIn(words: readonly Word[], isDosing: boolean): Period | undefined {
  const hasAmount = words.some(({ kind }) => AMOUNTS.includes(kind));
  // "每日血常规：更昔洛韦 5 mg/kg" and "每日腹泻 10 次者补液 20 mL/kg"
  const leadsTo = words.findLastIndex(({ kind }) => kind === 'colon' || kind === 'when');
  const title = hasAmount ? words.slice(0, leadsTo + 1) : words;
  const isLimit = !hasAmount && words.some(({ kind }) => kind === 'limit' || kind === 'minimum');
  const isOfOthers = !isDosing && (isLimit || OF_OTHERS.test(textOf(title)));
  const period = words.slice(isOfOthers ? title.length : 0).findLast(({ kind }) => kind in PERIODS);
  return period?.kind as Period | undefined;
}

/** Whether a part only holds its dose against another: "效果不如静脉，0.1 mg/kg", but not "不劣于地西泮（0.3 mg/kg）". */
function comparesOnly(words: readonly Word[], isBeforeAmount: boolean): boolean {
  const behind = words.slice(words.findLastIndex(({ kind }) => kind === 'comparison') + 1);
  const hasAmount = isBeforeAmount || behind.some(({ kind }) => AMOUNTS.includes(kind));
  return behind.length < words.length && (!hasAmount || behind.some(({ kind }) => kind === 'colon'));
}

function partOf(
  words: readonly Word[],
  before: Phrase['after'],
  isBeforeAmount: boolean,
  found: readonly People[],
  previous?: Phrase,
): Phrase {
  const kinds = new Set(words.map(({ kind }) => kind));
  // 尿量 is cut as a name.
  const isDosing = words.some(({ kind, text }) => kind !== 'drug' && /.量/.test(text));
  const isCompared = comparesOnly(words, isBeforeAmount);
  const { drug, hasUnclearName, isAlone } = drugIn(words, isCompared);
  // "咪达唑仑和氯胺酮联用时，前者 0.05 mg/kg", but not "地西泮用于惊厥或躁动，前者 0.3 mg/kg"
  const isEither = previous?.after === 'conjunction' && previous.has('otherDrug') && ONE_OF_TWO.test(textOf(words));
  // "不推荐皮下或肌内注射"
  const isBarred = kinds.has('forbidden') || isCompared || (before === 'conjunction' && previous?.has('forbidden'));
  const routes = Object.keys(ROUTES).filter(route => kinds.has(route as Kind));
  return {
    after: before,
    people: words.filter(({ kind }) => kind === 'people').map(({ text }) => peopleOfSign(text, found)),
    isLabelled: words.findLast(({ kind }) => kind === 'people' || kind === 'colon')?.kind === 'colon',
    drug,
    hasUnclearName: hasUnclearName || isEither,
    period: periodIn(words, isDosing),
    route: isBarred ? '' : routes.join('、'),
    namesRoute: routes.length > 0,
    amount: words.find(({ kind }) => AMOUNTS.includes(kind)),
    mentionsDosage: isDosing,
    hasOnlyAmountWords: [...kinds].every(kind => BARE.includes(kind) || kind in PERIODS || kind in ROUTES),
    hasOnlyDoseWords: [...kinds].every(
      kind => PLAIN.includes(kind) || kind in PERIODS || (isAlone && NAMES.includes(kind)),
    ),
    isOnlyName: isOnlyDrug(words),
    reducesDose: REDUCES.test(textOf(words)),
    has: (...others) => others.some(kind => kinds.has(kind)),
  };
}

/** "1 mg/kg（20 mg，最大 100 mg）+ 0.05 mg/kg", but not "15 mg/kg（900 mg），最大 3 g/日、1 g/次" */
function leadsToOther(phrases: readonly Phrase[], at: number): boolean {
  for (let next = at + 1; next < phrases.length; next++) {
    const { after, amount, drug, hasOnlyAmountWords } = phrases[next]!;
    if (drug !== undefined && after !== 'amount' && after !== 'openingBracket') return false;
    // "最大 3 g/日、1 g/次"
    const isOfLimit = amount?.kind === 'amount' && phrases[next - 1]!.has('limit', 'limitAmount');
    if (amount && hasOnlyAmountWords && after !== 'openingBracket' && !isOfLimit) return true;
  }
  return false;
}

/** Which dose is whose can't be told where several names stand in front of several: "氯胺酮 + 咪达唑仑：1 mg/kg + 0.05 mg/kg". */
function withSeveral(phrases: readonly Phrase[]): Phrase[] {
  let names: string[] = [];
  let isGiven = true;
  return phrases.map((phrase, at) => {
    const { after, drug, amount, hasUnclearName, has } = phrase;
    // "地西泮或咪达唑仑无效：苯巴比妥 20 mg/kg，10 mg/kg"
    if (after === 'sentenceEnd' || has('drugEffect', 'forbidden')) names = [];
    // "在布洛芬基础上，对乙酰氨基酚 10 mg/kg，15 mg/kg"
    if (after === 'comma' && drug && phrases[at - 1]?.has('letter', 'caution')) names = [];
    // "避免苯妥英、丙戊酸，左乙拉西坦 40 mg/kg，20 mg/kg"
    isGiven = !has('forbidden') && (isGiven || after !== 'conjunction');
    const isNext = isGiven && !hasUnclearName && after !== 'amount' && after !== 'openingBracket';
    for (const name of isNext && drug ? splitDrugNames(drug) : [])
      if (!IS_MEASURED.test(name) && !names.some(other => isSameDrug(other, name))) names.push(name);
    if (!amount) return phrase;
    const several = names.length > 1 && leadsToOther(phrases, at) ? names.join(BETWEEN_DRUGS) : undefined;
    names = [];
    return several ? { ...phrase, drug: several } : phrase;
  });
}

/** The parts of a text, with the people whom it names added to those found. */
export function phrasesOf(text: string, found: People[]): Phrase[] {
  const words = cut(withSigns(text, found));
  const phrases: Phrase[] = [];
  let from = 0;
  let before: Phrase['after'] = 'sentenceEnd';
  // "地西泮（静推 0.3 mg/kg）"
  const isBeforeAmount = (at: number) =>
    words[at]?.kind === 'openingBracket' && words.slice(at + 1, at + 4).some(({ kind }) => AMOUNTS.includes(kind));
  const add = (to: number) => {
    if (to > from || BRACKETS.includes(before as Kind))
      phrases.push(partOf(words.slice(from, to), before, isBeforeAmount(to), found, phrases.at(-1)));
  };
  for (const [at, { kind }] of words.entries()) {
    const isMark = MARKS.includes(kind);
    if (!isMark && !AMOUNTS.includes(kind)) continue;
    add(isMark ? at : at + 1);
    // A sentence that ends before a comma has ended.
    const isEnded = at === from && before === 'sentenceEnd' && (kind === 'comma' || kind === 'conjunction');
    from = at + 1;
    if (!isEnded) before = isMark ? (kind as Phrase['after']) : 'amount';
  }
  add(words.length);
  return withSeveral(phrases);
}

/** True if a text is one drug's name, perhaps with a remark in brackets: "布洛芬（美林）". A class, as in "退热药", is excluded. */
export function isDrugName(text: string): boolean {
  const [, name] =
    /^([^（()）：，。；]{2,20}(?<![药类剂]|(?<!混悬|注射)液))(?:[（(][^（()）]*[）)])?[：:]?$/.exec(text) ?? [];
  return name !== undefined && !IS_MEASURED.test(name) && isOnlyDrug(cut(name));
}

/** What is said of the people whom a part names, perhaps only at the end: "老年患者，剂量减半". */
export function phrasesAboutPeople(phrases: readonly Phrase[], at: number): Phrase[] {
  const said: Phrase[] = [];
  const isOnPatient = phrases[at]!.people.some(isPatient);
  let depth = 0;
  for (const phrase of phrases.slice(at)) {
    const { after, people } = phrase;
    if (said.length > 0) depth += after === 'openingBracket' ? 1 : after === 'closingBracket' ? -1 : 0;
    // "本例高龄，肾功能不全，建议减量", but not "肾功能不全者减量"
    const isState =
      isOnPatient && people.flat(2).every(({ kind }) => kind === 'otherState') && !phrase.has('forbidden', 'adjusted');
    const isOnOthers = depth === 0 && after === 'comma' && people.length > 0 && !isState;
    if (depth < 0 || (said.length > 0 && (after === 'sentenceEnd' || isOnOthers))) break;
    if (depth === 0) said.push(phrase);
  }
  return said;
}
