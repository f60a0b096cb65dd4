/*
 * Calculates four prognostic scores for chronic myeloid leukaemia from values taken before
 * treatment. Each `compute` parses its fields, evaluates the formula at once and only afterwards
 * checks inputs and result, which works because arithmetic on NaN does not throw. A usable score
 * then picks its risk group from a table that runs from high to low. The unrounded score goes to
 * `bandOf`, while rounding is applied for display.
 */
import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const sokal: ClinicalTool = {
  key: 'sokal',
  name: 'Sokal 指数（慢性髓系白血病）',
  short: 'Sokal',
  icon: '🩸',
  group: '血液',
  desc: '初诊慢性期 CML 的经典预后指数（治疗前），按年龄、脾大、血小板、原始细胞计算相对风险。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 50' }),
    number('spleen', '脾大（肋下）', { unit: 'cm', unitCheck: 'largeMass', placeholder: '如 5' }),
    number('plt', '血小板', { unit: '×10⁹/L', placeholder: '如 400' }),
    number('blast', '外周血原始细胞', { unit: '%', placeholder: '如 2' }),
  ],
  compute(v) {
    const age = num(v.age);
    const spleen = num(v.spleen);
    const platelets = num(v.plt);
    const blasts = num(v.blast);
    // The terms are distances from reference values, so a patient at those references would have
    // exp(0) = 1. For age 50, spleen 5, platelets 400 and blasts 2 the sum is about −0.063 and the
    // risk 0.94.
    const risk = Math.exp(
      0.0116 * (age - 43.4) +
        0.0345 * (spleen - 7.51) +
        0.188 * ((platelets / 700) ** 2 - 0.563) +
        0.0887 * (blasts - 2.1),
    );
    // A NaN in age, spleen or blasts carries through the sum and `Math.exp`, so checking the
    // result covers all three. Platelets need their own check, because 0 would still yield a
    // finite risk.
    if (!(platelets > 0) || !allNumbers(round(risk, 2))) return { error: '请填写年龄、脾大、血小板、原始细胞%' };

    // A risk of exactly 1.2 stays in the middle group, and 0.8 already belongs to it.
    const { level, text } = bandOf(risk, [
      { above: 1.2, level: 'high', text: '高危' },
      { from: 0.8, level: 'warn', text: '中危' },
      { from: -Infinity, level: 'ok', text: '低危' },
    ]);

    return {
      primary: { label: 'Sokal 相对风险', value: round(risk, 2), unit: '' },
      level,
      lines: [line('危险分组', text)],
      interpret:
        '<0.8 低危、0.8–1.2 中危、>1.2 高危。脾大取肋下最大距离（cm）。该指数源于酪氨酸激酶抑制剂（TKI）问世之前，现多与 Hasford（Euro）、EUTOS、ELTS 评分联合参考；高危者可考虑一线使用二代 TKI 或加强监测。用于慢性期 CML 的预后分层。',
    };
  },
  note: '供执业医师参考；仅用于初诊、治疗前；脾大为肋下 cm。',
};

