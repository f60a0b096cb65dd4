/*
 * Computes the anion gap, expected compensation, base excess and pH from typed blood-gas values.
 * Each `compute` turns the typed text into numbers with `num`, returns an `error` if a required
 * number is unusable, and otherwise returns a primary value, a level and explanatory lines. A
 * blank field becomes NaN, which fails every comparison, and the guards and optional lines rely on
 * that. The tools share no mutable state and do not call each other, so similar formulas keep
 * their own coefficients in `COMPENSATIONS` and in the functions behind `expectedPco2`. Values
 * made by `round` are numbers, those made by `fixed` are strings.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { lookUp, num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, round, signedText } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool } from '#/tools/types';

/**
 * The level depends on the plain gap only. Albumin adds a line with the corrected gap but never
 * changes the primary value or the level.
 */
const anionGap: ClinicalTool = {
  key: 'anion_gap',
  name: '阴离子间隙 AG',
  short: '阴离子间隙',
  icon: '⚗️',
  group: '电解质与酸碱',
  desc: '计算阴离子间隙（AG = Na − Cl − HCO₃），可按白蛋白校正，辅助代谢性酸中毒分析。',
  ages: 'all',
  inputs: [
    number('na', '钠 Na⁺', { unit: 'mmol/L', param: 'na' }),
    number('cl', '氯 Cl⁻', { unit: 'mmol/L', param: 'cl' }),
    number('hco3', '碳酸氢根 HCO₃⁻', { unit: 'mmol/L', param: 'hco3' }),
    number('alb', '白蛋白（校正用，选填）', { unit: 'g/L', param: 'alb', optional: true }),
  ],
  compute(v) {
    // `denoise` removes floating-point residue before the comparison with 12; otherwise 135 −
    // 102.8 − 20.2 could land just above 12 and give 'warn'.
    const gap = denoise(num(v.na) - num(v.cl) - num(v.hco3));
    const albumin = num(v.alb);
    // One blank among the three makes the whole gap NaN, so a single test covers them all. Zero
    // passes: 140 − 104 − 0 gives 36.
    if (Number.isNaN(gap)) return { error: '请填写 Na、Cl、HCO₃' };

    // Adds 0.25 mmol/L for each g/L of albumin below 40: a gap of 16 with an albumin of 20 becomes
    // 16 + 0.25 × 20 = 21. With a blank albumin this is NaN, and the `albumin > 0` test below
    // keeps it out of the result.
    const corrected = gap + 0.25 * (40 - albumin);

    return {
      primary: { label: '阴离子间隙 AG', value: round(gap, 1), unit: 'mmol/L' },
      level: gap > 12 ? 'warn' : 'info',
      lines: albumin > 0 ? [line('白蛋白校正 AG', `${round(corrected, 1)} mmol/L`)] : [],
      interpret:
        'AG = Na⁺ − Cl⁻ − HCO₃⁻（不含钾），正常约 8–12 mmol/L（因检验方法而异）。升高常见于乳酸酸中毒、酮症、肾衰、毒物等；低白蛋白会掩盖 AG 升高，故重症时建议看白蛋白校正值。',
    };
  },
  note: '供执业医师参考；正常范围随检验系统不同，请参照本院参考值。',
};

/**
 * Gives the expected PaCO₂ from bicarbonate alone; a measured PaCO₂ only adds a reading. The level
 * stays 'info' whatever that reading says.
 */
