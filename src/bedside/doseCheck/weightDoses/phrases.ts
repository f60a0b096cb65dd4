import type { Period } from './amounts';
import { DRUG_SEPARATOR, IS_MEASURED, isSameDrug, mayBeSameDrug, splitDrugNames } from './drugNames';
import { type Group, groupsOf, isPatient, type People, peopleOfSign, replacePeopleBySigns } from './people';
import { PERIODS, ROUTES, splitIntoWords, type Word } from './words';

type Kind = Word['kind'];
type Words = readonly Word[];
type Boundary = 'sentenceEnd' | 'comma' | 'conjunction' | 'openingBracket' | 'closingBracket' | 'amount';

/** Words between marks like "，" or "（", or up to an amount. A colon ends no phrase: "儿童：10 mg/kg" is one phrase. */
export type Phrase = {
  startsAfter: Boundary;
  people: readonly People[];
  groups: readonly Group[];
  /** True if the phrase begins with a label like "肾功能不全者：" (weak kidneys:), and names no people after the colon. */
  beginsWithLabel: boolean;
  /** The name of the drug. It lists several drugs if the dose may belong to any of them: "氯胺酮、咪达唑仑". */
  drug?: string;
  /** True if a name in the phrase is perhaps not the drug to give: "吗啡呼吸抑制时" (if morphine stops the breathing). */
  hasUnclearName: boolean;
  period?: Period;
  route: string;
  namesRoute: boolean;
  amount?: Word;
  /** True if the phrase only names drug, amount, frequency and people. False if it has a route like 口服 (by mouth). */
  describesOnlyDose: boolean;
  isOnlyDrugName: boolean;
  hasOnlyAmountWords: boolean;
  mentionsDosage: boolean;
  /** True if the phrase surely reduces the dose. Words of the kind `doseChanged` may also increase it. */
  reducesDose: boolean;
  has: (...kinds: Kind[]) => boolean;
};

export const hasDosePerKg = ({ amount }: Phrase) => amount?.kind === 'dosePerKg' || amount?.kind === 'unclearDose';
export const namesOtherDrug = ({ drug }: Phrase, other: { drug: string }) =>
  drug !== undefined && !mayBeSameDrug({ drug }, other);

const AMOUNTS: readonly Kind[] = ['dosePerKg', 'unclearDose', 'amount', 'limitAmount'];
const BRACKETS: readonly Kind[] = ['openingBracket', 'closingBracket'];
const MARKS: readonly Kind[] = ['comma', 'conjunction', 'sentenceEnd', ...BRACKETS];
const NAMES: readonly Kind[] = ['drug', 'unknownLetter'];
const WORDS_BESIDE_DOSE: readonly Kind[] = ['limit', 'strength', 'rejected', 'meantFor', 'usual', 'ifNeeded'];
const DOSE_WORDS: readonly Kind[] = [...AMOUNTS, ...WORDS_BESIDE_DOSE, 'people', 'filler', 'frequency', 'colon'];
const AMOUNT_WORDS: Kind[] = ['dosePerKg', 'unclearDose', 'amount', 'filler', 'frequency', 'nextStep', 'colon'];
/** At most this many letters may follow a known drug in a longer name: "布洛芬混悬液" (ibuprofen suspension) has three. */
const MOST_LETTERS_AFTER_DRUG = 4;
/** A name like "布洛芬混悬液": the known drug 布洛芬 and the letters beside it. `end` is the index of the next word. */
type Name = { text: string; isDrug: boolean; end: number; kindBefore?: Kind; kindAfter?: Kind };

function namesIn(words: Words): Name[] {
  const names: Word[][] = [];
  for (const word of words.filter(({ kind }) => NAMES.includes(kind))) {
    const lastWord = names.at(-1)?.at(-1);
    const continuesName = lastWord && word.at === lastWord.at + lastWord.text.length;
    if (continuesName) names.at(-1)!.push(word);
    else names.push([word]);
  }
  return names.map(wordsOfName => nameOf(wordsOfName, words));
}

