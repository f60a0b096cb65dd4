/*
 * Computes three blood-test indices of liver fibrosis and one score that ranks the need for a
 * varices endoscopy. The four tools follow the same path: read the inputs as numbers, return an
 * error unless the required ones are positive, apply the formula, and let bandOf pick the level
 * and text. The band comes from the unrounded result, and rounding happens only for display.
 */
import { number, numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allAnswered, num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Both limits belong to the indeterminate band: 4.2 through "from", and 6.9 because "above" is
 * strict.
 */
const FORNS_BANDS: readonly Band[] = [
  { above: 6.9, level: 'high', text: '>6.9 — significant fibrosis more likely (rule-in band)' },
  { from: 4.2, level: 'warn', text: '4.2–6.9 — indeterminate; consider elastography / FIB-4' },
  { from: -Infinity, level: 'ok', text: '<4.2 — significant fibrosis less likely (rule-out band)' },
];

const forns: ClinicalTool = {
  key: 'forns',
  name: 'Forns 指数（肝纤维化）',
  short: 'Forns',
  icon: '🫁',
  group: '肝病评估',
  desc: 'Forns 指数由年龄、GGT、胆固醇、血小板筛查丙肝显著纤维化。',
  inputs: [
    number('age', '年龄', { unit: 'y', param: 'age', placeholder: 'e.g. 45' }),
    number('ggt', 'GGT', { unit: 'U/L', placeholder: 'e.g. 60' }),
    number('chol', '胆固醇', { unit: 'mg/dL', placeholder: 'e.g. 180' }),
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt', placeholder: 'e.g. 180' }),
  ],
  compute(v) {
    const age = num(v.age);
    const ggt = num(v.ggt);
    const cholesterol = num(v.chol);
    const platelets = num(v.plt);
    if (!(age > 0 && ggt > 0 && cholesterol > 0 && platelets > 0))
      return { error: '请输入年龄、GGT、胆固醇（mg/dL）与血小板。' };
    // Platelets and cholesterol lower the index; age and GGT raise it. Age 45, GGT 60, cholesterol
    // 180 and platelets 180 give 7.811 − 16.259 + 3.198 + 13.198 − 2.52 ≈ 5.43. Halving the
    // platelets adds 3.131 × ln 2 ≈ 2.17, which moves the result to 7.60 and into the top band.
    const index =
      7.811 - 3.131 * Math.log(platelets) + 0.781 * Math.log(ggt) + 3.467 * Math.log(age) - 0.014 * cholesterol;
    const { level, text } = bandOf(index, FORNS_BANDS);
    return {
      primary: { label: 'Forns', value: fixed(index, 2), unit: '' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'Forns = 7.811 − 3.131×ln(platelets) + 0.781×ln(GGT) + 3.467×ln(age) − 0.014×cholesterol. The classic hepatitis C cutoffs are <4.2 and >6.9. The index does not replace elastography or biopsy when management hinges on the stage. Lipid-lowering therapy alters the cholesterol input.',
    };
  },
  note: `Hepatology 2002. ${ONLY_PHYSICIANS}`,
};

/**
 * There is no middle band here: exactly 3.9 is "ok", and anything above it is "high".
 */
const EVENDO_BANDS: readonly Band[] = [
  { above: 3.9, level: 'high', text: '>3.90 — prioritize screening upper endoscopy for varices' },
  {
    from: -Infinity,
    level: 'ok',
    text: '≤3.90 — derivation supports considering deferred screening EGD with clinical monitoring',
  },
];

const evendo: ClinicalTool = {
  key: 'evendo',
  name: 'EVendo 食管静脉曲张评分',
  short: 'EVendo',
  icon: '🫀',
  group: '肝病评估',
  desc: 'EVendo：肝硬化患者分流筛查胃镜的优先级评估。',
  inputs: [
    number('inr', 'INR', { param: 'inr', placeholder: 'e.g. 1.3' }),
    number('ast', 'AST', { unit: 'U/L', placeholder: 'e.g. 50' }),
    number('plt', '血小板', { unit: '×10³/µL', param: 'plt', placeholder: 'e.g. 120' }),
    number('bun', 'BUN', { unit: 'mg/dL', placeholder: '如 18（尿素 mmol/L × 2.8）' }),
    number('hb', '血红蛋白', { unit: 'g/dL', placeholder: 'e.g. 12' }),
    select('asc', '腹水', numberedAnswers(['无（0）', '有（A/B 后 +1）'])),
  ],
  compute(v) {
    const inr = num(v.inr);
    const ast = num(v.ast);
    const platelets = num(v.plt);
    const bun = num(v.bun);
    const haemoglobin = num(v.hb);
    // Ascites needs allAnswered instead of a "greater than zero" test, because 0 is a valid answer
    // meaning none.
    if (!(inr > 0 && ast > 0 && platelets > 0 && bun > 0 && haemoglobin > 0 && allAnswered(evendo.inputs, v)))
      return { error: '请输入 INR、AST、血小板、BUN（mg/dL）、Hb 与腹水。' };
    // INR 1.3, AST 50, platelets 120, BUN 18 and Hb 12 give (11.05 + 1.43) / (0.8 + 0.9 + 0.8) ≈
    // 4.99. The positive inputs checked above keep the divisor from being zero.
    const ratio = (8.5 * inr + ast / 35) / (platelets / 150 + bun / 20 + haemoglobin / 15);
    // The ascites point is added after the division, so it always counts as a full 1. The ratio is
    // kept separately because the A/B line shows it without that point.
    const score = ratio + num(v.asc);
    const { level, text } = bandOf(score, EVENDO_BANDS);
    return {
      primary: { label: 'EVendo', value: fixed(score, 2), unit: '' },
      level,
      lines: [line('A/B', fixed(ratio, 2)), line('Cue', text)],
      interpret:
        'A = 8.5×INR + AST/35; B = platelets/150 + BUN/20 + Hb/15; EVendo = A/B, plus 1 with ascites. Use it only in adults with known or suspected cirrhosis, without overt gastrointestinal bleeding or earlier variceal hemorrhage. It does not replace the Baveno VI elastography pathway where that is available.',
    };
  },
  note: `EVendo score. ${ONLY_PHYSICIANS}`,
};

/**
 * "as const" keeps each level as its literal value; without it or a type annotation the levels
 * would widen to plain strings.
 */
const FIB4_BANDS = [
  { above: 3.25, level: 'high', text: '高（>3.25）：进展期纤维化可能' },
  { from: 1.45, level: 'warn', text: '中间（1.45–3.25）：需进一步评估' },
  { from: -Infinity, level: 'ok', text: '低（<1.45）：进展期纤维化可能性低' },
] as const;

const fib4: ClinicalTool = {
  key: 'fib4',
  name: 'FIB-4 肝纤维化指数',
  short: 'FIB-4',
  icon: '🩺',
  group: '肝病评估',
  desc: '无创评估肝纤维化程度（年龄、AST、ALT、血小板）。',
  ages: 'from14',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age' }),
    number('ast', 'AST', { unit: 'U/L' }),
    number('alt', 'ALT', { unit: 'U/L' }),
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt' }),
  ],
  compute(v) {
    const age = num(v.age);
    const ast = num(v.ast);
    const alt = num(v.alt);
    const platelets = num(v.plt);
    if (!(age > 0 && ast > 0 && alt > 0 && platelets > 0)) return { error: '请填写年龄、AST、ALT、血小板' };

    // Only ALT is under the root. Age 58, AST 25, ALT 100 and platelets 100 give 1450 / (100 × 10)
    // = 1.45, the first value of the middle band.
    const index = (age * ast) / (platelets * Math.sqrt(alt));
    const { level, text } = bandOf(index, FIB4_BANDS);

    return {
      primary: { label: 'FIB-4', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        'FIB-4 = (年龄×AST)/(血小板×√ALT)。<1.45 阴性预测值高、可基本排除进展期纤维化；>3.25 提示进展期纤维化（F3–F4）可能。中间区需弹性成像或活检等进一步评估。年龄<35 或急性肝炎时表现可能不准。',
    };
  },
  note: '供执业医师参考；确诊需弹性成像/活检等。',
};

const APRI_BANDS = [
  { above: 1.5, level: 'high', text: '高（>1.5）：进展期纤维化/肝硬化可能' },
  { from: 0.5, level: 'warn', text: '中间（0.5–1.5）：需进一步评估' },
  { from: -Infinity, level: 'ok', text: '低（<0.5）：显著纤维化可能性低' },
] as const;

const apri: ClinicalTool = {
  key: 'apri',
  name: 'APRI 肝纤维化评分',
  short: 'APRI',
  icon: '🧬',
  group: '肝病评估',
  desc: 'AST/血小板比值指数，无创筛查显著肝纤维化/肝硬化。',
  inputs: [
    number('ast', 'AST', { unit: 'U/L' }),
    number('uln', 'AST 正常上限', { unit: 'U/L', placeholder: '默认 40', optional: true }),
    number('plt', '血小板', { unit: '×10⁹/L', param: 'plt' }),
  ],
  compute(v) {
    const ast = num(v.ast);
    const platelets = num(v.plt);
    // The comparison is false for NaN as well as for zero and negative numbers, so any unusable
    // limit falls back to 40 instead of causing an error or a division by zero.
    const upperLimit = num(v.uln) > 0 ? num(v.uln) : 40;
    if (!(ast > 0 && platelets > 0)) return { error: '请填写 AST 与血小板' };

    // AST 60 with an upper limit of 30 and platelets of 100 gives 6000 / 3000 = 2, in the top
    // band. With the default limit of 40 it would be 1.5 and only "warn".
    const index = (100 * ast) / (upperLimit * platelets);
    const { level, text } = bandOf(index, APRI_BANDS);

    return {
      primary: { label: 'APRI', value: round(index, 2), unit: '' },
      level,
      lines: [line('判读', text)],
      interpret:
        'APRI = (AST/AST正常上限)/血小板(×10⁹/L)×100。<0.5 可基本排除显著纤维化，>1.5 提示进展期纤维化或肝硬化（WHO 评估乙肝肝硬化常用 >2）。AST 正常上限按本院标准（默认 40）。',
    };
  },
  note: '供执业医师参考；阈值随病因/指南不同。',
};

export const FIBROSIS_AND_VARICES: readonly ClinicalTool[] = [forns, evendo, fib4, apri];
