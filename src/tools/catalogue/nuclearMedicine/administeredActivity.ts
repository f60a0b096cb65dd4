/*
 * Estimates how much radioactivity to give. For children, body weight gives an activity that is
 * then held between the limits of the examination. For iodine therapy the mode selects either the
 * middle of an empiric band or a dose formula from gland mass, uptake and half-life. Both work in
 * one unit and convert at the end with MCI_TO_MBQ, and their level warns when a limit was applied
 * or the activity is large.
 */
import { clamp } from '#/core/values/numbers';
import { number, select } from '#/tools/kit/fields';
import { NOT_NUCLEAR_MEDICINE_RULES } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, cautionLine, line } from '#/tools/kit/result';
import { denoise, round, roundDose } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';
import { type ActivityUnit, activityUnit, I131_HALF_LIFE_D, MCI_OR_MBQ, MCI_TO_MBQ } from './radioactivity';

/**
 * Options of the examination field and lookup table in one. The limits decide at the extremes of
 * weight: for bone, 37 / 9.3 puts the minimum in force below about 4 kg, and 740 / 9.3 the maximum
 * above about 80 kg.
 */
const NM_PED_EXAMS = [
  { code: 'bone', label: '骨扫描（Tc-99m MDP/HDP）', mbqPerKg: 9.3, minMbq: 37, maxMbq: 740 },
  { code: 'dmsa', label: '肾 DMSA', mbqPerKg: 1.85, minMbq: 18.5, maxMbq: 100 },
  { code: 'mag3', label: '肾 MAG3', mbqPerKg: 3.7, minMbq: 37, maxMbq: 148 },
  { code: 'dtpa', label: '肾 DTPA', mbqPerKg: 3.7, minMbq: 37, maxMbq: 148 },
  { code: 'thyroid_tc', label: '甲状腺（Tc-99m）', mbqPerKg: 2.2, minMbq: 20, maxMbq: 185 },
  { code: 'mibg', label: 'MIBG（I-123）', mbqPerKg: 5.2, minMbq: 37, maxMbq: 370 },
  { code: 'fdg', label: 'FDG PET', mbqPerKg: 3.7, minMbq: 26, maxMbq: 370 },
];

function computeNmPediatricDose(v: ToolValues): CalcResult {
  const weight = num(v.weightKg);
  // Written as a negation so that a value that is not a number fails too; `weight <= 0 || weight >
  // 200` would let NaN through.
  if (!(weight > 0 && weight <= 200)) return { error: '请填写有效体重（kg）' };
  const exam = NM_PED_EXAMS.find(({ code }) => code === v.exam);
  if (!exam) return { error: '请选择检查类型' };

  const { mbqPerKg, minMbq, maxMbq } = exam;
  const adult = num(v.adultRefMbq);
  // A positive adult activity switches from the table rate to a share of the adult value for 70
  // kg: 740 × 35 / 70 = 370. The examination is needed in both cases, as its limits apply either
  // way. Removing floating-point noise matters for the comparisons below, where 1.85 × 10 must
  // equal the minimum 18.5.
  const byWeight = denoise(adult > 0 ? (adult * weight) / 70 : mbqPerKg * weight);
  const activity = clamp(byWeight, minMbq, maxMbq);
  // Both the note for the limits line and the flag for the level: an empty string means that
  // nothing was clamped. It compares the value before clamping, since the clamped one never lies
  // outside. For bone at 3 kg, 27.9 is below 37, so 37 is given with " → min" and warn.
  const limit = byWeight < minMbq ? ' → min' : byWeight > maxMbq ? ' → max' : '';

  return {
    primary: { label: '建议给药活度', value: round(activity, 1), unit: 'MBq' },
    level: limit ? 'warn' : 'ok',
    lines: [
      line('mCi', round(activity / MCI_TO_MBQ, 3)),
      line('模型', adult > 0 ? 'A = A_adult × (体重/70)' : `${mbqPerKg} MBq/kg`),
      line('钳制前', `${round(byWeight, 1)} MBq`),
      line('常用上下限', `${minMbq}–${maxMbq} MBq${limit}`),
    ],
    interpret:
      '默认按北美儿科共识式的 MBq/kg 并设上下限：骨 9.3、DMSA 1.85、MAG3/DTPA 3.7、甲状腺 Tc 约 2.2、MIBG 5.2、FDG 3.7 MBq/kg；填写成人参考活度时改用 A_adult × (W/70)。EANM 剂量卡另有分级倍数法。结果为床旁粗估，须遵循本院儿科核医学方案与辐射防护要求。',
  };
}

