import { testing } from '#/tools/kit/testing';
import { DIABETES_RISK } from './diabetesRisk';

const { cases } = testing(DIABETES_RISK);

cases('findrisc', [
  ['*=2', 6, 'ok', '低风险（'],
  ['*=2 family=5', 11, 'ok', '略升高（', '定期复评'],
  ['*=3', 12, 'warn', 'OGTT'],
  ['*=5 age=4 veg=1', 15, 'high'],
  ['*=1 *=2 *=3 *=4 *=5', 26, 'high', '极高风险'],
]);

cases('ausdrisk', [
  ['*=0 sex=3 pa=2', '5', 'ok'],
  ['*=0 hgl=6', '6', 'warn'],
  ['*=0 age=8 waist=4', '12', 'high'],
  ['*=0 age=4 sex=3 eth=2 waist=4a', '13', 'high'],
  ['*=0 waist=7a', '7', 'warn'],
]);
