/*
 * Checks both Apfel tools: the first over every total from 0 to 4, the second around its bands and
 * with an unanswered item.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { POSTOPERATIVE_NAUSEA } from './postoperativeNausea';

const { cases, tool } = testing(POSTOPERATIVE_NAUSEA);
const apfel = tool('apfel');

test.each([
  [0, 'ok', '约10%'],
  [1, 'ok', '约20%'],
  [2, 'info', '约40%'],
  [3, 'warn', '约60%'],
  [4, 'warn', '约80%'],
])(
  'the Apfel score counts the risk factors of nausea and shows the risk: %d factors, warning level %s',
  (value, level, risk) => {
    const keys = ['female', 'nonsmoke', 'hist', 'opioid'];
    // Answers yes to the first `value` keys: 2 sets `female` and `nonsmoke`. Each row adds one
    // factor, so an item that did not count exactly 1 would show.
    const answers = Object.fromEntries(keys.map((key, index) => [key, index < value ? '1' : '0']));
    expect(apfel.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: risk }] });
  },
);

cases('apfel_ponv', [
  ['*=0 female=1', '1 分', 'info', '→ ≈20%'],
  ['*=0 female=1 opioid=1', '2 分', 'warn', '→ ≈40%'],
  ['*=1 female=0', '3 分', 'high', '→ ≈60%', '预防方向：具体治疗'],
  ['*=1 history=', { error: '请完成 4 项' }],
]);
