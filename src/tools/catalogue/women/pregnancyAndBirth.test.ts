/*
 * Tests the pregnancy tools at the edges of their bands and with awkward dates. The first two
 * tools are called directly through `compute`, while the others use the short input strings of
 * `cases`, where a named answer overrides the `*` default.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { PREGNANCY_AND_BIRTH } from './pregnancyAndBirth';

const { cases, tool } = testing(PREGNANCY_AND_BIRTH);

const crlGa = tool('crl_ga');
const bishop = tool('bishop');

// 95 and 95.1 mm both round to 104 days, so only the level tells them apart. The same holds for
// 9.9 and 10 mm.
test.each([
  ['45', '11周2天', '79 天', 'info'],
  ['15.1', '8周0天', '56 天', 'info'],
  ['9.9', '7周1天', '50 天', 'warn'],
  ['10', '7周1天', '50 天', 'info'],
  ['95', '14周6天', '104 天', 'info'],
  ['95.1', '14周6天', '104 天', 'warn'],
])(
  'a crown-rump length gives the gestational age, with a warning outside 10–95 mm: %s mm, %s',
  (crl, value, days, level) => {
    expect(crlGa.compute({ crl })).toMatchObject({ primary: { value }, level, lines: [{ v: days }] });
  },
);

test.each([
  ['33000', '6', 'info', '≤6 分'],
  ['33100', '7', 'info', '7 分'],
  ['33101', '8', 'ok', '≥8 分'],
])('the Bishop score has the right total and warning level: answers %s, total %s', (points, value, level, range) => {
  // Splits the string into one digit per question, so the order of the names matters.
  const [dil, eff, sta, con, pos] = points;
  expect(bishop.compute({ dil, eff, sta, con, pos })).toMatchObject({
    primary: { value, unit: '/13' },
    level,
    lines: [{ v: range }],
  });
});

// The first pattern expects the explanation right after the cycle line, which proves that no
// gestational age is shown without today's date.
cases('due_date', [
  ['lmp=2024-2-29', '2024-12-05', 'info', /28 天（无校正）\nNaegele/],
  ['lmp=2025-01-01 cycle=30 today=2025-10-10', '2025-10-10', 'info', '30 天，EDD +2 天', '40 周 0 天'],
  ['lmp=2025-01-01 cycle=26.5', '2025-10-06', 'info', 'EDD -1.5 天'],
  ['lmp=2025-01-01 cycle=35 today=2025-01-07', '2025-10-15', 'info', '早于 LMP'],
  ['lmp=20250820 today=1月5日', '2026-05-27', 'info', '19 周 5 天'],
  ['lmp=2025-02-30', { error: '请填写末次月经日期' }],
  ['lmp=2025-01-01 cycle=46', { error: '20–45 天' }],
]);

cases('puqe', [
  ['*=2', '6', 'ok', '轻度'],
  ['*=2 vom=3', '7', 'warn'],
  ['*=4', '12', 'warn', '中度'],
  ['*=4 vom=5', '13', 'high', '重度'],
  ['nau=1 vom=1', { error: '请完成恶心、呕吐、干呕三项' }],
]);

cases('vbac_flamm', [
  ['*=0 age40=2', '2', 'warn', '~49%'],
  ['*=0 vbhx=4', '4', 'info', '~67%'],
  ['*=0 vbhx=4 dilate=1', '5', 'ok', '~77%'],
  ['*=1 age40=2 vbhx=4 efface=2', '10', 'ok', '~95%'],
]);