const winter: ClinicalTool = {
  key: 'winter',
  name: 'Winter 公式（代酸代偿）',
  short: 'Winter',
  icon: '🌬️',
  group: '电解质与酸碱',
  desc: '代谢性酸中毒时预期 PaCO₂ 代偿，判断是否合并呼吸性酸碱失衡。',
  ages: 'all',
  inputs: [
    number('hco3', '碳酸氢根 HCO₃⁻', { unit: 'mmol/L', param: 'hco3' }),
    number('paco2', '实测 PaCO₂（比较用，选填）', { unit: 'mmHg', param: 'paco2', optional: true }),
  ],
  compute(v) {
    const hco3 = num(v.hco3);
    const paco2 = num(v.paco2);
    // Written as a negated `>` so that NaN from a blank field is refused along with zero and
    // negative numbers; `hco3 <= 0` would let NaN through.
    if (!(hco3 > 0)) return { error: '请填写 HCO₃⁻' };

    // For a bicarbonate of 12 this is 1.5 × 12 + 8 = 26, with limits of 24 and 28. The limits are
    // cleaned of floating-point residue because a PaCO₂ lying exactly on one counts as within
    // range.
    const expected = denoise(1.5 * hco3 + 8);
    const low = denoise(expected - 2);
    const high = denoise(expected + 2);
    // From 22 upwards the expected value and range are still shown, but the comparison gives way
    // to a message that the formula does not apply.
    const isApplicable = hco3 < 22;
    // Compares with the unrounded limits, not the printed ones. At a bicarbonate of 15.3 the upper
    // limit is 32.95 and prints as 33, so a PaCO₂ of 33 is read as above the range. Applicability
    // is tested first so that an unfit bicarbonate never gets a compensation verdict.
    const reading = () => {
      if (!isApplicable) return 'HCO₃⁻ ≥22 mmol/L：本式不适用';
      if (paco2 > high) return '实测高于预期 → 合并呼吸性酸中毒';
      return paco2 < low ? '实测低于预期 → 合并呼吸性碱中毒' : '在预期范围内 → 单纯代偿恰当';
    };

    // `reading()` runs even when no PaCO₂ was typed, and would then fall through to the
    // within-range text. The condition given to `lineIf` drops that line, so it must keep its NaN
    // test. The `!isApplicable` half lets the unfit message appear without a PaCO₂.
    return {
      primary: { label: '预期 PaCO₂', value: round(expected), unit: 'mmHg' },
      level: 'info',
      lines: [
        line('预期范围(±2)', `${round(low)}–${round(high)} mmHg`),
        ...lineIf(!isApplicable || !Number.isNaN(paco2), '判读', reading()),
      ],
      interpret:
        'Winter 公式：预期 PaCO₂ = 1.5×HCO₃⁻ + 8（±2）。用于判断代谢性酸中毒的呼吸代偿是否恰当。 仅适用于代谢性酸中毒的判断。',
    };
  },
  note: '供执业医师参考；酸碱分析需结合 pH、阴离子间隙等。',
};

/** `expected` returns the PaCO₂ for a bicarbonate in metabolic disorders, and the reverse in respiratory ones. */
type Compensation = { metabolic: boolean; expected: (measured: number) => number; rule: string };

/**
 * The keys must match the option values of the `disorder` select below. `metabolic` decides which
 * field is read as well as the label and unit of the answer, so it has to agree with the direction
 * of `expected`. Worked values: `ma` at a bicarbonate of 12 gives 26 mmHg, `cra` at a PaCO₂ of 60
 * gives 24 + 0.35 × 20 = 31 mmol/L, and `cral` at 30 gives 24 − 0.4 × 10 = 20 mmol/L.
 */
const COMPENSATIONS: Record<string, Compensation> = {
  ma: { metabolic: true, expected: hco3 => 1.5 * hco3 + 8, rule: "Winter's；±2 mmHg" },
  mlk: { metabolic: true, expected: hco3 => 0.7 * hco3 + 21, rule: '±2 mmHg' },
  ara: { metabolic: false, expected: pco2 => 24 + 0.1 * (pco2 - 40), rule: '急性：每↑10 PaCO₂，HCO₃↑1' },
  cra: { metabolic: false, expected: pco2 => 24 + 0.35 * (pco2 - 40), rule: '慢性：每↑10 PaCO₂，HCO₃↑3.5' },
  aral: { metabolic: false, expected: pco2 => 24 - 0.2 * (40 - pco2), rule: '急性：每↓10 PaCO₂，HCO₃↓2' },
  cral: { metabolic: false, expected: pco2 => 24 - 0.4 * (40 - pco2), rule: '慢性：每↓10 PaCO₂，HCO₃↓4' },
};

/**
 * Both number fields are on the form, but only the one that drives the chosen disorder is read.
 * The result is a prediction without a verdict, so the level is always 'info'.
 */
