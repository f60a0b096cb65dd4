/*
 * Merges the BI-RADS categories of up to five breast examinations into one overall assessment with
 * likelihood, management and remarks on disagreement. `compute` turns the form values into
 * assessments ranked by their place in `BIRADS_RANK`, sets contrast ultrasound aside if anything
 * else was examined, and lets the highest rank lead. The other checks then compare the single
 * examinations with that result. The form, the ranking and the checks are joined only by modality
 * keys and category codes, so these must agree everywhere.
 */
import { forPhysicians, type TextPair, type Wording } from '#/tools/imaging/bilingual';
import { type Choice, choose, form } from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { cautionLineIf, line, lineIf, lineOrCaution } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * The order matters twice: the report lists the modalities in it, and the earlier one is named as
 * the driving modality if two share the highest rank. The keys are also written out in
 * `suspiciousOnlyWithContrast` and `compute`, so rename them there too.
 */
const MODALITIES: readonly { key: string; label: Wording; name: Wording }[] = [
  { key: 'mg', label: ['钼靶 / DBT', 'Mammography / DBT'], name: ['钼靶/DBT', 'Mammography/DBT'] },
  { key: 'us', label: ['超声', 'Ultrasound'], name: ['超声', 'Ultrasound'] },
  { key: 'mri', label: 'MRI', name: 'MRI' },
  { key: 'cem', label: ['对比增强乳腺 X 线摄影 CEM', 'Contrast-enhanced mammography (CEM)'], name: 'CEM' },
  {
    key: 'ceus',
    label: ['超声造影 CEUS（非 ACR 正式类别，作补充）', 'Contrast-enhanced US (not an ACR category; supplementary)'],
    name: 'CEUS',
  },
];

/**
 * Each code needs an entry in `BIRADS_RANK`. Without one, `compute` would treat the modality as
 * not examined instead of reporting an error. The order here is only that of the menu, not of
 * abnormality.
 */
const CATEGORY_CHOICES: readonly Choice[] = [
  ['0', '0 — 需进一步评估', '0 — Incomplete'],
  ['1', '1 — 阴性', '1 — Negative'],
  ['2', '2 — 良性', '2 — Benign'],
  ['3', '3 — 可能良性', '3 — Probably benign'],
  ['4A', '4A'],
  ['4B', '4B'],
  ['4C', '4C'],
  ['5', '5 — 高度提示恶性', '5 — Highly suggestive'],
  ['6', '6 — 已活检证实恶性', '6 — Known malignancy'],
];

const SCREENING: TextPair = ['常规筛查', 'Routine screening'];
/**
 * `isSuspicious` compares with this very object, so the suspicious categories must refer to this
 * constant. A copy with the same text would not count as suspicious.
 */
const BIOPSY: TextPair = ['组织学诊断（活检）', 'Tissue diagnosis (biopsy)'];

type Category = { code: string; level: ResultLevel; likelihood: string; management: TextPair };

/**
 * The BI-RADS categories of breast findings, from least to most abnormal as ordered by the American College of
 * Radiology. A known cancer (6) stands below the categories 0, 4 and 5, so that it doesn't hide a second finding that
 * is unclear or suspicious.
 */
const BIRADS_RANK: readonly Category[] = [
  { code: '1', level: 'ok', likelihood: '0%', management: SCREENING },
  { code: '2', level: 'ok', likelihood: '0%', management: SCREENING },
  {
    code: '3',
    level: 'warn',
    likelihood: '≤2%',
    management: ['短期随访（通常 6 个月）', 'Short-interval follow-up (usually 6 months)'],
  },
  {
    code: '6',
    level: 'high',
    likelihood: '—',
    management: ['临床适当时手术切除', 'Surgical excision when clinically appropriate'],
  },
  { code: '0', level: 'warn', likelihood: '—', management: ['召回 / 补充影像评估', 'Recall for additional imaging'] },
  { code: '4A', level: 'high', likelihood: '>2–≤10%', management: BIOPSY },
  { code: '4B', level: 'high', likelihood: '>10–≤50%', management: BIOPSY },
  { code: '4C', level: 'high', likelihood: '>50–<95%', management: BIOPSY },
  { code: '5', level: 'high', likelihood: '≥95%', management: BIOPSY },
];

