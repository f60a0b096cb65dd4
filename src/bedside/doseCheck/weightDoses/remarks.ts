import { isPerTime } from './amounts';
import { isOldOrIll } from './doseFacts';
import { isOneOfSeveralDrugs } from './drugNames';
import type { Advice, DoseFacts, DoseOrder, ReadingPosition } from './orders';
import { ADVICE_AGAINST_DOSE, addOrder, hasDosePerKg, isSolution, KINDS_OF_ADVICE, mayBeSameDrug } from './orders';
import { narrowPeople } from './patient';
import {
  type Group,
  isIllChild,
  isOldOrHeavy,
  isPatientSelf,
  MAY_EXCEED_ADULT_DOSE,
  type PeopleCriteria,
} from './people';
import { type Phrase, phrasesAboutSamePeople } from './phrases';

/** Reads a phrase without an amount. It may describe the last dose ("口服", by mouth) or name people ("儿童", children). */
export function readRemark(position: ReadingPosition, factsWithPhrase: DoseFacts): void {
  const { lastDose } = position.factsSoFar;
  readDivision(position, factsWithPhrase);
  readPeople(position, lastDose ? readRemarkOnDose(position, lastDose, factsWithPhrase) : factsWithPhrase);
}

/** If a phrase after a dose names a drug or a route, adds them to the dose. Returns the scope for the next words. */
function readRemarkOnDose(position: ReadingPosition, lastDose: DoseOrder, factsWithPhrase: DoseFacts): DoseFacts {
  const { phrase, factsSoFar } = position;
  // "用于肾功能正常者" (for people with normal kidneys) after a dose says whom this dose is for.
  if (phrase.startsAfter === 'amount' && phrase.has('usual')) lastDose.arePeopleNamedAfter = true;
  if (phrase.has('withAdrenaline')) lastDose.withAdrenaline = true;
  const namesDrugOfDose = readNameAfterDose(lastDose, phrase);
  const nextScope = {
    ...factsWithPhrase,
    isDrugNamedAfterDose: namesDrugOfDose || factsWithPhrase.isDrugNamedAfterDose,
  };
  if (phrase.route === '' || leadsToDose(position)) return nextScope;
  // "5 mg/kg 肌注，必要时静滴" (into a muscle, if necessary into a vein): the dose keeps its own route.
  const isOnlyAlternative = lastDose.hasOwnRoute && phrase.has('ifOrWhen', 'ifNeeded');
  if (!isOnlyAlternative) lastDose.route = factsWithPhrase.route;
  lastDose.hasOwnRoute = true;
  // A route after a dose doesn't count for the next dose.
  return { ...nextScope, route: factsSoFar.route };
}

/** Marks doses that are given in several parts, because they may be for a whole day: "40 mg/kg，分 3 次" (in 3 parts). */
function readDivision(
  { answer, ordersBeforeSentence, factsSoFar, phrase }: ReadingPosition,
  { drug }: DoseFacts,
): void {
  const lastOrder = answer.orders.at(-1);
  const isSameDrug = lastOrder && (lastOrder.drug === drug || isOneOfSeveralDrugs(lastOrder.drug, drug));
  const isNewSentence = answer.orders.length === ordersBeforeSentence;
  const meantOrder = factsSoFar.lastDose ?? (isSameDrug && isNewSentence ? lastOrder : undefined);
  if (meantOrder) {
    const isDivided = phrase.has('divided') || (phrase.startsAfter !== 'comma' && isPerTime(phrase.period));
    if (isDivided) divideDose(meantOrder, phrase);
  } else if (dividesAllDoses(phrase)) {
    const ordersWithoutPeriod = answer.orders.filter(({ dosePerKg }) => dosePerKg && !dosePerKg.period);
    for (const order of ordersWithoutPeriod) divideDose(order, phrase);
  }
}

function divideDose(order: DoseOrder, phrase: Phrase): void {
  // "每日总量" (total of a day) makes this a daily dose. "分 3 次" (in 3 parts) is unclear, so the dose is removed.
  const isTotalOfDay = phrase.period === '日' && phrase.mentionsDosage && !phrase.has('frequency', 'limit');
  if (order.dosePerKg && !order.dosePerKg.period)
    order.dosePerKg = isTotalOfDay ? { ...order.dosePerKg, period: '日' } : undefined;
  order.isDivided = true;
}

