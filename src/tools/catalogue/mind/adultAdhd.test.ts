/*
 * Checks the count against its cut-off of four and the refusal of incomplete answers.
 */
import { testing } from '#/tools/kit/testing';
import { ADULT_ADHD } from './adultAdhd';

const { cases } = testing(ADULT_ADHD);

cases('asrs_v1_1', [
  ['*=2', '筛查阴性', 'ok', '3 / 6'],
  ['*=2 q4=3', '筛查阳性', 'warn', '4 / 6'],
  ['q1=4', { error: '全部六项' }],
]);
