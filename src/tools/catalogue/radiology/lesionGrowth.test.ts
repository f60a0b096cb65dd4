import { testing } from '#/tools/kit/testing';
import { LESION_GROWTH } from './lesionGrowth';

const { cases } = testing(LESION_GROWTH);

cases('nodule_vdt', [
  ['v1=250 v2=400 days=90', 133, 'high', '250 / 400 mm³（软件体积）', '+60.0%'],
  ['v1=250 a1=8 a2=10 days=90', 93, 'high', '268 / 524 mm³（径线', '+95.3%'],
  ['v1=100 v2=200 days=400', 400, 'warn'],
  ['v1=100 v2=200 days=601', 601, 'info', '生长缓慢'],
  ['v1=100 v2=200 days=900 type=subsolid', 900, 'warn', '不能排除腺癌'],
  ['v1=250 v2=300 days=365', 1388, 'info', '测量误差'],
  ['v1=300 v2=300 days=90', '—', 'ok', '+0.0%'],
  ['v1=250 a2=10 days=90', { error: '两次体积' }],
  ['v1=250 v2=400', { error: '间隔天数' }],
]);

cases('lesion_followup_compare', [
  ['l1b=30 l1c=32 days=84', 'SD', 'info', '30 → 32 mm（+2.0 mm，+6.7%，估算体积倍增 301 天）'],
  ['l1b=32 l1n=20 l1c=26 l2b=10 l2n=8 l2c=12', 'PD', 'high', '最低点 28.0 / 本次 38.0', '-9.5% / +35.7%'],
  ['l1b=100 l1n=20 l1c=60 l2b=10 l2c=10', 'PD', 'high', '最低点 30.0', '病灶2 未填最低点径'],
  ['l1b=32 l1n=40 l1c=36 l2b=10 l2c=10', 'SD', 'info', '最低点 42.0'],
  ['l1b=25.5 l1c=30.6', 'PD', 'high'],
  ['l1b=6.2 l1c=8.1', 'SD', 'warn', '注意：先核对单位：若填的是厘米，已进展（PD）'],
  ['l1b=40 l1n=10 l1c=14', 'PR', 'ok'],
  ['l1b=33 l1c=23.1', 'PR', 'ok'],
  ['l1b=33 l1c=23.1 l2b=12', 'PR', 'warn', '注意：病灶2 缺基线径或本次径'],
  ['l1b=30 l1n=0 l1c=5', 'PD', 'high', '-83.3% / —'],
  ['l1b=10 l1c=0', 'CR', 'ok', '-10.0 mm，-100.0%'],
  ['l1b=30 l1c=-32', { error: '基线径与本次径' }],
  ['l1b=30', { error: '基线径与本次径' }],
]);
