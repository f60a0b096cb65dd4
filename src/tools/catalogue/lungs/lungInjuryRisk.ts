/*
 * Adds up the points of the chosen answers and maps the sum to a level and an advice text. The
 * factor list feeds both the form and the sum, while diabetes stands apart because its point
 * counts only together with sepsis. Shock and fast breathing are then checked on the raw answers,
 * so that a low total does not hide them. The result is built first and the cautions are put on it
 * last.
 */
import { englishYesAdds, items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { isYes, pointsOf, sumPoints } from '#/tools/kit/read';
import { adviceLine, bandOf, cautionsAbove, line, withCautions } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * A select holds one answer, so combined injuries have options of their own: lung contusion with
 * multiple fractures is 1.5 + 1.5 = 3, and a further injury worth 2 makes 5. Emergency surgery is
 * a separate field because it adds to the chosen surgery category. An entry added here appears in
 * the form and in the sum.
 */
const RISK_FACTORS = [
  select('shock', 'Shock', englishYesAdds(2)),
  select('asp', 'Aspiration', englishYesAdds(2)),
  select('sepsis', 'Sepsis', englishYesAdds(1)),
  select('pna', 'Pneumonia', englishYesAdds(1.5)),
  select(
    'surg',
    'High-risk surgery',
    scoredAnswers(
      ['0', 'None'],
      'Orthopedic spine (+1)',
      'Acute abdomen (+2)',
      'Cardiac (+2.5)',
      'Aortic vascular (+3.5)',
    ),
  ),
  select('emerg', 'Emergency surgery (add)', englishYesAdds(1.5)),
  select(
    'trauma',
    'High-risk trauma',
    scoredAnswers(
      ['0', 'None'],
      'TBI / smoke / near-drowning (+2)',
      'Lung contusion / multiple fractures (+1.5)',
      '肺挫伤 + 多发骨折（+3）',
      '一项 2 分伤 + 一项 1.5 分伤（+3.5）',
      '两项 2 分伤（+4）',
      '一项 2 分伤 + 肺挫伤 + 多发骨折（+5）',
    ),
  ),
  ...items(englishYesAdds(1), {
    etoh: 'Alcohol abuse',
    obesity: 'Obesity (BMI >30)',
    alb: 'Hypoalbuminemia',
    chemo: 'Chemotherapy',
  }),
  select('fio2', 'FiO₂ >0.35 (>4 L/min)', englishYesAdds(2)),
  select('rr', 'Tachypnea RR >30', englishYesAdds(1.5)),
  select('spo2', 'SpO₂ <95%', englishYesAdds(1)),
  select('acid', 'Acidosis pH <7.35', englishYesAdds(1.5)),
];

const DIABETES = select(
  'dm_sepsis',
  'Diabetes mellitus (only if sepsis)',
  scoredAnswers(['0', 'No / N/A'], 'Yes (−1)'),
);

const lips: ClinicalTool = {
  key: 'lips',
  name: '肺损伤预测评分（LIPS）',
  short: 'LIPS',
  icon: '🫁',
  category: '重症',
  desc: 'LIPS 易感条件+手术/创伤+危险修饰（Gajic）— 早期 ALI/ARDS 风险分层。',
  inputs: [...RISK_FACTORS, DIABETES],
  compute(v) {
    // Sepsis, pneumonia, obesity and chemotherapy give 1 + 1.5 + 1 + 1 = 4.5, the high band.
    // Diabetes lowers this to 3.5, the ok band; without sepsis its answer changes nothing.
    const score = sumPoints(RISK_FACTORS, v) + (isYes(v.sepsis) ? pointsOf(DIABETES, v) : 0);
    // The ranges overlap, so their order from high to low matters. The middle one is left with a
    // score of exactly 4, because 4.5 already matches the first.
    const { level, text } = bandOf(score, [
      { above: 4, level: 'high', text: 'LIPS >4 — higher ALI/ARDS risk band; consider prevention bundle' },
      { from: 4, level: 'warn', text: 'LIPS =4 — threshold commonly discussed for heightened monitoring' },
      { from: -Infinity, level: 'ok', text: 'LIPS <4 — lower predicted ALI risk (still watch predisposing insults)' },
    ]);

    const result: CalcSuccess = {
      primary: { label: 'LIPS', value: fixed(score, 1), unit: '' },
      level,
      lines: [
        adviceLine('Cue', text),
        line(
          'Note',
          'Select at most one surgery category; injuries add up; emergency surgery adds +1.5 when applicable.',
        ),
      ],
      interpret:
        'LIPS (Gajic et al.) sums predisposing conditions, high-risk surgery or trauma, and factors that modify the risk; diabetes counts only with sepsis. Scores above 4 identify a higher risk of progressing to acute lung injury or ARDS after a predisposing insult, for surveillance and prevention bundles. It is not a stand-alone diagnosis of ARDS; once lung injury is present, the Berlin criteria apply.',
    };
    // These checks compare the answer as text with the points of a yes. If the weight of shock,
    // breathing rate or FiO₂ changes, its check must change too.
    const shock = { when: v.shock === '2', text: '休克：先复苏并查明原因，无论评分高低都须监护' };
    const breathless = {
      when: v.rr === '1.5',
      text: `${v.fio2 === '2' ? '吸氧后仍' : ''}呼吸 >30 次/分：立即评估呼吸支持，无论评分高低都须监护`,
    };
    return withCautions(result, ...cautionsAbove(level, shock, breathless));
  },
  note: `LIPS (Gajic O, et al. AJRCCM 2011) published point weights. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const LUNG_INJURY_RISK: readonly ClinicalTool[] = [lips];
