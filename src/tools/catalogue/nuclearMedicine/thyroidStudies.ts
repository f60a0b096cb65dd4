/*
 * Calculates thyroid uptake from probe counts and thyroid volume from ultrasound diameters. For
 * uptake, the background is taken off the neck count and the rest is divided by a standard count
 * that is decayed to the time of measurement with the shared half-life table. For volume, the
 * lobes and the isthmus go through one ellipsoid helper and are added up. Both calculators return
 * an error object for unusable input and keep full precision until the values are displayed.
 */
import { number, select } from '#/tools/kit/fields';
import { NOT_NUCLEAR_MEDICINE_RULES } from '#/tools/kit/notices';
import { lookUp, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';
import { NM_HALF_LIFE_H, remainingFraction } from './radioactivity';

function computeNmThyroidUptake(v: ToolValues): CalcResult {
  const background = num(v.thighCpm);
  const standard = num(v.stdCpm);
  const net = num(v.neckCpm) - background;
  // The standard must be above 0 because it is a divisor. A net count of 0 is accepted and gives
  // an uptake of 0 %. NaN in a count fails these comparisons, so missing fields end here too.
  if (!(background >= 0 && standard > 0 && net >= 0))
    return { error: '请填写有效的颈、本底与标准源计数（净计数须 ≥0）' };

  // A blank time becomes 0 through `|| 0`, and a negative one is raised to 0. The decay factor is
  // then 1, so the uptake is not corrected.
  const hours = Math.max(num(v.hoursSinceAdmin) || 0, 0);
  // An unanswered nuclide falls back to I-123, the first choice in the field. The half-life is in
  // hours, the same unit as `hours`, as `remainingFraction` requires.
  const halfLife = lookUp(NM_HALF_LIFE_H, v.nuclide) ?? NM_HALF_LIFE_H.i123;
  const decay = remainingFraction(hours, halfLife);
  // A net count of 48000 against a standard of 200000 gives 24 % with no decay. After 24 h with
  // I-123 the factor is 0.2836, so the result is 84.63 %.
  const uptake = denoise((net / (standard * decay)) * 100);
  // More than 100 % cannot be right and points to a wrong count, nuclide or time: the same counts
  // with Tc-99m at 24 h give about 382 %. The negated form also refuses NaN, which 0 / 0 would
  // give if the factor shrank to 0 after a very long time.
  if (!(uptake <= 100))
    return { error: '请填写有效的颈、本底与标准源计数（净计数须 ≥0）；算得的摄取率超过 100%，请核对计数、核素与时间' };

  return {
    primary: { label: '% uptake', value: round(uptake, 2), unit: '%' },
    level: uptake > 50 ? 'warn' : 'ok',
    lines: [
      line('net', round(net, 1)),
      line('decay factor', round(decay, 4)),
      line('T½', `${round(halfLife, 4)} h`),
      line('t', `${hours} h`),
    ],
    interpret:
      '摄取率 % ≈ 100 ×（颈部 − 大腿）/（标准源 × 衰变因子）；假定标准源计数代表给药时的 A0。测量方案与几何条件须与本院一致。',
  };
}

const nmThyroidUptake: ClinicalTool = {
  key: 'nm_thyroid_uptake',
  name: '甲状腺摄取率（探头计数）',
  short: '甲状腺摄取率',
  icon: '🦋',
  group: '核医学',
  desc: '由颈部、大腿（本底）与标准源计数计算甲状腺摄取率，可按核素作衰变校正。',
  inputs: [
    number('neckCpm', '颈部计数', { placeholder: '50000' }),
    number('thighCpm', '大腿/本底计数', { placeholder: '2000' }),
    number('stdCpm', '标准源/体模计数', { placeholder: '200000' }),
    number('hoursSinceAdmin', '给药后小时', { unit: 'h', placeholder: '24', optional: true }),
    select('nuclide', '核素', [
      ['i123', 'I-123'],
      ['i131', 'I-131'],
      ['tc99m', 'Tc-99m'],
    ]),
  ],
  compute: computeNmThyroidUptake,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

/**
 * The tool's name, description and interpretation also state this number, so they must change with
 * it.
 */
const ELLIPSOID_FACTOR = 0.523;

/** Returns the volume in mL from three diameters in cm, or 0 if a diameter is missing. */
function ellipsoidVolume(...diameters: readonly (string | undefined)[]): number {
  const lengths = diameters.map(num);
  // One missing, zero or negative diameter makes the whole volume 0, which callers read as "not
  // given". The product starts at the factor: 5 × 2 × 2 cm gives 0.523 × 20 = 10.46 mL.
  return lengths.every(length => length > 0)
    ? lengths.reduce((volume, length) => volume * length, ELLIPSOID_FACTOR)
    : 0;
}

function computeNmThyroidVolume(v: ToolValues): CalcResult {
  const left = ellipsoidVolume(v.lL, v.lW, v.lD);
  const right = ellipsoidVolume(v.rL, v.rW, v.rD);
  // Both lobes are required, and a lobe with an incomplete set of diameters arrives here as 0.
  if (!(left > 0 && right > 0)) return { error: '请填写左右叶三维径线（cm）' };
  // The isthmus is optional, so its 0 is not an error. If just two of its diameters are filled in,
  // it adds nothing and its line shows 0 mL.
  const isthmus = ellipsoidVolume(v.isthL, v.isthW, v.isthD);
  const total = denoise(left + right + isthmus);

  // The limit is exclusive and applies to the unrounded total. Two lobes of 10.46 mL stay `ok` at
  // 20.92 mL, and an isthmus of 4 × 2 × 1 cm raises them to 25.1 mL, which is `warn`.
  return {
    primary: { label: 'total', value: round(total, 2), unit: 'mL' },
    level: total > 25 ? 'warn' : 'ok',
    lines: [
      line('L', `${round(left, 2)} mL`),
      line('R', `${round(right, 2)} mL`),
      line('isthmus', `${round(isthmus, 2)} mL`),
      line('factor', String(ELLIPSOID_FACTOR)),
    ],
    interpret: '采用常用的椭圆体因子 π/6 ≈ 0.523（椭圆体法见 Brunn 等）；超声径线的测量误差可明显改变体积。',
  };
}

const nmThyroidVolume: ClinicalTool = {
  key: 'nm_thyroid_volume',
  name: '甲状腺体积（椭圆因子 0.523）',
  short: '甲状腺体积',
  icon: '📐',
  group: '核医学',
  desc: '每叶体积 V = 0.523 × 长 × 宽 × 厚（cm → mL），可加算峡部。',
  inputs: [
    number('lL', '左叶长', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '5' }),
    number('lW', '左叶宽', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '2' }),
    number('lD', '左叶厚', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '2' }),
    number('rL', '右叶长', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '5' }),
    number('rW', '右叶宽', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '2' }),
    number('rD', '右叶厚', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '2' }),
    number('isthL', '峡部长（可选）', { unit: 'cm', unitCheck: 'smallOrgan', optional: true }),
    number('isthW', '峡部宽（可选）', { unit: 'cm', unitCheck: 'smallOrgan', optional: true }),
    number('isthD', '峡部厚（可选）', { unit: 'cm', unitCheck: 'smallOrgan', optional: true }),
  ],
  compute: computeNmThyroidVolume,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

export const THYROID_STUDIES: readonly ClinicalTool[] = [nmThyroidUptake, nmThyroidVolume];
