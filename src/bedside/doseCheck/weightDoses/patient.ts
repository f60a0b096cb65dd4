import { ADULT_AGE } from '#/bedside/critical/person';
import { MAY_BE_NEWBORN_BELOW_KG } from '#/tools/kit/newborns';
import { type Group, isOneAge, isPatientSelf, MONTH, type People, type PeopleSteps, type Span } from './people';

/** The patient's age in years and weight in kilograms, each from the least to the most that it can be. */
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

export const patientOf = (weight: number, years: number | undefined): PatientSpans => ({
  age: ageSpanOf(years, weight),
  weight: [weight, weight],
});

/** True if the patient is a child who is, or may be, younger than `below`. Without an age, 50 kg count as an adult. */
export function mayBeYounger(below: number, weight: number | undefined, years: number | undefined): boolean {
  const [least, most] = ageSpanOf(years, weight);
  const isNoNewborn = years === undefined && weight !== undefined && weight >= MAY_BE_NEWBORN_BELOW_KG;
  return Math.max(least, isNoNewborn ? MONTH : 0) < below && most < ADULT_AGE;
}

// Answers to "Does the patient belong to these people?". The smallest one counts for "and", the largest one for "or".
export const NO = 0;
export const MAYBE = 1;
export const YES = 2;

/** Ages that differ by less than this part of a year are the same, because ages are rounded to days. */
const ROUNDING = 0.002;

/** The places of the lower and the upper limit in a span. */
const [FROM, TO] = [0, 1] as const;
type Side = typeof FROM | typeof TO;

/** For each limit of the groups in an answer: the firmest claim on people who are exactly on this limit. */
type ClaimsByLimit = ReadonlyMap<string, number>;
const limitKey = (side: Side, kind: string, value: number) => `${side} ${kind} ${value.toFixed(3)}`;

export function claimsOf(allPeople: readonly People[]): ClaimsByLimit {
  const claimsByLimit = new Map<string, number>();
  for (const { kind, certain, numeric } of allPeople.flat(2)) {
    if (!numeric) continue;
    for (const side of [FROM, TO]) {
      const key = limitKey(side, kind, certain[side]);
      claimsByLimit.set(key, Math.max(claimsByLimit.get(key) ?? 0, numeric.claims[side]));
    }
  }
  return claimsByLimit;
}

/** Says if a patient who is exactly on the limit of a group belongs to it, or to the group on the other side. */
function membershipOnLimit(side: Side, { kind, certain, numeric }: Group, claimsByLimit: ClaimsByLimit): number {
  const { claims, unitSize } = numeric!;
  const claim = claims[side];
  const neighboursClaim = claimsByLimit.get(limitKey(side === FROM ? TO : FROM, kind, certain[side]));
  if (neighboursClaim !== undefined) {
    const [claimOfUpperGroup, claimOfLowerGroup] = side === FROM ? [claim, neighboursClaim] : [neighboursClaim, claim];
    // "2–6 岁；大于 6 岁" doesn't say which group has a patient of exactly 6 years.
    if (claimOfUpperGroup === 0 && claimOfLowerGroup < 4) return MAYBE;
    return claim > neighboursClaim ? YES : NO;
  }
  if (side === FROM) return claim > 0 ? YES : MAYBE;
  // "0–8 个月；9–11 个月": a patient of 8 months is in the first group, because the next one begins a whole unit later.
  const areInWholeUnits =
    claimsByLimit.has(limitKey(FROM, kind, certain[TO] + unitSize)) ||
    claimsByLimit.has(limitKey(TO, kind, certain[FROM] - unitSize));
  if (claim === 4 || (claim === 2 && areInWholeUnits)) return YES;
  return claim > 0 ? MAYBE : NO;
}

function membershipAbove([least, most]: Span, limit: number): number {
  if (least >= limit) return YES;
  return most < limit ? NO : MAYBE;
}

function membershipBelow([least, most]: Span, limit: number): number {
  if (most < limit || limit === Infinity) return YES;
  return least >= limit ? NO : MAYBE;
}

