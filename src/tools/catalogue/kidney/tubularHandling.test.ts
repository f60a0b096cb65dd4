/*
 * Checks the eight tubular tools with one table each. A row holds the inputs, then the expected
 * value, level and text fragments, or an error. Many rows sit exactly on a limit to fix which side
 * it belongs to.
 */
import { testing } from '#/tools/kit/testing';
import { TUBULAR_HANDLING } from './tubularHandling';

const { cases } = testing(TUBULAR_HANDLING);

// The first row is 40 / 5.5 = 7.27 divided by 600 / 290 = 2.07. The rows with 6.2 and 6.1 fix the
// point where the potassium caution raises the level.
cases('ttkg', [
  ['uk=40 pk=5.5 uosm=600 posm=290', 3.5, 'info', '7.27', '2.07', '此处 3.5，<7'],
  ['uk=35 pk=3.5 uosm=580 posm=290', 5, 'info', '低钾血症时'],
  ['uk=40 pk=4 uosm=580 posm=290', 5, 'info', '血钾在正常范围'],
  ['uk=40 pk=6.2 uosm=600 posm=300', 3.2, 'high', '高钾急症'],
  ['uk=40 pk=6.1 uosm=600 posm=300', 3.3, 'info'],
  ['uk=40 pk=4 uosm=290 posm=290', { error: '尿渗须' }],
  ['uk=40 pk=0 uosm=580 posm=290', { error: '请完整填写四项' }],
]);

cases('fepo4', [
  ['up=15 sp=0.8 ucr=8000 scr=80', 18.8, 'warn', '81.3%'],
  ['up=4 sp=0.8 ucr=8000 scr=80', 5, 'ok'],
  ['up=4 sp=0 ucr=8000 scr=80', { error: '请填写有效' }],
]);

// In the last row the two minus signs would cancel to a plausible 3%, so it shows that negative
// input is refused.
cases('feua', [
  ['uua=40 pua=4 ucr=80 pcr=1', '12.5', 'warn'],
  ['uua=44 pua=4 ucr=100 pcr=1', '11.0', 'info'],
  ['uua=12 pua=4 ucr=100 pcr=1', '3.0', 'ok'],
  ['uua=-12 pua=-4 ucr=100 pcr=1', { error: '单位一致' }],
]);

cases('femg', [
  ['umg=3 pmg=1.2 ucr=80 pcr=1', '4.5', 'high', '(without 0.7)：3.1%'],
  ['umg=4.2 pmg=1.5 ucr=100 pcr=1', '4.0', 'warn'],
  ['umg=2.1 pmg=1.5 ucr=100 pcr=1', '2.0', 'warn'],
  ['umg=1.5 pmg=1.5 ucr=100 pcr=1', '1.4', 'ok'],
]);

// The second row lands on the inclusive limit of 0.86, and the last excretes more than was
// filtered.
cases('tmp_gfr', [
  ['pp=2.5 up=40 pcr=1 ucr=100', '2.10', 'high', 'TRP：84.0%', '2.10mg/dL'],
  ['unit=mmol pp=1 up=14 pcr=1 ucr=100', '0.86', 'ok'],
  ['unit=mmol pp=1 up=0 pcr=1 ucr=100', '1.50', 'warn'],
  ['pp=1 up=140 pcr=1 ucr=100', { error: 'not computable' }],
]);

cases('fecl', [
  ['ucl=20 pcl=100 ucr=80 pcr=1', '0.25', 'ok'],
  ['ucl=80 pcl=100 ucr=80 pcr=1', '1.00', 'info'],
  ['ucl=80 pcl=100 ucr=80 pcr=2', '2.00', 'warn'],
  ['ucl=20 pcl=100 ucr=0 pcr=1', { error: '单位一致' }],
]);

cases('feca', [
  ['uca=8 pca=9.5 pcr=1 ucr=100', '0.84', 'info'],
  ['uca=19 pca=9.5 pcr=1 ucr=100', '2.00', 'ok'],
  ['uca=8 pcr=1 ucr=100', { error: 'Enter UCa' }],
]);

cases('fek', [
  ['uk=40 pk=2.8 ucr=80 pcr=1', '17.9', 'high', 'UK/PK：14.29', 'renal K wasting'],
  ['uk=28.5 pk=3 ucr=100 pcr=1', '9.5', 'high'],
  ['uk=19.5 pk=3 ucr=100 pcr=1', '6.5', 'warn'],
  ['uk=40 pk=3.5 ucr=80 pcr=1', '14.3', 'ok'],
  ['uk=20 pk=4 ucr=80 pcr=1', '6.3', 'warn'],
  ['uk=80 pk=4 ucr=80 pcr=1', '25.0', 'high'],
  ['uk=0 pk=3 ucr=80 pcr=1', '0.0', 'info'],
  ['uk=10 pk=2.7 ucr=100 pcr=1', '3.7', 'high', '否则口服'],
  ['uk=10 pk=2.8 ucr=100 pcr=1', '3.6', 'info'],
  ['uk=40 pk=6.4 ucr=50 pcr=1', '12.5', 'high', '高钾急症'],
]);
