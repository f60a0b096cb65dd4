/*
 * Five risk tools for upper gastrointestinal bleeding are defined here and exported as one list.
 * Two are plain point sums and one is a card with fixed text for the chosen finding, all three
 * built by shared helpers. The other two compute the same bleeding score from different inputs, so
 * they share the urea, haemoglobin and pressure tables but have their own bands and wording. In
 * both, compute checks the answers, adds the points, finds the band and finally attaches a caution
 * for low pressure, which can apply even when the total is small.
 */
import { emergencyCautions, lowPressureCaution } from '#/tools/kit/emergencySigns';
import {
  GUIDELINE_TOOL,
  items,
  number,
  PRESENT_ABSENT,
  presentAdds,
  SEX,
  SEX_LOWER_CASE,
  scoredAnswers,
  select,
  yesAdds,
  yesNo,
} from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, num, sumPoints } from '#/tools/kit/read';
import { adviceLine, type Band, bandOf, line, rng, withCautions } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/** The mortality in per cent for each score. */
const AIMS65_MORTALITY = [0.3, 1, 3, 9, 15, 25];

/**
 * The five answers add up to 0–5, and that total is also the index into the mortality table. A
 * sixth item would need a sixth point's mortality there, or the line would show undefined.
 */
const aims65 = pointScore({
  key: 'aims65',
  name: 'AIMS65 上消化道出血死亡风险',
  short: 'AIMS65',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '5 项快速评估急性上消化道出血的住院死亡风险。',
  inputs: [
    yesNo('alb', '白蛋白 <30 g/L'),
    yesNo('inr', 'INR >1.5'),
    select('ams', '意识状态改变', PRESENT_ABSENT),
    yesNo('sbp', '收缩压 ≤90 mmHg'),
    yesNo('age', '年龄 >65 岁'),
  ],
  primary: 'AIMS65',
  unit: '分',
  bands: [
    { from: 3, level: 'high' },
    { from: 2, level: 'warn' },
    { from: -Infinity, level: 'ok' },
  ],
  // Low pressure or confusion scores a single point, which falls in the 'ok' band. The caution is
  // what lifts such a result to 'warn', as the tests expect for sbp=1 and for ams=1.
  cautions: (_, { level }, v) => emergencyCautions(level, { lowPressure: v.sbp, confusion: v.ams }),
  // The bands carry no text, so the mortality is the one result line. A score of 3 reads the
  // fourth entry and shows 9%.
  lines: score => [line('估计住院死亡率', `约 ${AIMS65_MORTALITY[score]}%`)],
  interpret:
    '0–1 分低危，≥2 分死亡风险升高（约 2 分 3%、3 分 9%、≥4 分更高）。可辅助分流与监护级别决策，需结合内镜与血流动力学。与 Glasgow-Blatchford(偏重干预需求)互补。',
  note: '供执业医师参考；需结合内镜与血流动力学评估。',
});

const HIGH_RISK_ULCER =
  'Ⅰa–Ⅱa 为高危征象（活动出血或裸露血管），应行内镜止血（注射+热凝/止血夹），并大剂量 PPI、住院监测。';
const LOW_RISK_ULCER = 'Ⅱc/Ⅲ 为低危征象，再出血风险低，一般无需内镜止血，可较早进食、口服 PPI、考虑早期出院。';

/**
 * The const assertion keeps the row as a fixed label and value pair instead of a loose array of
 * strings.
 */
const rebleedingRows = (percent: number) => [['未治疗再出血(约)', `≈${percent}%`]] as const;

/**
 * No points are added here: the chosen code picks one topic, whose headline, level and rows become
 * the result. The tests refer to the codes, so renaming one changes the accepted answers.
 */
