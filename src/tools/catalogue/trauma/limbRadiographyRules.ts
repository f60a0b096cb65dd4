import { items, PRESENT_ABSENT, yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { countYes, isYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const ottawaAnkle: ClinicalTool = {
  key: 'ottawa_ankle',
  name: '渥太华踝关节规则',
  short: '渥太华踝',
  icon: '🦶',
  group: '急诊决策规则',
  desc: '踝部损伤是否需要踝关节 X 线的决策规则。',
  inputs: [
    ...items(PRESENT_ABSENT, {
      pain: '踝区(外/内踝周围)疼痛',
      lat: '外踝后缘或尖端压痛',
      med: '内踝后缘或尖端压痛',
    }),
    yesNo('weight', '受伤当时及就诊时均无法行走 4 步'),
  ],
  compute(v) {
    const xRay = isYes(v.pain) && countYes(v.lat, v.med, v.weight) > 0;

    return {
      primary: { label: '建议', value: xRay ? '建议踝关节 X 线' : '按规则可不拍片', unit: '' },
      level: xRay ? 'warn' : 'ok',
      lines: [line('判定', xRay ? '踝区痛 + 骨压痛/不能负重' : '未达拍片标准')],
      interpret:
        '踝区疼痛且满足任一（外踝/内踝骨性压痛，或受伤时与就诊时均无法负重行走 4 步）即建议踝关节 X 线。中足/足部损伤另用足部规则（第 5 跖骨基底、舟骨压痛等）。儿童及醉酒、感觉障碍者敏感性下降。',
    };
  },
  note: '供执业医师参考；中足损伤需用足部规则；特定人群慎用。',
};

const ottawaKnee = pointScore({
  key: 'ottawa_knee',
  name: '渥太华膝关节规则',
  short: '渥太华膝',
  icon: '🦵',
  group: '急诊决策规则',
  desc: '急性膝外伤是否需要 X 线检查的决策规则，任一阳性即建议拍片。',
  inputs: [
    yesNo('age55', '年龄 ≥55 岁'),
    yesNo('patella', '孤立性髌骨压痛（无其他骨压痛）'),
    yesNo('fibula', '腓骨小头压痛'),
    yesNo('flex90', '不能屈膝至 90°'),
    yesNo('weight', '受伤当时及就诊时均不能行走 4 步'),
  ],
  missing: '请完成 5 项评估',
  primary: '建议',
  value: (_, { verdict }) => verdict,
  bands: [
    { from: 1, level: 'warn', verdict: '需 X 线', advice: '存在至少一项标准，建议行膝关节 X 线检查以排除骨折。' },
    {
      from: -Infinity,
      level: 'ok',
      verdict: '无需 X 线',
      advice:
        '五项均阴性，临床显著骨折可能性极低（敏感度近 100%），通常无需 X 线，可临床处理并随访。仅适用于急性钝性膝外伤的清醒、可配合患者。',
    },
  ],
  lines: count => [line('阳性项', `${count} / 5`)],
  interpret: (_, { advice }) => advice,
  note: '供执业医师参考；不适用于醉酒、不合作、多发伤或感觉异常者。',
});

export const LIMB_RADIOGRAPHY_RULES: readonly ClinicalTool[] = [ottawaAnkle, ottawaKnee];
