/*
 * Runs both MRI calculators on short input strings and checks the value, the level and text
 * fragments, or the error. Many inputs sit on a threshold, such as 0.61 against 0.62 for the
 * brain.
 */
import { testing } from '#/tools/kit/testing';
import { QUANTITATIVE_MRI } from './quantitativeMri';

const { cases } = testing(QUANTITATIVE_MRI);

// The last case has the b-values in reverse: the signal rises from 300 to 400, so no ADC comes
// out.
cases('adc_calc', [
  ['s1=820 b2=800 s2=310 ref=2', '1.216', 'info', '1216 µm²/s（ln(S0/S800)/(800−0)）', 'rADC：0.61'],
  ['adc=0.85 s1=820 b2=800 s2=310 organ=prostate', '0.850', 'warn', '直接录入', '可疑区间'],
  ['adc=0.9 organ=prostate', '0.900', 'ok'],
  ['adc=1.3 organ=breast', '1.300', 'ok'],
  ['adc=0.61 organ=brain', '0.610', 'high'],
  ['adc=0.62 organ=brain', '0.620', 'info'],
  ['s1=300 b1=800 b2=50 s2=400', { error: '两个 b 值' }],
]);

cases('t2_relaxometry', [
  ['te1=1.2 te2=4.8 s1=900 s2=420 tissue=liver', '5.6', 'info', '4.72 ms', '211.7 s⁻¹'],
  ['te1=1.2 te2=4.8 s1=900 s2=420 tissue=liver field=3', '2.9', 'info', '约减半'],
  ['t2=1.5 tissue=liver', '17.1', 'high'],
  ['t2=8 tissue=heart field=3', '8.0', 'warn', '16.0 ms — 10–20'],
  ['t2=20 tissue=heart', '20.0', 'warn'],
  ['t2=9.9 tissue=heart', '9.9', 'high'],
  ['t2=45', '45.0', 'info', '参考：'],
  ['te2=4.8 s1=900 s2=420', { error: '两个回波' }],
]);
