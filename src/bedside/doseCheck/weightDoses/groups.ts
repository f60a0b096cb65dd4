import { ADULT_AGE, NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { MAY_BE_NEWBORN_BELOW_KG } from '#/tools/kit/newborns';
import {
  ANYBODY,
  figuresIn,
  type Group,
  MONTH,
  type Named,
  NOBODY,
  PEOPLE,
  type Span,
  withPlainFigures,
} from './figures';

/** Years of age or kilograms, where the exact value isn't known from the least to the most it can be. */
type Value = readonly [least: number, most: number];

export type Patient = {
  age: Value;
  weight: Value;
  /** Of an adult's weight and unknown age: under 18 or not, an adult's dose is theirs. */
  takesAdultDoses: boolean;
  /** Whether the answer speaks of adults on their own: ">2 岁" then means children. */
  adultsApart: boolean;
  /** The answer's groups that count the patient in on their upper limit. */
  lastOf: readonly Group[];
  mayBeNewborn: boolean;
};

const ADULT_KG = 50;
/** A whole number of years stands for the whole year; a baby's age comes with decimals. */
const REST_OF_YEAR = 0.999;

function ageOf(years: number | undefined, weight = Infinity): Value {
  if (years !== undefined) return [years, Number.isInteger(years) ? years + REST_OF_YEAR : years];
  if (weight < 8) return [0, 2 + REST_OF_YEAR];
  if (weight < 25) return [0.25, 11 + REST_OF_YEAR];
  return [3, Infinity];
}

/** "成人 10 mg" or "12 岁以上 10 mg", but not "成人及儿童". */
const ADULTS_APART = /(?<!未)成[人年]|(?:[≥>＞] ?1[2-8] ?周?岁|1[2-8] ?周?岁[及或]?以上)[：: |]*\d/;

export function patientOf(answer: string, weight: number, years: number | undefined): Patient {
  const values = { age: ageOf(years, weight), weight: [weight, weight] } as const;
  const figures = answer.split('\n').flatMap(line => figuresIn(withPlainFigures(line)));
  return {
    ...values,
    takesAdultDoses: years === undefined && weight >= ADULT_KG,
    adultsApart: ADULTS_APART.test(answer),
    lastOf: figures.filter(({ of, top }) => top && !isApart(values[of], top)),
    mayBeNewborn: mayBeYounger(NEWBORN_BELOW_YEARS, weight, years),
  };
}

/** Whether a child is, or may be, younger than `below` years. Without an age, a grown weight is an adult's. */
export function mayBeYounger(below: number, weight: number | undefined, years: number | undefined): boolean {
  const [least, most] = ageOf(years, weight);
  const atLeast = years === undefined && weight !== undefined && weight >= MAY_BE_NEWBORN_BELOW_KG ? MONTH : 0;
  return Math.max(least, atLeast) < below && most < ADULT_AGE;
}

const isWithin = ([least, most]: Value, [from, below]: Span) => least >= from && (most < below || below === Infinity);
const isApart = ([least, most]: Value, [from, below]: Span) => most < from || least >= below;

const ADULTS: Span = [ADULT_AGE, Infinity];

/** Whom a word surely means and whom at most, in years of age. Of the patients between, nobody can tell. */
const WORDS: readonly (readonly [words: string, surely: Span, atMost: Span])[] = [
  ['早产|足月|胎龄|日龄|生后|出生', NOBODY, [0, 2 * MONTH]],
  ['新生儿', [0, NEWBORN_BELOW_YEARS], [0, 2 * MONTH]],
  ['婴幼儿', [MONTH, 3], [0, 6]],
  ['幼儿', [1, 3], [0, 6]],
  ['婴', [MONTH, 1], [0, 2]],
  ['儿童|小儿', [MONTH, 12], [0, 18]],
  ['患儿|儿科|孩子|宝宝', [0, 12], [0, 18]],
  ['青少年', [12, 18], [8, 20]],
  ['青春期前|学龄', NOBODY, [0, 14]],
  ['青春期', NOBODY, [8, 20]],
  ['未成年', [0, 18], [0, 18]],
  ['成人|成年', ADULTS, [12, Infinity]],
  ['老年|老人|高龄', [65, Infinity], [60, Infinity]],
  // What the answer says of a state that is theirs, as `addressed` has it.
  ['本患者', ANYBODY, ANYBODY],
  // Ages that aren't read, and the rest of those that are: "<20 kg 3 mg/kg，其余 2.4 mg/kg".
  ['[一二两三四五六七八九十半]+ ?(?:周?岁|个月|月龄)', NOBODY, ANYBODY],
  ['其[余他](?:患者|成人|儿童|年龄|[人者])|其余(?= ?\\d+(?:\\.\\d+)? ?[mμµ]?g)', NOBODY, ANYBODY],
];
const WORD = new RegExp(`(?:${WORDS.map(([words]) => `(${words})`).join('|')})[儿期]?${PEOPLE}`, 'g');

/** Alternatives, each of groups that have to hold together: "成人及 6～12 岁儿童". */
export type Groups = readonly (readonly Group[])[];

/** Also with others between: "<2 岁、肝病、老年人". */
const JOINT = /^ ?的?使?[按同用] ?$|(?:^ ?|^、.*)(?:以?及|和|与|或(?:年龄|体重)?|、|\/) ?$/;

/** Most texts name nobody, and are read quickly. */
const ONE_OF_WORDS = /[产龄后生儿婴孩宝年成老岁月其春本]/;

const wordsIn = (text: string): Named[] =>
  !ONE_OF_WORDS.test(text)
    ? []
    : [...text.matchAll(WORD)].map(match => {
        const [, surely, atMost] = WORDS[match.findIndex((part, index) => index > 0 && part) - 1]!;
        return { of: 'age', inWords: true, surely, atMost, start: match.index, end: match.index + match[0].length };
      });

const namedIn = (text: string) => [...wordsIn(text), ...figuresIn(text)].sort((a, b) => a.start - b.start);

/** Whom a text names; empty where it names nobody. */
export function groupsIn(text: string): Groups {
  const alternatives: Named[][] = [];
  let end = 0;
  for (const named of namedIn(text)) {
    if (alternatives.length === 0 || JOINT.test(text.slice(end, named.start))) alternatives.push([]);
    alternatives.at(-1)!.push(named);
    end = named.end;
  }
  return alternatives;
}

export function withoutGroups(text: string): string {
  let end = 0;
  const pieces = namedIn(text).map(named => {
    const piece = text.slice(end, named.start);
    end = named.end;
    return piece;
  });
  return pieces.join('') + text.slice(end);
}

const WITH_FIGURES = /([一-龥]{2,12}) ?[（(]([^（()）]{0,20})[）)]/g;
/** Words groups plainly: "儿童（2–12 岁）" is "2–12 岁儿童". */
export const withPlainGroups = (text: string) =>
  withPlainFigures(text).replace(WITH_FIGURES, (whole, before, figures) => {
    const who = wordsIn(before).findLast(({ end }) => end === before.length);
    const isGroup = figuresIn(figures).length > 0 && !/\S/.test(withoutGroups(figures));
    return who && isGroup ? before.slice(0, who.start) + figures + before.slice(who.start) : whole;
  });

export const groupsBy = (kind: Group['of'], groups: Groups): Groups =>
  groups.map(all => all.filter(({ of }) => of === kind)).filter(({ length }) => length > 0);

/** Whether ages in figures lie within a group that was named in words. */
export const divides = (ages: Groups, people: Groups) =>
  ages
    .flat()
    .every(({ inWords, surely: [from, below] }) =>
      people
        .flat()
        .some(
          group =>
            !inWords && group.inWords && [from, below].some(age => age > group.surely[0] && age < group.surely[1]),
        ),
    );

export const haveUpperEnd = (groups: Groups) =>
  groups.length > 0 && groups.flat().every(({ surely }) => surely[1] < Infinity);

export const areElders = (groups: Groups) =>
  groups.flat().every(({ of, surely: [from] }) => of === 'age' && from > ADULT_AGE);

const CHILD_BELOW = 12;
/** ">2 岁" beside a dose for adults. */
const asChildren = (group: Group): Group => {
  const [from, below] = group.surely;
  const isOpen = group.of === 'age' && from > 0 && from < CHILD_BELOW && below === Infinity;
  return isOpen ? { of: 'age', surely: [from, CHILD_BELOW], atMost: [from, ADULT_AGE] } : group;
};

/** "12 岁以上" begins behind those who are 12 where another group ends with them: "12 岁及以下". */
export const isBehind = ({ of, surely: [from] }: Group, others: readonly Group[]) =>
  others.some(({ of: kind, top }) => top && kind === of && !isApart([from, from], top));

const isMember = (patient: Patient, group: Group) => {
  const { of, surely } = patient.adultsApart ? asChildren(group) : group;
  return (
    (isWithin(patient[of], surely) && !isBehind(group, patient.lastOf)) ||
    (surely === ADULTS && patient.takesAdultDoses)
  );
};

/** Where nobody is named, everybody is meant. */
export const isSurelyIn = (groups: Groups, patient: Patient) =>
  groups.length === 0 || groups.some(all => all.every(group => isMember(patient, group)));

export const isSurelyOutside = (groups: Groups, patient: Patient) =>
  groups.length > 0 && groups.every(all => all.some(({ of, atMost }) => isApart(patient[of], atMost)));

/** From the youngest to the oldest whom groups may mean; undefined where they name no age. */
function reachOf(groups: Groups): Span | undefined {
  const spans = groupsBy('age', groups).map(all => all.map(({ atMost }) => atMost));
  const from = spans.map(all => Math.max(...all.map(([from]) => from)));
  const below = spans.map(all => Math.min(...all.map(([, below]) => below)));
  return spans.length > 0 ? [Math.min(...from), Math.max(...below)] : undefined;
}

const isOwnState = ({ surely }: Group) => surely === ANYBODY;
/** "早产儿", "<20 kg 儿童" and "透析者" may be a part of what else the patient is. */
const mayBePart = (group: Group) => group.of === 'weight' || group.surely === NOBODY || isOwnState(group);

/** "婴儿" are among "儿童", "≥65 岁" among "成人", and the patient's own state is among those of any age. */
export function areAmong(groups: Groups, others: Groups): boolean {
  if (others.flat().some(mayBePart)) return false;
  const [own, wide] = [reachOf(groups), reachOf(others)];
  return (
    groups.flat().some(isOwnState) ||
    (own !== undefined && wide !== undefined && wide[0] <= own[0] && own[1] <= wide[1])
  );
}

/** Whether groups that are named beside the patient's own are others. */
export const areOthers = (groups: Groups, patient: Patient) =>
  isSurelyOutside(patient.adultsApart ? groups.map(all => all.map(asChildren)) : groups, patient);
