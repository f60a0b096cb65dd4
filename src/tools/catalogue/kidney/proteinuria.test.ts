/*
 * Checks the three urine ratio calculators around their band limits.
 */
import { testing } from '#/tools/kit/testing';
import { PROTEINURIA } from './proteinuria';

const { cases } = testing(PROTEINURIA);

// The pattern wants the interpretation straight after the band line, so it fails if a hint appears
// between them.
cases('upcr', [
  ['prot=2 cr=100', 0.02, 'ok', '若化验单为 g/L，请 × 100 后重填'],
  ['prot=14.9 cr=100', 0.15, 'ok', /正常范围\n随机/],
  ['prot=15 cr=100', 0.15, 'info'],
  ['prot=50 cr=100', 0.5, 'warn'],
  ['prot=350 cr=100', 3.5, 'high'],
  ['prot=350 cr=0', { error: '请填写尿蛋白' }],
]);

cases('urine_pcr', [
  ['uprot=350 ucr=100', '3.50', 'high', 'Cr：3500'],
  ['uprot=50 ucr=100', '0.50', 'warn'],
  ['uprot=15 ucr=100', '0.15', 'info'],
  ['uprot=3.9 ucr=100', '0.04', 'ok', '若化验单为 g/L，请 × 100 后重填'],
  ['uprot=15 ucr=0', { error: '请输入' }],
]);

// 2.99 gives 29.9, which shows as 30 but stays in the lower band.
cases('uacr', [
  ['ualb=2.99 ucr=100', '30', 'ok'],
  ['ualb=3 ucr=100', '30', 'warn', 'mmol：3.4'],
  ['ualb=30 ucr=100', '300', 'high'],
  ['ucr=100', { error: 'Enter urine' }],
]);
