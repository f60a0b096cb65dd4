import { testing } from '#/tools/kit/testing';
import { GLUCOSE_INFUSION } from './glucoseInfusion';

const { cases } = testing(GLUCOSE_INFUSION);

cases('gir', [
  ['rate=12 conc=10 wt=3', 6.7, 'ok'],
  ['rate=0 conc=10 wt=3', 0, 'ok'],
  ['rate=12 conc=10 wt=0', { error: '请填写速率' }],
]);
