import { testing } from '#/tools/kit/testing';
import { OBSERVED_PAIN } from './observedPain';

const { cases } = testing(OBSERVED_PAIN);

cases('cpot', [
  ['*=0 face=2', '2 分', 'ok', '无明显疼痛'],
  ['*=1 face=0', '3 分', 'warn', '存在明显疼痛'],
  ['*=2 vent=', { error: '请完成 4 项' }],
  ['*=2', '8 分', 'warn', '处理方向：给予或加强镇痛'],
]);

cases('bps', [
  ['*=1', '3', 'ok', 'No / minimal'],
  ['*=2 face=1', '5', 'info'],
  ['*=2', '6', 'warn'],
]);

cases('abbey_pain', [
  ['*=0 face=2', '2', 'ok'],
  ['*=0 face=3', '3', 'info'],
  ['*=1 face=3', '8', 'warn'],
  ['*=2 face=3 body=3', '14', 'high'],
]);

cases('flacc', [
  ['*=0 cry=2 legs=1', '3', 'ok'],
  ['*=1 cry=0', '4', 'warn'],
  ['*=1 cry=2 legs=2', '7', 'high'],
]);

cases('painad', [
  ['*=0', '0', 'ok'],
  ['*=0 face=2 body=1', '3', 'warn', 'mild'],
  ['*=1 face=2', '6', 'warn', 'moderate'],
  ['*=1 face=2 body=2', '7', 'high'],
]);
