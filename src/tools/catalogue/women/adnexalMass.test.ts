/*
 * Checks the RMI and ROMA cards at their cut-offs, with their cautions and for incomplete input.
 */
import { testing } from '#/tools/kit/testing';
import { ADNEXAL_MASS } from './adnexalMass';

const { cases } = testing(ADNEXAL_MASS);

// The 12.5 case lands exactly on the limit (4 × 4 × 12.5 = 200) and is high, while 199.6 is
// displayed as 200 but stays below it.
cases('rmi_adnexal', [
  ['features=2 meno=post ca125=35', '315', 'high', 'U=3 × M=3 × CA-125=35 = 315（RMI 1）'],
  ['version=2 features=2 meno=post ca125=12.5', '200', 'high'],
  ['version=2 features=0 meno=pre ca125=100', '100', 'info'],
  ['version=1 features=0 meno=post ca125=900', '0', 'warn', '不反映 CA-125'],
  ['features=1 meno=pre ca125=199.6', '200', 'info', 'RMI <200'],
  ['version=1', { error: '请填写 CA-125' }],
  ['ca125=35 features=1', { error: '绝经状态' }],
]);

cases('roma_index', [
  ['he4=70 ca125=35 meno=pre', '15.9%', 'high', '≥ 截断 13.1%'],
  ['he4=70 ca125=35 meno=post platform=roche', '25.6%', 'info', '< 截断 29.9%'],
  ['he4=40 ca125=900 meno=pre', '5.8%', 'warn', '注意：CA-125 明显升高'],
  ['he4=70', { error: '请填写 HE4' }],
  ['he4=0 ca125=35', { error: '须为正值' }],
  ['he4=70 ca125=35', { error: '请选择绝经状态' }],
]);
