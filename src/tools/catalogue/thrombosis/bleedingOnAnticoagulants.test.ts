/*
 * Runs four bleeding scores at totals on or near their band limits and compares the printed total
 * and the level.
 */
import { testing } from '#/tools/kit/testing';
import { BLEEDING_ON_ANTICOAGULANTS } from './bleedingOnAnticoagulants';

const { cases } = testing(BLEEDING_ON_ANTICOAGULANTS);

cases('hemorr2hages', [
  ['*=0 genetic=1', '1', 'ok'],
  ['*=0 rebleed=2', '2', 'warn'],
  ['*=0 rebleed=2 age=1 falls=1', '4', 'high'],
  ['*=1 rebleed=2', '12', 'high'],
]);

// The totals 4 and 4.5 lie on either side of the exclusive upper limit; *=1.5 reaches only the two
// questions that offer 1.5 points.
cases('riete', [
  ['*=0', '0', 'ok'],
  ['*=0 cr=1.5', '1.5', 'warn'],
  ['*=0 *=1.5 pe=1', '4', 'warn'],
  ['*=0 *=1 cr=1.5', '4.5', 'high'],
]);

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
