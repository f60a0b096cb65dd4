/*
 * Tests totals around the points where the level or the band text changes: 0, 3, 6 and 7.
 */
import { testing } from '#/tools/kit/testing';
import { PAIN_IN_DEMENTIA } from './painInDementia';

const { cases } = testing(PAIN_IN_DEMENTIA);

cases('painad', [
  ['*=0', '0', 'ok'],
  ['*=0 face=2 body=1', '3', 'warn', 'mild'],
  ['*=1 face=2', '6', 'warn', 'moderate'],
  ['*=1 face=2 body=2', '7', 'high'],
]);
