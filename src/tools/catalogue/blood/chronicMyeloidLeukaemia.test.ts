/*
 * Checks four CML scores with at least one case for each risk group, plus refused input. Sokal is
 * compared as a number and the others as strings, because those use fixed decimals.
 */
import { testing } from '#/tools/kit/testing';
import { CHRONIC_MYELOID_LEUKAEMIA } from './chronicMyeloidLeukaemia';

const { cases } = testing(CHRONIC_MYELOID_LEUKAEMIA);

cases('sokal', [
  ['age=30 spleen=0 plt=350 blast=0', 0.52, 'ok'],
  ['age=50 spleen=5 plt=400 blast=2', 0.94, 'warn'],
  ['age=60 spleen=15 plt=700 blast=5', 2.2, 'high'],
  ['age=50 spleen=5 plt=0 blast=2', { error: '请填写年龄' }],
]);

// The second case sits on the basophil and platelet limits: 0.6666 + 0.2039 + 1.0956 = 1.9661. The
// case without basophils guards against a missing value being scored as zero.
cases('hasford', [
  ['age=52 spleen=5 blast=2 eos=3 baso=2 plt=400', '1117', 'warn', '1.1173'],
  ['age=50 spleen=0 blast=0 eos=0 baso=3 plt=1500', '1966', 'high'],
  ['age=49 spleen=5 blast=0 eos=0 baso=2 plt=400', '210', 'ok'],
  ['age=52 spleen=5 blast=2 eos=3 plt=400', { error: 'Enter age' }],
  ['age=52 spleen=5 blast=2 eos=3 baso=2 plt=0', { error: 'Enter age' }],
]);

// The limit of 87 is still low risk: 7 × 5 + 4 × 13 = 87.
cases('eutos', [
  ['baso=4 spleen=8', '60.0', 'ok'],
  ['baso=5 spleen=13', '87.0', 'ok', '≤87'],
  ['baso=4 spleen=15', '88.0', 'high', '>87'],
  ['baso=4 spleen=-1', { error: 'Enter basophils' }],
]);

cases('elts', [
  ['age=55 spleen=4 blast=1 plt=350', '1.4608', 'ok'],
  ['age=60 spleen=10 blast=0 plt=400', '1.8039', 'warn'],
  ['age=70 spleen=10 blast=3 plt=500', '2.3685', 'high'],
  ['age=55 spleen=4 blast=1 plt=0', { error: 'platelets >0' }],
]);
