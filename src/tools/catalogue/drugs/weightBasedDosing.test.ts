import { testing } from '#/tools/kit/testing';
import { WEIGHT_BASED_DOSING } from './weightBasedDosing';

const { cases } = testing(WEIGHT_BASED_DOSING);

cases('peds_dose', [
  ['perkg=15 wt=12 max=180', 180, 'info', /未封顶值：180 mg\n=/],
  ['perkg=15 wt=12 max=150', 150, 'info', '未封顶值：180 mg', '已按封顶量取值'],
  ['perkg=0.01 wt=3 max=1', 0.03, 'info'],
  ['perkg=0.01 wt=50 max=0.25', 0.25, 'info'],
  ['perkg=100 wt=0.3 max=500', 30, 'info'],
  ['perkg=15 wt=150.1 max=500', { error: '体重超出' }],
  ['perkg=100.5 wt=12 max=500', { error: '剂量超过 100' }],
  ['perkg=15 wt=12', { error: '请填写单次最大量' }],
  ['perkg=15 wt=12 max=9', 9, 'info'],
  ['perkg=15 wt=12 max=0.5', { error: '不到按体重所得 180 mg 的 1/20，请核对单位（g × 1000）' }],
]);

cases('adjusted_bw', [
  ['ht=175 sex=M wt=100', 82.3, 'info', '70.5 kg', '实际/IBW：1.42'],
  ['ht=150 sex=F wt=50', 47.3, 'info', '45.5 kg', '不适用于儿童'],
  ['ht=150 sex=F wt=50 age=60', 47.3, 'info', /结果会偏高\n/],
  ['ht=175 sex=M wt=50', 62.3, 'info', '不宜用它算剂量'],
  ['ht=175 wt=100', { error: '请填写身高' }],
]);

cases('lbm', [
  ['wt=70 ht=170 sex=m', 54.7, 'info', '78%'],
  ['wt=60 ht=160 sex=f', 42.5, 'info', '71%'],
  ['wt=10 ht=75 sex=f', { error: '不适用' }],
  ['wt=40 ht=175 sex=m', { error: '不适用' }],
]);

cases('lean_bw', [
  ['sex=m wt=90 ht=170', '62.2', 'info', '31.1 kg/m²', '90.0 kg'],
  ['sex=f wt=70 ht=160', '42.0', 'info'],
  ['wt=70 ht=160', { error: '请输入性别' }],
]);
