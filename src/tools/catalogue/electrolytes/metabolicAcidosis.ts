import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, lookUp, num } from '#/tools/kit/read';
import { type Band, bandOf, cautionLineIf, line } from '#/tools/kit/result';
import { denoise, fixed, round, roundDose, shortestText } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

const corrAg: ClinicalTool = {
  key: 'corr_ag',
  name: '白蛋白校正阴离子间隙',
  short: '校正AG',
  icon: '🧪',
  group: '电解质与酸碱',
  desc: '低白蛋白血症会掩盖阴离子间隙升高，本工具按白蛋白校正 AG，避免漏诊高 AG 代酸。',
  ages: 'all',
  inputs: [
    number('na', '钠 Na⁺', { unit: 'mmol/L', param: 'na', placeholder: '如 140' }),
    number('cl', '氯 Cl⁻', { unit: 'mmol/L', param: 'cl', placeholder: '如 104' }),
    number('hco3', '碳酸氢盐 HCO₃⁻', { unit: 'mmol/L', param: 'hco3', placeholder: '如 24' }),
    number('alb', '白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 30' }),
  ],
  compute(v) {
    const sodium = num(v.na);
    const chloride = num(v.cl);
    const hco3 = num(v.hco3);
    const albumin = num(v.alb);
    if (!allNumbers(sodium, chloride, hco3, albumin)) return { error: '请填写 Na、Cl、HCO₃⁻ 与白蛋白' };

    const gap = denoise(sodium - chloride - hco3);
    const corrected = denoise(gap + 0.25 * (40 - albumin));

    return {
      primary: { label: '校正 AG', value: round(corrected, 1), unit: 'mmol/L' },
      level: corrected > 12 ? 'warn' : 'ok',
      lines: [line('未校正 AG', `${round(gap, 1)} mmol/L`), line('校正量', '+0.25×(40 − 白蛋白)')],
      interpret:
        '校正 AG = AG + 0.25×(40 − 白蛋白 g/L)：白蛋白在 40 以下每低 10 g/L，约掩盖 2.5 的阴离子间隙。正常约 8–12 mmol/L（不含 K⁺）。低白蛋白时，即使存在高 AG 代酸，未校正 AG 也可能看似正常，应以校正值为准。AG 升高见于乳酸酸中毒、酮症、肾衰、中毒等。',
    };
  },
  note: '供执业医师参考；正常白蛋白按 40 g/L，AG 未含 K⁺。',
};

const deltaRatio: ClinicalTool = {
  key: 'delta_ratio',
  name: '阴离子间隙 Δ/Δ 比值',
  short: 'Δ/Δ 比',
  icon: '⚗️',
  group: '电解质与酸碱',
  desc: '分析高阴离子间隙代谢性酸中毒是否合并其他酸碱紊乱。',
  inputs: [
    number('ag', '实测阴离子间隙 AG', { unit: 'mmol/L', placeholder: '如 20' }),
    number('hco3', '碳酸氢盐 HCO₃⁻', { unit: 'mmol/L', param: 'hco3', placeholder: '如 14' }),
  ],
  compute(v) {
    const gap = num(v.ag);
    const hco3 = num(v.hco3);
    if (!allNumbers(gap, hco3)) return { error: '请填写 AG 与 HCO₃⁻' };
    if (hco3 >= 24) return { error: 'HCO₃⁻ ≥24 时该比值不适用(无明显代酸)' };

    const ratio = round((gap - 12) / (24 - hco3), 2);
    const { text } = bandOf(ratio, [
      { above: 2, text: '>2：高 AG 代酸合并代碱或原已高 HCO₃⁻' },
      { from: 1, text: '1–2：单纯高 AG 代酸' },
      { from: 0.4, text: '0.4–1：提示高 AG 合并正常 AG 代酸' },
      { from: -Infinity, text: '<0.4：提示单纯正常 AG 代酸(高氯性)' },
    ]);

    return {
      primary: { label: 'Δ/Δ 比值', value: ratio, unit: '' },
      level: 'info',
      lines: [line('判读（常用参考分档，非原始文献界值）', text)],
      interpret:
        'Δ/Δ =（AG−12）/（24−HCO₃⁻）。用于高 AG 代酸时识别合并的紊乱。所用‘正常’AG(12)与 HCO₃⁻(24)为参考值，应按本地参考与白蛋白校正(低白蛋白会低估 AG)综合判断。',
    };
  },
  note: '供执业医师参考；正常值因实验室而异，需结合白蛋白校正。',
};

