/*
 * Provides a risk score and a treatment card for pulmonary hypertension. The score reads points
 * from the chosen answers, adds a constant and picks a risk band. The card calculates nothing: the
 * user picks the main problem and gets prepared advice, which crisisCare assembles from rows for
 * that problem followed by rows common to all of them.
 */
import { GUIDELINE_TOOL, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, leadingInteger } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { type TopicRow, topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * The points are the answer codes, taken from the brackets in the labels. The two peptide bands
 * exclude each other through their "when" conditions, and those must agree with the choice made in
 * compute.
 */
const revealLite: ClinicalTool = {
  key: 'reveal_lite',
  name: 'REVEAL Lite 2（肺动脉高压风险）',
  short: 'REVEAL Lite 2',
  icon: '🫁',
  category: '心血管',
  desc: 'REVEAL 2.0 精简版：六项无创变量计分后 +6；≤5 低危、6–7 中危、≥8 高危。',
  inputs: [
    select('fc', 'WHO/NYHA functional class', scoredAnswers('I (−1)', 'II (0)', 'III (+1)', 'IV (+2)')),
    select('sbp', 'Systolic BP', scoredAnswers('≥110 mmHg (0)', '<110 mmHg (+1)')),
    select('hr', 'Heart rate', scoredAnswers('≤96 bpm (0)', '>96 bpm (+1)')),
    select(
      'mwd',
      '6-minute walk distance',
      scoredAnswers('≥440 m (−2)', '320–<440 m (−1)', '165–<320 m (0)', '<165 m (+1)'),
    ),
    select('np_mode', 'Natriuretic peptide', [
      ['bnp', 'BNP (pg/mL)'],
      ['nt', 'NT-proBNP (pg/mL)'],
    ]),
    select('bnp_band', 'BNP band', scoredAnswers('<50 (−2)', '50–<200 (0)', '200–<800 (+1)', '≥800 (+2)'), {
      when: { np_mode: ['', 'bnp'] },
    }),
    select('nt_band', 'NT-proBNP band', scoredAnswers('<300 (−2)', '300–<1100 (0)', '≥1100 (+2)'), {
      when: { np_mode: ['nt'] },
    }),
    select('egfr60', 'eGFR <60 or renal insufficiency', scoredAnswers('No (0)', 'Yes (+1)')),
  ],
  compute(v) {
    // An open question has no leading integer and fails the check below, so a missing answer isn't
    // counted as 0 points, which is a real answer here.
    const points = [v.fc, v.sbp, v.hr, v.mwd, v.egfr60].map(leadingInteger);
    if (!allNumbers(...points)) return { error: 'Select FC, SBP, HR, 6MWD, and renal status.' };
    // Only the band of the chosen peptide counts. An answer left in the other band is ignored, so
    // an NT-proBNP band of 2 adds nothing until NT-proBNP is selected. With no choice, BNP
    // applies, as in the form.
    const peptide = leadingInteger(v.np_mode === 'nt' ? v.nt_band : v.bnp_band);
    if (!allNumbers(peptide)) return { error: 'Select a BNP or NT-proBNP band.' };

    // The sum starts with the peptide points, which makes them the sixth component. The result can
    // be negative.
    const components = points.reduce((sum, item) => sum + item, peptide);
    const score = components + 6;
    // The score is a whole number, so "above 7" means from 8 and "above 5" means from 6. Without
    // any points it is 6, already intermediate: a patient needs negative points to reach the low
    // band.
    const { level, text } = bandOf(score, [
      { above: 7, level: 'high', text: '≥8 — high risk' },
      { above: 5, level: 'warn', text: '6–7 — intermediate risk' },
      { from: -Infinity, level: 'ok', text: '≤5 — low risk (1-year mortality teaching band)' },
    ]);
    return {
      primary: { label: 'REVEAL Lite 2', value: String(score), unit: '' },
      level,
      lines: [line('Component sum', String(components)), line('Correction', '+6'), line('Cue', text)],
      interpret:
        'The points of six variables (functional class, systolic pressure, heart rate, 6-minute walk distance, BNP or NT-proBNP, renal function) are summed and 6 is added: ≤5 low, 6–7 intermediate, ≥8 high risk. Pair it with the full REVEAL 2.0 or the ESC/ERS multiparameter assessment when invasive data exist. Not a sole order to escalate therapy.',
    };
  },
  note: `REVEAL Lite 2 (Benza), the published noninvasive risk score of pulmonary arterial hypertension. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/** Returns the advice for one cause of a pulmonary hypertensive crisis. The first row also gives the headline. */
function crisisCare(first: TopicRow, ...others: readonly TopicRow[]) {
  // The headline is the text of the first row up to its first full-width bracket, comma or
  // semicolon. "首选去甲肾上腺素（升高…" becomes "首选去甲肾上腺素". A first row without these marks would appear in
  // full, so its opening words must make sense alone.
  return {
    headline: first[1].replace(/[（，；].*/, ''),
    level: 'high',
    rows: [
      first,
      ...others,
      [
        '总原则',
        '维持恰当的右室前负荷（不过多、不过少）；降低 PVR 以减轻右室后负荷；支持右室收缩；维持体循环灌注压（SVR>PVR）以防右室缺血；切勿中断原有的 PAH 靶向药物，已中断者尽快恢复',
      ],
      [
        '极危重',
        '药物难治者考虑 VA-ECMO 作为桥接或转运；重度肺动脉高压者骤停后复苏多难成功，预后极差，应预先讨论治疗目标',
      ],
      ['依据', 'Am J Respir Crit Care Med 2011 综述；肺动脉高压重症管理综述'],
    ],
  } as const;
}

/**
 * Each topic spreads the result of crisisCare next to its code and label. The order of the
 * arguments matters: the first row becomes the headline, and the shared principles come after the
 * topic's own rows.
 */
const phCrisis = topicCard({
  key: 'ph_crisis',
  name: '肺动脉高压危象/急性右心衰',
  short: '肺高压危象',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '肺动脉高压危象与急性右心衰的 ICU 处理：优化右室前后负荷、维持灌注、降低 PVR。',
  ask: ['problem', '主要问题'],
  missing: '请选择主要问题',
  primary: '肺高压危象处理',
  topics: [
    {
      code: 'hypotension',
      label: '低血压/右心衰低心排',
      ...crisisCare(
        [
          '升压（维持 SVR>PVR）',
          '首选去甲肾上腺素（升高 PVR 的作用小于去氧肾上腺素）；可辅以小剂量血管加压素（可降低 PVR，勿用大剂量）；避免去氧肾上腺素（升高 PVR）；多巴胺慎用（死亡率较高）',
        ],
        [
          '正性肌力',
          '小剂量多巴酚丁胺（≤5 μg/kg/min；降低 PVR，可致心动过速与低血压，需配合升压药）或米力农（PDE-3 抑制剂，扩张肺血管但降低体循环血压，需配合升压药）；可考虑左西孟旦',
        ],
        [
          '降肺血管阻力',
          '吸入 NO，或吸入依前列醇/伊洛前列素（有选择性，不致体循环低血压）；未经治疗的重度 PAH 首选静脉依前列醇，由肺动脉高压团队在监护下使用；左心衰竭者用这些药可诱发肺水肿',
        ],
        ['容量', '仔细评估前负荷，容量过负荷会加重右室衰竭；勿盲目大量补液；必要时利尿以减轻右室容量负荷', 'ban'],
      ),
    },
    {
      code: 'hypoxia',
      label: '低氧/高碳酸（PVR 升高诱因）',
      ...crisisCare(
        ['纠正诱因', '避免低氧、高碳酸血症与酸中毒（均升高 PVR）；高流量给氧维持 SpO₂>90%；纠正酸中毒'],
        ['通气', '保护性小潮气量；避免过高的 PEEP（增加右室后负荷）；改善氧合可缓解低氧性肺血管收缩'],
      ),
    },
    {
      code: 'arrhythmia',
      label: '快速性心律失常',
      ...crisisCare(
        [
          '节律',
          '积极恢复窦律，血流动力学不稳者立即（同步）电复律；此类患者依赖房室同步，对快速性心律失常耐受差（充盈缩短、心排下降）',
        ],
        ['维持', '纠正电解质；避免负性肌力作用强的控制心率药物；维持灌注', 'ban'],
      ),
    },
    {
      code: 'intubation',
      label: '需插管/围插管期',
      ...crisisCare(
        [
          '围插管',
          '插管前先用去甲肾上腺素维持 SVR，备好升压药与正性肌力药；插管可使右室前负荷骤降、后负荷骤升，引起突发且难以逆转的低血压',
        ],
        ['用药', '勿推注去氧肾上腺素；备好吸入 NO 或依前列醇；尽量保留自主呼吸、最少镇静；慎用高 PEEP', 'ban'],
      ),
    },
  ],
  interpret: `三项原则：优化右室前负荷；降低 PVR（吸入 NO/依前列醇）；支持收缩并保持 SVR>PVR（去甲肾上腺素 + 多巴酚丁胺或米力农）。避免低氧、高碳酸血症与酸中毒；插管极其危险；难治者以 VA-ECMO 桥接。${NOTICE_REFERENCE_ONLY}`,
  note: '肺高压危象：维持右室前负荷·降PVR(吸入NO/依前列醇)·去甲肾升压·多巴酚丁胺/米力农;避免低氧高碳酸酸中毒,插管极危险,供执业医师参考。',
});

export const PULMONARY_HYPERTENSION: readonly ClinicalTool[] = [revealLite, phCrisis];
