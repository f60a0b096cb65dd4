/*
 * Checks the ESUS checklist with all criteria met, and with two unmet that must be listed by key.
 */
import { testing } from '#/tools/kit/testing';
import { CRYPTOGENIC_STROKE } from './cryptogenicStroke';

const { cases } = testing(CRYPTOGENIC_STROKE);

cases('esus', [
  ['*=1', 'Meets ESUS criteria', 'warn', '4 / 4', 'Missing：—'],
  ['*=1 no_stenosis=0 no_other=0', 'Does not meet (incomplete)', 'info', '2 / 4', 'no_stenosis, no_other'],
]);
