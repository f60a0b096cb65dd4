/*
 * Defines six haemodialysis calculators as plain objects, each with its form inputs and a compute
 * function. Each compute reads the answers with num, returns an error object if a number is
 * missing or out of range, and otherwise works out one figure, grades it with bandOf and returns
 * it with its level and explanatory lines. No state is kept between calls and no calculator feeds
 * another: the spKt/V that two of them need is typed in by the user.
 */
import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Both spKt/V and URR read the keys pre and post, so renaming one here means changing both compute
 * functions.
 */
const UREA_BEFORE_AND_AFTER = [
  number('pre', 'Pre-dialysis BUN / urea', { unit: 'same units', placeholder: 'e.g. 60' }),
  number('post', 'Post-dialysis BUN / urea', { unit: 'same units', placeholder: 'e.g. 18' }),
];

/**
 * Three calculators read t_hr in hours; the stdKt/V one converts it to minutes itself.
 */
const SESSION_HOURS = number('t_hr', 'Session length', { unit: 'hours', placeholder: 'e.g. 4' });

const SINGLE_POOL_KTV = number('spktv', 'spKt/V', { placeholder: 'e.g. 1.4' });

const MINUTES_PER_WEEK = 10080;

/**
 * Adds a term for the fluid removed to the dose derived from the fall in urea. With urea 60 to 18,
 * 4 hours, 2.5 L and 70 kg, R is 0.3: −ln(0.268) gives 1.317, the fluid term 2.95 × 2.5 / 70 gives
 * 0.105, and the sum 1.42 is ok. With no fluid removed the same session gives 1.32, which is warn.
 */
