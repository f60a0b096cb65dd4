/*
 * Provides two calculators that estimate the risk that an adnexal mass is malignant. Each one
 * checks its answers first, returning an error object if they are incomplete, then computes an
 * index, compares it with a cut-off and builds the result. A last step adds a caution where a very
 * high CA-125 goes with a reassuring index. The calculators share the menopause choices but no
 * state, and their cut-offs are independent.
 */
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const MENOPAUSE = [
  ['pre', '绝经前'],
  ['post', '绝经后'],
] as const;

/** The points for each number of ultrasound features, and the factor after the menopause. */
const RMI_VERSIONS = {
  1: { ultrasound: { 0: 0, 1: 1, 2: 3 }, postmenopausal: 3 },
  2: { ultrasound: { 0: 1, 1: 1, 2: 4 }, postmenopausal: 4 },
};

/**
 * Properties written after the GUIDELINE_TOOL spread win over its own, so the order matters if one
 * is moved.
 */
const rmi: ClinicalTool = {
  key: 'rmi_adnexal',
  name: '附件肿块恶性风险指数（RMI）',
  short: 'RMI 恶性风险指数',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: 'RMI = 超声评分 U × 绝经状态 M × CA-125，截断 200 区分良恶性、决定是否转妇瘤。',
  ages: 'from14',
  inputs: [
    select('version', 'RMI 版本', [
      ['1', 'RMI 1（U=0/1/3，M=1/3）'],
      ['2', 'RMI 2（U=1/1/4，M=1/4）'],
    ]),
    select('features', '超声征象数（多房/实性/双侧/腹水/腹腔转移）', [
      ['0', '0 个'],
      ['1', '1 个'],
      ['2', '≥2 个'],
    ]),
    select('meno', '绝经状态', MENOPAUSE),
    number('ca125', '血清 CA-125', { unit: 'U/mL', placeholder: '如 80' }),
  ],
  compute(v) {
    const ca125 = num(v.ca125);
    // The negated comparison rejects NaN as well as negative numbers, which ca125 < 0 would let
    // through. Zero is accepted.
    if (!(ca125 >= 0)) return { error: '请填写 CA-125（U/mL）' };
    // An unanswered version counts as RMI 1.
    const version = v.version === '2' ? 2 : 1;
    // A score of 0 is valid in RMI 1, so the next check has to compare with undefined; a test for
    // a falsy score would refuse patients without ultrasound features.
    const ultrasoundScore = lookUp(RMI_VERSIONS[version].ultrasound, v.features);
    if (ultrasoundScore === undefined || !v.meno) return { error: '请选择超声征象数与绝经状态' };

    const menopauseWeight = v.meno === 'post' ? RMI_VERSIONS[version].postmenopausal : 1;
    // Two features after the menopause with CA-125 35 give 3 × 3 × 35 = 315 in RMI 1. The limit of
    // 200 is inclusive and is applied to this value before rounding to a whole number, so 199.6 is
    // displayed as 200 and still judged below the limit.
    const index = denoise(ultrasoundScore * menopauseWeight * ca125);
    const isRaised = index >= 200;
    const result: CalcSuccess = {
      primary: { label: 'RMI', value: String(round(index)), unit: '' },
      level: isRaised ? 'high' : 'info',
      lines: [
        line(
          'RMI 计算',
          `U=${ultrasoundScore} × M=${menopauseWeight} × CA-125=${ca125} = ${round(index)}（RMI ${version}）`,
        ),
        line(
          '判读',
          isRaised
            ? 'RMI ≥200：恶性风险升高 → 建议转妇科肿瘤专科评估、由妇瘤医师手术分期'
            : 'RMI <200：恶性风险较低 → 结合临床与影像（如 O-RADS）综合判断，必要时随访',
        ),
        line(
          '建议',
          '与影像 O-RADS 互补（RMI 侧重 CA-125、绝经状态与超声征象，O-RADS 侧重病灶形态），两者结合可改善术前良恶性鉴别',
        ),
        line(
          '说明',
          '5 项超声征象：多房、实性成分、双侧、腹水、腹腔内转移；以 200 为截断时，RMI 1 特异度较高，RMI 2 敏感度较高',
        ),
        line('依据', 'RMI（Jacobs 1990；RMI 2：Tingulstad 1996）'),
      ],
      interpret: `RMI = U × M × CA-125。RMI 1：超声征象 0/1/≥2 项时 U=0/1/3，绝经前/后 M=1/3；RMI 2：U=1/1/4，M=1/4。≥200 提示恶性风险升高，建议转妇科肿瘤专科；与 O-RADS 互补。${NOTICE_REFERENCE_ONLY}`,
    };
    // Only RMI 1 can score 0, since RMI 2 starts at 1. The product is then 0 whatever the CA-125
    // is, so 0 × 3 × 900 would look reassuring without this caution.
    return withCautions(result, {
      when: ultrasoundScore === 0 && ca125 >= 200,
      text: '无超声征象时 RMI 1 恒为 0，不反映 CA-125：其明显升高须另查原因',
    });
  },
  note: '依据 RMI（Jacobs 1990；RMI 2：Tingulstad 1996）；截断 200，与 O-RADS 互补，供执业医师参考。',
};

/**
 * The ROMA index in per cent from which the risk of ovarian cancer is high, before and after the menopause. Each
 * laboratory system has its own limits.
 */
