/*
 * Sorts pleural effusions into exudate and transudate by Light's criteria, and estimates mortality
 * in malignant effusions by a point score. Two tools share the calculation in `lightsCriteria` but
 * read different protein units, g/L and g/dL, and word the result differently. Each checks its
 * input first, because the shared function divides by the serum values without a check of its own.
 * The point score is only data for `pointScore`, which receives its questions, bands and texts.
 */
import { GUIDELINE_TOOL, number, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round, roundThenPad } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * The fluid and serum protein must have the same unit as each other; which one does not matter,
 * since only their ratio is used. The LDH values and the upper limit must also share a unit,
 * because the fluid LDH is compared directly with two thirds of that limit.
 */
type Samples = { fluidProtein: number; serumProtein: number; fluidLdh: number; serumLdh: number; upperLimit: number };

/** Applies Light's three criteria, and returns the values that they compare. One criterion is enough for an exudate. */
function lightsCriteria({ fluidProtein, serumProtein, fluidLdh, serumLdh, upperLimit }: Samples) {
  // The values go through `denoise` before the strict comparisons, and the same values are
  // returned for display. A ratio of exactly 0.5 or 0.6, or a fluid LDH equal to its limit, is
  // negative: with an upper limit of 180, a fluid LDH of 120 does not count.
  const proteinRatio = denoise(fluidProtein / serumProtein);
  const ldhRatio = denoise(fluidLdh / serumLdh);
  const ldhLimit = denoise((2 / 3) * upperLimit);
  return {
    proteinRatio,
    ldhRatio,
    ldhLimit,
    isProteinRatioHigh: proteinRatio > 0.5,
    isLdhRatioHigh: ldhRatio > 0.6,
    isLdhHigh: fluidLdh > ldhLimit,
  };
}

const lights: ClinicalTool = {
  key: 'lights',
  name: 'Light 标准（胸腔积液）',
  short: 'Light 标准',
  icon: '💧',
  group: '呼吸',
  desc: '鉴别胸腔积液为渗出液还是漏出液（满足任一条件即为渗出液）。',
  inputs: [
    number('pp', '胸液蛋白', { unit: 'g/L', placeholder: '如 40' }),
    number('sp', '血清蛋白', { unit: 'g/L', placeholder: '如 70' }),
    number('pl', '胸液 LDH', { unit: 'U/L', placeholder: '如 250' }),
    number('sl', '血清 LDH', { unit: 'U/L', placeholder: '如 200' }),
    number('uln', '血清 LDH 正常上限', { unit: 'U/L', placeholder: '如 245' }),
  ],
  compute(v) {
    const fluidProtein = num(v.pp);
    const serumProtein = num(v.sp);
    const fluidLdh = num(v.pl);
    const serumLdh = num(v.sl);
    const upperLimit = num(v.uln);
    // The fluid values may be 0, but the serum values are divisors and must be above 0. An empty
    // field gives the same error, because NaN fails the comparisons.
    if (!(fluidProtein >= 0 && fluidLdh >= 0 && serumProtein > 0 && serumLdh > 0 && upperLimit > 0))
      return { error: '请完整填写 5 项数值' };

    const { proteinRatio, ldhRatio, ldhLimit, isProteinRatioHigh, isLdhRatioHigh, isLdhHigh } = lightsCriteria({
      fluidProtein,
      serumProtein,
      fluidLdh,
      serumLdh,
      upperLimit,
    });
    // `met` comes from the exact comparison and `shown` from rounding, so a ratio of 0.504 reads
    // as 0.50 with a tick. The verdict and the lines both use this list and therefore agree.
    const criteria = [
      { name: '蛋白比 >0.5', shown: roundThenPad(proteinRatio, 2), met: isProteinRatioHigh },
      { name: 'LDH 比 >0.6', shown: roundThenPad(ldhRatio, 2), met: isLdhRatioHigh },
      { name: '胸液LDH >2/3 上限', shown: `${round(fluidLdh)} vs ${round(ldhLimit)}`, met: isLdhHigh },
    ];
    const isExudate = criteria.some(({ met }) => met);

    return {
      primary: { label: '判定', value: isExudate ? '渗出液' : '漏出液', unit: '' },
      level: isExudate ? 'warn' : 'ok',
      lines: criteria.map(({ name, shown, met }) => line(name, met ? `${shown} ✓` : shown)),
      interpret:
        '满足任一条件即判为渗出液。Light 标准对渗出液敏感度高（偶将漏出液误判为渗出）；若临床高度怀疑漏出而仅轻微达标，可查血清-胸液白蛋白梯度（>12 g/L 支持漏出）。',
    };
  },
  note: '供执业医师参考；需结合临床与其他胸液检查。',
};

