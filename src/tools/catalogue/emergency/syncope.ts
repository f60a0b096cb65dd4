import { yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const sfSyncope = pointScore({
  key: 'sf_syncope',
  name: '旧金山晕厥规则 (CHESS)',
  short: 'SF晕厥',
  icon: '🫀',
  group: '急诊决策规则',
  desc: '急诊晕厥患者 7 天内严重不良结局风险筛查，任一项阳性即为高危。',
  inputs: [
    yesNo('chf', '充血性心衰病史 (C)'),
    yesNo('hct', '红细胞压积 <30% (H)'),
    yesNo('ecg', '心电图异常（新改变/非窦性）(E)'),
    yesNo('sob', '气短 (S)'),
    yesNo('sbp', '分诊收缩压 <90 mmHg (S)'),
  ],
  missing: '请完成 5 项评估',
  primary: '风险',
  value: (_, { verdict }) => verdict,
  bands: [
    {
      from: 1,
      level: 'high',
      verdict: '高危',
      advice:
        '存在至少一项 CHESS 因素，提示 7 天内严重结局（死亡、MI、心律失常、PE、卒中、出血、再发等）风险升高，建议进一步评估/监护。',
    },
    {
      from: -Infinity,
      level: 'ok',
      verdict: '低危',
      advice: 'CHESS 五项均阴性，短期严重结局风险低，可考虑门诊处理（敏感度较高但特异度有限，须结合临床判断）。',
    },
  ],
  lines: count => [line('阳性项', `${count} / 5`)],
  interpret: (_, { advice }) => advice,
  note: '供执业医师参考；CHESS = CHF、Hct<30%、ECG 异常、气短、SBP<90。',
});

export const SYNCOPE: readonly ClinicalTool[] = [sfSyncope];
