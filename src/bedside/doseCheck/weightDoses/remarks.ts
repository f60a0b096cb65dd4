import { isPerTime } from './amounts';
import { isOldOrIll } from './doseFacts';
import { isOneOfSeveralDrugs } from './drugNames';
import type { Advice, DoseFacts, DoseOrder, Position } from './orders';
import { ADVICE_AGAINST_DOSE, excludePeople, hasDosePerKg, isSolution, KINDS_OF_ADVICE, mayBeSameDrug } from './orders';
import { narrowToAll } from './patient';
import { type Group, isIllChild, isOldOrHeavy, isPatientSelf, MAY_EXCEED_ADULT_DOSE } from './people';
import { type Phrase, phrasesAboutSamePeople } from './phrases';

/** Reads a phrase without an amount. It may describe the last dose ("口服", by mouth) or name people ("儿童", children). */
export function readRemark(position: Position, factsWithPhrase: DoseFacts): void {
  const { lastDose } = position.factsSoFar;
  markDividedDoses(position, factsWithPhrase.drug);
  readPeople(position, lastDose ? addRemarkToDose(position, lastDose, factsWithPhrase) : factsWithPhrase);
}

/** If a phrase after a dose names a drug or a route, adds them to the dose. Returns the facts for the next dose. */
function addRemarkToDose(position: Position, lastDose: DoseOrder, factsWithPhrase: DoseFacts): DoseFacts {
  const { phrase, factsSoFar } = position;
  const saysWhomDoseIsFor = phrase.startsAfter === 'amount' && phrase.has('usual');
  if (saysWhomDoseIsFor) lastDose.arePeopleNamedAfter = true;
  if (phrase.has('withAdrenaline')) lastDose.withAdrenaline = true;
  const isDrugNamedAfterDose = addDrugNamedAfterDose(lastDose, phrase) || factsWithPhrase.isDrugNamedAfterDose;
  const factsForNextDose = { ...factsWithPhrase, isDrugNamedAfterDose };
  const isRouteOfNextDose = leadsToDose(position);
  if (phrase.route === '' || isRouteOfNextDose) return factsForNextDose;
  const isOnlyAlternativeRoute = lastDose.hasOwnRoute && phrase.has('ifOrWhen', 'ifNeeded');
  if (!isOnlyAlternativeRoute) lastDose.route = factsWithPhrase.route;
  lastDose.hasOwnRoute = true;
  const routeBeforeLastDose = factsSoFar.route;
  return { ...factsForNextDose, route: routeBeforeLastDose };
}

/** Marks doses that are given in several parts, because they may be for a whole day: "40 mg/kg，分 3 次" (in 3 parts). */
function markDividedDoses({ answer, ordersBeforeSentence, factsSoFar, phrase }: Position, drug: string): void {
  const lastOrder = answer.orders.at(-1);
  const isSameDrug = lastOrder && (lastOrder.drug === drug || isOneOfSeveralDrugs(lastOrder.drug, drug));
  const isNewSentence = answer.orders.length === ordersBeforeSentence;
  const doseBefore = factsSoFar.lastDose ?? (isSameDrug && isNewSentence ? lastOrder : undefined);
  if (doseBefore) {
    const isDosePerDay = phrase.startsAfter !== 'comma' && isPerTime(phrase.period);
    if (phrase.has('divided') || isDosePerDay) divideDose(doseBefore, phrase);
  } else if (dividesAllDoses(phrase)) {
    const ordersWithoutPeriod = answer.orders.filter(({ dosePerKg }) => dosePerKg && !dosePerKg.period);
    for (const order of ordersWithoutPeriod) divideDose(order, phrase);
  }
}

function divideDose(order: DoseOrder, phrase: Phrase): void {
  // "每日总量" (total of a day) makes this a daily dose. "分 3 次" (in 3 parts) is unclear, so the dose is removed.
  const isTotalOfDay = phrase.period === '日' && phrase.mentionsDosage && !phrase.has('frequency', 'limit');
  const { dosePerKg } = order;
  if (dosePerKg && !dosePerKg.period) order.dosePerKg = isTotalOfDay ? { ...dosePerKg, period: '日' } : undefined;
  order.isDivided = true;
}

