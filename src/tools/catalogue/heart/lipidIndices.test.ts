import { testing } from '#/tools/kit/testing';
import { LIPID_INDICES } from './lipidIndices';

const { cases } = testing(LIPID_INDICES);

cases('ldl_calc', [
  ['tc=5.2 hdl=1.3 tg=4.5', 1.85, 'ok'],
  ['tc=5.2 hdl=1.3 tg=1.5', 3.22, 'info', '3.9 mmol/L'],
  ['tc=5.6 hdl=1.2 tg=2.2', 3.4, 'warn'],
  ['tc=7.1 hdl=1.2 tg=2.2', 4.9, 'high'],
  ['tc=5.2 hdl=1.3 tg=4.51', { error: '公式不可靠' }],
  ['tc=2.5 hdl=1.3 tg=4', { error: 'LDL-C 为负' }],
]);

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

cases('friedewald', [
  ['tc=5.2 hdl=1.3 tg=1.5 unit=mmol', '3.22', 'info', '所用单位：mmol/L'],
  ['tc=200 hdl=50 tg=400 unit=mgdl', '70', 'info', '所用单位：mg/dL'],
  ['tc=5.2 hdl=1.3 tg=4.51 unit=mmol', { error: '公式不可靠' }],
  ['tc=5 hdl=5 tg=9 unit=mmol', { error: 'HDL-C 应低于总胆固醇' }],
  ['tc=3 hdl=1.5 tg=4.4 unit=mmol', { error: 'LDL-C 为负' }],
  ['tc=5.2 hdl=1.3 tg=1.5', { error: '并选择单位' }],
]);

cases('sampson', [
  ['tc=200 hdl=50 tg=180', '118.4', 'info', 'non-HDL：150.0', 'Friedewald：114.0'],
  ['tc=200 hdl=50 tg=801', '40.2', 'warn', 'Friedewald：—'],
  ['tc=5.2 hdl=1.3 tg=2', { error: 'mg/dL' }],
  ['tc=50 hdl=50 tg=100', { error: '应小于' }],
]);

cases('aip', [
  ['unit=mg tg=150 hdl=40', '0.214', 'high', '1.69 / 1.03'],
  ['tg=1.62 hdl=1', '0.210', 'warn'],
  ['tg=1 hdl=1', '0.000', 'ok'],
  ['tg=1', { error: 'Enter TG' }],
]);

cases('remnant_chol', [
  ['tc=200 hdl=45 ldl=120', '35.0', 'warn', 'higher remnant'],
  ['tc=45 hdl=10 ldl=5', '30.0', 'ok'],
  ['tc=4.1 hdl=1.1 ldl=3', '0.0', 'ok'],
  ['tc=200 hdl=50 ldl=160', '-10.0', 'warn', 'Negative'],
]);
