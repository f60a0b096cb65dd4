/*
 * Classifies suspected acute rheumatic fever by the Jones criteria. `compute` first insists on a
 * full set of answers, then counts major and minor findings and passes the counts to `verdictKey`,
 * which picks an entry of `VERDICTS` for the headline and level. `metCombination` decides whether
 * the counts suffice, and serves both that choice and the pathway line. A last step adds a caution
 * for carditis when the verdict alone would look harmless.
 */
import { items, NO_YES, numberedAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, countYes, isYes } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

/**
 * The same list draws the form and drives the check for completeness, so a question added here
 * becomes mandatory. The population setting doesn't change the counting: the user applies the
 * thresholds in the labels, and `compute` only repeats the setting in a line.
 */
const JONES_INPUTS = [
  select('prev', 'ARF prevalence setting', [
    ['low', 'Low-risk population'],
    ['mod', 'Moderate / high-risk population'],
  ]),
  select(
    'strep',
    'Evidence of preceding group A strep (culture / rapid Ag / rising ASO-antiDNaseB)',
    numberedAnswers(['No / pending', '是']),
  ),
  ...items(NO_YES, {
    carditis: 'Major: Carditis (clinical and/or subclinical echo)',
    arthritis: 'Major: Arthritis (poly in low-risk; mono/poly/polyarthralgia allowable in mod/high)',
    chorea: 'Major: Sydenham chorea',
    em: 'Major: Erythema marginatum',
    nodules: 'Major: Subcutaneous nodules',
    fever: 'Minor: Fever (≥38.5 °C low-risk / ≥38.0 °C mod-high)',
  }),
  select(
    'arthralgia',
    'Minor: Arthralgia (poly low-risk; mono mod-high) — only if arthritis major absent',
    numberedAnswers(['No / N/A', '是']),
  ),
  select('esr_crp', 'Minor: Elevated ESR/CRP (ESR≥60 low-risk or ≥30 mod-high; and/or CRP≥3.0 mg/dL)', NO_YES),
  select(
    'pr',
    'Minor: Prolonged PR (after accounting for age; only if carditis major absent)',
    numberedAnswers(['No / N/A', '是']),
  ),
];

/**
 * Returns the text for the pathway line, or undefined if the counts don't suffice. One major with
 * one minor gives undefined.
 */
function metCombination(majors: number, minors: number): string | undefined {
  if (majors >= 2) return '≥2 major';
  return majors === 1 && minors >= 2 ? '1 major + ≥2 minor' : undefined;
}

/**
 * `as const` keeps the levels as literal types and lets `keyof typeof` restrict `verdictKey` to
 * these names.
 */
const VERDICTS = {
  met: { value: 'Criteria met (with strep evidence)', level: 'warn' },
  unproven: { value: 'Manifestations met — need strep evidence', level: 'info' },
  chorea: { value: '舞蹈病：排除其他病因后可推定风湿热，无需链球菌证据；应查超声心动图', level: 'warn' },
  recurrenceOnly: { value: '初发不符合；仅在既往风湿热/风湿性心脏病且有链球菌证据时符合复发标准', level: 'warn' },
  unmet: { value: 'Criteria not met', level: 'ok' },
} as const;

/**
 * The order of the checks decides overlapping cases. Chorea with carditis is `met` if there is
 * strep evidence, but without it the chorea verdict wins over `unproven`.
 */
function verdictKey(majors: number, minors: number, v: ToolValues): keyof typeof VERDICTS {
  const hasManifestations = metCombination(majors, minors) !== undefined;
  if (hasManifestations && isYes(v.strep)) return 'met';
  // Chorea needs no proof of a streptococcal infection, because chorea begins months after the infection.
  if (isYes(v.chorea)) return 'chorea';
  if (hasManifestations) return 'unproven';
  // Three minors without a major don't fit a first episode but may fit a recurrence. One major
  // with one minor falls through to `unmet`.
  return majors === 0 && minors >= 3 ? 'recurrenceOnly' : 'unmet';
}

const jones: ClinicalTool = {
  key: 'jones',
  name: 'Jones 标准（急性风湿热，2015）',
  short: 'Jones ARF',
  icon: '❤️',
  group: '循环',
  desc: '2015 AHA Jones 标准：按流行分层的主要/次要表现 + 链球菌证据。',
  inputs: JONES_INPUTS,
  compute(v) {
    // An unanswered question must not pass for a "no", because that would lower the counts without
    // notice.
    if (!allAnswered(JONES_INPUTS, v)) return { error: '请完成全部 Jones 项目。' };

    const majors = countYes(v.carditis, v.arthritis, v.chorea, v.em, v.nodules);
    // If the joints or the heart are a major criterion, they don't also count as a minor one.
    const minors = countYes(
      v.fever,
      v.esr_crp,
      isYes(v.arthritis) ? undefined : v.arthralgia,
      isYes(v.carditis) ? undefined : v.pr,
    );
    const hasStrepEvidence = isYes(v.strep);
    // This affects just the wording of the strep line. Chorea with carditis and no strep evidence
    // still gets the chorea verdict, but the strep line then reads 否.
    const isIsolatedChorea = isYes(v.chorea) && majors === 1 && minors === 0;
    const { value, level } = VERDICTS[verdictKey(majors, minors, v)];

    const result: CalcSuccess = {
      primary: { label: 'Jones 2015', value, unit: '' },
      level,
      lines: [
        line('Majors / minors', `${majors} / ${minors}`),
        line('Pathway', metCombination(majors, minors) ?? '—'),
        line('Setting', v.prev === 'low' ? 'Low-risk' : 'Mod/high-risk'),
        line('Strep evidence', hasStrepEvidence ? '是' : isIsolatedChorea ? 'Often waived for isolated chorea' : '否'),
      ],
      interpret:
        'AHA 2015 年修订的 Jones 标准：初发急性风湿热需 2 项主要表现，或 1 项主要加 2 项次要表现，并有前驱 A 组链球菌感染的证据；舞蹈病与隐匿性心脏炎属例外。本工具辅助分类，不能代替完整的检查评估。',
    };
    // `ok` belongs to the `unmet` verdict alone. Carditis with a single minor finding ends there,
    // and the caution keeps that from reading as an all-clear.
    return withCautions(result, {
      when: isYes(v.carditis) && level === 'ok',
      text: '有心脏炎：未达标准也不能排除风湿热，请心内科评估',
    });
  },
  note: `Circulation 2015 (AHA Jones criteria revision). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const RHEUMATIC_FEVER: readonly ClinicalTool[] = [jones];
