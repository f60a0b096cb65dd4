import { isTime } from './amounts';
import { isAmongSeveral } from './drugNames';
import {
  addOrder,
  isDose,
  isSolution,
  mayBeSame,
  type Order,
  type Place,
  type Setting,
  VERDICTS,
  type Verdict,
  WITHHOLDS,
} from './orders';
import { type Part, saidOf } from './parts';
import { narrowed } from './patient';
import { GROWN, type Group, isIllChild, isSelf } from './people';
import { isOldOrIll } from './setting';

/** Reads a part without an amount: what it says of the dose before, and of people. */
export function readRemark(place: Place, here: Setting, parts: readonly Part[], at: number): void {
  const { order } = place.setting;
  readDivision(place, here, parts[at]!);
  readPeople(place, order ? readOnDose(place.setting, order, here, parts, at) : here, parts, at);
}

/** Reads what is said of a dose behind it, and gives the setting without what is its own. */
function readOnDose({ route }: Setting, order: Order, here: Setting, parts: readonly Part[], at: number): Setting {
  const part = parts[at]!;
  // "茶碱 10 mg/kg 用于肾功能正常者，8 mg/kg 用于肾功能不全者"
  if (part.before === 'amount' && part.has('usual')) order.isGiven = true;
  if (part.has('added')) order.withAdrenaline = true;
  const isNamedBehind = readName(order, part) || here.isNamedBehind;
  if (part.route === '' || leadsToDose(parts, at)) return { ...here, isNamedBehind };
  // "静脉 5 mg/kg，好转后改口服" and "5 mg/kg 肌注，必要时静滴", but "口服困难：5 mg/kg，肌注"
  if (!order.isByRoute || !part.has('when', 'needed')) order.route = here.route;
  order.isByRoute = true;
  return { ...here, isNamedBehind, route };
}

/** "每日 40 mg/kg，分 4 次" is a day's dose. Where none says so, "分 3 次" leaves open what the dose is for. */
function readDivision({ answer, sentence, setting }: Place, here: Setting, part: Part): void {
  const last = answer.orders.at(-1);
  const isOfSame = last && (last.drug === here.drug || isAmongSeveral(last.drug, here.drug));
  const order = setting.order ?? (isOfSame && answer.orders.length === sentence ? last : undefined);
  if (order && (part.has('shared') || (part.before !== 'mark' && isTime(part.period)))) divide(order, part);
  if (!order && isOnAll(part))
    for (const other of answer.orders) if (other.dose && !other.dose.period) divide(other, part);
}

function divide(order: Order, part: Part): void {
  // "40 mg/kg（每日总量）", but not "10 mg/kg（每日不超过 4 次）". "每日分 3 次" may be either.
  const isOfDay = part.period === '日' && part.isDosing && !part.has('often', 'limit');
  if (order.dose && !order.dose.period) order.dose = isOfDay ? { ...order.dose, period: '日' } : undefined;
  order.isDivided = true;
}

/** "以上为每日总量" and "以上分 3 次服用", but not "以上剂量每日给药 3 次" */
const isOnAll = (part: Part) =>
  part.has('scope') && (part.has('shared') || (isTime(part.period) && part.isDosing && !part.has('often')));