function nameOf(wordsOfName: Words, words: Words): Name {
  const text = textOf(wordsOfName);
  const knownDrug = wordsOfName.findLastIndex(({ kind }) => kind === 'drug');
  const lettersAfterDrug = wordsOfName.length - 1 - knownDrug;
  const isDrug = knownDrug >= 0 && lettersAfterDrug <= MOST_LETTERS_AFTER_DRUG && text.length > 1;
  const start = words.indexOf(wordsOfName[0]!);
  const end = start + wordsOfName.length;
  // Skips the way in which a drug is given: 静推 (into a vein) in "不劣于静推地西泮" (not worse than diazepam into a vein).
  const twoWordsBefore = words.slice(Math.max(0, start - 2), start);
  const kindBefore = twoWordsBefore.findLast(({ kind }) => !(kind in ROUTES))?.kind;
  return { text: text.replace(/[-/]+$/, ''), isDrug, end, kindBefore, kindAfter: words[end]?.kind };
}

function drugIn(words: Words, isComparison: boolean): { drug?: string; hasUnclearName: boolean; hasOneName: boolean } {
  const names = namesIn(words);
  const givenDrugs = names.filter(({ isDrug, kindBefore, kindAfter }) => {
    const isOtherDrug = kindBefore === 'otherDrug' || kindAfter === 'otherDrug' || kindAfter === 'effectOfOtherDrug';
    const isComparedDrug = isComparison && kindBefore === 'comparison';
    return isDrug && !isOtherDrug && !isComparedDrug;
  });
  const lastDrug = givenDrugs.at(-1);
  if (!lastDrug) return { hasUnclearName: names.some(mayBeUnknownDrug), hasOneName: false };
  // The dose after "罗库溴铵深度阻滞时" (if rocuronium blocks too deeply) may be another drug's, because of 时 (if).
  const mayBeOnlyReasonForDose = words.slice(lastDrug.end).some(({ kind }) => kind === 'ifOrWhen');
  const isUnclearWhichDrug = mayBeOnlyReasonForDose && givenDrugs.length > 1;
  const drug = isUnclearWhichDrug ? undefined : lastDrug.text;
  return { drug, hasUnclearName: mayBeOnlyReasonForDose, hasOneName: names.length === 1 };
}

function mayBeUnknownDrug({ text, kindAfter }: Name): boolean {
  if (kindAfter === 'dosePerKg') return true;
  const isReasonForDose = kindAfter === 'illness' || kindAfter === 'ifOrWhen';
  const hasChineseName = /[一-龥]{2}/.test(text);
  return hasChineseName && !isReasonForDose;
}

const areOnlyDrugName = (words: Words) =>
  words.every(({ kind }) => NAMES.includes(kind)) && drugIn(words, false).hasOneName;

/** Matches if a time like 每小时 (every hour) belongs to no dose: "每小时查瞳孔" (check the pupils every hour). */
const IS_ABOUT_OTHER_THINGS =
  /^(?!.*(?:方案|用药|治疗)：?$).*(?:[查测称]|监测|观察|评估|记录|每.{1,4}(?:[血尿]|瞳孔|心电|体重|[大排]便|发作|抽搐|惊厥|腹泻|呕吐|发热|饮水|限[液水]|吸[氧痰]|换药|翻身|透析|心率|呼吸|按压|通气|随访|复诊)|错误)/;

/** A smaller dose: "建议减量" (less). "好转后减量" (less after recovery) is excluded, because the dose isn't smaller yet. */
const REDUCES = /(?<![不已后时渐])(?:减量|减半|半量|酌减|低限|剂量.?减少|(?:减少|降低)剂量)/;

const textOf = (words: Words) => words.map(({ text }) => text).join('');
const lastPeriodIn = (words: Words) => words.findLast(({ kind }) => kind in PERIODS)?.kind as Period | undefined;
const isAboutOtherThings = (words: Words) => IS_ABOUT_OTHER_THINGS.test(textOf(words));

