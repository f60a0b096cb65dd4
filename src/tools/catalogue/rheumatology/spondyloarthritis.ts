/*
 * Defines four spondyloarthritis tools: two classifications and two numeric indices. The
 * classifications check that the form is complete, then the entry condition, then the arms, and
 * return at the first step that settles the result. The indices pass typed answers through
 * `rating`, which turns a value out of range into NaN; the NaN runs through the arithmetic to one
 * check after the sum. They choose the band from the rounded number, so the number and the band on
 * display agree.
 */
import { items, NO_YES, number, numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allAnswered, allNumbers, countYes, entireNumber, isAnyMissing, isYes } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, round, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';
import { rating } from './ratings';

const asasAxial: ClinicalTool = {
  key: 'asas_axial',
  name: 'ASAS 中轴 SpA 分类标准',
  short: 'ASAS axSpA',
  icon: '🦴',
  group: '风湿免疫',
  desc: 'ASAS 中轴脊柱关节炎分类（影像臂或 HLA-B27 临床臂）。',
  inputs: [
    select('entry', '入门：腰痛 ≥3 个月且起病年龄 <45 岁', numberedAnswers(['否', '是（必需）'])),
    select('imaging', '影像学骶髂关节炎（ASAS MRI 或明确放射学）', NO_YES),
    select('b27', 'HLA-B27 阳性', numberedAnswers(['否 / 未知', '是'])),
    number(
      'feat',
      'SpA 特征数（炎性腰痛、关节炎、足跟附着点炎、葡萄膜炎、指炎、银屑病、IBD、NSAIDs 反应、SpA 家族史、HLA-B27、CRP 升高）',
      { placeholder: '计数 0–11' },
    ),
  ],
  compute(v) {
    // The feature count must be filled in even when the entry answer is no, so every verdict rests
    // on a complete form.
    if (!allAnswered(asasAxial.inputs, v) || isAnyMissing(v.feat)) return { error: '请完成全部 ASAS 中轴项目。' };
    const verdict = (value: string) => ({ label: 'ASAS axSpA', value, unit: '' });
    // The entry condition comes before the range check of the count. Without it the arms have no
    // meaning, so neither is evaluated.
    if (!isYes(v.entry))
      return {
        primary: verdict('Entry not met'),
        level: 'info',
        lines: [line('Entry', 'Needs back pain ≥3 mo + onset <45 y')],
        interpret: 'Do not apply ASAS axial SpA classification without entry criteria.',
      };
    const features = entireNumber(v.feat);
    // The range is negated as a whole so that NaN is refused too: each comparison with NaN is
    // false, and separate tests for below 0 or above 11 would let it pass.
    if (!(features >= 0 && features <= 11)) return { error: '请输入 SpA 特征数 0–11。' };
    const imagingArm = isYes(v.imaging) && features >= 1;
    // The count includes HLA-B27 itself, so the limit is 3 and not 2. HLA-B27 with a count of 2
    // means only one other feature and does not meet this arm.
    const clinicalArm = isYes(v.b27) && features >= 3;
    // The extra caution is limited to positive HLA-B27, where leaving it out of the count matters:
    // two other features entered as 2 miss the limit by one.
    if (!imagingArm && !clinicalArm)
      return {
        primary: verdict('Does not classify'),
        level: 'ok',
        lines: [
          line('Cue', 'Neither imaging nor clinical arm met'),
          ...lineIf(
            isYes(v.b27),
            'Caution',
            'The count includes HLA-B27 itself: the clinical arm needs HLA-B27 and two other features (3 in all)',
          ),
        ],
        interpret:
          'Entry met but neither ASAS arm satisfied. Consider incomplete workup (MRI/HLA-B27), mechanical back pain, or alternative diagnoses.',
      };
    // An arm that is not met leaves `false`, which the filter removes before the names are joined.
    // The return above ensures that at least one name is left.
    const arms = [imagingArm && 'Imaging arm', clinicalArm && 'Clinical (HLA-B27) arm'].filter(Boolean);
    return {
      primary: verdict('Classifies'),
      level: 'warn',
      lines: [line('Arm(s)', arms.join(' + ')), line('SpA features counted', shortestText(features))],
      interpret:
        'Classification is neither a mandatory diagnosis nor an indication for a biologic. Imaging arm: sacroiliitis with ≥1 SpA feature. Clinical arm: HLA-B27 with ≥2 other SpA features. Correlate with the ASAS and ASDAS activity measures and local guidelines.',
    };
  },
  note: `ASAS axial SpA criteria. ${ONLY_PHYSICIANS}`,
};

