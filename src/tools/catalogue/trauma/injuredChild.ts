/*
 * Scores injured children with three variants of the Pediatric Trauma Score and with the BIG
 * score. In the three variants, six answers are added up, the total picks a band, and
 * vitalCautions then looks at the single answers again, so that a good total cannot hide a failing
 * airway, pressure or consciousness. pressureLine and vitalCautions share isPressureLow, so the
 * blood pressure hint appears either as a line or as a caution. These helpers read the answers by
 * key, so the variants must keep the names airway, sbp and cns. The BIG score uses none of this
 * and is a plain formula.
 */
import { number, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { adviceLine, type Caution, line, lineIf } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/** The answer "50–90 mmHg" may be a normal pressure, because the lowest normal pressure depends on the age. */
const HYPOTENSION = '收缩压低于 70＋2×年龄 mmHg 即为低血压';

/** True if the answer "50–90 mmHg" means a low pressure: above 20 kg it nearly always does. */
const isPressureLow = (v: ToolValues) => v.sbp === '1' && (v.size ?? v.wt) === '2';

/** Returns cautions for failing vital functions, because each one lowers the total by only 3 of 12 points. */
function vitalCautions(v: ToolValues): Caution[] {
  // Counts the middle answers; 50–90 mmHg is included only if isPressureLow confirms it. A single
  // −1 triggers the first caution, while middle answers need two. With wt, airway and cns at 1 and
  // the rest at 2, the total is 9, above the ≤8 limit, but impaired is 2 and the caution applies.
  // With sbp at 1 in place of airway, the total is again 9, yet impaired is 1, because the weight
  // is not above 20 kg.
  const impaired = [v.airway === '1', isPressureLow(v), v.cns === '1'].filter(Boolean).length;
  return [
    {
      when: [v.airway, v.sbp, v.cns].includes('-1') || impaired >= 2,
      text: '气道无法维持、收缩压 <50 mmHg 或昏迷，或气道、血压、意识中两项受损：不论总分，均按重伤处理',
    },
    { when: isPressureLow(v), text: HYPOTENSION },
  ];
}

/** Explains how to judge 50–90 mmHg in a child below 20 kg. */
const pressureLine = (v: ToolValues) => lineIf(v.sbp === '1' && !isPressureLow(v), '血压', HYPOTENSION);

/**
 * The weight input is called size here and wt in the other two variants, which is why
 * isPressureLow accepts either. The limits are given with above, which excludes the number itself,
 * so a total of 0 is already high: three answers at −1 and three at 1 give −3 + 3 = 0.
 */
const pedTraumaScore = pointScore({
  key: 'ped_trauma_score',
  name: '儿童创伤评分（PTS）',
  short: 'PTS',
  icon: '🚨',
  group: '急诊',
  desc: '儿童创伤评分（−6～+12）；≤8 提示更高危/需创伤中心。',
  inputs: [
    select('size', '体型（体重）', scoredAnswers('>20 kg（+2）', '10–20 kg（+1）', '<10 kg（−1）')),
    select('airway', '气道', scoredAnswers('正常（+2）', '可维持（+1）', '无法维持（−1）')),
    select('sbp', '收缩压', scoredAnswers('>90 mmHg（+2）', '50–90 mmHg（+1）', '<50 mmHg（−1）')),
    select('cns', '中枢神经', scoredAnswers('清醒（+2）', '迟钝/意识丧失（+1）', '昏迷（−1）')),
    select('wound', '开放伤口', scoredAnswers('无（+2）', '轻微（+1）', '严重/贯通（−1）')),
    select('skel', '骨骼', scoredAnswers('无（+2）', '闭合骨折（+1）', '开放/多发骨折（−1）')),
  ],
  missing: '请完成全部儿童创伤评分项目。',
  primary: 'PTS',
  value: String,
  unit: '−6 to +12',
  bands: [
    { above: 8, level: 'ok' },
    { above: 0, level: 'warn' },
    { from: -Infinity, level: 'high' },
  ],
  // Needs the answers as well as the total, because the total cannot tell which domain lost the
  // points. With everything else at 2, a coma and an open fracture both leave 9, and only the coma
  // calls for a caution.
  cautions: (_score, _band, v) => vitalCautions(v),
  // The cue is chosen from the total and not from the band, so the 8 here has to stay equal to the
  // limit of the ok band. Cautions do not alter it.
  lines: (score, _, v) => [
    adviceLine(
      'Cue',
      score > 8
        ? '>8 — lower published risk band (still clinical)'
        : '≤8 — historically associated with higher mortality / trauma-center need',
    ),
    ...pressureLine(v),
  ],
  interpret:
    'The Pediatric Trauma Score sums six domains (−1, 1 or 2 each). A total ≤8 is commonly used as a triage cue toward pediatric trauma resources. It complements SIPA and RTS and does not replace the primary survey.',
  note: `Pediatric Trauma Score. ${ONLY_PHYSICIANS}`,
});

const bigScore: ClinicalTool = {
  key: 'big_score',
  name: '儿童创伤 BIG 评分',
  short: 'BIG',
  icon: '🚑',
  group: '儿科',
  desc: '入院 BIG=碱缺失+2.5×INR+(15−GCS)，估计儿童创伤死亡风险。',
  ages: 'children',
  inputs: [
    number('bd', '碱缺失（正值；若 BE −8 则填 8）', { unit: 'mEq/L', placeholder: 'e.g. 6' }),
    number('inr', 'INR', { param: 'inr', placeholder: 'e.g. 1.2' }),
    number('gcs', 'GCS', { param: 'gcs', placeholder: '3–15' }),
  ],
  // A larger result is worse here, the reverse of the trauma scores in this module: a lost GCS
  // point adds 1, and 0.1 of INR adds 0.25. No bands are applied, so the level is info for any
  // valid input.
  compute(v) {
    const baseDeficit = num(v.bd);
    const inr = num(v.inr);
    const gcs = num(v.gcs);
    // Tests for valid input and negates the whole, so that NaN, which fails such comparisons, also
    // ends in the error. The deficit has to be entered as a positive number: −8 is refused,
    // whereas with INR 1.2 and GCS 12 it would give −8 + 3 + 3 = −2.
    if (!(baseDeficit >= 0 && inr > 0 && gcs >= 3 && gcs <= 15))
      return { error: '请输入碱缺失（≥0）、INR（>0）与 GCS（3–15）。' };
    // A deficit of 6, INR 1.2 and GCS 12 give 6 + 3 + 3 = 12, shown as 12.0. A GCS of 15 adds
    // nothing, and the lowest accepted value of 3 adds 12.
    return {
      primary: { label: 'BIG', value: fixed(baseDeficit + 2.5 * inr + (15 - gcs), 1), unit: '' },
      level: 'info',
      lines: [line('公式', 'BD + 2.5×INR + (15 − GCS)')],
      interpret:
        'BIG = 碱缺失 + 2.5×INR + (15 − GCS)。推导队列 707 例、验证队列 1101 例，预测死亡的 AUC 均为 0.89。碱缺失按正值填写。本评分不能作为撤除治疗的依据。',
    };
  },
  note: `pediatric BIG score. ${ONLY_PHYSICIANS}`,
};

/**
 * The codes '2', '1' and '-1' are both the points and the strings that the caution helpers
 * compare, so they cannot be changed for display. The limit given with from is included, so a
 * total of 0 is still warn and −1 is the first high total.
 */
const pts = pointScore({
  key: 'pts',
  name: '儿童创伤评分（PTS）',
  short: 'PTS',
  icon: '🚑',
  category: '急诊',
  desc: '六项儿童创伤评分（各 −1/+1/+2；总分 −6 至 +12）；分越低病死风险越高。',
  inputs: [
    select('wt', 'Weight', [
      ['2', '+2 — >20 kg'],
      ['1', '+1 — 10–20 kg'],
      ['-1', '−1 — <10 kg'],
    ]),
    select('airway', 'Airway', [
      ['2', '+2 — normal'],
      ['1', '+1 — maintainable'],
      ['-1', '−1 — unmaintainable'],
    ]),
    select('sbp', 'Systolic BP', [
      ['2', '+2 — >90 mmHg'],
      ['1', '+1 — 50–90 mmHg'],
      ['-1', '−1 — <50 mmHg'],
    ]),
    select('cns', 'CNS', [
      ['2', '+2 — awake'],
      ['1', '+1 — obtunded / LOC'],
      ['-1', '−1 — coma / unresponsive'],
    ]),
    select('wound', 'Open wounds', [
      ['2', '+2 — none'],
      ['1', '+1 — minor'],
      ['-1', '−1 — major / penetrating'],
    ]),
    select('fx', 'Fractures', [
      ['2', '+2 — none'],
      ['1', '+1 — closed'],
      ['-1', '−1 — open / multiple'],
    ]),
  ],
  missing: 'Select all six PTS components.',
  primary: 'PTS',
  value: String,
  unit: '(-6 to +12)',
  bands: [
    { above: 8, level: 'ok', text: '>8 — lower mortality teaching band' },
    { from: 0, level: 'warn', text: '0–8 — rising risk; ensure trauma-center pathway' },
    { from: -Infinity, level: 'high', text: '<0 — high mortality teaching band; prioritize critical interventions' },
  ],
  cautions: (_score, _band, v) => vitalCautions(v),
  // Takes the cue from the band, so it describes the total even when a caution has raised the
  // level. The pressure hint is added for 50–90 mmHg only if the weight answer is not '2'; with
  // '2' it comes from vitalCautions.
  lines: (_, { text }, v) => [adviceLine('Cue', text), ...pressureLine(v)],
  interpret:
    'The score sums weight, airway, systolic pressure, CNS, wounds and fractures (−1, +1 or +2 each; range −6 to +12). Lower totals went with higher mortality in the classic series. It is often used to triage to paediatric trauma resources. Not a sole decision on destination or surgery.',
  note: `Pediatric Trauma Score (Tepas), a published triage score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Has the same domains, points and band limits as pts, but other labels, band texts and order of
 * inputs. A change to a limit in one variant does not reach the others, as each declares its own
 * bands.
 */
const pediatricTrauma = pointScore({
  key: 'pediatric_trauma',
  name: '儿童创伤评分（PTS）',
  short: 'PTS',
  icon: '🚑',
  category: '急诊',
  desc: 'Tepas 儿童创伤评分：六域各 +2/+1/−1（总分 −6 至 +12）；≤8 常提示需创伤中心。',
  inputs: [
    select('wt', 'Weight', scoredAnswers('>20 kg (+2)', '10–20 kg (+1)', '<10 kg (−1)')),
    select('airway', 'Airway', scoredAnswers('Normal (+2)', 'Maintainable (+1)', 'Unmaintainable / invasive (−1)')),
    select('sbp', 'Systolic BP', scoredAnswers('>90 mmHg (+2)', '50–90 mmHg (+1)', '<50 mmHg (−1)')),
    select('cns', 'CNS', scoredAnswers('Awake (+2)', 'Obtunded / LOC (+1)', 'Coma / unresponsive (−1)')),
    select('fx', 'Fractures', scoredAnswers('None (+2)', 'Closed / single (+1)', 'Open / multiple (−1)')),
    select('wound', 'Wounds', scoredAnswers('None (+2)', 'Minor (+1)', 'Major / penetrating (−1)')),
  ],
  missing: 'Select all six PTS domains.',
  primary: 'PTS',
  value: String,
  unit: '(-6 to 12)',
  bands: [
    { above: 8, level: 'ok', text: '>8 — lower triage acuity cue' },
    { from: 0, level: 'warn', text: '≤8 — trauma-center triage commonly advised' },
    { from: -Infinity, level: 'high', text: '<0 — very high severity cue' },
  ],
  cautions: (_score, _band, v) => vitalCautions(v),
  lines: (_, { text }, v) => [adviceLine('Cue', text), ...pressureLine(v)],
  interpret:
    'Weight, airway, systolic pressure, CNS, fractures and wounds each score +2, +1 or −1 (range −6 to +12). A total of ≤8 is widely used as the threshold for triage to a paediatric trauma centre, and mortality rises as the score falls. The score complements physiological triage such as a paediatric GCS and does not by itself fix the destination where resources differ.',
  note: `Pediatric Trauma Score (Tepas). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Three entries share the short name PTS, so key is what tells them apart.
 */
export const INJURED_CHILD: readonly ClinicalTool[] = [pedTraumaScore, bigScore, pts, pediatricTrauma];
