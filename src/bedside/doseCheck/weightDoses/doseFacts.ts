import { isSameDrug, namesSeveralDrugs } from './drugNames';
import { type DoseFacts, ordersOfLine, type Position } from './orders';
import { narrowToAll, narrowToAnyOf } from './patient';
import { type Group, isOldOrHeavy, isPatientSelf } from './people';
import { hasDosePerKg, namesOtherDrug, type Phrase } from './phrases';

const EVERYBODY = { certainPeople: [], peopleBeforeDose: [], possiblePeople: [] };
export const NO_FACTS: DoseFacts = { ...EVERYBODY, drug: '', isDrugCertain: false, route: '', mustNotCalculate: false };

export function peopleOf({ certainPeople, peopleBeforeDose, possiblePeople }: DoseFacts) {
  return { certainPeople, peopleBeforeDose, possiblePeople };
}

export function readMarkBeforePhrase(position: Position): void {
  const { phrase, previousPhrase } = position;
  if (phrase.startsAfter === 'sentenceEnd') beginSentence(position);
  if (phrase.startsAfter === 'openingBracket') enterBracket(position);
  if (phrase.startsAfter === 'closingBracket') leaveBracket(position);
  // A dose in brackets after a ban only explains the ban: "禁用茶碱（5 mg/kg 可致骤停）" (forbidden; can stop the heart).
  const explainsBan = phrase.startsAfter === 'openingBracket' && previousPhrase?.has('forbidden');
  if (explainsBan || phrase.has('exampleOrSolution')) position.isExplanation = true;
}

/** Begins a sentence. The drug, people and route of the last sentence still count, but words like 每日 (daily) don't. */
function beginSentence(position: Position): void {
  const { factsFromTitles, factsSoFar, answer } = position;
  const lastFacts = factsBeforeAdvice(factsSoFar);
  const { certainPeople, peopleBeforeDose, drug, isDrugCertain, route, mustNotCalculate } = lastFacts;
  const keptFacts = { certainPeople, peopleBeforeDose, drug, isDrugCertain, route, mustNotCalculate };
  const mayBeDailyDose = factsFromTitles.mayBeDailyDose || (factsSoFar.mayBeDailyDose && drug !== '');
  position.factsSoFar = { ...factsFromTitles, ...keptFacts, mayBeDailyDose };
  position.ordersBeforeSentence = answer.orders.length;
  position.isExplanation = false;
}

/** Returns the facts without advice like "老年人减半" (half for old people). Only advice after `keptAdvice` is left out. */
function factsBeforeAdvice(facts: DoseFacts, keptAdvice?: DoseFacts['lastAdvice']): DoseFacts {
  let before = facts;
  while (before.lastAdvice && before.lastAdvice !== keptAdvice) before = before.lastAdvice.factsBefore;
  return before;
}

function enterBracket(position: Position): void {
  const { phrase, previousPhrase, factsSoFar, openBrackets, isExplanation } = position;
  // Brackets directly after a patient group say nothing about a dose: "肾功能不全（避免脱水）" (weak kidneys; avoid dehydration).
  const isAboutPeople = previousPhrase !== undefined && previousPhrase.people.length > 0 && !previousPhrase.amount;
  openBrackets.push({ factsBeforeBracket: factsSoFar, isAboutPeople, isExplanation });
  // Brackets after a reduction may have the reduced dose for these people: "老年人减量（3 mg/kg）" (less for old people).
  const mayHaveReducedDose = factsSoFar.lastAdvice?.advice === 'doseChanged' && !phrase.has('usual');
  if (mayHaveReducedDose) position.factsSoFar = { ...factsSoFar, isForUnknownPeople: false };
}

function leaveBracket(position: Position): void {
  const bracket = position.openBrackets.pop();
  position.isExplanation = bracket?.isExplanation ?? false;
  if (bracket) position.factsSoFar = factsAfterBracket(bracket.factsBeforeBracket, position.factsSoFar);
}

