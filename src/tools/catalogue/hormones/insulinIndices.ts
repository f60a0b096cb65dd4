/*
 * Computes insulin-resistance, β-cell and insulin-dosing figures from a few entered values. The
 * tools follow one path: num parses the entries, a guard turns blanks and values outside the
 * formula's domain into an error, and the figure is calculated and rounded only for display. Units
 * differ between tools: HOMA, QUICKI and TyG take glucose in mmol/L, while METS-IR and the
 * C-peptide ratio take mg/dL. HOMA-IR and QUICKI also share a low-glucose caution that can
 * override the level.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, type Caution, line, lineIf, lineOrCaution, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round, shortestText } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const GLUCOSE_MGDL_PER_MMOL = 18;
const TRIGLYCERIDE_MGDL_PER_MMOL = 88.5;

/** A low glucose is an emergency, whatever the index is. */
const hypoglycaemiaCaution = (glucose: number): Caution => ({
  when: glucose < 3,
  level: 'high',
  text: '空腹血糖 <3.0 mmol/L：低血糖，先处理并查病因，本指数不适用',
});

const homaIr: ClinicalTool = {
  key: 'homa_ir',
  name: 'HOMA-IR 胰岛素抵抗指数',
  short: 'HOMA-IR',
  icon: '🧬',
  group: '内分泌与代谢',
  desc: '由空腹胰岛素与空腹血糖估算胰岛素抵抗程度。',
  inputs: [
    number('ins', '空腹胰岛素', { unit: 'μU/mL', placeholder: '如 10（pmol/L ÷ 7）' }),
    number('glu', '空腹血糖', { unit: 'mmol/L', placeholder: '如 5.5' }),
  ],
  compute(v) {
    const insulin = num(v.ins);
    const glucose = num(v.glu);
    // Zero is accepted, since the product is still defined and gives 0; a blank parses to NaN and
    // fails the test.
    if (!(insulin >= 0 && glucose >= 0)) return { error: '请填写空腹胰岛素与空腹血糖' };

    const index = (insulin * glucose) / 22.5;
    // The lower edge belongs to the band: 9 × 5 / 22.5 = 2 is borderline, and 2.7 itself already
    // suggests resistance.
    const { level, text } = bandOf(index, [
      { from: 2.7, level: 'warn', text: '提示胰岛素抵抗' },
      { from: 2, level: 'info', text: '临界' },
      { from: -Infinity, level: 'ok', text: '大致正常' },
    ]);

    // Below 3 mmol/L the reading line is left out, because a reassuring band text would contradict
    // the caution added at the end.
    const result: CalcSuccess = {
      primary: { label: 'HOMA-IR', value: round(index, 2), unit: '' },
      level,
      lines: lineIf(glucose >= 3, '参考判读', text),
      interpret:
        'HOMA-IR = 空腹胰岛素(μU/mL) × 空腹血糖(mmol/L) / 22.5。⚠️ 切点随人群、种族与胰岛素检测方法差异很大（常见 2.0–2.7 之间），应参照本地实验室与人群标准，不作单一诊断依据。',
    };
    // The caution settles the final level: insulin 15 with glucose 2 scores 1.33, an 'ok' band,
    // yet returns 'high'.
    return withCautions(result, hypoglycaemiaCaution(glucose));
  },
  note: '供执业医师参考；切点因人群与检测方法而异。',
};

const homaBeta: ClinicalTool = {
  key: 'homa_beta',
  name: 'HOMA-β 胰岛β细胞功能',
  short: 'HOMA-β',
  icon: '🧬',
  group: '内分泌与代谢',
  desc: '由空腹胰岛素与血糖估算胰岛β细胞分泌功能（与 HOMA-IR 互补）。',
  inputs: [
    number('insulin', '空腹胰岛素', { unit: 'μU/mL', placeholder: '如 8（pmol/L ÷ 7）' }),
    number('glucose', '空腹血糖', { unit: 'mmol/L', placeholder: '如 5.5' }),
  ],
  compute(v) {
    const insulin = num(v.insulin);
    const glucose = num(v.glucose);
    // A NaN glucose has to be caught here, because it would slip past the `<= 3.5` test on the
    // next line.
    if (!(insulin > 0) || Number.isNaN(glucose)) return { error: '请填写空腹胰岛素与血糖' };
    // At 3.5 the divisor is zero and below it the percentage turns negative, so these values get
    // their own message.
    if (glucose <= 3.5) return { error: '公式要求空腹血糖 >3.5 mmol/L' };

    // Insulin 5 with glucose 5.5 gives 100 / 2 = 50, which is 'ok' because only values under 50
    // warn. The level uses this figure, not the rounded one shown.
    const percent = denoise((20 * insulin) / (glucose - 3.5));

    return {
      primary: { label: 'HOMA-β', value: round(percent), unit: '%' },
      level: percent < 50 ? 'warn' : 'ok',
      lines: [line('公式', '20×胰岛素 / (血糖−3.5)')],
      interpret:
        '以正常人群约 100% 为参照，数值越低提示β细胞分泌功能越差。需空腹采血，受检测方法影响，结果用于趋势与人群比较，不单独诊断糖尿病。可与 HOMA-IR、QUICKI 联合解读。',
    };
  },
  note: '供执业医师参考；血糖 mmol/L、胰岛素 μU/mL；空腹采血。',
};