/** True for a note on all doses above: "以上为每日总量" (for a day), "以上分 3 次服用" (in three parts). */
function dividesAllDoses({ has, period, mentionsDosage }: Phrase): boolean {
  // "以上剂量每日给药 3 次" (three times a day) is excluded, because the whole dose is given each time.
  const isTotalOfDay = isPerTime(period) && mentionsDosage && !has('frequency');
  return has('meantFor') && (has('divided') || isTotalOfDay);
}

/** Reads the name of a drug after its dose: "30 mL/kg 晶体液", "15 mg/kg（对乙酰氨基酚）". Returns true if a name is found. */
function readNameAfterDose(order: DoseOrder, phrase: Phrase): boolean {
  const { startsAfter, drug, hasOnlyDoseWords, isOnlyName, hasUnclearName } = phrase;
  // An unknown word before a dose may be its drug: ATG in "ATG 2.5 mg/kg（甲泼尼龙）". A label like "止惊：" (for fits) isn't.
  const mayHaveNameBefore = order.phrase.hasUnclearName && !order.phrase.isLabelled;
  // "2.5 mg/kg（先给甲泼尼龙）" (first give...) says more than a name, so 甲泼尼龙 isn't the drug of this dose.
  const isNameInBrackets = startsAfter === 'openingBracket' && isOnlyName && !mayHaveNameBefore;
  if (startsAfter !== 'amount' && !isNameInBrackets) return false;

  // In "对乙酰氨基酚 15 mg/kg，10 mg/kg 布洛芬" the first name belongs to the first dose only.
  const replacesEarlierName = startsAfter === 'amount' && hasOnlyDoseWords && !order.phrase.drug;
  const hasEarlierName = order.isDrugCertain && !order.isDrugNamedAfterDose;
  if (hasEarlierName && !replacesEarlierName) return false;
  // "15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素": the second drug is unknown. Its dose must not be called 对乙酰氨基酚.
  const isUnknownDrug = !drug && hasUnclearName && order.isDrugNamedAfterDose;
  if (!drug && !isUnknownDrug) return false;
  order.drug = drug ?? '';
  order.isDrugCertain = !isUnknownDrug;
  order.isDrugNamedAfterDose = false;
  return !isUnknownDrug;
}

/** True if another dose follows in the sentence: 气管内 (trachea) in "0.01 mg/kg，气管内（0.1 mg/kg）" is for 0.1 mg/kg. */
function leadsToDose({ phrase, phrases, phraseIndex }: ReadingPosition): boolean {
  if (phrase.startsAfter === 'amount') return false;
  const next = phrases.slice(phraseIndex + 1).find(other => other.startsAfter === 'sentenceEnd' || hasDosePerKg(other));
  return next !== undefined && next.startsAfter !== 'sentenceEnd';
}

type Remark = {
  phrase: Phrase;
  /** This phrase and the next ones about the same people: "老年患者，剂量减半" (old patients, half the dose). */
  relatedPhrases: readonly Phrase[];
  advicePhrase?: Phrase;
  advice?: Advice;
  isAboutPatient: boolean;
  /** True for people of an age or a weight: "儿童" (children), "<20 kg". People with an illness are excluded. */
  isAboutAge: boolean;
  isAfterDoses: boolean;
  /** True if the reduced dose follows: "老年人减量，3 mg/kg" (less for old people). */
  hasReducedDose: boolean;
};

const isAgeOrWeight = ({ kind }: Group) =>
  kind !== 'conditionOfPatient' && kind !== 'patient' && kind !== 'conditionOfOthers';