function factsAfterBracket(factsBefore: DoseFacts, factsInBracket: DoseFacts): DoseFacts {
  // Brackets after a dose are only about that dose: "茶碱 5 mg/kg（儿童），3 mg/kg（成人）" (children; adults).
  if (factsInBracket.lastDose) return factsBefore;
  // In "多西环素（成人，孕妇禁用）2 mg/kg" (adults; forbidden in pregnancy), the dose is for adults, not for pregnant women.
  const { lastAdvice, adviceInLabel, isForUnknownPeople } = factsBefore;
  const peopleWithoutBan = peopleOf(factsBeforeAdvice(factsInBracket, lastAdvice));
  return { ...factsInBracket, ...peopleWithoutBan, lastAdvice, adviceInLabel, isForUnknownPeople };
}

export function addPhraseToFacts(position: Position): DoseFacts {
  const { phrase, previousPhrase } = position;
  const facts = factsForUsualDose(position);
  return {
    ...facts,
    ...peopleWithPhrase(position, facts),
    ...drugWithPhrase(facts, phrase, previousPhrase),
    route: routeWithPhrase(phrase, previousPhrase) || facts.route,
    period: phrase.period ?? facts.period,
    mustNotCalculate: facts.mustNotCalculate || phrase.has('notByWeight'),
  };
}

function peopleWithPhrase({ phrase, lineIndex }: Position, facts: DoseFacts) {
  const { lastDose, isForUnknownPeople } = facts;
  const possiblePeople = narrowToAnyOf(facts.possiblePeople, phrase.people);
  const peopleBeforeDose = narrowToAll(facts.peopleBeforeDose, phrase.people);
  if (phrase.people.length > 0) {
    return { certainPeople: peopleBeforeDose, peopleBeforeDose, possiblePeople, isForUnknownPeople: false };
  }
  // After 继以 (then), the next dose in a line is for the same people: "茶碱 5 mg/kg（儿童），继以 3 mg/kg" (children).
  const isNextStepOfTreatment = phrase.has('nextStep') && lastDose?.lineIndex === lineIndex;
  const { certainPeople } = isNextStepOfTreatment ? lastDose : facts;
  const areStillUnknown = isForUnknownPeople && !namesOtherDrug(phrase, facts);
  return { certainPeople, peopleBeforeDose, possiblePeople, isForUnknownPeople: areStillUnknown };
}

function drugWithPhrase(facts: DoseFacts, phrase: Phrase, previous: Phrase | undefined) {
  const drug = drugOfNextDose(facts.drug, phrase, previous);
  const mayBeDoseOfUnknownDrug = phrase.hasUnclearName && hasDosePerKg(phrase);
  const isNameCertain = Boolean(phrase.drug) || (facts.isDrugCertain && !mayBeDoseOfUnknownDrug);
  const isDividedBeforeDose = phrase.has('divided') && !facts.lastDose;
  return {
    drug,
    isDrugCertain: drug !== '' && !namesSeveralDrugs(drug) && isNameCertain,
    isDrugFromDoseBefore: facts.isDrugFromDoseBefore && !phrase.drug,
    mayBeDailyDose: !namesOtherDrug(phrase, facts) && (facts.mayBeDailyDose || isDividedBeforeDose),
  };
}