const PLATFORMS = {
  roche: { name: 'Roche Elecsys', pre: 11.4, post: 29.9 },
  architect: { name: 'Abbott Architect', pre: 13.1, post: 27.7 },
};

/**
 * Takes the logarithm of both markers, so the caller must pass values above zero. HE4 70 and
 * CA-125 35 before the menopause give an index of about −1.67, hence 15.9%; after the menopause
 * they give about −1.07, hence 25.6%.
 */
function romaPercent(he4: number, ca125: number, isPremenopausal: boolean): number {
  const predictiveIndex = isPremenopausal
    ? -12 + 2.38 * Math.log(he4) + 0.0626 * Math.log(ca125)
    : -8.09 + 1.04 * Math.log(he4) + 0.732 * Math.log(ca125);
  // Equals e^PI / (1 + e^PI) × 100, but a huge index yields 100 here instead of infinity divided
  // by infinity, which is NaN.
  return 100 / (1 + Math.exp(-predictiveIndex));
}

const roma: ClinicalTool = {
  key: 'roma_index',
  name: '卵巢恶性风险算法（ROMA 指数）',
  short: 'ROMA 指数',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '结合 HE4、CA-125 与绝经状态计算 ROMA%，分流附件肿块上皮性卵巢癌高/低风险。',
  ages: 'from14',
  inputs: [
    number('he4', 'HE4', { unit: 'pmol/L', placeholder: '如 70' }),
    number('ca125', 'CA-125', { unit: 'U/mL', placeholder: '如 35' }),
    select('meno', '绝经状态', MENOPAUSE),
    select('platform', '检测平台（截断不同）', [
      ['roche', 'Roche Elecsys（11.4/29.9%）'],
      ['architect', 'Abbott Architect（13.1/27.7%）'],
    ]),
  ],
  compute(v) {
    const he4 = num(v.he4);
    const ca125 = num(v.ca125);
    // Has to come before the check for positive values: NaN <= 0 is false, so a blank field would
    // pass that one.
    if (!allNumbers(he4, ca125)) return { error: '请填写 HE4 与 CA-125' };
    if (he4 <= 0 || ca125 <= 0) return { error: 'HE4 与 CA-125 须为正值' };
    if (!v.meno) return { error: '请选择绝经状态' };

    const isPremenopausal = v.meno === 'pre';
    // Without a chosen platform the Architect limits apply, and the result names them in its
    // cut-off line.
    const platform = lookUp(PLATFORMS, v.platform) ?? PLATFORMS.architect;
    const cutOff = isPremenopausal ? platform.pre : platform.post;
    const percent = romaPercent(he4, ca125, isPremenopausal);
    // Uses the unrounded percentage, and reaching the cut-off is enough. At 15.9% before the
    // menopause the result is high against 13.1; at 25.6% afterwards it is low against Roche's
    // 29.9.
    const isHighRisk = percent >= cutOff;
    const result: CalcSuccess = {
      primary: { label: 'ROMA', value: `${fixed(percent, 1)}%`, unit: '' },
      level: isHighRisk ? 'high' : 'info',
      lines: [
        line('ROMA 值', `${fixed(percent, 1)}%（${isPremenopausal ? '绝经前' : '绝经后'}）`),
        line(
          '判读',
          isHighRisk
            ? `≥ 截断 ${cutOff}%：上皮性卵巢癌高风险 → 妇科肿瘤专科评估/由妇瘤医师手术`
            : `< 截断 ${cutOff}%：低风险（须结合临床与影像综合判断）`,
        ),
        line(
          '截断',
          `高风险截断：${platform.name} 绝经前 ${platform.pre}% / 绝经后 ${platform.post}%（随检测平台/试剂而异，须按本实验室所用平台）`,
        ),
        line(
          '说明',
          '绝经前 PI=−12+2.38×ln(HE4)+0.0626×ln(CA-125)；绝经后 PI=−8.09+1.04×ln(HE4)+0.732×ln(CA-125)；ROMA=e^PI/(1+e^PI)×100%。用于附件肿块术前分流，不用于人群筛查；与 RMI、O-RADS 互补',
        ),
        line('依据', 'Moore 等，Gynecol Oncol 2009；Am J Obstet Gynecol 2010'),
      ],
      interpret: `ROMA 将 HE4、CA-125 与绝经状态合成 logistic 概率，绝经前后的预测指数不同。高风险截断随平台而异（Roche 11.4/29.9%，Architect 13.1/27.7%）；达到或超过截断为高风险，应转专科评估。用于术前分流而非筛查，与 RMI、O-RADS 互补。${NOTICE_REFERENCE_ONLY}`,
    };
    // HE4 40 with CA-125 900 before the menopause gives just 5.8%, because CA-125 has the small
    // factor 0.0626 there. The caution keeps such a marked rise from being overlooked.
    return withCautions(result, {
      when: !isHighRisk && ca125 >= 200,
      text: 'CA-125 明显升高而 ROMA 低：结合影像另查原因',
    });
  },
  note: '依据 Moore 2009 ROMA 算法；HE4+CA-125+绝经状态分流附件肿块，截断随平台而异，供执业医师参考。',
};

export const ADNEXAL_MASS: readonly ClinicalTool[] = [rmi, roma];
