import { scoredAnswers, select } from '#/tools/kit/fields';
import { logistic } from '#/tools/kit/logistic';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, lookUp, sumPoints } from '#/tools/kit/read';
import { bandOf, line, withCautions } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolInput } from '#/tools/types';

const CORE_ITEMS = [
  select('age', 'Age', scoredAnswers('≤ 30 (0)', '30–39 (1)', '40–49 (2)', '50–59 (3)', '60–69 (4)', '≥ 70 (5)')),
  select(
    'motor',
    'GCS motor',
    scoredAnswers(
      'None / extension (6)',
      'Abnormal flexion (4)',
      'Normal flexion (2)',
      'Localizes / obeys (0)',
      'Untestable / missing (3)',
    ),
  ),
  select('pupils', 'Pupillary reactivity', scoredAnswers('Both react (0)', 'One reacts (2)', 'None react (4)')),
];
const TIER = select('mode', 'Model tier', [
  ['core', 'Core only (age+motor+pupils)'],
  ['ext', 'Extended (+ hypoxia/hypotension/CT)'],
  ['lab', 'Lab (+ glucose + Hb)'],
]);
const CT_AND_INSULTS = [
  select('hypox', 'Hypoxia (extended/lab)', scoredAnswers('否 (0)', 'Yes / suspected (1)')),
  select('hypot', 'Hypotension (extended/lab)', scoredAnswers('否 (0)', 'Yes / suspected (2)')),
  select('ct', 'Marshall CT class (extended/lab)', scoredAnswers('I (−2)', 'II (0)', 'III/IV (2)', ['2b', 'V/VI (2)'])),
  select('tsah', 'Traumatic SAH (extended/lab)', scoredAnswers('否 (0)', '是 (2)')),
  select('edh', 'Epidural hematoma (extended/lab)', scoredAnswers('否 (0)', 'Yes (−2)')),
];
const LABORATORY = [
  select(
    'gluc',
    'Glucose mmol/L (lab)',
    scoredAnswers('< 6 (0)', '6–8.9 (1)', '9–11.9 (2)', '12–14.9 (3)', '≥ 15 (4)'),
  ),
  select('hb', 'Hb g/dL (lab)', scoredAnswers('< 9 (3)', '9–11.9 (2)', '12–14.9 (1)', '≥ 15 (0)')),
];

type Logit = readonly [intercept: number, slope: number];
type Model = { name: string; added: readonly ToolInput[]; death: Logit; unfavourable: Logit };

const MODELS: Readonly<Record<string, Model>> = {
  core: { name: 'core', added: [], death: [-2.55, 0.275], unfavourable: [-1.62, 0.299] },
  ext: { name: 'extended', added: CT_AND_INSULTS, death: [-2.98, 0.256], unfavourable: [-2.1, 0.276] },
  lab: { name: 'lab', added: [...CT_AND_INSULTS, ...LABORATORY], death: [-3.42, 0.216], unfavourable: [-2.82, 0.257] },
};

const percentAt = (sum: number, [intercept, slope]: Logit) => 100 * logistic(intercept + slope * sum);

const impactTbi: ClinicalTool = {
  key: 'impact_tbi',
  name: 'IMPACT 颅脑创伤预后评分（核心±CT±实验室）',
  short: 'IMPACT TBI',
  icon: '🧠',
  group: '神经重症(NCCU)',
  desc: 'Steyerberg 等发表的 IMPACT 计分表，估计中重度颅脑创伤 6 个月的死亡率与不良结局（核心、加 CT、加实验室三个层级）。',
  inputs: [...CORE_ITEMS, TIER, ...CT_AND_INSULTS, ...LABORATORY],
  compute(v) {
    const model = lookUp(MODELS, v.mode);
    if (!model || !allAnswered(CORE_ITEMS, v)) return { error: '请完成 IMPACT 核心项与模型层级。' };
    if (!allAnswered(model.added, v))
      return { error: allAnswered(CT_AND_INSULTS, v) ? '请完成实验室项目。' : '请完成扩展 CT/继发损伤项目。' };

    const core = sumPoints(CORE_ITEMS, v);
    const sum = core + sumPoints(model.added, v);
    const mortality = percentAt(sum, model.death);
    const { level } = bandOf(mortality, [
      { from: 40, level: 'warn' },
      { from: 20, level: 'info' },
      { from: -Infinity, level: 'ok' },
    ]);

    const result: CalcSuccess = {
      primary: { label: `IMPACT sum (${model.name})`, value: String(sum), unit: '分' },
      level,
      lines: [
        line('Core points', String(core)),
        line('Est. 6-mo mortality', `${fixed(mortality, 1)}%`),
        line('Est. 6-mo unfavorable', `${fixed(percentAt(sum, model.unfavourable), 1)}%`),
      ],
      interpret:
        'IMPACT 已发表的计分表与 logistic 模型（Steyerberg 等，PLoS Med 2008），适用于中重度颅脑创伤（通常 GCS ≤12）。预测值只是临床判断的补充，绝不能取代临床判断，也不得单独用于限制治疗的决定。另有官方在线计算器可用。',
    };
    return withCautions(result, {
      when: v.pupils !== '0',
      level: 'high',
      text: '瞳孔无反应：警惕脑疝，急查 CT 并请神经外科会诊',
    });
  },
  note: `Steyerberg EW 等，PLoS Med 2008。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const BRAIN_INJURY_PROGNOSIS: readonly ClinicalTool[] = [impactTbi];
