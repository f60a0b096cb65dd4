import { expect, test } from 'vitest';
import type { CalcSuccess } from '#/tools/types';
import { adviceLine, bandOf, type Caution, cautionsAbove, line, rng, withCautions } from './result';

test('a band begins at its bound or just above it, and the lowest takes the rest', () => {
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

test('a row of points holds its lower bound and not its upper one', () => {
  const rows = [
    [-Infinity, 31, 9],
    [31, 34, 7],
  ] as const;
  expect([30.99, 31, 34, Number.NaN].map(value => rng(value, rows))).toEqual([9, 7, 0, 0]);
});

test('binary noise decides no band, and what is no number has none', () => {
  const bands = [{ from: -Infinity }, { above: 12 }];
  expect(bandOf(135 - 102.8 - 20.2, bands)).toBe(bands[0]);
  expect(() => bandOf(Number.NaN, bands)).toThrow();
});

test('a caution that holds stands first and raises the level, but never lowers it', () => {
  const calm: CalcSuccess = { level: 'ok', lines: [line('总分', 2)], interpret: '' };
  const shock = { when: true, text: '休克' };
  expect(withCautions(calm, { when: false, text: '昏迷', level: 'high' }, shock)).toMatchObject({
    level: 'warn',
    lines: [line('注意', '休克'), line('总分', 2)],
  });
  expect(withCautions({ ...calm, level: 'high' }, shock).level).toBe('high');
});

test("a band's advice goes only when a caution outweighs the band", () => {
  const advised = (level: 'ok' | 'warn', ...cautions: Caution[]) =>
    withCautions({ level, lines: [adviceLine('处置', '门诊')], interpret: '' }, ...cautions).lines.map(({ v }) => v);
  const shock: Caution = { when: true, text: '休克' };
  expect(advised('ok', { ...shock, when: false })).toEqual(['门诊']);
  expect(advised('ok', shock)).toEqual(['休克']);
  expect(advised('warn', shock)).toEqual(['休克', '门诊']);
  expect(advised('warn', ...cautionsAbove('warn', shock, { ...shock, level: 'high', text: '停搏' }))).toEqual(['停搏']);
});