const asasPeripheral: ClinicalTool = {
  key: 'asas_peripheral',
  name: 'ASAS 外周 SpA 分类标准',
  short: 'ASAS pSpA',
  icon: '🦴',
  group: '风湿免疫',
  desc: 'ASAS 外周脊柱关节炎分类（关节炎/附着点炎/指炎入门后按特征臂）。',
  inputs: [
    select('entry', '入门：当前外周关节炎和/或附着点炎和/或指炎', numberedAnswers(['否', '是（必需）'])),
    ...items(NO_YES, {
      uveitis: '葡萄膜炎（曾有）',
      pso: '银屑病（曾有）',
      ibd: '克罗恩/溃疡性结肠炎（曾有）',
      inf: '前驱感染（反应性关节炎情境）',
    }),
    select('b27', 'HLA-B27 阳性', numberedAnswers(['否 / 未知', '是'])),
    ...items(NO_YES, {
      sacro: '影像学骶髂关节炎（ASAS MRI 或明确放射学）',
      arthritis: '关节炎（作为 SpA 特征计数项）',
      enthes: '附着点炎（作为 SpA 特征计数项）',
      dact: '指炎（作为 SpA 特征计数项）',
      ibp: '曾有炎性腰痛',
      fh: 'SpA 家族史',
    }),
  ],
  compute(v) {
    // `compute` can refer to the constant that contains it because it runs only after the object
    // has been assigned.
    if (!allAnswered(asasPeripheral.inputs, v)) return { error: '请完成全部 ASAS 外周项目。' };
    const verdict = (value: string) => ({ label: 'ASAS pSpA', value, unit: '' });
    if (!isYes(v.entry))
      return {
        primary: verdict('Entry not met'),
        level: 'info',
        lines: [line('Entry', 'Needs arthritis and/or enthesitis and/or dactylitis')],
        interpret: 'Do not apply ASAS peripheral SpA classification without entry manifestations.',
      };
    // The two arms are tested separately and both can be listed. One feature from the first group
    // is enough, while the second group needs two: arthritis alone fails, arthritis with
    // enthesitis passes. The entry answer adds to neither count, so arthritis must also be
    // answered as a feature.
    const arms = [
      countYes(v.uveitis, v.pso, v.ibd, v.inf, v.b27, v.sacro) >= 1 &&
        '≥1 major SpA feature (uveitis/psoriasis/IBD/infection/B27/sacroiliitis)',
      countYes(v.arthritis, v.enthes, v.dact, v.ibp, v.fh) >= 2 && '≥2 other SpA features',
    ].filter(Boolean);
    // The list of arms also serves as the verdict: once the `false` values are gone, an empty list
    // means that no arm was met.
    if (arms.length === 0)
      return {
        primary: verdict('Does not classify'),
        level: 'ok',
        lines: [line('Cue', 'Neither peripheral arm met')],
        interpret:
          'Entry met but classification arms not satisfied. Revisit incomplete workup (HLA-B27, imaging, infection history) or alternative diagnoses.',
      };
    return {
      primary: verdict('Classifies'),
      level: 'warn',
      lines: [line('Arm(s)', arms.join(' + '))],
      interpret:
        'Classification does not mean that a biologic must be started. Correlate with CASPAR and DAPSA when psoriasis dominates, and with the axial criteria when back pain dominates.',
    };
  },
  note: `ASAS peripheral SpA criteria. ${ONLY_PHYSICIANS}`,
};

/**
 * The top band excludes its limit, so exactly 3.5 is still high activity, while 2.1 and 1.3 belong
 * to the bands they open. The two lowest bands share a level and differ only in their text.
 */
const ASDAS_BANDS: readonly Band[] = [
  { above: 3.5, level: 'high', text: 'Very high disease activity' },
  { from: 2.1, level: 'warn', text: 'High disease activity' },
  { from: 1.3, level: 'ok', text: 'Low disease activity' },
  { from: -Infinity, level: 'ok', text: 'Inactive disease' },
];

