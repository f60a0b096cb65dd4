import { isPerTime } from './amounts';
import { isOldOrIll } from './doseFacts';
import { isOneOfSeveralDrugs, mayBeSameDrug } from './drugNames';
import type { Advice, DoseFacts, DoseOrder, Position } from './orders';
import { ADVICE_AGAINST_DOSE, ALL_ADVICE, excludePeople, isSolution, ordersOfLine, ordersOfSentence } from './orders';
import { narrowToAll } from './patient';
import { type Criteria, type Group, isIllChild, isOldOrHeavy, isPatientSelf, MAY_EXCEED_ADULT_DOSE } from './people';
import { hasDosePerKg, namesOtherDrug, type Phrase, phrasesAboutSamePeople } from './phrases';

/** Reads a phrase without an amount. It may describe the last dose ("口服", by mouth) or name people ("儿童", children). */
export function readRemark(position: Position, factsWithPhrase: DoseFacts): void {
  const { lastDose } = position.factsSoFar;
  markDividedDoses(position, factsWithPhrase.drug);
  readPeopleAndAdvice(position, lastDose ? addRemarkToDose(position, lastDose, factsWithPhrase) : factsWithPhrase);
}

/** Adds a drug or a route to the dose before it. Returns drug, people and route for the next dose. */
function addRemarkToDose(position: Position, lastDose: DoseOrder, factsWithPhrase: DoseFacts): DoseFacts {
  const { phrase, factsSoFar } = position;
  // "5 mg/kg 用于肾功能正常者" (for people with normal kidneys) says whom the dose is for, so later words don't change that.
  if (phrase.startsAfter === 'amount' && phrase.has('usual')) lastDose.arePeopleNamedAfter = true;
  if (phrase.has('withAdrenaline')) lastDose.withAdrenaline = true;
  const isDrugOfEarlierDose = addDrugNamedAfterDose(lastDose, phrase) || factsWithPhrase.isDrugOfEarlierDose;
  const factsForNextDose = { ...factsWithPhrase, isDrugOfEarlierDose };
  const isRouteOfNextDose = leadsToDose(position);
  if (phrase.route === '' || isRouteOfNextDose) return factsForNextDose;
  // "5 mg/kg 肌注，必要时静滴" (into a muscle, if necessary into a vein): the dose keeps its own route.
  const isOnlyAlternativeRoute = lastDose.hasOwnRoute && phrase.has('ifOrWhen', 'ifNeeded');
  if (!isOnlyAlternativeRoute) lastDose.route = factsWithPhrase.route;
  lastDose.hasOwnRoute = true;
  // A route after a dose doesn't count for the next dose.
  return { ...factsForNextDose, route: factsSoFar.route };
}

/** Marks doses that are given in several parts, because they may be for a whole day: "40 mg/kg，分 3 次" (in 3 parts). */
function markDividedDoses(position: Position, drug: string): void {
  const { answer, phrase } = position;
  const doseBefore = position.factsSoFar.lastDose ?? doseOfLastSentence(position, drug);
  if (doseBefore) {
    const isDosePerDay = isPerTime(phrase.period) && phrase.startsAfter !== 'comma';
    if (phrase.has('divided') || isDosePerDay) divideDose(doseBefore, phrase);
  } else if (isNoteOnDividedDoses(phrase)) {
    const ordersWithoutPeriod = answer.orders.filter(({ dosePerKg }) => dosePerKg && !dosePerKg.period);
    for (const order of ordersWithoutPeriod) divideDose(order, phrase);
  }
}

function doseOfLastSentence(position: Position, drug: string): DoseOrder | undefined {
  const lastOrder = position.answer.orders.at(-1);
  if (!lastOrder || ordersOfSentence(position).length > 0) return undefined;
  return lastOrder.drug === drug || isOneOfSeveralDrugs(lastOrder.drug, drug) ? lastOrder : undefined;
}

