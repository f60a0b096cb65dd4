import { testing } from '#/tools/kit/testing';
import { HIV_SCREENING } from './hivScreening';

const { cases } = testing(HIV_SCREENING);

cases('denver_hiv', [
  ['*=0 vaginal=-10 prior_test=-4', '-14', 'ok'],
  ['*=0 sex=21 rai=8', '29', 'info'],
  ['*=0 sex=21 idu=9', '30', 'warn'],
  ['*=0 sex=21 idu=9 age=10', '40', 'high', 'band：High'],
  ['*=0 sex=21 sex_male=22 rai=8', '51', 'high', 'Very high'],
  ['*=0 race=', { error: '丹佛' }],
]);
