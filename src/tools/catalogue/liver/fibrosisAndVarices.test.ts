import { testing } from '#/tools/kit/testing';
import { FIBROSIS_AND_VARICES } from './fibrosisAndVarices';

const { cases } = testing(FIBROSIS_AND_VARICES);

cases('forns', [
  ['age=45 ggt=60 chol=180 plt=180', '5.43', 'warn'],
  ['age=45 ggt=60 chol=280 plt=180', '4.03', 'ok'],
  ['age=45 ggt=60 chol=180 plt=90', '7.60', 'high'],
  ['age=45 ggt=60 chol=180 plt=0', { error: '请输入年龄' }],
]);

cases('evendo', [
  ['inr=1.3 ast=50 plt=120 bun=18 hb=12 asc=1', '5.99', 'high', 'A/B：4.99'],
  ['inr=1 ast=112 plt=150 bun=20 hb=15 asc=0', '3.90', 'ok'],
  ['inr=1.3 ast=50 plt=120 bun=18 hb=12', { error: 'Hb 与腹水' }],
]);
