/*
 * Checks both shoulder tools: headline value, level, extra lines and the error when no item has a
 * value.
 */
import { testing } from '#/tools/kit/testing';
import { SHOULDER_MEASUREMENTS } from './shoulderMeasurements';

const { cases } = testing(SHOULDER_MEASUREMENTS);

cases('shoulder_rc_measures', [
  ['ahi=8 big=3 ga=32 gh=48', '8', 'warn', '0.67', 'Bigliani：'],
  ['ahi=6 csa=36', '6', 'high'],
  ['big=3', { error: '至少填写' }],
]);

// With D=26 and dd=4 the track is 17.58 mm, so HSI 17.58 and 7.58 sit exactly on the 0 and 10 mm
// limits.
cases('glenoid_bone_loss', [
  ['D=26 dd=4 hsi=15', '15.4', 'warn', '0.83 × 26 − 4 = 17.6 mm', 'On-track', '2.6 mm（<10'],
  ['D=26 dd=4 hsi=20', '15.4', 'high', 'Off-track（HSI 20 > 17.6 mm）', '-2.4 mm\n'],
  ['D=26 dd=4 hsi=17.58', '15.4', 'warn', 'DTD：0.0 mm（<10'],
  ['D=26 dd=4 hsi=7.58', '15.4', 'warn', 'DTD：10.0 mm\n'],
  ['D=26 dd=2 hsi=24', '7.7', 'high', '复发风险高。阈值'],
  ['D=4 dd=26', { error: '至少填写' }],
]);