const membershipInSpan = (value: Span, [from, below]: Span) =>
  Math.min(membershipAbove(value, from), membershipBelow(value, below));

function membershipInGroup(group: Group, patient: PatientSpans, claimsByLimit: ClaimsByLimit): number {
  const { kind, certain, possible, numeric } = group;
  if (kind === 'ownState' || kind === 'patient') return YES;
  if (kind === 'otherState') return NO;
  if (kind === 'unclear') return MAYBE;
  const value = patient[kind];
  if (!numeric) {
    if (membershipInSpan(value, certain) === YES) return YES;
    return membershipInSpan(value, possible) === NO ? NO : MAYBE;
  }

  const [from, to] = certain;
  const [least, most] = value;
  const isExactly = (limit: number) => Math.abs(least - limit) < ROUNDING && most - least < 1;
  // A baby of "10 months" may have been entered as 300 days, which are a little less.
  const isOneUnitLong = kind === 'age' && to - from < numeric.unitSize * 1.5;
  const tolerance = isOneUnitLong ? numeric.unitSize / 5 : 0;
  return Math.min(
    isExactly(from) ? membershipOnLimit(FROM, group, claimsByLimit) : membershipAbove(value, from - tolerance),
    isExactly(to) ? membershipOnLimit(TO, group, claimsByLimit) : membershipBelow(value, to),
  );
}

/** Says if the patient belongs to the people of all steps: YES, MAYBE or NO. */
export function membershipOf(steps: PeopleSteps, patient: PatientSpans, claimsByLimit: ClaimsByLimit): number {
  const membershipInAll = (groups: readonly Group[]) =>
    Math.min(...groups.map(group => membershipInGroup(group, patient, claimsByLimit)));
  return Math.min(YES, ...steps.map(people => Math.max(...people.map(membershipInAll))));
}

const isSpanWithin = ([from, below]: Span, [otherFrom, otherBelow]: Span) => otherFrom <= from && below <= otherBelow;

/** True if everybody of a group belongs to another one, too: 婴儿 (infants) are 儿童 (children). */
function isGroupWithin(group: Group, other: Group): boolean {
  if (other.kind === 'unclear' || group.kind === 'patient') return true;
  if (group.kind === 'ownState') return other.kind !== 'ownState';
  return group.kind === other.kind && isSpanWithin(group.possible, other.possible);
}

const arePeopleWithin = (people: People, other: People) =>
  people.every(groups =>
    other.some(otherGroups => otherGroups.every(otherGroup => groups.some(group => isGroupWithin(group, otherGroup)))),
  );

/** True if everybody of the first steps also belongs to the other ones: adults up to 65 years are adults. */
export const areStepsWithin = (steps: PeopleSteps, others: PeopleSteps) =>
  others.every(other => steps.some(people => people === other || arePeopleWithin(people, other)));

const areSpansApart = ([from, below]: Span, [otherFrom, otherBelow]: Span) =>
  from < below && (below <= otherFrom || otherBelow <= from);

const areGroupsApart = (group: Group, next: Group) =>
  group.kind === next.kind ? areSpansApart(group.certain, next.certain) : group.kind === 'otherState';

/** True if nobody belongs to both: 儿童 (children) and 成人 (adults). */
const arePeopleApart = (people: People, next: People) =>
  people.every(groups =>
    next.every(nextGroups => groups.some(group => nextGroups.some(nextGroup => areGroupsApart(group, nextGroup)))),
  );

/** Adds the people who are named next. After 儿童 (children), "≥2 岁" narrows them, and 成人 (adults) replaces them. */
export function narrowPeople(steps: PeopleSteps, next: People): PeopleSteps {
  if (isPatientSelf(next)) return [next];
  // A single age replaces all people before it: "患儿，6 岁" (a sick child, 6 years).
  const isReplaced = (people: People) =>
    isOneAge(next) || arePeopleApart(people, next) || arePeopleWithin(people, next);
  const firstReplaced = steps.findIndex(people => !isPatientSelf(people) && isReplaced(people));
  return [...(firstReplaced < 0 ? steps : steps.slice(0, firstReplaced)), next];
}
