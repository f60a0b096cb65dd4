import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round, roundThenPad } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const lights: ClinicalTool = {
  key: 'lights',
  name: 'Light 标准（胸腔积液）',
  short: 'Light 标准',
  icon: '💧',
  group: '呼吸',
  desc: '鉴别胸腔积液为渗出液还是漏出液（满足任一条件即为渗出液）。',
  inputs: [
    number('pp', '胸液蛋白', { unit: 'g/L', placeholder: '如 40' }),
    number('sp', '血清蛋白', { unit: 'g/L', placeholder: '如 70' }),
    number('pl', '胸液 LDH', { unit: 'U/L', placeholder: '如 250' }),
    number('sl', '血清 LDH', { unit: 'U/L', placeholder: '如 200' }),
    number('uln', '血清 LDH 正常上限', { unit: 'U/L', placeholder: '如 245' }),
  ],
  compute(v) {
    const fluidProtein = num(v.pp);
    const serumProtein = num(v.sp);
    const fluidLdh = num(v.pl);
    const serumLdh = num(v.sl);
    const upperLimit = num(v.uln);
    if (!(fluidProtein >= 0 && fluidLdh >= 0 && serumProtein > 0 && serumLdh > 0 && upperLimit > 0))
      return { error: '请完整填写 5 项数值' };

    const proteinRatio = denoise(fluidProtein / serumProtein);
    const ldhRatio = denoise(fluidLdh / serumLdh);
    const ldhLimit = denoise((2 / 3) * upperLimit);
    const criteria = [
      { name: '蛋白比 >0.5', shown: roundThenPad(proteinRatio, 2), met: proteinRatio > 0.5 },
      { name: 'LDH 比 >0.6', shown: roundThenPad(ldhRatio, 2), met: ldhRatio > 0.6 },
      { name: '胸液LDH >2/3 上限', shown: `${round(fluidLdh)} vs ${round(ldhLimit)}`, met: fluidLdh > ldhLimit },
    ];
    const exudate = criteria.some(({ met }) => met);

    return {
      primary: { label: '判定', value: exudate ? '渗出液' : '漏出液', unit: '' },
      level: exudate ? 'warn' : 'ok',
      lines: [...criteria.map(({ name, shown, met }) => line(name, met ? `${shown} ✓` : shown))],
      interpret:
        '满足任一条件即判为渗出液。Light 标准对渗出液敏感度高（偶将漏出液误判为渗出）；若临床高度怀疑漏出而仅轻微达标，可查血清-胸液白蛋白梯度（>12 g/L 支持漏出）。',
    };
  },
  note: '供执业医师参考；需结合临床与其他胸液检查。',
};

export const PLEURAL_EFFUSION: readonly ClinicalTool[] = [lights];