const hasford: ClinicalTool = {
  key: 'hasford',
  name: 'Hasford（Euro）评分 — 慢粒',
  short: 'Hasford',
  icon: '🩸',
  category: '血液',
  desc: '慢性期 CML 诊断时（治疗前）Euro/Hasford 相对风险评分。',
  inputs: [
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 52' }),
    number('spleen', 'Spleen below costal margin', { unit: 'cm', unitCheck: 'largeMass', placeholder: 'e.g. 5' }),
    number('blast', 'Peripheral blasts', { unit: '%', placeholder: 'e.g. 2' }),
    number('eos', 'Eosinophils', { unit: '%', placeholder: 'e.g. 3' }),
    number('baso', 'Basophils', { unit: '%', placeholder: 'e.g. 2' }),
    number('plt', 'Platelets', { unit: '×10⁹/L', placeholder: 'e.g. 400' }),
  ],
  compute(v) {
    const age = num(v.age);
    const spleen = num(v.spleen);
    const blasts = num(v.blast);
    const eosinophils = num(v.eos);
    const basophils = num(v.baso);
    const platelets = num(v.plt);
    // Age, basophils and platelets count as steps, the other three in proportion. Age 52, spleen
    // 5, blasts 2 and eosinophils 3 give 0.6666 + 0.21 + 0.1168 + 0.1239 = 1.1173, with no points
    // for basophils of 2 or platelets of 400.
    const predictor =
      (age >= 50 ? 0.6666 : 0) +
      0.042 * spleen +
      0.0584 * blasts +
      0.0413 * eosinophils +
      (basophils >= 3 ? 0.2039 : 0) +
      (platelets >= 1500 ? 1.0956 : 0);
    const score = 1000 * predictor;
    // Checking the score alone would not do: NaN fails `>= 3`, so a missing basophil count would
    // quietly add 0. `Math.min` returns NaN if one argument is NaN, which refuses the five inputs
    // together; `allNumbers` then checks the score itself.
    if (!(Math.min(age, spleen, blasts, eosinophils, basophils) >= 0 && platelets > 0 && allNumbers(score)))
      return { error: 'Enter age, spleen cm, blast%, eos%, baso%, and platelets.' };

    // Both limits are exclusive, so 780 stays low and 1480 stays intermediate.
    const { level, text } = bandOf(score, [
      { above: 1480, level: 'high', text: '>1480 — high risk' },
      { above: 780, level: 'warn', text: '781–1480 — intermediate risk' },
      { from: -Infinity, level: 'ok', text: '≤780 — low risk' },
    ]);
    // The score is shown as a whole number and the predictor with four decimals, so the example
    // above reads 1117 and 1.1173.
    return {
      primary: { label: 'Hasford score', value: fixed(score, 0), unit: '' },
      level,
      lines: [line('Linear predictor', fixed(predictor, 4)), line('Cue', text)],
      interpret:
        'Score = 1000 × (0.6666 if age ≥50 + 0.042 × spleen cm + 0.0584 × blast% + 0.0413 × eosinophil% + 0.2039 if basophils ≥3% + 1.0956 if platelets ≥1500 ×10⁹/L), from values of the untreated chronic phase: ≤780 low, 781–1480 intermediate, >1480 high risk. In the era of tyrosine-kinase inhibitors read it beside Sokal, EUTOS and ELTS. Not a sole order for the choice of inhibitor.',
    };
  },
  note: `Hasford Euro CML relative-risk score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const eutos: ClinicalTool = {
  key: 'eutos',
  name: 'EUTOS 评分 — 慢粒',
  short: 'EUTOS',
  icon: '🩸',
  category: '血液',
  desc: 'CML EUTOS：(7×嗜碱%)+(4×脾 cm)；>87 为高危。',
  inputs: [
    number('baso', 'Basophils', { unit: '%', placeholder: 'e.g. 4' }),
    number('spleen', 'Spleen below costal margin', { unit: 'cm', unitCheck: 'largeMass', placeholder: 'e.g. 8' }),
  ],
  compute(v) {
    const basophils = num(v.baso);
    const spleen = num(v.spleen);
    // Basophils of 4 % and a spleen of 8 cm give 28 + 32 = 60. Zero is valid for both and yields a
    // score of 0.
    const score = 7 * basophils + 4 * spleen;
    // The sign is checked for each input, since a negative spleen size could otherwise be hidden
    // by the basophil term.
    if (!(basophils >= 0 && spleen >= 0 && allNumbers(score)))
      return { error: 'Enter basophils (%) and spleen size (cm).' };

    // There are just two groups, and 87 itself is low risk; 88 is high.
    const { level, text } = bandOf(score, [
      { above: 87, level: 'high', text: '>87 — high risk (CCyR prediction era)' },
      { from: -Infinity, level: 'ok', text: '≤87 — low risk' },
    ]);
    return {
      primary: { label: 'EUTOS', value: fixed(score, 1), unit: '' },
      level,
      lines: [line('Formula', '7×baso% + 4×spleen_cm'), line('Cue', text)],
      interpret:
        'EUTOS = 7 × peripheral basophils (%) + 4 × spleen size below the costal margin (cm), taken at diagnosis before therapy. The classic cut-off of 87 for high risk was first set for complete cytogenetic response at 18 months. Prefer ELTS, where available, when long-term survival is the question. Not a sole order for the choice of inhibitor.',
    };
  },
  note: `EUTOS CML score (Hasford, Baccarani). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const elts: ClinicalTool = {
  key: 'elts',
  name: 'ELTS 评分 — 慢粒',
  short: 'ELTS',
  icon: '🩸',
  category: '血液',
  desc: '慢性期 CML 长期生存评分：年龄、脾、原始细胞与血小板。',
  inputs: [
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 55' }),
    number('spleen', 'Spleen below costal margin', { unit: 'cm', unitCheck: 'largeMass', placeholder: 'e.g. 4' }),
    number('blast', 'Peripheral blasts', { unit: '%', placeholder: 'e.g. 1' }),
    number('plt', 'Platelets', { unit: '×10⁹/L', placeholder: 'e.g. 350' }),
  ],
  compute(v) {
    const age = num(v.age);
    const spleen = num(v.spleen);
    const blasts = num(v.blast);
    const platelets = num(v.plt);
    // Age enters by its cube and platelets by an inverse square root, so a lower platelet count
    // raises the score. For age 55, spleen 4, blasts 1 and platelets 350 the terms are about
    // 0.4159 + 0.246 + 0.1052 + 0.6937 = 1.4608.
    const score = 0.0025 * (age / 10) ** 3 + 0.0615 * spleen + 0.1052 * blasts + 0.4104 * (platelets / 1000) ** -0.5;
    // Platelets must be above zero: 0 to the power −0.5 is Infinity, and a negative base gives
    // NaN.
    if (!(age >= 0 && spleen >= 0 && blasts >= 0 && platelets > 0 && allNumbers(score)))
      return { error: 'Enter age, spleen cm, blast %, and platelets >0 (pre-treatment).' };

    // The limits have up to four decimals, which is why the score is displayed with four as well;
    // both limits belong to the lower group.
    const { level, text } = bandOf(score, [
      { above: 2.2185, level: 'high', text: '>2.2185 — high risk' },
      { above: 1.568, level: 'warn', text: '>1.5680–≤2.2185 — intermediate' },
      { from: -Infinity, level: 'ok', text: '≤1.5680 — low risk' },
    ]);
    return {
      primary: { label: 'ELTS', value: fixed(score, 4), unit: '' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'ELTS = 0.0025 × (age/10)³ + 0.0615 × spleen cm + 0.1052 × blast% + 0.4104 × (platelets/1000)^−0.5. Use chronic-phase values from before treatment. ELTS is preferred over EUTOS for framing long-term survival in the TKI era; still weigh it with Sokal, Hasford and the molecular milestones. Not on its own an order choosing a TKI.',
    };
  },
  note: `ELTS (EUTOS long-term survival) CML score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const CHRONIC_MYELOID_LEUKAEMIA: readonly ClinicalTool[] = [sokal, hasford, eutos, elts];
