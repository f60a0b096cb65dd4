/*
 * Checks the delivery tools and lactate clearance by key, with values, levels, parts of the text
 * and errors.
 */
import { testing } from '#/tools/kit/testing';
import { OXYGEN_TRANSPORT } from './oxygenTransport';

const { cases } = testing(OXYGEN_TRANSPORT);

// A bsa of 1.2 turns the same output of 5.13 into an index of 4.27, hence 'info'. With a bsa of 0
// the output alone sets the level.
cases('fick_co', [
  ['vo2=250 hb=130 sao2=98 svo2=70 bsa=1.7', 5.13, 'ok', '48.8 mL/L', '3.01 L/min/m²'],
  ['vo2=250 hb=130 sao2=98 svo2=70 bsa=1.2', 5.13, 'info'],
  ['vo2=190 hb=130 sao2=98 svo2=70 bsa=0', 3.9, 'warn'],
  ['vo2=200 hb=130 sao2=96 svo2=45 bsa=1.7', 2.25, 'warn', '1.32 L/min/m²'],
  ['vo2=250 hb=130 sao2=70 svo2=70', { error: '应大于' }],
]);

cases('cao2', [
  ['hb=130 sao2=98 pao2=95', 17.4, 'ok', '结合氧：17.1', '溶解氧：0.29'],
  ['hb=119 sao2=98 pao2=95', 15.9, 'warn'],
  ['hb=130 sao2=98', { error: '请填写 Hb' }],
]);

cases('do2', [
  ['co=5 hb=130 sao2=98 pao2=95', 868, 'ok', '17.4 mL/dL'],
  ['co=5 hb=130 sao2=98', 854, 'ok'],
  ['co=5 hb=100 sao2=100', 670, 'warn'],
  ['co=4 hb=100 sao2=100', 536, 'high'],
  ['co=0 hb=100 sao2=100', { error: '请填写 CO' }],
]);

// The first case needs denoising, as (3 − 2.7) / 3 falls just short of 10% in floating point. In
// the second, 25% would be 'ok' without the caution.
cases('lactate_clearance', [
  ['init=3 rep=2.7', 10, 'ok'],
  ['init=12 rep=9', 25, 'warn', '注意：复查乳酸仍 ≥4 mmol/L'],
  ['init=4 rep=4', 0, 'warn'],
  ['init=4 rep=4.5', -12, 'high'],
  ['init=0 rep=1', { error: '请填写初始' }],
  ['init=4 rep=-1', { error: '请填写初始' }],
]);

cases('do2i', [
  ['ci=2.5 cao2=16', '400', 'ok'],
  ['ci=2.2 cao2=18', '396', 'high'],
  ['ci=3.3 cao2=20', '660', 'warn'],
  ['mode=hb ci=3 hb=10 sao2=100 pao2=100', '411', 'ok', '13.71 mL/dL'],
  ['mode=hb hb=10 sao2=100', { error: 'cardiac index' }],
]);
