/*
 * Checks HScore from 0 to its maximum of 337. The second and third cases take the lower and upper
 * ends of the same middle ranges, so both add up to 161.
 */
import { testing } from '#/tools/kit/testing';
import { HAEMOPHAGOCYTIC_SYNDROME } from './haemophagocyticSyndrome';

const { cases } = testing(HAEMOPHAGOCYTIC_SYNDROME);

cases('hscore', [
  ['*=0 temp=38.3 ferritin=1999 tg=1.4 fib=2.6 ast=29', 0, 'ok'],
  ['*=0 temp=38.4 ferritin=2000 tg=1.5 fib=2.5 ast=30', 161, 'warn'],
  ['*=0 temp=39.4 ferritin=6000 tg=4 fib=2.5 ast=30', 161, 'warn'],
  ['organ=23 cyto=24 temp=39 ferritin=3000 tg=3 fib=3 ast=60', 178, 'high', '提示 HLH'],
  ['*=1 organ=38 cyto=34 temp=40 ferritin=7000 tg=5 fib=1 ast=60', 337, 'high', '判读：概率 >99%'],
  ['cyto=34 temp=40 ferritin=7000 tg=5 fib=1 ast=60', { error: '请完整填写各项' }],
]);
