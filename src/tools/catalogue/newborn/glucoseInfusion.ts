import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { roundDose } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const gir: ClinicalTool = {
  key: 'gir',
  name: '葡萄糖输注速率 (GIR)',
  short: 'GIR',
  icon: '💉',
  group: '补液与剂量',
  desc: '计算静脉葡萄糖输注速率（mg/kg/min），尤用于新生儿/婴儿血糖管理。',
  ages: 'newborns',
  inputs: [
    number('rate', '输液速率', { unit: 'mL/h', placeholder: '如 12' }),
    number('conc', '葡萄糖浓度', { unit: '%', placeholder: '如 10' }),
    number('wt', '体重', { unit: 'kg', param: 'weight', placeholder: '如 3' }),
  ],
  compute(v) {
    const rate = num(v.rate);
    const percent = num(v.conc);
    const weight = num(v.wt);
    if (!(rate >= 0 && percent >= 0 && weight > 0)) return { error: '请填写速率、浓度与体重' };

    return {
      primary: { label: 'GIR', value: roundDose((rate * percent) / (6 * weight), 0.1, weight), unit: 'mg/kg/min' },
      level: 'ok',
      lines: [line('公式', '速率(mL/h)×浓度(%) / (6×体重kg)')],
      interpret:
        'GIR = 速率(mL/h)×浓度(%)/(6×体重kg)，为单位换算。目标输注速率与外周静脉葡萄糖浓度上限按本机构新生儿诊疗流程掌握。',
    };
  },
  note: '供执业医师参考；结合血糖动态调整。',
};

export const GLUCOSE_INFUSION: readonly ClinicalTool[] = [gir];
