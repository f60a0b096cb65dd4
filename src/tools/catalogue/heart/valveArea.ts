import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';

const aorticStenosis = (area: number, milder: string) =>
  bandOf(area, [
    { above: 1.5, level: 'ok', text: milder },
    { from: 1, level: 'warn', text: '1.0–1.5 — moderate AS teaching band' },
    { from: -Infinity, level: 'high', text: '<1.0 cm² — severe AS teaching band (context-dependent)' },
  ]);

function areaByHakki(v: ToolValues): CalcResult {
  const output = num(v.co);
  const gradient = num(v.dp);
  const area = output / Math.sqrt(gradient);
  if (!(output > 0 && gradient > 0 && allNumbers(area))) return { error: 'Enter CO (L/min) and peak gradient (mmHg).' };

  const { level, text } = aorticStenosis(area, '>1.5 — milder / non-severe band (technique-dependent)');
  return {
    primary: { label: 'AVA (Hakki)', value: fixed(area, 2), unit: 'cm²' },
    level,
    lines: [line('Formula', 'CO / √ΔP'), line('Cue', text)],
    interpret:
      'Hakki 简化公式（1981）：AVA ≈ 心输出量（L/min）÷ √跨瓣压差（mmHg）。该式源自心导管测得的心输出量与压差，代入超声数据属于外推；超声评估应首选连续方程，并遵循 2017 年 EACVI/ASE 建议。须结合平均压差、血流状态（低流量低压差）与无量纲指数综合判断。',
  };
}

function areaByContinuity(v: ToolValues): CalcResult {
  const diameter = num(v.dlvot);
  const outflowVti = num(v.vti_lvot);
  const valveVti = num(v.vti_ao);
  const outflowArea = Math.PI * (diameter / 2) ** 2;
  const area = (outflowArea * outflowVti) / valveVti;
  const index = outflowVti / valveVti;
  if (!(diameter > 0 && outflowVti > 0 && valveVti > 0 && allNumbers(area, index)))
    return { error: 'Enter LVOT diameter (cm), LVOT VTI, and AV VTI (cm).' };

  const { level, text } = aorticStenosis(area, '>1.5 — milder / non-severe band');
  return {
    primary: { label: 'AVA (continuity)', value: fixed(area, 2), unit: 'cm²' },
    level,
    lines: [
      line('CSA_LVOT', `${fixed(outflowArea, 2)} cm²`),
      line('DI (VTI ratio)', fixed(index, 2)),
      line('Cue', text),
    ],
    interpret:
      'AVA = CSA_LVOT × VTI_LVOT / VTI_Ao, with CSA_LVOT = π × (LVOT diameter / 2)². Any error in the diameter is squared. Pair the area with the mean gradient and the dimensionless index. Not a stand-alone basis for valve intervention.',
  };
}

const ava: ClinicalTool = {
  key: 'ava',
  name: '主动脉瓣口面积（Hakki/连续方程）',
  short: 'AVA',
  icon: '❤️',
  category: '心血管',
  desc: 'Hakki 简化法 AVA=CO/√ΔP，或连续方程 AVA=CSA_LVOT×VTI_LVOT/VTI_Ao — 主动脉瓣狭窄严重度辅助。',
  inputs: [
    select('mode', 'Method', [
      ['hakki', 'Hakki: CO / √peak gradient'],
      ['cont', 'Continuity: CSA×VTI_LVOT / VTI_Ao'],
    ]),
    number('co', 'Cardiac output', { unit: 'L/min', placeholder: 'e.g. 5.0' }),
    number('dp', 'Peak AV gradient', { unit: 'mmHg', placeholder: 'e.g. 64' }),
    number('dlvot', 'LVOT diameter', { unit: 'cm', placeholder: 'e.g. 2.0' }),
    number('vti_lvot', 'LVOT VTI', { unit: 'cm', placeholder: 'e.g. 20' }),
    number('vti_ao', 'Aortic valve VTI', { unit: 'cm', placeholder: 'e.g. 80' }),
  ],
  compute: v => (v.mode === 'cont' ? areaByContinuity(v) : areaByHakki(v)),
  note: `Hakki / continuity AVA teaching formulas. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const mva: ClinicalTool = {
  key: 'mva',
  name: '二尖瓣口面积（PHT）',
  short: 'MVA',
  icon: '❤️',
  category: '心血管',
  desc: '二尖瓣口面积 ≈ 220/压力减半时间（ms）— 二尖瓣狭窄多普勒辅助。',
  inputs: [
    number('pht', 'Pressure half-time', { unit: 'ms', placeholder: 'e.g. 220' }),
    number('mva_plan', 'Optional planimetry MVA', { unit: 'cm²', placeholder: 'optional' }),
  ],
  compute(v) {
    const halfTime = num(v.pht);
    const traced = num(v.mva_plan);
    const area = 220 / halfTime;
    if (!(halfTime > 0 && allNumbers(area))) return { error: 'Enter pressure half-time (ms).' };

    const { level, text } = bandOf(area, [
      { above: 1.5, level: 'ok', text: '>1.5 — milder MS / non-severe band' },
      { from: 1, level: 'warn', text: '1.0–1.5 — moderate MS teaching band' },
      { from: -Infinity, level: 'high', text: '<1.0 cm² — severe MS teaching band' },
    ]);
    return {
      primary: { label: 'MVA (PHT)', value: fixed(area, 2), unit: 'cm²' },
      level,
      lines: [
        line('Formula', '220 / PHT'),
        line('Cue', text),
        ...lineIf(traced > 0, 'Planimetry MVA', `${fixed(traced, 2)} cm²`),
      ],
      interpret:
        "Hatle's empirical relation: MVA ≈ 220 / PHT. It is unreliable after mitral valvuloplasty, with significant aortic regurgitation or with a non-compliant left ventricle; prefer planimetry or the continuity equation where available. Current valve guidelines count any area ≤1.5 cm² as clinically significant. Not a stand-alone basis for balloon valvotomy (PMBV).",
    };
  },
  note: `Hatle pressure-half-time mitral-valve-area teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const VALVE_AREA: readonly ClinicalTool[] = [ava, mva];
