/*
 * Two tools score the same seven findings for thyroid crisis and split the sum at 25 and 45. The
 * first takes the temperature and heart rate as measured numbers, turns them into points and
 * refuses incomplete input. The second takes each finding as a choice whose code is its points,
 * and gives ordered treatment steps with the result. Both send their level and answers to
 * `organFailureCautions`, so the ids `cns` and `chf` and the codes of their answers must stay the
 * same in both tools.
 */
import { GUIDELINE_TOOL, number, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, num, sumPoints } from '#/tools/kit/read';
import { adviceLine, bandOf, cautionLineIf, cautionsAbove, line, rng, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * The number in parentheses is the code of the answer as well as its points.
 * `organFailureCautions` compares with '20', so a change to the points of the delirium answer must
 * also be made there.
 */
const NERVOUS_SYSTEM = select(
  'cns',
  '中枢神经',
  scoredAnswers('无(0)', '轻·激越(10)', '中·谵妄/精神病/重度嗜睡(20)', '重·癫痫/昏迷(30)'),
);
const GUT_AND_LIVER = select(
  'gi',
  '胃肠–肝',
  scoredAnswers('无(0)', '中·腹泻/恶心呕吐/腹痛(10)', '重·不明原因黄疸(20)'),
);
const HEART_FAILURE = select(
  'chf',
  '充血性心衰',
  scoredAnswers('无(0)', '轻·足部水肿(5)', '中·双肺底湿啰音(10)', '重·肺水肿(15)'),
);
const FIBRILLATION = select('af', '心房颤动', scoredAnswers('有(10)', '无(0)'));
const PRECIPITANT = select('precip', '存在诱因', scoredAnswers('有(10)', '无(0)'));

/** Returns a caution for delirium or pulmonary oedema, because neither has enough points to raise the level alone. */
const organFailureCautions = (level: ResultLevel, { cns, chf }: ToolValues) =>
  cautionsAbove(level, {
    when: cns === '20' || chf === '15',
    text: '谵妄、嗜睡或肺水肿：确有甲亢者勿因低分排除危象，并查其他病因',
  });

const burch: ClinicalTool = {
  key: 'burch',
  name: 'Burch-Wartofsky 评分（甲状腺危象）',
  short: 'Burch-Wartofsky',
  icon: '🦋',
  group: '内分泌与代谢',
  desc: '甲状腺危象（甲亢危象）的临床可能性评分。≥45 高度提示，25–44 即将发生，<25 不太可能。',
  inputs: [
    number('temp', '体温', { unit: '℃', param: 'temp', placeholder: '如 38.5' }),
    NERVOUS_SYSTEM,
    GUT_AND_LIVER,
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 130' }),
    HEART_FAILURE,
    FIBRILLATION,
    PRECIPITANT,
  ],
  // The score is the points of the chosen findings plus the points for temperature and heart rate.
  // The highest total is 30 + 25 + 30 + 20 + 15 + 10 + 10 = 140.
  compute(v) {
    // This list serves both the check for missing answers and the sum. A new finding must be added
    // here as well as to `inputs`, or it is neither required nor counted.
    const findings = [NERVOUS_SYSTEM, GUT_AND_LIVER, HEART_FAILURE, FIBRILLATION, PRECIPITANT];
    const temp = num(v.temp);
    const hr = num(v.hr);
    // The numbers are checked before the choices, so a form that lacks both asks for the
    // temperature and heart rate first.
    if (!allNumbers(temp, hr)) return { error: '请填写体温与心率' };
    if (!allAnswered(findings, v)) return { error: '请完成所有选择项' };

    // A row includes its lower limit and excludes its upper one, so adjoining rows share a number
    // without overlap. For example, 37.19 ℃ gives 0 points, 37.2 ℃ gives 5 and 37.8 ℃ gives 10.
    // The infinite ends make sure that every number finds a row.
    const score =
      sumPoints(findings, v) +
      rng(temp, [
        [-Infinity, 37.2, 0],
        [37.2, 37.8, 5],
        [37.8, 38.3, 10],
        [38.3, 38.9, 15],
        [38.9, 39.4, 20],
        [39.4, 40, 25],
        [40, Infinity, 30],
      ]) +
      rng(hr, [
        [-Infinity, 90, 0],
        [90, 110, 5],
        [110, 120, 10],
        [120, 130, 15],
        [130, 140, 20],
        [140, Infinity, 25],
      ]);
    // A score of 45 is already in the top band and 25 is already in the middle one. The last band
    // has no lower limit, so it takes all other scores.
    const { level, text } = bandOf(score, [
      { from: 45, level: 'high', text: '高度提示甲状腺危象' },
      { from: 25, level: 'warn', text: '即将发生（impending）' },
      { from: -Infinity, level: 'ok', text: '不太可能' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'Burch-Wartofsky', value: score, unit: '分' },
      level,
      lines: [adviceLine('判读', text)],
      interpret:
        '≥45 高度提示甲状腺危象；25–44 提示即将发生；<25 不太可能。评分为辅助，危象是临床诊断，疑似即应按危象处理（β阻滞、硫脲类、碘剂、糖皮质激素、支持治疗并查找诱因；失代偿心衰或休克者慎用 β 阻滞）。',
    };
    // The cautions come last because they depend on the level of the score. Delirium with normal
    // vital signs scores 20, which is `ok` by points, but the result becomes `warn`.
    return withCautions(result, ...organFailureCautions(level, v));
  },
  note: '供执业医师参考；甲状腺危象为临床诊断，勿仅凭评分。',
};

/**
 * The order of the steps matters: iodine comes at least 1 hour after the antithyroid drug. The two
 * upper bands share this constant, and `lines` compares with it to decide on the beta blocker
 * caution.
 */
const STORM_CARE =
  '①β 受体阻滞剂（失代偿心衰、休克者慎用）；②抗甲状腺药，首选 PTU；③碘剂，抗甲状腺药后至少 1 小时；④氢化可的松；⑤降温（避免阿司匹林）、补液、纠正电解质、镇静、治疗诱因（如感染）；常规无效→血浆置换';

const BETA_BLOCKER_LIMITS =
  '休克、低血压或失代偿心衰者暂不用，先评估心功能；确需控制心率时在监护下小剂量滴定艾司洛尔。哮喘者不用普萘洛尔';

/**
 * The codes of the choices are the points, so the sum needs no conversion of measured values. For
 * example, `temp=15` with `cns=30` gives 45 and reaches the top band.
 */
const thyroidStorm = pointScore({
  key: 'thyroid_storm',
  name: '甲状腺危象识别与处理（BWPS）',
  short: '甲状腺危象',
  icon: '🌡️',
  ...GUIDELINE_TOOL,
  desc: '用 Burch-Wartofsky 评分判断甲状腺危象可能性，并给出按顺序的处理方案。',
  inputs: [
    select('temp', '体温', [
      ['0', '<37.2℃'],
      ['5', '37.2–37.7℃'],
      ['10', '37.8–38.2℃'],
      ['15', '38.3–38.8℃'],
      ['20', '38.9–39.4℃'],
      ['25', '39.5–39.9℃'],
      ['30', '≥40℃'],
    ]),
    select('hr', '心率（次/分）', [
      ['0', '<99'],
      ['5', '99–109'],
      ['10', '110–119'],
      ['15', '120–129'],
      ['20', '130–139'],
      ['25', '≥140'],
    ]),
    select('af', '房颤', [
      ['0', '无'],
      ['10', '有'],
    ]),
    select('chf', '充血性心衰', [
      ['0', '无'],
      ['5', '轻（足部水肿）'],
      ['10', '中（双肺底啰音）'],
      ['15', '重（肺水肿）'],
    ]),
    select('cns', '中枢神经', [
      ['0', '无'],
      ['10', '轻（激越）'],
      ['20', '中（谵妄/精神病/嗜睡）'],
      ['30', '重（癫痫/昏迷）'],
    ]),
    select('gi', '胃肠肝', [
      ['0', '无'],
      ['10', '中（腹泻/恶心呕吐/腹痛）'],
      ['20', '重（黄疸）'],
    ]),
    select('precip', '诱因', [
      ['0', '无'],
      ['10', '有'],
    ]),
  ],
  primary: 'BWPS 评分',
  value: String,
  unit: '分',
  bands: [
    { from: 45, level: 'high', text: '提示甲状腺危象', care: STORM_CARE },
    { from: 25, level: 'warn', text: '即将发生危象（impending）', care: STORM_CARE },
    {
      from: 0,
      level: 'info',
      text: '不支持甲状腺危象',
      care: '未达危象阈值：按甲亢/甲状腺毒症规范处理并密切监测，警惕进展为危象；积极去除/治疗诱因',
    },
  ],
  // The level of the band goes in with the answers. Pulmonary oedema alone scores 15, in the
  // `info` band, and the caution lifts the result to `warn`.
  cautions: (_, { level }, v) => organFailureCautions(level, v),
  // The comparison with `STORM_CARE` adds the beta blocker limits exactly when the advice
  // recommends beta blockers. A band that gets its own treatment text would lose this caution
  // unless the condition changes too.
  lines: (_, { text, care }) => [
    line('判定', `${text}（<25 不支持 / 25–44 即将 / ≥45 危象）`),
    adviceLine('处理', care),
    ...cautionLineIf(care === STORM_CARE, BETA_BLOCKER_LIMITS, '慎用 β 受体阻滞剂'),
    line('要点', '碘剂须在 ATD 之后给，否则可能加重；糖皮质激素兼防肾上腺危象'),
    line('依据', 'Burch-Wartofsky 评分 / 甲状腺危象急诊诊治专家共识 / 甲状腺毒症诊治指南'),
  ],
  interpret: `BWPS 是对体温、心率、房颤、心衰、中枢神经、胃肠肝表现与诱因的半定量评分：≥45 分提示甲状腺危象，25–44 分为即将发生危象，<25 分不支持。 诊断主要靠临床判断，不应等评分凑够再治疗。 ${NOTICE_REFERENCE_ONLY} ${NOTICE_DOSING_PAIR}`,
  note: `依据《甲状腺危象急诊诊治专家共识》与甲状腺毒症诊治指南、Burch-Wartofsky 评分；用于识别与处理方向，${FOR_PHYSICIANS}`,
});

export const THYROID_CRISIS: readonly ClinicalTool[] = [burch, thyroidStorm];
