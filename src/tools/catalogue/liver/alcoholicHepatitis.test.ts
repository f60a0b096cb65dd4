import { testing } from '#/tools/kit/testing';
import { ALCOHOLIC_HEPATITIS } from './alcoholicHepatitis';

const { cases } = testing(ALCOHOLIC_HEPATITIS);

cases('gahs', [
  ['age=49 wbc=14 urea=4.9 inr=1.4 bili=124', 5, 'warn'],
  ['age=50 wbc=14 urea=4 inr=2 bili=250', 8, 'warn'],
  ['age=49 wbc=15 urea=5 inr=1.5 bili=125', 9, 'high'],
  ['age=50 wbc=15 urea=5 inr=2.1 bili=251', 12, 'high'],
  ['age=50', { error: '请完整填写各项' }],
]);

cases('lille', [
  ['age=50 alb=28 bili0=250 bili7=180 scr=80 pt=18', 0.166, 'ok', '约 85%'],
  ['age=50 alb=28 bili0=250 bili7=250 scr=115 pt=18', 0.437, 'ok', '115)：是'],
  ['age=50 alb=28 bili0=250 bili7=300 scr=80 pt=18', 0.591, 'high', '约 25%'],
  ['age=50', { error: '请完整填写六项' }],
]);

cases('abic', [
  ['age=55 bili=0 cr=0.7 inr=1.25', '6.71', 'warn'],
  ['age=54 bili=0 cr=0.7 inr=1.25', '6.61', 'ok'],
  ['age=71 bili=5 cr=1 inr=1.5', '9', 'warn'],
  ['age=72 bili=5 cr=1 inr=1.5', '9.1', 'high'],
  ['age=0 bili=5 cr=1 inr=1.5', { error: '有效的年龄' }],
  ['age=60', { error: '请完成全部 ABIC' }],
]);
