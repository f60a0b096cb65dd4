import { testing } from '#/tools/kit/testing';
import { BACTERAEMIA } from './bacteraemia';

const { cases } = testing(BACTERAEMIA);

cases('pitt_bacteremia', [
  ['*=0 temp=1', '1 分', 'info', '处理方向：标准抗感染'],
  ['*=0 hypo=2', '2 分', 'warn', '注意：收缩压低', '处理方向：按重症感染/脓毒症处理'],
  ['*=0 mental=1', '1 分', 'warn', /注意：新发意识改变.*\n分项/, '处理方向：按重症感染/脓毒症处理'],
  ['*=0 vent=2', '2 分', 'warn', '体温 0 + 低血压 0 + 机械通气 2', '处理方向：标准抗感染'],
  ['*=0 hypo=2 mental=1', '3 分', 'warn'],
  ['*=0 arrest=4', '4 分', 'high'],
  ['*=2 *=4', '14 分', 'high'],
]);
