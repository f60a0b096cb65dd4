import { testing } from '#/tools/kit/testing';
import { PROTEINURIA } from './proteinuria';

const { cases } = testing(PROTEINURIA);

cases('upcr', [
  ['prot=14.9 cr=100', 0.15, 'ok'],
  ['prot=15 cr=100', 0.15, 'info'],
  ['prot=50 cr=100', 0.5, 'warn'],
  ['prot=350 cr=100', 3.5, 'high'],
  ['prot=350 cr=0', { error: '请填写尿蛋白' }],
]);
