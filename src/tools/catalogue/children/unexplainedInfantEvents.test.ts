import { testing } from '#/tools/kit/testing';
import { UNEXPLAINED_INFANT_EVENTS } from './unexplainedInfantEvents';

const { cases } = testing(UNEXPLAINED_INFANT_EVENTS);

cases('brue', [
  ['*=1', '低危 BRUE', 'ok'],
  ['*=1 lr_exam=0', '非低危 BRUE', 'high'],
  ['*=1 unexplained=0', '不符合 BRUE 定义', 'info'],
  ['*=0 lr_ga=', { error: 'BRUE' }],
]);
