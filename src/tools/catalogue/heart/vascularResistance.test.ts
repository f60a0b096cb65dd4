import { testing } from '#/tools/kit/testing';
import { VASCULAR_RESISTANCE } from './vascularResistance';

const { cases } = testing(VASCULAR_RESISTANCE);

cases('svr', [
  ['map=75 cvp=8 co=5', 1072, 'ok'],
  ['map=80 cvp=5 co=5', 1200, 'ok'],
  ['map=65 cvp=5 co=6.003', 800, 'warn', '偏低'],
  ['map=75 cvp=8 co=0', { error: 'CO>0' }],
  ['map=8 cvp=75 co=5', { error: '请填写 MAP' }],
]);
