/*
 * Calculates three scores for the risk of a stroke after a TIA. In each, the points of the answers
 * are added, the total picks a band, and the band gives the level and the risk text. The two
 * longer scores also look at single findings and can lift a low result to warn; ABCD² doesn't ask
 * for those findings and shows a reminder instead. ABCD3-I contains the ABCD² items and reports
 * their subtotal next to its own total.
 */
import { items, presentAdds, scoredAnswers, select, yesAdds } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { sumPoints } from '#/tools/kit/read';
import { cautionLineIf, cautionsAbove, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * These items are both part of the ABCD3-I form and the basis of its subtotal, with a maximum of 1
 * + 1 + 2 + 2 + 1 = 7. The number in the brackets of a label is also the code and the points of
 * that answer, so editing a label can change the score. The separate abcd2 tool has its own list,
 * with other keys and labels.
 */
const ABCD2_ITEMS = [
  ...items(scoredAnswers('否（0）', '是（1）'), { age: '年龄 ≥60', bp: '血压 ≥140/90 mmHg' }),
  select('clinical', '临床特征', scoredAnswers('单侧无力（2）', '言语障碍无无力（1）', '其他（0）')),
  select('dur', '持续时间', scoredAnswers('≥60 分钟（2）', '10–59 分钟（1）', '<10 分钟（0）')),
  select('dm', '糖尿病', scoredAnswers('否（0）', '是（1）')),
];

const abcd3i = pointScore({
  key: 'abcd3i',
  name: 'ABCD3-I（TIA 后卒中风险）',
  short: 'ABCD3-I',
  icon: '🧠',
  group: '神经',
  desc: 'ABCD³-I：在 ABCD² 基础上加双发 TIA 与影像/狭窄项（0–13）。',
  inputs: [
    ...ABCD2_ITEMS,
    select('dual', '双发 TIA（7 天内另一次 TIA）', scoredAnswers('否（0）', '是（2）')),
    select('sten', '同侧颈动脉狭窄 ≥50%（影像）', scoredAnswers('否 / 未知（0）', '是（2）')),
    select('dwi', '急性 DWI 病灶（弥散受限）', scoredAnswers('否 / 未做（0）', '是（2）')),
  ],
  missing: '请完成全部 ABCD3-I 项目。',
  primary: 'ABCD3-I',
  value: String,
  unit: '/13',
  bands: [
    { from: 8, level: 'high', text: 'Higher early-risk band — expedite stroke-unit workup' },
    { from: 4, level: 'warn', text: 'Intermediate — urgent TIA pathway' },
    { from: -Infinity, level: 'ok', text: 'Lower published early-risk band' },
  ],
  // Stenosis or a DWI lesion alone scores 2, which is in the ok band; this lifts the result to
  // warn. A dual TIA also adds 2 but isn't part of the condition. The codes are compared as
  // strings, so they must follow any change of the points in the labels above.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: v.sten === '2' || v.dwi === '2',
      text: '同侧颈动脉狭窄 ≥50% 或 DWI 阳性：不按低危处理，当日由卒中专科评估',
    }),
  // Sums the shared items a second time, without the three that ABCD3-I adds. With age=1 and
  // dual=2 the total is 3, but the subtotal is 1/7.
  lines: (_, { text }, v) => [line('ABCD² subtotal', `${sumPoints(ABCD2_ITEMS, v)}/7`), line('Cue', text)],
  interpret:
    'ABCD3-I is ABCD² plus 2 for a dual TIA, 2 for ipsilateral stenosis ≥50% and 2 for a DWI lesion. The imaging items discriminate better than ABCD² alone. A same-day specialist TIA pathway is still recommended for every suspected TIA.',
  note: `ABCD3-I. ${ONLY_PHYSICIANS}`,
});

/**
 * Vertigo is the one answer that subtracts, so the total can fall to -3. The lowest band starts at
 * -Infinity and therefore takes negative totals as well. The upper limits are sharp: 8 is still
 * medium, 9 is high.
 */
