import { testing } from '#/tools/kit/testing';
import { FEBRILE_NEUTROPENIA } from './febrileNeutropenia';

const { cases } = testing(FEBRILE_NEUTROPENIA);

cases('mascc', [
  ['*=2 *=3 *=4 *=5', 26, 'ok', '风险分层：低危', '例外：休克、器官衰竭、预计粒缺 >7 天'],
  ['*=2 *=3 *=4 *=5 hypo=0', 21, 'high', '风险分层：高危（低血压或重度症状，不论评分）'],
  ['*=2 *=3 *=4 *=5 dehy=0 outpt=0', 20, 'high', '高危\n<21 分为高危'],
  ['*=2 *=3 *=4 *=5 burden=0', 21, 'high', /住院静脉抗生素\n高危/],
  ['*=2 *=3 *=4 *=5 dehy=0 age60=0', 21, 'ok'],
  ['*=5', { error: '请完成各项选择' }],
]);

cases('cisne', [
  ['*=0', 0, 'ok'],
  ['ecog=1', 2, 'warn'],
  ['hyper=1 copd=1', 3, 'high'],
  ['*=1', 8, 'high'],
]);
