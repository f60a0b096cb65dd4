/*
 * Covers the red-cell thresholds, the reaction cards and the platelet increment, with their error
 * messages.
 */
import { testing } from '#/tools/kit/testing';
import { TRANSFUSION_PRACTICE } from './transfusionPractice';

const { cases } = testing(TRANSFUSION_PRACTICE);

cases('transfusion', [
  ['hb=69 ctx=stable', '可考虑输注红细胞', 'warn'],
  ['hb=70 ctx=stable', '一般不需输注（个体化）', 'info'],
  ['hb=74 ctx=cardiac', '可考虑输注红细胞', 'warn', 'Hb < 75 g/L'],
  ['hb=79 ctx=ortho_cvd', '可考虑输注红细胞', 'warn', 'Hb < 80 g/L'],
  ['hb=100 ctx=ortho_cvd', '通常不需输血', 'ok'],
  ['hb=120 ctx=bleeding', '按临床而非单一阈值', 'warn'],
  ['ctx=bleeding', { error: '请填写血红蛋白并选择临床情境' }],
]);

cases('transfusion_reaction', [
  ['type=fnhtr', '发热非溶血反应', 'warn', '先排除溶血'],
  ['type=allergic', '过敏 / 过敏性休克', 'high', '肌注肾上腺素'],
  ['type=taco', 'TACO（输血相关循环超负荷）', 'high', '呋塞米'],
  ['', { error: '请选择反应类型' }],
]);

// The first case is (35 − 8) × 1000 × 1.8 / 3 = 16,200. The same 4,500 passes at 24 hours and
// fails at 1 hour, and a count that falls from 12 to 9 still gives a result, with a caution added.
cases('cci_plt', [
  ['pre=8 post=35 bsa=1.8 plt_tx=3', '16,200', 'ok', '27.0 ×10⁹/L'],
  ['pre=10 post=35 bsa=1.8 plt_tx=6', '7,500', 'ok', '1h adequate if CCI ≥ 7,500'],
  ['pre=10 post=20 bsa=1.8 plt_tx=4 timing=24h', '4,500', 'ok'],
  ['pre=10 post=20 bsa=1.8 plt_tx=4 timing=1h', '4,500', 'warn'],
  ['pre=10 post=10 bsa=1.8 plt_tx=4', '0', 'warn'],
  ['pre=12 post=9 bsa=1.7 plt_tx=2.5 timing=24h', '-2,040', 'warn', '注意：输后计数低于输前', '考虑无效输注'],
  ['post=20 bsa=1.8 plt_tx=4', { error: '请输入输前' }],
]);
