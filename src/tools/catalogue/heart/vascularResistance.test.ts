import { testing } from '#/tools/kit/testing';
import { VASCULAR_RESISTANCE } from './vascularResistance';

const { cases } = testing(VASCULAR_RESISTANCE);

cases('svr', [
  ['map=75 cvp=8 co=5', 1072, 'ok'],
  ['map=80 cvp=5 co=5', 1200, 'ok'],
  ['map=65 cvp=5 co=6.003', 800, 'warn', '偏低'],
  ['map=55 cvp=5 co=4.5', 889, 'warn', '阻力正常不排除休克'],
  ['map=55 cvp=5 co=2', 2000, 'warn', /注意：成人 MAP <65 mmHg：立即评估灌注\n判读：偏高/],
  ['map=55 cvp=5 co=8', 500, 'warn', /注意：成人 MAP <65 mmHg：立即评估灌注\n判读：偏低/],
  ['map=65 cvp=5 co=5', 960, 'ok', '判读：正常'],
  ['map=75 cvp=8 co=0', { error: 'CO>0' }],
  ['map=8 cvp=75 co=5', { error: '请填写 MAP' }],
]);

cases('pvr', [
  ['mpap=35 pawp=12 co=5', '4.60', 'warn', '：368', '23.0 mmHg'],
  ['mpap=22 pawp=12 co=5', '2.00', 'ok', 'PVR ≤2 WU。'],
  ['mpap=11 pawp=12 co=5', { error: '应 ≥ PAWP' }],
]);

cases('svri', [
  ['map=83 cvp=8 ci=4', '1500', 'ok'],
  ['map=65 cvp=10 ci=4', '1100', 'high'],
  ['map=55 cvp=5 ci=2.2', '1818', 'warn', '阻力正常不排除休克'],
  ['map=55 cvp=5 ci=4', '1000', 'high', '注意：成人 MAP <65 mmHg：立即评估灌注'],
  ['map=65 cvp=5 ci=2.5', '1920', 'ok'],
  ['map=98 cvp=8 ci=2.9', '2483', 'warn'],
  ['map=8 cvp=8 ci=3', { error: 'greater than CVP' }],
]);

cases('pvri', [
  ['mpap=19.5 pawp=12 ci=2.5', '240', 'high', '3.00 WU·m²'],
  ['mpap=17 pawp=12 ci=2.5', '160', 'warn'],
  ['mpap=16 pawp=12 ci=2.5', '128', 'ok'],
  ['mpap=11 pawp=12 ci=2.5', { error: 'should be ≥' }],
]);
