/*
 * Helps to find the cause of a stroke or of narrowed brain arteries with two point scores and one
 * checklist. The scores are data for pointScore, which adds up the answers and picks a band. The
 * checklist has its own compute method, because its result depends on whether every criterion is
 * met and it must name those that are not.
 */
import { NO_YES, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, isYes, namesWithAnswer } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The total runs from -2, with only the carotid item present, to 5 + 3 + 1 + 1 = 10. Two headache
 * answers are worth 5, but each option needs a code of its own, so the single headache has code 1
 * and pointsByCode gives it its points. For example, a single thunderclap headache with carotid
 * involvement gives 5 - 2 = 3, the middle band.
 */
const rcvs2 = pointScore({
  key: 'rcvs2',
  name: 'RCVS₂ 评分（可逆性脑血管收缩）',
  short: 'RCVS₂',
  icon: '🧠',
  group: '神经',
  desc: 'RCVS₂（−2～10）辅助支持或反对可逆性脑血管收缩综合征。',
  inputs: [
    select('tch', '雷击样头痛', scoredAnswers('反复雷击样头痛（+5）', ['1', '单次雷击样头痛（+5）'], '无（0）')),
    select('ica', '存在颅内颈动脉段血管收缩', scoredAnswers('否（0）', '是（−2）')),
    select('trigger', '已识别缩血管诱发因素', scoredAnswers('否（0）', '是（+3）')),
    select('sex', '性别', scoredAnswers('男性（0）', '女性（+1）')),
    select('sah', '蛛网膜下腔出血（常为凸面）', scoredAnswers('否（0）', '是 (+1)')),
  ],
  // In the published score, a single thunderclap headache has as many points as several such headaches.
  pointsByCode: { tch: { '1': 5 } },
  missing: '请完成全部 RCVS2 项目。',
  primary: 'RCVS₂',
  value: String,
  unit: '−2 to 10',
  bands: [
    { from: 5, level: 'warn', text: 'Score ≥5 — favors RCVS in derivation/validation' },
    { from: 3, level: 'info', text: 'Intermediate — integrate imaging course and clinical context' },
    {
      from: -Infinity,
      level: 'ok',
      text: 'Score ≤2 — against RCVS; consider PACNS / atherosclerosis / other vasculopathy',
    },
  ],
  // A subarachnoid hemorrhage adds a point in favor of RCVS, yet a ruptured aneurysm can cause it
  // too. The caution therefore depends on this answer alone and appears at any total.
  cautions: (_score, _band, v) => [{ when: isYes(v.sah), text: '先以 CTA 或 DSA 排除动脉瘤破裂' }],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Thunderclap headache, recurrent or single, weighs most. Involvement of the intracranial carotid scores negative, being less typical of RCVS. The score is no stand-alone diagnosis: it needs the vascular imaging pattern and the exclusion of mimics, a ruptured aneurysm and CNS vasculitis among them.',
  note: `RCVS₂ score. ${ONLY_PHYSICIANS}`,
});

/**
 * Age gives up to 5 points and the other five items 1 each, so the maximum is 10. The risk factor
 * items are worded as absences: the point is for not having the factor. For example, age 40–49
 * (3), a cortical infarct (1), no hypertension (1) and no diabetes (1) in a smoker with a previous
 * stroke give 6. The two upper bands are both "warn" and differ only in text.
 */
