/*
 * Provides four tools that relate a D-dimer result to the suspicion of thromboembolism. Three
 * compute a cutoff from age or from clinical items and compare the measured value with it; the
 * fourth is a point score that names the cutoff to use. The comparing tools first reject unusable
 * input, then derive the cutoff, and count a value as below only when it is strictly smaller.
 * Values are expected in FEU, and µg/L and ng/mL are numerically equal, so the cutoffs can be
 * compared across the tools.
 */
import { items, number, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, entireNumber, inputsAnsweredYes, isAnyMissing, num } from '#/tools/kit/read';
import { line, lineOrCaution } from '#/tools/kit/result';
import { denoise, round, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Works in two modes: with an age alone it reports the cutoff, and with a D-dimer result as well
 * it reports on which side of the cutoff the result lies.
 */
const ageAdjustedDdimer: ClinicalTool = {
  key: 'age_adjusted_ddimer',
  name: '年龄校正 D-二聚体阈值（疑似肺栓塞）',
  short: '年龄×10 D-二聚体',
  icon: '🧪',
  group: '血栓栓塞',
  desc: '按 ADJUST-PE 研究，为 50 岁以上的疑似肺栓塞患者计算年龄校正的 D-二聚体切点。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 72' }),
    number('ddimer', 'D-二聚体结果（可选）', { unit: 'µg/L FEU', placeholder: '如 680（DDU × 2）' }),
  ],
  // The range check is written as a negated condition so that NaN, for which both comparisons are
  // false, is rejected too. Above 50 the age is rounded to whole years before it is multiplied: 72
  // gives 720, and 50.5 becomes 51 and gives 510. At exactly 50 the fixed 500 applies.
  compute(v) {
    const age = num(v.age);
    if (!(age > 0 && age <= 120)) return { error: '请输入有效年龄。' };

    const label = '年龄校正切点';
    const cutoff = age > 50 ? round(age) * 10 : 500;
    const lines = [
      line(label, `${cutoff} µg/L FEU`),
      line('规则', age > 50 ? '年龄(岁)×10 µg/L FEU' : '标准 500 µg/L FEU（≤50 岁）'),
    ];
    const interpret =
      'ADJUST-PE（2014）的研究对象是临床概率非高（Wells 评分“不太可能”或 Geneva 评分非高危）的疑似肺栓塞患者。该切点不适用于高临床概率者；用于深静脉血栓的证据须另行判断；检测结果须以 FEU 报告。';
    const dDimer = num(v.ddimer);
    // The measurement is optional, so a blank or negative value leads to the cutoff alone at level
    // info instead of an error.
    if (!(dDimer >= 0))
      return { primary: { label, value: String(cutoff), unit: 'µg/L FEU' }, level: 'info', lines, interpret };

    // Equality counts as not below: at age 72 a value of 719 is below the cutoff and 720 is not.
    const isBelowCutoff = dDimer < cutoff;

    return {
      primary: { label, value: isBelowCutoff ? '低于切点' : '达到/超过切点', unit: '' },
      level: isBelowCutoff ? 'ok' : 'warn',
      lines: [
        ...lines,
        line('实测 D-二聚体', `${shortestText(dDimer)} µg/L FEU`),
        line(
          '解读',
          isBelowCutoff
            ? '低于年龄校正切点：在临床概率非高的疑似肺栓塞人群中，ADJUST-PE 3 个月失败率 0.3%。'
            : '未低于切点：不能单凭 D-二聚体排除肺栓塞。',
        ),
      ],
      interpret,
    };
  },
  note: 'ADJUST-PE（2014）；ESC 2019 肺栓塞指南。单位为 FEU。',
};

/**
 * Totals run from -4 to 22, since youth, chronic respiratory disease and a slow heart rate
 * subtract points. For age, 0 is the oldest group, not a missing answer. Low oxygen saturation and
 * calf signs give 3 + 3 = 6 and the moderate band; adding the most likely diagnosis (5) and male
 * sex (2) gives 13 and the high band. The very low band holds only negative totals, as 0 already
 * belongs to low.
 */