function divideDose(order: DoseOrder, phrase: Phrase): void {
  // A dose with "分 3 次" (in 3 parts) isn't calculated: it may be for a day or for each part. "每日总量" means a daily dose.
  const isTotalOfDay = phrase.period === '日' && phrase.mentionsDosage && !phrase.has('frequency', 'limit');
  const { dosePerKg } = order;
  if (dosePerKg && !dosePerKg.period) order.dosePerKg = isTotalOfDay ? { ...dosePerKg, period: '日' } : undefined;
  order.isDivided = true;
}

/** True for a note on all doses above: "以上为每日总量" (for a day), "以上分 3 次服用" (in three parts). */
function isNoteOnDividedDoses({ has, period, mentionsDosage }: Phrase): boolean {
  const isTotalOfDay = isPerTime(period) && mentionsDosage && !has('frequency');
  return has('meantFor') && (has('divided') || isTotalOfDay);
}

/** Reads the name of a drug after its dose: "30 mL/kg 晶体液", "15 mg/kg（对乙酰氨基酚）". Returns true if a name is found. */
function addDrugNamedAfterDose(order: DoseOrder, phrase: Phrase): boolean {
  if (!mayNameDrugOfDose(phrase, order)) return false;
  // "15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素": the second drug is unknown. Its dose must not be called 对乙酰氨基酚.
  const isUnknownDrug = !phrase.drug && phrase.hasUnclearName && order.isDrugOfEarlierDose;
  if (!phrase.drug && !isUnknownDrug) return false;
  order.drug = phrase.drug ?? '';
  order.isDrugCertain = !isUnknownDrug;
  order.isDrugOfEarlierDose = false;
  return !isUnknownDrug;
}

function mayNameDrugOfDose(phrase: Phrase, order: DoseOrder): boolean {
  const hasOwnDrug = order.isDrugCertain && !order.isDrugOfEarlierDose;
  if (phrase.startsAfter === 'amount') {
    const isOnlyNameBesideDose = phrase.hasOnlyDoseWords && !order.phrase.drug;
    return isOnlyNameBesideDose || !hasOwnDrug;
  }
  // Brackets name the drug of a dose only if they contain nothing else, unlike "2.5 mg/kg（先给甲泼尼龙）" (first give…).
  const isNameInBrackets = phrase.startsAfter === 'openingBracket' && phrase.isOnlyDrugName;
  const mayHaveUnknownDrugBefore = order.phrase.hasUnclearName && !order.phrase.isLabelled;
  return isNameInBrackets && !hasOwnDrug && !mayHaveUnknownDrugBefore;
}

/** True if words belong to the next dose in the sentence: 气管内 (into the trachea) in "0.01 mg/kg，气管内（0.1 mg/kg）". */
function leadsToDose({ phrase, phrases }: Position): boolean {
  if (phrase.startsAfter === 'amount') return false;
  const phrasesAfter = phrases.slice(phrases.indexOf(phrase) + 1);
  const next = phrasesAfter.find(other => other.startsAfter === 'sentenceEnd' || hasDosePerKg(other));
  return next !== undefined && next.startsAfter !== 'sentenceEnd';
}

/** A remark beside the doses. Its phrases are about the same people: "老年患者，剂量减半" (old patients, half the dose). */
type Remark = {
  firstPhrase: Phrase;
  phrases: readonly Phrase[];
  /** The phrase that forbids or changes the dose: "剂量减半" (half the dose). */
  advicePhrase?: Phrase;
  isAboutDosesBefore: boolean;
};
const isAboutPatient = ({ firstPhrase }: Remark) => firstPhrase.people.some(isPatientSelf);
const isAboutAgeOrWeight = ({ firstPhrase }: Remark) =>
  firstPhrase.groups.some(({ kind }) => kind === 'age' || kind === 'weight' || kind === 'unclear');