function remarkAt(position: ReadingPosition, factsWithPhrase: DoseFacts): Remark {
  const { phrase, phrases, phraseIndex } = position;
  const mayContinue = phrase.people.length > 0 && !isDirectlyAfterDose(position);
  const relatedPhrases = mayContinue ? phrasesAboutSamePeople(phrases, phraseIndex) : [phrase];
  const advicePhrase = findAdvicePhrase(phrase, relatedPhrases);
  const isAfterDoses = areDosesBeforeMeant(position, relatedPhrases);
  const ownAdvice = KINDS_OF_ADVICE.find(advice => advicePhrase?.has(advice));
  const statedAdvice = ownAdvice ?? (isAfterDoses ? factsWithPhrase.adviceInLabel : undefined);
  const isAboutPatient = phrase.people.some(isPatientSelf);
  const isAboutAge = phrase.people.flat(2).some(isAgeOrWeight);
  const hasReducedDose = statedAdvice === 'doseChanged' && isReducedDoseNext(position, factsWithPhrase);
  const remark = { phrase, relatedPhrases, advicePhrase, isAboutPatient, isAboutAge, isAfterDoses, hasReducedDose };
  return { ...remark, advice: statedAdvice ?? impliedAdvice(remark, position) };
}

function findAdvicePhrase({ people }: Phrase, relatedPhrases: readonly Phrase[]): Phrase | undefined {
  const possibleKinds = people.length > 0 ? KINDS_OF_ADVICE : ADVICE_AGAINST_DOSE;
  const advicePhrase = relatedPhrases.find(phrase => phrase.has(...possibleKinds));
  if (!advicePhrase) return undefined;
  // In "儿童，布洛芬 10 mg/kg，头孢曲松禁用" only 头孢曲松 is forbidden. The children (儿童) still get their 布洛芬.
  const isAfterDose = relatedPhrases.slice(0, relatedPhrases.indexOf(advicePhrase)).some(hasDosePerKg);
  const hasOwnSubject = advicePhrase.has('drug', 'illness', 'effectOfOtherDrug', 'unknownLetter');
  return isAfterDose && hasOwnSubject ? undefined : advicePhrase;
}

/** True if people are named after the doses that are for them: "以上为儿童剂量" (these are doses for children). */
function areDosesBeforeMeant(position: ReadingPosition, relatedPhrases: readonly Phrase[]): boolean {
  const { answer, hasLinesBelow, phrase } = position;
  // "以上为儿童剂量，最大 400 mg" (these are doses for children; at most) is a note on the doses above, with a limit.
  const isNoteOnDoses = phrase.has('meantFor') && !phrase.has('ifOrWhen') && !phrase.amount;
  const leadsToAmount = relatedPhrases.some(({ amount, has }) => amount && !(isNoteOnDoses && has('limit')));
  return phrase.people.length > 0 && !hasLinesBelow && answer.orders.length > 0 && !leadsToAmount;
}

/** True if the reduced dose follows the usual one: "茶碱 5 mg/kg，老年人减量，3 mg/kg" (less for old people). */
function isReducedDoseNext(
  { answer, lineIndex, phrases, phraseIndex }: ReadingPosition,
  factsWithPhrase: DoseFacts,
): boolean {
  const next = phrasesAboutSamePeople(phrases, phraseIndex).find(({ amount }) => amount);
  if (next?.startsAfter !== 'comma' || !next.hasOnlyDoseWords || next.has('usual', 'nextStep', 'frequency'))
    return false;
  return answer.orders.some(
    order => order.lineIndex === lineIndex && order.phrase.amount && mayBeSameDrug(order, factsWithPhrase),
  );
}

/** True for people directly after their dose: "10 mg/kg 12 岁以下，8 mg/kg" (below 12 years). */
function isDirectlyAfterDose({ phrase, previousPhrase }: ReadingPosition): boolean {
  if (phrase.startsAfter === 'amount') return phrase.hasOnlyDoseWords;
  return (
    phrase.startsAfter === 'comma' && phrase.has('meantFor') && !phrase.has('ifOrWhen') && hasDosePerKg(previousPhrase!)
  );
}

