import { testing } from '#/tools/kit/testing';
import { BACTERAEMIA } from './bacteraemia';

const { cases } = testing(BACTERAEMIA);

cases('pitt_bacteremia', [
  ['*=0 temp=1', '1 分', 'info'],
  ['*=0 vent=2', '2 分', 'warn', '体温 0 + 低血压 0 + 机械通气 2'],
  ['*=0 hypo=2 mental=1', '3 分', 'warn'],
  ['*=0 arrest=4', '4 分', 'high'],
  ['*=2 *=4', '14 分', 'high'],
]);
