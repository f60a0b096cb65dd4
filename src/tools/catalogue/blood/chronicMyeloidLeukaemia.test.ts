import { testing } from '#/tools/kit/testing';
import { CHRONIC_MYELOID_LEUKAEMIA } from './chronicMyeloidLeukaemia';

const { cases } = testing(CHRONIC_MYELOID_LEUKAEMIA);

cases('sokal', [
  ['age=30 spleen=0 plt=350 blast=0', 0.52, 'ok'],
  ['age=50 spleen=5 plt=400 blast=2', 0.94, 'warn'],
  ['age=60 spleen=15 plt=700 blast=5', 2.2, 'high'],
  ['age=50 spleen=5 plt=0 blast=2', { error: '请填写年龄' }],
]);
