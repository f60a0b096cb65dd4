/*
 * Estimates survival with extracorporeal life support in three situations: cardiac arrest from
 * hypothermia, respiratory failure and cardiogenic shock. The first tool puts measured values into
 * a logistic formula and gets a percentage. The other two add the points of chosen answers and map
 * the sum to a class. Higher is better throughout, so the bands run from `ok` at the top to `high`
 * at the bottom, opposite to a severity score. Each tool refuses incomplete answers before it
 * calculates.
 */
import { items, NO_YES, number, scoredAnswers, select } from '#/tools/kit/fields';
import { logistic } from '#/tools/kit/logistic';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, leadingInteger, num, sumPoints } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const hope: ClinicalTool = {
  key: 'hope',
  name: 'HOPE评分（低温体外生命支持预后）',
  short: 'HOPE',
  icon: '❄️',
  category: '重症',
  desc: '根据年龄、性别、窒息机制、血钾、CPR时长与核心体温，估算低温心搏骤停体外复温后的住院存活概率。',
  inputs: [
    number('age', '年龄', { unit: 'years', param: 'age', placeholder: '如 45' }),
    select('sex', '性别', scoredAnswers('Female (0)', ['1', '男（logit 罚分）'])),
    select('asphyxia', '窒息相关机制（溺水/雪崩窒息）', NO_YES),
    number('k', '血清钾', { unit: 'mmol/L', param: 'k', placeholder: '如 4.5' }),
    number('cpr', '至 ECLS 的 CPR 时长', { unit: 'min', placeholder: '如 60' }),
    number('temp', '核心体温', { unit: '°C', param: 'temp', placeholder: '如 24' }),
  ],
  compute(v) {
    const age = num(v.age);
    // The answer itself is the 0 or 1 that the formula multiplies by, so the keys of these two
    // questions must stay 0 and 1. An unanswered question fails the number check below.
    const male = leadingInteger(v.sex);
    const asphyxia = leadingInteger(v.asphyxia);
    const potassium = num(v.k);
    const cprMinutes = num(v.cpr);
    const temperature = num(v.temp);
    if (!allNumbers(age, male, asphyxia, potassium, cprMinutes, temperature))
      return { error: 'Enter age, sex, asphyxia flag, K⁺, CPR minutes, and core temperature.' };
    // Potassium and CPR time must be above 0 because the formula takes their logarithms, and zero
    // would give minus infinity. Ages 0 and 120 are accepted, but temperatures of exactly 5 and 40
    // are not.
    if (!(age >= 0 && age <= 120 && potassium > 0 && cprMinutes > 0 && temperature > 5 && temperature < 40))
      return { error: 'Check physiologic ranges (K⁺>0, CPR>0, temp ~5–40 °C).' };

    // Because of log₂, each doubling of potassium costs 2.07 and each doubling of CPR time 0.573.
    // The two temperature terms form a curve that peaks near 19 °C, so colder is not better
    // without limit. For a woman of 45 without asphyxia, potassium 4.5, 60 minutes and 24 °C: 2.44
    // − 0.8595 − 4.4917 − 3.3846 + 22.488 − 14.2272 = 1.965, a survival of 87.7%.
    const logit =
      2.44 -
      1.55 * male -
      1.95 * asphyxia -
      0.0191 * age -
      2.07 * Math.log2(potassium) -
      0.573 * Math.log2(cprMinutes) +
      0.937 * temperature -
      0.0247 * temperature * temperature;
    const survival = 100 * logistic(logit);
    // The band is chosen from the unrounded percentage, before `fixed` shortens it for display.
    // Exactly 30 is in the middle band, since `above` leaves out its own number, and exactly 10 is
    // there too, since `from` includes it.
    const { level, text } = bandOf(survival, [
      { above: 30, level: 'ok', text: '>30% — higher estimated survival with ECLS rewarming' },
      { from: 10, level: 'warn', text: '10–30% — intermediate estimated survival' },
      {
        from: -Infinity,
        level: 'high',
        text: '<10% — published teaching cue often used when discussing withholding ECLS',
      },
    ]);
    return {
      primary: { label: 'HOPE 存活概率', value: fixed(survival, 1), unit: '%' },
      level,
      lines: [line('Logit score', fixed(logit, 3)), line('Cue', text)],
      interpret:
        'Score = 2.44 − 1.55 × male − 1.95 × asphyxia − 0.0191 × age − 2.07 × log₂ K⁺ − 0.573 × log₂ CPR minutes + 0.937 × temperature − 0.0247 × temperature²; probability = exp(score) / (1 + exp(score)). After external validation an estimate <10% is a commonly discussed triage cue for ECLS, not an automatic stop. For avalanche burial of more than 60 min with a witnessed arrest many protocols calculate the non-asphyxia scenario. Not on its own a go or no-go for ECLS.',
    };
  },
  note: `HOPE hypothermia ECLS survival model. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Three diagnoses give 3 points, so two of them carry the keys `3b` and `3t` to stay distinct.
 * Penalties are negative keys, such as `-3` for the oldest age group. The sum can run from −22 to
 * 15, and the lowest band has no lower limit. For example, ventilation for under 48 hours and
 * bacterial pneumonia, with zeros elsewhere, give 3 + 3 = 6, the first score of class I.
 */
const resp = pointScore({
  key: 'resp',
  name: 'RESP 评分（VV-ECMO 存活）',
  short: 'RESP',
  icon: '🫁',
  category: '重症',
  desc: '成人呼吸衰竭接受 VV-ECMO 前估计院内存活的积分（ELSO）。',
  inputs: [
    select('age', 'Age', scoredAnswers('18–49 (0)', '50–59 (−2)', '≥60 (−3)')),
    select('imm', 'Immunocompromised', scoredAnswers('No (0)', 'Yes (-2)')),
    select('vent', 'Mechanical ventilation before ECMO', scoredAnswers('<48 h (+3)', '48 h–7 d (+1)', '>7 d (0)')),
    select(
      'dx',
      'Acute respiratory diagnosis',
      scoredAnswers(
        'Viral pneumonia (+3)',
        ['3b', 'Bacterial pneumonia (+3)'],
        'Asthma (+11)',
        ['3t', 'Trauma/burn (+3)'],
        'Aspiration (+5)',
        'Other acute respiratory (+1)',
        'Non-respiratory / chronic (0)',
      ),
    ),
    select('cns', 'CNS dysfunction history', scoredAnswers('No (0)', 'Yes (-7)')),
    select('inf', 'Acute non-pulmonary infection', scoredAnswers('No (0)', 'Yes (-3)')),
    select('nmb', 'Neuromuscular blockade before ECMO', scoredAnswers('No (0)', 'Yes (+1)')),
    select('ino', 'Inhaled nitric oxide before ECMO', scoredAnswers('No (0)', 'Yes (-1)')),
    ...items(scoredAnswers('No (0)', 'Yes (-2)'), {
      bic: 'Bicarbonate infusion before ECMO',
      ca: 'Cardiac arrest before ECMO',
    }),
    ...items(scoredAnswers('No (0)', 'Yes (-1)'), {
      paco: 'PaCO₂ ≥75 mmHg',
      pip: 'Peak inspiratory pressure ≥42 cmH₂O',
    }),
  ],
  missing: 'Answer all RESP items.',
  primary: 'RESP',
  value: String,
  unit: 'pts',
  bands: [
    { from: 6, level: 'ok', text: 'Class I — ~92% survival' },
    { from: 3, level: 'ok', text: 'Class II — ~76%' },
    { from: -1, level: 'warn', text: 'Class III — ~57%' },
    { from: -5, level: 'warn', text: 'Class IV — ~33%' },
    { from: -Infinity, level: 'high', text: 'Class V — ~18%' },
  ],
  // The sum plays no part in this line; the text of the band already names both the class and its
  // survival.
  lines: (_, { text }) => [line('Risk class', text)],
  interpret:
    'A survival estimate before VV-ECMO from age, immunocompromise, duration of ventilation, diagnosis group, CNS dysfunction, non-pulmonary infection, neuromuscular blockade, inhaled nitric oxide, bicarbonate, cardiac arrest, PaCO₂ and peak inspiratory pressure. Classes I to V map to published survival bands. Not a sole veto of ECMO candidacy.',
  note: `RESP VV-ECMO survival score (Schmidt/ELSO). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/** The published score is the sum of all points minus this number. */
const SAVE_CONSTANT = 6;

/**
 * Shared by the form, the completeness check and the sum. The best answers add up to 23 and the
 * worst to −29, which after `SAVE_CONSTANT` gives 17 and −35. Adding or changing an item shifts
 * these limits, which the explanation of the result also states.
 */
const SAVE_ITEMS = [
  select('age', 'Age', scoredAnswers('18–38 (+7)', '39–52 (+4)', '53–62 (+3)', '≥63 (0)')),
  select('wt', 'Weight', scoredAnswers('<65 kg (+1)', '65–89 kg (+2)', '≥90 kg (0)')),
  select('myo', 'Acute myocarditis', scoredAnswers('No (0)', 'Yes (+3)')),
  select('vt', 'Refractory VT/VF', scoredAnswers('No (0)', 'Yes (+2)')),
  select('tx', 'Post heart/lung transplant', scoredAnswers('No (0)', 'Yes (+3)')),
  ...items(scoredAnswers('No (0)', 'Yes (-3)'), {
    chd: 'Congenital heart disease',
    arf: 'Acute renal failure',
  }),
  select('crf', 'Chronic renal failure', scoredAnswers('No (0)', 'Yes (-6)')),
  select('hco', 'HCO₃ ≤15 mmol/L pre-ECMO', scoredAnswers('No (0)', 'Yes (-3)')),
  select('intub', 'Intubation duration pre-ECMO', scoredAnswers('≤10 h (0)', '11–29 h (−2)', '≥30 h (−4)')),
  select('pip20', 'PIP ≤20 cmH₂O', scoredAnswers('No (0)', 'Yes (+3)')),
  select('arrest', 'Pre-ECMO cardiac arrest', scoredAnswers('No (0)', 'Yes (-2)')),
  select('dbp', 'Diastolic BP ≥40 mmHg', scoredAnswers('No (0)', 'Yes (+3)')),
  select('pp', 'Pulse pressure ≤20 mmHg', scoredAnswers('No (0)', 'Yes (-2)')),
  ...items(scoredAnswers('No (0)', 'Yes (-3)'), {
    liver: 'Liver failure',
    cns: 'CNS dysfunction',
  }),
];

const save: ClinicalTool = {
  key: 'save',
  name: 'SAVE 评分（VA-ECMO 存活）',
  short: 'SAVE',
  icon: '🫀',
  category: '重症',
  desc: '难治性心源性休克 VA-ECMO 前估计院内存活的积分。',
  inputs: SAVE_ITEMS,
  compute(v) {
    // Zero is a real answer for each item and differs from no answer. Without this check a gap
    // could pass as "No" and change the class.
    if (!allAnswered(SAVE_ITEMS, v)) return { error: 'Answer all SAVE items.' };

    // The constant must come off before the band is chosen, as the class limits apply to the
    // reduced score. Age 7, weight 2 and diastolic pressure 3 add up to 12, and 12 − 6 = 6 is
    // class I.
    const score = sumPoints(SAVE_ITEMS, v) - SAVE_CONSTANT;
    // Each `above` leaves out its own number, so with whole scores the limit is the top of the
    // class below: 5 is class II, 0 is class III, −5 is class IV and −10 is class V. The order
    // from high to low must be kept.
    const { level, text } = bandOf(score, [
      { above: 5, level: 'ok', text: 'Class I (≥6)' },
      { above: 0, level: 'ok', text: 'Class II (1–5)' },
      { above: -5, level: 'warn', text: 'Class III (−4 to 0)' },
      { above: -10, level: 'warn', text: 'Class IV (−9 to −5)' },
      { from: -Infinity, level: 'high', text: 'Class V (≤−10)' },
    ]);
    return {
      primary: { label: 'SAVE', value: String(score), unit: 'pts' },
      level,
      lines: [
        line('Risk class', text),
        line('存活率（未核）', '各级对应的存活率未核（尚待对照 2015 年原文表格核对），暂不显示。'),
      ],
      interpret:
        'Survival on VA-ECMO estimated from age, weight, aetiology, renal, hepatic and CNS failure, ventilation, cardiac arrest, diastolic blood pressure, pulse pressure, bicarbonate and peak inspiratory pressure. A constant of 6 is subtracted from the sum (range −35 to 17); the published classes run from I (best) to V (worst). Neither a sole mandate for cannulation nor a label of futility.',
    };
  },
  note: `SAVE VA-ECMO survival score (Schmidt). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ECMO_SURVIVAL: readonly ClinicalTool[] = [hope, resp, save];
