import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/catalogue/registry';
import type { CalcSuccess } from '#/tools/types';
import { liveResult } from './calculation';
import { withoutPageNotices } from './pageNotices';

const SHORT = '【待更新】未经核实的界值、剂量与处理已隐藏，请按现行指南与本院规程执行。';
const resultOf = (key: string, values: Record<string, string>) =>
  liveResult(getClinicalTool(key)!, values) as CalcSuccess;

test('if a calculator hides unverified doses, its result must say so exactly once', () => {
  const { interpret } = resultOf('afib_rate_rhythm', { stability: 'unstable' });
  expect(interpret.match(/【待更新】/g)).toHaveLength(1);
  expect(interpret).toMatch(/本工具给方向，不替代临床判断。 【待更新】未经核实/);
  expect(interpret.endsWith(SHORT)).toBe(true);
  expect(resultOf('dka_hhs', { glucose: '20', ketone: '0' }).interpret).toMatch(
    /（ADA\/EASD 2024.*核对。 【待更新】未经/,
  );
  // This tool hides nothing, but its treatment plans must still be checked.
  expect(resultOf('hbv_antiviral', { cirrhosis: '1' }).interpret).toMatch(/【待更新】本页药物方案/);
  // This tool hides some plans and shows a dose, so it needs both notices.
  expect(resultOf('aecopd', { dyspnea: '1' }).interpret).toMatch(/【待更新】本页药物方案与剂量待.*【待更新】未经核实/);
});

test('where a calculator leaves out unverified medical advice, the result says "to be updated"', () => {
  const { lines } = resultOf('ugib', { type: 'variceal' });
  expect(lines.map(({ k }) => k)).toEqual(['药物', '静脉曲张特异', '依据']);
  const { lines: basis } = resultOf('pi_rads', { zone: 'pz', dwi: '3', dce: '1' });
  expect(basis.map(({ v }) => v)).toContainEqual(expect.stringMatching(/DCE【待更新】$/));
});

test.each([
  [`静脉补液。本工具供执业医师参考。 ${SHORT}`, '静脉补液。'],
  ['见所引指南 【待更新】本页所引指南已有更新版本或超过 5 年（X），内容待按新版核对。', '见所引指南'],
  ['本工具给出的是均值估计而非百分位，须对照曲线。供执业医师参考。', '本工具给出的是均值估计而非百分位，须对照曲线。'],
  ['本工具不是放行许可。', '本工具不是放行许可。'],
])(
  `a result is written into the patient's record without the app's general disclaimers: "%s" becomes "%s"`,
  (interpret, kept) => expect(withoutPageNotices(interpret)).toBe(kept),
);
