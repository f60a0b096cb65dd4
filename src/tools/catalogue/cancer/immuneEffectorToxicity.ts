import { NO_YES, number, numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS, ONLY_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, entireNumber, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { type Band, bandOf, cautionLine, cautionLineIf, line } from '#/tools/kit/result';
import { shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const CRS_GRADES: readonly Band[] = [
  { from: 4, level: 'high', text: 'Life-threatening — ICU, advanced support, protocol steroids/anti-IL6' },
  { from: 3, level: 'high', text: 'Tocilizumab ± steroids; ICU-level care usual' },
  { from: 2, level: 'warn', text: 'Consider tocilizumab per protocol; monitor ICU triggers' },
  { from: -Infinity, level: 'ok', text: 'Supportive care; monitor closely' },
];

const FEVER_MASKED =
  'After antipyretics, tocilizumab or steroids, fever is no longer required: answer 是 to get the grade';

const crsGrade: ClinicalTool = {
  key: 'crs_grade',
  name: 'ASTCT CRS 分级（CAR-T/免疫治疗）',
  short: 'CRS 分级',
  icon: '🧬',
  group: '重症医学科',
  desc: 'ASTCT 细胞因子释放综合征分级（1–4）：发热+低血压/缺氧分层。',
  inputs: [
    select('fever', '发热 ≥38.0°C 且归因于 CRS', NO_YES),
    select(
      'hypo',
      '低血压',
      numberedAnswers([
        '无',
        '有 — 仅需液体 / 无需升压药',
        '需要一种升压药（不论剂量，± 血管加压素）',
        '需要多种升压药（血管加压素不计）',
      ]),
    ),
    select(
      'ox',
      '缺氧 / 氧疗需求',
      numberedAnswers([
        '无（吸入空气可）',
        '低流量鼻导管（≤6 L/min）/ FiO₂ <40%',
        '高流量 / 面罩 / 储氧面罩 / FiO₂ ≥40%',
        '正压通气（CPAP/BiPAP）或机械通气',
      ]),
    ),
  ],
  compute(v) {
    if (!allAnswered(crsGrade.inputs, v)) return { error: '请完成全部 CRS 分级条目。' };
    const grade = 1 + Math.max(num(v.hypo), num(v.ox));
    if (!isYes(v.fever))
      return {
        primary: { label: 'CRS grade', value: 'Not CRS by fever criterion', unit: '' },
        level: 'info',
        lines: [
          line('注', 'ASTCT CRS requires fever ≥38 °C attributed to CRS'),
          ...cautionLineIf(grade > 1, FEVER_MASKED, 'Caution'),
        ],
        interpret:
          'Without fever attributed to CRS, ASTCT grading for CRS does not apply. Evaluate infection, HLH/MAS overlap, and ICANS separately.',
      };
    const { level, text } = bandOf(grade, CRS_GRADES);
    return {
      primary: { label: 'CRS grade', value: String(grade), unit: '/4' },
      level,
      lines: [
        line('Cue', text),
        line('Drivers', `低血压 tier ${v.hypo} · Hypoxia tier ${v.ox}`),
        cautionLine('发热不能排除感染：中性粒细胞减少者留培养后立即用广谱抗生素'),
      ],
      interpret:
        'Once fever is present, the grade is the maximum severity of the hypotension and hypoxia domains. Follow the product-specific CAR-T toxicity protocol (tocilizumab, corticosteroids, ICU). Tell ICANS apart with the ICE score and the ASTCT neurotoxicity grading.',
    };
  },
  note: `Biol Blood Marrow Transplant 2019 (ASTCT CRS). ${ONLY_PHYSICIANS_NOT_JUDGEMENT}`,
};

const ICE_GRADES = [
  { from: 10, grade: 0 },
  { from: 7, grade: 1 },
  { from: 3, grade: 2 },
  { from: 0, grade: 3 },
];

const ICANS_GRADES: readonly Band[] = [
  { from: 4, level: 'high', text: 'Grade 4 — critical' },
  { from: 3, level: 'high', text: 'Grade 3 — severe' },
  { from: 2, level: 'warn', text: 'Grade 2 — moderate' },
  { from: 1, level: 'info', text: 'Grade 1 — mild' },
  { from: -Infinity, level: 'ok', text: 'Grade 0 — no ICANS' },
];

const icans: ClinicalTool = {
  key: 'icans',
  name: 'ICANS 分级（ASTCT 神经毒性）',
  short: 'ICANS',
  icon: '🧬',
  group: '神经',
  desc: 'ASTCT ICANS：由 ICE 及意识/癫痫/运动/颅压水肿域取最高分级。',
  inputs: [
    number('ice', 'ICE 评分（0–10）'),
    select('cons', '意识', [
      ['0', '自发清醒'],
      ['2', '呼唤可醒'],
      ['3', '仅触觉刺激可醒'],
      ['4', '不能唤醒/需强刺激/木僵昏迷'],
    ]),
    select('sz', '癫痫发作', [
      ['0', '无'],
      ['3', '临床发作迅速缓解 / EEG 非惊厥发作干预后缓解'],
      ['4', '危及生命的持续/反复发作或深非惊厥状态'],
    ]),
    select('motor', '运动体征', [
      ['0', '无 / baseline'],
      ['3', '不能用其他原因解释的局灶无力'],
      ['4', '偏瘫/截瘫/四肢瘫或脑水肿相关危及生命缺损'],
    ]),
    select('icp', '颅高压 / 脑水肿', [
      ['0', '无'],
      ['3', '影像局灶水肿'],
      ['4', '弥漫脑水肿/去脑去皮层/外展神经麻痹/视盘水肿/Cushing 三联征'],
    ]),
  ],
  compute(v) {
    if (isAnyMissing(v.ice) || !allAnswered(icans.inputs, v)) return { error: '请完成 ICE 与全部 ICANS 域项目。' };
    const ice = entireNumber(v.ice);
    if (!(ice >= 0 && ice <= 10)) return { error: '请输入 ICE 评分 0–10。' };
    const grade = Math.max(bandOf(ice, ICE_GRADES).grade, ...[v.cons, v.sz, v.motor, v.icp].map(num));
    const { level, text } = bandOf(grade, ICANS_GRADES);
    return {
      primary: { label: 'ICANS grade', value: String(grade), unit: '' },
      level,
      lines: [
        line('Band', text),
        line('ICE', `${shortestText(ice)}/10`),
        ...cautionLineIf(
          v.motor === '3' && grade < 4,
          'ASTCT counts deep focal weakness, such as hemiparesis or paraparesis, as grade 4',
          'Caution',
        ),
      ],
      interpret:
        'The ASTCT ICANS grade is the maximum of the ICE-derived grade and the consciousness, seizure, motor and ICP domain grades. ICE 0 is grade 3 in a patient who is awake with global aphasia, and grade 4 in one who cannot be roused. Pair it with CRS grading and the product-specific CAR-T or bispecific toxicity pathway. Grade ≥2 typically triggers neurology or ICU escalation per protocol.',
    };
  },
  note: `ASTCT ICANS consensus grading. ${ONLY_PHYSICIANS}`,
};

export const IMMUNE_EFFECTOR_TOXICITY: readonly ClinicalTool[] = [crsGrade, icans];
