import { ENGLISH_NO_YES, items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, inputsAnsweredYes, isYes } from '#/tools/kit/read';
import { bandOf, cautionsAbove, line, withCautions } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const fastEd = pointScore({
  key: 'fast_ed',
  name: 'FAST-ED（大血管闭塞卒中院前筛查）',
  short: 'FAST-ED',
  icon: '🧠',
  group: '神经',
  desc: '院前/急诊快速筛查前循环大血管闭塞（LVO），0–9 分，≥4 提示 LVO 可能，利于分流取栓中心。',
  inputs: [
    select('face', '面瘫', scoredAnswers('无(0)', '有(1)')),
    select('arm', '上肢无力', scoredAnswers('无(0)', '可抬但下落(1)', '不能抗重力/无运动(2)')),
    select('speech', '言语改变（失语）', scoredAnswers('无(0)', '轻–中(1)', '重/完全/缄默(2)')),
    select('eye', '凝视/眼偏斜', scoredAnswers('无(0)', '部分(1)', '强迫偏斜(2)')),
    select('neglect', '忽视/失认', scoredAnswers('无(0)', '单一感觉消退(1)', '不认自己肢体/偏侧忽视(2)')),
  ],
  missing: '请完成五项评估',
  primary: 'FAST-ED',
  unit: '/9',
  bands: [
    {
      from: 4,
      level: 'high',
      text: '提示大血管闭塞可能',
      advice:
        '≥4 分提示前循环大血管闭塞（Lima 2016：敏感度 0.60、特异度 0.89；阴性不能排除）。应尽快转送至可行机械取栓的卒中中心并提前通知，时间就是大脑。',
    },
    {
      from: -Infinity,
      level: 'info',
      text: 'LVO 可能性较低',
      advice: '<4 分 LVO 可能性较低，但不能排除卒中；仍按卒中流程评估、影像确认与溶栓时间窗判断。',
    },
  ],
  lines: (_, { text }) => [line('LVO 提示阈值', '≥4'), line('结果', text)],
  interpret: (_, { advice }) => advice,
  note: '供执业医师参考；筛查工具，确诊与治疗决策需影像与卒中团队。',
});

