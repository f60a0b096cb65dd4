import { testing } from '#/tools/kit/testing';
import { DRUG_LEVELS } from './drugLevels';

const { cases } = testing(DRUG_LEVELS);

cases('vanco_auc', [
  ['cmax=35 cmin=12 tinf=1 tau=12 mic=2', '520', 'warn', '0.097 /h', 'AUC_τ：260', 'AUC24/MIC：260', '复核 MIC'],
  ['cmax=35 cmin=12 tinf=1 tau=12 mic=1.5', '520', 'info', '处于'],
  ['cmax=20 cmin=10 tinf=1 tau=12', '347', 'warn', /AUC24：347 mg·h.L\n对照：AUC24 低于/],
  ['cmax=40 cmin=20 tinf=1 tau=12', '695', 'warn', /AUC24：695.*\n注意：AUC24 >600.*勿加量\nKe/, '高于'],
  [
    'cmax=40 cmin=20 tinf=1 tau=12 mic=2',
    '695',
    'warn',
    /AUC24：695.*\n注意：AUC24 >600.*勿加量\n注意：AUC24\/MIC 未达 400/,
  ],
  ['cmax=35 cmin=12 tinf=12 tau=12', { error: 'τ > 输注时长' }],
  ['cmax=12 cmin=12 tinf=1 tau=12', { error: 'Cmax 应大于 Cmin。' }],
  ['cmax=36.8 cmin=15 tinf=1 tau=12', '586', 'info', '须先回推至输注结束时'],
]);
