/*
 * Calculates from CT densities how much a lesion enhances in each phase and how much of that it
 * loses again. `compute` keeps the phases that can be calculated, takes the densest as the peak
 * and hands both to `washoutLines`, which compares the peak with the last phase entered. The
 * lesion site leaves these numbers alone: a renal mass also gets a verdict that sets the level,
 * and an adrenal nodule gets a pointer to another tool.
 */
import { forPhysicians, type TextPair, type TextPicker, type VerdictBand } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, measure, optionalMeasure } from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { percent, ratio } from '#/tools/imaging/numbers';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, shortestText, signedText } from '#/tools/kit/round';
import type { ClinicalTool, ResultLine } from '#/tools/types';

/**
 * Must stay in order of time. The last phase entered is taken as the end of the washout, and the
 * earliest wins if two phases are equally dense.
 */
const PHASES: readonly { key: string; name: TextPair }[] = [
  { key: 'art', name: ['动脉期', 'Arterial phase'] },
  { key: 'pv', name: ['门脉期', 'Portal venous phase'] },
  { key: 'del', name: ['延迟期', 'Delayed phase'] },
];

/**
 * `hu` is the measured density, and `net` is what remains of it after subtracting the unenhanced
 * density.
 */
type Phase = { name: TextPair; hu: number; net: number };

/**
 * Each `from` is the lowest net enhancement of its band, so exactly 20 HU already enhances. The
 * last band has no lower limit because the net can be negative, as when a phase measures less than
 * the unenhanced scan.
 */
const RENAL_ENHANCEMENT: readonly VerdictBand[] = [
  { from: 20, level: 'warn', text: ['强化（≥20 HU）', 'Enhancing (≥20 HU)'] },
  { from: 10, level: 'info', text: ['可疑强化（10–19 HU）', 'Equivocal (10–19 HU)'] },
  { from: -Infinity, level: 'ok', text: ['无强化（<10 HU）', 'Non-enhancing (<10 HU)'] },
];

/**
 * Starts with a semicolon because it is joined directly to the verdict text. It follows the
 * verdict in every band, not only in the equivocal one.
 */
const PSEUDOENHANCEMENT: TextPair = [
  '；10–19 HU 可能为假性强化，建议 MRI 或超声造影进一步评估。',
  '; 10–19 HU may be pseudoenhancement, so assess further with MRI or contrast-enhanced ultrasound.',
];

const ADRENAL_POINTER: TextPair = [
  '肾上腺廓清请用「肾上腺结节廓清率」工具判读：按平扫、60–70 s 门脉期与 15 分钟延迟期方案，以 APW ≥60%、RPW ≥40% 为界。',
  'Read adrenal washout in the adrenal washout tool: unenhanced, 60–70 s portal venous and 15-minute delayed scans, with APW ≥60% and RPW ≥40%.',
];

/**
 * Describes how the density develops after the peak. With 35 HU unenhanced and 120, 95 and 60 HU
 * after contrast, the fall is 60 HU: absolute washout is 60 / 85 = 70.6% and relative washout is
 * 60 / 120 = 50.0%. `peak` must be an element of `phases` itself and not a copy, because it is
 * recognised by identity.
 */
function washoutLines(phases: readonly Phase[], peak: Phase, t: TextPicker): ResultLine[] {
  const pattern = t('强化模式', 'Enhancement pattern');
  const last = phases.at(-1);
  // No later phase exists to show a washout if the peak is the last one. A single phase also ends
  // here but gets no line, because one value shows no pattern.
  if (!last || last === peak)
    return lineIf(
      phases.length > 1,
      pattern,
      t('渐进 / 延迟强化（峰值在最后一期）', 'Progressive / delayed enhancement (peak in the last phase)'),
    );
  // Without a positive net there is no enhancement to lose, and the absolute washout would divide
  // by zero or by a negative number. With 40 HU unenhanced and 35, 38 and 36 HU after it, the peak
  // net is -2 HU and no washout is shown.
  if (peak.net <= 0) return [];
  // Can't be negative, because the peak is the highest phase. It is zero if the last phase equals
  // an earlier peak, such as 45 and 45 HU, and that case gets the persistent pattern below.
  const fallHu = peak.hu - last.hu;
  const absolute = percent(ratio(fallHu, peak.net));
  const relative = percent(ratio(fallHu, peak.hu));
  return [
    line(
      t('廓清（峰值→最后一期）', 'Washout (peak → last phase)'),
      t(`绝对 ${absolute}，相对 ${relative}`, `absolute ${absolute}, relative ${relative}`),
    ),
    line(
      pattern,
      fallHu > 0
        ? t('早期强化伴廓清（「快进快出」）', 'Early enhancement with washout')
        : t('持续或渐进强化', 'Persistent or progressive enhancement'),
    ),
  ];
}