const rope = pointScore({
  key: 'rope',
  name: 'RoPE 评分（矛盾栓塞 / PFO）',
  short: 'RoPE',
  icon: '🧠',
  group: '神经',
  desc: 'RoPE（0–10）：估计隐源性卒中中 PFO 致病可能性。',
  inputs: [
    select(
      'age',
      '年龄段',
      scoredAnswers('18–29（+5）', '30–39（+4）', '40–49（+3）', '50–59（+2）', '60–69（+1）', '≥70（0）'),
    ),
    select('cortical', '影像示皮层梗死', scoredAnswers('否（0）', '是（+1）')),
    select('no_htn', '无高血压史', scoredAnswers('有高血压（0）', '无高血压（+1）')),
    select('no_dm', '无糖尿病史', scoredAnswers('有糖尿病（0）', '无糖尿病（+1）')),
    select('no_smoke', '非吸烟', scoredAnswers('吸烟（0）', '非吸烟 (+1)')),
    select('no_prior', '无既往卒中或 TIA', scoredAnswers('有既往卒中/TIA（0）', '无既往（+1）')),
  ],
  missing: '请完成全部 RoPE 项目。',
  primary: 'RoPE',
  value: String,
  unit: '/10',
  bands: [
    { from: 7, level: 'warn', text: 'Higher RoPE — PFO more likely pathogenic (still needs full stroke workup)' },
    { from: 5, level: 'warn', text: 'Intermediate RoPE — integrate shunt grade, anatomy, and recurrence risk' },
    { from: -Infinity, level: 'ok', text: 'Lower RoPE — PFO less likely causal; pursue alternative etiologies' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'RoPE estimates the probability that a discovered PFO is related to a cryptogenic stroke: younger age, a cortical infarct and fewer vascular risk factors score higher. It neither diagnoses a PFO nor mandates closure, and does not replace the TOAST/ESUS workup, rhythm monitoring or the shared decision between closure and medical therapy.',
  note: `RoPE score. ${ONLY_PHYSICIANS}`,
});

/**
 * Each criterion is worded so that "1" means met and "0" means unmet, even where it describes an
 * absence. The compute method relies on this when it collects the "0" answers.
 */
const ESUS_CRITERIA = [
  select('nonlacunar', 'Non-lacunar ischemic stroke on imaging', NO_YES),
  select(
    'no_stenosis',
    'No extracranial/intracranial atherosclerosis ≥50% in arteries supplying the infarct',
    numberedAnswers(['No (stenosis present)', 'Yes — criterion met']),
  ),
  select(
    'no_major_ce',
    'No major-risk cardioembolic source (after appropriate work-up)',
    numberedAnswers(['No (major source found)', 'Yes — criterion met']),
  ),
  select(
    'no_other',
    'No other specific cause of stroke identified',
    numberedAnswers(['No (other cause present)', 'Yes — criterion met']),
  ),
];

/**
 * Short names for the "Missing" line. The keys must match those of ESUS_CRITERIA, or an unmet
 * criterion would not be listed and the result could wrongly read as met.
 */
const ESUS_NAMES = {
  nonlacunar: '非腔隙性梗死',
  no_stenosis: '供血动脉无 ≥50% 狭窄',
  no_major_ce: '无高危心源性栓子来源',
  no_other: '无其他特定病因',
};

/**
 * This is a checklist without weights: one unmet criterion is enough for a negative result.
 */
const esus: ClinicalTool = {
  key: 'esus',
  name: 'ESUS 标准核对清单',
  short: 'ESUS',
  icon: '🧠',
  group: '神经',
  desc: '按 2014 年提出的概念，核对不明来源栓塞性卒中（ESUS）的四项标准。',
  inputs: ESUS_CRITERIA,
  compute(v) {
    // This check must come first. The code below looks only for "0" answers, so a blank criterion
    // would otherwise count as met.
    if (!allAnswered(ESUS_CRITERIA, v)) return { error: '请完成全部 ESUS 标准。' };

    const unmet = namesWithAnswer('0', ESUS_NAMES, v);
    // The main value, the level and the "Missing" line all follow from this one flag, so they
    // cannot disagree.
    const isMet = unmet.length === 0;

    // The literal 4 is the number of criteria and must change with the list. With two unmet
    // criteria the line reads 4 - 2 = 2 / 4. The dash is needed because joining an empty list
    // would leave the line blank.
    return {
      primary: { label: 'ESUS', value: isMet ? 'Meets ESUS criteria' : 'Does not meet (incomplete)', unit: '' },
      level: isMet ? 'warn' : 'info',
      lines: [line('Criteria met', `${4 - unmet.length} / 4`), line('Missing', isMet ? '—' : unmet.join('、'))],
      interpret:
        'ESUS 概念（Hart RG 等）包括四点：非腔隙性梗死；供血动脉无 ≥50% 的狭窄；无高危心源性栓子来源；无其他特定病因。这是供研究和讨论二级预防使用的分类，不意味着应经验性抗凝。请按卒中路径完成血管影像与心律监测。',
    };
  },
  note: `Hart RG et al. Lancet Neurol 2014 (ESUS). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const STROKE_CAUSE: readonly ClinicalTool[] = [rcvs2, rope, esus];
