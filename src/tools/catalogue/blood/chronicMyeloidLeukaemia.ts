import { number } from '#/tools/kit/fields';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const sokal: ClinicalTool = {
  key: 'sokal',
  name: 'Sokal 指数（慢性髓系白血病）',
  short: 'Sokal',
  icon: '🩸',
  group: '血液',
  desc: '初诊慢性期 CML 的经典预后指数（治疗前），按年龄、脾大、血小板、原始细胞计算相对风险。',
  inputs: [
    number('age', '年龄', { unit: '岁', placeholder: '如 50' }),
    number('spleen', '脾大（肋下）', { unit: 'cm', placeholder: '如 5' }),
    number('plt', '血小板', { unit: '×10⁹/L', placeholder: '如 400' }),
    number('blast', '外周血原始细胞', { unit: '%', placeholder: '如 2' }),
  ],
  compute(v) {
    const age = num(v.age);
    const spleen = num(v.spleen);
    const platelets = num(v.plt);
    const blasts = num(v.blast);
    const risk = Math.exp(
      0.0116 * (age - 43.4) +
        0.0345 * (spleen - 7.51) +
        0.188 * ((platelets / 700) ** 2 - 0.563) +
        0.0887 * (blasts - 2.1),
    );
    if (!(platelets > 0) || !allNumbers(round(risk, 2))) return { error: '请填写年龄、脾大、血小板、原始细胞%' };

    const { level, text } = bandOf(risk, [
      { above: 1.2, level: 'high', text: '高危' },
      { from: 0.8, level: 'warn', text: '中危' },
      { from: -Infinity, level: 'ok', text: '低危' },
    ]);

    return {
      primary: { label: 'Sokal 相对风险', value: round(risk, 2), unit: '' },
      level,
      lines: [line('危险分组', text)],
      interpret:
        '<0.8 低危、0.8–1.2 中危、>1.2 高危。脾大取肋下最大距离（cm）。该指数源于酪氨酸激酶抑制剂（TKI）问世之前，现多与 Hasford（Euro）、EUTOS、ELTS 评分联合参考；高危者可考虑一线使用二代 TKI 或加强监测。用于慢性期 CML 的预后分层。',
    };
  },
  note: '供执业医师参考；仅用于初诊、治疗前；脾大为肋下 cm。',
};

export const CHRONIC_MYELOID_LEUKAEMIA: readonly ClinicalTool[] = [sokal];
