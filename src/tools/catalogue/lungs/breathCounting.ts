import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { fixed, shortest } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const roth: ClinicalTool = {
  key: 'roth',
  name: 'Roth 评分（呼吸困难计数）',
  short: 'Roth',
  icon: '🫁',
  category: '急诊',
  desc: '单次呼吸尽快从 1 数到 15；记录最大计数与用时 — 床旁呼吸困难筛查辅助。',
  inputs: [
    number('count', 'Maximal count reached (1–15)', { placeholder: 'e.g. 8' }),
    number('sec', 'Time to finish / stop (seconds)', { unit: 's', placeholder: 'e.g. 12' }),
  ],
  compute(v) {
    const count = num(v.count);
    const seconds = num(v.sec);
    if (!(count >= 1 && count <= 15 && seconds > 0)) return { error: 'Enter count (1–15) and time in seconds.' };

    const byCountOrTime = count < 7 || seconds > 8;
    // A short time is only good news in someone who reached the end: the others ran out of breath.
    const outOfBreath = count < 15 && seconds < 5;
    const positive = byCountOrTime || outOfBreath;
    const warning = byCountOrTime
      ? 'Positive dyspnea screen (count <7 or time >8 s)'
      : 'Positive dyspnea screen (out of breath in <5 s)';

    return {
      primary: { label: 'Roth screen', value: positive ? 'Positive' : 'Negative', unit: '' },
      level: positive ? 'warn' : 'ok',
      lines: [
        line('Count', shortest(count)),
        line('Time', `${fixed(seconds, 1)} s`),
        line('Cue', positive ? warning : 'Negative screen by classic cut-offs — still correlate clinically'),
      ],
      interpret:
        'The patient counts from 1 to 15 in one breath, as fast as possible. The classic positive screen is a count below 7 or a time of more than 8 seconds. Running out of breath before 15 in under 5 seconds is positive too. A negative screen does not exclude hypoxemia; measure SpO₂. Language, hearing and effort are confounders. The screen alone decides neither hypoxia nor admission.',
    };
  },
  note: `Roth single-breath count dyspnea screen. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const BREATH_COUNTING: readonly ClinicalTool[] = [roth];
