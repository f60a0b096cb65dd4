import { ADULT_AGE } from '#/bedside/critical/person';
import { MAY_BE_NEWBORN_BELOW_KG } from '#/tools/kit/newborns';
import type { Criteria, Group, People, Span } from './people';
import { ALWAYS, groupsOf, isOneAge, isPatientSelf, MONTH, NEVER, OFTEN } from './people';

/** The patient's age in years and weight in kilograms, each as the smallest and the largest possible value. */
export type PatientSpans = Readonly<Record<'age' | 'weight', Span>>;
/** A patient "of 6 years" may be almost 7 years old. The age of a baby has decimals, and is exact. */
const REST_OF_YEAR = 0.999;
const ADULT_KG = 50;

/** Returns the span of the patient's age. Without an age, the weight says roughly how old the patient can be. */
function ageSpanOf(years: number | undefined, weightKg = Infinity): Span {
  if (years !== undefined) return [years, Number.isInteger(years) ? years + REST_OF_YEAR : years];
  if (weightKg >= ADULT_KG) return [ADULT_AGE, Infinity];
  if (weightKg < 8) return [0, 2 + REST_OF_YEAR];
  return weightKg < 25 ? [0.25, 11 + REST_OF_YEAR] : [3, Infinity];
}

export function patientOf(weight: number, years: number | undefined): PatientSpans {
  return { age: ageSpanOf(years, weight), weight: [weight, weight] };
}

/** True if the patient is or may be a child below the age of `below` years. Without an age, 50 kg count as an adult. */
export function mayBeYounger(below: number, weight: number | undefined, years: number | undefined): boolean {
  const [least, most] = ageSpanOf(years, weight);
  const isNoNewborn = years === undefined && weight !== undefined && weight >= MAY_BE_NEWBORN_BELOW_KG;
  return Math.max(least, isNoNewborn ? MONTH : 0) < below && most < ADULT_AGE;
}

// Answers to "Does the patient belong to these people?". `Math.min` joins two answers with "and", `Math.max` with "or".
export const NO = 0;
const MAYBE = 1;
export const YES = 2;
const ROUNDING = 0.002;
const [LOWER, UPPER] = [0, 1] as const;
type Side = typeof LOWER | typeof UPPER;

/** How likely a group includes patients exactly on its limit: does "2–6 岁" (years) include a patient of exactly 6? */
type ChancesByLimit = ReadonlyMap<string, number>;
const limitKey = (side: Side, kind: string, value: number) => `${side} ${kind} ${value.toFixed(3)}`;

/** Returns for each limit, such as the 6 of "2–6 岁" (years), how likely the group includes patients of exactly 6. */
export function chancesByLimitOf(allPeople: readonly People[]): ChancesByLimit {
  const chancesByLimit = new Map<string, number>();
  for (const { kind, certainSpan, numeric } of groupsOf(allPeople)) {
    if (!numeric) continue;
    for (const side of [LOWER, UPPER]) {
      const limit = limitKey(side, kind, certainSpan[side]);
      chancesByLimit.set(limit, Math.max(chancesByLimit.get(limit) ?? NEVER, numeric.chancesOnLimits[side]));
    }
  }
  return chancesByLimit;
}

/** Returns `YES`, `MAYBE` or `NO` for an age or weight on a group's limit: age 6 fits only one of "2–6 岁；6–12 岁". */
function membershipOnLimit(side: Side, group: Group, chancesByLimit: ChancesByLimit): number {
  const { kind, certainSpan, numeric } = group;
  const chance = numeric!.chancesOnLimits[side];
  const sideOfNextGroup = side === LOWER ? UPPER : LOWER;
  const chanceInNextGroup = chancesByLimit.get(limitKey(sideOfNextGroup, kind, certainSpan[side]));
  if (chanceInNextGroup === undefined) return membershipOnOwnLimit(side, group, chancesByLimit);
  // A patient of exactly 6 may fit neither group of "2–6 岁；大于 6 岁" (years; above 6), because "2–6" may end before 6.
  const [chanceAbove, chanceBelow] = side === LOWER ? [chance, chanceInNextGroup] : [chanceInNextGroup, chance];
  const mayBelongToNeither = chanceAbove === NEVER && chanceBelow < ALWAYS;
  if (mayBelongToNeither) return MAYBE;
  return chance > chanceInNextGroup ? YES : NO;
}

function membershipOnOwnLimit(side: Side, { kind, certainSpan, numeric }: Group, allLimits: ChancesByLimit): number {
  const { chancesOnLimits, unitSize } = numeric!;
  const chance = chancesOnLimits[side];
  // A patient "of 6 years" may be 6½, and so may belong to ">6 岁" (above 6 years), but never to "<6 岁" (below 6 years).
  if (chance === NEVER) return side === LOWER ? MAYBE : NO;
  if (side === LOWER || chance === ALWAYS) return YES;
  // In "0–8 个月；9–11 个月" a baby of 8 months belongs to the first group, because the second one begins at 9 months.
  const isNextGroupOneUnitAbove = allLimits.has(limitKey(LOWER, kind, certainSpan[UPPER] + unitSize));
  const isLastGroupOneUnitBelow = allLimits.has(limitKey(UPPER, kind, certainSpan[LOWER] - unitSize));
  const areGroupsInWholeUnits = isNextGroupOneUnitAbove || isLastGroupOneUnitBelow;
  return chance === OFTEN && areGroupsInWholeUnits ? YES : MAYBE;
}

