/*
 * Provides the ESUS checklist for stroke of unknown source. Its four criteria are phrased so that
 * yes is the answer that meets them, even where the finding itself is an absence. The same array
 * supplies the inputs, the completeness check and the list of unmet criteria, and the card reports
 * a match only when that list is empty.
 */
import { graded, NO_YES, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, isYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const ESUS_CRITERIA = [
  select('nonlacunar', 'Non-lacunar ischemic stroke on imaging', NO_YES),
  select(
    'no_stenosis',
    'No extracranial/intracranial atherosclerosis ≥50% in arteries supplying the infarct',
    graded(['No (stenosis present)', 'Yes — criterion met']),
  ),
  select(
    'no_major_ce',
    'No major-risk cardioembolic source (after appropriate work-up)',
    graded(['No (major source found)', 'Yes — criterion met']),
  ),
  select(
    'no_other',
    'No other specific cause of stroke identified',
    graded(['No (other cause present)', 'Yes — criterion met']),
  ),
];

const esus: ClinicalTool = {
  key: 'esus',
  name: 'ESUS 标准核对清单',
  short: 'ESUS',
  icon: '🧠',
  group: '神经',
  desc: '按 2014 年提出的概念，核对不明来源栓塞性卒中（ESUS）的四项标准。',
  inputs: ESUS_CRITERIA,
  compute(v) {
    // This must come before the count: a blank is not a yes, so without this check it would be
    // reported as an unmet criterion.
    if (!allAnswered(ESUS_CRITERIA, v)) return { error: '请完成全部 ESUS 标准。' };

    // Keeps the keys, not the labels, because they are printed in the missing line. Answering no
    // to two criteria gives 2 / 4 and "no_stenosis, no_other".
    const unmet = ESUS_CRITERIA.map(({ key }) => key).filter(key => !isYes(v[key]));
    const met = unmet.length === 0;

    // The 4 in the count below is written out, so it has to change together with the number of
    // criteria.
    return {
      primary: { label: 'ESUS', value: met ? 'Meets ESUS criteria' : 'Does not meet (incomplete)', unit: '' },
      level: met ? 'warn' : 'info',
      lines: [line('Criteria met', `${4 - unmet.length} / 4`), line('Missing', met ? '—' : unmet.join(', '))],
      interpret:
        'ESUS 概念（Hart RG 等）包括四点：非腔隙性梗死；供血动脉无 ≥50% 的狭窄；无高危心源性栓子来源；无其他特定病因。这是供研究和讨论二级预防使用的分类，不意味着应经验性抗凝。请按卒中路径完成血管影像与心律监测。',
    };
  },
  note: `Hart RG et al. Lancet Neurol 2014 (ESUS). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const CRYPTOGENIC_STROKE: readonly ClinicalTool[] = [esus];