const fourPeps = pointScore({
  key: 'four_peps',
  name: '4PEPS 肺栓塞临床概率评分',
  short: '4PEPS',
  icon: '🫁',
  group: '急诊',
  desc: '四级 PE 临床概率评分及对应 D-二聚体策略。',
  inputs: [
    select('age', 'Age', scoredAnswers('< 50 y (−2)', '50–64 y (−1)', '≥ 65 y (0)')),
    select('sex', 'Sex', scoredAnswers('女 (0)', '男 (+2)')),
    ...items(scoredAnswers('否 (0)', '是 (−1)'), { crd: 'Chronic respiratory disease', hr80: 'Heart rate < 80 bpm' }),
    select('cp_dysp', 'Chest pain AND acute dyspnea', scoredAnswers('否 (0)', 'Yes (+1)')),
    ...items(scoredAnswers('否 (0)', 'Yes (+2)'), {
      estrogen: 'Current estrogen use',
      prior_vte: 'Prior VTE',
      syncope: 'Syncope',
      immob: 'Immobility within 4 weeks (surgery, cast, bedridden >3 d)',
    }),
    ...items(scoredAnswers('否 (0)', 'Yes (+3)'), {
      spo2: 'O₂ saturation < 95%',
      calf: 'Calf pain and/or unilateral lower-limb edema',
    }),
    select('likely', 'PE is the most likely diagnosis', scoredAnswers('否 (0)', 'Yes (+5)')),
  ],
  missing: '请完成全部 4PEPS 项目。',
  primary: '4PEPS',
  value: String,
  unit: '分',
  bands: [
    { from: 13, level: 'high', text: 'High', next: 'Proceed to imaging without D-dimer deferral.' },
    {
      from: 6,
      level: 'warn',
      text: 'Moderate',
      next: 'D-dimer < age-adjusted cutoff (or <0.5 µg/mL) can rule out; else image.',
    },
    { from: 0, level: 'info', text: 'Low', next: 'D-dimer < 1.0 µg/mL (1000 ng/mL FEU) can rule out; else image.' },
    {
      from: -Infinity,
      level: 'ok',
      text: 'Very low',
      next: 'Consider ruling out PE clinically without testing (strategy as published).',
    },
  ],
  // The next step comes from the selected band, so the D-dimer strategy changes together with the
  // probability level.
  lines: (_, { text, next }) => [line('CPP band', text), line('Next', next)],
  interpret:
    '4PEPS（JAMA Cardiol 2021）。请核对本院 D-二聚体检测的单位。对不稳定的患者，本评分不能代替临床整体判断，应先复苏并按指征行影像检查。',
  note: `JAMA Cardiol 2021 (4PEPS). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Kept apart from the D-dimer field so that compute can check and count just these three clinical
 * items.
 */
const YEARS_ITEMS = items(scoredAnswers('否 (0)', '是 (1)'), {
  dvt_signs: 'Clinical signs of DVT',
  hemoptysis: 'Hemoptysis',
  likely: 'PE is the most likely diagnosis',
});

const years: ClinicalTool = {
  key: 'years',
  name: 'YEARS 肺栓塞诊断算法',
  short: 'YEARS',
  icon: '🫁',
  group: '急诊',
  desc: 'YEARS 三项 + D-二聚体阈值 1000/500 ng/mL FEU 以减少影像。',
  inputs: [...YEARS_ITEMS, number('ddimer', 'D-dimer (ng/mL FEU)', { placeholder: '如 600（DDU × 2）' })],
  // All three items need an answer and the D-dimer field must hold a number of at least 0. The
  // blank check trims first, so a field with only spaces counts as missing instead of reaching the
  // comparison as a number.
  compute(v) {
    const dDimer = entireNumber(v.ddimer);
    if (!allAnswered(YEARS_ITEMS, v) || isAnyMissing(v.ddimer?.trim()) || !(dDimer >= 0))
      return { error: '请完成全部 YEARS 项目。' };

    // The number of positive items matters only as none or some. With none, the threshold is 1000
    // and a value of 999 rules out PE; a single positive item lowers it to 500, and a value of
    // exactly 500 then calls for imaging.
    const count = inputsAnsweredYes(YEARS_ITEMS, v).length;
    const threshold = count === 0 ? 1000 : 500;
    const isRuledOut = dDimer < threshold;

    return {
      primary: {
        label: 'YEARS',
        value: isRuledOut ? 'PE unlikely — ruled out by YEARS' : 'Imaging indicated',
        unit: '',
      },
      level: isRuledOut ? 'ok' : 'warn',
      lines: [
        line('YEARS items positive', `${count}/3`),
        line('D-dimer threshold', `${threshold} ng/mL FEU`),
        line('D-dimer', shortestText(dDimer)),
      ],
      interpret:
        'YEARS 研究（Lancet 2017）：三项均无时，D-二聚体 <1000 ng/mL 可排除肺栓塞；有 ≥1 项时须 <500 ng/mL（均为 FEU）。请确认检测方法的校准。不稳定或高度疑诊者，无论结果如何都可能需要影像检查。',
    };
  },
  note: `Lancet 2017 (YEARS). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

/**
 * Unlike the tool that only shows a cutoff, this one requires the measured value and the pretest
 * path, because the age-adjusted cutoff may be used for exclusion only on the low or unlikely
 * path.
 */
const ageDdimer: ClinicalTool = {
  key: 'age_ddimer',
  name: '年龄校正 D-二聚体阈值',
  short: '年龄 D-二聚体',
  icon: '🩸',
  group: '急诊',
  desc: '门急诊低/不太可能 VTE 路径下，≥50 岁用年龄×10 µg/L FEU 校正 D-二聚体排除阈值。',
  inputs: [
    number('age', '年龄 (years)', { param: 'age' }),
    number('dd', '实测 D-二聚体（µg/L FEU）', { placeholder: '如 620（DDU × 2）' }),
    select('pretest', '验前概率路径', [
      ['low_int', '低/不太可能（Wells/YEARS/Geneva 不太可能 — 可用年龄校正）'],
      ['high', '高/很可能 — 勿用年龄校正排除'],
    ]),
  ],
  // Missing answers are reported before invalid ones, so each case gets its own message. Reading
  // ageDdimer.inputs inside its own definition works because compute runs only after the constant
  // has been assigned.
  compute(v) {
    if (isAnyMissing(v.age, v.dd) || !allAnswered(ageDdimer.inputs, v))
      return { error: '请填写年龄、D-二聚体与验前路径。' };
    const age = entireNumber(v.age);
    const measured = entireNumber(v.dd);
    // Applies to both pretest paths, as it stands before the branch below: an age of 17 is an
    // error even with high pretest probability. NaN fails the comparisons and is rejected as well.
    if (!(age >= 18 && measured >= 0)) return { error: '请输入有效年龄与 D-二聚体。' };
    // Returns before any threshold is computed, so that no D-dimer value, not even 0, can produce
    // a reassuring result for a patient with high pretest probability.
    if (v.pretest === 'high')
      return {
        primary: { label: '年龄 D-dimer', value: 'Not for exclusion', unit: '' },
        level: 'high',
        lines: [line('Next', 'High pretest — proceed to imaging per pathway')],
        interpret:
          '年龄-adjusted D-dimer is validated to help exclude VTE only in low/unlikely pretest outpatients. High/likely pretest → imaging regardless of D-dimer.',
      };
    // The age is not rounded to whole years here: 72.5 gives 725, so 724 is below and 725 is not.
    // A decimal age times 10 can carry a small binary remainder, which would show in the printed
    // threshold and could tip the strict comparison; hence denoise. At age 50 both rules give 500,
    // so there is no jump.
    const threshold = age < 50 ? 500 : denoise(age * 10);
    const isBelowThreshold = measured < threshold;
    return {
      primary: { label: 'Threshold', value: String(threshold), unit: 'µg/L FEU' },
      level: isBelowThreshold ? 'ok' : 'warn',
      lines: [
        line('Measured', `${shortestText(measured)} µg/L FEU`),
        lineOrCaution(
          !isBelowThreshold,
          'Result vs threshold',
          isBelowThreshold
            ? 'Below threshold — VTE less likely if pathway eligible'
            : 'At/above threshold — imaging usually indicated',
        ),
        line('Rule', age < 50 ? '年龄 <50 → use 500 µg/L FEU' : '年龄 ≥50 → age × 10 µg/L FEU'),
      ],
      interpret:
        'ADJUST-PE age-adjusted D-dimer, for FEU assays with the conventional cutoff of 500. Confirm that the laboratory reports FEU in µg/L (not DDU or mg/L), and apply the threshold only after a validated clinical-probability assessment. Pregnancy, cancer pathways and inpatient rules differ.',
    };
  },
  note: `Douma RA et al.; Righini M et al., ADJUST-PE (age-adjusted D-dimer). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const D_DIMER_STRATEGIES: readonly ClinicalTool[] = [ageAdjustedDdimer, fourPeps, years, ageDdimer];
