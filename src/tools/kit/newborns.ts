import type { Caution } from './result';

export const MAY_BE_NEWBORN_BELOW_KG = 5;

/** For a tool whose doses or volumes by weight are an older child's. */
export const notForNewborns = (weight: number, given: '剂量' | '液量'): Caution => ({
  when: weight < MAY_BE_NEWBORN_BELOW_KG,
  text: `新生儿、早产儿不适用本${given}：按胎龄和日龄查新生儿规程`,
});
