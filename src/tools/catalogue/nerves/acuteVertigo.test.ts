/*
 * Checks that one central sign is enough and that an unanswered item gives an error.
 */
import { testing } from '#/tools/kit/testing';
import { ACUTE_VERTIGO } from './acuteVertigo';

const { cases } = testing(ACUTE_VERTIGO);

cases('hints', [
  ['*=periph', '符合外周性', 'ok', '三项均无'],
  ['*=periph impulse=central', '警惕中枢性', 'high'],
  ['*=central', '警惕中枢性', 'high', '头脉冲正常；中枢性眼震；歪斜'],
  ['*=periph skew=', { error: 'HINTS' }],
]);
