/*
 * Builds the weighted CTS-6 card for carpal tunnel syndrome and exports it as a one-entry tool
 * list. Six yes/no inputs carry their own weights, pointScore adds up those of the yes answers,
 * and the total selects a band whose text becomes the cue line. Two of the weights end in a half,
 * so totals are not limited to whole numbers.
 */
import { englishYesAdds, items, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The upper two bands use `above`, which excludes the limit itself: 3.5 + 4 + 4.5 = 12 stays at
 * warn, while 3.5 + 4 + 5 = 12.5 is high.
 */
const cts6 = pointScore({
  key: 'cts6',
  name: 'CTS-6（腕管综合征诊断评分）',
  short: 'CTS-6',
  icon: '✋',
  category: '外科',
  desc: 'Graham CTS-6 加权病史/体检评分（满分 26），提示腕管综合征诊断概率。',
  inputs: [
    select('numb', 'Numbness mainly in median territory (3.5)', englishYesAdds(3.5)),
    select('night', 'Nocturnal numbness (4)', englishYesAdds(4)),
    ...items(englishYesAdds(5), {
      thenar: 'Thenar atrophy or weakness (5)',
      phalen: 'Positive Phalen test (5)',
    }),
    select('2pd', '不能分辨相距 5 mm 的两点（两点辨别觉 >5 mm）（4.5）', englishYesAdds(4.5)),
    select('tinel', 'Positive Tinel sign (4)', englishYesAdds(4)),
  ],
  missing: 'Select all six CTS-6 items.',
  primary: 'CTS-6',
  // One decimal keeps half points visible and shows a whole total as 5.0.
  value: score => fixed(score, 1),
  unit: '/26',
  bands: [
    { above: 12, level: 'high', text: '>12 — ~80% probability cue for CTS in derivation teaching' },
    { above: 5, level: 'warn', text: '>5 — ~25% probability cue; consider further testing' },
    { from: -Infinity, level: 'ok', text: '≤5 — lower probability cue' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Weights: median-territory numbness 3.5, nocturnal numbness 4, thenar atrophy or weakness 5, Phalen test 5, loss of 2-point discrimination 4.5, Tinel sign 4 (maximum 26). Published thresholds: >5 about 25% and >12 about 80% probability of carpal tunnel syndrome. The score supports the clinical diagnosis; electrodiagnostic testing is still used selectively. The score alone does not book surgery.',
  note: `CTS-6 (Graham) carpal tunnel diagnostic score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const CARPAL_TUNNEL: readonly ClinicalTool[] = [cts6];
