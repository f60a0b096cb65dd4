import { number, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { allNumbers, isYes, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const nafldFibrosis: ClinicalTool = {
  key: 'nafld_fibrosis',
  name: 'NAFLD 纤维化评分 (NFS)',
  short: 'NFS',
  icon: '🫀',
  group: '肝病评估',
  desc: '非酒精性脂肪肝进展期纤维化(F3–4)的无创筛查评分。',
  inputs: [
    number('age', '年龄', { unit: '岁', placeholder: '如 55' }),
    number('wt', '体重', { unit: 'kg', placeholder: '如 80' }),
    number('ht', '身高', { unit: 'cm', placeholder: '如 165' }),
    select('dm', '空腹血糖受损或糖尿病', PRESENT_ABSENT),
    number('ast', 'AST', { unit: 'U/L', placeholder: '如 60' }),
    number('alt', 'ALT', { unit: 'U/L', placeholder: '如 40' }),
    number('plt', '血小板', { unit: '×10⁹/L', placeholder: '如 200' }),
    number('alb', '白蛋白', { unit: 'g/L', placeholder: '如 40' }),
  ],
  compute(v) {
    const age = num(v.age);
    const weight = num(v.wt);
    const height = num(v.ht);
    const ast = num(v.ast);
    const alt = num(v.alt);
    const platelets = num(v.plt);
    const albumin = num(v.alb);
    if (!(weight > 0 && height > 0 && alt > 0) || !allNumbers(age, ast, platelets, albumin))
      return { error: '请完整填写各项（身高、ALT 不能为0）' };

    const bmi = weight / (height / 100) ** 2;
    const score =
      -1.675 +
      0.037 * age +
      0.094 * bmi +
      (isYes(v.dm) ? 1.13 : 0) +
      0.99 * (ast / alt) -
      0.013 * platelets -
      0.66 * (albumin / 10);
    const { level, text } = bandOf(score, [
      { above: 0.676, level: 'high', text: '高分（提示进展期纤维化 F3–4）' },
      { from: -1.455, level: 'warn', text: '中间区（不确定）' },
      { from: -Infinity, level: 'ok', text: '低分（基本排除进展期纤维化 F3–4）' },
    ]);

    return {
      primary: { label: 'NFS', value: round(score, 2), unit: '' },
      level,
      lines: [line('BMI', round(bmi, 1)), line('判读', text)],
      interpret:
        '采用 Angulo 2007 公式，由年龄、BMI、糖代谢、AST/ALT、血小板与白蛋白计算。<−1.455 可基本排除进展期纤维化，>0.676 提示进展期纤维化；中间区需进一步评估（如肝脏弹性成像或联合 FIB-4）。适用于已知 NAFLD/MASLD 的人群。',
    };
  },
  note: '供执业医师参考；用于 NAFLD 人群无创分层，中间区需进一步检查。',
};

export const FATTY_LIVER: readonly ClinicalTool[] = [nafldFibrosis];
