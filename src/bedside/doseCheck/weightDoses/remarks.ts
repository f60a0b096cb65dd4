import { isPerTime } from './amounts';
import { isOldOrIll, peopleOf } from './doseFacts';
import { isOneOfSeveralDrugs, mayBeSameDrug } from './drugNames';
import type { Advice, DoseFacts, DoseOrder, Position } from './orders';
import {
  ADVICE_AGAINST_DOSE,
  ALL_ADVICE,
  excludePeopleFromUsualDose,
  isSolution,
  ordersOfLine,
  ordersOfSentence,
} from './orders';
import { narrowToAll } from './patient';
import { type Criteria, type Group, isIllChild, isOldOrHeavy, isPatientSelf, MAY_EXCEED_ADULT_DOSE } from './people';
import { hasDosePerKg, namesOtherDrug, type Phrase, phrasesAboutSamePeople } from './phrases';

/** Reads a phrase without an amount. It may describe the last dose ("口服", by mouth) or name people ("儿童", children). */
export function readRemark(position: Position, factsWithRemark: DoseFacts): void {
  const { phrase, factsSoFar: factsBeforeRemark } = position;
  const { lastDose } = factsBeforeRemark;
  markDividedDoses(position, factsWithRemark.drug);
  if (!lastDose) {
    readPeopleAndAdvice(position, factsWithRemark);
    return;
  }
  markUsualDose(phrase, lastDose);
  raiseLimitIfWithAdrenaline(phrase, lastDose);
  const isDrugOfLastDose = mayNameDrugOfDose(phrase, lastDose);
  if (isDrugOfLastDose) addDrugToDose(phrase, lastDose);
  const isRouteOfLastDose = phrase.route !== '' && !leadsToDose(position);
  if (isRouteOfLastDose) addRouteToDose(phrase, factsWithRemark.route, lastDose);
  const routeOfNextDose = isRouteOfLastDose ? factsBeforeRemark.route : factsWithRemark.route;
  const isDrugFromDoseBefore = phrase.drug ? isDrugOfLastDose : factsWithRemark.isDrugFromDoseBefore;
  readPeopleAndAdvice(position, { ...factsWithRemark, route: routeOfNextDose, isDrugFromDoseBefore });
}

/** "5 mg/kg 用于肾功能正常者" (for people with normal kidneys) says whom the dose is for, so later words don't change that. */
function markUsualDose(phrase: Phrase, dose: DoseOrder): void {
  if (phrase.startsAfter === 'amount' && phrase.has('usual')) dose.arePeopleNamedAfter = true;
}

/** Patients may get more of a local anaesthetic if it contains adrenaline. */
function raiseLimitIfWithAdrenaline(phrase: Phrase, dose: DoseOrder): void {
  if (phrase.has('withAdrenaline')) dose.withAdrenaline = true;
}

