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
