/*
 * Checks the five scores around their cut-offs, including the override for thoughts of self-harm.
 */
import { testing } from '#/tools/kit/testing';
import { ANXIETY_AND_DEPRESSION } from './anxietyAndDepression';

const { cases } = testing(ANXIETY_AND_DEPRESSION);

cases('gad7', [
  ['*=1 q1=3', 9, 'ok', '轻度焦虑'],
  ['*=1 q1=3 q2=2', 10, 'warn'],
  ['*=2 q1=3', 15, 'high'],
]);

cases('phq2', [
  ['*=1', 2, 'ok'],
  ['q2=3', 3, 'warn', '初筛阳性'],
]);

// A single point on q9 scores 1, with the mildest wording, but the level is high.
cases('phq9', [
  ['*=0 q1=3 q2=1', '4', 'ok', '仍须按临床关注筛查'],
  ['*=0 q1=3 q2=2', '5', 'info'],
  ['*=0 q9=1', '1', 'high', '无–极轻', '立即进行安全评估'],
  ['*=2 q9=0 q1=1', '15', 'warn', '中重度'],
  ['*=3 q9=0 q1=0 q2=2', '20', 'high'],
  ['*=0 q9=', { error: '全部 9 项' }],
]);

cases('gad2', [
  ['*=1', '2', 'ok'],
  ['*=0 worry=3', '3', 'warn', 'Positive screen'],
]);

// A subscale can be positive while the total is still mild or moderate.
cases('phq4', [
  ['*=0 down=2', '2', 'ok', '正常范围'],
  ['*=1 down=2', '5', 'info', '(PHQ-2)：3 /6 — positive screen'],
  ['*=0 down=3 worry=3', '6', 'warn', '(GAD-2)：3 /6 — positive screen'],
  ['*=2 worry=3', '9', 'high'],
]);
