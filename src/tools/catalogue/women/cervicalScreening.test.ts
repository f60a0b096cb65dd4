/*
 * Checks the headline and level of chosen screening results, and that the high-risk ones mention
 * the exceptions to direct treatment.
 */
import { testing } from '#/tools/kit/testing';
import { CERVICAL_SCREENING } from './cervicalScreening';

const { cases } = testing(CERVICAL_SCREENING);

cases('asccp_2019', [
  ['scenario=neg_ascus', '3 年后复查', 'ok'],
  ['scenario=pos_nilm', '1 年后复查', 'info', 'HPV16/18 阳性则直接阴道镜'],
  ['scenario=neg_hsil', '直接治疗或阴道镜/活检均可接受', 'high', '约 25%', '有生育顾虑者改阴道镜'],
  ['scenario=pos_asch', '直接治疗或阴道镜/活检均可接受', 'high', '有生育顾虑者改阴道镜'],
  ['scenario=pos_hsil', '直接治疗或阴道镜/活检均可接受', 'high', '未筛查者首选直接治疗'],
  ['scenario=', { error: '请选择当前筛查结果' }],
]);
