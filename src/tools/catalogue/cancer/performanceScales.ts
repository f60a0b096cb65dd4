import { GUIDELINE_TOOL, numberedAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

const ecog = pointScore({
  key: 'ecog',
  name: 'ECOG 体能状态评分',
  short: 'ECOG PS',
  icon: '🎗️',
  group: '肿瘤与功能状态',
  desc: '按 ECOG 0–5 级评估肿瘤患者的日常活动能力。',
  inputs: [
    select(
      'ps',
      '活动状态',
      numberedAnswers([
        '0：活动能力完全正常，与病前无差异',
        '1：能自由走动、可从事轻体力活动，重体力受限',
        '2：生活自理，但已不能工作，>50% 清醒时间可起床活动',
        '3：生活仅部分自理，>50% 清醒时间卧床/坐轮椅',
        '4：完全失能，完全卧床，生活不能自理',
      ]),
    ),
  ],
  missing: '请选择活动状态',
  primary: 'ECOG PS',
  bands: [
    { from: 4, level: 'high' },
    { from: 3, level: 'warn' },
    { from: 2, level: 'info' },
    { from: -Infinity, level: 'ok' },
  ],
  lines: () => [line('依据', 'Oken MM 等. Am J Clin Oncol 1982;5:649-55（PMID 7165009）')],
  interpret: 'ECOG 体能状态分 0–5 级，0 为完全正常活动，5 为死亡。评分有主观性，只凭单次门诊印象评分容易偏差。',
  note: '供执业医师参考；评分有主观性。',
});

const kps = pointScore({
  key: 'kps',
  name: 'Karnofsky 功能状态 (KPS)',
  short: 'KPS',
  icon: '🎗️',
  group: '肿瘤与功能状态',
  desc: '0–100 分评估患者功能与自理能力，常用于肿瘤与姑息医学。',
  inputs: [
    select('k', '功能状态', [
      ['100', '100：正常，无症状或体征'],
      ['90', '90：能正常活动，有轻微症状'],
      ['80', '80：勉强正常活动，有一些症状'],
      ['70', '70：生活自理，但不能正常工作'],
      ['60', '60：偶需他人帮助，多数可自理'],
      ['50', '50：需较多帮助及医疗护理'],
      ['40', '40：生活不能自理，需特别照顾'],
      ['30', '30：严重失能，需住院但暂无生命危险'],
      ['20', '20：病重，需积极支持治疗'],
      ['10', '10：濒危'],
    ]),
  ],
  missing: '请选择功能状态',
  primary: 'KPS',
  bands: [
    { from: 80, level: 'ok' },
    { from: 60, level: 'info' },
    { from: 40, level: 'warn' },
    { from: -Infinity, level: 'high' },
  ],
  lines: score => [line('自理能力', score >= 70 ? '基本自理' : score >= 40 ? '需不同程度帮助' : '完全依赖')],
  interpret: 'KPS 越高功能越好：≥70 基本自理，40–60 需不同程度帮助，<40 完全依赖。常与 ECOG 对照使用。',
  note: '供执业医师参考；为功能性评估，需结合整体病情。',
});

const karnofsky = pointScore({
  key: 'karnofsky',
  name: 'Karnofsky 体能状态（KPS）',
  short: 'KPS',
  icon: '🧑‍⚕️',
  group: '肿瘤与功能状态',
  desc: '以 0–100 分评定总体功能与活动状态，用于肿瘤与危重症患者的疗效评价和预后判断。',
  inputs: [
    select('kps', '功能状态', [
      ['100', '100 正常，无症状无不适'],
      ['90', '90 能正常活动，有轻微症状'],
      ['80', '80 勉强正常活动，有些症状'],
      ['70', '70 生活自理，但不能正常工作'],
      ['60', '60 多数生活自理，偶需帮助'],
      ['50', '50 需较多帮助及医疗护理'],
      ['40', '40 生活不能自理，需特别照顾'],
      ['30', '30 严重失能，需住院但暂无生命危险'],
      ['20', '20 病重，需积极支持治疗'],
      ['10', '10 濒危'],
      ['0', '0 死亡'],
    ]),
  ],
  missing: '请选择功能状态',
  primary: 'KPS',
  value: String,
  unit: (_, { text }) => `/100 · ${text}`,
  bands: [
    { from: 80, level: 'ok', text: '可正常活动' },
    { from: 50, level: 'warn', text: '不能工作、生活部分自理' },
    { from: 0, level: 'high', text: '需较多照护/失能' },
  ],
  lines: () => [
    line('区间', '100–80 可正常活动 · 70–50 不能工作、生活部分自理 · 40–0 需较多照护至濒危。'),
    line('应用', 'KPS≈ECOG(KPS 100-90≈ECOG0、80-70≈1、60-50≈2、40-30≈3、20-10≈4)。'),
    line('依据', 'Karnofsky Performance Status（Karnofsky 1949）'),
  ],
  interpret: `KPS 量化总体功能状态（0–100），辅助判断肿瘤与危重症患者的治疗耐受性和预后，可与 ECOG 互换参考。${NOTICE_DIRECTION_REFERENCE} 用于体能状态分级。`,
  note: `Karnofsky 体能状态量表（0–100），可与 ECOG 互换；辅助判断治疗耐受性与预后。${FOR_PHYSICIANS}`,
});

const FIT = '良好体能（ECOG 0–2 / KPS ≥60）：一般可耐受系统抗肿瘤治疗';
const UNFIT = '较差体能（ECOG ≥3 / KPS <60）：标准化疗耐受性差，倾向最佳支持治疗/减量/姑息，需个体化';

const STATUSES = [
  { code: '0', label: 'ECOG 0（KPS 90–100）', description: '完全正常活动，无限制', karnofsky: '90–100' },
  {
    code: '1',
    label: 'ECOG 1（KPS 70–80）',
    description: '剧烈活动受限，但可走动并从事轻体力/久坐工作（如轻家务、办公）',
    karnofsky: '70–80',
  },
  {
    code: '2',
    label: 'ECOG 2（KPS 50–60）',
    description: '可走动、生活完全自理，但不能从事任何工作；日间起床活动>50%',
    karnofsky: '50–60',
  },
  { code: '3', label: 'ECOG 3（KPS 30–40）', description: '仅能部分生活自理；日间卧床/坐椅>50%', karnofsky: '30–40' },
  { code: '4', label: 'ECOG 4（KPS 10–20）', description: '完全丧失自理能力；完全卧床/坐椅', karnofsky: '10–20' },
  { code: '5', label: 'ECOG 5（KPS 0）', description: '死亡', karnofsky: '0' },
] as const;

const FITNESS = {
  0: { level: 'ok', text: FIT },
  1: { level: 'ok', text: FIT },
  2: { level: 'info', text: FIT },
  3: { level: 'high', text: UNFIT },
  4: { level: 'high', text: UNFIT },
  5: { level: 'high', text: '—' },
} as const;

const performanceStatus = topicCard({
  key: 'performance_status',
  name: '体能状态 ECOG / Karnofsky',
  short: 'ECOG/KPS 体能状态',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: 'ECOG（0–5）与 Karnofsky（0–100）体能状态对照，并提示系统治疗的体能门槛。',
  ask: ['ecog', 'ECOG 体能状态（对应 Karnofsky）'],
  missing: '请选择 ECOG 体能状态',
  primary: 'ECOG',
  topics: STATUSES.map(({ code, label, description, karnofsky }) => ({
    code,
    label,
    headline: `ECOG ${code}`,
    level: FITNESS[code].level,
    rows: [
      ['ECOG', `ECOG ${code}：${description}`],
      ['Karnofsky 对应', `KPS 约 ${karnofsky}`],
      ['体能分级', FITNESS[code].text],
      [
        '说明',
        'ECOG（0–5，1982 年发表）与 Karnofsky（0–100）均衡量体能状态，两者只能近似换算（0=90–100，1=70–80，2=50–60，3=30–40，4=10–20，5=0）；NCCN 多以 ECOG ≤2 或 KPS ≥60 为系统治疗的体能门槛；评分存在评估者间差异，应记录最近且有代表性的状态',
      ],
      ['依据', 'ECOG 体能状态量表（Oken 等，1982）；Karnofsky 体能量表'],
    ],
  })),
  interpret: `ECOG（0–5，越高越差）与 Karnofsky（0–100，越低越差）是最常用的体能量表，ECOG 0/1/2/3/4/5 约对应 KPS 90–100/70–80/50–60/30–40/10–20/0。体能良好（ECOG 0–2、KPS ≥60）者一般可耐受系统抗肿瘤治疗，较差者倾向支持或姑息治疗。${NOTICE_REFERENCE_ONLY}`,
  note: 'ECOG（Oken 1982）与 Karnofsky 体能量表对照；NCCN 以 ECOG≤2 或 KPS≥60 为系统治疗门槛，供执业医师参考。',
});

export const PERFORMANCE_SCALES: readonly ClinicalTool[] = [ecog, kps, performanceStatus, karnofsky];
