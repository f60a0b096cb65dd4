import { number, sexField } from '#/tools/kit/fields';
import { dailyMaintenance, hourlyMaintenance } from '#/tools/kit/maintenanceFluid';
import { notForNewborns } from '#/tools/kit/newborns';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, cautionLine, line, withCautions } from '#/tools/kit/result';
import { fixed, roundDose } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

const maintFluid: ClinicalTool = {
  key: 'maint_fluid',
  name: '维持补液量（Holliday-Segar）',
  short: '维持液速',
  icon: '💉',
  group: '补液与剂量',
  desc: '按体重计算每日维持液量与小时输液速度（4-2-1 / 100-50-20 法）。',
  ages: 'all',
  inputs: [number('weight', '体重', { unit: 'kg', param: 'weight' })],
  compute(v) {
    const weight = num(v.weight);
    if (!(weight > 0)) return { error: '请填写体重' };

    const result: CalcSuccess = {
      primary: {
        label: '每小时维持速度（4-2-1）',
        value: roundDose(hourlyMaintenance(weight), 1, weight),
        unit: 'mL/h',
      },
      level: 'info',
      lines: [line('每日维持量（100-50-20）', `${roundDose(dailyMaintenance(weight), 1, weight)} mL/24h`)],
      interpret:
        'Holliday-Segar 法：每小时速度 = 首个 10 kg×4 + 第二个 10 kg×2 + 其余体重×1（mL/kg/h），每日量 = 首个 10 kg×100 + 第二个 10 kg×50 + 其余体重×20（mL/kg/d）。此为基础维持量估算，应按发热、额外丢失及心肾功能调整。 原文为儿科研究（Holliday & Segar 1957）。',
    };
    return withCautions(result, notForNewborns(weight, '液量'));
  },
  note: '供执业医师参考；实际补液需按出入量与病情滴定。',
};

const parkland: ClinicalTool = {
  key: 'parkland',
  name: 'Parkland 烧伤补液',
  short: 'Parkland',
  icon: '🔥',
  group: '指南决策',
  guideline: true,
  desc: '成人烧伤 24h 晶体液复苏量（4 mL × 体重 × %TBSA）。',
  inputs: [
    number('weight', '体重', { unit: 'kg', param: 'weight' }),
    number('tbsa', '烧伤面积 %TBSA', { unit: '%', param: 'tbsa', placeholder: '如 30' }),
  ],
  compute(v) {
    const weight = num(v.weight);
    const tbsa = num(v.tbsa);
    if (!(weight > 0 && tbsa > 0 && tbsa <= 100)) return { error: '请填写体重与烧伤面积' };

    const total = 4 * weight * tbsa;
    const half = total / 2;

    const result: CalcSuccess = {
      primary: { label: '24h 总量（乳酸林格）', value: roundDose(total, 1, weight), unit: 'mL' },
      level: 'info',
      lines: [
        line('前 8 小时', `${roundDose(half, 1, weight)} mL（约 ${roundDose(half / 8, 1, weight)} mL/h）`),
        line('后 16 小时', `${roundDose(half, 1, weight)} mL（约 ${roundDose(half / 16, 1, weight)} mL/h）`),
        cautionLine('前 8 小时自受伤时起算，不从入院时起算'),
      ],
      interpret:
        'Parkland 公式：24h 晶体液总量 = 4 mL × 体重(kg) × %TBSA，前一半在伤后 8 小时内输完（自受伤时刻而非入院时刻起算），后一半在随后 16 小时输入。这只是起始估算，必须按尿量（成人约 0.5 mL/kg/h）等指标滴定。%TBSA 只计Ⅱ度及以上烧伤。',
    };
    return withCautions(result, { when: weight < 30, text: '<30 kg 儿童另加含糖维持液，尿量目标 1 mL/kg/h' });
  },
  note: '供执业医师参考；烧伤复苏须按尿量等动态调整。',
};

const totalBodyWater: ClinicalTool = {
  key: 'tbw',
  name: '总体水（Watson）',
  short: 'TBW',
  icon: '🧴',
  category: '肾脏',
  desc: 'Watson 人体测量总体水估算，供钠/自由水计算辅助。',
  ages: 'from14',
  inputs: [
    sexField('Sex', [
      ['m', 'Male'],
      ['f', 'Female'],
    ]),
    number('age', 'Age', { unit: 'years', param: 'age', placeholder: 'e.g. 50' }),
    number('ht', 'Height', { unit: 'cm', placeholder: 'e.g. 170' }),
    number('wt', 'Weight', { unit: 'kg', param: 'weight', placeholder: 'e.g. 70' }),
  ],
  compute(v) {
    const age = num(v.age);
    const height = num(v.ht);
    const weight = num(v.wt);
    const litres =
      v.sex === 'm'
        ? 2.447 - 0.09516 * age + 0.1074 * height + 0.3362 * weight
        : -2.097 + 0.1069 * height + 0.2466 * weight;
    if (!(v.sex && age > 0 && height > 0 && litres > 0 && litres < weight))
      return { error: 'Enter sex, age, height (cm), and weight (kg).' };

    const fraction = litres / weight;
    const { level, text } = bandOf(fraction, [
      { above: 0.7, level: 'info', text: 'TBW/weight high for typical adult fraction cues' },
      { from: 0.45, level: 'ok', text: 'TBW/weight within common adult teaching range' },
      { from: -Infinity, level: 'info', text: 'TBW/weight low for typical adult fraction cues' },
    ]);

    return {
      primary: { label: 'TBW (Watson)', value: fixed(litres, 1), unit: 'L' },
      level,
      lines: [line('TBW/weight', `${fixed(fraction * 100, 1)}%`), line('Cue', text)],
      interpret:
        'Watson, men: 2.447 − 0.09516 × age + 0.1074 × height (cm) + 0.3362 × weight (kg); women: −2.097 + 0.1069 × height + 0.2466 × weight. An anthropometric estimate only; edema, obesity and critical illness reduce its accuracy. Often paired with free-water-deficit and Adrogué–Madias planning.',
    };
  },
  note: `Published Watson TBW equations. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const FLUID_VOLUMES: readonly ClinicalTool[] = [maintFluid, parkland, totalBodyWater];
