/*
 * Checks four alcoholic hepatitis scores on both sides of their cut-offs. Three go through the
 * `cases` table; Maddrey calls `compute` directly and compares the whole text of its first line.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ALCOHOLIC_HEPATITIS } from './alcoholicHepatitis';

const { cases, tool } = testing(ALCOHOLIC_HEPATITIS);

// INR 2 and bilirubin 250 still earn 2 points (second row), while 2.1 and 251 earn 3 (fourth row).
cases('gahs', [
  ['age=49 wbc=14 urea=4.9 inr=1.4 bili=124', 5, 'warn'],
  ['age=50 wbc=14 urea=4 inr=2 bili=250', 8, 'warn'],
  ['age=49 wbc=15 urea=5 inr=1.5 bili=125', 9, 'high'],
  ['age=50 wbc=15 urea=5 inr=2.1 bili=251', 12, 'high'],
  ['age=50', { error: '请完整填写各项' }],
]);

cases('lille', [
  ['age=50 alb=28 bili0=250 bili7=180 scr=80 pt=18', 0.166, 'ok', '约 85%'],
  ['age=50 alb=28 bili0=250 bili7=250 scr=115 pt=18', 0.437, 'ok', '115)：是'],
  ['age=50 alb=28 bili0=250 bili7=300 scr=80 pt=18', 0.591, 'high', '约 25%'],
  ['age=50', { error: '请完整填写六项' }],
]);

cases('abic', [
  ['age=55 bili=0 cr=0.7 inr=1.25', '6.71', 'warn'],
  ['age=54 bili=0 cr=0.7 inr=1.25', '6.61', 'ok'],
  ['age=71 bili=5 cr=1 inr=1.5', '9', 'warn'],
  ['age=72 bili=5 cr=1 inr=1.5', '9.1', 'high'],
  ['age=0 bili=5 cr=1 inr=1.5', { error: '有效的年龄' }],
  ['age=60', { error: '请完成全部 ABIC' }],
]);

const maddrey = tool('maddrey');

// The third row gives 23 + 153.216 / 17.1 = 31.96: it shows as 32 but isn't severe.
test.each([
  [{ pt: '17', ctrl: '12', bili: '153.9' }, 32, 'high', '≥32：重症，短期病死率高，可考虑糖皮质激素'],
  [{ pt: '15.1', ctrl: '12.1', bili: '311.22' }, 32, 'high', '≥32：重症，短期病死率高，可考虑糖皮质激素'],
  [{ pt: '17', ctrl: '12', bili: '153.216' }, 32, 'ok', '<32：非重症'],
  [{ pt: '10', ctrl: '12', bili: '17.1' }, -8.2, 'ok', '<32：非重症'],
])('a Maddrey score is severe if it is at least 32 before rounding: %o, score %d', (values, value, level, reading) => {
  // The key `0` checks the first line alone. An array would also require an equal number of lines,
  // and severe results carry an additional caution.
  expect(maddrey.compute(values)).toMatchObject({ primary: { value }, level, lines: { 0: { v: reading } } });
});