const urineAnionGap: ClinicalTool = {
  key: 'urine_anion_gap',
  name: '尿阴离子间隙 (UAG)',
  short: '尿阴离子隙',
  icon: '🧪',
  group: '电解质与酸碱',
  desc: '用于正常阴离子间隙(高氯性)代谢性酸中毒的病因鉴别。',
  inputs: [
    number('na', '尿钠 Na⁺', { unit: 'mmol/L', placeholder: '如 40' }),
    number('k', '尿钾 K⁺', { unit: 'mmol/L', placeholder: '如 30' }),
    number('cl', '尿氯 Cl⁻', { unit: 'mmol/L', placeholder: '如 60' }),
  ],
  compute(v) {
    const gap = denoise(num(v.na) + num(v.k) - num(v.cl));
    if (Number.isNaN(gap)) return { error: '请填写尿 Na、K、Cl' };

    return {
      primary: { label: '尿阴离子间隙', value: round(gap), unit: 'mmol/L' },
      level: gap > 0 ? 'warn' : 'info',
      lines: [
        line(
          '倾向',
          gap < 0
            ? '负值：提示肾外/胃肠道丢碳酸氢盐（如腹泻），肾铵排泄代偿正常'
            : '正值：提示肾脏酸化/排铵障碍（如远端 RTA）',
        ),
      ],
      interpret:
        'UAG =（尿 Na + 尿 K）− 尿 Cl，间接反映尿铵(NH₄⁺)排泄。明显负值（常 −20~−50）见于胃肠道失碱；正值提示远端肾小管酸化障碍。仅适用于高氯性正常阴离子间隙酸中毒，受尿酮、其他阴离子干扰时不可靠。',
    };
  },
  note: '供执业医师参考；仅用于高氯性正常 AG 酸中毒鉴别。',
};

const hco3Deficit: ClinicalTool = {
  key: 'hco3_deficit',
  name: '碳酸氢盐缺失量',
  short: 'HCO₃缺失',
  icon: '🧪',
  group: '电解质与酸碱',
  desc: '按公式计算代谢性酸中毒时目标与实测 HCO₃⁻ 之间的差值（mmol）。',
  inputs: [
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 60' }),
    number('measured', '实测 HCO₃⁻', { unit: 'mmol/L', placeholder: '如 10' }),
    number('target', '目标 HCO₃⁻', { unit: 'mmol/L', placeholder: '如 15' }),
  ],
  compute(v) {
    const weight = num(v.wt);
    const measured = num(v.measured);
    const target = num(v.target);
    if (!(weight > 0) || !allNumbers(measured, target)) return { error: '请填写体重、实测与目标 HCO₃⁻' };
    if (target <= measured) return { error: '目标值应高于实测值' };

    const missingBicarbonate = denoise(target - measured);

    return {
      primary: {
        label: 'HCO₃⁻ 差值(公式估算)',
        value: roundDose(0.5 * weight * missingBicarbonate, 1, weight),
        unit: 'mmol',
      },
      level: 'info',
      lines: [line('分布容积系数', '0.5×体重'), line('目标提升', `${round(missingBicarbonate, 1)} mmol/L`)],
      interpret:
        'HCO₃⁻ 差值 = 0.5 × 体重(kg) ×（目标 − 实测）。分布系数随酸中毒程度而变，此数值只提示量级，不是补碱处方；是否补碱、补多少，应根据病因按本机构流程决定。随机对照证据：BICAR-ICU 试验（Lancet 2018;392:31-40，PMID 29910040）中，碳酸氢钠治疗重度代谢性酸中毒在总体人群未改善主要结局，仅急性肾损伤亚组获益。',
    };
  },
  note: '供执业医师参考；数值为公式差值，不是补碱处方。',
};

