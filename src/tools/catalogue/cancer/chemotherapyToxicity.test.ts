import { testing } from '#/tools/kit/testing';
import { CHEMOTHERAPY_TOXICITY } from './chemotherapyToxicity';

const { cases } = testing(CHEMOTHERAPY_TOXICITY);

cases('carg_tt', [
  ['*=0 age72=2 falls=3', '5', 'ok'],
  ['*=0 *=3', '9', 'warn'],
  ['*=0 *=3 meds=1', '10', 'high'],
  ['*=1 *=2 *=3 falls=0', '20', 'high', 'Note：Scores observed'],
]);