/** True for a note on all doses above: "以上为每日总量" (for a day), "以上分 3 次服用" (in three parts). */
function dividesAllDoses({ has, period, mentionsDosage }: Phrase): boolean {
  const isTotalOfDay = isPerTime(period) && mentionsDosage && !has('frequency');
  return has('meantFor') && (has('divided') || isTotalOfDay);
}

/** Reads the name of a drug after its dose: "30 mL/kg 晶体液", "15 mg/kg（对乙酰氨基酚）". Returns true if a name is found. */
function addDrugNamedAfterDose(order: DoseOrder, phrase: Phrase): boolean {
  const { startsAfter, drug, hasOnlyDoseWords, isOnlyDrugName, hasUnclearName } = phrase;
  const isDirectlyAfterDose = startsAfter === 'amount';
  const mayHaveUnknownDrugBefore = order.phrase.hasUnclearName && !order.phrase.isLabelled;
  // "2.5 mg/kg（先给甲泼尼龙）" (first give...) says more than a name, so 甲泼尼龙 isn't the drug of this dose.
  const isDrugInBrackets = startsAfter === 'openingBracket' && isOnlyDrugName && !mayHaveUnknownDrugBefore;
  if (!isDirectlyAfterDose && !isDrugInBrackets) return false;
  const isNameBeforeForEarlierDose = isDirectlyAfterDose && hasOnlyDoseWords && !order.phrase.drug;
  const isDrugNamedBefore = order.isDrugCertain && !order.isDrugNamedAfterDose;
  if (isDrugNamedBefore && !isNameBeforeForEarlierDose) return false;
  // "15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素": the second drug is unknown. Its dose must not be called 对乙酰氨基酚.
  const isUnknownDrug = !drug && hasUnclearName && order.isDrugNamedAfterDose;
  if (!drug && !isUnknownDrug) return false;
  order.drug = drug ?? '';
  order.isDrugCertain = !isUnknownDrug;
  order.isDrugNamedAfterDose = false;
  return !isUnknownDrug;
}

/** True if another dose follows in the sentence: 气管内 (trachea) in "0.01 mg/kg，气管内（0.1 mg/kg）" is for 0.1 mg/kg. */
function leadsToDose({ phrase, phrases, phraseIndex }: Position): boolean {
  if (phrase.startsAfter === 'amount') return false;
  const next = phrases.slice(phraseIndex + 1).find(other => other.startsAfter === 'sentenceEnd' || hasDosePerKg(other));
  return next !== undefined && next.startsAfter !== 'sentenceEnd';
}

type Remark = {
  phrase: Phrase;
  relatedPhrases: readonly Phrase[];
  advicePhrase?: Phrase;
  advice?: Advice;
  isAboutPatient: boolean;
  isAboutAgeOrWeight: boolean;
  isAboutDosesBefore: boolean;
  isReducedDoseNext: boolean;
};

const isAgeOrWeight = (group: Group) => !['conditionOfPatient', 'conditionOfOthers', 'patient'].includes(group.kind);

function describeRemark(position: Position, factsWithPhrase: DoseFacts): Remark {
  const { phrase, phrases, phraseIndex } = position;
  const mayContinueInNextPhrases = phrase.people.length > 0 && !isDirectlyAfterDose(position);
  const relatedPhrases = mayContinueInNextPhrases ? phrasesAboutSamePeople(phrases, phraseIndex) : [phrase];
  const advicePhrase = findAdvicePhrase(phrase, relatedPhrases);
  const isAboutDosesBefore = isRemarkOnDosesBefore(position, relatedPhrases);
  const adviceInPhrase = KINDS_OF_ADVICE.find(kind => advicePhrase?.has(kind));
  const statedAdvice = adviceInPhrase ?? (isAboutDosesBefore ? factsWithPhrase.adviceInLabel : undefined);
  const isAboutPatient = phrase.people.some(isPatientSelf);
  const isAboutAgeOrWeight = phrase.groups.some(isAgeOrWeight);
  const isReducedDoseNext = statedAdvice === 'doseChanged' && isNextDoseReduced(position, factsWithPhrase);
  const topic = { isAboutPatient, isAboutAgeOrWeight, isAboutDosesBefore, isReducedDoseNext };
  const remark = { phrase, relatedPhrases, advicePhrase, ...topic };
  return { ...remark, advice: statedAdvice ?? impliedAdvice(remark, position) };
}

