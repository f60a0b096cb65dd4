/*
 * Pins each Barthel cutoff at its edge; for instance, 90 is still info and 95 is ok.
 */
import { testing } from '#/tools/kit/testing';
import { DAILY_ACTIVITIES } from './dailyActivities';

const { cases } = testing(DAILY_ACTIVITIES);

cases('barthel', [
  ['*=0 feed=10 dress=10', '20', 'high'],
  ['*=5 mob=15', '60', 'warn'],
  ['*=5 *=10', '90', 'info'],
  ['*=5 *=10 mob=15', '95', 'ok'],
]);