const forrest = topicCard({
  key: 'forrest',
  name: 'Forrest 分级（上消化道出血）',
  short: 'Forrest',
  icon: '🩸',
  group: '消化',
  desc: '内镜下消化性溃疡出血征象分级，预测再出血风险并指导是否需内镜止血。',
  ask: ['type', '内镜征象'],
  missing: '请选择内镜征象',
  primary: 'Forrest 分级',
  topics: [
    {
      code: 'ia',
      label: 'Ⅰa 喷射状活动出血',
      headline: 'Ⅰa 活动性喷血',
      level: 'high',
      rows: rebleedingRows(55),
      advice: HIGH_RISK_ULCER,
    },
    {
      code: 'ib',
      label: 'Ⅰb 渗血',
      headline: 'Ⅰb 渗血',
      level: 'high',
      rows: rebleedingRows(50),
      advice: HIGH_RISK_ULCER,
    },
    {
      code: 'iia',
      label: 'Ⅱa 裸露(可见)血管',
      headline: 'Ⅱa 裸露血管',
      level: 'high',
      rows: rebleedingRows(43),
      advice: HIGH_RISK_ULCER,
    },
    {
      code: 'iib',
      label: 'Ⅱb 附着血凝块',
      headline: 'Ⅱb 附着血凝块',
      level: 'warn',
      rows: rebleedingRows(22),
      advice: 'Ⅱb 附着血凝块：冲洗暴露基底后按所见处理，多数主张清除血凝块再评估是否需止血。',
    },
    {
      code: 'iic',
      label: 'Ⅱc 平坦色素斑',
      headline: 'Ⅱc 色素斑',
      level: 'info',
      rows: rebleedingRows(10),
      advice: LOW_RISK_ULCER,
    },
    {
      code: 'iii',
      label: 'Ⅲ 洁净基底',
      headline: 'Ⅲ 洁净基底',
      level: 'ok',
      rows: rebleedingRows(5),
      advice: LOW_RISK_ULCER,
    },
  ],
  // The advice of the chosen topic takes the place of a general explanation, so a topic without
  // advice would leave this text undefined.
  interpret: ({ advice }) => advice,
  note: '供执业医师参考；再出血率为未治疗的概略值，内镜止血后显著下降。',
});

/**
 * Each row gives a lower limit, an upper limit and points. The lower limit belongs to the row and
 * the upper one does not: 8 scores 3, not 2. A value outside all rows scores 0, such as a urea of
 * 6.4. Both Glasgow-Blatchford tools read these tables, so a change here moves both totals.
 */
const UREA_POINTS = [
  [6.5, 8, 2],
  [8, 10, 3],
  [10, 25, 4],
  [25, Infinity, 6],
] as const;

const HAEMOGLOBIN_POINTS_MEN = [
  [-Infinity, 100, 6],
  [100, 120, 3],
  [120, 130, 1],
] as const;

/**
 * Women have no row for 120–130, and their middle row gives 1 point where men get 3. A haemoglobin
 * of 119 therefore scores 3 for a man and 1 for a woman, while below 100 both score 6.
 */
const HAEMOGLOBIN_POINTS_WOMEN = [
  [-Infinity, 100, 6],
  [100, 120, 1],
] as const;

/**
 * A pressure of exactly 90 falls in the second row and scores 2, although the caution for low
 * pressure already applies at 90.
 */
const SYSTOLIC_POINTS = [
  [-Infinity, 90, 3],
  [90, 100, 2],
  [100, 110, 1],
] as const;

/**
 * The answers hold the points themselves, so the total is a plain sum. The same list feeds both
 * the inputs and the sum, which keeps a new sign from being asked but not counted.
 */
const SIGNS = [
  select('pulse', '脉搏 ≥100 次/分', yesAdds(1)),
  select('melena', '黑便', presentAdds(1)),
  select('syncope', '晕厥', presentAdds(2)),
  select('liver', '肝病史', presentAdds(2)),
  select('cardiac', '心力衰竭', presentAdds(2)),
];

/**
 * The thresholds run from high to low, and the last row starts at -Infinity so that a total of 0
 * or 1 still finds a band. The first two rows share their text and differ in level alone.
 */
const GBS_BANDS = [
  { from: 6, level: 'high', text: '≥2：建议住院评估，分越高越可能需干预' },
  { from: 2, level: 'warn', text: '≥2：建议住院评估，分越高越可能需干预' },
  { from: -Infinity, level: 'ok', text: '极低危：可考虑门诊处理' },
] as const;

