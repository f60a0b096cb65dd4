import { number } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { belowRoomAir, FIO2_PERCENT_ERROR } from '#/tools/kit/oxygen';
import { num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** Sea-level pressure less that of water vapour, in mmHg. */
const DRY_AIR_PRESSURE = 760 - 47;
const RESPIRATORY_QUOTIENT = 0.8;

const aaGradient: ClinicalTool = {
  key: 'aa_gradient',
  name: '肺泡-动脉氧分压差（A-a）',
  short: 'A-a 梯度',
  icon: '🌫️',
  group: '电解质与酸碱',
  desc: '由血气与吸氧浓度计算 A-a 氧分压差，辅助判断低氧血症机制。',
  inputs: [
    number('pao2', '动脉氧分压 PaO₂', { unit: 'mmHg' }),
    number('paco2', '动脉二氧化碳分压 PaCO₂', { unit: 'mmHg' }),
    number('fio2', '吸入氧浓度 FiO₂', { unit: '%', placeholder: '空气=21' }),
    number('age', '年龄（算预期值，选填）', { unit: '岁', optional: true }),
  ],
  compute(v) {
    const pao2 = num(v.pao2);
    const paco2 = num(v.paco2);
    const fio2 = num(v.fio2);
    const age = num(v.age);
    if (!(pao2 > 0 && paco2 > 0 && fio2 > 0)) return { error: '请填写 PaO₂、PaCO₂、FiO₂' };
    if (belowRoomAir(fio2)) return { error: FIO2_PERCENT_ERROR };

    const alveolar = (fio2 / 100) * DRY_AIR_PRESSURE - paco2 / RESPIRATORY_QUOTIENT;
    if (!(alveolar > 0)) return { error: '请填写 PaO₂、PaCO₂、FiO₂：按所填数值肺泡氧分压不为正，请核对' };

    const gradient = denoise(alveolar - pao2);
    const expected = denoise(age / 4 + 4);
    const verdict = gradient > expected ? '实测偏高' : '在预期内';

    return {
      primary: { label: 'A-a 氧分压差', value: round(gradient, 1), unit: 'mmHg' },
      level: 'info',
      lines: [
        line('肺泡氧分压 PAO₂', `${round(alveolar, 1)} mmHg`),
        ...lineIf(age > 0 && gradient >= 0, '预期 A-a（约）', `${round(expected, 1)} mmHg（${verdict}）`),
        // A little below 0 is within the error of the measurement, so the value stands.
        ...lineIf(gradient < 0, '注意', 'A-a 为负值：PaO₂ 不会高于肺泡氧分压，请核对 FiO₂ 与血气'),
      ],
      interpret:
        'PAO₂ = FiO₂×(760−47) − PaCO₂/0.8（海平面，呼吸商0.8）。A-a 增大见于 V/Q 失调、分流、弥散障碍（如肺炎、PE、ARDS）；A-a 正常的低氧多为低通气或低吸入氧。预期 A-a 约 年龄/4 + 4（吸空气）。',
    };
  },
  note: '供执业医师参考；按海平面、呼吸商 0.8 估算。',
};

const VENTILATORY_RATIO_BANDS: readonly Band[] = [
  { from: 2, level: 'high', text: 'VR ≥2 — markedly elevated; high dead-space / V/Q mismatch cue' },
  { from: 1.5, level: 'warn', text: 'VR 1.5–2 — impaired CO₂ clearance / dead-space cue' },
  { from: -Infinity, level: 'ok', text: 'VR <1.5 — nearer predicted ventilatory efficiency' },
];

const ventRatio: ClinicalTool = {
  key: 'vent_ratio',
  name: '通气比（Ventilatory Ratio）',
  short: 'VR',
  icon: '🫁',
  group: '重症',
  desc: '通气比：相对预测分钟通气量的 CO₂ 清除效率。',
  inputs: [
    number('ve', '分钟通气量（V̇E）', { unit: 'L/min', placeholder: 'e.g. 8.5' }),
    number('paco2', 'PaCO₂', { unit: 'mmHg', placeholder: 'e.g. 45' }),
    number('pbw', '预测体重', { unit: 'kg', placeholder: 'e.g. 70' }),
  ],
  compute(v) {
    const ventilation = num(v.ve);
    const paco2 = num(v.paco2);
    const weight = num(v.pbw);
    if (!(ventilation > 0 && paco2 > 0 && weight > 0))
      return { error: '请输入 V̇E（L/min）、PaCO₂（mmHg）与 PBW（kg）。' };
    const ratio = (ventilation * paco2) / (weight * 0.1 * 37.5);
    const { level, text } = bandOf(ratio, VENTILATORY_RATIO_BANDS);
    return {
      primary: { label: 'Ventilatory ratio', value: fixed(ratio, 2), unit: '' },
      level,
      lines: [line('Cue', text), line('Ideal PaCO₂', '37.5 mmHg in denominator')],
      interpret:
        'VR = (V̇E × PaCO₂) / (predicted V̇E × 37.5), with a predicted ventilation of 100 mL/kg/min × PBW. A higher ratio reflects inefficient CO₂ clearance (dead space). It is a prognostic adjunct in ARDS, not a weaning protocol by itself.',
    };
  },
  note: `Sinha P et al., ventilatory ratio. ${ONLY_PHYSICIANS}`,
};

export const GAS_EXCHANGE: readonly ClinicalTool[] = [aaGradient, ventRatio];
