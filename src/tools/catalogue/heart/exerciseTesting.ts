import { graded, number, select } from '#/tools/kit/fields';
import { allNumbers, chosen, num, pointsOf } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const ANGINA = select('angina', '运动中心绞痛', graded(['无', '有(非限制性)', '有(导致终止)']));

const dukeTreadmill: ClinicalTool = {
  key: 'duke_treadmill',
  name: 'Duke 平板运动评分',
  short: 'Duke平板',
  icon: '🫀',
  group: '循环',
  desc: '依运动平板试验结果评估冠心病风险与预后。',
  inputs: [
    number('time', '运动时间(Bruce 方案)', { unit: '分钟', placeholder: '如 7' }),
    number('st', '最大 ST 段偏移', { unit: 'mm', placeholder: '如 2' }),
    ANGINA,
  ],
  compute(v) {
    const minutes = num(v.time);
    // A depression is often typed with a minus sign, which must not lower the risk.
    const deviation = Math.abs(num(v.st));
    if (!allNumbers(minutes, deviation) || !chosen(ANGINA, v)) return { error: '请填写运动时间、ST 偏移与心绞痛情况' };

    const score = denoise(minutes - 5 * deviation - 4 * pointsOf(ANGINA, v));
    const { level, text } = bandOf(score, [
      { from: 5, level: 'ok', text: '低危(年死亡率约 0.25%)' },
      { from: -10, level: 'warn', text: '中危(年死亡率约 1.25%)' },
      { from: -Infinity, level: 'high', text: '高危(年死亡率约 5%)' },
    ]);

    return {
      primary: { label: 'Duke 评分', value: round(score), unit: '' },
      level,
      lines: [line('危险分层', text)],
      interpret:
        'DTS = 运动时间(min) − 5×最大 ST 偏移(mm) − 4×心绞痛指数(0/1/2)。≥+5 低危、−10~+4 中危、≤−11 高危。基于 Bruce 方案运动时间；适用于能完成运动负荷试验者，需结合临床。',
    };
  },
  note: '供执业医师参考；基于 Bruce 方案，需结合整体临床。',
};

const ratePressure: ClinicalTool = {
  key: 'rate_pressure',
  name: '心率血压乘积 (RPP)',
  short: 'RPP',
  icon: '🫀',
  group: '循环',
  desc: '心率×收缩压，估计心肌耗氧量，常用于运动试验与心绞痛阈值评估。',
  inputs: [
    number('hr', '心率', { unit: 'bpm', placeholder: '如 80' }),
    number('sbp', '收缩压', { unit: 'mmHg', placeholder: '如 120' }),
  ],
  compute(v) {
    const hr = num(v.hr);
    const sbp = num(v.sbp);
    if (!(hr > 0 && sbp > 0)) return { error: '请填写心率与收缩压' };

    const product = denoise(hr * sbp);

    return {
      primary: { label: 'RPP（双乘积）', value: round(product), unit: '' },
      level: product > 25000 ? 'warn' : 'ok',
      lines: [line('公式', '心率 × 收缩压')],
      interpret:
        'RPP（双乘积）反映心肌耗氧量。静息约 6000–10000；运动峰值常 >25000–30000。心绞痛常在某一固定 RPP 阈值出现，可用于评估心绞痛的可重复性缺血阈值与运动耐量。',
    };
  },
  note: '供参考；为心肌耗氧的间接指标。',
};

export const EXERCISE_TESTING: readonly ClinicalTool[] = [dukeTreadmill, ratePressure];
