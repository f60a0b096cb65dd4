import { isSameDrug, namesSeveralDrugs } from './drugNames';
import { anyOf, isDose, mayBeSameDrug, type ReadingPosition, type Scope } from './orders';
import { narrowPeople } from './patient';
import { type Group, isOldOrHeavy, isPatientSelf } from './people';
import type { Phrase } from './phrases';

const EVERYBODY = { people: [], peopleBeforeDose: [], possiblePeople: [] };
/** The scope at the beginning of an answer: no people are named yet, so a dose is for everybody. */
export const EMPTY_SCOPE: Scope = { ...EVERYBODY, drug: '', isDrugCertain: false, route: '', isDoubtful: false };

/** Updates the reading position for the mark before a phrase: the end of a sentence, or a bracket. */
export function advancePastMark(position: ReadingPosition): void {
  const { phrase, previous } = position;
  if (phrase.after === 'sentenceEnd') beginSentence(position);
  if (phrase.after === 'openingBracket') enterBracket(position);
  if (phrase.after === 'closingBracket') leaveBracket(position);
  // A dose in brackets after a ban only explains the ban: "禁用茶碱（5 mg/kg 可致骤停）" (forbidden; can stop the heart).
  const explainsBan = phrase.after === 'openingBracket' && previous?.has('forbidden');
  const continuesExample = position.isExampleOrSolution && phrase.after !== 'sentenceEnd';
  position.isExampleOrSolution = phrase.has('exampleOrSolution') || explainsBan || continuesExample;
}

function beginSentence(position: ReadingPosition): void {
  const { scopeAbove, scope, answer } = position;
  const { people, peopleBeforeDose, drug, isDrugCertain, route, isDoubtful } = scopeBeforeVerdicts(scope);
  const mayBeDailyDose = scopeAbove.mayBeDailyDose || (scope.mayBeDailyDose && drug !== '');
  position.scope = { ...scopeAbove, people, peopleBeforeDose, drug, isDrugCertain, route, isDoubtful, mayBeDailyDose };
  position.ordersBeforeSentence = answer.orders.length;
}

/** Returns the scope as it was before remarks like "老年人减半" (half for old people). Remarks up to `last` stay. */
function scopeBeforeVerdicts(scope: Scope, last?: Scope['lastVerdict']): Scope {
  let before = scope;
  while (before.lastVerdict && before.lastVerdict !== last) before = before.lastVerdict.scopeBefore;
  return before;
}

function enterBracket(position: ReadingPosition): void {
  const { phrase, previous, scope, openBrackets, isExampleOrSolution } = position;
  // Brackets directly after people say nothing about a dose: "肾功能不全（避免脱水）" (weak kidneys; avoid dehydration).
  const isAboutPeople = previous !== undefined && previous.people.length > 0 && !previous.amount;
  openBrackets.push({ scope, isAboutPeople, isExampleOrSolution });
  // Brackets after a reduction may have the reduced dose for these people: "老年人减量（3 mg/kg）" (less for old people).
  const mayHaveReducedDose = scope.lastVerdict?.verdict === 'adjusted' && !phrase.has('usual');
  if (mayHaveReducedDose) position.scope = { ...scope, isForUnknownPeople: false };
}

function leaveBracket(position: ReadingPosition): void {
  const { scope, openBrackets } = position;
  const bracket = openBrackets.pop();
  position.isExampleOrSolution = bracket?.isExampleOrSolution ?? false;
  if (!bracket) return;
  const scopeBeforeBracket = bracket.scope;
  // Brackets after a dose are only about that dose: "茶碱 5 mg/kg（儿童），3 mg/kg（成人）" (children; adults).
  if (scope.lastDose) {
    position.scope = scopeBeforeBracket;
    return;
  }
  // A ban in brackets doesn't change the dose after the brackets: "多西环素（成人，孕妇禁用）2 mg/kg" is for adults (成人).
  const { lastVerdict, labelVerdict, isForUnknownPeople } = scopeBeforeBracket;
  const { people, peopleBeforeDose, possiblePeople } = scopeBeforeVerdicts(scope, lastVerdict);
  const scopeOfPeople = { people, peopleBeforeDose, possiblePeople };
  position.scope = { ...scope, ...scopeOfPeople, lastVerdict, labelVerdict, isForUnknownPeople };
}

export function scopeWithPhrase(position: ReadingPosition): Scope {
  const { phrase, previous, line } = position;
  const scope = scopeOfUsualDose(position);
  const { lastDose } = scope;
  const namesPeople = phrase.people.length > 0;
  const peopleBeforeDose = phrase.people.reduce(narrowPeople, scope.peopleBeforeDose);
  // After 继以 (then), the next dose in a line is for the same people: "茶碱 5 mg/kg（儿童），继以 3 mg/kg" (children).
  const isNextStep = phrase.has('nextStep') && lastDose?.line === line;
  const peopleOfLastWords = isNextStep ? lastDose.people : scope.people;
  const drug = drugWithPhrase(scope, phrase, previous);
  const isOtherDrug = phrase.drug && scope.drug && !mayBeSameDrug({ drug: phrase.drug }, scope);
  const mayBeDoseOfUnclearName = phrase.hasUnclearName && isDose(phrase);
  const isNameCertain = Boolean(phrase.drug) || (scope.isDrugCertain && !mayBeDoseOfUnclearName);
  const isDividedBeforeDose = phrase.has('divided') && !lastDose;
  return {
    ...scope,
    people: namesPeople ? peopleBeforeDose : peopleOfLastWords,
    peopleBeforeDose,
    possiblePeople: anyOf(phrase.people).reduce(narrowPeople, scope.possiblePeople),
    drug,
    isDrugCertain: drug !== '' && !namesSeveralDrugs(drug) && isNameCertain,
    isDrugNamedAfterDose: scope.isDrugNamedAfterDose && !phrase.drug,
    route: routeWithPhrase(phrase, previous) || scope.route,
    period: phrase.period ?? scope.period,
    mayBeDailyDose: !isOtherDrug && (scope.mayBeDailyDose || isDividedBeforeDose),
    isDoubtful: scope.isDoubtful || phrase.has('doubtful'),
    isForUnknownPeople: scope.isForUnknownPeople && !namesPeople && !isOtherDrug,
  };
}

