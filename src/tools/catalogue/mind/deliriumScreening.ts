/*
 * Screens for delirium in two ways. Four of the tools add up points and leave the choice of the
 * band to pointScore. The three versions of CAM form no sum but combine four features: the first
 * two are required, with at least one of the others. They build a result and then pass it through
 * withNewStupor, which can raise a negative one to a warning. The number of the feature for
 * altered consciousness differs between the versions, so a condition can't be copied from one to
 * another unchecked.
 */
import {
  ABSENT_PRESENT,
  GUIDELINE_TOOL,
  items,
  numberedAnswers,
  scoredAnswers,
  select,
  WORDED_ABSENT_PRESENT,
} from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_REFERENCE_ONLY,
  NOTICE_THRESHOLDS_HIDDEN,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
  ONLY_PHYSICIANS,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { isAnyMissing, isYes } from '#/tools/kit/read';
import { adviceLine, cautionsAbove, line, withCautions, yesOrNo } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Alertness and acute change give 0 or 4 points, so either alone reaches the top band. AMT4 and
 * attention give at most 2 each, so a score of 1 to 3 comes from them alone, though both at their
 * worst also make 4.
 */
const fourat = pointScore({
  key: 'fourat',
  name: '4AT 谵妄快速筛查',
  short: '4AT',
  icon: '🧠',
  group: '戒断与精神',
  desc: '床旁快速筛查谵妄与认知障碍，无需特殊训练。',
  inputs: [
    select('alert', '警觉性', [
      ['0', '正常'],
      ['4', '明显异常(嗜睡/激越)'],
    ]),
    select('amt4', 'AMT4(年龄、出生日期、地点、年份)', numberedAnswers(['无错误', '1 个错误', '≥2 个错误/无法测试'])),
    select('attn', '注意力(倒背月份)', numberedAnswers(['正确说出≥7 个月', '起始但<7 个或拒绝', '无法开始/无法测试'])),
    select('acute', '急性改变或波动病程', [
      ['0', '无'],
      ['4', '有'],
    ]),
  ],
  missing: '请完成 4 项',
  primary: '4AT',
  unit: '分',
  bands: [
    { from: 4, level: 'high', text: '可能谵妄(±认知障碍)' },
    { from: 1, level: 'warn', text: '可能存在认知障碍' },
    { from: -Infinity, level: 'ok', text: '谵妄/认知障碍可能性低' },
  ],
  lines: (_, { text }) => [line('判读', text)],
  interpret:
    '≥4 提示可能谵妄，需进一步评估并查找诱因(感染、缺氧、药物、代谢、疼痛、便秘/尿潴留等)；1–3 提示可能认知障碍(需结合病史区分痴呆/谵妄)；0 可能性低。为筛查工具，不替代临床诊断。',
  note: '供执业医师参考；为筛查工具，阳性需进一步评估病因。',
});

/**
 * Adds a caution if the consciousness has newly changed but the screening test is negative. The test may miss a
 * delirium, because it can't check the attention of a patient in a stupor.
 */
function withNewStupor(result: CalcSuccess, isNewStupor: boolean, advice = '须住院并查明原因'): CalcSuccess {
  // The level of the result goes along: a negative test is ok and becomes warn, while a positive
  // one keeps its level.
  const stupor = { when: isNewStupor, text: `新发意识改变：${advice}` };
  return withCautions(result, ...cautionsAbove(result.level, stupor));
}

/**
 * A finished result rather than an error, because being too sedated is itself a finding with
 * advice. compute returns this same object each time, so whoever gets it must not change it.
 */
