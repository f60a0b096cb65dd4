/*
 * These cases check the advice for two abdominal infections and the limits of the ATLAS score.
 */
import { testing } from '#/tools/kit/testing';
import { ABDOMINAL_INFECTIONS } from './abdominalInfections';

const { cases } = testing(ABDOMINAL_INFECTIONS);

cases('cdi', [
  ['episode=initial severity=nonsevere', '非达霉素或万古（口服）', 'info', '严重度：非重度'],
  ['episode=first_recur severity=severe', '非达霉素/万古递减脉冲', 'warn', '是否进展为暴发型'],
  ['episode=multi_recur severity=nonsevere', '万古递减脉冲/FMT', 'info'],
  ['episode=multi_recur severity=fulminant', '暴发型：高剂量万古 + 静脉甲硝唑', 'high'],
  ['severity=fulminant', { error: '请选择发作情况与严重度' }],
]);

// Without a `setting`, the result names cefotaxime; the hospital setting changes the drug but not
// the headline.
cases('sbp_peritonitis', [
  ['pmn=lt250', 'PMN<250：不支持 SBP', 'info'],
  ['pmn=ge250', '经验性抗生素 + 白蛋白', 'high', '头孢噻肟 2 g q8h', '1.5 g/kg'],
  ['pmn=ge250 setting=nosocomial', '经验性抗生素 + 白蛋白', 'high', '哌拉西林他唑巴坦'],
  ['prior_sbp=1', { error: '请选择腹水 PMN' }],
]);

// The totals 2, 3 and 4 give three different levels.
cases('atlas_cdiff', [
  ['*=0 age=1 cr=1', '2', 'ok'],
  ['*=1 age=0 cr=0', '3', 'warn'],
  ['*=1 age=0', '4', 'high'],
]);