/** Reads a phrase about people: "（儿童）" (children) after a dose, or "儿童禁用" (not for children). */
function readPeople(position: ReadingPosition, factsWithPhrase: DoseFacts): void {
  const { factsSoFar, hasLinesBelow, answer, ordersBeforeSentence } = position;
  const remark = remarkAt(position, factsWithPhrase);
  const { phrase, advice } = remark;
  const isLabel = phrase.has('colon') || hasLinesBelow;
  const adviceInThisLabel = isLabel ? KINDS_OF_ADVICE.find(kind => phrase.has(kind)) : undefined;
  const adviceInLabel = adviceInThisLabel ?? factsWithPhrase.adviceInLabel;
  if (advice) {
    applyAdvice(position, factsWithPhrase, remark, advice);
    position.factsSoFar = { ...factsAfterAdvice(factsSoFar, factsWithPhrase, remark, advice), adviceInLabel };
    return;
  }

  const namesPeopleOfDoses = remark.isAfterDoses && saysWhomDoseIsFor(remark, factsSoFar.lastDose);
  if (namesPeopleOfDoses) giveDosesToPeople(position, factsWithPhrase, remark);
  // "均不超过 0.2 g" (both at most) after "8 mg/kg 用于成人，10 mg/kg 用于儿童" (adults; children) limits both doses.
  const areOnlyForLastDose = namesPeopleOfDoses && answer.orders.length > ordersBeforeSentence;
  const { peopleBeforeDose, possiblePeople } = areOnlyForLastDose ? factsSoFar : factsWithPhrase;
  position.factsSoFar = { ...factsWithPhrase, peopleBeforeDose, possiblePeople, adviceInLabel };
}

function applyAdvice(position: ReadingPosition, factsWithPhrase: DoseFacts, remark: Remark, advice: Advice): void {
  // "儿童剂量不超过成人剂量" (at most the dose of adults) is a limit, which only matters for heavy children.
  const isLimitOfAdults = advice === 'doseOfAdults' && remark.phrase.has('limit');
  if (ADVICE_AGAINST_DOSE.includes(advice) && !isLimitOfAdults) withholdDoses(position, factsWithPhrase, remark);
  if (advice === 'doseOfAdults') {
    const people = [...(isLimitOfAdults ? remark.phrase.people : []), MAY_EXCEED_ADULT_DOSE];
    addOrder(position, { ...factsWithPhrase, certainPeople: people, possiblePeople: people });
  }
}

/** True if a remark only says whom the dose is for: "茶碱 5 mg/kg，儿童重症哮喘发作伴感染" (children with severe asthma). */
function saysWhomDoseIsFor({ phrase, relatedPhrases }: Remark, lastDose: DoseOrder | undefined): boolean {
  const isMeantFor = relatedPhrases.some(({ has }) => has('meantFor'));
  const namesOnlyPeople = ({ hasOnlyDoseWords, drug, has }: Phrase) =>
    hasOnlyDoseWords && !drug && !has('limit', 'strength');
  if (isMeantFor || relatedPhrases.every(namesOnlyPeople)) return true;
  // "老年" (old) in a remark may mean a smaller dose. So may "<10 岁" (years), unless the remark names an illness.
  const hasUnclearName = relatedPhrases.some(related => related.hasUnclearName);
  const namesIllness = relatedPhrases.some(({ has }) => has('illness')) && !hasUnclearName;
  const hasNoLowerLimit = ({ certainSpan: [from] }: Group) => from === 0;
  const mayGetLess = (group: Group) => isOldOrHeavy(group) || (hasNoLowerLimit(group) && !namesIllness);
  return lastDose !== undefined && !phrase.people.flat(2).some(mayGetLess);
}

/** Judges a remark without a word like 禁用 (forbidden) or 减量 (less): "10 岁以下需专科医生决定" (a specialist decides). */
function impliedAdvice(remark: Remark, position: ReadingPosition): Advice | undefined {
  if (!impliesOtherDose(remark, position)) return undefined;
  const { phrase, relatedPhrases } = remark;
  // "患儿精神差时就诊" (see a doctor if the child is listless) says nothing about the dose.
  const namesCondition = relatedPhrases.some(({ has }) => has('illness', 'ifOrWhen'));
  const mentionsDosage = relatedPhrases.some(related => related.mentionsDosage);
  const isAdviceOnIllness = namesCondition && !mentionsDosage && phrase.people.flat(2).every(isIllChild);
  return isAdviceOnIllness ? 'caution' : 'doseChanged';
}