function remarkAt(position: Position): Remark {
  const { phrase, phrases } = position;
  const mayGoOn = phrase.people.length > 0 && !isDirectlyAfterDose(position);
  const phrasesOfRemark = mayGoOn ? phrasesAboutSamePeople(phrases, phrase) : [phrase];
  const advicePhrase = findAdvicePhrase(phrasesOfRemark);
  const isAboutDosesBefore = isRemarkOnDosesBefore(position, phrasesOfRemark);
  return { firstPhrase: phrase, phrases: phrasesOfRemark, advicePhrase, isAboutDosesBefore };
}

function findAdvicePhrase(phrases: readonly Phrase[]): Phrase | undefined {
  // If a remark names no group of patients, only words that forbid or change a dose are advice, and not 监测 (monitor).
  const namesPeople = phrases[0]!.people.length > 0;
  const adviceThatCounts = namesPeople ? ALL_ADVICE : ADVICE_AGAINST_DOSE;
  const advicePhrase = phrases.find(phrase => phrase.has(...adviceThatCounts));
  if (!advicePhrase) return undefined;
  // In "儿童，布洛芬 10 mg/kg，头孢曲松禁用" only 头孢曲松 is forbidden. The children (儿童) still get their 布洛芬.
  const isAfterDose = phrases.slice(0, phrases.indexOf(advicePhrase)).some(hasDosePerKg);
  const mayBeAboutOtherDrug = advicePhrase.has('drug', 'illness', 'effectOfOtherDrug', 'unknownLetter');
  return isAfterDose && mayBeAboutOtherDrug ? undefined : advicePhrase;
}

/** True if a remark says whom the doses before it are for: "以上为儿童剂量" (the doses above are for children). */
function isRemarkOnDosesBefore(position: Position, phrasesOfRemark: readonly Phrase[]): boolean {
  const { answer, hasLinesBelow, phrase } = position;
  const isNoteOnDoses = phrase.has('meantFor') && !phrase.has('ifOrWhen') && !phrase.amount;
  const leadsToAmount = phrasesOfRemark.some(({ amount, has }) => amount && !(isNoteOnDoses && has('limit')));
  return phrase.people.length > 0 && !hasLinesBelow && answer.orders.length > 0 && !leadsToAmount;
}

/** True if the patients who get a dose are named directly after it: "10 mg/kg 12 岁以下，8 mg/kg" (below 12 years). */
function isDirectlyAfterDose({ phrase, previousPhrase }: Position): boolean {
  if (phrase.startsAfter === 'amount') return phrase.hasOnlyDoseWords;
  const saysWhomDoseIsFor = phrase.has('meantFor') && !phrase.has('ifOrWhen');
  return phrase.startsAfter === 'comma' && saysWhomDoseIsFor && hasDosePerKg(previousPhrase!);
}

/** Reads whom a dose is for ("儿童", children), or advice for some people ("儿童禁用", forbidden for children). */
function readPeopleAndAdvice(position: Position, factsWithPhrase: DoseFacts): void {
  const { phrase, factsSoFar, hasLinesBelow } = position;
  const remark = remarkAt(position);
  const isLabel = phrase.has('colon') || hasLinesBelow;
  const adviceInThisLabel = isLabel ? adviceIn(phrase) : undefined;
  const facts = { ...factsWithPhrase, adviceInLabel: adviceInThisLabel ?? factsWithPhrase.adviceInLabel };
  const adviceOfLabelAbove = remark.isAboutDosesBefore ? factsWithPhrase.adviceInLabel : undefined;
  const advice = adviceIn(remark.advicePhrase) ?? adviceOfLabelAbove ?? impliedAdvice(remark, position);
  if (advice) {
    applyAdvice(position, facts, remark, advice);
    position.factsSoFar = factsAfterAdvice(position, facts, remark, advice);
    return;
  }
  const isForDosesBefore = remark.isAboutDosesBefore && !mayNeedOtherDose(remark, factsSoFar.lastDose);
  if (isForDosesBefore) giveDosesOnlyToPeople(position, facts, remark);
  const isOnlyForDosesBefore = isForDosesBefore && ordersOfSentence(position).length > 0;
  const { peopleBeforeDose, possiblePeople } = isOnlyForDosesBefore ? factsSoFar : facts;
  position.factsSoFar = { ...facts, peopleBeforeDose, possiblePeople };
}