const asdas: ClinicalTool = {
  key: 'asdas',
  name: 'ASDAS-CRP（中轴 SpA 活动度）',
  short: 'ASDAS-CRP',
  icon: '🦴',
  group: '风湿免疫',
  desc: 'ASDAS-CRP：患者 VAS 项目 + CRP（mg/L）量化中轴 SpA 活动度。',
  inputs: [
    number('back', '腰背痛（0–10 VAS）'),
    number('pg', '患者总体（0–10 VAS）'),
    number('peri', '外周疼痛/肿胀（0–10 VAS）'),
    number('stiff', '晨僵时间（0–10 VAS）'),
    number('crp', 'CRP（mg/L）', { placeholder: 'mg/L' }),
  ],
  compute(v) {
    // Blank fields are caught first so that they get their own message, apart from the one for
    // values out of range.
    if (isAnyMissing(v.back, v.pg, v.peri, v.stiff, v.crp)) return { error: '请完成全部 ASDAS-CRP 项目。' };
    // CRP has no upper limit, and values below 2 are raised to 2 before the natural logarithm.
    // `Math.max` returns NaN when one argument is NaN, so the floor does not hide a negative CRP.
    // With back 5, stiffness 4, global 5, peripheral 3 and CRP 0.5 the terms are 0.60 + 0.24 +
    // 0.55 + 0.21 + 0.64, which gives 2.24.
    const activity =
      0.12 * rating(v.back, 10) +
      0.06 * rating(v.stiff, 10) +
      0.11 * rating(v.pg, 10) +
      0.07 * rating(v.peri, 10) +
      0.58 * Math.log(Math.max(rating(v.crp, Infinity), 2) + 1);
    // One check covers all five answers, because NaN survives multiplication and addition.
    if (!allNumbers(activity)) return { error: '请输入有效 VAS 0–10 且 CRP ≥0 mg/L。' };
    // Rounding must come before the band is chosen. Back 10, global 0, peripheral 2, stiffness 2
    // and CRP 2 give about 2.097, shown as 2.1; the unrounded value would fall in the low band
    // beside a displayed 2.1.
    const index = round(denoise(activity), 2);
    const { level, text } = bandOf(index, ASDAS_BANDS);
    return {
      primary: { label: 'ASDAS-CRP', value: String(index), unit: '' },
      level,
      lines: [line('Band', text), line('Cutoffs', '<1.3 inactive · <2.1 low · ≤3.5 high · >3.5 very high')],
      interpret:
        'CRP is in mg/L; a value below 2 counts as 2, as ASAS advises. ASDAS is preferred over BASDAI alone when CRP is available. Guide treat-to-target with clinical judgment. ASDAS-ESR uses a different formula.',
    };
  },
  note: `ASDAS. ${ONLY_PHYSICIANS}`,
};

/**
 * Both limits belong to the higher band: a mean of 2 is already moderate and a mean of 5 is
 * marked.
 */
const BASFI_BANDS: readonly Band[] = [
  { from: 5, level: 'high', text: 'Marked functional limitation' },
  { from: 2, level: 'warn', text: 'Moderate functional limitation' },
  { from: -Infinity, level: 'ok', text: 'Relatively preserved function (context-dependent)' },
];

/**
 * The position in this list makes the key, from `q1` to `q10`. Moving an entry gives its key to
 * another question, although the mean stays the same.
 */
const BASFI_ACTIVITIES = [
  '穿袜子',
  '弯腰拾笔',
  '够高架',
  '从无扶手椅起立',
  '从地板起身',
  '无支撑站立 10 分钟',
  '爬 12–15 级台阶',
  '回头看肩后',
  '体力要求高的活动',
  '全天活动',
];

const basfi: ClinicalTool = {
  key: 'basfi',
  name: 'BASFI（Bath 强直性脊柱炎功能指数）',
  short: 'BASFI',
  icon: '🦴',
  group: '风湿免疫',
  desc: '10 项患者 VAS（0–10）均值，量化中轴 SpA/AS 功能受限。',
  inputs: BASFI_ACTIVITIES.map((activity, place) => number(`q${place + 1}`, `Q${place + 1} ${activity}（0–10）`)),
  compute(v) {
    // The keys come from the generated inputs, so the answers follow the activity list without a
    // second list of keys.
    const answers = basfi.inputs.map(({ key }) => v[key]);
    if (isAnyMissing(...answers)) return { error: '请完成全部 10 项 BASFI。' };
    // `reduce` has no start value and would throw on an empty list, which the ten fixed activities
    // rule out. A single answer such as 10.5 becomes NaN and makes the whole sum NaN.
    const sum = answers.map(answer => rating(answer, 10)).reduce((total, points) => total + points);
    if (!allNumbers(sum)) return { error: '请输入 BASFI VAS 0–10。' };
    // Nine answers of 2 and one of 1.99 have a mean of 1.999, which rounds to 2 and so counts as
    // moderate.
    const index = round(denoise(sum / 10), 2);
    const { level, text } = bandOf(index, BASFI_BANDS);
    return {
      primary: { label: 'BASFI', value: String(index), unit: '/10' },
      level,
      lines: [line('Cue', text), line('MCID cue', 'Often ~0.5–1.0 change discussed as meaningful')],
      interpret:
        'BASFI is the mean of the ten ratings (0 best, 10 worst). It complements BASDAI and ASDAS (activity) and BASMI (metrology). Follow the change within a patient rather than absolute cutoffs alone.',
    };
  },
  note: `BASFI. ${ONLY_PHYSICIANS}`,
};

export const SPONDYLOARTHRITIS: readonly ClinicalTool[] = [asasAxial, asasPeripheral, asdas, basfi];