/** Finds the phrase with the advice. A remark that names no people can only forbid or change a dose. */
function findAdvicePhrase({ people }: Phrase, relatedPhrases: readonly Phrase[]): Phrase | undefined {
  const possibleAdvice = people.length > 0 ? KINDS_OF_ADVICE : ADVICE_AGAINST_DOSE;
  const advicePhrase = relatedPhrases.find(phrase => phrase.has(...possibleAdvice));
  if (!advicePhrase) return undefined;
  // In "儿童，布洛芬 10 mg/kg，头孢曲松禁用" only 头孢曲松 is forbidden. The children (儿童) still get their 布洛芬.
  const isAfterDose = relatedPhrases.slice(0, relatedPhrases.indexOf(advicePhrase)).some(hasDosePerKg);
  const namesOtherTopic = advicePhrase.has('drug', 'illness', 'effectOfOtherDrug', 'unknownLetter');
  return isAfterDose && namesOtherTopic ? undefined : advicePhrase;
}

/** True if the people of earlier doses are only mentioned now: "以上为儿童剂量" (these are doses for children). */
function isRemarkOnDosesBefore(position: Position, relatedPhrases: readonly Phrase[]): boolean {
  const { answer, hasLinesBelow, phrase } = position;
  const isNoteOnDoses = phrase.has('meantFor') && !phrase.has('ifOrWhen') && !phrase.amount;
  const leadsToAmount = relatedPhrases.some(({ amount, has }) => amount && !(isNoteOnDoses && has('limit')));
  return phrase.people.length > 0 && !hasLinesBelow && answer.orders.length > 0 && !leadsToAmount;
}

/** True if the reduced dose follows the usual one: "茶碱 5 mg/kg，老年人减量，3 mg/kg" (less for old people). */
function isNextDoseReduced(position: Position, factsWithPhrase: DoseFacts): boolean {
  const { answer, lineIndex, phrases, phraseIndex } = position;
  const next = phrasesAboutSamePeople(phrases, phraseIndex).find(({ amount }) => amount);
  if (next?.startsAfter !== 'comma' || !next.hasOnlyDoseWords) return false;
  if (next.has('usual', 'nextStep', 'frequency')) return false;
  const dosesOfLine = answer.orders.filter(order => order.lineIndex === lineIndex && order.phrase.amount);
  return dosesOfLine.some(order => mayBeSameDrug(order, factsWithPhrase));
}

/** True if a dose and its people stand side by side: "10 mg/kg 12 岁以下，8 mg/kg" (below 12 years). */
function isDirectlyAfterDose({ phrase, previousPhrase }: Position): boolean {
  if (phrase.startsAfter === 'amount') return phrase.hasOnlyDoseWords;
  const saysWhomDoseIsFor = phrase.has('meantFor') && !phrase.has('ifOrWhen');
  return phrase.startsAfter === 'comma' && saysWhomDoseIsFor && hasDosePerKg(previousPhrase!);
}

