import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

const ldlCalc: ClinicalTool = {
  key: 'ldl_calc',
  name: 'LDL 计算（Friedewald）+ 非 HDL',
  short: 'LDL计算',
  icon: '🧪',
  group: '心血管风险',
  desc: '由总胆固醇、HDL、甘油三酯用 Friedewald 公式估算 LDL-C，并给出非 HDL 胆固醇。',
  inputs: [
    number('tc', '总胆固醇 TC', { unit: 'mmol/L', placeholder: '如 5.2' }),
    number('hdl', 'HDL-C', { unit: 'mmol/L', placeholder: '如 1.3' }),
    number('tg', '甘油三酯 TG', { unit: 'mmol/L', placeholder: '如 1.5' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const triglycerides = num(v.tg);
    if (!allNumbers(total, hdl, triglycerides)) return { error: '请完整填写 TC、HDL、TG' };
    if (triglycerides > 4.5) return { error: 'TG >4.5 mmol/L 时 Friedewald 公式不可靠，请直接测定 LDL' };

    const nonHdl = denoise(total - hdl);
    const ldl = denoise(nonHdl - triglycerides / 2.2);
    if (ldl < 0) return { error: '请完整填写 TC、HDL、TG：按所填数值 LDL-C 为负，请核对或直接测定 LDL' };

    const { level } = bandOf(ldl, [
      { from: 4.9, level: 'high' },
      { from: 3.4, level: 'warn' },
      { from: 2.6, level: 'info' },
      { from: -Infinity, level: 'ok' },
    ]);

    return {
      primary: { label: 'LDL-C（计算）', value: round(ldl, 2), unit: 'mmol/L' },
      level,
      lines: [line('非 HDL 胆固醇', `${round(nonHdl, 2)} mmol/L`), line('公式', 'TC − HDL − TG/2.2')],
      interpret:
        '非 HDL = TC − HDL（含所有致动脉粥样硬化脂蛋白，常作次要目标，目标值≈LDL 目标+0.8mmol/L）。LDL 控制目标随 ASCVD 风险分层而定（极高危常 <1.8 甚至 <1.4 mmol/L）。TG>4.5 时本式失效。',
    };
  },
  note: '供执业医师参考；TG 过高或非空腹时改用直测 LDL。',
};

const castelli: ClinicalTool = {
  key: 'castelli',
  name: 'Castelli 风险指数（TC/HDL、LDL/HDL）',
  short: 'Castelli',
  icon: '🫀',
  group: '心血管风险',
  desc: '用血脂比值反映动脉粥样硬化风险：CRI-Ⅰ=TC/HDL，CRI-Ⅱ=LDL/HDL。',
  inputs: [
    number('tc', '总胆固醇 TC', { unit: 'mmol/L', placeholder: '如 5.0' }),
    number('ldl', 'LDL-C', { unit: 'mmol/L', placeholder: '如 3.0' }),
    number('hdl', 'HDL-C', { unit: 'mmol/L', placeholder: '如 1.2' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const ldl = num(v.ldl);
    const hdl = num(v.hdl);
    if (!(total >= 0 && ldl >= 0 && hdl > 0)) return { error: '请填写 TC、LDL、HDL（HDL>0）' };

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

const FRIEDEWALD_UNITS = {
  mmol: { unit: 'mmol/L', tgPerVldl: 2.2, highestTg: 4.5 },
  mgdl: { unit: 'mg/dL', tgPerVldl: 5, highestTg: 400 },
};

const friedewald: ClinicalTool = {
  key: 'friedewald',
  name: 'Friedewald 估算 LDL-C',
  short: 'Friedewald LDL',
  icon: '🧪',
  group: '内分泌与代谢',
  desc: '由总胆固醇、HDL-C 与甘油三酯按 Friedewald 公式估算 LDL-C；甘油三酯过高时不适用。',
  inputs: [
    number('tc', '总胆固醇 TC', { placeholder: '如 5.2 或 200' }),
    number('hdl', 'HDL-C', { placeholder: '如 1.3 或 50' }),
    number('tg', '甘油三酯 TG', { placeholder: '如 1.5 或 130' }),
    select('unit', '血脂单位', [
      ['mmol', 'mmol/L'],
      ['mgdl', 'mg/dL'],
    ]),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const triglycerides = num(v.tg);
    const missing = '请填写 TC、HDL-C、TG 并选择单位';
    if (!(total > 0 && hdl > 0 && triglycerides > 0 && v.unit)) return { error: missing };
    if (hdl >= total) return { error: 'HDL-C 应低于总胆固醇' };
    const { unit, tgPerVldl, highestTg } = FRIEDEWALD_UNITS[v.unit === 'mgdl' ? 'mgdl' : 'mmol'];
    if (triglycerides > highestTg)
      return { error: 'TG >400 mg/dL（或 >4.5 mmol/L）时 Friedewald 公式不可靠，请直接测定 LDL-C' };

    const ldl = denoise(total - hdl - triglycerides / tgPerVldl);
    if (ldl < 0) return { error: `${missing}：按所填数值 LDL-C 为负，请核对或直接测定 LDL-C` };

    return {
      primary: { label: '估算 LDL-C', value: round(ldl, 2), unit },
      level: 'info',
      lines: [line('所用单位', unit)],
      interpret:
        'LDL-C = TC − HDL-C − TG/5（mg/dL），或 TC − HDL-C − TG/2.2（mmol/L）。TG >400 mg/dL（4.5 mmol/L）时不适用，应直接测定 LDL-C（Friedewald 1972）。LDL-C 目标值按现行血脂指南与 ASCVD 危险分层确定。',
    };
  },
  note: '供执业医师参考，不替代临床判断；TG 过高请直接测 LDL-C。',
};

const SAMPSON_VALIDITY = '适用于 TG ≤800 mg/dL；更高时建议直接测定 LDL-C。';

const sampson: ClinicalTool = {
  key: 'sampson',
  name: 'Sampson LDL-C 方程',
  short: 'Sampson LDL',
  icon: '🧪',
  category: '心血管',
  desc: 'Sampson–NIH 由总胆固醇、HDL、甘油三酯估算 LDL-C（可用 TG 范围宽于 Friedewald）。',
  inputs: [
    number('tc', '总胆固醇', { unit: 'mg/dL', placeholder: 'e.g. 200' }),
    number('hdl', 'HDL-C', { unit: 'mg/dL', placeholder: 'e.g. 50' }),
    number('tg', '甘油三酯', { unit: 'mg/dL', placeholder: 'e.g. 180' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const tg = num(v.tg);
    const missing = { error: '请输入 TC、HDL 与 TG（mg/dL）。' };
    if (!(total > 0 && hdl > 0 && tg >= 0)) return missing;
    if (hdl >= total) return { error: 'HDL 应小于总胆固醇。' };

    const nonHdl = total - hdl;
    const ldl = total / 0.948 - hdl / 0.971 - (tg / 8.56 + (tg * nonHdl) / 2140 - tg ** 2 / 16100) - 9.44;
    // Values typed in mmol/L give a negative LDL.
    if (ldl < 0) return missing;
    const friedewald = denoise(nonHdl - tg / 5);

    return {
      primary: { label: 'Sampson LDL-C', value: fixed(ldl, 1), unit: 'mg/dL' },
      level: tg > 800 ? 'warn' : 'info',
      lines: [
        line('non-HDL', fixed(nonHdl, 1)),
        line('Friedewald', friedewald < 0 ? '—' : fixed(friedewald, 1)),
        line('TG', SAMPSON_VALIDITY),
      ],
      interpret: `LDL-C = TC/0.948 − HDL/0.971 − (TG/8.56 + TG × non-HDL/2140 − TG²/16100) − 9.44, all in mg/dL. ${SAMPSON_VALIDITY} Sampson M, et al. JAMA Cardiol 2020.`,
    };
  },
  note: 'Sampson M, et al. JAMA Cardiol 2020. 适用于 TG ≤800 mg/dL；更高时建议直接测定 LDL-C。',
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
    const tg = num(v.tg) / (inMgdl ? 88.57 : 1);
    const hdl = num(v.hdl) / (inMgdl ? 38.67 : 1);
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

function remnantCue(remnant: number, total: number): { level: ResultLevel; text: string } {
  if (remnant < 0) return { level: 'warn', text: 'Negative — check LDL method / non-HDL inconsistency' };
  // The form has no unit; a total above 50 can only be mg/dL.
  if (remnant >= 30 && total > 50)
    return { level: 'warn', text: '>=30 (if mg/dL) — higher remnant band (unit-dependent)' };
  return { level: 'ok', text: 'Interpret with units (mg/dL vs mmol/L) and non-HDL' };
}

const remnantChol: ClinicalTool = {
  key: 'remnant_chol',
  name: '残余胆固醇',
  short: '残余胆固醇',
  icon: '🩸',
  category: '心血管',
  desc: '残余胆固醇 = TC − HDL-C − LDL-C，富含甘油三酯脂蛋白中的胆固醇。',
  inputs: [
    number('tc', 'Total cholesterol', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 200' }),
    number('hdl', 'HDL-C', { unit: 'same', placeholder: 'e.g. 45' }),
    number('ldl', 'LDL-C', { unit: 'same', placeholder: 'e.g. 120' }),
  ],
  compute(v) {
    const total = num(v.tc);
    const hdl = num(v.hdl);
    const ldl = num(v.ldl);
    if (!(total > 0 && hdl > 0 && ldl > 0)) return { error: 'Enter TC, HDL-C, and LDL-C in the same units.' };

    const remnant = denoise(total - hdl - ldl);
    if (!allNumbers(remnant)) return { error: 'Remnant-C not computable.' };
    const { level, text } = remnantCue(remnant, total);

    return {
      primary: { label: 'Remnant-C', value: fixed(remnant, 1), unit: '(same as input)' },
      level,
      lines: [line('Non-HDL', fixed(total - hdl, 1)), line('Cue', text)],
      interpret:
        'Remnant-C = TC − HDL-C − LDL-C. It reflects the cholesterol in VLDL, IDL and chylomicron remnants. Prefer an LDL-C that is measured or comes from a suitable equation (Friedewald is invalid at very high TG). Use the same units throughout, and never apply mg/dL cut-points to mmol/L values: a raised remnant in mmol/L is not flagged here (30 mg/dL ≈ 0.8 mmol/L).',
    };
  },
  note: `Standard remnant-C arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const LIPID_INDICES: readonly ClinicalTool[] = [ldlCalc, castelli, tgHdl, friedewald, sampson, aip, remnantChol];
