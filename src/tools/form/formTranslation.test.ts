import { expect, test } from 'vitest';
import { number, select } from '#/tools/kit/fields';
import type { ClinicalTool } from '#/tools/types';
import {
  applyZhFormLabels,
  EN_TO_ZH,
  formatFieldLabel,
  labelAlreadyHasUnit,
  scrubInternalNotes,
  translateFormString,
} from './formTranslation';

test('an answer that adds points to a score shows the same points in Chinese: "Yes (+1)" becomes "是（+1）"', () => {
  expect(EN_TO_ZH.size).toBe(952);
  for (const [en, zh] of EN_TO_ZH) {
    expect(translateFormString(en)).toBe(zh);
    expect(zh, en).not.toMatch(/[()]/);
    const points = /\(([+−-]?\d+(?:\.\d+)?)\)$/.exec(en)?.[1];
    if (points) expect(zh, en).toMatch(`（${points.replace('-', '−')}）`);
  }
});

test.each([
  ['Yes (+3.5)', '是（+3.5）'],
  ['Yes (-10)', '是（−10）'],
  ['No (1)', '否（1）'],
  ['None (+2)', '无（+2）'],
  ['Normal (+2)', '正常（+2）'],
  ['Female (+12)', '女（+12）'],
  ['male (+1 IN MODEL)', '男（模型 +1）'],
  ['Yes (+7) ', 'Yes (+7) '],
  ['No (1.5)', 'No (1.5)'],
  ['e.g. 70', 'e.g. 70'],
  ['Sex 性', 'Sex 性'],
  ['constructor', 'constructor'],
])('an English text of a form is shown in Chinese if the app has a translation: %j becomes %j', (en, zh) =>
  expect(translateFormString(en)).toBe(zh),
);

test('a calculator can have its own translation of a word', () => {
  expect(translateFormString('Touch', 'cheops')).toBe('触摸伤口');
  expect(translateFormString('Touch', 'flacc')).toBe('触摸');
  expect(translateFormString('Normal / not used', 'constructor')).toBe('Normal / not used');
});

test("translating a calculator's form leaves the original form unchanged", () => {
  const choice = select('a', '甲', [
    ['1', 'Yes'],
    ['0', '否'],
  ]);
  const tool = { key: 'x', inputs: [choice, number('b', '乙')] } as unknown as ClinicalTool;
  const shown = applyZhFormLabels(tool);
  expect(shown.inputs[0]?.options).toEqual([
    { v: '1', l: '是' },
    { v: '0', l: '否' },
  ]);
  expect(shown.inputs[0]?.options?.[1]).toBe(choice.options?.[1]);
  expect(shown.inputs[1]).toBe(tool.inputs[1]);
  expect(choice.options?.[0]?.l).toBe('Yes');
  expect(applyZhFormLabels(shown)).toBe(shown);
});

test.each([
  ['体重（kg）', 'kg', true],
  ['Age (years)', 'y', true],
  ['当前总胆红素 TSB（可选，mg/dL）', 'mg/dL', true],
  ['体重(按kg计量时)', 'kg', true],
  ['体重', 'kg', false],
  ['体重', ' ', false],
])(
  'the app finds the unit in the label of a form field, so that no unit is shown twice: label "%s", unit "%s", found: %s',
  (label, unit, shows) => expect(labelAlreadyHasUnit(label, unit)).toBe(shows),
);

test('a label shows the unit of its field, and whether the field is optional', () => {
  const weight = { label: '体重', unit: 'kg', optional: true } as const;
  expect(formatFieldLabel(weight)).toBe('体重（kg） · 选填');
  expect(formatFieldLabel(weight, 'en')).toBe('体重 (kg) · optional');
  expect(formatFieldLabel(null)).toBe('');
});

test('the notes of a calculator never show the word intl_primary, which is meant only for editors', () =>
  expect(scrubInternalNotes('A — intl_primary honesty note; B (intl_primary)  C intl_primary .')).toBe('A; B C.'));