const quicki: ClinicalTool = {
  key: 'quicki',
  name: 'QUICKI 胰岛素敏感指数',
  short: 'QUICKI',
  icon: '🧬',
  group: '内分泌与代谢',
  desc: '由空腹胰岛素与空腹血糖计算定量胰岛素敏感性指数，数值越高越敏感。',
  inputs: [
    number('insulin', '空腹胰岛素', { unit: 'μU/mL', placeholder: '如 10（pmol/L ÷ 7）' }),
    number('glucose', '空腹血糖', { unit: 'mmol/L', placeholder: '如 5.0' }),
  ],
  compute(v) {
    const insulin = num(v.insulin);
    const glucose = num(v.glucose);
    // The sum of logarithms depends on the unit, so mmol/L must become mg/dL first: 5 becomes 90.
    const mgdl = glucose * GLUCOSE_MGDL_PER_MMOL;
    const logarithms = denoise(Math.log10(insulin) + Math.log10(mgdl));
    // A zero entry makes the sum -Infinity and a negative one makes it NaN, so both fail here
    // without separate checks. The sum must also be positive because it is the divisor: insulin
    // 0.01 with glucose 5 gives about −0.05.
    if (!(logarithms > 0)) return { error: '请填写有效的空腹胰岛素与血糖' };

    const index = 1 / logarithms;
    // A higher index means better sensitivity, so the levels run opposite to HOMA-IR. Insulin 10
    // with glucose 5 gives 1 / 2.954 = 0.338, just inside 'warn'. The bands carry no text because
    // only the level is read.
    const { level } = bandOf(index, [
      { from: 0.45, level: 'ok' },
      { from: 0.34, level: 'info' },
      { from: -Infinity, level: 'warn' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'QUICKI', value: round(index, 3), unit: '' },
      level,
      lines: [
        line('空腹血糖', `${shortestText(glucose)} mmol/L (${round(mgdl)} mg/dL)`),
        line('公式', '1/(log₁₀胰岛素 + log₁₀血糖[mg/dL])'),
      ],
      interpret:
        '数值越高胰岛素越敏感：健康人≈0.45，肥胖/糖耐量异常≈0.38，2 型糖尿病≈0.30。常用切点约 <0.339 提示胰岛素抵抗（各研究略有差异）。需空腹采血，与 HOMA-IR 互补。',
    };
    // Low glucose pushes this index up: insulin 2 with glucose 2 gives 0.538, which would be 'ok'
    // without the caution.
    return withCautions(result, hypoglycaemiaCaution(glucose));
  },
  note: '供执业医师参考；血糖按 mmol/L 输入并自动换算 mg/dL。',
};

const tyg: ClinicalTool = {
  key: 'tyg',
  name: 'TyG 甘油三酯-葡萄糖指数',
  short: 'TyG',
  icon: '🧬',
  group: '内分泌与代谢',
  desc: '以空腹甘油三酯与血糖估算胰岛素抵抗，无需胰岛素检测。',
  inputs: [
    number('tg', '空腹甘油三酯', { unit: 'mmol/L', placeholder: '如 1.7' }),
    number('glu', '空腹血糖', { unit: 'mmol/L', placeholder: '如 5.5' }),
  ],
  compute(v) {
    const triglycerides = num(v.tg);
    const glucose = num(v.glu);
    if (!(triglycerides > 0 && glucose > 0)) return { error: '请填写甘油三酯与空腹血糖' };

    // Both values are converted before the product: 1.7 becomes 150.45, 5.5 becomes 99, and
    // ln(150.45 × 99 / 2) is 8.92. No band follows, so the level stays 'info'.
    const index = Math.log((triglycerides * TRIGLYCERIDE_MGDL_PER_MMOL * glucose * GLUCOSE_MGDL_PER_MMOL) / 2);

    return {
      primary: { label: 'TyG 指数', value: round(index, 2), unit: '' },
      level: 'info',
      lines: [
        line('参考', '切点随人群不同，不作单一诊断依据'),
        line('依据', 'Simental-Mendía LE 等. Metab Syndr Relat Disord 2008;6:299-304（PMID 19067533）'),
      ],
      interpret:
        'TyG = ln[ 空腹TG(mg/dL) × 空腹血糖(mg/dL) / 2 ]（已自动由 mmol/L 换算）。数值越高胰岛素抵抗越明显，是 HOMA-IR 的简便替代。切点随人群不同，不作单一诊断依据；常见误用：mmol/L 未换算就代入、非空腹采血。',
    };
  },
  note: '供执业医师参考；切点因人群而异，需空腹采血。',
};

const insulinDose: ClinicalTool = {
  key: 'insulin_dose',
  name: '胰岛素校正系数 / 碳水比',
  short: '胰岛素参数',
  icon: '🧬',
  group: '内分泌与代谢',
  desc: '由每日胰岛素总量(TDD)估算校正系数(ISF)与碳水化合物比(ICR)，仅作起始参考。',
  inputs: [
    number('tdd', '每日胰岛素总量 TDD', { unit: 'U/日', placeholder: '如 40' }),
    select('type', '胰岛素类型', [
      ['rapid', '速效（1800/500）'],
      ['regular', '常规/短效（1500/450）'],
    ]),
  ],
  compute(v) {
    const daily = num(v.tdd);
    // The type must be chosen explicitly, because the line below would treat a blank one as rapid.
    if (!(daily > 0 && v.type)) return { error: '请填写 TDD 并选择类型' };

    // The first number over the daily dose is the glucose fall in mg/dL per unit, the second is
    // grams of carbohydrate per unit. For 40 U of rapid insulin, 1800 / 40 = 45 mg/dL, shown as
    // 2.5 mmol/L, and 500 / 40 = 12.5 shows as 13 g.
    const [correctionRule, carbohydrateRule] = v.type === 'regular' ? [1500, 450] : [1800, 500];
    const sensitivity = correctionRule / daily;

    return {
      primary: { label: '校正系数 ISF', value: round(sensitivity / GLUCOSE_MGDL_PER_MMOL, 1), unit: 'mmol/L/U' },
      level: 'info',
      lines: [
        line('ISF', `${round(sensitivity)} mg/dL/U`),
        line('碳水比 ICR', `1 U : ${round(carbohydrateRule / daily)} g`),
        line(
          '出处',
          '1800/1500、500/450 为临床常用经验法则，各来源系数不一；推导方法的比较见 Davidson 2008（PMID 19158048）',
        ),
      ],
      interpret: `ISF（校正系数）= ${correctionRule}/TDD：每 1 U 速效/短效胰岛素预计降低血糖的幅度；ICR（碳水比）= ${carbohydrateRule}/TDD：每 1 U 覆盖的碳水克数。均为起始估算，必须依据血糖监测个体化调整，并由专科医师指导；低血糖风险高者需谨慎。`,
    };
  },
  note: '供执业医师参考；仅为起始估算，须个体化并由专科指导，警惕低血糖。',
};

const metsIr: ClinicalTool = {
  key: 'mets_ir',
  name: 'METS-IR（代谢性胰岛素抵抗评分）',
  short: 'METS-IR',
  icon: '🍬',
  category: '内分泌',
  desc: 'METS-IR = [ln((2×空腹血糖)+TG)×BMI]/ln(HDL-C)，由常规化验估算胰岛素抵抗。',
  inputs: [
    number('glucose', 'Fasting glucose', { unit: 'mg/dL', placeholder: 'e.g. 100' }),
    number('tg', 'Triglycerides', { unit: 'mg/dL', placeholder: 'e.g. 150' }),
    number('hdl', 'HDL-C', { unit: 'mg/dL', placeholder: 'e.g. 45' }),
    number('bmi', 'BMI', { unit: 'kg/m²', placeholder: 'e.g. 28' }),
  ],
  compute(v) {
    const glucose = num(v.glucose);
    const tg = num(v.tg);
    const hdl = num(v.hdl);
    const bmi = num(v.bmi);
    if (!(glucose > 0 && tg > 0 && hdl > 0 && bmi > 0))
      return { error: 'Enter fasting glucose, TG, HDL-C (mg/dL), and BMI.' };

    const score = (Math.log(2 * glucose + tg) * bmi) / Math.log(hdl);
    // ln(1) is 0, so an HDL-C of 1 would give Infinity, which passes `score > 0`; hence the
    // separate HDL-C test. The score test catches a numerator that is zero or negative.
    if (!(hdl > 1 && score > 0)) return { error: 'METS-IR not computable with these inputs.' };
    const { level, text } = bandOf(score, [
      { from: 50, level: 'high', text: '>=50 — higher IR-surrogate band (cohort-dependent)' },
      { from: 40, level: 'warn', text: '40–49 — intermediate band' },
      { from: -Infinity, level: 'ok', text: '<40 — lower band (not a diagnosis)' },
    ]);

    return {
      primary: { label: 'METS-IR', value: fixed(score, 1), unit: '' },
      level,
      lines: [line('Inputs', 'G/TG/HDL mg/dL'), line('Cue', text)],
      interpret:
        'METS-IR = ln(2 × fasting glucose + TG) × BMI / ln(HDL-C), with glucose and lipids in mg/dL (Bello-Chavolla et al.). It is a surrogate of insulin resistance and does not replace a clamp or HOMA where those are indicated. Cut-points vary by cohort.',
    };
  },
  note: `Published METS-IR equation (mg/dL inputs). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * Thresholds apply to the ratio × 100, not to the raw ratio, and the low end is the one that
 * warns.
 */
const C_PEPTIDE_BANDS: readonly Band[] = [
  { from: 5, level: 'ok', text: '>=5 — higher endogenous C-peptide relative to glucose (context-dependent)' },
  { from: 1, level: 'info', text: '1–5 — intermediate teaching band' },
  {
    from: -Infinity,
    level: 'warn',
    text: '<1 — low ratio band (context: insulin-deficient / exogenous insulin cues)',
  },
];

/**
 * Has the level and text fields of a band, so compute can use it in place of a bandOf result.
 */
const UNSUPPRESSED_C_PEPTIDE = {
  level: 'high',
  text: '低血糖时 C 肽未被抑制（≥0.6 ng/mL）：提示内源性高胰岛素血症（胰岛素瘤、磺脲类等）',
} as const;

const cpepRatio: ClinicalTool = {
  key: 'cpep_ratio',
  name: 'C肽/血糖比值',
  short: 'C肽/血糖',
  icon: '🧪',
  category: '内分泌',
  desc: '比值 = (C肽 ng/mL ÷ 血糖 mg/dL)×100，β细胞功能/低血糖辅助。',
  inputs: [
    number('cpep', 'C-peptide', { unit: 'ng/mL', placeholder: '如 1.5（nmol/L × 3.02）' }),
    number('glucose', 'Plasma glucose', { unit: 'mg/dL', placeholder: 'e.g. 90' }),
  ],
  compute(v) {
    const peptide = num(v.cpep);
    const glucose = num(v.glucose);
    // Zero C-peptide is a valid reading and gives 0.00 with 'warn'; glucose is the divisor, so it
    // must be above zero.
    if (!(peptide >= 0 && glucose > 0)) return { error: 'Enter C-peptide (ng/mL) and glucose (mg/dL).' };

    const ratio = peptide / glucose;
    // Both limits must be met, in mg/dL and ng/mL: C-peptide 0.5 at glucose 36, or 3 at glucose
    // 55, stays with the ratio bands.
    const isUnsuppressed = glucose < 55 && peptide >= 0.6;
    // This finding has to replace the band, because a high ratio reads as 'ok' there: 3 / 36 × 100
    // = 8.33 is in the top band.
    const { level, text } = isUnsuppressed ? UNSUPPRESSED_C_PEPTIDE : bandOf(ratio * 100, C_PEPTIDE_BANDS);

    return {
      primary: { label: 'C-pep/Glu ×100', value: fixed(ratio * 100, 2), unit: '' },
      level,
      lines: [line('Raw ratio', `${fixed(ratio, 4)} (ng/mL)/(mg/dL)`), lineOrCaution(isUnsuppressed, 'Cue', text)],
      interpret:
        'Ratio = C-peptide (ng/mL) / glucose (mg/dL) × 100, an adjunct of β-cell output (for example in a hypoglycemia work-up with paired insulin and C-peptide). Assay units and timing (fasting or stimulated) dominate; convert nmol/L or pmol/L values first. Not a stand-alone diabetes classification.',
    };
  },
  note: `Unit-sensitive teaching ratio. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const INSULIN_INDICES: readonly ClinicalTool[] = [homaIr, homaBeta, quicki, tyg, insulinDose, metsIr, cpepRatio];
