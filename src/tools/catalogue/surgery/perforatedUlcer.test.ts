/*
 * Pins the Boey level for totals of 0, 1 and 2 points.
 */
import { testing } from '#/tools/kit/testing';
import { PERFORATED_ULCER } from './perforatedUlcer';

const { cases } = testing(PERFORATED_ULCER);

cases('boey', [
  ['*=0', 0, 'ok'],
  ['shock=1', 1, 'warn'],
  ['*=1 shock=0', 2, 'high', '死亡风险 约 33–45%'],
]);
