import { isTime } from './amounts';
import { isAmongSeveral } from './drugNames';
import {
  addOrder,
  type DoseOrder,
  isDose,
  isSolution,
  mayBeSameDrug,
  type ReadingPosition,
  type Scope,
  VERDICTS,
  type Verdict,
  WITHHOLDS,
} from './orders';
import { narrowPeople } from './patient';
import { GROWN, type Group, isIllChild, isPatientSelf } from './people';
import { type Phrase, phrasesAboutPeople } from './phrases';
import { isOldOrIll } from './scope';

/** Reads a part without an amount: what it says of the dose before, and of people. */
export function readRemark(position: ReadingPosition, here: Scope, phrases: readonly Phrase[], at: number): void {
  const { order } = position.setting;
  readDivision(position, here, phrases[at]!);
  readPeople(position, order ? readOnDose(position.setting, order, here, phrases, at) : here, phrases, at);
}

/** Reads what is said of a dose behind it, and gives the setting without what is its own. */
function readOnDose({ route }: Scope, order: DoseOrder, here: Scope, phrases: readonly Phrase[], at: number): Scope {
  const phrase = phrases[at]!;
  // "茶碱 10 mg/kg 用于肾功能正常者，8 mg/kg 用于肾功能不全者"
  if (phrase.before === 'amount' && phrase.has('usual')) order.isGiven = true;
  if (phrase.has('added')) order.withAdrenaline = true;
  const isNamedBehind = readName(order, phrase) || here.isNamedBehind;
  if (phrase.route === '' || leadsToDose(phrases, at)) return { ...here, isNamedBehind };
  // "静脉 5 mg/kg，好转后改口服" and "5 mg/kg 肌注，必要时静滴", but "口服困难：5 mg/kg，肌注"
  if (!order.isByRoute || !phrase.has('when', 'needed')) order.route = here.route;
  order.isByRoute = true;
  return { ...here, isNamedBehind, route };
}

/** "每日 40 mg/kg，分 4 次" is a day's dose. Where none says so, "分 3 次" leaves open what the dose is for. */
function readDivision({ answer, sentence, setting }: ReadingPosition, here: Scope, phrase: Phrase): void {
  const last = answer.orders.at(-1);
  const isOfSame = last && (last.drug === here.drug || isAmongSeveral(last.drug, here.drug));
  const order = setting.order ?? (isOfSame && answer.orders.length === sentence ? last : undefined);
  if (order && (phrase.has('shared') || (phrase.before !== 'mark' && isTime(phrase.period)))) divide(order, phrase);
  if (!order && isOnAll(phrase))
    for (const other of answer.orders) if (other.dose && !other.dose.period) divide(other, phrase);
}

function divide(order: DoseOrder, phrase: Phrase): void {
  // "40 mg/kg（每日总量）", but not "10 mg/kg（每日不超过 4 次）". "每日分 3 次" may be either.
  const isOfDay = phrase.period === '日' && phrase.isDosing && !phrase.has('often', 'limit');
  if (order.dose && !order.dose.period) order.dose = isOfDay ? { ...order.dose, period: '日' } : undefined;
  order.isDivided = true;
}

/** "以上为每日总量" and "以上分 3 次服用", but not "以上剂量每日给药 3 次" */
const isOnAll = (phrase: Phrase) =>
  phrase.has('scope') && (phrase.has('shared') || (isTime(phrase.period) && phrase.isDosing && !phrase.has('often')));

/** "30 mL/kg 晶体液" and "15 mg/kg（对乙酰氨基酚）": whether a dose has its name behind it. */
function readName(order: DoseOrder, { before, drug, isPlain, isOnlyName, isVague }: Phrase): boolean {
  // An unknown word before a dose may be its drug: "ATG 2.5 mg/kg（甲泼尼龙）". "止惊：" is excluded, because it is a label.
  const mayHaveName = order.part.isVague && !order.part.isLabelled;
  // "ATG 2.5 mg/kg（先给甲泼尼龙）" is excluded, because the bracket says more than a name.
  const isNaming = before === 'amount' || (before === 'open' && isOnlyName && !mayHaveName);
  // "对乙酰氨基酚 15 mg/kg，10 mg/kg 布洛芬"
  const isOther = before === 'amount' && isPlain && !order.part.drug;
  if (!isNaming || (order.isNamed && !order.isNamedBehind && !isOther)) return false;
  // "15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素" names one that isn't known.
  if (drug || (isVague && order.isNamedBehind))
    Object.assign(order, { drug: drug ?? '', isNamed: Boolean(drug), isNamedBehind: false });
  return Boolean(drug);
}

