/** Years of age or kilograms, where the exact value isn't known from the least to the most it can be. */
type Value = readonly [least: number, most: number];

export type Patient = {
  age: Value;
  weight: Value;
  /** Of an adult's weight and unknown age: under 18 or not, an adult's dose is theirs. */
  takesAdultDoses: boolean;
};

const ADULT_KG = 50;
/** A whole number of years stands for the whole year; a baby's age comes with decimals. */
const REST_OF_YEAR = 0.999;

function ageOf(years: number | undefined, weight: number): Value {
  if (years !== undefined) return [years, Number.isInteger(years) ? years + REST_OF_YEAR : years];
  if (weight < 8) return [0, 2 + REST_OF_YEAR];
  if (weight < 25) return [0.25, 11 + REST_OF_YEAR];
  return [3, Infinity];
}

export const patientOf = (weight: number, years: number | undefined): Patient => ({
  age: ageOf(years, weight),
  weight: [weight, weight],
  takesAdultDoses: years === undefined && weight >= ADULT_KG,
});

/** From a value up to, but without, another. */
export type Span = readonly [from: number, below: number];

export const isWithin = ([least, most]: Value, [from, below]: Span) => least >= from && most < below;
export const isApart = ([least, most]: Value, [from, below]: Span) => most < from || least >= below;
