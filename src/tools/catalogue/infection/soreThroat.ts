import { items, numberedAnswers, PRESENT_ABSENT, presentAdds, scoredAnswers, select, yesNo } from '#/tools/kit/fields';
import { NOTICE_DIRECTION_REFERENCE, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const centor = pointScore({
  key: 'centor',
  name: 'McIsaac 评分（年龄校正 Centor）',
  short: 'McIsaac',
  icon: '🦠',
  group: '急重症评分',
  desc: '本工具计算的是 McIsaac 评分：Centor 四项加年龄校正，用于判断是否需要检测 A 组链球菌。',
  inputs: [
    select('exu', '扁桃体渗出/肿大', presentAdds(1)),
    select('node', '颈前淋巴结肿大压痛', presentAdds(1)),
    select('fever', '发热 >38℃', presentAdds(1)),
    select('cough', '咳嗽', [
      ['1', '无咳嗽 +1'],
      ['0', '有咳嗽 0'],
    ]),
    select('age', '年龄', [
      ['1', '3–14 岁 +1'],
      ['0', '15–44 岁 0'],
      ['-1', '≥45 岁 −1'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'McIsaac 评分',
  value: String,
  bands: [
    { from: 4, level: 'warn' },
    { from: 2, level: 'info' },
    { from: -Infinity, level: 'ok' },
  ],
  lines: () => [
    line('检测与用药', '按 IDSA 2012，是否使用抗菌药物以快速抗原检测或咽拭子培养结果为准，不单凭评分经验性用药。'),
    line('版本', 'McIsaac 1998 在 Centor 1981 四项基础上加入年龄校正。'),
  ],
  interpret: '分值越高，A 组链球菌咽炎可能性越大；评分用于决定是否检测，抗菌药物按检测结果决定（IDSA 2012）。',
  note: 'McIsaac 1998；IDSA 2012。',
});

const NO_TEST = '链球菌可能性低，多为病毒性，一般不需抗生素或检测';
const SWAB_FIRST = '建议咽拭子快速抗原/培养，依结果用药';

const mcisaac = pointScore({
  key: 'mcisaac',
  name: 'McIsaac(改良 Centor)咽炎评分',
  short: 'McIsaac',
  icon: '🦠',
  group: '急重症评分',
  desc: '在 Centor 基础上加入年龄校正，评估 A 组链球菌咽炎可能性。',
  inputs: [
    yesNo('fever', '体温 >38℃'),
    select('cough', '无咳嗽', [
      ['1', '是(无咳嗽)'],
      ['0', '否(有咳嗽)'],
    ]),
    select('nodes', '颈前淋巴结肿大且压痛', PRESENT_ABSENT),
    select('exud', '扁桃体肿大或渗出', PRESENT_ABSENT),
    select('age', '年龄', [
      ['1', '3–14 岁'],
      ['0', '15–44 岁'],
      ['-1', '≥45 岁'],
    ]),
  ],
  missing: '请完成各项',
  primary: 'McIsaac',
  unit: '分',
  bands: [
    { from: 4, level: 'high', chance: '高(约 51–53%)', advice: '可考虑检测后治疗(部分地区经验性治疗)' },
    { from: 3, level: 'warn', chance: '约 28–35%', advice: SWAB_FIRST },
    { from: 2, level: 'info', chance: '约 11–17%', advice: SWAB_FIRST },
    { from: 1, level: 'ok', chance: '约 5–10%', advice: NO_TEST },
    { from: -Infinity, level: 'ok', chance: '低(约 1–2.5%)', advice: NO_TEST },
  ],
  lines: (_, { chance, advice }) => [line('链球菌概率', chance), line('处理建议', advice)],
  interpret:
    'Centor 四项(发热、无咳嗽、颈前淋巴结、扁桃体渗出)加年龄校正(3–14 岁 +1、≥45 岁 −1)。多数指南推荐对中高分者先做检测再决定抗生素，避免过度使用。',
  note: '供执业医师参考；推荐检测后用药，避免抗生素过度使用。',
});

const feverpain = pointScore({
  key: 'feverpain',
  name: 'FeverPAIN 评分（咽痛/链球菌）',
  short: 'FeverPAIN',
  icon: '🤒',
  group: '急诊决策规则',
  desc: '按发热、脓性渗出、早期就诊、扁桃体重度充血与无咳嗽，预测急性咽痛的 A 组链球菌感染并指导抗生素使用（0–5 分）。',
  inputs: [
    ...items(numberedAnswers(['无', '有(+1)']), { fever: '发热(24h 内 / >38℃)', purulence: '扁桃体脓性渗出' }),
    select('attend', '起病 ≤3 天即就诊', numberedAnswers(['否', '是(+1)'])),
    select('inflamed', '扁桃体重度充血', numberedAnswers(['无', '有(+1)'])),
    select('nocough', '无咳嗽/流涕', numberedAnswers(['有咳嗽/流涕', '无(+1)'])),
  ],
  primary: 'FeverPAIN',
  value: String,
  unit: (_, { probability }) => `/5 · 链球菌概率 ${probability}`,
  bands: [
    { from: 4, level: 'warn', probability: '62–65%', advice: '考虑立即或延迟抗生素处方' },
    { from: 2, level: 'ok', probability: '34–40%', advice: '可考虑延迟(备用)抗生素处方、3–5 天不缓解或加重时再用' },
    { from: 0, level: 'ok', probability: '13–18%', advice: '不建议抗生素、对症处理' },
  ],
  lines: (_, { advice }) => [
    line('构成', '发热、扁桃体脓性渗出、起病 ≤3 天就诊、扁桃体重度充血、无咳嗽/流涕，各 +1。'),
    line('链球菌概率', '0–1：13–18% · 2–3：34–40% · 4–5：62–65%。'),
    line('处置(NICE)', `${advice}。`),
    line(
      '提示',
      '这是抗菌药物管理工具，不是诊断；高分不等于必须用抗生素。应权衡病程、合并症与危险征象（吞咽困难、脓肿、免疫抑制等）；疑传染性单核细胞增多症时慎用阿莫西林。',
    ),
    line('依据', 'FeverPAIN（Little 2013；NICE NG84）'),
  ],
  interpret: `FeverPAIN 预测链球菌性咽痛并指导抗生素决策（NICE）：低分对症处理，高分考虑（延迟）抗生素。属抗菌药物管理工具，不是诊断。${NOTICE_DIRECTION_REFERENCE}`,
  note: '依据 FeverPAIN（Little 2013）与 NICE NG84；为抗菌药物管理工具，不是诊断。',
});

const paradise = pointScore({
  key: 'paradise',
  name: 'Paradise 扁桃体切除标准',
  short: 'Paradise',
  icon: '👂',
  category: '耳鼻喉',
  desc: '儿童复发性咽炎拟扁桃体切除的频次+临床特征核对表。',
  inputs: [
    select(
      'freq',
      'Episode frequency',
      scoredAnswers('Below thresholds (0)', '≥7 in 1 y OR ≥5/y ×2 y OR ≥3/y ×3 y (+1)'),
    ),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      feat: 'Each counted episode has ≥1: T≥38.3 °C, cervical adenopathy, tonsillar exudate, or +GAS',
      abx: 'Adequate antibiotics documented when strep suspected/proven',
      docs: 'Episodes adequately documented in the medical record',
    }),
  ],
  missing: 'Answer all Paradise items.',
  primary: 'Paradise',
  value: (_, { verdict }) => verdict,
  bands: [
    { from: 4, level: 'warn', text: 'Paradise criteria met — tonsillectomy may be considered', verdict: 'Met' },
    {
      from: -Infinity,
      level: 'ok',
      text: 'Criteria incomplete — optimize documentation / medical therapy',
      verdict: 'Not met',
    },
  ],
  lines: (met, { text }) => [line('Cue', text), line('Items met', `${met}/4`)],
  interpret:
    'The frequency thresholds (≥7 episodes in 1 year, ≥5 a year for 2 years or ≥3 a year for 3 years) count together with clinical features, antibiotic treatment where indicated and documentation in the chart. The criteria support a shared surgical decision and do not book an operation by themselves. Watchful waiting remains appropriate for many children.',
  note: `Paradise criteria for pediatric tonsillectomy. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const SORE_THROAT: readonly ClinicalTool[] = [centor, mcisaac, feverpain, paradise];