const nmPediatricDose: ClinicalTool = {
  key: 'nm_pediatric_dose',
  name: '儿科核医学给药活度估算',
  short: '儿科核医学剂量',
  icon: '🧒',
  group: '核医学',
  desc: '按 SNMMI/EANM 北美共识的 MBq/kg 表及其上下限，由体重估算儿科给药活度；也可用成人参考活度 × 体重/70。仅为估算，以本院方案为准。',
  inputs: [
    select('exam', '检查类型', NM_PED_EXAMS),
    number('weightKg', '体重', { unit: 'kg', placeholder: '20' }),
    number('adultRefMbq', '成人参考活度（可选，启用体重分数法）', {
      unit: 'MBq',
      placeholder: '留空则用 MBq/kg',
      optional: true,
    }),
  ],
  compute: computeNmPediatricDose,
  note: `${NOT_NUCLEAR_MEDICINE_RULES} 依据 SNMMI/EANM North American Consensus 儿科给药活度，可对照 EANM Paediatric Dosage Card。`,
};

/**
 * The level is fixed for each band and does not come from the thresholds in marinelliActivity.
 * Limits are in mCi; other units are worked out from them.
 */
const NM_I131_EMPIRIC = [
  { code: 'graves_low', label: 'Graves 低档 5–10 mCi', mCiMin: 5, mCiMax: 10, level: 'ok' },
  { code: 'graves_std', label: 'Graves 常用 10–15 mCi', mCiMin: 10, mCiMax: 15, level: 'ok' },
  { code: 'graves_high', label: 'Graves 高档 15–20 mCi', mCiMin: 15, mCiMax: 20, level: 'ok' },
  { code: 'remnant_low', label: '残甲低危 30–50 mCi', mCiMin: 30, mCiMax: 50, level: 'ok' },
  { code: 'remnant_high', label: '残甲高活度 50–100 mCi', mCiMin: 50, mCiMax: 100, level: 'warn' },
  { code: 'metastatic', label: '转移灶 100–200 mCi（示教）', mCiMin: 100, mCiMax: 200, level: 'warn' },
] as const;

/**
 * Does not depend on the input, so it is built once and heads the lines in both modes.
 */
const NOT_IN_PREGNANCY = cautionLine('育龄女性先做妊娠试验；妊娠、哺乳期禁用', '给药前');

/**
 * Reads nothing but the band and ignores any gland data that was entered.
 */
function empiricActivity(v: ToolValues, unit: ActivityUnit): CalcResult {
  const band = NM_I131_EMPIRIC.find(({ code }) => code === v.band);
  if (!band) return { error: '请选择经验剂量带' };
  const { code, mCiMin, mCiMax, level } = band;
  // A starting point, not a recommendation within the band. For graves_low it is 7.5 mCi, shown as
  // such, or 7.5 × 37 = 277.5, rounded to 278 MBq.
  const middle = (mCiMin + mCiMax) / 2;

  return {
    primary: { label: `${unit} mid`, value: unit === 'MBq' ? round(middle * MCI_TO_MBQ) : middle, unit },
    level,
    lines: [
      NOT_IN_PREGNANCY,
      line('band', code),
      line('range mCi', `${mCiMin}–${mCiMax}`),
      line('range MBq', `${mCiMin * MCI_TO_MBQ}–${mCiMax * MCI_TO_MBQ}`),
    ],
    interpret:
      '经验剂量带为 ATA/EANM 常用的示教数量级（Graves 约 5–20 mCi，残甲约 30–100 mCi，转移灶更高）；须按本院方案与法规个体化，不构成处方。',
  };
}

/**
 * The constant of Marinelli's formula: µCi = 6.67 × rad × grams / (uptake in per cent × half-life in days). For MBq and
 * Gy it would be 24.7. Derivation: 1 µCi in the thyroid makes 3.7×10⁴ × 86400 / ln 2 = 4.61×10⁹ decays for each day of
 * half-life. Each decay leaves about 0.203 MeV there (0.192 from β, the rest from γ), so 1 g gets a dose of 15 rad. For
 * 1 rad, 1/15 µCi must arrive in the thyroid. As the uptake is in per cent, the constant is 100 / 15.
 */
const MARINELLI_CONSTANT = 6.67;
/**
 * The formula's constant is for rad while the form asks for Gy, so the target dose is multiplied
 * by this.
 */
const RAD_PER_GY = 100;

/**
 * The form marks these inputs as optional because the other mode does not need them, so they have
 * to be checked here. Zero is refused for all four; in uptake or half-life it would divide by
 * zero. Uptake is in per cent: 30, not 0.3, which would pass the check and give an activity 100
 * times too large.
 */
