/*
 * Turns arterial and venous oxygen figures into four results: the share of oxygen extracted, the
 * arteriovenous content gap, the Fick consumption and the venous content itself. Each compute
 * reads the raw form values, returns an error object when they cannot be used, and otherwise
 * formats the number with a level and explanatory lines. The gap and consumption tools share two
 * ways to get the contents, typed in or worked out from hemoglobin and saturations, and also the
 * caution at 50% extraction. Hemoglobin is in g/dL throughout, and no state is kept between calls.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { boundOxygen, dissolvedOxygen, oxygenContent } from '#/tools/kit/oxygen';
import { lookUp, num, positiveNumber } from '#/tools/kit/read';
import { type Band, bandOf, type Caution, line, withCautions } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

/** The oxygen that reaches the tissues, and the oxygen that they use. Both have the same unit. */
type Uptake = { error: string } | { error?: undefined; delivered: number; used: number; method: string };

/**
 * Contents of 18 and 13 give 5 used out of 18 delivered, which the caller shows as 27.8%. Equal
 * contents are accepted and mean an extraction of 0.
 */
function uptakeByContent(v: ToolValues): Uptake {
  const arterial = num(v.cao2);
  const venous = num(v.cvo2);
  // Comparisons with NaN are false, so the negated form rejects NaN as well as values out of
  // range. It has to run before the next check, which NaN would pass.
  if (!(arterial > 0 && venous >= 0)) return { error: '请输入 CaO₂ 与 CvO₂（mL/dL）。' };
  if (venous > arterial) return { error: 'CvO₂ 不应高于 CaO₂。' };
  return { delivered: arterial, used: arterial - venous, method: 'Content (Ca−Cv)/Ca' };
}

/**
 * Hemoglobin and the oxygen bound per gram appear in both contents and cancel out in the ratio, so
 * the saturations can stand in for them. Both figures stay in percent, which is enough because the
 * caller uses only their quotient: (98 − 70) / 98 is 28.6%.
 */
function uptakeBySaturation(v: ToolValues): Uptake {
  const arterial = num(v.sao2);
  const venous = num(v.svo2);
  if (!(arterial > 0 && venous >= 0)) return { error: '请输入 SaO₂ 与 SvO₂（%）。' };
  if (venous > arterial) return { error: 'SvO₂ 不应高于 SaO₂。' };
  return { delivered: arterial, used: arterial - venous, method: 'Saturation approximation (ignores dissolved O₂)' };
}

/**
 * Consumption is entered directly here, so nothing is subtracted. It must be above 0, whereas the
 * two other paths accept an uptake of 0.
 */
function uptakeByTransport(v: ToolValues): Uptake {
  const consumption = num(v.vo2);
  const delivery = num(v.do2);
  if (!(consumption > 0 && delivery > 0)) return { error: '请输入 VO₂ 与 DO₂（mL/min）。' };
  if (consumption > delivery) return { error: 'VO₂ 不应高于 DO₂。' };
  return { delivered: delivery, used: consumption, method: 'VO₂/DO₂' };
}

/**
 * 'content' has no entry on purpose of the fallback in compute: a mode not found here is handled
 * by uptakeByContent. A new input mode needs an entry, or it would be computed from CaO₂ and CvO₂.
 */
const UPTAKE_BY_MODE = { sat: uptakeBySaturation, vo2do2: uptakeByTransport };