const OSMOLAL_GAP_BANDS: readonly Band[] = [
  { above: 20, level: 'high', text: 'Gap >20 — high concern for toxic alcohols / other osmoles' },
  { above: 10, level: 'warn', text: 'Gap 10–20 — elevated; consider lab timing / mild unmeasured osmoles' },
  { from: -Infinity, level: 'ok', text: 'Gap ≤10 — usual reference band (lab-dependent)' },
];

const osmGap: ClinicalTool = {
  key: 'osm_gap',
  name: '渗透压间隙（Osmolal Gap）',
  short: '渗透压间隙',
  icon: '🧪',
  group: '肾脏',
  desc: '实测渗透压减计算渗透压，提示未测渗透活性物质。',
  ages: 'all',
  inputs: [
    number('meas', '实测渗透压', { unit: 'mOsm/kg', placeholder: 'e.g. 310' }),
    number('na', '钠', { unit: 'mmol/L', param: 'na', placeholder: 'e.g. 140' }),
    number('glu', '血糖', { unit: 'mg/dL', placeholder: 'e.g. 100' }),
    number('bun', 'BUN', { unit: 'mg/dL', placeholder: '如 14（尿素 mmol/L × 2.8）' }),
    number('etoh', '乙醇（可选）', { unit: 'mg/dL', placeholder: '0 if none' }),
  ],
  compute(v) {
    const measured = num(v.meas);
    const sodium = num(v.na);
    const glucose = num(v.glu);
    const bun = num(v.bun);
    const ethanol = isAnyMissing(v.etoh) ? 0 : num(v.etoh);
    if (!(measured > 0 && sodium > 0 && glucose >= 0 && bun >= 0 && ethanol >= 0))
      return { error: '请输入实测渗透压、钠、血糖（mg/dL）与 BUN（mg/dL）。' };
    // The divisors convert mg/dL to mmol/L.
    const calculated = 2 * sodium + glucose / 18 + bun / 2.8 + ethanol / 4.6;
    const gap = denoise(measured - calculated);
    const { level, text } = bandOf(gap, OSMOLAL_GAP_BANDS);
    return {
      primary: { label: 'Osmolal gap', value: fixed(gap, 1), unit: 'mOsm/kg' },
      level,
      lines: [
        line('Calculated osm', `${fixed(calculated, 1)} mOsm/kg`),
        line('Cue', text),
        ...cautionLineIf(gap <= 10, '间隙正常不排除甲醇、乙二醇中毒（就诊晚者间隙已回落）'),
      ],
      interpret:
        'Gap = measured − calculated osmolality; calculated = 2×Na + glucose/18 + BUN/2.8 (+ ethanol/4.6). A high gap with a high anion gap acidosis raises concern for methanol or ethylene glycol; early after ingestion the gap may precede the acidosis. 乙醇除数 4.6 为理论值，2001 年一项实测研究得到 3.7。',
    };
  },
  note: `Standard 2×Na + glu/18 + BUN/2.8 osmolal gap. ${ONLY_PHYSICIANS}`,
};

function deltaGapReading(excessGap: number, bicarbonate: number): { level: ResultLevel; cue: string } {
  // If the anion gap is not raised, a low bicarbonate is no mixed disorder.
  if (excessGap <= 2)
    return bicarbonate >= 20
      ? { level: 'ok', cue: 'AG near normal — HAGMA less likely on this set' }
      : { level: 'warn', cue: 'AG near normal with low HCO₃ — NAGMA (hyperchloremic) cue; confirm on blood gas' };
  // A wide anion gap means acidosis, even if an alkalosis keeps the bicarbonate high.
  const level = excessGap > 8 || bicarbonate < 22 ? 'high' : 'warn';
  const bicarbonateBeforeAcidosis = denoise(excessGap + bicarbonate);
  if (bicarbonateBeforeAcidosis > 26)
    return { level, cue: 'Δ/Δ high — HAGMA + metabolic alkalosis cue (or over-corrected)' };
  if (bicarbonateBeforeAcidosis < 22) return { level, cue: 'Δ/Δ low — HAGMA + NAGMA (hyperchloremic) mixed cue' };
  return { level, cue: 'Δ/Δ ~22–26 — relatively pure HAGMA cue' };
}

