/*
 * Turns prostate measurements into two results: a PSA density with a biopsy cue, and a report
 * paragraph with an impression. Both tools read the diameters through the same ellipsoid formula
 * and the score through the same lookup, then divide the PSA by the volume. The density and the
 * score together choose the advice, while the colour level is worked out separately, so a change
 * to a threshold may be needed in both places. The report also takes signs of spread, which can
 * replace the advice for a low score. Missing numbers travel as NaN, and many conditions rely on
 * NaN failing every comparison.
 */
import { forPhysicians, type TextPair, type TextPicker } from '#/tools/imaging/bilingual';
import { type Choice, choose, examplePlaceholder, form, labelOf, measure, optionalMeasure } from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { ratio } from '#/tools/imaging/numbers';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { line, lineOrCaution, reportLine } from '#/tools/kit/result';
import { denoise, fixed, shortestText } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * Both forms offer these codes, and the score is accepted only if it matches one of them, so an
 * unlisted value counts as not assessed. The label has no second language because it reads the
 * same in both.
 */
const PI_RADS: readonly Choice[] = ['1', '2', '3', '4', '5'].map(score => [score, `PI-RADS ${score}`]);

/** Returns the PI-RADS score, or NaN if it was not assessed. */
const piRadsOf = (v: ToolValues) => num(PI_RADS.find(([code]) => code === v.pirads)?.[0]);

/** About π/6: the volume of an ellipsoid divided by the product of its diameters. */
const ELLIPSOID_FACTOR = 0.52;

/**
 * Returns undefined unless all three diameters are positive; a missing one is NaN and fails the
 * comparison. For 4.5, 4.8 and 3.6 cm the product is 77.76, and times 0.52 that is 40.4 mL. The
 * diameters come back as text too, so that the results can show the formula with the numbers used.
 */
function ellipsoid(v: ToolValues): { volume: number; diameters: string } | undefined {
  const axes = [v.l, v.w, v.h].map(num);
  const volume = denoise(axes.reduce((product, cm) => product * cm) * ELLIPSOID_FACTOR);
  // Each axis is checked as well as the volume, because two negative diameters would still
  // multiply to a positive volume.
  return volume > 0 && axes.every(cm => cm > 0) ? { volume, diameters: axes.map(shortestText).join('×') } : undefined;
}

/**
 * Picks the advice from the score first and the density second. The density must be a real number
 * here: with NaN, a score of 3 would fall through to the text for PSAD below 0.10. Both callers
 * make sure of this before the call. The score itself may be NaN.
 */
function biopsyCue(piRads: number, psad: number): TextPair {
  if (piRads >= 4)
    return [
      'PI-RADS 4–5：无论 PSAD 多少，均建议靶向 + 系统活检。',
      'PI-RADS 4–5: targeted plus systematic biopsy is advised whatever the PSAD.',
    ];
  if (piRads === 3) {
    // The bands are tested from the top down and include their lower limit, so 0.20 counts as
    // higher risk and 0.10 as intermediate. Swapping the two tests would make the upper band
    // unreachable.
    if (psad >= 0.2)
      return [
        'PI-RADS 3 且 PSAD ≥0.20：csPCa 风险较高，倾向活检。',
        'PI-RADS 3 with PSAD ≥0.20: higher risk of csPCa, biopsy is favoured.',
      ];
    if (psad >= 0.1)
      return [
        'PI-RADS 3 且 PSAD 0.10–0.20：中间风险，结合临床与患者意愿决定活检或随访。',
        'PI-RADS 3 with PSAD 0.10–0.20: intermediate risk; choose biopsy or follow-up by the clinical picture and the patient’s wishes.',
      ];
    return [
      'PI-RADS 3 且 PSAD <0.10：csPCa 风险低，可考虑 PSA / MRI 随访。',
      'PI-RADS 3 with PSAD <0.10: low risk of csPCa, consider PSA / MRI follow-up.',
    ];
  }
  // Scores 3 to 5 have already returned, so this branch means 1 or 2. NaN fails this test as well
  // and goes on to the advice by density alone.
  if (piRads >= 1)
    return psad >= 0.2
      ? [
          'PI-RADS 1–2 但 PSAD ≥0.20：MRI 阴性仍有一定 csPCa 风险，可考虑系统活检。',
          'PI-RADS 1–2 but PSAD ≥0.20: some risk of csPCa remains despite a negative MRI, consider systematic biopsy.',
        ]
      : [
          'PI-RADS 1–2 且 PSAD <0.20：csPCa 风险低，多可免于立即活检。直肠指检触及结节者除外。',
          'PI-RADS 1–2 with PSAD <0.20: low risk of csPCa, immediate biopsy can usually be avoided. Not so if a nodule is felt.',
        ];
  // Reached only without a score. The single limit of 0.15 applies here, in place of the 0.10 and
  // 0.20 used together with an MRI score.
  return psad >= 0.15
    ? [
        'PSAD ≥0.15：传统可疑阈值，建议结合 mpMRI。',
        'PSAD ≥0.15: the traditional threshold of suspicion; combine with mpMRI.',
      ]
    : ['PSAD <0.15。', 'PSAD <0.15.'];
}

