import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, chosen, leadingInteger, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const psadt: ClinicalTool = {
  key: 'psadt',
  name: 'PSA 倍增时间（PSADT）',
  short: 'PSADT',
  icon: '🔬',
  category: '肿瘤',
  desc: 'PSADT=ln(2)×Δt/(ln PSA₂−ln PSA₁)，由两次上升 PSA 计算。',
  inputs: [
    number('psa1', 'PSA₁ (earlier)', { unit: 'ng/mL', placeholder: 'e.g. 2.0' }),
    number('psa2', 'PSA₂ (later)', { unit: 'ng/mL', placeholder: 'e.g. 4.0' }),
    number('dt', 'Time between PSAs', { unit: 'months', placeholder: '如 6（天 ÷ 30）' }),
  ],
  compute(v) {
    const earlier = num(v.psa1);
    const later = num(v.psa2);
    const months = num(v.dt);
    if (!(earlier > 0 && later > 0 && months > 0))
      return { error: 'Enter two positive PSA values and positive time (months).' };
    const doubling = (Math.LN2 * months) / (Math.log(later) - Math.log(earlier));
    if (!(later > earlier && allNumbers(doubling)))
      return { error: 'PSA₂ must be greater than PSA₁ for a positive doubling time.' };

    const { level, text } = bandOf(doubling, [
      { above: 10, level: 'ok', text: '>10 months — slower' },
      { from: 3, level: 'warn', text: '3–10 months — intermediate' },
      { from: -Infinity, level: 'high', text: '<3 months — rapid (higher concern teaching band)' },
    ]);
    return {
      primary: { label: 'PSADT', value: fixed(doubling, 1), unit: 'months' },
      level,
      lines: [line('Δt', `${months} mo`), line('Cue', text)],
      interpret:
        'PSADT = ln 2 × Δt / (ln PSA₂ − ln PSA₁). Prefer the same assay and laboratory, and avoid values near the assay floor. A rapid PSADT informs how intensively imaging and salvage are discussed but is not on its own an order for ADT or metastasis-directed therapy. Several time points are more reliable than two.',
    };
  },
  note: `PSA doubling time (log-linear two-point). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const UP_TO_T2A = 'a';
const T2B = 'b';
const FROM_T2C = 'c';
const T_STAGE = select('tstage', 'Clinical T stage', [
  [UP_TO_T2A, 'T1–T2a'],
  [T2B, 'T2b'],
  [FROM_T2C, '≥T2c'],
]);

function damicoGroup(psa: number, gleason: number, stage: string) {
  if (psa > 20 || gleason >= 8 || stage === FROM_T2C)
    return { group: '高危', level: 'high', cue: '存在高危特征 — 建议多模式综合沟通' } as const;
  if (psa > 10 || gleason === 7 || stage === T2B)
    return { group: '中危', level: 'warn', cue: '中危 — 结合 Grade Group / NCCN 有利与不利中危细化' } as const;
  if (stage === UP_TO_T2A) return { group: '低危', level: 'ok', cue: '低危 — 常讨论主动监测' } as const;
  return { group: '中危', level: 'warn', cue: '特征混合 — 复核前按中危处理' } as const;
}

const damico: ClinicalTool = {
  key: 'damico',
  name: "D'Amico 前列腺癌风险分组",
  short: "D'Amico",
  icon: '🧬',
  category: '肿瘤',
  desc: '按 PSA、Gleason 与临床 T 分期划分低/中/高危。',
  inputs: [
    number('psa', 'PSA (ng/mL)', { unit: 'ng/mL', placeholder: 'e.g. 8.5' }),
    select('gleason', 'Gleason sum (or Grade Group equivalent)', [
      ['6', '≤6 (Grade Group 1)'],
      ['7', '7 (Grade Group 2–3)'],
      ['8', '8–10 (Grade Group 4–5)'],
    ]),
    T_STAGE,
  ],
  compute(v) {
    const psa = num(v.psa);
    const gleason = leadingInteger(v.gleason);
    if (!(psa >= 0 && allNumbers(gleason) && v.tstage)) return { error: '请填写 PSA、Gleason 分级带与临床 T 分期。' };

    const { group, level, cue } = damicoGroup(psa, gleason, v.tstage);
    return {
      primary: { label: "D'Amico", value: group, unit: '' },
      level,
      lines: [line('输入', `PSA ${psa}, Gleason ${gleason}, T ${chosen(T_STAGE, v)?.l ?? '≥T2c'}`), line('提示', cue)],
      interpret:
        '低危：PSA ≤10 且 Gleason ≤6 且 T1–T2a；中危：PSA 10–20 或 Gleason 7 或 T2b；高危：PSA >20 或 Gleason 8–10 或 ≥T2c。这是经典的历史分组，现行诊疗还会结合 Grade Group、多参数 MRI、基因组检测以及有利/不利中危加以细化。不能仅凭此分组决定治疗。',
    };
  },
  note: `D'Amico prostate cancer risk classification (1998). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const PROSTATE_CANCER: readonly ClinicalTool[] = [psadt, damico];
