import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import type { ClinicalTool, ToolValues } from '#/tools/types';
import { VENOUS_THROMBOEMBOLISM } from './venousThromboembolism';

const { cases, tool } = testing(VENOUS_THROMBOEMBOLISM);

const wellsDvt = tool('wells_dvt');
const wellsPe = tool('wells_pe');
const perc = tool('perc');
const geneva = tool('geneva');
const spesi = tool('spesi');

const over = (score: ClinicalTool, code: string, values: ToolValues) =>
  score.compute({ ...Object.fromEntries(score.inputs.map(input => [input.key, code])), ...values });

test.each([
  [{ alt: '-2' }, -2, 'ok', '低度可能', 'DVT 不太可能（unlikely）'],
  [{ ca: '1' }, 1, 'warn', '中度可能', 'DVT 不太可能（unlikely）'],
  [{ ca: '1', para: '1' }, 2, 'warn', '中度可能', 'DVT 可能（likely）'],
  [{ ca: '1', para: '1', bed: '1' }, 3, 'high', '高度可能', 'DVT 可能（likely）'],
])(
  'the Wells score for a leg thrombosis has the right total and probability: %o, total %d',
  (values, value, level, probability, likely) => {
    expect(over(wellsDvt, '0', values)).toMatchObject({
      primary: { value },
      level,
      lines: [{ v: probability }, { v: likely }],
    });
  },
);

test.each([
  [{ hr: '1.5' }, 1.5, 'ok', '低度可能', 'PE 不太可能（unlikely）'],
  [{ hemo: '1', ca: '1' }, 2, 'warn', '中度可能', 'PE 不太可能（unlikely）'],
  [{ dvt: '3', ca: '1' }, 4, 'warn', '中度可能', 'PE 不太可能（unlikely）'],
  [{ dvt: '3', hr: '1.5' }, 4.5, 'warn', '中度可能', 'PE 可能（likely）'],
  [{ dvt: '3', alt: '3' }, 6, 'warn', '中度可能', 'PE 可能（likely）'],
  [{ dvt: '3', hr: '1.5', hemo: '1', ca: '1' }, 6.5, 'high', '高度可能', 'PE 可能（likely）'],
])(
  'the Wells score for a pulmonary embolism has the right total and probability: %o, total %d',
  (values, value, level, probability, likely) => {
    expect(over(wellsPe, '0', values)).toMatchObject({
      primary: { value },
      level,
      lines: [{ v: probability }, { v: likely }],
    });
  },
);

test('the PERC rule excludes an embolism only if all eight criteria are met', () => {
  expect(over(perc, '1', {})).toMatchObject({
    primary: { value: 0 },
    level: 'ok',
    lines: [{ v: expect.stringMatching(/^PERC 阴性/) }],
  });
  expect(over(perc, '1', { horm: '0' })).toMatchObject({ primary: { value: 1 }, level: 'warn' });
  for (const horm of ['', '2']) expect(over(perc, '1', { horm })).toEqual({ error: '请完成全部 8 项' });
});

test.each([
  [{ prev: '3' }, 3, 'ok'],
  [{ palp: '4' }, 4, 'warn'],
  [{ palp: '4', hr: '5', age: '1' }, 10, 'warn'],
  [{ palp: '4', hr: '5', ca: '2' }, 11, 'high'],
])('the Geneva score has the right total and warning level: %o, total %d', (values, value, level) => {
  expect(over(geneva, '0', values)).toMatchObject({ primary: { value }, level });
});

test('the sPESI score shows a high risk from 1 point on', () => {
  expect(over(spesi, '0', {})).toMatchObject({ level: 'ok', lines: [{ v: expect.stringMatching(/^0 分：低危/) }] });
  expect(over(spesi, '0', { spo2: '1' })).toMatchObject({
    level: 'warn',
    lines: [{ v: expect.stringMatching(/^≥1 分：高危/) }],
  });
});

cases('pesi', [
  ['age=65.4', 'I 级', 'ok'],
  ['age=65.5', 'II 级', 'ok', '66 分'],
  ['age=66 hr110=1', 'III 级', 'info'],
  ['age=85 male=1 cancer=1', 'IV 级', 'warn'],
  ['age=66 ams=1', 'V 级', 'high'],
  ['*=1 age=60', 'V 级', 'high', '290 分'],
  ['age=30 sbp100=1 hr110=1', 'II 级', 'warn', '不宜门诊治疗'],
  ['age=30 spo290=1', 'I 级', 'warn', '不宜门诊治疗'],
  ['age=30 rr30=1', 'I 级', 'warn', '注意：呼吸 ≥30 次/分'],
  ['age=20 ams=1', 'II 级', 'warn', '注意：新发意识改变'],
  ['*=1', { error: '请填写年龄' }],
]);
