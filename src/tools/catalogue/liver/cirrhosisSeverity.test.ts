/*
 * Checks the Child-Pugh, MELD, MELD-Na and ALBI scores with values worked out beforehand. Most
 * attention goes to the edges: class limits, the ceiling of 40, dialysis, sodium outside its
 * range, and rounding next to a level limit.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { CIRRHOSIS_SEVERITY } from './cirrhosisSeverity';

const { cases, tool } = testing(CIRRHOSIS_SEVERITY);

const childPugh = tool('child_pugh');
const meld = tool('meld');
const meldNa = tool('meld_na');

// The inputs are points per item, not lab values. Totals 6 and 7, and 9 and 10, sit on either side
// of the class limits. The one-element `lines` array also requires that the result has exactly one
// line.
test.each([
  [{ bili: '2', alb: '1', inr: '1', asc: '1', enc: '1' }, 6, 'ok', 'A 级（5–6）'],
  [{ bili: '2', alb: '2', inr: '1', asc: '1', enc: '1' }, 7, 'warn', 'B 级（7–9）'],
  [{ bili: '3', alb: '3', inr: '1', asc: '1', enc: '1' }, 9, 'warn', 'B 级（7–9）'],
  [{ bili: '2', alb: '2', inr: '2', asc: '2', enc: '2' }, 10, 'high', 'C 级（10–15）'],
])('the Child-Pugh score has the right total and class: %o, total %d', (values, value, level, grade) => {
  expect(childPugh.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ v: grade }] });
});

test.each([
  [{ bili: '17.1', inr: '1', cr: '88.4' }, 6, 'ok'],
  [{ bili: '34', inr: '1.3', cr: '110' }, 14, 'ok'],
  [{ bili: '40', inr: '1.4', cr: '120' }, 16, 'warn'],
  [{ bili: '50', inr: '1.5', cr: '150', hd: '0' }, 20, 'warn'],
  [{ bili: '300', inr: '2.5', cr: '400' }, 40, 'high'],
  [{ bili: '300', inr: '2.5', cr: '100', hd: '1' }, 40, 'high'],
  [{ bili: '9000', inr: '20', cr: '9000' }, 40, 'high'],
])('the MELD score is right, also for dialysis patients, and never above 40: %o, score %d', (values, value, level) => {
  expect(meld.compute(values)).toMatchObject({ primary: { value }, level });
});

test('the MELD score needs a bilirubin, an INR and a creatinine above 0', () => {
  expect(meld.compute({ bili: '17.1', inr: '0', cr: '88.4' })).toEqual({ error: '请填写总胆红素、INR 与血肌酐' });
});

// First row: MELD 20 and sodium 130 give 20 + 1.32 × 7 − 0.033 × 20 × 7 = 24.62, so 25. Sodium 120
// must equal 125, and 140 gives no correction. Dialysis with creatinine 50 and no dialysis with
// 900 both give 20, because dialysis counts like the creatinine ceiling.
test.each([
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '130' }, 25, 20, 'warn'],
  [{ bili: '17.1', inr: '1', cr: '88.4', na: '120' }, 6, 6, 'ok'],
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '140' }, 20, 20, 'warn'],
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '120' }, 28, 20, 'warn'],
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '125' }, 28, 20, 'warn'],
  [{ bili: '17.1', inr: '1', cr: '50', na: '137', hd: '1' }, 20, 20, 'warn'],
  [{ bili: '17.1', inr: '1', cr: '900', na: '137', hd: '0' }, 20, 20, 'warn'],
  [{ bili: '900', inr: '6', cr: '900', na: '125' }, 40, 40, 'high'],
])('the MELD-Na score is right, with the sodium limited to 125–137: %o, score %d', (values, value, meld, level) => {
  expect(meldNa.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ v: meld }] });
});

test('the warning level of the MELD-Na score depends on the rounded score', () => {
  const at = (inr: string) => meldNa.compute({ bili: '17.1', inr, cr: '88.4', na: '137' });
  expect(at('2.05')).toMatchObject({ primary: { value: 14 }, level: 'ok' });
  expect(at('2.1')).toMatchObject({ primary: { value: 15 }, level: 'warn' });
  expect(at('7.7')).toMatchObject({ primary: { value: 29 }, level: 'warn' });
  expect(at('8')).toMatchObject({ primary: { value: 30 }, level: 'high' });
});

// A MELD of exactly 11 gets no sodium correction, even at 125; with it the score would be about
// 22.
cases('meld_na', [['bili=34.2 inr=1.2 cr=88.4 na=125', 11, 'ok', '未校钠 MELD：11']]);

// First row: 0.66 × log10(10) − 0.085 × 40 = −2.74. A bilirubin of 0 has no finite logarithm and
// must be an error.
cases('albi', [
  ['bili=10 alb=40', '1 级', 'ok', '-2.74'],
  ['bili=20 alb=38', '2 级', 'warn', '-2.37'],
  ['bili=100 alb=30', '3 级', 'high', '-1.23'],
  ['bili=0 alb=30', { error: '请填写有效' }],
]);
