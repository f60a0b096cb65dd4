import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const wat1 = pointScore({
  key: 'wat1',
  name: 'WAT-1 儿童撤药评估',
  short: 'WAT-1',
  icon: '🧒',
  group: '儿科重症(PICU)',
  desc: '评估儿童医源性阿片类与苯二氮䓬类撤药反应（0–12；≥3 分常有临床意义）。',
  inputs: [
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      stool: 'Loose / watery stools',
      vomit: 'Vomiting / wretching / gagging',
      temp: 'Temperature > 37.8 °C',
    }),
    select(
      'state',
      'State from pre-stimulus observation',
      scoredAnswers('Asleep / awake calm (0)', 'Awake and distressed (1)'),
    ),
    select('tremor', 'Tremor', scoredAnswers('None / mild when disturbed (0)', 'Moderate–severe when undisturbed (1)')),
    ...items(scoredAnswers('否 (0)', '是 (1)'), {
      sweat: 'Sweating',
      uncoord: '中–重度动作不协调或重复动作',
      yawn: '打哈欠或打喷嚏 ≥2 次',
      startle: '触碰时中–重度惊跳',
      tone: 'Muscle tone increased',
    }),
    select('calm', 'Time to regain calm state', scoredAnswers('< 2 min (0)', '2–5 min (1)', '> 5 min (2)')),
  ],
  missing: '请完成全部 WAT-1 项目。',
  primary: 'WAT-1',
  value: String,
  unit: '/12',
  bands: [
    { from: 3, level: 'warn', text: '≥3 — clinically significant withdrawal often suggested' },
    { from: -Infinity, level: 'ok', text: '<3 — below common threshold' },
  ],
  lines: (_, { text }) => [
    line('Screen', text),
    line('Timing', 'Typically q12h from weaning start until 72 h after last opioid/benzo'),
  ],
  interpret:
    'WAT-1（0–12；Franck 等）：≥3 分通常提示医源性撤药反应，需要评估并可能需要治疗。涉及刺激的检查项目须按发表的方法进行。',
  note: `Franck、Harris、Soetenga、Amling、Curley，Pediatr Crit Care Med 2008（WAT-1）。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

const capdPeds = pointScore({
  key: 'capd_peds',
  name: '康奈尔儿童谵妄评估（CAPD）',
  short: 'CAPD',
  icon: '🧠',
  group: '儿科重症(PICU)',
  desc: '用于 PICU 的八项观察性谵妄筛查（0–32；发育正常的儿童 ≥9 分通常为阳性）。',
  inputs: [
    ...items(scoredAnswers('Never (4)', 'Rarely (3)', 'Sometimes (2)', 'Often (1)', 'Always (0)'), {
      eye: 'Makes eye contact with caregiver',
      purpose: 'Actions purposeful',
      aware: 'Aware of surroundings',
      comm: 'Communicates needs and wants',
    }),
    ...items(scoredAnswers('Never (0)', 'Rarely (1)', 'Sometimes (2)', 'Often (3)', 'Always (4)'), {
      restless: 'Restless',
      inconsol: 'Inconsolable',
      underact: 'Underactive — little movement while awake',
      slow: 'Takes long time to respond to interactions',
    }),
  ],
  missing: '请完成全部 CAPD 项目。',
  primary: 'CAPD',
  value: String,
  unit: '/32',
  bands: [
    { from: 9, level: 'warn', text: '≥9 — positive delirium screen (typical development)' },
    { from: -Infinity, level: 'ok', text: '<9 — below usual cutoff' },
  ],
  lines: (_, { text }) => [
    line('Screen', text),
    line('Developmental delay', 'Some cohorts use higher cutoffs (e.g. ≥17) — follow local validation'),
  ],
  interpret:
    'CAPD 观察性筛查（Traube 等）。筛查阳性应查找病因（低氧、药物、感染、疼痛），其本身不是诊断。在 PICU 中应连续复评。',
  note: `Traube 等，Crit Care Med 2014（CAPD）。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const WITHDRAWAL_AND_DELIRIUM: readonly ClinicalTool[] = [wat1, capdPeds];
