import { number, SEX } from '#/tools/kit/fields';
import { devineWeight } from '#/tools/kit/idealWeight';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const bsa: ClinicalTool = {
  key: 'bsa',
  name: '体表面积 BSA',
  short: '体表面积',
  icon: '📐',
  group: '肾功能与给药',
  desc: '按身高体重计算体表面积（Mosteller 与 DuBois 两式），用于化疗等剂量计算。',
  inputs: [number('height', '身高', { unit: 'cm' }), number('weight', '体重', { unit: 'kg' })],
  compute(v) {
    const height = num(v.height);
    const weight = num(v.weight);
    if (!(height > 0 && weight > 0)) return { error: '请填写身高和体重' };

    const mosteller = Math.sqrt((height * weight) / 3600);
    const duBois = 0.007184 * height ** 0.725 * weight ** 0.425;

    return {
      primary: { label: '体表面积（Mosteller）', value: round(mosteller, 2), unit: 'm²' },
      level: 'info',
      lines: [line('DuBois 公式', `${round(duBois, 2)} m²`)],
      interpret: 'Mosteller 式简便常用，DuBois 式为经典式，两者通常接近。 具体给药按方案规定。',
    };
  },
  note: '供执业医师参考；剂量计算以治疗方案为准。',
};

const ibw: ClinicalTool = {
  key: 'ibw',
  name: '理想体重 / 校正体重',
  short: '理想体重',
  icon: '⚖️',
  group: '肾功能与给药',
  desc: 'Devine 公式估算理想体重(IBW)与校正体重(AdjBW)，用于药物剂量计算。',
  inputs: [
    number('height', '身高', { unit: 'cm' }),
    SEX,
    number('weight', '实际体重（算校正体重用，选填）', { unit: 'kg', optional: true }),
  ],
  compute(v) {
    const height = num(v.height);
    const weight = num(v.weight);
    if (!(height > 0 && v.sex)) return { error: '请填写身高并选择性别' };

    const ideal = devineWeight(height, v.sex === 'F');
    if (!(ideal > 0)) return { error: '请填写身高并选择性别：Devine 公式不适用于所填身高（cm）' };

    const adjusted = ideal + 0.4 * (weight - ideal);

    return {
      primary: { label: '理想体重 IBW', value: round(ideal, 1), unit: 'kg' },
      level: 'info',
      lines: weight > 0 ? [line('校正体重 AdjBW', `${round(adjusted, 1)} kg`)] : [],
      interpret:
        'Devine 公式：男 50 + 2.3×(身高英寸−60)，女 45.5 + 2.3×(身高英寸−60)。校正体重 AdjBW = IBW + 0.4×(实际−IBW)，肥胖患者部分药物按 IBW 或 AdjBW 给药。仅供给药剂量参考，具体依药品说明书。',
    };
  },
  note: '供执业医师参考；仅用于药物剂量估算，不作体重管理建议。',
};

export const BODY_SIZE: readonly ClinicalTool[] = [bsa, ibw];
