import { testing } from '#/tools/kit/testing';
import { WATER_CLEARANCE } from './waterClearance';

const { cases } = testing(WATER_CLEARANCE);

cases('efwc', [
  ['vu=100 una=40 uk=30 pna=130', '46.2', 'ok', 'PNa：0.54'],
  ['vu=100 una=80 uk=70 pna=130', '-15.4', 'warn'],
  ['vu=200 una=40 uk=25 pna=130', '100.0', 'info'],
  ['vu=100 uk=30 pna=130', { error: 'Enter urine' }],
]);

cases('ch2o', [
  ['uosm=400 posm=290 v=2 v_unit=lday', '-0.53', 'warn', '1.39 mL/min (from L/day)'],
  ['uosm=290 posm=290 v=1.3 v_unit=lday', '0.00', 'info'],
  ['uosm=145 posm=290 v=2', '1.00', 'ok'],
  ['uosm=400 posm=290', { error: 'Enter Uosm' }],
]);

cases('cosm', [['uosm=400 posm=290 v=1.5', '2.07', 'info', 'CH₂O：-0.57', 'Posm：1.38']]);
