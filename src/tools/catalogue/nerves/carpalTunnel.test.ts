/*
 * Checks that CTS-6 totals of exactly 5 and 12 stay in the lower band.
 */
import { testing } from '#/tools/kit/testing';
import { CARPAL_TUNNEL } from './carpalTunnel';

const { cases } = testing(CARPAL_TUNNEL);

cases('cts6', [
  ['*=0 thenar=5', '5.0', 'ok'],
  ['*=0 numb=3.5 night=4 2pd=4.5', '12.0', 'warn'],
  ['*=0 numb=3.5 night=4 thenar=5', '12.5', 'high'],
]);
