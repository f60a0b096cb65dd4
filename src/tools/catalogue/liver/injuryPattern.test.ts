import { testing } from '#/tools/kit/testing';
import { INJURY_PATTERN } from './injuryPattern';

const { cases } = testing(INJURY_PATTERN);

cases('r_factor', [
  ['alt=200 alt_uln=40 alp=120 alp_uln=120', '5.00', 'high'],
  ['alt=120 alt_uln=40 alp=120 alp_uln=120', '3.00', 'info'],
  ['alt=160 alt_uln=40 alp=240 alp_uln=120', '2.00', 'warn'],
  ['alt=160 alp=240', { error: 'Enter ALT' }],
]);
