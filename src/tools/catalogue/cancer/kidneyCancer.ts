import { englishYesAdds, items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, isYes, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NEPHROMETRY_ITEMS = [
  select('r', 'Radius (maximal diameter)', scoredAnswers('≤4 cm (1)', '>4 and <7 cm (2)', '≥7 cm (3)')),
  select(
    'e',
    'Exophytic / endophytic',
    scoredAnswers('≥50% exophytic (1)', '<50% exophytic (2)', 'Entirely endophytic (3)'),
  ),
  select('n', 'Nearness to collecting system / sinus', scoredAnswers('≥7 mm (1)', '>4 and <7 mm (2)', '≤4 mm (3)')),
  select('a', 'Anterior / posterior descriptor', [
    ['a', 'a — anterior'],
    ['p', 'p — posterior'],
    ['x', 'x — not assigned'],
  ]),
  select(
    'l',
    'Location relative to polar lines',
    scoredAnswers(
      'Entirely above/below polar line (1)',
      'Crosses polar line (2)',
      '>50% across polar / crosses midline / between poles (3)',
    ),
  ),
  select('h', 'Hilar touching main artery/vein', numberedAnswers(['No', 'Yes (append h)'])),
];

const renalNephrometry: ClinicalTool = {
  key: 'renal_nephrometry',
  name: 'R.E.N.A.L. 肾肿瘤测分',
  short: 'RENAL',
  icon: '🫘',
  category: '肿瘤',
  desc: 'Kutikov RENAL 肾肿瘤复杂度：半径、外生/内生、邻近集合系统、前后描述、极线位置。',
  inputs: NEPHROMETRY_ITEMS,
  compute(v) {
    if (!allAnswered(NEPHROMETRY_ITEMS, v)) return { error: 'Select R, E, N, A, L, and hilar flag.' };

    const sum = num(v.r) + num(v.e) + num(v.n) + num(v.l);
    const { level, text } = bandOf(sum, [
      { above: 9, level: 'high', text: '10–12 — high complexity' },
      { above: 6, level: 'warn', text: '7–9 — moderate complexity' },
      { from: -Infinity, level: 'ok', text: '4–6 — low complexity' },
    ]);
    return {
      primary: { label: 'RENAL', value: `${sum}${v.a}${isYes(v.h) ? 'h' : ''}`, unit: '' },
      level,
      lines: [line('Numeric sum (R+E+N+L)', String(sum)), line('Cue', text)],
      interpret:
        'Each component scores 1, 2 or 3: R by diameter (≤4, >4 and <7, ≥7 cm); E by growth (≥50% exophytic, <50%, entirely endophytic); N by distance from the sinus (≥7, >4 and <7, ≤4 mm); L by position relative to the polar lines. A is an a/p/x descriptor without points, and h an optional suffix for a mass touching the main renal artery or vein. The bands 4–6, 7–9 and 10–12 guide the discussion of nephron-sparing surgery but do not alone decide between radical and partial nephrectomy.',
    };
  },
  note: `R.E.N.A.L. nephrometry (Kutikov). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const imdc = pointScore({
  key: 'imdc',
  name: 'IMDC（Heng）转移性肾癌风险',
  short: 'IMDC',
  icon: '🧬',
  category: '肿瘤',
  desc: '转移性透明细胞肾癌全身治疗前的 IMDC/Heng 六因素风险分层。',
  inputs: [
    select('kps', 'Karnofsky performance status <80%', scoredAnswers(['0', 'No (KPS ≥80)'], 'Yes (KPS <80) (+1)')),
    ...items(englishYesAdds(1), {
      dx1y: 'Time from diagnosis to systemic therapy <1 year',
      anemia: 'Hemoglobin < lower limit of normal',
      calcium: 'Corrected calcium > upper limit of normal',
      neut: 'Neutrophils > upper limit of normal',
      plt: 'Platelets > upper limit of normal',
    }),
  ],
  missing: 'Answer all six IMDC factors.',
  primary: 'IMDC factors',
  value: String,
  unit: '/6',
  bands: [
    { from: 3, level: 'high', text: 'Poor (≥3 factors)' },
    { from: 1, level: 'warn', text: 'Intermediate (1–2 factors)' },
    { from: -Infinity, level: 'ok', text: 'Favorable (0 factors)' },
  ],
  lines: (_, { text }) => [line('Risk group', text)],
  interpret:
    'One point each for KPS <80%, under 1 year from diagnosis to treatment, haemoglobin below the lower limit of normal, and corrected calcium, neutrophils and platelets above the upper limit: favourable 0, intermediate 1–2, poor ≥3. The model guides prognosis counselling and the discussion of regimen intensity in metastatic renal cell carcinoma, not by itself the choice of drug. The limits of normal are those of the local assay.',
  note: `IMDC (Heng) metastatic RCC risk model. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const KIDNEY_CANCER: readonly ClinicalTool[] = [renalNephrometry, imdc];
