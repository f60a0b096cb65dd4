/*
 * Runs answer patterns through the DRUG_USE tools and compares score, level and optional text, or
 * the error.
 */
import { testing } from '#/tools/kit/testing';
import { DRUG_USE } from './drugUse';

/**
 * The binding gives cases that look tools up by key in this list.
 */
const { cases } = testing(DRUG_USE);

// Part A answers open the gate but add no points: alcohol, relax and alone give 2, not 3.
cases('crafft', [
  ['*=0', '0', 'ok', 'any use：No'],
  ['*=1 alcohol=0 marijuana=0 other=0', '1', 'warn'],
  ['*=0 alcohol=1 relax=1 alone=1', '2', 'high'],
  ['*=0 trouble=', { error: 'Answer Part A' }],
]);

// Answering q3 with 1 means "cannot stop", so it scores although the other nine stay at 0.
cases('dast10', [
  ['*=0', '0', 'ok'],
  ['*=0 q3=1', '1', 'warn'],
]);

// A wildcard reaches just the questions offering that value: *=4 fits seven (28 points), and *=5
// lifts the other four to 48. Goose has no 1, so *=1 leaves it blank and errors.
cases('cows', [
  ['*=0 pulse=4', 4, 'ok'],
  ['*=0 goose=5', 5, 'info'],
  ['*=1 goose=3', 13, 'warn'],
  ['*=0 *=4', 28, 'high', '：中重度'],
  ['*=4 *=5', 48, 'high', '：重度'],
  ['*=1', { error: '请完成全部 11 项' }],
]);
