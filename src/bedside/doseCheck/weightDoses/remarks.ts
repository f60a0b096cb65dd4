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

/** Reads a phrase without an amount. It may say something about the dose before it, and about people. */
export function readRemark(position: ReadingPosition, phraseScope: Scope): void {
  const { lastDose } = position.scope;
  readDivision(position, phraseScope);
  readPeople(position, lastDose ? readRemarkOnDose(position, lastDose, phraseScope) : phraseScope);
}

/** Adds what a phrase after a dose says about it: its drug and its route. Returns the scope for the next words. */
function readRemarkOnDose(position: ReadingPosition, order: DoseOrder, phraseScope: Scope): Scope {
  const { phrase, scope } = position;
  // People with normal kidneys get the usual dose: "茶碱 10 mg/kg 用于肾功能正常者".
  if (phrase.after === 'amount' && phrase.has('usual')) order.hasPeopleAfter = true;
  if (phrase.has('withAdrenaline')) order.withAdrenaline = true;
  const isDrugNamedAfterDose = readNameAfterDose(order, phrase) || phraseScope.isDrugNamedAfterDose;
  const isRouteOfDose = phrase.route !== '' && !leadsToDose(position);
  if (!isRouteOfDose) return { ...phraseScope, isDrugNamedAfterDose };
  // "5 mg/kg 肌注，必要时静滴" (into a muscle, if necessary into a vein): the dose keeps its own route.
  const isOtherRoute = order.hasOwnRoute && phrase.has('when', 'ifNeeded');
  if (!isOtherRoute) order.route = phraseScope.route;
  order.hasOwnRoute = true;
  // The next dose doesn't get the route that was named after this one.
  return { ...phraseScope, isDrugNamedAfterDose, route: scope.route };
}

/** Reads if a dose is given in several parts. Then it may be the dose of a whole day: "40 mg/kg，分 3 次". */
function readDivision(position: ReadingPosition, phraseScope: Scope): void {
  const { answer, ordersBeforeSentence, scope, phrase } = position;
  const last = answer.orders.at(-1);
  const isSameDrug = last && (last.drug === phraseScope.drug || isOneOfSeveralDrugs(last.drug, phraseScope.drug));
  const hasOrderInSentence = answer.orders.length > ordersBeforeSentence;
  const order = scope.lastDose ?? (isSameDrug && !hasOrderInSentence ? last : undefined);
  const isDivided = phrase.has('divided') || (phrase.after !== 'comma' && isPerTime(phrase.period));
  if (order && isDivided) divideDose(order, phrase);
  if (!order && dividesAllDoses(phrase))
    for (const other of answer.orders) if (other.dose && !other.dose.period) divideDose(other, phrase);
}

function divideDose(order: DoseOrder, phrase: Phrase): void {
  // "40 mg/kg（每日总量）" is for a day. "每日分 3 次" may mean the day or each time, so the dose gets no total.
  const isTotalOfDay = phrase.period === '日' && phrase.mentionsDosage && !phrase.has('frequency', 'limit');
  if (order.dose && !order.dose.period) order.dose = isTotalOfDay ? { ...order.dose, period: '日' } : undefined;
  order.isDivided = true;
}

/** True for a note on all doses above: "以上为每日总量" (for a day), "以上分 3 次服用" (in three parts). */
function dividesAllDoses({ has, period, mentionsDosage }: Phrase): boolean {
  // "以上剂量每日给药 3 次" is excluded, because each dose is given three times.
  const isTotalOfDay = isPerTime(period) && mentionsDosage && !has('frequency');
  return has('meantFor') && (has('divided') || isTotalOfDay);
}

