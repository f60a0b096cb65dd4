/*
 * Scores pain as patients rate it themselves, in two ways. The faces scale is a single choice
 * whose value is the score, so `pointScore` handles it whole. PEG is a mean of three typed
 * numbers, so it has its own `compute`, which checks the range, averages, and then looks up a band
 * in a separate table.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS, ONLY_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The `above` limits are strict and the answers are even numbers: 2 and 4 fall in 'info', 6 in
 * 'warn', 8 and 10 in 'high', and only 0 reaches the last band. Written with `from` and the same
 * numbers, 4 and 6 would each move up one band.
 */
const wongBaker = pointScore({
  key: 'wong_baker',
  name: 'Wong-Baker 面部表情疼痛评分',
  short: 'FACES',
  icon: '😐',
  group: '急诊',
  desc: 'Wong-Baker FACES 自评疼痛（0–10 偶数分），常用于儿童及偏好表情量表者。',
  inputs: [
    select('face', '哪张脸最像你现在的疼痛？（患者自评）', [
      ['0', '0 — 不痛'],
      ['2', '2 — 有一点痛'],
      ['4', '4 — 有多一点痛'],
      ['6', '6 — 更痛'],
      ['8', '8 — 很痛'],
      ['10', '10 — 痛到极点'],
    ]),
  ],
  missing: '请选择 FACES 评分。',
  primary: 'FACES',
  value: String,
  unit: '/10',
  bands: [
    { above: 6, level: 'high', text: 'Severe range' },
    { above: 4, level: 'warn', text: 'Moderate–severe range' },
    { above: 0, level: 'info', text: 'Mild–moderate range' },
    { from: -Infinity, level: 'ok', text: '无痛' },
  ],
  lines: (_, { text }) => [line('Band cue', text)],
  interpret:
    'The Wong-Baker FACES scale has six values (0, 2, 4, 6, 8, 10). Self-report is preferred when the patient can understand the faces; in non-verbal children complement it with FLACC or NIPS. Reassess after analgesia. The rating does not diagnose the cause of pain.',
  note: `Wong-Baker FACES Foundation pain rating scale. ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Limits are inclusive and apply to the mean of the three ratings, not to their sum: 4, 4 and 4
 * reach the middle band.
 */
const PEG_BANDS: readonly Band[] = [
  { from: 7, level: 'high', text: 'Higher PEG — escalate multimodal pain & function review' },
  { from: 4, level: 'warn', text: 'Moderate PEG — multimodal plan / function goals' },
  { from: -Infinity, level: 'ok', text: 'Lower PEG — milder intensity/interference band' },
];

const pegScale: ClinicalTool = {
  key: 'peg_scale',
  name: 'PEG 量表（疼痛/享受/一般活动）',
  short: 'PEG',
  icon: '😣',
  group: '老年',
  desc: '慢性疼痛强度与功能干扰的三项 PEG 均值（0–10）。',
  inputs: [
    number('p', '平均疼痛强度（0–10）', { placeholder: '0–10' }),
    number('e', '疼痛对生活乐趣的干扰（0–10）', { placeholder: '0–10' }),
    number('g', '疼痛对一般活动的干扰（0–10）', { placeholder: '0–10' }),
  ],
  // The three ratings weigh the same, and decimals are accepted.
  compute(v) {
    const pain = num(v.p);
    const enjoyment = num(v.e);
    const activity = num(v.g);
    // This test also catches a blank field: it reads as NaN, for which both comparisons are false.
    // Zero is a valid rating and passes.
    if (![pain, enjoyment, activity].every(rating => rating >= 0 && rating <= 10))
      return { error: '请输入三项 PEG 数值（0–10）。' };
    // Rounding is for display only; the band is taken from the full mean. Ratings of 3, 4 and 4
    // give 11 / 3 = 3.67, shown as 3.7 and banded below 4.
    const mean = (pain + enjoyment + activity) / 3;
    const { level, text } = bandOf(mean, PEG_BANDS);
    return {
      primary: { label: 'PEG mean', value: fixed(mean, 1), unit: '/10' },
      level,
      lines: [line('Items', `P ${pain} · E ${enjoyment} · G ${activity}`), line('Cue', text)],
      interpret:
        'PEG is the mean of pain intensity, interference with enjoyment of life and interference with general activity (each 0–10). Use it to track change over time: a relative fall of about 30% is often clinically meaningful. It is not a score for indicating opioids.',
    };
  },
  note: `Krebs EE et al., PEG scale. ${ONLY_PHYSICIANS}`,
};

export const SELF_RATED_PAIN: readonly ClinicalTool[] = [wongBaker, pegScale];
