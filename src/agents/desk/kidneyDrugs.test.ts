/*
 * Checks which warning drugCardBasis gives with the values for the eGFR, and that it withholds
 * these values for children. Each case starts from EMPTY_SAFETY and changes one entry, so the
 * warning can be traced to that entry or to the lab values beside it.
 */
import { expect, it } from 'vitest';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { drugCardBasis } from './kidneyDrugs';

it('the advice on drugs warns against choosing a dose by the eGFR of a pregnant woman', () => {
  const pregnant = { ...EMPTY_SAFETY, preg: 'preg' as const };
  expect(drugCardBasis({ age: 30, sex: 'F', cr: 80 }, pregnant).caveat).toContain('妊娠');
});

it.each([
  ['A', ''],
  ['B', 'Child-Pugh B：用药先看肝功能'],
  ['C', 'Child-Pugh C：用药先看肝功能'],
] as const)('the advice on drugs warns if the liver is impaired: Child-Pugh %s, "%s"', (liver, caveat) => {
  const basis = drugCardBasis({ age: 60, sex: 'F', cr: 60 }, { ...EMPTY_SAFETY, liver });
  expect([basis.values.cr, basis.caveat]).toEqual([60, caveat]);
});

it.each([
  [{ ph: 6.98 }, '', /^酸中毒或高乳酸时不用二甲双胍/],
  [{ hco3: 17 }, '', /^酸中毒/],
  [{ lactate: 4 }, '', /^酸中毒/],
  [{ lactate: 4 }, 'aki', /^酸中毒.*；急性肾损伤/],
  [{ ph: 7.3, hco3: 18, lactate: 3.9 }, '', /^$/],
] as const)('the advice on drugs warns against metformin in acidosis: %j "%s"', (values, renal, caveat) => {
  const params = { age: 60, sex: 'F', cr: 60, ...values } as const;
  // The last row sits exactly on the limits for pH and bicarbonate, which don't count yet, whereas
  // a lactate of exactly 4 does. With `aki` both warnings appear, acidosis first.
  expect(drugCardBasis(params, { ...EMPTY_SAFETY, renal }).caveat).toMatch(caveat);
});

it('the advice on drugs warns if the creatinine has risen by a third', () => {
  const caveat = (cr: number) => drugCardBasis({ age: 60, sex: 'F', cr }, { ...EMPTY_SAFETY, crBefore: '80' }).caveat;
  // A third above 80 is about 106.7, so 106 stays silent and 107 warns.
  expect([caveat(106), caveat(107)]).toEqual(['', '肌酐正在上升，估算公式会高估肾功能']);
});

it.each([
  [18, '', 80, /^$/],
  [60, 'aki', 80, /急性肾损伤/],
  [60, 'dialysis', 80, /透析/],
  [10, '', '', /18 岁以下/],
] as const)(
  'the advice on drugs shows no eGFR for children, and a warning if the kidneys fail: age %s, "%s"',
  (age, renal, cr, warning) => {
    // Age 18 already counts as an adult. For the child, the creatinine of 80 comes back blank, so
    // no eGFR can be calculated from it.
    const { values, caveat } = drugCardBasis({ age, sex: 'F', cr: 80 }, { ...EMPTY_SAFETY, renal });
    expect([values.cr, caveat]).toEqual([cr, expect.stringMatching(warning)]);
  },
);