const lams = pointScore({
  key: 'lams',
  name: 'LAMS 洛杉矶运动量表（大血管闭塞）',
  short: 'LAMS',
  icon: '🧠',
  group: '急诊决策规则',
  desc: '院前与急诊按面瘫、上肢下垂与握力筛查大血管闭塞（0–5 分，≥4 疑 LVO）。',
  inputs: [
    select('face', '面瘫', numberedAnswers(['无', '有(+1)'])),
    select('arm', '上肢下垂', numberedAnswers(['无', '缓慢下落(+1)', '快速坠落(+2)'])),
    select('grip', '握力', numberedAnswers(['正常', '减弱(+1)', '无握力(+2)'])),
  ],
  primary: 'LAMS',
  value: String,
  unit: (_, { verdict }) => `/5 · ${verdict}`,
  bands: [
    {
      from: 4,
      level: 'high',
      verdict: '疑大血管闭塞(LVO)',
      text: '≥4：大血管闭塞可能性高 → 若在取栓时间窗，考虑直接转运至有血管内取栓能力的中心、启动卒中绿色通道。',
    },
    {
      from: 0,
      level: 'warn',
      verdict: 'LVO 可能性较低',
      text: '<4：LVO 可能性较低，但不能排除；仍按急性卒中流程评估(影像、时间窗、NIHSS)。',
    },
  ],
  lines: (_, { text }) => [
    line('构成', '面瘫 0–1、上肢下垂 0–2、握力 0–2（总 0–5）。'),
    line('判读', text),
    line('提示', '院前/急诊的快速 LVO 筛查，不替代 CTA 等影像，也不替代 NIHSS；先排除低血糖并确定发病时间。'),
    line('依据', 'Los Angeles Motor Scale（Llanes 2004）；LVO 筛查 ≥4'),
  ],
  interpret: `LAMS 是快速的 LVO 筛查：≥4 提示大血管闭塞，考虑直接转运至取栓中心。不替代影像与 NIHSS；须先排除低血糖。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 LAMS（Llanes 2004）；≥4 提示 LVO，考虑直接转运至取栓中心；不替代影像。',
});

const race = pointScore({
  key: 'race',
  name: 'RACE 量表（大血管闭塞筛查）',
  short: 'RACE',
  icon: '🧠',
  group: '神经',
  desc: 'RACE（0–9）院前/急诊大血管闭塞（LVO）筛查。',
  inputs: [
    select('face', '面瘫', scoredAnswers('无（0）', '轻（1）', '中–重（2）')),
    ...items(scoredAnswers('正常/轻度漂移（0）', '可抬起但不能维持（1）', '不能抬起（2）'), {
      arm: '上肢运动障碍',
      leg: '下肢运动障碍',
    }),
    select('gaze', '头/凝视偏斜', scoredAnswers('无（0）', '有（1）')),
    select('cort', '失语（右偏瘫）或失认（左偏瘫）', scoredAnswers('皆无（0）', '轻/部分（1）', '重/完全（2）')),
  ],
  missing: '请完成全部 RACE 项目。',
  primary: 'RACE',
  value: String,
  unit: '/9',
  bands: [
    { from: 5, level: 'high', text: '≥5 — higher LVO probability; consider endovascular-capable routing' },
    { from: -Infinity, level: 'warn', text: '<5 — lower LVO screen positivity; still follow stroke pathway' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'RACE is a cortical and motor screen for large-vessel occlusion, used by EMS and emergency departments. A negative screen does not exclude an occlusion, least of all in the posterior circulation. Activate stroke codes by local thresholds, together with NIHSS and vessel imaging.',
  note: `RACE scale. ${ONLY_PHYSICIANS}`,
});

const VAN_OUTCOMES = {
  noWeakness: {
    value: 'Negative (no arm weakness gate)',
    level: 'ok',
    cue: 'VAN requires arm weakness first',
    interpret:
      'VAN is gated on arm weakness and is negative without it. Atypical large-vessel occlusions and posterior strokes can still present this way: follow local stroke protocols.',
  },
  corticalSign: {
    value: 'Positive',
    level: 'high',
    cue: 'Arm weakness + cortical sign → LVO pathway consideration',
    interpret:
      'Arm weakness with a vision, aphasia or neglect sign raises concern for large-vessel occlusion; consider routing to an endovascular-capable center. VAN replaces neither NIHSS nor imaging.',
  },
  weaknessAlone: {
    value: 'Negative',
    level: 'warn',
    cue: 'Arm weakness without V/A/N — still stroke-evaluate',
    interpret:
      'Arm weakness alone is VAN-negative but remains a stroke emergency: proceed with standard stroke activation and imaging.',
  },
} as const;

const van: ClinicalTool = {
  key: 'van',
  name: 'VAN 筛查（视力/失语/忽视）',
  short: 'VAN',
  icon: '🧠',
  group: '急诊',
  desc: 'VAN：上肢无力叠加视力、失语或忽视提示可能 LVO。',
  inputs: [
    select('arm', '存在上肢无力', numberedAnswers(['No', '是（必需门槛）'])),
    ...items(ENGLISH_NO_YES, { vision: '视力障碍（偏盲/凝视/复视情境）', aphasia: '失语', neglect: '忽视/消退' }),
  ],
  compute(v) {
    if (!allAnswered(van.inputs, v)) return { error: '请完成全部 VAN 项目。' };
    const corticalSign = countYes(v.vision, v.aphasia, v.neglect) > 0;
    const withWeakness = corticalSign ? 'corticalSign' : 'weaknessAlone';
    const { value, level, cue, interpret } = VAN_OUTCOMES[isYes(v.arm) ? withWeakness : 'noWeakness'];
    return withCautions(
      { primary: { label: 'VAN', value, unit: '' }, level, lines: [line('Cue', cue)], interpret },
      ...cautionsAbove(level, { when: corticalSign, text: '失语、偏盲或忽视本身即提示急性卒中：按卒中流程处理' }),
    );
  },
  note: `VAN LVO screen. ${ONLY_PHYSICIANS}`,
};

const ASPECTS_REGIONS = items(numberedAnswers(['无（保留）', '有（−1）']), {
  c: '尾状核 (C) 早期改变',
  l: '豆状核 (L) 早期改变',
  ic: '内囊 (IC) 早期改变',
  i: '岛叶 (I) 早期改变',
  m1: 'M1 早期改变',
  m2: 'M2 早期改变',
  m3: 'M3 早期改变',
  m4: 'M4 早期改变',
  m5: 'M5 早期改变',
  m6: 'M6 早期改变',
});

const aspects: ClinicalTool = {
  key: 'aspects',
  name: 'ASPECTS（早期 CT 卒中评分）',
  short: 'ASPECTS',
  icon: '🧠',
  group: '神经',
  desc: 'Alberta 卒中项目早期 CT 评分，评定大脑中动脉供血区的早期缺血改变（0–10）。',
  inputs: ASPECTS_REGIONS,
  compute(v) {
    if (!allAnswered(ASPECTS_REGIONS, v)) return { error: '请完成 10 个 ASPECTS 区域。' };

    const affected = inputsAnsweredYes(ASPECTS_REGIONS, v).length;
    const score = 10 - affected;
    const { level, text } = bandOf(score, [
      { from: 8, level: 'ok', text: '早期改变较少' },
      { from: 6, level: 'warn', text: '中等早期改变' },
      { from: -Infinity, level: 'high', text: '广泛早期改变' },
    ]);

    return {
      primary: { label: 'ASPECTS', value: String(score), unit: '/10' },
      level,
      lines: [line('有早期改变的区域数', String(affected)), line('分层（语境）', text)],
      interpret:
        '满分 10 分，C、L、IC、I 及 M1–M6 每个区域有早期缺血改变即减 1 分。ASPECTS 有助于再灌注决策，但不能单独决定；须结合 NIHSS、发病时间、CTA、CTP 或 MRI 及本院卒中路径。',
    };
  },
  note: `Barber 等，2000。${FOR_PHYSICIANS}`,
};

export const LARGE_VESSEL_OCCLUSION: readonly ClinicalTool[] = [fastEd, lams, race, van, aspects];
