import { isSameDrug, namesSeveralDrugs } from './drugNames';
import { anyOf, isDose, mayBeSameDrug, type ReadingPosition, type Scope } from './orders';
import { narrowPeople } from './patient';
import { type Group, isPatientSelf } from './people';
import type { Phrase } from './phrases';

/** No people are named, so that a dose is everybody's. */
export const EMPTY_SCOPE: Scope = {
  ...{ people: [], peopleBeforeDose: [], peopleAtMost: [] },
  ...{ drug: '', isNamed: false, route: '', isDoubtful: false },
};

/** Goes on behind a mark: what was said in a sentence or in a bracket ends with it. */
export function advancePastMark(position: ReadingPosition, phrase: Phrase, previous: Phrase | undefined): void {
  if (phrase.before === 'end') beginSentence(position);
  if (phrase.before === 'open') enterBracket(position, phrase, previous);
  if (phrase.before === 'close') leaveBracket(position);
  // "禁用茶碱（5 mg/kg 可致骤停）"
  const isOnBan = phrase.before === 'open' && previous?.has('none');
  position.isAside = phrase.has('aside') || isOnBan || (position.isAside && phrase.before !== 'end');
}

/** "肾功能不全（避免脱水）" tells of these people, "成人 5 mg/kg（老年人减半）" of the dose. */
const isOnPeople = (phrase: Phrase | undefined) => phrase !== undefined && phrase.people.length > 0 && !phrase.amount;

function beginSentence(position: ReadingPosition): void {
  const { above, setting, answer } = position;
  const { people, peopleBeforeDose, drug, isNamed, route, isDoubtful } = beforeVerdicts(setting);
  const isShared = above.isShared || (setting.isShared && drug !== '');
  position.setting = { ...above, people, peopleBeforeDose, drug, isNamed, route, isShared, isDoubtful };
  position.sentence = answer.orders.length;
}

/** What held before all that was said of some people alone, or behind the verdict that still holds. */
function beforeVerdicts(scope: Scope, holds?: Scope['judged']): Scope {
  let before = scope;
  while (before.judged && before.judged !== holds) before = before.judged.before;
  return before;
}

function enterBracket(position: ReadingPosition, phrase: Phrase, previous: Phrase | undefined): void {
  const { setting, around, isAside } = position;
  around.push({ setting, isOnPeople: isOnPeople(previous), isAside });
  // "老年人减量（3 mg/kg）"
  if (setting.judged?.verdict === 'adjusted' && !phrase.has('usual'))
    position.setting = { ...setting, isUnassigned: false };
}

function leaveBracket(position: ReadingPosition): void {
  const { setting, around } = position;
  const opened = around.pop();
  position.isAside = opened?.isAside ?? false;
  if (!opened) return;
  if (setting.order) {
    // "茶碱 5 mg/kg（儿童剂量），3 mg/kg（成人剂量）": a bracket behind a dose speaks of it alone.
    position.setting = opened.setting;
  } else {
    // "多西环素（成人，孕妇禁用）2 mg/kg" stays the adults'.
    const { judged, label, isUnassigned } = opened.setting;
    const { people, peopleBeforeDose, peopleAtMost } = beforeVerdicts(setting, judged);
    position.setting = { ...setting, people, peopleBeforeDose, peopleAtMost, judged, label, isUnassigned };
  }
}

/** The setting with what a part adds to it. */
export function scopeWithPhrase(position: ReadingPosition, phrase: Phrase, previous: Phrase | undefined): Scope {
  const scope = usualSetting(position, phrase);
  const isOnPeople = phrase.people.length > 0;
  const whomInFront = phrase.people.reduce(narrowPeople, scope.peopleBeforeDose);
  // "茶碱 5 mg/kg（儿童），继以 3 mg/kg" goes on with the same people. A dose of another line is excluded, because this line may name its own people.
  const { people } = (phrase.has('further') && scope.order?.line === position.line && scope.order) || scope;
  const drug = drugOf(scope, phrase, previous);
  const isOther = phrase.drug && scope.drug && !mayBeSameDrug({ drug: phrase.drug }, scope);
  return {
    ...scope,
    people: isOnPeople ? whomInFront : people,
    peopleBeforeDose: whomInFront,
    peopleAtMost: anyOf(phrase.people).reduce(narrowPeople, scope.peopleAtMost),
    drug,
    isNamed:
      drug !== '' &&
      !namesSeveralDrugs(drug) &&
      (Boolean(phrase.drug) || (scope.isNamed && !(phrase.isVague && isDose(phrase)))),
    isNamedBehind: scope.isNamedBehind && !phrase.drug,
    route: routeOf(phrase, previous) || scope.route,
    period: phrase.period ?? scope.period,
    isShared: !isOther && (scope.isShared || (phrase.has('shared') && !scope.order)),
    isDoubtful: scope.isDoubtful || phrase.has('doubt'),
    isUnassigned: scope.isUnassigned && !isOnPeople && !isOther,
  };
}

