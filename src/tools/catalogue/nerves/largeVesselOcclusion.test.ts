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
