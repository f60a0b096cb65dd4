/*
 * Turns a chosen Wagner grade from 0 to 5 into a level and a next-step cue. The grade needs no
 * arithmetic: pointScore takes the select's answer as the score, the band for that score supplies
 * the level and text, and the text comes back as the single result line.
 */
import { numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * One band per grade, highest first, so a cue never covers two grades. Grade 3 is already 'high';
 * grade 0 reaches none of the numbered bands and takes the -Infinity one.
 */
const wagnerDfu = pointScore({
  key: 'wagner_dfu',
  name: 'Wagner 分级（糖尿病足溃疡）',
  short: 'Wagner',
  icon: '🦶',
  category: '内分泌',
  desc: '糖尿病足溃疡深度与坏疽范围的 Wagner 0–5 分级。',
  inputs: [
    select(
      'grade',
      'Wagner grade',
      numberedAnswers([
        '0 — intact skin; high-risk foot',
        '1 — superficial ulcer (skin/subcut)',
        '2 — ulcer to tendon/capsule/bone',
        '3 — deep ulcer with abscess/osteomyelitis',
        '4 — localized forefoot/heel gangrene',
        '5 — extensive foot gangrene',
      ]),
    ),
  ],
  missing: 'Select a Wagner grade.',
  primary: 'Wagner',
  value: String,
  unit: '/5',
  bands: [
    { from: 5, level: 'high', text: 'Extensive gangrene — emergent vascular/surgical pathway' },
    { from: 4, level: 'high', text: 'Localized gangrene — vascular + limb-salvage consult' },
    { from: 3, level: 'high', text: 'Abscess/osteo — IV abx pathway + surgical drainage consideration' },
    { from: 2, level: 'warn', text: 'Deep to structure — urgent foot-team review; imaging if infection' },
    { from: 1, level: 'warn', text: 'Superficial ulcer — offload, wound care, probe-to-bone as needed' },
    { from: -Infinity, level: 'ok', text: 'Risk foot — education, offloading footwear, perfusion/neuropathy screen' },
  ],
  // Repeats the matched band's text, so the cue cannot disagree with the level.
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'The grades span from intact skin on a high-risk foot (0) to extensive gangrene (5). Pair the grade with ischaemia (for example WIfI), infection severity, and glycaemic and offloading plans. Do not decide an amputation on the grade alone.',
  note: `Wagner diabetic foot ulcer classification. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const DIABETIC_FOOT: readonly ClinicalTool[] = [wagnerDfu];
