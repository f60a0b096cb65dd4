/*
 * Checks the outcome scores at their band limits, the limits on typed age and NIHSS, and the
 * levels of the Rankin grades.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { STROKE_OUTCOME } from './strokeOutcome';

const { cases, tool } = testing(STROKE_OUTCOME);

cases('dragon', [
  ['*=0 ct=1', '1', 'ok'],
  ['*=0 age=2', '2', 'info'],
  ['*=1 nihss=2', '7', 'warn'],
  ['*=1 nihss=3', '8', 'high'],
]);

cases('span100', [
  ['age=60 nihss=40', '100', 'high'],
  ['age=99 nihss=0', '99', 'ok'],
  ['age=17 nihss=4', { error: '有效成年年龄' }],
  ['age=70 nihss=43', { error: '有效成年年龄' }],
]);

// The row with NIHSS 8.6 totals 22.6: it is displayed as 23 but stays in the band below 23. In the
// row with all modifiers, "mods 8" is 2 + 2 + 1 + 3.
cases('astral', [
  ['*=0 age=72 nihss=8', '22', 'ok', 'age 14+NIHSS 8+mods 0'],
  ['*=0 age=75 nihss=8', '23', 'warn'],
  ['*=0 age=72 nihss=8.6', '23', 'ok'],
  ['*=1 *=2 *=3 age=75 nihss=8', '31', 'high', 'mods 8'],
  ['nihss=8', { error: '请输入年龄与 NIHSS' }],
  ['age=72 nihss=8', { error: '请完成全部' }],
]);

cases('thrive', [
  ['*=0 nihss=2', '2', 'ok', '/9 · 0–2 分'],
  ['*=0 age=1 nihss=2', '3', 'warn'],
  ['*=0 age=2 nihss=4', '6', 'high'],
]);

const mrs = tool('mrs');

test.each([
  ['2', 'ok', '0–2 常定义为“良好预后/功能独立”'],
  ['3', 'warn', '≥3 提示功能依赖'],
  ['6', 'high', '≥3 提示功能依赖'],
])(
  'on the Rankin Scale, grades 0 to 2 mean that the patient can live without help: grade %s, warning level %s',
  (g, level, outcome) => {
    // The grade is compared as a number, because this tool does not turn its total into text.
    expect(mrs.compute({ g })).toMatchObject({ primary: { value: Number(g) }, level, lines: [{ v: outcome }] });
  },
);
