import { number, select } from '#/tools/kit/fields';
import { entireNumber, isAnyMissing } from '#/tools/kit/read';
import { cautionLineIf, line, lineIf, worstLevel } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

const NORMAL = { stage: '正常', level: 'ok' } as const;
const ELEVATED = { stage: '血压升高', level: 'info' } as const;
const STAGE_1 = { stage: '1 期高血压', level: 'warn' } as const;
const STAGE_2 = { stage: '2 期高血压', level: 'high' } as const;

const PERCENTILE_BANDS = [
  { code: 'lt90', label: '<第 90 百分位', ...NORMAL },
  { code: '90_94', label: '≥第 90 至 <第 95 百分位', ...ELEVATED },
  { code: '95_p12', label: '≥第 95 百分位至 <第 95 百分位 +12 mmHg', ...STAGE_1 },
  { code: 'ge_p12', label: '≥第 95 百分位 +12 mmHg', ...STAGE_2 },
];

const emergencyCaution = (level: ResultLevel, limit: string) =>
  cautionLineIf(level === 'high', `有头痛、呕吐、视物异常、惊厥，或 ${limit} mmHg 者：立即急诊处理`);

function stageByFixedLimits(systolic: number, diastolic: number) {
  if (systolic >= 140 || diastolic >= 90) return STAGE_2;
  if (systolic >= 130 || diastolic >= 80) return STAGE_1;
  return systolic >= 120 ? ELEVATED : NORMAL;
}

const aapPedHtn: ClinicalTool = {
  key: 'aap_ped_htn',
  name: 'AAP 儿童高血压分期助手',
  short: 'AAP Ped HTN',
  icon: '🧒',
  group: '急诊',
  desc: 'AAP 2017：≥13 岁固定切点；1–12 岁按百分位分段分期。',
  ages: 'children',
  inputs: [
    select('age_grp', '年龄组', [
      ['teen', '≥13 岁（青少年固定切点）'],
      ['child', '1–12 岁（按百分位分期）'],
    ]),
    number('sbp', '收缩压（mmHg）', { param: 'sbp' }),
    number('dbp', '舒张压（mmHg）', { param: 'dbp' }),
    select('pct', '1–12 岁：血压相对年龄-性别-身高百分位的位置（查 AAP 2017 表）', [
      ['na', '不适用（≥13 岁）'],
      ...PERCENTILE_BANDS,
    ]),
  ],
  compute(v) {
    if (isAnyMissing(v.age_grp, v.sbp, v.dbp, v.pct)) return { error: '请完成全部儿童血压分期项目。' };
    const systolic = entireNumber(v.sbp);
    const diastolic = entireNumber(v.dbp);
    if (!(systolic > 0 && diastolic > 0)) return { error: '请输入有效的收缩压与舒张压。' };
    const pressure = line('血压', `${systolic}/${diastolic} mmHg`);

    if (v.age_grp === 'teen') {
      const { stage, level } = stageByFixedLimits(systolic, diastolic);
      return {
        primary: { label: 'AAP 分期（≥13 岁）', value: stage, unit: '' },
        level,
        lines: [
          ...emergencyCaution(level, '>180/120'),
          pressure,
          line('切点', '正常 <120/<80 · 升高 120–129/<80 · 1 期 130–139/80–89 · 2 期 ≥140/90'),
        ],
        interpret: 'AAP 2017：≥13 岁用固定切点。须多次规范测量后分期。',
      };
    }

    const band = PERCENTILE_BANDS.find(({ code }) => code === v.pct);
    if (!band) return { error: '1–12 岁请按 AAP 2017 表选择百分位分段。' };
    // In children, the lower of two limits decides the stage: the percentile or the fixed limit.
    const byLimits = stageByFixedLimits(systolic, diastolic);
    const isRaisedByLimits = worstLevel(band.level, byLimits.level) !== band.level;
    const { stage, level } = isRaisedByLimits ? byLimits : band;

    return {
      primary: { label: 'AAP 分期（1–12 岁）', value: stage, unit: '' },
      level,
      lines: [
        ...emergencyCaution(level, '>第 95 百分位 +30'),
        pressure,
        line('百分位分段', band.label),
        ...lineIf(
          isRaisedByLimits,
          '固定切点',
          '百分位切点与 120/80、130/80、140/90 mmHg 取较低者，此处按固定切点分期',
        ),
      ],
      interpret:
        'AAP 2017：1–12 岁按年龄、性别、身高百分位分期；本工具不内置百分位表，需查 AAP 2017 官方表。须多次规范测量后分期。',
    };
  },
  note: '2017（AAP 临床实践指南）。',
};

export const PAEDIATRIC_HYPERTENSION: readonly ClinicalTool[] = [aapPedHtn];