/** Reads the name of a drug after its dose: "30 mL/kg 晶体液", "15 mg/kg（对乙酰氨基酚）". Returns true if there is one. */
function readNameAfterDose(order: DoseOrder, phrase: Phrase): boolean {
  const { after, drug, hasOnlyDoseWords, isOnlyName, hasUnclearName } = phrase;
  // An unknown word before a dose may be its drug: "ATG 2.5 mg/kg（甲泼尼龙）". "止惊：" is excluded, because it is a label.
  const mayHaveNameBefore = order.phrase.hasUnclearName && !order.phrase.isLabelled;
  // "ATG 2.5 mg/kg（先给甲泼尼龙）" is excluded, because the brackets say more than a name.
  const isNameInBrackets = after === 'openingBracket' && isOnlyName && !mayHaveNameBefore;
  if (after !== 'amount' && !isNameInBrackets) return false;
  // In "对乙酰氨基酚 15 mg/kg，10 mg/kg 布洛芬" the first name belongs to the first dose only.
  const hasNameOfOtherDose = after === 'amount' && hasOnlyDoseWords && !order.phrase.drug;
  if (order.isDrugCertain && !order.isDrugNamedAfterDose && !hasNameOfOtherDose) return false;
  // "15 mg/kg 对乙酰氨基酚，10 mg/kg 某某素": the second drug isn't known, and must not get the first name.
  const isUnknownDrug = hasUnclearName && order.isDrugNamedAfterDose;
  if (drug || isUnknownDrug) {
    order.drug = drug ?? '';
    order.isDrugCertain = Boolean(drug);
    order.isDrugNamedAfterDose = false;
  }
  return Boolean(drug);
}

/** True if a phrase is about the next dose of its sentence: the route in "0.01 mg/kg，气管内（1:1000，0.1 mg/kg）". */
function leadsToDose({ phrase, phrases, at }: ReadingPosition): boolean {
  if (phrase.after === 'amount') return false;
  const next = phrases.slice(at + 1).find(other => other.after === 'sentenceEnd' || isDose(other));
  return next !== undefined && next.after !== 'sentenceEnd';
}

/** What an answer says about the people whom a phrase names. */
type Remark = {
  phrase: Phrase;
  /** All phrases that may say something about these people, the first one included. */
  phrasesAboutThem: readonly Phrase[];
  /** The phrase with the word for the verdict. */
  verdictPhrase?: Phrase;
  verdict?: Verdict;
  isAboutPatient: boolean;
  /** True for people of an age or a weight: "儿童", "<20 kg". People with an illness are excluded. */
  isAboutAge: boolean;
  isAboutDosesBefore: boolean;
  /** True if the reduced dose follows: "老年人减量，3 mg/kg". */
  hasReducedDose: boolean;
};

const isAgeOrWeight = ({ kind }: Group) => kind !== 'ownState' && kind !== 'patient' && kind !== 'otherState';

function remarkAt(position: ReadingPosition, phraseScope: Scope): Remark {
  const { phrase, phrases, at } = position;
  const mayGoOn = phrase.people.length > 0 && !isDirectlyAfterDose(position);
  const phrasesAboutThem = mayGoOn ? phrasesAboutPeople(phrases, at) : [phrase];
  const verdictPhrase = verdictPhraseIn(phrase, phrasesAboutThem);
  const isAboutDosesBefore = areDosesBeforeMeant(position, phrasesAboutThem);
  const verdict =
    VERDICTS.find(kind => verdictPhrase?.has(kind)) ?? (isAboutDosesBefore ? phraseScope.labelVerdict : undefined);
  const remark = {
    phrase,
    phrasesAboutThem,
    verdictPhrase,
    isAboutPatient: phrase.people.some(isPatientSelf),
    isAboutAge: phrase.people.flat(2).some(isAgeOrWeight),
    isAboutDosesBefore,
    hasReducedDose: verdict === 'adjusted' && isReducedDoseNext(position, phraseScope),
  };
  return { ...remark, verdict: verdict ?? impliedVerdict(remark, position) };
}

function verdictPhraseIn({ people }: Phrase, phrasesAboutThem: readonly Phrase[]): Phrase | undefined {
  const verdicts = people.length > 0 ? VERDICTS : NO_USUAL_DOSE;
  const verdictPhrase = phrasesAboutThem.find(phrase => phrase.has(...verdicts));
  if (!verdictPhrase) return undefined;
  // "儿童，布洛芬 10 mg/kg，头孢曲松禁用" forbids another drug, and "脱水者禁用" is for other people. The children keep their dose.
  const isAfterDose = phrasesAboutThem.slice(0, phrasesAboutThem.indexOf(verdictPhrase)).some(isDose);
  const hasOwnSubject = verdictPhrase.has('drug', 'illness', 'drugEffect', 'letter');
  return isAfterDose && hasOwnSubject ? undefined : verdictPhrase;
}

