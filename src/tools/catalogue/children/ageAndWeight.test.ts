/*
 * Checks both age tools where a formula or unit changes and just outside the accepted ranges.
 */
import { testing } from '#/tools/kit/testing';
import { AGE_AND_WEIGHT } from './ageAndWeight';

const { cases } = testing(AGE_AND_WEIGHT);

cases('peds_weight', [
  ['unit=m age=6', 7, 'info'],
  ['unit=y age=5', 18, 'info', '2×岁+8'],
  ['unit=y age=5.5', 23.5, 'info', '3×岁+7'],
  ['unit=m age=13', { error: '月龄请' }],
  ['unit=y age=0.5', { error: '岁数请在' }],
  ['unit=y age=12.5', { error: '岁数请在' }],
]);

// Two months are 8.7 weeks, and birth at 28 weeks is 12 weeks early, so 3.3 weeks remain.
cases('corrected_age', [
  ['val=16 unit=w ga=32', 8, 'info', '1.8 月', '早产周数：8 周'],
  ['val=2 unit=m ga=28', '未达预产期', 'info', '3.3 周'],
  ['val=3 unit=m ga=27', 0, 'info'],
  ['val=3 unit=m ga=21.9', { error: '22–42' }],
]);
