import { testing } from '#/tools/kit/testing';
import { RECURRENCE_RISK } from './recurrenceRisk';

const { cases } = testing(RECURRENCE_RISK);

cases('dash_vte', [
  ['*=0 hormone=-2', '-2', 'ok'],
  ['*=0 dd=2', '2', 'warn'],
  ['*=0 dd=2 male=1', '3', 'high'],
  ['*=0 male=1 hormone=-2', { error: '仅适用于激素相关' }],
]);

cases('herdoo2', [
  ['*=0 sex=1 her=1', '1', 'ok', '1.6%'],
  ['*=0 sex=1 her=1 older=1', '2', 'warn'],
  ['*=0', { error: '仅适用于女性' }],
  ['*=0 sex=', { error: '请完成全部' }],
]);