/** True if people are named after the doses that are for them: "以上为儿童剂量" (these are doses for children). */
function areDosesBeforeMeant(position: ReadingPosition, phrasesAboutThem: readonly Phrase[]): boolean {
  const { answer, hasLinesBelow, phrase } = position;
  // "以上为儿童剂量，最大 400 mg" is about the doses above, too, because it only adds a limit to them.
  const isNoteOnDoses = phrase.has('meantFor') && !phrase.has('when') && !phrase.amount;
  const leadsToAmount = phrasesAboutThem.some(({ amount, has }) => amount && !(isNoteOnDoses && has('limit')));
  return phrase.people.length > 0 && !hasLinesBelow && answer.orders.length > 0 && !leadsToAmount;
}

/** True if the reduced dose follows: "茶碱 5 mg/kg，老年人减量，3 mg/kg". Without a dose before, it may be the usual one. */
function isReducedDoseNext({ answer, line, phrases, at }: ReadingPosition, phraseScope: Scope): boolean {
  const next = phrasesAboutPeople(phrases, at).find(({ amount }) => amount);
  if (next?.after !== 'comma' || !next.hasOnlyDoseWords || next.has('usual', 'nextStep', 'frequency')) return false;
  return answer.orders.some(order => order.line === line && order.phrase.amount && mayBeSameDrug(order, phraseScope));
}

/** True for people directly after their dose: "10 mg/kg 12 岁以下，8 mg/kg", "10 mg/kg，用于 12 岁以下，8 mg/kg". */
function isDirectlyAfterDose({ phrase, previous }: ReadingPosition): boolean {
  if (phrase.after === 'amount') return phrase.hasOnlyDoseWords;
  return phrase.after === 'comma' && phrase.has('meantFor') && !phrase.has('when') && isDose(previous!);
}

/** Reads what a phrase says about people: if the doses before are for them, and whom the next dose is for. */
function readPeople(position: ReadingPosition, phraseScope: Scope): void {
  const { scope, hasLinesBelow, answer, ordersBeforeSentence } = position;
  const remark = remarkAt(position, phraseScope);
  const { phrase, verdict } = remark;
  const isLabel = phrase.has('colon') || hasLinesBelow;
  const labelVerdict = (isLabel && VERDICTS.find(kind => phrase.has(kind))) || phraseScope.labelVerdict;
  if (verdict) {
    applyVerdict(position, phraseScope, remark, verdict);
    position.scope = { ...scopeAfterVerdict(scope, phraseScope, remark, verdict), labelVerdict };
    return;
  }
  const namesPeopleOfDoses = remark.isAboutDosesBefore && saysWhomDoseIsFor(remark, scope.lastDose);
  if (namesPeopleOfDoses) giveDosesTo(position, phraseScope, remark);
  // "8 mg/kg 用于成人，10 mg/kg 用于儿童，均不超过 0.2 g": the children after the last dose don't count for the limit.
  const areOnlyForLastDose = namesPeopleOfDoses && answer.orders.length > ordersBeforeSentence;
  const { peopleBeforeDose, possiblePeople } = areOnlyForLastDose ? scope : phraseScope;
  position.scope = { ...phraseScope, peopleBeforeDose, possiblePeople, labelVerdict };
}

function applyVerdict(position: ReadingPosition, phraseScope: Scope, remark: Remark, verdict: Verdict): void {
  const { phrase } = remark;
  // "儿童剂量不超过成人剂量" (at most the dose of adults) is a limit. It only matters for heavy children.
  const isOnlyLimit = verdict === 'asAdults' && phrase.has('limit');
  if (NO_USUAL_DOSE.includes(verdict) && !isOnlyLimit) withholdDoses(position, phraseScope, remark);
  const heavyPeople = isOnlyLimit ? [...phrase.people, MAY_EXCEED_ADULT_DOSE] : [MAY_EXCEED_ADULT_DOSE];
  if (verdict === 'asAdults') addOrder(position, { ...phraseScope, people: heavyPeople, possiblePeople: heavyPeople });
}

