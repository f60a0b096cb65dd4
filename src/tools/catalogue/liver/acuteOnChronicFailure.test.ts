/*
 * Pins the values, levels and error texts of the three CLIF tools, including scores that sit
 * exactly on a band limit.
 */
import { testing } from '#/tools/kit/testing';
import { ACUTE_ON_CHRONIC_FAILURE } from './acuteOnChronicFailure';

const { cases } = testing(ACUTE_ON_CHRONIC_FAILURE);

// `*=1` grades each organ 1 and later pairs override it, so `*=1 kidney=2` sums to 5 + 2 = 7.
cases('clif_of', [
  ['*=1', '6', 'ok', 'Grade-3 organs：0'],
  ['*=1 kidney=2', '7', 'warn', 'already counts as kidney failure'],
  ['*=1 circ=2', '7', 'warn', '平均动脉压 <70 mmHg：先复苏'],
  ['*=1 liver=3', '8', 'warn'],
  ['*=1 liver=3 coag=3', '10', 'high'],
  ['*=1 resp=', { error: 'Select all six' }],
]);

// The rows with 100.0 and 0.0 exercise the clamp: without it they would give about 100.05 and
// −4.2.
cases('clif_c_aclf', [
  ['*=1 age=55 wbc=12', '37.5', 'info', '6 (6–18)', '55 y / 12.0'],
  ['*=2 liver=3 circ=3 age=47 wbc=1', '45.0', 'warn'],
  ['*=3 age=64 wbc=1', '65.0', 'high', 'Cue：≥65'],
  ['*=3 age=90 wbc=50', '100.0', 'high', '≥70'],
  ['*=1 age=1 wbc=0.5', '0.0', 'info'],
  ['*=1 liver=3 coag=3 age=40 wbc=6', '40.3', 'info'],
  ['*=1 resp= age=55 wbc=12', { error: 'all six' }],
]);

// Age 61.2 gives about 45.02, which shows as 45 but must already be `warn`.
cases('clif_c_ad', [
  ['age=58 cr=1.2 inr=1.5 wbc=8.5 na=135', '57', 'warn'],
  ['age=60 cr=1 inr=1 wbc=5 na=140', '42', 'ok'],
  ['age=61.2 cr=1 inr=1 wbc=5 na=135', '45', 'warn'],
  ['age=58 cr=1.2 inr=1.5 wbc=8.5 na=125', '62', 'high'],
  ['age=121 cr=1 inr=1 wbc=5 na=140', { error: 'Enter age' }],
]);
