import { number } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const svr: ClinicalTool = {
  key: 'svr',
  name: '体循环血管阻力 SVR',
  short: 'SVR',
  icon: '🫀',
  group: '循环',
  desc: '由平均动脉压、中心静脉压与心输出量计算体循环血管阻力，辅助判断休克类型。',
  inputs: [
    number('map', '平均动脉压 MAP', { unit: 'mmHg', placeholder: '如 75' }),
    number('cvp', '中心静脉压 CVP', { unit: 'mmHg', placeholder: '如 8' }),
    number('co', '心输出量 CO', { unit: 'L/min', placeholder: '如 5.0' }),
  ],
  compute(v) {
    const gradient = num(v.map) - num(v.cvp);
    const output = num(v.co);
    if (!(gradient >= 0 && output > 0)) return { error: '请填写 MAP、CVP、CO（CO>0）' };

    const resistance = (gradient * 80) / output;
    const { level, text } = bandOf(resistance, [
      { above: 1200, level: 'warn', text: '偏高（血管收缩/心源性、低血容量代偿）' },
      { from: 800, level: 'ok', text: '正常' },
      { from: 0, level: 'warn', text: '偏低（分布性/血管扩张，如脓毒症）' },
    ]);

    return {
      primary: { label: 'SVR', value: round(resistance), unit: 'dyn·s·cm⁻⁵' },
      level,
      lines: [line('判读', text), line('公式', '(MAP−CVP)×80 / CO')],
      interpret:
        '正常约 800–1200 dyn·s·cm⁻⁵。降低见于分布性休克（脓毒症、过敏、神经源性）；升高见于心源性或低血容量性休克的代偿性血管收缩。乘以体表面积即为 SVRI（正常约 1970–2390）。',
    };
  },
  note: `须结合心输出量、容量状态与组织灌注解读。${FOR_PHYSICIANS}`,
};

export const VASCULAR_RESISTANCE: readonly ClinicalTool[] = [svr];
