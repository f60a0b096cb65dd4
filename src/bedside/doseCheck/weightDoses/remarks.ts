import { isPerTime } from './amounts';
import { isOneOfSeveralDrugs } from './drugNames';
import {
  addOrder,
  type DoseOrder,
  isDose,
  isSolution,
  mayBeSameDrug,
  NO_USUAL_DOSE,
  type ReadingPosition,
  type Scope,
  VERDICTS,
  type Verdict,
} from './orders';
import { narrowPeople } from './patient';
import { type Group, isIllChild, isPatientSelf, MAY_EXCEED_ADULT_DOSE } from './people';
import { type Phrase, phrasesAboutPeople } from './phrases';
import { isOldOrIll } from './scope';

/** Reads a part without an amount: what it says of the dose before, and of people. */
export function readRemark(position: ReadingPosition, here: Scope, phrases: readonly Phrase[], at: number): void {
  const { lastDose } = position.scope;
  readDivision(position, here, phrases[at]!);
  readPeople(position, lastDose ? readOnDose(position.scope, lastDose, here, phrases, at) : here, phrases, at);
}

/** Reads what is said of a dose behind it, and gives the setting without what is its own. */
function readOnDose({ route }: Scope, order: DoseOrder, here: Scope, phrases: readonly Phrase[], at: number): Scope {
  const phrase = phrases[at]!;
  // "茶碱 10 mg/kg 用于肾功能正常者，8 mg/kg 用于肾功能不全者"
  if (phrase.after === 'amount' && phrase.has('usual')) order.hasPeopleAfter = true;
  if (phrase.has('withAdrenaline')) order.withAdrenaline = true;
  const isNamedBehind = readName(order, phrase) || here.isDrugNamedAfterDose;
  if (phrase.route === '' || leadsToDose(phrases, at)) return { ...here, isDrugNamedAfterDose: isNamedBehind };
  // "静脉 5 mg/kg，好转后改口服" and "5 mg/kg 肌注，必要时静滴", but "口服困难：5 mg/kg，肌注"
  if (!order.hasOwnRoute || !phrase.has('when', 'ifNeeded')) order.route = here.route;
  order.hasOwnRoute = true;
  return { ...here, isDrugNamedAfterDose: isNamedBehind, route };
}

/** "每日 40 mg/kg，分 4 次" is a day's dose. Where none says so, "分 3 次" leaves open what the dose is for. */
function readDivision({ answer, ordersBeforeSentence, scope }: ReadingPosition, here: Scope, phrase: Phrase): void {
  const last = answer.orders.at(-1);
  const isOfSame = last && (last.drug === here.drug || isOneOfSeveralDrugs(last.drug, here.drug));
  const order = scope.lastDose ?? (isOfSame && answer.orders.length === ordersBeforeSentence ? last : undefined);
  if (order && (phrase.has('divided') || (phrase.after !== 'comma' && isPerTime(phrase.period)))) divide(order, phrase);
  if (!order && isOnAll(phrase))
    for (const other of answer.orders) if (other.dose && !other.dose.period) divide(other, phrase);
}

function divide(order: DoseOrder, phrase: Phrase): void {
  // "40 mg/kg（每日总量）", but not "10 mg/kg（每日不超过 4 次）". "每日分 3 次" may be either.
  const isOfDay = phrase.period === '日' && phrase.mentionsDosage && !phrase.has('frequency', 'limit');
  if (order.dose && !order.dose.period) order.dose = isOfDay ? { ...order.dose, period: '日' } : undefined;
  order.isDivided = true;
}

/** "以上为每日总量" and "以上分 3 次服用", but not "以上剂量每日给药 3 次" */
const isOnAll = (phrase: Phrase) =>
  phrase.has('meantFor') &&
  (phrase.has('divided') || (isPerTime(phrase.period) && phrase.mentionsDosage && !phrase.has('frequency')));