/**
 * Takes the place of the normal cue when a PSA above 10 is spread over a large gland and no score
 * was given. PSA 14 in 120 mL gives 0.117, for which the normal cue would only say that PSAD is
 * below 0.15.
 */
const HIGH_PSA: TextPair = [
  'PSA >10：不能凭 PSAD 低排除，建议结合 mpMRI',
  'PSA >10: a low PSAD alone does not exclude cancer; combine with mpMRI',
];

/**
 * Serves the report when it has no usable PSA, so its texts quote no density band. The caller has
 * already rejected a missing score, which is why the last return can stand for 1 and 2.
 */
function biopsyCueWithoutPsa(piRads: number): TextPair {
  if (piRads >= 4)
    return ['PI-RADS 4–5：建议靶向 + 系统活检。', 'PI-RADS 4–5: targeted plus systematic biopsy is advised.'];
  if (piRads === 3)
    return [
      'PI-RADS 3：结合 PSAD 与临床决定活检或随访。',
      'PI-RADS 3: choose biopsy or follow-up by the PSAD and the clinical picture.',
    ];
  return ['PI-RADS 1–2：csPCa 可能性低。', 'PI-RADS 1–2: csPCa is unlikely.'];
}

/**
 * Needs a volume, but not a PSA or a score. Without the PSA it still shows the volume, and without
 * the score it falls back to the traditional density limit.
 */
