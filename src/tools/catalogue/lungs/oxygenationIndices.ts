/*
 * Computes measures of oxygenation from blood gas, saturation and ventilator readings, and grades
 * each by a table of bands. The tools follow one path: read the fields, refuse unusable input with
 * an error, calculate, choose the band from the result, and in some cases put a caution on top.
 * The unit of FiO₂ differs between them. P/F, OI and ROX take a percentage and refuse a fraction,
 * while S/F and OSI accept both and calculate with the fraction. A higher value is better for P/F,
 * ROX and S/F, but worse for OI, OSI and the Murray score.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { GUIDELINE_TOOL, number, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { FIO2_PERCENT_ERROR, fio2Fraction, isBelowRoomAir, isBreathable } from '#/tools/kit/oxygen';
import { allAnswered, num, sumPoints } from '#/tools/kit/read';
import { adviceLine, type Band, bandOf, type Caution, line, withCautions } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * The caution for a low oxygen saturation. It asks for treatment, because the doctor might hesitate: more oxygen
 * worsens the calculated ratio, such as SpO₂/FiO₂.
 */
const desaturationCaution = (spo2: number): Caution => ({
  when: spo2 < 90,
  text: 'SpO₂ <90%（慢阻肺 <88%）：先处理低氧并评估插管（CO₂ 潴留者目标 88–92%，勿过度给氧），本比值此时不可靠',
});

