/*
 * Checks that wrist values on a band edge, such as −10°, fall on the intended side.
 */
import { testing } from '#/tools/kit/testing';
import { WRIST_MEASUREMENTS } from './wristMeasurements';

const { cases } = testing(WRIST_MEASUREMENTS);

cases('distal_radius_wrist', [
  ['vt=-12 step=2', '-12', 'high'],
  ['vt=-10', '-10', 'info', '可接受'],
  ['ri=21 rh=11 vt=20 uv=-2 sla=60 slg=3', '21', 'ok'],
]);