/** "30 mL/kg 晶体液" and "15 mg/kg（对乙酰氨基酚）": whether a dose has its name behind it. */
function readName(order: DoseOrder, { after, drug, hasOnlyDoseWords, isOnlyName, hasUnclearName }: Phrase): boolean {
  // An unknown word before a dose may be its drug: "ATG 2.5 mg/kg（甲泼尼龙）". "止惊：" is excluded, because it is a label.
  const mayHaveName = order.phrase.hasUnclearName && !order.phrase.isLabelled;
  // "ATG 2.5 mg/kg（先给甲泼尼龙）" is excluded, because the bracket says more than a name.
  const isNaming = after === 'amount' || (after === 'openingBracket' && isOnlyName && !mayHaveName);
  // "对乙酰氨基酚 15 mg/kg，10 mg/kg 布洛芬"
  const isOther = after === 'amount' && hasOnlyDoseWords && !order.phrase.drug;
  if (!isNaming || (order.isDrugCertain && !order.isDrugNamedAfterDose && !isOther)) return false;
  // "15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素" names one that isn't known.
  if (drug || (hasUnclearName && order.isDrugNamedAfterDose))
    Object.assign(order, { drug: drug ?? '', isDrugCertain: Boolean(drug), isDrugNamedAfterDose: false });
  return Boolean(drug);
}

/** "气管内" behind a dose is the next one's in "0.01 mg/kg，气管内（1:1000，0.1 mg/kg）". */
function leadsToDose(phrases: readonly Phrase[], at: number): boolean {
  if (phrases[at]!.after === 'amount') return false;
  const next = phrases.slice(at + 1).find(phrase => phrase.after === 'sentenceEnd' || isDose(phrase));
  return next !== undefined && next.after !== 'sentenceEnd';
}

/** What is said of the people whom a part names. */
type Remark = {
  part: Phrase;
  /** All parts that may say it. */
  said: readonly Phrase[];
  /** The one that does. */
  told?: Phrase;
  verdict?: Verdict;
  isOnSelf: boolean;
  /** "儿童" and "<20 kg", but not "肾功能不全者" */
  isOnAge: boolean;
  /** Whether it speaks of doses that stand before it. */
  isBehind: boolean;
  /** Whether the amount behind it is the reduced one. */
  isReducedTo: boolean;
};

const isAge = ({ kind }: Group) => kind !== 'ownState' && kind !== 'patient' && kind !== 'otherState';

function remarkAt(position: ReadingPosition, here: Scope, phrases: readonly Phrase[], at: number): Remark {
  const phrase = phrases[at]!;
  const said = phrase.people.length > 0 && !isRightBehind(phrases, at) ? phrasesAboutPeople(phrases, at) : [phrase];
  const told = toldIn(phrase, said);
  const isBehind = isOnDosesBefore(position, phrase, said);
  const verdict = VERDICTS.find(kind => told?.has(kind)) ?? (isBehind ? here.labelVerdict : undefined);
  const isReducedTo = verdict === 'adjusted' && leadsToReduced(position, here, phrases, at);
  const isOnSelf = phrase.people.some(isPatientSelf);
  const remark = {
    part: phrase,
    said,
    told,
    verdict,
    isOnSelf,
    isOnAge: phrase.people.flat(2).some(isAge),
    isBehind,
    isReducedTo,
  };
  return { ...remark, verdict: verdict ?? impliedBy(remark, position) };
}

function toldIn({ people }: Phrase, said: readonly Phrase[]): Phrase | undefined {
  const told = said.find(one => one.has(...(people.length > 0 ? VERDICTS : NO_USUAL_DOSE)));
  // Behind a dose "脱水者禁用" and "头孢曲松禁用" leave it to them, and "禁用" doesn't.
  const isOnOther =
    told?.has('drug', 'illness', 'drugEffect', 'letter') && said.slice(0, said.indexOf(told)).some(isDose);
  return isOnOther ? undefined : told;
}

/** What leads to an amount or heads other lines says nothing of the doses before, but "以上为儿童剂量，最大 400 mg" does. */
function isOnDosesBefore({ answer, hasLinesBelow }: ReadingPosition, phrase: Phrase, said: readonly Phrase[]): boolean {
  const isScope = phrase.has('meantFor') && !phrase.has('when') && !phrase.amount;
  const leadsTo = ({ amount, has }: Phrase) => amount && !(isScope && has('limit'));
  return phrase.people.length > 0 && !hasLinesBelow && answer.orders.length > 0 && !said.some(leadsTo);
}

