import { items, scored, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, lookUp, sumPoints } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

type Range = readonly [least: number, most: number];

// The form's bands are coarser and cheaper than those of the published table, to which the cut-off of 8 belongs.
// By the answer's code, the points that this table gives on top.
const PRESSURE_SHORTFALL: Readonly<Record<string, Range>> = { 0: [0, 2], 1: [2, 2], 2: [2, 2], 3: [2, 2] };
const HAEMOGLOBIN_SHORTFALL: Readonly<Record<string, Range>> = { 0: [0, 0], 4: [0, 4], 8: [0, 5], 13: [0, 9] };

function publishedRange(score: number, v: ToolValues): Range {
  const pressure = lookUp(PRESSURE_SHORTFALL, v.sbp) ?? [0, 0];
  const haemoglobin = lookUp(HAEMOGLOBIN_SHORTFALL, v.hb) ?? [0, 0];
  return [score + pressure[0] + haemoglobin[0], score + pressure[1] + haemoglobin[1]];
}

const OUTPATIENT = { level: 'ok', text: '≤8 — 血流动力学稳定且随访可靠时可考虑门诊管理' } as const;
const UNDECIDED = { level: 'warn', text: '未定 — 按原表可能 >8，请以实测收缩压与血红蛋白按原表核对' } as const;
const ADMISSION = { level: 'warn', text: '>8 — 不良事件风险较高，倾向住院路径' } as const;

function disposition([least, most]: Range) {
  if (least > 8) return ADMISSION;
  return most > 8 ? UNDECIDED : OUTPATIENT;
}

const OAKLAND_INPUTS = [
  select('age', '年龄', scored('<40 岁 (0)', '40–69 岁 (1)', '≥70 岁 (2)')),
  select('sex', '性别', scored('女 (0)', '男 (1)')),
  ...items(scored('否 (0)', '是 (1)'), { prev: '既往因下消化道出血入院', dre: '肛诊见血' }),
  select('hr', '心率', scored('<70 (0)', '70–89 (1)', '90–109 (2)', '≥110 (3)')),
  select('sbp', '收缩压', scored('≥130 (0)', '120–129 (1)', '90–119 (2)', '<90 (3)')),
  select('hb', '血红蛋白 (g/L)', scored('≥160 (0)', '120–159 (4)', '100–119 (8)', '<100 (13)')),
];

const oakland: ClinicalTool = {
  key: 'oakland',
  name: 'Oakland 评分（下消化道出血安全出院）',
  short: 'Oakland',
  icon: '🩸',
  group: '消化',
  desc: '依据入院时的指标，判断急性下消化道出血患者能否考虑安全地门诊管理。',
  inputs: OAKLAND_INPUTS,
  compute(v) {
    if (!allAnswered(OAKLAND_INPUTS, v)) return { error: '请完成全部 Oakland 项目。' };
    const score = sumPoints(OAKLAND_INPUTS, v);
    const [least, most] = publishedRange(score, v);
    const { level, text } = disposition([least, most]);

    return {
      primary: { label: 'Oakland', value: String(score), unit: '分' },
      level,
      lines: [
        line('按原表得分', least === most ? `${least} 分` : `${least}–${most} 分`),
        line('出院候选', text),
        line('阈值', '安全出院切点 ≤8（推导/验证队列）'),
      ],
      interpret:
        '本评分综合年龄、性别、既往下消化道出血住院史、肛诊见血、心率、收缩压与血红蛋白。推导研究中 ≤8 分者不良结局风险低，但仍须权衡循环是否稳定、合并症与社会支持，并遵循本院出血诊治路径。本页收缩压与血红蛋白的分值低于原表，出院候选按原表得分判定。原表收缩压（mmHg）：≥160 计 0，130–159 计 2，120–129 计 3，90–119 计 4，<90 计 5；血红蛋白（g/L）：≥160 计 0，130–159 计 4，110–129 计 8，90–109 计 13，70–89 计 17，<70 计 22。',
    };
  },
  note: `Oakland 评分推导研究，Lancet Gastroenterol Hepatol 2017。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const LOWER_BLEEDING_RISK: readonly ClinicalTool[] = [oakland];
