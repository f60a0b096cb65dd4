import { isSameDrug, namesSeveralDrugs } from './drugNames';
import { anyOf, type DoseFacts, hasDosePerKg, mayBeSameDrug, type ReadingPosition } from './orders';
import { narrowPeople } from './patient';
import { type Group, isOldOrHeavy, isPatientSelf } from './people';
import type { Phrase } from './phrases';

const EVERYBODY = { certainPeople: [], peopleBeforeDose: [], possiblePeople: [] };
/** The scope at the beginning of an answer: no people are named yet, so a dose is for everybody. */
export const NO_FACTS: DoseFacts = {
  ...EVERYBODY,
  drug: '',
  isDrugCertain: false,
  route: '',
  isUnsafeToCalculate: false,
};

/** Updates the reading position for the mark before a phrase: the end of a sentence, or a bracket. */
export function advancePastMark(position: ReadingPosition): void {
  const { phrase, previousPhrase } = position;
  if (phrase.startsAfter === 'sentenceEnd') beginSentence(position);
  if (phrase.startsAfter === 'openingBracket') enterBracket(position);
  if (phrase.startsAfter === 'closingBracket') leaveBracket(position);
  // A dose in brackets after a ban only explains the ban: "禁用茶碱（5 mg/kg 可致骤停）" (forbidden; can stop the heart).
  const explainsBan = phrase.startsAfter === 'openingBracket' && previousPhrase?.has('forbidden');
  const continuesExample = position.isExampleOrSolution && phrase.startsAfter !== 'sentenceEnd';
  position.isExampleOrSolution = phrase.has('exampleOrSolution') || explainsBan || continuesExample;
}

function beginSentence(position: ReadingPosition): void {
  const { factsFromTitles, factsSoFar, answer } = position;
  const { certainPeople, peopleBeforeDose, drug, isDrugCertain, route, isUnsafeToCalculate } =
    factsBeforeAdvice(factsSoFar);
  const mayBeDailyDose = factsFromTitles.mayBeDailyDose || (factsSoFar.mayBeDailyDose && drug !== '');
  position.factsSoFar = {
    ...factsFromTitles,
    certainPeople,
    peopleBeforeDose,
    drug,
    isDrugCertain,
    route,
    isUnsafeToCalculate,
    mayBeDailyDose,
  };
  position.ordersBeforeSentence = answer.orders.length;
}

/** Returns the scope as it was before remarks like "老年人减半" (half for old people). Remarks up to `last` stay. */
function factsBeforeAdvice(factsSoFar: DoseFacts, last?: DoseFacts['lastAdvice']): DoseFacts {
  let before = factsSoFar;
  while (before.lastAdvice && before.lastAdvice !== last) before = before.lastAdvice.factsBefore;
  return before;
}

function enterBracket(position: ReadingPosition): void {
  const { phrase, previousPhrase, factsSoFar, openBrackets, isExampleOrSolution } = position;
  // Brackets directly after people say nothing about a dose: "肾功能不全（避免脱水）" (weak kidneys; avoid dehydration).
  const isAboutPeople = previousPhrase !== undefined && previousPhrase.people.length > 0 && !previousPhrase.amount;
  openBrackets.push({ factsSoFar, isAboutPeople, isExampleOrSolution });
  // Brackets after a reduction may have the reduced dose for these people: "老年人减量（3 mg/kg）" (less for old people).
  const mayHaveReducedDose = factsSoFar.lastAdvice?.advice === 'doseChanged' && !phrase.has('usual');
  if (mayHaveReducedDose) position.factsSoFar = { ...factsSoFar, isForUnknownPeople: false };
}

