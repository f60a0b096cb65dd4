/*
 * Checks the weights of the infusion rates, the band limits at 10 and 20, and the refusal of blank
 * or negative rates, then the pSOFA total, bands and required answers.
 */
import { testing } from '#/tools/kit/testing';
import { ORGAN_SUPPORT_SCORES } from './organSupportScores';

const { cases } = testing(ORGAN_SUPPORT_SCORES);

cases('vis', [
  ['dopa=0 dobu=0 epi=0 mil=0 vaso=0.0003 norepi=0', '3', 'ok'],
  ['dopa=0 dobu=3 epi=0.07 mil=0 vaso=0 norepi=0', '10', 'warn'],
  ['dopa=2 dobu=3 epi=0 mil=0.5 vaso=0 norepi=0.1', '20', 'high'],
  ['dopa=-1 dobu=3 epi=0 mil=0 vaso=0 norepi=0', { error: '非负输注速率' }],
  ['dopa=5', { error: '未用填 0' }],
]);

cases('psofa', [
  ['*=0 ageband=5 resp=1', '1', 'ok'],
  ['*=0 coag=2', '2', 'warn', '0 / 2 / 0 / 0 / 0 / 0'],
  ['*=0 cv=4 renal=4', '8', 'high'],
  ['*=0 ageband=', { error: '请完成全部' }],
]);
