/*
 * Checks the two scores around their band limits and the ESUS checklist, including that a single
 * thunderclap headache (code 1) counts 5 points and that unmet ESUS criteria are listed by name.
 */
import { testing } from '#/tools/kit/testing';
import { STROKE_CAUSE } from './strokeCause';

const { cases } = testing(STROKE_CAUSE);

cases('rcvs2', [
  ['*=0 ica=-2', '-2', 'ok', 'consider PACNS'],
  ['*=0 trigger=3', '3', 'info'],
  ['*=0 tch=1', '5', 'warn'],
  ['*=1 tch=5 ica=0 trigger=3', '10', 'warn'],
]);

cases('rope', [
  ['*=0 age=4', '4', 'ok'],
  ['*=1', '6', 'warn', 'Intermediate RoPE'],
  ['*=1 age=2', '7', 'warn', 'Higher RoPE'],
]);

cases('esus', [
  ['*=1', 'Meets ESUS criteria', 'warn', '4 / 4', 'Missing：—'],
  [
    '*=1 no_stenosis=0 no_other=0',
    'Does not meet (incomplete)',
    'info',
    '2 / 4',
    'Missing：供血动脉无 ≥50% 狭窄、无其他特定病因',
  ],
]);
