import { graded, number, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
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

const nas = pointScore({
  key: 'nas',
  name: 'NAFLD 活动度评分（NAS）',
  short: 'NAS',
  icon: '🫀',
  group: '肝病评估',
  desc: 'NAFLD 的组织学活动度：脂肪变 + 小叶炎症 + 气球样变；不同于 NFS 纤维化评分。',
  inputs: [
    select('steatosis', 'Steatosis grade', graded(['0 — <5%', '1 — 5–33%', '2 — 34–66%', '3 — >66%'])),
    select(
      'inflam',
      'Lobular inflammation',
      graded(['0 — none', '1 — <2 foci/20× field', '2 — 2–4 foci', '3 — >4 foci']),
    ),
    select('balloon', 'Hepatocyte ballooning', graded(['0 — none', '1 — few', '2 — many'])),
  ],
  missing: '请完成全部 NAS 组分。',
  primary: 'NAS',
  value: String,
  unit: '/8',
  bands: [
    { from: 5, level: 'warn', text: 'Higher NAS — often consistent with NASH in studies (still pattern-based)' },
    { from: 3, level: 'info', text: 'Borderline / indeterminate range — pattern matters' },
    { from: -Infinity, level: 'ok', text: 'Often not diagnostic of NASH alone (low NAS)' },
  ],
  lines: (_, { text }, v) => [line('Components', `S${v.steatosis} + I${v.inflam} + B${v.balloon}`), line('Band', text)],
  interpret:
    'NAS = 脂肪变（0–3）+ 小叶炎症（0–3）+ 气球样变（0–2），是供临床试验与组织学使用的活动度评分。NASH 的诊断仍取决于病理医师对病变模式的判读，纤维化另行分期。它不是 NAFLD 纤维化评分（NFS）。',
  note: `NASH CRN 活动度评分，Hepatology 2005。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const FATTY_LIVER: readonly ClinicalTool[] = [nafldFibrosis, nas];
