/*
 * Checks both asthma forecasts at the limits of their bands and verdicts.
 */
import { testing } from '#/tools/kit/testing';
import { ASTHMA_PREDICTION } from './asthmaPrediction';

const { cases } = testing(ASTHMA_PREDICTION);

// `*=2` reaches only the items that offer 2 points, so in the third case the two +3 items stay at
// 0 and the total is 8.
cases('pars', [
  ['*=0 parent=2 eczema=2', '4', 'ok', '~11%'],
  ['*=0 parent=2 wheeze3=3', '5', 'warn', '~15%'],
  ['*=0 *=2', '8', 'warn', '~32%'],
  ['*=0 *=2 parent=0 wheeze3=3', '9', 'high', '~40%'],
  ['*=2 *=3', '14', 'high', '~79%'],
]);

cases('asthma_api', [
  ['*=1 wheeze3=0', '宽松阳性（若曾有喘息）', 'warn', '喘息 <3 次/年'],
  ['*=0 wheeze3=1', '阴性', 'ok', '0 / 0'],
  ['*=0 wheeze3=1 eos=1', '阴性', 'ok'],
  ['*=0 wheeze3=1 eos=1 rhinitis=1', '严格阳性', 'warn'],
  ['*=0 wheeze3=1 eczema=1', '严格阳性', 'warn', '1 / 0'],
  ['*=0 eos=1', '阴性', 'ok'],
  ['wheeze3=0', { error: '请完成全部 API' }],
]);
