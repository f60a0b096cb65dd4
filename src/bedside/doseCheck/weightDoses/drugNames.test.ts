/*
 * Feeds Chinese answer texts to weightDoses with the same two numbers, 70 and 35, and compares the
 * drug labels that come back with the expected ones. The tables look at labels alone through a
 * shared helper, while the single test calls weightDoses itself because it also checks the level.
 */
import { expect, it } from 'vitest';
import { weightDoses } from './weightDoses';

const namesIn = (answer: string) => weightDoses(answer, 70, 35).map(({ drug }) => drug);

// 按体重给药 (dosing by weight) is the label expected where a dose gets no drug name; the dose is still
// listed.
it.each([
  ['**芬太尼**（镇痛）\n2 μg/kg\n\n**丙泊酚**（诱导）\n2 mg/kg', ['芬太尼', '丙泊酚']],
  [
    '布洛芬（美林）\n每次 10 mg/kg\n\n对乙酰氨基酚（泰诺林）\n每次 15 mg/kg',
    ['布洛芬（美林）', '对乙酰氨基酚（泰诺林）'],
  ],
  ['1. 布洛芬\n每次 10 mg/kg\n2. **对乙酰氨基酚**（泰诺林）\n15 mg/kg', ['布洛芬', '对乙酰氨基酚（泰诺林）']],
  ['布洛芬混悬液\n10 mg/kg\n\n对乙酰氨基酚混悬液\n15 mg/kg', ['布洛芬混悬液', '对乙酰氨基酚混悬液']],
  ['布洛芬\n\n**用法**\n每次 10 mg/kg', ['布洛芬']],
  // The dose below the second "用法：" (usage) must not get the name of the first drug.
  ['布洛芬\n用法：\n10 mg/kg\n\n对乙酰氨基酚\n用法：\n15 mg/kg', ['布洛芬', '按体重给药']],
  // 退热药 (drugs against fever) is a class of drugs, and no name for a dose.
  ['退热药（儿童也可用）\n\n布洛芬\n每次 10 mg/kg', ['布洛芬']],
])(
  "a calculated dose shows the drug's name, even if the answer has the name only in a heading above the dose: %j",
  (answer, names) => {
    // Order and length count too, so a dropped or extra dose fails even if the other names are
    // right.
    expect(namesIn(answer)).toEqual(names);
  },
);

// Labels keep a verb written before the name, as in 备纳洛酮.
it.each([
  ['ATG 2.5 mg/kg（先给甲泼尼龙）', ['按体重给药']],
  ['ATG 2.5 mg/kg（甲泼尼龙）', ['按体重给药']],
  ['止惊：0.3 mg/kg（地西泮）', ['地西泮']],
  ['地西泮 0.3 mg/kg 静推，准备好氟马西尼。5 分钟后可重复 0.2 mg/kg', ['地西泮 iv', '地西泮']],
  ['肝素 75 U/kg，准备鱼精蛋白；ACT 不足时追加 25 U/kg', ['肝素', '肝素']],
  ['地西泮 0.3 mg/kg，备好氟马西尼。必要时 10 分钟后再给 0.2 mg/kg', ['地西泮', '地西泮']],
  ['**地西泮**\n- 备好氟马西尼\n- 0.3 mg/kg 静推', ['地西泮']],
  // The next dose belongs to the drug that is kept ready (备).
  ['芬太尼 1 μg/kg，备纳洛酮。若呼吸抑制，0.01 mg/kg 静推', ['芬太尼', '备纳洛酮']],
  ['咪达唑仑 0.1 mg/kg\n\n**备好氟马西尼**\n0.01 mg/kg，最大 0.2 mg', ['咪达唑仑', '备好氟马西尼']],
  ['地西泮 0.3 mg/kg；准备咪达唑仑，0.2 mg/kg', ['地西泮', '准备咪达唑仑']],
  ['去甲肾上腺素：\n- 0.1 μg/kg/min\n- 液体复苏 30 mL/kg', ['去甲肾上腺素', '按体重给药']],
])(
  'if an answer names several drugs, the dose check never shows a dose with the wrong drug name: %j',
  (answer, names) => {
    expect(namesIn(answer)).toEqual(names);
  },
);

it('the app also checks the dose of drug B in the advice "if drug A fails, give drug B"', () => {
  const notes = weightDoses('咪达唑仑 0.1 mg/kg 静推，无效换地西泮，缓慢静推，0.3 mg/kg', 70, 35);
  expect(notes.map(({ drug, level }) => [drug, level])).toEqual([
    ['咪达唑仑', 'info'],
    ['换地西泮', 'warn'],
  ]);
});

// 静滴, 静脉 and IV all become "iv", but 气管插管后 (after intubation) tells a time and adds no route.
it.each([
  ['胰岛素 0.1 U/kg/h 静滴；HIET：胰岛素 1 U/kg', ['胰岛素 iv', '胰岛素']],
  ['气管插管后：肾上腺素 0.01 mg/kg；肌注 0.02 mg/kg', ['肾上腺素', '肾上腺素 肌注']],
  ['肾上腺素：静脉 0.02 mg/kg；气管插管 0.1 mg/kg', ['肾上腺素 iv', '肾上腺素 气管内']],
  ['肾上腺素 0.01 mg/kg IV；0.1 mg/kg 气管插管', ['肾上腺素 iv', '肾上腺素 气管内']],
  ['肾上腺素：\n- 静脉：0.01 mg/kg\n- 气管内：0.1 mg/kg，仅在建立静脉前用', ['肾上腺素 iv', '肾上腺素 气管内']],
])('a calculated dose shows "iv" or another route only if this dose is given by that route: %j', (answer, names) => {
  expect(namesIn(answer)).toEqual(names);
});
