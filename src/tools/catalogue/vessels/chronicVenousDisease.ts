/*
 * Defines one form card that grades chronic venous disease by its CEAP clinical class. The number
 * of the chosen class serves as the score: it selects the band and the caution, and is joined to
 * the symptom flag to make the displayed code.
 */
import { numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * The place of an answer in the list gives its number, so C0 has to stay first: the fifth answer
 * is class 4, the lowest one in the 'high' band.
 */
const ceap = pointScore({
  key: 'ceap',
  name: 'CEAP 临床分级（C0–C6）慢性静脉病',
  short: 'CEAP-C',
  icon: '🦵',
  category: '外科',
  desc: '慢性静脉病 CEAP 临床（C）分级：从无可见病变到活动性溃疡。',
  inputs: [
    select(
      'cclass',
      'Clinical class',
      numberedAnswers([
        'C0 — no visible/palpable signs',
        'C1 — telangiectasias / reticular veins',
        'C2 — varicose veins',
        'C3 — edema',
        'C4 — skin changes (pigmentation/eczema/lipodermatosclerosis)',
        'C5 — healed venous ulcer',
        'C6 — active venous ulcer',
      ]),
    ),
    select('symptomatic', 'Symptomatic (pain, tightness, ache, heaviness)', [
      ['a', 'Asymptomatic (a)'],
      ['s', 'Symptomatic (s)'],
    ]),
  ],
  missing: 'Select CEAP C-class and symptom flag.',
  primary: 'CEAP',
  // The flag is a letter and so comes from the answers, not from the score: class 3 with a reads
  // C3a.
  value: (clinicalClass, _, v) => `C${clinicalClass}${v.symptomatic}`,
  bands: [
    { from: 4, level: 'high', text: 'Skin change/ulcer — venous workup + wound pathway' },
    { from: 2, level: 'warn', text: 'Varicose/edema — consider duplex + compression' },
    { from: -Infinity, level: 'ok', text: 'Mild cosmetic/early disease band' },
  ],
  // Starts at C2, the same bound as the band whose text suggests compression.
  cautions: clinicalClass => [{ when: clinicalClass >= 2, text: '加压前排除下肢严重缺血（踝肱指数 <0.6）' }],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'The clinical class runs from C0 (no visible signs) to C6 (active ulcer) and is flagged s (symptomatic) or a (asymptomatic). The etiology, anatomy and pathophysiology parts of the full classification are not collected here. For C4–C6, duplex reflux mapping and compression or ulcer care are recommended. Do not book an ablation on the class alone.',
  note: `CEAP clinical classification (chronic venous disease). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const CHRONIC_VENOUS_DISEASE: readonly ClinicalTool[] = [ceap];