/** True if a remark only says whom the dose is for: "茶碱 5 mg/kg，儿童重症哮喘发作伴感染" (children with severe asthma). */
function saysWhomDoseIsFor(remark: Omit<Remark, 'verdict'>, lastDose: DoseOrder | undefined): boolean {
  const { phrase, phrasesAboutThem } = remark;
  if (phrasesAboutThem.some(({ has }) => has('meantFor'))) return true;
  const isAboutIllness =
    phrasesAboutThem.some(({ has }) => has('illness')) && !phrasesAboutThem.some(one => one.hasUnclearName);
  // Old people mostly get less. So may people "below 10 years", if no illness explains why they are named.
  const getUsualDose = ({ certain: [from] }: Group) => from < 60 && (from > 0 || isAboutIllness);
  if (lastDose && phrase.people.flat(2).every(getUsualDose)) return true;
  return phrasesAboutThem.every(one => one.hasOnlyDoseWords && !one.drug && !one.has('limit', 'strength'));
}

/** Returns the verdict of a remark that has no word for it: "10 岁以下需专科医生决定" (a specialist decides). */
function impliedVerdict(remark: Omit<Remark, 'verdict'>, position: ReadingPosition): Verdict | undefined {
  if (!impliesOtherDose(remark, position)) return undefined;
  const { phrase, phrasesAboutThem } = remark;
  // "患儿精神差时就诊" (see a doctor if the child is listless) says nothing about the dose.
  const isAboutIllness =
    phrasesAboutThem.some(({ has }) => has('illness', 'when')) &&
    !phrasesAboutThem.some(({ mentionsDosage }) => mentionsDosage);
  return isAboutIllness && phrase.people.flat(2).every(isIllChild) ? 'caution' : 'adjusted';
}

/** True if a remark has no word for a verdict, but means that these people get another dose: "茶碱（老年人清除慢）5 mg/kg". */
function impliesOtherDose(remark: Omit<Remark, 'verdict'>, position: ReadingPosition): boolean {
  const { answer, line, openBrackets, scope } = position;
  const { phrase, phrasesAboutThem, isAboutAge, isAboutDosesBefore } = remark;
  if (!isAboutAge || saysWhomDoseIsFor(remark, scope.lastDose)) return false;
  if (isAboutDosesBefore) {
    const hasDoseOnLine = answer.orders.some(order => order.dose && order.line === line);
    return hasDoseOnLine || phrasesAboutThem.some(({ mentionsDosage }) => mentionsDosage);
  }
  // Before a dose, only unknown words about old people leave a doubt. "茶碱（老年肺炎）5 mg/kg" says whom it is for.
  const isDoubtAboutOld = phrase.hasUnclearName && phrase.people.flat(2).every(({ certain: [from] }) => from >= 60);
  return isDoubtAboutOld && openBrackets.length > 0 && !phrasesAboutThem.some(({ amount }) => amount);
}

/** Stands for a drug whose name isn't known. No known drug is the same. */
const UNKNOWN_DRUG = '?';

/** Fluids in which a drug is dissolved. "布洛芬混悬液 5 mL" is a drug itself. */
const DISSOLVES_DRUGS = /盐水|葡萄糖|氯化钠|^[GN]S$/;

/** Adds an order without a dose for the people of a remark, so that they don't get the doses before it. */
function withholdDoses(position: ReadingPosition, phraseScope: Scope, remark: Remark): void {
  const { phrase, phrasesAboutThem, verdictPhrase, isAboutPatient } = remark;
  const lastDose = doseOfBan(position, isAboutPatient);
  const unknownDrug = lastDose || isAboutUnknownDrug(position) ? UNKNOWN_DRUG : '';
  const ban = {
    ...phraseScope,
    possiblePeople: possiblePeopleOfBan(position, phraseScope, verdictPhrase?.drug, lastDose),
    drug: verdictPhrase?.drug ?? (phraseScope.drug || lastDose?.drug || unknownDrug),
  };
  // The remark is about the dose itself: "常规剂量 5 mg/kg 不适合" (doesn't fit).
  const isAboutDoseItself = phrase.after === 'amount' && !phrase.has('people', 'letter');
  const mayRemoveDoses = !verdictPhrase?.drug && (isAboutPatient || isAboutDoseItself);
  const forbiddenOrders = mayRemoveDoses ? ordersOfSentenceOrLine(position) : [];
  for (const order of forbiddenOrders) order.dose = undefined;
  if (!mayRemoveDoses) addOrder(position, ban, { isReduction: phrasesAboutThem.some(one => one.reducesDose) });
  else if (forbiddenOrders.length === 0 && lastDose) addOrder(position, ban);
}

