/*
 * Checks three thrombosis scores in each of their bands, including a negative total.
 */
import { testing } from '#/tools/kit/testing';
import { CANCER_AND_CATHETER_RISK } from './cancerAndCatheterRisk';

const { cases } = testing(CANCER_AND_CATHETER_RISK);

cases('khorana', [
  ['*=0', 0, 'ok'],
  ['*=0 bmi=1', 1, 'warn'],
  ['*=0 site=2 hb=1', 3, 'high'],
]);

// An answer value is its points, not a count: lumens=2 selects the option for 3–4 lumens.
cases('michigan_picc', [
  ['*=0', '0', 'ok', '~0.9%'],
  ['*=0 lumens=2', '2', 'info'],
  ['*=0 cancer=3', '3', 'warn'],
  ['*=0 cancer=3 vte=2', '5', 'high', '~4.7%'],
]);

cases('impede_vte', [
  ['*=0 asian=-3 ppx=-4', '-7', 'ok'],
  ['*=0 dox=3', '3', 'ok'],
  ['*=0 imid=4', '4', 'warn'],
  ['*=0 imid=4 dex=4', '8', 'high'],
]);
