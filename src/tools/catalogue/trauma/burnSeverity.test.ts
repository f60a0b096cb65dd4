import { testing } from '#/tools/kit/testing';
import { BURN_SEVERITY } from './burnSeverity';

const { cases } = testing(BURN_SEVERITY);

cases('rule_of_nines', [
  ['*=0 head=4.5', '4.5 %TBSA', 'info', '= 18 mL/kg'],
  ['*=0 arm_r=9 perineum=1', '10 %TBSA', 'warn'],
  ['*=0 head=4.5 leg_l=18', '22.5 %TBSA', 'high'],
  ['*=9 *=18 perineum=1', '100 %TBSA', 'high', '= 400 mL/kg'],
  ['head=9', { error: '请完成各部位' }],
]);

cases('absi', [
  ['*=0 age=1 tbsa=2', '3 分', 'ok'],
  ['*=0 age=1 tbsa=1 inhalation=1', '3 分', 'warn', '注意：吸入性损伤'],
  ['*=0 age=2 tbsa=2', '4 分', 'info'],
  ['*=1 tbsa=2', '6 分', 'warn'],
  ['*=1 tbsa=4', '8 分', 'high', '≈50–70%'],
  ['*=1 tbsa=8', '12 分', 'high', '注意：吸入性损伤', '≤10%'],
]);

cases('rbaux', [
  ['age=60.4 tbsa=14 inhalation=0', '74', 'info'],
  ['age=25 tbsa=10 inhalation=1', '52', 'warn', '注意：吸入性损伤'],
  ['age=60.5 tbsa=14 inhalation=0', '75', 'warn'],
  ['age=53 tbsa=40 inhalation=1', '110', 'high', '注意：吸入性损伤', 'Baux：93'],
  ['age=50 tbsa=140 inhalation=0', { error: '请填写年龄与烧伤面积' }],
  ['age=0 tbsa=0', { error: '请选择是否' }],
]);

cases('burn_sepsis', [
  ['*=1 temp=0 hr=0 rr=0', '3/6', 'high'],
  ['*=0 temp=1 hr=1 rr=1', '3/6', 'warn'],
  ['*=0 temp=1 hr=1 infection=1', '2/6', 'info'],
  ['*=1 infection=', { error: '是否有感染' }],
]);

cases('inhalation_injury', [
  ['grade=0', '0 级', 'ok'],
  ['grade=2', '2 级', 'warn'],
  ['grade=3', '3 级', 'high', '尽早插管'],
]);

cases('lund_browder', [['ageg=1 head=0.5', '不计算', 'info', '儿童用手掌法']]);