const gbs: ClinicalTool = {
  key: 'gbs',
  name: 'Glasgow-Blatchford 评分',
  short: 'GBS 评分',
  icon: '🩸',
  group: '急重症评分',
  desc: '上消化道出血风险评分，预测是否需要干预（输血/内镜/手术）。',
  ages: 'from14',
  inputs: [
    SEX,
    number('urea', '尿素 Urea', { unit: 'mmol/L', param: 'urea' }),
    number('hb', '血红蛋白 Hb', { unit: 'g/L', param: 'hb' }),
    number('sbp', '收缩压 SBP', { unit: 'mmHg', param: 'sbp' }),
    ...SIGNS,
  ],
  // Sex and the three measurements are required, but signs left unanswered add nothing: the tests
  // reach a total of 0 without them.
  compute(v) {
    const urea = num(v.urea);
    const hb = num(v.hb);
    const sbp = num(v.sbp);
    // The comparisons are written positively and negated as a whole, because a NaN fails every
    // comparison and so ends in the error too. Zero and negative readings are refused the same
    // way.
    if (!(allAnswered([SEX], v) && urea > 0 && hb > 0 && sbp > 0))
      return { error: '请填写性别、尿素、血红蛋白、收缩压' };

    const signs = sumPoints(SIGNS, v);
    const score =
      rng(urea, UREA_POINTS) +
      rng(hb, v.sex === 'M' ? HAEMOGLOBIN_POINTS_MEN : HAEMOGLOBIN_POINTS_WOMEN) +
      rng(sbp, SYSTOLIC_POINTS) +
      signs;
    const { level, text } = bandOf(score, GBS_BANDS);

    const result: CalcSuccess = {
      primary: { label: 'Glasgow-Blatchford 评分', value: score, unit: '' },
      level,
      lines: [adviceLine('提示', text)],
      interpret:
        '范围 0–23。0–1 分为极低危、可考虑门诊；评分越高越可能需要输血、内镜止血或手术等干预。常用于急诊分流，需结合内镜与临床综合判断。',
    };
    // The caution comes last because it works on the finished result. At a pressure of 75 and a
    // fast pulse the score is 3 + 1 = 4, and the caution is shown beside the usual advice.
    return withCautions(result, lowPressureCaution(sbp <= 90));
  },
  note: 'Blatchford 2000：心力衰竭 +2。供执业医师参考；分流与干预需结合内镜与临床。',
};

/**
 * These bands split the range more finely than those of the other tool: 12 and above gets its own
 * text, and 0 and 1 are worded separately. The two low bands are 'info', not 'ok'.
 */
const BLATCHFORD_BANDS: readonly Band[] = [
  { from: 12, level: 'high', text: '极高危（【待更新】强烈提示需干预，24h 内急诊内镜）' },
  { from: 6, level: 'high', text: '高危（【待更新】需输血/内镜/手术干预风险高，急诊内镜）' },
  { from: 2, level: 'warn', text: '中危（建议住院评估）' },
  { from: 1, level: 'info', text: '低危（BSG 共识 0–1 可门诊，需结合临床/抗凝/社会因素）' },
  { from: -Infinity, level: 'info', text: '极低危（可考虑门诊处理+门诊内镜）' },
];

/**
 * Here the heart rate is typed as a number instead of being answered yes or no, and the sex codes
 * are lower case. Answers saved for one tool therefore do not fit the other.
 */
