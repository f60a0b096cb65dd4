import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { PREGNANCY_AND_BIRTH } from './pregnancyAndBirth';

const { tool } = testing(PREGNANCY_AND_BIRTH);
const crlGa = tool('crl_ga');
const bishop = tool('bishop');
const apgar = tool('apgar');

test.each([
  ['45', '11周2天', '79 天', 'info'],
  ['15.1', '8周0天', '56 天', 'info'],
  ['9.9', '7周1天', '50 天', 'warn'],
  ['10', '7周1天', '50 天', 'info'],
  ['95', '14周6天', '104 天', 'info'],
  ['95.1', '14周6天', '104 天', 'warn'],
])('a crown-rump length of %s mm is %s', (crl, value, days, level) => {
  expect(crlGa.compute({ crl })).toMatchObject({ primary: { value }, level, lines: [{ v: days }] });
});

test.each([
  ['33000', '6', 'info', '≤6 分'],
  ['33100', '7', 'info', '7 分'],
  ['33101', '8', 'ok', '≥8 分'],
])('Bishop of %s is %s', (points, value, level, range) => {
  const [dil, eff, sta, con, pos] = points;
  expect(bishop.compute({ dil, eff, sta, con, pos })).toMatchObject({
    primary: { value, unit: '/13' },
    level,
    lines: [{ v: range }],
  });
});

test.each([
  ['22210', 7, 'ok', '正常（7–10）'],
  ['22200', 6, 'warn', '轻度抑制（4–6）'],
  ['22000', 4, 'warn', '轻度抑制（4–6）'],
  ['21000', 3, 'high', '重度抑制（0–3）'],
])('Apgar of %s is %d', (points, value, level, reading) => {
  const [hr, resp, tone, reflex, color] = points;
  expect(apgar.compute({ hr, resp, tone, reflex, color })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: reading }],
  });
});
