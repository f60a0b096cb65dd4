import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allAnswered, countYes, isYes, sumPoints } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const DASH_BANDS: readonly Band[] = [
  {
    from: 3,
    level: 'high',
    text: 'Higher published recurrence band — lean toward extended anticoagulation if bleed risk acceptable',
  },
  { from: 2, level: 'warn', text: 'Intermediate — shared decision on extended AC' },
  {
    from: -Infinity,
    level: 'ok',
    text: 'Lower published annual recurrence band — many discuss stopping AC if otherwise suitable',
  },
];

const dashVte: ClinicalTool = {
  key: 'dash_vte',
  name: 'DASH 评分（VTE 复发）',
  short: 'DASH',
  icon: '🩸',
  group: '血液',
  desc: 'DASH：非诱发性 VTE 停抗凝后复发风险（D-二聚体、年龄、性别、激素）。',
  inputs: [
    select('dd', 'D-二聚体异常（已停抗凝）', scoredAnswers('正常（0）', '异常（+2）')),
    ...items(scoredAnswers('否（0）', '是 (+1)'), { age: '年龄 ≤50 岁', male: '男性' }),
    select('hormone', '指数 VTE 时激素治疗（女性）', scoredAnswers('否 / 男性 / 不适用（0）', '是（−2）')),
  ],
  compute(v) {
    if (!allAnswered(dashVte.inputs, v)) return { error: '请完成全部 DASH 项目。' };
    if (isYes(v.male) && v.hormone === '-2') return { error: '激素 −2 仅适用于激素相关指数 VTE 的女性。' };
    const score = sumPoints(dashVte.inputs, v);
    const { level, text } = bandOf(score, DASH_BANDS);
    return {
      primary: { label: 'DASH', value: String(score), unit: '' },
      level,
      lines: [line('Cue', text), line('Range', 'Typically −2 to +4')],
      interpret:
        'DASH applies after unprovoked VTE, off anticoagulation. The D-dimer assay and cutoff must match the local laboratory. It is not for provoked VTE, cancer or antiphospholipid-syndrome pathways. Balance it against bleeding risk (HAS-BLED/VTE-BLEED) and patient preference.',
    };
  },
  note: `Tosetto A et al., DASH score. ${ONLY_PHYSICIANS}`,
};

const HERDOO2_RECURRENCE = '原研究女性 0–1 项年复发 1.6%，≥2 项 14.1%。';

const herdoo2: ClinicalTool = {
  key: 'herdoo2',
  name: 'HERDOO2 规则（女性非诱发性 VTE）',
  short: 'HERDOO2',
  icon: '🩸',
  group: '血液',
  desc: 'HERDOO2：识别可讨论停抗凝的低危女性非诱发性 VTE。',
  inputs: [
    select('sex', '患者为女性（HERDOO2 仅源自女性）', numberedAnswers(['否 — 男性（勿用）', '是 — 女性'])),
    ...items(scoredAnswers('否（0）', '是（+1）'), {
      her: '任一下肢色素沉着、水肿或发红',
      dd: '抗凝治疗中 VIDAS D-二聚体 ≥250 μg/L',
      obese: '肥胖（BMI ≥30）',
      older: '高龄（≥65 岁）',
    }),
  ],
  compute(v) {
    if (!allAnswered(herdoo2.inputs, v)) return { error: '请完成全部 HERDOO2 项目。' };
    if (!isYes(v.sex)) return { error: 'HERDOO2 仅适用于女性非诱发性 VTE。' };
    const score = countYes(v.her, v.dd, v.obese, v.older);
    const primary = { label: 'HERDOO2', value: String(score), unit: '/4' };
    if (score >= 2)
      return {
        primary,
        level: 'warn',
        lines: [line('Cue', '≥2 — not low-risk by HERDOO2')],
        interpret: `HERDOO2 ≥2 is not a low-risk discontinue band in derivation/validation. Reassess bleed risk, preference, and secondary causes. Not validated in men. ${HERDOO2_RECURRENCE}`,
      };
    return {
      primary,
      level: 'ok',
      lines: [line('Cue', HERDOO2_RECURRENCE)],
      interpret: `HERDOO2 is for women with unprovoked VTE after 5–12 months of anticoagulation; a score ≤1 identified a lower risk of recurrence if anticoagulation is stopped. Confirm the assay (VIDAS), exclude cancer, APS and provoked VTE, and decide together with the patient, weighing her values and her bleeding risk. ${HERDOO2_RECURRENCE}`,
    };
  },
  note: `Rodger MA et al., HERDOO2 rule. ${ONLY_PHYSICIANS}`,
};

export const RECURRENCE_RISK: readonly ClinicalTool[] = [dashVte, herdoo2];