export const enhancementWashout: ImagingToolSpec = {
  key: 'enhancement_washout',
  icon: '📈',
  name: ['多期相强化幅度与廓清计算（CT HU）', 'Multiphase Enhancement & Washout (CT HU)'],
  short: ['强化与廓清', 'Enhancement & Washout'],
  desc: [
    '平扫、动脉期、门脉期、延迟期 HU → 各期净强化、峰值期、绝对 / 相对廓清率；肾脏肿块按 Bosniak 2019 的 ≥20 HU 判定强化。',
    'Unenhanced, arterial, portal venous and delayed HU give the net enhancement per phase, the peak phase and absolute and relative washout; renal masses enhance from 20 HU, by Bosniak 2019.',
  ],
  inputs: form(
    measure('pre', ['平扫 HU', 'Unenhanced HU'], { unit: 'HU', ph: examplePlaceholder(35) }),
    optionalMeasure('art', ['动脉期 HU（可空）', 'Arterial HU'], 'HU', examplePlaceholder(120)),
    optionalMeasure('pv', ['门脉 / 实质期 HU（可空）', 'Portal venous / parenchymal HU'], 'HU', examplePlaceholder(95)),
    optionalMeasure('del', ['延迟期 HU（可空）', 'Delayed HU'], 'HU', examplePlaceholder(60)),
    choose(
      'ctx',
      ['病灶部位', 'Lesion site'],
      [
        ['generic', '通用', 'General'],
        ['renal', '肾脏肿块', 'Renal mass'],
        ['adrenal', '肾上腺结节', 'Adrenal nodule'],
      ],
    ),
  ),
  compute(v, t) {
    // A phase stays only if its net is a number, which needs both its own value and the unenhanced
    // one. Without the unenhanced value all phases drop out, so the one error below covers both
    // gaps. `denoise` removes the floating-point error: 32.3 − 12.3 comes out just under 20 and
    // would miss the renal limit.
    const phases = PHASES.map(({ key, name }) => ({
      name,
      hu: num(v[key]),
      net: denoise(num(v[key]) - num(v.pre)),
    })).filter(({ net }) => allNumbers(net));
    if (phases.length === 0)
      return {
        error: t('请填写平扫 HU 与至少一个增强期 HU', 'Enter the unenhanced HU and at least one contrast phase'),
      };

    // Comparing densities gives the same peak as comparing nets, because the same unenhanced value
    // is subtracted from each. The list isn't empty here, which `reduce` needs without an initial
    // value.
    const peak = phases.reduce((highest, phase) => (phase.hu > highest.hu ? phase : highest));
    // Stays undefined for the other sites, which then have no verdict line and the neutral level
    // 'info'.
    const renal = v.ctx === 'renal' ? bandOf(peak.net, RENAL_ENHANCEMENT) : undefined;
    return {
      primary: { label: t('最大净强化', 'Peak net enhancement'), value: signedText(peak.net, 0), unit: 'HU' },
      level: renal?.level ?? 'info',
      lines: [
        ...phases.map(({ name, hu, net }) =>
          line(t(name), `${shortestText(hu)} HU（${t('净强化', 'net')} ${signedText(net, 0)} HU）`),
        ),
        line(
          t('峰值期', 'Peak phase'),
          `${t(peak.name)}，${t('最大净强化', 'peak net enhancement')} ${fixed(peak.net, 0)} HU`,
        ),
        ...washoutLines(phases, peak, t),
        ...(renal ? [line(t('肾肿块强化判定', 'Renal mass enhancement'), t(renal.text) + t(PSEUDOENHANCEMENT))] : []),
        ...lineIf(v.ctx === 'adrenal', t('肾上腺', 'Adrenal'), t(ADRENAL_POINTER)),
      ],
      interpret: t(
        forPhysicians(
          '净强化 = 增强后 HU − 平扫 HU；绝对廓清 =（峰值 − 最后一期）/（峰值 − 平扫）× 100%；相对廓清 =（峰值 − 最后一期）/ 峰值 × 100%。各期 ROI 应放在病灶同一实性部分，避开坏死与钙化。',
          'Net enhancement = post-contrast HU − unenhanced HU; absolute washout = (peak − last) / (peak − unenhanced) × 100%; relative washout = (peak − last) / peak × 100%. Place every ROI on the same solid part of the lesion, away from necrosis and calcification.',
        ),
      ),
    };
  },
  note: [
    '肾肿块强化阈值依据 Bosniak 2019（Radiology 2019）。',
    'Renal enhancement thresholds per Bosniak 2019 (Radiology 2019).',
  ],
};

export const CONTRAST_ENHANCEMENT: readonly ClinicalTool[] = [imagingTool(enhancementWashout)];
