/*
 * Derives pulmonary artery gradients, pulsatility, mean pressure and right ventricular pressure
 * from a few entered values. Each tool works alone and follows the same path: read the numbers,
 * refuse what the formula cannot use, calculate, and round with fixed for display. Levels are
 * taken from the value before that rounding, so a number printed as a limit may belong to the band
 * beside it. The gradients are the exception, as they carry no grading.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const GRADIENTS_ONLY_DESCRIBE =
  'TPG、DPG 仅作描述性参考；毛细血管后肺高压单纯型与混合型按 2022 ESC/ERS 以 PVR 区分（≤2 WU 单纯型，>2 WU 混合型），请结合 PVR 与心排量判断。';

const tpg: ClinicalTool = {
  key: 'tpg',
  name: '跨肺与舒张期压力阶差（TPG/DPG）',
  short: 'TPG/DPG',
  icon: '📈',
  category: '心血管',
  desc: 'TPG = mPAP − PAWP；DPG = dPAP − PAWP，肺高压血流动力学阶差。',
  inputs: [
    number('mpap', 'Mean PA pressure (mPAP)', { unit: 'mmHg', placeholder: 'e.g. 35' }),
    number('dpap', 'Diastolic PA pressure (dPAP)', { unit: 'mmHg', placeholder: 'e.g. 22' }),
    number('pawp', 'PAWP / PCWP', { unit: 'mmHg', placeholder: 'e.g. 14' }),
  ],
  compute(v) {
    const mean = num(v.mpap);
    const diastolic = num(v.dpap);
    const wedge = num(v.pawp);
    // There is no check on the order of the pressures: a wedge pressure above the diastolic one is
    // accepted and gives a negative DPG, as in 12 − 14 = −2.0.
    if (!allNumbers(mean, diastolic, wedge)) return { error: '请输入 mPAP、dPAP 与 PAWP（mmHg）。' };

    return {
      primary: { label: 'TPG', value: fixed(mean - wedge, 1), unit: 'mmHg' },
      level: 'info',
      lines: [line('DPG', `${fixed(diastolic - wedge, 1)} mmHg`), line('说明', GRADIENTS_ONLY_DESCRIBE)],
      interpret: `TPG = mPAP − PAWP; DPG = dPAP − PAWP. ${GRADIENTS_ONLY_DESCRIBE}`,
    };
  },
  note: `2022 ESC/ERS pulmonary hypertension guidelines. Eur Respir J 2023. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const papi: ClinicalTool = {
  key: 'papi',
  name: '肺动脉搏动指数（PAPi）',
  short: 'PAPi',
  icon: '🫀',
  category: '重症',
  desc: 'PAPi = (PASP − PADP)/RAP，由肺动脉压与右房压评估右室搏动性。',
  inputs: [
    number('pasp', 'PA systolic pressure (PASP)', { unit: 'mmHg', placeholder: 'e.g. 35' }),
    number('padp', 'PA diastolic pressure (PADP)', { unit: 'mmHg', placeholder: 'e.g. 18' }),
    number('rap', 'RAP / CVP', { unit: 'mmHg', placeholder: '如 10（cmH₂O ÷ 1.36）', belowZero: true }),
  ],
  compute(v) {
    const systolic = num(v.pasp);
    const diastolic = num(v.padp);
    const atrial = num(v.rap);
    // RAP must be above zero because it is the divisor. The diastolic pressure just has to be a
    // number here; its relation to the systolic one is tested next.
    if (!(systolic > 0 && allNumbers(diastolic) && atrial > 0))
      return { error: 'Enter PASP, PADP (mmHg), and RAP/CVP > 0.' };
    // Equal pressures pass and give an index of 0, which falls in the low band. With this check
    // and the one above, the index cannot be negative.
    if (systolic < diastolic) return { error: 'PASP should be ≥ PADP.' };

    const pulsatility = (systolic - diastolic) / atrial;
    // The limits are inclusive at the bottom: 9 / 10 = 0.90 is already warn, and 18.5 / 10 = 1.85
    // is ok. A lower value is worse here, so the levels run the opposite way to those in rvsp.
    const { level, text } = bandOf(pulsatility, [
      { from: 1.85, level: 'ok', text: '>=1.85 — higher PAPi band (often better RV pulsatility cue)' },
      { from: 0.9, level: 'warn', text: '0.9–1.85 — intermediate band (interpret with CI, CVP, clinical RV)' },
      { from: -Infinity, level: 'high', text: '<0.9 — low PAPi band (RV dysfunction / afterload cue in context)' },
    ]);

    return {
      primary: { label: 'PAPi', value: fixed(pulsatility, 2), unit: '' },
      level,
      lines: [line('PA pulse pressure', `${fixed(systolic - diastolic, 1)} mmHg`), line('Cue', text)],
      interpret:
        'PAPi = (PASP − PADP) / RAP. A low PAPi with a rising RAP suggests right-ventricular stroke work that is impaired relative to its filling pressure. It is an adjunct in right-heart failure and assist-device planning, not a diagnosis by itself. Transducer zero and simultaneous readings matter.',
    };
  },
  note: `Standard PAPi definition from RHC/PA catheter. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const mpap: ClinicalTool = {
  key: 'mpap',
  name: '平均肺动脉压（mPAP）',
  short: 'mPAP',
  icon: '📈',
  category: '心血管',
  desc: 'mPAP = (PASP + 2×PADP) / 3 — 由收缩/舒张肺动脉压估算平均肺动脉压。',
  inputs: [
    number('pasp', 'PA systolic (PASP)', { unit: 'mmHg', placeholder: 'e.g. 35' }),
    number('padp', 'PA diastolic (PADP)', { unit: 'mmHg', placeholder: 'e.g. 18' }),
  ],
  compute(v) {
    const systolic = num(v.pasp);
    const diastolic = num(v.padp);
    if (!(systolic > 0 && allNumbers(diastolic))) return { error: '请输入 PASP 与 PADP（mmHg）。' };
    if (systolic < diastolic) return { error: 'PASP 应 ≥ PADP。' };

    const mean = (systolic + 2 * diastolic) / 3;

    // The limit is strict, so a mean of exactly 20, as from 30 over 15, has to stay ok; denoise
    // keeps floating-point residue from pushing it over. 30 over 15.1 gives 20.07 and warn.
    return {
      primary: { label: 'mPAP', value: fixed(mean, 1), unit: 'mmHg' },
      level: denoise(mean) > 20 ? 'warn' : 'ok',
      lines: [
        line('PA pulse pressure', `${fixed(systolic - diastolic, 1)} mmHg`),
        line('说明', '2022 ESC/ERS 以 mPAP >20 mmHg 定义肺高压，须结合 PAWP 与 PVR。'),
      ],
      interpret:
        'mPAP = (PASP + 2×PADP)/3 为常用估算式；Chemla 等 2004 年的研究另提出 mPAP ≈ 0.61 × PASP + 2 mmHg。有导管实测的平均压时以实测值为准。',
    };
  },
  note: `2022 ESC/ERS pulmonary hypertension guidelines. Eur Respir J 2023; Chemla D, et al. Chest 2004. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const rvsp: ClinicalTool = {
  key: 'rvsp',
  name: 'RVSP/PASP（三尖瓣反流 Bernoulli）',
  short: 'RVSP',
  icon: '❤️',
  category: '心血管',
  desc: 'RVSP ≈ 4×(TR Vmax)² + RAP — 床旁超声肺动脉压估算（无肺动脉瓣狭窄时 PASP≈RVSP）。',
  inputs: [
    number('vmax', 'TR Vmax', { unit: 'm/s', placeholder: 'e.g. 3.2' }),
    number('rap', 'Estimated RAP', { unit: 'mmHg', placeholder: 'e.g. 10' }),
    select('rap_mode', 'RAP shortcut (optional)', [
      ['manual', 'Use RAP number above'],
      ['3', 'IVC normal collapse → ≈3 mmHg'],
      ['8', 'Intermediate → ≈8 mmHg'],
      ['15', 'Dilated poor collapse → ≈15 mmHg'],
    ]),
  ],
  compute(v) {
    const velocity = num(v.vmax);
    // The value of each option is a pressure in mmHg, except for "manual": then the typed pressure is used.
    const atrial = num(v.rap_mode) || num(v.rap);
    // RAP may be 0 here, since it is added rather than divided by. With manual and no typed RAP,
    // atrial is not a number and the comparison fails.
    if (!(velocity > 0 && atrial >= 0)) return { error: 'Enter TR Vmax (m/s) and RAP (mmHg).' };

    const gradient = 4 * velocity * velocity;
    // The unrounded sum is graded: 25 + 10 = 35 reaches warn, 25 + 9.9 = 34.9 does not, and 40.96
    // + 10 = 50.96 is above 50 and high.
    const { level, text } = bandOf(gradient + atrial, [
      { above: 50, level: 'high', text: '>≈50 mmHg — higher PASP/RVSP teaching band; correlate clinically' },
      { from: 35, level: 'warn', text: '≈35–50 — intermediate elevation band' },
      { from: -Infinity, level: 'ok', text: '<≈35 — lower estimated RVSP band (technique-dependent)' },
    ]);

    // The parts are rounded one by one, so they may not add up to the printed total: 21.16 and 3.4
    // show as 21 and 3, while their sum shows as 25.
    return {
      primary: { label: 'Estimated RVSP', value: fixed(gradient + atrial, 0), unit: 'mmHg' },
      level,
      lines: [
        line('4v² gradient', `${fixed(gradient, 0)} mmHg`),
        line('RAP used', `${fixed(atrial, 0)} mmHg`),
        line('Cue', text),
      ],
      interpret:
        'Simplified Bernoulli: RVSP ≈ 4 × (TR Vmax)² + RAP. PASP approximates RVSP when there is no pulmonic stenosis or outflow obstruction. Angle, gain and the RAP estimate drive the error. Echocardiography screens, catheterization measures: the estimate alone does not diagnose pulmonary hypertension.',
    };
  },
  note: `TR Bernoulli RVSP/PASP teaching estimate. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const PULMONARY_PRESSURES: readonly ClinicalTool[] = [tpg, papi, mpap, rvsp];
