import { items, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line } from '#/tools/kit/result';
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
    number('wbc', '白细胞', { unit: '×10⁹/L', param: 'wbc', placeholder: '如 18' }),
    number('hb', '血红蛋白', { unit: 'g/L', param: 'hb', placeholder: '如 120' }),
    number('na', '血钠', { unit: 'mmol/L', param: 'na', placeholder: '如 134' }),
    number('cr', '血肌酐', { unit: 'μmol/L', param: 'cr', placeholder: '如 150' }),
    number('glu', '血糖', { unit: 'mmol/L', param: 'glu', placeholder: '如 11' }),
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
      (hb < 110 ? 2 : hb <= 135 ? 1 : 0) +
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
      lines: [
        line('风险', text),
        ...cautionLineIf(level === 'ok', '评分低不能排除：临床怀疑坏死性筋膜炎者立即外科探查'),
      ],
      interpret:
        '≥6 分提示坏死性软组织感染可能(阳性预测有限)，≥8 分高危。⚠️ 评分低不能排除——坏死性筋膜炎是外科急症，临床高度怀疑(剧痛与体征不符、皮肤瘀斑/水疱、捻发感、进展迅速、中毒症状)时应立即外科探查，勿因评分低而延误。',
    };
  },
  note: '供执业医师参考；评分低不能排除，临床怀疑须立即外科评估。',
};

const pedis = pointScore({
  key: 'pedis',
  name: 'PEDIS / IDSA-IWGDF 糖尿病足感染分级',
  short: 'PEDIS 感染',
  icon: '🦶',
  group: '内分泌与代谢',
  desc: '按 IWGDF/IDSA 感染分级（1–4 级）评定糖尿病足感染的严重程度。',
  inputs: [
    select(
      'grade',
      '感染分级（临床）',
      numberedAnswers(
        [
          '1 — 未感染（无全身/局部感染征象）',
          '2 — 轻度：仅皮肤/皮下；红斑 ≤2 cm',
          '3 — 中度：深于皮肤/皮下 或 红斑 >2 cm（脓肿、化脓性关节炎、骨髓炎、筋膜炎等）',
          '4 — 重度：局部感染 + SIRS/全身炎症反应',
        ],
        1,
      ),
    ),
  ],
  missing: '请选择分级',
  primary: 'PEDIS',
  value: String,
  bands: [
    { from: 4, level: 'high', text: '重度感染' },
    { from: 3, level: 'warn', text: '中度感染' },
    { from: 2, level: 'warn', text: '轻度感染' },
    { from: -Infinity, level: 'ok', text: '未感染' },
  ],
  lines: (_, { text }) => [line('类别', text)],
  interpret:
    'IWGDF/IDSA 分级用于糖尿病足感染的严重度分层。完整的 PEDIS 分类还包括灌注、范围、深度与感觉，须另行评估。检查与治疗按现行指南及本院糖尿病足路径执行。',
  note: 'IWGDF/IDSA 2023 糖尿病足感染指南（Clin Infect Dis 2023，PMID 37779457）。',
});

const alt70 = pointScore({
  key: 'alt70',
  name: 'ALT-70 下肢蜂窝织炎评分',
  short: 'ALT-70',
  icon: '🦵',
  group: '急诊',
  desc: '成人下肢蜂窝织炎与假性蜂窝织炎鉴别评分（0–7）。',
  inputs: [
    select('asym', 'Asymmetry (unilateral involvement)', scoredAnswers('否 (0)', '是 (3)')),
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      leu: 'Leukocytosis (WBC ≥ 10 × 10⁹/L)',
      tach: 'Tachycardia (HR ≥ 90 bpm)',
    }),
    select('age70', 'Age ≥ 70 years', scoredAnswers('否 (0)', '是 (2)')),
  ],
  missing: '请完成全部 ALT-70 项目。',
  primary: 'ALT-70',
  value: String,
  unit: '/7',
  bands: [
    { from: 5, level: 'high', text: 'Likely true cellulitis' },
    { from: 3, level: 'warn', text: 'Indeterminate — further evaluation' },
    { from: -Infinity, level: 'ok', text: 'Unlikely cellulitis — consider mimics (stasis, venous eczema, gout, DVT)' },
  ],
  lines: (_, { text }) => [line('Band', text), line('Cutoffs', '0–2 unlikely · 3–4 indeterminate · ≥5 likely')],
  interpret:
    'ALT-70（JAAD 2017）用于鉴别成人下肢蜂窝织炎与假性蜂窝织炎，未在上肢、儿童或术后伤口中验证。仍须排查需要引流的脓肿。',
  note: `J Am Acad Dermatol 2017 (ALT-70). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const SOFT_TISSUE_INFECTION: readonly ClinicalTool[] = [lrinec, pedis, alt70];
