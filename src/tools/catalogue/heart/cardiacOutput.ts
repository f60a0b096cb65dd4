/*
 * Turns cardiac output, body size and pressures into cardiac performance figures, each packed as a
 * tool with input fields and a compute function. A compute function reads its fields, returns an
 * error object if a needed value is unusable, applies the formula, picks a band for the result and
 * builds the card. The tools for indexed figures below share one routine that derives the stroke
 * volume index, and the two stroke-work tools multiply its result by a pressure difference. No
 * state is kept between calls, so a result depends only on the values passed in.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num, positiveNumber } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool, ResultLine, ToolValues } from '#/tools/types';

const cardiacIndex: ClinicalTool = {
  key: 'cardiac_index',
  name: '心脏指数（CI）',
  short: 'CI',
  icon: '💓',
  category: '心血管',
  desc: 'CI = 心排量 / 体表面积，按体型标化的心排。',
  inputs: [
    number('co', '心排量', { unit: 'L/min', placeholder: 'e.g. 5.0' }),
    number('bsa', '体表面积 BSA', { unit: 'm²', placeholder: 'e.g. 1.90' }),
  ],
  compute(v) {
    const output = num(v.co);
    const bsa = num(v.bsa);
    // The negated test also catches NaN, because a comparison with NaN is false. Written as
    // `output <= 0 || bsa <= 0`, it would let NaN through to the division.
    if (!(output > 0 && bsa > 0)) return { error: '请输入心排量（L/min）与 BSA（m²）。' };

    const index = output / bsa;
    // The band is picked from the unrounded index; rounding to two decimals happens only for
    // display. With 5.0 L/min and 1.90 m² the index is 2.63, which belongs to the 2.5–4.0 band.
    // The top band uses `above` because its label excludes 4.0 itself.
    const { level, text } = bandOf(index, [
      { above: 4, level: 'info', text: '>4.0 — above the typical resting range' },
      { from: 2.5, level: 'ok', text: '2.5–4.0 — typical resting adult range' },
      { from: 2, level: 'warn', text: '2.0–2.4 — borderline-low CI band' },
      { from: -Infinity, level: 'high', text: '<2.0 — low' },
    ]);

    return {
      primary: { label: 'CI', value: fixed(index, 2), unit: 'L/min/m²' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'CI = CO / BSA. A typical resting adult reference is about 2.5–4.0 L/min/m² (source-dependent). Read it with lactate, ScvO₂, vasoactive drugs and the measurement method (Fick, thermodilution, echo estimates).',
    };
  },
  note: `Standard cardiac index definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/** The stroke volume in mL, and the line of the result that shows how the volume was found. */
type Stroke = { error: string } | { error?: undefined; volume: number; source: ResultLine };

/**
 * Treats the outflow tract as a circle and multiplies its area by the distance the blood travels
 * per beat. Both inputs are in cm, so the product is in cm³, which equals mL. A diameter of 2.0
 * gives a radius of 1 and an area of 3.14 cm²; with a VTI of 18 the volume is 56.5 mL.
 */
function strokeVolumeByDoppler(v: ToolValues): Stroke {
  const radius = num(v.d) / 2;
  const vti = num(v.vti);
  if (!(radius > 0 && vti > 0)) return { error: '请输入 LVOT 直径（cm）与 VTI（cm）。' };
  const area = Math.PI * radius * radius;
  return { volume: area * vti, source: line('LVOT CSA', `${fixed(area, 2)} cm²`) };
}

/**
 * Spreads the output of a minute over its beats. The factor 1000 turns litres into mL: 5.0 L/min
 * at 70 beats gives 5000 / 70 = 71.4 mL. The check on the rate also prevents a division by zero.
 */
function strokeVolumeByOutput(v: ToolValues): Stroke {
  const output = num(v.co);
  const rate = num(v.hr);
  if (!(output > 0 && rate > 0)) return { error: '请输入 CO（L/min）与心率。' };
  return { volume: (output * 1000) / rate, source: line('From', 'CO×1000/HR') };
}

