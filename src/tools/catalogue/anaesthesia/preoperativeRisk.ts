import { GUIDELINE_TOOL, graded, items, PRESENT_ABSENT, scored, select, yesNo } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, isYes, pointsOf } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const rcri = pointScore({
  key: 'rcri',
  name: 'RCRI 改良心脏风险指数',
  short: 'RCRI',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'Lee 改良心脏风险指数，预测非心脏手术围术期主要心脏并发症。',
  inputs: [
    yesNo('surg', '高危手术(腹腔内/胸腔内/腹股沟以上血管)'),
    ...items(PRESENT_ABSENT, {
      ihd: '缺血性心脏病史',
      chf: '充血性心衰史',
      cvd: '脑血管病史(卒中/TIA)',
    }),
    yesNo('insulin', '胰岛素治疗的糖尿病'),
    yesNo('cr', '术前肌酐 >176.8 μmol/L (>2mg/dL)'),
  ],
  primary: 'RCRI',
  unit: '分',
  bands: [
    { from: 3, level: 'high', risk: '11' },
    { from: 2, level: 'warn', risk: '6.6' },
    { from: 1, level: 'info', risk: '0.9' },
    { from: -Infinity, level: 'ok', risk: '0.4' },
  ],
  lines: (_, { risk }) => [line('围术期主要心脏事件风险', `约 ${risk}%`)],
  interpret:
    '原始研究估计：0 分约 0.4%、1 分 0.9%、2 分 6.6%、≥3 分约 11%（不同人群略有差异）。≥2 分者可考虑进一步功能容量评估或心脏会诊。仅供参考，需结合手术与整体评估。',
  note: '供执业医师参考；用于非心脏手术围术期心脏风险评估。',
});

const ASA_NUMERALS = ['I', 'II', 'III', 'IV', 'V', 'VI'];

const PHYSICAL_STATUS = select(
  'asa',
  '全身状况',
  graded(
    [
      'I 级：健康，无系统性疾病',
      'II 级：轻度系统性疾病(控制良好的高血压/糖尿病、吸烟、孕妇等)',
      'III 级：重度系统性疾病，活动受限但未失代偿',
      'IV 级：重度系统性疾病、持续威胁生命',
      'V 级：濒死，不手术预计无法存活',
      'VI 级：脑死亡器官捐献者',
    ],
    1,
  ),
);

const asaPs: ClinicalTool = {
  key: 'asa_ps',
  name: 'ASA 身体状况分级',
  short: 'ASA PS',
  icon: '💉',
  ...GUIDELINE_TOOL,
  desc: '美国麻醉医师协会术前全身状况分级，用于麻醉风险沟通。',
  inputs: [PHYSICAL_STATUS, yesNo('emerg', '是否急诊手术(加 E)', { optional: true })],
  compute(v) {
    if (!chosen(PHYSICAL_STATUS, v)) return { error: '请选择全身状况分级' };

    const grade = pointsOf(PHYSICAL_STATUS, v);
    const { level, text } = bandOf(grade, [
      { from: 4, level: 'high', text: '高危，需多学科与知情沟通' },
      { from: 3, level: 'warn', text: '风险升高，需优化与评估' },
      { from: -Infinity, level: 'ok', text: '围术期风险较低' },
    ]);

    return {
      primary: { label: '分级', value: `ASA ${ASA_NUMERALS[grade - 1]}${isYes(v.emerg) ? 'E' : ''}`, unit: '' },
      level,
      lines: [line('提示', text)],
      interpret:
        'ASA 分级反映术前全身状况，与围术期风险相关但非麻醉风险的唯一决定因素（还取决于手术、麻醉与急诊程度）。急诊手术在级别后加‘E’。具体判定有一定主观性。',
    };
  },
  note: '供执业医师参考；分级与围术期风险相关但非唯一决定因素。',
};

const aubHas2 = pointScore({
  key: 'aub_has2',
  name: 'AUB-HAS2 心血管风险指数',
  short: 'AUB-HAS2',
  icon: '🩺',
  category: '心血管',
  desc: '贝鲁特美国大学六因素术后主要心血管事件风险指数。',
  inputs: items(scored('No (0)', 'Yes (+1)'), {
    hd: 'History of heart disease',
    age75: 'Age ≥75 years',
    symptoms: 'Symptoms of angina or dyspnea',
    anemia: 'Hemoglobin <12 g/dL',
    vascular: 'Vascular surgery',
    emerg: 'Emergency surgery',
  }),
  missing: 'Answer all six AUB-HAS2 items.',
  primary: 'AUB-HAS2',
  value: String,
  unit: '/6',
  bands: [
    { from: 3, level: 'high', text: '≥3 — high risk band' },
    { from: 2, level: 'warn', text: '2 — intermediate' },
    { from: 1, level: 'ok', text: '1 — low–intermediate' },
    { from: -Infinity, level: 'ok', text: '0 — low published event rate' },
  ],
  lines: (_, { text }) => [line('Band', text)],
  interpret:
    'One point each for a history of heart disease, age ≥75 years, angina or dyspnoea, haemoglobin <12 g/dL, vascular surgery and emergency surgery. Higher totals carried higher postoperative event rates in the derivation and validation cohorts. Read it beside the RCRI, and do not cancel surgery on it alone.',
  note: `AUB-HAS2 cardiovascular risk index (American University of Beirut). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const PREOPERATIVE_RISK: readonly ClinicalTool[] = [rcri, asaPs, aubHas2];
