import { expect, it } from 'vitest';
import { weightDoses } from './weightDoses';

const table = (head: string, ...rows: string[]) => [head, '---|---', ...rows].map(row => `| ${row} |`).join('\n');
const THEOPHYLLINE = table('药物 | 剂量', '茶碱 | 5 mg/kg');

it.each<[answer: string, child: string[], adult: string[]]>([
  // A note says that the doses above are for children.
  ...[
    '注：表中为儿童剂量',
    '上述剂量均为儿童剂量。',
    '以上为儿童剂量',
    '（儿童剂量）',
    '*仅用于儿童',
    '注：仅供儿童参考。',
  ].map((note): [string, string[], string[]] => [`${THEOPHYLLINE}\n\n${note}`, ['80 mg'], []]),
  [`${THEOPHYLLINE}\n\n注：1. 剂量为儿童剂量，2. 餐后服用。`, ['80 mg'], []],
  [`${THEOPHYLLINE}\n\n此为儿童剂量，成人请查阅说明书。`, ['80 mg'], []],
  [`${THEOPHYLLINE}\n\n注：儿童剂量不超过成人剂量。`, ['80 mg'], ['300 mg']],
  // A note counts only for the table above it, and not for the next one.
  [
    `${THEOPHYLLINE}\n\n注：以上为儿童剂量。\n\n${table('药物 | 剂量', '茶碱 | 3 mg/kg')}\n\n注：以上为成人剂量。`,
    ['80 mg'],
    ['180 mg'],
  ],
  [`${THEOPHYLLINE}\n\n注：以上为儿童剂量，最大 400 mg。`, ['80 mg（上限 400 mg）'], []],
  [`${THEOPHYLLINE}\n\n用于儿童时，最大 400 mg。`, ['80 mg（上限 400 mg）'], ['300 mg']],
  [`${THEOPHYLLINE}\n\n上述不良反应在儿童中多见。`, ['80 mg'], ['300 mg']],
  [`${THEOPHYLLINE}\n\n注：以上剂量仅供参考。`, ['80 mg'], ['300 mg']],
  // The columns of a table may stand in any order.
  [table('药物 | 最大剂量 | 常用', '茶碱 | 10 mg/kg | 5 mg/kg'), ['80 mg'], ['300 mg']],
  [
    table('慎用人群 | 最大剂量 | 剂量 | 药物', '儿童减量 | 100 mg | 5 mg/kg | 茶碱'),
    [],
    ['300 mg，超过上限，按上限 100 mg'],
  ],
  [table('药物 | 剂量 | 备注 | 最大剂量', '茶碱 | 5 mg/kg | 12 岁以上 | 400 mg'), [], ['300 mg（上限 400 mg）']],
  [
    table('药物 | 剂量 | 日上限 | 单次上限', '茶碱 | 5 mg/kg | 1 g | 400 mg'),
    ['80 mg（上限 400 mg）'],
    ['300 mg（上限 400 mg）'],
  ],
  // If the column for newborns says 减量 (less), only newborns lose the dose.
  [table('药物 | 儿童 | 新生儿 | 成人', '氟康唑 | 9 mg/kg | 减量 | 500 mg'), ['144 mg'], []],
  // If a row forbids one drug, the other drug in the row keeps its dose.
  [
    table('人群 | 布洛芬 | 茶碱', '儿童 | 10 mg/kg | 禁用', '成人 | 5 mg/kg | 2 mg/kg'),
    ['160 mg'],
    ['300 mg', '120 mg'],
  ],
  [table('人群 | 茶碱 | 布洛芬', '成人 | 5 mg/kg | 10 mg/kg', '肾功能不全 | 禁用 | 3 mg/kg'), [], ['300 mg', '600 mg']],
  // "最大 400 mg" in the first column is a limit, and not the name of the row.
  [
    table('注意 | 剂量 | 药物', '餐后 | 5 mg/kg | 茶碱', '最大 400 mg | 10 mg/kg | 布洛芬'),
    ['80 mg', '160 mg（上限 400 mg）'],
    ['300 mg', '600 mg，超过上限，按上限 400 mg'],
  ],
  [
    table('药物 | 剂量', '布洛芬（最大 400 mg） | 10 mg/kg'),
    ['160 mg（上限 400 mg）'],
    ['600 mg，超过上限，按上限 400 mg'],
  ],
  // A column for special people (特殊人群) may name the people who get the dose, or the people who get less.
  [table('特殊情况 | 剂量', '肾功能不全 | 茶碱 2 mg/kg', '一般 | 茶碱 5 mg/kg'), ['80 mg'], ['300 mg']],
  [table('特殊人群 | 剂量 | 药物', '儿童减量 | 5 mg/kg | 茶碱'), [], ['300 mg']],
  [table('局麻药 | 最大剂量 | 加肾上腺素', '利多卡因 | 4.5 mg/kg | 7 mg/kg'), [], []],
  // Children keep their dose if the last column says 脱水 (dehydration), and lose it if it says 不推荐 (not recommended).
  [
    table('人群 | 药物 | 剂量 | 禁忌', '儿童 | 布洛芬 | 10 mg/kg | 脱水', '成人 | 吗啡 | 0.1 mg/kg | 呼吸抑制'),
    ['160 mg'],
    ['6 mg'],
  ],
  [table('人群 | 剂量 | 备注', '儿童 | 茶碱 5 mg/kg | 不推荐'), [], []],
  // ❌ in the column for children says nothing about adults.
  [table('药物 | 剂量 | 儿童', '布洛芬 | 10 mg/kg | ✅', '茶碱 | 5 mg/kg | ❌'), ['160 mg'], ['600 mg', '300 mg']],
  // "1000 mL + 50 mL/kg" is only the amount for each kilogram above 10 kg, and no dose.
  [table('体重 | 每日补液', '≤10 kg | 100 mL/kg', '>10 kg | 1000 mL + 超过 10 kg 部分 50 mL/kg'), [], []],
  [table('体重 | 补液', '≤10 kg | 4 mL/kg/h', '>10 kg | 40 mL/h + 2 mL/kg/h'), [], []],
  // "<2000 g" is the weight of a newborn, and no dose.
  [table('出生体重 | 剂量', '<2000 g | 头孢噻肟 50 mg/kg'), [], []],
  // The title 茶碱 belongs to the title 成人 (adults) above it, so its dose is only for adults.
  ['**成人**\n\n**茶碱**\n5 mg/kg\n\n**儿童**\n\n**茶碱**\n3 mg/kg', ['48 mg'], ['300 mg']],
  ['成人：\n\n**茶碱**（首选）\n5 mg/kg\n\n儿童：\n\n**茶碱**（首选）\n3 mg/kg', ['48 mg'], ['300 mg']],
  ['## 平喘\n成人：\n**茶碱**\n5 mg/kg\n儿童：\n**茶碱**\n3 mg/kg', ['48 mg'], ['300 mg']],
  [
    '## 平喘\n**成人**（≥18 岁）\n\n**茶碱**\n5 mg/kg\n\n**儿童**（<12 岁）\n\n**茶碱**\n3 mg/kg',
    ['48 mg'],
    ['300 mg'],
  ],
  ['## 平喘\n**茶碱**\n成人：\n5 mg/kg\n儿童：\n3 mg/kg', ['48 mg'], ['300 mg']],
  ['本例应避免：\n\n茶碱（常用）\n5 mg/kg', [], []],
  ['可待因（12 岁以下禁用）\n0.5 mg/kg\n\n布洛芬\n10 mg/kg', ['160 mg'], ['30 mg', '600 mg']],
  // A dose for dialysis is only for patients on dialysis, even in a column with the head "维持剂量" (maintenance).
  [
    `首剂 20 mg/kg。\n\n${table('肾功能 | 维持剂量', '正常 | 15 mg/kg', '透析 | 5 mg/kg')}`,
    ['320 mg', '240 mg'],
    ['1200 mg', '900 mg'],
  ],
  ['茶碱 ~~10 mg/kg~~ 5 mg/kg', ['80 mg'], ['300 mg']],
  ['茶碱 5~~10 mg/kg，布洛芬 5~~10 mg/kg', ['80–160 mg', '80–160 mg'], ['300–600 mg', '300–600 mg']],
])(
  'the dose check reads in the lines around a dose what its limit is and which patients may get it: %j',
  (answer, child, adult) => {
    const totals = (weight: number, age: number) =>
      weightDoses(answer, weight, age).map(({ text }) => text.split(' = ')[1]);
    expect([totals(16, 4), totals(60, 40)]).toEqual([child, adult]);
  },
);
