/*
 * Turns one chosen answer into a CCS angina class with its level and meaning. Nothing is
 * calculated: `compute` finds the row of `CCS_CLASSES` that matches the answer and copies its
 * fields into the result.
 */
import { select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * One table serves both the form and the result, so the answers on offer can't drift from the
 * classes that `compute` knows. `as const` keeps each level a literal type instead of a plain
 * string.
 */
const CCS_CLASSES = [
  {
    code: '1',
    label: 'Class I — angina only on strenuous, rapid or prolonged exertion, not on ordinary activity',
    headline: 'I',
    level: 'ok',
    meaning: 'Ordinary activity OK; angina only with strenuous exertion.',
  },
  {
    code: '2',
    label:
      'Class II — slight limitation: hurrying, after meals, in cold, wind or emotion, or beyond 2 blocks or 1 flight',
    headline: 'II',
    level: 'info',
    meaning: 'Slight limitation of ordinary activity.',
  },
  {
    code: '3',
    label: 'Class III — marked limitation: within 1–2 blocks or 1 flight at a normal pace',
    headline: 'III',
    level: 'warn',
    meaning: 'Marked limitation of ordinary activity.',
  },
  {
    code: '4',
    label: 'Class IV — no activity without discomfort; angina may occur at rest',
    headline: 'IV',
    level: 'high',
    meaning: 'Inability to perform any activity without angina; rest angina possible.',
  },
] as const;

const ccsAngina: ClinicalTool = {
  key: 'ccs_angina',
  name: 'CCS 心绞痛严重度分级',
  short: 'CCS 心绞痛',
  icon: '🫀',
  group: '循环',
  desc: '加拿大心血管学会心绞痛功能分级（I–IV）。',
  inputs: [select('cls', 'Which best describes the patient’s angina limitation?', CCS_CLASSES)],
  compute(v) {
    // The codes are strings and the match is strict, so the number 3 would not find class III. An
    // empty or unknown answer finds no row and leads to the error below.
    const grade = CCS_CLASSES.find(({ code }) => code === v.cls);
    if (!grade) return { error: '请选择 CCS 心绞痛分级。' };

    return {
      primary: { label: 'CCS class', value: grade.headline, unit: '' },
      level: grade.level,
      lines: [line('Meaning', grade.meaning)],
      interpret:
        '加拿大心血管学会心绞痛分级（1976）。功能分级用于讨论症状负担，是客观缺血检查的补充，不能单独用来排除急性冠脉综合征。',
    };
  },
  note: `Circulation 1976 (CCS angina class). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const STABLE_ANGINA: readonly ClinicalTool[] = [ccsAngina];
