/*
 * Measures narrowing of neck and brain arteries from diameters, and counts risky plaque features.
 * The two diameter tools share one validity check, one rounded percentage and the lower grades,
 * and each adds its own severe band from 70. Unusable diameters lead to a prompt with instructions
 * instead of a calculation. The plaque tool is independent of them and runs through pointScore.
 */
import { ABSENT_PRESENT, GUIDELINE_TOOL, items, number, select } from '#/tools/kit/fields';
import { NOTICE_DIRECTION_REFERENCE, NOTICE_NO_DISPOSITION, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, chosen, namesWithAnswer, num } from '#/tools/kit/read';
import { type Band, bandOf, inputPrompt, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const NO_ADVICE = `${NOTICE_NO_DISPOSITION} ${NOTICE_THRESHOLDS_HIDDEN}`;

/**
 * A blank that reads as NaN fails both comparisons, so this covers missing input as well as zero
 * and reversed diameters. Passing it guarantees a positive divisor and a ratio of at most 1, so
 * the percentage is never negative.
 */
const isMeasurable = (narrowest: number, reference: number) => narrowest > 0 && narrowest <= reference;

/** Returns the stenosis in whole per cent. The grade depends on this rounded value. */
const stenosisPercent = (narrowest: number, reference: number) => round(denoise((1 - narrowest / reference) * 100));

/**
 * Starting the mild grade at 0 is enough because isMeasurable rules out negative percentages. Each
 * caller puts its own severe band in front.
 */
const LESSER_GRADES: readonly Band[] = [
  { from: 50, level: 'warn', text: '中度(50–69%)' },
  { from: 0, level: 'ok', text: '轻度(<50%)' },
];

/**
 * The limit depends on symptoms: 55% is above it for a symptomatic patient but below it for
 * others.
 */
function carotidDirection(percent: number, isSymptomatic: boolean): string {
  if (isSymptomatic) return percent >= 50 ? '症状性≥50%' : '症状性<50%';
  return percent >= 70 ? '无症状【待更新】' : '无症状<70%';
}

/**
 * A is the narrowest width, B the normal artery beyond it, and C the estimated original width of
 * the bulb. Only A and B are required. An unanswered context is handled as asymptomatic.
 */
const carotidStenosisNascet: ClinicalTool = {
  key: 'carotid_stenosis_nascet',
  name: '颈动脉狭窄度计算（NASCET / ECST）',
  short: '颈动脉狭窄度',
  icon: '🩻',
  ...GUIDELINE_TOOL,
  desc: '按管径计算颈内动脉颅外段狭窄度（NASCET 法，可选 ECST 法），并给出分级与处理方向。',
  inputs: [
    number('a', '最窄残腔径 A', { unit: 'mm', placeholder: '如 1.5' }),
    number('b', '远端正常 ICA 径 B（NASCET 参照）', { unit: 'mm', placeholder: '如 5.0' }),
    number('c', '球部估计原始管径 C（ECST，可选）', { unit: 'mm', placeholder: '如 8.0' }),
    select('context', '临床情形', [
      ['symp', '症状性（6 月内同侧 TIA/卒中/黑矇）'],
      ['asymp', '无症状'],
    ]),
  ],
  compute(v) {
    const narrowest = num(v.a);
    const distal = num(v.b);
    const bulb = num(v.c);
    // Returns an ordinary result at info level, not an error, so the user can read how to measure.
    if (!isMeasurable(narrowest, distal))
      return inputPrompt(
        '请输入最窄残腔径 A 与远端正常 ICA 径 B（A≤B，mm）',
        'A 为最窄处残腔径；B 为球部以远、管壁平行处的正常 ICA 径；A 不得大于 B。须先排除次全闭塞（远端塌陷/线样征），此时本法不适用。',
        `请输入有效直径后计算。 ${NO_ADVICE}`,
      );

    const nascet = stenosisPercent(narrowest, distal);
    // NaN marks a C that is blank or smaller than A. It drops the ECST row and also makes the
    // later ecst >= 82 test false, so no caution can come from an unusable C.
    const ecst = isMeasurable(narrowest, bulb) ? stenosisPercent(narrowest, bulb) : Number.NaN;
    // The grade follows NASCET alone. With A 1, B 1.5 and C 7 it gives 33% and a mild grade, while
    // ECST gives 86%; the caution at the end then raises the result to high.
    const { level, text } = bandOf(nascet, [{ from: 70, level: 'high', text: '重度' }, ...LESSER_GRADES]);

    const result: CalcSuccess = {
      primary: { label: 'NASCET 狭窄度', value: String(nascet), unit: `% · ${text}` },
      level,
      lines: [
        line('NASCET', `(1 − A/B)×100 = (1 − ${narrowest}/${distal})×100 = ${nascet}%`),
        ...lineIf(
          allNumbers(ecst),
          'ECST',
          `(1 − A/C)×100 = ${ecst}%（C=球部估计原始管径；ECST 通常高于 NASCET，约 70%NASCET≈82%ECST）`,
        ),
        line('分级', `${text}（NASCET 法：轻<50%、中 50–69%、重【待更新】）`),
        line('处理方向', carotidDirection(nascet, v.context === 'symp')),
        line(
          '注意',
          '在垂直于血管的真正横断面上、由内膜到内膜测量；先排除次全闭塞（远端塌陷、线样征），此时本法不适用。仅用于 ICA 颅外段，不用于颅内动脉（用 WASID）、CCA/ECA 或支架内再狭窄。',
        ),
        line('依据', 'NASCET 法（NEJM 1991）；ESO 2021 / SVS 处理阈值'),
      ],
      interpret: `狭窄度只反映两个层面的管径，不反映斑块形态与长度，必要时应结合易损斑块特征。${NOTICE_DIRECTION_REFERENCE} ${NO_ADVICE}`,
    };
    // Behind a nearly closed stenosis, the artery is narrow. NASCET divides by this width, so its result is too low.
    return withCautions(result, {
      when: nascet < 50 && ecst >= 82,
      level: 'high',
      text: 'ECST 已达重度而 NASCET <50%：疑次全闭塞（远端塌陷），NASCET 法不适用',
    });
  },
  note: '依据 NASCET（NEJM 1991）/ ECST 测量法；处理阈值参 ESO 2021/SVS，供执业医师参考。',
};

/**
 * Kept as a constant because the result looks up the chosen label in it. The vessel does not
 * affect the percentage or the grade, and may be left blank.
 */
const VESSEL = select('vessel', '血管', [
  ['ica', '颈内动脉颅内段'],
  ['mca', '大脑中动脉'],
  ['va', '椎动脉'],
  ['ba', '基底动脉'],
  ['other', '其他'],
]);

/**
 * Used in both the prompt and the result, so the measuring rule reads the same before and after
 * the calculation.
 */
const WASID_REFERENCE = '近端有病变或迂曲成袢时取远端正常段；基底动脉以其近端或最宽的正常椎动脉为参照。';

const wasidStenosis: ClinicalTool = {
  key: 'wasid_stenosis',
  name: '颅内动脉狭窄度计算（WASID）',
  short: '颅内狭窄度',
  icon: '🩻',
  ...GUIDELINE_TOOL,
  desc: '按 WASID 法由管径计算颅内动脉狭窄度（有别于颅外段的 NASCET 法）。',
  inputs: [
    number('ds', '狭窄处最窄径 Dstenosis', { unit: 'mm', placeholder: '如 1.0' }),
    number('dn', '近端正常段径 Dnormal', { unit: 'mm', placeholder: '如 3.0' }),
    VESSEL,
  ],
  compute(v) {
    const narrowest = num(v.ds);
    const normal = num(v.dn);
    if (!isMeasurable(narrowest, normal))
      return inputPrompt(
        '请输入狭窄处最窄径与近端正常段径（mm，狭窄≤正常）',
        `Dstenosis 为最狭窄处管径，Dnormal 为近端正常段管径；${WASID_REFERENCE}`,
        '请输入有效直径后计算。',
      );

    // The formula is the same as for the neck, but the reference is the normal segment before the
    // narrowing. Widths 1 and 3 give 66.67%, rounded to 67, which is warn.
    const wasid = stenosisPercent(narrowest, normal);
    const { level, text } = bandOf(wasid, [{ from: 70, level: 'high', text: '重度(70–99%)' }, ...LESSER_GRADES]);

    // The treatment row repeats the limit of 70 from the severe band. Move both together, or the
    // grade and the advice will disagree.
    return {
      primary: { label: 'WASID 狭窄度', value: String(wasid), unit: `% · ${text}` },
      level,
      lines: [
        line('WASID', `(1 − Dstenosis/Dnormal)×100 = (1 − ${narrowest}/${normal})×100 = ${wasid}%`),
        line('血管', chosen(VESSEL, v)?.l ?? ''),
        line('分级', text),
        line(
          '处理方向',
          wasid >= 70
            ? '症状性 70–99% 颅内大动脉狭窄以强化药物治疗为主（阿司匹林 + 氯吡格雷双抗 90 天后改单抗；高强度他汀，LDL <1.8 mmol/L；严格控制危险因素）。SAMMPRIS 显示常规支架不优于强化药物治疗，支架仅限于严格筛选的药物治疗失败者。'
            : '中度/无症状 → 以最佳药物治疗与危险因素控制为主。',
        ),
        line('参照选取', `以近端正常段为参照；${WASID_REFERENCE}`),
        line('依据', 'WASID 测量法（Samuels，AJNR 2000）；处理方向参 SAMMPRIS（NEJM 2011）'),
      ],
      interpret: `WASID 法量化颅内动脉狭窄（有别于颈动脉颅外段的 NASCET 法）；症状性重度狭窄以药物治疗为主，支架应严格限制。${NOTICE_DIRECTION_REFERENCE}`,
    };
  },
  note: '依据 WASID 测量法（Samuels 2000）；处理方向参 SAMMPRIS。',
};

/**
 * Short names for the result row; the form has longer labels of its own. The keys must match the
 * input keys, because the answers are looked up by them.
 */
const PLAQUE_FEATURES = {
  iph: '斑块内出血(IPH)',
  lrnc: '大脂质坏死核心(LRNC)',
  thin_cap: '薄/破裂纤维帽',
  ulcer: '斑块溃疡',
  us_echo: '超声低回声/异质/管腔侧黑区',
};

/**
 * Features left unanswered count as absent, so ulcer=1 alone is a valid form with a count of 1.
 * Two or more of the five features give high.
 */
const carotidPlaqueVuln = pointScore({
  key: 'carotid_plaque_vuln',
  name: '颈动脉易损斑块特征评估',
  short: '易损斑块',
  icon: '🩻',
  ...GUIDELINE_TOOL,
  desc: '勾选颈动脉斑块的高危影像特征（IPH、大脂质核心、薄/破裂纤维帽、溃疡、超声低回声），判断斑块易损性。',
  inputs: [
    ...items(ABSENT_PRESENT, {
      iph: '斑块内出血 IPH（MRI T1/MPRAGE 高信号）',
      lrnc: '大脂质坏死核心 LRNC',
      thin_cap: '薄 / 破裂纤维帽',
      ulcer: '斑块溃疡',
      us_echo: '超声 低回声/异质性/管腔侧黑区(JBA)',
    }),
  ],
  primary: '易损高危特征',
  value: String,
  // The band text sits in the unit, so the headline shows the count and its meaning together.
  unit: (_, { text }) => `项 · ${text}`,
  bands: [
    { from: 2, level: 'high', text: '高度易损（多项高危特征）' },
    { from: 1, level: 'warn', text: '存在易损特征' },
    { from: 0, level: 'ok', text: '未见明确易损特征' },
  ],
  // Names follow the order of PLAQUE_FEATURES and not the order of the answers. An empty list
  // joins to an empty string, which is replaced by the word for none.
  lines: (_count, _band, v) => [
    line('阳性特征', namesWithAnswer('1', PLAQUE_FEATURES, v).join('、') || '无'),
    line(
      '意义',
      '易损斑块特征（尤其 IPH）可独立于狭窄程度预测同侧缺血性卒中；AHA-MRI 改良分型 VI 型为复杂斑块（出血、血栓、纤维帽破裂）；多项阳性提示斑块不稳定。',
    ),
    line('决策提示', '无症状者尤需个体化权衡。'),
    line(
      '补充评估',
      '高分辨管壁成像（HR-VWI）看管壁强化；超声造影（CEUS）看斑块内新生血管；CTA 看低密度脂质、正性重构与溃疡。',
    ),
    line('依据', '颈动脉斑块 MRI/管壁成像（AHA-MRI 改良分型；易损斑块特征与卒中风险）'),
  ],
  interpret: `按斑块影像特征逐项评估易损性，作为狭窄程度之外的卒中风险修正因素；属特征性评估，并非经验证的积分。${NOTICE_DIRECTION_REFERENCE}不替代阅片。 ${NO_ADVICE}`,
  note: '基于颈动脉斑块 MRI/管壁成像高危特征；为特征性评估、非验证性积分，供执业医师参考。',
});

export const CEREBRAL_ARTERY_STENOSIS: readonly ClinicalTool[] = [
  carotidStenosisNascet,
  wasidStenosis,
  carotidPlaqueVuln,
];