/**
 * Level, verdict, rule and meaning are kept together, so that one choice sets them all. `as const`
 * keeps the level a literal type, as the result requires.
 */
const EXUDATE = {
  level: 'warn',
  verdict: '渗出液（exudate）',
  rule: '渗出液（任一阳性即渗出）',
  meaning:
    '提示局部病变（感染、恶性肿瘤、肺栓塞、结核、胰腺炎、结缔组织病等），需进一步检查（细胞学、培养、ADA、胸膜活检）',
} as const;
const TRANSUDATE = {
  level: 'info',
  verdict: '漏出液（transudate）',
  rule: '漏出液（三条均阴性）',
  meaning: '提示全身性病因（心衰、肝硬化、肾病综合征、低蛋白血症），治疗原发病',
} as const;

const lightCriteria: ClinicalTool = {
  key: 'light_criteria',
  name: '胸腔积液渗出/漏出（Light 标准）',
  short: 'Light 标准',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'Light 标准鉴别胸腔积液为渗出液还是漏出液：任一条阳性即渗出液。',
  inputs: [
    number('pfp', '胸水总蛋白', { unit: 'g/dL', placeholder: '如 3.5' }),
    number('sp', '血清总蛋白', { unit: 'g/dL', placeholder: '如 6.5' }),
    number('pfldh', '胸水 LDH', { unit: 'U/L', placeholder: '如 250' }),
    number('sldh', '血清 LDH', { unit: 'U/L', placeholder: '如 200' }),
    number('uln', '血清 LDH 正常上限(ULN)', { unit: 'U/L', placeholder: '如 245' }),
  ],
  compute(v) {
    const fluidProtein = num(v.pfp);
    const serumProtein = num(v.sp);
    const fluidLdh = num(v.pfldh);
    const serumLdh = num(v.sldh);
    const upperLimit = num(v.uln);
    // Missing input is reported before a zero, so a form with both gets the request to fill in all
    // fields. A negative fluid value also ends here.
    if (!(fluidProtein >= 0 && fluidLdh >= 0 && allNumbers(serumProtein, serumLdh, upperLimit)))
      return { error: '请填写全部 5 项' };
    // At this point the three values are numbers, so the message can name the real problem: a
    // serum value or upper limit of 0 or less.
    if (!(serumProtein > 0 && serumLdh > 0 && upperLimit > 0)) return { error: '血清值与 ULN 需 >0' };

    const { proteinRatio, ldhRatio, ldhLimit, isProteinRatioHigh, isLdhRatioHigh, isLdhHigh } = lightsCriteria({
      fluidProtein,
      serumProtein,
      fluidLdh,
      serumLdh,
      upperLimit,
    });
    // Counting the positive criteria serves two purposes: any count above 0 decides for an
    // exudate, and the count itself is shown. With fluid protein 0, fluid LDH 201, serum LDH 200
    // and an upper limit of 300, two are met: 201 / 200 > 0.6 and 201 > 200.
    const criteriaMet = [isProteinRatioHigh, isLdhRatioHigh, isLdhHigh].filter(Boolean).length;
    const { level, verdict, rule, meaning } = criteriaMet > 0 ? EXUDATE : TRANSUDATE;

    return {
      primary: { label: 'Light 标准', value: verdict, unit: '' },
      level,
      lines: [
        line('判定', `满足 ${criteriaMet}/3 条 → ${rule}`),
        line('①蛋白比', `胸水/血清蛋白 = ${round(proteinRatio, 2)}${isProteinRatioHigh ? ' >0.5 ✓阳性' : ' ≤0.5'}`),
        line('②LDH 比', `胸水/血清 LDH = ${round(ldhRatio, 2)}${isLdhRatioHigh ? ' >0.6 ✓阳性' : ' ≤0.6'}`),
        line(
          '③LDH 绝对',
          `胸水 LDH ${round(fluidLdh)} vs 2/3×ULN ${round(ldhLimit)}${isLdhHigh ? ' ✓阳性' : '（未超）'}`,
        ),
        line('意义', meaning),
        line(
          '注意',
          '敏感性约 98%、特异性约 70%；心衰的漏出液在利尿后可被误判为渗出液。临床提示漏出而标准达标时，血清-胸水白蛋白梯度 >1.2 g/dL 支持漏出液',
        ),
        line('依据', 'Light 标准原始研究（Ann Intern Med 1972）'),
      ],
      interpret: `胸水/血清蛋白 >0.5、胸水/血清 LDH >0.6、胸水 LDH > 血清 ULN×2/3：任一条阳性即为渗出液，三条均阴性为漏出液。敏感性高而特异性较低，必要时以白蛋白梯度校正。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: `依据 Light 标准（1972）；蛋白比>0.5、LDH 比>0.6、胸水 LDH>ULN×2/3，任一为渗出、均无为漏出；利尿后漏出液可被误判，以白蛋白梯度校正，${FOR_PHYSICIANS}`,
};

/**
 * The highest answers add up to 4 + 2 + 4 + 10 + 11 + 7 + 5 = 43. The answers are whole points, so
 * a limit above 20 starts group B at 21, and the limits above 27 and 35 start the next groups at
 * 28 and 36, as their texts say.
 */
const promise = pointScore({
  key: 'promise',
  name: 'PROMISE 评分（恶性胸腔积液）',
  short: 'PROMISE',
  icon: '🫁',
  category: '呼吸',
  desc: '临床 PROMISE 积分估计恶性胸腔积液 3 个月死亡风险。',
  inputs: [
    select('chemo', 'Prior chemotherapy', scoredAnswers('No (0)', 'Yes (+4)')),
    select('rt', 'Prior radiotherapy', scoredAnswers('No (0)', 'Yes (+2)')),
    select(
      'hb',
      'Hemoglobin (g/dL)',
      scoredAnswers('>16 (0)', '14–<16 (+1)', '12–<14 (+2)', '10–<12 (+3)', '<10 (+4)'),
    ),
    select(
      'wbc',
      'WBC (×10⁹/L)',
      scoredAnswers('<4 (0)', '4–<6.3 (+2)', '6.3–<10 (+4)', '10–<15.8 (+7)', '≥15.8 (+10)'),
    ),
    select('crp', 'CRP (mg/L)', scoredAnswers('<3 (0)', '3–<10 (+3)', '10–<32 (+5)', '32–<100 (+8)', '≥100 (+11)')),
    select('ecog', 'ECOG performance status', scoredAnswers('0–1 (0)', '2–4 (+7)')),
    select('tumor', 'Cancer type', scoredAnswers('Mesothelioma (0)', 'Other (+4)', 'Lung (+5)')),
  ],
  missing: 'Answer all PROMISE items.',
  primary: 'PROMISE',
  value: String,
  unit: 'pts',
  bands: [
    { above: 35, level: 'high', text: 'D (>35) — ≥75%' },
    { above: 27, level: 'warn', text: 'C (28–35) — 50–<75%' },
    { above: 20, level: 'warn', text: 'B (21–27) — 25–<50%' },
    { from: -Infinity, level: 'ok', text: 'A (0–20) — <25% 3-mo mortality' },
  ],
  // The total is already the main value, so the callback ignores it and shows only the group.
  lines: (_, { text }) => [line('Risk group', text)],
  interpret:
    'The items are prior chemotherapy, prior radiotherapy, haemoglobin, white cell count, CRP, ECOG and tumour type; groups A to D stratify 3-month mortality. The score informs goals of care and the planning of procedures and is not a sole rule for withholding pleurodesis. Variants extended by biomarkers exist separately.',
  note: `Clinical PROMISE malignant pleural effusion score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const PLEURAL_EFFUSION: readonly ClinicalTool[] = [lights, lightCriteria, promise];
