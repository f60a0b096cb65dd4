/*
 * Defines two point scores for the risk of bleeding after thrombolysis. Each hands `pointScore`
 * its questions, whose answers carry points from 0 upwards, and a list of bands. The total picks
 * one band, and the band supplies the alert level and the text that `lines` prints. The two scores
 * share no questions, so `nihss` has different cut-offs in each.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The maximum of 5 is 1 + 2 + 2, so a changed answer list can also mean a changed `unit`. Bands
 * run from the highest down, since a total of 4 also satisfies the lower ones; the −Infinity row
 * takes what is left, here 0.
 */
const hat = pointScore({
  key: 'hat',
  name: 'HAT 评分（溶栓后出血）',
  short: 'HAT',
  icon: '🧠',
  group: '神经',
  desc: '静脉溶栓后症状性颅内出血风险 HAT 评分（0–5）。',
  inputs: [
    select(
      'dm_glu',
      'History of diabetes OR admission glucose ≥ 200 mg/dL (11.1 mmol/L)',
      scoredAnswers('否 (0)', '是 (1)'),
    ),
    select('nihss', 'Pretreatment NIHSS', scoredAnswers('< 15 (0)', '15–20 (1)', '> 20 (2)')),
    select(
      'hypo',
      'Early CT hypodensity',
      scoredAnswers('None (0)', '< 1/3 MCA territory (1)', '≥ 1/3 MCA territory (2)'),
    ),
  ],
  missing: '请完成全部 HAT 项目。',
  primary: 'HAT',
  value: String,
  unit: '/5',
  bands: [
    { from: 3, level: 'high', text: 'Higher sICH risk band (≥15%)' },
    { from: 2, level: 'warn', text: 'Intermediate (~10%)' },
    { from: 1, level: 'info', text: 'Low–intermediate (~5%)' },
    { from: -Infinity, level: 'ok', text: 'Lowest sICH band in derivation (~2%)' },
  ],
  lines: (_, { text }) => [line('Band', text), line('Use', 'Risk discussion around IV thrombolysis')],
  interpret:
    'HAT（0–5；Cucchiara 等，Neurology 2008）估计静脉 tPA 溶栓后症状性颅内出血的风险，可与 SEDAN 互补。对符合指南溶栓条件者，本评分本身不构成禁忌。',
  note: `Neurology 2008 (HAT score). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * The glucose question gives up to 2 points and the four yes/no items 1 each, which makes 6. With
 * one point everywhere except age the total is 4, the start of the top band.
 */
const sedan = pointScore({
  key: 'sedan',
  name: 'SEDAN 评分（溶栓后出血）',
  short: 'SEDAN',
  icon: '🧠',
  group: '神经',
  desc: 'SEDAN 评分估计静脉溶栓后症状性 ICH 风险（血糖、早期梗死征、致密动脉、年龄、NIHSS）。',
  inputs: [
    select(
      'glu',
      'Blood glucose',
      scoredAnswers('≤ 8.0 mmol/L (≤144 mg/dL) (0)', '8.1–12.0 mmol/L (1)', '> 12.0 mmol/L (2)'),
    ),
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      eis: 'Early infarct signs on admission CT',
      das: 'Hyperdense artery sign',
      age: 'Age > 75 y',
      nihss: 'NIHSS ≥ 10',
    }),
  ],
  missing: '请完成全部 SEDAN 项目。',
  primary: 'SEDAN',
  value: String,
  unit: '/6',
  bands: [
    { from: 4, level: 'high', text: 'Higher sICH risk band' },
    { from: 2, level: 'warn', text: 'Intermediate sICH risk band' },
    { from: -Infinity, level: 'ok', text: 'Lower sICH risk band' },
  ],
  lines: (_, { text }) => [line('Band', text), line('Components', 'Sugar, Early infarct, Dense artery, Age, NIHSS')],
  interpret:
    'SEDAN（0–6；Strbian 等，Ann Neurol 2012）估计静脉 tPA 溶栓后症状性颅内出血的风险。应与 HAT 及本院卒中方案并用，不能单凭它排除溶栓。',
  note: `Ann Neurol 2012 (SEDAN). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const BLEEDING_AFTER_THROMBOLYSIS: readonly ClinicalTool[] = [hat, sedan];
