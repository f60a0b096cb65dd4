import { number } from '#/tools/kit/fields';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const lrinec: ClinicalTool = {
  key: 'lrinec',
  name: 'LRINEC 坏死性筋膜炎评分',
  short: 'LRINEC',
  icon: '🦠',
  group: '急重症评分',
  desc: '依实验室指标评估坏死性软组织感染的可能性。',
  inputs: [
    number('crp', 'C 反应蛋白 CRP', { unit: 'mg/L', placeholder: '如 200' }),
    number('wbc', '白细胞', { unit: '×10⁹/L', placeholder: '如 18' }),
    number('hb', '血红蛋白', { unit: 'g/L', placeholder: '如 120' }),
    number('na', '血钠', { unit: 'mmol/L', placeholder: '如 134' }),
    number('cr', '血肌酐', { unit: 'μmol/L', placeholder: '如 150' }),
    number('glu', '血糖', { unit: 'mmol/L', placeholder: '如 11' }),
  ],
  compute(v) {
    const crp = num(v.crp);
    const wbc = num(v.wbc);
    const hb = num(v.hb);
    const sodium = num(v.na);
    const creatinine = num(v.cr);
    const glucose = num(v.glu);
    if (!allNumbers(crp, wbc, hb, sodium, creatinine, glucose)) return { error: '请完整填写 6 项' };

    const score =
      (crp >= 150 ? 4 : 0) +
      (wbc > 25 ? 2 : wbc >= 15 ? 1 : 0) +
      (hb < 110 ? 2 : hb < 135 ? 1 : 0) +
      (sodium < 135 ? 2 : 0) +
      (creatinine > 141 ? 2 : 0) +
      (glucose > 10 ? 1 : 0);
    const { level, text } = bandOf(score, [
      { from: 8, level: 'high', text: '高度可疑(高危)' },
      { from: 6, level: 'warn', text: '可疑' },
      { from: -Infinity, level: 'ok', text: '低可能' },
    ]);

    return {
      primary: { label: 'LRINEC', value: score, unit: '分' },
      level,
      lines: [line('风险', text)],
      interpret:
        '≥6 分提示坏死性软组织感染可能(阳性预测有限)，≥8 分高危。⚠️ 评分低不能排除——坏死性筋膜炎是外科急症，临床高度怀疑(剧痛与体征不符、皮肤瘀斑/水疱、捻发感、进展迅速、中毒症状)时应立即外科探查，勿因评分低而延误。',
    };
  },
  note: '供执业医师参考；评分低不能排除，临床怀疑须立即外科评估。',
};

export const SOFT_TISSUE_INFECTION: readonly ClinicalTool[] = [lrinec];
