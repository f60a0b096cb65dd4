/*
 * Checks the group limits of four lymphoma scores. The IPI and FLIPI cases with few answers show
 * that open items count as no.
 */
import { testing } from '#/tools/kit/testing';
import { LYMPHOMA_PROGNOSIS } from './lymphomaPrognosis';

const { cases } = testing(LYMPHOMA_PROGNOSIS);

cases('ipi', [
  ['age=1', 1, 'ok'],
  ['age=1 ldh=1', 2, 'info'],
  ['*=1 age=0 ldh=0', 3, 'warn'],
  ['*=1 age=0', 4, 'high'],
]);

cases('flipi', [
  ['age=1', 1, 'ok'],
  ['age=1 ldh=1', 2, 'warn'],
  ['*=1 age=0 ldh=0', 3, 'high'],
]);

cases('gelf', [
  ['*=0', 'Negative', 'ok', 'Positive criteria：0'],
  ['*=0 bsx=1', 'Positive', 'warn', '(1 criteria)'],
]);

cases('cns_ipi', [
  ['*=0 ldh=1', '1', 'ok'],
  ['*=0 ldh=1 kidney=1', '2', 'warn'],
  ['*=1 ldh=0 kidney=0', '4', 'high'],
]);