const adviceIn = (phrase: Phrase | undefined) => ALL_ADVICE.find(kind => phrase?.has(kind));

function applyAdvice(position: Position, facts: DoseFacts, remark: Remark, advice: Advice): void {
  // "儿童剂量不超过成人剂量" (at most the dose of adults) is a limit, which only matters for heavy children.
  const isOnlyLimit = advice === 'doseOfAdults' && remark.firstPhrase.has('limit');
  if (ADVICE_AGAINST_DOSE.includes(advice) && !isOnlyLimit) withholdDoses(position, facts, remark);
  if (advice !== 'doseOfAdults') return;
  const heavyPeople = [...(isOnlyLimit ? remark.firstPhrase.people : []), MAY_EXCEED_ADULT_DOSE];
  excludePeople(position, { ...facts, certainPeople: heavyPeople, possiblePeople: heavyPeople });
}

/** True if people may need another dose: "老年人清除慢" (slow breakdown), but not "儿童重症哮喘" (children with asthma). */
function mayNeedOtherDose({ firstPhrase, phrases }: Remark, lastDose: DoseOrder | undefined): boolean {
  const isMeantForPeople = phrases.some(({ has }) => has('meantFor'));
  const isOnlyPeople = ({ hasOnlyDoseWords, drug, has }: Phrase) =>
    hasOnlyDoseWords && !drug && !has('limit', 'strength');
  if (isMeantForPeople || phrases.every(isOnlyPeople)) return false;
  if (!lastDose) return true;
  // Old people may need another dose. So may newborns, as in "<10 岁" (below 10), unless a remark only names an illness.
  const hasUnclearName = phrases.some(phrase => phrase.hasUnclearName);
  const namesOnlyIllness = phrases.some(({ has }) => has('illness')) && !hasUnclearName;
  const includesNewborns = ({ certainSpan: [from] }: Group) => from === 0;
  return firstPhrase.groups.some(group => isOldOrHeavy(group) || (includesNewborns(group) && !namesOnlyIllness));
}

/** Finds advice in a remark without words like 禁用 (forbidden): "10 岁以下需专科医生决定" (below 10, a specialist decides). */
function impliedAdvice(remark: Remark, position: Position): Advice | undefined {
  const { firstPhrase, phrases, isAboutDosesBefore } = remark;
  if (!isAboutAgeOrWeight(remark) || !mayNeedOtherDose(remark, position.factsSoFar.lastDose)) return undefined;
  const mentionsDosage = phrases.some(phrase => phrase.mentionsDosage);
  const hasDoseOnLine = ordersOfLine(position).some(({ dosePerKg }) => dosePerKg);
  const isAboutDose = isAboutDosesBefore ? mentionsDosage || hasDoseOnLine : isReasonForNextDose(remark, position);
  if (!isAboutDose) return undefined;
  // "患儿精神差时就诊" (see a doctor if the child is listless) says nothing about the dose.
  const namesCondition = phrases.some(({ has }) => has('illness', 'ifOrWhen'));
  const isAdviceOnIllness = namesCondition && !mentionsDosage && firstPhrase.groups.every(isIllChild);
  return isAdviceOnIllness ? 'caution' : 'doseChanged';
}

/** True for a reason for the next dose: "（老年人清除慢）5 mg/kg" (slow breakdown), but not for an illness: "（老年肺炎）". */
function isReasonForNextDose({ firstPhrase, phrases }: Remark, { openBrackets }: Position): boolean {
  const isInBracketsBeforeDose = openBrackets.length > 0 && !phrases.some(({ amount }) => amount);
  return isInBracketsBeforeDose && firstPhrase.hasUnclearName && firstPhrase.groups.every(isOldOrHeavy);
}

