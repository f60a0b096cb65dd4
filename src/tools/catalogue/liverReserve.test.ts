/*
 * Checks Child-Pugh on both sides of its grade borders, and MELD from its lowest score to its cap.
 */
import { expect, test } from 'vitest';
import { LIVER_RESERVE } from '#/tools/catalogue/liverReserve';

const [childPugh, meld] = LIVER_RESERVE;

// The totals 6 and 7, then 9 and 10, are neighbours across a border, so a shifted band start would
// fail here.
test.each([
  [{ bili: '2', alb: '1', inr: '1', asc: '1', enc: '1' }, 6, 'ok', 'A 级（5–6）'],
  [{ bili: '2', alb: '2', inr: '1', asc: '1', enc: '1' }, 7, 'warn', 'B 级（7–9）'],
  [{ bili: '3', alb: '3', inr: '1', asc: '1', enc: '1' }, 9, 'warn', 'B 级（7–9）'],
  [{ bili: '2', alb: '2', inr: '2', asc: '2', enc: '2' }, 10, 'high', 'C 级（10–15）'],
])('Child-Pugh of %o is %d', (values, value, level, grade) => {
  expect(childPugh?.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ v: grade }] });
});

// Bilirubin 300, INR 2.5 and creatinine 400 give 40.79, which rounds to 41 and is capped at 40.
// The dialysis row reaches the same value with creatinine 100.
test.each([
  [{ bili: '17.1', inr: '1', cr: '88.4' }, 6, 'ok'],
  [{ bili: '34', inr: '1.3', cr: '110' }, 14, 'ok'],
  [{ bili: '40', inr: '1.4', cr: '120' }, 16, 'warn'],
  [{ bili: '50', inr: '1.5', cr: '150', hd: '0' }, 20, 'warn'],
  [{ bili: '300', inr: '2.5', cr: '400' }, 40, 'high'],
  [{ bili: '300', inr: '2.5', cr: '100', hd: '1' }, 40, 'high'],
  [{ bili: '9000', inr: '20', cr: '9000' }, 40, 'high'],
])('MELD of %o is %d', (values, value, level) => {
  expect(meld?.compute(values)).toMatchObject({ primary: { value }, level });
});

// An INR of 0 counts as not filled in.
test('MELD needs its three values', () => {
  expect(meld?.compute({ bili: '17.1', inr: '0', cr: '88.4' })).toEqual({ error: '请填写总胆红素、INR 与血肌酐' });
});
