import { testing } from '#/tools/kit/testing';
import { TUBULAR_HANDLING } from './tubularHandling';

const { cases } = testing(TUBULAR_HANDLING);

cases('ttkg', [
  ['uk=40 pk=5.5 uosm=600 posm=290', 3.5, 'info', '7.27', '2.07', '此处 3.5，<7'],
  ['uk=35 pk=3.5 uosm=580 posm=290', 5, 'info', '低钾血症时'],
  ['uk=40 pk=4 uosm=580 posm=290', 5, 'info', '血钾在正常范围'],
  ['uk=40 pk=4 uosm=290 posm=290', { error: '尿渗须' }],
  ['uk=40 pk=0 uosm=580 posm=290', { error: '请完整填写四项' }],
]);

cases('fepo4', [
  ['up=15 sp=0.8 ucr=8000 scr=80', 18.8, 'warn', '81.3%'],
  ['up=4 sp=0.8 ucr=8000 scr=80', 5, 'ok'],
  ['up=4 sp=0 ucr=8000 scr=80', { error: '请填写有效' }],
]);

cases('feua', [
  ['uua=40 pua=4 ucr=80 pcr=1', '12.5', 'warn'],
  ['uua=44 pua=4 ucr=100 pcr=1', '11.0', 'info'],
  ['uua=12 pua=4 ucr=100 pcr=1', '3.0', 'ok'],
  ['uua=-12 pua=-4 ucr=100 pcr=1', { error: '单位一致' }],
]);

cases('femg', [
  ['umg=5 pmg=1.5 ucr=80 pcr=1', '4.2', 'high', '6.0%'],
  ['umg=6 pmg=1.5 ucr=100 pcr=1', '4.0', 'warn'],
  ['umg=3 pmg=1.5 ucr=100 pcr=1', '2.0', 'warn'],
  ['umg=1.5 pmg=1.5 ucr=100 pcr=1', '1.0', 'ok'],
]);
