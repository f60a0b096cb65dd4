/*
 * Checks MELD-Na and Maddrey with values chosen at their limits and level borders. The tools are
 * taken from the exported array by position, so reordering that array would run the wrong formula
 * here.
 */
import { expect, test } from 'vitest';
import { LIVER_DISEASE_SEVERITY } from '#/tools/catalogue/liverDiseaseSeverity';

const [meldNa, maddrey] = LIVER_DISEASE_SEVERITY;

// The first row has bilirubin, INR and creatinine ratios of 2, 1.5 and 2, so MELD is 20.22, and
// sodium 130 raises it to 24.79, shown as 25. Sodium 120 and 125 must agree, as must dialysis and
// a creatinine of 900.
test.each([
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '130' }, 25, 20, 'warn'],
  [{ bili: '17.1', inr: '1', cr: '88.4', na: '120' }, 6, 6, 'ok'],
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '140' }, 20, 20, 'warn'],
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '120' }, 28, 20, 'warn'],
  [{ bili: '34.2', inr: '1.5', cr: '176.8', na: '125' }, 28, 20, 'warn'],
  [{ bili: '17.1', inr: '1', cr: '50', na: '137', hd: '1' }, 20, 20, 'warn'],
  [{ bili: '17.1', inr: '1', cr: '900', na: '137', hd: '0' }, 20, 20, 'warn'],
  [{ bili: '900', inr: '6', cr: '900', na: '125' }, 40, 40, 'high'],
])('MELD-Na of %o is %d', (values, value, meld, level) => {
  expect(meldNa?.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ v: meld }] });
});

// INR 2.1 gives 14.74, which is below 15 until it is rounded, yet must be 'warn'. Sodium 137 keeps
// the correction at zero.
test('the level follows the rounded MELD-Na', () => {
  const at = (inr: string) => meldNa?.compute({ bili: '17.1', inr, cr: '88.4', na: '137' });
  expect(at('2.05')).toMatchObject({ primary: { value: 14 }, level: 'ok' });
  expect(at('2.1')).toMatchObject({ primary: { value: 15 }, level: 'warn' });
  expect(at('7.7')).toMatchObject({ primary: { value: 29 }, level: 'warn' });
  expect(at('8')).toMatchObject({ primary: { value: 30 }, level: 'high' });
});

// The third row is 23 + 8.96 = 31.96: it is displayed as 32 but stays non-severe.
test.each([
  [{ pt: '17', ctrl: '12', bili: '153.9' }, 32, 'high', '≥32：重症，短期病死率高，可考虑糖皮质激素'],
  [{ pt: '15.1', ctrl: '12.1', bili: '311.22' }, 32, 'high', '≥32：重症，短期病死率高，可考虑糖皮质激素'],
  [{ pt: '17', ctrl: '12', bili: '153.216' }, 32, 'ok', '<32：非重症'],
  [{ pt: '10', ctrl: '12', bili: '17.1' }, -8.2, 'ok', '<32：非重症'],
])('Maddrey of %o is %d', (values, value, level, reading) => {
  expect(maddrey?.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ v: reading }] });
});
