/*
 * Calculates body surface, ideal weight, body mass index, waist-to-hip ratio, roundness and
 * relative fat mass from a few body measurements. Each `compute` turns its text fields into
 * numbers, returns an error object if they are missing or give an impossible result, and otherwise
 * builds the value, level and lines to show. The graded measures are compared with their limits
 * before they are rounded for display, so a displayed number can look as if it had reached a limit
 * that it missed. The codes for sex differ between the tools, so each comparison must match the
 * field of its own tool.
 */
import { bodyMassIndex } from '#/tools/kit/bodyMassIndex';
import { bodySurfaceArea } from '#/tools/kit/bodySurface';
import { number, SEX, SEX_LOWER_CASE, scoredAnswers, select } from '#/tools/kit/fields';
import { adultsOnlyCaution, BELOW_IDEAL_WEIGHT, devineWeight, OPTIONAL_AGE } from '#/tools/kit/idealWeight';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { leadingInteger, num } from '#/tools/kit/read';
import { type Band, bandOf, cautionLineIf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, round, roundThenPad } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const bsa: ClinicalTool = {
  key: 'bsa',
  name: '体表面积 BSA',
  short: '体表面积',
  icon: '📐',
  group: '肾功能与给药',
  desc: '按身高体重计算体表面积（Mosteller 与 DuBois 两式），用于化疗等剂量计算。',
  ages: 'all',
  inputs: [
    number('height', '身高', { unit: 'cm', param: 'height' }),
    number('weight', '体重', { unit: 'kg', param: 'weight' }),
  ],
  compute(v) {
    const height = num(v.height);
    const weight = num(v.weight);
    // Both values must be above 0. NaN fails these comparisons too, so a blank field gets the same
    // message.
    if (!(height > 0 && weight > 0)) return { error: '请填写身高和体重' };

    // The DuBois formula takes height in cm and weight in kg, as the fields supply them. It is a
    // second opinion beside the main value: 170 cm and 70 kg give 1.81 m² here and 1.82 m² by
    // Mosteller.
    const duBois = 0.007184 * height ** 0.725 * weight ** 0.425;

    return {
      primary: { label: '体表面积（Mosteller）', value: round(bodySurfaceArea(height, weight), 2), unit: 'm²' },
      level: 'info',
      lines: [line('DuBois 公式', `${round(duBois, 2)} m²`)],
      interpret: 'Mosteller 式简便常用，DuBois 式为经典式，两者通常接近。 具体给药按方案规定。',
    };
  },
  note: '供执业医师参考；剂量计算以治疗方案为准。',
};

const ibw: ClinicalTool = {
  key: 'ibw',
  name: '理想体重 / 校正体重',
  short: '理想体重',
  icon: '⚖️',
  group: '肾功能与给药',
  desc: 'Devine 公式估算理想体重(IBW)与校正体重(AdjBW)，用于药物剂量计算。',
  inputs: [
    number('height', '身高', { unit: 'cm', param: 'height' }),
    SEX,
    number('weight', '实际体重（算校正体重用，选填）', { unit: 'kg', param: 'weight', optional: true }),
    OPTIONAL_AGE,
  ],
  compute(v) {
    const height = num(v.height);
    const weight = num(v.weight);
    // Sex has to be checked here, because the next step just asks whether it is `F` and would
    // treat a missing answer as male. The weight is optional and is not checked.
    if (!(height > 0 && v.sex)) return { error: '请填写身高并选择性别' };

    const ideal = devineWeight(height, v.sex === 'F');
    // The Devine line falls by 2.3 kg for each inch below 60 and reaches negative values at small
    // heights. A woman of 100 cm is 39.4 inches tall, which gives 45.5 − 47.4, or about −1.9 kg.
    if (!(ideal > 0)) return { error: '请填写身高并选择性别：Devine 公式不适用于所填身高（cm）' };

    // This adds 40 % of the gap between actual and ideal weight: 90 kg against 52.4 kg gives 67.4
    // kg. Without a weight the result is NaN, so the line below that shows it depends on `weight >
    // 0`.
    const adjusted = ideal + 0.4 * (weight - ideal);

    // The adjusted weight is shown for a light patient too, where it lies below the ideal weight:
    // 45 kg against 70.5 kg gives 60.3 kg. The caution about low weight then follows it.
    return {
      primary: { label: '理想体重 IBW', value: round(ideal, 1), unit: 'kg' },
      level: 'info',
      lines: [
        ...adultsOnlyCaution(height, v),
        ...lineIf(weight > 0, '校正体重 AdjBW', `${round(adjusted, 1)} kg`),
        ...cautionLineIf(weight > 0 && weight < denoise(ideal), BELOW_IDEAL_WEIGHT),
      ],
      interpret:
        'Devine 公式：男 50 + 2.3×(身高英寸−60)，女 45.5 + 2.3×(身高英寸−60)。校正体重 AdjBW = IBW + 0.4×(实际−IBW)，肥胖患者部分药物按 IBW 或 AdjBW 给药。仅供给药剂量参考，具体依药品说明书。',
    };
  },
  note: '供执业医师参考；仅用于药物剂量估算，不作体重管理建议。',
};

