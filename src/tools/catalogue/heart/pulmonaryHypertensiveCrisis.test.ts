/*
 * Checks that advice for the chosen problem precedes medication and general principles, and that a
 * choice is required.
 */
import { testing } from '#/tools/kit/testing';
import { PULMONARY_HYPERTENSIVE_CRISIS } from './pulmonaryHypertensiveCrisis';

const { cases } = testing(PULMONARY_HYPERTENSIVE_CRISIS);

cases('ph_crisis', [
  ['problem=intubation', '见处理要点', 'high', /围插管：.*\n用药：.*\n总原则：/],
  ['problem=', { error: '请选择主要问题' }],
]);
