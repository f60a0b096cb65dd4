/*
 * Calculates cardiac output by the Fick principle, arterial oxygen content, oxygen delivery in
 * total and per m², and the clearance between two lactate values. Each compute checks its inputs,
 * derives one main figure and grades it, by plain comparisons or by bands. The tools do not call
 * one another, and a content needed for delivery is worked out again from the inputs. Units need
 * care: the first three tools take hemoglobin in g/L, but the indexed delivery tool takes g/dL.
 */
import { number, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { boundOxygen, dissolvedOxygen, OXYGEN_PER_GRAM, oxygenContent } from '#/tools/kit/oxygen';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const fickCo: ClinicalTool = {
  key: 'fick_co',
  name: 'Fick 法心输出量 / 心指数',
  short: 'Fick CO',
  icon: '🫀',
  group: '循环',
  desc: '按 Fick 原理由耗氧量与动静脉血氧差估算心输出量(CO)，给出 BSA 时一并算心指数(CI)。',
  inputs: [
    number('vo2', '耗氧量 VO₂', { unit: 'mL/min', placeholder: '如 250' }),
    number('hb', '血红蛋白', { unit: 'g/L', param: 'hb', placeholder: '如 130' }),
    number('sao2', '动脉血氧饱和度 SaO₂', { unit: '%', param: 'spo2', placeholder: '如 98' }),
    number('svo2', '混合静脉血氧饱和度 SvO₂', { unit: '%', placeholder: '如 70' }),
    number('bsa', '体表面积（可选，算 CI）', { unit: 'm²', placeholder: '如 1.7' }),
  ],
  compute(v) {
    const vo2 = num(v.vo2);
    const hb = num(v.hb);
    const sao2 = num(v.sao2);
    const svo2 = num(v.svo2);
    const bsa = num(v.bsa);
    // A VO₂ of 0 is accepted, and the other three only have to be numbers here. Their relation is
    // checked through the difference below.
    if (!(vo2 >= 0) || !allNumbers(hb, sao2, svo2)) return { error: '请填写 VO₂、Hb、SaO₂、SvO₂' };

    // Hemoglobin stays in g/L, so the difference is in mL/L and needs no factor 10 later. The
    // division by 100 turns percent into a fraction: 1.34 × 130 × 28 / 100 = 48.8. Dissolved
    // oxygen is left out.
    const difference = (OXYGEN_PER_GRAM * hb * (sao2 - svo2)) / 100;
    // This also keeps the divisor of the next step above 0, including when hemoglobin is 0.
    if (!(difference > 0)) return { error: 'SaO₂ 应大于 SvO₂' };

    const output = denoise(vo2 / difference);
    // Without a positive bsa this figure has no meaning. It is calculated anyway, but the level
    // and the CI line use it only when bsa > 0.
    const index = denoise(output / bsa);
    const levelByOutput = output < 4 ? 'warn' : 'ok';
    // The limits 2.5 and 4 themselves are 'ok'. The output has only a lower limit, so a high flow
    // is flagged only through the index.
    const levelByIndex = index < 2.5 ? 'warn' : index > 4 ? 'info' : 'ok';

    return {
      primary: { label: '心输出量 CO', value: round(output, 2), unit: 'L/min' },
      level: bsa > 0 ? levelByIndex : levelByOutput,
      lines: [
        line('动静脉氧差', `${round(difference, 1)} mL/L`),
        ...lineIf(bsa > 0, '心指数 CI', `${round(index, 2)} L/min/m²`),
      ],
      interpret:
        'CO = VO₂ / (1.34×Hb×(SaO₂−SvO₂))。常用参考范围：CO 约 4–8 L/min，CI 约 2.5–4.0 L/min/m²。VO₂ 宜实测；未实测时常用假定值（如 125 mL/min/m²），误差较大，LaFarge 1970 等估算公式同样存在偏倚。',
    };
  },
  note: '供执业医师参考；Hb 以 g/L 输入；VO₂ 估算会带来误差。',
};

const cao2: ClinicalTool = {
  key: 'cao2',
  name: '动脉血氧含量 CaO₂',
  short: 'CaO₂',
  icon: '🩸',
  group: '循环',
  desc: '计算每分升动脉血携氧量，反映血红蛋白与氧合共同决定的携氧能力。',
  inputs: [
    number('hb', '血红蛋白', { unit: 'g/L', param: 'hb', placeholder: '如 130' }),
    number('sao2', 'SaO₂', { unit: '%', param: 'spo2', placeholder: '如 98' }),
    number('pao2', 'PaO₂', { unit: 'mmHg', param: 'pao2', placeholder: '如 95' }),
  ],
  // PaO₂ is required here, while the delivery tools treat it as optional. Zero is accepted for all
  // three inputs.
  compute(v) {
    const hb = num(v.hb);
    const sao2 = num(v.sao2);
    const pao2 = num(v.pao2);
    if (!(hb >= 0 && sao2 >= 0 && pao2 >= 0)) return { error: '请填写 Hb、SaO₂、PaO₂' };

    // The kit function works with g/dL and a fraction, so 130 g/L and 98% go in as 13 and 0.98.
    // Bound and dissolved oxygen are calculated apart because both are shown: 17.07 + 0.29 gives
    // 17.4.
    const bound = boundOxygen(hb / 10, sao2 / 100);
    const dissolved = dissolvedOxygen(pao2);
    const content = denoise(bound + dissolved);

    return {
      primary: { label: 'CaO₂', value: round(content, 1), unit: 'mL/dL' },
      level: content < 16 ? 'warn' : 'ok',
      lines: [line('结合氧', `${round(bound, 1)} mL/dL`), line('溶解氧', `${round(dissolved, 2)} mL/dL`)],
      interpret:
        'CaO₂ = 1.34×Hb(g/dL)×SaO₂ + 0.0031×PaO₂。正常约 18–20 mL/dL。携氧主要靠 Hb 结合氧，溶解氧占比极小；贫血或低氧饱和会显著降低 CaO₂。结合心输出量可算氧输送 DO₂。',
    };
  },
  note: '供执业医师参考；Hb 以 g/L 输入并自动换算 g/dL。',
};

const do2: ClinicalTool = {
  key: 'do2',
  name: '全身氧输送 DO₂',
  short: 'DO₂',
  icon: '🫀',
  group: '循环',
  desc: '由心输出量与动脉血氧含量计算每分钟氧输送量，反映组织供氧能力。',
  inputs: [
    number('co', '心输出量 CO', { unit: 'L/min', placeholder: '如 5' }),
    number('hb', '血红蛋白', { unit: 'g/L', param: 'hb', placeholder: '如 130' }),
    number('sao2', 'SaO₂', { unit: '%', param: 'spo2', placeholder: '如 98' }),
    number('pao2', 'PaO₂（可选）', { unit: 'mmHg', param: 'pao2', placeholder: '如 95' }),
  ],
  compute(v) {
    const output = num(v.co);
    const hb = num(v.hb);
    const sao2 = num(v.sao2);
    if (!(output > 0 && hb >= 0 && sao2 >= 0)) return { error: '请填写 CO、Hb、SaO₂' };

    // A blank PaO₂ becomes 0 and drops the dissolved part: the same patient gets 854 instead of
    // 868 mL/min.
    const content = oxygenContent(hb / 10, sao2 / 100, num(v.pao2) || 0);
    // The factor 10 converts mL/dL to mL/L, so 5 L/min × 13.4 mL/dL × 10 = 670 mL/min. Denoising
    // comes before the comparisons with 600 and 800.
    const delivery = denoise(output * content * 10);

    return {
      primary: { label: '氧输送 DO₂', value: round(delivery), unit: 'mL/min' },
      level: delivery < 600 ? 'high' : delivery < 800 ? 'warn' : 'ok',
      lines: [line('CaO₂', `${round(content, 1)} mL/dL`), line('公式', 'CO×CaO₂×10')],
      interpret:
        'DO₂ = CO×CaO₂×10。正常约 950–1150 mL/min（DO₂I 约 500–600 mL/min/m²）。DO₂ 取决于心输出量、Hb 与氧合，三者任一下降均减少供氧；危重时关注 DO₂ 与氧耗(VO₂)的匹配及乳酸。',
    };
  },
  note: '供执业医师参考；Hb 以 g/L 输入；未填 PaO₂ 则忽略溶解氧。',
};

const lactateClearance: ClinicalTool = {
  key: 'lactate_clearance',
  name: '乳酸清除率',
  short: '乳酸清除',
  icon: '🩸',
  group: '急重症评分',
  desc: '计算两次乳酸之间的清除百分比，评估复苏反应。',
  inputs: [
    number('init', '初始乳酸', { unit: 'mmol/L', placeholder: '如 4.0' }),
    number('rep', '复查乳酸', { unit: 'mmol/L', placeholder: '如 2.4' }),
  ],
  compute(v) {
    const initial = num(v.init);
    const repeat = num(v.rep);
    // The initial value is the divisor and must be above 0. A repeat value of 0 is valid and means
    // 100% clearance.
    if (!(initial > 0 && repeat >= 0)) return { error: '请填写初始与复查乳酸(初始>0)' };

    // Negative when lactate has risen: from 4 to 4.5 is −12.5%. Denoising keeps a drop from 3 to
    // 2.7 at 10, which is the lower edge of 'ok'.
    const clearance = denoise(((initial - repeat) / initial) * 100);
    const { level, text } = bandOf(clearance, [
      { from: 10, level: 'ok', text: '清除≥10%' },
      { from: 0, level: 'warn', text: '清除不足(<10%)' },
      { from: -Infinity, level: 'high', text: '乳酸较初始升高' },
    ]);

    const result: CalcSuccess = {
      primary: { label: '乳酸清除率', value: round(clearance), unit: '%' },
      level,
      lines: [line('提示', text)],
      interpret:
        '乳酸清除率 =（初始 − 复查）/ 初始 × 100%。Nguyen 2004（PMID 15286537）将其定义为就诊至第 6 小时乳酸下降的百分比，清除 ≥10% 者 60 天死亡率较低。需结合临床灌注指标判读，并注意影响乳酸的其他因素（肝功能、二甲双胍、β 受体激动剂）。',
    };
    // Good clearance can still leave lactate high. From 12 to 9 is 25%, but the repeat value of 9
    // triggers the caution and lifts 'ok' to 'warn'.
    return withCautions(result, { when: repeat >= 4, text: '复查乳酸仍 ≥4 mmol/L：重新评估灌注和病因' });
  },
  note: '供执业医师参考；需结合整体灌注与乳酸升高的其他原因。',
};

const do2i: ClinicalTool = {
  key: 'do2i',
  name: '氧输送指数（DO₂I）',
  short: 'DO₂I',
  icon: '🫁',
  category: '重症',
  desc: 'DO₂I = CI × CaO₂ × 10，按体表面积标化的氧输送。',
  inputs: [
    select('mode', 'Input mode', [
      ['content', 'CI + CaO₂'],
      ['hb', 'CI + Hb + SaO₂ (+ optional PaO₂)'],
    ]),
    number('ci', 'Cardiac index (CI)', { unit: 'L/min/m²', placeholder: 'e.g. 2.8' }),
    number('cao2', 'CaO₂', { unit: 'mL/dL', placeholder: 'e.g. 18' }),
    number('hb', 'Haemoglobin (Hb mode)', { unit: 'g/dL', placeholder: 'e.g. 12' }),
    number('sao2', 'SaO₂ (Hb mode)', { unit: '%', param: 'spo2', placeholder: 'e.g. 97' }),
    number('pao2', 'PaO₂ optional (Hb mode)', { unit: 'mmHg', param: 'pao2', placeholder: 'e.g. 90' }),
  ],
  compute(v) {
    const cardiacIndex = num(v.ci);
    const hb = num(v.hb);
    const sao2 = num(v.sao2);
    const fromHb = v.mode === 'hb';
    if (!(cardiacIndex > 0)) return { error: 'Enter cardiac index (L/min/m²).' };
    // Hemoglobin and saturation matter only in Hb mode, so blanks there must not block an entry of
    // CI and CaO₂.
    if (fromHb && !(hb > 0 && sao2 > 0)) return { error: 'Enter Hb and SaO₂.' };
    if (fromHb && sao2 > 100) return { error: 'SaO₂ should be ≤100%.' };

    const content = fromHb ? oxygenContent(hb, sao2 / 100, num(v.pao2) || 0) : num(v.cao2);
    // The typed CaO₂ gets its first check here, which rejects NaN too.
    if (!(content > 0)) return { error: 'Enter CaO₂ (mL/dL).' };

    const delivery = cardiacIndex * content * 10;
    // Exactly 400 and 650 are both 'ok'. Too little delivery is graded 'high' and too much only
    // 'warn': 2.2 × 18 × 10 = 396 is 'high', 3.3 × 20 × 10 = 660 is 'warn'.
    const { level, text } = bandOf(delivery, [
      { above: 650, level: 'warn', text: '>650 — high DO₂I band (supply / demand context)' },
      { from: 400, level: 'ok', text: '≈400–650 — common adult indexed band (source-dependent)' },
      { from: -Infinity, level: 'high', text: '<400 — low DO₂I teaching band' },
    ]);

    return {
      primary: { label: 'DO₂I', value: fixed(delivery, 0), unit: 'mL/min/m²' },
      level,
      lines: [line('CaO₂', `${fixed(content, 2)} mL/dL`), line('Cue', text)],
      interpret:
        'DO₂I = CI × CaO₂ × 10, with CaO₂ ≈ 1.34 × Hb × SaO₂ + 0.0031 × PaO₂. Indexing lets patients of different size be compared. Pair it with oxygen consumption, extraction and lactate. It is not a transfusion threshold by itself.',
    };
  },
  note: `Standard indexed oxygen delivery. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/**
 * This list is the only export, so importers reach a tool only through it.
 */
export const OXYGEN_TRANSPORT: readonly ClinicalTool[] = [fickCo, cao2, do2, lactateClearance, do2i];
