/*
 * These cases fix which answer wins when several apply, for levothyroxine replacement and for the
 * choice of treatment in Graves disease.
 */
import { testing } from '#/tools/kit/testing';
import { THYROID_TREATMENT } from './thyroidTreatment';

const { cases } = testing(THYROID_TREATMENT);

// TSH 10 and 9.9 lie on both sides of the treatment limit. With `*=1` and TSH 8, pregnancy wins
// over symptoms and heart disease, and no dose line appears although a weight is given.
cases('hypothyroid', [
  ['type=overt weight=60', '建议 LT4 替代治疗', 'warn', '起始策略：年轻', '剂量估算：'],
  ['type=central cardiac=1', '建议 LT4 替代（先评估肾上腺皮质功能）', 'warn', '小剂量起始'],
  ['type=subclinical tsh=10', '建议 LT4 替代治疗', 'warn'],
  ['type=subclinical tsh=9.9 symptoms_ab=1', '考虑 LT4 替代', 'info', '合并备孕'],
  ['type=subclinical tsh=8 *=1 weight=60', '建议 LT4 替代治疗', 'warn', /起始剂量按 TSH 水平确定.*\n监测目标/],
  ['type=subclinical pregnant=1', '建议 LT4 替代治疗', 'warn', /妊娠期亚临床甲减.*\n起始策略/],
  ['type=subclinical tsh=10 pregnant=1', '建议 LT4 替代治疗', 'warn', '妊娠：完全替代量起始'],
  ['type=subclinical weight=60', '暂随访观察', 'info', /定期随访甲功。\n监测目标/],
  ['tsh=20', { error: '请选择甲减类型' }],
  ['type=subclinical', '暂随访观察', 'info', '注意：未填 TSH'],
]);

// In the first case pregnancy wins over the tumour, eye and child answers.
cases('hyperthyroid', [
  ['*=1 atd_fail=0', '抗甲状腺药物（ATD）', 'warn', '孕早期首选 PTU', '两药不可互换'],
  ['pregnant=1 atd_fail=1', '专科会诊：ATD 严重不良反应或大剂量无效者孕中期手术', 'warn', 'MMI 与 PTU 均禁用'],
  ['severity=huge atd_fail=1', '手术（甲状腺次全/全切）', 'warn'],
  ['atd_fail=1 eye=1', '手术或 ¹³¹I（眼病活动期慎用 ¹³¹I）', 'warn', '糖皮质激素保护'],
  ['atd_fail=1 child=1', '¹³¹I 治疗或手术', 'warn', '注意：¹³¹I 不用于 5 岁以下'],
  ['child=1', '抗甲状腺药物（ATD，MMI 首选）', 'info', '1–2 年'],
  ['severity=modsevere eye=1', '抗甲状腺药物（ATD，MMI 首选）', 'info', '12–18 个月'],
]);
