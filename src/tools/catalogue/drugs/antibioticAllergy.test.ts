import { testing } from '#/tools/kit/testing';
import { ANTIBIOTIC_ALLERGY } from './antibioticAllergy';

const { cases } = testing(ANTIBIOTIC_ALLERGY);

cases('pen_fast', [
  ['*=0 five_y=2', '2', 'ok', 'DOC pathways', '绝不可在专科路径之外激发'],
  ['*=0 anaph=2', '2', 'warn', /不直接口服激发.*\nCutoff/],
  ['*=0 five_y=2 tx=1', '3', 'warn'],
]);

cases('sulf_fast', [
  ['*=0 five_y=2', '2', 'ok'],
  ['*=0 anaph=2', '2', 'warn', /不直接口服激发.*\nCutoff/],
  ['*=0 anaph=2 tx=1', '3', 'warn'],
  ['tx=1', { error: 'SULF-FAST' }],
]);
