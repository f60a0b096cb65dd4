/*
 * Calculates tidal volumes for lung-protective ventilation from height and sex, because they
 * follow the predicted and not the actual body weight. Both tools check their input first, refuse
 * heights below SHORTEST_CM, then multiply the weight by 4 to 8 mL/kg. They get the weight from
 * different formulas, so results can differ slightly: for a man of 170 cm, 8 mL/kg is 527 mL in
 * one and 528 mL in the other.
 */
import { GUIDELINE_TOOL, number, SEX, select } from '#/tools/kit/fields';
import { adultsOnlyCaution, devineWeight, OPTIONAL_AGE } from '#/tools/kit/idealWeight';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round, roundDose } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** The shortest height in the ARDS Network's table of predicted weights: four feet. */
const SHORTEST_CM = 122;
const TOO_SHORT = '身高 <122 cm 不适用（成人公式，不用于儿童）';

const tidalVolume: ClinicalTool = {
  key: 'tidal_volume',
  name: '肺保护性通气潮气量',
  short: '潮气量',
  icon: '🫁',
  group: '呼吸',
  desc: '按理想体重计算肺保护性通气目标潮气量(机械通气)。',
  inputs: [number('ht', '身高', { unit: 'cm', placeholder: '如 170' }), SEX, OPTIONAL_AGE],
  compute(v) {
    const height = num(v.ht);
    // Written as a negated comparison so that a missing height, which is NaN, fails as well as
    // zero or a negative one.
    if (!(height > 0 && v.sex)) return { error: '请填写身高与性别' };
    if (height < SHORTEST_CM) return { error: TOO_SHORT };

    // The weight stays unrounded for the volumes and is rounded only for display. A man of 170 cm
    // weighs about 65.94 kg, which gives 396 mL; the displayed 65.9 kg would give 395.
    const ideal = devineWeight(height, v.sex === 'F');

    return {
      primary: { label: '目标潮气量(6 mL/kg)', value: round(6 * ideal), unit: 'mL' },
      level: 'info',
      lines: [
        line('理想体重 IBW', `${round(ideal, 1)} kg`),
        line('范围(4–8 mL/kg)', `${round(4 * ideal)} ~ ${round(8 * ideal)} mL`),
        ...adultsOnlyCaution(height, v),
      ],
      interpret:
        '潮气量按预测（理想）体重 6 mL/kg 设置，平台压保持 ≤30 cmH₂O（ARDS Network 2000，PMID 10793162）。驱动压与死亡风险相关（Amato 2015，PMID 25693014），这是观察性关联，并非经随机试验验证的治疗目标。',
    };
  },
  note: '供执业医师参考；按理想体重设置，并控制平台压。',
};

/**
 * The sex codes here are male and female, while the tool above uses the shared SEX question with M
 * and F. Each compute must compare with its own codes.
 */
const ardsVent: ClinicalTool = {
  key: 'ards_vent',
  name: 'ARDS 肺保护性通气（ARDSnet）',
  short: 'ARDSnet 肺保护通气',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '按预测体重计算低潮气量、平台压目标与 PEEP/FiO₂ 阶梯，实施 ARDSnet 肺保护性通气。',
  inputs: [
    select('sex', '性别', [
      ['male', '男'],
      ['female', '女'],
    ]),
    number('height', '身高', { unit: 'cm', param: 'height', placeholder: '如 170' }),
    OPTIONAL_AGE,
  ],
  compute(v) {
    const height = num(v.height);
    if (!(height > 0)) return { error: '请填写身高（cm）' };
    if (!v.sex) return { error: '请选择性别' };
    if (height < SHORTEST_CM) return { error: TOO_SHORT };
    const male = v.sex === 'male';
    // For a woman of 160 cm this is 45.5 + 0.91 × 7.6 = 52.416 kg. Below 152.4 cm the second term
    // is negative and lowers the weight.
    const predicted = denoise((male ? 50 : 45.5) + 0.91 * (height - 152.4));
    // Gives the volume for any step of the protocol, so the target, the starting volume and both
    // reductions come from the same weight. At 52.416 kg, 6 mL/kg is 314 mL and 4 mL/kg is 210 mL.
    const volume = (mlPerKg: number) => roundDose(mlPerKg * predicted, 1, predicted);

    return {
      primary: { label: '潮气量(6 mL/kg)', value: `${volume(6)} mL`, unit: '' },
      level: 'info',
      lines: [
        line('预测体重 PBW', `${round(predicted, 1)} kg（${male ? '男' : '女'}，身高 ${height}cm）`),
        ...adultsOnlyCaution(height, v),
        line('目标潮气量', `6 mL/kg = ${volume(6)} mL（可从 8 mL/kg=${volume(8)} 起，每 2h 降 1 至 6；范围 4–8）`),
        line(
          '平台压目标',
          `Pplat ≤30 cmH₂O；若 >30 降 TV 至 5 mL/kg(${volume(5)})再 4(${volume(4)})；若 TV<6 且 Pplat<25 可回升 1 至最多 6`,
        ),
        line('氧合/RR/pH 目标', '氧合与 pH 目标【待更新】（允许性高碳酸血症；颅高压/脑损伤者避免）'),
        line(
          'PEEP/FiO₂ 阶梯（低 PEEP 表）',
          '【待更新】· 0.4/5 · 0.4/8 · 0.5/8 · 0.5/10 · 0.6/10 · 0.7/10 · 0.7/12 · 0.7/14 · 0.8/14 · 0.9/14 · 0.9/16 · 0.9/18 · 1.0/20 · 1.0/22 · 1.0/24',
        ),
        line(
          '说明',
          'ARMA 试验（NEJM 2000）证实，6 mL/kg PBW 低潮气量且 Pplat ≤30 可降低 ARDS 病死率；首选容量控制辅助通气。P/F <150 者俯卧位（每日 ≥16 h）；重度（≤100）考虑神经肌肉阻滞，必要时评估 ECMO',
        ),
        line('依据', 'ARDSNet ARMA·NEJM 2000；肺保护性通气'),
      ],
      interpret: `肺保护性通气：PBW = 50（男）或 45.5（女）+ 0.91×(身高 cm − 152.4)；潮气量 6 mL/kg（范围 4–8）；Pplat ≤30 cmH₂O，超过时依次降至 5、4 mL/kg；允许性高碳酸血症（【待更新】pH【待更新】）；按低 PEEP/FiO₂ 表滴定氧合；P/F <150 者俯卧位，重度考虑肌松并评估 ECMO。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 ARDSNet ARMA(NEJM 2000)；低潮气量肺保护性通气，供执业医师参考。',
};

export const PROTECTIVE_VENTILATION: readonly ClinicalTool[] = [tidalVolume, ardsVent];
