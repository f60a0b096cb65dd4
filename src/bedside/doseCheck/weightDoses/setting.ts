import { areSeveral, isSameDrug } from './drugNames';
import { anyOf, isDose, mayBeSame, type Place, type Setting } from './orders';
import type { Part } from './parts';
import { narrowed } from './patient';
import { type Group, isSelf } from './people';

/** No people are named, so that a dose is everybody's. */
export const NOTHING_SAID: Setting = {
  ...{ whom: [], whomInFront: [], whomAtMost: [] },
  ...{ drug: '', isNamed: false, route: '', isDoubtful: false },
};

/** Goes on behind a mark: what was said in a sentence or in a bracket ends with it. */
export function goOn(place: Place, part: Part, previous: Part | undefined): void {
  if (part.before === 'end') beginSentence(place);
  if (part.before === 'open') enterBracket(place, part, previous);
  if (part.before === 'close') leaveBracket(place);
  // "禁用茶碱（5 mg/kg 可致骤停）"
  const isOnBan = part.before === 'open' && previous?.has('none');
  place.isAside = part.has('aside') || isOnBan || (place.isAside && part.before !== 'end');
}

/** "肾功能不全（避免脱水）" tells of these people, "成人 5 mg/kg（老年人减半）" of the dose. */
const isOnPeople = (part: Part | undefined) => part !== undefined && part.whom.length > 0 && !part.amount;

function beginSentence(place: Place): void {
  const { above, setting, answer } = place;
  const { whom, whomInFront, drug, isNamed, route, isDoubtful } = beforeVerdicts(setting);
  const isShared = above.isShared || (setting.isShared && drug !== '');
  place.setting = { ...above, whom, whomInFront, drug, isNamed, route, isShared, isDoubtful };
  place.sentence = answer.orders.length;
}

/** What held before all that was said of some people alone, or behind the verdict that still holds. */
function beforeVerdicts(setting: Setting, holds?: Setting['judged']): Setting {
  let before = setting;
  while (before.judged && before.judged !== holds) before = before.judged.before;
  return before;
}

function enterBracket(place: Place, part: Part, previous: Part | undefined): void {
  const { setting, around, isAside } = place;
  around.push({ setting, isOnPeople: isOnPeople(previous), isAside });
  // "老年人减量（3 mg/kg）"
  if (setting.judged?.verdict === 'adjusted' && !part.has('usual')) place.setting = { ...setting, isUnassigned: false };
}

function leaveBracket(place: Place): void {
  const { setting, around } = place;
  const opened = around.pop();
  place.isAside = opened?.isAside ?? false;
  if (!opened) return;
  if (setting.order) {
    // "茶碱 5 mg/kg（儿童剂量），3 mg/kg（成人剂量）": a bracket behind a dose speaks of it alone.
    place.setting = opened.setting;
  } else {
    // "多西环素（成人，孕妇禁用）2 mg/kg" stays the adults'.
    const { judged, label, isUnassigned } = opened.setting;
    const { whom, whomInFront, whomAtMost } = beforeVerdicts(setting, judged);
    place.setting = { ...setting, whom, whomInFront, whomAtMost, judged, label, isUnassigned };
  }
}

