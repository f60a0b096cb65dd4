import { ABSENT_PRESENT, GUIDELINE_TOOL, NO_YES, number, select, visibleIf } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, isYes, lookUp, num } from '#/tools/kit/read';
import { cautionLine, cautionLineIf, line, lineIf } from '#/tools/kit/result';
import type { CalcResult, ClinicalTool, ResultLevel } from '#/tools/types';

const HIGH_NORMAL = 0;

/** Highest grade first. One of the two pressures is enough for a grade. */
const PRESSURE_GRADES = [
  { grade: 3, sbp: 180, dbp: 110, name: '3级高血压' },
  { grade: 2, sbp: 160, dbp: 100, name: '2级高血压' },
  { grade: 1, sbp: 140, dbp: 90, name: '1级高血压' },
  { grade: HIGH_NORMAL, sbp: 130, dbp: 85, name: '正常高值' },
  // Two ranges are called 正常高值 (high normal). A pressure in this lower one never needs a drug.
  { grade: undefined, sbp: 120, dbp: 80, name: '正常高值' },
];

const RISK_WORDS: Record<string, string> = { low: '低危', mid: '中危', high: '高危', vhigh: '很高危' };

type Patient = { hasHighRisk: boolean; hasMediumRisk: boolean; isAged80OrMore: boolean };

function drugStartAdvice(
  grade: number | undefined,
  { hasHighRisk, hasMediumRisk, isAged80OrMore }: Patient,
): { advice: string; level: ResultLevel } {
  if (grade === undefined) return { advice: '无需药物，健康生活方式', level: 'ok' };
  if (grade === HIGH_NORMAL && isAged80OrMore)
    return { advice: '≥80 岁且低于 140/90：暂不启动降压药，生活方式干预并随访', level: 'info' };
  // From 160/100 on, the guideline starts drugs at any risk.
  if (grade >= 2 || hasHighRisk) return { advice: '立即启动降压药 + 生活方式', level: grade === 3 ? 'high' : 'warn' };
  if (grade === HIGH_NORMAL) return { advice: '仅生活方式干预（暂无药物获益证据）', level: 'info' };
  return {
    advice: hasMediumRisk ? '生活方式干预数周，未达标即启动降压药' : '生活方式干预 1–3 月，未达标即启动降压药',
    level: 'info',
  };
}