/** Returns the drug of a dose in this phrase or after the phrase. Returns an empty text if the drug is unclear. */
function drugWithPhrase({ drug: drugBefore }: Scope, phrase: Phrase, previous: Phrase | undefined): string {
  if (!phrase.drug) return drugBefore;
  if (namesSeveralDrugs(phrase.drug)) return phrase.drug;
  // Brackets may name one drug of a class: "退热药（布洛芬）" (a drug against fever).
  const isOnlyNameInBrackets = phrase.after === 'openingBracket' && phrase.hasOnlyDoseWords && !previous?.amount;
  const explainsDrugBefore = isOnlyNameInBrackets && drugBefore && previous?.drug === drugBefore;
  if (explainsDrugBefore) return `${drugBefore}（${phrase.drug}）`;
  const isSecondOfList = phrase.after !== 'sentenceEnd' && !phrase.amount && previous?.drug && !previous.amount;
  // "布洛芬 | 美林" has the name and the brand of one drug.
  if (isSecondOfList && isSameDrug(drugBefore, phrase.drug)) return drugBefore;
  // The next dose may belong to either of two drugs: "纳洛酮：吗啡呼吸抑制时" (naloxone: if morphine stops the breathing).
  const mayBelongToEither = isSecondOfList || (phrase.hasUnclearName && drugBefore);
  return mayBelongToEither ? '' : phrase.drug;
}

/** Returns the routes of a phrase. 或 (or) joins two routes of one dose: "肌注或鼻内 0.2 mg/kg" (muscle or nose). */
function routeWithPhrase(phrase: Phrase, previous: Phrase | undefined): string {
  const haveBothDoses = phrase.amount && (previous?.amount || previous?.after === 'amount');
  const otherRouteOfDose = phrase.after === 'conjunction' && !haveBothDoses && previous?.route;
  return [...new Set([otherRouteOfDose, phrase.route])].filter(Boolean).join('、');
}

export const isOldOrIll = (group: Group) =>
  group.kind === 'otherState' || group.kind === 'ownState' || (group.kind === 'age' && isOldOrHeavy(group));

/** Returns the scope for a usual dose: "一般 5 mg/kg" (usually) after "老年人 3 mg/kg；" (old people) is for all others. */
function scopeOfUsualDose({ answer, line, scope, phrase }: ReadingPosition): Scope {
  const isUsualDose = phrase.has('usual') && isDose(phrase) && phrase.hasOnlyDoseWords && phrase.people.length === 0;
  const isOtherDrug = phrase.drug && !mayBeSameDrug({ drug: phrase.drug }, scope);
  if (!isUsualDose || isOtherDrug) return scope;
  const priorDose = answer.orders.findLast(order => order.line === line && order.phrase.amount);
  const isException = priorDose && !priorDose.phrase.period && priorDose.phrase.people.at(-1)?.flat().every(isOldOrIll);
  if (!isException) return scope;
  const everybodyElse = priorDose.peopleBeforeDose.slice(0, -1);
  return { ...scope, people: everybodyElse, peopleBeforeDose: everybodyElse };
}

export function scopeForLinesBelow({ scope, passage, phrases }: ReadingPosition): Scope {
  const { lastVerdict, isForUnknownPeople, ...scopeWithoutVerdict } = scope;
  // Doses below the title "新生儿减量" (less for newborns) are for newborns. Doses below a ban, or below a whole sentence
  // like "老年人减半。" (half for old people), are for everybody else.
  const isTitleOfReducedDoses = lastVerdict?.verdict === 'adjusted' && !passage.endsWith('。');
  const areForSamePeople = !lastVerdict || isTitleOfReducedDoses;
  const scopeOfEverybodyElse = { ...scopeBeforeVerdicts(scope), labelVerdict: scope.labelVerdict };
  const scopeBelow = areForSamePeople ? scopeWithoutVerdict : scopeOfEverybodyElse;
  return isTitleOfLimitsOrBans(phrases) ? { ...scopeBelow, isDoubtful: true } : scopeBelow;
}

/** True for a title of doses that aren't given: "局麻药极量：" (largest doses), "本例应避免：" (to be avoided). */
function isTitleOfLimitsOrBans(phrases: readonly Phrase[]): boolean {
  const last = phrases.at(-1);
  if (!last || phrases.some(({ amount }) => amount)) return false;
  const forbidsAll = phrases.length === 1 && last.has('forbidden') && !last.drug && last.people.every(isPatientSelf);
  return last.has('limit') || forbidsAll;
}
