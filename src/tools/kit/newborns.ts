import type { Caution } from './result';

export const MAY_BE_NEWBORN_BELOW_KG = 5;

/** Warns if the patient may be a newborn, because the tool's doses or volumes are for older children. */
export const notForNewborns = (weight: number, given: '剂量' | '液量'): Caution => ({
  when: weight < MAY_BE_NEWBORN_BELOW_KG,
  text: `新生儿、早产儿不能用这个${given}，请按胎龄和日龄查新生儿规程`,
});