function leaveBracket(position: ReadingPosition): void {
  const { factsSoFar, openBrackets } = position;
  const bracket = openBrackets.pop();
  position.isExampleOrSolution = bracket?.isExampleOrSolution ?? false;
  if (!bracket) return;
  const scopeBeforeBracket = bracket.factsSoFar;
  // Brackets after a dose are only about that dose: "茶碱 5 mg/kg（儿童），3 mg/kg（成人）" (children; adults).
  if (factsSoFar.lastDose) {
    position.factsSoFar = scopeBeforeBracket;
    return;
  }
  // A ban in brackets doesn't change the dose after the brackets: "多西环素（成人，孕妇禁用）2 mg/kg" is for adults (成人).
  const { lastAdvice, adviceInLabel, isForUnknownPeople } = scopeBeforeBracket;
  const { certainPeople, peopleBeforeDose, possiblePeople } = factsBeforeAdvice(factsSoFar, lastAdvice);
  const scopeOfPeople = { certainPeople, peopleBeforeDose, possiblePeople };
  position.factsSoFar = { ...factsSoFar, ...scopeOfPeople, lastAdvice, adviceInLabel, isForUnknownPeople };
}

export function addPhraseToFacts(position: ReadingPosition): DoseFacts {
  const { phrase, previousPhrase, lineIndex } = position;
  const factsSoFar = factsForUsualDose(position);
  const { lastDose } = factsSoFar;
  const namesPeople = phrase.people.length > 0;
  const peopleBeforeDose = phrase.people.reduce(narrowPeople, factsSoFar.peopleBeforeDose);
  // After 继以 (then), the next dose in a line is for the same people: "茶碱 5 mg/kg（儿童），继以 3 mg/kg" (children).
  const isNextStep = phrase.has('nextStep') && lastDose?.lineIndex === lineIndex;
  const peopleOfLastWords = isNextStep ? lastDose.certainPeople : factsSoFar.certainPeople;
  const drug = drugWithPhrase(factsSoFar, phrase, previousPhrase);
  const isOtherDrug = phrase.drug && factsSoFar.drug && !mayBeSameDrug({ drug: phrase.drug }, factsSoFar);
  const mayBeDoseOfUnclearName = phrase.hasUnclearName && hasDosePerKg(phrase);
  const isNameCertain = Boolean(phrase.drug) || (factsSoFar.isDrugCertain && !mayBeDoseOfUnclearName);
  const isDividedBeforeDose = phrase.has('divided') && !lastDose;
  return {
    ...factsSoFar,
    certainPeople: namesPeople ? peopleBeforeDose : peopleOfLastWords,
    peopleBeforeDose,
    possiblePeople: anyOf(phrase.people).reduce(narrowPeople, factsSoFar.possiblePeople),
    drug,
    isDrugCertain: drug !== '' && !namesSeveralDrugs(drug) && isNameCertain,
    isDrugNamedAfterDose: factsSoFar.isDrugNamedAfterDose && !phrase.drug,
    route: routeWithPhrase(phrase, previousPhrase) || factsSoFar.route,
    period: phrase.period ?? factsSoFar.period,
    mayBeDailyDose: !isOtherDrug && (factsSoFar.mayBeDailyDose || isDividedBeforeDose),
    isUnsafeToCalculate: factsSoFar.isUnsafeToCalculate || phrase.has('notByWeight'),
    isForUnknownPeople: factsSoFar.isForUnknownPeople && !namesPeople && !isOtherDrug,
  };
}

/** Returns the drug of a dose in this phrase or after the phrase. Returns an empty text if the drug is unclear. */
function drugWithPhrase({ drug: drugBefore }: DoseFacts, phrase: Phrase, previous: Phrase | undefined): string {
  if (!phrase.drug) return drugBefore;
  if (namesSeveralDrugs(phrase.drug)) return phrase.drug;
  // Brackets may name one drug of a class: "退热药（布洛芬）" (a drug against fever).
  const isOnlyNameInBrackets = phrase.startsAfter === 'openingBracket' && phrase.hasOnlyDoseWords && !previous?.amount;
  const explainsDrugBefore = isOnlyNameInBrackets && drugBefore && previous?.drug === drugBefore;
  if (explainsDrugBefore) return `${drugBefore}（${phrase.drug}）`;
  const isSecondOfList = phrase.startsAfter !== 'sentenceEnd' && !phrase.amount && previous?.drug && !previous.amount;
  // "布洛芬 | 美林" has the name and the brand of one drug.
  if (isSecondOfList && isSameDrug(drugBefore, phrase.drug)) return drugBefore;
  // The next dose may belong to either of two drugs: "纳洛酮：吗啡呼吸抑制时" (naloxone: if morphine stops the breathing).
  const mayBelongToEither = isSecondOfList || (phrase.hasUnclearName && drugBefore);
  return mayBelongToEither ? '' : phrase.drug;
}

