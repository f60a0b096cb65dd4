import { testing } from '#/tools/kit/testing';
import { LARGE_VESSEL_OCCLUSION } from './largeVesselOcclusion';

const { cases } = testing(LARGE_VESSEL_OCCLUSION);

cases('fast_ed', [
  ['*=0 face=1 arm=2', 3, 'info', '不能排除卒中'],
  ['*=1 face=0', 4, 'high', '机械取栓'],
  ['*=2', { error: '请完成五项评估' }],
]);

cases('lams', [
  ['*=1', 3, 'warn', '不能排除'],
  ['*=2', 4, 'high', '疑大血管闭塞(LVO)'],
]);

cases('race', [
  ['*=0', '0', 'warn'],
  ['*=1 gaze=0', '4', 'warn'],
  ['*=1', '5', 'high'],
]);

cases('van', [
  ['*=0', 'Negative (no arm weakness gate)', 'ok'],
  ['*=0 aphasia=1', 'Negative (no arm weakness gate)', 'warn', '注意：失语、偏盲或忽视'],
  ['*=0 arm=1', 'Negative', 'warn'],
  ['*=0 arm=1 neglect=1', 'Positive', 'high'],
  ['arm=0', { error: '请完成全部' }],
]);

cases('aspects', [
  ['*=0 c=1 m6=1', '8', 'ok', '区域数：2'],
  ['*=0 c=1 l=1 ic=1 i=1', '6', 'warn'],
  ['*=0 c=1 l=1 ic=1 i=1 m1=1', '5', 'high'],
  ['*=0 m3=', { error: '10 个' }],
]);