function readPeople(position: Position, factsWithPhrase: DoseFacts): void {
  const { factsSoFar, hasLinesBelow, answer, ordersBeforeSentence } = position;
  const remark = describeRemark(position, factsWithPhrase);
  const { phrase, advice } = remark;
  const isLabel = phrase.has('colon') || hasLinesBelow;
  const adviceInThisLabel = isLabel ? KINDS_OF_ADVICE.find(kind => phrase.has(kind)) : undefined;
  const adviceInLabel = adviceInThisLabel ?? factsWithPhrase.adviceInLabel;
  if (advice) {
    applyAdvice(position, factsWithPhrase, remark, advice);
    position.factsSoFar = { ...factsAfterAdvice(factsSoFar, factsWithPhrase, remark, advice), adviceInLabel };
    return;
  }
  const saysWhomDosesBeforeAreFor = remark.isAboutDosesBefore && onlySaysWhomDoseIsFor(remark, factsSoFar.lastDose);
  if (saysWhomDosesBeforeAreFor) giveDosesOnlyToPeople(position, factsWithPhrase, remark);
  const arePeopleOnlyForDosesBefore = saysWhomDosesBeforeAreFor && answer.orders.length > ordersBeforeSentence;
  const { peopleBeforeDose, possiblePeople } = arePeopleOnlyForDosesBefore ? factsSoFar : factsWithPhrase;
  position.factsSoFar = { ...factsWithPhrase, peopleBeforeDose, possiblePeople, adviceInLabel };
}

function applyAdvice(position: Position, factsWithPhrase: DoseFacts, remark: Remark, advice: Advice): void {
  // "儿童剂量不超过成人剂量" (at most the dose of adults) is a limit, which only matters for heavy children.
  const isLimitedToAdultDose = advice === 'doseOfAdults' && remark.phrase.has('limit');
  if (ADVICE_AGAINST_DOSE.includes(advice) && !isLimitedToAdultDose) withholdDoses(position, factsWithPhrase, remark);
  if (advice === 'doseOfAdults') {
    const heavyPeople = [...(isLimitedToAdultDose ? remark.phrase.people : []), MAY_EXCEED_ADULT_DOSE];
    excludePeople(position, { ...factsWithPhrase, certainPeople: heavyPeople, possiblePeople: heavyPeople });
  }
}

/** True if a remark only says whom the dose is for: "茶碱 5 mg/kg，儿童重症哮喘发作伴感染" (children with severe asthma). */
function onlySaysWhomDoseIsFor({ phrase, relatedPhrases }: Remark, lastDose: DoseOrder | undefined): boolean {
  const isMeantFor = relatedPhrases.some(({ has }) => has('meantFor'));
  const namesOnlyPeople = relatedPhrases.every(
    ({ hasOnlyDoseWords, drug, has }) => hasOnlyDoseWords && !drug && !has('limit', 'strength'),
  );
  if (isMeantFor || namesOnlyPeople) return true;
  // "老年" (old) in a remark may mean a smaller dose. So may "<10 岁" (years), unless the remark names an illness.
  const hasUnclearName = relatedPhrases.some(related => related.hasUnclearName);
  const namesIllness = relatedPhrases.some(({ has }) => has('illness')) && !hasUnclearName;
  const includesNewborns = ({ certainSpan: [from] }: Group) => from === 0;
  const mayNeedSmallerDose = (group: Group) => isOldOrHeavy(group) || (includesNewborns(group) && !namesIllness);
  return lastDose !== undefined && !phrase.groups.some(mayNeedSmallerDose);
}

/** Judges a remark without a word like 禁用 (forbidden) or 减量 (less): "10 岁以下需专科医生决定" (a specialist decides). */
function impliedAdvice(remark: Remark, position: Position): Advice | undefined {
  if (!impliesOtherDose(remark, position)) return undefined;
  const { phrase, relatedPhrases } = remark;
  // "患儿精神差时就诊" (see a doctor if the child is listless) says nothing about the dose.
  const namesCondition = relatedPhrases.some(({ has }) => has('illness', 'ifOrWhen'));
  const mentionsDosage = relatedPhrases.some(related => related.mentionsDosage);
  const isAdviceOnIllness = namesCondition && !mentionsDosage && phrase.groups.every(isIllChild);
  return isAdviceOnIllness ? 'caution' : 'doseChanged';
}

