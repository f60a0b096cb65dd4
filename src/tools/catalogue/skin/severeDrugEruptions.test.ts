import { testing } from '#/tools/kit/testing';
import { SEVERE_DRUG_ERUPTIONS } from './severeDrugEruptions';

const { cases } = testing(SEVERE_DRUG_ERUPTIONS);

cases('scorten', [
  ['*=0 age40=1', '1', 'ok', 'mortality：3.2%'],
  ['*=0 bsa10=1', '1', 'warn', '注意：表皮剥脱 >10%'],
  ['*=0 age40=1 urea=1 bicarb=1', '3', 'warn', 'mortality：35.3%'],
  ['*=1 age40=0 urea=0 bicarb=0', '4', 'high', 'mortality：58.3%'],
  ['*=1', '7', 'high', 'mortality：90.0%'],
]);

cases('regiscar', [
  ['*=0 *=-1', '-4', 'ok'],
  ['*=0 eos=2', '2', 'warn', '2–3 — possible'],
  ['*=0 *=2', '4', 'warn', '4–5 — probable'],
  ['*=0 *=2 ln=1 alt=1', '6', 'high'],
]);
