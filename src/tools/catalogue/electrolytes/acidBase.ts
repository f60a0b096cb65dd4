import { number, select } from '#/tools/kit/fields';
import { lookUp, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const anionGap: ClinicalTool = {
  key: 'anion_gap',
  name: '阴离子间隙 AG',
  short: '阴离子间隙',
  icon: '⚗️',
  group: '电解质与酸碱',
  desc: '计算阴离子间隙（AG = Na − Cl − HCO₃），可按白蛋白校正，辅助代谢性酸中毒分析。',
  inputs: [
    number('na', '钠 Na⁺', { unit: 'mmol/L' }),
    number('cl', '氯 Cl⁻', { unit: 'mmol/L' }),
    number('hco3', '碳酸氢根 HCO₃⁻', { unit: 'mmol/L' }),
    number('alb', '白蛋白（校正用，选填）', { unit: 'g/L', optional: true }),
  ],
  compute(v) {
    const gap = denoise(num(v.na) - num(v.cl) - num(v.hco3));
    const albumin = num(v.alb);
    if (Number.isNaN(gap)) return { error: '请填写 Na、Cl、HCO₃' };

    const corrected = gap + 0.25 * (40 - albumin);

    return {
      primary: { label: '阴离子间隙 AG', value: round(gap, 1), unit: 'mmol/L' },
      level: gap > 12 ? 'warn' : 'info',
      lines: albumin > 0 ? [line('白蛋白校正 AG', `${round(corrected, 1)} mmol/L`)] : [],
      interpret:
        'AG = Na⁺ − Cl⁻ − HCO₃⁻（不含钾），正常约 8–12 mmol/L（因检验方法而异）。升高常见于乳酸酸中毒、酮症、肾衰、毒物等；低白蛋白会掩盖 AG 升高，故重症时建议看白蛋白校正值。',
    };
  },
  note: '供执业医师参考；正常范围随检验系统不同，请参照本院参考值。',
};

const winter: ClinicalTool = {
  key: 'winter',
  name: 'Winter 公式（代酸代偿）',
  short: 'Winter',
  icon: '🌬️',
  group: '电解质与酸碱',
  desc: '代谢性酸中毒时预期 PaCO₂ 代偿，判断是否合并呼吸性酸碱失衡。',
  inputs: [
    number('hco3', '碳酸氢根 HCO₃⁻', { unit: 'mmol/L' }),
    number('paco2', '实测 PaCO₂（比较用，选填）', { unit: 'mmHg', optional: true }),
  ],
  compute(v) {
    const hco3 = num(v.hco3);
    const paco2 = num(v.paco2);
    if (!(hco3 > 0)) return { error: '请填写 HCO₃⁻' };

    const expected = denoise(1.5 * hco3 + 8);
    const low = denoise(expected - 2);
    const high = denoise(expected + 2);
    const reading =
      paco2 > high
        ? '实测高于预期 → 合并呼吸性酸中毒'
        : paco2 < low
          ? '实测低于预期 → 合并呼吸性碱中毒'
          : '在预期范围内 → 单纯代偿恰当';

    return {
      primary: { label: '预期 PaCO₂', value: round(expected), unit: 'mmHg' },
      level: 'info',
      lines: [
        line('预期范围(±2)', `${round(low)}–${round(high)} mmHg`),
        ...(Number.isNaN(paco2) ? [] : [line('判读', reading)]),
      ],
      interpret:
        'Winter 公式：预期 PaCO₂ = 1.5×HCO₃⁻ + 8（±2）。用于判断代谢性酸中毒的呼吸代偿是否恰当。 仅适用于代谢性酸中毒的判断。',
    };
  },
  note: '供执业医师参考；酸碱分析需结合 pH、阴离子间隙等。',
};

/** `expected` takes the bicarbonate of a metabolic disorder and the PaCO₂ of a respiratory one. */
type Compensation = { metabolic: boolean; expected: (measured: number) => number; rule: string };

const COMPENSATIONS: Record<string, Compensation> = {
  ma: { metabolic: true, expected: hco3 => 1.5 * hco3 + 8, rule: "Winter's；±2 mmHg" },
  mlk: { metabolic: true, expected: hco3 => 0.7 * hco3 + 21, rule: '±2 mmHg' },
  ara: { metabolic: false, expected: pco2 => 24 + 0.1 * (pco2 - 40), rule: '急性：每↑10 PaCO₂，HCO₃↑1' },
  cra: { metabolic: false, expected: pco2 => 24 + 0.35 * (pco2 - 40), rule: '慢性：每↑10 PaCO₂，HCO₃↑3.5' },
  aral: { metabolic: false, expected: pco2 => 24 - 0.2 * (40 - pco2), rule: '急性：每↓10 PaCO₂，HCO₃↓2' },
  cral: { metabolic: false, expected: pco2 => 24 - 0.4 * (40 - pco2), rule: '慢性：每↓10 PaCO₂，HCO₃↓4' },
};

const acidBaseComp: ClinicalTool = {
  key: 'acid_base_comp',
  name: '酸碱代偿预测',
  short: '代偿预测',
  icon: '🧪',
  group: '电解质与酸碱',
  desc: '给定原发性酸碱紊乱，计算预期代偿值，偏离提示合并第二种紊乱。',
  inputs: [
    select('disorder', '原发紊乱', [
      ['ma', '代谢性酸中毒'],
      ['mlk', '代谢性碱中毒'],
      ['ara', '急性呼吸性酸中毒'],
      ['cra', '慢性呼吸性酸中毒'],
      ['aral', '急性呼吸性碱中毒'],
      ['cral', '慢性呼吸性碱中毒'],
    ]),
    number('hco3', 'HCO₃⁻（代谢性紊乱用）', { unit: 'mmol/L', placeholder: '如 12' }),
    number('pco2', 'PaCO₂（呼吸性紊乱用）', { unit: 'mmHg', placeholder: '如 60' }),
  ],
  compute(v) {
    const compensation = lookUp(COMPENSATIONS, v.disorder);
    if (!compensation) return { error: '请选择原发紊乱类型' };

    const { metabolic, expected, rule } = compensation;
    const measured = num(metabolic ? v.hco3 : v.pco2);
    if (!(measured >= 0)) return { error: metabolic ? '代谢性紊乱请填写 HCO₃⁻' : '呼吸性紊乱请填写 PaCO₂' };

    return {
      primary: {
        label: metabolic ? '预期 PaCO₂' : '预期 HCO₃⁻',
        value: round(expected(measured), 1),
        unit: metabolic ? 'mmHg' : 'mmol/L',
      },
      level: 'info',
      lines: [line('规则', rule)],
      interpret:
        '实测值显著高于预期 → 合并呼吸性酸中毒/代谢性碱中毒（视类型）；显著低于预期 → 合并呼吸性碱中毒/代谢性酸中毒。代偿不会矫枉过正，若"代偿"超出预期范围即提示混合性酸碱紊乱。需结合 pH、阴离子间隙与临床。',
    };
  },
  note: '供执业医师参考；代偿预测用于识别混合性紊乱，须结合 pH 与 AG。',
};

export const ACID_BASE: readonly ClinicalTool[] = [anionGap, winter, acidBaseComp];
