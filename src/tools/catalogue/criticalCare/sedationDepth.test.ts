import { testing } from '#/tools/kit/testing';
import { SEDATION_DEPTH } from './sedationDepth';

const { cases } = testing(SEDATION_DEPTH);

cases('rass', [
  ['level=2', '+2', 'warn'],
  ['level=1', '+1', 'ok', '状态：躁动'],
  ['level=0', 0, 'ok', '状态：清醒平静'],
  ['level=-3', -3, 'ok', '状态：轻-中度镇静'],
  ['level=-4', -4, 'warn', '状态：深度镇静'],
  ['level=', { error: '请选择患者状态' }],
]);

cases('riker_sas', [
  ['s=2', '2', 'warn'],
  ['s=3', '3', 'info', 'More sedated'],
  ['s=4', '4', 'ok', 'Often targeted'],
  ['s=5', '5', 'info', 'Agitated'],
  ['s=7', '7', 'high'],
]);

cases('ramsay', [
  ['level=2', '2', 'ok'],
  ['level=3', '3', 'warn'],
  ['level=5', '5', 'high'],
]);
