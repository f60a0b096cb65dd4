/*
 * Defines three obstetric calculators: fetal weight from four lengths in cm, gestational age and
 * weight from up to four lengths in mm, and a severity band for the width of the lateral
 * ventricle. Each `compute` reads the raw form values, refuses missing or implausible ones with an
 * `error`, and only then calculates and builds the display text. The regression formulas live in
 * `hadlock` and expect cm, so the mm tool converts first and marks a missing length as NaN. That
 * tool also compares the abdomen with the other measurements and ultrasound with clinical age, and
 * either gap can raise its level to `warn`.
 */
import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { bandOf, cautionLine, line, lineOrCaution } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLine } from '#/tools/types';
import { compositeAge, fetalWeight, fourParameterWeight, type Measurements, singleAges } from './hadlock';

const efwHadlock: ClinicalTool = {
  key: 'efw_hadlock',
  name: '胎儿体重估算（Hadlock）',
  short: 'EFW',
  icon: '👶',
  group: '产科与新生儿',
  desc: 'Hadlock 四参数公式由超声生物测量(BPD/HC/AC/FL)估算胎儿体重。',
  inputs: [
    number('bpd', '双顶径 BPD', { unit: 'cm', placeholder: '如 9.0' }),
    number('hc', '头围 HC', { unit: 'cm', placeholder: '如 32.0' }),
    number('ac', '腹围 AC', { unit: 'cm', placeholder: '如 30.0' }),
    number('fl', '股骨长 FL', { unit: 'cm', placeholder: '如 6.5' }),
  ],
  compute(v) {
    const bpd = num(v.bpd);
    const hc = num(v.hc);
    const ac = num(v.ac);
    const fl = num(v.fl);
    if (!(bpd > 0 && hc > 0 && ac > 0 && fl > 0)) return { error: '请填写 BPD、HC、AC、FL（均用 cm）' };
    // These limits catch mm typed as cm: a head circumference of 320 is refused, while exactly 60
    // still passes.
    if (ac > 60 || hc > 60 || bpd > 15 || fl > 12) return { error: '数值偏大，请确认单位为厘米(cm)而非毫米' };

    const grams = fourParameterWeight({ bpd, hc, ac, fl });

    return {
      primary: { label: '估计胎儿体重', value: round(grams), unit: 'g' },
      level: 'info',
      lines: [line('±1 SD（7.5%）区间', `${round(grams * 0.925)} ~ ${round(grams * 1.075)} g`)],
      interpret:
        '采用 Hadlock（1985）四参数公式（BPD+HC+AC+FL，单位 cm），原文报告 1 SD 为 7.5%。胎儿过大或过小、羊水过少及孕周极端时误差增大。SGA/LGA 应对照相应孕周的生长百分位判断，不能只看绝对体重。⚠️ 请确认各测量值的单位为厘米。',
    };
  },
  note: '供执业医师参考；单位须为 cm；不替代生长曲线百分位评估。',
};

/**
 * Rounds to whole days before splitting, so the day part stays between 0 and 6. 29.99 weeks become
 * 210 days and print as 30 weeks 0 days, not 29 weeks 7 days.
 */
function weeksAndDays(weeks: number): string {
  const days = round(weeks * 7);
  return `${Math.floor(days / 7)}周${days % 7}天`;
}

/** Returns a warning if the abdomen fits a fetus at least two weeks older or younger than the head and femur do. */
function asymmetryWarning(cm: Measurements): string | undefined {
  const ages = singleAges(cm);
  const abdomen = ages.find(({ name }) => name === 'AC');
  // Compares by reference, so this keeps whichever of BPD, HC and FL were measured. With no such
  // measurement, or without AC, there is nothing to compare.
  const bones = ages.filter(age => age !== abdomen);
  if (!abdomen || bones.length === 0) return undefined;

  // Positive when the abdomen is behind. AC 20 cm and FL 5.5 cm give 24.64 and 29.02 weeks, a lag
  // of about 4.4. `denoise` comes before the comparisons because floating-point subtraction can
  // land just beside the limit of 2.
  const lag = denoise(bones.reduce((sum, { weeks }) => sum + weeks, 0) / bones.length - abdomen.weeks);
  if (lag >= 2)
    return `AC 对应孕周较头/股骨落后约 ${round(lag, 1)} 周 → 警惕不对称型生长受限（胎盘功能不全），建议脐/MCA 多普勒+系列生长评估`;
  if (lag <= -2)
    return `AC 对应孕周较头/股骨超前约 ${round(-lag, 1)} 周 → 警惕巨大儿/糖尿病母亲胎儿，建议核母血糖与系列评估`;
  return undefined;
}

