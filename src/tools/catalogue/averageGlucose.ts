/*
 * Turns a typed HbA1c percentage into an estimated mean glucose, in mmol/L with mg/dL beside it,
 * and exports the tool in a one-item list.
 */
import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const eag: ClinicalTool = {
  key: 'eag',
  name: 'HbA1c 估算平均血糖（eAG）',
  short: 'eAG',
  icon: '🍬',
  group: '内分泌与代谢',
  desc: '由糖化血红蛋白估算近 2–3 个月的平均血糖（ADAG 公式）。',
  inputs: [number('a1c', '糖化血红蛋白 HbA1c', { unit: '%', placeholder: '如 7.0' })],
  compute(v) {
    const a1c = num(v.a1c);
    // The negated comparison also refuses NaN, which a plain `a1c <= 0` would let through.
    if (!(a1c > 0)) return { error: '请填写 HbA1c（%）' };

    // For 7.0 this is 200.9 − 46.7 = 154.2 mg/dL, and dividing by 18 gives 8.6 mmol/L. Below about
    // 1.63 % the result is negative.
    const mgdl = 28.7 * a1c - 46.7;

    return {
      primary: { label: '估算平均血糖 eAG', value: round(mgdl / 18, 1), unit: 'mmol/L' },
      level: 'info',
      // Rounded as it stands, without the correction of `round`: 6 % comes out just below 125.5 and reads 125.
      lines: [line('约合', `${Math.round(mgdl)} mg/dL`)],
      interpret:
        'ADAG 公式：eAG(mg/dL) = 28.7×HbA1c − 46.7，再换算 mmol/L（÷18）。反映近 2–3 个月平均血糖。贫血、血红蛋白变异体、近期输血、妊娠等会影响 HbA1c 与 eAG 的对应关系。',
    };
  },
  note: '供执业医师参考；多种情况会影响 HbA1c 准确性。',
};

export const AVERAGE_GLUCOSE: readonly ClinicalTool[] = [eag];
