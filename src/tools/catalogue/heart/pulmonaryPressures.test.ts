/*
 * Checks the pressure formulas on and beside their band limits, and the refusal of missing,
 * reversed or zero pressures.
 */
import { testing } from '#/tools/kit/testing';
import { PULMONARY_PRESSURES } from './pulmonaryPressures';

const { cases } = testing(PULMONARY_PRESSURES);

cases('tpg', [
  ['mpap=35 dpap=12 pawp=14', '21.0', 'info', 'DPG：-2.0 mmHg'],
  ['mpap=35 pawp=14', { error: '请输入' }],
]);

cases('papi', [
  ['pasp=27 padp=18 rap=10', '0.90', 'warn'],
  ['pasp=36.5 padp=18 rap=10', '1.85', 'ok'],
  ['pasp=30 padp=18 rap=20', '0.60', 'high'],
  ['pasp=30 padp=18 rap=0', { error: 'RAP/CVP > 0' }],
]);

cases('mpap', [
  ['pasp=30 padp=15', '20.0', 'ok'],
  ['pasp=30 padp=15.1', '20.1', 'warn'],
  ['pasp=15 padp=30', { error: '应 ≥ PADP' }],
]);

// An RVSP of 34.9 prints as 35 but stays ok, and a chosen shortcut of 3 mmHg replaces the typed
// RAP of 20.
cases('rvsp', [
  ['vmax=3.2 rap=10', '51', 'high', 'gradient：41 mmHg'],
  ['vmax=2.5 rap=10', '35', 'warn'],
  ['vmax=2.5 rap=9.9', '35', 'ok'],
  ['vmax=3.5 rap=20 rap_mode=3', '52', 'high', 'RAP used：3 mmHg'],
  ['vmax=3.5 rap_mode=manual', { error: 'Enter TR' }],
]);
