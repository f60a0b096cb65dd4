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
])('E%sV%sM%s is %d', (e, vv, m, value, level, grade) => {
  expect(gcs.compute({ e, vv, m })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: grade }, { v: `E${e}V${vv}M${m}` }],
  });
});

cases('gcs_p', [
  ['gcs=5 prs=2', 3, 'high'],
  ['gcs=6 prs=2', 4, 'warn'],
  ['gcs=9 prs=1', 8, 'warn'],
  ['gcs=9 prs=0', 9, 'ok'],
  ['gcs=2 prs=0', { error: '3–15' }],
  ['gcs=9', { error: '请选择瞳孔反应' }],
]);

cases('four_score', [
  ['*=3', 12, 'ok'],
  ['*=3 r=2', 11, 'warn', 'E3 M3 B3 R2'],
  ['*=2 e=1', 7, 'high'],
  ['*=4 b=', { error: '请完成 E/M/B/R 四项' }],
]);

cases('avpu', [
  ['level=A', 'A', 'ok'],
  ['level=V', 'V', 'warn', '~12–13'],
  ['level=P', 'P', 'high'],
  ['level=', { error: '请选择 AVPU' }],
]);
