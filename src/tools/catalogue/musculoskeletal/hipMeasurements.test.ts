/*
 * Feeds typed inputs to the hip tools and compares the headline value, level and text fragments,
 * or the error shown.
 */
import { testing } from '#/tools/kit/testing';
import { HIP_MEASUREMENTS } from './hipMeasurements';

const { cases } = testing(HIP_MEASUREMENTS);

cases('hip_fai_dysplasia', [
  ['lcea=18 alpha=62', '18', 'high', '18°（髋臼发育不良）；α 角 62°'],
  ['lcea=39.9 tonnis=10', '39.9', 'ok'],
]);

// The rows sit on the edges of the grading, such as 54.9° at 6 weeks, and the last three check
// that a missing deciding input is asked for.
cases('graf_hip_us', [
  ['alpha=62', 'Ia', 'ok', 'β：62°\n'],
  ['alpha=60 beta=58', 'Ib', 'ok'],
  ['alpha=56 beta=70 wk=8', 'IIa+', 'info', '56° / 70°，8 周', 'Graf IIa+ 型：生理性不成熟'],
  ['alpha=54.9 wk=6', 'IIa−', 'warn'],
  ['alpha=53 wk=4', 'IIa', 'info'],
  ['alpha=58 wk=12', 'IIb', 'warn'],
  ['alpha=55 wk=17', 'IIb', 'warn'],
  ['alpha=47 beta=77', 'IIc', 'high'],
  ['alpha=43 beta=80', 'D', 'high'],
  ['alpha=40', 'III / IV', 'high'],
  ['alpha=40 lab=down', 'IV', 'high'],
  ['alpha=52', { error: '周龄' }],
  ['alpha=45', { error: 'β 角' }],
  ['beta=70', { error: '请输入 α 角' }],
]);

cases('hip_migration_index', [
  ['A=9 B=20 ag=a2 ai2=28', '45', 'high', '>25°：髋臼发育不良'],
  ['A=6 B=20', '30', 'warn'],
  ['A=6 ag=a1 ai2=28', { error: '至少填写' }],
]);
