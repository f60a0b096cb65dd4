/*
 * Adds up five self-rated answers about asthma control and names the band of the total. The shared
 * pointScore builds the tool from this description, so the code here holds just the questions, the
 * limits and the texts.
 */
import { numberedAnswers, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The final argument 1 makes the answers count from 1, not from 0, so the total runs from 5 to 25.
 * Four answers of 3 and one of 4 give 16, the lowest total of the warn band. A total of 15 falls
 * to the last band.
 */
const actAsthma = pointScore({
  key: 'act_asthma',
  name: '哮喘控制测试（ACT）',
  short: 'ACT',
  icon: '🌬️',
  group: '呼吸',
  desc: '过去 4 周哮喘控制情况的自评，5 项各 1–5 分（共 5–25 分）。',
  inputs: [
    select(
      'a1',
      '哮喘影响工作/学习/日常的程度',
      numberedAnswers(['1 所有时间', '2 大多数', '3 有些', '4 极少', '5 没有'], 1),
    ),
    select(
      'a2',
      '气促发作频率',
      numberedAnswers(['1 >1次/天', '2 1次/天', '3 3–6次/周', '4 1–2次/周', '5 完全没有'], 1),
    ),
    select('a3', '夜间/清晨憋醒频率', numberedAnswers(['1 ≥4晚/周', '2 2–3晚/周', '3 1晚/周', '4 1–2次', '5 没有'], 1)),
    select(
      'a4',
      '急救药物(SABA)使用频率',
      numberedAnswers(['1 ≥3次/天', '2 1–2次/天', '3 2–3次/周', '4 ≤1次/周', '5 没用'], 1),
    ),
    select(
      'a5',
      '自我评估哮喘控制情况',
      numberedAnswers(['1 完全没控制', '2 控制差', '3 有些控制', '4 控制较好', '5 完全控制'], 1),
    ),
  ],
  primary: 'ACT',
  value: String,
  unit: (_, { text }) => `/25 · ${text}`,
  bands: [
    { from: 20, level: 'ok', text: '控制良好' },
    { from: 16, level: 'warn', text: '未良好控制' },
    { from: 0, level: 'high', text: '控制差' },
  ],
  lines: () => [
    line('分层', '≥20 控制良好；16–19 未良好控制；≤15 控制差。'),
    line('依据', 'Nathan 2004 (PMID 14713908)'),
  ],
  interpret: 'ACT 量化过去 4 周的哮喘控制情况（5–25 分），分层依据 Nathan 2004；治疗调整按现行哮喘指南与本院流程执行。',
  note: 'Nathan RA et al., J Allergy Clin Immunol 2004;113:59–65（PMID 14713908）',
});

export const ASTHMA_CONTROL: readonly ClinicalTool[] = [actAsthma];
