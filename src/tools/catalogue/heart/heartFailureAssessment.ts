import { items, number, numberedAnswers, select, yesNo } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, num, sumYesPoints } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

const nyha = topicCard({
  key: 'nyha',
  name: 'NYHA 心功能分级',
  short: 'NYHA',
  icon: '🫀',
  group: '循环',
  desc: '纽约心脏协会心力衰竭功能分级，评估症状严重度。',
  ages: 'all',
  ask: ['cls', '活动耐量'],
  missing: '请选择活动耐量分级',
  primary: 'NYHA 分级',
  topics: [
    {
      code: '1',
      label: 'Ⅰ级：体力活动不受限，日常活动不引起症状',
      headline: 'Ⅰ 级',
      level: 'ok',
      rows: [['症状', '无活动受限']],
    },
    {
      code: '2',
      label: 'Ⅱ级：轻度受限，日常活动即有乏力/心悸/气促',
      headline: 'Ⅱ 级',
      level: 'info',
      rows: [['症状', '轻度受限']],
    },
    {
      code: '3',
      label: 'Ⅲ级：明显受限，低于日常活动即出现症状',
      headline: 'Ⅲ 级',
      level: 'warn',
      rows: [['症状', '明显受限']],
    },
    {
      code: '4',
      label: 'Ⅳ级：休息时即有症状，任何活动加重',
      headline: 'Ⅳ 级',
      level: 'high',
      rows: [['症状', '休息时即有症状']],
    },
  ],
  interpret:
    'NYHA 分级基于症状与活动耐量，是心衰病情评估与随访的通用语言，但具主观性，应结合 LVEF、利钠肽、6 分钟步行等客观指标。分级可随治疗动态变化。',
  note: '供执业医师参考；为症状性分级，需结合客观指标。',
});

const h2fpef: ClinicalTool = {
  key: 'h2fpef',
  name: 'H2FPEF 评分（HFpEF 概率）',
  short: 'H2FPEF',
  icon: '🫀',
  group: '循环',
  desc: '对疑似射血分数保留型心衰（HFpEF）者估计诊断概率，结合临床与超声 6 项。',
  inputs: [
    number('bmi', 'BMI', { unit: 'kg/m²', placeholder: '如 32' }),
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 65' }),
    yesNo('htn2', '使用 ≥2 种降压药'),
    yesNo('af', '心房颤动（阵发或持续）'),
    yesNo('ph', '肺动脉收缩压 >35 mmHg（超声）'),
    yesNo('ee9', "E/e' >9（多普勒）"),
  ],
  compute(v) {
    const bmi = num(v.bmi);
    const age = num(v.age);
    if (!allNumbers(bmi, age)) return { error: '请填写 BMI 与年龄' };

    const score = (bmi > 30 ? 2 : 0) + (age > 60 ? 1 : 0) + sumYesPoints({ htn2: 1, af: 3, ph: 1, ee9: 1 }, v);
    const { level, text } = bandOf(score, [
      { from: 6, level: 'high', text: '高概率（HFpEF 可能性大）' },
      { from: 2, level: 'warn', text: '中等概率（需进一步评估）' },
      { from: -Infinity, level: 'ok', text: '低概率' },
    ]);

    return {
      primary: { label: 'H2FPEF 评分', value: score, unit: '/9' },
      level,
      lines: [line('判读', text)],
      interpret:
        "0–1 低概率（基本可排除）、2–5 中等（建议运动负荷超声/有创血流动力学等进一步评估）、≥6 高概率（HFpEF 可能性大）。要素：肥胖(BMI>30)2、≥2 降压药1、房颤3、肺高压1、年龄>60:1、E/e'>9:1。",
    };
  },
  note: '供执业医师参考；需先确认 LVEF 保留（≥50%）。',
};

const hfaPeff = pointScore({
  key: 'hfa_peff',
  name: 'HFA-PEFF 评分（HFpEF）',
  short: 'HFA-PEFF',
  icon: '❤️',
  category: '心血管',
  desc: 'ESC HFA-PEFF：功能、形态、生物标志物三域主/次要计分（满分 6）。',
  inputs: [
    ...items(numberedAnswers(['0 — no criteria', '1 — minor only', '2 — ≥1 major']), {
      func: 'Functional domain (echo / stress)',
      morph: 'Morphological domain',
    }),
    select('bio', 'Biomarker domain (NP)', numberedAnswers(['0 — no criteria', '1 — minor only', '2 — major'])),
  ],
  primary: 'HFA-PEFF',
  value: String,
  unit: '/6',
  bands: [
    { from: 5, level: 'high', text: '≥5 — HFpEF definite (with compatible syndrome)' },
    { from: 2, level: 'warn', text: '2–4 — intermediate; further work-up / diastolic stress test cue' },
    { from: -Infinity, level: 'ok', text: '≤1 — HFpEF unlikely from score alone' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'HFA-PEFF (Pieske et al., ESC Heart Failure Association) gives up to 2 points per domain: 2 for a major criterion, 1 for minor ones only. It presupposes signs or symptoms of heart failure with an LVEF ≥50%. A total of ≥5 supports HFpEF, 2–4 needs further testing, ≤1 argues against it. Take the major and minor thresholds from the published table (for example septal e′, E/e′, LAVI, LVMI, TR velocity, and natriuretic-peptide cut-offs with or without atrial fibrillation). Not a sole order for catheterisation or therapy.',
  note: `ESC HFA-PEFF HFpEF diagnostic score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const HEART_FAILURE_ASSESSMENT: readonly ClinicalTool[] = [nyha, h2fpef, hfaPeff];
