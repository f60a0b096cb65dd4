import { testing } from '#/tools/kit/testing';
import { NEONATAL_PAIN } from './neonatalPain';

const { cases } = testing(NEONATAL_PAIN);

cases('nips', [
  ['*=0 cry=2', '2 分', 'info'],
  ['*=0 cry=2 face=1', '3 分', 'warn', '无需特殊镇痛'],
  ['*=1 cry=0 face=0', '4 分', 'warn', '安抚与镇痛'],
  ['*=1 cry=0', '5 分', 'high'],
]);

cases('pipp', [
  ['*=1 ga=0', '6 分', 'ok'],
  ['*=1', '7 分', 'warn'],
  ['*=2 ga=0', '12 分', 'warn'],
  ['*=2 ga=1', '13 分', 'high'],
  ['*=3 eye=', { error: '请完成 7 项' }],
]);

cases('npass', [
  ['*=0 vs=2', '2', 'warn', '呼吸暂停者：先处理'],
  ['*=0 vs=2 cry=1', '3', 'high', '呼吸暂停者：先处理'],
  ['*=0 cry=2', '2', 'ok'],
  ['*=0 cry=2 vs=1', '3', 'high'],
  ['*=0 cry=1 beh=2 fac=1', '4', 'high'],
]);
