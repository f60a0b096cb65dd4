/*
 * Tests the `lips` score, including half points, a negative item and levels raised by a caution.
 */
import { testing } from '#/tools/kit/testing';
import { LUNG_INJURY_RISK } from './lungInjuryRisk';

const { cases } = testing(LUNG_INJURY_RISK);

// A total of 3.5 is `ok` by itself, but shock alone gives `warn` at 2. Diabetes with sepsis
// cancels a point.
cases('lips', [
  ['shock=2', '2.0', 'warn', '休克：先复苏'],
  ['shock=2 asp=2', '4.0', 'warn'],
  ['fio2=2 rr=1.5', '3.5', 'warn', '吸氧后仍呼吸 >30 次/分'],
  ['rr=1.5', '1.5', 'warn', '注意：呼吸 >30 次/分：立即评估呼吸支持'],
  ['pna=1.5 fio2=2', '3.5', 'ok'],
  ['*=1 *=1.5 *=2 surg=3.5', '23.5', 'high'],
  ['sepsis=1 dm_sepsis=-1', '0.0', 'ok'],
  ['shock=2 surg=2.5 dm_sepsis=-1', '4.5', 'high'],
  ['trauma=5 spo2=1', '6.0', 'high', 'injuries add up'],
]);
