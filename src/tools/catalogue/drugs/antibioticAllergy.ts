import { scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { adviceLine, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

const REACTION_HISTORY = [
  select(
    'five_y',
    'Five years or less since reaction (or unknown timing)',
    scoredAnswers('No — >5 y ago (0)', 'Yes / unknown (2)'),
  ),
  select(
    'anaph',
    'Anaphylaxis / angioedema OR severe cutaneous adverse reaction (SCAR)',
    scoredAnswers('否 (0)', '是 (2)'),
  ),
  select('tx', 'Treatment required for the reaction (or unknown)', scoredAnswers('否 (0)', 'Yes / unknown (1)')),
];

const severeReactionCautions = (level: ResultLevel, v: ToolValues) =>
  cautionsAbove(level, {
    when: v.anaph === '2',
    text: '严重过敏反应或严重皮肤反应史：不直接口服激发，先由过敏专科评估',
  });

const penFast = pointScore({
  key: 'pen_fast',
  name: 'PEN-FAST 青霉素过敏决策规则',
  short: 'PEN-FAST',
  icon: '💊',
  group: '急诊',
  desc: 'PEN-FAST 计分识别低危青霉素过敏标签，辅助直接口服激发路径。',
  inputs: REACTION_HISTORY,
  missing: '请完成全部 PEN-FAST 项目。',
  primary: 'PEN-FAST',
  value: String,
  unit: '/5',
  bands: [
    { from: 3, level: 'warn', text: 'Elevated risk (≥3) — allergy evaluation / testing preferred before rechallenge' },
    {
      from: -Infinity,
      level: 'ok',
      text: 'Low risk of true allergy (<5% in validation) — DOC pathways often considered',
    },
  ],
  cautions: (_, { level }, v) => severeReactionCautions(level, v),
  lines: (_, { text }) => [adviceLine('Band', text), line('Cutoff', '<3 low risk')],
  interpret:
    '近期发生过严重过敏反应或有严重皮肤不良反应者，绝不可在专科路径之外激发。其余 <3 分者常支持按本院方案在监护下直接口服激发（PEN-FAST 0–5；JAMA Intern Med 2020）。',
  note: `JAMA Intern Med 2020 (PEN-FAST). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

const sulfFast = pointScore({
  key: 'sulf_fast',
  name: 'SULF-FAST 磺胺抗生素过敏规则',
  short: 'SULF-FAST',
  icon: '💊',
  group: '急诊',
  desc: 'SULF-FAST（PEN-FAST 改编）对 TMP-SMX/抗菌磺胺过敏标签做风险分层。',
  inputs: REACTION_HISTORY,
  missing: '请完成全部 SULF-FAST 项目。',
  primary: 'SULF-FAST',
  value: String,
  unit: '/5',
  bands: [
    { from: 3, level: 'warn', text: 'Elevated risk (≥3) — allergy evaluation preferred' },
    { from: -Infinity, level: 'ok', text: 'Low risk (<5% published) — supervised DOC often considered' },
  ],
  cautions: (_, { level }, v) => severeReactionCautions(level, v),
  lines: (_, { text }) => [adviceLine('Band', text), line('Cutoff', '<3 low risk')],
  interpret:
    '近期发生过严重过敏反应或有严重皮肤不良反应者，不可在专科路径之外激发。其余 <3 分者可支持按方案在监护下直接口服激发。SULF-FAST（0–5；JAMA Netw Open 2023）由 PEN-FAST 改编，用于复方磺胺甲噁唑（TMP-SMX）；非抗生素类磺胺药是另一个问题。',
  note: `JAMA Netw Open 2023 (SULF-FAST). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const ANTIBIOTIC_ALLERGY: readonly ClinicalTool[] = [penFast, sulfFast];
