/*
 * Estimates in two ways how likely a young child is to have asthma later. One adds weighted
 * answers through `pointScore` and reads the published risk from a table by the total. The other
 * counts major and minor criteria and passes the counts to `apiVerdict`, since its result depends
 * on their combination and not on a sum.
 */
import { ENGLISH_NO_YES, englishYesAdds, items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, isYes } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/** The published risk in per cent for each total. The totals 1 and 13 can't occur, so their numbers don't matter. */
const PARS_RISK = [3, 3, 6, 8, 11, 15, 19, 25, 32, 40, 49, 58, 66, 66, 79];

/**
 * A band with `above` leaves out its own number, unlike `from`: 4 is still `ok`, 5 and 8 are
 * `warn`, and 9 is `high`. A skin test that was not done scores 0, just like a negative one.
 */
const pars = pointScore({
  key: 'pars',
  name: 'PARS（儿童哮喘风险评分）',
  short: 'PARS',
  icon: '🌬️',
  category: '呼吸',
  desc: 'Cincinnati PARS 根据父母哮喘、湿疹、早期喘息、种族与早期致敏预测学龄期哮喘风险（0–14）。',
  inputs: [
    ...items(englishYesAdds(2), {
      parent: 'Parental asthma (+2)',
      eczema: 'Eczema before age 3 (+2)',
    }),
    ...items(englishYesAdds(3), {
      wheeze_cold: 'Wheezing apart from colds (+3)',
      wheeze3: 'Wheezing before age 3 (+3)',
    }),
    select('aa', 'African-American race (+2)', englishYesAdds(2)),
    select(
      'sens',
      '≥2 positive allergen skin tests early life (+2)',
      scoredAnswers(['0', 'No / not tested'], 'Yes (+2)'),
    ),
  ],
  missing: 'Select all PARS items.',
  primary: 'PARS',
  value: String,
  unit: '/14',
  bands: [
    { above: 8, level: 'high', text: 'Higher estimated risk — asthma prevention counseling' },
    { above: 4, level: 'warn', text: 'Moderate estimated risk — counseling / follow-up' },
    { from: -Infinity, level: 'ok', text: 'Lower estimated asthma risk by age ~7' },
  ],
  // The total is the index into `PARS_RISK`, so a change of the weights needs a matching table.
  // Parental asthma and early wheezing give 2 + 3 = 5, and entry 5 is 15%.
  lines: (score, { text }) => [line('Approx. asthma risk by ~age 7', `~${PARS_RISK[score]}%`), line('Cue', text)],
  interpret:
    'Weights: parental asthma +2, eczema before age 3 +2, wheeze apart from colds +3, wheeze before age 3 +3, African-American race +2, two or more early positive skin tests +2 (maximum 14). The published risk of asthma by about age 7 rises from about 3% at 0 towards about 79% at 14 in the derivation cohorts and depends on the population. The race term reflects the epidemiology of the derivation, not biology. The score alone does not order controller medication.',
  note: `PARS pediatric asthma risk score (Cincinnati). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/** Returns the verdict of the strict and the loose asthma index. The strict one also needs frequent wheezing. */
function apiVerdict(major: number, minor: number, frequentWheeze: boolean) {
  // One major or two minor criteria are needed before the wheezing matters. Frequent wheezing with
  // eosinophilia alone is 0 major and 1 minor, so it stays negative. `as const` keeps each `level`
  // a literal type instead of a plain string.
  if (major < 1 && minor < 2)
    return { verdict: '阴性', level: 'ok', cue: '无主要/次要组合 — 可能性较低，仍需随访症状' } as const;
  if (frequentWheeze)
    return { verdict: '严格阳性', level: 'warn', cue: '≥1 项主要或≥2 项次要 — 日后哮喘可能性较高' } as const;
  // The criteria are met here, but with fewer than three episodes in the year. No question asks
  // whether the child has ever wheezed, so the verdict states that as a condition.
  return {
    verdict: '宽松阳性（若曾有喘息）',
    level: 'warn',
    cue: '喘息 <3 次/年，但有 ≥1 项主要或 ≥2 项次要 — 预测价值中等',
  } as const;
}

/**
 * Serves both as the form and as the list of required answers. A criterion added here must be
 * answered at once, but it affects the verdict only when `compute` also counts it.
 */
const API_CRITERIA = items(ENGLISH_NO_YES, {
  wheeze3: '≥3 wheezing episodes in the past year',
  parent_asthma: 'Major: parental physician-diagnosed asthma',
  eczema: 'Major: physician-diagnosed atopic dermatitis',
  rhinitis: 'Minor: physician-diagnosed allergic rhinitis',
  wheeze_nocold: 'Minor: wheezing apart from colds',
  eos: 'Minor: eosinophilia ≥4%',
});

const asthmaApi: ClinicalTool = {
  key: 'asthma_api',
  name: '哮喘预测指数（API）',
  short: 'API',
  icon: '😮‍💨',
  category: '儿科',
  desc: '严格/宽松哮喘预测指数，评估学龄前反复喘息儿进展为哮喘的可能。',
  inputs: API_CRITERIA,
  compute(v) {
    // An unanswered criterion is not a "no", so an incomplete form stops here instead of ending in
    // a negative verdict.
    if (!allAnswered(API_CRITERIA, v)) return { error: '请完成全部 API 条目。' };

    // The wheezing question belongs to neither count. It goes to `apiVerdict` separately, where it
    // only divides the positive results into strict and loose.
    const major = countYes(v.parent_asthma, v.eczema);
    const minor = countYes(v.rhinitis, v.wheeze_nocold, v.eos);
    const { verdict, level, cue } = apiVerdict(major, minor, isYes(v.wheeze3));
    return {
      primary: { label: 'API', value: verdict, unit: '' },
      level,
      lines: [line('主要 / 次要', `${major} / ${minor}`), line('提示', cue)],
      interpret:
        '严格指数为每年喘息 ≥3 次，加 ≥1 项主要标准（父母哮喘、湿疹）或 ≥2 项次要标准（过敏性鼻炎、与感冒无关的喘息、嗜酸粒细胞 ≥4%）；宽松指数为曾有喘息（不论次数），加同样的标准。该指数用于家长沟通及是否启用控制治疗的决策，并非终身的哮喘标签。',
    };
  },
  note: `Asthma Predictive Index (Castro-Rodríguez / Tucson birth cohort). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ASTHMA_PREDICTION: readonly ClinicalTool[] = [pars, asthmaApi];
