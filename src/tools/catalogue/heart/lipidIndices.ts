/*
 * Turns a few blood lipid values into ratio-based cardiovascular risk indices, graded by fixed
 * limits. The tools share one flow: compute reads the raw answers with num, returns an error when
 * a lipid is unusable, works out the index and builds a result with a level, extra lines and an
 * explanation. The level comes from the index before display rounding, so a displayed value can
 * look as if it had reached a limit that it has not. No state is kept between calls.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const castelli: ClinicalTool = {
  key: 'castelli',
  name: 'Castelli 风险指数（TC/HDL、LDL/HDL）',
  short: 'Castelli',
  icon: '🫀',
  group: '心血管风险',
  desc: '用血脂比值反映动脉粥样硬化风险：CRI-Ⅰ=TC/HDL，CRI-Ⅱ=LDL/HDL。',
  inputs: [
    number('tc', '总胆固醇 TC', { unit: 'mmol/L', placeholder: '如 5.0' }),
    number('ldl', 'LDL-C', { unit: 'mmol/L', param: 'ldl', placeholder: '如 3.0' }),
    number('hdl', 'HDL-C', { unit: 'mmol/L', placeholder: '如 1.2' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const ldl = num(v.ldl);
    const hdl = num(v.hdl);
    // The check is written as a negated condition so that NaN fails it too: a comparison with NaN
    // is false. HDL must be above zero because both ratios divide by it, while TC and LDL may be
    // zero.
    if (!(total >= 0 && ldl >= 0 && hdl > 0)) return { error: '请填写 TC、LDL、HDL（HDL>0）' };

    // The level tests index >= 4.5, so a tiny floating-point error could move a ratio that lies on
    // the limit. TC 5.4 over HDL 1.2 has to count as 4.5 and give warn.
    const index = denoise(total / hdl);

    return {
      primary: { label: 'CRI-Ⅰ (TC/HDL)', value: round(index, 1), unit: '' },
      level: index >= 4.5 ? 'warn' : 'ok',
      lines: [line('CRI-Ⅱ (LDL/HDL)', round(ldl / hdl, 1))],
      interpret:
        'CRI-Ⅰ 期望值约 <3.5、>4.5（男）/>4.0（女）提示风险升高；CRI-Ⅱ 期望值 <3。比值整合致动脉粥样硬化与保护性脂蛋白，作 LDL 之外的补充，需结合整体风险评估。',
    };
  },
  note: '供执业医师参考；比值为辅助指标，治疗目标以 LDL/非HDL 为主。',
};

const tgHdl: ClinicalTool = {
  key: 'tg_hdl',
  name: '致动脉粥样硬化指数 AIP / TG-HDL',
  short: 'AIP',
  icon: '🫀',
  group: '心血管风险',
  desc: 'AIP=log₁₀(TG/HDL)，反映致动脉粥样硬化倾向与胰岛素抵抗，并给出 TG/HDL 比值。',
  inputs: [
    number('tg', '甘油三酯 TG', { unit: 'mmol/L', placeholder: '如 1.5' }),
    number('hdl', 'HDL-C', { unit: 'mmol/L', placeholder: '如 1.2' }),
  ],
  compute(v) {
    const triglycerides = num(v.tg);
    const hdl = num(v.hdl);
    if (!(triglycerides > 0 && hdl > 0)) return { error: '请填写 TG 与 HDL（均>0）' };

    const ratio = triglycerides / hdl;
    // A TG below the HDL makes this negative, which is why the lowest band has to start at
    // -Infinity. TG 1.6 over HDL 1 gives 0.204, shown as 0.2 and graded warn.
    const index = Math.log10(ratio);
    const { level, text } = bandOf(index, [
      { above: 0.21, level: 'high', text: '高风险' },
      { from: 0.11, level: 'warn', text: '中等风险' },
      { from: -Infinity, level: 'ok', text: '低风险' },
    ]);

    return {
      primary: { label: 'AIP', value: round(index, 2), unit: '' },
      level,
      lines: [line('风险分层', text), line('TG/HDL(摩尔比)', round(ratio, 2))],
      interpret:
        'AIP=log₁₀(TG/HDL，均 mmol/L)：<0.11 低、0.11–0.21 中、>0.21 高心血管风险，也与小而密 LDL、胰岛素抵抗相关。TG/HDL 比值升高同样提示代谢风险（mg/dL 比值>3 常作切点，单位不同需注意）。',
    };
  },
  note: '供执业医师参考；AIP 按 mmol/L 计算，为风险辅助指标。',
};

const aip: ClinicalTool = {
  key: 'aip',
  name: '血浆致动脉粥样硬化指数（AIP）',
  short: 'AIP',
  icon: '🩸',
  category: '心血管',
  desc: 'AIP = log₁₀(TG/HDL-C)，血脂均以 mmol/L 计，反映颗粒大小相关风险。',
  inputs: [
    select('unit', 'Lipid units', [
      ['mmol', 'mmol/L'],
      ['mg', 'mg/dL (auto-convert)'],
    ]),
    number('tg', 'Triglycerides', { unit: 'mmol/L or mg/dL', placeholder: 'e.g. 1.7 mmol/L or 150 mg/dL' }),
    number('hdl', 'HDL-C', { unit: 'mmol/L or mg/dL', placeholder: 'e.g. 1.0 mmol/L or 40 mg/dL' }),
  ],
  compute(v) {
    const inMgdl = v.unit === 'mg';
    // The two lipids have different mg/dL divisors, so the unit does not cancel out of the ratio.
    // TG 150 and HDL 40 become 1.69 and 1.03 and give 0.214; the raw ratio 3.75 would give 0.574.
    const tg = num(v.tg) / (inMgdl ? 88.57 : 1);
    const hdl = num(v.hdl) / (inMgdl ? 38.67 : 1);
    // The logarithm needs a quotient above zero, hence the strict limits. A missing lipid is
    // refused here as well.
    if (!(tg > 0 && hdl > 0)) return { error: 'Enter TG and HDL-C.' };

    const index = Math.log10(tg / hdl);
    if (!allNumbers(index)) return { error: 'AIP not computable.' };
    const { level, text } = bandOf(index, [
      { above: 0.21, level: 'high', text: '>0.21 — higher AIP band (cohort-dependent)' },
      { from: 0.11, level: 'warn', text: '0.11–0.21 — intermediate band' },
      { from: -Infinity, level: 'ok', text: '<0.11 — lower AIP band' },
    ]);

    return {
      primary: { label: 'AIP', value: fixed(index, 3), unit: '' },
      level,
      lines: [line('TG/HDL (mmol/L)', `${fixed(tg, 2)} / ${fixed(hdl, 2)}`), line('Cue', text)],
      interpret:
        'AIP = log₁₀(TG / HDL-C), with both lipids in mmol/L (Dobiášová and Frohlich). It correlates inversely with LDL particle size and is a risk adjunct, not a diagnosis of coronary disease. Prefer fasting TG; cut-points are cohort-dependent.',
    };
  },
  note: `Published AIP definition (mmol/L). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const LIPID_INDICES: readonly ClinicalTool[] = [castelli, tgHdl, aip];