/** True if people may need another dose than the usual one: "茶碱（老年人清除慢）5 mg/kg" (slow breakdown in old people). */
function impliesOtherDose(remark: Remark, position: Position): boolean {
  const { answer, lineIndex, openBrackets, factsSoFar } = position;
  const { phrase, relatedPhrases, isAboutAgeOrWeight, isAboutDosesBefore } = remark;
  if (!isAboutAgeOrWeight || onlySaysWhomDoseIsFor(remark, factsSoFar.lastDose)) return false;
  if (isAboutDosesBefore) {
    const hasDoseOnLine = answer.orders.some(order => order.dosePerKg && order.lineIndex === lineIndex);
    return hasDoseOnLine || relatedPhrases.some(({ mentionsDosage }) => mentionsDosage);
  }
  const isInBracketsBeforeDose = openBrackets.length > 0 && !relatedPhrases.some(({ amount }) => amount);
  // Unknown words like 清除慢 (slow breakdown) may explain another dose. "（老年肺炎）" (old, pneumonia) has only known words.
  const hasUnknownWordsOnOldPeople = phrase.hasUnclearName && phrase.groups.every(isOldOrHeavy);
  return isInBracketsBeforeDose && hasUnknownWordsOnOldPeople;
}

/** Stands for a drug with an unknown name, which never counts as the same drug as a known one. */
const UNKNOWN_DRUG = '?';
const DISSOLVES_DRUGS = /盐水|葡萄糖|氯化钠|^[GN]S$/;

/** Excludes the people of a remark from the doses before it: "茶碱 5 mg/kg，老年人减半" (half for old people). */
function withholdDoses(position: Position, factsWithPhrase: DoseFacts, remark: Remark): void {
  const { phrase, relatedPhrases, advicePhrase, isAboutPatient } = remark;
  const forbiddenDrug = advicePhrase?.drug;
  const doseBefore = doseOfBan(position, isAboutPatient);
  const isAboutDoseItself = phrase.startsAfter === 'amount' && !phrase.has('people', 'unknownLetter');
  const isDoseWithdrawn = !forbiddenDrug && (isAboutPatient || isAboutDoseItself);
  if (isDoseWithdrawn) {
    const hasRemovedDoses = removeDosesBefore(position);
    if (hasRemovedDoses || !doseBefore) return;
  }
  const unknownDrug = doseBefore || isAboutUnknownDrug(position) ? UNKNOWN_DRUG : '';
  const drug = forbiddenDrug ?? (factsWithPhrase.drug || doseBefore?.drug || unknownDrug);
  const { possiblePeople } = forbiddenDrug ? peopleOfBan(position, factsWithPhrase, doseBefore) : factsWithPhrase;
  const isReduction = !isDoseWithdrawn && relatedPhrases.some(({ reducesDose }) => reducesDose);
  excludePeople(position, { ...factsWithPhrase, possiblePeople, drug }, isReduction);
}

function removeDosesBefore({ answer, ordersBeforeSentence, lineIndex }: Position): boolean {
  const ordersOfSentence = answer.orders.slice(ordersBeforeSentence);
  const ordersOfLine = answer.orders.filter(order => order.lineIndex === lineIndex);
  const removedOrders = ordersOfSentence.length > 0 ? ordersOfSentence : ordersOfLine;
  for (const order of removedOrders) order.dosePerKg = undefined;
  return removedOrders.length > 0;
}

function doseOfBan(position: Position, isAboutPatient: boolean): DoseOrder | undefined {
  const { answer, lineIndex, hasLinesBelow, phrase } = position;
  // "本例不宜使用" (not for this patient) may mean a dose on another line. "铁剂：本例禁用" (iron) doesn't: it names its drug.
  const mayBeOnOtherLine = isAboutPatient && !hasLinesBelow && !phrase.hasUnclearName;
  const possibleOrders = answer.orders.filter(order => mayBeOnOtherLine || order.lineIndex === lineIndex);
  const doses = possibleOrders.filter(({ phrase: { amount } }) => amount);
  const isOnlySolvent = (order: DoseOrder) => isSolution(order) && DISSOLVES_DRUGS.test(order.drug);
  return doses.findLast(order => !isOnlySolvent(order)) ?? doses.at(-1);
}

