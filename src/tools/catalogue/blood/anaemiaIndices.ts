/*
 * Computes four bedside figures for anaemia and iron status from typed laboratory values. In each
 * tool `compute` parses the fields, returns an error object if they are unusable, and otherwise
 * calculates a figure and wraps it with a level and explanatory lines. Band tables run from the
 * highest limit down and end in `-Infinity`, so that a valid number finds a row; `from` includes
 * its limit and `above` excludes it. The tools share no mutable state.
 */
import { number } from '#/tools/kit/fields';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, cautionLine, line, lineIf } from '#/tools/kit/result';
import { denoise, round, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const reticIndex: ClinicalTool = {
  key: 'retic_index',
  name: '网织红细胞生成指数 (RPI)',
  short: 'RPI',
  icon: '🔴',
  group: '血液',
  desc: '校正网织红细胞与生成指数，判断贫血时骨髓代偿是否充分。',
  inputs: [
    number('retic', '网织红细胞', { unit: '%', placeholder: '如 5' }),
    number('hct', '红细胞压积 Hct', { unit: '%', param: 'hct', placeholder: '如 30' }),
  ],
  compute(v) {
    const reticulocytes = num(v.retic);
    const hct = num(v.hct);
    // A reticulocyte count of 0 is a valid finding and gives an index of 0, but a haematocrit must
    // be positive. NaN fails both comparisons and is refused here too.
    if (!(reticulocytes >= 0 && hct > 0)) return { error: '请填写网织红细胞% 与 Hct%' };

    // Scales the percentage to a haematocrit of 45: 5 % at Hct 30 becomes 3.33 %, and the factor
    // 1.5 then brings the index to 2.22.
    const corrected = (reticulocytes * hct) / 45;
    // The lower the haematocrit, the larger the divisor. At Hct 20 the factor is 2, while 19.9
    // already takes 2.5, which moves a count of 9 % from an index of 2 to 1.59.
    const { factor } = bandOf(hct, [
      { from: 35, factor: 1 },
      { from: 25, factor: 1.5 },
      { from: 20, factor: 2 },
      { from: -Infinity, factor: 2.5 },
    ]);
    // The same `index` feeds the displayed value and the comparison with 2. The level is therefore
    // decided before the rounding to two decimals.
    const index = denoise(corrected / factor);

    return {
      primary: { label: 'RPI', value: round(index, 2), unit: '' },
      level: index >= 2 ? 'ok' : 'warn',
      lines: [line('校正网织红', `${round(corrected, 2)}%`), line('成熟校正因子', factor)],
      interpret:
        'RPI ≥2（约 2–3）提示骨髓对贫血代偿良好（如溶血、急性失血、治疗反应）；RPI <2 提示生成不足（如再障、缺铁/营养缺乏、肾性贫血）。校正因子按 Hct 取 1/1.5/2/2.5。',
    };
  },
  note: '供执业医师参考；需结合贫血形态学与病因综合判断。',
};

const mentzer: ClinicalTool = {
  key: 'mentzer',
  name: 'Mentzer 指数',
  short: 'Mentzer',
  icon: '🔴',
  group: '血液',
  desc: '用 MCV/RBC 初步鉴别小细胞性贫血为地中海贫血还是缺铁性贫血。',
  inputs: [
    number('mcv', '平均红细胞体积 MCV', { unit: 'fL', placeholder: '如 70' }),
    number('rbc', '红细胞计数 RBC', { unit: '×10¹²/L', placeholder: '如 6.0' }),
  ],
  compute(v) {
    const mcv = num(v.mcv);
    const rbc = num(v.rbc);
    // `rbc` is the divisor, so zero has to be refused before the quotient is formed.
    if (!(mcv >= 0 && rbc > 0)) return { error: '请填写 MCV 与 RBC' };

    const index = mcv / rbc;
    // The middle row is reached just for a quotient of 13, as with 67.6 / 5.2, because larger ones
    // are taken by `above: 13`. Swapping the first two rows would endanger that distinction.
    const { text } = bandOf(index, [
      { above: 13, text: '>13：缺铁性贫血倾向' },
      { from: 13, text: '≈13：不确定，需进一步检查' },
      { from: -Infinity, text: '<13：地中海贫血倾向（RBC 常偏高）' },
    ]);

    return {
      primary: { label: 'Mentzer 指数', value: round(index, 1), unit: '' },
      level: 'info',
      lines: [line('倾向', text)],
      interpret:
        'Mentzer = MCV / RBC。<13 提示地中海贫血(红细胞数相对增多)，>13 提示缺铁性贫血。仅为初筛提示，确诊需铁代谢、血红蛋白电泳/基因等；近期输血、混合性贫血时不可靠。',
    };
  },
  note: '供执业医师参考；为初筛提示，确诊需铁代谢与血红蛋白分析。',
};

const ironDeficit: ClinicalTool = {
  key: 'iron_deficit',
  name: '铁缺乏量估算 (Ganzoni)',
  short: '补铁量',
  icon: '🔩',
  group: '血液',
  desc: 'Ganzoni 公式估算总铁缺乏量，指导静脉补铁总剂量。',
  inputs: [
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 70' }),
    number('hb', '当前血红蛋白', { unit: 'g/L', param: 'hb', placeholder: '如 90' }),
    number('tgt', '目标血红蛋白', { unit: 'g/L', placeholder: '如 130' }),
  ],
  compute(v) {
    const weight = num(v.wt);
    const hb = num(v.hb);
    const enteredTarget = num(v.tgt);
    // `allNumbers` is needed beside the weight check because the comparison below is false for NaN
    // and would let a missing haemoglobin through.
    if (!(weight > 0) || !allNumbers(hb, enteredTarget)) return { error: '请填写体重、当前与目标 Hb(g/L)' };
    // Applies at any weight, so the entered target must exceed the current value even where the
    // fixed 130 g/L replaces it below.
    if (enteredTarget <= hb) return { error: '目标 Hb 应高于当前 Hb' };

    const isUnder35Kg = weight < 35;
    // With the fixed target, a haemoglobin of 130 or more would make the haemoglobin part of the
    // sum zero or negative, leaving little but the stores.
    if (isUnder35Kg && hb >= 130) return { error: '体重 <35 kg 按目标 Hb 130 g/L 计算，当前 Hb 已达到' };

    // Target and stores switch together at 35 kg, and 35 itself follows the adult rule. At 34 kg
    // the stores are 15 × 34 = 510 mg.
    const target = isUnder35Kg ? 130 : enteredTarget;
    const stores = isUnder35Kg ? 15 * weight : 500;
    // Dividing by 10 turns g/L into the g/dL that the factor 2.4 expects: 70 kg from 90 to 130
    // gives 70 × 4 × 2.4 + 500 = 1172 mg.
    const deficit = weight * ((target - hb) / 10) * 2.4 + stores;

    return {
      primary: { label: '总铁缺乏量', value: round(deficit), unit: 'mg' },
      level: 'info',
      lines: [
        cautionLine('此为总量，按所选铁剂的单次最大量分次给予'),
        line('储存铁', `${shortestText(stores)} mg`),
        ...lineIf(isUnder35Kg, '<35 kg', '目标 Hb 13 g/dL、储存铁 15 mg/kg（Venofer说明书（英国 SmPC））'),
      ],
      interpret:
        'Ganzoni 公式：铁缺乏量(mg) = 体重 ×（目标 Hb − 当前 Hb，g/dL）× 2.4 + 储存铁。体重 ≥35 kg 时储存铁取 500 mg；<35 kg 时按 Venofer 英国说明书（SmPC）取目标 Hb 13 g/dL、储存铁 15 mg/kg。Hb 已由 g/L 自动换算为 g/dL。应先确认确为缺铁，排除活动性感染与早期妊娠，再据此规划静脉补铁总量。',
    };
  },
  note: '供执业医师参考；需确认缺铁、按铁剂单次上限分次给药。',
};

/**
 * Both limits belong to the normal row: 20 through `from`, and 45 because the row above it starts
 * beyond 45. Both outer rows warn, so the text has to tell low from high.
 */
const TSAT_BANDS = [
  { above: 45, level: 'warn', text: '偏高（>45%）：提示铁过载可能' },
  { from: 20, level: 'ok', text: '正常范围（约 20–45%）' },
  { from: -Infinity, level: 'warn', text: '偏低（<20%）：提示铁缺乏' },
] as const;

const tsat: ClinicalTool = {
  key: 'tsat',
  name: '转铁蛋白饱和度（TSAT）',
  short: 'TSAT',
  icon: '🩸',
  group: '内分泌与代谢',
  desc: '由血清铁与总铁结合力计算转铁蛋白饱和度，评估铁状态。',
  inputs: [number('iron', '血清铁', { unit: 'μmol/L' }), number('tibc', '总铁结合力 TIBC', { unit: 'μmol/L' })],
  compute(v) {
    const iron = num(v.iron);
    const tibc = num(v.tibc);
    if (!(iron > 0 && tibc > 0)) return { error: '请填写血清铁与 TIBC' };

    // Iron and TIBC carry the same unit, which cancels: 10 / 50 × 100 = 20 %.
    const saturation = (iron / tibc) * 100;
    const { level, text } = bandOf(saturation, TSAT_BANDS);

    return {
      primary: { label: '转铁蛋白饱和度', value: round(saturation, 1), unit: '%' },
      level,
      lines: [line('判读', text)],
      interpret:
        'TSAT = 血清铁 / TIBC × 100。<20% 提示铁缺乏（需结合铁蛋白），>45–50% 提示铁过载（如血色病，需进一步评估）。急性炎症会影响血清铁与判读。',
    };
  },
  note: '供执业医师参考；需结合铁蛋白等综合判断。',
};

export const ANAEMIA_INDICES: readonly ClinicalTool[] = [reticIndex, mentzer, ironDeficit, tsat];
