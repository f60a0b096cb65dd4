import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const nitrogenBalance: ClinicalTool = {
  key: 'nitrogen_balance',
  name: '氮平衡',
  short: '氮平衡',
  icon: '🥩',
  category: '重症',
  desc: '氮平衡 = (蛋白摄入 g / 6.25) − (UUN + 其他丢失) — 营养充足性辅助指标。',
  inputs: [
    number('protein', 'Protein intake', { unit: 'g/day', placeholder: 'e.g. 100' }),
    number('uun', 'Urine urea nitrogen (UUN)', { unit: 'g/day', placeholder: 'e.g. 12' }),
    number('other', 'Other N losses (stool/skin/fistula)', { unit: 'g/day', placeholder: '4 (default)' }),
  ],
  compute(v) {
    const protein = num(v.protein);
    const ureaNitrogen = num(v.uun);
    const other = num(v.other);
    if (!(protein >= 0 && ureaNitrogen >= 0)) return { error: 'Enter protein intake (g/day) and UUN (g/day).' };

    const otherLosses = other >= 0 ? other : 4;
    const intake = protein / 6.25;
    const output = ureaNitrogen + otherLosses;
    const balance = denoise(intake - output);
    const { level, text } = bandOf(balance, [
      { from: 0, level: 'ok', text: 'Neutral/positive — anabolism / intake≥losses cue (context-dependent)' },
      { above: -5, level: 'warn', text: 'Mildly negative — catabolic cue' },
      { from: -Infinity, level: 'high', text: 'More negative — marked catabolism / underfeeding cue' },
    ]);

    return {
      primary: { label: 'N balance', value: fixed(balance, 1), unit: 'g/day' },
      level,
      lines: [
        line('N in (protein/6.25)', `${fixed(intake, 1)} g/day`),
        line('N out (UUN+other)', `${fixed(output, 1)} g/day`),
        line('Other losses used', `${fixed(otherLosses, 1)} g/day`),
        line('Cue', text),
      ],
      interpret:
        'N balance = protein intake (g) / 6.25 − (UUN + other losses). The teaching default for unmeasured losses is often about 2–4 g/day (more with burns or fistulas). It needs a complete 24-hour urine and accurate intake charting, and is not valid in severe renal failure unless the rising BUN is accounted for. Not a sole nutrition prescription.',
    };
  },
  note: `Standard nitrogen-balance teaching arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const NITROGEN_BALANCE: readonly ClinicalTool[] = [nitrogenBalance];
