import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, pointsOf, sumPoints } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const AREA = scoredAnswers('0% (0)', '<10% (1)', '10–29% (2)', '30–49% (3)', '50–69% (4)', '70–89% (5)', '90–100% (6)');
const SEVERITY = numberedAnswers(['0', '1', '2', '3', '4']);

const REGIONS = [
  {
    name: 'Head',
    weight: 0.1,
    area: select('h_area', 'Head/neck area involvement', AREA),
    signs: items(SEVERITY, {
      h_e: 'Head: erythema 0–4',
      h_i: 'Head: induration/thickness 0–4',
      h_d: 'Head: desquamation/scale 0–4',
    }),
  },
  {
    name: 'Upper',
    weight: 0.2,
    area: select('u_area', 'Upper limbs area involvement', AREA),
    signs: items(SEVERITY, {
      u_e: 'Upper limbs: erythema 0–4',
      u_i: 'Upper limbs: induration 0–4',
      u_d: 'Upper limbs: desquamation 0–4',
    }),
  },
  {
    name: 'Trunk',
    weight: 0.3,
    area: select('t_area', 'Trunk area involvement', AREA),
    signs: items(SEVERITY, {
      t_e: 'Trunk: erythema 0–4',
      t_i: 'Trunk: induration 0–4',
      t_d: 'Trunk: desquamation 0–4',
    }),
  },
  {
    name: 'Lower',
    weight: 0.4,
    area: select('l_area', 'Lower limbs area involvement', AREA),
    signs: items(SEVERITY, {
      l_e: 'Lower limbs: erythema 0–4',
      l_i: 'Lower limbs: induration 0–4',
      l_d: 'Lower limbs: desquamation 0–4',
    }),
  },
];
const PASI_INPUTS = REGIONS.flatMap(({ area, signs }) => [area, ...signs]);

const pasi: ClinicalTool = {
  key: 'pasi',
  name: 'PASI 银屑病面积与严重度指数',
  short: 'PASI',
  icon: '🟪',
  group: '急诊',
  desc: '经典 PASI：四个部位红斑/浸润/鳞屑与面积加权，总分 0–72。',
  inputs: PASI_INPUTS,
  compute(v) {
    if (!allAnswered(PASI_INPUTS, v)) return { error: '请完成全部 PASI 项目。' };

    const regions = REGIONS.map(({ name, weight, area, signs }) => ({
      label: `${name} (×${weight})`,
      score: sumPoints(signs, v) * pointsOf(area, v) * weight,
    }));
    const total = round(
      regions.reduce((sum, { score }) => sum + score, 0),
      1,
    );
    const { level, text } = bandOf(total, [
      { from: 20, level: 'high', text: 'Severe range' },
      { from: 10, level: 'warn', text: 'Moderate–severe range' },
      { from: 5, level: 'info', text: 'Moderate range' },
      { from: -Infinity, level: 'ok', text: 'Mild range (context-dependent)' },
    ]);

    return {
      primary: { label: 'PASI', value: String(total), unit: '/72' },
      level,
      lines: [...regions.map(({ label, score }) => line(label, fixed(score, 1))), line('Band cue', text)],
      interpret:
        'PASI 为各部位（红斑 + 浸润 + 鳞屑）× 面积分 × 部位权重之和（头 0.1、上肢 0.2、躯干 0.3、下肢 0.4）。临床试验常以改善 75% 或 90%（PASI-75/90）为终点。治疗决策时可结合受累体表面积与 DLQI。',
    };
  },
  note: `Dermatologica 1978 (PASI). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const PSORIASIS: readonly ClinicalTool[] = [pasi];