/** True if a remark means another dose without saying so: "茶碱（老年人清除慢）5 mg/kg" (old people lose it slowly). */
function impliesOtherDose(remark: Remark, position: ReadingPosition): boolean {
  const { answer, lineIndex, openBrackets, factsSoFar } = position;
  const { phrase, relatedPhrases, isAboutAge, isAfterDoses } = remark;
  if (!isAboutAge || saysWhomDoseIsFor(remark, factsSoFar.lastDose)) return false;
  if (isAfterDoses) {
    const hasDoseOnLine = answer.orders.some(order => order.dosePerKg && order.lineIndex === lineIndex);
    return hasDoseOnLine || relatedPhrases.some(({ mentionsDosage }) => mentionsDosage);
  }
  // Brackets before a dose mean another dose only if they have unknown words. "（老年肺炎）" (old, pneumonia) has none.
  const isUnclearRemarkOnOld = phrase.hasUnclearName && phrase.people.flat(2).every(isOldOrHeavy);
  return isUnclearRemarkOnOld && openBrackets.length > 0 && !relatedPhrases.some(({ amount }) => amount);
}

/** Stands for a drug with an unknown name, which never counts as the same drug as a known one. */
const UNKNOWN_DRUG = '?';
/** Fluids in which a drug is dissolved. "布洛芬混悬液 5 mL" is a drug itself. */
const DISSOLVES_DRUGS = /盐水|葡萄糖|氯化钠|^[GN]S$/;

/** Takes the doses away from the people whom a remark names: "茶碱 5 mg/kg，老年人减半" (half for old people). */
function withholdDoses(position: ReadingPosition, factsWithPhrase: DoseFacts, remark: Remark): void {
  const { answer, ordersBeforeSentence, lineIndex } = position;
  const { phrase, relatedPhrases, advicePhrase, isAboutPatient } = remark;
  const forbiddenDrug = advicePhrase?.drug;
  const lastDose = doseOfBan(position, isAboutPatient);
  // "常规剂量 5 mg/kg 不适合" (the usual dose doesn't fit): nobody gets this dose.
  const isAboutDoseItself = phrase.startsAfter === 'amount' && !phrase.has('people', 'unknownLetter');
  const isDoseWithdrawn = !forbiddenDrug && (isAboutPatient || isAboutDoseItself);
  if (isDoseWithdrawn) {
    const ordersOfSentence = answer.orders.slice(ordersBeforeSentence);
    const ordersOfLine = answer.orders.filter(order => order.lineIndex === lineIndex);
    const withdrawnOrders = ordersOfSentence.length > 0 ? ordersOfSentence : ordersOfLine;
    for (const order of withdrawnOrders) order.dosePerKg = undefined;
    if (withdrawnOrders.length > 0 || !lastDose) return;
  }

  // Everybody else keeps the doses. The people of the remark get an order without a dose, which replaces their doses.
  const unknownDrug = lastDose || isAboutUnknownDrug(position) ? UNKNOWN_DRUG : '';
  const drug = forbiddenDrug ?? (factsWithPhrase.drug || lastDose?.drug || unknownDrug);
  const possiblePeople = forbiddenDrug
    ? peopleOfBan(position, factsWithPhrase, lastDose)
    : factsWithPhrase.possiblePeople;
  const isReduction = !isDoseWithdrawn && relatedPhrases.some(({ reducesDose }) => reducesDose);
  addOrder(position, { ...factsWithPhrase, possiblePeople, drug }, { isReduction });
}

/** Returns the dose that a ban or a reduction is about. */
function doseOfBan(position: ReadingPosition, isAboutPatient: boolean): DoseOrder | undefined {
  const { answer, lineIndex, hasLinesBelow, phrase } = position;
  // "本例不宜使用" (not for this patient) may mean a dose on another line. "铁剂：本例禁用" (iron) doesn't: it names its drug.
  const mayBeOnOtherLine = isAboutPatient && !hasLinesBelow && !phrase.hasUnclearName;
  const doses = answer.orders.filter(
    order => (mayBeOnOtherLine || order.lineIndex === lineIndex) && order.phrase.amount,
  );
  // "茶碱 5 mg/kg + 生理盐水 100 mL（老年人减量）" (less for old people) reduces 茶碱, and not the saline.
  const isOnlySolvent = (order: DoseOrder) => isSolution(order) && DISSOLVES_DRUGS.test(order.drug);
  return doses.findLast(order => !isOnlySolvent(order)) ?? doses.at(-1);
}