const deltaGap: ClinicalTool = {
  key: 'delta_gap',
  name: '校正碳酸氢根（Δgap+HCO₃）',
  short: 'Δ/Δ',
  icon: '🧪',
  group: '肾脏',
  desc: '由 Na、Cl、HCO₃ 计算 delta gap 与 delta–delta，提示混合酸碱紊乱。',
  inputs: [
    number('na', '钠', { unit: 'mmol/L', param: 'na', placeholder: 'e.g. 140' }),
    number('cl', '氯', { unit: 'mmol/L', param: 'cl', placeholder: 'e.g. 100' }),
    number('hco3', '碳酸氢盐', { unit: 'mmol/L', param: 'hco3', placeholder: 'e.g. 12' }),
    select('normAg', '正常 AG 参考', [
      ['12', '12（经典）'],
      ['10', '10'],
      ['7', '7（部分新分析仪）'],
    ]),
  ],
  compute(v) {
    const sodium = num(v.na);
    const chloride = num(v.cl);
    const bicarbonate = num(v.hco3);
    const normalGap = isAnyMissing(v.normAg) ? 12 : num(v.normAg);
    if (!(sodium > 0 && chloride > 0 && bicarbonate >= 0 && normalGap > 0))
      return { error: '请输入 Na、Cl、HCO₃ 与正常 AG 参考。' };
    const gap = denoise(sodium - (chloride + bicarbonate));
    const excessGap = denoise(gap - normalGap);
    const { level, cue } = deltaGapReading(excessGap, bicarbonate);
    return {
      primary: { label: 'AG', value: fixed(gap, 1), unit: 'mmol/L' },
      level,
      lines: [
        line('Delta gap', fixed(excessGap, 1)),
        line('Delta–delta', fixed(excessGap + bicarbonate, 1)),
        line('Cue', cue),
      ],
      interpret:
        'AG = Na − (Cl + HCO₃); delta gap = AG − normal AG; delta–delta = delta gap + HCO₃. With a raised AG, about 22–26 suggests a pure high anion gap acidosis, a lower value a concurrent normal-gap acidosis, a higher one a concurrent metabolic alkalosis. Correct the AG for albumin when albumin is low, and read it with the clinical context and the blood gas.',
    };
  },
  note: `Standard acid–base teaching (delta gap). ${ONLY_PHYSICIANS}`,
};

/** `perMmol` is the amount that equals 1 mmol. If the doctor has chosen no unit, the glucose is ignored. */
const URINE_GLUCOSE = {
  mmol: { perMmol: 1, missing: 'Enter urine glucose mmol/L or choose ignore.' },
  mg: { perMmol: 18, missing: 'Enter urine glucose mg/dL or choose ignore.' },
};

