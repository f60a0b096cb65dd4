/*
 * Pins the band borders of FIB-4 and APRI, with neighbouring inputs that can display the same
 * number but fall into different bands.
 */
import { expect, test } from 'vitest';
import { LIVER_FIBROSIS } from '#/tools/catalogue/liverFibrosis';

const [fib4, apri] = LIVER_FIBROSIS;

// Age 57.9 gives 1.4475 and age 58 gives 1.45; both show 1.45, but only the second is 'warn'.
test.each([
  [{ age: '57.9', ast: '25', alt: '100', plt: '100' }, 1.45, 'ok'],
  [{ age: '58', ast: '25', alt: '100', plt: '100' }, 1.45, 'warn'],
  [{ age: '65', ast: '50', alt: '100', plt: '100' }, 3.25, 'warn'],
  [{ age: '65', ast: '50.1', alt: '100', plt: '100' }, 3.26, 'high'],
])('FIB-4 of %o is %d', (values, value, level) => {
  expect(fib4?.compute(values)).toMatchObject({ primary: { value }, level });
});

// An empty, zero or negative upper limit must act like 40.
test.each([
  [{ ast: '39.9', plt: '200' }, 0.5, 'ok'],
  [{ ast: '40', plt: '200', uln: '' }, 0.5, 'warn'],
  [{ ast: '40', plt: '200', uln: '0' }, 0.5, 'warn'],
  [{ ast: '66', plt: '110', uln: '-5' }, 1.5, 'warn'],
  [{ ast: '66.1', plt: '110' }, 1.5, 'high'],
  [{ ast: '60', plt: '100', uln: '30' }, 2, 'high'],
])('APRI of %o is %d', (values, value, level) => {
  expect(apri?.compute(values)).toMatchObject({ primary: { value }, level });
});