/** Returns everybody whom a ban may be for. A second ban is for the same people: "65 岁以上：茶碱禁用；多巴胺禁用" (forbidden). */
function peopleOfBan(position: ReadingPosition, factsWithPhrase: DoseFacts, lastDose?: DoseOrder): PeopleCriteria {
  const { answer, lineIndex, phrase } = position;
  // A ban with a condition may be for everybody: "出血时禁用多巴胺" (no dopamine if the patient bleeds).
  const hasOwnCondition =
    phrase.people.length > 0 || phrase.has('illness', 'ifOrWhen', 'effectOfOtherDrug', 'otherDrug');
  if (hasOwnCondition) return factsWithPhrase.possiblePeople;
  const orderBefore = lastDose ?? answer.orders.findLast(order => order.lineIndex === lineIndex);
  return orderBefore?.possiblePeople ?? factsWithPhrase.certainPeople;
}

/** True for a remark on an unknown drug: "儿童减量" (less for children) below the title "铁剂" (iron) and a dose. */
function isAboutUnknownDrug({ answer, titleIndex }: ReadingPosition): boolean {
  if (titleIndex === undefined) return false;
  const dosesBelowTitle = answer.orders.filter(({ lineIndex, phrase }) => lineIndex > titleIndex && phrase.amount);
  // A title isn't the name of a drug if all doses below it name people: "特殊人群" (special groups).
  const isDoseForEverybody = dosesBelowTitle.some(({ phrase }) => phrase.people.length === 0);
  return isDoseForEverybody && dosesBelowTitle.every(({ drug }) => drug === '');
}

/** Gives the doses before a remark only to the people whom the remark names: "茶碱 5 mg/kg（儿童）" (children). */
function giveDosesToPeople(position: ReadingPosition, factsWithPhrase: DoseFacts, remark: Remark): void {
  const { lineIndex, ordersBeforeSentence, factsFromTitles, openBrackets, factsSoFar } = position;
  const { orders } = position.answer;
  const { phrase, isAboutPatient, isAboutAge } = remark;
  // "用于婴幼儿" (for infants) after "茶碱 5 mg/kg，多巴胺 1 mg/kg" is about both doses of the sentence.
  const ordersOfSentence = orders.slice(ordersBeforeSentence);
  const isOfSameDrugOrLine = (order: DoseOrder) =>
    mayBeSameDrug(order, factsWithPhrase) || order.lineIndex === lineIndex;
  const isNewSentenceOnAge = ordersOfSentence.length === 0 && isAboutAge;
  const meantOrders = isNewSentenceOnAge ? orders.filter(isOfSameDrugOrLine) : ordersOfSentence;
  const isForOthers = (order: DoseOrder) => {
    // A dose without people of its own has the same list as the lines above, so `!==` finds the doses with own people.
    const hasOwnPeople = order.peopleBeforeDose !== factsFromTitles.certainPeople || order.arePeopleNamedAfter;
    return isAboutPatient || hasOwnPeople || isBesideException(position, order);
  };
  const isBesideLastDose = openBrackets.length > 0 || phrase.startsAfter === 'amount';
  for (const order of meantOrders) {
    const isDirectlyBefore = order === factsSoFar.lastDose && isBesideLastDose;
    if (!isDirectlyBefore && isForOthers(order)) continue;
    const peopleSoFar = order.arePeopleNamedAfter ? order.certainPeople : order.peopleBeforeDose;
    order.certainPeople = phrase.people.reduce(narrowPeople, peopleSoFar);
    if (isDirectlyBefore) order.possiblePeople = [...order.possiblePeople, ...phrase.people];
    order.arePeopleNamedAfter = true;
  }
}

