/*
 * Defines two self-rated sleepiness scales, both built by `pointScore` and exported as one list.
 * The Epworth scale adds eight answers and splits the total into two bands. The Stanford scale is
 * a single choice whose number is the result, and it isn't graded.
 */
import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * All eight situations share these answers, so the total can't pass 8 × 3 = 24, the maximum shown
 * in the unit.
 */
const CHANCE_OF_DOZING = scoredAnswers('从不(0)', '轻微(1)', '中等(2)', '很高(3)');

const epworth = pointScore({
  key: 'epworth',
  name: 'Epworth 嗜睡量表（ESS）',
  short: 'Epworth',
  icon: '😴',
  group: '呼吸',
  desc: '自评 8 种情境下打瞌睡的可能性（每项 0–3 分，共 0–24 分）；>10 分提示日间过度嗜睡。',
  inputs: [
    ...items(CHANCE_OF_DOZING, {
      e1: '坐着阅读时',
      e2: '看电视时',
      e3: '在公共场所静坐(如剧院/会议)',
      e4: '乘车连续 1 小时(不开车)',
      e5: '下午躺下休息时',
      e6: '坐着与人交谈时',
      e7: '午餐(未饮酒)后安静坐着',
      e8: '开车遇堵车/红灯停车时',
    }),
  ],
  primary: 'Epworth(ESS)',
  value: String,
  // The unit carries the band text too, so a total of 10 reads as "/24 · 正常范围（0–10）" after the
  // number. `above: 10` excludes 10 itself; 11 is the first total with a warning.
  unit: (_, { text }) => `/24 · ${text}`,
  bands: [
    { above: 10, level: 'warn', text: '日间过度嗜睡（>10）' },
    { from: 0, level: 'ok', text: '正常范围（0–10）' },
  ],
  lines: () => [
    line('分层', '0–10 正常范围；>10 日间过度嗜睡（Johns 1991）。'),
    line(
      '提示',
      '高分者应评估睡眠呼吸暂停（结合 STOP-BANG）、睡眠不足与发作性睡病，必要时行多导睡眠监测（PSG）。本量表为主观自评，受理解与配合程度影响。',
    ),
    line('依据', 'Johns MW, Sleep 1991;14:540-5（PMID 1798888）'),
  ],
  interpret: `ESS 量化主观的日间嗜睡程度；>10 分提示过度嗜睡，需评估病因（尤其是阻塞性睡眠呼吸暂停）。属主观自评。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 ESS（Johns 1991）；>10 分提示日间过度嗜睡，应结合 STOP-BANG 与多导睡眠监测。${FOR_PHYSICIANS}`,
});

/**
 * The labels are numbered from 1, so the seventh answer scores 7, not 6. The single band starts at
 * -Infinity and matches each answer, which keeps the level at `info` even for 7.
 */
const stanfordSss = pointScore({
  key: 'stanford_sss',
  name: '斯坦福嗜睡量表（SSS）',
  short: 'SSS',
  icon: '😴',
  group: '全科',
  desc: '7 级瞬时嗜睡自评（1 清醒 – 7 难以保持清醒）。',
  inputs: [
    select(
      'sss',
      '此刻的困倦程度',
      numberedAnswers(
        [
          '1 — 完全清醒，精力充沛',
          '2 — 状态良好，但未达最佳',
          '3 — 清醒而放松，仍能应答',
          '4 — 有些昏沉、疲乏',
          '5 — 昏沉，兴趣减退，反应变慢',
          '6 — 困倦，想躺下',
          '7 — 即将入睡，难以保持清醒',
        ],
        1,
      ),
    ),
  ],
  missing: '请选择斯坦福嗜睡量表评分（1–7）。',
  primary: 'SSS',
  value: String,
  unit: '/7',
  bands: [{ from: -Infinity, level: 'info' }],
  lines: () => [],
  interpret:
    '斯坦福嗜睡量表是对此刻困倦程度的单项 1–7 级自评，与评估平素嗜睡倾向的 Epworth 量表不同；不能据此诊断睡眠呼吸暂停。',
  note: `Hoddes E et al., Stanford Sleepiness Scale. ${ONLY_PHYSICIANS}`,
});

export const DAYTIME_SLEEPINESS: readonly ClinicalTool[] = [epworth, stanfordSss];