/** Returns the time that a dose is for, such as a day. It may stand before the dose: "每日用量，布洛芬 40 mg/kg" (daily). */
function periodOfDose(words: Words, mentionsDosage: boolean): Period | undefined {
  if (mentionsDosage) return lastPeriodIn(words);
  const hasAmount = words.some(({ kind }) => AMOUNTS.includes(kind));
  if (hasAmount) return lastPeriodIn(withoutLabelOnOtherThings(words));
  const isPeriodOfLimit = words.some(({ kind }) => kind === 'limit' || kind === 'minimum');
  return isPeriodOfLimit || isAboutOtherThings(words) ? undefined : lastPeriodIn(words);
}

/** Removes the label of "每日血常规：更昔洛韦 5 mg/kg" (blood count every day), because 每日 isn't the period of the dose. */
function withoutLabelOnOtherThings(words: Words): Words {
  const labelLength = words.findLastIndex(({ kind }) => kind === 'colon' || kind === 'ifOrWhen') + 1;
  return isAboutOtherThings(words.slice(0, labelLength)) ? words.slice(labelLength) : words;
}

/** True if the drug or route at a phrase's end is only named to compare: "效果不如静脉" (works less well than by vein). */
function endsWithComparison(words: Words, isBeforeAmount: boolean): boolean {
  const comparison = words.findLastIndex(({ kind }) => kind === 'comparison');
  if (comparison < 0) return false;
  const comparedWords = words.slice(comparison + 1);
  const haveDose = isBeforeAmount || comparedWords.some(({ kind }) => AMOUNTS.includes(kind));
  return !haveDose || comparedWords.some(({ kind }) => kind === 'colon');
}

type PhrasePlace = { startsAfter: Boundary; isBeforeAmount: boolean; allPeople: readonly People[]; previous?: Phrase };

function phraseOf(words: Words, { startsAfter, isBeforeAmount, allPeople, previous }: PhrasePlace): Phrase {
  const kinds = new Set(words.map(({ kind }) => kind));
  const text = textOf(words);
  // Finds 剂量 (dose) and 总量 (total amount), but not 尿量 (urine output), which `splitIntoWords` treats like a drug's name.
  const mentionsDosage = words.some(word => word.kind !== 'drug' && /.量/.test(word.text));
  const isComparison = endsWithComparison(words, isBeforeAmount);
  const { drug, hasUnclearName, hasOneName } = drugIn(words, isComparison);
  // The drug is unclear in "咪达唑仑和氯胺酮联用时，前者 0.05 mg/kg" (if both are used, the former), because 前者 is no name.
  const isAfterTwoDrugs = previous?.startsAfter === 'conjunction' && previous.has('otherDrug');
  const isOneOfTwoDrugs = isAfterTwoDrugs && /^[^一-龥]*[前后]者/.test(text);
  const doseWords = hasOneName ? [...DOSE_WORDS, ...NAMES] : DOSE_WORDS;
  const routes = Object.keys(ROUTES).filter(route => kinds.has(route as Kind));
  // "不推荐皮下或肌内注射" (neither under the skin nor into a muscle) forbids both routes.
  const isRouteForbidden = kinds.has('forbidden') || (startsAfter === 'conjunction' && previous?.has('forbidden'));
  const people = words.filter(({ kind }) => kind === 'people').map(word => peopleOfSign(word.text, allPeople));
  return {
    startsAfter,
    people,
    groups: groupsOf(people),
    beginsWithLabel: words.findLast(({ kind }) => kind === 'people' || kind === 'colon')?.kind === 'colon',
    drug,
    hasUnclearName: hasUnclearName || isOneOfTwoDrugs,
    period: periodOfDose(words, mentionsDosage),
    route: isRouteForbidden || isComparison ? '' : routes.join('、'),
    namesRoute: routes.length > 0,
    amount: words.find(({ kind }) => AMOUNTS.includes(kind)),
    mentionsDosage,
    hasOnlyAmountWords: [...kinds].every(kind => AMOUNT_WORDS.includes(kind) || kind in PERIODS || kind in ROUTES),
    describesOnlyDose: [...kinds].every(kind => doseWords.includes(kind) || kind in PERIODS),
    isOnlyDrugName: areOnlyDrugName(words),
    reducesDose: REDUCES.test(text),
    has: (...others) => others.some(kind => kinds.has(kind)),
  };
}

