import { graded, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, pointsOf, sumPoints } from '#/tools/kit/read';
import { bandOf, line, lineIf, worstLevel } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const CLIF_ORGANS = [
  select('liver', 'Liver (bilirubin)', graded(['1 — <6 mg/dL', '2 — 6–<12 mg/dL', '3 — ≥12 mg/dL'], 1)),
  select('kidney', 'Kidney', graded(['1 — Cr <2 mg/dL', '2 — Cr 2–<3.5 mg/dL', '3 — Cr ≥3.5 or RRT'], 1)),
  select('brain', 'Brain (HE grade)', graded(['1 — HE 0', '2 — HE 1–2', '3 — HE 3–4'], 1)),
  select('coag', 'Coagulation (INR)', graded(['1 — INR <2', '2 — INR 2–<2.5', '3 — INR ≥2.5'], 1)),
  select(
    'circ',
    'Circulation',
    graded(['1 — MAP ≥70, no pressors', '2 — MAP <70, no pressors', '3 — on vasopressors'], 1),
  ),
  select(
    'resp',
    'Respiration (PaO₂/FiO₂ or SpO₂/FiO₂)',
    graded(['1 — P/F >300 or S/F >357', '2 — P/F ≤300–>200 or S/F ≤357–>214', '3 — P/F ≤200 or S/F ≤214'], 1),
  ),
];

const clifOf: ClinicalTool = {
  key: 'clif_of',
  name: 'CLIF 器官衰竭评分',
  short: 'CLIF-OF',
  icon: '🫁',
  category: '肝病',
  desc: 'EF-CLIF 六器官：肝、肾、脑、凝血、循环、呼吸各 1–3 分（合计 6–18）；供 CLIF-C ACLF 使用。',
  inputs: CLIF_ORGANS,
  compute(v) {
    if (!allAnswered(CLIF_ORGANS, v)) return { error: 'Select all six CLIF organ scores (1–3).' };

    const failing = CLIF_ORGANS.filter(organ => pointsOf(organ, v) === 3).length;
    // The kidney alone has failed from grade 2 on, and that is ACLF by itself: it must not read as reassuring.
    const kidneyFailsEarly = v.kidney === '2';
    const { level, text } = bandOf(failing, [
      { from: 2, level: 'high', text: '≥2 organs at grade 3 — ACLF organ-failure burden high' },
      { from: 1, level: 'warn', text: '1 organ grade 3 — assess ACLF definition / CLIF-C ACLF' },
      { from: -Infinity, level: 'ok', text: 'No grade-3 organ failure on this entry' },
    ]);
    return {
      primary: { label: 'CLIF-OF sum', value: String(sumPoints(CLIF_ORGANS, v)), unit: '/18' },
      level: worstLevel(level, kidneyFailsEarly ? 'warn' : 'ok'),
      lines: [
        line('Grade-3 organs', String(failing)),
        line('Cue', text),
        ...lineIf(kidneyFailsEarly, 'Kidney', 'Cr ≥2 mg/dL already counts as kidney failure — assess ACLF definition'),
      ],
      interpret:
        'Liver, kidney, brain, coagulation, circulation and respiration are each graded 1–3 after EF-CLIF. The sum ranges from 6 to 18 and enters CLIF-C ACLF when the ACLF criteria are met. Confirm local unit conversions of bilirubin and creatinine. Not on its own a transplant-listing decision; use it with the CLIF-C ACLF and CLIF-C AD tools.',
    };
  },
  note: `EF-CLIF organ failure grades for ACLF. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ACUTE_ON_CHRONIC_FAILURE: readonly ClinicalTool[] = [clifOf];
