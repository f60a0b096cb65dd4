/*
 * Pins the lipid ratio tools near their band limits, including unit conversion and refused input.
 */
import { testing } from '#/tools/kit/testing';
import { LIPID_INDICES } from './lipidIndices';

const { cases } = testing(LIPID_INDICES);

// TC 4.46 over HDL 1 is shown as 4.5 yet stays ok, because the level is taken before rounding.
cases('castelli', [
  ['tc=5.4 ldl=3 hdl=1.2', 4.5, 'warn', 'HDL)：2.5'],
  ['tc=4.46 ldl=3 hdl=1', 4.5, 'ok'],
  ['tc=5 ldl=3 hdl=0', { error: 'HDL>0' }],
]);

cases('tg_hdl', [
  ['tg=1.285 hdl=1', 0.11, 'ok'],
  ['tg=1.6 hdl=1', 0.2, 'warn', '比)：1.6'],
  ['tg=2 hdl=1', 0.3, 'high'],
  ['tg=0 hdl=1', { error: '均>0' }],
]);

cases('aip', [
  ['unit=mg tg=150 hdl=40', '0.214', 'high', '1.69 / 1.03'],
  ['tg=1.62 hdl=1', '0.210', 'warn'],
  ['tg=1 hdl=1', '0.000', 'ok'],
  ['tg=1', { error: 'Enter TG' }],
]);