/** "茶碱 5 mg/kg，老年人减量，3 mg/kg", but neither "老年人减量，茶碱 5 mg/kg" nor "老年人减量，维持 3 mg/kg" */
function leadsToReduced(
  { answer, line }: ReadingPosition,
  here: Scope,
  phrases: readonly Phrase[],
  at: number,
): boolean {
  const next = phrasesAboutPeople(phrases, at).find(({ amount }) => amount);
  if (next?.after !== 'comma' || !next.hasOnlyDoseWords || next.has('usual', 'nextStep', 'frequency')) return false;
  return answer.orders.some(other => other.line === line && other.phrase.amount && mayBeSameDrug(other, here));
}

/** "茶碱 10 mg/kg 12 岁以下，8 mg/kg" and "茶碱 10 mg/kg，用于 12 岁以下，8 mg/kg" */
function isRightBehind(phrases: readonly Phrase[], at: number): boolean {
  const phrase = phrases[at]!;
  if (phrase.after === 'amount') return phrase.hasOnlyDoseWords;
  return phrase.after === 'comma' && phrase.has('meantFor') && !phrase.has('when') && isDose(phrases[at - 1]!);
}

/** Reads what is said of people: that the doses before are theirs, or aren't, and whose the next one is. */
function readPeople(position: ReadingPosition, here: Scope, phrases: readonly Phrase[], at: number): void {
  const { scope, hasLinesBelow, answer, ordersBeforeSentence } = position;
  const remark = remarkAt(position, here, phrases, at);
  const { part, verdict, isBehind } = remark;
  const label = ((part.has('colon') || hasLinesBelow) && VERDICTS.find(kind => part.has(kind))) || here.labelVerdict;
  if (verdict) {
    readVerdict(position, here, remark, verdict);
    position.scope = { ...behindVerdict(scope, here, remark, verdict), labelVerdict: label };
    return;
  }
  const isGiven = isBehind && tellsWhose(remark, scope.lastDose);
  if (isGiven) giveTo(position, here, remark);
  // "茶碱 8 mg/kg 用于成人，10 mg/kg 用于儿童，均不超过 0.2 g": whose the last dose is says nothing of the limit.
  const { peopleBeforeDose, possiblePeople } = isGiven && answer.orders.length > ordersBeforeSentence ? scope : here;
  position.scope = { ...here, peopleBeforeDose, possiblePeople, labelVerdict: label };
}

function readVerdict(position: ReadingPosition, here: Scope, remark: Remark, verdict: Verdict): void {
  const { part } = remark;
  // "儿童剂量不超过成人剂量" leaves small children and adults their dose.
  const isLimit = verdict === 'asAdults' && part.has('limit');
  if (NO_USUAL_DOSE.includes(verdict) && !isLimit) withhold(position, here, remark);
  const grown = isLimit ? [...part.people, MAY_EXCEED_ADULT_DOSE] : [MAY_EXCEED_ADULT_DOSE];
  if (verdict === 'asAdults') addOrder(position, { ...here, people: grown, possiblePeople: grown }, part);
}

/** "茶碱 5 mg/kg，儿童重症哮喘发作伴感染" says whose it is, "老年人代谢慢，剂量要小一些" and "10 岁以下需专科医生决定" don't. */
function tellsWhose({ part, said }: Remark, order: DoseOrder | undefined): boolean {
  const isOnDisease = said.some(one => one.has('illness')) && !said.some(one => one.hasUnclearName);
  const isUsual = ({ certain: [from] }: Group) => from < 60 && (from > 0 || isOnDisease);
  return (
    said.some(one => one.has('meantFor')) ||
    (order !== undefined && part.people.flat(2).every(isUsual)) ||
    said.every(one => one.hasOnlyDoseWords && !one.drug && !one.has('limit', 'strength'))
  );
}

/** What is said of people without a word for it. */
function impliedBy(remark: Remark, position: ReadingPosition): Verdict | undefined {
  if (!isReserved(remark, position)) return undefined;
  const { part, said } = remark;
  // "患儿精神差时就诊" says nothing of the dose.
  const isOnIllness = said.some(one => one.has('illness', 'when')) && !said.some(one => one.mentionsDosage);
  return isOnIllness && part.people.flat(2).every(isIllChild) ? 'caution' : 'adjusted';
}

