import { testing } from '#/tools/kit/testing';
import { BRAIN_INJURY_PROGNOSIS } from './brainInjuryPrognosis';

const { cases } = testing(BRAIN_INJURY_PROGNOSIS);

cases('impact_tbi', [
  ['*=0 mode=core ct=2b', '0', 'ok', 'unfavorable：16.5%'],
  ['mode=core age=0 motor=0 pupils=4', '4', 'high', '注意：瞳孔无反应'],
  ['mode=core age=2 motor=6 pupils=0', '8', 'warn', 'mortality：41.3%'],
  ['*=0 mode=ext age=5 ct=2b hb=3', '7', 'info', '(extended)', 'mortality：23.4%', 'Core points：5'],
  ['*=0 mode=ext *=-2', '-4', 'ok'],
  ['*=0 mode=lab motor=6 pupils=4 gluc=4', '14', 'high', 'mortality：40.2%'],
  ['*=0', { error: '模型层级' }],
  ['*=0 mode=lab ct= hb=', { error: '扩展 CT' }],
  ['*=0 mode=lab hb=', { error: '实验室' }],
]);
