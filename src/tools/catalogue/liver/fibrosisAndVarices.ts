import { graded, number, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allAnswered, num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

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
    number('age', '年龄', { unit: 'y', placeholder: 'e.g. 45' }),
    number('ggt', 'GGT', { unit: 'U/L', placeholder: 'e.g. 60' }),
    number('chol', '胆固醇', { unit: 'mg/dL', placeholder: 'e.g. 180' }),
    number('plt', '血小板', { unit: '×10⁹/L', placeholder: 'e.g. 180' }),
  ],
  compute(v) {
    const age = num(v.age);
    const ggt = num(v.ggt);
    const cholesterol = num(v.chol);
    const platelets = num(v.plt);
    if (!(age > 0 && ggt > 0 && cholesterol > 0 && platelets > 0))
      return { error: '请输入年龄、GGT、胆固醇（mg/dL）与血小板。' };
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
    number('inr', 'INR', { placeholder: 'e.g. 1.3' }),
    number('ast', 'AST', { unit: 'U/L', placeholder: 'e.g. 50' }),
    number('plt', '血小板', { unit: '×10³/µL', placeholder: 'e.g. 120' }),
    number('bun', 'BUN', { unit: 'mg/dL', placeholder: 'e.g. 18' }),
    number('hb', '血红蛋白', { unit: 'g/dL', placeholder: 'e.g. 12' }),
    select('asc', '腹水', graded(['无（0）', '有（A/B 后 +1）'])),
  ],
  compute(v) {
    const inr = num(v.inr);
    const ast = num(v.ast);
    const platelets = num(v.plt);
    const bun = num(v.bun);
    const haemoglobin = num(v.hb);
    if (!(inr > 0 && ast > 0 && platelets > 0 && bun > 0 && haemoglobin > 0 && allAnswered(evendo.inputs, v)))
      return { error: '请输入 INR、AST、血小板、BUN（mg/dL）、Hb 与腹水。' };
    const ratio = (8.5 * inr + ast / 35) / (platelets / 150 + bun / 20 + haemoglobin / 15);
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

export const FIBROSIS_AND_VARICES: readonly ClinicalTool[] = [forns, evendo];