/** Returns the dose that a ban or a reduction is about. */
function doseOfBan(position: ReadingPosition, isAboutPatient: boolean): DoseOrder | undefined {
  const { answer, line, hasLinesBelow, phrase } = position;
  // "本例不宜使用" (not for this patient) is about the last dose, even on another line. "铁剂：本例禁用" has its own drug.
  const mayBeOnOtherLine = isAboutPatient && !hasLinesBelow && !phrase.hasUnclearName;
  const doses = answer.orders.filter(order => (mayBeOnOtherLine || order.line === line) && order.phrase.amount);
  // "茶碱 5 mg/kg + 生理盐水 100 mL（老年人减量）" reduces 茶碱, and not the saline.
  return doses.findLast(order => !(isSolution(order) && DISSOLVES_DRUGS.test(order.drug))) ?? doses.at(-1);
}

/** Returns everybody whom a ban may be for. The second ban of "65 岁以上：茶碱禁用；多巴胺禁用" is for the same people. */
function possiblePeopleOfBan(
  { answer, line, phrase }: ReadingPosition,
  phraseScope: Scope,
  drug: string | undefined,
  lastDose: DoseOrder | undefined,
): Scope['possiblePeople'] {
  // "出血时禁用多巴胺" (if there is a bleeding) has a condition of its own, and may be for everybody.
  const hasOwnCondition = phrase.people.length > 0 || phrase.has('illness', 'when', 'drugEffect', 'otherDrug');
  if (!drug || hasOwnCondition) return phraseScope.possiblePeople;
  const orderBefore = lastDose ?? answer.orders.findLast(order => order.line === line);
  return orderBefore?.possiblePeople ?? phraseScope.people;
}

const ordersOfSentenceOrLine = ({ answer: { orders }, ordersBeforeSentence, line }: ReadingPosition) =>
  orders.length > ordersBeforeSentence
    ? orders.slice(ordersBeforeSentence)
    : orders.filter(order => order.line === line);

/** True for a remark below the title of an unknown drug, which is about its doses: "**铁剂**", "- 5 mg/kg", "- 儿童减量". */
function isAboutUnknownDrug({ answer, titleLine }: ReadingPosition): boolean {
  if (titleLine === undefined) return false;
  const dosesBelowTitle = answer.orders.filter(({ line, phrase }) => line > titleLine && phrase.amount);
  // Below the title "特殊人群" (special groups) each dose has people. It belongs to the drug before the title.
  const isDoseForEverybody = dosesBelowTitle.some(({ phrase }) => phrase.people.length === 0);
  return isDoseForEverybody && dosesBelowTitle.every(({ drug }) => drug === '');
}

/** Gives the doses before a remark to the people whom it names: "茶碱 5 mg/kg（儿童）". */
function giveDosesTo(position: ReadingPosition, phraseScope: Scope, remark: Remark): void {
  const { line, ordersBeforeSentence, scopeAbove, openBrackets, scope } = position;
  const { orders } = position.answer;
  const { phrase, isAboutPatient, isAboutAge } = remark;
  const isSameDrugOrLine = (order: DoseOrder) => mayBeSameDrug(order, phraseScope) || order.line === line;
  const isInSameSentence = orders.length > ordersBeforeSentence;
  // "茶碱 5 mg/kg，多巴胺 1 mg/kg，用于婴幼儿" means both doses.
  const meantOrders =
    isInSameSentence || !isAboutAge ? orders.slice(ordersBeforeSentence) : orders.filter(isSameDrugOrLine);
  for (const order of meantOrders) {
    const isDirectlyBefore = order === scope.lastDose && (openBrackets.length > 0 || phrase.after === 'amount');
    // A dose without people of its own has the same list as the line above, so the lists are compared by identity.
    const hasOwnPeople = order.peopleBeforeDose !== scopeAbove.people || order.hasPeopleAfter;
    const isForOthers = isAboutPatient || hasOwnPeople || isBesideException(position, order);
    if (!isDirectlyBefore && isForOthers) continue;
    order.people = phrase.people.reduce(narrowPeople, order.hasPeopleAfter ? order.people : order.peopleBeforeDose);
    if (isDirectlyBefore) order.possiblePeople = [...order.possiblePeople, ...phrase.people];
    order.hasPeopleAfter = true;
  }
}