const urineOsmGap: ClinicalTool = {
  key: 'urine_osm_gap',
  name: '尿渗透压间隙',
  short: '尿渗间隙',
  icon: '🧪',
  category: '肾脏',
  desc: 'UOG = 实测 Uosm − [2(UNa+UK)+尿素+葡萄糖]，铵/RTA 辅助（注意单位）。',
  inputs: [
    number('uosm', 'Measured urine osmolality', { unit: 'mOsm/kg', placeholder: 'e.g. 500' }),
    number('una', 'Urine Na', { unit: 'mmol/L', placeholder: 'e.g. 40' }),
    number('uk', 'Urine K', { unit: 'mmol/L', placeholder: 'e.g. 30' }),
    select('urea_mode', 'Urea / UN input', [
      ['urea_mmol', 'Urea mmol/L'],
      ['bun_mg', 'Urine urea nitrogen (UN) mg/dL → /2.8'],
    ]),
    number('urea', 'Urea or UN value', { unit: 'mmol/L or mg/dL', placeholder: 'e.g. 200' }),
    select('gluc_mode', 'Glucose input', [
      ['mmol', 'Glucose mmol/L'],
      ['mg', 'Glucose mg/dL → /18'],
      ['none', 'Ignore glucose (≈0)'],
    ]),
    number('gluc', 'Urine glucose (if used)', { unit: 'mmol/L or mg/dL', placeholder: 'e.g. 0' }),
  ],
  compute(v) {
    const measured = num(v.uosm);
    const sodium = num(v.una);
    const potassium = num(v.uk);
    const urea = num(v.urea);
    const glucose = num(v.gluc);
    const glucoseUnit = lookUp(URINE_GLUCOSE, v.gluc_mode);
    if (!(measured > 0 && allNumbers(sodium, potassium) && urea >= 0))
      return { error: 'Enter measured Uosm, UNa, UK, and urea/UN.' };
    if (glucoseUnit && !(glucose >= 0)) return { error: glucoseUnit.missing };

    const ureaMmol = v.urea_mode === 'bun_mg' ? urea / 2.8 : urea;
    const glucoseMmol = glucoseUnit ? glucose / glucoseUnit.perMmol : 0;
    const calculated = 2 * (sodium + potassium) + ureaMmol + glucoseMmol;
    const gap = denoise(measured - calculated);
    const { level, text } = bandOf(gap, [
      { from: 400, level: 'ok', text: 'Higher UOG band — suggests substantial unmeasured osmoles / NH₄⁺ cue' },
      { from: 150, level: 'warn', text: 'Intermediate UOG — interpret with pH, AG, clinical acid–base' },
      { from: -Infinity, level: 'high', text: 'Low UOG band — suggests low NH₄⁺ (RTA / impaired ammoniagenesis cue)' },
    ]);

    return {
      primary: { label: 'Urine osmolal gap', value: fixed(gap, 0), unit: 'mOsm/kg' },
      level,
      lines: [line('Calculated Uosm', `${fixed(calculated, 0)} mOsm/kg`), line('Cue', text)],
      interpret:
        'UOG = measured Uosm − [2 × (UNa + UK) + urea + glucose], all in mmol/L; urea nitrogen in mg/dL is divided by 2.8, glucose in mg/dL by 18. In metabolic acidosis a low gap supports low urinary ammonium (distal RTA cues), and a high gap an ammonium response. Cut-points vary; confirm lab units and clinical context.',
    };
  },
  note: `Standard urine osmolal gap teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const bicarbSpace: ClinicalTool = {
  key: 'bicarb_space',
  name: '碳酸氢盐分布容积/缺乏量',
  short: 'HCO₃容积',
  icon: '🧪',
  category: '肾脏',
  desc: 'Adrogué–Madias 风格：HCO₃容积=(0.4+2.6/HCO₃)×体重；缺乏=容积×(目标−当前)。',
  inputs: [
    number('hco_now', 'Current HCO₃', { unit: 'mEq/L', placeholder: 'e.g. 10' }),
    number('hco_goal', 'Goal HCO₃', { unit: 'mEq/L', placeholder: 'e.g. 15' }),
    number('wt', 'Weight', { unit: 'kg', param: 'weight', placeholder: 'e.g. 70' }),
  ],
  compute(v) {
    const current = num(v.hco_now);
    const goal = num(v.hco_goal);
    const weight = num(v.wt);
    if (!(current > 0 && goal > 0 && weight > 0)) return { error: 'Enter current HCO₃, goal HCO₃, and weight.' };
    if (goal <= current) return { error: 'Goal HCO₃ should exceed current for a deficit estimate.' };

    const space = (0.4 + 2.6 / current) * weight;
    const deficitIn = (litres: number) => shortestText(roundDose(litres * (goal - current), 1, weight));

    return {
      primary: { label: 'Estimated HCO₃ deficit', value: deficitIn(space), unit: 'mEq' },
      level: 'info',
      lines: [
        line('Apparent space', `${fixed(space, 1)} L`),
        line('0.5×wt×Δ (compare)', `${deficitIn(0.5 * weight)} mEq`),
      ],
      interpret:
        'Adrogué–Madias teaching form: apparent HCO₃ space = (0.4 + 2.6/HCO₃) × weight; deficit = space × ΔHCO₃. The space grows as bicarbonate falls. Treat the cause, avoid overshoot alkalosis and count ongoing losses. The result is not a one-ampoule protocol.',
    };
  },
  note: `Adrogué–Madias bicarbonate space teaching formula. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const METABOLIC_ACIDOSIS: readonly ClinicalTool[] = [
  corrAg,
  deltaRatio,
  urineAnionGap,
  hco3Deficit,
  osmGap,
  deltaGap,
  urineOsmGap,
  bicarbSpace,
];