/**
 * `difference` is ultrasound minus clinical age in weeks. The sign is taken before rounding, so
 * -0.004 shows as 0 without a plus. The limit of 2 is repeated in `fetalBiometry.compute`, and the
 * two must change together or the text will contradict the level.
 */
function clinicalAgeLines(difference: number): ResultLine[] {
  const isDiscordant = Math.abs(difference) >= 2;
  return [
    lineOrCaution(isDiscordant, '超声综合 − 临床孕周', `${difference >= 0 ? '+' : ''}${round(difference, 1)} 周`),
    line(
      '提示',
      isDiscordant
        ? '差值≥2 周：若已有确定孕周（早孕 CRL），勿据此改孕周；警惕生长受限（尤 AC 落后）或巨大儿，建议对照孕周生长曲线、系列测量与多普勒综合评估'
        : '超声综合孕周与临床孕周基本相符',
    ),
  ];
}

const FILL_IN_BIOMETRY = '请至少填写一项生物测量（BPD/HC/AC/FL，单位 mm）';

const fetalBiometry: ClinicalTool = {
  key: 'fetal_biometry',
  name: '胎儿生物测量·胎龄关系（Hadlock）',
  short: '生物测量估孕周',
  icon: '📏',
  group: '产科与新生儿',
  desc: '由 BPD/HC/AC/FL（mm）按 Hadlock 1984 估算各参数对应孕周与超声综合孕周，附 Hadlock 1985 估计胎儿体重；可与临床孕周比对、提示生长偏差。',
  inputs: [
    number('bpd', '双顶径 BPD', { unit: 'mm', placeholder: '如 80' }),
    number('hc', '头围 HC', { unit: 'mm', placeholder: '如 290' }),
    number('ac', '腹围 AC', { unit: 'mm', placeholder: '如 260' }),
    number('fl', '股骨长 FL', { unit: 'mm', placeholder: '如 55' }),
    number('ga', '临床孕周（可选，按末次月经/早孕CRL）', { unit: '周', param: 'ga', placeholder: '如 28' }),
  ],
  compute(v) {
    // Zero and negative entries become NaN as well. A plain 0 would count as a real measurement:
    // the BPD formula would turn it into 9.54 weeks.
    const centimetres = (mm: string | undefined) => (num(mm) > 0 ? num(mm) / 10 : Number.NaN);
    const cm = { bpd: centimetres(v.bpd), hc: centimetres(v.hc), ac: centimetres(v.ac), fl: centimetres(v.fl) };
    const ages = singleAges(cm);
    if (ages.length === 0) return { error: FILL_IN_BIOMETRY };
    // Comparisons with NaN are false, so missing measurements pass. A BPD of 8, typed in cm,
    // becomes 0.8 here and is refused.
    if (cm.bpd < 1.2 || cm.hc < 6 || cm.ac < 5.5 || cm.fl < 0.6)
      return { error: '数值偏小，请确认单位为毫米(mm)而非厘米(cm)' };

    const weight = fetalWeight(cm);
    // Very large entries can drive the weight formulas to nearly 0 or to Infinity. An AC of 100 cm
    // with an FL of 50 cm gives an exponent of -3.725, far below 1 g. An undefined weight is fine
    // and just drops the weight line.
    if (weight && !(weight.grams >= 1 && Number.isFinite(weight.grams))) return { error: FILL_IN_BIOMETRY };

    // The mean inside `compositeAge` divides by the number of measurements, so this relies on the
    // check for empty `ages` above.
    const { weeks, method } = compositeAge(cm);
    const asymmetry = asymmetryWarning(cm);
    const clinicalAge = num(v.ga);
    // Means something only if a clinical age was given, so each use of it is guarded by
    // `clinicalAge > 0`.
    const difference = denoise(weeks - clinicalAge);
    const isDiscordant = clinicalAge > 0 && Math.abs(difference) >= 2;

    return {
      primary: { label: '超声综合孕周', value: weeksAndDays(weeks), unit: `（${method}）` },
      level: asymmetry || isDiscordant ? 'warn' : 'info',
      lines: [
        ...(weight ? [line('估计胎儿体重 EFW', `${round(weight.grams)} g（1 SD 约 7.5%，${weight.formula}）`)] : []),
        ...ages.map(age => line(`${age.name} 对应孕周`, weeksAndDays(age.weeks))),
        ...(asymmetry ? [cautionLine(asymmetry, '不对称提示')] : []),
        ...(clinicalAge > 0 ? clinicalAgeLines(difference) : []),
      ],
      interpret:
        '孕周方程取自 Hadlock 1984，输入的 mm 已换算为 cm。四参数公式在 12–42 周的标准差约 1 周（1984 年原文为 1.02 周）。孕晚期仅凭生物测量推算孕周的准确性下降，已确定的孕周（早孕 CRL 或可靠的末次月经）一般不因晚期测量而更改。体重采用 Hadlock 1985 回归式，原文 1 SD 为 7.5%。本工具给出的是均值估计而非百分位，生长异常（SGA、FGR、LGA）须对照孕周专用生长曲线（如 INTERGROWTH-21st 或 Hadlock 百分位），结合系列测量与多普勒判断。',
    };
  },
  note: '供执业医师参考；输入单位为毫米(mm)；既定孕周一般不因孕晚期生物测量更改；生长异常需结合生长曲线、系列测量与临床。',
};