const acidBaseComp: ClinicalTool = {
  key: 'acid_base_comp',
  name: '酸碱代偿预测',
  short: '代偿预测',
  icon: '🧪',
  group: '电解质与酸碱',
  desc: '给定原发性酸碱紊乱，计算预期代偿值，偏离提示合并第二种紊乱。',
  inputs: [
    select('disorder', '原发紊乱', [
      ['ma', '代谢性酸中毒'],
      ['mlk', '代谢性碱中毒'],
      ['ara', '急性呼吸性酸中毒'],
      ['cra', '慢性呼吸性酸中毒'],
      ['aral', '急性呼吸性碱中毒'],
      ['cral', '慢性呼吸性碱中毒'],
    ]),
    number('hco3', 'HCO₃⁻（代谢性紊乱用）', { unit: 'mmol/L', param: 'hco3', placeholder: '如 12' }),
    number('pco2', 'PaCO₂（呼吸性紊乱用）', { unit: 'mmHg', placeholder: '如 60' }),
  ],
  compute(v) {
    const compensation = lookUp(COMPENSATIONS, v.disorder);
    if (!compensation) return { error: '请选择原发紊乱类型' };

    const { metabolic, expected, rule } = compensation;
    // A value typed in the other field does not help: `ara` with only a bicarbonate still ends in
    // the error that asks for PaCO₂.
    const measured = num(metabolic ? v.hco3 : v.pco2);
    // Zero is accepted here; blank and negative values are refused.
    if (!(measured >= 0)) return { error: metabolic ? '代谢性紊乱请填写 HCO₃⁻' : '呼吸性紊乱请填写 PaCO₂' };

    return {
      primary: {
        label: metabolic ? '预期 PaCO₂' : '预期 HCO₃⁻',
        value: round(expected(measured), 1),
        unit: metabolic ? 'mmHg' : 'mmol/L',
      },
      level: 'info',
      lines: [line('规则', rule)],
      interpret:
        '实测值显著高于预期 → 合并呼吸性酸中毒/代谢性碱中毒（视类型）；显著低于预期 → 合并呼吸性碱中毒/代谢性酸中毒。代偿不会矫枉过正，若"代偿"超出预期范围即提示混合性酸碱紊乱。需结合 pH、阴离子间隙与临床。',
    };
  },
  note: '供执业医师参考；代偿预测用于识别混合性紊乱，须结合 pH 与 AG。',
};

/**
 * PaCO₂ is echoed as context and has no part in the calculation, so leaving it blank only removes
 * its line.
 */