export const psaDensity: ImagingToolSpec = {
  key: 'psa_density',
  icon: '🔬',
  name: ['前列腺体积（椭球公式）与 PSA 密度（PSAD）', 'Prostate Volume (Ellipsoid) & PSA Density (PSAD)'],
  short: ['前列腺体积 PSAD', 'PSA Density'],
  desc: [
    '前列腺长、宽、高（MRI 或经直肠超声）→ 椭球体积；结合 PSA 算 PSAD，并按 PI-RADS 分层给出活检倾向。',
    'Prostate length, width and height (MRI or transrectal ultrasound) give the ellipsoid volume, and with the PSA the PSA density and a biopsy cue stratified by PI-RADS.',
  ],
  inputs: form(
    measure('psa', 'PSA', { unit: 'ng/mL', ph: examplePlaceholder(6.5) }),
    optionalMeasure('l', ['长径（矢状位头尾）', 'Length (sagittal, craniocaudal)'], 'cm', examplePlaceholder(4.5), {
      unitCheck: 'smallOrgan',
    }),
    optionalMeasure('w', ['横径（轴位左右）', 'Width (axial, transverse)'], 'cm', examplePlaceholder(4.8), {
      unitCheck: 'smallOrgan',
    }),
    optionalMeasure('h', ['前后径（矢状位）', 'Anteroposterior diameter (sagittal)'], 'cm', examplePlaceholder(3.6), {
      unitCheck: 'smallOrgan',
    }),
    optionalMeasure('vol', ['或直接填体积（软件勾画）', 'Or the volume itself (segmented)'], 'mL'),
    choose('pirads', ['PI-RADS（可空）', 'PI-RADS (may be empty)'], PI_RADS, { optional: true }),
  ),
  compute(v, t) {
    // A volume entered directly wins over the diameters. With vol=40 and three diameters of 1 cm,
    // PSA 7 is divided by 40 and gives 0.175. The undefined gland also tells the lines below to
    // describe the volume as entered, not as calculated.
    const gland = num(v.vol) > 0 ? undefined : ellipsoid(v);
    const volume = gland?.volume ?? num(v.vol);
    // The negated comparison also catches NaN, which `volume <= 0` would let through.
    if (!(volume > 0)) return { error: t('请填写三径或体积', 'Enter the three diameters or the volume') };

    const volumeLabel = t('前列腺体积', 'Prostate volume');
    const method = gland ? `${gland.diameters}×0.52` : t('直接录入', 'as entered');
    const enlarged = volume > 30 ? t('，>30 mL 提示增大', ', >30 mL suggests enlargement') : '';
    const volumeLine = line(volumeLabel, `${fixed(volume, 1)} mL（${method}）${enlarged}`);
    const psa = num(v.psa);
    const psad = ratio(psa, volume);
    // A PSA of 0 is a valid entry and gives a density of 0.000, so only a density that can't be
    // calculated ends here with the volume alone.
    if (!(psad >= 0))
      return {
        primary: { label: volumeLabel, value: fixed(volume, 1), unit: 'mL' },
        level: 'info',
        lines: [volumeLine],
        interpret: t('填写 PSA 后可算 PSAD。', 'Enter the PSA to get the PSAD.'),
      };

    const piRads = piRadsOf(v);
    // A large gland lowers the PSA density, so without a PI-RADS score, a PSA above 10 also makes the result amber.
    const isHighPsaInLargeGland = psa > 10 && psad < 0.15 && !piRads;
    // A PSA density from 0.15 on makes the result amber, even if this tool's text says "low risk" after a negative MRI.
    const levelBelowHigh = piRads === 3 || psad >= 0.15 || isHighPsaInLargeGland ? 'warn' : 'ok';
    // High is tested before the amber and green choice, so a score of 4 stays high even at a
    // density of 0.050. The main value and the PSAD line share one rounding to three decimals,
    // while the level and the cue use the density before that rounding.
    return {
      primary: { label: 'PSAD', value: fixed(psad, 3), unit: 'ng/mL²' },
      level: piRads >= 4 || psad >= 0.2 ? 'high' : levelBelowHigh,
      lines: [
        volumeLine,
        line('PSAD', `${fixed(psad, 3)} ng/mL²`),
        // A high PI-RADS or PSA can call for a biopsy even if the PSA density is low, so this advice becomes a caution.
        lineOrCaution(
          piRads >= 4 || isHighPsaInLargeGland,
          t('活检倾向', 'Biopsy cue'),
          t(isHighPsaInLargeGland ? HIGH_PSA : biopsyCue(piRads, psad)),
        ),
        line(
          t('5α 还原酶抑制剂', '5α-reductase inhibitor'),
          t('服用半年以上者，PSA 先加倍再算', 'After 6 months of treatment, double the PSA first'),
        ),
      ],
      interpret: t(
        forPhysicians(
          '椭球体积 = 长 × 宽 × 高 × 0.52（PI-RADS v2.1 推荐）；PSAD = PSA / 体积。0.15 为传统界值；有 MRI 时以 0.10 与 0.20 结合 PI-RADS 决定是否活检。',
          'Ellipsoid volume = length × width × height × 0.52 (as PI-RADS v2.1 recommends); PSAD = PSA / volume. The traditional cut-off is 0.15; with MRI, 0.10 and 0.20 are combined with PI-RADS to decide on biopsy.',
        ),
      ),
    };
  },
  note: [
    'PI-RADS v2.1（Eur Urol 2019）；PSAD 与 PI-RADS 分层依据风险适应性活检研究（BJU Int 2021）与 EAU 前列腺癌指南。',
    'PI-RADS v2.1 (Eur Urol 2019); PSAD and PI-RADS strata after the risk-adapted biopsy paper (BJU Int 2021) and the EAU prostate cancer guideline.',
  ],
};

/**
 * These labels serve both as form options and as words inside the report sentence, so a longer
 * explanation added here would also appear in the report. The same holds for the gland levels
 * below.
 */
const ZONES: readonly Choice[] = [
  ['pz', '外周带', 'Peripheral zone'],
  ['tz', '移行带', 'Transition zone'],
  ['cz', '中央带', 'Central zone'],
  ['afs', '前纤维肌基质', 'Anterior fibromuscular stroma'],
];
const GLAND_LEVELS: readonly Choice[] = [
  ['base', '底部', 'Base'],
  ['mid', '中部', 'Mid-gland'],
  ['apex', '尖部', 'Apex'],
];
/**
 * Kept apart from the form's own side labels, because the sentence needs short words and the form
 * explains that bilateral includes crossing the midline. The codes must match those of the form,
 * or the side would not be found for the sentence.
 */
