import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const osm: ClinicalTool = {
  key: 'osm',
  name: '血清渗透压（计算）',
  short: '血清渗透压',
  icon: '🧪',
  group: '电解质与酸碱',
  desc: '由钠、葡萄糖、尿素计算血清渗透压，可与实测值比较算渗透压间隙。',
  ages: 'all',
  inputs: [
    number('na', '钠 Na⁺', { unit: 'mmol/L', param: 'na' }),
    number('glu', '葡萄糖', { unit: 'mmol/L', param: 'glu' }),
    number('urea', '尿素', { unit: 'mmol/L', param: 'urea' }),
    number('measured', '实测渗透压（算间隙用，选填）', { unit: 'mOsm/kg', optional: true }),
  ],
  compute(v) {
    const calculated = 2 * num(v.na) + num(v.glu) + num(v.urea);
    if (Number.isNaN(calculated)) return { error: '请填写钠、葡萄糖、尿素' };

    const gap = denoise(num(v.measured) - calculated);

    return {
      primary: { label: '计算渗透压', value: round(calculated, 1), unit: 'mOsm/kg' },
      level: 'info',
      lines: Number.isNaN(gap)
        ? []
        : [line('渗透压间隙', `${round(gap, 1)} mOsm/kg${gap > 10 ? '（>10，偏高）' : ''}`)],
      interpret:
        '计算式：2×Na⁺ + 葡萄糖 + 尿素（均 mmol/L），参考约 275–295 mOsm/kg。渗透压间隙 = 实测 − 计算，>10 提示存在未测定的渗透活性物质（如甲醇、乙二醇、乙醇中毒等）。',
    };
  },
  note: '供执业医师参考；间隙升高需结合毒物史。',
};

export const OSMOLALITY: readonly ClinicalTool[] = [osm];
