/*
 * Holds TIBC at 50, so the saturation is twice the iron value, and checks both limits: 20 and 45
 * themselves are normal, 19.9 and 50 are not.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { TRANSFERRIN_SATURATION } from './transferrinSaturation';

const { tool } = testing(TRANSFERRIN_SATURATION);
const tsat = tool('tsat');

test.each([
  ['9.95', 19.9, 'warn', '偏低（<20%）：提示铁缺乏'],
  ['10', 20, 'ok', '正常范围（约 20–45%）'],
  ['22.5', 45, 'ok', '正常范围（约 20–45%）'],
  ['25', 50, 'warn', '偏高（>45%）：提示铁过载可能'],
])('iron of %s is a saturation of %d %%', (iron, value, level, reading) => {
  expect(tsat.compute({ iron, tibc: '50' })).toMatchObject({ primary: { value }, level, lines: [{ v: reading }] });
});
