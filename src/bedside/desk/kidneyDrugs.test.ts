/*
 * Checks which creatinine the drug card rests on: 400 from the safety record replaces the desk's
 * 80, but 4 does not, and at age 10 none is used.
 */
import { expect, it } from 'vitest';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { drugCardBasis } from './kidneyDrugs';
import { shiftParams } from './minimalDesk';

it.each([
  ['60', {}, 80, /^$/],
  ['60', { cr: '4' }, 80, /^$/],
  ['18', { cr: '400' }, 400, /^$/],
  ['60', { cr: '400', renal: 'aki' }, 400, /急性肾损伤/],
  ['60', { renal: 'dialysis' }, 80, /透析/],
  ['10', { cr: '120' }, undefined, /18 岁以下/],
] as const)('the drug card at age %s with the safety record %j rests on creatinine %s', (age, safety, cr, why) => {
  const { values, caveat } = drugCardBasis({ age, sex: 'F', cr: '80', scores: [] }, { ...EMPTY_SAFETY, ...safety });
  // `/^$/` matches only an empty caveat, so those rows also prove that no caveat appears.
  expect([shiftParams(values).cr, caveat]).toEqual([cr, expect.stringMatching(why)]);
});
