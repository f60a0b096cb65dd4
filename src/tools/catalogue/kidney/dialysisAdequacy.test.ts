/*
 * Checks the six dialysis calculators with rows of form input and expected output. A row gives the
 * answers as key=value pairs, then the displayed value, the level and further text that must
 * appear, or else part of an error message.
 */
import { testing } from '#/tools/kit/testing';
import { DIALYSIS_ADEQUACY } from './dialysisAdequacy';

const { cases } = testing(DIALYSIS_ADEQUACY);

// In the last row the logarithm would be taken of 0.1 − 0.104, which is negative, so there is no
// dose to show.
cases('kt_v', [
  ['pre=60 post=18 t_hr=4 uf=2.5 w_post=70', '1.42', 'ok', '0.300', '70.0%'],
  ['pre=60 post=18 t_hr=4 uf=0 w_post=70', '1.32', 'warn'],
  ['pre=60 post=24 t_hr=4 uf=2 w_post=70', '1.07', 'high'],
  ['pre=60 post=60 t_hr=4 uf=2 w_post=70', { error: 'should be lower' }],
  ['pre=60 post=18 t_hr=4 uf=-1 w_post=70', { error: 'UF volume' }],
  ['pre=100 post=10 t_hr=13 uf=2.5 w_post=70', { error: 'not computable' }],
]);

cases('urr', [
  ['pre=100 post=35', '65.0', 'ok'],
  ['pre=100 post=45', '55.0', 'warn'],
  ['pre=100 post=45.5', '54.5', 'high'],
  ['pre=18 post=60', { error: 'should be lower' }],
]);

cases('npcr', [
  ['bun=60 spktv=1.4', '0.90', 'ok', '82.2'],
  ['bun=40 spktv=1.2', '0.63', 'high'],
  ['bun=120 spktv=1.4', '1.63', 'warn'],
  ['bun=60', { error: 'Enter pre' }],
]);

// The two errors come from different guards: half an hour makes eKt/V negative, while 14 sessions
// of 24 hours make the weekly divisor negative.
cases('std_ktv', [
  ['spktv=1.4 t_hr=4 freq=3', '2.18', 'warn', 'eKt/V：1.22'],
  ['spktv=1.7 t_hr=4 freq=3', '2.40', 'ok'],
  ['spktv=1.4 t_hr=4 freq=2', '1.44', 'high'],
  ['spktv=1.4 t_hr=0.5 freq=3', { error: 'not positive' }],
  ['spktv=2 t_hr=24 freq=14', { error: 'not computable' }],
]);

cases('uf_rate', [
  ['uf_l=2.8 wt=70 t_hr=4', '10.0', 'ok'],
  ['uf_l=3.64 wt=70 t_hr=4', '13.0', 'warn'],
  ['uf_l=4.2 wt=70 t_hr=4', '15.0', 'high'],
  ['wt=70 t_hr=4', { error: 'Enter UF' }],
]);

cases('kru', [
  ['uurea=200 purea=50 vol=800 t_min=1440', '2.22', 'ok', '24.0 h'],
  ['uurea=50 purea=50 vol=1440 t_min=1440', '1.00', 'warn'],
  ['uurea=50 purea=50 vol=0 t_min=1440', '0.00', 'high'],
  ['uurea=50 purea=50 vol=800', { error: 'Enter urine' }],
]);
