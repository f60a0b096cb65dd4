/*
 * Checks the headline, level and some wording for each of the three treatment types, and the error
 * without an answer.
 */
import { testing } from '#/tools/kit/testing';
import { TUBERCULOSIS_TREATMENT } from './tuberculosisTreatment';

const { cases } = testing(TUBERCULOSIS_TREATMENT);

cases('tb_treatment', [
  ['category=new', '标准一线四联方案，剂量按指南', 'info', '全程；每日顿服', '2 月末仍阳性者做耐药检测'],
  ['category=retreat', '复治方案（药敏指导）', 'warn'],
  ['category=mdr', 'MDR 方案（专科）', 'high', '不用常规一线方案'],
  ['', { error: '请选择治疗类型' }],
]);
