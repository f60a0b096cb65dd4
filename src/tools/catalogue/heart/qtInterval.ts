/*
 * Corrects a QT interval for heart rate and scores the risk of a long QTc. Two calculators turn
 * the rate into an RR interval in seconds and feed it to the formulas, but they grade differently:
 * the first takes its level from Bazett and uses Fridericia for a remark, the second takes its
 * level from Fridericia. The third tool is a questionnaire that `pointScore` builds from answer
 * codes, points and bands. The tools share no state, and bad input comes back as an `error` object
 * instead of an exception.
 */
import { items, number, SEX, SEX_LOWER_CASE, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { lookUp, num } from '#/tools/kit/read';
import { line, lineOrCaution } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Sex is required here because it picks the limit. The codes are upper case, unlike those of the
 * tool with several formulas, so the two `compute` methods can't swap their sex checks.
 */
const qtc: ClinicalTool = {
  key: 'qtc',
  name: 'QTc 校正 QT 间期',
  short: 'QTc',
  icon: '💓',
  group: '循环',
  desc: '按心率校正 QT 间期，给出 Bazett 与 Fridericia 两种 QTc。',
  inputs: [
    number('qt', 'QT 间期', { unit: 'ms', param: 'qt', placeholder: '如 400' }),
    number('hr', '心率', { unit: '次/分', param: 'hr', placeholder: '如 75' }),
    SEX,
  ],
  compute(v) {
    const qt = num(v.qt);
    const rate = num(v.hr);
    // The negated form also refuses NaN, since a comparison with NaN is false. It keeps zero out
    // of the divisions below.
    if (!(qt > 0 && rate > 0 && v.sex)) return { error: '请填写 QT、心率并选择性别' };

    // 75/min gives 0.8 s. At 60/min it is 1 and neither formula changes the QT.
    const rr = 60 / rate;
    const bazett = denoise(qt / Math.sqrt(rr));
    // Rounded before the comparison, because the result shows whole numbers: "450 ms（>450）" would make no sense.
    const fridericia = round(qt / Math.cbrt(rr));
    const limit = v.sex === 'F' ? 470 : 450;
    // The bounds run from high to low, so the remark names the gravest one that Fridericia passes
    // and Bazett doesn't. QT 575 at 40/min in a woman gives 502 against 469.5: both 500 and 470
    // fit, and 500 is reported. If Bazett is over the same bound, the level already shows the risk
    // and the result is undefined.
    const limitPassedByFridericiaAlone = [500, limit].find(bound => fridericia > bound && bazett <= bound);
    // The reverse case at a fast rate: QT 360 at 100/min in a man gives Bazett 465 but Fridericia
    // 427. It needs Fridericia within the limit, so it can't be true together with a bound found
    // above.
    const isBazettTooHigh = rate > 90 && bazett > limit && fridericia <= limit;
    const slowRateRemark = limitPassedByFridericiaAlone ? `（>${limitPassedByFridericiaAlone}：心率慢时以此为准）` : '';
    const remark = isBazettTooHigh ? '（心率快时以 Fridericia 为准）' : slowRateRemark;

    // The level follows Bazett alone. A remark turns the Fridericia line into a caution but
    // doesn't raise the level.
    return {
      primary: { label: 'QTc（Bazett）', value: round(bazett), unit: 'ms' },
      level: bazett > 500 ? 'high' : bazett > limit ? 'warn' : 'ok',
      lines: [
        lineOrCaution(remark !== '', 'QTc（Fridericia）', `${fridericia} ms${remark}`),
        line('RR 间期', `${round(rr, 2)} s`),
      ],
      interpret:
        '延长界值参考：男 >450ms、女 >470ms 为延长，>500ms 尖端扭转风险明显增加。Bazett 法在心率过快/过慢时偏差较大，心率异常时建议参考 Fridericia。',
    };
  },
  note: '供执业医师参考；QT 测量与解读需结合完整心电图。',
};

/**
 * Grades by Fridericia and lists the other formulas for comparison. Sex is optional in `compute`.
 */
const qtcMulti: ClinicalTool = {
  key: 'qtc_multi',
  name: '校正 QT（多公式对比）',
  short: 'QTc多公式',
  icon: '🫀',
  group: '循环',
  desc: '由 QT 与心率同时给出 Bazett、Fridericia、Framingham、Hodges 四种校正 QTc，便于在极端心率下取舍。',
  inputs: [
    number('qt', 'QT 间期', { unit: 'ms', param: 'qt', placeholder: '如 400' }),
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 75' }),
    SEX_LOWER_CASE,
  ],
  compute(v) {
    const qt = num(v.qt);
    const rate = num(v.hr);
    if (!(qt > 0 && rate > 0)) return { error: '请填写有效 QT 与心率' };

    const rr = 60 / rate;
    // The keys are also the labels of the result lines, shown in this order. For QT 400 at 75/min
    // the two linear formulas give 400 + 154 × 0.2 = 430.8 and 400 + 1.75 × 15 = 426.25.
    // Fridericia is the value compared with the limits below.
    const corrected = {
      Bazett: qt / Math.sqrt(rr),
      Fridericia: denoise(qt / Math.cbrt(rr)),
      Framingham: qt + 154 * (1 - rr),
      Hodges: qt + 1.75 * (rate - 60),
    };
    // A missing sex falls back to the limit for men, the lower one, and the threshold line says
    // which was used.
    const [limit, sex] = v.sex === 'f' ? [470, '女'] : [450, '男'];

    // The step at 440 holds for both sexes. A QTc of 451 is therefore `high` for a man and `warn`
    // for a woman, whose limit is 470.
    return {
      primary: { label: 'QTc（Fridericia）', value: round(corrected.Fridericia), unit: 'ms' },
      level: corrected.Fridericia > limit ? 'high' : corrected.Fridericia > 440 ? 'warn' : 'ok',
      lines: [
        ...Object.entries(corrected).map(([formula, value]) => line(formula, `${round(value)} ms`)),
        line('延长阈值', `> ${limit} ms（${sex}）`),
      ],
      interpret:
        '心动过速时 Bazett 易高估、心动过缓时易低估；Fridericia/Framingham 在极端心率更稳，指南多推荐 Fridericia。一般 QTc>450ms(男)/>470ms(女) 为延长，>500ms 显著增加尖端扭转风险。',
    };
  },
  note: '供执业医师参考；RR 由 60/心率推算，房颤等节律不齐时取多个心动周期平均。',
};

/**
 * The code `3b` is not a number, so this table has to supply its 6 points. The same table feeds
 * the total and the line with the drug points, which keeps the two in step.
 */
const QT_DRUG_POINTS = { '0': 0, '3': 3, '3b': 6 };

/**
 * The bands work on whole points, so `above: 10` means 11 or more and `above: 6` means 7 to 10.
 * The last band catches the rest, down to 0.
 */
const tisdale = pointScore({
  key: 'tisdale',
  name: 'Tisdale 评分（QTc 延长风险）',
  short: 'Tisdale',
  icon: '❤️',
  category: '心血管',
  desc: '心脏监护病房患者显著 QTc 延长风险：年龄、性别、电解质、药物与急症计分（0–21）。',
  inputs: [
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      age68: 'Age ≥68 years',
      female: 'Female sex',
      loop: 'Loop diuretic',
    }),
    ...items(scoredAnswers('No (0)', 'Yes (+2)'), {
      k35: 'Serum K⁺ ≤3.5 mEq/L',
      qtc450: 'Admission QTc ≥450 ms',
      ami: 'Acute MI',
    }),
    ...items(scoredAnswers('No (0)', 'Yes (+3)'), {
      sepsis: 'Sepsis',
      hf: 'Heart failure',
    }),
    select('qtdrugs', 'QTc-prolonging drugs', scoredAnswers('None (0)', 'One (+3)', ['3b', '≥2 (+6)'])),
  ],
  pointsByCode: { qtdrugs: QT_DRUG_POINTS },
  missing: 'Select all Tisdale components.',
  primary: 'Tisdale',
  value: String,
  unit: '/21',
  bands: [
    { above: 10, level: 'high', text: '≥11 — high risk' },
    { above: 6, level: 'warn', text: '7–10 — moderate risk' },
    { from: -Infinity, level: 'ok', text: '≤6 — low risk of QTc >500 ms' },
  ],
  lines: (_, { text }, v) => [line('Drug points', String(lookUp(QT_DRUG_POINTS, v.qtdrugs))), line('Cue', text)],
  interpret:
    'Points: age ≥68 +1, female +1, loop diuretic +1, K⁺ ≤3.5 mEq/L +2, admission QTc ≥450 ms +2, acute MI +2, sepsis +3, heart failure +3, one QTc-prolonging drug +3, two or more +6 (at most 21). The score was derived in 900 and validated in 300 patients. The bands are low 0–6, moderate 7–10 and high 11–21, with QTc prolongation in 15%, 37% and 73% of the validation cohort. All were cardiac-care-unit patients.',
  note: `Tisdale QTc prolongation risk score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const QT_INTERVAL: readonly ClinicalTool[] = [qtc, qtcMulti, tisdale];
