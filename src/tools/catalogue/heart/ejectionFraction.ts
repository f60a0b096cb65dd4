/*
 * Estimates the ejection fraction from two ventricular diameters. Both are turned into volumes by
 * the same formula, and the share of the volume that is pumped out selects the band. Diameters
 * must be in cm, because the constant 2.4 in the formula is added to them directly.
 */
import { number } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** Returns the ventricle's volume in mL from its diameter in cm. */
const teichholzVolume = (diameter: number) => (7 * diameter ** 3) / (2.4 + diameter);

const teichholz: ClinicalTool = {
  key: 'teichholz',
  name: 'Teichholz 法 EF / 缩短分数',
  short: 'Teichholz EF',
  icon: '🫀',
  group: '循环',
  desc: '由 M 型超声的左室舒张末与收缩末内径，按 Teichholz 公式估算射血分数、缩短分数与左室容积。',
  inputs: [
    number('edd', '左室舒张末内径 LVEDD', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '如 5.0' }),
    number('esd', '左室收缩末内径 LVESD', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '如 3.2' }),
  ],
  compute(v) {
    const diastolic = num(v.edd);
    const systolic = num(v.esd);
    // This check also keeps the results in range: the volume grows with the diameter, so a smaller
    // systolic diameter gives a fraction between 0 and 100. NaN fails both comparisons and is
    // rejected too.
    if (!(systolic > 0 && systolic < diastolic)) return { error: '请填写有效内径（收缩末应小于舒张末）' };

    const edv = teichholzVolume(diastolic);
    const esv = teichholzVolume(systolic);
    // Rounding comes before the choice of band, so the level fits the number shown. Diameters of 5
    // and 3.6 give volumes of 118.2 and 54.4 and a fraction of 53.97, which becomes 54 and counts
    // as normal.
    const ejection = round(((edv - esv) / edv) * 100);
    const shortening = denoise(((diastolic - systolic) / diastolic) * 100);
    const { level, text } = bandOf(ejection, [
      { from: 54, level: 'ok', text: '正常' },
      { from: 52, level: 'info', text: '需结合性别：男 ≥52%、女 ≥54%' },
      { from: 40, level: 'warn', text: '降低' },
      { from: 0, level: 'high', text: '降低' },
    ]);

    return {
      primary: { label: 'EF（Teichholz）', value: ejection, unit: '%' },
      level,
      lines: [
        line('分级', text),
        line('缩短分数 FS', `${round(shortening)}%`),
        line('估算 EDV/ESV', `${round(edv)} / ${round(esv)} mL`),
      ],
      interpret:
        'LVEF 男性 <52%、女性 <54% 提示收缩功能异常（ASE/EACVI 2015）。ASE 2015 已不推荐用 Teichholz 法计算左室容积，结果仅供参考，建议采用二维或三维容积法。存在节段性室壁运动异常或心室变形时几何假设不成立，应首选 Simpson 双平面法或三维超声。',
    };
  },
  note: `内径以 cm 填写（50 mm 填 5.0）；有节段性室壁运动异常时不适用。${FOR_PHYSICIANS}`,
};

export const EJECTION_FRACTION: readonly ClinicalTool[] = [teichholz];
