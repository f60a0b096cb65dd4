/*
 * Pins the values, levels and messages of the four fluid-responsiveness tools, mostly at or near
 * the band limits. Each row gives the inputs, then either an expected error or the expected value,
 * level and text fragments.
 */
import { testing } from '#/tools/kit/testing';
import { FLUID_RESPONSIVENESS } from './fluidResponsiveness';

const { cases } = testing(FLUID_RESPONSIVENESS);

// With Dmin 0 the distensibility is infinite, so the pattern expects no line for it between Dmax
// and Cue.
cases('ivc_ci', [
  ['dmax=20 dmin=12', '40', 'ok', '8.0 / 20.0 mm'],
  ['dmax=20 dmin=12 mode=mv', '40', 'warn'],
  ['dmax=20 dmin=10', '50', 'info'],
  ['dmax=20 dmin=0', '100', 'warn'],
  ['dmax=20 dmin=16.5 mode=mv', '18', 'warn', '/Dmin：21%'],
  ['dmax=20 dmin=17 mode=mv', '15', 'ok'],
  ['dmax=20 dmin=0 mode=mv', '100', 'warn', /Dmax：20.0 mm\nCue/],
  ['dmax=12 dmin=20', { error: 'Dmin should' }],
]);

cases('ppv', [
  ['ppmax=48 ppmin=36', '28.6', 'warn', 'PPmean：42.0'],
  ['ppmax=53.25 ppmin=46.75', '13.0', 'info'],
  ['ppmax=40 ppmin=40', '0.0', 'ok'],
  ['ppmax=36 ppmin=48', { error: 'PPmin should' }],
]);

cases('svv', [
  ['svmax=80 svmin=60', '28.6', 'warn', 'ΔSV：20.0 mL'],
  ['svmax=104.5 svmin=95.5', '9.0', 'info'],
  ['svmax=80 svmin=0', { error: 'Enter SVmax' }],
]);

// Exactly 13 stays non-responsive for PPV/SVV, while exactly 10 counts as a response to leg
// raising.
cases('fluid_responsiveness', [
  ['method=plr val=10 cond=no', '有反应性', 'info'],
  ['method=bolus val=9.9', '无反应性', 'ok'],
  ['method=ppv_svv val=13', '无反应性', 'ok'],
  ['method=ppv_svv val=13.1', '有反应性', 'info'],
  ['method=ppv_svv val=20 cond=no', '不可靠', 'info'],
  ['method=ppv_svv cond=no', { error: '请填写数值' }],
]);
