/*
 * Adds up the points of the fifteen NIHSS items and turns the total of 0–42 into a severity, a
 * level and advice. The total picks a band, whose text and level go into the result. Apart from
 * that, single items are compared with thresholds of their own, so that a severe loss of one
 * function isn't hidden by a low total.
 */
import { select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { cautionLineIf, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const ARM = [
  ['0', '0 无下落(10s)'],
  ['1', '1 下落'],
  ['2', '2 不能抗重力维持'],
  ['3', '3 不能抗重力'],
  ['4', '4 无运动'],
] as const;

/**
 * Has the same codes as ARM, but the limb is held for 5 s instead of 10 s, so the two lists can't
 * be merged.
 */
const LEG = [
  ['0', '0 无下落(5s)'],
  ['1', '1 下落'],
  ['2', '2 不能抗重力维持'],
  ['3', '3 不能抗重力'],
  ['4', '4 无运动'],
] as const;

/** For each item, the points from which the deficit is disabling, whatever the total is. */
const DISABLING_FROM = { loc: 2, vf: 2, lang: 2, neglect: 1, arml: 2, armr: 2, legl: 2, legr: 2 };

/**
 * The bands run from high to low: a total of 15 misses 16 and falls to the band from 5, while 16
 * reaches its own. The last band starts at -Infinity and takes what is left, here a total of 0.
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
  // Looks at single items, not at the total. With arml=4 alone the total is 4, an ok band, but 4
  // >= 2 holds and the result becomes warn. Items without an entry in DISABLING_FROM, such as
  // gaze, can't trigger this.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: Object.entries(DISABLING_FROM).some(([item, from]) => num(v[item]) >= from),
      text: '致残性缺损：时间窗内分值低也应评估溶栓与取栓',
    }),
  // The extra line depends on the total being exactly 0; from 1 point on it is left out.
  lines: (score, { text }) => [
    line('严重程度', text),
    ...cautionLineIf(score === 0, '急性眩晕、复视或步态不稳者：0 分不能排除后循环卒中'),
  ],
  interpret:
    '总分 0–42，分越高缺损越重。用于卒中严重度评估、溶栓/取栓决策与疗效随访。截肢或关节融合的肢体项记 UN（不计分）。须由受训人员标准化评估。',
  note: '供执业医师参考；需标准化培训后评估。',
});

export const STROKE_SEVERITY: readonly ClinicalTool[] = [nihss];
