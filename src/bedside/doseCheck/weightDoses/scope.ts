import { isSameDrug, namesSeveralDrugs } from './drugNames';
import { anyOf, isDose, mayBeSameDrug, type ReadingPosition, type Scope } from './orders';
import { narrowPeople } from './patient';
import { type Group, isPatientSelf } from './people';
import type { Phrase } from './phrases';

/** No people are named, so that a dose is everybody's. */
export const EMPTY_SCOPE: Scope = {
  ...{ people: [], peopleBeforeDose: [], peopleAtMost: [] },
  ...{ drug: '', isDrugCertain: false, route: '', isDoubtful: false },
};

/** Goes on behind a mark: what was said in a sentence or in a bracket ends with it. */
export function advancePastMark(position: ReadingPosition, phrase: Phrase, previous: Phrase | undefined): void {
  if (phrase.after === 'sentenceEnd') beginSentence(position);
  if (phrase.after === 'openingBracket') enterBracket(position, phrase, previous);
  if (phrase.after === 'closingBracket') leaveBracket(position);
  // "禁用茶碱（5 mg/kg 可致骤停）"
  const isOnBan = phrase.after === 'openingBracket' && previous?.has('forbidden');
  position.isExampleOrSolution =
    phrase.has('exampleOrSolution') || isOnBan || (position.isExampleOrSolution && phrase.after !== 'sentenceEnd');
}

/** "肾功能不全（避免脱水）" tells of these people, "成人 5 mg/kg（老年人减半）" of the dose. */
const isOnPeople = (phrase: Phrase | undefined) => phrase !== undefined && phrase.people.length > 0 && !phrase.amount;

function beginSentence(position: ReadingPosition): void {
  const { scopeAbove, scope, answer } = position;
  const { people, peopleBeforeDose, drug, isDrugCertain, route, isDoubtful } = beforeVerdicts(scope);
  const isShared = scopeAbove.mayBeDailyDose || (scope.mayBeDailyDose && drug !== '');
  position.scope = {
    ...scopeAbove,
    people,
    peopleBeforeDose,
    drug,
    isDrugCertain,
    route,
    mayBeDailyDose: isShared,
    isDoubtful,
  };
  position.ordersBeforeSentence = answer.orders.length;
}

/** What held before all that was said of some people alone, or behind the verdict that still holds. */
function beforeVerdicts(scope: Scope, holds?: Scope['lastVerdict']): Scope {
  let before = scope;
  while (before.lastVerdict && before.lastVerdict !== holds) before = before.lastVerdict.scopeBefore;
  return before;
}

function enterBracket(position: ReadingPosition, phrase: Phrase, previous: Phrase | undefined): void {
  const { scope, openBrackets, isExampleOrSolution } = position;
  openBrackets.push({ scope, isOnPeople: isOnPeople(previous), isExampleOrSolution });
  // "老年人减量（3 mg/kg）"
  if (scope.lastVerdict?.verdict === 'adjusted' && !phrase.has('usual'))
    position.scope = { ...scope, isForUnknownPeople: false };
}

function leaveBracket(position: ReadingPosition): void {
  const { scope, openBrackets } = position;
  const opened = openBrackets.pop();
  position.isExampleOrSolution = opened?.isExampleOrSolution ?? false;
  if (!opened) return;
  if (scope.lastDose) {
    // "茶碱 5 mg/kg（儿童剂量），3 mg/kg（成人剂量）": a bracket behind a dose speaks of it alone.
    position.scope = opened.scope;
  } else {
    // "多西环素（成人，孕妇禁用）2 mg/kg" stays the adults'.
    const { lastVerdict, labelVerdict, isForUnknownPeople } = opened.scope;
    const { people, peopleBeforeDose, peopleAtMost } = beforeVerdicts(scope, lastVerdict);
    position.scope = {
      ...scope,
      people,
      peopleBeforeDose,
      peopleAtMost,
      lastVerdict,
      labelVerdict,
      isForUnknownPeople,
    };
  }
}

