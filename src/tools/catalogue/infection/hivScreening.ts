import { scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const denverHiv = pointScore({
  key: 'denver_hiv',
  name: '丹佛 HIV 风险评分',
  short: 'Denver HIV',
  icon: '🦠',
  group: '急诊',
  desc: '针对性 HIV 筛查评分（种族权重可选）。',
  inputs: [
    select('age', 'Age', scoredAnswers('<22 or >60 (0)', '22–25 or 55–60 (+4)', '26–32 or 47–54 (+10)', '33–46 (+12)')),
    select('sex', 'Sex', scoredAnswers('女 (0)', '男 (+21)')),
    select(
      'race',
      'Race/ethnicity (optional — published weights)',
      scoredAnswers('Omit / White / other not scored (0)', 'Black (+9)', 'Hispanic (+3)'),
    ),
    select('sex_male', 'Sex with a male', scoredAnswers('否 (0)', 'Yes (+22)')),
    select('rai', 'Receptive anal intercourse', scoredAnswers('否 (0)', 'Yes (+8)')),
    select('vaginal', 'Vaginal intercourse', scoredAnswers('否 (0)', 'Yes (−10)')),
    select('idu', 'Injection drug use', scoredAnswers('否 (0)', 'Yes (+9)')),
    select('prior_test', 'Past HIV test', scoredAnswers('否 (0)', 'Yes (−4)')),
  ],
  missing: '请完成全部丹佛 HIV 项目。',
  primary: 'Denver HIV',
  value: String,
  unit: '分',
  bands: [
    { from: 50, level: 'high', text: 'Very high — offer testing' },
    { from: 40, level: 'high', text: 'High — offer testing' },
    { from: 30, level: 'warn', text: 'Moderate — offer testing' },
    { from: 20, level: 'info', text: 'Low' },
    { from: -Infinity, level: 'ok', text: 'Very low' },
  ],
  lines: (_, { text }) => [line('Risk band', text), line('Offer testing if', 'score ≥ 30 (common ED threshold)')],
  interpret:
    '丹佛 HIV 风险评分（Am J Epidemiol 2012）：急诊常以 ≥30 分确定针对性筛查的优先对象，许多项目则实行“知情不拒绝”的普遍检测。种族分值为可选项，可能带有结构性偏倚，可不计。本评分不能代替知情同意、窗口期咨询或对急性 HIV 感染的评估。',
  note: `Am J Epidemiol 2012. ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const HIV_SCREENING: readonly ClinicalTool[] = [denverHiv];
