/*
 * Turns two MRI signals, or a value typed in directly, into an ADC or a T2/T2* and reads it
 * against thresholds for the chosen tissue. Both compute methods take the typed value first, fall
 * back to a two-point formula built on logDecay, and return an error unless the result is above
 * zero. Unusable signals are therefore not tested field by field but end in a value that fails
 * this one check. The ADC is then graded by organ, while T2* goes through tissueReading, which
 * converts it to 1.5 T before grading iron.
 */
import { forPhysicians, type TextPair, type TextPicker, type VerdictBand } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, optionalMeasure } from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { ratio } from '#/tools/imaging/numbers';
import { lookUp, num } from '#/tools/kit/read';
import { bandOf, line, lineIf, lineOrCaution } from '#/tools/kit/result';
import { fixed, shortestText } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

type Measured = { value: number; method: string };

/**
 * Returns undefined for a blank, zero or negative entry, which lets the callers' ?? go on to the
 * signals. A typed 0 therefore counts as not filled in.
 */
function asEntered(text: string | undefined, t: TextPicker): Measured | undefined {
  return num(text) > 0 ? { value: num(text), method: t('直接录入', 'as entered') } : undefined;
}

/**
 * Gives ln(S1/S2) for both tools, which must name their signal fields s1 and s2. A signal that
 * doesn't fall gives NaN. Without this, b-values entered in reverse would pass: ln(300/400) and
 * 50−800 are both negative, and their quotient would be a plausible ADC of 0.38.
 */
function logDecay({ s1, s2 }: ToolValues): number {
  const fall = ratio(num(s1), num(s2));
  return fall > 1 ? Math.log(fall) : Number.NaN;
}

const ADC_UNIT = '×10⁻³ mm²/s';

/**
 * A blank low b-value counts as 0. The b-values are in s/mm², so the factor 1000 brings the
 * quotient to the unit in ADC_UNIT: ln(820/310) = 0.973, times 1000, divided by 800 gives 1.216.
 * The method text carries the b-values used, here ln(S0/S800)/(800−0).
 */
function adcFromSignals(v: ToolValues): Measured {
  const lowB = num(v.b1) || 0;
  const highB = num(v.b2);
  const [b1, b2] = [lowB, highB].map(shortestText);
  return { value: ratio(logDecay(v) * 1000, highB - lowB), method: `ln(S${b1}/S${b2})/(${b2}−${b1})` };
}

const byEye = (zh: string, en: string): TextPair => [
  `${zh}（PI-RADS 评分仍以目测为准）`,
  `${en} (PI-RADS is still scored visually)`,
];

/**
 * Keyed by the organ answers of the form, with limits in 10⁻³ mm²/s, so 0.75 stands for 750 µm²/s.
 * A from limit belongs to its own band: in the brain 0.61 is high and 0.62 is info. The answer
 * "other" has no entry, so it gets the level info and no reading line.
 */
const ADC_BY_ORGAN: Record<string, readonly VerdictBand[]> = {
  prostate: [
    {
      from: 0,
      level: 'warn',
      text: byEye(
        '<750 µm²/s：与临床显著癌相关性强',
        '<750 µm²/s: correlates strongly with clinically significant cancer',
      ),
    },
    { from: 0.75, level: 'warn', text: byEye('750–900 µm²/s：可疑区间', '750–900 µm²/s: suspicious range') },
    {
      from: 0.9,
      level: 'ok',
      text: byEye('>900 µm²/s：显著癌可能性较低', '>900 µm²/s: significant cancer is less likely'),
    },
  ],
  breast: [
    {
      from: 0,
      level: 'warn',
      text: [
        '<1.30：提示恶性可能增高（EUSOBI 参考阈值）',
        '<1.30: malignancy is more likely (EUSOBI reference threshold)',
      ],
    },
    { from: 1.3, level: 'ok', text: ['≥1.30：良性可能性较高', '≥1.30: more likely benign'] },
  ],
  brain: [
    {
      from: 0,
      level: 'high',
      text: [
        '<620 µm²/s：符合缺血核心（自动灌注软件常用阈值）',
        '<620 µm²/s: consistent with ischemic core (the usual threshold of automated perfusion software)',
      ],
    },
    {
      from: 0.62,
      level: 'info',
      text: ['≥620 µm²/s：未达缺血核心阈值', '≥620 µm²/s: does not meet the ischemic core threshold'],
    },
  ],
};