/** Returns the drug that the next dose belongs to, or an empty text if the drug is unclear. */
function drugOfNextDose(drugBefore: string, phrase: Phrase, previous: Phrase | undefined): string {
  const { drug, startsAfter } = phrase;
  if (!drug) return drugBefore;
  if (namesSeveralDrugs(drug)) return drug;
  const isOnlyNameInBrackets = startsAfter === 'openingBracket' && phrase.describesOnlyDose && !previous?.amount;
  const isExampleOfDrugClass = isOnlyNameInBrackets && drugBefore && previous?.drug === drugBefore;
  if (isExampleOfDrugClass) return `${drugBefore}（${drug}）`;
  const isDoseBetweenNames = phrase.amount || previous?.amount;
  const areNamesSideBySide = startsAfter !== 'sentenceEnd' && previous?.drug && !isDoseBetweenNames;
  const isBrandOfDrugBefore = areNamesSideBySide && isSameDrug(drugBefore, drug);
  if (isBrandOfDrugBefore) return drugBefore;
  // The next dose may belong to either of two drugs: "纳洛酮：吗啡呼吸抑制时" (naloxone: if morphine stops the breathing).
  const mayBeOnlyReasonForDose = phrase.hasUnclearName && drugBefore;
  return areNamesSideBySide || mayBeOnlyReasonForDose ? '' : drug;
}

/** Returns the routes of a phrase. 或 (or) joins two routes of one dose: "肌注或鼻内 0.2 mg/kg" (muscle or nose). */
function routeWithPhrase(phrase: Phrase, previous: Phrase | undefined): string {
  const haveBothDoses = phrase.amount && (previous?.amount || previous?.startsAfter === 'amount');
  const otherRouteOfDose = phrase.startsAfter === 'conjunction' && !haveBothDoses && previous?.route;
  return [...new Set([otherRouteOfDose, phrase.route])].filter(Boolean).join('、');
}

export const isOldOrIll = (group: Group) =>
  group.kind.startsWith('conditionOf') || (group.kind === 'age' && isOldOrHeavy(group));

/** Finds whom a usual dose is for: after a dose for old people, "一般 5 mg/kg" (usually) is for everybody else. */
function factsForUsualDose(position: Position): DoseFacts {
  const { factsSoFar, phrase } = position;
  const isUsualDose = phrase.has('usual') && hasDosePerKg(phrase) && phrase.describesOnlyDose;
  if (!isUsualDose || phrase.people.length > 0 || namesOtherDrug(phrase, factsSoFar)) return factsSoFar;
  const doseBefore = ordersOfLine(position).findLast(order => order.phrase.amount);
  const peopleOfDoseBefore = doseBefore?.phrase.people.at(-1);
  const isDoseBeforeForOldOrIll = !doseBefore?.phrase.period && peopleOfDoseBefore?.flat().every(isOldOrIll);
  if (!doseBefore || !isDoseBeforeForOldOrIll) return factsSoFar;
  const everybodyElse = doseBefore.peopleBeforeDose.filter(people => people !== peopleOfDoseBefore);
  return { ...factsSoFar, certainPeople: everybodyElse, peopleBeforeDose: everybodyElse };
}

export function factsForLinesBelow({ factsSoFar, passage, phrases }: Position): DoseFacts {
  const { lastAdvice, adviceInLabel } = factsSoFar;
  const isWholeSentence = passage.endsWith('。');
  const isTitleOfReducedDoses = lastAdvice?.advice === 'doseChanged' && !isWholeSentence;
  // Doses below the line "新生儿减量" (less for newborns) are for newborns. If this line forbids the drug instead, or ends
  // with a full stop, the doses below it are for everybody else.
  const factsBelow = isTitleOfReducedDoses
    ? { ...factsSoFar, lastAdvice: undefined, isForUnknownPeople: false }
    : { ...factsBeforeAdvice(factsSoFar), adviceInLabel };
  return isTitleOfLimitsOrBans(phrases) ? { ...factsBelow, mustNotCalculate: true } : factsBelow;
}

/** True for a title above amounts that are limits or forbidden: "局麻药极量：" (largest doses), "本例应避免：" (to be avoided). */
function isTitleOfLimitsOrBans(phrases: readonly Phrase[]): boolean {
  const last = phrases.at(-1);
  if (!last || phrases.some(({ amount }) => amount)) return false;
  const forbidsAll = phrases.length === 1 && last.has('forbidden') && !last.drug && last.people.every(isPatientSelf);
  return last.has('limit') || forbidsAll;
}