const SIDE_WORDS: readonly Choice[] = [
  ['l', '左侧', 'left'],
  ['r', '右侧', 'right'],
  ['b', '双侧', 'bilateral'],
];

/**
 * Grade 0 has no entry on purpose of the lookups: a missing entry makes the lesion sentence say
 * that there is no extension, adds nothing to the impression and leaves the level alone. An entry
 * for 0 would turn a harmless grade into a sign of spread.
 */
const EXTENSION: Record<string, TextPair> = {
  1: ['可疑包膜外侵犯（EPE 1 级）', 'suspected extraprostatic extension (EPE grade 1)'],
  2: ['可疑包膜外侵犯（EPE 2 级）', 'suspected extraprostatic extension (EPE grade 2)'],
  3: ['明确包膜外侵犯（EPE 3 级）', 'frank extraprostatic extension (EPE grade 3)'],
};

/**
 * Scores 1 and 2 return early, so the place, size, ADC and extension grade are left out of this
 * sentence. An extension grade entered with such a score still reaches the reader through the
 * impression.
 */
function lesionSentence(v: ToolValues, piRads: number, t: TextPicker): string {
  if (piRads < 3)
    return t(
      `未见 PI-RADS ≥3 分病灶（总体 PI-RADS ${piRads} 分）。`,
      `No lesion of PI-RADS ≥3 (overall PI-RADS ${piRads}). `,
    );
  // The report names only the places that the doctor chose, because a biopsy would be aimed at them.
  const place = [labelOf(SIDE_WORDS, v.side, t), labelOf(ZONES, v.zone, t), labelOf(GLAND_LEVELS, v.lvl, t)].filter(
    Boolean,
  );
  const size = num(v.size);
  const adc = num(v.adc);
  // Side, zone and level are joined in this order to read as one Chinese phrase, such as 左侧外周带中部.
  // A missing size or ADC leaves `false` in the list, and the filter below removes it before the
  // phrases are joined.
  const phrases = [
    t(`${place.join('')}见一病灶`, place.length ? `One lesion (${place.join(', ').toLowerCase()})` : 'One lesion'),
    allNumbers(size) && `${t('最大径约', 'largest diameter about')} ${shortestText(size)} mm`,
    allNumbers(adc) && `${t('ADC 约', 'ADC about')} ${shortestText(adc)} µm²/s`,
    t(`PI-RADS ${piRads} 分`, `PI-RADS ${piRads}`),
    t(lookUp(EXTENSION, v.epe) ?? ['未见包膜外侵犯', 'no extraprostatic extension']),
  ];
  return `${phrases.filter(Boolean).join('，')}。`;
}

/**
 * The spread sentence and the impression share these two phrases, so that both name the same
 * finding in the same words. The vesicle phrase is written out in each place because it opens the
 * spread sentence and needs a capital letter in English there.
 */
const SUSPECT_NODES: TextPair = ['盆腔见可疑淋巴结', 'suspicious pelvic nodes'];
const SUSPECT_BONE: TextPair = ['骨盆骨质见可疑转移灶', 'suspected pelvic bone metastasis'];

/**
 * Replaces the advice by score when a score below 4 comes with a sign of spread. Otherwise the
 * report could list a suspected metastasis and then say that biopsy can be avoided.
 */
const DESPITE_LOW_SCORE: TextPair = [
  '有可疑外侵或转移：不因 PI-RADS 评分低而免于活检，由多学科决定。',
  'Suspected spread: a low PI-RADS does not spare the biopsy; decide in the multidisciplinary team.',
];

/**
 * Names all three sites even when nothing was found, so the paragraph also records the negative
 * findings. Only the answer 'yes' gives the suspicious wording.
 */
function spreadSentence({ svi, ln, bone }: ToolValues, t: TextPicker): string {
  const vesicles =
    svi === 'yes'
      ? t('精囊可疑受侵', 'Suspected seminal vesicle invasion')
      : t('精囊未见受侵', 'No seminal vesicle invasion');
  const nodes = ln === 'yes' ? t(SUSPECT_NODES) : t('盆腔未见可疑淋巴结', 'no suspicious pelvic nodes');
  const bones = bone === 'yes' ? t(SUSPECT_BONE) : t('骨盆骨质未见可疑转移', 'no suspected pelvic bone metastasis');
  return `${vesicles}；${nodes}；${bones}。`;
}

