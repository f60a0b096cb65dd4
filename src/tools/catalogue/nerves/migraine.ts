import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const midas: ClinicalTool = {
  key: 'midas',
  name: 'MIDAS（偏头痛残疾评估）',
  short: 'MIDAS',
  icon: '🧠',
  category: '神经',
  desc: '过去 3 个月五道残疾天数题合计（0–270）；按总分分 I–IV 级。',
  inputs: [
    number('q1', 'Missed work/school days', { unit: 'days/3 mo', placeholder: 'e.g. 2' }),
    number('q2', 'Work/school productivity ≤50% days (exclude missed)', { unit: 'days', placeholder: 'e.g. 4' }),
    number('q3', 'Missed household work days', { unit: 'days', placeholder: 'e.g. 3' }),
    number('q4', 'Household productivity ≤50% days (exclude missed)', { unit: 'days', placeholder: 'e.g. 5' }),
    number('q5', 'Missed family/social/leisure days', { unit: 'days', placeholder: 'e.g. 2' }),
  ],
  compute(v) {
    const counts = [v.q1, v.q2, v.q3, v.q4, v.q5].map(num);
    if (!counts.every(days => days >= 0 && days <= 90))
      return { error: 'Enter five day-counts from 0–90 for the past 3 months.' };

    const total = counts.reduce((sum, days) => sum + days);
    const { level, text } = bandOf(total, [
      { above: 20, level: 'high', text: '≥21 — Grade IV severe' },
      { above: 10, level: 'warn', text: '11–20 — Grade III moderate' },
      { above: 5, level: 'ok', text: '6–10 — Grade II mild' },
      { from: -Infinity, level: 'ok', text: '0–5 — Grade I little/no disability' },
    ]);
    return {
      primary: { label: 'MIDAS', value: shortestText(total), unit: '' },
      level,
      lines: [line('Grade cue', text)],
      interpret:
        'The total adds Q1 to Q5, the disability days over 3 months, each 0–90: grade I 0–5, II 6–10, III 11–20, IV ≥21. Two unscored questions on headache frequency and pain are often collected separately. The score sets the intensity of counselling on preventive therapy and is not on its own a prescription order.',
    };
  },
  note: `MIDAS migraine disability questionnaire. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const MIGRAINE: readonly ClinicalTool[] = [midas];