const bmi: ClinicalTool = {
  key: 'bmi',
  name: 'BMI 体质指数与分级',
  short: 'BMI',
  icon: '⚖️',
  group: '一般评估',
  desc: '计算体质指数并给出 WHO 与中国标准分级。',
  ages: 'adults',
  inputs: [
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 70' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 175' }),
  ],
  compute(v) {
    const weight = num(v.wt);
    const height = num(v.ht);
    if (!(weight > 0 && height > 0)) return { error: '请填写体重与身高' };

    const index = bodyMassIndex(weight, height);
    // The bands run from the highest limit down and include their lower limit, so exactly 24 is
    // overweight and exactly 28 is obese. The last one starts at −Infinity, so a low index still
    // finds a band.
    const china = bandOf(index, [
      { from: 28, level: 'warn', text: '肥胖' },
      { from: 24, level: 'info', text: '超重' },
      { from: 18.5, level: 'ok', text: '正常' },
      { from: -Infinity, level: 'info', text: '偏瘦' },
    ]);
    // These bands have no level, since they supply just a text. An index of 28 is obese by the
    // Chinese standard but overweight by this one.
    const who = bandOf(index, [
      { from: 30, text: '肥胖' },
      { from: 25, text: '超重' },
      { from: 18.5, text: '正常' },
      { from: -Infinity, text: '偏瘦' },
    ]);

    // The colour of the result follows the Chinese standard alone. Underweight and overweight both
    // give `info`, and obesity gives `warn`.
    return {
      primary: { label: 'BMI', value: round(index, 1), unit: 'kg/m²' },
      level: china.level,
      lines: [
        line('中国标准', `${china.text}（超重≥24，肥胖≥28）`),
        line('WHO 标准', `${who.text}（超重≥25，肥胖≥30）`),
      ],
      interpret:
        'BMI = 体重(kg) / 身高(m)²。中国成人切点：<18.5 偏瘦、18.5–23.9 正常、24–27.9 超重、≥28 肥胖。BMI 不反映体脂分布与肌肉量，运动员、孕妇、老年人、水肿者解读需谨慎，可结合腰围评估中心性肥胖。',
    };
  },
  note: '供执业医师参考；BMI 不反映体脂分布，需结合腰围等。',
};

