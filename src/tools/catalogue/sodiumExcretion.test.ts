import { expect, test } from 'vitest';
import { SODIUM_EXCRETION } from '#/tools/catalogue/sodiumExcretion';

const [fena] = SODIUM_EXCRETION;

test.each([
  [{ una: '20', sna: '140', ucr: '10000', scr: '200' }, 0.29, 'info', '<1%：倾向肾前性'],
  [{ una: '20', sna: '100', ucr: '2000', scr: '100' }, 1, 'warn', '1–2%：中间，需结合临床'],
  [{ una: '20', sna: '100', ucr: '1000', scr: '100' }, 2, 'warn', '1–2%：中间，需结合临床'],
  [{ una: '20.1', sna: '100', ucr: '1000', scr: '100' }, 2.01, 'warn', '>2%：倾向肾性(如ATN)'],
])('%o excretes %d %%', (values, value, level, hint) => {
  expect(fena?.compute(values)).toMatchObject({ primary: { value }, level, lines: [{ k: '提示', v: hint }] });
});
