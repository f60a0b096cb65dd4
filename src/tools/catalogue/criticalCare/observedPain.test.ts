/*
 * Pins the CPOT cut-off: a total of 2 is still ok, 3 warns, and a blank item gives an error.
 */
import { testing } from '#/tools/kit/testing';
import { OBSERVED_PAIN } from './observedPain';

const { cases } = testing(OBSERVED_PAIN);

cases('cpot', [
  ['*=0 face=2', '2 分', 'ok', '无明显疼痛'],
  ['*=1 face=0', '3 分', 'warn', '存在明显疼痛'],
  ['*=2 vent=', { error: '请完成 4 项' }],
]);

cases('bps', [
  ['*=1', '3', 'ok'],
  ['*=2 face=1', '5', 'info'],
  ['*=2', '6', 'warn'],
]);
