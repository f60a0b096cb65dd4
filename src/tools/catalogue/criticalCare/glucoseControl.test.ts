/*
 * Checks the unit conversion, the band limits and the unit caution of the ICU glucose tool.
 * Several rows print the same 140 or 180 mg/dL yet expect different levels, because the band
 * depends on the unrounded value and on the population.
 */
import { testing } from '#/tools/kit/testing';
import { GLUCOSE_CONTROL } from './glucoseControl';

const { cases } = testing(GLUCOSE_CONTROL);

// In the 1.7 mmol/L row, the pattern leaves no room for a unit caution between the result and the
// first line.
cases('icu_glucose', [
  ['glucose=3.8 unit=mmol population=general', '68 mg/dL', 'high', '（3.8 mmol/L）'],
  ['glucose=70 unit=mgdl population=general', '70 mg/dL', 'info'],
  ['glucose=7.75 unit=mmol population=general', '140 mg/dL', 'info', '低于目标下限'],
  ['glucose=140 unit=mgdl population=general', '140 mg/dL', 'ok'],
  ['glucose=10 unit=mmol population=general', '180 mg/dL', 'ok'],
  ['glucose=180.1 unit=mgdl population=general', '180 mg/dL', 'warn'],
  ['glucose=10 unit=mmol population=tight', '180 mg/dL', 'warn'],
  ['glucose=179.9 unit=mgdl population=tight', '180 mg/dL', 'info'],
  ['glucose=69 unit=mgdl population=tight', '69 mg/dL', 'high'],
  ['glucose=8 unit=mgdl population=general', '8 mg/dL', 'high', '请先核对所选单位'],
  ['glucose=45 unit=mmol population=general', '810 mg/dL', 'warn', '请先核对所选单位'],
  ['glucose=1.7 unit=mmol population=general', '31 mg/dL', 'high', /^血糖：31 mg\/dL\n血糖：/],
  ['glucose=0', { error: '请填写当前血糖' }],
  ['glucose=10 population=general', { error: '请选择单位' }],
]);
