import { testing } from '#/tools/kit/testing';
import { CLASSIFICATION_CRITERIA } from './classificationCriteria';

const { cases } = testing(CLASSIFICATION_CRITERIA);

cases('caspar', [
  ['*=0 inflam=1 pso=2 nail=1', '3', 'warn'],
  ['*=0 inflam=1 pso=1f nail=1', '2', 'ok', '银屑病计分：1'],
  ['*=1 inflam=0', '不适用', 'info'],
  ['inflam=0', { error: 'CASPAR' }],
]);

cases('acr_eular_ra', [
  ['*=0 eligible=1 joints=5', '5', 'ok'],
  ['*=0 eligible=1 joints=3 sero=3', '6', 'warn'],
  ['*=0 joints=5 sero=3', '不适用', 'info'],
]);

cases('acr_eular_gout', [
  ['*=0 msu=1', 'Not applicable', 'info'],
  ['*=0 entry=1 msu=1', 'Classifies (MSU sufficient)', 'warn'],
  ['*=0 entry=1 urate=-4 sf_neg=-2', '-6', 'ok'],
  ['*=0 entry=1 tophus=4 urate=3', '7', 'ok'],
  ['*=0 entry=1 tophus=4 erosion=4', '8', 'warn'],
]);

cases('acr_eular_pmr', [
  ['*=0 entry=1 stiffness=2 hip=1 us_sh=1 us_hip=1', '3', 'ok'],
  ['*=0 entry=1 *=2', '4', 'warn', '≥ 4 (clinical only)'],
  ['*=0 entry=1 *=2 us_mode=1', '4', 'ok', '≥ 5 (with US)'],
  ['*=0 entry=1 *=2 us_mode=1 us_hip=1', '5', 'warn'],
  ['*=0', 'Not applicable', 'info', 'GCA'],
  ['*=0 us_sh=', { error: 'PMR' }],
]);

cases('acr_eular_sjogren', [
  ['*=0 exclusion=1', '不适用', 'info', 'ESSDAI 任一领域阳性'],
  ['*=0 entry=1 *=3', '6', 'warn'],
  ['*=1 *=3', '已排除', 'info'],
  ['*=0 entry=1 ssa=3', '3', 'ok'],
  ['*=0 entry=1 biopsy=3 schirmer=1', '4', 'warn'],
]);
