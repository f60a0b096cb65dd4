/*
 * Defines four additive bleeding scores for patients on anticoagulants as data for pointScore. The
 * points of an answer stand in brackets at the end of its label and are given nowhere else, so
 * editing a label can change a score. The total selects one band, and that band's level and text
 * feed the result lines. Bands carry only a lower limit and run from highest to lowest, so their
 * order matters: a high total also satisfies the limits below it.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Eleven questions are worth 1 point and prior bleeding is worth 2, which would exceed the maximum
 * unless counted with care: ten single points plus 2 give the 12 shown in the unit. The items
 * groups are split around rebleed and genetic to keep the questions in the order of the score's
 * name. Prior bleeding alone reaches the intermediate band at 2, and adding age and falls gives 4,
 * the start of the high band.
 */
const hemorr2hages = pointScore({
  key: 'hemorr2hages',
  name: 'HEMORR₂HAGES 出血风险评分',
  short: 'HEMORR₂HAGES',
  icon: '🩸',
  group: '循环',
  desc: 'Gage 等提出的抗凝治疗出血风险评分：既往出血计 2 分，总分 0–12。',
  inputs: [
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      hepatic: 'Hepatic or renal disease',
      etoh: 'Ethanol abuse',
      malig: 'Malignancy',
      age: 'Older age (> 75 y)',
      plt: 'Reduced platelet count or function',
    }),
    select('rebleed', 'Rebleeding risk (prior bleed)', scoredAnswers('否 (0)', '是 (2)')),
    ...items(scoredAnswers('否 (0)', '是 (1)'), { htn: 'Hypertension (uncontrolled)', anemia: 'Anemia' }),
    select('genetic', 'Genetic factors (e.g. CYP2C9)', scoredAnswers('No / unknown (0)', '是 (1)')),
    ...items(scoredAnswers('否 (0)', '是 (1)'), { falls: 'Excessive fall risk', stroke: 'Stroke history' }),
  ],
  missing: '请完成全部 HEMORR₂HAGES 项目。',
  primary: 'HEMORR₂HAGES',
  value: String,
  unit: '/12',
  bands: [
    { from: 4, level: 'high', text: 'High bleeding-risk band' },
    { from: 2, level: 'warn', text: 'Intermediate bleeding-risk band' },
    { from: -Infinity, level: 'ok', text: 'Low bleeding-risk band in derivation' },
  ],
  // The second line is fixed text that restates the weight of rebleed, so it must change together
  // with that question's label.
  lines: (_, { text }) => [line('Band', text), line('Prior bleed weight', '2 points when present')],
  interpret:
    'HEMORR₂HAGES（Gage 等，Am Heart J 2006）总分 0–12。可与 CHA₂DS₂-VASc 等卒中风险评分并用，辅助讨论出血风险；不能代替有关抗凝的医患共同决策。',
  note: `Gage BF 等，Am Heart J 2006（HEMORR₂HAGES）。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * The top band uses above, an exclusive limit, while the middle one uses from, which is inclusive.
 * Creatinine 1.5, anemia 1.5 and embolism 1 add up to 4 and stay intermediate; creatinine with the
 * three 1-point items gives 4.5 and is high. The maximum is 8.
 */
const riete = pointScore({
  key: 'riete',
  name: 'RIETE 评分（VTE/PE 治疗期出血）',
  short: 'RIETE',
  icon: '🩸',
  group: '循环',
  desc: 'RIETE 登记研究发表的评分，估计急性 VTE/PE 抗凝期间的大出血风险。',
  inputs: [
    select('recent_bleed', 'Recent major bleeding (<15 days in derivation)', scoredAnswers('否 (0)', '是 (2)')),
    ...items(scoredAnswers('否 (0)', '是 (1.5)'), {
      cr: 'Creatinine > 1.2 mg/dL (>106 µmol/L)',
      anemia: 'Anemia (Hb <13 g/dL men / <12 women)',
    }),
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      cancer: 'Cancer',
      pe: 'Clinically overt pulmonary embolism',
      age: 'Age > 75 y',
    }),
  ],
  missing: '请完成全部 RIETE 项目。',
  primary: 'RIETE',
  value: String,
  unit: '分',
  bands: [
    { above: 4, level: 'high', text: 'High band (~6–7% in derivation)' },
    { from: 1, level: 'warn', text: 'Intermediate band (~1.5–2%)' },
    // Only 0 points are low, because this published rate is for patients without any of the six risk factors above.
    { from: -Infinity, level: 'ok', text: 'Low major-bleed risk band (~0.1–0.3%)' },
  ],
  // The cutoffs are written out again here as text and do not follow the bands by themselves.
  lines: (_, { text }) => [line('Band', text), line('Cutoffs', '0 low · 1–4 intermediate · >4 high')],
  interpret:
    'RIETE 已发表计分（Ruíz-Giménez 等）用于估计 VTE 抗凝期间的大出血风险，可与 HAS-BLED、ATRIA 互补；不能据此停用或不用有指征的治疗。',
  note: `RIETE 出血评分（Ruíz-Giménez、Nieto 等；Chest、Thromb Haemost）。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Answers add up to at most 9: cancer 2, hypertension in men 1 and four items of 1.5. One
 * 1.5-point item stays below the limit of 2, while cancer alone reaches it. The upper band has
 * level warn, so even a full 9 points is not reported as high.
 */
