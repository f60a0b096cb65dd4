/*
 * Describes three stroke scales as data for pointScore: the risk after a TIA, the severity of the
 * deficit and the degree of disability. In each, the answers add up to a total, the total selects
 * a band, and the band's text becomes the single result line. The lowest band starts at -Infinity,
 * so no total is left without a text.
 */
import { presentAdds, select, yesAdds } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The maximum is 1 + 1 + 2 + 2 + 1 = 7. The clinical feature is one exclusive choice, so weakness
 * with a speech disturbance gives 2 points, not 3. For example, weakness (2), 60 minutes or more
 * (2) and diabetes (1) give 5, which is the middle band.
 */
const abcd2 = pointScore({
  key: 'abcd2',
  name: 'ABCD² 评分（TIA）',
  short: 'ABCD²',
  icon: '🧩',
  group: '指南决策',
  guideline: true,
  desc: '短暂性脑缺血发作(TIA)后近期卒中风险分层。',
  inputs: [
    select('age', '年龄 ≥ 60 岁', yesAdds(1)),
    select('bp', '血压 ≥140/90 mmHg', yesAdds(1)),
    select('cl', '临床特征', [
      ['2', '单侧肢体无力 +2'],
      ['1', '言语障碍不伴无力 +1'],
      ['0', '其他 0'],
    ]),
    select('dur', '症状持续时间', [
      ['2', '≥60 分钟 +2'],
      ['1', '10–59 分钟 +1'],
      ['0', '<10 分钟 0'],
    ]),
    select('dm', '糖尿病', presentAdds(1)),
  ],
  missing: '请完成全部 5 项',
  primary: 'ABCD² 评分',
  bands: [
    { from: 6, level: 'high', text: '高危（6–7）' },
    { from: 4, level: 'warn', text: '中危（4–5）' },
    { from: -Infinity, level: 'ok', text: '低危（0–3）' },
  ],
  // The second argument is the band chosen for the total. The total itself is not needed here.
  lines: (_, { text }) => [line('风险分层', text)],
  interpret:
    '评分越高，TIA 后 2 天/7 天卒中风险越高。高危者建议尽快评估与干预。现代卒中单元多主张所有 TIA 尽早专科评估，本评分作分层参考，不作为是否处理的唯一依据。',
  note: '供执业医师参考；TIA 应尽早专科评估。',
});

/**
 * Both arms share these grades. The "as const" keeps each entry a fixed pair of literals instead
 * of a plain array of strings.
 */
const ARM = [
  ['0', '0 无下落(10s)'],
  ['1', '1 下落'],
  ['2', '2 不能抗重力维持'],
  ['3', '3 不能抗重力'],
  ['4', '4 无运动'],
] as const;

/**
 * The legs have a table of their own because grade 0 means holding for 5 seconds, against 10
 * seconds for the arms.
 */
const LEG = [
  ['0', '0 无下落(5s)'],
  ['1', '1 下落'],
  ['2', '2 不能抗重力维持'],
  ['3', '3 不能抗重力'],
  ['4', '4 无运动'],
] as const;

/**
 * The 15 items add up to at most 42, of which the four limbs can give 16. If an item is added or
 * removed, the number in the "missing" text and the ranges in the band texts must follow. The two
 * top bands share the level "high", and 0 shares "ok" with 1–4, so in those places only the text
 * tells the bands apart.
 */
