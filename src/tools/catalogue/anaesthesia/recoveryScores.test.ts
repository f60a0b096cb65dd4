/*
 * Checks the recovery tools around their cut-offs, and that a blank Aldrete item lowers the score
 * while a blank Bromage grade is an error.
 */
import { testing } from '#/tools/kit/testing';
import { RECOVERY_SCORES } from './recoveryScores';

const { cases } = testing(RECOVERY_SCORES);

cases('aldrete', [
  ['*=2 circ=1', 9, 'ok'],
  ['*=2 spo2=', 8, 'warn', '需继续观察'],
]);

cases('padss', [
  ['*=2 pain=1', '9', 'ok'],
  ['*=2 pain=0', '8', 'warn'],
]);

cases('bromage', [
  ['grade=1', '1', 'ok', 'Partial block (hips)'],
  ['grade=2', '2', 'warn', 'Almost complete (knees)'],
  ['grade=', { error: 'Select a Bromage grade' }],
]);
