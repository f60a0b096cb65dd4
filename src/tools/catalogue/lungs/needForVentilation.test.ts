/*
 * Checks two point scores at the edges of their bands. A wildcard fills the fields that offer its
 * value, and later entries override earlier ones.
 */
import { testing } from '#/tools/kit/testing';
import { NEED_FOR_VENTILATION } from './needForVentilation';

const { cases } = testing(NEED_FOR_VENTILATION);

// The last case fails because S, O and P offer only 0 and 2, so `*=1` leaves them unanswered.
cases('smart_cop', [
  ['*=0 s=2', '2 分', 'info'],
  ['*=0 s=2 m=1', '3 分', 'warn'],
  ['*=0 *=1', '5 分', 'high', '约 1/3'],
  ['*=0 *=1 p=2', '7 分', 'high', '约 2/3'],
  ['*=1', { error: '请完成 8 项' }],
]);

cases('hacor', [
  ['*=0 c=5', '5 分', 'info'],
  ['*=0 o=6', '6 分', 'high'],
  ['h=1 a=4 c=10 o=6 r=4', '25 分', 'high'],
]);