const nihss = pointScore({
  key: 'nihss',
  name: 'NIHSS 卒中量表',
  short: 'NIHSS',
  icon: '🧠',
  group: '指南决策',
  guideline: true,
  desc: '美国国立卫生研究院卒中量表，评估卒中神经功能缺损严重度（0–42）。',
  inputs: [
    select('loc', '1a 意识水平', [
      ['0', '0 清醒'],
      ['1', '1 嗜睡'],
      ['2', '2 昏睡'],
      ['3', '3 昏迷'],
    ]),
    select('locq', '1b 意识提问（月份/年龄）', [
      ['0', '0 两项均对'],
      ['1', '1 对一项'],
      ['2', '2 均错'],
    ]),
    select('locc', '1c 意识指令（睁闭眼/握拳）', [
      ['0', '0 两项均完成'],
      ['1', '1 完成一项'],
      ['2', '2 均不能'],
    ]),
    select('gaze', '2 凝视', [
      ['0', '0 正常'],
      ['1', '1 部分凝视麻痹'],
      ['2', '2 强迫凝视'],
    ]),
    select('vf', '3 视野', [
      ['0', '0 无缺损'],
      ['1', '1 部分偏盲'],
      ['2', '2 完全偏盲'],
      ['3', '3 双侧偏盲'],
    ]),
    select('palsy', '4 面瘫', [
      ['0', '0 正常'],
      ['1', '1 轻微'],
      ['2', '2 部分'],
      ['3', '3 完全'],
    ]),
    select('arml', '5a 左上肢运动', ARM),
    select('armr', '5b 右上肢运动', ARM),
    select('legl', '6a 左下肢运动', LEG),
    select('legr', '6b 右下肢运动', LEG),
    select('ataxia', '7 肢体共济失调', [
      ['0', '0 无'],
      ['1', '1 一个肢体'],
      ['2', '2 两个肢体'],
    ]),
    select('sensory', '8 感觉', [
      ['0', '0 正常'],
      ['1', '1 轻-中度减退'],
      ['2', '2 重度/完全'],
    ]),
    select('lang', '9 语言', [
      ['0', '0 正常'],
      ['1', '1 轻-中度失语'],
      ['2', '2 重度失语'],
      ['3', '3 缄默/完全失语'],
    ]),
    select('dysarth', '10 构音障碍', [
      ['0', '0 正常'],
      ['1', '1 轻-中度'],
      ['2', '2 重度'],
    ]),
    select('neglect', '11 忽视/不注意', [
      ['0', '0 无'],
      ['1', '1 部分(一种感觉)'],
      ['2', '2 完全(多种)'],
    ]),
  ],
  missing: '请完成全部 15 项',
  primary: 'NIHSS 总分',
  bands: [
    { from: 21, level: 'high', text: '重度（21–42）' },
    { from: 16, level: 'high', text: '中重度（16–20）' },
    { from: 5, level: 'warn', text: '中度（5–15）' },
    { from: 1, level: 'ok', text: '轻度（1–4）' },
    { from: -Infinity, level: 'ok', text: '无卒中症状' },
  ],
  // For example, a left arm and a left leg without movement (4 + 4) and a partial facial palsy (2)
  // give 10, which is shown as moderate.
  lines: (_, { text }) => [line('严重程度', text)],
  interpret:
    '总分 0–42，分越高缺损越重。用于卒中严重度评估、溶栓/取栓决策与疗效随访。截肢或关节融合的肢体项记 UN（不计分）。须由受训人员标准化评估。',
  note: '供执业医师参考；需标准化培训后评估。',
});

/**
 * There is only one question, so the total is the chosen grade itself. Grades 3 and 4–6 share one
 * text about dependence but differ in level: 3 gives "warn" and 4 or more gives "high".
 */
const mrs = pointScore({
  key: 'mrs',
  name: '改良 Rankin 量表（mRS）',
  short: 'mRS',
  icon: '♿',
  group: '神经',
  desc: '评估卒中等神经疾病后的总体残障/失能程度（0–6）。',
  inputs: [
    select('g', '残障等级', [
      ['0', '0 完全无症状'],
      ['1', '1 有症状但无明显残障'],
      ['2', '2 轻度残障（生活自理）'],
      ['3', '3 中度残障（需部分帮助，可独行）'],
      ['4', '4 中重度（不能独行，日常需助）'],
      ['5', '5 重度（卧床/失禁/需持续护理）'],
      ['6', '6 死亡'],
    ]),
  ],
  missing: '请选择残障等级',
  primary: 'mRS 等级',
  bands: [
    { from: 4, level: 'high', text: '≥3 提示功能依赖' },
    { from: 3, level: 'warn', text: '≥3 提示功能依赖' },
    { from: -Infinity, level: 'ok', text: '0–2 常定义为“良好预后/功能独立”' },
  ],
  lines: (_, { text }) => [line('预后参考', text)],
  interpret:
    'mRS 0–6 是卒中临床研究最常用的功能结局指标，0–2 通常视为“功能独立/良好预后”。评估应基于结构化访谈，注意评定者间一致性。',
  note: '供执业医师参考；建议结构化访谈评定。',
});

export const STROKE: readonly ClinicalTool[] = [abcd2, nihss, mrs];