/**
 * Seminal vesicle invasion makes the result high by itself, while extension, nodes and bone raise
 * it to amber. The density counts from 0.20 here, not from 0.15 as in the density tool: PSA 7 in
 * 39.2 mL gives 0.178, which stays green with a score of 2. A NaN density fails the comparison and
 * changes nothing.
 */
function reportLevel(piRads: number, psad: number, { epe, svi, ln, bone }: ToolValues): ResultLevel {
  if (piRads >= 4 || svi === 'yes') return 'high';
  // If the cancer may have spread, the result must not be green, even if the prostate itself looks harmless.
  return piRads === 3 || psad >= 0.2 || lookUp(EXTENSION, epe) || ln === 'yes' || bone === 'yes' ? 'warn' : 'ok';
}

/**
 * Needs the three diameters and the score, and returns an error without them. The PSA is optional:
 * without it, the density disappears from the text and the advice rests on the score.
 */
export const prostateMriReport: ImagingToolSpec = {
  key: 'prostate_mri_report',
  icon: '📝',
  name: [
    '前列腺 mpMRI 结构化报告（PI-RADS v2.1 + PSAD + EPE）',
    'Prostate mpMRI Structured Report (PI-RADS v2.1 + PSAD + EPE)',
  ],
  short: ['前列腺 MRI 报告', 'Prostate MRI Report'],
  desc: [
    '录入前列腺三径与 PSA（自动算体积与 PSAD）、主病灶分区 / 侧别 / 层面 / 大小 / ADC、PI-RADS、包膜外侵犯（Mehralivand 分级）、精囊、淋巴结与骨，生成规范报告段与活检建议。',
    'Enter the three prostate diameters and the PSA (volume and PSAD are computed), the zone, side, level, size and ADC of the index lesion, PI-RADS, extraprostatic extension (Mehralivand grade), seminal vesicles, nodes and bone, and get a standard report block with a biopsy cue.',
  ],
  inputs: form(
    optionalMeasure('psa', 'PSA', 'ng/mL', examplePlaceholder(7.8)),
    measure('l', ['前列腺长径', 'Prostate length'], {
      unit: 'cm',
      unitCheck: 'smallOrgan',
      ph: examplePlaceholder(4.4),
    }),
    measure('w', ['横径', 'Width'], { unit: 'cm', unitCheck: 'smallOrgan', ph: examplePlaceholder(4.9) }),
    measure('h', ['前后径', 'Anteroposterior diameter'], {
      unit: 'cm',
      unitCheck: 'smallOrgan',
      ph: examplePlaceholder(3.5),
    }),
    choose('pirads', ['主病灶 PI-RADS', 'PI-RADS of the index lesion'], PI_RADS),
    choose('zone', ['分区', 'Zone'], ZONES),
    choose(
      'side',
      ['侧别', 'Side'],
      [
        ['l', '左侧', 'Left'],
        ['r', '右侧', 'Right'],
        ['b', '双侧 / 跨中线', 'Bilateral / across the midline'],
      ],
    ),
    choose('lvl', ['层面', 'Level'], GLAND_LEVELS),
    optionalMeasure('size', ['病灶最大径', 'Largest lesion diameter'], 'mm', examplePlaceholder(14), {
      unitCheck: 'nodule',
    }),
    optionalMeasure('adc', ['病灶 ADC（可空）', 'Lesion ADC'], 'µm²/s', examplePlaceholder(720)),
    choose(
      'epe',
      ['包膜外侵犯（Mehralivand）', 'Extraprostatic extension (Mehralivand)'],
      [
        ['0', '0 级：无', 'Grade 0: none'],
        ['1', '1 级：包膜接触 ≥1.5 cm 或包膜膨隆/不规则', 'Grade 1: capsular contact ≥1.5 cm, or bulge / irregularity'],
        ['2', '2 级：两者兼有', 'Grade 2: both'],
        ['3', '3 级：明确包膜外侵犯', 'Grade 3: frank extension'],
      ],
    ),
    choose(
      'svi',
      ['精囊侵犯', 'Seminal vesicle invasion'],
      [
        ['no', '无', 'None'],
        ['yes', '可疑 / 有', 'Suspected / present'],
      ],
    ),
    choose(
      'ln',
      ['盆腔淋巴结', 'Pelvic nodes'],
      [
        ['no', '无可疑', 'None suspicious'],
        ['yes', '可疑（短径 ≥8 mm 或形态可疑）', 'Suspicious (short axis ≥8 mm or morphology)'],
      ],
    ),
    choose(
      'bone',
      ['骨盆骨质', 'Pelvic bones'],
      [
        ['no', '未见可疑转移', 'No suspected metastasis'],
        ['yes', '可疑转移', 'Suspected metastasis'],
      ],
    ),
  ),
  compute(v, t) {
    const gland = ellipsoid(v);
    if (!gland) return { error: t('请填写前列腺三径', 'Enter the three prostate diameters') };
    const piRads = piRadsOf(v);
    // Catches NaN, and can't reject a real score because the codes start at 1. Everything below
    // relies on this check, since the helper functions would treat NaN as a low score or print it.
    if (!piRads)
      return {
        error: t(
          '请选择主病灶 PI-RADS（无病灶选 1 或 2）',
          'Select the PI-RADS of the index lesion (1 or 2 when there is none)',
        ),
      };

    const psa = num(v.psa);
    const psad = ratio(psa, gland.volume);
    // An empty text marks a PSA that is missing or 0. The gland sentence, the unit beside the main
    // value and the choice of advice all follow this one mark, so they can't disagree about
    // whether there is a density.
    const density = psa > 0 ? `PSAD ${fixed(psad, 2)}` : '';
    const volume = `${fixed(gland.volume, 1)} mL`;
    const size = t(
      `前列腺大小约 ${gland.diameters} cm，体积约 ${volume}`,
      `The prostate measures about ${gland.diameters} cm, volume about ${volume}`,
    );
    const glandSentence = density ? `${size}，PSA ${shortestText(psa)} ng/mL，${density}。` : `${size}。`;
    // The score is always the first entry, so a length above 1 means that at least one sign of
    // spread was added. Another entry that isn't such a sign would wrongly trigger the advice
    // about spread below.
    const impression = [
      `PI-RADS ${piRads}`,
      t(lookUp(EXTENSION, v.epe) ?? ''),
      v.svi === 'yes' && t('精囊可疑受侵', 'suspected seminal vesicle invasion'),
      v.ln === 'yes' && t(SUSPECT_NODES),
      v.bone === 'yes' && t(SUSPECT_BONE),
    ].filter(Boolean);
    const byScore = density ? biopsyCue(piRads, psad) : biopsyCueWithoutPsa(piRads);
    // Scores 4 and 5 keep their own advice, which already calls for a biopsy. A score of 2 with
    // EPE grade 3 gets the advice about spread instead.
    const cue = piRads < 4 && impression.length > 1 ? DESPITE_LOW_SCORE : byScore;
    return {
      primary: { label: 'PI-RADS', value: String(piRads), unit: density && `· ${density}` },
      level: reportLevel(piRads, psad, v),
      lines: [
        reportLine(
          t('报告段（可复制）', 'Report block (copy)'),
          glandSentence + lesionSentence(v, piRads, t) + spreadSentence(v, t),
        ),
        line(t('印象 / 建议', 'Impression / advice'), `${impression.join('，')}。${t(cue)}`),
        line(t('体积公式', 'Volume formula'), `${gland.diameters}×0.52 = ${volume}`),
      ],
      interpret: t(
        forPhysicians(
          '请先用 PI-RADS v2.1 工具按所在分区的主导序列评分，再填入此处。EPE 分级（2019）：1 级为包膜接触 ≥1.5 cm 或包膜膨隆 / 不规则，2 级为两者兼有，3 级为明确包膜外侵犯。',
          'Derive the score with the PI-RADS v2.1 tool, by the dominant sequence of the zone, and enter it here. EPE grades (2019): 1, capsular contact ≥1.5 cm or bulge / irregularity; 2, both; 3, frank extension.',
        ),
      ),
    };
  },
  note: [
    'PI-RADS v2.1（Eur Urol 2019）；EPE 分级依据 Mehralivand 等（Radiology 2019）。',
    'PI-RADS v2.1 (Eur Urol 2019); EPE grade after Mehralivand et al. (Radiology 2019).',
  ],
};

/**
 * The specs are turned into catalogue tools only here, and the tests run against this list.
 */
export const PROSTATE_MRI: readonly ClinicalTool[] = [imagingTool(psaDensity), imagingTool(prostateMriReport)];
