/*
 * Checks the predicted flow for both sexes, the zones, the age notice and the refusal of a height
 * in metres.
 */
import { testing } from '#/tools/kit/testing';
import { PEAK_FLOW } from './peakFlow';

const { cases } = testing(PEAK_FLOW);

cases('pefr_pred', [
  ['sex=M age=40 ht=170 meas=0', '629', 'info'],
  ['sex=F age=40 ht=160', '478', 'info'],
  ['sex=M age=40 ht=170 meas=450', '72', 'warn', '黄区'],
  ['sex=M age=40 ht=170 meas=501', '80', 'warn'],
  ['sex=M age=86 ht=170 meas=100', '21', 'high', '适用范围'],
  ['sex=M age=40 ht=1.7 meas=200', { error: '请填写性别、年龄与身高' }],
]);
