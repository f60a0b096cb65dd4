/*
 * Describes the GO-FAR score as data and leaves the calculation to pointScore. Every question
 * offers answers whose points stand in brackets in the label, and the total selects one of four
 * bands. A higher total means a poorer outlook, so the levels rise with the score.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * An intact neurological state is the only answer that subtracts points, so totals run from −15 to
 * 76 and the lowest band must be open towards negative numbers. For example, −15 + 8 + 1 = −6 is
 * 'ok', while −15 + 10 = −5 is already 'info'. Questions with equal points share one answer list
 * through items.
 */
const goFar = pointScore({
  key: 'go_far',
  name: 'GO-FAR 复苏后良好结局评分',
  short: 'GO-FAR',
  icon: '💓',
  group: '重症医学科',
  desc: '已发表的骤停前评分，估计院内心肺复苏后神经功能良好存活出院的可能性。',
  inputs: [
    select('age', 'Age', scoredAnswers('< 70 (0)', '70–74 (2)', '75–79 (5)', '80–84 (6)', '≥ 85 (11)')),
    select(
      'neuro',
      'Neurologically intact / minimal deficits at admission (CPC 1)',
      scoredAnswers('否 (0)', '是 (−15)'),
    ),
    select('trauma', 'Major trauma this admission', scoredAnswers('否 (0)', '是 (10)')),
    select('stroke', 'Acute stroke this admission', scoredAnswers('否 (0)', '是 (8)')),
    ...items(scoredAnswers('否 (0)', '是 (7)'), {
      cancer: 'Metastatic or hematologic cancer',
      sepsis: 'Septicemia (documented bacteremia, Abx ongoing)',
      mednc: 'Medical noncardiac admission diagnosis',
    }),
    ...items(scoredAnswers('否 (0)', '是 (6)'), {
      hepatic: 'Hepatic insufficiency',
      snf: 'Admitted from skilled nursing facility',
    }),
    select('hypo', 'Hypotension / hypoperfusion ≤4 h pre-arrest', scoredAnswers('否 (0)', '是 (5)')),
    ...items(scoredAnswers('否 (0)', '是 (4)'), {
      renal: 'Renal insufficiency or dialysis',
      resp: 'Respiratory insufficiency',
    }),
    select('pna', 'Pneumonia (active, Abx ongoing)', scoredAnswers('否 (0)', '是 (1)')),
  ],
  missing: '请完成全部 GO-FAR 项目。',
  primary: 'GO-FAR',
  value: String,
  unit: '分',
  bands: [
    { from: 24, level: 'high', text: 'Very low likelihood of good neurologic survival (~0.9%)' },
    { from: 14, level: 'warn', text: 'Low (~1.7%)' },
    { from: -5, level: 'info', text: 'Average (~9.4%)' },
    { from: -Infinity, level: 'ok', text: 'Above average (~27.5%)' },
  ],
  // The second argument carries the band that was chosen, so its text is shown without grading the
  // score again.
  lines: (_, { text }) => [line('Good-outcome band', text), line('Outcome', 'Discharge with CPC 1')],
  interpret:
    'GO-FAR 已发表计分（Ebell 等，JAMA Intern Med 2013）。用于辅助就复苏意愿进行医患共同商讨，绝不能作为不实施心肺复苏的唯一依据。',
  note: `Ebell MH 等，JAMA Intern Med 2013。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const RESUSCITATION_OUTCOME: readonly ClinicalTool[] = [goFar];