const o2Extraction: ClinicalTool = {
  key: 'o2_extraction',
  name: '氧摄取率（O₂ER）',
  short: 'O₂ER',
  icon: '🩸',
  category: '重症',
  desc: 'O₂ER = (CaO₂ − CvO₂) / CaO₂，输送氧被消耗的比例。',
  inputs: [
    select('mode', '输入方式', [
      ['content', 'CaO₂ 与 CvO₂（mL/dL）'],
      ['sat', 'SaO₂ 与 SvO₂（%近似）'],
      ['vo2do2', 'VO₂ 与 DO₂'],
    ]),
    number('cao2', 'CaO₂', { unit: 'mL/dL', placeholder: 'e.g. 18' }),
    number('cvo2', 'CvO₂', { unit: 'mL/dL', placeholder: 'e.g. 13' }),
    number('sao2', 'SaO₂', { unit: '%', param: 'spo2', placeholder: 'e.g. 98' }),
    number('svo2', 'SvO₂ / ScvO₂', { unit: '%', placeholder: 'e.g. 70' }),
    number('vo2', 'VO₂', { unit: 'mL/min', placeholder: 'e.g. 250' }),
    number('do2', 'DO₂', { unit: 'mL/min', placeholder: 'e.g. 1000' }),
  ],
  compute(v) {
    const uptake = (lookUp(UPTAKE_BY_MODE, v.mode) ?? uptakeByContent)(v);
    // The success variant declares error as undefined, so this test narrows the union and the
    // fields below can be read.
    if (uptake.error !== undefined) return uptake;

    // Each path ensures that delivered is above 0 and that used lies between 0 and delivered, so
    // the result stays within 0 to 100.
    const percent = (uptake.used / uptake.delivered) * 100;
    // The bands run from the highest threshold down, and -Infinity catches the rest. Lower edges
    // belong to their band: 350 / 1000 gives 35, which is 'warn'.
    const { level, text } = bandOf(percent, [
      { from: 50, level: 'high', text: '>=50% — high extraction band (low DO₂ / high VO₂ cues)' },
      { from: 35, level: 'warn', text: '35–49% — elevated extraction band' },
      { from: 20, level: 'ok', text: '20–34% — common resting extraction band' },
      { from: -Infinity, level: 'info', text: '<20% — low extraction band (shunt, high flow, measurement error cues)' },
    ]);

    return {
      primary: { label: 'O₂ER', value: fixed(percent, 1), unit: '%' },
      level,
      lines: [line('Method', uptake.method), line('Percent', `${fixed(percent, 1)}%`), line('Cue', text)],
      interpret:
        'O₂ER = (CaO₂ − CvO₂)/CaO₂ = VO₂/DO₂. The form from saturations alone approximates it when dissolved oxygen and hemoglobin are stable. A rising O₂ER suggests supply dependence or high consumption; a very low O₂ER with a high SvO₂ may reflect impaired extraction or left-to-right mixing. Read it with the hemodynamics.',
    };
  },
  note: `Standard oxygen extraction ratio. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/** The oxygen contents of the blood in mL/dL. */
type Contents = { error: string } | { error?: undefined; arterial: number; venous: number };

/**
 * Nothing is checked here, so the result may hold NaN or a negative number. Both callers test the
 * two contents before they calculate with them.
 */
function enteredContents(v: ToolValues): Contents {
  return { arterial: num(v.cao2), venous: num(v.cvo2) };
}

/**
 * Needs hemoglobin in g/dL and saturations in percent, which are divided by 100 for oxygenContent.
 * With Hb 12, SaO₂ 98 and SvO₂ 70 the contents are 15.76 and 11.26 mL/dL. The caller passes the
 * message for saturations above 100 because the two tools word it differently.
 */
function contentsFromSaturations(v: ToolValues, errorAbove100: string): Contents {
  const hb = num(v.hb);
  const sao2 = num(v.sao2);
  const svo2 = num(v.svo2);
  if (!(hb > 0 && sao2 > 0 && svo2 > 0)) return { error: 'Enter Hb, SaO₂, and SvO₂.' };
  if (sao2 > 100 || svo2 > 100) return { error: errorAbove100 };
  // The partial pressures are optional: `|| 0` turns NaN into 0, so that only the dissolved part
  // drops out instead of the whole content becoming NaN.
  return {
    arterial: oxygenContent(hb, sao2 / 100, num(v.pao2) || 0),
    venous: oxygenContent(hb, svo2 / 100, num(v.pvo2) || 0),
  };
}

/** A high extraction shows that the tissues get too little oxygen, even if their consumption is normal. */
const overExtractionCaution = (used: number, delivered: number): Caution => ({
  when: used / delivered >= 0.5,
  level: 'high',
  text: 'O₂ER ≥50%：氧输送不足或耗氧过高',
});

const avO2Diff: ClinicalTool = {
  key: 'av_o2_diff',
  name: '动静脉氧含量差',
  short: 'a−v O₂',
  icon: '↔️',
  category: '重症',
  desc: 'CaO₂ − CvO₂，动静脉氧含量差（摄取辅助指标）。',
  inputs: [
    select('mode', 'Input mode', [
      ['content', 'Direct contents (mL/dL)'],
      ['gas', 'Hb + sats/PO₂'],
    ]),
    number('cao2', 'CaO₂', { unit: 'mL/dL', placeholder: 'e.g. 18' }),
    number('cvo2', 'CvO₂', { unit: 'mL/dL', placeholder: 'e.g. 14' }),
    number('hb', 'Haemoglobin', { unit: 'g/dL', placeholder: 'e.g. 12' }),
    number('sao2', 'SaO₂', { unit: '%', param: 'spo2', placeholder: 'e.g. 98' }),
    number('svo2', 'SvO₂ / ScvO₂', { unit: '%', placeholder: 'e.g. 70' }),
    number('pao2', 'PaO₂ (optional)', { unit: 'mmHg', param: 'pao2', placeholder: 'e.g. 90' }),
    number('pvo2', 'PvO₂ (optional)', { unit: 'mmHg', placeholder: 'e.g. 40' }),
  ],
  // Any mode other than 'gas' uses the typed contents. Both sources then go through the same range
  // check, so the rest does not depend on where the contents came from.
  compute(v) {
    const contents = v.mode === 'gas' ? contentsFromSaturations(v, 'Saturations should be ≤100%.') : enteredContents(v);
    if (contents.error !== undefined) return contents;
    const { arterial, venous } = contents;
    if (!(arterial > 0 && venous >= 0)) return { error: 'Enter CaO₂ and CvO₂ (mL/dL).' };

    // Denoising must come before the sign check and the banding. Without it 18.1 − 15.1 would land
    // just above 3 and be graded 'ok' instead of 'info'.
    const difference = denoise(arterial - venous);
    if (difference < 0) return { error: 'CaO₂ should be ≥ CvO₂.' };
    // The edges differ: 6 itself is already 'warn', while 3 itself still belongs to the lowest
    // band because `above` excludes its limit.
    const { level, text } = bandOf(difference, [
      { from: 6, level: 'warn', text: '>=6 mL/dL — high extraction / low delivery cue band' },
      { above: 3, level: 'ok', text: '≈3–5 — common resting adult band (context-dependent)' },
      { from: -Infinity, level: 'info', text: '≤3 mL/dL — low extraction / high flow or measurement cue' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'a−v O₂ diff', value: fixed(difference, 2), unit: 'mL/dL' },
      level,
      lines: [
        line('CaO₂', fixed(arterial, 2)),
        line('CvO₂', fixed(venous, 2)),
        line('O₂ER', `${fixed((difference / arterial) * 100, 1)}%`),
        line('Cue', text),
      ],
      interpret:
        'a−v O₂ difference = CaO₂ − CvO₂. A widened difference suggests more extraction or less delivery; a narrowed one suggests high flow, shunting or a measurement problem. ScvO₂ is not SvO₂. Pair it with cardiac output, oxygen delivery and consumption when available.',
    };
    // The caution can override the band. Contents of 8 and 4 differ by 4, which is 'ok' by itself,
    // but half of the oxygen is extracted, so the level becomes 'high'.
    return withCautions(result, overExtractionCaution(difference, arterial));
  },
  note: `Standard arteriovenous O₂ content difference. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * For totals in mL/min. Both 200 and 400 count as 'ok', and low consumption is graded as more
 * serious than high.
 */
const CONSUMPTION_BANDS: readonly Band[] = [
  { above: 400, level: 'info', text: '>400 — high VO₂ band' },
  { from: 200, level: 'ok', text: 'Common adult resting VO₂ teaching band (size-dependent)' },
  { from: -Infinity, level: 'warn', text: '<200 — low VO₂ band (size-dependent)' },
];

/**
 * For values per m² of body surface. The same number can get another level than in the list above:
 * 200 is 'ok' as a total but 'info' here.
 */
const INDEXED_CONSUMPTION_BANDS: readonly Band[] = [
  { above: 180, level: 'info', text: '>180 — high VO₂I band' },
  { from: 100, level: 'ok', text: '≈100–180 — common indexed resting band' },
  { from: -Infinity, level: 'warn', text: '<100 — low VO₂I band' },
];

const vo2: ClinicalTool = {
  key: 'vo2',
  name: '氧耗量（VO₂ / VO₂I）',
  short: 'VO₂',
  icon: '🫁',
  category: '重症',
  desc: 'VO₂ = CO × (CaO₂ − CvO₂)×10；用 CI 则得 VO₂I（Fick）。',
  inputs: [
    select('mode', 'Flow input', [
      ['co', 'Cardiac output (CO) → VO₂'],
      ['ci', 'Cardiac index (CI) → VO₂I'],
    ]),
    number('flow', 'CO or CI', { unit: 'L/min or L/min/m²', placeholder: 'e.g. 5.0 or 2.8' }),
    select('content_mode', 'Content mode', [
      ['content', 'Direct CaO₂ & CvO₂'],
      ['sat', 'Hb + SaO₂/SvO₂ (+ optional PO₂)'],
    ]),
    number('cao2', 'CaO₂', { unit: 'mL/dL', placeholder: 'e.g. 18' }),
    number('cvo2', 'CvO₂', { unit: 'mL/dL', placeholder: 'e.g. 14' }),
    number('hb', 'Hb (sat mode)', { unit: 'g/dL', placeholder: 'e.g. 12' }),
    number('sao2', 'SaO₂ %', { unit: '%', param: 'spo2', placeholder: 'e.g. 97' }),
    number('svo2', 'SvO₂ %', { unit: '%', placeholder: 'e.g. 70' }),
    number('pao2', 'PaO₂ optional', { unit: 'mmHg', param: 'pao2' }),
    number('pvo2', 'PvO₂ optional', { unit: 'mmHg' }),
  ],
  // The two selects are independent: mode decides how the flow is understood, and content_mode
  // decides where the contents come from.
  compute(v) {
    const flow = num(v.flow);
    if (!(flow > 0)) return { error: 'Enter CO or CI.' };
    const contents = v.content_mode === 'sat' ? contentsFromSaturations(v, 'Saturations ≤100%.') : enteredContents(v);
    if (contents.error !== undefined) return contents;
    const { arterial, venous } = contents;
    if (!(arterial > 0 && venous >= 0)) return { error: 'Enter CaO₂ and CvO₂.' };
    // Equal contents are an error here, unlike in the a−v difference tool, so the consumption is
    // above 0. The check before it has already removed NaN, which this comparison would let
    // through.
    if (arterial <= venous) return { error: 'CaO₂ must exceed CvO₂.' };

    // The formula is the same for CO and CI. Only the bands, the label and the unit change, since
    // a flow per m² gives a consumption per m².
    const isIndexed = v.mode === 'ci';
    const difference = arterial - venous;
    // The factor 10 converts mL/dL to mL/L to match a flow in L/min. A flow of 5 and a difference
    // of 4 give 5 × 4 × 10 = 200 mL/min.
    const consumption = flow * difference * 10;
    const { level, text } = bandOf(consumption, isIndexed ? INDEXED_CONSUMPTION_BANDS : CONSUMPTION_BANDS);

    const result: CalcSuccess = {
      primary: {
        label: isIndexed ? 'VO₂I' : 'VO₂',
        value: fixed(consumption, 0),
        unit: isIndexed ? 'mL/min/m²' : 'mL/min',
      },
      level,
      lines: [
        line('a−v O₂', `${fixed(difference, 2)} mL/dL`),
        line('O₂ER', `${fixed((difference / arterial) * 100, 1)}%`),
        line('Cue', text),
      ],
      interpret:
        'Fick: VO₂ = CO × (CaO₂ − CvO₂) × 10; CI in place of CO gives VO₂I. The classic VO₂ needs a true mixed-venous sample; ScvO₂ only approximates it. Pair it with oxygen delivery and lactate, since consumption alone does not show adequacy.',
    };
    // Extraction is judged apart from consumption: an indexed 135 is in the 'ok' band, but
    // saturations of 96 and 45 mean 53% extraction, which raises the level to 'high'.
    return withCautions(result, overExtractionCaution(difference, arterial));
  },
  note: `Standard Fick oxygen consumption. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const cvo2: ClinicalTool = {
  key: 'cvo2',
  name: '静脉氧含量（CvO₂）',
  short: 'CvO₂',
  icon: '🩸',
  category: '重症',
  desc: 'CvO₂ = (1.34×Hb×SvO₂)+(0.0031×PvO₂) — 混合/中心静脉氧含量。',
  inputs: [
    number('hb', 'Haemoglobin', { unit: 'g/dL', placeholder: 'e.g. 12' }),
    number('svo2', 'SvO₂ / ScvO₂', { unit: '%', placeholder: 'e.g. 70' }),
    number('pvo2', 'PvO₂ (optional)', { unit: 'mmHg', placeholder: 'e.g. 40' }),
  ],
  compute(v) {
    const hb = num(v.hb);
    const svo2 = num(v.svo2);
    if (!(hb > 0 && svo2 > 0)) return { error: 'Enter Hb and SvO₂/ScvO₂.' };
    // Accepts both notations: 70 becomes 0.7, and 0.7 stays as it is. Exactly 1 is read as a
    // fraction, so it means full saturation.
    const saturation = svo2 > 1 ? svo2 / 100 : svo2;
    // Must follow the conversion, since 101 is only recognised as too high once it has become
    // 1.01.
    if (saturation > 1) return { error: 'SvO₂ should be ≤100% (or ≤1 as fraction).' };

    const bound = boundOxygen(hb, saturation);
    // A PvO₂ that is not positive counts as 0, so an entry of −5 shows 0.00 dissolved oxygen and
    // does not lower the total.
    const dissolved = dissolvedOxygen(positiveNumber(v.pvo2) ?? 0);

    // The level is fixed at 'info' because this content is not graded by bands.
    return {
      primary: { label: 'CvO₂', value: fixed(bound + dissolved, 1), unit: 'mL O₂/dL' },
      level: 'info',
      lines: [
        line('Bound to Hb', `${fixed(bound, 1)} mL/dL`),
        line('Dissolved', `${fixed(dissolved, 2)} mL/dL`),
        line('Formula', '1.34×Hb×SvO₂ + 0.0031×PvO₂'),
      ],
      interpret:
        'CvO₂ = 1.34 × Hb × SvO₂ + 0.0031 × PvO₂, with SvO₂ as a fraction. Pair it with CaO₂ for the arteriovenous difference and the extraction ratio. ScvO₂ is not a true mixed-venous SvO₂, and the dissolved part is usually tiny. The value alone does not diagnose shock.',
    };
  },
  note: `Standard venous oxygen content definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The tool constants are not exported themselves, so a new tool must be added here to be reachable
 * by importers.
 */
export const OXYGEN_EXTRACTION: readonly ClinicalTool[] = [o2Extraction, avO2Diff, vo2, cvo2];