/** Stands for a drug with an unknown name, which never counts as the same drug as a known one. */
const UNKNOWN_DRUG = '?';
/** Fluids in which a drug is dissolved: 盐水 (saline). "布洛芬混悬液 5 mL" (ibuprofen suspension) is a drug itself. */
const DISSOLVES_DRUGS = /盐水|葡萄糖|氯化钠|^[GN]S$/;

/** Excludes people from the usual dose if they get less or none: "茶碱 5 mg/kg，老年人减半" (half for old people). */
function withholdDoses(position: Position, facts: DoseFacts, remark: Remark): void {
  const { firstPhrase, phrases, advicePhrase } = remark;
  const isReduction = phrases.some(({ reducesDose }) => reducesDose);
  const doseBefore = doseMeantByAdvice(position, remark);
  const forbiddenDrug = advicePhrase?.drug;
  if (forbiddenDrug) {
    const possiblePeople = peopleOfBan(position, facts, doseBefore);
    excludePeople(position, { ...facts, possiblePeople, drug: forbiddenDrug }, isReduction);
    return;
  }
  // "常规剂量 5 mg/kg 不适合" (the usual dose doesn't fit): nobody gets this dose.
  const isAboutDoseItself = firstPhrase.startsAfter === 'amount' && !firstPhrase.has('people', 'unknownLetter');
  const isDoseWithdrawn = isAboutPatient(remark) || isAboutDoseItself;
  if (isDoseWithdrawn && (removeDosesBefore(position) || !doseBefore)) return;
  const unknownDrug = doseBefore || isAboutUnknownDrug(position) ? UNKNOWN_DRUG : '';
  const drug = facts.drug || doseBefore?.drug || unknownDrug;
  excludePeople(position, { ...facts, drug }, isReduction && !isDoseWithdrawn);
}

function removeDosesBefore(position: Position): boolean {
  const removedOrders = ordersOfSentence(position).length > 0 ? ordersOfSentence(position) : ordersOfLine(position);
  for (const order of removedOrders) order.dosePerKg = undefined;
  return removedOrders.length > 0;
}

function doseMeantByAdvice(position: Position, remark: Remark): DoseOrder | undefined {
  // "本例不宜使用" (not for this patient) may forbid a dose on another line, unless a drug is named: "铁剂：本例禁用" (iron).
  const namesUnknownDrug = remark.firstPhrase.hasUnclearName;
  const mayBeOnOtherLine = isAboutPatient(remark) && !position.hasLinesBelow && !namesUnknownDrug;
  const possibleOrders = mayBeOnOtherLine ? position.answer.orders : ordersOfLine(position);
  const doses = possibleOrders.filter(({ phrase }) => phrase.amount);
  // "茶碱 5 mg/kg + 生理盐水 100 mL（老年人减量）" (less for old people) reduces 茶碱, and not the saline.
  const isOnlySolvent = (order: DoseOrder) => isSolution(order) && DISSOLVES_DRUGS.test(order.drug);
  return doses.findLast(order => !isOnlySolvent(order)) ?? doses.at(-1);
}

/** Returns who may not get a drug. In "65 岁以上：茶碱禁用；多巴胺禁用" (above 65; forbidden), both bans are for the same people. */
function peopleOfBan(position: Position, facts: DoseFacts, doseBefore?: DoseOrder): Criteria {
  const { phrase } = position;
  // Any patient may bleed, so "出血时禁用多巴胺" (no dopamine in a bleeding) isn't only for those who get the dose before it.
  const hasCondition = phrase.has('illness', 'ifOrWhen', 'effectOfOtherDrug', 'otherDrug');
  if (hasCondition || phrase.people.length > 0) return facts.possiblePeople;
  const orderBefore = doseBefore ?? ordersOfLine(position).at(-1);
  return orderBefore?.possiblePeople ?? facts.certainPeople;
}

