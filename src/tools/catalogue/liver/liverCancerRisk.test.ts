import { testing } from '#/tools/kit/testing';
import { LIVER_CANCER_RISK } from './liverCancerRisk';

const { cases } = testing(LIVER_CANCER_RISK);

cases('reach_b', [
  ['*=0', '0', 'info'],
  ['*=2 age=6 dna=5', '17', 'info'],
  ['*=2', { error: '请完成全部' }],
]);

cases('page_b', [
  ['*=0 plt=9', '9', 'ok'],
  ['*=0 age=10', '10', 'warn'],
  ['age=2 sex=6 plt=9', '17', 'warn'],
  ['*=6', '18', 'high'],
]);
