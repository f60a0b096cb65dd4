/*
 * Works out how much contrast an adrenal nodule loses between the enhanced and the delayed CT
 * phase and judges whether it behaves like an adenoma. `compute` checks the readings, derives the
 * absolute and relative washout, and passes one yes/no answer to `washoutVerdict`. The unenhanced
 * reading is optional: left blank it is NaN, and the steps rely on comparisons with NaN being
 * false.
 */
import { GUIDELINE_TOOL, number } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { cautionLineIf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel, ResultLine } from '#/tools/types';

const LIPID_RICH_HU = 10;
const SUSPICIOUS_HU = 43;
/** Above this enhancement, a washout doesn't prove an adenoma: a phaeochromocytoma may look the same. */
const HYPERVASCULAR_HU = 120;

/**
 * The order decides. An unenhanced density above 43 HU wins over any washout, and one of 10 HU or
 * less is called an adenoma even when washout fails, as with 8, 90 and 80 HU. A blank unenhanced
 * reading matches neither test, so washout decides. The enhancement limit matters only once
 * washout is met.
 */
function washoutVerdict(unenhanced: number, enhanced: number, washesOut: boolean): [verdict: string, ResultLevel] {
  if (unenhanced > SUSPICIOUS_HU)
    return [washesOut ? '廓清达标但平扫>43，警惕恶性' : '平扫>43 且廓清未达标，警惕恶性', 'high'];
  if (unenhanced <= LIPID_RICH_HU) return ['富脂腺瘤（平扫≤10）', 'ok'];
  if (!washesOut) return ['不确定', 'warn'];
  return enhanced > HYPERVASCULAR_HU ? ['廓清达标但增强>120，不能判为腺瘤', 'warn'] : ['符合腺瘤', 'ok'];
}

function unenhancedHint(unenhanced: number): ResultLine {
  // Has to come first: NaN would fail both comparisons below and be described as lying between 11
  // and 43 HU.
  if (!allNumbers(unenhanced)) return line('提示', '无平扫，仅能用 RPW；有平扫时优先 APW。');
  if (unenhanced <= LIPID_RICH_HU) return line('平扫提示', '平扫≤10 HU 已可诊断富脂腺瘤，通常无需廓清计算。');
  if (unenhanced > SUSPICIOUS_HU)
    return line('平扫提示', '平扫>43 HU（非钙化/非出血）警惕恶性，不能仅凭廓清判为腺瘤。');
  return line('平扫提示', '平扫 11–43 HU，属廓清法适用区间。');
}

const adrenalWashout: ClinicalTool = {
  key: 'adrenal_washout',
  name: '肾上腺结节廓清率（APW / RPW）',
  short: '肾上腺廓清率',
  icon: '🫘',
  ...GUIDELINE_TOOL,
  desc: '输入平扫、增强（门脉期 60–70s）、延迟（15min）三期 HU，自动计算绝对廓清率 APW 与相对廓清率 RPW，并按 APW≥60% / RPW≥40% 提示腺瘤可能。',
  inputs: [
    number('unenh', '平扫 HU（无平扫可留空，仅算 RPW）', { placeholder: '如 25', belowZero: true }),
    number('enh', '增强 HU（门脉期 60–70s）', { placeholder: '如 90', belowZero: true }),
    number('delay', '延迟 HU（15 分钟）', { placeholder: '如 45', belowZero: true }),
  ],
  compute(v) {
    const unenhanced = num(v.unenh);
    const enhanced = num(v.enh);
    const delayed = num(v.delay);
    if (!allNumbers(enhanced, delayed)) return { error: '请填写增强与延迟 HU' };
    if (enhanced <= 0) return { error: '增强 HU 需为正值' };
    // Keeps the APW divisor above zero. With no unenhanced reading the comparison is false and the
    // calculation goes on.
    if (enhanced <= unenhanced) return { error: '增强 HU 应大于平扫 HU（净强化需>0）才能算 APW' };

    // For 40, 90 and 60 HU this is 30 / 50 = 60%. Without an unenhanced reading it is NaN, never
    // reaches the threshold, and its line is left out.
    const absolute = denoise(((enhanced - delayed) / (enhanced - unenhanced)) * 100);
    const relative = denoise(((enhanced - delayed) / enhanced) * 100);
    // Either criterion is enough and both limits are inclusive, so floating-point residue is
    // removed from the percentages first; a hair under 60 would otherwise fail.
    const washesOut = absolute >= 60 || relative >= 40;
    // False for a blank reading too, so the phaeochromocytoma caution also appears when there was
    // no unenhanced scan.
    const isLipidRich = unenhanced <= LIPID_RICH_HU;
    const [verdict, level] = washoutVerdict(unenhanced, enhanced, washesOut);
    return {
      primary: { label: '判读', value: verdict, unit: '' },
      level,
      lines: [
        ...lineIf(
          allNumbers(unenhanced),
          '绝对廓清 APW',
          `${fixed(absolute, 1)}%（阈值≥60%）= (增强−延迟)/(增强−平扫)`,
        ),
        line('相对廓清 RPW', `${fixed(relative, 1)}%（阈值≥40%）= (增强−延迟)/增强`),
        line(
          '廓清判读',
          washesOut ? '廓清达阈值（APW≥60% 或 RPW≥40%）' : '廓清未达阈值 → 不确定，需进一步检查（CSI-MRI 等）',
        ),
        unenhancedHint(unenhanced),
        ...cautionLineIf(!isLipidRich, '廓清不能排除，穿刺或手术前先查甲氧基肾上腺素类', '嗜铬细胞瘤'),
        line(
          '注意',
          '嗜铬细胞瘤（30–45%）与乏脂腺瘤的廓清可有重叠；增强 >120 HU 不应判为腺瘤；已知富血供原发肿瘤（RCC/HCC）时特异性下降；≥4 cm 或不均质的结节可靠性较低。',
        ),
        line('依据', 'Caoili 等，Radiology 2002；Blake 等，AJR 2006；ACR 白皮书 2017'),
      ],
      interpret: `廓清 CT 利用腺瘤快进快出的特点鉴别腺瘤与非腺瘤：APW=(增强−延迟)/(增强−平扫)×100，RPW=(增强−延迟)/增强×100。APW≥60% 或 RPW≥40% 提示腺瘤（含乏脂腺瘤）。阈值存在假阳性与假阴性（尤其是嗜铬细胞瘤与富血供转移瘤），须结合平扫密度、大小与病史判断。${FOR_PHYSICIANS}`,
    };
  },
  note: 'APW=(增强−延迟)/(增强−平扫)×100；RPW=(增强−延迟)/增强×100。阈值 APW≥60%、RPW≥40% 提示腺瘤，供执业医师参考。',
};

export const ADRENAL_NODULES: readonly ClinicalTool[] = [adrenalWashout];