const canadianTia = pointScore({
  key: 'canadian_tia',
  name: '加拿大 TIA 评分',
  short: 'Canadian TIA',
  icon: '🧠',
  group: '神经',
  desc: '加拿大 TIA 评分（−3～23）估计 TIA 后 7 日卒中/颈动脉血运重建风险。',
  inputs: [
    ...items(scoredAnswers('否（0）', '是（+2）'), {
      first: '平生首次 TIA',
      dur: '症状 ≥10 分钟',
      carotid: '颈动脉狭窄史',
    }),
    select('apt', '已在抗血小板治疗', scoredAnswers('否（0）', '是（+3）')),
    ...items(scoredAnswers('否（0）', '是（+1）'), { gait: '步态障碍史', weak: '单侧无力史' }),
    select('vertigo', '眩晕史', scoredAnswers('否（0）', '是（−3）')),
    select('dbp', '分诊舒张压 ≥110 mmHg', scoredAnswers('否（0）', '是（+3）')),
    select('speech', '构音障碍或失语（病史或查体）', scoredAnswers('否（0）', '是（+1）')),
    select('af', '心电图房颤', scoredAnswers('否（0）', '是（+2）')),
    select('ct', 'CT 梗死（新旧）', scoredAnswers('否（0）', '是（+1）')),
    select('plt', '血小板 ≥400×10⁹/L', scoredAnswers('否（0）', '是（+2）')),
    select('glu', '血糖 ≥15 mmol/L', scoredAnswers('否（0）', '是（+3）')),
  ],
  missing: '请完成全部加拿大 TIA 评分项目。',
  primary: 'Canadian TIA',
  value: String,
  unit: '(-3 to 23)',
  bands: [
    { from: 9, level: 'high', text: 'High (~5.9%) — same-visit stroke specialist / urgent pathway' },
    { from: 4, level: 'warn', text: 'Medium (~2.3%) — expedite vascular workup' },
    { from: -Infinity, level: 'ok', text: 'Low (~0.5% 7-day stroke/CEA-CAS band in validation)' },
  ],
  // Either finding gives just 2 points and would leave a patient in the low band if nothing else
  // is present. "2" is the code for yes in both questions, taken from the "+2" in their labels.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: v.af === '2' || v.carotid === '2',
      text: '房颤或颈动脉狭窄：不按低危处理，当日由卒中专科评估',
    }),
  lines: (_, { text }) => [line('7-day risk band', text)],
  interpret:
    'The score stratifies the 7-day risk of stroke or carotid revascularization. Every suspected TIA still needs urgent secondary prevention; the bands serve to prioritize imaging and specialist contact. It complements ABCD², ABCD3-I and local stroke pathways.',
  note: `Canadian TIA Score. ${ONLY_PHYSICIANS}`,
});

/**
 * Asks for the five ABCD² items on their own, with a maximum of 7 points. The keys cl and dur,
 * among others, are what the answers are stored under, so they can't be swapped for those of
 * ABCD2_ITEMS without changing the callers.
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
  // The form has no question on atrial fibrillation, stenosis or repeated attacks, so the score
  // can't react to them. A low total of 0–3 therefore gets a reminder, but its level stays ok.
  lines: (_, { level, text }) => [
    line('风险分层', text),
    ...cautionLineIf(level === 'ok', '房颤、颈动脉狭窄或反复发作者不按低危处理：当日由卒中专科评估'),
  ],
  interpret:
    '评分越高，TIA 后 2 天/7 天卒中风险越高。高危者建议尽快评估与干预。现代卒中单元多主张所有 TIA 尽早专科评估，本评分作分层参考，不作为是否处理的唯一依据。',
  note: '供执业医师参考；TIA 应尽早专科评估。',
});

export const TRANSIENT_ISCHAEMIC_ATTACK: readonly ClinicalTool[] = [abcd3i, canadianTia, abcd2];
