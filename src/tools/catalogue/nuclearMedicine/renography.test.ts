/*
 * Runs the renal calculators on short input strings and compares the main value, the level and
 * parts of the result text, with rows at the band limits.
 */
import { testing } from '#/tools/kit/testing';
import { RENOGRAPHY } from './renography';

const { cases } = testing(RENOGRAPHY);

cases('nm_renal_split', [
  ['leftCounts=120000 rightCounts=100000', '54.5 / 45.5', 'ok', '9.1 %'],
  ['leftCounts=4 rightCounts=6', '40 / 60', 'warn'],
  ['leftCounts=0 rightCounts=0', { error: '之和' }],
]);

// The first row leaves the mode out, so the right side's residual of 90 % is ignored and the level
// stays ok.
cases('nm_renal_relative', [
  ['earlyL=10000 lateL=3000 earlyR=10 lateR=9', 30, 'ok', /30 %\nnote/],
  ['mode=bi earlyL=10000 lateL=3000 earlyR=9000 lateR=5400', 30, 'warn', 'R：60 %', '52.6 / 47.4 %'],
  ['mode=bi earlyL=10000 lateL=3000', { error: '早期与晚期' }],
]);

cases('nm_diuretic_renogram', [
  ['tHalfMin=9.99', '倾向通畅 (<10 min)', 'ok'],
  ['tHalfMin=20', '不确定 (10–20 min)', 'warn'],
  ['tHalfMin=20.1', '倾向梗阻型 (>20 min)', 'high'],
]);
