/*
 * Pins the rounding, the band edges and the input errors of the six bedside calculators.
 */
import { testing } from '#/tools/kit/testing';
import { RESPIRATORY_MECHANICS } from './respiratoryMechanics';

const { cases } = testing(RESPIRATORY_MECHANICS);

// The first two rows both print 15.0 but differ in level: 25.1 − 10.1 counts as exactly 15 and
// stays info, while 15.04 is really above 15 and gives warn.
cases('driving_pressure', [
  ['pplat=25.1 peep=10.1', '15.0', 'info'],
  ['pplat=25.04 peep=10', '15.0', 'warn'],
  ['pplat=24', { error: '请输入' }],
  ['pplat=9 peep=10', { error: '应 ≥ PEEP' }],
]);

cases('static_compliance', [
  ['vt=400 pplat=18 peep=8', '40.0', 'ok'],
  ['vt=400 pplat=28 peep=8', '20.0', 'warn'],
  ['vt=399 pplat=28 peep=8', '19.9', 'high'],
  ['vt=400 pplat=8 peep=8', { error: '必须大于' }],
]);

cases('dynamic_compliance', [
  ['vt=400 pip=18 peep=8', '40.0', 'ok'],
  ['vt=400 pip=28 peep=8', '20.0', 'warn'],
  ['vt=399 pip=28 peep=8', '19.9', 'high'],
  ['vt=400 pip=8 peep=8', { error: 'must be greater' }],
]);

// A flow of 40 is converted to 0.67 L/s, giving 8 ÷ 0.667 = 12.0; exactly 5 stays in L/s, giving
// 50 ÷ 5 = 10.0, which is still ok.
cases('airway_resistance', [
  ['ppeak=28 pplat=20 flow=40', '12.0', 'warn', '0.67 L/s (converted'],
  ['ppeak=70 pplat=20 flow=5', '10.0', 'ok', '5.00 L/s'],
  ['ppeak=31 pplat=20 flow=0.5', '22.0', 'high'],
  ['ppeak=19 pplat=20 flow=1', { error: '应 ≥ Pplat' }],
]);

cases('mechanical_power', [
  ['rr=20 vt=420 ppeak=28 peep=8', '14.8', 'warn', '20.0 cmH₂O', '8.40 L/min'],
  ['rr=20 vt=500 ppeak=30 peep=10', '19.6', 'high'],
  ['rr=10 vt=500 ppeak=20 peep=0', '4.9', 'ok'],
  ['rr=20 vt=420 ppeak=28', { error: 'Enter RR' }],
]);

cases('time_constant', [
  ['raw=10 crs=50', '0.50', 'ok', 'Raw × Crs'],
  ['raw=20 crs=50', '1.00', 'high'],
  ['mode=vt_flow vt=400 pef=0.5', '0.80', 'warn', 'From：VT/PEF'],
  ['mode=vt_flow raw=10 crs=50', { error: 'Enter exhaled' }],
]);
