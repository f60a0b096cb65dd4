/*
 * Checks the lost volume for every pair of age group and degree, and the three bands of the
 * diarrhoea score.
 */
import { testing } from '#/tools/kit/testing';
import { DEHYDRATION } from './dehydration';

const { cases } = testing(DEHYDRATION);

cases('peds_dehydration', [
  ['grp=inf sev=mild wt=10', 500, 'info'],
  ['grp=inf sev=mod wt=10', 1000, 'warn', '估计脱水：10%'],
  ['grp=inf sev=sev wt=10', 1500, 'high'],
  ['grp=old sev=mild wt=20', 600, 'info'],
  ['grp=old sev=mod wt=20', 1200, 'warn'],
  ['grp=old sev=sev wt=20', 1800, 'high'],
  ['grp=old sev=sev wt=0', { error: '请选择年龄组' }],
]);

// One sign alone is enough to reach each band here.
cases('dhaka', [
  ['*=0 tears=1', '1', 'ok'],
  ['*=0 resp=2', '2', 'warn'],
  ['*=0 skin=4', '4', 'high'],
]);
