import { testing } from '#/tools/kit/testing';
import { SOFT_TISSUE_INFECTION } from './softTissueInfection';

const { cases } = testing(SOFT_TISSUE_INFECTION);

cases('lrinec', [
  ['crp=149.9 wbc=14.9 hb=136 na=135 cr=141 glu=10', 0, 'ok', '评分低不能排除'],
  ['crp=150 wbc=25 hb=110 na=135 cr=141 glu=10', 6, 'warn'],
  ['crp=150 wbc=15 hb=135 na=134 cr=141 glu=10', 8, 'high'],
  ['crp=200 wbc=25.1 hb=109 na=130 cr=142 glu=11', 13, 'high'],
  ['crp=200', { error: '请完整填写 6 项' }],
]);

cases('pedis', [
  ['grade=1', '1', 'ok', '未感染'],
  ['grade=2', '2', 'warn', '轻度感染'],
  ['grade=4', '4', 'high'],
  ['grade=', { error: '请选择分级' }],
]);

cases('alt70', [
  ['*=0 age70=2', '2', 'ok'],
  ['*=0 asym=3', '3', 'warn'],
  ['*=0 asym=3 age70=2', '5', 'high'],
]);
