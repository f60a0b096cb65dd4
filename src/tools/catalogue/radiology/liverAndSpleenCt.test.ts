import { testing } from '#/tools/kit/testing';
import { LIVER_AND_SPLEEN_CT } from './liverAndSpleenCt';

const { cases } = testing(LIVER_AND_SPLEEN_CT);

cases('liver_spleen_ct', [
  ['liver=38 spleen=50', '-12', 'warn', '38 HU — 肝 <40', '-12 HU（<−10', '0.76（<1.0'],
  ['liver=50 spleen=60', '-10', 'info', '0.83（<1.0'],
  ['liver=49.8 spleen=50', '+0', 'info', 'L−S：+0 HU'],
  ['liver=45 spleen=56', '-11', 'warn'],
  ['liver=40 sl=11 sw=9 st=4', '40', 'info', '260 mL'],
  ['sl=14 sw=9 st=4', '322', 'info', '504 cm³', '提示脾大'],
  ['spleen=50', { error: '肝 CT 值' }],
]);

cases('flr_ratio', [
  ['flr=4200 ht=170 wt=65 tlv=1500', { error: '残肝体积大于全肝体积' }],
  ['flr=420 ht=170 wt=65 tlv=1500 tumor=300', '29.5%', 'ok', '1.75 m²', '1426 mL', '≥20%（正常肝）', '35.0%'],
  ['flr=420 ht=170 wt=65 bg=chemo', '29.5%', 'high', '≥30%', 'PVE'],
  ['flr=420 ht=170 wt=65 bg=cirrhosis', '29.5%', 'high', '≥40%（肝硬化）'],
  ['flr=420 ht=150 wt=35', '57.1%', 'ok'],
  ['flr=420 wt=65', { error: '身高与体重' }],
  ['flr=80 ht=110 wt=18 tlv=560', { error: '体表面积 <1.2 m²' }],
]);