const strokeVolume: ClinicalTool = {
  key: 'stroke_volume',
  name: '每搏量（LVOT 多普勒）',
  short: 'SV',
  icon: '🫀',
  category: '心血管',
  desc: 'SV = LVOT 截面积 × VTI；截面积 = π×(D/2)²，超声每搏量估计。',
  inputs: [
    select('mode', '模式', [
      ['lvot', 'LVOT 直径 + VTI'],
      ['co', '由 CO 与心率'],
    ]),
    number('d', 'LVOT 直径', { unit: 'cm', placeholder: 'e.g. 2.0' }),
    number('vti', 'LVOT VTI', { unit: 'cm', placeholder: 'e.g. 18' }),
    number('co', '心排量（CO 模式）', { unit: 'L/min', placeholder: 'e.g. 5.0' }),
    number('hr', '心率', { unit: '/min', param: 'hr', placeholder: 'e.g. 70' }),
  ],
  compute(v) {
    // Any mode other than `co`, including an unanswered one, takes the Doppler path. The fields of
    // the path not taken are never read, so they may stay empty.
    const stroke = v.mode === 'co' ? strokeVolumeByOutput(v) : strokeVolumeByDoppler(v);
    // Returns the error object of the helper unchanged. The comparison with undefined also tells
    // the compiler that `volume` and `source` exist from here on, which is what the `error?:
    // undefined` member of the union is for.
    if (stroke.error !== undefined) return stroke;

    // Both 35 and 100 belong to the middle band according to its label. The last band starts at
    // -Infinity, so a volume below 35 still finds a band.
    const { level, text } = bandOf(stroke.volume, [
      { above: 100, level: 'info', text: '>100 mL — high SV band' },
      { from: 35, level: 'ok', text: '35–100 mL — common adult SV band (size-dependent)' },
      { from: -Infinity, level: 'warn', text: '<35 mL — low SV band (context-dependent)' },
    ]);

    return {
      primary: { label: 'SV', value: fixed(stroke.volume, 1), unit: 'mL' },
      level,
      lines: [stroke.source, line('Cue', text)],
      interpret:
        'Doppler SV = π × (D/2)² × VTI; diameter and VTI in cm give mL. An error in the diameter is squared, so measure it in a zoomed parasternal long axis. Alternatively SV = CO×1000/HR. The indexed SVI = SV/BSA is used in shock phenotypes.',
    };
  },
  note: `Standard LVOT Doppler SV / CO÷HR. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * These fields go into the SVI form and, through STROKE_WORK_INPUTS, into both stroke-work forms.
 * Their keys are the ones that `strokeIndex` reads, so a key must be renamed in both places.
 */
const STROKE_INDEX_INPUTS = [
  number('sv', 'Stroke volume', { unit: 'mL', placeholder: 'e.g. 70' }),
  number('bsa', 'BSA', { unit: 'm²', placeholder: 'e.g. 1.8' }),
  number('ci', 'Cardiac index', { unit: 'L/min/m²', placeholder: 'e.g. 2.8' }),
  number('hr', 'Heart rate', { unit: '/min', param: 'hr', placeholder: 'e.g. 80' }),
];

/** Returns the stroke volume index in mL/m² from the fields of the chosen mode, or NaN if a value is missing. */
function strokeIndex(mode: 'svi' | 'sv_bsa' | 'ci_hr', v: ToolValues): number {
  // NaN stands in for an absent value and survives the arithmetic below, so one check of the
  // result by the caller covers both operands.
  const read = (key: string) => positiveNumber(v[key]) ?? Number.NaN;
  // 70 mL over 1.8 m² gives 38.9 mL/m².
  if (mode === 'sv_bsa') return read('sv') / read('bsa');
  // Dividing the cardiac index by the rate gives litres per beat and m², hence the factor 1000:
  // 2.8 × 1000 / 80 = 35.0.
  if (mode === 'ci_hr') return (read('ci') * 1000) / read('hr');
  return read('svi');
}

const svi: ClinicalTool = {
  key: 'svi',
  name: '每搏量指数（SVI）',
  short: 'SVI',
  icon: '🫀',
  category: '重症',
  desc: 'SVI = SV / BSA，或 SVI = CI × 1000 / HR — 体表面积标化每搏量。',
  inputs: [
    select('mode', 'Input mode', [
      ['sv_bsa', 'SV + BSA'],
      ['ci_hr', 'CI + HR'],
    ]),
    ...STROKE_INDEX_INPUTS,
  ],
  compute(v) {
    // This form offers no direct entry of the index, so whatever isn't `ci_hr` is handled as SV
    // and BSA. The flag also selects the matching error message and the formula shown on the card.
    const byRate = v.mode === 'ci_hr';
    const index = strokeIndex(byRate ? 'ci_hr' : 'sv_bsa', v);
    if (!(index > 0)) return { error: byRate ? 'Enter CI (L/min/m²) and HR.' : 'Enter SV (mL) and BSA (m²).' };

    // The level expresses concern, not size: an index below 30 is marked `high` although the
    // number is low, while one above 65 gets only `warn`.
    const { level, text } = bandOf(index, [
      { above: 65, level: 'warn', text: '>65 — high SVI band (size/athlete context)' },
      { from: 30, level: 'ok', text: '≈30–65 — common adult indexed band (source-dependent)' },
      { from: -Infinity, level: 'high', text: '<30 mL/beat/m² — low SVI teaching band' },
    ]);

    return {
      primary: { label: 'SVI', value: fixed(index, 1), unit: 'mL/beat/m²' },
      level,
      lines: [line('From', byRate ? 'CI×1000/HR' : 'SV/BSA'), line('Cue', text)],
      interpret:
        'SVI = SV / BSA, or CI × 1000 / HR. Indexing compares patients of different size; pair it with LVSWI/RVSWI, lactate and clinical perfusion. A low SVI with a high SVR points to a cardiogenic phenotype, and with a low SVR to a distributive one. Not a stand-alone diagnosis.',
    };
  },
  note: `Standard SVI definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Extends the shared fields with a directly entered SVI. The option codes are the same strings
 * that `strokeIndex` takes as its mode.
 */
const STROKE_WORK_INPUTS = [
  select('mode', 'SVI source', [
    ['svi', 'Direct SVI'],
    ['sv_bsa', 'SV + BSA'],
    ['ci_hr', 'CI + HR'],
  ]),
  number('svi', 'SVI', { unit: 'mL/beat/m²', placeholder: 'e.g. 40' }),
  ...STROKE_INDEX_INPUTS,
];

/**
 * Converts mmHg·mL to g·m. A pressure of 1 mmHg equals a water column of 1.36 cm, so moving 1 mL
 * against it takes 1.36 g·cm, or 0.0136 g·m.
 */
const GRAM_METRES_PER_MMHG_ML = 0.0136;

/**
 * Narrows the free-form mode to the three codes that `strokeIndex` accepts. An unanswered or
 * unknown mode becomes `svi`, so the user is then asked for the SVI itself.
 */
const strokeIndexSource = ({ mode }: ToolValues) => (mode === 'sv_bsa' || mode === 'ci_hr' ? mode : 'svi');

const lvswi: ClinicalTool = {
  key: 'lvswi',
  name: '左室每搏功指数（LVSWI）',
  short: 'LVSWI',
  icon: '🫀',
  category: '重症',
  desc: 'LVSWI = 0.0136 × SVI × (MAP − PAWP) — 由每搏量指数与灌注压差计算的左室每搏功指数。',
  inputs: [
    ...STROKE_WORK_INPUTS,
    number('map', 'MAP', { unit: 'mmHg', param: 'map', placeholder: 'e.g. 75' }),
    number('pawp', 'PAWP / PCWP', { unit: 'mmHg', placeholder: 'e.g. 12' }),
  ],
  compute(v) {
    const arterial = num(v.map);
    const wedge = num(v.pawp);
    // MAP must be positive, but PAWP only has to be a number, so a wedge pressure of 0 is
    // accepted.
    if (!(arterial > 0 && allNumbers(wedge))) return { error: 'Enter MAP and PAWP (mmHg).' };
    // Keeps the pressure difference from going negative. Equal pressures pass and give a work of
    // 0, which lands in the low band.
    if (arterial < wedge) return { error: 'MAP should be ≥ PAWP.' };
    const source = strokeIndexSource(v);
    const index = strokeIndex(source, v);
    // Has one message for each code that `strokeIndexSource` can return, so the lookup below can't
    // miss.
    const missing = {
      svi: 'Enter SVI (mL/beat/m²).',
      sv_bsa: 'Enter SV (mL) and BSA (m²).',
      ci_hr: 'Enter CI and HR.',
    };
    if (!(index > 0)) return { error: missing[source] };

    // With an SVI of 40, a MAP of 75 and a PAWP of 12 this is 0.0136 × 40 × 63 = 34.3 g·m/m²,
    // inside the 30–110 band.
    const work = GRAM_METRES_PER_MMHG_ML * index * (arterial - wedge);
    const { level, text } = bandOf(work, [
      { above: 110, level: 'warn', text: '>110 — high LVSWI band (context-dependent)' },
      { from: 30, level: 'ok', text: '≈30–110 — common adult teaching band (source-dependent)' },
      { from: -Infinity, level: 'high', text: '<30 g·m/m² — low LVSWI teaching band' },
    ]);

    return {
      primary: { label: 'LVSWI', value: fixed(work, 1), unit: 'g·m/m²' },
      level,
      lines: [
        line('SVI used', `${fixed(index, 1)} mL/beat/m²`),
        line('MAP−PAWP', `${fixed(arterial - wedge, 1)} mmHg`),
        line('Cue', text),
      ],
      interpret:
        'LVSWI = 0.0136 × SVI × (MAP − PAWP); 0.0136 converts mmHg·mL to g·m. A low LVSWI with adequate filling pressures points to impaired left-ventricular stroke work (a cardiogenic-shock cue). It needs an accurate SVI and simultaneous pressures, and is not a stand-alone diagnosis.',
    };
  },
  note: `Standard LVSWI hemodynamic definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const rvswi: ClinicalTool = {
  key: 'rvswi',
  name: '右室每搏功指数（RVSWI）',
  short: 'RVSWI',
  icon: '🫀',
  category: '重症',
  desc: 'RVSWI = 0.0136 × SVI × (mPAP − RAP) — 右心导管/漂浮导管右室每搏功指数。',
  inputs: [
    ...STROKE_WORK_INPUTS,
    number('mpap', 'Mean PA pressure (mPAP)', { unit: 'mmHg', placeholder: 'e.g. 25' }),
    number('rap', 'RAP / CVP', { unit: 'mmHg', placeholder: 'e.g. 8', belowZero: true }),
  ],
  compute(v) {
    const pulmonary = num(v.mpap);
    const atrial = num(v.rap);
    // RAP may be zero or negative, which its field permits through `belowZero`; only mPAP has to
    // be positive.
    if (!(pulmonary > 0 && allNumbers(atrial))) return { error: 'Enter mPAP and RAP (mmHg).' };
    if (pulmonary < atrial) return { error: 'mPAP should be ≥ RAP.' };
    const source = strokeIndexSource(v);
    const index = strokeIndex(source, v);
    const missing = { svi: 'Enter SVI.', sv_bsa: 'Enter SV and BSA.', ci_hr: 'Enter CI and HR.' };
    if (!(index > 0)) return { error: missing[source] };

    // A negative RAP widens the difference. With an SVI of 40 and an mPAP of 25, a RAP of 8 gives
    // 0.0136 × 40 × 17 = 9.2, while a RAP of -2 gives 0.0136 × 40 × 27 = 14.7.
    const work = GRAM_METRES_PER_MMHG_ML * index * (pulmonary - atrial);
    // Unlike the left-sided tool, this one has no warning for high values: everything from 10
    // upwards is `ok`.
    const { level, text } = bandOf(work, [
      { from: 10, level: 'ok', text: '>=10 — higher RVSWI teaching band (context-dependent)' },
      { from: 5, level: 'warn', text: '5–10 — intermediate RVSWI band' },
      { from: -Infinity, level: 'high', text: '<5 g·m/m² — low RVSWI band (RV failure / afterload cue)' },
    ]);

    return {
      primary: { label: 'RVSWI', value: fixed(work, 1), unit: 'g·m/m²' },
      level,
      lines: [
        line('SVI used', `${fixed(index, 1)} mL/beat/m²`),
        line('mPAP−RAP', `${fixed(pulmonary - atrial, 1)} mmHg`),
        line('Cue', text),
      ],
      interpret:
        'RVSWI = 0.0136 × SVI × (mPAP − RAP), an adjunct of right-ventricular performance (pulmonary hypertension or LVAD candidacy). Low values with a rising RAP point to impaired right-ventricular stroke work. Pair it with PAPi, CI and imaging; it is not a stand-alone diagnosis of right-ventricular failure.',
    };
  },
  note: `Standard RVSWI hemodynamic definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The only export of the module, so a tool defined above reaches the rest of the program through
 * this list.
 */
export const CARDIAC_OUTPUT: readonly ClinicalTool[] = [cardiacIndex, strokeVolume, svi, lvswi, rvswi];
