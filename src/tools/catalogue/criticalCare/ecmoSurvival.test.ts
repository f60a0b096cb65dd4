/*
 * Checks the three survival estimates for extracorporeal support at their class limits, with
 * worked values for the logistic model.
 */
import { testing } from '#/tools/kit/testing';
import { ECMO_SURVIVAL } from './ecmoSurvival';

const { cases } = testing(ECMO_SURVIVAL);

// A temperature of 40 must fail, because the upper limit is exclusive.
cases('hope', [
  ['*=0 age=45 k=4.5 cpr=60 temp=24', '87.7', 'ok', '1.965'],
  ['*=1 age=30 k=6 cpr=120 temp=20', '11.1', 'warn', '-2.082'],
  ['*=1 age=60 k=8 cpr=150 temp=22', '2.0', 'high'],
  ['*=0 age=45 k=4.5 cpr=60 temp=40', { error: 'physiologic ranges' }],
  ['age=45 k=4.5 cpr=60 temp=24', { error: 'Enter age, sex' }],
]);

cases('resp', [
  ['*=0 vent=3 dx=3b', '6', 'ok', 'Class I —'],
  ['*=0 dx=3t', '3', 'ok', 'Class II —'],
  ['*=0 ino=-1', '-1', 'warn', 'Class III'],
  ['*=0 age=-3 imm=-2', '-5', 'warn', 'Class IV'],
  ['*=0 age=-3 inf=-3', '-6', 'high'],
  ['*=0 dx=', { error: 'Answer all RESP items.' }],
]);

// The zero-point answers alone give −6, so weight 1 gives −5, the top of class IV, and intubation
// −4 gives −10, the top of class V.
cases('save', [
  ['*=0 age=7 wt=2 dbp=3', '6', 'ok', 'Class I ('],
  ['*=0 age=7', '1', 'ok', 'Class II ('],
  ['*=0 age=4 wt=2', '0', 'warn', 'Class III'],
  ['*=0 wt=1', '-5', 'warn', 'Class IV'],
  ['*=0 intub=-4', '-10', 'high', 'Class V', '暂不显示'],
  ['*=0 cns=', { error: 'Answer all SAVE items.' }],
]);