/** "茶碱 5 mg/kg，10 岁以下需专科医生决定" and "茶碱（老年人清除慢）5 mg/kg" leave it to others without a word that forbids it. */
function isReserved(remark: Remark, { answer, line, openBrackets, scope: { lastDose } }: ReadingPosition): boolean {
  const { part, said, isOnAge, isBehind } = remark;
  if (!isOnAge || tellsWhose(remark, lastDose)) return false;
  // In front of a dose "茶碱（老年肺炎）5 mg/kg" says whose it is, and so does whatever is said of the young.
  const isOnOld = part.people.flat(2).every(({ certain: [from] }) => from >= 60) && part.hasUnclearName;
  if (!isBehind) return isOnOld && openBrackets.length > 0 && !said.some(({ amount }) => amount);
  return answer.orders.some(({ dose, line: other }) => dose && other === line) || said.some(one => one.mentionsDosage);
}

/** A drug without a known name, which is none of those that are named. */
const UNKNOWN = '?';

/** What a drug is given in, unlike "布洛芬混悬液 5 mL". */
const CARRIER = /盐水|葡萄糖|氯化钠|^[GN]S$/;

/** The doses before aren't for these people. */
function withhold(position: ReadingPosition, here: Scope, { part, said, told, isOnSelf }: Remark): void {
  const { line, hasLinesBelow } = position;
  // "茶碱 5 mg/kg。本例不宜使用" is about the last dose, also in a line of its own, but not "铁剂：本例禁用" or "本例不推荐：".
  const isOnLast = isOnSelf && !hasLinesBelow && !part.hasUnclearName;
  const given = position.answer.orders.filter(other => (isOnLast || other.line === line) && other.phrase.amount);
  // "茶碱 5 mg/kg + 生理盐水 100 mL（老年人减量）"
  const last = given.findLast(other => !(isSolution(other) && CARRIER.test(other.drug))) ?? given.at(-1);
  const unnamed = last || isOnUnknown(position) ? UNKNOWN : '';
  // "老年人：茶碱 3 mg/kg，多巴胺减量", "65 岁以上：茶碱禁用；多巴胺禁用" and "65 岁以上 | 禁用 | 禁用", but not "；出血时禁用多巴胺"
  const goesOn = told?.drug && part.people.length === 0 && !part.has('illness', 'when', 'drugEffect', 'otherDrug');
  const beside = last ?? position.answer.orders.findLast(other => other.line === line);
  const whomAtMost = goesOn ? (beside?.possiblePeople ?? here.people) : here.possiblePeople;
  const ban = { ...here, possiblePeople: whomAtMost, drug: told?.drug ?? (here.drug || last?.drug || unnamed) };
  // "常规剂量 5 mg/kg 不适合"
  const isOnDose = part.after === 'amount' && !part.has('people', 'letter');
  if (told?.drug || !(isOnSelf || isOnDose)) {
    addOrder(position, ban, part, { isReduction: said.some(one => one.reducesDose) });
    return;
  }
  const before = ordersBefore(position);
  for (const order of before) order.dose = undefined;
  if (before.length === 0 && last) addOrder(position, ban, part);
}

/** The orders of the sentence, or of the line where the sentence has none. */
const ordersBefore = ({ answer: { orders }, ordersBeforeSentence, line }: ReadingPosition) =>
  orders.length > ordersBeforeSentence
    ? orders.slice(ordersBeforeSentence)
    : orders.filter(order => order.line === line);

/** "铁剂" heads its doses, and what is said of them: "**铁剂**", "- 剂量：5 mg/kg", "- 注意：儿童减量". */
function isOnUnknown({ answer, titleLine }: ReadingPosition): boolean {
  const beside = answer.orders.filter(
    ({ line, phrase }) => titleLine !== undefined && line > titleLine && phrase.amount,
  );
  // Below "特殊人群" stands "老年人：3 mg/kg" of the drug before.
  return beside.some(({ phrase }) => phrase.people.length === 0) && beside.every(({ drug }) => drug === '');
}

