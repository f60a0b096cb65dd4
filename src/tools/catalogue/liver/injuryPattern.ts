import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const rFactor: ClinicalTool = {
  key: 'r_factor',
  name: 'R 比值（肝损伤类型）',
  short: 'R 比值',
  icon: '🫀',
  category: '肝病',
  desc: 'R = (ALT/ULN_ALT) / (ALP/ULN_ALP) — 肝细胞型 / 胆汁淤积型 / 混合型 DILI 模式。',
  inputs: [
    number('alt', 'ALT', { unit: 'U/L', placeholder: 'e.g. 400' }),
    number('alt_uln', 'ALT ULN', { unit: 'U/L', placeholder: 'e.g. 40' }),
    number('alp', 'ALP', { unit: 'U/L', placeholder: 'e.g. 120' }),
    number('alp_uln', 'ALP ULN', { unit: 'U/L', placeholder: 'e.g. 120' }),
  ],
  compute(v) {
    const alt = num(v.alt);
    const altLimit = num(v.alt_uln);
    const alp = num(v.alp);
    const alpLimit = num(v.alp_uln);
    if (!(alt > 0 && altLimit > 0 && alp > 0 && alpLimit > 0))
      return { error: 'Enter ALT, ALT ULN, ALP, and ALP ULN.' };

    const altMultiple = alt / altLimit;
    const alpMultiple = alp / alpLimit;
    const ratio = altMultiple / alpMultiple;
    const { level, text } = bandOf(ratio, [
      { from: 5, level: 'high', text: 'R ≥5 — hepatocellular pattern cue' },
      { above: 2, level: 'info', text: '2 < R < 5 — mixed pattern cue' },
      { from: -Infinity, level: 'warn', text: 'R ≤2 — cholestatic pattern cue' },
    ]);

    return {
      primary: { label: 'R factor', value: fixed(ratio, 2), unit: '' },
      level,
      lines: [line('ALT×ULN', fixed(altMultiple, 2)), line('ALP×ULN', fixed(alpMultiple, 2)), line('Cue', text)],
      interpret:
        'R = (ALT / ALT ULN) / (ALP / ALP ULN). CIOMS/RUCAM-style pattern: R ≥5 hepatocellular, R ≤2 cholestatic, otherwise mixed. Use laboratory-specific ULNs, and note when AST stands in for a missing ALT. The pattern guides the causality work-up of drug-induced liver injury; it is not a stand-alone diagnosis.',
    };
  },
  note: `Standard R-factor (CIOMS) liver-injury pattern ratio. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const INJURY_PATTERN: readonly ClinicalTool[] = [rFactor];
