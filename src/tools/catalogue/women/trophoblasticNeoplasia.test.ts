import { testing } from '#/tools/kit/testing';
import { TROPHOBLASTIC_NEOPLASIA } from './trophoblasticNeoplasia';

const { cases } = testing(TROPHOBLASTIC_NEOPLASIA);

cases('gtn_score', [
  ['*=0 preg=2 interval=4', '6 分', 'warn', '低危 GTN：单药化疗'],
  ['*=0 age=1 preg=2 interval=4', '7 分', 'high', '高危 GTN：首选联合化疗'],
  ['*=0 mets_site=4 mets_num=1', '5 分', 'high', /注意：.*IV 期/, '治疗方向：高危 GTN'],
  ['*=1 *=2 *=4', '25 分', 'high'],
  ['*=0 hcg=', { error: '请完成全部 8 项评分' }],
]);

cases('gtn_figo_stage', [
  ['extent=II', 'Stage II', 'warn'],
  ['extent=III', 'Stage III', 'high', 'Stage III：转移至肺'],
  ['extent=IV', 'Stage IV', 'high', /治疗联系：.*IV 期不论评分/, 'I–III 期须结合预后评分决定治疗\n'],
]);
