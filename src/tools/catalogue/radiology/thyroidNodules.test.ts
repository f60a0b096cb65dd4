/*
 * Checks the score, category, advice and level of the thyroid tool at and just below size limits,
 * such as 2.5 against 2.4 cm for TR3.
 */
import { testing } from '#/tools/kit/testing';
import { THYROID_NODULES } from './thyroidNodules';

const { cases } = testing(THYROID_NODULES);

// The two regular expressions require the total right behind the advice, so no unit caution may
// stand between them at 4.9 cm or in TR2.
cases('tirads', [
  ['size=3', '无需 FNA', 'ok', 'TR1（良性）', '随访阈值：无需 FNA'],
  ['size=3 composition=1', '无需 FNA', 'ok', '分级：TR2'],
  ['size=2.5 composition=2 echo=1', '建议 FNA', 'warn', '分级：TR3'],
  ['size=2.4 composition=2 echo=1', '建议超声随访', 'info'],
  ['size=1.4 composition=2 echo=1', '无需 FNA（低于尺寸阈值，随访观察）', 'info'],
  ['size=1.5 foci_macro=1 foci_rim=1 foci_punctate=1', '建议 FNA', 'warn', '总分：6 分', 'TR4（中度可疑（5–20%））'],
  ['size=1 composition=2 shape=3 margin=2', '建议 FNA', 'high', 'FNA ≥1cm / 随访 ≥0.5cm'],
  ['size=0.8 composition=2 echo=2 margin=3', '建议超声随访', 'warn', '注意：疑向甲状腺外延伸'],
  ['size=8 composition=2 echo=2', '建议 FNA', 'warn', '注意：按 8 cm 计算；报告为 mm 者先 ÷ 10'],
  ['size=4.9 composition=2 echo=2', '建议 FNA', 'warn', /建议 FNA\nTI-RADS 总分/],
  ['size=8 composition=1', '无需 FNA', 'ok', /无需 FNA\nTI-RADS 总分/],
  ['echo=3', { error: '请填写结节最大径(cm)' }],
  ['size=2 composition=0 echo=1 foci_punctate=1', '建议 FNA', 'warn', '注意：按 ACR，囊性或海绵状'],
]);