const singlePoolKtV: ClinicalTool = {
  key: 'kt_v',
  name: '透析 spKt/V（Daugirdas）',
  short: 'spKt/V',
  icon: '🩺',
  category: '肾脏',
  desc: 'Daugirdas 二代单室 Kt/V：由透前/透后 BUN、治疗时间、超滤量与透后体重估算透析充分性。',
  inputs: [
    ...UREA_BEFORE_AND_AFTER,
    SESSION_HOURS,
    number('uf', 'UF volume', { unit: 'L', placeholder: 'e.g. 2.5' }),
    number('w_post', 'Post-dialysis weight', { unit: 'kg', placeholder: 'e.g. 70' }),
  ],
  compute(v) {
    const before = num(v.pre);
    const after = num(v.post);
    const hours = num(v.t_hr);
    const removed = num(v.uf);
    const weight = num(v.w_post);
    // The whole condition is negated because comparisons with NaN are false, so an unreadable
    // number is refused as well. UF is tested only for being a number here, since zero is allowed
    // and a negative volume has its own message below.
    if (!(before > 0 && after > 0 && hours > 0 && allNumbers(removed) && weight > 0))
      return { error: 'Enter pre/post BUN (same units), hours, UF (L), and post weight (kg).' };
    // Equal values are refused too, so R is below 1 from here on.
    if (after >= before) return { error: 'Post BUN should be lower than pre for a dialysis session.' };
    if (removed < 0) return { error: 'UF volume should be ≥ 0.' };

    const remaining = after / before;
    // If the difference is really zero, as in 0.1 − 0.008 × 12.5, a tiny floating-point residue
    // would still have a finite logarithm and give a large, meaningless dose. That is why it is
    // denoised first.
    const dose = -Math.log(denoise(remaining - 0.008 * hours)) + (4 - 3.5 * remaining) * (removed / weight);
    if (!(allNumbers(dose) && dose > 0)) return { error: 'spKt/V not computable (check R and time).' };
    // Bands are listed from the highest limit down; from includes its limit, and -Infinity catches
    // the rest. The unrounded dose is graded, so 1.396 shows as 1.40 but is warn.
    const { level, text } = bandOf(dose, [
      { from: 1.4, level: 'ok', text: '>=1.4 — meets common thrice-weekly spKt/V adequacy cue (guideline-dependent)' },
      { from: 1.2, level: 'warn', text: '1.2–1.39 — intermediate / borderline adequacy cue' },
      { from: -Infinity, level: 'high', text: '<1.2 — below common spKt/V target band' },
    ]);

    return {
      primary: { label: 'spKt/V', value: fixed(dose, 2), unit: '' },
      level,
      lines: [
        line('R (post/pre)', fixed(remaining, 3)),
        line('URR', `${fixed((1 - remaining) * 100, 1)}%`),
        line('Cue', text),
      ],
      interpret:
        'Second-generation Daugirdas single-pool equation: spKt/V = −ln(R − 0.008 × t) + (4 − 3.5 × R) × UF/W, with R = post/pre, t in hours, UF in L and W the post-dialysis weight in kg. Use the same BUN or urea assay before and after. Targets (often spKt/V ≥1.2–1.4 thrice weekly) depend on the guideline and on residual kidney function; equilibrated Kt/V and stdKt/V differ. Not a sole adequacy decision.',
    };
  },
  note: `Published Daugirdas spKt/V equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const urr: ClinicalTool = {
  key: 'urr',
  name: '尿素下降率（URR）',
  short: 'URR',
  icon: '🩺',
  category: '肾脏',
  desc: 'URR = 100 × (1 − Cpost/Cpre) — 血透尿素下降百分比。',
  inputs: UREA_BEFORE_AND_AFTER,
  compute(v) {
    const before = num(v.pre);
    const after = num(v.post);
    if (!(before > 0 && after > 0)) return { error: 'Enter pre and post BUN/urea (same units).' };
    if (after >= before) return { error: 'Post should be lower than pre.' };

    // The urea unit cancels out. 100 to 35 gives 65.0, which lies on the limit and is ok.
    const reduction = 100 * (1 - after / before);
    const { level, text } = bandOf(reduction, [
      { from: 65, level: 'ok', text: '>=65% — common URR adequacy cue (thrice-weekly context)' },
      { from: 55, level: 'warn', text: '55–64% — intermediate band' },
      { from: -Infinity, level: 'high', text: '<55% — below common URR teaching target' },
    ]);

    return {
      primary: { label: 'URR', value: fixed(reduction, 1), unit: '%' },
      level,
      lines: [line('Cpost/Cpre', fixed(after / before, 3)), line('Cue', text)],
      interpret:
        'URR = 100 × (1 − Cpost/Cpre). It is simpler than Kt/V but tells less about ultrafiltration and treatment time. Use the same assay units, and beware of rebound sampling errors. Pair it with spKt/V: URR alone is not a complete adequacy assessment.',
    };
  },
  note: `Standard URR definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const npcr: ClinicalTool = {
  key: 'npcr',
  name: '标准化蛋白分解率（nPCR）',
  short: 'nPCR',
  icon: '🩺',
  category: '肾脏',
  desc: '每周三次血透 nPCR：由透前 BUN 与 spKt/V（Depner 风格教学式）估算。',
  inputs: [number('bun', '透前 BUN', { unit: 'mg/dL', placeholder: '如 60（尿素 mmol/L × 2.8）' }), SINGLE_POOL_KTV],
  compute(v) {
    const bun = num(v.bun);
    const dose = num(v.spktv);
    if (!(bun > 0 && dose > 0)) return { error: 'Enter pre-dialysis BUN (mg/dL) and spKt/V.' };

    // The constants expect BUN in mg/dL, so the unit does not cancel here as it does in URR. For
    // spKt/V 1.4 the sum is 36.3 + 7.672 + 38.214 = 82.2, and BUN 60 then gives 0.730 + 0.168 =
    // 0.90.
    const denominator = 36.3 + 5.48 * dose + 53.5 / dose;
    const catabolism = bun / denominator + 0.168;
    // Unlike from, above excludes its limit, so exactly 1.4 is still ok. The level high marks the
    // lowest values here.
    const { level, text } = bandOf(catabolism, [
      { above: 1.4, level: 'warn', text: '>1.4 — higher nPCR band (context-dependent)' },
      { from: 0.8, level: 'ok', text: '≈0.8–1.4 — common HD teaching band' },
      { from: -Infinity, level: 'high', text: '<0.8 g/kg/day — low nPCR band (intake/catabolism cue)' },
    ]);

    return {
      primary: { label: 'nPCR', value: fixed(catabolism, 2), unit: 'g/kg/day' },
      level,
      lines: [line('Denominator', fixed(denominator, 1)), line('Cue', text)],
      interpret:
        'nPCR = 透前 BUN / (36.3 + 5.48 × spKt/V + 53.5 / spKt/V) + 0.168（Depner 与 Daugirdas，1996）。原文中第三项的形式不同，本工具以 spKt/V 代入作近似；每周首次、周中与末次透析的系数各不相同（本式为每周首次透析的系数），残余肾功能需另行校正。结果仅为教学估算。',
    };
  },
  note: `Depner-style thrice-weekly HD nPCR teaching equation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const standardKtV: ClinicalTool = {
  key: 'std_ktv',
  name: '标准 Kt/V（Leypoldt）',
  short: 'stdKt/V',
  icon: '🩺',
  category: '肾脏',
  desc: '由 spKt/V 经 eKt/V（Daugirdas 速率式）与 Leypoldt 固定频率公式得 stdKt/V。',
  inputs: [
    SINGLE_POOL_KTV,
    SESSION_HOURS,
    number('freq', 'Sessions per week', { unit: '/week', placeholder: 'e.g. 3' }),
  ],
  compute(v) {
    const singlePool = num(v.spktv);
    const hours = num(v.t_hr);
    const sessions = num(v.freq);
    if (!(singlePool > 0 && hours > 0 && sessions > 0))
      return { error: 'Enter spKt/V, session hours, and sessions/week.' };

    // 1.4 over 4 hours becomes 1.4 − 0.21 + 0.03 = 1.22. Over half an hour the deduction is 1.68,
    // and the next check stops the negative result before it is used as a divisor.
    const equilibrated = singlePool - (0.6 * singlePool) / hours + 0.03;
    if (!(equilibrated > 0)) return { error: 'eKt/V not positive — check spKt/V and time.' };

    const minutes = hours * 60;
    const cleared = 1 - Math.exp(-equilibrated);
    // Session length is in minutes here to match MINUTES_PER_WEEK. For eKt/V 1.22 and three
    // sessions of 240 minutes, cleared is 0.705, the numerator 10080 × 0.705 / 240 = 29.6 and the
    // divisor 0.578 + 14 − 1 = 13.58, which gives 2.18.
    const weekly =
      (MINUTES_PER_WEEK * cleared) / minutes / (cleared / equilibrated + MINUTES_PER_WEEK / (sessions * minutes) - 1);
    // Sessions that fill more than the week can turn the divisor negative: 14 sessions of 24 hours
    // make it 0.435 + 0.5 − 1.
    if (!(allNumbers(weekly) && weekly > 0)) return { error: 'stdKt/V not computable from these inputs.' };
    const { level, text } = bandOf(weekly, [
      {
        from: 2.3,
        level: 'ok',
        text: '≥2.3 — at or above the KDOQI 2015 weekly stdKt/V target (2.3) for non-thrice-weekly schedules',
      },
      { from: 2.1, level: 'warn', text: '2.1–2.29 — at or above the KDOQI 2015 minimum (2.1), below the target (2.3)' },
      { from: -Infinity, level: 'high', text: '<2.1 — below the KDOQI 2015 minimum weekly stdKt/V (2.1)' },
    ]);

    return {
      primary: { label: 'stdKt/V', value: fixed(weekly, 2), unit: '' },
      level,
      lines: [
        line('eKt/V', fixed(equilibrated, 2)),
        line('Frequency', `${fixed(sessions, 0)}×/week`),
        line('Cue', text),
      ],
      interpret:
        'eKt/V = spKt/V − 0.6 × spKt/V / t + 0.03, with t in hours. The Leypoldt transform puts different schedules on one weekly scale. Residual kidney function and ultrafiltration are not fully captured. For schedules other than thrice weekly, KDOQI 2015 gives a weekly target of 2.3 and a minimum of 2.1. Not a sole adequacy decision.',
    };
  },
  note: `Daugirdas eKt/V + Leypoldt stdKt/V teaching implementation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const ufRate: ClinicalTool = {
  key: 'uf_rate',
  name: '超滤率（UFR）',
  short: 'UFR',
  icon: '🩺',
  category: '肾脏',
  desc: 'UFR = 超滤量/(透后体重×透析小时) — mL/kg/h 血透超滤率。',
  inputs: [
    number('uf_l', 'UF volume', { unit: 'L', placeholder: 'e.g. 2.5' }),
    number('wt', 'Post-dialysis weight', { unit: 'kg', placeholder: 'e.g. 70' }),
    SESSION_HOURS,
  ],
  compute(v) {
    const removed = num(v.uf_l);
    const weight = num(v.wt);
    const hours = num(v.t_hr);
    // A session without fluid removal is valid and gives a rate of 0, but a missing volume is NaN,
    // fails >= 0 and is refused.
    if (!(removed >= 0 && weight > 0 && hours > 0)) return { error: 'Enter UF (L), post weight (kg), and hours.' };

    // Litres become millilitres: 2.8 L over 4 hours at 70 kg is 2800 / 280 = 10.0.
    const rate = (removed * 1000) / (weight * hours);
    // More is worse on this scale. Both limits use above, so exactly 13 is still warn and exactly
    // 10 still ok.
    const { level, text } = bandOf(rate, [
      { above: 13, level: 'high', text: '>13 mL/kg/h — higher UFR band (intradialytic risk cue)' },
      { above: 10, level: 'warn', text: '10–13 mL/kg/h — intermediate / caution band' },
      { from: -Infinity, level: 'ok', text: '≤10 mL/kg/h — lower UFR teaching band' },
    ]);

    return {
      primary: { label: 'UFR', value: fixed(rate, 1), unit: 'mL/kg/h' },
      level,
      lines: [line('UF', `${fixed(removed, 2)} L`), line('Cue', text)],
      interpret:
        'UFR = UF volume (mL) / (post-dialysis weight × session hours). In observational data higher rates go with intradialytic hypotension and organ stunning. Thresholds of about 10–13 mL/kg/h are teaching cues, not absolute bans. Consider a longer treatment, a smaller weight gain or a revised dry weight rather than chasing the number alone.',
    };
  },
  note: `Standard UFR teaching arithmetic. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const kru: ClinicalTool = {
  key: 'kru',
  name: '残余肾尿素清除率（KRU）',
  short: 'KRU',
  icon: '🩺',
  category: '肾脏',
  desc: 'KRU = (U尿素×V尿)/(P尿素×t) — 由透析间期留尿估算残余尿素清除。',
  inputs: [
    number('uurea', 'Urine urea / BUN', { unit: 'same as plasma', placeholder: 'e.g. 200' }),
    number('purea', 'Mean plasma urea / BUN', { unit: 'same units', placeholder: 'e.g. 50' }),
    number('vol', 'Urine volume', { unit: 'mL', placeholder: 'e.g. 800' }),
    number('t_min', 'Collection time', { unit: 'min', placeholder: 'e.g. 1440' }),
  ],
  compute(v) {
    const urine = num(v.uurea);
    const plasma = num(v.purea);
    const volume = num(v.vol);
    const minutes = num(v.t_min);
    // Passing no urine is a real finding, so volume 0 is accepted and gives a clearance of 0,
    // graded high. Plasma urea and time are divisors and must be positive.
    if (!(urine >= 0 && plasma > 0 && volume >= 0 && minutes > 0))
      return { error: 'Enter urine urea, plasma urea, volume (mL), and time (min).' };

    // The urea units cancel and leave mL/min: 200 × 800 / (50 × 1440) = 2.22.
    const clearance = (urine * volume) / (plasma * minutes);
    const { level, text } = bandOf(clearance, [
      {
        from: 2,
        level: 'ok',
        text: '≥2 mL/min — above the KDOQI threshold for low residual kidney function (<2 mL/min)',
      },
      { from: 1, level: 'warn', text: '1–1.9 mL/min — low residual kidney function (KDOQI: <2 mL/min)' },
      { from: -Infinity, level: 'high', text: '<1 mL/min — low residual kidney function (KDOQI: <2 mL/min)' },
    ]);

    return {
      primary: { label: 'KRU', value: fixed(clearance, 2), unit: 'mL/min' },
      level,
      lines: [line('Collection', `${fixed(minutes / 60, 1)} h`), line('Cue', text)],
      interpret:
        'KRU = (urine urea × urine volume) / (plasma urea × time), with the volume in mL and the time in minutes. Use the same urea or BUN assay for urine and plasma; for interdialytic estimates prefer the mean plasma urea over the collection interval. Residual function adds to weekly clearance and fluid balance, so do not ignore it when reading Kt/V alone.',
    };
  },
  note: `Standard residual urea clearance teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const DIALYSIS_ADEQUACY: readonly ClinicalTool[] = [singlePoolKtV, urr, npcr, standardKtV, ufRate, kru];