function membershipInSpan([least, most]: Span, [from, below]: Span): number {
  const isCertainlyWithin = least >= from && (most < below || below === Infinity);
  if (isCertainlyWithin) return YES;
  const isOutside = most < from || least >= below;
  return isOutside ? NO : MAYBE;
}

function membershipInGroup(group: Group, patient: PatientSpans, chancesByLimit: ChancesByLimit): number {
  const { kind, certainSpan, possibleSpan, numeric } = group;
  if (kind === 'conditionOfPatient' || kind === 'patient') return YES;
  if (kind === 'conditionOfOthers') return NO;
  if (kind === 'unclear') return MAYBE;
  const ageOrWeight = patient[kind];
  if (numeric) return membershipBetweenLimits(group, ageOrWeight, chancesByLimit);
  if (membershipInSpan(ageOrWeight, certainSpan) === YES) return YES;
  return membershipInSpan(ageOrWeight, possibleSpan) === NO ? NO : MAYBE;
}

function membershipBetweenLimits(group: Group, ageOrWeight: Span, chancesByLimit: ChancesByLimit): number {
  const [lowerLimit, upperLimit] = group.certainSpan;
  const { unitSize } = group.numeric!;
  const [least, most] = ageOrWeight;
  const isKnown = most - least < 1;
  const isExactly = (limit: number) => isKnown && Math.abs(least - limit) < ROUNDING;
  // "10 个月" (10 months) must include a baby of 300 days, which are a little less: the form may store 10 months in days.
  const isOnlyOneUnitLong = group.kind === 'age' && upperLimit - lowerLimit < unitSize * 1.5;
  const lowestAgeOrWeight = isOnlyOneUnitLong ? lowerLimit - unitSize / 5 : lowerLimit;
  const membershipAtStart = isExactly(lowerLimit)
    ? membershipOnLimit(LOWER, group, chancesByLimit)
    : membershipInSpan(ageOrWeight, [lowestAgeOrWeight, Infinity]);
  const membershipAtEnd = isExactly(upperLimit)
    ? membershipOnLimit(UPPER, group, chancesByLimit)
    : membershipInSpan(ageOrWeight, [0, upperLimit]);
  return Math.min(membershipAtStart, membershipAtEnd);
}

export function membershipOf(criteria: Criteria, patient: PatientSpans, chancesByLimit: ChancesByLimit): number {
  const membershipInAll = (groups: readonly Group[]) =>
    Math.min(...groups.map(group => membershipInGroup(group, patient, chancesByLimit)));
  return Math.min(YES, ...criteria.map(people => Math.max(...people.map(membershipInAll))));
}

const isSpanWithin = ([from, below]: Span, [otherFrom, otherBelow]: Span) => otherFrom <= from && below <= otherBelow;

/** True if everybody in a group also belongs to another group: all 婴儿 (infants) are 儿童 (children). */
function isGroupWithin(group: Group, other: Group): boolean {
  if (other.kind === 'unclear' || group.kind === 'patient') return true;
  if (group.kind === 'conditionOfPatient') return other.kind !== 'conditionOfPatient';
  return group.kind === other.kind && isSpanWithin(group.possibleSpan, other.possibleSpan);
}

const arePeopleWithin = (people: People, other: People) =>
  people.every(groups =>
    other.some(otherGroups => otherGroups.every(otherGroup => groups.some(group => isGroupWithin(group, otherGroup)))),
  );

/** True if everybody who fits `criteria` also fits `others`: all adults below 65 years are adults. */
export const isEverybodyIncluded = (criteria: Criteria, others: Criteria) =>
  others.every(other => criteria.some(people => people === other || arePeopleWithin(people, other)));

const areSpansApart = ([from, below]: Span, [otherFrom, otherBelow]: Span) =>
  from < below && (below <= otherFrom || otherBelow <= from);
const areGroupsApart = (group: Group, next: Group) =>
  group.kind === next.kind ? areSpansApart(group.certainSpan, next.certainSpan) : group.kind === 'conditionOfOthers';

const arePeopleApart = (people: People, next: People) =>
  people.every(groups =>
    next.every(nextGroups => groups.some(group => nextGroups.some(nextGroup => areGroupsApart(group, nextGroup)))),
  );

/** Adds the next people in a text to `criteria`. "≥2 岁" (years) is added to 儿童 (children); 成人 (adults) replaces 儿童. */
function narrowPeople(criteria: Criteria, next: People): Criteria {
  if (isPatientSelf(next)) return [next];
  // A single age replaces the words for people before it: "患儿，6 岁" (a sick child, 6 years) means everybody of 6 years.
  const isApartOrWider = (people: People) => arePeopleApart(people, next) || arePeopleWithin(people, next);
  const isReplaced = (people: People) => !isPatientSelf(people) && (isOneAge(next) || isApartOrWider(people));
  const firstReplaced = criteria.findIndex(isReplaced);
  return [...(firstReplaced < 0 ? criteria : criteria.slice(0, firstReplaced)), next];
}

/** Adds conditions that a patient must all meet: "儿童" (children) and "≥2 岁" (years). */
export const narrowToAll = (criteria: Criteria, people: readonly People[]) => people.reduce(narrowPeople, criteria);
/** Adds conditions of which a patient must only meet one: "儿童" (children) or "老年人" (old people). */
export const narrowToAnyOf = (criteria: Criteria, people: readonly People[]): Criteria =>
  narrowToAll(criteria, people.length > 1 ? [people.flat()] : people);
