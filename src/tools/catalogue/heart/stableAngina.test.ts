/*
 * Checks the numeral and level for three classes, and that an empty choice is refused.
 */
import { testing } from '#/tools/kit/testing';
import { STABLE_ANGINA } from './stableAngina';

const { cases } = testing(STABLE_ANGINA);

cases('ccs_angina', [
  ['cls=1', 'I', 'ok'],
  ['cls=3', 'III', 'warn', 'Marked'],
  ['cls=4', 'IV', 'high'],
  ['cls=', { error: '请选择 CCS' }],
]);
