/*
 * Computes six bedside ventilator figures from typed pressures, volumes, flows and rates. Each
 * tool works alone and keeps no state. Its compute reads the fields through num, rejects missing
 * or impossible input with an error object, does the arithmetic and then grades the figure, by
 * bandOf in five tools and by a single comparison for the driving pressure. Grading uses the value
 * before it is rounded for display, so a printed number can seem to sit on a limit that the real
 * one has crossed.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const drivingPressure: ClinicalTool = {
  key: 'driving_pressure',
  name: '驱动压（ΔP）',
  short: 'ΔP',
  icon: '🌬️',
  category: '重症',
  desc: '驱动压 ΔP = Pplat − PEEP，ARDS 通气强度辅助指标（Amato）。',
  inputs: [
    number('pplat', '平台压（Pplat）', { unit: 'cmH₂O', param: 'pplat', placeholder: 'e.g. 24' }),
    number('peep', 'PEEP', { unit: 'cmH₂O', param: 'peep', placeholder: 'e.g. 10' }),
  ],
  // Equal pressures are accepted and give a ΔP of 0.0 with level info; only a plateau below PEEP
  // is refused.
  compute(v) {
    const plateau = num(v.pplat);
    const peep = num(v.peep);
    if (!allNumbers(plateau, peep)) return { error: '请输入 Pplat 与 PEEP（cmH₂O）。' };
    if (plateau < peep) return { error: 'Pplat 应 ≥ PEEP。' };

    // Subtracting decimals can leave a tiny binary excess, and the strict limit of 15 below would
    // then turn 25.1 − 10.1 into a warning. denoise removes that residue but keeps real
    // differences such as 15.04.
    const driving = denoise(plateau - peep);

    return {
      primary: { label: 'ΔP', value: fixed(driving, 1), unit: 'cmH₂O' },
      level: driving > 15 ? 'warn' : 'info',
      lines: [
        line(
          '说明',
          'Amato 2015 的 ARDS 队列中，ΔP 越高与死亡率升高相关（每增加 1 个标准差，RR 1.41）；>15 cmH₂O 常被引用为较高区间。',
        ),
      ],
      interpret:
        'ΔP = Pplat − 总 PEEP。Pplat 应在吸气末屏气、无自主呼吸用力时测量。本页为描述性数值，呼吸机设置按现行指南与本机构流程决定。',
    };
  },
  note: 'Amato MBP, et al. N Engl J Med 2015.',
};

const staticCompliance: ClinicalTool = {
  key: 'static_compliance',
  name: '静态呼吸系统顺应性（Cstat）',
  short: 'Cstat',
  icon: '🌬️',
  category: '重症',
  desc: 'Cstat = VT / (Pplat − 总 PEEP)，吸气暂停时呼吸系统顺应性。',
  inputs: [
    number('vt', '潮气量（VT）', { unit: 'mL', param: 'vt', placeholder: 'e.g. 400' }),
    number('pplat', '平台压（Pplat）', { unit: 'cmH₂O', param: 'pplat', placeholder: 'e.g. 22' }),
    number('peep', '总 PEEP', { unit: 'cmH₂O', placeholder: 'e.g. 8' }),
  ],
  compute(v) {
    const tidalVolume = num(v.vt);
    const plateau = num(v.pplat);
    const peep = num(v.peep);
    // The negated form also refuses a volume that is NaN, since any comparison with NaN is false;
    // a plain test for zero or less would let it through.
    if (!(tidalVolume > 0 && allNumbers(plateau, peep))) return { error: '请输入 VT（mL）、Pplat 与 PEEP（cmH₂O）。' };
    // Equality is refused here, unlike in the driving pressure, because the difference is the
    // divisor below and a zero would make the compliance infinite.
    if (plateau <= peep) return { error: 'Pplat 必须大于 PEEP。' };

    // With VT 400, plateau 18 and PEEP 8 this is 400 ÷ 10 = 40 mL/cmH₂O.
    const compliance = tidalVolume / (plateau - peep);
    // The from limits are inclusive: 40 is ok and 20 is warn. A VT of 399 over 20 cmH₂O gives
    // 19.95, which is high and prints as 19.9. The -Infinity entry catches whatever lies below 20.
    const { level, text } = bandOf(compliance, [
      { from: 40, level: 'ok', text: '>=40 — nearer normal adult Cstat band (context-dependent)' },
      { from: 20, level: 'warn', text: '20–39 — reduced compliance band (ARDS / stiff chest wall cues)' },
      { from: -Infinity, level: 'high', text: '<20 mL/cmH₂O — severely reduced compliance band' },
    ]);

    return {
      primary: { label: 'Cstat', value: fixed(compliance, 1), unit: 'mL/cmH₂O' },
      level,
      lines: [line('ΔP (Pplat−PEEP)', `${fixed(plateau - peep, 1)} cmH₂O`), line('Cue', text)],
      interpret:
        'Cstat = VT / (Pplat − total PEEP). It needs a reliable inspiratory-hold plateau without patient effort. Dynamic compliance (from the peak pressure) is not interchangeable with it. For ARDS titration, pair Cstat with the driving pressure and the tidal volume per ideal body weight.',
    };
  },
  note: `Standard static compliance teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const dynamicCompliance: ClinicalTool = {
  key: 'dynamic_compliance',
  name: '动态肺顺应性（Cdyn）',
  short: 'Cdyn',
  icon: '🌬️',
  category: '重症',
  desc: 'Cdyn = VT / (PIP − 总PEEP) — 使用吸气峰压的动态顺应性（非平台压）。',
  inputs: [
    number('vt', 'Tidal volume (VT)', { unit: 'mL', param: 'vt', placeholder: 'e.g. 400' }),
    number('pip', 'Peak inspiratory pressure (PIP)', { unit: 'cmH₂O', placeholder: 'e.g. 28' }),
    number('peep', 'Total PEEP', { unit: 'cmH₂O', placeholder: 'e.g. 8' }),
  ],
  // Follows the same steps as the static version, with the peak pressure in place of the plateau.
  // The two band tables hold equal limits but are separate, so changing one leaves the other as it
  // was.
  compute(v) {
    const tidalVolume = num(v.vt);
    const peak = num(v.pip);
    const peep = num(v.peep);
    if (!(tidalVolume > 0 && allNumbers(peak, peep))) return { error: 'Enter VT (mL), PIP, and PEEP (cmH₂O).' };
    // The difference is the divisor again, so a PIP of 8 with PEEP 8 has to stop here.
    if (peak <= peep) return { error: 'PIP must be greater than PEEP.' };

    const compliance = tidalVolume / (peak - peep);
    const { level, text } = bandOf(compliance, [
      { from: 40, level: 'ok', text: '>=40 — nearer normal adult Cdyn band (context-dependent)' },
      { from: 20, level: 'warn', text: '20–39 — reduced Cdyn band (resistance and/or compliance cues)' },
      { from: -Infinity, level: 'high', text: '<20 mL/cmH₂O — severely reduced Cdyn band' },
    ]);

    return {
      primary: { label: 'Cdyn', value: fixed(compliance, 1), unit: 'mL/cmH₂O' },
      level,
      lines: [line('PIP−PEEP', `${fixed(peak - peep, 1)} cmH₂O`), line('Cue', text)],
      interpret:
        'Cdyn = VT / (PIP − total PEEP). Unlike Cstat it contains the resistive pressure, so bronchospasm, a kinked tube or secretions lower Cdyn while Cstat is preserved. The two are not interchangeable. Pair Cdyn with Raw and the driving pressure.',
    };
  },
  note: `Standard dynamic compliance teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const airwayResistance: ClinicalTool = {
  key: 'airway_resistance',
  name: '气道阻力（Raw）',
  short: 'Raw',
  icon: '💨',
  category: '重症',
  desc: 'Raw ≈ (Ppeak − Pplat) / 吸气流速，容量通气下床旁气道阻力估计。',
  inputs: [
    number('ppeak', '吸气峰压（Ppeak）', { unit: 'cmH₂O', placeholder: 'e.g. 28' }),
    number('pplat', '平台压（Pplat）', { unit: 'cmH₂O', param: 'pplat', placeholder: 'e.g. 20' }),
    number('flow', '吸气流速', { unit: 'L/s', placeholder: 'e.g. 0.67 (≈40 L/min)' }),
  ],
  compute(v) {
    const peak = num(v.ppeak);
    const plateau = num(v.pplat);
    const enteredFlow = num(v.flow);
    // Flow is the divisor and must be above zero, whereas the two pressures need only be numbers.
    if (!(allNumbers(peak, plateau) && enteredFlow > 0))
      return { error: '请输入 Ppeak、Pplat（cmH₂O）与流速（L/s）。' };
    // Equal pressures are allowed: the resistance is then 0 and falls in the ok band.
    if (peak < plateau) return { error: 'Ppeak 应 ≥ Pplat。' };

    // A flow above 5 L/s must have been typed in L/min, because no ventilator delivers that much.
    const isPerMinute = enteredFlow > 5;
    // An entry of 40 becomes 40 ÷ 60 ≈ 0.67 L/s, and with a pressure gap of 8 the resistance is
    // 12.0. Exactly 5 is left as it is, while 5.1 becomes 0.085, so the result jumps about
    // sixtyfold across this limit.
    const flow = isPerMinute ? enteredFlow / 60 : enteredFlow;
    const resistance = (peak - plateau) / flow;
    // The above limits are strict, unlike from: a resistance of exactly 20 is warn and exactly 10
    // is ok, in step with the band texts.
    const { level, text } = bandOf(resistance, [
      {
        above: 20,
        level: 'high',
        text: '>20 cmH₂O·s/L — high resistance band (bronchospasm, ETT kink, secretions cues)',
      },
      { above: 10, level: 'warn', text: '10–20 — elevated resistance band' },
      { from: -Infinity, level: 'ok', text: '≤10 — nearer normal intubated Raw band' },
    ]);

    // The first line shows the flow really used in the division and whether it was converted, so
    // the reader can notice an entry taken in the wrong unit.
    return {
      primary: { label: 'Raw', value: fixed(resistance, 1), unit: 'cmH₂O·s/L' },
      level,
      lines: [
        line('Flow used', `${fixed(flow, 2)} ${isPerMinute ? 'L/s (converted from L/min)' : 'L/s'}`),
        line('Ppeak−Pplat', `${fixed(peak - plateau, 1)} cmH₂O`),
        line('Cue', text),
      ],
      interpret:
        'Raw ≈ (Ppeak − Pplat) / inspiratory flow, in constant-flow volume assist-control. Enter flow in L/s; values above 5 are taken as L/min and converted. A raised Raw with a stable plateau favors airway obstruction; a rising plateau with a stable Raw favors loss of compliance. The estimate does not hold with active effort or in modes with decelerating flow.',
    };
  },
  note: `Standard Raw estimate on volume ventilation. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const mechanicalPower: ClinicalTool = {
  key: 'mechanical_power',
  name: '机械功率（简化容量控制）',
  short: '机械功率',
  icon: '🫁',
  category: '重症',
  desc: '简化 VC 机械功率：MP = 0.098×RR×VT(L)×(Ppeak−ΔP/2)，ΔP=Ppeak−PEEP。',
  inputs: [
    number('rr', 'Respiratory rate', { unit: '/min', param: 'rr', placeholder: 'e.g. 20' }),
    number('vt', 'Tidal volume', { unit: 'mL', param: 'vt', placeholder: 'e.g. 420' }),
    number('ppeak', 'Peak inspiratory pressure', { unit: 'cmH₂O', placeholder: 'e.g. 28' }),
    number('peep', 'Total PEEP', { unit: 'cmH₂O', placeholder: 'e.g. 8' }),
  ],
  compute(v) {
    const rate = num(v.rr);
    const tidalVolume = num(v.vt);
    const peak = num(v.ppeak);
    const peep = num(v.peep);
    // PEEP is checked only for being a number, since 0 is a usable setting; the other three must
    // be positive.
    if (!(rate > 0 && tidalVolume > 0 && peak > 0 && allNumbers(peep)))
      return { error: 'Enter RR, VT (mL), Ppeak, and PEEP.' };
    if (peak < peep) return { error: 'Ppeak should be ≥ PEEP.' };

    // The field is in mL but the formula takes litres. The minute volume in the result reuses this
    // value: 20 × 0.42 = 8.40 L/min.
    const litres = tidalVolume / 1000;
    const pressureDifference = peak - peep;
    // The peak minus half the difference is the midpoint between peak and PEEP. For RR 20, VT 420,
    // peak 28 and PEEP 8 that is 18, so the power is 0.098 × 20 × 0.42 × 18 ≈ 14.8 J/min, in the
    // warn band.
    const power = 0.098 * rate * litres * (peak - pressureDifference / 2);
    // Both upper limits are strict, so exactly 17 is still warn and exactly 12 is still ok.
    const { level, text } = bandOf(power, [
      { above: 17, level: 'high', text: '>17 J/min — higher MP teaching band (VILI risk cue; context-dependent)' },
      { above: 12, level: 'warn', text: '≈12–17 J/min — intermediate MP band' },
      { from: -Infinity, level: 'ok', text: '≤12 J/min — lower MP teaching band' },
    ]);

    return {
      primary: { label: 'Mechanical power', value: fixed(power, 1), unit: 'J/min' },
      level,
      lines: [
        line('ΔP (Ppeak−PEEP)', `${fixed(pressureDifference, 1)} cmH₂O`),
        line('VE', `${fixed(rate * litres, 2)} L/min`),
        line('Cue', text),
      ],
      interpret:
        'Simplified volume-control form: MP = 0.098 × RR × VT (L) × (Ppeak − ΔP/2), with ΔP = Ppeak − PEEP. The thresholds of 12–17 J/min are teaching cues, not cut-offs. Prefer plateau-based forms when a plateau is available: with the peak in its place the power reads lower, the more so the higher the airway resistance. Not for major patient effort or non-linear modes. The value alone does not diagnose ventilator-induced lung injury.',
    };
  },
  note: `Simplified volume-control mechanical power formula (Gattinoni). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const timeConstant: ClinicalTool = {
  key: 'time_constant',
  name: '呼吸时间常数（τ）',
  short: 'τ',
  icon: '🫁',
  category: '重症',
  desc: 'τ = Raw×Crs — 由阻力与顺应性估算呼气时间常数。',
  inputs: [
    select('mode', 'Input mode', [
      ['rc', 'Raw + Crs'],
      ['vt_flow', 'VT / peak expiratory flow (approx)'],
    ]),
    number('raw', 'Airway resistance (Raw)', { unit: 'cmH₂O·s/L', placeholder: 'e.g. 10' }),
    number('crs', 'Compliance (Crs)', { unit: 'mL/cmH₂O', placeholder: 'e.g. 40' }),
    number('vt', 'Exhaled VT', { unit: 'mL', placeholder: 'e.g. 400' }),
    number('pef', 'Peak expiratory flow', { unit: 'L/s', placeholder: 'e.g. 0.5' }),
  ],
  // The four numbers are read whichever mode is set, but only the pair that the mode needs is
  // checked, so blanks in the other pair do not block a result.
  compute(v) {
    const resistance = num(v.raw);
    const compliance = num(v.crs);
    const exhaled = num(v.vt);
    const peakFlow = num(v.pef);
    // A mode other than vt_flow, including a missing one, takes the Raw × Crs route.
    const isFromFlow = v.mode === 'vt_flow';
    if (isFromFlow && !(exhaled > 0 && peakFlow > 0))
      return { error: 'Enter exhaled VT (mL) and peak expiratory flow (L/s).' };
    if (!isFromFlow && !(resistance > 0 && compliance > 0))
      return { error: 'Enter Raw (cmH₂O·s/L) and Crs (mL/cmH₂O).' };

    // Both routes turn mL into L so that the result comes out in seconds: 400 mL at 0.5 L/s gives
    // 0.4 ÷ 0.5 = 0.80, and Raw 10 with Crs 50 gives 10 × 0.05 = 0.50.
    const seconds = isFromFlow ? exhaled / 1000 / peakFlow : resistance * (compliance / 1000);
    // With strict limits, 0.80 s is still warn and 0.50 s is still ok.
    const { level, text } = bandOf(seconds, [
      { above: 0.8, level: 'high', text: '>0.8 s — prolonged τ band (obstruction / high Raw cue)' },
      { above: 0.5, level: 'warn', text: '0.5–0.8 s — intermediate τ band' },
      { from: -Infinity, level: 'ok', text: '≤0.5 s — shorter τ teaching band' },
    ]);

    return {
      primary: { label: 'τ', value: fixed(seconds, 2), unit: 's' },
      level,
      lines: [line('From', isFromFlow ? 'VT/PEF approximation' : 'Raw × Crs'), line('Cue', text)],
      interpret:
        'τ = Raw × Crs, with Crs in L/cmH₂O. About three time constants empty about 95% of a passive exhalation. A prolonged τ (asthma, COPD) needs a longer expiratory time to limit auto-PEEP. VT/PEF is only a rough bedside proxy. Neither holds with major active exhalation.',
    };
  },
  note: `Standard respiratory time-constant teaching definition. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * The tests pick a tool from this list by its key, so renaming a key or dropping an entry breaks
 * its cases.
 */
export const RESPIRATORY_MECHANICS: readonly ClinicalTool[] = [
  drivingPressure,
  staticCompliance,
  dynamicCompliance,
  airwayResistance,
  mechanicalPower,
  timeConstant,
];
