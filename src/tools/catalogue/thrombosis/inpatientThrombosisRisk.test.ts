import { testing } from '#/tools/kit/testing';
import { INPATIENT_THROMBOSIS_RISK } from './inpatientThrombosisRisk';

const { cases } = testing(INPATIENT_THROMBOSIS_RISK);

cases('vte_padua', [
  ['cancer=1', undefined, 'ok', 'Padua 评分：3 分', '<4 分：VTE 低危'],
  ['cancer=1 obese=1', undefined, 'warn', '≥4 分：VTE 高危'],
  ['*=1', undefined, 'warn', 'Padua 评分：20 分'],
]);

cases('vte_caprini', [
  ['*=0', '极低危', 'ok'],
  ['surgery=2', '低危', 'info'],
  ['age_band=1 cvc=1', '中危', 'warn'],
  ['fracture=1', '高危', 'high'],
  ['*=1 age_band=3 surgery=2', '高危', 'high', 'Caprini 评分：78 分'],
]);