// A drug's name directly after an amount, or in brackets, belongs to the dose before it.
const isBesideDose = ({ startsAfter }: Phrase) => startsAfter === 'amount' || startsAfter === 'openingBracket';

/** True if another dose follows before the next drug is named: "1 mg/kg（20 mg，最大 100 mg）+ 0.05 mg/kg". */
function isFollowedByDose(phrases: readonly Phrase[], doseIndex: number): boolean {
  const nextPhrases = phrases.slice(doseIndex + 1);
  const nextDrug = nextPhrases.findIndex(phrase => phrase.drug && !isBesideDose(phrase));
  const phrasesBeforeNextDrug = nextDrug < 0 ? nextPhrases : nextPhrases.slice(0, nextDrug);
  return phrasesBeforeNextDrug.some(({ amount, hasOnlyAmountWords, startsAfter }, index) => {
    const previous = phrases[doseIndex + index]!;
    const isSecondLimit = amount?.kind === 'amount' && previous.has('limit', 'limitAmount');
    const isTotalInBrackets = startsAfter === 'openingBracket';
    return amount && hasOnlyAmountWords && !isSecondLimit && !isTotalInBrackets;
  });
}

/** If several drugs stand before several doses, each dose may be for any of them: "氯胺酮 + 咪达唑仑：1 mg/kg + 0.05 mg/kg". */
function withAllPossibleDrugs(phrases: readonly Phrase[]): Phrase[] {
  let drugsWithoutDose: readonly string[] = [];
  let isDrugForbidden = false;
  return phrases.map((phrase, index) => {
    const { startsAfter, drug, amount, hasUnclearName, has } = phrase;
    if (endsListOfDrugs(phrase, phrases[index - 1])) drugsWithoutDose = [];
    // 避免 (avoid) forbids the first two drugs, so both doses are for the third: "避免苯妥英、丙戊酸，左乙拉西坦 40 mg/kg，20 mg/kg".
    isDrugForbidden = has('forbidden') || (isDrugForbidden && startsAfter === 'conjunction');
    const mayGetNextDose = !isDrugForbidden && !hasUnclearName && !isBesideDose(phrase);
    if (mayGetNextDose && drug) drugsWithoutDose = withNewDrugs(drugsWithoutDose, splitDrugNames(drug));
    if (!amount) return phrase;
    const possibleDrugs = drugsWithoutDose;
    drugsWithoutDose = [];
    const isDrugUnclear = possibleDrugs.length > 1 && isFollowedByDose(phrases, index);
    return isDrugUnclear ? { ...phrase, drug: possibleDrugs.join(DRUG_SEPARATOR) } : phrase;
  });
}

function endsListOfDrugs({ startsAfter, drug, has }: Phrase, previous: Phrase | undefined): boolean {
  // After 无效 (failed), the drugs before it get no dose: "地西泮或咪达唑仑无效：苯巴比妥 20 mg/kg，10 mg/kg".
  const haveFailedOrAreForbidden = has('effectOfOtherDrug', 'forbidden');
  // After "在布洛芬基础上" (in addition to ibuprofen), the next doses aren't for ibuprofen, which the patient already gets.
  const isCurrentDrugBefore = startsAfter === 'comma' && previous?.has('unknownLetter', 'caution') === true;
  return startsAfter === 'sentenceEnd' || haveFailedOrAreForbidden || (isCurrentDrugBefore && drug !== undefined);
}

