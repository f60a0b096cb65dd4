import { isSameDrug, namesSeveralDrugs } from './drugNames';
import { anyOf, isDose, mayBeSameDrug, type ReadingPosition, type Scope } from './orders';
import { narrowPeople } from './patient';
import { type Group, isPatientSelf } from './people';
import type { Phrase } from './phrases';

/** The scope of an answer's first words. Without people, a dose is for everybody. */
export const EMPTY_SCOPE: Scope = {
  ...{ people: [], peopleBeforeDose: [], possiblePeople: [] },
  ...{ drug: '', isDrugCertain: false, route: '', isDoubtful: false },
};

/** Moves the position past the mark before a phrase. What a sentence or a bracket says ends with it. */
export function advancePastMark(position: ReadingPosition): void {
  const { phrase, previous } = position;
  if (phrase.after === 'sentenceEnd') beginSentence(position);
  if (phrase.after === 'openingBracket') enterBracket(position);
  if (phrase.after === 'closingBracket') leaveBracket(position);
  // "禁用茶碱（5 mg/kg 可致骤停）": the dose in the brackets only explains the ban.
  const explainsBan = phrase.after === 'openingBracket' && previous?.has('forbidden');
  const continuesExample = position.isExampleOrSolution && phrase.after !== 'sentenceEnd';
  position.isExampleOrSolution = phrase.has('exampleOrSolution') || explainsBan || continuesExample;
}

function beginSentence(position: ReadingPosition): void {
  const { scopeAbove, scope, answer } = position;
  const { people, peopleBeforeDose, drug, isDrugCertain, route, isDoubtful } = scopeBeforeVerdicts(scope);
  const mayBeDailyDose = scopeAbove.mayBeDailyDose || (scope.mayBeDailyDose && drug !== '');
  position.scope = {
    ...scopeAbove,
    ...{ people, peopleBeforeDose, drug, isDrugCertain, route, isDoubtful, mayBeDailyDose },
  };
  position.ordersBeforeSentence = answer.orders.length;
}

/** Returns the scope before all verdicts on some people. With `last`, only the verdicts after that one are left out. */
function scopeBeforeVerdicts(scope: Scope, last?: Scope['lastVerdict']): Scope {
  let before = scope;
  while (before.lastVerdict && before.lastVerdict !== last) before = before.lastVerdict.scopeBefore;
  return before;
}

function enterBracket(position: ReadingPosition): void {
  const { phrase, previous, scope, openBrackets, isExampleOrSolution } = position;
  // "肾功能不全（避免脱水）" explains the people. "成人 5 mg/kg（老年人减半）" is about the dose.
  const isAboutPeople = previous !== undefined && previous.people.length > 0 && !previous.amount;
  openBrackets.push({ scope, isAboutPeople, isExampleOrSolution });
  // "老年人减量（3 mg/kg）": the brackets have the reduced dose of the same people.
  const isReducedDose = scope.lastVerdict?.verdict === 'adjusted' && !phrase.has('usual');
  if (isReducedDose) position.scope = { ...scope, isForUnknownPeople: false };
}

function leaveBracket(position: ReadingPosition): void {
  const { scope, openBrackets } = position;
  const bracket = openBrackets.pop();
  position.isExampleOrSolution = bracket?.isExampleOrSolution ?? false;
  if (!bracket) return;
  if (scope.lastDose) {
    // Brackets after a dose are only about this dose: "茶碱 5 mg/kg（儿童剂量），3 mg/kg（成人剂量）".
    position.scope = bracket.scope;
    return;
  }
  // A ban in brackets before a dose ends with the brackets: "多西环素（成人，孕妇禁用）2 mg/kg" is for adults (成人).
  const { lastVerdict, labelVerdict, isForUnknownPeople } = bracket.scope;
  const { people, peopleBeforeDose, possiblePeople } = scopeBeforeVerdicts(scope, lastVerdict);
  position.scope = {
    ...scope,
    ...{ people, peopleBeforeDose, possiblePeople, lastVerdict, labelVerdict, isForUnknownPeople },
  };
}

/** Returns the scope with all that a phrase adds to it. */
export function scopeWithPhrase(position: ReadingPosition): Scope {
  const { phrase, previous } = position;
  const scope = scopeOfUsualDose(position);
  const { lastDose } = scope;
  const namesPeople = phrase.people.length > 0;
  const peopleBeforeDose = phrase.people.reduce(narrowPeople, scope.peopleBeforeDose);
  // After 继以 (then), a dose is for the same people: "茶碱 5 mg/kg（儿童），继以 3 mg/kg". Another line may name its own.
  const isNextStep = phrase.has('nextStep') && lastDose?.line === position.line;
  const peopleSoFar = isNextStep ? lastDose.people : scope.people;
  const drug = drugWithPhrase(scope, phrase, previous);
  const isOtherDrug = phrase.drug && scope.drug && !mayBeSameDrug({ drug: phrase.drug }, scope);
  const isDrugStillCertain = scope.isDrugCertain && !(phrase.hasUnclearName && isDose(phrase));
  return {
    ...scope,
    people: namesPeople ? peopleBeforeDose : peopleSoFar,
    peopleBeforeDose,
    possiblePeople: anyOf(phrase.people).reduce(narrowPeople, scope.possiblePeople),
    drug,
    isDrugCertain: drug !== '' && !namesSeveralDrugs(drug) && (Boolean(phrase.drug) || isDrugStillCertain),
    isDrugNamedAfterDose: scope.isDrugNamedAfterDose && !phrase.drug,
    route: routeWithPhrase(phrase, previous) || scope.route,
    period: phrase.period ?? scope.period,
    mayBeDailyDose: !isOtherDrug && (scope.mayBeDailyDose || (phrase.has('divided') && !lastDose)),
    isDoubtful: scope.isDoubtful || phrase.has('doubtful'),
    isForUnknownPeople: scope.isForUnknownPeople && !namesPeople && !isOtherDrug,
  };
}