/**
 * One examined modality with its category. `rank` is the index in `BIRADS_RANK`, so a larger
 * number is more abnormal: category 2 has rank 1, category 0 has rank 4 and category 4A has rank
 * 5.
 */
type Assessment = Category & { key: string; name: Wording; rank: number };

/**
 * Holds for 4A, 4B, 4C and 5. Category 6 doesn't count, although its level is also 'high', because
 * its management is excision and not biopsy.
 */
const isSuspicious = ({ management }: Assessment) => management === BIOPSY;

/**
 * Finds a suspicion that rests on MRI or CEM alone, while mammography or ultrasound was read and
 * found nothing suspicious. With mg=2, us=3 and mri=4B it is true. CEUS belongs to neither group
 * and has its own line in the report.
 */
function suspiciousOnlyWithContrast(assessed: readonly Assessment[]): boolean {
  const plain = assessed.filter(({ key }) => key === 'mg' || key === 'us');
  const enhanced = assessed.filter(({ key }) => key === 'mri' || key === 'cem');
  // The length check is needed because `some` is false for an empty list: a lone MRI of 4B would
  // otherwise be called discordant with examinations that nobody entered.
  return enhanced.some(isSuspicious) && plain.length > 0 && !plain.some(isSuspicious);
}

/**
 * The advice if the contrast ultrasound (CEUS) of the breast is suspicious, but all other examinations are harmless
 * (BI-RADS 1 or 2).
 */
const CEUS_DISAGREES: Omit<Category, 'code'> = {
  level: 'warn',
  likelihood: '—',
  management: [
    'CEUS 可疑，与其他模态不一致：请复核，必要时活检',
    'CEUS is suspicious, unlike the other modalities: review, and biopsy if needed',
  ],
};

