/*
 * Checks the four consciousness scales around their band limits, along with the pupil and
 * brainstem cautions that raise a level beyond what the total alone would give.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { CONSCIOUSNESS } from './consciousness';

const { cases, tool } = testing(CONSCIOUSNESS);
const gcs = tool('gcs');

test.each([
  ['4', '5', '6', 15, 'ok', '轻度（13–15）'],
  ['3', '4', '5', 12, 'warn', '中度（9–12）'],
  ['2', '2', '5', 9, 'warn', '中度（9–12）'],
  ['2', '2', '4', 8, 'high', '重度/昏迷（≤8）'],
])(
  'the Glasgow Coma Scale adds its three parts and shows the severity: E%sV%sM%s, total %d',
  (e, vv, m, value, level, grade) => {
    // toMatchObject also compares array lengths, so the result must hold exactly these two lines
    // in this order.
    expect(gcs.compute({ e, vv, m })).toMatchObject({
      primary: { value },
      level,
      lines: [{ v: grade }, { v: `E${e}V${vv}M${m}` }],
    });
  },
);

cases('gcs_p', [
  ['gcs=5 prs=2', 3, 'high'],
  ['gcs=7 prs=0', 7, 'high'],
  ['gcs=10 prs=1', 9, 'high', '注意：瞳孔无反应'],
  ['gcs=9 prs=0', 9, 'warn'],
  ['gcs=12 prs=0', 12, 'warn'],
  ['gcs=13 prs=0', 13, 'ok'],
  ['gcs=2 prs=0', { error: '3–15' }],
  ['gcs=9', { error: '请选择瞳孔反应' }],
]);

// The two totals of 12 get different levels because B3 triggers the brainstem caution and B4 does
// not.
cases('four_score', [
  ['*=4', 16, 'ok'],
  ['*=4 e=3', 15, 'warn'],
  ['e=2 m=3 b=3 r=4', 12, 'high', '注意：瞳孔或脑干反射异常'],
  ['e=1 m=3 b=4 r=4', 12, 'warn', 'E1 M3 B4 R4'],
  ['*=1 b=4', 7, 'high'],
  ['*=4 b=', { error: '请完成 E/M/B/R 四项' }],
]);

cases('avpu', [
  ['level=A', 'A', 'ok'],
  ['level=V', 'V', 'warn', '~12–13'],
  ['level=P', 'P', 'high'],
  ['level=', { error: '请选择 AVPU' }],
]);