/** Returns everybody whom a ban may be for. A second ban is for the same people: "65 岁以上：茶碱禁用；多巴胺禁用" (forbidden). */
function peopleOfBan(position: Position, factsWithPhrase: DoseFacts, doseBefore?: DoseOrder): DoseFacts {
  const { answer, lineIndex, phrase } = position;
  const hasCondition = phrase.has('illness', 'ifOrWhen', 'effectOfOtherDrug', 'otherDrug');
  if (hasCondition || phrase.people.length > 0) return factsWithPhrase;
  const orderBefore = doseBefore ?? answer.orders.findLast(order => order.lineIndex === lineIndex);
  return orderBefore ?? { ...factsWithPhrase, possiblePeople: factsWithPhrase.certainPeople };
}

/** True below a title with an unregistered name and its dose, such as "铁剂" (iron): "儿童减量" (less for children). */
function isAboutUnknownDrug({ answer, titleIndex }: Position): boolean {
  if (titleIndex === undefined) return false;
  const dosesBelowTitle = answer.orders.filter(({ lineIndex, phrase }) => lineIndex > titleIndex && phrase.amount);
  // A title isn't the name of a drug if all doses below it name people: "特殊人群" (special groups).
  const isDoseForEverybody = dosesBelowTitle.some(({ phrase }) => phrase.people.length === 0);
  return isDoseForEverybody && dosesBelowTitle.every(({ drug }) => drug === '');
}

/** Gives the doses before a remark only to the people whom the remark names: "茶碱 5 mg/kg（儿童）" (children). */
function giveDosesOnlyToPeople(position: Position, factsWithPhrase: DoseFacts, remark: Remark): void {
  const { factsFromTitles, openBrackets, factsSoFar } = position;
  const { phrase, isAboutPatient } = remark;
  const isForOthers = (order: DoseOrder) => {
    // A dose that names no people has the same list as the title, so `!==` finds the doses that name people.
    const namesOwnPeople = order.peopleBeforeDose !== factsFromTitles.certainPeople || order.arePeopleNamedAfter;
    return isAboutPatient || namesOwnPeople || isBesideException(position, order);
  };
  const isBesideLastDose = openBrackets.length > 0 || phrase.startsAfter === 'amount';
  for (const order of ordersMeantByRemark(position, factsWithPhrase, remark)) {
    const isDirectlyBeforeRemark = order === factsSoFar.lastDose && isBesideLastDose;
    if (!isDirectlyBeforeRemark && isForOthers(order)) continue;
    const peopleSoFar = order.arePeopleNamedAfter ? order.certainPeople : order.peopleBeforeDose;
    order.certainPeople = narrowToAll(peopleSoFar, phrase.people);
    if (isDirectlyBeforeRemark) order.possiblePeople = [...order.possiblePeople, ...phrase.people];
    order.arePeopleNamedAfter = true;
  }
}

/** Returns all doses of the sentence: "用于婴幼儿" (for infants) after "茶碱 5 mg/kg，多巴胺 1 mg/kg" is about both doses. */
function ordersMeantByRemark(position: Position, factsWithPhrase: DoseFacts, remark: Remark): DoseOrder[] {
  const { answer, lineIndex, ordersBeforeSentence } = position;
  const ordersOfSentence = answer.orders.slice(ordersBeforeSentence);
  const isNewSentenceOnAge = ordersOfSentence.length === 0 && remark.isAboutAgeOrWeight;
  if (!isNewSentenceOnAge) return ordersOfSentence;
  return answer.orders.filter(order => mayBeSameDrug(order, factsWithPhrase) || order.lineIndex === lineIndex);
}