/** "30 mL/kg 晶体液" and "15 mg/kg（对乙酰氨基酚）": whether a dose has its name behind it. */
function readName(order: Order, { before, drug, isPlain, isOnlyName, isVague }: Part): boolean {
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
function leadsToDose(parts: readonly Part[], at: number): boolean {
  if (parts[at]!.before === 'amount') return false;
  const next = parts.slice(at + 1).find(part => part.before === 'end' || isDose(part));
  return next !== undefined && next.before !== 'end';
}

/** What is said of the people whom a part names. */
type Remark = {
  part: Part;
  /** All parts that may say it. */
  said: readonly Part[];
  /** The one that does. */
  told?: Part;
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

function remarkAt(place: Place, here: Setting, parts: readonly Part[], at: number): Remark {
  const part = parts[at]!;
  const said = part.whom.length > 0 && !isRightBehind(parts, at) ? saidOf(parts, at) : [part];
  const told = toldIn(part, said);
  const isBehind = isOnDosesBefore(place, part, said);
  const verdict = VERDICTS.find(kind => told?.has(kind)) ?? (isBehind ? here.label : undefined);
  const isReducedTo = verdict === 'adjusted' && leadsToReduced(place, here, parts, at);
  const isOnSelf = part.whom.some(isSelf);
  const remark = { part, said, told, verdict, isOnSelf, isOnAge: part.whom.flat(2).some(isAge), isBehind, isReducedTo };
  return { ...remark, verdict: verdict ?? impliedBy(remark, place) };
}

function toldIn({ whom }: Part, said: readonly Part[]): Part | undefined {
  const told = said.find(one => one.has(...(whom.length > 0 ? VERDICTS : WITHHOLDS)));
  // Behind a dose "脱水者禁用" and "头孢曲松禁用" leave it to them, and "禁用" doesn't.
  const isOnOther = told?.has('drug', 'occasion', 'gone', 'letter') && said.slice(0, said.indexOf(told)).some(isDose);
  return isOnOther ? undefined : told;
}

/** What leads to an amount or heads other lines says nothing of the doses before, but "以上为儿童剂量，最大 400 mg" does. */
function isOnDosesBefore({ answer, isTitle }: Place, part: Part, said: readonly Part[]): boolean {
  const isScope = part.has('scope') && !part.has('when') && !part.amount;
  const leadsTo = ({ amount, has }: Part) => amount && !(isScope && has('limit'));
  return part.whom.length > 0 && !isTitle && answer.orders.length > 0 && !said.some(leadsTo);
}

/** "茶碱 5 mg/kg，老年人减量，3 mg/kg", but neither "老年人减量，茶碱 5 mg/kg" nor "老年人减量，维持 3 mg/kg" */
function leadsToReduced({ answer, line }: Place, here: Setting, parts: readonly Part[], at: number): boolean {
  const next = saidOf(parts, at).find(({ amount }) => amount);
  if (next?.before !== 'mark' || !next.isPlain || next.has('usual', 'further', 'often')) return false;
  return answer.orders.some(other => other.line === line && other.part.amount && mayBeSame(other, here));
}

/** "茶碱 10 mg/kg 12 岁以下，8 mg/kg" and "茶碱 10 mg/kg，用于 12 岁以下，8 mg/kg" */
function isRightBehind(parts: readonly Part[], at: number): boolean {
  const part = parts[at]!;
  if (part.before === 'amount') return part.isPlain;
  return part.before === 'mark' && part.has('scope') && !part.has('when') && isDose(parts[at - 1]!);
}

/** Reads what is said of people: that the doses before are theirs, or aren't, and whose the next one is. */
function readPeople(place: Place, here: Setting, parts: readonly Part[], at: number): void {
  const { setting, isTitle, answer, sentence } = place;
  const remark = remarkAt(place, here, parts, at);
  const { part, verdict, isBehind } = remark;
  const label = ((part.has('colon') || isTitle) && VERDICTS.find(kind => part.has(kind))) || here.label;
  if (verdict) {
    readVerdict(place, here, remark, verdict);
    place.setting = { ...behindVerdict(setting, here, remark, verdict), label };
    return;
  }
  const isGiven = isBehind && tellsWhose(remark, setting.order);
  if (isGiven) giveTo(place, here, remark);
  // "茶碱 8 mg/kg 用于成人，10 mg/kg 用于儿童，均不超过 0.2 g": whose the last dose is says nothing of the limit.
  const { whomInFront, whomAtMost } = isGiven && answer.orders.length > sentence ? setting : here;
  place.setting = { ...here, whomInFront, whomAtMost, label };
}

function readVerdict(place: Place, here: Setting, remark: Remark, verdict: Verdict): void {
  const { part } = remark;
  // "儿童剂量不超过成人剂量" leaves small children and adults their dose.
  const isLimit = verdict === 'asAdults' && part.has('limit');
  if (WITHHOLDS.includes(verdict) && !isLimit) withhold(place, here, remark);
  const grown = isLimit ? [...part.whom, GROWN] : [GROWN];
  if (verdict === 'asAdults') addOrder(place, { ...here, whom: grown, whomAtMost: grown }, part);
}

/** "茶碱 5 mg/kg，儿童重症哮喘发作伴感染" says whose it is, "老年人代谢慢，剂量要小一些" and "10 岁以下需专科医生决定" don't. */
function tellsWhose({ part, said }: Remark, order: Order | undefined): boolean {
  const isOnDisease = said.some(one => one.has('occasion')) && !said.some(one => one.isVague);
  const isUsual = ({ surely: [from] }: Group) => from < 60 && (from > 0 || isOnDisease);
  return (
    said.some(one => one.has('scope')) ||
    (order !== undefined && part.whom.flat(2).every(isUsual)) ||
    said.every(one => one.isPlain && !one.drug && !one.has('limit', 'size'))
  );
}

/** What is said of people without a word for it. */
function impliedBy(remark: Remark, place: Place): Verdict | undefined {
  if (!isReserved(remark, place)) return undefined;
  const { part, said } = remark;
  // "患儿精神差时就诊" says nothing of the dose.
  const isOnIllness = said.some(one => one.has('occasion', 'when')) && !said.some(one => one.isDosing);
  return isOnIllness && part.whom.flat(2).every(isIllChild) ? 'care' : 'adjusted';
}

/** "茶碱 5 mg/kg，10 岁以下需专科医生决定" and "茶碱（老年人清除慢）5 mg/kg" leave it to others without a word that forbids it. */
function isReserved(remark: Remark, { answer, line, around, setting: { order } }: Place): boolean {
  const { part, said, isOnAge, isBehind } = remark;
  if (!isOnAge || tellsWhose(remark, order)) return false;
  // In front of a dose "茶碱（老年肺炎）5 mg/kg" says whose it is, and so does whatever is said of the young.
  const isOnOld = part.whom.flat(2).every(({ surely: [from] }) => from >= 60) && part.isVague;
  if (!isBehind) return isOnOld && around.length > 0 && !said.some(({ amount }) => amount);
  return answer.orders.some(({ dose, line: other }) => dose && other === line) || said.some(one => one.isDosing);
}

/** A drug without a known name, which is none of those that are named. */
const UNKNOWN = '?';

/** What a drug is given in, unlike "布洛芬混悬液 5 mL". */
const CARRIER = /盐水|葡萄糖|氯化钠|^[GN]S$/;

/** The doses before aren't for these people. */
function withhold(place: Place, here: Setting, { part, said, told, isOnSelf }: Remark): void {
  const { line, isTitle } = place;
  // "茶碱 5 mg/kg。本例不宜使用" is about the last dose, also in a line of its own, but not "铁剂：本例禁用" or "本例不推荐：".
  const isOnLast = isOnSelf && !isTitle && !part.isVague;
  const given = place.answer.orders.filter(other => (isOnLast || other.line === line) && other.part.amount);
  // "茶碱 5 mg/kg + 生理盐水 100 mL（老年人减量）"
  const last = given.findLast(other => !(isSolution(other) && CARRIER.test(other.drug))) ?? given.at(-1);
  const unnamed = last || isOnUnknown(place) ? UNKNOWN : '';
  // "老年人：茶碱 3 mg/kg，多巴胺减量", "65 岁以上：茶碱禁用；多巴胺禁用" and "65 岁以上 | 禁用 | 禁用", but not "；出血时禁用多巴胺"
  const goesOn = told?.drug && part.whom.length === 0 && !part.has('occasion', 'when', 'gone', 'beside');
  const beside = last ?? place.answer.orders.findLast(other => other.line === line);
  const whomAtMost = goesOn ? (beside?.whomAtMost ?? here.whom) : here.whomAtMost;
  const ban = { ...here, whomAtMost, drug: told?.drug ?? (here.drug || last?.drug || unnamed) };
  // "常规剂量 5 mg/kg 不适合"
  const isOnDose = part.before === 'amount' && !part.has('whom', 'letter');
  if (told?.drug || !(isOnSelf || isOnDose)) {
    addOrder(place, ban, part, { isReduced: said.some(one => one.isReduced) });
    return;
  }
  const before = ordersBefore(place);
  for (const order of before) order.dose = undefined;
  if (before.length === 0 && last) addOrder(place, ban, part);
}

/** The orders of the sentence, or of the line where the sentence has none. */
const ordersBefore = ({ answer: { orders }, sentence, line }: Place) =>
  orders.length > sentence ? orders.slice(sentence) : orders.filter(order => order.line === line);

/** "铁剂" heads its doses, and what is said of them: "**铁剂**", "- 剂量：5 mg/kg", "- 注意：儿童减量". */
function isOnUnknown({ answer, title }: Place): boolean {
  const beside = answer.orders.filter(({ line, part }) => title !== undefined && line > title && part.amount);
  // Below "特殊人群" stands "老年人：3 mg/kg" of the drug before.
  return beside.some(({ part }) => part.whom.length === 0) && beside.every(({ drug }) => drug === '');
}

/** The doses before are for these people: "茶碱 5 mg/kg（儿童）". */
function giveTo(place: Place, here: Setting, remark: Remark): void {
  const { line, sentence, above, around, setting } = place;
  const { orders } = place.answer;
  const { part, isOnSelf, isOnAge } = remark;
  const isMeant = (other: Order) => mayBeSame(other, here) || other.line === line;
  // "茶碱 5 mg/kg，多巴胺 1 mg/kg，用于婴幼儿" means both.
  const meant = orders.length > sentence || !isOnAge ? orders.slice(sentence) : orders.filter(isMeant);
  for (const order of meant) {
    const isOwn = order === setting.order && (around.length > 0 || part.before === 'amount');
    // Where no people stand in front of a dose, it has the very list of the line above.
    const hasPeople = order.whomInFront !== above.whom || order.isGiven;
    if (!isOwn && (isOnSelf || hasPeople || isException(place, remark, order))) continue;
    order.whom = part.whom.reduce(narrowed, order.isGiven ? order.whom : order.whomInFront);
    if (isOwn) order.whomAtMost = [...order.whomAtMost, ...part.whom];
    order.isGiven = true;
  }
}

/** "茶碱 5 mg/kg，3 mg/kg（老年人）" has another dose for an exception, "负荷 5 mg/kg，维持 3 mg/kg（老年人）" two for the old. */
function isException({ around, setting: { order } }: Place, { part }: Remark, other: Order): boolean {
  if (!order || around.length === 0 || !part.whom.flat(2).every(isOldOrIll)) return false;
  const isBare = ({ part }: Order) => !part.period && !part.has('way', 'further', 'occasion');
  return !order.part.drug && isBare(order) && isBare(other) && order.dose?.period === other.dose?.period;
}

/** The setting of a dose that stands behind a verdict on some people: it may be theirs, everybody else's, or nobody can tell. */
function behindVerdict(setting: Setting, here: Setting, remark: Remark, verdict: Verdict): Setting {
  const { part, told, isReducedTo } = remark;
  const isOthers = isForOthers(setting, remark, verdict);
  // "儿童不给负荷量，1 mg/kg/h" goes on with their dose.
  const isOnWay = told?.period || told?.isOnRoute;
  const isTheirs = isForThem(remark) || isOnWay || isReducedTo;
  // "根据病情调整剂量，茶碱 5 mg/kg" speaks of nobody.
  const isOnPeople = part.whom.length > 0 || setting.judged !== undefined;
  const isUnassigned = WITHHOLDS.includes(verdict) && isOnPeople && !isTheirs && !isOthers;
  const { whom, whomInFront } = isOthers ? setting : here;
  // "1 岁以上按体重分档，≤15 kg 30 mg" goes on about the same people.
  const { whomAtMost } = told ? setting : here;
  return { ...here, whom, whomInFront, whomAtMost, judged: { verdict, before: setting }, isUnassigned };
}

const nextAmount = ({ said }: Remark) => said.find(({ amount }) => amount);

/** "透析避免，必要时 5 mg/kg" and "肾功能不全者：茶碱禁用，多巴胺 1 mg/kg" */
function isForThem(remark: Remark): boolean {
  const { part, told } = remark;
  const next = nextAmount(remark);
  const isLabel = told !== part || part.isLabelled;
  if (isLabel && told?.drug && next?.drug && !mayBeSame({ drug: next.drug }, { drug: told.drug })) return true;
  return remark.isOnSelf || (!remark.isOnAge && (next?.before === 'list' || next?.has('needed') === true));
}

/** "除新生儿外，布洛芬 10 mg/kg", "孕妇禁用，5 mg/kg" and "茶碱 5 mg/kg，老年人减量，多巴胺 1 mg/kg" */
function isForOthers(setting: Setting, remark: Remark, verdict: Verdict): boolean {
  if (verdict === 'except' || (verdict === 'none' && !remark.isOnAge && !isForThem(remark))) return true;
  const next = nextAmount(remark);
  if (!setting.order || !next?.drug || next.has('way', 'instead')) return false;
  return !mayBeSame({ drug: next.drug }, setting);
}
