import type { Period } from './amounts';
import { BETWEEN_DRUGS, IS_MEASURED, isSameDrug, splitDrugNames } from './drugNames';
import { isPatient, type People, peopleOfSign, withSigns } from './people';
import { cut, PERIODS, ROUTES, type Word } from './words';

type Kind = Word['kind'];

/** The words between two marks. An amount also ends its phrase: "儿童：首剂 10 mg/kg". */
export type Phrase = {
  /** What stands before the phrase: a mark, or the amount of the phrase before. */
  after: 'sentenceEnd' | 'comma' | 'conjunction' | 'openingBracket' | 'closingBracket' | 'amount';
  people: readonly People[];
  /** True if the phrase begins with a label, and names no people after it: "肾功能不全者：布洛芬禁用". */
  isLabelled: boolean;
  /** The name of the drug. It lists several drugs if the dose may belong to any of them: "氯胺酮、咪达唑仑". */
  drug?: string;
  /** True if the phrase has another word that may be a drug, or names its drug only in a condition: "吗啡呼吸抑制时". */
  hasUnclearName: boolean;
  period?: Period;
  route: string;
  /** True if the phrase names a route, even one that it forbids. */
  namesRoute: boolean;
  amount?: Word;
  /** True if the phrase only says how much of the drug is given, how often and to whom. A route is excluded. */
  hasOnlyDoseWords: boolean;
  /** True if the phrase is one drug's name and nothing else. */
  isOnlyName: boolean;
  /** True if the phrase only says how much is given, how often and by which route. Drugs and people are excluded. */
  hasOnlyAmountWords: boolean;
  /** True if the phrase has a word like 剂量 (dose) or 总量 (total amount). 尿量 (urine output) is excluded. */
  mentionsDosage: boolean;
  /** True if the phrase surely says that the dose is smaller. Some words of the kind `adjusted` mean a larger one. */
  reducesDose: boolean;
  has: (...kinds: Kind[]) => boolean;
};