const htnInit: ClinicalTool = {
  key: 'htn_init',
  name: '高血压分级与起始治疗',
  short: '高血压起始治疗',
  icon: '🩺',
  ...GUIDELINE_TOOL,
  ages: 'adults',
  desc: '按诊室血压分级与心血管危险分层，给出降压药物启动时机与血压目标。',
  inputs: [
    number('sbp', '收缩压（诊室）', { unit: 'mmHg', param: 'sbp', placeholder: '如 152' }),
    number('dbp', '舒张压（诊室）', { unit: 'mmHg', param: 'dbp', placeholder: '如 96' }),
    select('risk', '心血管危险分层', [
      ['low', '低危'],
      ['mid', '中危'],
      ['high', '高危'],
      ['vhigh', '很高危'],
    ]),
    select('comorb', '合并糖尿病/CKD/冠心病', ABSENT_PRESENT),
    select('old80', '年龄 ≥ 80 岁', NO_YES),
  ],
  compute(v) {
    const sbp = num(v.sbp);
    const dbp = num(v.dbp);
    const risk = lookUp(RISK_WORDS, v.risk);
    if (!allNumbers(sbp, dbp) || !risk) return { error: '请填写收缩压、舒张压并选择危险分层' };

    const pressureGrade = PRESSURE_GRADES.find(limit => sbp >= limit.sbp || dbp >= limit.dbp);
    const isHighRiskChosen = v.risk === 'high' || v.risk === 'vhigh';
    const hasComorbidity = isYes(v.comorb);
    const { advice, level } = drugStartAdvice(pressureGrade?.grade, {
      hasHighRisk: isHighRiskChosen || hasComorbidity,
      hasMediumRisk: v.risk === 'mid',
      isAged80OrMore: isYes(v.old80),
    });
    const usualTarget = hasComorbidity ? '<130/80' : '一般<140/90，能耐受降至<130/80';

    return {
      primary: { label: '启动建议', value: advice, unit: '' },
      level,
      lines: [
        ...cautionLineIf(level === 'ok' || level === 'info', '已服降压药者不因此停药（低血压除外）'),
        line('分级', `${pressureGrade?.name ?? '正常血压'}（${sbp}/${dbp} mmHg）`),
        ...cautionLineIf(sbp >= 180 || dbp >= 120, '≥180/120 mmHg：先排查急性靶器官损伤，有则按高血压急症处理'),
        line(
          '危险分层',
          `${risk}${hasComorbidity && !isHighRiskChosen ? '（合并糖尿病/CKD/冠心病，至少按高危）' : ''}`,
        ),
        line('血压目标', isYes(v.old80) ? '<140/90（高龄个体化，起始可先<150/90，避免过低）' : usualTarget),
        line('依据', '中国高血压防治指南2024'),
      ],
      interpret:
        '诊室血压分级：1 级 140–159/90–99，2 级 160–179/100–109，3 级 ≥180/110，正常高值 120–139/80–89 mmHg。高危、很高危或 2、3 级高血压立即启动降压药；1 级中危者生活方式干预数周、低危者 1–3 个月，未达标即启动；130–139/85–89 仅 <80 岁的高危、很高危者用药。血压目标：一般（含 65–79 岁）<140/90，能耐受则 <130/80；合并糖尿病、CKD 或冠心病 <130/80；≥80 岁个体化（约 <140/90）。本工具给方向，需结合靶器官损害与合并症个体化。',
    };
  },
  note: `依据《中国高血压防治指南(2024年修订版)》；用于分级、起始时机与目标判断，${FOR_PHYSICIANS}`,
};

const CRISIS_BASIS = '中国高血压急症诊治规范2020 / 高血压临床实践指南2024【未核】；卒中项：2026 AHA/ASA 4.3 节推荐 5';
const DRUGS_PENDING = '首选药物【待更新】';
const GENERAL_TARGET = '一般急症：降压幅度与速度【待更新】';

const ORGAN_TARGETS: Record<string, string> = {
  aorta: '主动脉夹层：降压目标【待更新】',
  ais: '急性缺血性卒中：溶栓前 <185/110（1 级，B-NR；2026 AHA/ASA 4.3 节推荐 5），以卒中溶栓工具为准。不溶栓者的降压阈值【待更新】',
  ich: '脑出血：降压目标【待更新】',
  acs: 'ACS / 急性左心衰肺水肿：降压目标【待更新】',
  eclampsia: '子痫/重度子痫前期：降压目标【待更新】',
};

const AORTIC_EXCEPTION =
  '主动脉夹层例外：须迅速降压并控制心率，先静脉用 β 受体阻滞剂，再加血管扩张剂；立即请心血管外科会诊';
const STROKE_EXCEPTION =
  '急性缺血性卒中例外：溶栓或取栓者才须迅速降压；其余除非血压极高或另有急性靶器官损伤，先不降压，以免加重缺血';
const PREGNANCY_CRITERION = '妊娠期或产后，血压 ≥160/110 mmHg（任一项）持续 15 分钟，不论有无靶器官损害';
const PREGNANCY_CARE =
  '妊娠期或产后重度高血压：30–60 分钟内静脉用拉贝洛尔或肼屈嗪，或口服速释硝苯地平；急请产科，转子痫 / 重度子痫前期路径。';
const NO_NITROPRUSSIDE = '禁用硝普钠（胎儿氰化物中毒）';