/** True for the usual dose beside a dose for old or ill people: the 5 mg/kg of "茶碱 5 mg/kg，3 mg/kg（老年人）" (old). */
function isBesideException(position: Position, order: DoseOrder): boolean {
  const { phrase, openBrackets, factsSoFar } = position;
  const { lastDose } = factsSoFar;
  const isLastDoseForOldOrIll = openBrackets.length > 0 && phrase.groups.every(isOldOrIll);
  if (!lastDose || !isLastDoseForOldOrIll) return false;
  // "负荷 5 mg/kg，维持 3 mg/kg（老年人）" (first dose, maintenance) are two steps of one treatment. Both are for old people.
  const isStepOfTreatment = ({ phrase: { period, has } }: DoseOrder) => period || has('filler', 'nextStep', 'illness');
  if (lastDose.phrase.drug || isStepOfTreatment(lastDose) || isStepOfTreatment(order)) return false;
  return lastDose.dosePerKg?.period === order.dosePerKg?.period;
}

/** Returns the facts for the next dose after advice like a ban. The next dose may be for the same people or for others. */
function factsAfterAdvice(before: DoseFacts, factsWithPhrase: DoseFacts, remark: Remark, advice: Advice): DoseFacts {
  const { phrase, advicePhrase, isReducedDoseNext } = remark;
  const isForOthers = isNextDoseForOthers(before, remark, advice);
  // "儿童不给负荷量，1 mg/kg/h" (no first dose for children) forbids only the first dose. The children get the next one.
  const forbidsOnlyPeriodOrRoute = advicePhrase?.period || advicePhrase?.namesRoute;
  const isForSamePeople = isNextDoseForSamePeople(remark) || forbidsOnlyPeriodOrRoute || isReducedDoseNext;
  const isAdviceForPeople = phrase.people.length > 0 || before.lastAdvice !== undefined;
  const isDoseWithheld = ADVICE_AGAINST_DOSE.includes(advice) && isAdviceForPeople;
  const isForUnknownPeople = isDoseWithheld && !isForSamePeople && !isForOthers;
  const { certainPeople, peopleBeforeDose } = isForOthers ? before : factsWithPhrase;
  const isAdviceOnlyImplied = !advicePhrase;
  const { possiblePeople } = isAdviceOnlyImplied ? factsWithPhrase : before;
  const people = { certainPeople, peopleBeforeDose, possiblePeople, isForUnknownPeople };
  return { ...factsWithPhrase, ...people, lastAdvice: { advice, factsBefore: before } };
}

const nextAmountPhrase = ({ relatedPhrases }: Remark) => relatedPhrases.find(({ amount }) => amount);

/** True if people who are named with a ban get the next dose: "透析避免，必要时 5 mg/kg" (not in dialysis; if necessary). */
function isNextDoseForSamePeople(remark: Remark): boolean {
  const { phrase, advicePhrase, isAboutPatient, isAboutAgeOrWeight } = remark;
  const nextDose = nextAmountPhrase(remark);
  const forbiddenDrug = advicePhrase?.drug;
  const nextDrug = nextDose?.drug;
  const isOtherDrug = forbiddenDrug && nextDrug && !mayBeSameDrug({ drug: nextDrug }, { drug: forbiddenDrug });
  // "肾功能不全者：茶碱禁用，多巴胺 1 mg/kg": the label before the colon (weak kidneys) is for both drugs.
  const arePeopleNamedBeforeBan = advicePhrase !== phrase || phrase.isLabelled;
  if (isAboutPatient || (isOtherDrug && arePeopleNamedBeforeBan)) return true;
  const isExceptionFromBan = nextDose?.startsAfter === 'conjunction' || nextDose?.has('ifNeeded') === true;
  return isExceptionFromBan && !isAboutAgeOrWeight;
}

/** True if the next dose is for everybody else: "孕妇禁用，5 mg/kg" (not for pregnant women). */
function isNextDoseForOthers(factsSoFar: DoseFacts, remark: Remark, advice: Advice): boolean {
  const isBanForIll = advice === 'forbidden' && !remark.isAboutAgeOrWeight && !isNextDoseForSamePeople(remark);
  if (advice === 'allExcept' || isBanForIll) return true;
  const nextDose = nextAmountPhrase(remark);
  if (!factsSoFar.lastDose || !nextDose?.drug || nextDose.has('filler', 'otherDrugInstead')) return false;
  return !mayBeSameDrug({ drug: nextDose.drug }, factsSoFar);
}
