import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

const efwc: ClinicalTool = {
  key: 'efwc',
  name: '电解质自由水清除率（EFWC）',
  short: 'EFWC',
  icon: '💧',
  category: '肾脏',
  desc: 'EFWC = V̇u × (1 − (UNa + UK)/PNa)，电解质自由水排泄速率。',
  inputs: [
    number('vu', 'Urine volume rate', { unit: 'mL/h', placeholder: 'e.g. 100' }),
    number('una', 'Urine Na', { unit: 'mEq/L', placeholder: 'e.g. 40' }),
    number('uk', 'Urine K', { unit: 'mEq/L', placeholder: 'e.g. 30' }),
    number('pna', 'Plasma Na', { unit: 'mEq/L', placeholder: 'e.g. 130' }),
  ],
  compute(v) {
    const flow = num(v.vu);
    const urineSodium = num(v.una);
    const urinePotassium = num(v.uk);
    const plasmaSodium = num(v.pna);
    if (!(flow >= 0 && allNumbers(urineSodium, urinePotassium) && plasmaSodium > 0))
      return { error: 'Enter urine volume rate, UNa, UK, and PNa.' };

    const ratio = (urineSodium + urinePotassium) / plasmaSodium;
    const clearance = denoise(flow * (1 - ratio));
    const { level, text } = bandOf(clearance, [
      { above: 50, level: 'info', text: 'High positive EFWC — large free-water excretion cue' },
      { from: 0, level: 'ok', text: 'Nearer modest EFWC band' },
      { from: -Infinity, level: 'warn', text: 'Negative EFWC — net electrolyte-free water retention cue' },
    ]);

    return {
      primary: { label: 'EFWC', value: fixed(clearance, 1), unit: 'mL/h' },
      level,
      lines: [line('(UNa+UK)/PNa', fixed(ratio, 2)), line('Cue', text)],
      interpret:
        'EFWC = urine volume rate × (1 − (UNa + UK)/PNa). Positive values mean net loss of electrolyte-free water (tending to raise the plasma sodium); negative values mean retention (tending to lower it). It complements Cosm and CH₂O, and does not replace tonicity and osmotic-demyelination risk planning in the correction of hyponatremia.',
    };
  },
  note: `Standard electrolyte-free water clearance teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const OSMOLALITIES = [
  number('uosm', 'Urine osmolality', { unit: 'mOsm/kg', placeholder: 'e.g. 400' }),
  number('posm', 'Plasma osmolality', { unit: 'mOsm/kg', placeholder: 'e.g. 290' }),
];

const FLOW_UNIT = select('v_unit', 'Flow unit', [
  ['mlmin', 'mL/min'],
  ['lday', 'L/day'],
]);

const CLEARANCE_MISSING = 'Enter Uosm, Posm, and urine flow.';

/** Splits the urine flow into the clearance of solutes and of free water, in mL/min. */
function waterClearances(v: ToolValues) {
  const urine = num(v.uosm);
  const plasma = num(v.posm);
  const enteredFlow = num(v.v);
  if (!(urine > 0 && plasma > 0 && enteredFlow > 0)) return undefined;

  const isPerDay = v.v_unit === 'lday';
  const mlPerMinute = isPerDay ? (enteredFlow * 1000) / 1440 : enteredFlow;
  const osmolar = (urine * mlPerMinute) / plasma;
  return {
    osmolar,
    freeWater: denoise(mlPerMinute - osmolar),
    concentration: urine / plasma,
    flowLine: line('V used', `${fixed(mlPerMinute, 2)} ${isPerDay ? 'mL/min (from L/day)' : 'mL/min'}`),
  };
}

const ch2o: ClinicalTool = {
  key: 'ch2o',
  name: '自由水清除率（CH₂O）',
  short: 'CH₂O',
  icon: '💧',
  category: '肾脏',
  desc: 'CH₂O = V̇ − Cosm，Cosm = (Uosm × V̇) / Posm — 与电解质自由水清除率（EFWC）不同。',
  inputs: [
    ...OSMOLALITIES,
    number('v', 'Urine flow rate', { unit: 'mL/min or L/day', placeholder: 'e.g. 1.5 or 2.0' }),
    FLOW_UNIT,
  ],
  compute(v) {
    const cleared = waterClearances(v);
    if (!cleared) return { error: CLEARANCE_MISSING };

    const { level, text } = bandOf(cleared.freeWater, [
      { above: 0, level: 'ok', text: 'Positive CH₂O — free water excretion (dilute urine relative to plasma)' },
      { from: 0, level: 'info', text: 'Near zero — isosmotic urine cue' },
      { from: -Infinity, level: 'warn', text: 'Negative CH₂O — free water reabsorption / concentrating cue' },
    ]);

    return {
      primary: { label: 'CH₂O', value: fixed(cleared.freeWater, 2), unit: 'mL/min' },
      level,
      lines: [line('Cosm', `${fixed(cleared.osmolar, 2)} mL/min`), cleared.flowLine, line('Cue', text)],
      interpret:
        'CH₂O = V̇ − Cosm, where Cosm = (Uosm × V̇) / Posm. A positive clearance means that the kidney excretes free water (Uosm below Posm). It differs from the electrolyte-free water clearance, which uses sodium and potassium. A teaching adjunct in hyponatremia and diabetes-insipidus work-ups, not a stand-alone diagnosis.',
    };
  },
  note: `Standard free water clearance definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const cosm: ClinicalTool = {
  key: 'cosm',
  name: '渗透清除率（Cosm）',
  short: 'Cosm',
  icon: '💧',
  category: '肾脏',
  desc: 'Cosm = (Uosm × V̇) / Posm — 渗透溶质清除率；与 CH₂O = V̇ − Cosm 联用。',
  inputs: [
    ...OSMOLALITIES,
    number('v', 'Urine flow rate', { unit: 'mL/min or L/day', placeholder: 'e.g. 1.5' }),
    FLOW_UNIT,
  ],
  compute(v) {
    const cleared = waterClearances(v);
    if (!cleared) return { error: CLEARANCE_MISSING };

    return {
      primary: { label: 'Cosm', value: fixed(cleared.osmolar, 2), unit: 'mL/min' },
      level: 'info',
      lines: [
        line('CH₂O', `${fixed(cleared.freeWater, 2)} mL/min`),
        cleared.flowLine,
        line('Uosm/Posm', fixed(cleared.concentration, 2)),
      ],
      interpret:
        'Cosm = (Uosm × V̇) / Posm: the volume of plasma cleared of osmoles per unit time. Pair it with CH₂O = V̇ − Cosm for free-water handling. Keep osmolality units consistent (mOsm/kg). A teaching adjunct, to be read with electrolytes and clinical volume status.',
    };
  },
  note: `Standard osmolar clearance definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const WATER_CLEARANCE: readonly ClinicalTool[] = [efwc, ch2o, cosm];
