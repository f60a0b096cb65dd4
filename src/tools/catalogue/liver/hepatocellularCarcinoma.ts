import { number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, leadingInteger, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

function bclcStage({ ps, child, burden }: ToolValues) {
  if (ps === '3' || child === 'C') return { stage: 'D', level: 'high', text: 'D 期（终末期）' } as const;
  if (ps !== '0') return { stage: 'C', level: 'high', text: 'C 期（进展期，PS 1–2）' } as const;
  if (burden === 'C') return { stage: 'C', level: 'high', text: 'C 期（进展期）' } as const;
  if (burden === 'B') return { stage: 'B', level: 'warn', text: 'B 期（中期）' } as const;
  if (burden === 'A' || child === 'B') return { stage: 'A', level: 'ok', text: 'A 期（早期）' } as const;
  return { stage: '0', level: 'ok', text: '0 期（极早期）' } as const;
}

const BCLC_FINDINGS = [
  select('ps', 'ECOG performance status', numberedAnswers(['0', '1', '2', '≥3'])),
  select('child', 'Child–Pugh class', [
    ['A', 'A'],
    ['B', 'B'],
    ['C', 'C'],
  ]),
  select('burden', 'Tumor burden', [
    ['0', 'Single ≤2 cm (very early)'],
    ['A', 'Early: single, or ≤3 nodules ≤3 cm'],
    ['B', 'Multinodular / unresectable intermediate (no vascular/EHS)'],
    ['C', 'Portal invasion and/or extrahepatic spread'],
  ]),
];

const bclc: ClinicalTool = {
  key: 'bclc',
  name: 'BCLC 分期（肝细胞癌）',
  short: 'BCLC',
  icon: '🫀',
  category: '肝病',
  desc: '根据体能、Child–Pugh、肿瘤负荷与血管/肝外侵犯判定肝细胞癌 BCLC 期别。',
  inputs: BCLC_FINDINGS,
  compute(v) {
    if (!allAnswered(BCLC_FINDINGS, v)) return { error: 'Select PS, Child–Pugh, and tumor-burden category.' };

    const { stage, level, text } = bclcStage(v);
    return {
      primary: { label: 'BCLC stage', value: stage, unit: '' },
      level,
      lines: [line('期别', text), line('PS / Child / burden', `PS ${v.ps}, Child-${v.child}, burden ${v.burden}`)],
      interpret:
        'BCLC 2022 更新：0 期为 PS 0、Child–Pugh A、单发肿瘤 ≤2 cm；A 期为 PS 0、单发或 ≤3 个结节且均 ≤3 cm；B 期为 PS 0、多结节；C 期为 PS 1–2 和/或门静脉侵犯、肝外转移；D 期为 PS >2 或终末期肝功能。本工具只给出期别，不给治疗方向，治疗由多学科团队决定。国内常用的中国肝癌分期（CNLC）与之不能直接互换。',
    };
  },
  note: `BCLC 分期（2022 更新，Reig 等 2022）。${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const galad: ClinicalTool = {
  key: 'galad',
  name: 'GALAD 模型（肝癌检出）',
  short: 'GALAD',
  icon: '🧫',
  category: '肝病',
  desc: '性别、年龄、AFP-L3%、AFP 与 DCP（PIVKA-II）线性预测慢性肝病 HCC。',
  inputs: [
    select('sex', 'Sex', scoredAnswers('Female (0)', ['1', 'Male (+1 in model)'])),
    number('age', 'Age (years)', { unit: 'y', param: 'age', placeholder: 'e.g. 62' }),
    number('afp', 'AFP (ng/mL)', { unit: 'ng/mL', placeholder: 'e.g. 12' }),
    number('afpl3', 'AFP-L3 (%)', { unit: '%', placeholder: 'e.g. 5' }),
    number('dcp', 'DCP / PIVKA-II (ng/mL)', { unit: 'ng/mL', placeholder: '如 5（不是 mAU/mL）' }),
  ],
  compute(v) {
    const male = leadingInteger(v.sex);
    const age = num(v.age);
    const afp = num(v.afp);
    const afpL3 = num(v.afpl3);
    const dcp = num(v.dcp);
    const score = -10.08 + 0.09 * age + 1.67 * male + 2.34 * Math.log10(afp) + 0.04 * afpL3 + 1.33 * Math.log10(dcp);
    if (!(age > 0 && afp > 0 && dcp > 0 && afpL3 >= 0 && allNumbers(score)))
      return { error: 'Enter sex, age, AFP, AFP-L3%, and DCP (AFP & DCP > 0).' };

    const { level, text } = bandOf(score, [
      { from: -0.63, level: 'warn', text: 'At/above −0.63 — higher HCC probability; pursue imaging per protocol' },
      {
        from: -Infinity,
        level: 'ok',
        text: 'Below common −0.63 cut-off — lower HCC probability in derivation cohorts',
      },
    ]);
    return {
      primary: { label: 'GALAD', value: fixed(score, 2), unit: '' },
      level,
      lines: [line('Cue', text)],
      interpret:
        'GALAD = −10.08 + 0.09 × age + 1.67 × sex (male = 1) + 2.34 × log10(AFP) + 0.04 × AFP-L3 + 1.33 × log10(DCP). Published cut-offs, commonly −0.63, triage patients to imaging and are no histological diagnosis of HCC. Assay units must match the conventions of the local laboratory: DCP is entered here in ng/mL, not in mAU/mL.',
    };
  },
  note: `GALAD HCC detection model (Johnson et al.). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const reachB = pointScore({
  key: 'reach_b',
  name: 'REACH-B 肝癌风险评分',
  short: 'REACH-B',
  icon: '🧬',
  group: '肝病评估',
  desc: 'REACH-B 由性别、年龄、ALT、HBeAg、HBV DNA 计分（0–17），用于非肝硬化慢性乙肝的 HCC 风险分层。',
  inputs: [
    select('sex', '性别', scoredAnswers('女（0）', '男（+2）')),
    select(
      'age',
      '年龄',
      scoredAnswers('30–34 (0)', '35–39 (+1)', '40–44 (+2)', '45–49 (+3)', '50–54 (+4)', '55–59 (+5)', '60–65 (+6)'),
    ),
    select('alt', 'ALT (U/L)', scoredAnswers('<15 (0)', '15–44 (+1)', '≥45 (+2)')),
    select('hbe', 'HBeAg', scoredAnswers('阴性（0）', '阳性（+2）')),
    select('dna', 'HBV DNA（copies/mL）', scoredAnswers('<10⁴ (0)', '10⁴–<10⁵ (+3)', '10⁵–<10⁶ (+5)', '≥10⁶ (+4)')),
  ],
  missing: '请完成全部 REACH-B 项目。',
  primary: 'REACH-B',
  value: String,
  unit: '/17',
  bands: [{ from: -Infinity, level: 'info' }],
  lines: () => [
    line('示例', '女（0）+ 45–49 岁（3）+ ALT 15–44（1）+ HBeAg 阴性（0）+ HBV DNA 10⁴–<10⁵（3）= 7 分。'),
    line('说明', '各分值对应的风险百分比待与原文核对，暂不显示。'),
  ],
  interpret:
    '计分：男性 2 分；年龄 30–65 岁每 5 岁一档，0–6 分；ALT <15、15–44、≥45 U/L 分别为 0、1、2 分；HBeAg 阳性 2 分；HBV DNA <10⁴、10⁴–<10⁵、10⁵–<10⁶、≥10⁶ copies/mL 分别为 0、3、5、4 分；总分 0–17。推导队列为未经治疗、无肝硬化的成人慢性乙肝患者。',
  note: 'Lancet Oncol 2011；HBV DNA 分值见 2016 年文献表 2。',
});

const pageB = pointScore({
  key: 'page_b',
  name: 'PAGE-B 肝癌风险（抗病毒治疗中）',
  short: 'PAGE-B',
  icon: '🧫',
  group: '肝病评估',
  desc: 'PAGE-B 由年龄、性别、血小板估算核苷（酸）类似物治疗中慢乙肝 5 年 HCC 风险。',
  inputs: [
    select(
      'age',
      '年龄',
      scoredAnswers('16–29 (0)', '30–39 (+2)', '40–49 (+4)', '50–59 (+6)', '60–69 (+8)', '≥70 (+10)'),
    ),
    select('sex', '性别', scoredAnswers('女（0）', '男（+6）')),
    select('plt', '血小板（×10⁹/L）', scoredAnswers('≥200 (0)', '100–199 (+6)', '<100 (+9)')),
  ],
  missing: '请完成年龄、性别与血小板分段。',
  primary: 'PAGE-B',
  value: String,
  unit: '/25',
  bands: [
    { from: 18, level: 'high', text: '≥18：5 年 HCC 高风险档' },
    { from: 10, level: 'warn', text: '10–17：中风险档' },
    { from: -Infinity, level: 'ok', text: '≤9：低风险档（白人 NA 治疗队列推导）' },
  ],
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    'PAGE-B = 年龄分（0–10）+ 性别分（女 0、男 6）+ 血小板分（0、6 或 9）。切点来自接受核苷（酸）类似物治疗的白人慢性乙肝推导队列：5 年 HCC 风险 ≤9 分为低、10–17 分为中、≥18 分为高。亚洲队列有时采用改良 PAGE-B。',
  note: `J Hepatol 2016；分值见 Clin Mol Hepatol 2016 表 2。${ONLY_PHYSICIANS}`,
});

export const HEPATOCELLULAR_CARCINOMA: readonly ClinicalTool[] = [bclc, galad, reachB, pageB];
