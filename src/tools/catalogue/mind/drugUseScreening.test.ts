/*
 * Checks the crafft and dast10 scores, levels and error text of the DRUG_USE_SCREENING list, using
 * the same answer patterns for both gate states.
 */
import { testing } from '#/tools/kit/testing';
import { DRUG_USE_SCREENING } from './drugUseScreening';

const { cases } = testing(DRUG_USE_SCREENING);

cases('crafft', [
  ['*=0', '0', 'ok', 'any use：No'],
  ['*=1 alcohol=0 marijuana=0 other=0', '1', 'warn'],
  ['*=0 alcohol=1 relax=1 alone=1', '2', 'high'],
  ['*=0 trouble=', { error: 'Answer Part A' }],
]);

// The reversed third question scores 1 by itself.
cases('dast10', [
  ['*=0', '0', 'ok'],
  ['*=0 q3=1', '1', 'warn'],
]);
