import { isSameDrug, namesSeveralDrugs } from './drugNames';
import { type DoseFacts, hasDosePerKg, mayBeSameDrug, type Position } from './orders';
import { narrowToAll, narrowToAnyOf } from './patient';
import { type Group, isOldOrHeavy, isPatientSelf } from './people';
import type { Phrase } from './phrases';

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
  const onlyExplainsBan = phrase.startsAfter === 'openingBracket' && previousPhrase?.has('forbidden');
  const continuesExample = position.isExampleOrSolution && phrase.startsAfter !== 'sentenceEnd';
  position.isExampleOrSolution = phrase.has('exampleOrSolution') || onlyExplainsBan || continuesExample;
}

function beginSentence(position: Position): void {
  const { factsFromTitles, factsSoFar, answer } = position;
  const lastFacts = factsBeforeAdvice(factsSoFar);
  const { certainPeople, peopleBeforeDose, drug, isDrugCertain, route, mustNotCalculate } = lastFacts;
  const keptFacts = { certainPeople, peopleBeforeDose, drug, isDrugCertain, route, mustNotCalculate };
  const mayBeDailyDose = factsFromTitles.mayBeDailyDose || (factsSoFar.mayBeDailyDose && drug !== '');
  position.factsSoFar = { ...factsFromTitles, ...keptFacts, mayBeDailyDose };
  position.ordersBeforeSentence = answer.orders.length;
}

/** Returns the facts before advice like "老年人减半" (half for old people). `keptAdvice` and all advice before it stay. */
function factsBeforeAdvice(facts: DoseFacts, keptAdvice?: DoseFacts['lastAdvice']): DoseFacts {
  let before = facts;
  while (before.lastAdvice && before.lastAdvice !== keptAdvice) before = before.lastAdvice.factsBefore;
  return before;
}

function enterBracket(position: Position): void {
  const { phrase, previousPhrase, factsSoFar, openBrackets, isExampleOrSolution } = position;
  // Brackets directly after people say nothing about a dose: "肾功能不全（避免脱水）" (weak kidneys; avoid dehydration).
  const isAboutPeople = previousPhrase !== undefined && previousPhrase.people.length > 0 && !previousPhrase.amount;
  openBrackets.push({ factsBeforeBracket: factsSoFar, isAboutPeople, isExampleOrSolution });
  // Brackets after a reduction may have the reduced dose for these people: "老年人减量（3 mg/kg）" (less for old people).
  const mayHaveReducedDose = factsSoFar.lastAdvice?.advice === 'doseChanged' && !phrase.has('usual');
  if (mayHaveReducedDose) position.factsSoFar = { ...factsSoFar, isForUnknownPeople: false };
}

function leaveBracket(position: Position): void {
  const { factsSoFar, openBrackets } = position;
  const bracket = openBrackets.pop();
  position.isExampleOrSolution = bracket?.isExampleOrSolution ?? false;
  if (!bracket) return;
  const { factsBeforeBracket } = bracket;
  // Brackets after a dose are only about that dose: "茶碱 5 mg/kg（儿童），3 mg/kg（成人）" (children; adults).
  const isOnlyAboutLastDose = factsSoFar.lastDose !== undefined;
  if (isOnlyAboutLastDose) {
    position.factsSoFar = factsBeforeBracket;
    return;
  }
  // A ban in brackets doesn't change the dose after the brackets: "多西环素（成人，孕妇禁用）2 mg/kg" is for adults (成人).
  const { lastAdvice, adviceInLabel, isForUnknownPeople } = factsBeforeBracket;
  const peopleWithoutBan = peopleOf(factsBeforeAdvice(factsSoFar, lastAdvice));
  position.factsSoFar = { ...factsSoFar, ...peopleWithoutBan, lastAdvice, adviceInLabel, isForUnknownPeople };
}

export function addPhraseToFacts(position: Position): DoseFacts {
  const { phrase, previousPhrase, lineIndex } = position;
  const facts = factsForUsualDose(position);
  const { lastDose } = facts;
  const namesPeople = phrase.people.length > 0;
  const peopleBeforeDose = narrowToAll(facts.peopleBeforeDose, phrase.people);
  // After 继以 (then), the next dose in a line is for the same people: "茶碱 5 mg/kg（儿童），继以 3 mg/kg" (children).
  const isNextStepOfTreatment = phrase.has('nextStep') && lastDose?.lineIndex === lineIndex;
  const peopleNamedEarlier = isNextStepOfTreatment ? lastDose.certainPeople : facts.certainPeople;
  const drug = drugWithPhrase(facts.drug, phrase, previousPhrase);
  const isOtherDrug = phrase.drug && facts.drug && !mayBeSameDrug({ drug: phrase.drug }, facts);
  const mayBeDoseOfUnknownDrug = phrase.hasUnclearName && hasDosePerKg(phrase);
  const isNameCertain = Boolean(phrase.drug) || (facts.isDrugCertain && !mayBeDoseOfUnknownDrug);
  const isDividedBeforeDose = phrase.has('divided') && !lastDose;
  return {
    ...facts,
    certainPeople: namesPeople ? peopleBeforeDose : peopleNamedEarlier,
    peopleBeforeDose,
    possiblePeople: narrowToAnyOf(facts.possiblePeople, phrase.people),
    drug,
    isDrugCertain: drug !== '' && !namesSeveralDrugs(drug) && isNameCertain,
    isDrugNamedAfterDose: facts.isDrugNamedAfterDose && !phrase.drug,
    route: routeWithPhrase(phrase, previousPhrase) || facts.route,
    period: phrase.period ?? facts.period,
    mayBeDailyDose: !isOtherDrug && (facts.mayBeDailyDose || isDividedBeforeDose),
    mustNotCalculate: facts.mustNotCalculate || phrase.has('notByWeight'),
    isForUnknownPeople: facts.isForUnknownPeople && !namesPeople && !isOtherDrug,
  };
}