function withNewDrugs(drugs: readonly string[], names: readonly string[]): readonly string[] {
  const addIfNew = (all: readonly string[], name: string) =>
    IS_MEASURED.test(name) || all.some(drug => isSameDrug(drug, name)) ? all : [...all, name];
  return names.reduce(addIfNew, drugs);
}

type WordsOfPhrase = { startsAfter: Boundary; words: Word[] };
function splitIntoPhrases(words: Words): WordsOfPhrase[] {
  const phrases: WordsOfPhrase[] = [{ startsAfter: 'sentenceEnd', words: [] }];
  for (const word of words) {
    const { kind } = word;
    const last = phrases.at(-1)!;
    if (!MARKS.includes(kind)) {
      last.words.push(word);
      if (AMOUNTS.includes(kind)) phrases.push({ startsAfter: 'amount', words: [] });
      continue;
    }
    const isDirectlyAfterSentence = last.words.length === 0 && last.startsAfter === 'sentenceEnd';
    const isNeedlessMark = isDirectlyAfterSentence && (kind === 'comma' || kind === 'conjunction');
    if (!isNeedlessMark) phrases.push({ startsAfter: kind as Boundary, words: [] });
  }
  return phrases.filter(phrase => phrase.words.length > 0 || BRACKETS.includes(phrase.startsAfter as Kind));
}

export function phrasesOf(text: string): Phrase[] {
  const { textWithSigns, people } = replacePeopleBySigns(text);
  const allWords = splitIntoWords(textWithSigns);
  const phrases: Phrase[] = [];
  for (const { startsAfter, words } of splitIntoPhrases(allWords)) {
    const end = allWords.indexOf(words.at(-1)!) + 1;
    const firstWordsInBrackets = allWords[end]?.kind === 'openingBracket' ? allWords.slice(end + 1, end + 4) : [];
    const isBeforeAmount = firstWordsInBrackets.some(({ kind }) => AMOUNTS.includes(kind));
    phrases.push(phraseOf(words, { startsAfter, isBeforeAmount, allPeople: people, previous: phrases.at(-1) }));
  }
  return withAllPossibleDrugs(phrases);
}

/** True for one drug's name, perhaps with a remark: "布洛芬（美林）". Names of classes are excluded: "退热药" (fever drugs). */
export function isDrugName(text: string): boolean {
  const [, name] =
    /^([^（()）：，。；]{2,20}(?<![药类剂]|(?<!混悬|注射)液))(?:[（(][^（()）]*[）)])?[：:]?$/.exec(text) ?? [];
  return name !== undefined && !IS_MEASURED.test(name) && areOnlyDrugName(splitIntoWords(name));
}

/** Returns a phrase and the next phrases about the same people: "老年患者，剂量减半" (old patients, half the dose). */
export function phrasesAboutSamePeople(phrases: readonly Phrase[], first: Phrase): Phrase[] {
  const aboutSamePeople = [first];
  let openBrackets = 0;
  for (const phrase of phrases.slice(phrases.indexOf(first) + 1)) {
    if (phrase.startsAfter === 'openingBracket') openBrackets++;
    if (phrase.startsAfter === 'closingBracket') openBrackets--;
    if (phrase.startsAfter === 'sentenceEnd' || openBrackets < 0) break;
    if (openBrackets > 0) continue;
    if (namesOtherPeople(phrase, first)) break;
    aboutSamePeople.push(phrase);
  }
  return aboutSamePeople;
}

function namesOtherPeople({ startsAfter, people, groups, has }: Phrase, first: Phrase): boolean {
  if (startsAfter !== 'comma' || people.length === 0) return false;
  // Illnesses after 本例 (this patient) are the patient's own: "本例高龄，肾功能不全，建议减量" (old, weak kidneys, so less).
  const isOnlyIllness = groups.every(({ kind }) => kind === 'conditionOfOthers') && !has('forbidden', 'doseChanged');
  return !(first.people.some(isPatient) && isOnlyIllness);
}
