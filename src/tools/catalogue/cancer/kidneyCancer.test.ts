import { testing } from '#/tools/kit/testing';
import { KIDNEY_CANCER } from './kidneyCancer';

const { cases } = testing(KIDNEY_CANCER);

cases('renal_nephrometry', [
  ['*=1 r=3 a=a h=0', '6a', 'ok'],
  ['*=2 r=1 a=p h=1', '7ph', 'warn'],
  ['*=3 r=1 a=x h=0', '10x', 'high'],
  ['*=1', { error: 'Select R, E, N' }],
]);

cases('imdc', [
  ['*=0', '0', 'ok'],
  ['*=0 kps=1 plt=1', '2', 'warn'],
  ['*=0 kps=1 plt=1 neut=1', '3', 'high'],
]);
