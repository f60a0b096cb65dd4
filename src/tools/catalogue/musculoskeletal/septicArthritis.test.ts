/*
 * Checks that one, two and three predictors give the expected level and probability.
 */
import { testing } from '#/tools/kit/testing';
import { SEPTIC_ARTHRITIS } from './septicArthritis';

const { cases } = testing(SEPTIC_ARTHRITIS);

cases('kocher', [
  ['nwb=1', 1, 'ok', '：3.0%'],
  ['nwb=1 esr=1', 2, 'warn', '：40.0%'],
  ['*=1 wbc=0', 3, 'high', '：93.1%'],
]);
