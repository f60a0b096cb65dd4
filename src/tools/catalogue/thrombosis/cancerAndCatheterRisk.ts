/*
 * Defines three scores for the risk of thrombosis, in outpatients on chemotherapy, before a PICC
 * is placed and at the start of myeloma therapy. The answers are summed by pointScore and the
 * total picks a band, from which the result lines are filled. Bands are listed from the highest
 * lower limit down to -Infinity, so each total has a band.
 */
import { items, scoredAnswers, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The site options are given as pairs of points and label because one question has three grades.
 * The highest site grade scores 2 and is intermediate by itself; one further yes, such as low
 * hemoglobin, makes 3 and high. This score sets no String formatter, and its total is a number
 * where the other two give text.
 */
const khorana = pointScore({
  key: 'khorana',
  name: 'Khorana 化疗相关 VTE 风险',
  short: 'Khorana',
  icon: '🩸',
  group: '血栓与凝血',
  desc: '评估门诊化疗肿瘤患者发生静脉血栓栓塞的风险。',
  inputs: [
    select('site', '肿瘤部位', [
      ['2', '极高危：胃、胰腺'],
      ['1', '高危：肺、淋巴瘤、妇科、膀胱、睾丸'],
      ['0', '其他部位'],
    ]),
    yesNo('plt', '化疗前血小板 ≥350×10⁹/L'),
    yesNo('hb', '血红蛋白 <100 g/L 或使用促红素'),
    yesNo('wbc', '化疗前白细胞 >11×10⁹/L'),
    yesNo('bmi', 'BMI ≥35 kg/m²'),
  ],
  missing: '请完成各项',
  primary: 'Khorana 评分',
  unit: '分',
  bands: [
    { from: 3, level: 'high', text: '高危' },
    { from: 1, level: 'warn', text: '中危' },
    { from: -Infinity, level: 'ok', text: '低危' },
  ],
  lines: (_, { text }) => [line('VTE 风险', text)],
  interpret:
    '0 分低危、1–2 分中危、≥3 分高危。验证队列的 VTE 发生率：0 分 0.3%、1–2 分 2%、≥3 分 6.7%（中位 2.5 个月；Khorana 2008，PMID 18216292）。适用于门诊化疗的实体瘤患者，只评估 VTE 风险。',
  note: '供执业医师参考；只评估 VTE 风险，不评估出血风险。',
});

/**
 * The points run from 0 to 10. Active cancer alone gives 3 and class III; an earlier VTE more than
 * 30 days ago adds 2, and the total of 5 is class IV. Each band also carries a risk figure, which
 * has to be kept in step with its class.
 */
const michiganPicc = pointScore({
  key: 'michigan_picc',
  name: '密歇根 PICC 血栓风险评分',
  short: 'Michigan PICC',
  icon: '🩸',
  group: '血栓栓塞',
  desc: '置管前估计 PICC 相关上肢深静脉血栓的风险等级。',
  inputs: [
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      cvc: 'Another CVC present at PICC placement',
      wbc: 'WBC > 12.0 ×10⁹/L at placement',
    }),
    select('lumens', 'Number of PICC lumens', scoredAnswers('1 lumen (0)', '2 lumens (1)', '3–4 lumens (2)')),
    select('vte', 'History of VTE', scoredAnswers('Never (0)', 'Yes, >30 days prior (2)', 'Yes, within 30 days (3)')),
    select('cancer', 'Active cancer (chemo or cancer-related admission)', scoredAnswers('否 (0)', '是 (3)')),
  ],
  missing: '请完成全部密歇根 PICC 项目。',
  primary: 'Michigan PICC',
  value: String,
  unit: '分',
  bands: [
    { from: 5, level: 'high', text: 'IV — Highest', risk: '~4.7%' },
    { from: 3, level: 'warn', text: 'III — High', risk: '~2.7%' },
    { from: 1, level: 'info', text: 'II — Intermediate', risk: '~1.6%' },
    { from: -Infinity, level: 'ok', text: 'I — Low', risk: '~0.9%' },
  ],
  // Reads the extra risk field of the selected band, so both lines always describe the same class.
  lines: (_, { text, risk }) => [line('Risk class', text), line('Approx. symptomatic DVT', risk)],
  interpret:
    '密歇根导管相关血栓风险评分，推导自内科住院的非妊娠成人。I 级仍有约 1% 的深静脉血栓风险，不能称为安全。尽量选用最少的管腔数；III、IV 级应重新权衡 PICC 与其他通路。未在妊娠或以外科为主的人群中验证。',
  note: `密歇根风险评分（Michigan Risk Score）研究。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Answers can subtract points: Asian or Pacific Islander descent takes off 3 and prophylaxis 3 or
 * 4, so totals run from -7 to 24. The lowest band therefore has to start at -Infinity and not at
 * 0. An IMiD with high-dose dexamethasone gives 4 + 4 = 8 and is high; with prophylactic LMWH or
 * aspirin the same patient has 5 and is intermediate.
 */
const impedeVte = pointScore({
  key: 'impede_vte',
  name: 'IMPEDE VTE 评分（骨髓瘤）',
  short: 'IMPEDE VTE',
  icon: '🩸',
  group: '血液',
  desc: 'IMPEDE：初诊多发性骨髓瘤开始治疗时的 VTE 风险分层。',
  inputs: [
    select('imid', '免疫调节药（IMiD）', scoredAnswers('否（0）', '是（+4）')),
    select('bmi', 'BMI ≥25 kg/m²', scoredAnswers('否（0）', '是（+1）')),
    select('fx', '骨盆、髋或股骨骨折', scoredAnswers('否（0）', '是（+4）')),
    select('esa', '促红细胞生成药物', scoredAnswers('否（0）', '是（+1）')),
    select('dox', '多柔比星', scoredAnswers('否（0）', '是（+3）')),
    select('dex', '地塞米松', scoredAnswers('无（0）', '低剂量 ≤160 mg/月（+2）', '高剂量 >160 mg/月（+4）')),
    select('asian', '亚裔/太平洋岛民', scoredAnswers('否（0）', '是（−3）')),
    select('prior', '骨髓瘤前 VTE 史', scoredAnswers('否（0）', '是（+5）')),
    select('cvc', '隧道式导管/中心静脉导管', scoredAnswers('否（0）', '是（+2）')),
    select(
      'ppx',
      '已有血栓预防',
      scoredAnswers('无（0）', '预防性 LMWH 或阿司匹林（−3）', '治疗强度 LMWH 或华法林（−4）'),
    ),
  ],
  missing: '请完成全部 IMPEDE VTE 项目。',
  primary: 'IMPEDE VTE',
  value: String,
  unit: 'pts',
  bands: [
    { from: 8, level: 'high', text: '≥8 high — favor pharmacologic thromboprophylaxis while on therapy' },
    { from: 4, level: 'warn', text: '4–7 intermediate — anticoagulant prophylaxis discussion' },
    { from: -Infinity, level: 'ok', text: '≤3 low — aspirin often considered per NCCN-style pathways' },
  ],
  lines: (_, { text }) => [line('Band', text)],
  interpret:
    'IMPEDE stratifies the 6-month VTE risk after myeloma therapy starts. Pair it with the bleeding risk, the regimen (IMiD/dex) and local or NCCN prophylaxis algorithms. The negative points for ethnicity and prophylaxis are part of the published score and must not be omitted.',
  note: `Sanfilippo KM et al., IMPEDE VTE. ${ONLY_PHYSICIANS}`,
});

export const CANCER_AND_CATHETER_RISK: readonly ClinicalTool[] = [khorana, michiganPicc, impedeVte];