function severeInPregnancyResult(): CalcResult {
  return {
    primary: { label: '分类', value: '妊娠期或产后重度高血压（按急症处理）', unit: '' },
    level: 'high',
    lines: [line('处置', PREGNANCY_CARE), cautionLine(NO_NITROPRUSSIDE), line('依据', CRISIS_BASIS)],
    interpret: `${PREGNANCY_CRITERION}，均按急症处理，以防卒中。${NOTICE_REFERENCE_ONLY}`,
  };
}

function hypertensiveUrgencyResult(): CalcResult {
  return {
    primary: { label: '分类', value: '高血压亚急症', unit: '' },
    level: 'warn',
    lines: [
      line('原则', '血压显著升高但无急性靶器官损伤：口服药缓慢降压（时程【待更新】），不需静脉、不需快速降压'),
      line('处置', '口服药物选择【待更新】；查找并去除诱因，安排随访'),
      cautionLine('避免短效硝苯地平含服致骤降'),
      line('例外', `${PREGNANCY_CRITERION}，均按急症处理`),
      line('依据', CRISIS_BASIS),
    ],
    interpret: `亚急症无急性靶器官损伤，过快降压反而有害。口服药缓慢降压、门诊管理即可。${NOTICE_REFERENCE_ONLY}`,
  };
}

const htnEmergency: ClinicalTool = {
  key: 'htn_emergency',
  name: '高血压急症处理',
  short: '高血压急症',
  icon: '🩺',
  ...GUIDELINE_TOOL,
  desc: '区分高血压急症/亚急症；急性缺血性卒中溶栓前 <185/110，其他降压目标与药物【待更新】。',
  inputs: [
    select('organ', '有无急性靶器官损伤', [
      ['1', '有（急症）'],
      ['0', '无，也不是妊娠期或产后重度高血压（亚急症）'],
      ['pregnancy', PREGNANCY_CRITERION],
    ]),
    select(
      'target_organ',
      '受累靶器官（急症时选）',
      [
        ['general', '一般急症'],
        ['aorta', '主动脉夹层'],
        ['ais', '急性缺血性卒中'],
        ['ich', '脑出血'],
        ['acs', 'ACS / 急性左心衰肺水肿'],
        ['eclampsia', '子痫 / 重度子痫前期'],
      ],
      visibleIf('organ', '1'),
    ),
  ],
  compute(v) {
    if (isAnyMissing(v.organ)) return { error: '请选择有无急性靶器官损伤' };
    if (v.organ === '0') return hypertensiveUrgencyResult();
    if (v.organ === 'pregnancy') return severeInPregnancyResult();
    const exception = lookUp({ aorta: AORTIC_EXCEPTION, ais: STROKE_EXCEPTION }, v.target_organ);
    const eclampsia = v.target_organ === 'eclampsia';

    return {
      primary: { label: '分类', value: '高血压急症（有急性靶器官损伤）', unit: '' },
      level: 'high',
      lines: [
        line('降压目标/速度', lookUp(ORGAN_TARGETS, v.target_organ) ?? GENERAL_TARGET),
        line('首选药物', DRUGS_PENDING),
        ...cautionLineIf(eclampsia, NO_NITROPRUSSIDE),
        ...lineIf(eclampsia, '处置', PREGNANCY_CARE),
        line('通则', exception ?? '控制性、平稳降压，避免脏器灌注不足；静脉用药、密切监测；积极查找病因与诱因'),
        line('依据', CRISIS_BASIS),
      ],
      interpret: `${exception ?? '高血压急症需静脉控制性降压，避免降压过快致缺血'}。急性缺血性卒中：溶栓前 <185/110（1 级，B-NR；2026 AHA/ASA 4.3 节推荐 5），以卒中溶栓工具为准；其他靶器官的降压目标与首选药物【待更新】。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: `依据《中国高血压急症诊治规范2020》与高血压临床实践指南2024【未核】；卒中项依据 2026 AHA/ASA 4.3 节推荐 5；用于急症/亚急症分流，${FOR_PHYSICIANS}`,
};

export const HYPERTENSION_TREATMENT: readonly ClinicalTool[] = [htnInit, htnEmergency];
