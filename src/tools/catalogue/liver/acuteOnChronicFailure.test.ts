import { testing } from '#/tools/kit/testing';
import { ACUTE_ON_CHRONIC_FAILURE } from './acuteOnChronicFailure';

const { cases } = testing(ACUTE_ON_CHRONIC_FAILURE);

cases('clif_of', [
  ['*=1', '6', 'ok', 'Grade-3 organs：0'],
  ['*=1 kidney=2', '7', 'warn', 'already counts as kidney failure'],
  ['*=1 liver=3', '8', 'warn'],
  ['*=1 liver=3 coag=3', '10', 'high'],
  ['*=1 resp=', { error: 'Select all six' }],
]);
