/*
 * Checks the 2HELPS2B total and its risk text at 0, 1, 2 and 7.
 */
import { testing } from '#/tools/kit/testing';
import { SEIZURE_RISK } from './seizureRisk';

const { cases } = testing(SEIZURE_RISK);

cases('helps2b', [
  ['*=0', '0', 'ok', '~5%'],
  ['*=0 lpd=1', '1', 'warn', '~12%'],
  ['*=0 birds=2', '2', 'high', '~27%'],
  ['*=1 birds=2', '7', 'high', '风险：>95%'],
]);
