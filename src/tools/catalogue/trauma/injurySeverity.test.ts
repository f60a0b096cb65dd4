/*
 * Pins the ISS at 16 and above 25, the fixed 75 for a grade 6, and the error for a partly filled
 * form.
 */
import { testing } from '#/tools/kit/testing';
import { INJURY_SEVERITY } from './injurySeverity';

const { cases } = testing(INJURY_SEVERITY);

cases('iss', [
  ['*=0 head=2 ext=2', '8', 'ok'],
  ['*=0 face=1 chest=4 abd=3', '26', 'high', '4²+3²+1²'],
  ['*=0 abd=4', '16', 'warn'],
  ['*=3', '27', 'high'],
  ['*=0 extn=6', '75', 'high', 'ISS 记 75'],
  ['head=6', { error: '六个解剖区' }],
]);
