import { graded, number, scored, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, allNumbers, leadingInteger, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

function bclcStage({ ps, child, burden }: ToolValues) {
  if (ps === '3' || child === 'C') return { stage: 'D', level: 'high', text: 'D 期（终末期）' } as const;
  if (ps !== '0') return { stage: 'C', level: 'high', text: 'C 期（进展期，PS 1–2）' } as const;
  if (burden === 'C') return { stage: 'C', level: 'high', text: 'C 期（进展期）' } as const;
  if (burden === 'B') return { stage: 'B', level: 'warn', text: 'B 期（中期）' } as const;
  if (burden === 'A') return { stage: 'A', level: 'ok', text: 'A 期（早期）' } as const;
  return { stage: '0', level: 'ok', text: '0 期（极早期）' } as const;
}

const BCLC_FINDINGS = [
  select('ps', 'ECOG performance status', graded(['0', '1', '2', '≥3'])),
  select('child', 'Child–Pugh class', [
    ['A', 'A'],
    ['B', 'B'],
    ['C', 'C'],
  ]),
  select('burden', 'Tumor burden', [
    ['0', 'Single ≤2 cm (very early)'],
    ['A', 'Early: single, or ≤3 nodules ≤3 cm'],
    ['B', 'Multinodular / unresectable intermediate (no vascular/EHS)'],
    ['C', 'Portal invasion and/or extrahepatic spread'],
  ]),
];

const bclc: ClinicalTool = {
  key: 'bclc',
  name: 'BCLC 分期（肝细胞癌）',
  short: 'BCLC',
  icon: '🫀',
  category: '肝病',
  desc: '根据体能、Child–Pugh、肿瘤负荷与血管/肝外侵犯判定肝细胞癌 BCLC 期别。',
  inputs: BCLC_FINDINGS,
  compute(v) {
    if (!allAnswered(BCLC_FINDINGS, v)) return { error: 'Select PS, Child–Pugh, and tumor-burden category.' };

    const { stage, level, text } = bclcStage(v);
    return {
      primary: { label: 'BCLC stage', value: stage, unit: '' },
      level,
      lines: [line('期别', text), line('PS / Child / burden', `PS ${v.ps}, Child-${v.child}, burden ${v.burden}`)],
      interpret:
        'BCLC 2022 更新：0 期为 PS 0、Child–Pugh A、单发肿瘤 ≤2 cm；A 期为 PS 0、单发或 ≤3 个结节且均 ≤3 cm；B 期为 PS 0、多结节；C 期为 PS 1–2 和/或门静脉侵犯、肝外转移；D 期为 PS >2 或终末期肝功能。本工具只给出期别，不给治疗方向，治疗由多学科团队决定。国内常用的中国肝癌分期（CNLC）与之不能直接互换。',
    };
  },
  note: `BCLC 分期（2022 更新，Reig 等 2022）。${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const galad: ClinicalTool = {
  key: 'galad',
  name: 'GALAD 模型（肝癌检出）',
  short: 'GALAD',
  icon: '🧫',
  category: '肝病',
  desc: '性别、年龄、AFP-L3%、AFP 与 DCP（PIVKA-II）线性预测慢性肝病 HCC。',
  inputs: [
    select('sex', 'Sex', scored('Female (0)', ['1', 'Male (+1 in model)'])),
    number('age', 'Age (years)', { unit: 'y', placeholder: 'e.g. 62' }),
    number('afp', 'AFP (ng/mL)', { unit: 'ng/mL', placeholder: 'e.g. 12' }),
    number('afpl3', 'AFP-L3 (%)', { unit: '%', placeholder: 'e.g. 5' }),
    number('dcp', 'DCP / PIVKA-II (ng/mL)', { unit: 'ng/mL', placeholder: 'e.g. 20' }),
  ],
  compute(v) {
    const male = leadingInteger(v.sex);
    const age = num(v.age);
    const afp = num(v.afp);
    const afpL3 = num(v.afpl3);
    const dcp = num(v.dcp);
    const score = -10.08 + 0.09 * age + 1.67 * male + 2.34 * Math.log10(afp) + 0.04 * afpL3 + 1.33 * Math.log10(dcp);
    if (!(age > 0 && afp > 0 && dcp > 0 && afpL3 >= 0 && allNumbers(score)))
      return { error: 'Enter sex, age, AFP, AFP-L3%, and DCP (AFP & DCP > 0).' };

    const { level, text } = bandOf(score, [
      { from: -0.63, level: 'warn', text: 'At/above −0.63 — higher HCC probability; pursue imaging per protocol' },
      {
        from: -Infinity,
        level: 'ok',
        text: 'Below common −0.63 cut-off — lower HCC probability in derivation cohorts',
      },
    ]);
    return {
      primary: { label: 'GALAD', value: fixed(score, 2), unit: '' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'GALAD = −10.08 + 0.09 × age + 1.67 × sex (male = 1) + 2.34 × log10(AFP) + 0.04 × AFP-L3 + 1.33 × log10(DCP). Published cut-offs, commonly −0.63, triage patients to imaging and are no histological diagnosis of HCC. Assay units must match the conventions of the local laboratory: DCP is entered here in ng/mL, not in mAU/mL.',
    };
  },
  note: `GALAD HCC detection model (Johnson et al.). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const HEPATOCELLULAR_CARCINOMA: readonly ClinicalTool[] = [bclc, galad];
