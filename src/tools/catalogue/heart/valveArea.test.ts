import { testing } from '#/tools/kit/testing';
import { VALVE_AREA } from './valveArea';

const { cases } = testing(VALVE_AREA);

cases('ava', [
  ['co=5 dp=64', '0.63', 'high'],
  ['mode=hakki co=5 dp=25', '1.00', 'warn'],
  ['co=6 dp=16', '1.50', 'warn'],
  ['co=6 dp=9', '2.00', 'ok', 'technique-dependent'],
  ['mode=cont dlvot=2 vti_lvot=20 vti_ao=80', '0.79', 'high', 'CSA_LVOT：3.14 cm²', 'DI (VTI ratio)：0.25'],
  ['dlvot=2 vti_lvot=20 vti_ao=80', { error: 'Enter CO' }],
  ['mode=cont co=5 dp=64', { error: 'Enter LVOT' }],
]);

cases('mva', [
  ['pht=220', '1.00', 'warn'],
  ['pht=221', '1.00', 'high'],
  ['pht=110 mva_plan=1.8', '2.00', 'ok', 'Planimetry MVA：1.80 cm²'],
  ['pht=0 mva_plan=1.8', { error: 'Enter pressure half-time' }],
]);
