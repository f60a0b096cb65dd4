/*
 * Tests totals at the band edges. `*=5 *=10` raises an item to 10 only where it has that option,
 * so bathing and grooming stay at 5 and the sum is 90.
 */
import { testing } from '#/tools/kit/testing';
import { DAILY_LIVING } from './dailyLiving';

const { cases } = testing(DAILY_LIVING);

cases('katz_adl', [
  ['*=1 bath=0', '5', 'ok'],
  ['*=1 bath=0 dress=0', '4', 'warn'],
  ['*=0 feed=1 continent=1', '2', 'high'],
]);

cases('lawton_iadl', [
  ['*=1 shop=0', '7', 'ok'],
  ['*=0 phone=1 food=1 meds=1 money=1', '4', 'warn'],
  ['*=0 phone=1 food=1 meds=1', '3', 'high'],
]);

cases('barthel', [
  ['*=0 feed=10 dress=10', '20', 'high'],
  ['*=5 mob=15', '60', 'warn'],
  ['*=5 *=10', '90', 'info'],
  ['*=5 *=10 mob=15', '95', 'ok'],
]);
