/*
 * Judges breathlessness from how far a patient counts in one breath and how long that takes. The
 * compute method refuses values out of range, derives one positive or negative flag, and lets this
 * flag choose the headline, level, cue and caution.
 */
import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
import { fixed, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Both numbers are needed, even though a count below 10 is positive at any time: the time is shown
 * in the result as well.
 */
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
    const countReached = num(v.count);
    const seconds = num(v.sec);
    // Written as a negated range check so that missing input is refused too: a comparison with NaN
    // is false, and the negation makes it an error. A time of 0 is an error, while a count of 1 or
    // 15 is accepted.
    if (!(countReached >= 1 && countReached <= 15 && seconds > 0))
      return { error: 'Enter count (1–15) and time in seconds.' };

    // The patient counts to 15 in one breath. To reach 15 in less than 7 seconds only means to count fast.
    const isPositive = countReached < 10 || (countReached < 15 && seconds < 7);

    // A count of 14 in 6.9 s is positive, but 10 in 7 s is negative, because the time limit
    // excludes 7 itself. The caution goes with the negative result, where a reader might otherwise
    // take normal oxygen levels for granted.
    return {
      primary: { label: 'Roth screen', value: isPositive ? 'Positive' : 'Negative', unit: '' },
      level: isPositive ? 'warn' : 'ok',
      lines: [
        ...cautionLineIf(!isPositive, '阴性不能排除低氧，仍须测 SpO₂'),
        line('Count', shortestText(countReached)),
        line('Time', `${fixed(seconds, 1)} s`),
        line(
          'Cue',
          isPositive
            ? 'Positive dyspnea screen (count <10, or out of breath before 15 in <7 s)'
            : 'Negative screen by classic cut-offs — still correlate clinically',
        ),
      ],
      interpret:
        'The patient counts from 1 to 15 in one breath, as fast as possible. The screen is positive with a count below 10, or when the breath runs out before 15 in under 7 seconds. A negative screen does not exclude hypoxemia; measure SpO₂. Language, hearing and effort are confounders. The screen alone decides neither hypoxia nor admission.',
    };
  },
  note: `Roth single-breath count dyspnea screen. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const BREATH_COUNTING: readonly ClinicalTool[] = [roth];
