/*
 * Checks three urologic scoring tools: the score or management text, the level, and the errors for
 * a missing zone or sequence.
 */
import { testing } from '#/tools/kit/testing';
import { UROLOGIC_IMAGING } from './urologicImaging';

const { cases } = testing(UROLOGIC_IMAGING);

// In pz the score follows DWI, and dce=1 lifts a 3 to 4 but leaves a 2; in tz it follows T2, which
// a high DWI can raise by one.
cases('pi_rads', [
  ['zone=pz dwi=3 t2=5', 'PI-RADS 3', 'warn', 'DWI=3 + DCE阴性→PI-RADS 3'],
  ['zone=pz dwi=3 dce=1', 'PI-RADS 4', 'high', '约 53%', 'DCE【待更新】'],
  ['zone=pz dwi=2 dce=1', 'PI-RADS 2', 'ok'],
  ['zone=tz t2=2', 'PI-RADS 2', 'ok', 'T2=2→PI-RADS 2'],
  ['zone=tz t2=2 dwi=4', 'PI-RADS 3', 'warn'],
  ['zone=tz t2=3 dwi=4 dce=1', 'PI-RADS 3', 'warn'],
  ['zone=tz t2=3 dwi=5', 'PI-RADS 4', 'high'],
  ['dwi=4', { error: '请选择病灶分区' }],
  ['zone=pz t2=4', { error: '外周带请填' }],
  ['zone=tz dwi=4', { error: '移行带请填' }],
]);

cases('bosniak', [
  ['category=IIF', '影像随访', 'info', 'Bosniak IIF：可能良性'],
  ['category=III', '手术/主动监测', 'high'],
]);

// DWI outweighs the other sequences unless dwi_adequate=0, where DCE takes over.
cases('vi_rads', [
  ['sc=4 dwi=2 dce=4', 'VI-RADS 2', 'warn', '主导序列 DWI=2；T2(SC)=4', '注意：各序列评分不一致'],
  ['sc=5 dwi=2 dce=4 dwi_adequate=0', 'VI-RADS 4', 'high', '主导序列 DCE（'],
  ['*=3', 'VI-RADS 3', 'warn', '肌层浸润：VI-RADS ≥3'],
  ['sc=3 dwi=2 dce=3', 'VI-RADS 2', 'ok'],
  ['*=3 sc=', { error: '请分别选择' }],
]);