/** Returns the drug that the next dose belongs to, or an empty text if the drug is unclear. */
function drugWithPhrase(drugBefore: string, phrase: Phrase, previous: Phrase | undefined): string {
  if (!phrase.drug) return drugBefore;
  if (namesSeveralDrugs(phrase.drug)) return phrase.drug;
  const isOnlyNameInBrackets = phrase.startsAfter === 'openingBracket' && phrase.hasOnlyDoseWords && !previous?.amount;
  const isExampleOfDrugClass = isOnlyNameInBrackets && drugBefore && previous?.drug === drugBefore;
  if (isExampleOfDrugClass) return `${drugBefore}（${phrase.drug}）`;
  const haveAmount = phrase.amount || previous?.amount;
  const isSecondNameOfList = phrase.startsAfter !== 'sentenceEnd' && previous?.drug && !haveAmount;
  const isBrandOfDrugBefore = isSecondNameOfList && isSameDrug(drugBefore, phrase.drug);
  if (isBrandOfDrugBefore) return drugBefore;
  // The next dose may belong to either of two drugs: "纳洛酮：吗啡呼吸抑制时" (naloxone: if morphine stops the breathing).
  const mayBelongToEitherDrug = isSecondNameOfList || (phrase.hasUnclearName && drugBefore);
  return mayBelongToEitherDrug ? '' : phrase.drug;
}

/** Returns the routes of a phrase. 或 (or) joins two routes of one dose: "肌注或鼻内 0.2 mg/kg" (muscle or nose). */
function routeWithPhrase(phrase: Phrase, previous: Phrase | undefined): string {
  const haveBothDoses = phrase.amount && (previous?.amount || previous?.startsAfter === 'amount');
  const otherRouteOfDose = phrase.startsAfter === 'conjunction' && !haveBothDoses && previous?.route;
  return [...new Set([otherRouteOfDose, phrase.route])].filter(Boolean).join('、');
}

export const isOldOrIll = (group: Group) =>
  group.kind.startsWith('conditionOf') || (group.kind === 'age' && isOldOrHeavy(group));

/** Returns the facts so far. After a dose for old people, "一般 5 mg/kg" (usually) is the dose of everybody else. */
function factsForUsualDose({ answer, lineIndex, factsSoFar, phrase }: Position): DoseFacts {
  const namesNoPeople = phrase.people.length === 0;
  const isUsualDose = phrase.has('usual') && hasDosePerKg(phrase) && phrase.hasOnlyDoseWords && namesNoPeople;
  const isOtherDrug = phrase.drug && !mayBeSameDrug({ drug: phrase.drug }, factsSoFar);
  if (!isUsualDose || isOtherDrug) return factsSoFar;
  const doseBefore = answer.orders.findLast(order => order.lineIndex === lineIndex && order.phrase.amount);
  const peopleOfDoseBefore = doseBefore?.phrase.people.at(-1);
  const isDoseBeforeForOldOrIll = !doseBefore?.phrase.period && peopleOfDoseBefore?.flat().every(isOldOrIll);
  if (!doseBefore || !isDoseBeforeForOldOrIll) return factsSoFar;
  const everybodyElse = doseBefore.peopleBeforeDose.slice(0, -1);
  return { ...factsSoFar, certainPeople: everybodyElse, peopleBeforeDose: everybodyElse };
}

export function factsForLinesBelow({ factsSoFar, passage, phrases }: Position): DoseFacts {
  const { lastAdvice, isForUnknownPeople, ...factsWithPeopleOfAdvice } = factsSoFar;
  // Doses below the title "新生儿减量" (less for newborns) are for newborns. Doses below a ban, or below a whole sentence
  // like "老年人减半。" (half for old people), are for everybody else.
  const isWholeSentence = passage.endsWith('。');
  const isTitleOfReducedDoses = lastAdvice?.advice === 'doseChanged' && !isWholeSentence;
  const factsForEverybodyElse = { ...factsBeforeAdvice(factsSoFar), adviceInLabel: factsSoFar.adviceInLabel };
  const areForSamePeople = !lastAdvice || isTitleOfReducedDoses;
  const factsBelow = areForSamePeople ? factsWithPeopleOfAdvice : factsForEverybodyElse;
  return isTitleOfLimitsOrBans(phrases) ? { ...factsBelow, mustNotCalculate: true } : factsBelow;
}

/** True for a title of doses that aren't given: "局麻药极量：" (largest doses), "本例应避免：" (to be avoided). */
function isTitleOfLimitsOrBans(phrases: readonly Phrase[]): boolean {
  const last = phrases.at(-1);
  if (!last || phrases.some(({ amount }) => amount)) return false;
  const forbidsAll = phrases.length === 1 && last.has('forbidden') && !last.drug && last.people.every(isPatientSelf);
  return last.has('limit') || forbidsAll;
}
