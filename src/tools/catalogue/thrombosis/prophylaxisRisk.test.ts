/*
 * Checks four scores from prophylaxisRisk at the totals where the level changes. The caprini rows
 * also cover a negative count, a fractional one and a missing age band.
 */
import { testing } from '#/tools/kit/testing';
import { PROPHYLAXIS_RISK } from './prophylaxisRisk';

const { cases } = testing(PROPHYLAXIS_RISK);

cases('khorana', [
  ['*=0', 0, 'ok'],
  ['*=0 bmi=1', 1, 'warn'],
  ['*=0 site=2 hb=1', 3, 'high'],
]);

cases('caprini', [
  ['age=0 n1=-1', 0, 'ok'],
  ['age=0 n1=2.7', 2, 'info'],
  ['age=1 n2=1', 3, 'warn'],
  ['age=2 n3=1', 5, 'high'],
  ['age=3 n5=1', 8, 'high'],
  ['n5=1', { error: '请选择年龄段' }],
]);

cases('michigan_picc', [
  ['*=0', '0', 'ok', '~0.9%'],
  ['*=0 lumens=2', '2', 'info'],
  ['*=0 cancer=3', '3', 'warn'],
  ['*=0 cancer=3 vte=2', '5', 'high', '~4.7%'],
]);

// Some answers subtract points, so the total may fall below zero: -3 and -4 give -7, which must
// still be ok.
cases('impede_vte', [
  ['*=0 asian=-3 ppx=-4', '-7', 'ok'],
  ['*=0 dox=3', '3', 'ok'],
  ['*=0 imid=4', '4', 'warn'],
  ['*=0 imid=4 dex=4', '8', 'high'],
]);
