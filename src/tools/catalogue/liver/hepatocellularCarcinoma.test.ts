/*
 * Checks four liver cancer tools: a staging rule and three scores, including how each handles
 * incomplete input.
 */
import { testing } from '#/tools/kit/testing';
import { HEPATOCELLULAR_CARCINOMA } from './hepatocellularCarcinoma';

const { cases } = testing(HEPATOCELLULAR_CARCINOMA);

// The rows pin the precedence: PS 3 or Child C gives D even without tumour burden, and PS 2 gives
// C although burden B alone gives B.
cases('bclc', [
  ['ps=3 child=A burden=0', 'D', 'high'],
  ['ps=0 child=C burden=0', 'D', 'high'],
  ['ps=2 child=A burden=B', 'C', 'high', 'PS 1–2）', 'PS 2, Child-A, burden B'],
  ['ps=0 child=A burden=C', 'C', 'high', 'C 期（进展期）'],
  ['ps=0 child=A burden=B', 'B', 'warn'],
  ['ps=0 child=A burden=A', 'A', 'ok'],
  ['ps=0 child=B burden=0', 'A', 'ok', 'A 期（早期）'],
  ['ps=0 child=A burden=0', '0', 'ok'],
  ['ps=0 child=A', { error: 'Select PS' }],
]);

// Rows two and three display the same −0.63 but differ in level, so the level can't come from the
// displayed value.
cases('galad', [
  ['sex=1 age=62 afp=12 afpl3=5 dcp=20', '1.63', 'warn'],
  ['sex=0 age=64 afp=10 afpl3=0.4 dcp=10', '-0.63', 'ok'],
  ['sex=0 age=64 afp=10 afpl3=0.6 dcp=10', '-0.63', 'warn'],
  ['sex=0 age=64 afp=0 afpl3=0 dcp=10', { error: 'Enter sex' }],
  ['age=64 afp=10 afpl3=0 dcp=10', { error: 'Enter sex' }],
]);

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
