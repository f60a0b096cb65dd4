/*
 * Checks the electrolyte deficits as goal minus current value, with their units and potassium
 * cautions.
 */
import { testing } from '#/tools/kit/testing';
import { ELECTROLYTE_DEFICITS } from './electrolyteDeficits';

const { cases } = testing(ELECTROLYTE_DEFICITS);

// Weight and factor leave the first result at 4 − 2.8 = 1.20. The advice changes between 2.51 and
// 2.5, and a negative deficit is allowed.
cases('potassium_deficit', [
  ['k_now=2.8 k_goal=4 wt=70 factor=0.4', '1.20', 'info'],
  ['k_now=5.5 k_goal=4', '-1.50', 'info'],
  ['k_now=2.7 k_goal=4', '1.30', 'high', '有心电图改变或肌无力等症状才静脉补钾，否则口服'],
  ['k_now=2.51 k_goal=4', '1.49', 'high', '否则口服'],
  ['k_now=2.5 k_goal=4', '1.50', 'high', '中度低钾：心电监护下静脉补钾'],
  ['k_now=2.4 k_goal=4', '1.60', 'high', '重度低钾：心电监护下静脉补钾'],
  ['k_now=6.2 k_goal=4', '-2.20', 'high', '高钾急症'],
  ['k_now=2.8', { error: '当前值与目标值' }],
]);

// Unlike potassium, a goal equal to the current value is an error.
cases('chloride_deficit', [
  ['cl_now=90 cl_goal=100', '10.0', 'info'],
  ['cl_now=100 cl_goal=100', { error: 'should be greater' }],
]);

cases('magnesium_deficit', [['mg_now=1.4 mg_goal=2', '0.60', 'info', '0.60mg/dL']]);

cases('phosphate_deficit', [['unit=mmol po_now=0.4 po_goal=1', '0.60', 'info', '0.60mmol/L']]);
