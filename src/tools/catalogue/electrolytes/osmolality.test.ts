import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { OSMOLALITY } from './osmolality';

const { cases, tool } = testing(OSMOLALITY);

const osm = tool('osm');

test.each([
  [undefined, []],
  ['300', ['10 mOsm/kg']],
  ['300.1', ['10.1 mOsm/kg（>10，偏高）']],
  ['0', ['-290 mOsm/kg']],
])('the osmolal gap appears only if a measured osmolality is given: %s', (measured, gaps) => {
  const result = osm.compute({ na: '140', glu: '5', urea: '5', measured });
  expect(result).toMatchObject({ primary: { value: 290 }, level: 'info', lines: gaps.map(v => ({ v })) });
});

cases('osm', [['na=135.1 glu=5 urea=4.4 measured=289.6', 279.6, 'info', /间隙：10 mOsm\/kg$/m]]);
