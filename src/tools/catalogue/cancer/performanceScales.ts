import { graded, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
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
      graded([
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

export const PERFORMANCE_SCALES: readonly ClinicalTool[] = [ecog, kps, karnofsky];
