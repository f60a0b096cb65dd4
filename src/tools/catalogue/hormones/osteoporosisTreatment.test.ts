/*
 * Walks the treatment decision from fracture history to T-score to FRAX, checking the advice, the
 * level and selected lines. Neighbouring rows often change one value to show which rule wins.
 */
import { NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { testing } from '#/tools/kit/testing';
import { OSTEOPOROSIS_TREATMENT } from './osteoporosisTreatment';

const { cases } = testing(OSTEOPOROSIS_TREATMENT);

// T −2.5 names drugs while −3 shows the notice. T −1 with a FRAX of 20 keeps its advice but is
// raised to 'warn'.
cases('osteoporosis', [
  ['hvfrac=1', '立即启动抗骨松治疗', 'high', `药物方向：${NOTICE_THRESHOLDS_HIDDEN}`],
  ['otherfrac=1', '建议测骨密度并按脆性骨折处理，多需抗骨松治疗', 'warn'],
  ['tscore=-2.5', '建议抗骨松治疗', 'warn', '阿仑膦酸钠'],
  ['tscore=-3', '建议抗骨松治疗', 'warn', `药物方向：${NOTICE_THRESHOLDS_HIDDEN}`],
  ['tscore=-1.1 otherfrac=1', '建议抗骨松治疗', 'warn', '其他部位脆性骨折 + 骨量减少'],
  ['tscore=-2.2', '建议计算 FRAX 后决定是否用药，同时基础措施', 'info', '骨量减少（-2.5<T<-1.0）'],
  ['tscore=-1', '一般预防（钙、维生素D、生活方式、防跌倒）', 'ok', '骨量正常（T≥-1.0）', '药物方向：钙剂'],
  ['tscore=2.7', '一般预防（钙、维生素D、生活方式、防跌倒）', 'warn', '是否漏填负号'],
  ['tscore=-1 frax_mof=20', '一般预防（钙、维生素D、生活方式、防跌倒）', 'warn', '注意：骨密度正常而 FRAX 高危'],
  ['tscore=-2 frax_hip=2.9', '基础措施 + 监测，按风险复评', 'info'],
  ['tscore=-2 frax_mof=20', '建议抗骨松治疗', 'warn', '骨折风险：高危'],
  ['tscore=-2 frax_mof=31', '建议抗骨松治疗', 'warn', `骨折风险：${NOTICE_THRESHOLDS_HIDDEN}`],
  ['frax_mof=31', { error: '请填写骨密度 T 值（或选择脆性骨折史）' }],
]);
