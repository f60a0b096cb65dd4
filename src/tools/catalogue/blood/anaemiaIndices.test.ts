/*
 * Runs four anaemia tools on short answer strings and checks value, level and pieces of the result
 * or error text. Many cases sit on or next to a limit where a factor, band or weight rule changes.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ANAEMIA_INDICES } from './anaemiaIndices';

const { cases, tool } = testing(ANAEMIA_INDICES);

cases('retic_index', [
  ['retic=5 hct=30', 2.22, 'ok', '3.33%', '因子：1.5'],
  ['retic=9 hct=20', 2, 'ok'],
  ['retic=9 hct=19.9', 1.59, 'warn'],
  ['retic=1 hct=35', 0.78, 'warn'],
  ['retic=1 hct=0', { error: '请填写网织红细胞' }],
]);

cases('mentzer', [
  ['mcv=70 rbc=6', 11.7, 'info', '倾向：<13'],
  ['mcv=67.6 rbc=5.2', 13, 'info', '倾向：≈13'],
  ['mcv=70 rbc=4', 17.5, 'info', '倾向：>13'],
  ['mcv=70 rbc=0', { error: '请填写 MCV' }],
]);

// On either side of 35 kg: 35 × 2 × 2.4 + 500 = 668, while 34 kg sets aside the entered 120 and
// gives 34 × 3 × 2.4 + 510 = 754.8, shown as 755.
cases('iron_deficit', [
  ['wt=70 hb=90 tgt=130', 1172, 'info'],
  ['wt=35 hb=100 tgt=120', 668, 'info'],
  ['wt=34 hb=100 tgt=120', 755, 'info', '510 mg', '<35 kg：目标'],
  ['wt=20 hb=130 tgt=140', { error: '已达到' }],
  ['wt=70 hb=130 tgt=130', { error: '应高于' }],
]);

const tsat = tool('tsat');

// TIBC stays at 50, so the saturation is twice the iron figure; 20 and 45 themselves count as
// normal.
test.each([
  ['9.95', 19.9, 'warn', '偏低（<20%）：提示铁缺乏'],
  ['10', 20, 'ok', '正常范围（约 20–45%）'],
  ['22.5', 45, 'ok', '正常范围（约 20–45%）'],
  ['25', 50, 'warn', '偏高（>45%）：提示铁过载可能'],
])(
  'the transferrin saturation has the right value and warning level: iron %s, saturation %d %%',
  (iron, value, level, reading) => {
    expect(tsat.compute({ iron, tibc: '50' })).toMatchObject({ primary: { value }, level, lines: [{ v: reading }] });
  },
);
