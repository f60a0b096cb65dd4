/*
 * Grades post-thrombotic syndrome from eleven symptoms and signs plus a question about a venous
 * ulcer. The compute method first requires a full set of answers, then sums the graded items and
 * picks a grade, unless an ulcer settles it as severe.
 */
import { items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { allAnswered, isYes, sumPoints } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Each item adds 0 to 3 points. The ulcer is kept out of this list because it overrides the grade
 * and must not add to the total.
 */
const SYMPTOMS_AND_SIGNS = items(scoredAnswers('无 (0)', '轻 (1)', '中 (2)', '重 (3)'), {
  pain: '疼痛',
  cramps: '痉挛',
  heaviness: '沉重感',
  paresthesia: '感觉异常',
  pruritus: '瘙痒',
  pretibial: '胫前水肿',
  induration: '皮肤硬化',
  hyperpig: '色素沉着',
  redness: '发红',
  venous_ectasia: '静脉扩张',
  pain_calf: '小腿按压痛',
});
const VILLALTA_INPUTS = [...SYMPTOMS_AND_SIGNS, select('ulcer', '静脉溃疡', numberedAnswers(['无', '有（重度 PTS）']))];

/**
 * Named so that the ulcer path and the top band give the same level and wording.
 */
const SEVERE: Band = { from: 15, level: 'high', text: '重度 PTS' };
const GRADES: readonly Band[] = [
  SEVERE,
  { from: 10, level: 'warn', text: '中度 PTS (10–14)' },
  { from: 5, level: 'warn', text: '轻度 PTS (5–9)' },
  { from: -Infinity, level: 'ok', text: '无 PTS (<5)' },
];

const villalta: ClinicalTool = {
  key: 'villalta',
  name: 'Villalta 评分（血栓后综合征）',
  short: 'Villalta',
  icon: '🦵',
  group: '血栓栓塞',
  desc: '按症状与体征评定深静脉血栓后血栓后综合征的严重程度；有静脉溃疡即为重度。',
  inputs: VILLALTA_INPUTS,
  compute(v) {
    // The ulcer question counts as well; left blank, it could hide a severe case behind a low
    // total.
    if (!allAnswered(VILLALTA_INPUTS, v)) return { error: '请完成全部 Villalta 项目。' };

    const total = sumPoints(SYMPTOMS_AND_SIGNS, v);
    const ulcer = isYes(v.ulcer);
    // An ulcer bypasses the bands: a total of 3 would be no PTS, yet it is graded severe and shown
    // as 3 with the ulcer noted beside it.
    const { level, text } = ulcer ? SEVERE : bandOf(total, GRADES);

    return {
      primary: { label: 'Villalta', value: ulcer ? `${total} + 溃疡` : String(total), unit: '' },
      level,
      lines: [line('分级', text), line('溃疡', ulcer ? '有 — 判为重度' : '无')],
      interpret:
        '5 项症状 + 6 项体征各 0–3 分；静脉溃疡不论总分均判重度。≥5 分提示 PTS。用于 DVT 后随访，不用于急性 DVT 诊断。',
    };
  },
  note: `Villalta 量表；ISTH PTS 标准。${FOR_PHYSICIANS}`,
};

export const POST_THROMBOTIC_SYNDROME: readonly ClinicalTool[] = [villalta];
