/*
 * Scores neck and thoracolumbar spine injuries from chosen answers, and keeps a low total from
 * hiding damage to the cord. The first score leaves summing and banding to pointScore, while the
 * second adds its points in its own compute and starts from a fixed level. Both then apply a
 * caution that depends on the neurological answer and not on the total. Answer codes begin with
 * their points, so one code feeds the sum, the result rows and the caution.
 */
import { numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, leadingInteger, sumPoints } from '#/tools/kit/read';
import { adviceLine, cautionsAbove, line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Each band starts at its own limit, so 4 forms a band by itself. Morphology 2, DLC 1 and
 * neurology 1 make 4 (warn), and the compression point lifts that to 5 (high).
 */
const slics = pointScore({
  key: 'slics',
  name: 'SLICS（下颈椎损伤分类）',
  short: 'SLICS',
  icon: '🦴',
  category: '急诊',
  desc: 'SLICS：损伤形态 + 椎间盘韧带复合体 + 神经状态；总分 ≥5 倾向手术。',
  inputs: [
    select(
      'morph',
      'Morphology',
      numberedAnswers(['0 — no injury', '1 — compression', '2 — burst', '3 — distraction', '4 — translation/rotation']),
    ),
    select('dlc', 'Disco-ligamentous complex', numberedAnswers(['0 — intact', '1 — indeterminate', '2 — disrupted'])),
    select(
      'neuro',
      'Neurologic status',
      numberedAnswers(['0 — intact', '1 — root injury', '2 — complete cord', '3 — incomplete cord']),
    ),
    select('comp', 'Continuous cord compression with neuro deficit', scoredAnswers('No (0)', 'Yes (+1)')),
  ],
  missing: 'Select morphology, DLC, neurology, and compression modifier.',
  primary: 'SLICS',
  value: String,
  bands: [
    { from: 5, level: 'high', text: '≥5 — operative cue (published threshold)' },
    { from: 4, level: 'warn', text: '4 — surgeon-dependent' },
    { from: -Infinity, level: 'ok', text: '<4 — usually nonoperative cue' },
  ],
  // Codes 2 and 3 both mean a cord injury, so the test is >= 2. With neurology 3 and zeros
  // elsewhere the total is 3, an ok band, yet the result must come out high.
  cautions: (_, { level }, v) =>
    cautionsAbove(level, {
      when: leadingInteger(v.neuro) >= 2 || v.comp === '1',
      level: 'high',
      text: '脊髓损伤：急请脊柱外科评估减压，不按分值保守处理',
    }),
  // Neurology and its modifier share one row, so the three numbers still add up to the total. The
  // cue goes through adviceLine because it must not stand beside a caution that overrules it: the
  // neuro=3 test expects the interpretation right after the Neuro±comp row.
  lines: (_, { text }, v) => [
    line('Morphology', String(leadingInteger(v.morph))),
    line('DLC', String(leadingInteger(v.dlc))),
    line('Neuro±comp', String(leadingInteger(v.neuro) + leadingInteger(v.comp))),
    adviceLine('Cue', text),
  ],
  interpret:
    "SLICS = morphology (0–4) + disco-ligamentous complex (0–2) + neurology (0–3), with an optional +1 for continuous cord compression with a deficit. In published teaching ≥5 favours surgery, ≤3 is usually nonoperative and 4 is individualised. Imaging and the spine service's judgement are required. Not on its own an operative order.",
  note: `SLICS subaxial cervical injury classification. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Options worth the same points need distinct codes, hence the letters: 2 is a nerve root, 2c a
 * complete cord. Only the leading digit counts, so morphology 1, ligaments 0 and 2c make 3.
 */
const TLICS_PARTS = [
  select(
    'morph',
    'Injury morphology',
    scoredAnswers('Compression (+1)', 'Burst (+2)', 'Translation/rotation (+3)', 'Distraction (+4)'),
  ),
  select(
    'plc',
    'Posterior ligamentous complex',
    scoredAnswers('Intact (0)', 'Suspected/indeterminate (+2)', 'Injured (+3)'),
  ),
  select('neuro', 'Neurologic status', [
    ['0', 'Intact (0)'],
    ['2', 'Nerve root (+2)'],
    ['2c', 'Complete cord (+2)'],
    ['3i', 'Incomplete cord (+3)'],
    ['3e', 'Cauda equina (+3)'],
  ]),
];

const tlics: ClinicalTool = {
  key: 'tlics',
  name: 'TLICS（胸腰椎损伤）',
  short: 'TLICS',
  icon: '🦴',
  category: '急诊',
  desc: '损伤形态、后韧带复合体与神经状态三部分计分合计（Vaccaro 等，Spine 2005）。',
  inputs: TLICS_PARTS,
  compute(v) {
    // An incomplete set must stop here, before the sum, or a partial total would look like a real
    // score.
    if (!allAnswered(TLICS_PARTS, v)) return { error: '请选择损伤形态、后韧带复合体与神经状态。' };

    const result: CalcSuccess = {
      primary: { label: 'TLICS', value: String(sumPoints(TLICS_PARTS, v)), unit: '分' },
      level: 'info',
      lines: [
        line('损伤形态', String(leadingInteger(v.morph))),
        line('后韧带复合体', String(leadingInteger(v.plc))),
        line('神经状态', String(leadingInteger(v.neuro))),
      ],
      interpret:
        '损伤形态、后韧带复合体与神经状态三部分分别计分后相加。总分提示可能的治疗方向；最终由脊柱外科医师结合影像与临床表现决定。',
    };
    // Nerve root (2) is left out on purpose of the rule: it earns the same points as 2c but stays
    // at info, while 2c becomes high. A new cord option must be added to this list.
    return withCautions(result, {
      when: ['2c', '3i', '3e'].includes(v.neuro ?? ''),
      level: 'high',
      text: '脊髓或马尾损伤：急请脊柱外科评估减压，不按分值保守处理',
    });
  },
  note: 'TLICS（Vaccaro 等，Spine 2005，脊柱创伤研究组）。',
};

export const SPINAL_INJURY: readonly ClinicalTool[] = [slics, tlics];