/** The setting with what a part adds to it. */
export function withPart(place: Place, part: Part, previous: Part | undefined): Setting {
  const setting = usualSetting(place, part);
  const isOnPeople = part.whom.length > 0;
  const whomInFront = part.whom.reduce(narrowed, setting.whomInFront);
  // "茶碱 5 mg/kg（儿童），继以 3 mg/kg" goes on with the same people. A dose of another line is excluded, because this line may name its own people.
  const { whom } = (part.has('further') && setting.order?.line === place.line && setting.order) || setting;
  const drug = drugOf(setting, part, previous);
  const isOther = part.drug && setting.drug && !mayBeSame({ drug: part.drug }, setting);
  return {
    ...setting,
    whom: isOnPeople ? whomInFront : whom,
    whomInFront,
    whomAtMost: anyOf(part.whom).reduce(narrowed, setting.whomAtMost),
    drug,
    isNamed:
      drug !== '' && !areSeveral(drug) && (Boolean(part.drug) || (setting.isNamed && !(part.isVague && isDose(part)))),
    isNamedBehind: setting.isNamedBehind && !part.drug,
    route: routeOf(part, previous) || setting.route,
    period: part.period ?? setting.period,
    isShared: !isOther && (setting.isShared || (part.has('shared') && !setting.order)),
    isDoubtful: setting.isDoubtful || part.has('doubt'),
    isUnassigned: setting.isUnassigned && !isOnPeople && !isOther,
  };
}

function drugOf({ drug }: Setting, part: Part, previous: Part | undefined): string {
  if (!part.drug) return drug;
  if (areSeveral(part.drug)) return part.drug;
  // "退热药（布洛芬）"
  const isInBracket = part.before === 'open' && part.isPlain && !previous?.amount;
  if (isInBracket && drug && previous?.drug === drug) return `${drug}（${part.drug}）`;
  // Behind "对乙酰氨基酚 | 半胱氨酸" it may be either, and behind "纳洛酮：吗啡呼吸抑制时", too.
  const isListed = part.before !== 'end' && !part.amount && previous?.drug && !previous.amount;
  // "布洛芬 | 美林" is one.
  if (isListed && isSameDrug(drug, part.drug)) return drug;
  return isListed || (part.isVague && drug) ? '' : part.drug;
}

/** "肌注或鼻内肾上腺素 0.2 mg/kg" has both, but "肾上腺素静注 0.01 mg/kg 或气管内 0.1 mg/kg" one for each dose. */
function routeOf(part: Part, previous: Part | undefined): string {
  const isNext = part.amount && (previous?.amount || previous?.before === 'amount');
  const joined = part.before === 'list' && !isNext && previous?.route;
  return [...new Set([joined, part.route])].filter(Boolean).join('、');
}

/** Those who get less than others do. */
export const isOldOrIll = ({ of, surely: [from] }: Group) =>
  of === 'state' || of === 'own' || (of === 'age' && from >= 60);

/** "老年人 3 mg/kg；一般 5 mg/kg": behind an exception with a dose of its own, what is usual is for all others. */
function usualSetting({ answer, line, setting }: Place, part: Part): Setting {
  const isUsual = part.has('usual') && isDose(part) && part.isPlain && part.whom.length === 0;
  if (!isUsual || (part.drug && !mayBeSame({ drug: part.drug }, setting))) return setting;
  const last = answer.orders.findLast(order => order.line === line && order.part.amount);
  const isException = last && !last.part.period && last.part.whom.at(-1)?.flat().every(isOldOrIll);
  if (!isException) return setting;
  const whom = last.whomInFront.slice(0, -1);
  return { ...setting, whom, whomInFront: whom };
}

/** What a passage leaves for the lines under it. */
export function leftBy({ setting, passage }: Place, parts: readonly Part[]): Setting {
  const { judged, isUnassigned, ...own } = setting;
  // "新生儿减量" heads their doses, what "儿童禁用" or "老年人减半。" heads is the others'.
  const isTheirs = !judged || (judged.verdict === 'adjusted' && !passage.endsWith('。'));
  const left = isTheirs ? own : { ...beforeVerdicts(setting), label: own.label };
  return boundsAll(parts) ? { ...left, isDoubtful: true } : left;
}

/** "局麻药极量：" and "本例应避免：" over doses */
function boundsAll(parts: readonly Part[]): boolean {
  const last = parts.at(-1);
  if (!last || parts.some(({ amount }) => amount)) return false;
  return last.has('limit') || (parts.length === 1 && last.has('none') && !last.drug && last.whom.every(isSelf));
}