const glasgowBlatchford: ClinicalTool = {
  key: 'glasgow_blatchford',
  name: 'Glasgow-Blatchford 上消化道出血评分',
  short: 'Glasgow-Blatchford',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: 'GBS 仅用内镜前数据预测上消化道出血是否需干预；0–1 分可门诊处理。',
  ages: 'from14',
  inputs: [
    SEX_LOWER_CASE,
    number('urea', '血尿素', { unit: 'mmol/L', param: 'urea', placeholder: '如 6.0' }),
    number('hb', '血红蛋白', { unit: 'g/L', param: 'hb', placeholder: '如 130' }),
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 120' }),
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 80' }),
    select('melena', '黑便', scoredAnswers(['0', '否'], '是（1）')),
    ...items(scoredAnswers(['0', '否'], '是（2）'), { syncope: '晕厥', hep: '肝病', card: '心力衰竭' }),
  ],
  compute(v) {
    const urea = num(v.urea);
    const haemoglobin = num(v.hb);
    const systolic = num(v.sbp);
    const rate = num(v.hr);
    if (!v.sex || !allNumbers(urea, haemoglobin, systolic, rate)) return { error: '请填写性别与尿素、Hb、SBP、心率' };

    // Keeping the name beside the points lets one list supply both the total and the breakdown
    // line. An unanswered sign that reads as NaN becomes 0, since a single NaN would spoil the
    // whole sum.
    const points = [
      ['尿素', rng(urea, UREA_POINTS)],
      ['Hb', rng(haemoglobin, v.sex === 'm' ? HAEMOGLOBIN_POINTS_MEN : HAEMOGLOBIN_POINTS_WOMEN)],
      ['SBP', rng(systolic, SYSTOLIC_POINTS)],
      ['心率', rate >= 100 ? 1 : 0],
      ['黑便', num(v.melena) || 0],
      ['晕厥', num(v.syncope) || 0],
      ['肝病', num(v.hep) || 0],
      ['心衰', num(v.card) || 0],
    ] as const;
    // For a man with urea 5, haemoglobin 119, pressure 90 and rate 100 this adds 0 + 3 + 2 + 1 =
    // 6, the first total in the 'high' band.
    const total = points.reduce((sum, [, item]) => sum + item, 0);
    const { level, text } = bandOf(total, BLATCHFORD_BANDS);

    const result: CalcSuccess = {
      primary: { label: 'GBS', value: `${total} 分`, unit: '' },
      level,
      lines: [
        line('分级', `${total} 分（0–23）→ ${text}`),
        line('分项', points.map(([name, item]) => `${name} ${item}`).join(' + ')),
        line('用途', '仅需内镜前的临床与化验资料，用于识别可门诊处理的低危患者；GBS = 0 者需干预或死亡的风险 <1%'),
        line(
          '注意',
          '以复苏前最差的生命体征评分（补液后 SBP 回升会使评分假性偏低）；抗凝/抗血小板药不计分，但明显增加再出血风险，须个体化判断',
        ),
        line('依据', 'Glasgow-Blatchford 评分原始研究（Lancet 2000）；NICE/BSG 上消化道出血管理'),
      ],
      interpret: `由尿素、按性别校正的 Hb、SBP、心率≥100、黑便、晕厥、肝病与心衰组成，0–23 分，预测上消化道出血是否需干预；0–1 分可门诊处理，分值越高越需干预。应使用复苏前的数据。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
    return withCautions(result, lowPressureCaution(systolic <= 90));
  },
  note: `依据 Glasgow-Blatchford 评分（2000）；用内镜前数据，0–23 分，0–1 分可门诊处理，干预阈值【待更新】、急诊内镜阈值【待更新】，取复苏前最差的生命体征，${FOR_PHYSICIANS}`,
};

/**
 * The codes are the points, and comorbidity skips 1, so the maximum is 2 + 2 + 3 = 7. Totals of
 * 1–2 and of 3–4 share the 'warn' level but show different advice.
 */
const rockall = pointScore({
  key: 'rockall',
  name: 'Rockall 评分（术前/临床）',
  short: 'Rockall',
  icon: '🩸',
  group: '指南决策',
  guideline: true,
  desc: '上消化道出血再出血与死亡风险（内镜前临床部分，0–7）。',
  ages: 'from14',
  inputs: [
    select('age', '年龄', [
      ['0', '0 <60 岁'],
      ['1', '1 60–79 岁'],
      ['2', '2 ≥80 岁'],
    ]),
    select('shock', '休克', [
      ['0', '0 无(SBP≥100,HR<100)'],
      ['1', '1 心动过速(SBP≥100,HR≥100)'],
      ['2', '2 低血压(SBP<100)'],
    ]),
    select('comorbid', '合并症', [
      ['0', '0 无重大合并症'],
      ['2', '2 心衰/缺血性心脏病等'],
      ['3', '3 肾衰/肝衰/转移癌'],
    ]),
  ],
  missing: '请完成全部 3 项',
  primary: '术前 Rockall 评分',
  bands: [
    { from: 5, level: 'high', text: '分越高再出血/死亡风险越高' },
    { from: 3, level: 'warn', text: '分越高再出血/死亡风险越高' },
    { from: 1, level: 'warn', text: '≥1 分：非低危，需住院评估与内镜' },
    { from: -Infinity, level: 'ok', text: '0 分：低危' },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    '此为内镜前（临床）Rockall，范围 0–7；完整 Rockall 还需加内镜诊断与出血征象（满分 11）。仅 0 分为低危，可辅助分流；高分需积极处理与监护。',
  note: '供执业医师参考；完整评分需内镜结果。',
});

export const UPPER_BLEEDING_RISK: readonly ClinicalTool[] = [aims65, forrest, gbs, glasgowBlatchford, rockall];
