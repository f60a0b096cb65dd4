import { expect, it } from 'vitest';
import { weightDoses } from './weightDoses';

const table = (head: string, row: string) => `| ${head} |\n|---|---|\n| ${row} |`;

it.each<[answer: string, doses: string[]]>([
  [table('药物 | 医嘱剂量（mg/kg） | 推荐剂量（mg/kg） | 结论', '布洛芬 | 20 | 10 | 超量'), ['布洛芬 10 mg/kg']],
  [table('药物 | 建议剂量 | 原剂量', '布洛芬 | 10 mg/kg | 20 mg/kg'), ['布洛芬 10 mg/kg']],
  [table('药物 | 中毒量 | 治疗量', '茶碱 | 20 mg/kg | 5 mg/kg'), ['茶碱 5 mg/kg']],
  [table('原医嘱 | 建议', '布洛芬 20 mg/kg | 10 mg/kg'), ['布洛芬 10 mg/kg']],
  ['**原医嘱**\n- 茶碱 10 mg/kg\n\n**建议改为**\n- 茶碱 5 mg/kg', ['茶碱 5 mg/kg']],
  ['- 原方案：茶碱 10 mg/kg\n- 新方案：茶碱 5 mg/kg', ['茶碱 5 mg/kg']],
  [table('方案 | 剂量', '原方案 | 茶碱 10 mg/kg |\n| 新方案 | 茶碱 5 mg/kg'), ['茶碱 5 mg/kg']],
  ['中毒剂量：\n- 茶碱 10 mg/kg\n\n治疗剂量：\n- 茶碱 5 mg/kg', ['茶碱 5 mg/kg']],
  ['- 医嘱剂量：布洛芬 20 mg/kg\n- 参考剂量：布洛芬 10 mg/kg', ['布洛芬 10 mg/kg']],
  ['错误：肾上腺素 0.1 mg/kg 静推\n正确：肾上腺素 0.01 mg/kg 静推', ['肾上腺素 0.01 mg/kg']],
  [table('药物 | 调整前 | 调整后', '茶碱 | 10 mg/kg | 5 mg/kg'), ['茶碱 5 mg/kg']],
  // A column may say that the dose is too high (偏高), and which dose would be right.
  [table('药物 | 剂量 | 评价', '布洛芬 | 20 mg/kg | ❌ 偏高 |\n| 茶碱 | 5 mg/kg | 合适'), ['茶碱 5 mg/kg']],
  [table('药物 | 医嘱 | 评价与建议', '布洛芬 | 20 mg/kg | 偏高，建议 10 mg/kg'), ['布洛芬 10 mg/kg']],
  [table('药物 | 剂量 | 常见问题', '布洛芬 | 10 mg/kg | 过量可致肾损伤'), ['布洛芬 10 mg/kg']],
  // A drug that is stopped (停用) has no dose. A dose that goes on (维持原剂量) stays.
  [table('药物 | 当前剂量 | 建议', '茶碱 | 5 mg/kg | 停用'), []],
  [table('药物 | 当前剂量 | 建议', '茶碱 | 5 mg/kg | 维持原剂量'), ['茶碱 5 mg/kg']],
  // Nothing replaces these doses, because the recommendation is for another drug or for other people.
  ['医嘱：布洛芬 10 mg/kg\n建议：补液 20 mL/kg', ['布洛芬 10 mg/kg', '补液 20 mL/kg']],
  [table('药物 | 原剂量 | 肾功能不全时调整后剂量', '茶碱 | 5 mg/kg | 2 mg/kg'), ['茶碱 5 mg/kg']],
  ['## 处方\n- 布洛芬 10 mg/kg\n\n## 建议\n- 补液 20 mL/kg', ['布洛芬 10 mg/kg', '补液 20 mL/kg']],
  ['## 目前用药\n- 茶碱 5 mg/kg\n\n## 建议\n- 加用布洛芬 10 mg/kg', ['茶碱 5 mg/kg', '布洛芬 10 mg/kg']],
])(
  'the dose check calculates nothing from an old or wrong dose if the answer also gives the right dose: %j',
  (answer, doses) => {
    expect(weightDoses(answer, 16, 4).map(({ drug, text }) => `${drug} ${text.split(' × ')[0]}`)).toEqual(doses);
  },
);

it.each<[answer: string, doses: string[]]>([
  ['琥珀胆碱（1.5 mg/kg）禁用', []],
  ['琥珀胆碱 1.5 mg/kg 静推，禁用；罗库溴铵 1.2 mg/kg', ['罗库溴铵 1.2 mg/kg']],
  [table('药物 | 建议', '琥珀胆碱（1.5 mg/kg） | 禁用 |\n| 罗库溴铵 1.2 mg/kg | 首选'), ['罗库溴铵 1.2 mg/kg']],
  [table('药物 | 剂量 | 途径 | 建议', '琥珀胆碱 | 1.5 mg/kg | 静推 | 不推荐'), []],
  [table('药物 | 剂量 | 备注', '琥珀胆碱 | 1.5 mg/kg | 禁用（高钾血症）'), []],
  ['不再推荐大剂量肾上腺素 0.1 mg/kg', []],
  ['不主张大剂量肾上腺素 0.1 mg/kg', []],
  ['已给 40 mL/kg 仍低血压', []],
  ['院前已给地西泮 0.3 mg/kg，现给左乙拉西坦 40 mg/kg', ['左乙拉西坦 40 mg/kg']],
  // The doses stay, because the ban is for another drug, or only for some people or routes.
  ['碳酸氢钠 1 mmol/kg 静推，不推荐常规使用，仅用于 pH<7.0 者', ['碳酸氢钠 1 mmol/kg']],
  ['肾上腺素 0.01 mg/kg 静推，肌注禁用；ET 0.1 mg/kg', ['肾上腺素 iv 0.01 mg/kg', '肾上腺素 气管内 0.1 mg/kg']],
  [table('药物 | 剂量 | 孕妇', '布洛芬 | 10 mg/kg | 禁用'), ['布洛芬 10 mg/kg']],
  [table('药物 | 剂量 | 备注', '布洛芬 | 10 mg/kg | 禁用（孕妇）'), ['布洛芬 10 mg/kg']],
  ['已用布洛芬者，对乙酰氨基酚 15 mg/kg', ['对乙酰氨基酚 15 mg/kg']],
  ['已用咪达唑仑改丙泊酚 2 mg/kg', ['丙泊酚 2 mg/kg']],
])(
  'the dose check calculates nothing from a dose that the answer forbids, or that was already given: %j',
  (answer, doses) => {
    expect(weightDoses(answer, 16, 4).map(({ drug, text }) => `${drug} ${text.split(' × ')[0]}`)).toEqual(doses);
  },
);