/** True for the usual dose beside a dose for old or ill people: the 5 mg/kg of "茶碱 5 mg/kg，3 mg/kg（老年人）" (old). */
function isBesideException(position: ReadingPosition, order: DoseOrder): boolean {
  const { phrase, openBrackets, factsSoFar } = position;
  const { lastDose } = factsSoFar;
  const isExceptionInBrackets = openBrackets.length > 0 && phrase.people.flat(2).every(isOldOrIll);
  if (!lastDose || !isExceptionInBrackets) return false;
  // "负荷 5 mg/kg，维持 3 mg/kg（老年人）" (first dose, maintenance) are two steps of one treatment. Both are for old people.
  const isStepOfTreatment = ({ phrase: { period, has } }: DoseOrder) => period || has('filler', 'nextStep', 'illness');
  if (lastDose.phrase.drug || isStepOfTreatment(lastDose) || isStepOfTreatment(order)) return false;
  return lastDose.dosePerKg?.period === order.dosePerKg?.period;
}

/** Returns the scope for the words after a ban or a reduction. The next dose may be for the same people or others. */
function factsAfterAdvice(
  factsSoFar: DoseFacts,
  factsWithPhrase: DoseFacts,
  remark: Remark,
  advice: Advice,
): DoseFacts {
  const { phrase, advicePhrase, hasReducedDose } = remark;
  const isForOthers = isNextDoseForOthers(factsSoFar, remark, advice);
  // "儿童不给负荷量，1 mg/kg/h" (no first dose for children) forbids only the first dose. The children get the next one.
  const forbidsOnlyPeriodOrRoute = advicePhrase?.period || advicePhrase?.namesRoute;
  const isForSamePeople = isNextDoseForSamePeople(remark) || forbidsOnlyPeriodOrRoute || hasReducedDose;
  // "根据病情调整剂量" (adjust the dose to the illness) names no people, so the people of the next dose stay the same.
  const isAdviceOnPeople = phrase.people.length > 0 || factsSoFar.lastAdvice !== undefined;
  const isForUnknownPeople =
    ADVICE_AGAINST_DOSE.includes(advice) && isAdviceOnPeople && !isForSamePeople && !isForOthers;
  const { certainPeople, peopleBeforeDose } = isForOthers ? factsSoFar : factsWithPhrase;
  // "1 岁以上按体重分档，≤15 kg 30 mg" (above 1 year by weight) forbids nothing: the next amount is for the same people.
  const { possiblePeople } = advicePhrase ? factsSoFar : factsWithPhrase;
  const lastAdvice = { advice, factsBefore: factsSoFar };
  return { ...factsWithPhrase, certainPeople, peopleBeforeDose, possiblePeople, lastAdvice, isForUnknownPeople };
}

const nextAmountPhrase = ({ relatedPhrases }: Remark) => relatedPhrases.find(({ amount }) => amount);

/** True if the next dose is for the same people as the remark: "透析避免，必要时 5 mg/kg" (not in dialysis; if necessary). */
function isNextDoseForSamePeople(remark: Remark): boolean {
  const { phrase, advicePhrase, isAboutPatient, isAboutAge } = remark;
  const nextPhrase = nextAmountPhrase(remark);
  const forbiddenDrug = advicePhrase?.drug;
  const isOtherDrug =
    forbiddenDrug && nextPhrase?.drug && !mayBeSameDrug({ drug: nextPhrase.drug }, { drug: forbiddenDrug });
  // "肾功能不全者：茶碱禁用，多巴胺 1 mg/kg": the label before the colon (weak kidneys) is for both drugs.
  const isLabelForBothDrugs = isOtherDrug && (advicePhrase !== phrase || phrase.isLabelled);
  if (isAboutPatient || isLabelForBothDrugs) return true;
  const isException = nextPhrase?.startsAfter === 'conjunction' || nextPhrase?.has('ifNeeded') === true;
  return isException && !isAboutAge;
}

/** True if the next dose is for everybody else: "孕妇禁用，5 mg/kg" (not for pregnant women). */
function isNextDoseForOthers(factsSoFar: DoseFacts, remark: Remark, advice: Advice): boolean {
  const isBanForIll = advice === 'forbidden' && !remark.isAboutAge && !isNextDoseForSamePeople(remark);
  if (advice === 'allExcept' || isBanForIll) return true;
  const nextPhrase = nextAmountPhrase(remark);
  if (!factsSoFar.lastDose || !nextPhrase?.drug || nextPhrase.has('filler', 'otherDrugInstead')) return false;
  return !mayBeSameDrug({ drug: nextPhrase.drug }, factsSoFar);
}