/** The doses before are for these people: "茶碱 5 mg/kg（儿童）". */
function giveTo(position: ReadingPosition, here: Scope, remark: Remark): void {
  const { line, ordersBeforeSentence, scopeAbove, openBrackets, scope } = position;
  const { orders } = position.answer;
  const { part, isOnSelf, isOnAge } = remark;
  const isMeant = (other: DoseOrder) => mayBeSameDrug(other, here) || other.line === line;
  // "茶碱 5 mg/kg，多巴胺 1 mg/kg，用于婴幼儿" means both.
  const meant =
    orders.length > ordersBeforeSentence || !isOnAge ? orders.slice(ordersBeforeSentence) : orders.filter(isMeant);
  for (const order of meant) {
    const isOwn = order === scope.lastDose && (openBrackets.length > 0 || part.after === 'amount');
    // Where no people stand in front of a dose, it has the very list of the line above.
    const hasPeople = order.peopleBeforeDose !== scopeAbove.people || order.hasPeopleAfter;
    if (!isOwn && (isOnSelf || hasPeople || isException(position, remark, order))) continue;
    order.people = part.people.reduce(narrowPeople, order.hasPeopleAfter ? order.people : order.peopleBeforeDose);
    if (isOwn) order.possiblePeople = [...order.possiblePeople, ...part.people];
    order.hasPeopleAfter = true;
  }
}

/** "茶碱 5 mg/kg，3 mg/kg（老年人）" has another dose for an exception, "负荷 5 mg/kg，维持 3 mg/kg（老年人）" two for the old. */
function isException(
  { openBrackets, scope: { lastDose } }: ReadingPosition,
  { part }: Remark,
  other: DoseOrder,
): boolean {
  if (!lastDose || openBrackets.length === 0 || !part.people.flat(2).every(isOldOrIll)) return false;
  const isBare = ({ phrase }: DoseOrder) => !phrase.period && !phrase.has('neutral', 'nextStep', 'illness');
  return !lastDose.phrase.drug && isBare(lastDose) && isBare(other) && lastDose.dose?.period === other.dose?.period;
}

/** The setting of a dose that stands behind a verdict on some people: it may be theirs, everybody else's, or nobody can tell. */
function behindVerdict(scope: Scope, here: Scope, remark: Remark, verdict: Verdict): Scope {
  const { part, told, isReducedTo } = remark;
  const isOthers = isForOthers(scope, remark, verdict);
  // "儿童不给负荷量，1 mg/kg/h" goes on with their dose.
  const isOnWay = told?.period || told?.namesRoute;
  const isTheirs = isForThem(remark) || isOnWay || isReducedTo;
  // "根据病情调整剂量，茶碱 5 mg/kg" speaks of nobody.
  const isOnPeople = part.people.length > 0 || scope.lastVerdict !== undefined;
  const isUnassigned = NO_USUAL_DOSE.includes(verdict) && isOnPeople && !isTheirs && !isOthers;
  const { people, peopleBeforeDose } = isOthers ? scope : here;
  // "1 岁以上按体重分档，≤15 kg 30 mg" goes on about the same people.
  const { possiblePeople } = told ? scope : here;
  return {
    ...here,
    people,
    peopleBeforeDose,
    possiblePeople,
    lastVerdict: { verdict, scopeBefore: scope },
    isForUnknownPeople: isUnassigned,
  };
}

const nextAmount = ({ said }: Remark) => said.find(({ amount }) => amount);

/** "透析避免，必要时 5 mg/kg" and "肾功能不全者：茶碱禁用，多巴胺 1 mg/kg" */
function isForThem(remark: Remark): boolean {
  const { part, told } = remark;
  const next = nextAmount(remark);
  const isLabel = told !== part || part.isLabelled;
  if (isLabel && told?.drug && next?.drug && !mayBeSameDrug({ drug: next.drug }, { drug: told.drug })) return true;
  return remark.isOnSelf || (!remark.isOnAge && (next?.after === 'conjunction' || next?.has('ifNeeded') === true));
}

/** "除新生儿外，布洛芬 10 mg/kg", "孕妇禁用，5 mg/kg" and "茶碱 5 mg/kg，老年人减量，多巴胺 1 mg/kg" */
function isForOthers(scope: Scope, remark: Remark, verdict: Verdict): boolean {
  if (verdict === 'excepted' || (verdict === 'forbidden' && !remark.isOnAge && !isForThem(remark))) return true;
  const next = nextAmount(remark);
  if (!scope.lastDose || !next?.drug || next.has('neutral', 'replaced')) return false;
  return !mayBeSameDrug({ drug: next.drug }, scope);
}