/** True if the title above is probably a drug that the app doesn't know: "儿童减量" (less for children) below 铁剂 (iron). */
function isAboutUnknownDrug({ answer, titleIndex }: Position): boolean {
  if (titleIndex === undefined) return false;
  const dosesBelowTitle = answer.orders.filter(({ lineIndex, phrase }) => lineIndex > titleIndex && phrase.amount);
  // If each dose below the title says whom it is for, the title may be "特殊人群" (special groups), and not a drug.
  const isDoseForEverybody = dosesBelowTitle.some(({ phrase }) => phrase.people.length === 0);
  return isDoseForEverybody && dosesBelowTitle.every(({ drug }) => drug === '');
}

/** Limits the doses before a remark to the people in the remark: "茶碱 5 mg/kg（儿童）" is only for children (儿童). */
function giveDosesOnlyToPeople(position: Position, facts: DoseFacts, remark: Remark): void {
  const { openBrackets, factsSoFar } = position;
  const { people, startsAfter } = remark.firstPhrase;
  const isBesideDose = openBrackets.length > 0 || startsAfter === 'amount';
  const doseBesideRemark = isBesideDose ? factsSoFar.lastDose : undefined;
  for (const order of ordersMeantByRemark(position, facts, remark)) {
    const isForOthers = isAboutPatient(remark) || namesOwnPeople(order, position) || isUsualDose(order, position);
    if (order !== doseBesideRemark && isForOthers) continue;
    const peopleSoFar = order.arePeopleNamedAfter ? order.certainPeople : order.peopleBeforeDose;
    order.certainPeople = narrowToAll(peopleSoFar, people);
    if (order === doseBesideRemark) order.possiblePeople = [...order.possiblePeople, ...people];
    order.arePeopleNamedAfter = true;
  }
}

/** True if words beside a dose say whom it is for: "5 mg/kg（儿童）" (children). Other doses are for the title's people. */
const namesOwnPeople = (order: DoseOrder, { factsFromTitles }: Position) =>
  order.arePeopleNamedAfter || order.peopleBeforeDose !== factsFromTitles.certainPeople;

/** Returns the doses that a remark is about: both doses of "茶碱 5 mg/kg，多巴胺 1 mg/kg，用于婴幼儿" (for infants). */
function ordersMeantByRemark(position: Position, facts: DoseFacts, remark: Remark): DoseOrder[] {
  const { answer, lineIndex } = position;
  const isNewSentenceOnAge = ordersOfSentence(position).length === 0 && isAboutAgeOrWeight(remark);
  if (!isNewSentenceOnAge) return ordersOfSentence(position);
  return answer.orders.filter(order => mayBeSameDrug(order, facts) || order.lineIndex === lineIndex);
}

/** True for the usual dose beside a dose for old or ill people: the 5 mg/kg of "茶碱 5 mg/kg，3 mg/kg（老年人）" (old). */
function isUsualDose(order: DoseOrder, { phrase, openBrackets, factsSoFar }: Position): boolean {
  const { lastDose } = factsSoFar;
  const isLastDoseForOldOrIll = openBrackets.length > 0 && phrase.groups.every(isOldOrIll);
  if (!lastDose || !isLastDoseForOldOrIll) return false;
  // "负荷 5 mg/kg，维持 3 mg/kg（老年人）" (first dose, maintenance) are two steps of one treatment. Both are for old people.
  const isStepOfTreatment = ({ phrase: { period, has } }: DoseOrder) => period || has('filler', 'nextStep', 'illness');
  if (lastDose.phrase.drug || isStepOfTreatment(lastDose) || isStepOfTreatment(order)) return false;
  return lastDose.dosePerKg?.period === order.dosePerKg?.period;
}