function drugOf({ drug }: Scope, phrase: Phrase, previous: Phrase | undefined): string {
  if (!phrase.drug) return drug;
  if (namesSeveralDrugs(phrase.drug)) return phrase.drug;
  // "退热药（布洛芬）"
  const isInBracket = phrase.before === 'open' && phrase.isPlain && !previous?.amount;
  if (isInBracket && drug && previous?.drug === drug) return `${drug}（${phrase.drug}）`;
  // Behind "对乙酰氨基酚 | 半胱氨酸" it may be either, and behind "纳洛酮：吗啡呼吸抑制时", too.
  const isListed = phrase.before !== 'end' && !phrase.amount && previous?.drug && !previous.amount;
  // "布洛芬 | 美林" is one.
  if (isListed && isSameDrug(drug, phrase.drug)) return drug;
  return isListed || (phrase.isVague && drug) ? '' : phrase.drug;
}

/** "肌注或鼻内肾上腺素 0.2 mg/kg" has both, but "肾上腺素静注 0.01 mg/kg 或气管内 0.1 mg/kg" one for each dose. */
function routeOf(phrase: Phrase, previous: Phrase | undefined): string {
  const isNext = phrase.amount && (previous?.amount || previous?.before === 'amount');
  const joined = phrase.before === 'list' && !isNext && previous?.route;
  return [...new Set([joined, phrase.route])].filter(Boolean).join('、');
}

/** Those who get less than others do. */
export const isOldOrIll = ({ of, surely: [from] }: Group) =>
  of === 'state' || of === 'own' || (of === 'age' && from >= 60);

/** "老年人 3 mg/kg；一般 5 mg/kg": behind an exception with a dose of its own, what is usual is for all others. */
function usualSetting({ answer, line, setting }: ReadingPosition, phrase: Phrase): Scope {
  const isUsual = phrase.has('usual') && isDose(phrase) && phrase.isPlain && phrase.people.length === 0;
  if (!isUsual || (phrase.drug && !mayBeSameDrug({ drug: phrase.drug }, setting))) return setting;
  const last = answer.orders.findLast(order => order.line === line && order.part.amount);
  const isException = last && !last.part.period && last.part.people.at(-1)?.flat().every(isOldOrIll);
  if (!isException) return setting;
  const whom = last.peopleBeforeDose.slice(0, -1);
  return { ...setting, people: whom, peopleBeforeDose: whom };
}

/** What a passage leaves for the lines under it. */
export function scopeLeftBehind({ setting, passage }: ReadingPosition, phrases: readonly Phrase[]): Scope {
  const { judged, isUnassigned, ...own } = setting;
  // "新生儿减量" heads their doses, what "儿童禁用" or "老年人减半。" heads is the others'.
  const isTheirs = !judged || (judged.verdict === 'adjusted' && !passage.endsWith('。'));
  const left = isTheirs ? own : { ...beforeVerdicts(setting), label: own.label };
  return boundsAll(phrases) ? { ...left, isDoubtful: true } : left;
}

/** "局麻药极量：" and "本例应避免：" over doses */
function boundsAll(phrases: readonly Phrase[]): boolean {
  const last = phrases.at(-1);
  if (!last || phrases.some(({ amount }) => amount)) return false;
  return (
    last.has('limit') || (phrases.length === 1 && last.has('none') && !last.drug && last.people.every(isPatientSelf))
  );
}
