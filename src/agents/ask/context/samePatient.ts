/** What is said of a person: the age in years, the weight in kg, and what the bed is called. */
export type Described = Readonly<Partial<Record<'age' | 'sex' | 'weight' | 'bed', number | string>>>;

/** In years; what is not known differs from nothing. */
export const agesDiffer = (a: unknown, b: unknown): boolean => Math.abs(Number(a) - Number(b)) >= 1;

/** Age or sex contradict each other; what one side doesn't hold contradicts nothing. */
export const areTwoPeople = (a: Described, b: Described): boolean =>
  Boolean(a.sex && b.sex && a.sex !== b.sex) || agesDiffer(a.age, b.age);

export const weightsDiffer = (a: unknown, b: unknown): boolean =>
  Math.abs(Number(a) - Number(b)) >= 0.2 * Math.max(Number(a), Number(b));

export const describeTwo = (a: Described, b: Described): boolean =>
  areTwoPeople(a, b) || weightsDiffer(a.weight, b.weight) || Boolean(a.bed && b.bed && a.bed !== b.bed);
