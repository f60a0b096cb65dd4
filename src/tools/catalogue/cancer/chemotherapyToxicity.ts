import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const cargTt = pointScore({
  key: 'carg_tt',
  name: 'CARG-TT（老年化疗毒性）',
  short: 'CARG-TT',
  icon: '💊',
  category: '肿瘤',
  desc: 'Cancer and Aging Research Group 工具，估算 ≥65 岁起始细胞毒化疗的 3–5 级毒性风险。',
  inputs: [
    select('age72', 'Age ≥72 years', scoredAnswers('No (0)', 'Yes (+2)')),
    select('gi_gu', 'GI or GU cancer type', scoredAnswers('No / other (0)', 'Yes GI/GU (+2)')),
    select(
      'std_dose',
      'Standard (full) chemotherapy dosing planned',
      scoredAnswers('Reduced dose (0)', 'Standard dose (+2)'),
    ),
    select('poly', 'Polychemotherapy (≥2 agents)', scoredAnswers('Monotherapy (0)', 'Polychemotherapy (+2)')),
    ...items(scoredAnswers('No (0)', 'Yes (+3)'), {
      anemia: 'Anemia (Hb male <11 / female <10 g/dL)',
      crcl: 'Creatinine clearance <34 mL/min',
    }),
    select(
      'hearing',
      'Hearing fair or worse (with aid if used)',
      scoredAnswers('Good/excellent (0)', 'Fair or worse (+2)'),
    ),
    select('falls', '≥1 fall in past 6 months', scoredAnswers('No (0)', 'Yes (+3)')),
    select('walk', 'Limited in walking one block', scoredAnswers('No (0)', 'Yes (+2)')),
    select('meds', 'Needs assistance taking medications', scoredAnswers('No (0)', 'Yes (+1)')),
    select(
      'social',
      'Health limits social activity (some/most/all of time)',
      scoredAnswers('None/a little (0)', 'Some/most/all (+1)'),
    ),
  ],
  missing: 'Complete all 11 CARG-TT items.',
  primary: 'CARG-TT',
  value: String,
  unit: 'points',
  bands: [
    { above: 9, level: 'high', text: 'High (≥10; original sample observed 10–19; max 23) — ~83%' },
    { above: 5, level: 'warn', text: 'Intermediate (6–9) — ~52%' },
    { from: -Infinity, level: 'ok', text: 'Low (0–5) — derivation cohort ~30% grade 3–5 toxicity' },
  ],
  lines: (score, { text }) => [
    line('Risk band', text),
    ...lineIf(score > 19, 'Note', 'Scores observed in the original sample: 10–19 (maximum possible 23)'),
  ],
  interpret:
    '11 项加权评分，理论满分 23。0–5、6–9、≥10 分（推导样本实测 10–19）在推导队列中对应的 3–5 级毒性发生率约为 30%、52%、83%，并非个体概率。用于老年患者剂量与支持治疗的共同决策，不能单凭此分取消化疗或减量。肌酐清除率按推导研究所用方法计算。',
  note: `CARG chemotherapy toxicity tool (Hurria / Cancer and Aging Research Group). 分段 0–5/6–9/≥10（样本实测 10–19，满分 23）。 ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const CHEMOTHERAPY_TOXICITY: readonly ClinicalTool[] = [cargTt];