const whr: ClinicalTool = {
  key: 'whr',
  name: '腰臀比 (WHR)',
  short: '腰臀比',
  icon: '📏',
  group: '一般评估',
  desc: '腰围/臀围比值，反映中心性肥胖，与心血管代谢风险相关（独立于 BMI）。',
  inputs: [
    number('waist', '腰围', { unit: 'cm', placeholder: '如 90' }),
    number('hip', '臀围', { unit: 'cm', placeholder: '如 100' }),
    SEX_LOWER_CASE,
  ],
  compute(v) {
    const waist = num(v.waist);
    const hip = num(v.hip);
    // Without this check for sex, an unanswered field would take the male limit below.
    if (!(waist > 0 && hip > 0 && v.sex)) return { error: '请填写腰围、臀围与性别' };

    const ratio = denoise(waist / hip);
    // The limit and the word for the sex are chosen together, so the line in the result names the
    // limit that was really applied.
    const [limit, sex] = v.sex === 'f' ? [0.85, '女'] : [0.9, '男'];

    // The small tolerance lets a ratio that is meant to equal the limit count as reaching it
    // despite floating-point error. It does not cover rounding for display: 89.9 / 100 is shown as
    // 0.90 but stays `ok` for a man, as 0.899 is below 0.9.
    return {
      primary: { label: '腰臀比', value: roundThenPad(ratio, 2), unit: '' },
      level: ratio >= limit - 1e-9 ? 'warn' : 'ok',
      lines: [line('常被归于 WHO 的界值', `≥ ${roundThenPad(limit, 2)} (${sex})`)],
      interpret:
        '常被归于 WHO 的界值（WHO 2008 专家咨询报告表 A1）：男 ≥0.90、女 ≥0.85 提示代谢并发症风险显著升高；报告指出亚洲人群界值可能更低（例：女 0.80）。宜与腰围、BMI 联合判断。',
    };
  },
  note: '供参考；腰围取髂嵴上缘与肋下缘中点水平、臀围取最大处。',
};

/**
 * A value takes the highest band that it reaches, with the lower limit included. For a height of
 * 170 cm, waists of 70, 90 and 110 cm give 1.85, 3.93 and 6.54, one in each band.
 */
const ROUNDNESS_BANDS: readonly Band[] = [
  { from: 5.46, level: 'high', text: 'Higher BRI band — greater roundness / central adiposity cue' },
  { from: 3.41, level: 'warn', text: 'Mid BRI band — interpret with metabolic risk' },
  { from: -Infinity, level: 'ok', text: 'Lower BRI band vs many adult reference distributions' },
];