function marinelliActivity(v: ToolValues, unit: ActivityUnit): CalcResult {
  const mass = num(v.massG);
  const gray = num(v.desiredGy);
  const uptake = num(v.uptakePct);
  const halfLife = num(v.teffDays);
  if (!(mass > 0)) return { error: '请填写有效质量（g）' };
  if (!(gray > 0)) return { error: '请填写目标 Gy' };
  if (!(uptake > 0 && uptake <= 100)) return { error: '请填写有效摄取率（0–100%）' };
  // The body can only shorten the stay of the iodine beyond its physical decay, so an effective
  // half-life above the physical one is impossible.
  if (!(halfLife > 0 && halfLife <= I131_HALF_LIFE_D)) return { error: '请填写有效半衰期（须 ≤ 物理 8.02 d）' };

  // With 40 g, 100 Gy, 30 % and 5 days: 6.67 × 100 × 100 × 40 / (30 × 5) is about 17787 µCi, which
  // is 17.79 mCi.
  const microcuries = (MARINELLI_CONSTANT * gray * RAD_PER_GY * mass) / (uptake * halfLife);
  const mci = microcuries / 1000;
  // Both units come from the unrounded mCi. Converting the rounded 17.79 would give 658.2 MBq
  // instead of 658.1.
  const shown = { mCi: roundDose(mci, 0.01), MBq: roundDose(mci * MCI_TO_MBQ, 0.1) };
  // Graded in mCi whatever unit is displayed, so the unit choice cannot change the level. The
  // guards above make the activity positive, so a last band from 0 is enough.
  const { level } = bandOf(mci, [
    { from: 100, level: 'high' },
    { from: 30, level: 'warn' },
    { from: 0, level: 'ok' },
  ]);

  return {
    primary: { label: 'Marinelli A', value: shown[unit], unit },
    level,
    lines: [
      NOT_IN_PREGNANCY,
      line('µCi', round(microcuries)),
      line('mCi / MBq', `${shown.mCi} / ${shown.MBq}`),
      line('inputs', `${mass} g, ${gray} Gy, U=${uptake}%, Teff=${halfLife} d`),
      line('constant', `${MARINELLI_CONSTANT} µCi·d/(g·rad)`),
    ],
    interpret:
      'Marinelli 示教公式：A(µCi) = 6.67 × D(rad) × m(g) / (U% × Teff)，D(Gy) × 100 = rad。常数 6.67 µCi·d/(g·rad) 为经典教科书值（以 MBq 与 Gy 计约为 24.7）。结果仅供教学。',
  };
}

/**
 * Without a unit the result is in mCi. A blank mode goes to the empiric branch, so full gland data
 * without a mode ends in the request to choose a band.
 */
function computeNmI131TherapyDose(v: ToolValues): CalcResult {
  const unit = activityUnit(v.unit, 'mCi');
  return v.mode === 'marinelli' ? marinelliActivity(v, unit) : empiricActivity(v, unit);
}

const nmI131TherapyDose: ClinicalTool = {
  key: 'nm_i131_therapy_dose',
  name: 'I-131 治疗活度辅助（经验剂量带 + Marinelli 估算）',
  short: 'I-131治疗活度',
  icon: '💊',
  group: '核医学',
  desc: 'Graves 病与残甲消融的经验活度带，以及可选的 Marinelli 估算（腺体质量、目标 Gy、摄取率、Teff）；仅供教学，不构成处方。',
  doses: '放射性碘',
  inputs: [
    select('mode', '计算模式', [
      ['empiric', '经验剂量带'],
      ['marinelli', 'Marinelli 估算'],
    ]),
    select('band', '经验剂量带', NM_I131_EMPIRIC, { optional: true }),
    number('massG', '腺体/靶质量', { unit: 'g', placeholder: '40', optional: true }),
    number('desiredGy', '目标吸收剂量', { unit: 'Gy', placeholder: '100', optional: true }),
    number('uptakePct', '摄取率', { unit: '%', placeholder: '30', optional: true }),
    number('teffDays', '有效半衰期 Teff', { unit: 'd', placeholder: '5', optional: true }),
    select('unit', '输出单位偏好', MCI_OR_MBQ),
  ],
  compute: computeNmI131TherapyDose,
  note: `${NOT_NUCLEAR_MEDICINE_RULES}本工具为教育性工具，不构成处方；依据 ATA/EANM 经验活度与经典 Marinelli 公式。`,
};

export const ADMINISTERED_ACTIVITY: readonly ClinicalTool[] = [nmPediatricDose, nmI131TherapyDose];
