import { number, select, yesNo } from '#/tools/kit/fields';
import { num, weighYes } from '#/tools/kit/read';
import { bandOf, line, rng } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const edacs: ClinicalTool = {
  key: 'edacs',
  name: 'EDACS 急诊胸痛评分',
  short: 'EDACS',
  icon: '💔',
  group: '胸痛与冠脉评估',
  desc: '急诊急性胸痛低危分层，配合 ECG 与 0/2 小时肌钙蛋白使用。',
  inputs: [
    number('age', '年龄', { unit: '岁', placeholder: '如 55' }),
    select('sex', '性别', [
      ['m', '男(+6)'],
      ['f', '女(0)'],
    ]),
    yesNo('cadrf', '18–50 岁且 已知CAD或≥3危险因素'),
    yesNo('diaph', '出汗（+3）'),
    yesNo('radiate', '疼痛放射至臂/肩/颈/下颌（+5）'),
    yesNo('insp', '吸气时出现或加重（−4）'),
    yesNo('palp', '按压可复现疼痛（−6）'),
  ],
  compute(v) {
    const age = num(v.age);
    if (Number.isNaN(age) || !v.sex) return { error: '请填写年龄与性别' };

    const score =
      rng(age, [
        [-Infinity, 46, 2],
        [46, 51, 4],
        [51, 56, 6],
        [56, 61, 8],
        [61, 66, 10],
        [66, 71, 12],
        [71, 76, 14],
        [76, 81, 16],
        [81, 86, 18],
        [86, Infinity, 20],
      ]) +
      (v.sex === 'm' ? 6 : 0) +
      weighYes({ cadrf: age <= 50 ? 4 : 0, diaph: 3, radiate: 5, insp: -4, palp: -6 }, v);
    const { level, text, advice } = bandOf(score, [
      {
        from: 16,
        level: 'warn',
        text: '评分≥16 ✗',
        advice: '评分≥16：不属低危，应按胸痛流程行 MI 排查（系列心电图与肌钙蛋白、必要时进一步评估）。',
      },
      {
        from: -Infinity,
        level: 'ok',
        text: '评分<16 ✓',
        advice:
          '评分<16：若同时满足 ECG 无新缺血、0 小时与 2 小时肌钙蛋白均阴性，则属 EDACS-ADP 低危组；EDACS-ADP 低危组 30 天 MACE 风险低（原研究敏感度 99–100%）。',
      },
    ]);

    return {
      primary: { label: 'EDACS 评分', value: score, unit: '分' },
      level,
      lines: [line('低危候选(分值)', text)],
      interpret: advice,
    };
  },
  note: '供执业医师参考；低危判定须结合 ECG 与 0/2h 肌钙蛋白（EDACS-ADP）。',
};

export const CHEST_PAIN_RULES: readonly ClinicalTool[] = [edacs];