/** Returns the routes of a phrase. 或 (or) joins two routes of one dose: "肌注或鼻内 0.2 mg/kg" (muscle or nose). */
function routeWithPhrase(phrase: Phrase, previous: Phrase | undefined): string {
  const haveBothDoses = phrase.amount && (previous?.amount || previous?.startsAfter === 'amount');
  const otherRouteOfDose = phrase.startsAfter === 'conjunction' && !haveBothDoses && previous?.route;
  return [...new Set([otherRouteOfDose, phrase.route])].filter(Boolean).join('、');
}

export const isOldOrIll = (group: Group) =>
  group.kind === 'conditionOfOthers' ||
  group.kind === 'conditionOfPatient' ||
  (group.kind === 'age' && isOldOrHeavy(group));

/** Returns the scope for a usual dose: "一般 5 mg/kg" (usually) after "老年人 3 mg/kg；" (old people) is for all others. */
function factsForUsualDose({ answer, lineIndex, factsSoFar, phrase }: ReadingPosition): DoseFacts {
  const isUsualDose =
    phrase.has('usual') && hasDosePerKg(phrase) && phrase.hasOnlyDoseWords && phrase.people.length === 0;
  const isOtherDrug = phrase.drug && !mayBeSameDrug({ drug: phrase.drug }, factsSoFar);
  if (!isUsualDose || isOtherDrug) return factsSoFar;
  const priorDose = answer.orders.findLast(order => order.lineIndex === lineIndex && order.phrase.amount);
  const isException = priorDose && !priorDose.phrase.period && priorDose.phrase.people.at(-1)?.flat().every(isOldOrIll);
  if (!isException) return factsSoFar;
  const everybodyElse = priorDose.peopleBeforeDose.slice(0, -1);
  return { ...factsSoFar, certainPeople: everybodyElse, peopleBeforeDose: everybodyElse };
}

export function factsForLinesBelow({ factsSoFar, passage, phrases }: ReadingPosition): DoseFacts {
  const { lastAdvice, isForUnknownPeople, ...factsWithoutAdvice } = factsSoFar;
  // Doses below the title "新生儿减量" (less for newborns) are for newborns. Doses below a ban, or below a whole sentence
  // like "老年人减半。" (half for old people), are for everybody else.
  const isTitleOfReducedDoses = lastAdvice?.advice === 'doseChanged' && !passage.endsWith('。');
  const areForSamePeople = !lastAdvice || isTitleOfReducedDoses;
  const scopeOfEverybodyElse = { ...factsBeforeAdvice(factsSoFar), adviceInLabel: factsSoFar.adviceInLabel };
  const scopeBelow = areForSamePeople ? factsWithoutAdvice : scopeOfEverybodyElse;
  return isTitleOfLimitsOrBans(phrases) ? { ...scopeBelow, isUnsafeToCalculate: true } : scopeBelow;
}

/** True for a title of doses that aren't given: "局麻药极量：" (largest doses), "本例应避免：" (to be avoided). */
function isTitleOfLimitsOrBans(phrases: readonly Phrase[]): boolean {
  const last = phrases.at(-1);
  if (!last || phrases.some(({ amount }) => amount)) return false;
  const forbidsAll = phrases.length === 1 && last.has('forbidden') && !last.drug && last.people.every(isPatientSelf);
  return last.has('limit') || forbidsAll;
}