const TOO_SEDATED_TO_ASSESS: CalcSuccess = {
  primary: { label: 'CAM-ICU', value: '无法评估', unit: '' },
  level: 'info',
  lines: [
    line('判定', 'RASS −4/−5（深镇静/昏迷）：无法评估谵妄'),
    line('处理方向', '先评估能否减浅镇静（目标浅镇静，RASS −2～0），可唤醒后再行 CAM-ICU'),
    line('依据', 'CAM-ICU（Ely 等）；评估要求 RASS ≥ −3'),
  ],
  interpret: `CAM-ICU 须先评 RASS；RASS −4/−5（深镇静、不可唤醒）时无法评估，应先减浅镇静。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
};

const camIcu: ClinicalTool = {
  key: 'cam_icu',
  name: '重症谵妄评估（CAM-ICU）',
  short: 'CAM-ICU 谵妄',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按 CAM-ICU 四特征算法判断 ICU 谵妄：特征1+2 且（3 或 4）为阳性；须先评 RASS。',
  inputs: [
    select('arousable', '镇静/觉醒水平（先评 RASS）', [
      ['yes', '可唤醒（RASS ≥ −3）'],
      ['no', '深镇静/昏迷（RASS −4/−5，无法评估）'],
    ]),
    ...items(WORDED_ABSENT_PRESENT, {
      f1: '特征1：急性起病或波动性病程',
      f2: '特征2：注意力障碍（注意力测试>2 错误）',
      f3: '特征3：意识水平改变（当前 RASS ≠ 0）',
      f4: '特征4：思维紊乱（是非题/指令错误）',
    }),
  ],
  compute(v) {
    if (!v.arousable) return { error: '请先评估觉醒水平（RASS）' };
    // Comes before the check of the features, which can't be judged at this depth of sedation. In
    // the other order, arousable=no alone would ask for four answers instead of giving the advice.
    if (v.arousable === 'no') return TOO_SEDATED_TO_ASSESS;
    // Unlike in CAM and bCAM, a blank feature is refused and not taken as absent.
    if (isAnyMissing(v.f1, v.f2, v.f3, v.f4)) return { error: '请完成四特征评估' };

    const isPositive = v.f1 === 'yes' && v.f2 === 'yes' && (v.f3 === 'yes' || v.f4 === 'yes');

    const result: CalcSuccess = {
      primary: { label: 'CAM-ICU', value: isPositive ? '阳性（谵妄）' : '阴性', unit: '' },
      level: isPositive ? 'high' : 'ok',
      lines: [
        line(
          '判定',
          isPositive ? 'CAM-ICU 阳性：存在谵妄（特征1+2 且 特征3 或 4 阳性）' : 'CAM-ICU 阴性：当前不符合谵妄算法',
        ),
        line(
          '处理方向',
          isPositive
            ? '查找并纠正诱因（疼痛、感染、代谢紊乱、缺氧、药物、戒断、约束、睡眠剥夺等）；非药物措施优先（早期活动、定向训练、昼夜节律、减少约束、减少镇静）'
            : '每班继续筛查；维持浅镇静、早期活动与睡眠管理等预防措施（ABCDEF 集束化）',
        ),
        line(
          '说明',
          '特征1（急性起病或波动性病程）与特征2（注意力障碍，>2 个错误）为必备，再加特征3（意识水平改变，RASS ≠ 0）或特征4（思维紊乱）；评估要求 RASS ≥ −3',
        ),
        line('依据', 'CAM-ICU（Ely 等，2001）；SCCM PADIS 指南'),
      ],
      interpret: `CAM-ICU 用于 ICU 谵妄筛查：先评 RASS（−4/−5 无法评估）；特征1 与特征2 同时存在，且有特征3 或特征4，即为谵妄。 ${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
    // Feature 3 is the altered consciousness here. With f1 and f3 but not f2, the test is negative
    // and the level becomes warn. The advice differs from the default because sedation alone may
    // explain the altered consciousness of an ICU patient.
    return withNewStupor(result, v.f1 === 'yes' && v.f3 === 'yes', '不能用镇静解释者，须查明原因');
  },
  note: '依据 CAM-ICU 算法；特征1+2 且（3 或 4）阳性为谵妄，须先评 RASS，供执业医师参考。',
};

const cam: ClinicalTool = {
  key: 'cam',
  name: 'CAM 谵妄评估',
  short: 'CAM',
  icon: '🧠',
  group: '神经',
  desc: 'Confusion Assessment Method：按 4 项特征快速判断谵妄，须具备特征 1 与 2，并具备特征 3 或 4。',
  inputs: [
    ...items(ABSENT_PRESENT, {
      f1: '特征1 急性起病且病程波动',
      f2: '特征2 注意力不集中',
      f3: '特征3 思维紊乱',
      f4: '特征4 意识水平改变',
    }),
  ],
  compute(v) {
    // A feature without an answer counts as absent, so there is no error for an unfinished form.
    // The order of the list matters twice: for the names below and for the numbers in the line
    // that shows each feature.
    const features = [v.f1, v.f2, v.f3, v.f4].map(isYes);
    const [acute, inattentive, disorganised, altered] = features;
    // Features 1 and 2 alone aren't enough, and neither are features 2 to 4 without the acute
    // onset.
    const isPositive = acute && inattentive && (disorganised || altered);

    const result: CalcSuccess = {
      primary: {
        label: 'CAM',
        value: isPositive ? '谵妄(+)' : '谵妄(−)',
        unit: isPositive ? ' · 符合谵妄诊断' : ' · 不符合(本次)',
      },
      level: isPositive ? 'high' : 'ok',
      lines: [
        line(
          '诊断算法',
          '特征1（急性起病且波动）+ 特征2（注意力不集中），再加特征3（思维紊乱）或特征4（意识水平改变）中的至少一项。',
        ),
        line('本次', features.map((present, place) => `特征${place + 1} ${present ? '✓' : '✗'}`).join(' · ')),
        adviceLine(
          '提示',
          isPositive
            ? '查找诱因（低血糖、感染、缺氧、电解质紊乱、药物、酒精戒断、疼痛、尿潴留/便秘）；非药物措施优先，慎用镇静药（酒精戒断除外），维持睡眠节律与定向。'
            : '本次不符合。谵妄有波动性，应在多个时间点复评，可辅以注意力测试（倒数月份、数字广度）。',
        ),
        line('依据', 'CAM（Inouye 1990）'),
      ],
      interpret: `CAM 是标准的床旁谵妄筛查工具；阳性者应积极查找病因，非药物措施优先。谵妄有波动性，建议反复评估。${NOTICE_DIRECTION_REFERENCE}`,
    };
    // In this version altered consciousness is feature 4, not 3. It counts as new only together
    // with feature 1: f1 and f4 without f2 give a negative test with a warning, f4 alone a plain
    // negative.
    return withNewStupor(result, isYes(v.f1) && isYes(v.f4));
  },
  note: `依据 CAM（Inouye 1990）；谵妄有波动性，应反复评估并查找病因。${FOR_PHYSICIANS}`,
};

