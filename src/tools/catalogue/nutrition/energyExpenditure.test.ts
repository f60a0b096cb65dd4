import { testing } from '#/tools/kit/testing';
import { ENERGY_EXPENDITURE } from './energyExpenditure';

const { cases } = testing(ENERGY_EXPENDITURE);

cases('harris_benedict', [
  ['sex=M wt=70 ht=170 age=40 act=1', '1615', 'info', /^BEE：1615kcal\/日\nBEE：1615/],
  ['sex=F wt=60 ht=160 age=30 act=1.2', '1642', 'info', '活动系数：×1.2', 'BEE：1368'],
  ['sex=M wt=1 ht=1.7 age=90', { error: '请填写性别' }],
  ['wt=70 ht=170 age=40', { error: '请填写性别' }],
]);