function addRouteToDose(phrase: Phrase, route: string, dose: DoseOrder): void {
  // "5 mg/kg 肌注，必要时静滴" (into a muscle, if necessary into a vein): the dose keeps its own route.
  const isOnlyAlternativeRoute = dose.hasOwnRoute && phrase.has('ifOrWhen', 'ifNeeded');
  if (!isOnlyAlternativeRoute) dose.route = route;
  dose.hasOwnRoute = true;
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

function addDrugToDose(phrase: Phrase, dose: DoseOrder): void {
  // "15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素": the second drug is unknown. Its dose must not be called 对乙酰氨基酚.
  const isUnknownDrug = !phrase.drug && phrase.hasUnclearName && dose.isDrugFromDoseBefore;
  if (!phrase.drug && !isUnknownDrug) return;
  dose.drug = phrase.drug ?? '';
  dose.isDrugCertain = !isUnknownDrug;
  dose.isDrugFromDoseBefore = false;
}

/** True if a drug in the phrase may belong to the dose before it: "30 mL/kg 晶体液", "15 mg/kg（对乙酰氨基酚）". */
function mayNameDrugOfDose(phrase: Phrase, dose: DoseOrder): boolean {
  const isDrugKnown = dose.isDrugCertain && !dose.isDrugFromDoseBefore;
  const isDirectlyAfterDose = phrase.startsAfter === 'amount';
  if (isDirectlyAfterDose) {
    const isDrugNamedBesideDose = dose.phrase.drug !== undefined;
    // Below the title "布洛芬" (ibuprofen), a line may name another drug: "15 mg/kg 对乙酰氨基酚" (paracetamol).
    const mayReplaceDrugOfTitle = !isDrugNamedBesideDose && phrase.describesOnlyDose;
    return !isDrugKnown || mayReplaceDrugOfTitle;
  }
  // Brackets name the drug of a dose only if they contain nothing else, unlike "2.5 mg/kg（先给甲泼尼龙）" (first give…).
  const isOnlyNameInBrackets = phrase.startsAfter === 'openingBracket' && phrase.isOnlyDrugName;
  const mayHaveUnknownDrugBefore = dose.phrase.hasUnclearName && !dose.phrase.beginsWithLabel;
  return isOnlyNameInBrackets && !isDrugKnown && !mayHaveUnknownDrugBefore;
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
  if (phrase.startsAfter === 'amount') return phrase.describesOnlyDose;
  const saysWhomDoseIsFor = phrase.has('meantFor') && !phrase.has('ifOrWhen');
  return phrase.startsAfter === 'comma' && saysWhomDoseIsFor && hasDosePerKg(previousPhrase!);
}

/** Reads whom a dose is for ("儿童", children), or advice for some people ("儿童禁用", forbidden for children). */
function readPeopleAndAdvice(position: Position, factsWithPhrase: DoseFacts): void {
  const { phrase, hasLinesBelow } = position;
  const remark = remarkAt(position);
  const isLabel = phrase.has('colon') || hasLinesBelow;
  const adviceInThisLabel = isLabel ? adviceIn(phrase) : undefined;
  const facts = { ...factsWithPhrase, adviceInLabel: adviceInThisLabel ?? factsWithPhrase.adviceInLabel };
  const adviceOfLabelAbove = remark.isAboutDosesBefore ? factsWithPhrase.adviceInLabel : undefined;
  const advice = adviceIn(remark.advicePhrase) ?? adviceOfLabelAbove ?? adviceImpliedByAge(remark, position);
  if (!advice) {
    readPeopleOfDoses(position, facts, remark);
    return;
  }
  applyAdvice(position, facts, remark, advice);
  position.factsSoFar = factsAfterAdvice(position, facts, remark, advice);
}

/** Reads a remark that only says whom the doses before it or after it are for: "茶碱 5 mg/kg（儿童）" (children). */
function readPeopleOfDoses(position: Position, facts: DoseFacts, remark: Remark): void {
  const { factsSoFar } = position;
  const isForDosesBefore = remark.isAboutDosesBefore && !mayPeopleNeedOtherDose(remark, factsSoFar.lastDose);
  if (isForDosesBefore) giveDosesOnlyToPeople(position, facts, remark);
  const isOnlyForDosesBefore = isForDosesBefore && ordersOfSentence(position).length > 0;
  const { peopleBeforeDose, possiblePeople } = isOnlyForDosesBefore ? factsSoFar : facts;
  position.factsSoFar = { ...facts, peopleBeforeDose, possiblePeople };
}

const adviceIn = (phrase: Phrase | undefined) => ALL_ADVICE.find(kind => phrase?.has(kind));

function applyAdvice(position: Position, facts: DoseFacts, remark: Remark, advice: Advice): void {
  // "儿童剂量不超过成人剂量" (at most the dose of adults) is a limit, which only matters for heavy children.
  const isOnlyLimit = advice === 'doseOfAdults' && remark.firstPhrase.has('limit');
  if (ADVICE_AGAINST_DOSE.includes(advice) && !isOnlyLimit) applyAdviceAgainstDose(position, facts, remark);
  if (advice !== 'doseOfAdults') return;
  const heavyPeople = [...(isOnlyLimit ? remark.firstPhrase.people : []), MAY_EXCEED_ADULT_DOSE];
  excludePeopleFromUsualDose(position, { ...facts, certainPeople: heavyPeople, possiblePeople: heavyPeople });
}

/** True if people may need another dose: "老年人清除慢" (slow breakdown), but not "儿童重症哮喘" (children with asthma). */
function mayPeopleNeedOtherDose({ firstPhrase, phrases }: Remark, lastDose: DoseOrder | undefined): boolean {
  const isMeantForPeople = phrases.some(({ has }) => has('meantFor'));
  const isOnlyPeople = ({ describesOnlyDose, drug, has }: Phrase) =>
    describesOnlyDose && !drug && !has('limit', 'strength');
  if (isMeantForPeople || phrases.every(isOnlyPeople)) return false;
  if (!lastDose) return true;
  // Old people may need another dose. So may newborns, as in "<10 岁" (below 10), unless a remark only names an illness.
  const hasUnclearName = phrases.some(phrase => phrase.hasUnclearName);
  const namesOnlyIllness = phrases.some(({ has }) => has('illness')) && !hasUnclearName;
  const includesNewborns = ({ certainSpan: [from] }: Group) => from === 0;
  return firstPhrase.groups.some(group => isOldOrHeavy(group) || (includesNewborns(group) && !namesOnlyIllness));
}

/** Finds advice in a remark without words like 禁用 (forbidden): "10 岁以下需专科医生决定" (below 10, a specialist decides). */
function adviceImpliedByAge(remark: Remark, position: Position): Advice | undefined {
  const isAboutDosageByAge = isAboutAgeOrWeight(remark) && isAboutDosage(remark, position);
  if (!isAboutDosageByAge || !mayPeopleNeedOtherDose(remark, position.factsSoFar.lastDose)) return undefined;
  return leavesDoseUnchanged(remark) ? 'caution' : 'doseChanged';
}

function isAboutDosage(remark: Remark, position: Position): boolean {
  if (!remark.isAboutDosesBefore) return isReasonForNextDose(remark, position);
  return mentionsDosage(remark) || ordersOfLine(position).some(({ dosePerKg }) => dosePerKg);
}

const mentionsDosage = ({ phrases }: Remark) => phrases.some(phrase => phrase.mentionsDosage);

/** True for "患儿精神差时就诊" (see a doctor if the child is listless), which says nothing about the dose. */
function leavesDoseUnchanged(remark: Remark): boolean {
  const namesCondition = remark.phrases.some(({ has }) => has('illness', 'ifOrWhen'));
  return namesCondition && !mentionsDosage(remark) && remark.firstPhrase.groups.every(isIllChild);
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
function applyAdviceAgainstDose(position: Position, facts: DoseFacts, remark: Remark): void {
  const doseBefore = doseMeantByAdvice(position, remark);
  const drug = drugOfAdvice(position, facts, remark, doseBefore);
  const possiblePeople = peopleOfAdvice(position, facts, remark, doseBefore);
  const factsOfAdvice = { ...facts, drug, possiblePeople };
  const forbidsNamedDrug = remark.advicePhrase?.drug !== undefined;
  const forbidsDoseBefore = !forbidsNamedDrug && (isAboutPatient(remark) || isAboutDoseForEverybody(remark));
  const isSmallerDoseAllowed = remark.phrases.some(({ reducesDose }) => reducesDose);
  if (forbidsDoseBefore) removeDosesBefore(position, factsOfAdvice, doseBefore);
  else excludePeopleFromUsualDose(position, factsOfAdvice, isSmallerDoseAllowed);
}

/** True if a remark is about the dose for everybody: "常规剂量 5 mg/kg 不适合" (the usual dose doesn't fit). */
const isAboutDoseForEverybody = ({ firstPhrase }: Remark) =>
  firstPhrase.startsAfter === 'amount' && !firstPhrase.has('people', 'unknownLetter');

/** Removes the doses before a remark that forbids them. If they are on another line, only their drug is forbidden. */
function removeDosesBefore(position: Position, facts: DoseFacts, doseBefore: DoseOrder | undefined): void {
  const ordersInSentence = ordersOfSentence(position);
  const wrongOrders = ordersInSentence.length > 0 ? ordersInSentence : ordersOfLine(position);
  for (const order of wrongOrders) order.dosePerKg = undefined;
  const isDoseOnOtherLine = wrongOrders.length === 0 && doseBefore !== undefined;
  if (isDoseOnOtherLine) excludePeopleFromUsualDose(position, facts);
}

function drugOfAdvice(position: Position, facts: DoseFacts, remark: Remark, doseBefore?: DoseOrder): string {
  const knownDrug = remark.advicePhrase?.drug || facts.drug || doseBefore?.drug;
  if (knownDrug) return knownDrug;
  return doseBefore || isAboutUnknownDrug(position) ? UNKNOWN_DRUG : '';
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
function peopleOfAdvice(position: Position, facts: DoseFacts, remark: Remark, doseBefore?: DoseOrder): Criteria {
  const { firstPhrase, advicePhrase } = remark;
  // Any patient may bleed, so "出血时禁用多巴胺" (no dopamine in a bleeding) isn't only for those who get the dose before it.
  const hasCondition = firstPhrase.has('illness', 'ifOrWhen', 'effectOfOtherDrug', 'otherDrug');
  if (!advicePhrase?.drug || hasCondition || firstPhrase.people.length > 0) return facts.possiblePeople;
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

/** Returns the facts for the dose after advice like "老年人减量" (less for old people). */
function factsAfterAdvice(position: Position, factsWithRemark: DoseFacts, remark: Remark, advice: Advice): DoseFacts {
  const factsBeforeRemark = position.factsSoFar;
  const receivers = receiversOfNextDose(position, factsWithRemark, remark, advice);
  const factsOnReceivers = receivers === 'peopleBeforeRemark' ? factsBeforeRemark : factsWithRemark;
  // After words like 减量 (less), the next dose may also be for the people before the remark.
  const isAdviceCompleteWithoutDose = remark.advicePhrase !== undefined;
  const factsOnPossibleReceivers = isAdviceCompleteWithoutDose ? factsBeforeRemark : factsWithRemark;
  return {
    ...factsWithRemark,
    ...peopleOf(factsOnReceivers),
    possiblePeople: factsOnPossibleReceivers.possiblePeople,
    isForUnknownPeople: receivers === 'unknown',
    lastAdvice: { advice, factsBefore: factsBeforeRemark },
  };
}

/** Says who gets the dose after advice like "老年人减量" (less for old people): these people, the others or `unknown`. */
function receiversOfNextDose(position: Position, facts: DoseFacts, remark: Remark, advice: Advice) {
  const { factsSoFar } = position;
  const { firstPhrase, phrases, advicePhrase } = remark;
  const nextDose = phrases.find(({ amount }) => amount);
  const isForSamePeople = doSamePeopleGet(nextDose, remark);
  const isBanForIll = advice === 'forbidden' && !isAboutAgeOrWeight(remark);
  if (advice === 'allExcept' || (isBanForIll && !isForSamePeople)) return 'peopleBeforeRemark';
  const isOtherDrugNext = factsSoFar.lastDose && nextDose && namesOtherDrug(nextDose, factsSoFar);
  if (isOtherDrugNext && !nextDose.has('filler', 'otherDrugInstead')) return 'peopleBeforeRemark';
  // "儿童不给负荷量，1 mg/kg/h" (no first dose for children) only forbids a first dose, so the 1 mg/kg/h are for children.
  const forbidsOnlyPeriodOrRoute = advicePhrase?.period || advicePhrase?.namesRoute;
  const isReducedDose = advice === 'doseChanged' && isNextDoseReduced(position, facts);
  if (isForSamePeople || forbidsOnlyPeriodOrRoute || isReducedDose) return 'peopleOfRemark';
  const isAdviceForPeople = firstPhrase.people.length > 0 || factsSoFar.lastAdvice !== undefined;
  return isAdviceForPeople && ADVICE_AGAINST_DOSE.includes(advice) ? 'unknown' : 'peopleOfRemark';
}

/** True if the next dose is the reduced one: the 3 mg/kg of "茶碱 5 mg/kg，老年人减量，3 mg/kg" (less for old people). */
function isNextDoseReduced(position: Position, facts: DoseFacts): boolean {
  const nextDose = phrasesAboutSamePeople(position.phrases, position.phrase).find(({ amount }) => amount);
  if (nextDose?.startsAfter !== 'comma' || !nextDose.describesOnlyDose) return false;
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
  const arePeopleNamedForBothDrugs = advicePhrase !== firstPhrase || firstPhrase.beginsWithLabel;
  if (isOtherDrug && arePeopleNamedForBothDrugs) return true;
  const isExceptionFromBan = nextDose?.startsAfter === 'conjunction' || nextDose?.has('ifNeeded') === true;
  return isExceptionFromBan && !isAboutAgeOrWeight(remark);
}
