/*
 * Defines two scores for acute worsening of COPD and exports them as one list. The Ottawa score is
 * declared as data for `pointScore`: the answers add up to a total, the total picks a band, and
 * the same total indexes a risk table. BAP-65 has its own `compute`, because its class doesn't
 * follow from its total: three of the items set the class, and age only splits the lowest one.
 */
import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, isYes, sumPoints } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/** The risk of a serious outcome in per cent, for each score from 0 to 9. */
const OTTAWA_RISKS = [2.2, 4, 7.2, 12.5, 20.9, 32.9, 47.5, 62.6, 75.6, 85.2];
/**
 * Used for each total from 10 to 16, where the table above has no entry.
 */
const OTTAWA_RISK_FROM_TEN = 91.4;

/**
 * Five items of 1 point, four of 2 and one of 3 give the maximum of 16. A changed weight also
 * affects the unit text and the position read in the risk table.
 */
const ottawaCopd = pointScore({
  key: 'ottawa_copd',
  name: '渥太华 COPD 风险量表（OCRS）',
  short: 'Ottawa COPD',
  icon: '🫁',
  group: '呼吸',
  desc: '估计 COPD 急性加重急诊就诊后短期严重结局的风险，辅助决定去留。',
  inputs: [
    ...items(scoredAnswers('否 (0)', '是 (1)'), { cabg: 'History of CABG', pvd: 'History of intervention for PVD' }),
    ...items(scoredAnswers('否 (0)', '是 (2)'), {
      intub: 'History of intubation for respiratory distress',
      hr110: 'HR on ED arrival ≥ 110 / min',
      ecg: 'ECG acute ischemic changes',
    }),
    select('cxr', 'Chest x-ray pulmonary congestion', scoredAnswers('否 (0)', '是 (1)')),
    select('hb', 'Hemoglobin < 100 g/L', scoredAnswers('否 (0)', '是 (3)')),
    ...items(scoredAnswers('否 (0)', '是 (1)'), { urea: 'Urea ≥ 12 mmol/L', co2: 'Serum CO₂ ≥ 35 mmol/L' }),
    select('reassess', 'After ED Rx: SaO₂ <90% on room air/usual O₂ OR HR ≥120', scoredAnswers('否 (0)', '是 (2)')),
  ],
  missing: '请完成全部渥太华 COPD 项目。',
  primary: 'OCRS',
  value: String,
  unit: '/16',
  bands: [
    { from: 5, level: 'high', text: 'Very high' },
    { from: 3, level: 'warn', text: 'High' },
    { from: 1, level: 'info', text: 'Medium' },
    { from: -Infinity, level: 'ok', text: 'Low' },
  ],
  // The score is the index into the table: 9 gives 85.2, while 10 is past the end, so `??` falls
  // back to 91.4.
  lines: (score, { text }) => [
    line('Category', text),
    line(
      'Approx. serious-outcome risk',
      `~${OTTAWA_RISKS[score] ?? OTTAWA_RISK_FROM_TEN}% (validation table; scores >10 rare)`,
    ),
  ],
  interpret:
    '渥太华 COPD 风险量表（Stiell）共 10 项，总分 0–16。短期严重结局风险：0 分低，1–2 分中，3–4 分高，≥5 分极高。用于辅助而非取代去留判断与本院收治标准。',
  note: `Stiell IG 等，CMAJ 2018（验证研究）。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * The form, the completeness check and the total share this list. The class doesn't: it reads its
 * items by name, so a new item here would change the total but not the class.
 */
const BAP65_INPUTS = items(scoredAnswers('否 (0)', '是 (1)'), {
  bun: 'BUN ≥ 25 mg/dL (urea ≥ 8.9 mmol/L)',
  ams: 'Altered mental status',
  pulse: 'Pulse ≥ 109 bpm',
  age65: 'Age ≥ 65 years',
});

function bap65Class(riskFactors: number, isAged65OrMore: boolean): Band {
  return bandOf(riskFactors, [
    { from: 3, level: 'high', text: 'Class V' },
    { from: 2, level: 'high', text: 'Class IV' },
    { from: 1, level: 'warn', text: 'Class III' },
    isAged65OrMore ? { from: 0, level: 'info', text: 'Class II' } : { from: 0, level: 'ok', text: 'Class I' },
  ]);
}

const bap65: ClinicalTool = {
  key: 'bap65',
  name: 'BAP-65 COPD 急性加重风险',
  short: 'BAP-65',
  icon: '😮‍💨',
  group: '重症医学科',
  desc: 'AECOPD 院内死亡与机械通气风险 BAP-65（0–4，I–V 级）。',
  inputs: BAP65_INPUTS,
  compute(v) {
    if (!allAnswered(BAP65_INPUTS, v)) return { error: '请完成全部 BAP-65 项目。' };

    // Equal totals can have different classes. Altered mental status with age 65 or more totals 2
    // but is Class III, while altered mental status with high BUN also totals 2 and is Class IV.
    const { level, text } = bap65Class(countYes(v.bun, v.ams, v.pulse), isYes(v.age65));

    return {
      primary: { label: 'BAP-65', value: String(sumPoints(BAP65_INPUTS, v)), unit: '/4' },
      level,
      lines: [
        line('Class', text),
        line('Map', 'BUN、意识、脉搏三项：0 项→I（≥65 岁→II） · 1 项→III · 2 项→IV · 3 项→V'),
      ],
      interpret:
        'BAP-65（Chest 2009）：在 COPD 急性加重队列中，级别越高，死亡率与机械通气风险越高。可与 DECAF、CURB-65 互补；不能代替血气分析、呼吸做功评估及本院无创通气与 ICU 路径。',
    };
  },
  note: `Chest 2009 (BAP-65). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const COPD_EXACERBATION_RISK: readonly ClinicalTool[] = [ottawaCopd, bap65];
