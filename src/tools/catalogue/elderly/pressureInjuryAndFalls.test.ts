import { testing } from '#/tools/kit/testing';
import { PRESSURE_INJURY_AND_FALLS } from './pressureInjuryAndFalls';

const { cases } = testing(PRESSURE_INJURY_AND_FALLS);

cases('braden', [
  ['*=3 friction=1', 16, 'warn', '≤16：达到 Bergstrom'],
  ['*=3 friction=2', 17, 'info'],
  ['*=4', { error: '请完成 6 个维度' }],
]);

cases('morse', [
  ['*=0 iv=20', 20, 'ok'],
  ['*=0 history=25', 25, 'warn'],
  ['*=0 *=15', 45, 'high'],
  ['*=15 *=20 *=25 *=30', 125, 'high'],
]);
