import { numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, pointsOf } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const RASS_STATE = select('level', '患者状态', [
  ['4', '+4 有攻击性、对人员有危险'],
  ['3', '+3 非常躁动、拔管拔线'],
  ['2', '+2 躁动、频繁无目的动作/人机对抗'],
  ['1', '+1 不安/焦虑但动作不剧烈'],
  ['0', '0 清醒平静'],
  ['-1', '−1 嗜睡，呼唤睁眼/对视 >10 秒'],
  ['-2', '−2 轻度镇静，呼唤睁眼 <10 秒'],
  ['-3', '−3 中度镇静，呼唤有动作但无对视'],
  ['-4', '−4 深度镇静，呼唤无反应、压眶有动作'],
  ['-5', '−5 不可唤醒，对呼唤与压眶均无反应'],
]);

const rass: ClinicalTool = {
  key: 'rass',
  name: 'RASS 镇静-躁动评分',
  short: 'RASS',
  icon: '😴',
  group: '急重症评分',
  desc: 'Richmond 躁动-镇静量表，评估 ICU 患者镇静深度与躁动程度。',
  inputs: [RASS_STATE],
  compute(v) {
    if (!chosen(RASS_STATE, v)) return { error: '请选择患者状态' };

    const score = pointsOf(RASS_STATE, v);
    const { text } = bandOf(score, [
      { from: 1, text: '躁动' },
      { from: 0, text: '清醒平静' },
      { from: -3, text: '轻-中度镇静' },
      { from: -Infinity, text: '深度镇静/不可唤醒' },
    ]);

    return {
      primary: { label: 'RASS', value: score > 0 ? `+${score}` : String(score), unit: '' },
      level: score >= 2 || score <= -4 ? 'warn' : 'ok',
      lines: [line('状态', text)],
      interpret:
        '多数 ICU 患者目标为 0 至 −2（清醒平静至轻度镇静），需镇静者常设定目标 RASS 并定时评估、滴定。−4/−5 为深镇静，注意过度镇静风险；正分提示躁动，需查找并处理诱因（疼痛、谵妄、缺氧等）。',
    };
  },
  note: '供执业医师参考；建议设定目标 RASS 并定时评估。',
};

const rikerSas = pointScore({
  key: 'riker_sas',
  name: 'Riker 镇静-躁动评分（SAS）',
  short: 'Riker SAS',
  icon: '🛏️',
  group: '重症医学科',
  desc: 'Riker SAS：1（难以唤醒）至 7（危险躁动）评估 ICU 镇静与躁动。',
  inputs: [
    select(
      's',
      '最符合的 SAS 等级',
      numberedAnswers(
        [
          '1 — 难以唤醒：对伤害性刺激几乎无反应',
          '2 — 非常镇静：对躯体刺激有反应，遵嘱差',
          '3 — 镇静：难唤醒，言语/躯体刺激可醒，可简单遵嘱',
          '4 — 平静合作：平静、易唤醒、遵嘱',
          '5 — 躁动：焦虑或轻度躁动，试图坐起，言语可安抚',
          '6 — 非常躁动：反复提醒仍不安；需约束；咬气管导管',
          '7 — 危险躁动：拔管/导管、挣扎、翻越床栏、击打人员',
        ],
        1,
      ),
    ),
  ],
  missing: '请选择 Riker SAS 等级。',
  primary: 'SAS',
  value: String,
  unit: '/7',
  bands: [
    { from: 7, level: 'high' },
    { from: 6, level: 'warn' },
    { from: 5, level: 'info' },
    { from: 4, level: 'ok' },
    { from: 3, level: 'info' },
    { from: -Infinity, level: 'warn' },
  ],
  lines(sas) {
    const offTarget =
      sas < 4
        ? 'More sedated than calm — review sedation goal / oversedation'
        : 'Agitated — address pain, delirium, ventilator synchrony, safety';
    return [line('Cue', sas === 4 ? 'Often targeted calm/cooperative band' : offTarget)];
  },
  interpret:
    'Many ICU protocols target SAS 3–4 (or RASS 0 to −2). Assess delirium with CAM-ICU or ICDSC alongside. SAS is not numerically interchangeable with RASS.',
  note: `Crit Care Med 1999 (SAS). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
});

const ramsay = pointScore({
  key: 'ramsay',
  name: 'Ramsay 镇静评分',
  short: 'Ramsay',
  icon: '😴',
  category: '重症',
  desc: '经典 Ramsay 镇静量表：1（焦虑躁动）至 6（无反应）。',
  inputs: [
    select(
      'level',
      'Observed Ramsay level',
      numberedAnswers(
        [
          '1 — anxious, agitated, or restless',
          '2 — cooperative, oriented, tranquil',
          '3 — responds to commands only',
          '4 — brisk response to light glabellar tap / loud auditory',
          '5 — sluggish response to light glabellar tap / loud auditory',
          '6 — no response',
        ],
        1,
      ),
    ),
  ],
  missing: 'Select Ramsay level 1–6.',
  primary: 'Ramsay',
  value: String,
  unit: '/6',
  bands: [
    { from: 5, level: 'high', text: 'Levels 5–6 — sluggish or no response' },
    { from: 3, level: 'warn', text: 'Levels 3–4 — responds to commands or brisk response to stimulus' },
    { from: -Infinity, level: 'ok', text: 'Levels 1–2 — awake (anxious/agitated or cooperative)' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Levels 1–6 describe the depth of sedation from agitation to unresponsiveness. Many intensive care units prefer RASS for its finer titration wording; do not mix the labels of two scales in one order set. Not on its own an indication for intubation or paralysis.',
  note: `Classic Ramsay sedation scale. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const SEDATION_DEPTH: readonly ClinicalTool[] = [rass, rikerSas, ramsay];
