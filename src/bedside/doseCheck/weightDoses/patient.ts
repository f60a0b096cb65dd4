import { ADULT_AGE } from '#/bedside/critical/person';
import { MAY_BE_NEWBORN_BELOW_KG } from '#/tools/kit/newborns';
import { type Group, isOneAge, isPatientSelf, MONTH, type People, type Span } from './people';

/** Years of age and kilograms, where the exact value isn't known from the least to the most it can be. */
export type PatientSpans = Readonly<Record<'age' | 'weight', Span>>;

/** A whole number of years stands for the whole year; a baby's age comes with decimals. */
const REST_OF_YEAR = 0.999;
const ADULT_KG = 50;

function ageOf(years: number | undefined, weight = Infinity): Span {
  if (years !== undefined) return [years, Number.isInteger(years) ? years + REST_OF_YEAR : years];
  if (weight >= ADULT_KG) return [ADULT_AGE, Infinity];
  return weight < 8 ? [0, 2 + REST_OF_YEAR] : weight < 25 ? [0.25, 11 + REST_OF_YEAR] : [3, Infinity];
}

export const patientOf = (weight: number, years: number | undefined): PatientSpans => ({
  age: ageOf(years, weight),
  weight: [weight, weight],
});

/** Whether a child is, or may be, younger than `isBelow` years. Without an age, a grown weight is an adult's. */
export function mayBeYounger(below: number, weight: number | undefined, years: number | undefined): boolean {
  const [least, most] = ageOf(years, weight);
  const atLeast = years === undefined && weight !== undefined && weight >= MAY_BE_NEWBORN_BELOW_KG ? MONTH : 0;
  return Math.max(least, atLeast) < below && most < ADULT_AGE;
}

/** Whether somebody is among others, in an order of which the least counts for "and" and the most for "or". */
export const NO = 0;
export const MAYBE = 1;
export const YES = 2;

/** A day or two in years, as ages come rounded. */
const NEAR = 0.002;

/** The two ends of a span, and of what is known of them. */
const [FROM, TO] = [0, 1] as const;
type Side = typeof FROM | typeof TO;

/** How firmly the groups of an answer count those on a limit in, by the limit. */
type Claims = ReadonlyMap<string, number>;
const keyOf = (side: Side, of: string, value: number) => `${side} ${of} ${value.toFixed(3)}`;

export function claimsOf(all: readonly People[]): Claims {
  const told = new Map<string, number>();
  for (const { kind, certain, boundClaims } of all.flat(2)) {
    for (const side of boundClaims ? [FROM, TO] : []) {
      const key = keyOf(side, kind, certain[side]);
      told.set(key, Math.max(told.get(key) ?? 0, boundClaims![side]));
    }
  }
  return told;
}

/** Of two groups that end and begin at a limit, those on it are in the one that claims them more firmly. */
function isOnLimit(side: Side, { kind, certain, boundClaims }: Group, others: Claims): number {
  const claim = boundClaims![side];
  const rival = others.get(keyOf(side === FROM ? TO : FROM, kind, certain[side]));
  if (rival !== undefined) {
    // "2–6 岁；大于 6 岁" doesn't tell who those of 6 are among.
    const [begins, ends] = side === FROM ? [claim, rival] : [rival, claim];
    const isOpen = begins === 0 && ends < 4;
    return isOpen ? MAYBE : claim > rival ? YES : NO;
  }
  if (side === FROM) return claim > 0 ? YES : MAYBE;
  // "0–8 个月；9–11 个月"
  const unit = boundClaims![2];
  const isWhole =
    others.has(keyOf(FROM, kind, certain[TO] + unit)) || others.has(keyOf(TO, kind, certain[FROM] - unit));
  return claim === 4 || (claim === 2 && isWhole) ? YES : claim > 0 ? MAYBE : NO;
}

function isIn(group: Group, patient: PatientSpans, others: Claims): number {
  const { kind, certain, possible, boundClaims } = group;
  if (kind === 'own' || kind === 'self') return YES;
  if (kind === 'state') return NO;
  if (kind === 'unread') return MAYBE;
  const [least, most] = patient[kind];
  const isUpTo = (below: number) => most < below || below === Infinity;
  if (!boundClaims)
    return least >= certain[0] && isUpTo(certain[1]) ? YES : most < possible[0] || least >= possible[1] ? NO : MAYBE;
  const isNear = (value: number) => Math.abs(least - value) < NEAR && most - least < 1;
  const [from, to] = certain;
  // A baby "of 10 months" may have been typed as 300 days.
  const first = kind === 'age' && to - from < boundClaims[2] * 1.5 ? from - boundClaims[2] / 5 : from;
  const isFrom = isNear(from) ? isOnLimit(FROM, group, others) : least >= first ? YES : most < first ? NO : MAYBE;
  const isTo = isNear(to) ? isOnLimit(TO, group, others) : isUpTo(to) ? YES : least >= to ? NO : MAYBE;
  return Math.min(isFrom, isTo);
}

/** Whether the patient is among all whom a path names. */
export const membershipOf = (path: readonly People[], patient: PatientSpans, others: Claims): number =>
  Math.min(
    YES,
    ...path.map(people => Math.max(...people.map(all => Math.min(...all.map(group => isIn(group, patient, others)))))),
  );

const isSpanWithin = ([from, below]: Span, [low, high]: Span) => low <= from && below <= high;
/** Whether whoever is in a group is in the other: "婴儿" are among "儿童", and the patient's own state among any. */
const isWithin = (group: Group, other: Group) =>
  other.kind === 'unread' ||
  group.kind === 'self' ||
  (group.kind === 'own'
    ? other.kind !== 'own'
    : group.kind === other.kind && isSpanWithin(group.possible, other.possible));

const isWhomWithin = (people: People, other: People) =>
  people.every(all => other.some(others => others.every(one => all.some(group => isWithin(group, one)))));

/** Whether an order is for no others than those of a more general one. */
export const arePeopleWithin = (path: readonly People[], other: readonly People[]) =>
  other.every(people => path.some(own => own === people || isWhomWithin(own, people)));

const areApart = ([from, to]: Span, [low, high]: Span) => from < to && (to <= low || high <= from);

/** Whom a path that goes on with a name is for: "成人" takes the place of "儿童" and of all below it, "≥2 岁" only narrows it. */
export function narrowPeople(path: readonly People[], next: People): readonly People[] {
  const isApart = (group: Group, other: Group) =>
    group.kind === other.kind ? areApart(group.certain, other.certain) : group.kind === 'state';
  const isOther = (old: People) =>
    old.every(all => next.every(others => all.some(group => others.some(other => isApart(group, other)))));
  // "患儿，6 岁，20 kg" is told by the age alone.
  const isReplaced = (old: People) => isOneAge(next) || isOther(old) || isWhomWithin(old, next);
  const place = isPatientSelf(next) ? 0 : path.findIndex(old => !isPatientSelf(old) && isReplaced(old));
  return [...(place < 0 ? path : path.slice(0, place)), next];
}