const fetalMeasureRef: ClinicalTool = {
  key: 'fetal_measure_ref',
  name: '胎儿测量值参照（超声/MRI）',
  short: '测量值参照',
  icon: '📐',
  group: '产科与新生儿',
  desc: '输入孕周与侧脑室房部宽度(mm)，按 SMFM 2018 分档：<10 mm 为正常范围，≥10 mm 为脑室扩张（10–12 mm 轻度、13–15 mm 中度、>15 mm 重度）。其他胎儿生物测量的参照值、z 分与百分位本页暂不提供。',
  inputs: [
    number('ga', '孕周', { unit: '周', param: 'ga', placeholder: '如 28' }),
    number('gad', '孕周·天（可选 0–6）', { unit: '天', placeholder: '如 3' }),
    number('val', '侧脑室房部宽度 Vp', { unit: 'mm', unitCheck: 'nodule', placeholder: '如 8' }),
  ],
  compute(v) {
    const weeks = num(v.ga);
    const days = num(v.gad);
    const width = num(v.val);
    if (!(weeks > 0)) return { error: '请填写孕周(周)' };
    if (!(width > 0)) return { error: '请填写侧脑室房部宽度(mm)' };

    // Days are added as sevenths, so 9 weeks and 7 days make 10 and just pass the lower limit.
    const age = denoise(days > 0 ? weeks + days / 7 : weeks);
    if (age < 10 || age > 42) return { error: '孕周超出 10–42 周，请核对' };
    if (width > 40) return { error: '实测值超出可能范围，请核对单位(mm)与测量切面' };

    // `above` excludes its limit and `from` includes it: 15 mm is moderate, 15.1 mm severe. The
    // bands leave no gaps, so 12.5 mm is mild.
    const { level, text } = bandOf(width, [
      { above: 15, level: 'high', text: '脑室扩张·重度 (>15 mm)' },
      { from: 13, level: 'high', text: '脑室扩张·中度 (13–15 mm)' },
      { from: 10, level: 'warn', text: '脑室扩张·轻度 (10–12 mm)' },
      { from: -Infinity, level: 'ok', text: '正常范围 (<10 mm)' },
    ]);

    return {
      primary: { label: '侧脑室房部 Vp', value: text, unit: '' },
      level,
      lines: [line('分档（SMFM 2018）', '<10 mm 正常范围；≥10 mm 脑室扩张：10–12 轻度、13–15 中度、>15 mm 重度')],
      interpret:
        '分档依据 SMFM 2018（PMID 29705191）：侧脑室房部 ≥10 mm 为脑室扩张，10–12 mm 轻度、13–15 mm 中度、>15 mm 重度。本页只给出测值所属分档，不作诊断；测量切面与质控会影响结果。',
    };
  },
  note: '供执业医师参考；输入单位毫米(mm)。本页仅提供侧脑室房部分档（SMFM 2018）；其他胎儿测量请使用孕周专用生长曲线（如 INTERGROWTH-21st 或本院标准）。',
};

export const FETAL_MEASUREMENTS: readonly ClinicalTool[] = [efwHadlock, fetalBiometry, fetalMeasureRef];
