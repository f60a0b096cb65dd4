/*
 * Checks four liver fibrosis and varices scores, concentrating on their band limits. Forns and
 * EVendo use the compact row format; FIB-4 and APRI call compute directly with the raw strings of
 * a form.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { FIBROSIS_AND_VARICES } from './fibrosisAndVarices';

const { cases, tool } = testing(FIBROSIS_AND_VARICES);

cases('forns', [
  ['age=45 ggt=60 chol=180 plt=180', '5.43', 'warn'],
  ['age=45 ggt=60 chol=280 plt=180', '4.03', 'ok'],
  ['age=45 ggt=60 chol=180 plt=90', '7.60', 'high'],
  ['age=45 ggt=60 chol=180 plt=0', { error: '请输入年龄' }],
]);

cases('evendo', [
  ['inr=1.3 ast=50 plt=120 bun=18 hb=12 asc=1', '5.99', 'high', 'A/B：4.99'],
  ['inr=1 ast=112 plt=150 bun=20 hb=15 asc=0', '3.90', 'ok'],
  ['inr=1.3 ast=50 plt=120 bun=18 hb=12', { error: 'Hb 与腹水' }],
]);

const fib4 = tool('fib4');
const apri = tool('apri');

// The first two rows both display 1.45, but 57.9 × 25 / (100 × 10) is 1.4475 and stays "ok".
// Exactly 3.25 is still "warn".
test.each([
  [{ age: '57.9', ast: '25', alt: '100', plt: '100' }, 1.45, 'ok'],
  [{ age: '58', ast: '25', alt: '100', plt: '100' }, 1.45, 'warn'],
  [{ age: '65', ast: '50', alt: '100', plt: '100' }, 3.25, 'warn'],
  [{ age: '65', ast: '50.1', alt: '100', plt: '100' }, 3.26, 'high'],
])('the FIB-4 index has the right value and warning level: %o, index %d', (values, value, level) => {
  expect(fib4.compute(values)).toMatchObject({ primary: { value }, level });
});

// An upper limit that is missing, blank, zero or negative must act like 40: 100 × 66 / (40 × 110)
// = 1.5.
test.each([
  [{ ast: '39.9', plt: '200' }, 0.5, 'ok'],
  [{ ast: '40', plt: '200', uln: '' }, 0.5, 'warn'],
  [{ ast: '40', plt: '200', uln: '0' }, 0.5, 'warn'],
  [{ ast: '66', plt: '110', uln: '-5' }, 1.5, 'warn'],
  [{ ast: '66.1', plt: '110' }, 1.5, 'high'],
  [{ ast: '60', plt: '100', uln: '30' }, 2, 'high'],
])('the APRI has the right value and warning level: %o, index %d', (values, value, level) => {
  expect(apri.compute(values)).toMatchObject({ primary: { value }, level });
});
