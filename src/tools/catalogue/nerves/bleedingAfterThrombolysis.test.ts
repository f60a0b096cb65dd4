/*
 * Checks both scores at totals where the band changes.
 */
import { testing } from '#/tools/kit/testing';
import { BLEEDING_AFTER_THROMBOLYSIS } from './bleedingAfterThrombolysis';

const { cases } = testing(BLEEDING_AFTER_THROMBOLYSIS);

cases('hat', [
  ['*=0', '0', 'ok'],
  ['*=0 dm_glu=1', '1', 'info'],
  ['*=0 hypo=2', '2', 'warn'],
  ['*=1', '3', 'high'],
]);

// One point is `ok` here, but `info` in HAT.
cases('sedan', [
  ['*=0 das=1', '1', 'ok'],
  ['*=0 glu=2', '2', 'warn'],
  ['*=1 age=0', '4', 'high'],
]);
