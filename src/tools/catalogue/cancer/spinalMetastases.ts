import { numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionLine, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const sins = pointScore({
  key: 'sins',
  name: 'SINS（肿瘤脊柱不稳评分）',
  short: 'SINS',
  icon: '🦴',
  category: '肿瘤',
  desc: '六项肿瘤脊柱稳定性评分（0–18）：稳定 / 不确定 / 不稳。',
  inputs: [
    select(
      'loc',
      'Location',
      numberedAnswers([
        '0 — rigid (S2–S5)',
        '1 — semi-rigid (T3–T10)',
        '2 — mobile spine (C3–C6, L2–L4)',
        '3 — junctional (O–C2, C7–T2, T11–L1, L5–S1)',
      ]),
    ),
    select('pain', 'Pain', [
      ['0', '0 — pain-free lesion'],
      ['1', '1 — occasional / nonmechanical'],
      ['3', '3 — mechanical / yes'],
    ]),
    select('bone', 'Bone lesion', numberedAnswers(['0 — blastic', '1 — mixed', '2 — lytic'])),
    select('align', 'Radiographic spinal alignment', [
      ['0', '0 — normal'],
      ['2', '2 — kyphosis / scoliosis'],
      ['4', '4 — subluxation / translation'],
    ]),
    select(
      'collapse',
      'Vertebral body collapse',
      numberedAnswers([
        '0 — none',
        '1 — no collapse with >50% body involved',
        '2 — <50% collapse',
        '3 — ≥50% collapse',
      ]),
    ),
    select('pl', 'Posterolateral involvement', [
      ['0', '0 — none'],
      ['1', '1 — unilateral'],
      ['3', '3 — bilateral'],
    ]),
  ],
  missing: 'Select all six SINS components.',
  primary: 'SINS',
  value: String,
  unit: '/18',
  bands: [
    { above: 12, level: 'high', text: '13–18 — unstable' },
    { above: 6, level: 'warn', text: '7–12 — indeterminate (possible impending)' },
    { from: -Infinity, level: 'ok', text: '0–6 — stable' },
  ],
  lines: (_, { text }) => [
    line('Cue', text),
    cautionLine('肢体无力、感觉平面或大小便障碍者疑脊髓压迫：24 小时内查全脊柱 MRI'),
  ],
  interpret:
    'SINS adds location, pain, bone quality, alignment, collapse and posterolateral involvement (0–18): 0–6 stable, 7–12 indeterminate, 13–18 unstable. A surgical consultation is usual for indeterminate or unstable scores with correlating symptoms. Not on its own a booking of the operating room.',
  note: `SINS neoplastic spinal instability score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const SPINAL_METASTASES: readonly ClinicalTool[] = [sins];
