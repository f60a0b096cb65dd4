import { number, SEX } from '#/tools/kit/fields';
import { BELOW_DEVINE_HEIGHT, DEVINE_FROM_CM, devineWeightWithFloor } from '#/tools/kit/idealWeight';
import { num } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const tidalVolume: ClinicalTool = {
  key: 'tidal_volume',
  name: '肺保护性通气潮气量',
  short: '潮气量',
  icon: '🫁',
  group: '呼吸',
  desc: '按理想体重计算肺保护性通气目标潮气量(机械通气)。',
  inputs: [number('ht', '身高', { unit: 'cm', placeholder: '如 170' }), SEX],
  compute(v) {
    const height = num(v.ht);
    if (!(height > 0 && v.sex)) return { error: '请填写身高与性别' };

    const ideal = devineWeightWithFloor(height, v.sex === 'F');

    return {
      primary: { label: '目标潮气量(6 mL/kg)', value: round(6 * ideal), unit: 'mL' },
      level: 'info',
      lines: [
        line('理想体重 IBW', `${round(ideal, 1)} kg`),
        line('范围(4–8 mL/kg)', `${round(4 * ideal)} ~ ${round(8 * ideal)} mL`),
        ...lineIf(height < DEVINE_FROM_CM, '注意', BELOW_DEVINE_HEIGHT),
      ],
      interpret:
        '潮气量按预测（理想）体重 6 mL/kg 设置，平台压保持 ≤30 cmH₂O（ARDS Network 2000，PMID 10793162）。驱动压与死亡风险相关（Amato 2015，PMID 25693014），这是观察性关联，并非经随机试验验证的治疗目标。',
    };
  },
  note: '供执业医师参考；按理想体重设置，并控制平台压。',
};

export const PROTECTIVE_VENTILATION: readonly ClinicalTool[] = [tidalVolume];
