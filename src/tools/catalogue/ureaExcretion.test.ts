/*
 * Checks the urea excretion bands at and around 35 and 50.
 */
import { expect, test } from 'vitest';
import { UREA_EXCRETION } from '#/tools/catalogue/ureaExcretion';

const [feurea] = UREA_EXCRETION;

// The fixed blood and creatinine values make the result one tenth of the urine urea.
test.each([
  ['300', 30, 'info', '<35%：倾向肾前性'],
  ['350', 35, 'warn', '35–50%：中间'],
  ['500', 50, 'warn', '35–50%：中间'],
  ['501', 50.1, 'warn', '>50%：倾向肾性'],
])('a urine urea of %s is an excretion of %d %%', (uurea, value, level, hint) => {
  expect(feurea?.compute({ uurea, surea: '10', ucr: '10000', scr: '100' })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: hint }],
  });
});