/** "气管内" behind a dose is the next one's in "0.01 mg/kg，气管内（1:1000，0.1 mg/kg）". */
function leadsToDose(phrases: readonly Phrase[], at: number): boolean {
  if (phrases[at]!.before === 'amount') return false;
  const next = phrases.slice(at + 1).find(phrase => phrase.before === 'end' || isDose(phrase));
  return next !== undefined && next.before !== 'end';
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

const isAge = ({ of }: Group) => of !== 'own' && of !== 'self' && of !== 'state';

function remarkAt(position: ReadingPosition, here: Scope, phrases: readonly Phrase[], at: number): Remark {
  const phrase = phrases[at]!;
  const said = phrase.people.length > 0 && !isRightBehind(phrases, at) ? phrasesAboutPeople(phrases, at) : [phrase];
  const told = toldIn(phrase, said);
  const isBehind = isOnDosesBefore(position, phrase, said);
  const verdict = VERDICTS.find(kind => told?.has(kind)) ?? (isBehind ? here.label : undefined);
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
  const told = said.find(one => one.has(...(people.length > 0 ? VERDICTS : WITHHOLDS)));
  // Behind a dose "脱水者禁用" and "头孢曲松禁用" leave it to them, and "禁用" doesn't.
  const isOnOther = told?.has('drug', 'occasion', 'gone', 'letter') && said.slice(0, said.indexOf(told)).some(isDose);
  return isOnOther ? undefined : told;
}

/** What leads to an amount or heads other lines says nothing of the doses before, but "以上为儿童剂量，最大 400 mg" does. */
function isOnDosesBefore({ answer, isTitle }: ReadingPosition, phrase: Phrase, said: readonly Phrase[]): boolean {
  const isScope = phrase.has('scope') && !phrase.has('when') && !phrase.amount;
  const leadsTo = ({ amount, has }: Phrase) => amount && !(isScope && has('limit'));
  return phrase.people.length > 0 && !isTitle && answer.orders.length > 0 && !said.some(leadsTo);
}

/** "茶碱 5 mg/kg，老年人减量，3 mg/kg", but neither "老年人减量，茶碱 5 mg/kg" nor "老年人减量，维持 3 mg/kg" */
function leadsToReduced(
  { answer, line }: ReadingPosition,
  here: Scope,
  phrases: readonly Phrase[],
  at: number,
): boolean {
  const next = phrasesAboutPeople(phrases, at).find(({ amount }) => amount);
  if (next?.before !== 'mark' || !next.isPlain || next.has('usual', 'further', 'often')) return false;
  return answer.orders.some(other => other.line === line && other.part.amount && mayBeSameDrug(other, here));
}

/** "茶碱 10 mg/kg 12 岁以下，8 mg/kg" and "茶碱 10 mg/kg，用于 12 岁以下，8 mg/kg" */
function isRightBehind(phrases: readonly Phrase[], at: number): boolean {
  const phrase = phrases[at]!;
  if (phrase.before === 'amount') return phrase.isPlain;
  return phrase.before === 'mark' && phrase.has('scope') && !phrase.has('when') && isDose(phrases[at - 1]!);
}

/** Reads what is said of people: that the doses before are theirs, or aren't, and whose the next one is. */
function readPeople(position: ReadingPosition, here: Scope, phrases: readonly Phrase[], at: number): void {
  const { setting, isTitle, answer, sentence } = position;
  const remark = remarkAt(position, here, phrases, at);
  const { part, verdict, isBehind } = remark;
  const label = ((part.has('colon') || isTitle) && VERDICTS.find(kind => part.has(kind))) || here.label;
  if (verdict) {
    readVerdict(position, here, remark, verdict);
    position.setting = { ...behindVerdict(setting, here, remark, verdict), label };
    return;
  }
  const isGiven = isBehind && tellsWhose(remark, setting.order);
  if (isGiven) giveTo(position, here, remark);
  // "茶碱 8 mg/kg 用于成人，10 mg/kg 用于儿童，均不超过 0.2 g": whose the last dose is says nothing of the limit.
  const { peopleBeforeDose, peopleAtMost } = isGiven && answer.orders.length > sentence ? setting : here;
  position.setting = { ...here, peopleBeforeDose, peopleAtMost, label };
}

function readVerdict(position: ReadingPosition, here: Scope, remark: Remark, verdict: Verdict): void {
  const { part } = remark;
  // "儿童剂量不超过成人剂量" leaves small children and adults their dose.
  const isLimit = verdict === 'asAdults' && part.has('limit');
  if (WITHHOLDS.includes(verdict) && !isLimit) withhold(position, here, remark);
  const grown = isLimit ? [...part.people, GROWN] : [GROWN];
  if (verdict === 'asAdults') addOrder(position, { ...here, people: grown, peopleAtMost: grown }, part);
}

/** "茶碱 5 mg/kg，儿童重症哮喘发作伴感染" says whose it is, "老年人代谢慢，剂量要小一些" and "10 岁以下需专科医生决定" don't. */
function tellsWhose({ part, said }: Remark, order: DoseOrder | undefined): boolean {
  const isOnDisease = said.some(one => one.has('occasion')) && !said.some(one => one.isVague);
  const isUsual = ({ surely: [from] }: Group) => from < 60 && (from > 0 || isOnDisease);
  return (
    said.some(one => one.has('scope')) ||
    (order !== undefined && part.people.flat(2).every(isUsual)) ||
    said.every(one => one.isPlain && !one.drug && !one.has('limit', 'size'))
  );
}

/** What is said of people without a word for it. */
function impliedBy(remark: Remark, position: ReadingPosition): Verdict | undefined {
  if (!isReserved(remark, position)) return undefined;
  const { part, said } = remark;
  // "患儿精神差时就诊" says nothing of the dose.
  const isOnIllness = said.some(one => one.has('occasion', 'when')) && !said.some(one => one.isDosing);
  return isOnIllness && part.people.flat(2).every(isIllChild) ? 'care' : 'adjusted';
}

/** "茶碱 5 mg/kg，10 岁以下需专科医生决定" and "茶碱（老年人清除慢）5 mg/kg" leave it to others without a word that forbids it. */
function isReserved(remark: Remark, { answer, line, around, setting: { order } }: ReadingPosition): boolean {
  const { part, said, isOnAge, isBehind } = remark;
  if (!isOnAge || tellsWhose(remark, order)) return false;
  // In front of a dose "茶碱（老年肺炎）5 mg/kg" says whose it is, and so does whatever is said of the young.
  const isOnOld = part.people.flat(2).every(({ surely: [from] }) => from >= 60) && part.isVague;
  if (!isBehind) return isOnOld && around.length > 0 && !said.some(({ amount }) => amount);
  return answer.orders.some(({ dose, line: other }) => dose && other === line) || said.some(one => one.isDosing);
}

/** A drug without a known name, which is none of those that are named. */
const UNKNOWN = '?';

/** What a drug is given in, unlike "布洛芬混悬液 5 mL". */
const CARRIER = /盐水|葡萄糖|氯化钠|^[GN]S$/;

/** The doses before aren't for these people. */
function withhold(position: ReadingPosition, here: Scope, { part, said, told, isOnSelf }: Remark): void {
  const { line, isTitle } = position;
  // "茶碱 5 mg/kg。本例不宜使用" is about the last dose, also in a line of its own, but not "铁剂：本例禁用" or "本例不推荐：".
  const isOnLast = isOnSelf && !isTitle && !part.isVague;
  const given = position.answer.orders.filter(other => (isOnLast || other.line === line) && other.part.amount);
  // "茶碱 5 mg/kg + 生理盐水 100 mL（老年人减量）"
  const last = given.findLast(other => !(isSolution(other) && CARRIER.test(other.drug))) ?? given.at(-1);
  const unnamed = last || isOnUnknown(position) ? UNKNOWN : '';
  // "老年人：茶碱 3 mg/kg，多巴胺减量", "65 岁以上：茶碱禁用；多巴胺禁用" and "65 岁以上 | 禁用 | 禁用", but not "；出血时禁用多巴胺"
  const goesOn = told?.drug && part.people.length === 0 && !part.has('occasion', 'when', 'gone', 'beside');
  const beside = last ?? position.answer.orders.findLast(other => other.line === line);
  const whomAtMost = goesOn ? (beside?.peopleAtMost ?? here.people) : here.peopleAtMost;
  const ban = { ...here, peopleAtMost: whomAtMost, drug: told?.drug ?? (here.drug || last?.drug || unnamed) };
  // "常规剂量 5 mg/kg 不适合"
  const isOnDose = part.before === 'amount' && !part.has('whom', 'letter');
  if (told?.drug || !(isOnSelf || isOnDose)) {
    addOrder(position, ban, part, { isReduced: said.some(one => one.isReduced) });
    return;
  }
  const before = ordersBefore(position);
  for (const order of before) order.dose = undefined;
  if (before.length === 0 && last) addOrder(position, ban, part);
}

/** The orders of the sentence, or of the line where the sentence has none. */
const ordersBefore = ({ answer: { orders }, sentence, line }: ReadingPosition) =>
  orders.length > sentence ? orders.slice(sentence) : orders.filter(order => order.line === line);

/** "铁剂" heads its doses, and what is said of them: "**铁剂**", "- 剂量：5 mg/kg", "- 注意：儿童减量". */
function isOnUnknown({ answer, title }: ReadingPosition): boolean {
  const beside = answer.orders.filter(({ line, part }) => title !== undefined && line > title && part.amount);
  // Below "特殊人群" stands "老年人：3 mg/kg" of the drug before.
  return beside.some(({ part }) => part.people.length === 0) && beside.every(({ drug }) => drug === '');
}

/** The doses before are for these people: "茶碱 5 mg/kg（儿童）". */
function giveTo(position: ReadingPosition, here: Scope, remark: Remark): void {
  const { line, sentence, above, around, setting } = position;
  const { orders } = position.answer;
  const { part, isOnSelf, isOnAge } = remark;
  const isMeant = (other: DoseOrder) => mayBeSameDrug(other, here) || other.line === line;
  // "茶碱 5 mg/kg，多巴胺 1 mg/kg，用于婴幼儿" means both.
  const meant = orders.length > sentence || !isOnAge ? orders.slice(sentence) : orders.filter(isMeant);
  for (const order of meant) {
    const isOwn = order === setting.order && (around.length > 0 || part.before === 'amount');
    // Where no people stand in front of a dose, it has the very list of the line above.
    const hasPeople = order.peopleBeforeDose !== above.people || order.isGiven;
    if (!isOwn && (isOnSelf || hasPeople || isException(position, remark, order))) continue;
    order.people = part.people.reduce(narrowPeople, order.isGiven ? order.people : order.peopleBeforeDose);
    if (isOwn) order.peopleAtMost = [...order.peopleAtMost, ...part.people];
    order.isGiven = true;
  }
}

/** "茶碱 5 mg/kg，3 mg/kg（老年人）" has another dose for an exception, "负荷 5 mg/kg，维持 3 mg/kg（老年人）" two for the old. */
function isException({ around, setting: { order } }: ReadingPosition, { part }: Remark, other: DoseOrder): boolean {
  if (!order || around.length === 0 || !part.people.flat(2).every(isOldOrIll)) return false;
  const isBare = ({ part }: DoseOrder) => !part.period && !part.has('way', 'further', 'occasion');
  return !order.part.drug && isBare(order) && isBare(other) && order.dose?.period === other.dose?.period;
}

/** The setting of a dose that stands behind a verdict on some people: it may be theirs, everybody else's, or nobody can tell. */
function behindVerdict(scope: Scope, here: Scope, remark: Remark, verdict: Verdict): Scope {
  const { part, told, isReducedTo } = remark;
  const isOthers = isForOthers(scope, remark, verdict);
  // "儿童不给负荷量，1 mg/kg/h" goes on with their dose.
  const isOnWay = told?.period || told?.isOnRoute;
  const isTheirs = isForThem(remark) || isOnWay || isReducedTo;
  // "根据病情调整剂量，茶碱 5 mg/kg" speaks of nobody.
  const isOnPeople = part.people.length > 0 || scope.judged !== undefined;
  const isUnassigned = WITHHOLDS.includes(verdict) && isOnPeople && !isTheirs && !isOthers;
  const { people, peopleBeforeDose } = isOthers ? scope : here;
  // "1 岁以上按体重分档，≤15 kg 30 mg" goes on about the same people.
  const { peopleAtMost } = told ? scope : here;
  return { ...here, people, peopleBeforeDose, peopleAtMost, judged: { verdict, before: scope }, isUnassigned };
}

const nextAmount = ({ said }: Remark) => said.find(({ amount }) => amount);

/** "透析避免，必要时 5 mg/kg" and "肾功能不全者：茶碱禁用，多巴胺 1 mg/kg" */
function isForThem(remark: Remark): boolean {
  const { part, told } = remark;
  const next = nextAmount(remark);
  const isLabel = told !== part || part.isLabelled;
  if (isLabel && told?.drug && next?.drug && !mayBeSameDrug({ drug: next.drug }, { drug: told.drug })) return true;
  return remark.isOnSelf || (!remark.isOnAge && (next?.before === 'list' || next?.has('needed') === true));
}

/** "除新生儿外，布洛芬 10 mg/kg", "孕妇禁用，5 mg/kg" and "茶碱 5 mg/kg，老年人减量，多巴胺 1 mg/kg" */
function isForOthers(scope: Scope, remark: Remark, verdict: Verdict): boolean {
  if (verdict === 'except' || (verdict === 'none' && !remark.isOnAge && !isForThem(remark))) return true;
  const next = nextAmount(remark);
  if (!scope.order || !next?.drug || next.has('way', 'instead')) return false;
  return !mayBeSameDrug({ drug: next.drug }, scope);
}
