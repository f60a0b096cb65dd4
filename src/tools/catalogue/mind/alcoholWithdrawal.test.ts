/*
 * Checks the three withdrawal scores at the edges of their bands, and the cautions that raise the
 * level of a low score.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ALCOHOL_WITHDRAWAL } from './alcoholWithdrawal';

const { cases, tool } = testing(ALCOHOL_WITHDRAWAL);
const ciwa = tool('ciwa');
/**
 * A patient with 0 in each item; the tests below override only the items they are about.
 */
const CALM = Object.fromEntries(ciwa.inputs.map(({ key }) => [key, '0']));

// The first two rows show the rounding: 9.4 becomes 9 and 9.5 becomes 10. The last one shows the
// limits: 9, 6 and -3 count as 7, 4 and 0, which makes 11.
test.each([
  [{ nau: '7', tre: '2.4' }, 9, 'ok', '轻度（<10）：通常无需药物'],
  [{ nau: '7', tre: '2.5' }, 10, 'warn', '中度（10–15）'],
  [{ nau: '7', tre: '7', swe: '1' }, 15, 'warn', '中度（10–15）'],
  [{ nau: '7', tre: '7', swe: '2' }, 16, 'high', '重度（16–20）'],
  [{ nau: '7', tre: '7', swe: '7' }, 21, 'high', '极重（>20）'],
  [{ nau: '9', ori: '6', tre: '-3' }, 11, 'warn', '中度（10–15）'],
])(
  'the CIWA-Ar score has the right total and severity, each item within its limit: %o, total %d',
  (points, value, level, severity) => {
    expect(ciwa.compute({ ...CALM, ...points })).toMatchObject({
      primary: { value },
      level,
      lines: expect.arrayContaining([expect.objectContaining({ v: severity })]),
    });
  },
);

// All three totals are in the mildest band, so a warn can only come from the caution.
test.each([
  [{ ori: '1', tac: '3' }, 'ok'],
  [{ ori: '2' }, 'warn'],
  [{ vis: '4' }, 'warn'],
])('the CIWA-Ar score warns of a delirium if the patient is disoriented or hallucinates: %o', (points, level) => {
  const text = expect.stringMatching(level === 'ok' ? '通常无需药物' : '警惕震颤性谵妄');
  const lines = expect.arrayContaining([expect.objectContaining({ v: text })]);
  expect(ciwa.compute({ ...CALM, ...points })).toMatchObject({ level, lines });
});

test('the CIWA-Ar score needs a number for every item', () => {
  for (const ori of [undefined, '', 'abc'])
    expect(ciwa.compute({ ...CALM, ori })).toEqual({ error: '请填写全部 10 项（数字）' });
});

// The threshold answer isn't counted: three risks give 3.
cases('pawss', [
  ['threshold=1 wd=1 rehab=1 bal=1', '3', 'ok'],
  ['threshold=1 dt=1', '1', 'warn', '低分也应评估预防用药'],
  ['threshold=1 wd=1 sz=1 dt=1 auto=1', '4', 'high'],
  ['sz=1 dt=1', { error: '请先回答' }],
  ['*=1 threshold=0', { error: 'Threshold not met' }],
]);

cases('baws', [
  ['*=0 tremor=2', '2', 'ok'],
  ['*=0 orient=1', '1', 'warn', '警惕震颤性谵妄'],
  ['*=0 tremor=3', '3', 'warn'],
  ['*=1 tremor=2', '6', 'high'],
]);
