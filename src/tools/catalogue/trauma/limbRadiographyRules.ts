/*
 * Decides for three rules whether an injured ankle or knee needs an X-ray. The Ottawa knee rule is
 * a plain count, so pointScore handles it through bands. The ankle rule and the Pittsburgh rule
 * have a condition that comes before the other criteria, pain in one and the mechanism in the
 * other, and therefore use their own compute.
 */
import { items, number, PRESENT_ABSENT, yesNo } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { countYes, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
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
      lat: '外踝尖端或腓骨远端 6 cm 后缘压痛',
      med: '内踝尖端或胫骨远端 6 cm 后缘压痛',
    }),
    yesNo('weight', '受伤当时及就诊时均无法行走 4 步'),
  ],
  compute(v) {
    const hasSign = countYes(v.lat, v.med, v.weight) > 0;
    // Pain is a precondition and not one more sign: pain with weight gives an X-ray, whereas all
    // signs without pain do not, and neither does pain alone.
    const needsXRay = isYes(v.pain) && hasSign;

    // With a sign but no pain, the verdict stays at no X-ray and the level at ok. The extra
    // caution then tells the reader that pain in the ankle zone would change the answer.
    return {
      primary: { label: '建议', value: needsXRay ? '建议踝关节 X 线' : '按规则可不拍片', unit: '' },
      level: needsXRay ? 'warn' : 'ok',
      lines: [
        ...cautionLineIf(hasSign && !needsXRay, '有骨压痛或不能行走：只要踝区疼痛即应拍片'),
        line('判定', needsXRay ? '踝区痛 + 骨压痛/不能负重' : '未达拍片标准'),
      ],
      interpret:
        '踝区疼痛且满足任一（外踝/内踝骨性压痛，或受伤时与就诊时均无法负重行走 4 步）即建议踝关节 X 线。中足/足部损伤另用足部规则（第 5 跖骨基底、舟骨压痛等）。儿童及醉酒、感觉障碍者敏感性下降。',
    };
  },
  note: '供执业医师参考；中足损伤需用足部规则；特定人群慎用。',
};

/**
 * The five items weigh the same, and a single yes reaches the first band. The second band
 * therefore stands for a count of 0, which can only be shown once all five are answered.
 */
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
  // The 5 is a literal and has to follow the number of inputs; with fibula as the single yes the
  // line reads 1 / 5.
  lines: count => [line('阳性项', `${count} / 5`)],
  interpret: (_, { advice }) => advice,
  note: '供执业医师参考；不适用于醉酒、不合作、多发伤或感觉异常者。',
});

const pittsburghKnee: ClinicalTool = {
  key: 'pittsburgh_knee',
  name: '匹兹堡膝关节规则',
  short: 'Pittsburgh膝',
  icon: '🦵',
  group: '急诊决策规则',
  desc: '钝性创伤或跌倒后，年龄 <12 岁或 >50 岁，或不能完成 4 步负重行走，即建议膝关节 X 线。',
  inputs: [
    yesNo('mech', '机制为跌倒或钝性创伤'),
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 35' }),
    yesNo('walk', '无法完成 4 步负重行走'),
  ],
  compute(v) {
    const age = num(v.age);
    // Runs before the mechanism is judged, so age and walking are required even if the rule turns
    // out not to apply. The negated comparison refuses negative ages and NaN but accepts 0, a
    // valid age for an infant.
    if (isAnyMissing(v.mech, v.walk) || !(age >= 0)) return { error: '请填写机制、年龄与能否行走 4 步' };
    // Leaves early with a neutral info result, so that the risk factors cannot produce a verdict
    // for another mechanism: with mech no, age 30 and walk yes, the rule is reported as not
    // applicable.
    if (!isYes(v.mech))
      return {
        primary: { label: '建议', value: '规则不适用（非钝性创伤/跌倒）', unit: '' },
        level: 'info',
        lines: [],
        interpret: '匹兹堡膝关节规则仅用于跌倒或钝性创伤机制。其他机制（扭转、过度使用）不要用本规则排除骨折。',
      };

    // Both limits are exclusive and fractions count: 12 and 50 are not at risk, 50.1 is. Age or
    // walking alone is enough for an X-ray, so 50 with walk yes still gives one, with 否 on the age
    // line.
    const isAgeAtRisk = age < 12 || age > 50;
    const cannotWalk = isYes(v.walk);
    const needsXRay = isAgeAtRisk || cannotWalk;

    return {
      primary: { label: '建议', value: needsXRay ? '建议膝关节 X 线' : '按本规则可不拍片', unit: '' },
      level: needsXRay ? 'warn' : 'ok',
      lines: [line('年龄 <12 或 >50', isAgeAtRisk ? '是' : '否'), line('不能 4 步负重', cannotWalk ? '是' : '否')],
      interpret:
        '钝性创伤或跌倒，加上年龄 <12 岁或 >50 岁、或在急诊不能负重行走 4 步，即建议膝关节 X 线。本规则敏感度高。渥太华膝关节规则的条目不同（年龄 ≥55 岁、髌骨或腓骨头压痛、屈膝 <90°、不能行走 4 步），两者不可混用。儿童、感觉障碍及多发伤者须谨慎。',
    };
  },
  note: '供执业医师参考，不替代临床判断；勿与渥太华膝关节规则混用。',
};

export const LIMB_RADIOGRAPHY_RULES: readonly ClinicalTool[] = [ottawaAnkle, ottawaKnee, pittsburghKnee];
