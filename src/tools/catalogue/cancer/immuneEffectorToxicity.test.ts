import { testing } from '#/tools/kit/testing';
import { IMMUNE_EFFECTOR_TOXICITY } from './immuneEffectorToxicity';

const { cases } = testing(IMMUNE_EFFECTOR_TOXICITY);

cases('crs_grade', [
  ['*=0 fever=1', '1', 'ok'],
  ['*=1', '2', 'warn'],
  ['*=1 ox=2', '3', 'high', '低血压 tier 1 · Hypoxia tier 2'],
  ['*=1 hypo=3', '4', 'high'],
  ['*=3 fever=0', 'Not CRS by fever criterion', 'info', 'fever is no longer required'],
  ['*=0 fever=1 hypo=2', '3', 'high'],
]);

cases('icans', [
  ['*=0 ice=10', '0', 'ok', 'ICE：10/10'],
  ['*=0 ice=7', '1', 'info'],
  ['*=0 ice=3', '2', 'warn'],
  ['*=0 ice=2', '3', 'high'],
  ['*=0 ice=0', '3', 'high'],
  ['*=0 ice=10 sz=3', '3', 'high'],
  ['*=0 ice=10 motor=3', '3', 'high', /Caution：.*grade 4/],
  ['*=0 ice=0 cons=4', '4', 'high'],
  ['*=0 ice=11', { error: '请输入 ICE' }],
  ['ice=5', { error: '请完成 ICE' }],
]);
