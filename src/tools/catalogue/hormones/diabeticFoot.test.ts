/*
 * Checks the Wagner tool at grades 0, 2 and 3, and that a blank grade is refused.
 */
import { testing } from '#/tools/kit/testing';
import { DIABETIC_FOOT } from './diabeticFoot';

const { cases } = testing(DIABETIC_FOOT);

cases('wagner_dfu', [
  ['grade=0', '0', 'ok'],
  ['grade=2', '2', 'warn', 'Deep to structure'],
  ['grade=3', '3', 'high', 'Abscess'],
  ['grade=', { error: 'Select a Wagner grade.' }],
]);
