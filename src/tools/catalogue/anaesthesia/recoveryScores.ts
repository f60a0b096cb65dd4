/*
 * Judges how far a patient has recovered from anaesthesia. `aldrete` and `padss` each add five
 * items of 0–2 points, where a high total is good, so their bands run opposite to a risk score:
 * `ok` from 9 upwards and `warn` below. `bromage` grades the remaining leg weakness from 0 to 3,
 * where a high grade is bad, and does its own lookup and checks.
 */
import { numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { leadingInteger } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Answers are listed best first, but the points come from the bracketed numbers, so the order does
 * not affect the score. No `missing` text is set and a blank adds nothing: four full items and one
 * blank give 8 and `warn`, erring towards further observation. The lowest band can start at 0
 * because no total is negative.
 */
const aldrete = pointScore({
  key: 'aldrete',
  name: 'Aldrete 麻醉复苏评分',
  short: 'Aldrete',
  icon: '🛌',
  group: '麻醉与围术期',
  desc: '麻醉后恢复室（PACU）出室评估：活动、呼吸、循环、意识与血氧饱和度（每项 0–2 分，共 0–10 分）。',
  inputs: [
    select('activity', '活动(可自主/按指令活动)', scoredAnswers('四肢(2)', '两肢(1)', '不能动(0)')),
    select('resp', '呼吸', scoredAnswers('可深呼吸与咳嗽(2)', '呼吸困难/受限(1)', '呼吸暂停(0)')),
    select('circ', '循环(血压较术前)', scoredAnswers('±20 mmHg 内(2)', '±20–50 mmHg(1)', '±>50 mmHg(0)')),
    select('conscious', '意识', scoredAnswers('完全清醒(2)', '呼唤可醒(1)', '无反应(0)')),
    select('spo2', '血氧饱和度', scoredAnswers('吸空气 SpO₂>92%(2)', '需吸氧维持>90%(1)', '吸氧仍<90%(0)')),
  ],
  primary: 'Aldrete 评分',
  value: String,
  // The verdict belongs to the band, so it appears beside the score and changes with it at 9.
  unit: (_, { verdict }) => `/10 · ${verdict}`,
  bands: [
    {
      from: 9,
      level: 'ok',
      verdict: '可考虑离开 PACU',
      text: '≥9 分：达到常用的 PACU 出室标准（前提是无活动性出血、疼痛与恶心已控制、引流稳定）。',
    },
    { from: 0, level: 'warn', verdict: '需继续观察', text: '<9 分：尚未达到出室标准，继续监护并处理未达标的项目。' },
  ],
  lines: (_, { text }) => [
    line('构成', '活动、呼吸、循环、意识、血氧 各 0–2。'),
    line('判读', text),
    line('提示', '为出室筛查，不是唯一标准；日间手术常用改良 Aldrete 评分（活动、循环、恶心呕吐、疼痛、手术出血等）。'),
    line('依据', 'Aldrete Score（Aldrete 1970；改良 1995）'),
  ],
  interpret: `Aldrete 评分评估麻醉后恢复是否达到 PACU 出室标准（≥9 分），须与出血、疼痛及恶心呕吐的控制情况一并判断。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 Aldrete 评分（1970/1995）；≥9 分为常用的 PACU 出室标准，须结合其他标准。${FOR_PHYSICIANS}`,
});

/**
 * The first element of each pair is the points. One item may drop to 1 and the total still reaches
 * 9; a single 0, or two items at 1, gives 8 and `warn`.
 */
const padss = pointScore({
  key: 'padss',
  name: '麻醉后出院评分（PADSS）',
  short: 'PADSS',
  icon: '🏥',
  category: '麻醉',
  desc: 'Chung 的 PADSS：生命体征、活动、恶心呕吐、疼痛、出血各 0–2 分（满分 10）；≥9 分常提示可准备离院。',
  inputs: [
    select('vs', 'Vital signs (vs baseline)', [
      ['2', '2 — within 20% of baseline'],
      ['1', '1 — 20–40% of baseline'],
      ['0', '0 — >40% of baseline'],
    ]),
    select('act', 'Ambulation / activity', [
      ['2', '2 — steady gait / no dizziness'],
      ['1', '1 — with assistance'],
      ['0', '0 — none / dizzy'],
    ]),
    select('nv', 'Nausea / vomiting', [
      ['2', '2 — minimal / treated'],
      ['1', '1 — moderate'],
      ['0', '0 — severe / ongoing'],
    ]),
    select('pain', 'Pain', [
      ['2', '2 — minimal / acceptable'],
      ['1', '1 — moderate'],
      ['0', '0 — severe'],
    ]),
    select('bleed', 'Surgical bleeding', [
      ['2', '2 — minimal / as expected'],
      ['1', '1 — moderate'],
      ['0', '0 — severe'],
    ]),
  ],
  primary: 'PADSS',
  value: String,
  unit: '/10',
  bands: [
    { from: 9, level: 'ok', text: '≥9 — often meets classic home-discharge readiness cue (local policy)' },
    { from: -Infinity, level: 'warn', text: '<9 — usually not ready for discharge by classic PADSS cut-off' },
  ],
  lines: (_, { text }) => [line('Max', '10'), line('Cue', text)],
  interpret:
    "Chung's PADSS sums five domains of 0–2 points (maximum 10). The classic discharge threshold is often ≥9, together with an adult escort and procedure-specific criteria. Not a discharge order on its own: the institution's ambulatory pathway governs.",
  note: `Chung PADSS, the published ambulatory discharge score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * The index is the grade, so the order must match the answers offered by `bromage`.
 */
const MOTOR_BLOCK = ['No motor block', 'Partial block (hips)', 'Almost complete (knees)', 'Complete motor block'];

const bromage: ClinicalTool = {
  key: 'bromage',
  name: 'Bromage 运动阻滞评分',
  short: 'Bromage',
  icon: '🦵',
  category: '麻醉',
  desc: '椎管内阻滞后经典 Bromage 运动阻滞分级：0 自由活动 → 3 完全阻滞。',
  inputs: [
    select(
      'grade',
      'Observed motor block',
      numberedAnswers([
        '0 — free movement of hips, knees, ankles',
        '1 — able to flex knees; free ankles',
        '2 — unable to flex knees; able to flex ankles',
        '3 — unable to move legs/feet (complete)',
      ]),
    ),
  ],
  compute(v) {
    const grade = leadingInteger(v.grade);
    const meaning = MOTOR_BLOCK[grade];
    // Tests the looked-up text and not the grade, because grade 0 is valid yet falsy. A blank or
    // out-of-range answer finds no entry and stops here, before the grade is used.
    if (!meaning) return { error: 'Select a Bromage grade 0–3.' };

    const { level, text } = bandOf(grade, [
      { from: 2, level: 'warn', text: 'Higher-grade block — assess recovery before ambulation' },
      { from: -Infinity, level: 'ok', text: 'Lower-grade / none — still confirm sensation and hemodynamics' },
    ]);
    // The caution repeats the limit of 2 from the band above, so grades 2 and 3 get both the
    // `warn` level and the extra line; move the two limits together.
    return {
      primary: { label: 'Bromage', value: String(grade), unit: '/3' },
      level,
      lines: [
        line('Meaning', meaning),
        line('Cue', text),
        ...cautionLineIf(grade >= 2, '超过药效时间仍不消退，或消退后又加重：警惕椎管内血肿，立即查 MRI'),
      ],
      interpret:
        'Classic scale: 0 free movement of hips, knees and ankles; 1 able to flex the knees, ankles free; 2 unable to flex the knees, able to flex the ankles; 3 unable to move legs or feet. Modified Bromage scales exist: do not mix their labels. Not a sole discharge criterion after neuraxial block.',
    };
  },
  note: `Classic Bromage neuraxial motor-block grade. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const RECOVERY_SCORES: readonly ClinicalTool[] = [aldrete, padss, bromage];
