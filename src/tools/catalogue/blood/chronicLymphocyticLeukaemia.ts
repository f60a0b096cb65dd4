/*
 * Stages chronic lymphocytic leukaemia by the Binet and Rai systems from selected answers. Both
 * tools first demand a complete set of answers, then let the most serious finding decide, and
 * finally take level and wording from a constant table. The field lists serve both as the form and
 * as the list of required answers, so a field added to one of them becomes mandatory without
 * further change.
 */
import { ENGLISH_NO_YES, items, numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, isYes, leadingInteger } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Keyed by the stage letter that `compute` derives, so a new stage needs an entry here. `as const`
 * keeps the levels as literal types instead of widening them to `string`.
 */
const BINET_STAGES = {
  A: {
    level: 'ok',
    cue: 'Stage A — <3 areas, preserved Hb/Plt',
    interpret:
      'Binet A is fewer than 3 involved areas with Hb ≥10 g/dL and platelets ≥100 ×10⁹/L. Asymptomatic patients are often observed expectantly. Not on its own a watch-and-wait mandate.',
  },
  B: {
    level: 'warn',
    cue: 'Stage B — ≥3 areas, preserved Hb/Plt',
    interpret:
      'Binet B is 3 or more involved areas with preserved Hb and platelets. Therapy decisions follow the IWCLL active-disease criteria and molecular risk, not the stage letter alone.',
  },
  C: {
    level: 'high',
    cue: 'Stage C — anemia and/or thrombocytopenia',
    interpret:
      'Binet C is Hb <10 g/dL and/or platelets <100 ×10⁹/L, whatever the number of involved areas. The five areas are the cervical, axillary and inguinal nodes, the spleen and the liver (nodes ≥1 cm, or palpable organomegaly). Not on its own an order to start treatment: integrate the IWCLL indications and genetics.',
  },
} as const;

/**
 * The values `ok` and `low` are compared literally in `compute`; renaming `low` here alone would
 * make the cytopenia check miss it.
 */
const BINET_FINDINGS = [
  select('areas', 'Involved lymphoid areas (of 5)', numberedAnswers(['0', '1', '2', '3', '4', '5'])),
  select('hb', 'Hemoglobin', [
    ['ok', '≥10 g/dL'],
    ['low', '<10 g/dL'],
  ]),
  select('plt', 'Platelets', [
    ['ok', '≥100 ×10⁹/L'],
    ['low', '<100 ×10⁹/L'],
  ]),
];

const binet: ClinicalTool = {
  key: 'binet',
  name: 'Binet 分期（慢性淋巴细胞白血病）',
  short: 'Binet',
  icon: '🩸',
  category: '血液',
  desc: 'CLL Binet A/B/C：累及淋巴区域数 + 贫血/血小板减少。',
  inputs: BINET_FINDINGS,
  compute(v) {
    // Completeness comes first even when one answer would settle the stage: a low haemoglobin
    // means C, yet without a platelet answer the form is still refused.
    if (!allAnswered(BINET_FINDINGS, v)) return { error: 'Select involved areas, hemoglobin band, and platelet band.' };

    const areas = leadingInteger(v.areas);
    // One low value is enough, and the number of areas then no longer matters.
    const hasCytopenia = v.hb === 'low' || v.plt === 'low';
    // Two areas give A and three give B, provided that both blood values are preserved.
    const stageWithoutCytopenia = areas < 3 ? 'A' : 'B';
    const stage = hasCytopenia ? 'C' : stageWithoutCytopenia;
    const { level, cue, interpret } = BINET_STAGES[stage];
    return {
      primary: { label: 'Binet', value: stage, unit: '' },
      level,
      lines: [...lineIf(!hasCytopenia, 'Areas', String(areas)), line('Cue', cue)],
      interpret,
    };
  },
  note: `Binet CLL clinical staging. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

/** Highest stage first: the first finding that the patient has decides the stage. */
const RAI_STAGES = [
  { finding: 'tcp', stage: 'IV', level: 'high', cue: 'Thrombocytopenia — Rai IV (high-risk classic grouping)' },
  { finding: 'anemia', stage: 'III', level: 'high', cue: 'Anemia — Rai III (high-risk classic grouping)' },
  { finding: 'organo', stage: 'II', level: 'warn', cue: 'Hepato/splenomegaly — Rai II (intermediate)' },
  { finding: 'nodes', stage: 'I', level: 'warn', cue: 'Lymphadenopathy — Rai I (intermediate)' },
] as const;

/**
 * Kept outside the ordered list because it stands for the absence of all four findings and has no
 * answer of its own to test.
 */
const RAI_ZERO = { stage: '0', level: 'ok', cue: 'Lymphocytosis only — Rai 0 (low-risk classic grouping)' } as const;

/**
 * The keys must match the `finding` names in `RAI_STAGES`, since those names are used to look up
 * the answers.
 */
const RAI_FINDINGS = items(ENGLISH_NO_YES, {
  nodes: 'Lymphadenopathy',
  organo: 'Spleen and/or liver enlargement',
  anemia: 'Anemia (Hb <11 g/dL)',
  tcp: 'Thrombocytopenia (Plt <100 ×10⁹/L)',
});

const rai: ClinicalTool = {
  key: 'rai',
  name: 'Rai 分期（慢性淋巴细胞白血病）',
  short: 'Rai',
  icon: '🩸',
  category: '血液',
  desc: '经典 Rai 0–IV：淋巴细胞增多、淋巴结、脏器肿大、贫血与血小板减少。',
  inputs: RAI_FINDINGS,
  compute(v) {
    if (!allAnswered(RAI_FINDINGS, v)) return { error: 'Select nodes, organomegaly, anemia, and thrombocytopenia.' };

    // `find` stops at the first yes, so lymph nodes plus an enlarged organ give II, and
    // thrombocytopenia alone gives IV. With no yes it returns undefined and stage 0 steps in.
    const { stage, level, cue } = RAI_STAGES.find(({ finding }) => isYes(v[finding])) ?? RAI_ZERO;
    return {
      primary: { label: 'Rai', value: stage, unit: '' },
      level,
      lines: [line('Cue', cue)],
      interpret:
        'The modified risk bands are 0 low, I–II intermediate and III–IV high. The stage assumes CLL with peripheral lymphocytosis; anaemia and thrombocytopenia count only when caused by CLL, after other causes are excluded. Not on its own an order to start therapy: the IWCLL criteria and the TP53/IGHV risk apply.',
    };
  },
  note: `Rai CLL clinical staging. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const CHRONIC_LYMPHOCYTIC_LEUKAEMIA: readonly ClinicalTool[] = [binet, rai];
