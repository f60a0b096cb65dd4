import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const IVC_BREATHING: readonly Band[] = [
  {
    above: 50,
    level: 'warn',
    text: '>50% with small IVC — higher collapsibility / possible fluid responsiveness cue (spontaneous breathing)',
  },
  { above: 40, level: 'info', text: '≈40–50% — intermediate collapsibility' },
  { from: -Infinity, level: 'ok', text: 'Lower collapsibility — less supportive of volume responsiveness alone' },
];

const IVC_VENTILATED: readonly Band[] = [
  {
    above: 18,
    level: 'warn',
    text: '>≈18% — higher distensibility cue (possible fluid responsiveness on controlled ventilation; thresholds vary)',
  },
  { from: -Infinity, level: 'ok', text: 'Lower distensibility cue — context-dependent; not sole guide' },
];

const ivcCollapsibility: ClinicalTool = {
  key: 'ivc_ci',
  name: '下腔静脉塌陷指数（IVC-CI）',
  short: 'IVC-CI',
  icon: '📡',
  category: '重症',
  desc: 'IVC-CI = (Dmax−Dmin)/Dmax×100% — 床旁超声容量反应性辅助（自主呼吸）。',
  inputs: [
    number('dmax', 'IVC Dmax (inspiratory or max)', { unit: 'mm', placeholder: 'e.g. 20' }),
    number('dmin', 'IVC Dmin (expiratory or min)', { unit: 'mm', placeholder: 'e.g. 12' }),
    select('mode', 'Breathing context', [
      ['sb', 'Spontaneous breathing'],
      ['mv', 'Positive-pressure ventilated'],
    ]),
  ],
  compute(v) {
    const widest = num(v.dmax);
    const narrowest = num(v.dmin);
    if (!(widest > 0 && narrowest >= 0)) return { error: 'Enter Dmax and Dmin (mm; Dmax > 0).' };
    if (narrowest > widest) return { error: 'Dmin should be ≤ Dmax.' };

    const collapse = ((widest - narrowest) / widest) * 100;
    const { level, text } = bandOf(collapse, v.mode === 'mv' ? IVC_VENTILATED : IVC_BREATHING);

    return {
      primary: { label: 'IVC-CI', value: fixed(collapse, 0), unit: '%' },
      level,
      lines: [
        line('ΔD / Dmax', `${fixed(widest - narrowest, 1)} / ${fixed(widest, 1)} mm`),
        line('Dmax', `${fixed(widest, 1)} mm`),
        line('Cue', text),
      ],
      interpret:
        'IVC-CI = (Dmax − Dmin) / Dmax × 100%. In spontaneous breathing a high collapsibility with a small IVC is the classic volume-responsiveness cue. Under controlled ventilation the distensibility index, which divides by Dmin and so reads higher, has other thresholds. Confounders: image quality, intra-abdominal pressure, right-ventricular failure, spontaneous efforts. Not a stand-alone fluid prescription.',
    };
  },
  note: `Bedside IVC collapsibility teaching index. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/** The swing over one breath, and its share of the mean in per cent. */
function respiratoryVariation(highest: number, lowest: number) {
  const mean = (highest + lowest) / 2;
  const swing = highest - lowest;
  return { mean, swing, percent: (swing / mean) * 100 };
}

const ppv: ClinicalTool = {
  key: 'ppv',
  name: '脉压变异度（PPV）',
  short: 'PPV',
  icon: '📈',
  category: '重症',
  desc: 'PPV = (PPmax−PPmin)/PPmean×100% — 控制通气下动态容量反应性指标。',
  inputs: [
    number('ppmax', 'PPmax', { unit: 'mmHg', placeholder: 'e.g. 48' }),
    number('ppmin', 'PPmin', { unit: 'mmHg', placeholder: 'e.g. 36' }),
  ],
  compute(v) {
    const highest = num(v.ppmax);
    const lowest = num(v.ppmin);
    if (!(highest > 0 && lowest > 0)) return { error: 'Enter PPmax and PPmin (mmHg).' };
    if (lowest > highest) return { error: 'PPmin should be ≤ PPmax.' };

    const { mean, swing, percent } = respiratoryVariation(highest, lowest);
    const { level, text } = bandOf(percent, [
      { above: 13, level: 'warn', text: '>≈13% — higher PPV band (fluid-responsiveness cue if applicability met)' },
      { from: 9, level: 'info', text: '≈9–13% — gray zone; use other dynamic tests' },
      { from: -Infinity, level: 'ok', text: '<≈9% — lower PPV band (less suggestive of volume responsiveness)' },
    ]);

    return {
      primary: { label: 'PPV', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [line('PPmean', `${fixed(mean, 1)} mmHg`), line('ΔPP', `${fixed(swing, 1)} mmHg`), line('Cue', text)],
      interpret:
        'PPV = (PPmax − PPmin) / PPmean × 100%. Valid under controlled mechanical ventilation (often with VT ≥8 mL/kg), in sinus rhythm, with a closed chest, no major spontaneous effort, and no severe right-ventricular failure or high intra-abdominal pressure. About 9–13% is a gray zone; when unsure, pair it with passive leg raising or a fluid challenge. Not a stand-alone fluid order.',
    };
  },
  note: `Standard arterial pulse-pressure variation teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const svv: ClinicalTool = {
  key: 'svv',
  name: '每搏量变异度（SVV）',
  short: 'SVV',
  icon: '📉',
  category: '重症',
  desc: 'SVV = (SVmax−SVmin)/SVmean×100% — 控制通气下动态容量反应性指标。',
  inputs: [
    number('svmax', 'SVmax', { unit: 'mL', placeholder: 'e.g. 80' }),
    number('svmin', 'SVmin', { unit: 'mL', placeholder: 'e.g. 60' }),
  ],
  compute(v) {
    const highest = num(v.svmax);
    const lowest = num(v.svmin);
    if (!(highest > 0 && lowest > 0)) return { error: 'Enter SVmax and SVmin (mL).' };
    if (lowest > highest) return { error: 'SVmin should be ≤ SVmax.' };

    const { mean, swing, percent } = respiratoryVariation(highest, lowest);
    const { level, text } = bandOf(percent, [
      { above: 13, level: 'warn', text: '>≈13% — higher SVV band (fluid-responsiveness cue if applicability met)' },
      { from: 9, level: 'info', text: '≈9–13% — gray zone; corroborate with PLR/PPV' },
      { from: -Infinity, level: 'ok', text: '<≈9% — lower SVV band' },
    ]);

    return {
      primary: { label: 'SVV', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [line('SVmean', `${fixed(mean, 1)} mL`), line('ΔSV', `${fixed(swing, 1)} mL`), line('Cue', text)],
      interpret:
        'SVV = (SVmax − SVmin) / SVmean × 100%. Valid under controlled ventilation with an adequate tidal volume, in sinus rhythm, with a closed chest and no major spontaneous effort or severe right-ventricular failure. Device algorithms differ, and the gray zone overlaps that of PPV. Not a stand-alone fluid order.',
    };
  },
  note: `Standard stroke-volume variation teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const FLUID_RESPONSIVENESS: readonly ClinicalTool[] = [ivcCollapsibility, ppv, svv];