/** Returns the drug for the words after a phrase, or an empty text if that is unclear. */
function drugWithPhrase({ drug }: Scope, phrase: Phrase, previous: Phrase | undefined): string {
  if (!phrase.drug) return drug;
  if (namesSeveralDrugs(phrase.drug)) return phrase.drug;
  // "退热药（布洛芬）": the brackets name a drug of the class before them.
  const isInBrackets = phrase.after === 'openingBracket' && phrase.hasOnlyDoseWords && !previous?.amount;
  if (isInBrackets && drug && previous?.drug === drug) return `${drug}（${phrase.drug}）`;
  const isSecondOfList = phrase.after !== 'sentenceEnd' && !phrase.amount && previous?.drug && !previous.amount;
  // "布洛芬 | 美林" has the name and the brand of one drug.
  if (isSecondOfList && isSameDrug(drug, phrase.drug)) return drug;
  // After "对乙酰氨基酚 | 半胱氨酸" or "纳洛酮：吗啡呼吸抑制时" a dose may belong to either drug.
  const isUnclear = isSecondOfList || (phrase.hasUnclearName && drug);
  return isUnclear ? '' : phrase.drug;
}

/** Returns the routes of a phrase. 或 (or) joins two routes of one dose: "肌注或鼻内 0.2 mg/kg". */
function routeWithPhrase(phrase: Phrase, previous: Phrase | undefined): string {
  const hasOwnDose = phrase.amount && (previous?.amount || previous?.after === 'amount');
  const joinedRoute = phrase.after === 'conjunction' && !hasOwnDose && previous?.route;
  return [...new Set([joinedRoute, phrase.route])].filter(Boolean).join('、');
}

/** True for people who mostly get less than others. */
export const isOldOrIll = ({ kind, certain: [from] }: Group) =>
  kind === 'otherState' || kind === 'ownState' || (kind === 'age' && from >= 60);

/** After the dose of an exception, returns a scope for everybody else: "老年人 3 mg/kg；一般 5 mg/kg" (usually). */
function scopeOfUsualDose({ answer, line, scope, phrase }: ReadingPosition): Scope {
  const isUsualDose = phrase.has('usual') && isDose(phrase) && phrase.hasOnlyDoseWords && phrase.people.length === 0;
  if (!isUsualDose || (phrase.drug && !mayBeSameDrug({ drug: phrase.drug }, scope))) return scope;
  const doseBefore = answer.orders.findLast(order => order.line === line && order.phrase.amount);
  const isException =
    doseBefore && !doseBefore.phrase.period && doseBefore.phrase.people.at(-1)?.flat().every(isOldOrIll);
  if (!isException) return scope;
  const peopleWithoutException = doseBefore.peopleBeforeDose.slice(0, -1);
  return { ...scope, people: peopleWithoutException, peopleBeforeDose: peopleWithoutException };
}

/** Returns what a passage says about the lines below it. */
export function scopeLeftBehind({ scope, passage, phrases }: ReadingPosition): Scope {
  const { lastVerdict, isForUnknownPeople, ...scopeWithPeople } = scope;
  // The doses below "新生儿减量" (less) are for newborns. Those below "儿童禁用" or "老年人减半。" are for everybody else.
  const areDosesForSamePeople = !lastVerdict || (lastVerdict.verdict === 'adjusted' && !passage.endsWith('。'));
  const scopeBelow = areDosesForSamePeople
    ? scopeWithPeople
    : { ...scopeBeforeVerdicts(scope), labelVerdict: scope.labelVerdict };
  return isTitleOfLimitsOrBans(phrases) ? { ...scopeBelow, isDoubtful: true } : scopeBelow;
}

/** True for a title whose doses aren't given: "局麻药极量：" (largest doses), "本例应避免：" (to be avoided). */
function isTitleOfLimitsOrBans(phrases: readonly Phrase[]): boolean {
  const last = phrases.at(-1);
  if (!last || phrases.some(({ amount }) => amount)) return false;
  const forbidsAll = phrases.length === 1 && last.has('forbidden') && !last.drug && last.people.every(isPatientSelf);
  return last.has('limit') || forbidsAll;
}
