/*
 * Checks the platelet-related scores at their band limits, including answers left blank: isth_dic
 * and fourts must return an error, while plasmic must still give a total.
 */
import { testing } from '#/tools/kit/testing';
import { PLATELET_CONSUMPTION } from './plateletConsumption';

const { cases } = testing(PLATELET_CONSUMPTION);

// Platelets of 50 and 100 both earn one point and 49 earns two; fibrinogen of exactly 1 earns a
// point and 1.1 none.
cases('isth_dic', [
  ['*=0 plt=150 fib=3', 0, 'warn'],
  ['plt=100 fib_marker=2 pt=0 fib=1', 4, 'warn', '未达显性 DIC'],
  ['plt=50 fib_marker=3 pt=1 fib=1.1', 5, 'high', '血小板得分：1'],
  ['plt=49 fib_marker=3 pt=2 fib=0.5', 8, 'high', '符合显性 DIC'],
  ['plt=49 fib_marker=3 fib=0.5', { error: '请完整填写 4 项' }],
]);

cases('fourts', [
  ['*=1 t3=0', 3, 'ok'],
  ['*=1', 4, 'warn'],
  ['*=2 t3=0', 6, 'high'],
  ['t1=2 t2=1 t3=0 t4=1', 4, 'warn'],
  ['*=2 t3=', { error: '请完成 4 项选择' }],
]);

cases('plasmic', [
  ['*=1', 7, 'high'],
  ['*=1 cancer=0', 6, 'high'],
  ['*=1 cancer= transplant=', 5, 'warn'],
  ['*=1 mcv=0 inr=0 cr=0', 4, 'ok'],
]);

cases('jaam_dic', [
  ['*=0 plt=3', '3', 'ok'],
  ['*=1', '4', 'high', 'Meets JAAM DIC'],
  ['sirs=1', '1', 'ok'],
]);

cases('sic', [
  ['*=1', '3', 'ok'],
  ['*=1 inr=2', '4', 'warn', 'four SOFA items'],
]);