const pfRatio: ClinicalTool = {
  key: 'pf_ratio',
  name: '氧合指数 (P/F) 与 ARDS 分级',
  short: 'P/F',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'PaO₂/FiO₂ 计算氧合指数，按柏林标准给出 ARDS 严重度。',
  inputs: [
    number('pao2', '动脉血氧分压 PaO₂', { unit: 'mmHg', param: 'pao2', placeholder: '如 80' }),
    number('fio2', '吸入氧浓度 FiO₂', { unit: '%', param: 'fio2', placeholder: '如 40（空气=21）' }),
  ],
  compute(v) {
    const pao2 = num(v.pao2);
    const fio2 = num(v.fio2);
    // The condition is negated as a whole so that NaN, which fails each comparison, also ends in
    // this error. A PaO₂ of 0 is accepted, but an FiO₂ of 0 is not, because it is the divisor.
    if (!(pao2 >= 0 && fio2 > 0)) return { error: '请填写 PaO₂ 与 FiO₂(%)' };
    // Without this check, a fraction such as 0.4 would count as 0.4 %, and a PaO₂ of 80 would give
    // a ratio of 20000 in the best band.
    if (isBelowRoomAir(fio2)) return { error: FIO2_PERCENT_ERROR };

    const ratio = pao2 / (fio2 / 100);
    // The limits are exclusive, as in the Berlin definition: exactly 300 is mild, 200 is moderate
    // and 100 is severe. The unrounded ratio is graded, so 300.4 is shown as 300 but lies outside
    // the ARDS range.
    const { level, text } = bandOf(ratio, [
      { above: 300, level: 'ok', text: '非 ARDS 范围' },
      { above: 200, level: 'info', text: '轻度 ARDS 范围' },
      { above: 100, level: 'warn', text: '中度 ARDS 范围' },
      { from: -Infinity, level: 'high', text: '重度 ARDS 范围' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'P/F (氧合指数)', value: round(ratio), unit: 'mmHg' },
      level,
      lines: [line('柏林分级（须 PEEP ≥5 cmH₂O）', text)],
      interpret:
        '柏林标准（需 PEEP/CPAP ≥5 cmH₂O）：轻度 200–300、中度 100–200、重度 ≤100 mmHg。需结合急性起病、双肺浸润、非心源性等条件诊断 ARDS。高海拔需校正。',
    };
    // If the FiO₂ is 40 % or more, the patient already gets oxygen, so no caution asks for it.
    return withCautions(result, ...emergencyCautions(level, { hypoxia: pao2 < 60 && fio2 < 40 }));
  },
  note: '供执业医师参考；ARDS 诊断需结合柏林标准全部条件。',
};

/**
 * Starts from a ratio that is already known, unlike `pfRatio`, which calculates it. The levels are
 * also one step stricter for mild and moderate: a ratio of 150 is warn there and high here.
 */
const berlinArds: ClinicalTool = {
  key: 'berlin_ards',
  name: '柏林 ARDS 严重度分级',
  short: 'Berlin ARDS',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '按氧合指数(PaO₂/FiO₂)对急性呼吸窘迫综合征分轻/中/重度（需 PEEP/CPAP ≥5）。',
  inputs: [number('pf', 'PaO₂/FiO₂（PEEP/CPAP≥5 时）', { unit: 'mmHg', placeholder: '如 150' })],
  compute(v) {
    const ratio = num(v.pf);
    if (!(ratio > 0)) return { error: '请填写 PaO₂/FiO₂' };

    // Each row carries its mortality next to the text, and `bandOf` hands back the matching row
    // with this extra field. Severity and mortality therefore cannot come from different rows.
    const { level, text, mortality } = bandOf(ratio, [
      { above: 300, level: 'ok', text: '不符合 ARDS 氧合标准', mortality: '—' },
      { above: 200, level: 'warn', text: '轻度 ARDS', mortality: '27%' },
      { above: 100, level: 'high', text: '中度 ARDS', mortality: '32%' },
      { from: -Infinity, level: 'high', text: '重度 ARDS', mortality: '45%' },
    ]);

    return {
      primary: { label: '分级', value: text, unit: '' },
      level,
      lines: [
        line('P/F', `${round(ratio)} mmHg`),
        line('死亡率（Berlin 2012 汇总）', mortality),
        line(
          '2024 全球新定义',
          '2024 年全球新定义（Matthay 2024）纳入高流量氧疗 ≥30 L/min、SpO₂/FiO₂ ≤315 与超声影像；本工具按 Berlin 2012 计算。',
        ),
      ],
      interpret:
        '需同时满足：①1 周内急性起病；②双肺浸润影非完全由积液/肺不张/结节解释；③呼吸衰竭非完全由心衰或容量负荷解释；④在 PEEP/CPAP ≥5 cmH₂O 下评估氧合。轻 200<P/F≤300、中 100<P/F≤200、重 P/F≤100。',
    };
  },
  note: 'ARDS Definition Task Force 2012；P/F 须在 PEEP ≥5 下测定。',
};

const oxygenationIndex: ClinicalTool = {
  key: 'oxygenation_index',
  name: '氧合指数 OI',
  short: 'OI',
  icon: '🫁',
  group: '呼吸',
  desc: '机械通气下评估氧合障碍严重度（尤其小儿 ARDS/PARDS），OI=平均气道压×FiO₂%/PaO₂。',
  ages: 'all',
  inputs: [
    number('map', '平均气道压（MAP）', { unit: 'cmH₂O', placeholder: '如 12' }),
    number('fio2', 'FiO₂', { unit: '%', param: 'fio2', placeholder: '如 60' }),
    number('pao2', 'PaO₂', { unit: 'mmHg', param: 'pao2', placeholder: '如 80' }),
  ],
  compute(v) {
    const airwayPressure = num(v.map);
    const fio2 = num(v.fio2);
    const pao2 = num(v.pao2);
    // A missing FiO₂ is tested apart from the other fields. A number that is too low passes on to
    // the next check, whose message explains the percentage. A PaO₂ of 0 is refused because it is
    // the divisor; a pressure of 0 gives an index of 0.
    if (!(airwayPressure >= 0 && pao2 > 0) || Number.isNaN(fio2)) return { error: '请填写 MAP、FiO₂、PaO₂' };
    if (isBelowRoomAir(fio2)) return { error: FIO2_PERCENT_ERROR };

    // FiO₂ stays a percentage, so no factor of 100 is needed: 16 × 50 / 100 = 8. The bands start
    // at their limits, so this 8 is already moderate.
    const index = (airwayPressure * fio2) / pao2;
    const { level, text } = bandOf(index, [
      { from: 16, level: 'high', text: '重度（PARDS）' },
      { from: 8, level: 'warn', text: '中度（PARDS）' },
      { from: 4, level: 'info', text: '轻度（PARDS）' },
      { from: -Infinity, level: 'ok', text: '正常/轻微' },
    ]);

    return {
      primary: { label: 'OI', value: round(index, 1), unit: '' },
      level,
      lines: [line('分层', text), line('公式', 'MAP×FiO₂% / PaO₂')],
      interpret:
        'OI 越高氧合障碍越重。小儿 ARDS（PALICC）：4–8 轻度、8–16 中度、≥16 重度。OI≥16 提示病情危重，可考虑高频/俯卧位/肺保护策略，重度需评估 ECMO。成人多用 P/F（见柏林 ARDS）。',
    };
  },
  note: '供执业医师参考；需有创动脉血气与 MAP；FiO₂ 以百分数输入。',
};

const rox: ClinicalTool = {
  key: 'rox',
  name: 'ROX 指数（HFNC）',
  short: 'ROX',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '评估经鼻高流量氧疗(HFNC)成功/失败风险。',
  ages: 'from14',
  inputs: [
    number('spo2', 'SpO₂', { unit: '%', param: 'spo2', placeholder: '如 95' }),
    number('fio2', 'FiO₂', { unit: '%', param: 'fio2', placeholder: '如 50' }),
    number('rr', '呼吸频率', { unit: '次/分', param: 'rr', placeholder: '如 25' }),
  ],
  compute(v) {
    const spo2 = num(v.spo2);
    const fio2 = num(v.fio2);
    const rr = num(v.rr);
    // FiO₂ and the breathing rate are both divisors and must be above 0. A saturation of 0 is let
    // through and gives an index of 0.
    if (!(spo2 >= 0 && fio2 > 0 && rr > 0)) return { error: '请填写 SpO₂、FiO₂(%) 与呼吸频率' };
    if (isBelowRoomAir(fio2)) return { error: FIO2_PERCENT_ERROR };

    // The percentage becomes a fraction before the division by the breathing rate: 77 / 0.8 / 25 =
    // 3.85. Faster breathing lowers the index at the same saturation.
    const index = spo2 / (fio2 / 100) / rr;
    const { level, text } = bandOf(index, [
      { from: 4.88, level: 'info', text: '提示 HFNC 成功可能性较大，但不反映 CO₂ 潴留' },
      { from: 3.85, level: 'warn', text: '中间区，需密切监测复评' },
      { from: -Infinity, level: 'high', text: '失败风险高，警惕需插管' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'ROX 指数', value: round(index, 2), unit: '' },
      level,
      lines: [adviceLine('判读', text)],
      interpret:
        'ROX =（SpO₂/FiO₂）/ 呼吸频率。HFNC 后 2/6/12 小时 ROX ≥4.88 提示成功可能大；<3.85 提示失败风险高、需警惕插管时机。应结合趋势与整体病情，避免延误插管。',
    };
    // A low saturation can come with a good index when the patient gets little oxygen and breathes
    // slowly: 80 / 0.4 / 20 = 10. The band alone would say info, and the caution raises it to
    // warn.
    return withCautions(result, desaturationCaution(spo2));
  },
  note: '供执业医师参考；为趋势性指标，勿据此延误插管时机。',
};

/**
 * The lower limit only separates zero from the rest: the smallest mean above zero is one point
 * over four domains, 0.25. A mean of exactly 2.5 is not yet severe.
 */
const MURRAY_BANDS: readonly Band[] = [
  { above: 2.5, level: 'high', text: 'Severe lung injury / historic ARDS band (>2.5)' },
  { above: 0.1, level: 'warn', text: 'Mild-to-moderate lung injury band (historical)' },
  { from: -Infinity, level: 'ok', text: '无肺损伤带' },
];

const murrayLis: ClinicalTool = {
  key: 'murray_lis',
  name: 'Murray 肺损伤评分（LIS）',
  short: 'Murray LIS',
  icon: '🫁',
  group: '重症医学科',
  desc: 'Murray LIS：平均最多四个维度（胸片、氧合、PEEP、顺应性）；历史上 >2.5≈重度损伤/ARDS。',
  inputs: [
    select(
      'cxr',
      '胸片肺泡实变',
      scoredAnswers('无（0）', '1 个象限（1）', '2 个象限（2）', '3 个象限（3）', '4 个象限（4）', ['na', '不计入']),
    ),
    select(
      'pf',
      '低氧 PaO₂/FiO₂',
      scoredAnswers('≥300（0）', '225–299（1）', '175–224（2）', '100–174（3）', '<100（4）', ['na', '不计入']),
    ),
    select(
      'peep',
      'PEEP（cmH₂O）',
      scoredAnswers('≤5（0）', '6–8（1）', '9–11（2）', '12–14（3）', '≥15（4）', ['na', '不计入 / 未通气']),
    ),
    select(
      'comp',
      '呼吸系统顺应性（mL/cmH₂O）',
      scoredAnswers('≥80（0）', '60–79（1）', '40–59（2）', '20–39（3）', '≤19（4）', ['na', '不计入']),
    ),
  ],
  compute(v) {
    // `na` counts as an answer here, so a domain is left out only by choice and a forgotten one is
    // reported. The constant can refer to itself because `compute` runs after the assignment.
    if (!allAnswered(murrayLis.inputs, v)) return { error: '请完成全部 Murray LIS 维度（不可用选不计入）。' };
    // The excluded domains must go before the division, since the score is the mean of what was
    // assessed. Counting them as 0 would make the injury look milder: 2 and 3 points give 2.5 over
    // two domains, but 1.25 over four. If none is left, the next check prevents a division by 0.
    const domains = murrayLis.inputs.filter(({ key }) => v[key] !== 'na');
    if (domains.length === 0) return { error: '请至少计入一个 Murray 维度。' };
    // The band is chosen from the mean after rounding, so the shown number and the level agree.
    // `String` drops trailing zeros, so that 2.5 is not shown as 2.50.
    const mean = round(sumPoints(domains, v) / domains.length, 2);
    const { level, text } = bandOf(mean, MURRAY_BANDS);
    return {
      primary: { label: 'Murray LIS', value: String(mean), unit: '' },
      level,
      lines: [line('Domains scored', `${domains.length}/4`), line('Cue', text)],
      interpret:
        'LIS is the mean of the scored domains (each 0–4). A value >2.5 historically mapped to severe lung injury and to the ARDS definitions before Berlin. Modern ARDS diagnosis follows the Berlin PaO₂/FiO₂ and PEEP criteria; LIS remains useful for research and legacy comparisons.',
    };
  },
  note: `Am Rev Respir Dis 1988 (LIS). ${ONLY_PHYSICIANS}`,
};

/**
 * Shared by `sfRatio` and `osi`, which have the same limits for both fields.
 */
const SPO2_OVER_100 = 'SpO₂ 应 ≤100%。';
const FIO2_OUT_OF_RANGE = 'FiO₂ 应为 0.21–1.0（或 21–100%）。';

const sfRatio: ClinicalTool = {
  key: 'sf_ratio',
  name: 'SpO₂/FiO₂（S/F）比值',
  short: 'S/F 比值',
  icon: '🫁',
  category: '重症',
  desc: '无动脉血气时，以 SpO₂/FiO₂ 无创估计氧合（ARDS 辅助）。',
  ages: 'all',
  inputs: [
    number('spo2', 'SpO₂', { unit: '%', param: 'spo2', placeholder: 'e.g. 92' }),
    number('fio2', 'FiO₂', { unit: 'fraction (0–1) or %', param: 'fio2', placeholder: 'e.g. 0.40 or 40' }),
  ],
  compute(v) {
    const spo2 = num(v.spo2);
    // Both 0.4 and 40 become 0.4 here, and the code below works only with the fraction. The range
    // check has to come after this conversion, so that one limit covers both ways of writing: 20
    // becomes 0.2 and is refused.
    const fio2 = fio2Fraction(num(v.fio2));
    if (!(spo2 > 0 && fio2 > 0)) return { error: '请输入 SpO₂（%）与 FiO₂。' };
    if (spo2 > 100) return { error: SPO2_OVER_100 };
    if (!isBreathable(fio2)) return { error: FIO2_OUT_OF_RANGE };

    const ratio = spo2 / fio2;
    // The limits 235 and 315 belong to the better band. The exact ratio decides: 93.84 / 0.4 =
    // 234.6 is shown as 235 but is in the lowest band.
    const band = bandOf(ratio, [
      { from: 315, level: 'ok', text: '>=315 — higher oxygenation band vs classic P/F 300 cue' },
      { from: 235, level: 'warn', text: '235–314 — roughly aligns with P/F 200–300 (mild ARDS cue)' },
      { from: -Infinity, level: 'high', text: '<235 — roughly aligns with P/F <200 (moderate–severe ARDS cue)' },
    ]);
    // Above 97 % the ratio can neither reassure nor alarm, so its level is replaced. A good band
    // becomes info (98 / 0.21 ≈ 467) and the two others become warn (100 / 1 = 100). `as const`
    // keeps the levels as literal types, which the result needs instead of a plain string.
    const unreliable = {
      level: band.level === 'ok' ? 'info' : 'warn',
      text: 'SpO₂ >97%：S/F 不可靠，请用 P/F',
    } as const;
    const { level, text } = spo2 > 97 ? unreliable : band;

    const result: CalcSuccess = {
      primary: { label: 'S/F', value: fixed(ratio, 0), unit: '' },
      level,
      lines: [line('FiO₂ used', fixed(fio2, 2)), adviceLine('Cue', text)],
      interpret:
        'S/F = SpO₂ / FiO₂, with FiO₂ as a fraction. Published correlations put S/F ≈235 beside P/F 200 and S/F ≈315 beside P/F 300. Above SpO₂ 97% the relation flattens, so prefer an arterial P/F when available. S/F alone does not replace the Berlin definition.',
    };
    // This caution cannot meet the replaced text above, because one needs a saturation below 90
    // and the other one above 97.
    return withCautions(result, desaturationCaution(spo2));
  },
  note: `Rice et al. S/F to P/F mapping; Berlin adjunct teaching. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const osi: ClinicalTool = {
  key: 'osi',
  name: '血氧饱和度指数（OSI）',
  short: 'OSI',
  icon: '🫁',
  category: '重症',
  desc: 'OSI = (FiO₂ × MAP × 100) / SpO₂，无创氧合严重度辅助（对应使用 PaO₂ 的 OI）。',
  ages: 'all',
  inputs: [
    number('fio2', 'FiO₂', { unit: 'fraction (0–1) or %', param: 'fio2', placeholder: 'e.g. 0.40 or 40' }),
    number('map', '平均气道压（MAP）', { unit: 'cmH₂O', placeholder: 'e.g. 12' }),
    number('spo2', 'SpO₂', { unit: '%', param: 'spo2', placeholder: 'e.g. 92' }),
  ],
  compute(v) {
    const fio2 = fio2Fraction(num(v.fio2));
    const airwayPressure = num(v.map);
    const spo2 = num(v.spo2);
    // Saturation is the divisor here and must be above 0. A mean airway pressure of 0 is accepted
    // and gives an index of 0.0.
    if (!(fio2 > 0 && airwayPressure >= 0 && spo2 > 0)) return { error: '请输入 FiO₂、MAP（cmH₂O）与 SpO₂（%）。' };
    if (spo2 > 100) return { error: SPO2_OVER_100 };
    if (!isBreathable(fio2)) return { error: FIO2_OUT_OF_RANGE };

    // The factor 100 turns the fraction back into a percentage, which puts the index on the scale
    // of OI: 0.4 × 15 × 100 / 50 = 12, the start of the high band. At a low pressure even poor
    // saturation gives a small index: 0.21 × 10 × 100 / 80 ≈ 2.6, which is why the caution below
    // looks at the saturation itself.
    const index = (fio2 * airwayPressure * 100) / spo2;
    const { level, text } = bandOf(index, [
      { from: 12, level: 'high', text: '>=12 — higher OSI severity band (OI≈16 cue in published pediatric maps)' },
      { from: 7.5, level: 'warn', text: '7.5–11.9 — intermediate OSI band' },
      { from: 5, level: 'info', text: '5–7.4 — mild PARDS band' },
      { from: -Infinity, level: 'ok', text: '<5 — lower OSI severity band' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'OSI', value: fixed(index, 1), unit: '' },
      level,
      lines: [line('FiO₂ used', fixed(fio2, 2)), adviceLine('Cue', text)],
      interpret:
        'OSI = FiO₂ × MAP × 100 / SpO₂, with FiO₂ as a fraction. It parallels the oxygenation index (OI = FiO₂ × MAP × 100 / PaO₂), which needs a blood gas. Published pediatric ARDS work maps OSI ≈5, ≈7.5 and ≈12 to OI ≈4, ≈8 and ≈16 (approximately). Above SpO₂ 97% discrimination flattens; prefer the PaO₂-based OI when available.',
    };
    // The limit is only 88 %, because ventilated children are often kept at 88–92 %.
    return withCautions(result, {
      when: spo2 < 88,
      text: 'SpO₂ <88%：先查管路并提高吸氧浓度或呼气末正压，本指数此时不可靠',
    });
  },
  note: `OSI teaching formula (FiO₂×MAP×100/SpO₂). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const OXYGENATION_INDICES: readonly ClinicalTool[] = [
  pfRatio,
  berlinArds,
  oxygenationIndex,
  rox,
  murrayLis,
  sfRatio,
  osi,
];
