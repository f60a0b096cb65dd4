/*
 * Checks the energy calculators by sex, activity factor and age band, and checks that missing
 * answers are refused.
 */
import { testing } from '#/tools/kit/testing';
import { ENERGY_EXPENDITURE } from './energyExpenditure';

const { cases } = testing(ENERGY_EXPENDITURE);

// The third row has a height typed in metres, which makes the sum negative.
cases('harris_benedict', [
  ['sex=M wt=70 ht=170 age=40 act=1', '1615', 'info', /^BEE：1615kcal\/日\nBEE：1615/],
  ['sex=F wt=60 ht=160 age=30 act=1.2', '1642', 'info', '活动系数：×1.2', 'BEE：1368'],
  ['sex=M wt=1 ht=1.7 age=90', { error: '请填写性别' }],
  ['wt=70 ht=170 age=40', { error: '请填写性别' }],
]);

// 1542.5 × 1.2 is 1851, whereas the displayed 1543 would give 1852, so the first row proves that
// the unrounded value is multiplied.
cases('mifflin', [
  ['sex=m wt=70 ht=170 age=45 af=1.2', '1543', 'info', '1851 kcal/d'],
  ['sex=f wt=70 ht=170 age=45', '1377', 'info', 'applied)：1377 kcal/d'],
  ['wt=70 ht=170 age=45', { error: '请输入性别' }],
  ['sex=f wt=40 ht=1.5 age=80', { error: '请输入性别' }],
]);

cases('schofield', [
  ['sex=m ageb=18 wt=70 af=1.2', '1746', 'info', '2095 kcal/d'],
  ['sex=f ageb=30 wt=60', '1333', 'info'],
  ['sex=m ageb=60 wt=70', '1407', 'info'],
  ['sex=m wt=70', { error: '年龄段' }],
]);