/** True for the usual dose beside that of an exception: the 5 mg/kg in "茶碱 5 mg/kg，3 mg/kg（老年人）" (old people). */
function isBesideException(position: ReadingPosition, order: DoseOrder): boolean {
  const { phrase, openBrackets, scope } = position;
  const { lastDose } = scope;
  if (!lastDose || openBrackets.length === 0 || !phrase.people.flat(2).every(isOldOrIll)) return false;
  // "负荷 5 mg/kg，维持 3 mg/kg（老年人）" are two steps of one treatment. Both are for old people.
  const isStep = (one: DoseOrder) => one.phrase.period || one.phrase.has('neutral', 'nextStep', 'illness');
  if (lastDose.phrase.drug || isStep(lastDose) || isStep(order)) return false;
  return lastDose.dose?.period === order.dose?.period;
}

/** Returns the scope after a verdict. The next dose may be for these people, for all others, or for nobody. */
function scopeAfterVerdict(scope: Scope, phraseScope: Scope, remark: Remark, verdict: Verdict): Scope {
  const { phrase, verdictPhrase, hasReducedDose } = remark;
  const isForOthers = isNextDoseForOthers(scope, remark, verdict);
  // "儿童不给负荷量，1 mg/kg/h": the ban is only on the loading dose, so that the next dose is for the same children.
  const isOnlyOnPeriodOrRoute = verdictPhrase?.period || verdictPhrase?.namesRoute;
  const isForThem = isNextDoseForThem(remark) || isOnlyOnPeriodOrRoute || hasReducedDose;
  // "根据病情调整剂量，茶碱 5 mg/kg" (adjust the dose to the illness) names nobody.
  const isAboutPeople = phrase.people.length > 0 || scope.lastVerdict !== undefined;
  const isForUnknownPeople = NO_USUAL_DOSE.includes(verdict) && isAboutPeople && !isForThem && !isForOthers;
  const { people, peopleBeforeDose } = isForOthers ? scope : phraseScope;
  // Without a word for the verdict, the next amount is for the same people: "1 岁以上按体重分档，≤15 kg 30 mg".
  const { possiblePeople } = verdictPhrase ? scope : phraseScope;
  const lastVerdict = { verdict, scopeBefore: scope };
  return { ...phraseScope, people, peopleBeforeDose, possiblePeople, lastVerdict, isForUnknownPeople };
}

const nextAmountPhrase = ({ phrasesAboutThem }: Remark) => phrasesAboutThem.find(({ amount }) => amount);

/** True if the next dose is for the people of the remark: "透析避免，必要时 5 mg/kg" (in dialysis only if necessary). */
function isNextDoseForThem(remark: Remark): boolean {
  const { phrase, verdictPhrase, isAboutPatient, isAboutAge } = remark;
  const next = nextAmountPhrase(remark);
  // "肾功能不全者：茶碱禁用，多巴胺 1 mg/kg": the label before the colon is for both drugs.
  const isLabelForBoth = verdictPhrase !== phrase || phrase.isLabelled;
  const forbiddenDrug = verdictPhrase?.drug;
  const isOtherDrug = forbiddenDrug && next?.drug && !mayBeSameDrug({ drug: next.drug }, { drug: forbiddenDrug });
  if (isAboutPatient || (isLabelForBoth && isOtherDrug)) return true;
  return !isAboutAge && (next?.after === 'conjunction' || next?.has('ifNeeded') === true);
}

/** True if the next dose is for everybody else: "孕妇禁用，5 mg/kg", "茶碱 5 mg/kg，老年人减量，多巴胺 1 mg/kg". */
function isNextDoseForOthers(scope: Scope, remark: Remark, verdict: Verdict): boolean {
  const isBanForIll = verdict === 'forbidden' && !remark.isAboutAge && !isNextDoseForThem(remark);
  if (verdict === 'excepted' || isBanForIll) return true;
  const next = nextAmountPhrase(remark);
  if (!scope.lastDose || !next?.drug || next.has('neutral', 'replaced')) return false;
  return !mayBeSameDrug({ drug: next.drug }, scope);
}
