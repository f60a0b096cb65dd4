/*
 * Checks the band edges of both self-rated scales, the rounding of the PEG mean and the rejection
 * of ratings that are missing or above 10.
 */
import { testing } from '#/tools/kit/testing';
import { SELF_RATED_PAIN } from './selfRatedPain';

const { cases } = testing(SELF_RATED_PAIN);

cases('wong_baker', [
  ['face=0', '0', 'ok', '无痛'],
  ['face=4', '4', 'info'],
  ['face=6', '6', 'warn'],
  ['face=8', '8', 'high'],
]);

// The first row averages 3.67, shown as 3.7 and still below the band that starts at 4.
cases('peg_scale', [
  ['p=3 e=4 g=4', '3.7', 'ok', 'P 3 · E 4 · G 4'],
  ['p=4 e=4 g=4', '4.0', 'warn'],
  ['p=7 e=7 g=7', '7.0', 'high'],
  ['p=10.5 e=4 g=4', { error: '三项 PEG' }],
  ['p=5 e=4', { error: '三项 PEG' }],
]);
