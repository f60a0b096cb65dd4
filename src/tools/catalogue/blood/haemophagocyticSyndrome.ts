/*
 * Adds up nine findings into an HScore and translates the sum into a probability group for
 * haemophagocytic syndrome. Points come from three sources: yes/no answers with weights given in
 * `compute`, two selects whose answers carry their own points, and five measurements sorted into
 * ranges. The measurements and both selects must be present before anything is added.
 */
import { number, scoredAnswers, select, yesNo } from '#/tools/kit/fields';
import { allAnswered, allNumbers, num, sumPoints, sumYesPoints } from '#/tools/kit/read';
import { bandOf, line, rng } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The number in brackets is the score of the answer, so changing a label here can change the
 * result and the maximum of 337.
 */
const ORGANOMEGALY = select('organ', '脏器肿大', scoredAnswers('无(0)', '肝大或脾大(23)', '肝脾均大(38)'));
const CYTOPENIAS = select(
  'cyto',
  '受累血细胞系（Hb≤9.2/WBC≤5000/PLT≤110k）',
  scoredAnswers('1 系(0)', '2 系(24)', '3 系(34)'),
);

const hscore: ClinicalTool = {
  key: 'hscore',
  name: 'HScore（噬血细胞综合征/HLH 概率）',
  short: 'HScore',
  icon: '🧬',
  group: '血液',
  desc: '继发性噬血细胞性淋巴组织细胞增多症（反应性 HLH）的诊断概率评分，9 项、0–337 分。',
  inputs: [
    yesNo('immuno', '已知免疫抑制（HIV/长期免疫抑制剂）'),
    number('temp', '体温', { unit: '℃', param: 'temp', placeholder: '如 39' }),
    ORGANOMEGALY,
    CYTOPENIAS,
    number('ferritin', '铁蛋白', { unit: 'ng/mL', placeholder: '如 3000' }),
    number('tg', '甘油三酯', { unit: 'mmol/L', placeholder: '如 3.0' }),
    number('fib', '纤维蛋白原', { unit: 'g/L', placeholder: '如 2.0' }),
    number('ast', 'AST', { unit: 'U/L', placeholder: '如 60' }),
    yesNo('hemo', '骨髓见噬血现象'),
  ],
  compute(v) {
    const findings = [ORGANOMEGALY, CYTOPENIAS];
    const temp = num(v.temp);
    const ferritin = num(v.ferritin);
    const triglycerides = num(v.tg);
    const fibrinogen = num(v.fib);
    const ast = num(v.ast);
    // A missing measurement has to stop here, because NaN fails the fibrinogen and AST comparisons
    // and would pass as 0 points. The two yes/no items are not required and count as no when
    // unanswered.
    if (!allNumbers(temp, ferritin, triglycerides, fibrinogen, ast) || !allAnswered(findings, v))
      return { error: '请完整填写各项' };

    // The highest points are 18 + 35 + 38 + 34 + 49 + 50 + 64 + 30 + 19 = 337. Ranges include
    // their lower end and exclude their upper one, so the extra 0.0001 keeps 39.4 ℃, 6000 and 4.0
    // in the middle range. Fibrinogen scores when low, unlike the other measurements.
    const score =
      sumYesPoints({ immuno: 18, hemo: 35 }, v) +
      sumPoints(findings, v) +
      rng(temp, [
        [-Infinity, 38.4, 0],
        [38.4, 39.4001, 33],
        [39.4001, Infinity, 49],
      ]) +
      rng(ferritin, [
        [-Infinity, 2000, 0],
        [2000, 6000.0001, 35],
        [6000.0001, Infinity, 50],
      ]) +
      rng(triglycerides, [
        [-Infinity, 1.5, 0],
        [1.5, 4.0001, 44],
        [4.0001, Infinity, 64],
      ]) +
      (fibrinogen <= 2.5 ? 30 : 0) +
      (ast >= 30 ? 19 : 0);
    // The two upper rows share a level and differ in text: 178 reads as suggestive of HLH, 337 as
    // a probability above 99 %.
    const { level, text } = bandOf(score, [
      { from: 250, level: 'high', text: '概率 >99%' },
      { from: 169, level: 'high', text: '提示 HLH（≥169）' },
      { from: 90, level: 'warn', text: '中等概率' },
      { from: -Infinity, level: 'ok', text: '低概率' },
    ]);

    return {
      primary: { label: 'HScore', value: score, unit: '/337' },
      level,
      lines: [line('判读', text), line('常用阈值', '≥169')],
      interpret:
        '>250 概率 >99%；<90 概率低。脓毒症等可与 HLH 重叠，须结合 sIL-2R、NK 细胞活性、骨髓与病因综合判断（HLH-2004/HLH-2024 标准）。',
    };
  },
  note: '供执业医师参考；HLH 诊断须结合标准与病因，勿仅凭评分。',
};

export const HAEMOPHAGOCYTIC_SYNDROME: readonly ClinicalTool[] = [hscore];