const vteBleed = pointScore({
  key: 'vte_bleed',
  name: 'VTE-BLEED 评分',
  short: 'VTE-BLEED',
  icon: '🩸',
  group: '血液',
  desc: 'VTE-BLEED 预测 VTE 稳定抗凝期大出血（≥2 高危）。',
  inputs: [
    select('cancer', '活动性肿瘤', scoredAnswers('否（0）', '是（+2）')),
    select('mhtn', '男性且未控制高血压（SBP ≥140）', scoredAnswers('否（0）', '是（+1）')),
    ...items(scoredAnswers('否（0）', '是（+1.5）'), {
      anemia: '贫血（男 Hb <13 或女 <12 g/dL）',
      bleed: '出血史',
      age: '年龄 ≥60 岁',
      renal: '肾功能不全（CrCl/eGFR <60）',
    }),
  ],
  missing: '请完成全部 VTE-BLEED 项目。',
  primary: 'VTE-BLEED',
  value: String,
  bands: [
    {
      from: 2,
      level: 'warn',
      text: '≥2 — high bleeding-risk band; intensify monitoring / address modifiable factors',
      advice:
        'VTE-BLEED ≥2 flags higher major-bleeding risk on continued anticoagulation. <2 分出血 2.8%，≥2 分 12.6%（原研究）。',
    },
    {
      from: -Infinity,
      level: 'ok',
      text: '<2 — low bleeding-risk band on stable AC',
      advice:
        'VTE-BLEED <2 is the low major-bleeding band during stable anticoagulation after VTE. The choice of DOAC or VKA, falls, interacting drugs and patient preference still call for individual judgment. The score is not for predicting bleeding in the acute phase alone. <2 分出血 2.8%，≥2 分 12.6%（原研究）。',
    },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  // The interpretation is a function here because each band carries its own advice; the other
  // three scores use one fixed text for every total.
  interpret: (_, { advice }) => advice,
  note: `Klok FA et al., VTE-BLEED. ${ONLY_PHYSICIANS}`,
});

/**
 * Both upper limits are exclusive. Anemia alone, or syncope with renal impairment, gives exactly
 * 2.5 and stays intermediate, while anemia with renal impairment gives 3.5 and is high. The
 * smallest total above 0 is 1, which is why the middle band can be labelled 1–2.5 although its
 * limit is above 0.
 */
const peSard = pointScore({
  key: 'pe_sard',
  name: 'PE-SARD 出血评分',
  short: 'PE-SARD',
  icon: '🫁',
  group: '急诊',
  desc: '急性 PE 早期院内大出血风险：晕厥、贫血、肾功能不全。',
  inputs: [
    select('syncope', '晕厥', scoredAnswers('否（0）', '是（+1.5）')),
    select('anemia', '贫血（Hb <12 g/dL）', scoredAnswers('否（0）', '是（+2.5）')),
    select('renal', '肾功能不全（eGFR <60）', scoredAnswers('否（0）', '是（+1）')),
  ],
  missing: '请完成全部 PE-SARD 项目。',
  primary: 'PE-SARD',
  value: String,
  unit: '/5',
  bands: [
    { above: 2.5, level: 'high', text: '>2.5 — high early major-bleed band' },
    { above: 0, level: 'warn', text: '1–2.5 — intermediate' },
    { from: -Infinity, level: 'ok', text: '0 — low early major-bleed band in derivation' },
  ],
  lines: (_, { text }) => [line('Band', text)],
  interpret:
    'PE-SARD estimates major bleeding early in acute PE (up to discharge); external validation in older cohorts was weaker. Use it with VTE-BLEED or RIETE, the question of thrombolysis and the modifiable bleeding factors. It does not replace anticoagulation when PE is confirmed and the bleeding risk is manageable.',
  note: `Chopard R et al., PE-SARD. ${ONLY_PHYSICIANS}`,
});

export const BLEEDING_ON_ANTICOAGULANTS: readonly ClinicalTool[] = [hemorr2hages, riete, vteBleed, peSard];