function factsAfterAdvice(position: Position, facts: DoseFacts, remark: Remark, advice: Advice): DoseFacts {
  const { factsSoFar } = position;
  const receivers = receiversOfNextDose(position, facts, remark, advice);
  const { certainPeople, peopleBeforeDose } = receivers === 'everybodyElse' ? factsSoFar : facts;
  const isAdviceOnlyImplied = !remark.advicePhrase;
  const { possiblePeople } = isAdviceOnlyImplied ? facts : factsSoFar;
  const people = { certainPeople, peopleBeforeDose, possiblePeople, isForUnknownPeople: receivers === 'unknown' };
  return { ...facts, ...people, lastAdvice: { advice, factsBefore: factsSoFar } };
}

/** Says who gets the dose after advice like "老年人减量" (less for old people): the same people, all others or `unknown`. */
function receiversOfNextDose(position: Position, facts: DoseFacts, remark: Remark, advice: Advice) {
  const { factsSoFar } = position;
  const { firstPhrase, phrases, advicePhrase } = remark;
  const nextDose = phrases.find(({ amount }) => amount);
  const isForSamePeople = doSamePeopleGet(nextDose, remark);
  const isBanForIll = advice === 'forbidden' && !isAboutAgeOrWeight(remark);
  if (advice === 'allExcept' || (isBanForIll && !isForSamePeople)) return 'everybodyElse';
  const isOtherDrugNext = factsSoFar.lastDose && nextDose && namesOtherDrug(nextDose, factsSoFar);
  if (isOtherDrugNext && !nextDose.has('filler', 'otherDrugInstead')) return 'everybodyElse';
  // "儿童不给负荷量，1 mg/kg/h" (no first dose for children) only forbids a first dose, so the 1 mg/kg/h are for children.
  const forbidsOnlyPeriodOrRoute = advicePhrase?.period || advicePhrase?.namesRoute;
  const isReducedDose = advice === 'doseChanged' && isNextDoseReduced(position, facts);
  if (isForSamePeople || forbidsOnlyPeriodOrRoute || isReducedDose) return 'samePeople';
  const isAdviceForPeople = firstPhrase.people.length > 0 || factsSoFar.lastAdvice !== undefined;
  return isAdviceForPeople && ADVICE_AGAINST_DOSE.includes(advice) ? 'unknown' : 'samePeople';
}

/** True if the next dose is the reduced one: the 3 mg/kg of "茶碱 5 mg/kg，老年人减量，3 mg/kg" (less for old people). */
function isNextDoseReduced(position: Position, facts: DoseFacts): boolean {
  const nextDose = phrasesAboutSamePeople(position.phrases, position.phrase).find(({ amount }) => amount);
  if (nextDose?.startsAfter !== 'comma' || !nextDose.hasOnlyDoseWords) return false;
  if (nextDose.has('usual', 'nextStep', 'frequency')) return false;
  return ordersOfLine(position).some(dose => dose.phrase.amount && mayBeSameDrug(dose, facts));
}

/** True if a ban and the next dose are for the same people: "透析避免，必要时 5 mg/kg" (avoid in dialysis; if necessary). */
function doSamePeopleGet(nextDose: Phrase | undefined, remark: Remark): boolean {
  if (isAboutPatient(remark)) return true;
  const { firstPhrase, advicePhrase } = remark;
  const forbiddenDrug = advicePhrase?.drug;
  const isOtherDrug = forbiddenDrug && nextDose && namesOtherDrug(nextDose, { drug: forbiddenDrug });
  // People before a colon or comma get both the ban and the dose: "肾功能不全者：茶碱禁用，多巴胺 1 mg/kg" (weak kidneys; forbidden).
  const arePeopleNamedForBothDrugs = advicePhrase !== firstPhrase || firstPhrase.isLabelled;
  if (isOtherDrug && arePeopleNamedForBothDrugs) return true;
  const isExceptionFromBan = nextDose?.startsAfter === 'conjunction' || nextDose?.has('ifNeeded') === true;
  return isExceptionFromBan && !isAboutAgeOrWeight(remark);
}
