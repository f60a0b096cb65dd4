/*
 * Turns serum iron and TIBC into a percentage, bands it, and returns the figure with a reading;
 * both ends of the normal range, 20 and 45, count as normal.
 */
import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const TSAT_BANDS = [
  { above: 45, level: 'warn', text: '偏高（>45%）：提示铁过载可能' },
  { from: 20, level: 'ok', text: '正常范围（约 20–45%）' },
  { from: -Infinity, level: 'warn', text: '偏低（<20%）：提示铁缺乏' },
] as const;

const tsat: ClinicalTool = {
  key: 'tsat',
  name: '转铁蛋白饱和度（TSAT）',
  short: 'TSAT',
  icon: '🩸',
  group: '内分泌与代谢',
  desc: '由血清铁与总铁结合力计算转铁蛋白饱和度，评估铁状态。',
  inputs: [number('iron', '血清铁', { unit: 'μmol/L' }), number('tibc', '总铁结合力 TIBC', { unit: 'μmol/L' })],
  compute(v) {
    const iron = num(v.iron);
    const tibc = num(v.tibc);
    // The negated test also rejects NaN, for which every comparison is false, and it keeps a TIBC
    // of 0 out of the division.
    if (!(iron > 0 && tibc > 0)) return { error: '请填写血清铁与 TIBC' };

    const saturation = (iron / tibc) * 100;
    // The band is chosen from the unrounded percentage; rounding to one decimal affects only the
    // displayed value.
    const { level, text } = bandOf(saturation, TSAT_BANDS);

    return {
      primary: { label: '转铁蛋白饱和度', value: round(saturation, 1), unit: '%' },
      level,
      lines: [line('判读', text)],
      interpret:
        'TSAT = 血清铁 / TIBC × 100。<20% 提示铁缺乏（需结合铁蛋白），>45–50% 提示铁过载（如血色病，需进一步评估）。急性炎症会影响血清铁与判读。',
    };
  },
  note: '供执业医师参考；需结合铁蛋白等综合判断。',
};

export const TRANSFERRIN_SATURATION: readonly ClinicalTool[] = [tsat];