const bri: ClinicalTool = {
  key: 'bri',
  name: '身体圆润指数（BRI）',
  short: 'BRI',
  icon: '📏',
  group: '营养',
  desc: 'BRI：用腰围与身高估计身体圆润度，辅助中心性肥胖评估。',
  inputs: [
    number('waist', '腰围', { unit: 'cm', placeholder: 'e.g. 90' }),
    number('ht', '身高', { unit: 'cm', placeholder: 'e.g. 170' }),
  ],
  compute(v) {
    const waist = num(v.waist);
    const height = num(v.ht);
    if (!(waist > 0 && height > 0)) return { error: '请输入腰围（cm）与身高（cm）。' };
    // The waist is treated as a circle, so dividing by 2π gives its radius, which is compared with
    // half the height. The units cancel out, so cm works although the published formula is stated
    // in metres, as long as both lengths use the same unit.
    const ratio = (waist / (2 * Math.PI)) ** 2 / (0.5 * height) ** 2;
    // With a waist of 90 cm and a height of 170 cm the ratio is 0.0284, the root is 0.9857 and the
    // index is 3.93.
    const index = 364.2 - 365.5 * Math.sqrt(1 - ratio);
    // A ratio above 1 has already made the root NaN, and a ratio of exactly 1 is caught by the
    // first condition. The second one refuses very small waists, since the index falls below 0
    // when the waist is under about 45 cm at a height of 170 cm. This also catches a waist typed
    // in metres beside a height in cm.
    if (!(ratio < 1 && index > 0)) return { error: '输入导致非物理几何 — 请检查腰围/身高。' };
    const { level, text } = bandOf(index, ROUNDNESS_BANDS);
    return {
      primary: { label: 'BRI', value: fixed(index, 2), unit: '' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'BRI = 364.2 − 365.5 × √(1 − (WC/2π)² / (0.5×H)²), with waist and height in meters. It is an adjunct to BMI and waist circumference for central adiposity; population cutoffs vary. Read it with metabolic laboratory results and local obesity pathways.',
    };
  },
  note: `Body Roundness Index. ${ONLY_PHYSICIANS}`,
};

/**
 * The limits differ by sex, so the same value can be graded differently: 28.9 is in the lowest
 * band for women but in the highest for men. The keys must match the choice made in `compute`.
 */
const FAT_MASS_BANDS: Record<'women' | 'men', Band[]> = {
  women: [
    { from: 35, level: 'high', text: 'Women: RFM ≥35 — higher adiposity teaching band' },
    { from: 30, level: 'warn', text: 'Women: RFM 30–34.9 — intermediate' },
    { from: -Infinity, level: 'ok', text: 'Women: RFM <30 — lower adiposity teaching band' },
  ],
  men: [
    { from: 26, level: 'high', text: 'Men: RFM ≥26 — higher adiposity teaching band' },
    { from: 22, level: 'warn', text: 'Men: RFM 22–25.9 — intermediate' },
    { from: -Infinity, level: 'ok', text: 'Men: RFM <22 — lower adiposity teaching band' },
  ],
};

const rfm: ClinicalTool = {
  key: 'rfm',
  name: '相对脂肪量（RFM）',
  short: 'RFM',
  icon: '📏',
  category: '内分泌',
  desc: 'RFM = 64 − 20 ×（身高/腰围）+ 12 × 性别（女性计 1）。',
  inputs: [
    select('sex', 'Sex', scoredAnswers('Male (0)', ['1', 'Female (+12)'])),
    number('height', 'Height', { unit: 'cm', param: 'height', placeholder: 'e.g. 170' }),
    number('waist', 'Waist circumference', { unit: 'cm', placeholder: 'e.g. 90' }),
  ],
  compute(v) {
    // The answer's code is itself the number in the formula, 0 for men and 1 for women, so
    // changing the codes would change the result.
    const sex = leadingInteger(v.sex);
    const height = num(v.height);
    const waist = num(v.waist);
    // A height of 170 cm and a waist of 90 cm give a quotient of 1.889, so a woman gets 64 − 37.8
    // + 12 = 38.2. A waist of 0 makes the quotient infinite, but the check that follows refuses
    // it.
    const fatMass = 64 - 20 * (height / waist) + 12 * sex;
    // Sex has no condition of its own. If it is missing, the sum is not a number above 0, and the
    // last condition fails. That condition also refuses a height of more than 3.2 waists for a
    // man, or 3.8 for a woman.
    if (!(height > 0 && waist > 0 && fatMass > 0)) return { error: 'Enter sex, height >0, and waist >0 (same units).' };

    const { level, text } = bandOf(fatMass, FAT_MASS_BANDS[sex === 1 ? 'women' : 'men']);
    // `fixed` keeps the last zero, so a man of 190 cm with a waist of 100 cm sees 26.0, the first
    // value of the highest band for men.
    return {
      primary: { label: 'RFM', value: fixed(fatMass, 1), unit: '%' },
      level,
      lines: [line('Height/waist', fixed(height / waist, 3)), line('Cue', text)],
      interpret:
        'RFM = 64 − (20 × height/waist) + (12 × sex), with sex 0 for men and 1 for women and both lengths in the same unit. The teaching adiposity bands approximate DXA per-cent-fat thresholds and are not diagnostic cut-offs for metabolic disease. Measure the waist at the iliac crest or by the WHO protocol. Not on its own an order for GLP-1 therapy or bariatric surgery.',
    };
  },
  note: `Relative fat mass (RFM) anthropometric estimate. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const BODY_SIZE: readonly ClinicalTool[] = [bsa, ibw, bmi, whr, bri, rfm];