const baseExcess: ClinicalTool = {
  key: 'base_excess',
  name: '碱剩余（近似细胞外 BE）',
  short: 'BE/SBE',
  icon: '🧪',
  category: '重症',
  desc: '近似细胞外碱剩余：BE ≈ HCO₃−24.8+16.2×(pH−7.4) — 血气酸碱辅助。',
  ages: 'all',
  inputs: [
    number('ph', 'pH', { param: 'ph', placeholder: 'e.g. 7.28' }),
    number('hco3', 'HCO₃⁻', { unit: 'mmol/L', param: 'hco3', placeholder: 'e.g. 16' }),
    number('paco2', 'PaCO₂ (optional)', { unit: 'mmHg', param: 'paco2', placeholder: 'e.g. 32' }),
  ],
  compute(v) {
    const ph = num(v.ph);
    const bicarbonate = num(v.hco3);
    const paco2 = num(v.paco2);
    // Both pH limits are exclusive, so exactly 6.5 or 8 is refused. The range also stops a
    // mistyped pH such as 74 from producing a huge excess.
    if (!(ph > 6.5 && ph < 8 && bicarbonate > 0)) return { error: 'Enter pH (≈6.5–8.0) and HCO₃ (mmol/L).' };

    // For pH 7.28 and bicarbonate 16: 16 − 24.8 = −8.8, and 16.2 × −0.12 = −1.944, giving about
    // −10.7. `denoise` matters for results meant to sit exactly on −6, −2, 2 or 6, where a tiny
    // residue would change the band.
    const excess = denoise(bicarbonate - 24.8 + 16.2 * (ph - 7.4));
    // Ordered from high to low, since 6.1 would fit the `above: 2` band as well. `above` excludes
    // its limit and `from` includes it, so −2 and +2 are both normal, and −6 is still 'warn' while
    // anything lower is 'high'.
    const { level, text } = bandOf(excess, [
      { above: 6, level: 'warn', text: '> +6 — base excess teaching band' },
      { above: 2, level: 'warn', text: '≈ +2 to +6 — mild base excess band' },
      { from: -2, level: 'ok', text: '≈ −2 to +2 — near-normal teaching band' },
      { from: -6, level: 'warn', text: '≈ −6 to −2 — mild base deficit band' },
      { from: -Infinity, level: 'high', text: '< −6 — larger base deficit teaching band' },
    ]);

    return {
      primary: { label: 'Approx. base excess', value: fixed(excess, 1), unit: 'mmol/L' },
      level,
      lines: [
        line('Formula', 'HCO₃−24.8+16.2×(pH−7.4)'),
        ...lineIf(paco2 > 0, 'PaCO₂', `${fixed(paco2, 0)} mmHg (context)`),
        line('Cue', text),
      ],
      interpret:
        "Approximate extracellular (standard) base excess: BE ≈ HCO₃ − 24.8 + 16.2 × (pH − 7.4). Blood-gas analyzers may report a hemoglobin-dependent Siggaard-Andersen base excess; this teaching form does not depend on hemoglobin. Pair it with Winter's formula, the anion gap and the clinical context. Not a stand-alone diagnosis of shock or perfusion.",
    };
  },
  note: `Approximate extracellular base excess teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Derives pH from the ratio of bicarbonate to dissolved CO₂. Raising PaCO₂ lowers the result, and
 * raising bicarbonate lifts it.
 */
const henderson: ClinicalTool = {
  key: 'henderson',
  name: 'Henderson–Hasselbalch（由 HCO₃/PaCO₂ 求 pH）',
  short: 'H–H',
  icon: '⚗️',
  category: '重症',
  desc: 'pH = 6.1 + log₁₀([HCO₃]/(0.0301×PaCO₂)) — 血浆碳酸氢盐–CO₂ 平衡。',
  ages: 'all',
  inputs: [
    number('hco3', 'HCO₃⁻', { unit: 'mmol/L', param: 'hco3', placeholder: 'e.g. 24' }),
    number('paco2', 'PaCO₂', { unit: 'mmHg', param: 'paco2', placeholder: 'e.g. 40' }),
  ],
  compute(v) {
    const bicarbonate = num(v.hco3);
    const paco2 = num(v.paco2);
    // Both must be above zero: a PaCO₂ of 0 would divide by zero, and a bicarbonate of 0 would
    // take the logarithm of 0.
    if (!(bicarbonate > 0 && paco2 > 0)) return { error: 'Enter HCO₃ (mmol/L) and PaCO₂ (mmHg).' };

    // With 24 and 40: 0.0301 × 40 = 1.204 mmol/L dissolved, a ratio of 19.93, and 6.1 +
    // log₁₀(19.93) ≈ 7.40. The ratio and the dissolved amount are also printed, so the steps can
    // be followed in the result.
    const dissolved = 0.0301 * paco2;
    const ratio = bicarbonate / dissolved;
    const ph = 6.1 + Math.log10(ratio);
    // Acidemia is rated 'high' but alkalemia only 'warn'. Both 7.35 and 7.45 belong to the normal
    // band.
    const { level, text } = bandOf(ph, [
      { above: 7.45, level: 'warn', text: 'Alkalemia (pH > 7.45)' },
      { from: 7.35, level: 'ok', text: 'Near-normal pH teaching band' },
      { from: -Infinity, level: 'high', text: 'Acidemia (pH < 7.35)' },
    ]);

    return {
      primary: { label: 'Calculated pH', value: fixed(ph, 2), unit: '' },
      level,
      lines: [
        line('HCO₃/(0.0301×PaCO₂)', fixed(ratio, 2)),
        line('Dissolved CO₂', `${fixed(dissolved, 2)} mmol/L`),
        line('Cue', text),
      ],
      interpret:
        'pH = 6.1 + log₁₀(HCO₃ / (0.0301 × PaCO₂)), with PaCO₂ in mmHg. Use it to check the consistency of a blood gas or to estimate pH from known values. Temperature, ionic strength and analyzer methods shift values slightly. Not a full acid-base diagnosis by itself.',
    };
  },
  note: `Standard Henderson–Hasselbalch plasma teaching equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/** Bands for the measured PaCO₂ minus the expected PaCO₂, in mmHg. */
const PACO2_AGAINST_EXPECTED: readonly Band[] = [
  {
    above: 5,
    level: 'warn',
    text: 'PaCO₂ above expected — consider mixed metabolic alkalosis + respiratory acidosis.',
  },
  { from: -5, level: 'ok', text: 'PaCO₂ within expected compensation band.' },
  {
    from: -Infinity,
    level: 'warn',
    text: 'PaCO₂ below expected — consider mixed metabolic alkalosis + respiratory alkalosis.',
  },
];

/**
 * Stands in for a band when there is nothing to compare. `as const` keeps 'info' a literal type
 * instead of widening it to `string`.
 */
const PACO2_NOT_MEASURED = { level: 'info', text: 'Compare measured PaCO₂ to expected band.' } as const;

/**
 * Bicarbonate is required and PaCO₂ optional, the reverse of `expectedInChronic`. Callers pass NaN
 * for a blank field.
 */
function expectedInMetabolicAlkalosis(bicarbonate: number, paco2: number): CalcResult {
  if (!(bicarbonate > 0)) return { error: 'Enter HCO₃ (mmol/L) for metabolic alkalosis.' };

  // A bicarbonate of 36 gives 45.2, shown as 45 with a band of 40–50. The comparison uses 45.2
  // itself, so a measured 50.2 is exactly 5 above and still within the band, while 40 is 5.2 below
  // and gets 'warn'.
  const expected = 0.7 * bicarbonate + 20;
  // The `paco2 > 0` test has to come before `bandOf`, because a blank PaCO₂ would make the
  // difference NaN, which fits no band.
  const { level, text } = paco2 > 0 ? bandOf(paco2 - expected, PACO2_AGAINST_EXPECTED) : PACO2_NOT_MEASURED;

  return {
    primary: { label: 'Expected PaCO₂', value: fixed(expected, 0), unit: 'mmHg' },
    level,
    lines: [
      line('Formula', '0.7×HCO₃ + 20 (±5)'),
      line('Band', `${fixed(expected - 5, 0)}–${fixed(expected + 5, 0)} mmHg`),
      ...lineIf(paco2 > 0, 'Measured PaCO₂', `${fixed(paco2, 0)} mmHg`),
      line('Cue', text),
    ],
    interpret:
      "In metabolic alkalosis the expected PaCO₂ ≈ 0.7 × HCO₃ + 20 (±5 mmHg). For metabolic acidosis use Winter's formula. Inappropriate compensation suggests a second primary disorder. Not a stand-alone diagnosis.",
  };
}

/**
 * Settings for `expectedInChronic`. The coefficient is repeated in the `formula` and `interpret`
 * texts, which must be changed together with it.
 */
const CHRONIC_ACIDOSIS = {
  bicarbonatePerMmHg: 0.35,
  missing: 'Enter PaCO₂ (mmHg) for chronic respiratory acidosis.',
  formula: 'HCO₃ ≈ 24 + 0.35×(PaCO₂−40)',
  near: 'HCO₃ near chronic respiratory acidosis expectation.',
  off: 'HCO₃ off chronic band — consider mixed disorder or acute-on-chronic change.',
  interpret:
    'In chronic respiratory acidosis the expected HCO₃ ≈ 24 + 0.35 × (PaCO₂ − 40). The acute rise is smaller (about 0.1 × ΔPaCO₂), so timing matters. Not a stand-alone diagnosis.',
};

/**
 * Needs the same fields as `CHRONIC_ACIDOSIS`, whose type the shared function takes. The formula
 * text counts down from 40, but 24 − 0.5 × (40 − PaCO₂) equals the 24 + 0.5 × (PaCO₂ − 40) that is
 * calculated, so the coefficient stays positive.
 */
const CHRONIC_ALKALOSIS = {
  bicarbonatePerMmHg: 0.5,
  missing: 'Enter PaCO₂ (mmHg) for chronic respiratory alkalosis.',
  formula: 'HCO₃ ≈ 24 − 0.5×(40−PaCO₂)',
  near: 'HCO₃ near chronic respiratory alkalosis expectation.',
  off: 'HCO₃ off chronic band — consider mixed disorder.',
  interpret:
    "In chronic respiratory alkalosis the expected HCO₃ ≈ 24 − 0.5 × (40 − PaCO₂). The acute change is smaller. For metabolic acidosis use the Winter's formula tool. Not a stand-alone diagnosis.",
};

const BICARBONATE_NOT_MEASURED = { level: 'info', text: 'Compare measured HCO₃ to chronic expected.' } as const;

/**
 * One calculation serves both chronic disorders; only the coefficient and the texts differ. PaCO₂
 * is required, and without a bicarbonate the expected value is returned with no verdict.
 */
function expectedInChronic(disorder: typeof CHRONIC_ACIDOSIS, bicarbonate: number, paco2: number): CalcResult {
  if (!(paco2 > 0)) return { error: disorder.missing };

  // Acidosis at a PaCO₂ of 60 gives 24 + 0.35 × 20 = 31.0; alkalosis at 30 gives 24 + 0.5 × −10 =
  // 19.0. The sign of `paco2 - 40` sets the direction.
  const expected = 24 + disorder.bicarbonatePerMmHg * (paco2 - 40);
  const difference = bicarbonate - expected;
  // The distance counts equally both ways: 35 against 31 is exactly 4 and passes, 14 against 19 is
  // 5 away and gets 'warn'. The sign survives only in the printed difference.
  const { level, text } =
    bicarbonate > 0
      ? bandOf(Math.abs(difference), [
          { above: 4, level: 'warn', text: disorder.off },
          { from: 0, level: 'ok', text: disorder.near },
        ])
      : BICARBONATE_NOT_MEASURED;

  return {
    primary: { label: 'Expected HCO₃', value: fixed(expected, 1), unit: 'mmol/L' },
    level,
    lines: [
      line('Formula', disorder.formula),
      ...lineIf(bicarbonate > 0, 'Measured − expected HCO₃', `${signedText(difference, 1)} mmol/L`),
      line('Cue', text),
    ],
    interpret: disorder.interpret,
  };
}

/**
 * Only chooses the calculation; the two functions above do the validation, because the required
 * field depends on the mode.
 */
const expectedPco2: ClinicalTool = {
  key: 'expected_pco2',
  name: '预期代偿（PaCO₂/HCO₃）',
  short: '预期PCO₂',
  icon: '🧪',
  category: '重症',
  desc: '代谢性碱中毒预期 PaCO₂，或慢性呼吸性酸碱紊乱预期 HCO₃ — 酸碱代偿辅助（代谢性酸中毒见 Winter）。',
  inputs: [
    select('mode', 'Disorder', [
      ['met_alk', 'Metabolic alkalosis → expected PaCO₂'],
      ['chr_acid', 'Chronic respiratory acidosis → expected HCO₃'],
      ['chr_alk', 'Chronic respiratory alkalosis → expected HCO₃'],
    ]),
    number('hco3', 'HCO₃⁻', { unit: 'mmol/L', param: 'hco3', placeholder: 'e.g. 36' }),
    number('paco2', 'PaCO₂', { unit: 'mmHg', param: 'paco2', placeholder: 'e.g. 55' }),
  ],
  compute(v) {
    const bicarbonate = num(v.hco3);
    const paco2 = num(v.paco2);
    // A missing mode means metabolic alkalosis. Any value other than 'met_alk' and 'chr_acid' ends
    // up as chronic alkalosis, so a new option in the select needs its own branch here.
    if (!v.mode || v.mode === 'met_alk') return expectedInMetabolicAlkalosis(bicarbonate, paco2);
    return expectedInChronic(v.mode === 'chr_acid' ? CHRONIC_ACIDOSIS : CHRONIC_ALKALOSIS, bicarbonate, paco2);
  },
  note: `Acid-base compensation teaching equations. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ACID_BASE: readonly ClinicalTool[] = [anionGap, winter, acidBaseComp, baseExcess, henderson, expectedPco2];