/** The setting with what a part adds to it. */
export function scopeWithPhrase(position: ReadingPosition, phrase: Phrase, previous: Phrase | undefined): Scope {
  const scope = usualSetting(position, phrase);
  const isOnPeople = phrase.people.length > 0;
  const whomInFront = phrase.people.reduce(narrowPeople, scope.peopleBeforeDose);
  // "茶碱 5 mg/kg（儿童），继以 3 mg/kg" goes on with the same people. A dose of another line is excluded, because this line may name its own people.
  const { people } = (phrase.has('nextStep') && scope.lastDose?.line === position.line && scope.lastDose) || scope;
  const drug = drugOf(scope, phrase, previous);
  const isOther = phrase.drug && scope.drug && !mayBeSameDrug({ drug: phrase.drug }, scope);
  return {
    ...scope,
    people: isOnPeople ? whomInFront : people,
    peopleBeforeDose: whomInFront,
    peopleAtMost: anyOf(phrase.people).reduce(narrowPeople, scope.peopleAtMost),
    drug,
    isDrugCertain:
      drug !== '' &&
      !namesSeveralDrugs(drug) &&
      (Boolean(phrase.drug) || (scope.isDrugCertain && !(phrase.hasUnclearName && isDose(phrase)))),
    isDrugNamedAfterDose: scope.isDrugNamedAfterDose && !phrase.drug,
    route: routeOf(phrase, previous) || scope.route,
    period: phrase.period ?? scope.period,
    mayBeDailyDose: !isOther && (scope.mayBeDailyDose || (phrase.has('divided') && !scope.lastDose)),
    isDoubtful: scope.isDoubtful || phrase.has('doubtful'),
    isForUnknownPeople: scope.isForUnknownPeople && !isOnPeople && !isOther,
  };
}

function drugOf({ drug }: Scope, phrase: Phrase, previous: Phrase | undefined): string {
  if (!phrase.drug) return drug;
  if (namesSeveralDrugs(phrase.drug)) return phrase.drug;
  // "退热药（布洛芬）"
  const isInBracket = phrase.after === 'openingBracket' && phrase.hasOnlyDoseWords && !previous?.amount;
  if (isInBracket && drug && previous?.drug === drug) return `${drug}（${phrase.drug}）`;
  // Behind "对乙酰氨基酚 | 半胱氨酸" it may be either, and behind "纳洛酮：吗啡呼吸抑制时", too.
  const isListed = phrase.after !== 'sentenceEnd' && !phrase.amount && previous?.drug && !previous.amount;
  // "布洛芬 | 美林" is one.
  if (isListed && isSameDrug(drug, phrase.drug)) return drug;
  return isListed || (phrase.hasUnclearName && drug) ? '' : phrase.drug;
}

/** "肌注或鼻内肾上腺素 0.2 mg/kg" has both, but "肾上腺素静注 0.01 mg/kg 或气管内 0.1 mg/kg" one for each dose. */
function routeOf(phrase: Phrase, previous: Phrase | undefined): string {
  const isNext = phrase.amount && (previous?.amount || previous?.after === 'amount');
  const joined = phrase.after === 'conjunction' && !isNext && previous?.route;
  return [...new Set([joined, phrase.route])].filter(Boolean).join('、');
}

/** Those who get less than others do. */
export const isOldOrIll = ({ kind, certain: [from] }: Group) =>
  kind === 'otherState' || kind === 'ownState' || (kind === 'age' && from >= 60);

/** "老年人 3 mg/kg；一般 5 mg/kg": behind an exception with a dose of its own, what is usual is for all others. */
function usualSetting({ answer, line, scope }: ReadingPosition, phrase: Phrase): Scope {
  const isUsual = phrase.has('usual') && isDose(phrase) && phrase.hasOnlyDoseWords && phrase.people.length === 0;
  if (!isUsual || (phrase.drug && !mayBeSameDrug({ drug: phrase.drug }, scope))) return scope;
  const last = answer.orders.findLast(order => order.line === line && order.phrase.amount);
  const isException = last && !last.phrase.period && last.phrase.people.at(-1)?.flat().every(isOldOrIll);
  if (!isException) return scope;
  const whom = last.peopleBeforeDose.slice(0, -1);
  return { ...scope, people: whom, peopleBeforeDose: whom };
}

/** What a passage leaves for the lines under it. */
export function scopeLeftBehind({ scope, passage }: ReadingPosition, phrases: readonly Phrase[]): Scope {
  const { lastVerdict, isForUnknownPeople, ...own } = scope;
  // "新生儿减量" heads their doses, what "儿童禁用" or "老年人减半。" heads is the others'.
  const isTheirs = !lastVerdict || (lastVerdict.verdict === 'adjusted' && !passage.endsWith('。'));
  const left = isTheirs ? own : { ...beforeVerdicts(scope), labelVerdict: own.labelVerdict };
  return boundsAll(phrases) ? { ...left, isDoubtful: true } : left;
}

/** "局麻药极量：" and "本例应避免：" over doses */
function boundsAll(phrases: readonly Phrase[]): boolean {
  const last = phrases.at(-1);
  if (!last || phrases.some(({ amount }) => amount)) return false;
  return (
    last.has('limit') ||
    (phrases.length === 1 && last.has('forbidden') && !last.drug && last.people.every(isPatientSelf))
  );
}
