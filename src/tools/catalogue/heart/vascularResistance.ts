import { number } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { adviceLine, bandOf, type Caution, line, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ResultLevel } from '#/tools/types';

const DYN_PER_WOOD_UNIT = 80;

/**
 * Returns the caution for a low blood pressure. Even if the resistance of the blood vessels is normal, the patient may
 * be in shock, because the heart may pump too little blood.
 */
function lowPressureCaution(level: ResultLevel, map: number): Caution {
  const isNormalResistance = level === 'ok';
  return { when: map < 65, text: `成人 MAP <65 mmHg：${isNormalResistance ? '阻力正常不排除休克，' : ''}立即评估灌注` };
}

const svr: ClinicalTool = {
  key: 'svr',
  name: '体循环血管阻力 SVR',
  short: 'SVR',
  icon: '🫀',
  group: '循环',
  desc: '由平均动脉压、中心静脉压与心输出量计算体循环血管阻力，辅助判断休克类型。',
  inputs: [
    number('map', '平均动脉压 MAP', { unit: 'mmHg', param: 'map', placeholder: '如 75' }),
    number('cvp', '中心静脉压 CVP', { unit: 'mmHg', placeholder: '如 8（cmH₂O ÷ 1.36）', belowZero: true }),
    number('co', '心输出量 CO', { unit: 'L/min', placeholder: '如 5.0' }),
  ],
  compute(v) {
    const arterial = num(v.map);
    const gradient = arterial - num(v.cvp);
    const output = num(v.co);
    if (!(gradient >= 0 && output > 0)) return { error: '请填写 MAP、CVP、CO（CO>0）' };

    const resistance = (gradient * DYN_PER_WOOD_UNIT) / output;
    const { level, text } = bandOf(resistance, [
      { above: 1200, level: 'warn', text: '偏高（血管收缩/心源性、低血容量代偿）' },
      { from: 800, level: 'ok', text: '正常' },
      { from: 0, level: 'warn', text: '偏低（分布性/血管扩张，如脓毒症）' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'SVR', value: round(resistance), unit: 'dyn·s·cm⁻⁵' },
      level,
      lines: [adviceLine('判读', text), line('公式', '(MAP−CVP)×80 / CO')],
      interpret:
        '正常约 800–1200 dyn·s·cm⁻⁵。降低见于分布性休克（脓毒症、过敏、神经源性）；升高见于心源性或低血容量性休克的代偿性血管收缩。乘以体表面积即为 SVRI（正常约 1970–2390）。',
    };
    return withCautions(result, lowPressureCaution(level, arterial));
  },
  note: `须结合心输出量、容量状态与组织灌注解读。${FOR_PHYSICIANS}`,
};

const PRECAPILLARY_CRITERIA =
  'PVR >2 WU 属 2022 ESC/ERS 毛细血管前肺高压的血流动力学标准之一，须与 mPAP >20 mmHg、PAWP ≤15 mmHg 同时满足，不能单独诊断。';

const pvr: ClinicalTool = {
  key: 'pvr',
  name: '肺血管阻力（PVR）',
  short: 'PVR',
  icon: '❤️\u200d🔥',
  category: '心血管',
  desc: 'PVR = (mPAP − PAWP) / CO，Wood 单位（×80 → dyn·s·cm⁻⁵）。',
  inputs: [
    number('mpap', '平均肺动脉压（mPAP）', { unit: 'mmHg', placeholder: 'e.g. 35' }),
    number('pawp', '楔压 PAWP / LVEDP', { unit: 'mmHg', placeholder: 'e.g. 12' }),
    number('co', '心排量', { unit: 'L/min', placeholder: 'e.g. 5.0' }),
  ],
  compute(v) {
    const mean = num(v.mpap);
    const wedge = num(v.pawp);
    const output = num(v.co);
    if (!(allNumbers(mean, wedge) && output > 0)) return { error: '请输入 mPAP、PAWP（mmHg）与 CO（L/min）。' };
    if (mean < wedge) return { error: 'mPAP 应 ≥ PAWP。' };

    const woodUnits = (mean - wedge) / output;
    const isRaised = denoise(woodUnits) > 2;

    return {
      primary: { label: 'PVR', value: fixed(woodUnits, 2), unit: 'WU' },
      level: isRaised ? 'warn' : 'ok',
      lines: [
        line('dyn·s·cm⁻⁵', fixed(woodUnits * DYN_PER_WOOD_UNIT, 0)),
        line('TPG', `${fixed(mean - wedge, 1)} mmHg`),
        line('说明', isRaised ? PRECAPILLARY_CRITERIA : 'PVR ≤2 WU。'),
      ],
      interpret: `PVR = (mPAP − PAWP) / CO; ×80 → dyn·s·cm⁻⁵. ${PRECAPILLARY_CRITERIA}`,
    };
  },
  note: `2022 ESC/ERS pulmonary hypertension guidelines. Eur Respir J 2023. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const svri: ClinicalTool = {
  key: 'svri',
  name: '体循环血管阻力指数（SVRI）',
  short: 'SVRI',
  icon: '🫀',
  category: '重症',
  desc: 'SVRI = 80 × (MAP − CVP)/CI，按体型标化的体循环后负荷。',
  inputs: [
    number('map', 'Mean arterial pressure (MAP)', { unit: 'mmHg', param: 'map', placeholder: 'e.g. 85' }),
    number('cvp', 'CVP / RAP', { unit: 'mmHg', placeholder: '如 8（cmH₂O ÷ 1.36）', belowZero: true }),
    number('ci', 'Cardiac index (CI)', { unit: 'L/min/m²', placeholder: 'e.g. 2.8' }),
  ],
  compute(v) {
    const arterial = num(v.map);
    const venous = num(v.cvp);
    const cardiacIndex = num(v.ci);
    if (!(allNumbers(arterial, venous) && cardiacIndex > 0))
      return { error: 'Enter MAP, CVP (mmHg), and CI (L/min/m²).' };
    if (arterial <= venous) return { error: 'MAP should be greater than CVP.' };

    const resistance = (DYN_PER_WOOD_UNIT * (arterial - venous)) / cardiacIndex;
    const { level, text } = bandOf(resistance, [
      { above: 2400, level: 'warn', text: '>2400 — high SVRI band (vasoconstricted cues)' },
      { from: 1500, level: 'ok', text: '≈1500–2400 — common adult indexed band (source-dependent)' },
      { from: -Infinity, level: 'high', text: '<1500 — low SVRI band (vasodilated / distributive cues)' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'SVRI', value: fixed(resistance, 0), unit: 'dyn·s·cm⁻⁵·m²' },
      level,
      lines: [line('MAP−CVP', `${fixed(arterial - venous, 1)} mmHg`), adviceLine('Cue', text)],
      interpret:
        'SVRI = 80 × (MAP − CVP) / CI: the indexed SVR, for comparing patients of different size. A low SVRI with a high CI suggests distributive physiology; a high SVRI with a low CI, cardiogenic or obstructive physiology. Zeroing and transducer height matter.',
    };
    return withCautions(result, lowPressureCaution(level, arterial));
  },
  note: `Standard SVRI definition (Wood→dynes conversion ×80). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const pvri: ClinicalTool = {
  key: 'pvri',
  name: '肺循环血管阻力指数（PVRI）',
  short: 'PVRI',
  icon: '🫁',
  category: '心血管',
  desc: 'PVRI = 80 × (mPAP − PAWP)/CI，右心导管肺后负荷指数。',
  inputs: [
    number('mpap', 'Mean PA pressure (mPAP)', { unit: 'mmHg', placeholder: 'e.g. 28' }),
    number('pawp', 'PAWP / PCWP', { unit: 'mmHg', placeholder: 'e.g. 12' }),
    number('ci', 'Cardiac index (CI)', { unit: 'L/min/m²', placeholder: 'e.g. 2.5' }),
  ],
  compute(v) {
    const mean = num(v.mpap);
    const wedge = num(v.pawp);
    const cardiacIndex = num(v.ci);
    if (!(allNumbers(mean, wedge) && cardiacIndex > 0)) return { error: 'Enter mPAP, PAWP (mmHg), and CI (L/min/m²).' };
    if (mean < wedge) return { error: 'mPAP should be ≥ PAWP.' };

    const gradient = mean - wedge;
    const woodUnits = gradient / cardiacIndex;
    const { level, text } = bandOf(woodUnits, [
      { from: 3, level: 'high', text: '>=3 WU·m² — elevated indexed PVR band (PH workup cue)' },
      { from: 2, level: 'warn', text: '2–2.9 WU·m² — borderline–elevated band' },
      { from: -Infinity, level: 'ok', text: '<2 WU·m² — nearer normal indexed band' },
    ]);

    return {
      primary: { label: 'PVRI', value: fixed((DYN_PER_WOOD_UNIT * gradient) / cardiacIndex, 0), unit: 'dyn·s·cm⁻⁵·m²' },
      level,
      lines: [
        line('Indexed Wood units', `${fixed(woodUnits, 2)} WU·m²`),
        line('TPG', `${fixed(gradient, 1)} mmHg`),
        line('Cue', text),
      ],
      interpret:
        'PVRI = 80 × (mPAP − PAWP) / CI. Report indexed Wood units (TPG/CI) beside the dynes value. Integrate it with mPAP, PAWP and the non-indexed PVR for the pulmonary-hypertension phenotype. An accurate wedge pressure is essential.',
    };
  },
  note: `Standard PVRI definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const VASCULAR_RESISTANCE: readonly ClinicalTool[] = [svr, pvr, svri, pvri];