const AMOUNTS: readonly Kind[] = ['dose', 'unclearDose', 'amount', 'limitAmount'];
const BRACKETS: readonly Kind[] = ['openingBracket', 'closingBracket'];
const MARKS: readonly Kind[] = ['comma', 'conjunction', 'sentenceEnd', ...BRACKETS];
const NAMES: readonly Kind[] = ['drug', 'letter'];
/** Words that say how much of a drug is given, how often and to whom. */
const DOSE_WORDS: readonly Kind[] = [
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
/** Words that say how much is given, how often and by which route. */
const AMOUNT_WORDS: readonly Kind[] = ['dose', 'unclearDose', 'amount', 'neutral', 'frequency', 'nextStep', 'colon'];

/** The name of a drug may go on for so many letters after its known part: "布洛芬混悬液". */
const MOST_LETTERS_AFTER_DRUG = 4;

/** A run of letters without a gap. It is a drug if a known name stands near its end. */
type Name = {
  text: string;
  isDrug: boolean;
  /** The place of the next word. */
  end: number;
  kindBefore?: Kind;
  kindAfter?: Kind;
};

function namesIn(words: readonly Word[]): Name[] {
  const continuesName = ({ kind, at }: Word, last?: Word) =>
    NAMES.includes(kind) && last !== undefined && NAMES.includes(last.kind) && at === last.at + last.text.length;
  const starts = words.flatMap((word, at) =>
    NAMES.includes(word.kind) && !continuesName(word, words[at - 1]) ? at : [],
  );
  return starts.map(start => {
    const length = words.slice(start + 1).findIndex((word, at) => !continuesName(word, words[start + at]));
    const parts = words.slice(start, length < 0 ? undefined : start + 1 + length);
    const text = textOf(parts);
    const hasKnownDrug = parts.slice(-1 - MOST_LETTERS_AFTER_DRUG).some(({ kind }) => kind === 'drug');
    const end = start + parts.length;
    // A route may stand between: "不劣于静推地西泮" (not worse than diazepam into a vein).
    const wordBefore = words.slice(Math.max(0, start - 2), start).findLast(({ kind }) => !(kind in ROUTES));
    return {
      text: text.replace(/[-/]+$/, ''),
      isDrug: hasKnownDrug && text.length > 1,
      end,
      kindBefore: wordBefore?.kind,
      kindAfter: words[end]?.kind,
    };
  });
}

/** 前者 (the former) or 后者 (the latter), before any other Chinese word: "前者 0.05 mg/kg". */
const FORMER_OR_LATTER = /^[^一-龥]*[前后]者/;

/** Finds the drug that the phrase is about, and says if the phrase may be about another one. */
function drugIn(
  words: readonly Word[],
  isOnlyCompared: boolean,
): Pick<Phrase, 'drug' | 'hasUnclearName'> & { isOnlyName: boolean } {
  const names = namesIn(words);
  const isGiven = ({ isDrug, kindBefore, kindAfter }: Name) => {
    const isOtherDrug = kindBefore === 'otherDrug' || kindAfter === 'otherDrug' || kindAfter === 'drugEffect';
    return isDrug && !isOtherDrug && !(isOnlyCompared && kindBefore === 'comparison');
  };
  const drug = names.findLast(isGiven);
  if (!drug) {
    const mayBeDrug = ({ text, kindAfter }: Name) =>
      kindAfter === 'dose' || (/[一-龥]{2}/.test(text) && kindAfter !== 'illness' && kindAfter !== 'when');
    return { drug: undefined, hasUnclearName: names.some(mayBeDrug), isOnlyName: false };
  }
  // "罗库溴铵深度阻滞时" (in a deep block by rocuronium) may lead to the dose of the drug that ends the block.
  const isInCondition = words.slice(drug.end).some(({ kind }) => kind === 'when');
  const isOneOfSeveral = isInCondition && names.filter(isGiven).length > 1;
  return {
    drug: isOneOfSeveral ? undefined : drug.text,
    hasUnclearName: isInCondition,
    isOnlyName: names.length === 1,
  };
}

const isOnlyDrugName = (words: readonly Word[]) =>
  words.every(({ kind }) => NAMES.includes(kind)) && drugIn(words, false).isOnlyName;

/** Periods that are for no dose: "每小时查瞳孔" (check the pupils every hour), "每日发作数次" (several fits a day). */
const PERIOD_OF_OTHER_THINGS =
  /^(?!.*(?:方案|用药|治疗)：?$).*(?:[查测称]|监测|观察|评估|记录|每.{1,4}(?:[血尿]|瞳孔|心电|体重|[大排]便|发作|抽搐|惊厥|腹泻|呕吐|发热|饮水|限[液水]|吸[氧痰]|换药|翻身|透析|心率|呼吸|按压|通气|随访|复诊)|错误)/;

/** A smaller dose: "建议减量". "风险增加" (more risk) and "好转后减量" (less after recovery) are excluded. */
const REDUCES = /(?<![不已后时渐])(?:减量|减半|半量|酌减|低限|剂量.?减少|(?:减少|降低)剂量)/;

const textOf = (words: readonly Word[]) => words.map(({ text }) => text).join('');

/** Returns the period of the phrase's dose, or of the doses below the phrase. */
function periodIn(words: readonly Word[], mentionsDosage: boolean): Period | undefined {
  const hasAmount = words.some(({ kind }) => AMOUNTS.includes(kind));
  // The words before a dose may have a period of their own: "每日血常规：更昔洛韦 5 mg/kg" (blood count every day).
  const labelEnd = words.findLastIndex(({ kind }) => kind === 'colon' || kind === 'when') + 1;
  const label = hasAmount ? words.slice(0, labelEnd) : words;
  const isLimit = !hasAmount && words.some(({ kind }) => kind === 'limit' || kind === 'minimum');
  const isForOtherThings = !mentionsDosage && (isLimit || PERIOD_OF_OTHER_THINGS.test(textOf(label)));
  const wordsForDose = isForOtherThings ? words.slice(label.length) : words;
  return wordsForDose.findLast(({ kind }) => kind in PERIODS)?.kind as Period | undefined;
}

/** True if a phrase only compares its drug: "效果不如静脉，0.1 mg/kg" (works less than into a vein). */
function isOnlyComparison(words: readonly Word[], isBeforeAmount: boolean): boolean {
  const comparison = words.findLastIndex(({ kind }) => kind === 'comparison');
  if (comparison < 0) return false;
  const after = words.slice(comparison + 1);
  const leadsToAmount = isBeforeAmount || after.some(({ kind }) => AMOUNTS.includes(kind));
  return !leadsToAmount || after.some(({ kind }) => kind === 'colon');
}

function phraseFrom(
  words: readonly Word[],
  after: Phrase['after'],
  isBeforeAmount: boolean,
  foundPeople: readonly People[],
  previous?: Phrase,
): Phrase {
  const kinds = new Set(words.map(({ kind }) => kind));
  // 尿量 (urine output) is excluded: it has the kind `drug`.
  const mentionsDosage = words.some(({ kind, text }) => kind !== 'drug' && /.量/.test(text));
  const isComparison = isOnlyComparison(words, isBeforeAmount);
  const { drug, hasUnclearName, isOnlyName } = drugIn(words, isComparison);
  // A dose for 前者 (the former) gets no name: "咪达唑仑和氯胺酮联用时，前者 0.05 mg/kg".
  const isOneOfTwoDrugs =
    previous?.after === 'conjunction' && previous.has('otherDrug') && FORMER_OR_LATTER.test(textOf(words));
  const routes = Object.keys(ROUTES).filter(route => kinds.has(route as Kind));
  // "不推荐皮下或肌内注射" (neither under the skin nor into a muscle) forbids both routes.
  const isRouteForbidden = kinds.has('forbidden') || (after === 'conjunction' && previous?.has('forbidden'));
  return {
    after,
    people: words.filter(({ kind }) => kind === 'people').map(({ text }) => peopleOfSign(text, foundPeople)),
    isLabelled: words.findLast(({ kind }) => kind === 'people' || kind === 'colon')?.kind === 'colon',
    drug,
    hasUnclearName: hasUnclearName || isOneOfTwoDrugs,
    period: periodIn(words, mentionsDosage),
    route: isRouteForbidden || isComparison ? '' : routes.join('、'),
    namesRoute: routes.length > 0,
    amount: words.find(({ kind }) => AMOUNTS.includes(kind)),
    mentionsDosage,
    hasOnlyAmountWords: [...kinds].every(kind => AMOUNT_WORDS.includes(kind) || kind in PERIODS || kind in ROUTES),
    hasOnlyDoseWords: [...kinds].every(
      kind => DOSE_WORDS.includes(kind) || kind in PERIODS || (isOnlyName && NAMES.includes(kind)),
    ),
    isOnlyName: isOnlyDrugName(words),
    reducesDose: REDUCES.test(textOf(words)),
    has: (...others) => others.some(kind => kinds.has(kind)),
  };
}

/** True if another dose follows before the next drug is named: "1 mg/kg（20 mg，最大 100 mg）+ 0.05 mg/kg". */
function isFollowedByDose(phrases: readonly Phrase[], at: number): boolean {
  for (let next = at + 1; next < phrases.length; next++) {
    const { after, amount, drug, hasOnlyAmountWords } = phrases[next]!;
    if (drug !== undefined && after !== 'amount' && after !== 'openingBracket') return false;
    const isFurtherLimit = amount?.kind === 'amount' && phrases[next - 1]!.has('limit', 'limitAmount');
    if (amount && hasOnlyAmountWords && after !== 'openingBracket' && !isFurtherLimit) return true;
  }
  return false;
}

/** If several names stand before several doses, each dose gets all names: "氯胺酮 + 咪达唑仑：1 mg/kg + 0.05 mg/kg". */
function withAllPossibleDrugs(phrases: readonly Phrase[]): Phrase[] {
  let names: string[] = [];
  let isDrugGiven = true;
  return phrases.map((phrase, at) => {
    const { after, drug, amount, hasUnclearName, has } = phrase;
    // Drugs that have failed (无效) get no dose: "地西泮或咪达唑仑无效：苯巴比妥 20 mg/kg，10 mg/kg".
    if (after === 'sentenceEnd' || has('drugEffect', 'forbidden')) names = [];
    // A drug that the patient already has gets no dose: "在布洛芬基础上，对乙酰氨基酚 10 mg/kg，15 mg/kg".
    if (after === 'comma' && drug && phrases[at - 1]?.has('letter', 'caution')) names = [];
    // A ban also counts for the second drug of its list: "避免苯妥英、丙戊酸，左乙拉西坦 40 mg/kg，20 mg/kg".
    isDrugGiven = !has('forbidden') && (isDrugGiven || after !== 'conjunction');
    const isBeforeDose = isDrugGiven && !hasUnclearName && after !== 'amount' && after !== 'openingBracket';
    for (const name of isBeforeDose && drug ? splitDrugNames(drug) : [])
      if (!IS_MEASURED.test(name) && !names.some(other => isSameDrug(other, name))) names.push(name);
    if (!amount) return phrase;
    const possibleDrugs = names;
    names = [];
    const isUnclear = possibleDrugs.length > 1 && isFollowedByDose(phrases, at);
    return isUnclear ? { ...phrase, drug: possibleDrugs.join(BETWEEN_DRUGS) } : phrase;
  });
}

/** Cuts a text into phrases, and adds the people whom it names to `foundPeople`. */
export function phrasesOf(text: string, foundPeople: People[]): Phrase[] {
  const words = cut(withSigns(text, foundPeople));
  const phrases: Phrase[] = [];
  let start = 0;
  let after: Phrase['after'] = 'sentenceEnd';
  // The amount may follow in brackets: "地西泮（静推 0.3 mg/kg）".
  const isBeforeBracketWithAmount = (at: number) =>
    words[at]?.kind === 'openingBracket' && words.slice(at + 1, at + 4).some(({ kind }) => AMOUNTS.includes(kind));
  const addPhrase = (end: number) => {
    if (end > start || BRACKETS.includes(after as Kind)) {
      const phraseWords = words.slice(start, end);
      phrases.push(phraseFrom(phraseWords, after, isBeforeBracketWithAmount(end), foundPeople, phrases.at(-1)));
    }
  };
  for (const [at, { kind }] of words.entries()) {
    const isMark = MARKS.includes(kind);
    if (!isMark && !AMOUNTS.includes(kind)) continue;
    addPhrase(isMark ? at : at + 1);
    // A comma right after the end of a sentence changes nothing: "。，".
    const isSentenceEnded = at === start && after === 'sentenceEnd' && (kind === 'comma' || kind === 'conjunction');
    start = at + 1;
    if (!isSentenceEnded) after = isMark ? (kind as Phrase['after']) : 'amount';
  }
  addPhrase(words.length);
  return withAllPossibleDrugs(phrases);
}

/** True for one drug's name, perhaps with a remark: "布洛芬（美林）". Classes are excluded: "退热药" (drugs against fever). */
export function isDrugName(text: string): boolean {
  const [, name] =
    /^([^（()）：，。；]{2,20}(?<![药类剂]|(?<!混悬|注射)液))(?:[（(][^（()）]*[）)])?[：:]?$/.exec(text) ?? [];
  return name !== undefined && !IS_MEASURED.test(name) && isOnlyDrugName(cut(name));
}

/** Returns all phrases about the people of a phrase. The last one may have the verdict: "老年患者，剂量减半" (half the dose). */
export function phrasesAboutPeople(phrases: readonly Phrase[], at: number): Phrase[] {
  const aboutPeople: Phrase[] = [];
  const isAboutPatient = phrases[at]!.people.some(isPatient);
  let openBrackets = 0;
  for (const phrase of phrases.slice(at)) {
    const { after, people } = phrase;
    const isFirst = aboutPeople.length === 0;
    if (!isFirst && after === 'openingBracket') openBrackets++;
    if (!isFirst && after === 'closingBracket') openBrackets--;
    // "本例高龄，肾功能不全，建议减量" goes on about the patient. "肾功能不全者减量" doesn't, because it has a verdict of its own.
    const isPatientsState =
      isAboutPatient &&
      people.flat(2).every(({ kind }) => kind === 'otherState') &&
      !phrase.has('forbidden', 'adjusted');
    const isAboutOthers = openBrackets === 0 && after === 'comma' && people.length > 0 && !isPatientsState;
    if (openBrackets < 0 || (!isFirst && (after === 'sentenceEnd' || isAboutOthers))) break;
    if (openBrackets === 0) aboutPeople.push(phrase);
  }
  return aboutPeople;
}