/**
 * Eight items of one point each, with a single cut-off at 4. Scores of 1 to 3 count as negative in
 * the band; only the interpretation says that they may be subsyndromal.
 */
const icdsc = pointScore({
  key: 'icdsc',
  name: 'ICDSC（ICU 谵妄筛查清单）',
  short: 'ICDSC',
  icon: '🧠',
  group: '重症医学科',
  desc: 'ICDSC 八项谵妄筛查（0–8）；≥4 提示谵妄。',
  inputs: [
    ...items(scoredAnswers('否（0）', '是（1）'), {
      loc: '意识水平改变',
      attn: '注意力不集中',
      dis: '定向障碍',
      hall: '幻觉/妄想/精神病性表现',
      psycho: '精神运动性激越或迟滞',
      speech: '言语或心境不恰当',
      sleep: '睡眠–觉醒周期紊乱',
      fluct: '症状波动',
    }),
  ],
  missing: '请完成全部 ICDSC 项目。',
  primary: 'ICDSC',
  value: String,
  unit: '/8',
  bands: [
    { from: 4, level: 'warn', text: '≥4 — delirium suggested' },
    { from: -Infinity, level: 'ok', text: '<4 — screen negative now' },
  ],
  lines: (_, { text }) => [line('Screen', text)],
  interpret:
    'A score ≥4 suggests delirium; 1–3 may be subsyndromal. Assess arousal with RASS or SAS alongside. Comatose patients are often unscorable: follow the local CAM-ICU/ICDSC procedure. Treat the causes and review sedatives.',
  note: `Intensive Care Med 2001 (ICDSC). ${ONLY_PHYSICIANS}`,
});

/**
 * In each question, 1 is the unfavourable answer; for WORLD, it means that the patient can't spell
 * it backwards. Three of the four points already give the highest level, so a patient under 80 can
 * reach it with the other three items.
 */
