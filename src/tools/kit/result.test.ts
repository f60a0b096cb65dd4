import { expect, test } from 'vitest';
import type { CalcSuccess } from '#/tools/types';
import { adviceLine, bandOf, type Caution, cautionsAbove, line, rng, withCautions } from './result';

test('the app finds the range that a value belongs to, also if the value is exactly at a limit', () => {
  const bands = [
    { from: 1, text: 'low' },
    { from: 5, text: 'exactly 5' },
    { above: 5, text: 'high' },
  ];
  expect([-3, 1, 4.9, 5, 5.01].map(value => bandOf(value, bands).text)).toEqual([
    'low',
    'low',
    'low',
    'exactly 5',
    'high',
  ]);
});

test('a measured value on the border of two ranges gets the score points of the higher range', () => {
  const rows = [
    [-Infinity, 31, 9],
    [31, 34, 7],
  ] as const;
  expect([30.99, 31, 34, Number.NaN].map(value => rng(value, rows))).toEqual([9, 7, 0, 0]);
});

test('a tiny rounding error must not move a calculated result of 12 into the range "above 12"', () => {
  const bands = [{ from: -Infinity }, { above: 12 }];
  expect(bandOf(135 - 102.8 - 20.2, bands)).toBe(bands[0]);
  expect(() => bandOf(Number.NaN, bands)).toThrow();
});

test("a warning becomes the first line of a calculator's result, and can raise the danger level, but never lower it", () => {
  const calm: CalcSuccess = { level: 'ok', lines: [line('总分', 2)], interpret: '' };
  const shock = { when: true, text: '休克' };
  expect(withCautions(calm, { when: false, text: '昏迷', level: 'high' }, shock)).toMatchObject({
    level: 'warn',
    lines: [line('注意', '休克'), line('总分', 2)],
  });
  expect(withCautions({ ...calm, level: 'high' }, shock).level).toBe('high');
});

test('if a calculator warns of a danger such as shock, the result must not contain mild advice such as "outpatient care"', () => {
  const advised = (level: 'ok' | 'warn', ...cautions: Caution[]) =>
    withCautions({ level, lines: [adviceLine('处置', '门诊')], interpret: '' }, ...cautions).lines.map(({ v }) => v);
  const shock: Caution = { when: true, text: '休克' };
  expect(advised('ok', { ...shock, when: false })).toEqual(['门诊']);
  expect(advised('ok', shock)).toEqual(['休克']);
  expect(advised('warn', shock)).toEqual(['休克', '门诊']);
  expect(advised('warn', ...cautionsAbove('warn', shock, { ...shock, level: 'high', text: '停搏' }))).toEqual(['停搏']);
});