export const breastMultimodalBirads: ImagingToolSpec = {
  key: 'breast_multimodal_birads',
  icon: '🎗\uFE0F',
  name: [
    '乳腺多模态 BI-RADS 汇总（钼靶 / DBT / 超声 / MRI / CEM / CEUS）',
    'Breast Multimodality BI-RADS Synthesis (Mammo / DBT / US / MRI / CEM / CEUS)',
  ],
  short: ['乳腺多模态 BI-RADS', 'Multimodal BI-RADS'],
  desc: [
    '各模态分别给出 BI-RADS 类别，按 ACR 异常层级（1<2<3<6<0<4<5）合成总体评估，提示主导模态、恶性可能性区间、处理建议与模态间不一致。',
    'Each modality gives its own BI-RADS category; the overall assessment follows the ACR hierarchy (1<2<3<6<0<4<5), with the driving modality, the likelihood of malignancy, the management and any discordance between modalities.',
  ],
  inputs: form(...MODALITIES.map(({ key, label }) => choose(key, label, CATEGORY_CHOICES, { optional: true }))),
  // Level, likelihood and management normally come from the overall category. A suspicious CEUS
  // beside harmless examinations replaces these three, but the headline keeps the overall code:
  // mg=2 with ceus=5 still shows 2, now with level 'warn'.
  compute(v, t) {
    const assessed = MODALITIES.flatMap(({ key, name }): Assessment[] => {
      // An unselected modality isn't found and gets -1, for which the array has no element, so the
      // modality drops out of the list below.
      const rank = BIRADS_RANK.findIndex(({ code }) => code === v[key]);
      const category = BIRADS_RANK[rank];
      return category ? [{ ...category, key, name, rank }] : [];
    });
    // This must come before the `reduce` below, which has no initial value and throws on an empty
    // list.
    if (assessed.length === 0)
      return { error: t('请至少选择一个模态的 BI-RADS 类别', 'Select the BI-RADS category of at least one modality') };

    // The American College of Radiology has no BI-RADS categories for contrast ultrasound (CEUS), so CEUS decides only
    // if nothing else was examined.
    const ceus = assessed.length > 1 ? assessed.find(({ key }) => key === 'ceus') : undefined;
    // At least one assessment is left after the filter, because `ceus` is only set if there are
    // two or more. The strict comparison keeps the earlier modality on a tie, so mg=4A with mri=4A
    // names mammography. With mg=6 and us=0 the ranks are 3 and 4, so the ultrasound leads.
    const overall = assessed.filter(one => one !== ceus).reduce((worst, one) => (one.rank > worst.rank ? one : worst));
    // Applies only if the overall category is 1 or 2 and CEUS is 4A or higher, or 6. A CEUS of 3
    // has level 'warn' and changes nothing here; the separate CEUS line still reports that it
    // differs.
    const isCeusWorse = overall.level === 'ok' && ceus?.level === 'high';
    const { level, likelihood, management } = isCeusWorse ? CEUS_DISAGREES : overall;
    return {
      primary: { label: t('总体 BI-RADS', 'Overall BI-RADS'), value: overall.code, unit: '' },
      level,
      lines: [
        line(t('各模态', 'By modality'), assessed.map(({ name, code }) => `${t(name)} ${code}`).join(' · ')),
        line(t('主导模态', 'Driving modality'), `${t(overall.name)}（BI-RADS ${overall.code}）`),
        line(t('恶性可能性', 'Likelihood of malignancy'), likelihood),
        lineOrCaution(isCeusWorse, t('处理', 'Management'), t(management)),
        ...lineIf(
          suspiciousOnlyWithContrast(assessed),
          t('不一致', 'Discordance'),
          t(
            '仅增强检查可疑的病灶，建议行靶向“第二眼”超声；超声未见对应病灶时，行 MRI（或 CEM）引导下活检。',
            'For a finding that is suspicious on contrast-enhanced imaging alone, do a targeted second-look ultrasound; without a correlate, MRI-guided (or CEM-guided) biopsy.',
          ),
        ),
        ...lineIf(
          ceus && ceus.rank !== overall.rank,
          'CEUS',
          t(
            `CEUS 评 ${ceus?.code}，与总体 ${overall.code} 不同：CEUS 不是 ACR BI-RADS 的正式模态，可辅助升级或降级，降至 3 类以下须谨慎。`,
            `CEUS gives ${ceus?.code}, unlike the overall ${overall.code}: CEUS is not a formal ACR BI-RADS modality; it may support an upgrade or a downgrade, and a downgrade below category 3 needs caution.`,
          ),
        ),
        ...cautionLineIf(
          overall.code === '0' && assessed.some(isSuspicious),
          t(
            '已有模态评为可疑（4 / 5 类）时，总体评估应取该可疑类别，而不是 0 类。',
            'When a modality is already suspicious (4 or 5), the overall assessment should be that category, not 0.',
          ),
          t('注意', 'Caution'),
        ),
      ],
      interpret: t(
        forPhysicians(
          'ACR BI-RADS 第 5 版规定，合并报告的总体评估取最异常者，层级为 1<2<3<6<0<4<5（4A<4B<4C）。DBT 沿用钼靶词典；CEM 按 2022 年 CEM 补充文件使用相同类别。',
          'In ACR BI-RADS, 5th edition, the overall assessment of a combined report is the most abnormal one, by the hierarchy 1<2<3<6<0<4<5 (4A<4B<4C). DBT uses the mammography lexicon; CEM uses the same categories, by the 2022 CEM supplement.',
        ),
      ),
    };
  },
  note: [
    'ACR BI-RADS Atlas 5th ed. 2013；ACR BI-RADS CEM Supplement 2022。CEUS 非 ACR 模态。',
    'ACR BI-RADS Atlas 5th ed. 2013; ACR BI-RADS CEM Supplement 2022. CEUS is not an ACR modality.',
  ],
};

export const BREAST_MULTIMODALITY: readonly ClinicalTool[] = [imagingTool(breastMultimodalBirads)];