const awol = pointScore({
  key: 'awol',
  name: 'AWOL 谵妄风险评分',
  short: 'AWOL',
  icon: '🧠',
  group: '重症医学科',
  desc: '入院 AWOL 谵妄预测：年龄、WORLD 倒拼、定向、病情严重度（0–4）。',
  inputs: [
    select('age', '年龄 ≥80 岁', scoredAnswers('否（0）', '是（+1）')),
    select('world', '不能倒拼 WORLD', scoredAnswers('能够（0）', '不能（+1）')),
    select('orient', '不能定向城市/州县/医院名/病区', scoredAnswers('定向力正常（0）', '定向力障碍（+1）')),
    select('ill', '病情中度或更重（医护总体）', scoredAnswers('轻（0）', '中度或更重（+1）')),
  ],
  missing: '请完成全部 AWOL 项目。',
  primary: 'AWOL',
  value: String,
  unit: '/4',
  bands: [
    { from: 3, level: 'high', text: 'Higher delirium risk — proactive non-pharm bundle / serial CAM' },
    { from: 2, level: 'warn', text: 'Intermediate — monitor and prevent' },
    { from: -Infinity, level: 'ok', text: 'Lower AWOL band — still screen if clinical change' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'AWOL predicts, at admission, the risk of hospital-acquired delirium. It is not a delirium diagnosis (use CAM, CAM-ICU or ICDSC for that). Higher scores call for prevention bundles.',
  note: `AWOL delirium prediction. ${ONLY_PHYSICIANS}`,
});

/**
 * The same points and cut-offs as in fourat, but with its own key and texts, and attention is att
 * here and attn there. A change of the scoring has to be made in both. AMT4 1 and attention 2 make
 * 3, still below the 4 for possible delirium.
 */
const fourAsTest = pointScore({
  key: 'four_at',
  name: '4AT 谵妄筛查',
  short: '4AT',
  icon: '🧠',
  group: '老年',
  desc: "4 A's Test（0–12）快速筛查谵妄；≥4 提示可能谵妄。",
  inputs: [
    select('alert', '警觉性', scoredAnswers('正常（0）', '异常（嗜睡/烦躁/激越）（+4）')),
    select(
      'amt4',
      'AMT4 答错数（年龄、出生日期、地点、年份）',
      scoredAnswers('0 错（0）', '1 错（+1）', '≥2 错或无法测试（+2）'),
    ),
    select(
      'att',
      '注意力：倒数月份',
      scoredAnswers('≥7 月正确（0）', '能开始但 <7 月，或拒绝开始（+1）', '因病重、嗜睡或注意力差而无法测试（+2）'),
    ),
    select('acute', '近 2 周内出现、且近 24 小时仍存在的急性改变或病程波动', scoredAnswers('否（0）', '是（+4）')),
  ],
  missing: '请完成全部 4AT 项目。',
  primary: '4AT',
  value: String,
  unit: '/12',
  bands: [
    { from: 4, level: 'high', text: '≥4 — possible delirium; urgent bedside evaluation' },
    { from: 1, level: 'warn', text: '1–3 — possible cognitive impairment; monitor / investigate' },
    { from: -Infinity, level: 'ok', text: '0 — delirium / significant CI less likely on this screen' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'The 4AT adds alertness (0 or 4), AMT4 errors (0–2), months backwards (0–2) and acute change or fluctuation (0 or 4). A score ≥4 flags possible delirium, 1–3 possible cognitive impairment. It is neither a DSM diagnosis nor a substitute for CAM-ICU in ventilated ICU patients where that pathway applies.',
  note: `Bellelli G et al., 4AT. ${ONLY_PHYSICIANS}`,
});

const bcam: ClinicalTool = {
  key: 'bcam',
  name: '简明谵妄评估法（bCAM）',
  short: 'bCAM',
  icon: '🧠',
  category: '急诊',
  desc: '急诊床旁谵妄筛查：特征1（急性/波动）且特征2（注意力）且（特征3思维紊乱或特征4意识改变）。',
  inputs: [
    ...items(numberedAnswers(['Absent', 'Present']), {
      f1: 'Feature 1 — Acute onset or fluctuating course',
      f2: 'Feature 2 — Inattention',
      f3: 'Feature 3 — Disorganized thinking',
    }),
    select(
      'f4',
      'Feature 4 — Altered level of consciousness',
      numberedAnswers(['Absent (alert)', 'Present (RASS ≠ 0 / not alert)']),
    ),
  ],
  compute(v) {
    // Disorganised thinking (f3) and altered consciousness (f4) are interchangeable here. Blank
    // features count as absent.
    const isPositive = isYes(v.f1) && isYes(v.f2) && (isYes(v.f3) || isYes(v.f4));
    // A positive test has the level warn here, not high as in CAM and CAM-ICU. The lines repeat
    // each feature, which shows the reader what led to the result.
    const result: CalcSuccess = {
      primary: { label: 'bCAM', value: isPositive ? 'Positive' : 'Negative', unit: '' },
      level: isPositive ? 'warn' : 'ok',
      lines: [
        line('F1 acute/fluctuating', yesOrNo(isYes(v.f1))),
        line('F2 inattention', yesOrNo(isYes(v.f2))),
        line('F3 disorganized', yesOrNo(isYes(v.f3))),
        line('F4 altered LOC', yesOrNo(isYes(v.f4))),
        line(
          'Cue',
          isPositive
            ? 'bCAM positive — delirium likely; seek cause / safety'
            : 'bCAM negative — does not exclude hypoactive delirium',
        ),
      ],
      interpret:
        'The screen is positive with Feature 1 and Feature 2 and either Feature 3 or Feature 4. It is an emergency-department variant of CAM and still needs clinical judgement. Not an order for restraint or sedation.',
    };
    // As in CAM, feature 4 is the altered consciousness. f1, f3 and f4 without f2 give Negative
    // with a warning.
    return withNewStupor(result, isYes(v.f1) && isYes(v.f4));
  },
  note: `Brief CAM (bCAM) delirium screen. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const DELIRIUM_SCREENING: readonly ClinicalTool[] = [fourat, camIcu, cam, icdsc, awol, fourAsTest, bcam];
