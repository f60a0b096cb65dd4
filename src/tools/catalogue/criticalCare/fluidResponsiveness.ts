/*
 * Builds four bedside calculators that estimate whether a patient's circulation would respond to
 * fluid. Three of them turn a largest and a smallest measurement into a percentage: they check the
 * pair, compute the swing, and pass the unrounded percentage to bandOf, which yields the level and
 * the cue text. PPV and SVV share the arithmetic in respiratoryVariation, while the vena cava tool
 * has two ratios of its own. The fourth takes a percentage the user already has and compares it,
 * through fluidTest, with the cut-off for the chosen method.
 */
import { GUIDELINE_TOOL, number, select, visibleIf } from '#/tools/kit/fields';
import { NOTICE_DOSES_HIDDEN, NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { type Band, bandOf, cautionLineIf, line, lineIf } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Limits for the share of the largest diameter that is lost during spontaneous breathing. `above`
 * excludes the limit itself: 50% is still intermediate, and 40% already falls into the last band.
 * The bands run from high to low, and the one from -Infinity takes whatever is left.
 */
const IVC_BREATHING: readonly Band[] = [
  {
    above: 50,
    level: 'warn',
    text: '>50% with small IVC — higher collapsibility / possible fluid responsiveness cue (spontaneous breathing)',
  },
  { above: 40, level: 'info', text: '≈40–50% — intermediate collapsibility' },
  { from: -Infinity, level: 'ok', text: 'Lower collapsibility — less supportive of volume responsiveness alone' },
];

/**
 * Ranges for ventilated patients, with their meaning. They judge by how many per cent the inferior vena cava (IVC)
 * widens from its smallest diameter. For other patients, the percentage refers to the largest diameter.
 */
const IVC_VENTILATED: readonly Band[] = [
  {
    above: 18,
    level: 'warn',
    text: '>≈18% — higher distensibility cue (possible fluid responsiveness on controlled ventilation; thresholds vary)',
  },
  { from: -Infinity, level: 'ok', text: 'Lower distensibility cue — context-dependent; not sole guide' },
];

/**
 * The main figure is the collapsibility in both breathing modes. The mode changes the band and
 * decides whether the distensibility line can appear.
 */
const ivcCollapsibility: ClinicalTool = {
  key: 'ivc_ci',
  name: '下腔静脉塌陷指数（IVC-CI）',
  short: 'IVC-CI',
  icon: '📡',
  category: '重症',
  desc: 'IVC-CI = (Dmax−Dmin)/Dmax×100% — 床旁超声容量反应性辅助（自主呼吸）。',
  inputs: [
    number('dmax', 'IVC 最大径', { unit: 'mm', placeholder: 'e.g. 20' }),
    number('dmin', 'IVC 最小径', { unit: 'mm', placeholder: 'e.g. 12' }),
    select('mode', 'Breathing context', [
      ['sb', 'Spontaneous breathing'],
      ['mv', 'Positive-pressure ventilated'],
    ]),
  ],
  compute(v) {
    const widest = num(v.dmax);
    const narrowest = num(v.dmin);
    // The condition is negated as a whole so that NaN fails it too. Dmin may be 0, which is a vein
    // that collapses completely, but Dmax may not, because the collapse is divided by it.
    if (!(widest > 0 && narrowest >= 0)) return { error: 'Enter Dmax and Dmin (mm; Dmax > 0).' };
    if (narrowest > widest) return { error: 'Dmin should be ≤ Dmax.' };

    const collapse = ((widest - narrowest) / widest) * 100;
    // Dividing by Dmin gives the larger figure: 20 and 16.5 mm are a collapse of 17.5% but a
    // distension of 21.2%. With Dmin 0 and a positive Dmax this becomes Infinity rather than an
    // exception. It still lands in the top ventilated band, and the allNumbers check below keeps
    // it out of the printed lines.
    const distension = ((widest - narrowest) / narrowest) * 100;
    const isVentilated = v.mode === 'mv';
    // An unanswered mode counts as spontaneous breathing. Each table must get its own ratio: 20
    // and 12 mm are a distension of 66.7%, which warns under ventilation, but a collapse of 40%,
    // which is the lowest band in spontaneous breathing.
    const { level, text } = isVentilated ? bandOf(distension, IVC_VENTILATED) : bandOf(collapse, IVC_BREATHING);

    return {
      primary: { label: 'IVC-CI', value: fixed(collapse, 0), unit: '%' },
      level,
      lines: [
        line('ΔD / Dmax', `${fixed(widest - narrowest, 1)} / ${fixed(widest, 1)} mm`),
        line('Dmax', `${fixed(widest, 1)} mm`),
        ...lineIf(isVentilated && allNumbers(distension), '扩张指数 (Dmax−Dmin)/Dmin', `${fixed(distension, 0)}%`),
        line('Cue', text),
      ],
      interpret:
        'IVC-CI = (Dmax − Dmin) / Dmax × 100%. In spontaneous breathing a high collapsibility with a small IVC is the classic volume-responsiveness cue. Under controlled ventilation the distensibility index, which divides by Dmin and so reads higher, has other thresholds. Confounders: image quality, intra-abdominal pressure, right-ventricular failure, spontaneous efforts. Not a stand-alone fluid prescription.',
    };
  },
  note: `Bedside IVC collapsibility teaching index. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/** Returns the mean, the change over one breath, and this change in per cent of the mean. */
function respiratoryVariation(highest: number, lowest: number) {
  // The mean is the midpoint of the two extremes, not an average over all beats. Both callers have
  // already refused values of 0 or less, so the division below is defined. Example: 48 and 36 give
  // a mean of 42, a change of 12 and 28.6%.
  const mean = (highest + lowest) / 2;
  const change = highest - lowest;
  return { mean, swing: change, percent: (change / mean) * 100 };
}

const ppv: ClinicalTool = {
  key: 'ppv',
  name: '脉压变异度（PPV）',
  short: 'PPV',
  icon: '📈',
  category: '重症',
  desc: 'PPV = (PPmax−PPmin)/PPmean×100% — 控制通气下动态容量反应性指标。',
  inputs: [
    number('ppmax', 'PPmax', { unit: 'mmHg', placeholder: 'e.g. 48' }),
    number('ppmin', 'PPmin', { unit: 'mmHg', placeholder: 'e.g. 36' }),
  ],
  compute(v) {
    const highest = num(v.ppmax);
    const lowest = num(v.ppmin);
    // Both pressures must be above 0, and NaN fails here as well. Equal pressures pass and give
    // 0.0%.
    if (!(highest > 0 && lowest > 0)) return { error: 'Enter PPmax and PPmin (mmHg).' };
    if (lowest > highest) return { error: 'PPmin should be ≤ PPmax.' };

    const { mean, swing, percent } = respiratoryVariation(highest, lowest);
    // The gray zone includes both its ends: 53.25 and 46.75 give 13.0% and stay at info, and 9% is
    // info too. The band is chosen before rounding, so 13.04% would warn although it prints as
    // 13.0.
    const { level, text } = bandOf(percent, [
      { above: 13, level: 'warn', text: '>≈13% — higher PPV band (fluid-responsiveness cue if applicability met)' },
      { from: 9, level: 'info', text: '≈9–13% — gray zone; use other dynamic tests' },
      { from: -Infinity, level: 'ok', text: '<≈9% — lower PPV band (less suggestive of volume responsiveness)' },
    ]);

    return {
      primary: { label: 'PPV', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [line('PPmean', `${fixed(mean, 1)} mmHg`), line('ΔPP', `${fixed(swing, 1)} mmHg`), line('Cue', text)],
      interpret:
        'PPV = (PPmax − PPmin) / PPmean × 100%. Valid under controlled mechanical ventilation (often with VT ≥8 mL/kg), in sinus rhythm, with a closed chest, no major spontaneous effort, and no severe right-ventricular failure or high intra-abdominal pressure. About 9–13% is a gray zone; when unsure, pair it with passive leg raising or a fluid challenge. Not a stand-alone fluid order.',
    };
  },
  note: `Standard arterial pulse-pressure variation teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const svv: ClinicalTool = {
  key: 'svv',
  name: '每搏量变异度（SVV）',
  short: 'SVV',
  icon: '📉',
  category: '重症',
  desc: 'SVV = (SVmax−SVmin)/SVmean×100% — 控制通气下动态容量反应性指标。',
  inputs: [
    number('svmax', 'SVmax', { unit: 'mL', placeholder: 'e.g. 80' }),
    number('svmin', 'SVmin', { unit: 'mL', placeholder: 'e.g. 60' }),
  ],
  // Follows the same steps as PPV, with volumes in place of pressures. The limits of 9 and 13 are
  // a separate copy, so changing them here leaves ppv as it was.
  compute(v) {
    const highest = num(v.svmax);
    const lowest = num(v.svmin);
    // Unlike Dmin of the vena cava, a smallest value of 0 is refused here.
    if (!(highest > 0 && lowest > 0)) return { error: 'Enter SVmax and SVmin (mL).' };
    if (lowest > highest) return { error: 'SVmin should be ≤ SVmax.' };

    const { mean, swing, percent } = respiratoryVariation(highest, lowest);
    const { level, text } = bandOf(percent, [
      { above: 13, level: 'warn', text: '>≈13% — higher SVV band (fluid-responsiveness cue if applicability met)' },
      { from: 9, level: 'info', text: '≈9–13% — gray zone; corroborate with PLR/PPV' },
      { from: -Infinity, level: 'ok', text: '<≈9% — lower SVV band' },
    ]);

    return {
      primary: { label: 'SVV', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [line('SVmean', `${fixed(mean, 1)} mL`), line('ΔSV', `${fixed(swing, 1)} mL`), line('Cue', text)],
      interpret:
        'SVV = (SVmax − SVmin) / SVmean × 100%. Valid under controlled ventilation with an adequate tidal volume, in sinus rhythm, with a closed chest and no major spontaneous effort or severe right-ventricular failure. Device algorithms differ, and the gray zone overlaps that of PPV. Not a stand-alone fluid order.',
    };
  },
  note: `Standard stroke-volume variation teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Fixed answer for PPV or SVV when the conditions for them are not met. It gives no verdict on
 * fluid and does not repeat the entered percentage. The same object is returned each time, so code
 * that receives it must not alter it.
 */
const VARIATION_UNRELIABLE: CalcSuccess = {
  primary: { label: 'PPV/SVV', value: '不可靠', unit: '' },
  level: 'info',
  lines: [
    line('判定', 'PPV/SVV 仅在机械通气、窦性心律、无自主触发、无严重右心衰或腹内高压时可靠；当前不满足适用条件'),
    line('建议', '改用被动抬腿（PLR）或容量负荷试验（直接测每搏量或心输出量的变化），二者在自主呼吸或心律失常时仍有效'),
    line('依据', '动态指标优于静态（CVP 预测差）；PPV/SVV 适用条件'),
  ],
  interpret: `PPV/SVV 依赖通气与心律条件；条件不满足时，以被动抬腿或容量负荷试验代替。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
};

/**
 * Compares the percentage with the cut-off for the method and words the finding. The two direct
 * tests include their limit, so 10 is a response and 9.9 is not. PPV/SVV has to exceed its limit,
 * so 13 is not a response and 13.1 is. A method other than `plr` or `bolus` falls through to the
 * PPV/SVV rule, so a new option in the select needs its own branch.
 */
function fluidTest(method: string, percent: number): { isResponsive: boolean; finding: string } {
  if (method === 'plr')
    return { isResponsive: percent >= 10, finding: `被动抬腿致每搏量/心输出量增幅 ${percent}%（阈值 ≥10%）` };
  if (method === 'bolus')
    return { isResponsive: percent >= 10, finding: `容量负荷（250–500mL）后每搏量增幅 ${percent}%（阈值 ≥10%）` };
  return { isResponsive: percent > 13, finding: `PPV/SVV ${percent}%` };
}

const fluidResponsiveness: ClinicalTool = {
  key: 'fluid_responsiveness',
  name: '容量反应性评估',
  short: '容量反应性',
  icon: '💧',
  ...GUIDELINE_TOOL,
  desc: '用动态指标（被动抬腿/容量负荷试验/PPV·SVV）判断是否有容量反应性，指导补液决策。',
  inputs: [
    select('method', '评估方法', [
      ['plr', '被动抬腿（PLR，测 SV/CO 变化）'],
      ['bolus', '容量负荷试验（250–500mL，测 SV 变化）'],
      ['ppv_svv', 'PPV / SVV（脉压/每搏量变异）'],
    ]),
    number('val', '数值（PLR/负荷为 SV或CO 增幅%；PPV/SVV 为变异%）', {
      unit: '%',
      placeholder: '如 12',
      belowZero: true,
    }),
    select(
      'cond',
      'PPV/SVV 适用条件（机械通气Vt、窦律、无自主呼吸、无右心衰/腹高压）',
      [
        ['yes', '满足（或非 PPV/SVV 法）'],
        ['no', '不满足'],
      ],
      visibleIf('method', 'ppv_svv'),
    ),
  ],
  // The order of the checks decides which message appears: a missing number is reported first,
  // even if the conditions are marked as unmet. Negative numbers are accepted, since stroke volume
  // can also fall during a test, and they count as no response.
  compute(v) {
    const percent = num(v.val);
    if (!allNumbers(percent)) return { error: '请填写数值（%）' };
    if (!v.method) return { error: '请选择评估方法' };
    // The condition matters for PPV/SVV alone, and its field depends on that method. A `no` that
    // is still set while another method is chosen must not block leg raising or a fluid bolus,
    // hence the test of both values.
    if (v.method === 'ppv_svv' && v.cond === 'no') return VARIATION_UNRELIABLE;

    const { isResponsive, finding } = fluidTest(v.method, percent);

    // A response is reported as info, not as a warning, and the text still asks for signs of poor
    // perfusion before fluid is given. If the PPV/SVV condition was left blank, the verdict
    // stands, but a caution line is placed before it.
    return {
      primary: { label: '容量反应性', value: isResponsive ? '有反应性' : '无反应性', unit: '' },
      level: isResponsive ? 'info' : 'ok',
      lines: [
        ...cautionLineIf(v.method === 'ppv_svv' && !v.cond, '自主呼吸、心律失常或小潮气量时 PPV/SVV 不可靠'),
        line(
          '判定',
          `${finding} → ${isResponsive ? '有容量反应性（补液可能增加心输出量）' : '无容量反应性（继续补液获益小，谨防容量过负荷）'}`,
        ),
        line(
          '处理方向',
          isResponsive
            ? '有低灌注证据（乳酸升高、少尿、毛细血管再充盈延长）时谨慎补液并复评；转为无反应或灌注改善即停止扩容'
            : '停止/限制扩容；改用血管活性药维持 MAP、或正性肌力药改善心输出量；查找低灌注其他原因',
        ),
        line(
          '说明',
          '动态指标优于静态指标（CVP 或单次压力值预测差）。PLR 与容量负荷试验直接测 SV/CO 变化，自主呼吸与心律失常时仍有效；PPV/SVV 要求机械通气、窦性心律、无自主呼吸、无右心衰或腹内高压。仅在有低灌注征象时才据此补液',
        ),
        line('依据', '动态容量反应性指标（PLR/PPV/SVV）；SSC 复苏理念'),
      ],
      interpret: `被动抬腿或容量负荷后每搏量/心输出量增加 ≥10%，或满足适用条件时 PPV/SVV 升高，提示有容量反应性，补液可能增加心输出量；否则继续补液获益小且有过负荷风险。动态指标优于静态的 CVP；补液还须有低灌注征象。${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSES_HIDDEN}`,
    };
  },
  note: '依据动态容量反应性指标；PLR/负荷 SV≥10% 或 PPV/SVV 为有反应性，须结合低灌注指征，供执业医师参考。',
};

export const FLUID_RESPONSIVENESS: readonly ClinicalTool[] = [ivcCollapsibility, ppv, svv, fluidResponsiveness];
