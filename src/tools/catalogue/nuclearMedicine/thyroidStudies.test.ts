/*
 * Checks the uptake and volume calculators, with a shared set of inputs for each that the rows
 * extend.
 */
import { testing } from '#/tools/kit/testing';
import { THYROID_STUDIES } from './thyroidStudies';

const { cases } = testing(THYROID_STUDIES);

const COUNTS = 'neckCpm=50000 thighCpm=2000 stdCpm=200000';

// A later field replaces an earlier one of the same name: `thighCpm=60000` overrides 2000, so the
// net count is −10000 and is refused.
cases('nm_thyroid_uptake', [
  [COUNTS, 24, 'ok'],
  [`${COUNTS} hoursSinceAdmin=24`, 84.63, 'warn', '0.2836'],
  [`${COUNTS} hoursSinceAdmin=24 nuclide=i131`, 26.17, 'ok'],
  [`${COUNTS} hoursSinceAdmin=24 nuclide=tc99m`, { error: '超过 100%' }],
  [`${COUNTS} thighCpm=60000`, { error: '净计数' }],
]);

const LOBES = 'lL=5 lW=2 lD=2 rL=5 rW=2 rD=2';

cases('nm_thyroid_volume', [
  [`${LOBES} isthL=2 isthW=1`, 20.92, 'ok', 'isthmus：0 mL'],
  [`${LOBES} isthL=4 isthW=2 isthD=1`, 25.1, 'warn'],
  [`${LOBES} rD=0`, { error: '三维径线' }],
]);
