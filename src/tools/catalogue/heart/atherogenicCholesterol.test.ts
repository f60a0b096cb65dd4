/*
 * Checks the six cholesterol tools mainly at their limits: both sides of band edges, the highest
 * triglycerides accepted, negative results and wrong units.
 */
import { testing } from '#/tools/kit/testing';
import { ATHEROGENIC_CHOLESTEROL } from './atherogenicCholesterol';

const { cases } = testing(ATHEROGENIC_CHOLESTEROL);

// TG 49 and 50 fall in different factor rows, while non-HDL 220 and 160 sit exactly on column
// edges.
cases('martin_hopkins', [
  ['tc=160 hdl=35 tg=350', '82.8', 'ok', 'factor：8.3'],
  ['tc=200 hdl=45 tg=180', '125.0', 'info', '119.0 mg/dL'],
  ['tc=280 hdl=60 tg=49', '204.2', 'high', 'factor：3.1'],
  ['tc=220 hdl=60 tg=50', '146.1', 'warn', 'factor：3.6'],
  ['tc=300 hdl=30 tg=1500', '46.1', 'ok', 'Caution：The estimate is unreliable'],
  ['tc=120 hdl=30 tg=1190', '-10.0', 'warn', 'measure LDL-C directly'],
  ['tc=200 hdl=45 tg=4000', { error: 'TG out of' }],
  ['tc=45 hdl=45 tg=100', { error: '必须小于' }],
]);

// 205.2 − 45.2 checks that decimal input still reaches the band starting at 160.
cases('non_hdl', [
  ['tc=200 hdl=45', '155.0', 'info', '4.01'],
  ['tc=170 hdl=45', '125.0', 'ok'],
  ['tc=205.2 hdl=45.2', '160.0', 'warn'],
  ['tc=265 hdl=45', '220.0', 'high'],
  ['tc=40 hdl=45', { error: '必须小于' }],
]);

// TG 4.5 is accepted and 4.51 refused. The 3.4 and 4.9 cases land exactly on band edges.
cases('ldl_calc', [
  ['tc=5.2 hdl=1.3 tg=4.5', 1.85, 'ok'],
  ['tc=5.2 hdl=1.3 tg=1.5', 3.22, 'info', '3.9 mmol/L'],
  ['tc=5.6 hdl=1.2 tg=2.2', 3.4, 'warn'],
  ['tc=7.1 hdl=1.2 tg=2.2', 4.9, 'high'],
  ['tc=5.2 hdl=1.3 tg=4.51', { error: '公式不可靠' }],
  ['tc=2.5 hdl=1.3 tg=4', { error: 'LDL-C 为负' }],
]);

// With HDL equal to TC and TG too high, the HDL message must win.
cases('friedewald', [
  ['tc=5.2 hdl=1.3 tg=1.5 unit=mmol', '3.22', 'info', '所用单位：mmol/L'],
  ['tc=200 hdl=50 tg=400 unit=mgdl', '70', 'info', '所用单位：mg/dL'],
  ['tc=5.2 hdl=1.3 tg=4.51 unit=mmol', { error: '公式不可靠' }],
  ['tc=5 hdl=5 tg=9 unit=mmol', { error: 'HDL-C 应低于总胆固醇' }],
  ['tc=3 hdl=1.5 tg=4.4 unit=mmol', { error: 'LDL-C 为负' }],
  ['tc=5.2 hdl=1.3 tg=1.5', { error: '并选择单位' }],
]);

// The mmol/L entries must fail instead of giving a plausible number.
cases('sampson', [
  ['tc=200 hdl=50 tg=180', '118.4', 'info', 'non-HDL：150.0', 'Friedewald：114.0'],
  ['tc=200 hdl=50 tg=801', '40.2', 'warn', 'Friedewald：—'],
  ['tc=5.2 hdl=1.3 tg=2', { error: 'LDL-C 为负：请核对单位' }],
  ['tc=50 hdl=50 tg=100', { error: '应小于' }],
]);

// A remnant of 0.75 counts as 0.8 and warns, 0.74 does not, and an exact zero must not be called
// negative.
cases('remnant_chol', [
  ['tc=200 hdl=45 ldl=120', '35.0', 'warn', 'higher remnant'],
  ['tc=200 hdl=45 ldl=126', '29.0', 'ok'],
  ['tc=6.5 hdl=0.9 ldl=3.4', '2.2', 'warn', '残余胆固醇升高'],
  ['tc=4.85 hdl=1.1 ldl=3', '0.8', 'warn'],
  ['tc=4.84 hdl=1.1 ldl=3', '0.7', 'ok'],
  ['tc=4.1 hdl=1.1 ldl=3', '0.0', 'ok'],
  ['tc=200 hdl=50 ldl=160', '-10.0', 'warn', 'Negative'],
]);
