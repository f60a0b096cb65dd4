/*
 * Checks the chest rule and the ultrasound checklist at none, one and, for the ultrasound, six
 * positive answers, and that a partly answered ultrasound form is refused.
 */
import { testing } from '#/tools/kit/testing';
import { TORSO_IMAGING } from './torsoImaging';

const { cases } = testing(TORSO_IMAGING);

cases('nexus_chest', [
  ['*=0', 'Low-risk — imaging may be deferred', 'ok', 'None'],
  ['*=0 tender=1', 'Not low-risk — image', 'warn', 'criteria：1'],
]);

cases('fast_exam', [
  ['*=0', 'All views negative', 'ok'],
  ['*=0 l_pleura=1', 'POSITIVE — pleural finding', 'high', 'Abdominal+：0', 'Pleural+：1'],
  ['*=1', 'POSITIVE — abdominal free fluid + pericardial effusion + pleural finding', 'high', 'regions：6'],
  ['pelvis=0', { error: 'FAST' }],
]);
