import { number, select } from '#/tools/kit/fields';
import { lookUp, num } from '#/tools/kit/read';
import { cautionLine, line, withCautions } from '#/tools/kit/result';
import { roundDose } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const FOR_ADULTS_ONLY = '仅适用于成人；儿童每公斤所需能量与液体远高于此，不可套用';

const PROTEIN_PER_KG = { stable: [0.8, 1.5], crit: [1.2, 2], burn: [1.5, 2] } as const;

const pnFormula: ClinicalTool = {
  key: 'pn_formula',
  name: '肠外营养基本配方估算',
  short: '肠外营养',
  icon: '🥤',
  group: '用药安全',
  desc: '按体重与应激状态估算成人肠外营养(PN)的能量、蛋白、液体、脂肪与葡萄糖目标，含再喂养注意(ASPEN)。',
  inputs: [
    number('weight', '体重', { unit: 'kg', param: 'weight' }),
    select('stress', '状态', [
      ['stable', '稳定'],
      ['crit', '危重/创伤/脓毒'],
      ['burn', '烧伤'],
    ]),
  ],
  compute(v) {
    const weightKg = num(v.weight);
    if (!(weightKg > 0 && v.stress)) return { error: '请填写体重并选择状态' };
    if (weightKg < 20) return { error: FOR_ADULTS_ONLY };

    const range = (low: number, high: number) =>
      `${roundDose(low * weightKg, 1, weightKg)}–${roundDose(high * weightKg, 1, weightKg)}`;
    const [proteinFrom, proteinTo] = lookUp(PROTEIN_PER_KG, v.stress) ?? PROTEIN_PER_KG.stable;

    const targets: CalcSuccess = {
      primary: { label: '能量目标', value: range(25, 30), unit: 'kcal/日' },
      level: 'info',
      lines: [
        line('能量', `${range(25, 30)} kcal/日（25–30 kcal/kg）`),
        line('蛋白/氨基酸', `${range(proteinFrom, proteinTo)} g/日（${proteinFrom}–${proteinTo} g/kg）`),
        line('液体', `${range(25, 30)} mL/日（25–30，可至 40 mL/kg）`),
        line('脂肪(IVFE)', `≤ ${roundDose(weightKg, 1, weightKg)} g/日（≤1 g/kg；最低 0.5–1 防必需脂肪酸缺乏）`),
        line('葡萄糖', '提供其余非蛋白热量；GIR <4–5 mg/kg/min，起始 ≤200 g/日'),
        cautionLine('再喂养高危者先给硫胺素，起始 ≤50% 能量；心衰、少尿或透析者限液'),
        line('再喂养', '高危者 3–5 天渐增；边补磷、钾、镁（偏高者不补）边喂养，严重降低者先纠正再喂'),
      ],
      interpret:
        'ASPEN 法估算：能量 25–30 kcal/kg；蛋白稳定者 0.8–1.5、危重 1.2–2.0、烧伤 1.5–2.0 g/kg；液体 25–40 mL/kg；脂肪 ≤1 g/kg。热卡系数：蛋白 4、葡萄糖（右旋糖）3.4、脂肪约 9–10 kcal/g。外周 PN 葡萄糖浓度 ≤10–12.5%、渗透压 <900 mOsm/L，且不超过 7–10 天；浓度更高或需长期使用者走中心静脉。监测血糖、电解质、甘油三酯（>400 mg/dL，约 4.5 mmol/L 时限制脂肪）与肝功能；有再喂养综合征风险者低量起始、缓慢加量。以营养科方案为准，供执业医师参考。',
    };
    // A weight below 40 kg causes a caution and no error, because a wasted adult may weigh as little as a child.
    return withCautions(
      targets,
      { when: weightKg < 40, text: FOR_ADULTS_ONLY },
      { when: weightKg > 100, text: '肥胖者按实际体重会过量，请按理想体重或校正体重计算' },
    );
  },
  note: 'ASPEN 法 PN 能量/蛋白/液体/脂肪/葡萄糖目标估算 + 再喂养注意；为起始估算、须监测调整，以营养科方案为准，供执业医师参考。',
};

export const PARENTERAL_NUTRITION: readonly ClinicalTool[] = [pnFormula];
