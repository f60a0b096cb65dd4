/*
 * Checks the four activity scores at their band limits and where a single item changes the outcome
 * of a low total.
 */
import { testing } from '#/tools/kit/testing';
import { INFLAMMATORY_BOWEL_ACTIVITY } from './inflammatoryBowelActivity';

const { cases } = testing(INFLAMMATORY_BOWEL_ACTIVITY);

// The last row still lacks a stool answer, because 0 is not one of the codes of that question.
cases('truelove_witts', [
  ['*=0 stool=lt4 blood=1', '轻度', 'ok'],
  ['*=0 stool=lt4 esr=1', '中度', 'warn'],
  ['*=0 stool=ge6 blood=1', '中度', 'warn'],
  ['*=0 stool=ge6 fever=1', '中度', 'warn'],
  ['*=0 stool=ge6 blood=1 hr=1', '重度', 'high', '1 / 4'],
  ['*=0', { error: '请完成各项' }],
]);

cases('pmayo', [
  ['*=1 blood=0', 2, 'ok'],
  ['*=1', 3, 'info'],
  ['*=2 pga=1', 5, 'warn'],
  ['*=2 pga=3', 7, 'high'],
  ['*=0 blood=2', 2, 'info', '未达缓解'],
]);

// Negative stools add nothing in the first row: 3 findings at 1 plus 1 complication make 4.
cases('hbi', [
  ['*=1 stool=-1 comp=1', 4, 'ok'],
  ['*=0 stool=2.5 comp=1.5', 5, 'info'],
  ['*=3 stool=7 comp=0', 16, 'warn'],
  ['*=3 stool=7 comp=1', 17, 'high'],
  ['*=3 comp=1', { error: '请完整填写各项' }],
]);

cases('mayo_uc', [
  ['*=0 stool=1 endo=1', '2', 'ok', '1/9'],
  ['*=0 bleed=2', '2', 'info'],
  ['*=1 stool=3', '6', 'warn'],
  ['*=3 pga=2', '11', 'high', '8/9'],
]);
