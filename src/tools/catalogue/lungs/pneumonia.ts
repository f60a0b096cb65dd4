/*
 * Declares the CURB-65 score as a pointScore tool and exports it in a list of clinical tools.
 */
import { ABSENT_PRESENT, NO_YES, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The inputs are plain selects, so a question left open gives the missing message instead of a
 * score. Age and confusion at 1 make 2 points, which reaches the band from 2 and gives the level
 * warn.
 */
const curb65 = pointScore({
  key: 'curb65',
  name: 'CURB-65 肺炎严重度',
  short: 'CURB-65',
  icon: '🫁',
  group: '指南决策',
  guideline: true,
  desc: '社区获得性肺炎严重度评分，辅助判断门诊/住院/重症。',
  inputs: [
    select('c', '意识障碍（新发）', ABSENT_PRESENT),
    select('u', '尿素氮 > 7 mmol/L', NO_YES),
    select('rr', '呼吸 ≥ 30 次/分', NO_YES),
    select('bp', 'SBP<90 或 DBP≤60 mmHg', NO_YES),
    select('age', '年龄 ≥ 65 岁', NO_YES),
  ],
  missing: '请完成全部 5 项',
  primary: 'CURB-65 评分',
  bands: [
    { from: 3, level: 'high', text: '高危，建议住院，3–5 分评估重症/ICU' },
    { from: 2, level: 'warn', text: '中危，考虑住院或密切随访' },
    { from: -Infinity, level: 'ok', text: '低危，多可门诊治疗' },
  ],
  lines: (_, { text }) => [line('处置参考', text)],
  interpret:
    '评分 0–5，每项 1 分。0–1 分 30 天病死率低、2 分中等、≥3 分较高。仅为严重度参考，最终处置需结合基础病、氧合、社会因素等综合判断。',
  note: '供执业医师参考；处置需个体化。',
});

export const PNEUMONIA: readonly ClinicalTool[] = [curb65];
