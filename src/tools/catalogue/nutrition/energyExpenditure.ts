import { number, SEX, select } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const harrisBenedict: ClinicalTool = {
  key: 'harris_benedict',
  name: 'Harris-Benedict 基础能量消耗',
  short: 'BEE/BMR',
  icon: '🔥',
  group: '营养与衰弱',
  desc: '按 1984 年修订的 Harris-Benedict 公式（Roza 与 Shizgal）估算基础能量消耗（BEE）；可选活动系数估算总能量。',
  inputs: [
    SEX,
    number('wt', '体重', { unit: 'kg', placeholder: '如 70' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 170' }),
    number('age', '年龄', { unit: '岁', placeholder: '如 40' }),
    select(
      'act',
      '活动系数（选填）',
      [
        ['1', '仅 BEE（×1.0）'],
        ['1.2', '卧床/久坐 ×1.2'],
        ['1.375', '轻度活动 ×1.375'],
        ['1.55', '中度活动 ×1.55'],
        ['1.725', '重度活动 ×1.725'],
        ['1.9', '极重度 ×1.9'],
      ],
      { optional: true },
    ),
  ],
  compute(v) {
    const weight = num(v.wt);
    const height = num(v.ht);
    const age = num(v.age);
    const basal =
      v.sex === 'F'
        ? 447.593 + 9.247 * weight + 3.098 * height - 4.33 * age
        : 88.362 + 13.397 * weight + 4.799 * height - 5.677 * age;
    if (!(v.sex && weight > 0 && height > 0 && age > 0 && basal > 0)) return { error: '请填写性别、体重、身高与年龄' };

    const factor = num(v.act);
    const active = factor > 1;
    const total = round(active ? basal * factor : basal);

    return {
      primary: { label: active ? '估算 TEE' : 'BEE', value: total, unit: 'kcal/日' },
      level: 'info',
      lines: [
        ...lineIf(active, '活动系数', `×${factor}`),
        ...lineIf(active, '估算 TEE', `${total} kcal/日`),
        line('BEE', `${round(basal)} kcal/日`),
      ],
      interpret:
        '1984 年修订式：男 BEE = 88.362 + 13.397×W + 4.799×H − 5.677×A；女 BEE = 447.593 + 9.247×W + 3.098×H − 4.330×A（W 为体重 kg，H 为身高 cm，A 为年龄岁）。乘活动系数只能粗估总能量。危重症、肥胖、水肿、截肢及甲状腺疾病时误差大，宜用间接测热法或 Penn State 等公式。不作为减重处方。',
    };
  },
  note: '供执业医师参考，不替代临床判断；不作体重管理处方。',
};

export const ENERGY_EXPENDITURE: readonly ClinicalTool[] = [harrisBenedict];
