/*
 * Checks two bleeding scores at totals around their band limits, including 2.5, which must still
 * be intermediate for PE-SARD.
 */
import { testing } from '#/tools/kit/testing';
import { BLEEDING_ON_ANTICOAGULATION } from './bleedingOnAnticoagulation';

const { cases } = testing(BLEEDING_ON_ANTICOAGULATION);

cases('vte_bleed', [
  ['*=0 age=1.5', '1.5', 'ok'],
  ['*=0 cancer=2', '2', 'warn'],
  ['*=1 *=2 *=1.5', '9', 'warn'],
]);

cases('pe_sard', [
  ['*=0', '0', 'ok'],
  ['*=0 syncope=1.5 renal=1', '2.5', 'warn'],
  ['*=0 anemia=2.5 renal=1', '3.5', 'high'],
]);