export const adcCalc: ImagingToolSpec = {
  key: 'adc_calc',
  icon: '🧲',
  name: ['DWI / ADC 计算与参考值（含 rADC）', 'DWI / ADC Calculator & Reference Values (with rADC)'],
  short: ['ADC 计算', 'ADC Calculator'],
  desc: [
    '两个 b 值的信号强度 → ADC（单指数模型）；或直接填 ADC；可填参照组织算 rADC，并按前列腺、乳腺、脑梗死给出文献参考阈值。',
    'The signal at two b-values gives the ADC (mono-exponential model), or enter the ADC itself; a reference tissue gives rADC, and published thresholds are shown for prostate, breast and cerebral infarct.',
  ],
  inputs: form(
    optionalMeasure('b1', ['低 b 值', 'Low b-value'], 's/mm²', ['如 0 或 50', 'e.g. 0 or 50']),
    optionalMeasure('s1', ['低 b 值信号强度', 'Signal at the low b-value'], '', examplePlaceholder(820)),
    optionalMeasure('b2', ['高 b 值', 'High b-value'], 's/mm²', examplePlaceholder(800)),
    optionalMeasure('s2', ['高 b 值信号强度', 'Signal at the high b-value'], '', examplePlaceholder(310)),
    optionalMeasure('adc', ['或直接填病灶 ADC', 'Or the lesion ADC itself'], ADC_UNIT, examplePlaceholder(0.85)),
    optionalMeasure('ref', ['参照组织 ADC（算 rADC，可空）', 'Reference tissue ADC (for rADC)'], ADC_UNIT),
    choose(
      'organ',
      ['部位', 'Site'],
      [
        ['other', '其他 / 通用', 'Other / general'],
        ['prostate', '前列腺', 'Prostate'],
        ['breast', '乳腺', 'Breast'],
        ['brain', '脑（急性缺血）', 'Brain (acute ischemia)'],
      ],
    ),
  ),
  // A typed ADC wins even when the signals are filled in: adc=0.85 beside signals worth 1.216
  // gives 0.850.
  compute(v, t) {
    const { value: adc, method } = asEntered(v.adc, t) ?? adcFromSignals(v);
    // Written as a negation so that NaN is refused too; adc <= 0 would let it through.
    if (!(adc > 0))
      return {
        error: t('请填写两个 b 值及信号，或直接填 ADC', 'Enter two b-values with their signals, or the ADC itself'),
      };

    // The reference tissue is optional. The rADC line requires it to be above zero, so a blank or
    // zero reference gives no ratio.
    const reference = num(v.ref);
    const bands = lookUp(ADC_BY_ORGAN, v.organ);
    const cue = bands && bandOf(adc, bands);
    return {
      primary: { label: 'ADC', value: fixed(adc, 3), unit: ADC_UNIT },
      level: cue?.level ?? 'info',
      lines: [
        line('ADC', `${fixed(adc, 3)} ${ADC_UNIT} = ${fixed(adc * 1000, 0)} µm²/s（${method}）`),
        ...lineIf(reference > 0, 'rADC', fixed(adc / reference, 2) + t('（病灶/参照）', ' (lesion/reference)')),
        ...(cue ? [lineOrCaution(cue.level === 'warn', t('参考判读', 'Reference reading'), t(cue.text))] : []),
        line(
          t('注意', 'Caution'),
          t(
            'ADC 受 b 值组合、场强、设备厂商与 ROI 放置影响，阈值应在本院设备上验证。',
            'ADC depends on the b-value pair, field strength, vendor and ROI placement; validate thresholds on the local scanners.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          '单指数模型：ADC = ln(S低 / S高) ÷ (b高 − b低)。文献阈值：前列腺 ADC 低于 750–900 µm²/s 与临床显著癌相关（PI-RADS v2.1）；乳腺参考阈值约 1.30×10⁻³ mm²/s（EUSOBI 2020 共识）；脑缺血核心常用 ADC <620 µm²/s。',
          'Mono-exponential model: ADC = ln(S low / S high) ÷ (b high − b low). Published thresholds: in the prostate an ADC below 750–900 µm²/s correlates with clinically significant cancer (PI-RADS v2.1); in the breast about 1.30×10⁻³ mm²/s (EUSOBI 2020 consensus); ischemic core commonly ADC <620 µm²/s.',
        ),
      ),
    };
  },
  note: [
    'PI-RADS v2.1（Eur Urol 2019）；EUSOBI 乳腺 DWI 共识（Eur Radiol 2020）；缺血核心 ADC <620 µm²/s（DEFUSE 2 试验与自动灌注软件）。',
    'PI-RADS v2.1 (Eur Urol 2019); EUSOBI breast DWI consensus (Eur Radiol 2020); ischemic core ADC <620 µm²/s (DEFUSE 2 trial and automated perfusion software).',
  ],
};

/** Grades of the liver iron, in mg per gram of dry weight. */
const LIVER_IRON: readonly VerdictBand[] = [
  { from: 0, level: 'ok', text: ['正常（<1.8）', 'normal (<1.8)'] },
  { from: 1.8, level: 'info', text: ['轻度（1.8–7）', 'mild (1.8–7)'] },
  { from: 7, level: 'warn', text: ['中度（7–15）', 'moderate (7–15)'] },
  { above: 15, level: 'high', text: ['重度（>15）', 'severe (>15)'] },
];

/**
 * Here the low end is the grave one, the reverse of LIVER_IRON, because iron shortens T2*. The
 * limits are milliseconds at 1.5 T. The top band begins above 20, so exactly 20 is still warn,
 * while exactly 10 has already left the severe band.
 */
const MYOCARDIAL_IRON: readonly VerdictBand[] = [
  {
    from: 0,
    level: 'high',
    text: ['<10 ms：重度心肌铁沉积，心衰风险高', '<10 ms: severe myocardial iron, high risk of heart failure'],
  },
  { from: 10, level: 'warn', text: ['10–20 ms：轻中度心肌铁沉积', '10–20 ms: mild to moderate myocardial iron'] },
  { above: 20, level: 'ok', text: ['>20 ms：无明显心肌铁沉积', '>20 ms: no significant myocardial iron'] },
];

/**
 * Builds the part of the result that depends on the tissue; compute puts its own lines in front of
 * these. The tissue also decides the headline: LIC for the liver, otherwise T2 as measured,
 * without conversion.
 */
function tissueReading(t2: number, v: ToolValues, t: TextPicker): Pick<CalcSuccess, 'primary' | 'level' | 'lines'> {
  // Both formulas are for 1.5 T. At 3 T, T2* is only about half as long.
  const isAt3T = v.field === '3';
  // Grading uses this value, not the measured one. A heart reading of 8 ms at 3 T counts as 16 ms
  // and is warn; taken as it stands it would be high.
  const equivalent = isAt3T ? t2 * 2 : t2;
  if (v.tissue === 'liver') {
    // T2* is in ms, so 1000 / equivalent is R2* per second. For 4.72 ms at 1.5 T that is 211.7,
    // and 0.0254 × 211.7 + 0.202 gives 5.6 mg/g, which is mild.
    const lic = 0.0254 * (1000 / equivalent) + 0.202;
    const { level, text } = bandOf(lic, LIVER_IRON);
    const conversion = isAt3T
      ? t('（3T 按 R2* 约减半换算到 1.5T，近似）', ' (R2* at 3 T roughly halved to its 1.5 T value)')
      : '';
    return {
      primary: { label: 'LIC', value: fixed(lic, 1), unit: 'mg/g' },
      level,
      lines: [
        line(
          t('肝铁浓度 LIC', 'Liver iron concentration (LIC)'),
          `${fixed(lic, 1)} mg Fe/g ${t('干重', 'dry weight')} — ${t(text)}${conversion}`,
        ),
      ],
    };
  }
  const primary = { label: 'T2 / T2*', value: fixed(t2, 1), unit: 'ms' };
  if (v.tissue === 'heart') {
    const { level, text } = bandOf(equivalent, MYOCARDIAL_IRON);
    const conversion = isAt3T
      ? t(
          '（3T 值约为 1.5T 的一半，已近似换算）',
          ' (values at 3 T are about half those at 1.5 T; converted approximately)',
        )
      : '';
    return {
      primary,
      level,
      lines: [
        lineOrCaution(
          level === 'high',
          t('心肌 T2*（1.5T 当量）', 'Myocardial T2* (1.5 T equivalent)'),
          `${fixed(equivalent, 1)} ms — ${t(text)}${conversion}`,
        ),
      ],
    };
  }
  // Reached for "other" and for an unset tissue. No threshold applies here, so the level stays
  // info.
  const advice = t(
    '软骨 T2 与心肌 T2 mapping 的正常值随序列与设备而异，应与本院正常值比较（SCMR 2020 建议建立本地参考范围）。',
    'Normal values of cartilage T2 and myocardial T2 mapping depend on sequence and scanner; compare with the site’s own (SCMR 2020 recommends local reference ranges).',
  );
  return { primary, level: 'info', lines: [line(t('参考', 'Reference'), advice)] };
}

export const t2Relaxometry: ImagingToolSpec = {
  key: 't2_relaxometry',
  icon: '🧲',
  name: [
    'T2 / T2* 弛豫计算与铁负荷（肝 LIC、心肌 T2*）',
    'T2 / T2* Relaxometry & Iron Load (Liver LIC, Myocardial T2*)',
  ],
  short: ['T2/T2* 与铁负荷', 'T2/T2* & Iron'],
  desc: [
    '两个回波时间的信号 → T2 或 T2*（单指数）与 R2*；肝脏按 Wood 公式换算肝铁浓度 LIC，心肌 T2* 按 <10 / 10–20 / >20 ms 分级。',
    'The signal at two echo times gives T2 or T2* (mono-exponential) and R2*; the liver iron concentration follows by the Wood formula, and myocardial T2* is graded by <10 / 10–20 / >20 ms.',
  ],
  inputs: form(
    optionalMeasure('te1', 'TE1', 'ms', examplePlaceholder(1.2)),
    optionalMeasure('s1', ['TE1 信号', 'Signal at TE1'], '', examplePlaceholder(900)),
    optionalMeasure('te2', 'TE2', 'ms', examplePlaceholder(4.8)),
    optionalMeasure('s2', ['TE2 信号', 'Signal at TE2'], '', examplePlaceholder(420)),
    optionalMeasure('t2', ['或直接填 T2 / T2*', 'Or T2 / T2* itself'], 'ms'),
    choose(
      'tissue',
      ['组织', 'Tissue'],
      [
        ['liver', '肝脏（T2*，铁负荷）', 'Liver (T2*, iron load)'],
        ['heart', '心肌（T2*，铁负荷）', 'Myocardium (T2*, iron load)'],
        ['other', '其他（软骨、心肌 T2 mapping 等）', 'Other (cartilage, myocardial T2 mapping etc.)'],
      ],
    ),
    choose(
      'field',
      ['场强', 'Field strength'],
      [
        ['1.5', '1.5 T'],
        ['3', '3 T'],
      ],
    ),
  ),
  compute(v, t) {
    // TE1 has no default, unlike the low b-value: leaving it blank ends in the error below. The
    // quotient is time over decay, the other way up from the ADC, so 3.6 / ln(900/420) gives 4.72
    // ms.
    const { value: t2, method } = asEntered(v.t2, t) ?? {
      value: ratio(num(v.te2) - num(v.te1), logDecay(v)),
      method: '(TE2−TE1)/ln(S1/S2)',
    };
    if (!(t2 > 0))
      return {
        error: t(
          '请填写两个回波的 TE 与信号（S1>S2），或直接填 T2/T2*',
          'Enter the TE and signal of two echoes (S1>S2), or T2/T2* itself',
        ),
      };

    const reading = tissueReading(t2, v, t);
    // The lines property has to follow the spread, as it replaces reading.lines and then takes
    // them in behind its own. R2* is that of the measured T2, so at 3 T it is not the number used
    // for LIC.
    return {
      ...reading,
      lines: [
        line('T2 / T2*', `${fixed(t2, 2)} ms（${method}）`),
        line('R2 / R2*', `${fixed(1000 / t2, 1)} s⁻¹`),
        ...reading.lines,
      ],
      interpret: t(
        forPhysicians(
          '两点法：T2 = (TE2 − TE1) ÷ ln(S1/S2)，R2* = 1000 ÷ T2*。LIC = 0.0254 × R2* + 0.202（1.5T 标定）。心肌 T2* <10 ms 为重度铁沉积，10–20 ms 为轻中度，>20 ms 为正常。多回波拟合更准确，本工具用于快速核对。',
          'Two echoes: T2 = (TE2 − TE1) ÷ ln(S1/S2), R2* = 1000 ÷ T2*. LIC = 0.0254 × R2* + 0.202 (calibrated at 1.5 T). Myocardial T2* <10 ms is severe, 10–20 ms mild to moderate, >20 ms normal. Multi-echo fitting is more accurate; this tool serves quick checks.',
        ),
      ),
    };
  },
  note: [
    '肝 R2* 与铁浓度标定（Blood 2005）；心肌 T2*（Eur Heart J 2001）；3T 换算为近似。',
    'Liver R2*-to-iron calibration (Blood 2005); myocardial T2* (Eur Heart J 2001); 3 T conversion is approximate.',
  ],
};

export const QUANTITATIVE_MRI: readonly ClinicalTool[] = [imagingTool(adcCalc), imagingTool(t2Relaxometry)];
