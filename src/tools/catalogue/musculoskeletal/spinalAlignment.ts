/*
 * Describes three spine tools, for the scoliosis curve, sagittal spinopelvic balance and vertebral
 * slip, and converts each spec with mskTool. Graded values sit in items, typed in directly or
 * calculated from the pre form; extra adds lines that need several answers at once. A blank field
 * is not a number, and that passes through the arithmetic, so the item or line that needed it is
 * left out. Bands include their lower limit and exclude their upper one. The first item with a
 * value becomes the headline figure, so the order of items matters.
 */
import type { TextPicker } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, optionalMeasure, YEARS } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskLine, MskToolSpec } from '#/tools/imaging/measurements/types';
import { ratio } from '#/tools/imaging/numbers';
import { allNumbers, num } from '#/tools/kit/read';
import { denoise, fixed, shortestText } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * Returns the progression factor, plus a bracing line when the criteria fit. Cobb angle, Risser
 * grade and age are all needed. Risser 0 is a valid answer, so the guard tests for numbers and not
 * for truthiness.
 */
function progressionLines(cobb: number, v: ToolValues, t: TextPicker): MskLine[] {
  const age = num(v.age);
  const risser = num(v.risser);
  // The age test keeps out a division by zero and, because NaN > 0 is false, a blank age as well.
  if (!(allNumbers(cobb, risser) && age > 0)) return [];
  // Cobb 25, Risser 2 and age 10 give (25 − 6) / 10 = 1.90.
  const factorText = `(${shortestText(cobb)} − 3×${risser}) / ${shortestText(age)} = ${fixed((cobb - 3 * risser) / age, 2)}`;
  const lines = [
    {
      k: t('Lonstein-Carlson 进展因子', 'Lonstein-Carlson progression factor'),
      v:
        factorText +
        t(
          '；越高进展风险越大，≥1.4 提示高进展风险',
          '; the higher, the greater the risk, and ≥1.4 suggests a high risk of progression',
        ),
    },
  ];
  // All limits are inclusive, so age 10, Risser 2 and Cobb 25 just qualify. The window ends at 40°
  // while the moderate band runs on to 45°, so a 42° curve is graded moderate but gets no bracing
  // line.
  if (age >= 10 && risser <= 2 && cobb >= 25 && cobb <= 40)
    lines.push({
      k: t('支具', 'Bracing'),
      v: t(
        '符合 SRS 支具治疗常用入选条件（≥10 岁、Risser 0–2、Cobb 25–40°）',
        'Meets the usual SRS criteria for bracing (age ≥10, Risser 0–2, Cobb 25–40°)',
      ),
    });
  return lines;
}

/**
 * Expects the current angle minus the prior one, so a positive change means a larger curve. A
 * blank prior angle makes the change NaN and yields no line.
 */
function changeLines(changeDegrees: number, t: TextPicker): MskLine[] {
  if (!allNumbers(changeDegrees)) return [];
  // Rounded for display only: 4.6 prints as +5° yet is read as below 5°, because the threshold is
  // tested on the unrounded change.
  const changeText = `${changeDegrees > 0 ? '+' : ''}${fixed(changeDegrees, 0)}`;
  // A change of 0 would fall under improvement here, but the direction is used only for changes of
  // at least 5° either way.
  const direction = changeDegrees > 0 ? t('真实进展', 'true progression') : t('真实改善', 'true improvement');
  const reading =
    Math.abs(changeDegrees) >= 5
      ? t('°：超过测量误差，', '°: beyond measurement error, ') + direction
      : t('°：<5°，在测量误差内', '°: <5°, within measurement error');
  // The level uses the signed change: +6 gives 'warn' even when the angle itself is normal at 9°,
  // while −6 stays 'ok' because the curve got smaller.
  return [
    {
      k: t('与前次比较', 'Against the prior film'),
      v: changeText + reading,
      level: changeDegrees >= 5 ? 'warn' : 'ok',
    },
  ];
}

/**
 * The Cobb angle is the only graded item; Risser, age and prior angle are optional and feed extra.
 * A prior angle without a current one therefore ends in an error. A shared limit belongs to the
 * higher band, so 25° is moderate.
 */
export const cobbScoliosis: MskToolSpec = {
  key: 'cobb_scoliosis',
  group: 'spine',
  icon: '🦴',
  name: ['脊柱侧弯 Cobb 角与进展风险', 'Scoliosis Cobb Angle and Progression Risk'],
  short: ['Cobb 角', 'Cobb angle'],
  desc: [
    '输入 Cobb 角，可加 Risser 征、年龄与前次 Cobb 角：给出严重程度、处理方向、Lonstein-Carlson 进展因子与是否真实进展（≥5°）。',
    'Enter the Cobb angle, with the Risser sign, age and prior angle if known, for the severity, the direction of management, the Lonstein-Carlson progression factor and whether the curve has truly progressed (≥5°).',
  ],
  method: [
    '站立位全脊柱后前位片。找出上、下端椎（弯曲两端倾斜最大的椎体），沿上端椎上终板与下端椎下终板各画一线，两线（或其垂线）的夹角即 Cobb 角；终板不清时改用椎弓根上、下缘。同一观察者的误差约 ±3–5°，两次相差 ≥5° 才算真实进展；随访应沿用同一端椎。',
    'Standing full-spine PA radiograph. Find the upper and lower end vertebrae (the most tilted at either end of the curve) and draw lines along the superior endplate of the upper and the inferior endplate of the lower one; the angle between them, or between their perpendiculars, is the Cobb angle. Use the pedicle margins when an endplate is unclear. One observer errs by about ±3–5°, so only a difference ≥5° is true progression; keep the same end vertebrae at follow-up.',
  ],
  pre: form(
    choose(
      'risser',
      ['Risser 征（髂嵴骨骺）', 'Risser sign (iliac apophysis)'],
      [
        ['0', '0 级：未出现', '0: not visible'],
        ['1', '1'],
        ['2', '2'],
        ['3', '3'],
        ['4', '4'],
        ['5', '5 级：与髂骨融合', '5: fused with the ilium'],
      ],
      { optional: true },
    ),
    optionalMeasure('age', ['年龄', 'Age'], YEARS, examplePlaceholder(12), { param: 'age' }),
    optionalMeasure(
      'prior',
      ['前次 Cobb 角（同一端椎）', 'Prior Cobb angle (same end vertebrae)'],
      '°',
      examplePlaceholder(22),
    ),
  ),
  items: [
    {
      key: 'cobb',
      label: ['Cobb 角', 'Cobb angle'],
      unit: '°',
      ph: examplePlaceholder(28),
      bands: [
        [null, 10, '<10°：脊柱不对称，不诊断侧弯', '<10°: spinal asymmetry, not scoliosis', 'ok'],
        [
          10,
          25,
          '10–25°：轻度，观察；生长期每 4–6 个月复查',
          '10–25°: mild, observe; every 4–6 months during growth',
          'info',
        ],
        [
          25,
          45,
          '25–45°：中度，生长期（Risser 0–2）考虑支具',
          '25–45°: moderate, consider bracing during growth (Risser 0–2)',
          'warn',
        ],
        [
          45,
          null,
          '≥45°：重度，考虑手术评估（成年后 >50° 仍可每年进展约 1°）',
          '≥45°: severe, consider surgical assessment (curves >50° may still progress about 1° a year in adults)',
          'high',
        ],
      ],
    },
  ],
  // Cleaning the difference keeps the 5° limit exact: 16.4 − 11.4 comes out slightly under 5 in
  // floating point and would otherwise count as measurement error.
  extra: (v, t) => ({
    lines: [...progressionLines(num(v.cobb), v, t), ...changeLines(denoise(num(v.cobb) - num(v.prior)), t)],
  }),
  refs: [
    { cite: 'Cobb JR. Outline for the study of scoliosis. Instr Course Lect. 1948.' },
    {
      cite: 'Lonstein JE, Carlson JM. The prediction of curve progression in untreated idiopathic scoliosis during growth. J Bone Joint Surg Am. 1984.',
    },
    {
      cite: 'Richards BS, et al. Standardization of criteria for adolescent idiopathic scoliosis brace studies. Spine. 2005.',
    },
  ],
};

/**
 * The pre form holds the angles that several results share; only SVA is typed into its own item.
 * PI 55 and PT 24 put 24 in the headline, and once LL is given PI − LL takes its place. PI alone
 * gives no item a value and ends in an error.
 */
export const spinopelvicAlignment: MskToolSpec = {
  key: 'spinopelvic_alignment',
  group: 'spine',
  icon: '🧍',
  name: ['脊柱-骨盆矢状位参数（PI / PT / SS / LL / SVA）', 'Sagittal Spinopelvic Parameters (PI / PT / SS / LL / SVA)'],
  short: ['脊柱骨盆参数', 'Spinopelvic parameters'],
  desc: [
    '输入 PI、PT、LL、SVA（可加 SS）：核对 PI = PT + SS，给出 SRS-Schwab 矢状位修正因子（PI−LL、PT、SVA）与 Roussouly 分型方向。',
    'Enter PI, PT, LL and SVA (SS if measured) to check PI = PT + SS and get the SRS-Schwab sagittal modifiers (PI−LL, PT, SVA) and the likely Roussouly type.',
  ],
  method: [
    '站立位全脊柱侧位片，须包括双侧股骨头与 C7。PI：股骨头中心（取双侧中点）至 S1 终板中点的连线与 S1 终板垂线的夹角；PT：该连线与铅垂线的夹角；SS：S1 终板与水平线的夹角，PI = PT + SS。LL：L1 上终板与 S1 上终板的夹角。SVA：C7 铅垂线至 S1 后上角的水平距离，位于前方为正。',
    'Standing full-spine lateral radiograph that shows both femoral heads and C7. PI is the angle between the line from the femoral-head centre (midpoint of both) to the middle of the S1 endplate and the perpendicular to that endplate; PT is that line against the vertical; SS is the S1 endplate against the horizontal, and PI = PT + SS. LL lies between the superior endplates of L1 and S1. SVA is the horizontal distance from the C7 plumb line to the posterosuperior corner of S1, positive when anterior.',
  ],
  pre: form(
    optionalMeasure('pi', 'PI', '°', examplePlaceholder(55)),
    optionalMeasure('pt', 'PT', '°', examplePlaceholder(24)),
    optionalMeasure('ll', ['LL（L1–S1）', 'LL (L1–S1)'], '°', examplePlaceholder(38)),
    optionalMeasure('ss_in', ['SS（选填，不填则 = PI − PT）', 'SS (PI − PT when empty)'], '°', examplePlaceholder(31)),
  ),
  items: [
    {
      key: 'pi_ll',
      label: ['PI − LL', 'PI − LL'],
      unit: '°',
      // PI 55 with LL 30 gives 25, above 20 and so 'high'. The result may be negative when LL
      // exceeds PI, hence the band below −10.
      calc: v => num(v.pi) - num(v.ll),
      bands: [
        [null, -10, '< −10°：LL 大于 PI（过度前凸）', '< −10°: LL exceeds PI (hyperlordosis)', 'info'],
        [-10, 10, '−10–10°：匹配（Schwab 0）', '−10–10°: matched (Schwab 0)', 'ok'],
        [10, 20, '10–20°：中度不匹配（Schwab +）', '10–20°: moderate mismatch (Schwab +)', 'warn'],
        [20, null, '>20°：明显不匹配（Schwab ++）', '>20°: marked mismatch (Schwab ++)', 'high'],
      ],
    },
    {
      key: 'pt',
      label: ['骨盆倾斜角 PT', 'Pelvic tilt PT'],
      unit: '°',
      // PT is read from the pre form because SS and the consistency check use the same input.
      calc: v => num(v.pt),
      bands: [
        [null, 20, '<20°：无代偿（Schwab 0）', '<20°: no compensation (Schwab 0)', 'ok'],
        [
          20,
          30,
          '20–30°：中度骨盆后倾代偿（Schwab +）',
          '20–30°: moderate compensatory retroversion (Schwab +)',
          'warn',
        ],
        [30, null, '>30°：明显骨盆后倾（Schwab ++）', '>30°: marked pelvic retroversion (Schwab ++)', 'high'],
      ],
    },
    {
      key: 'sva',
      label: ['矢状位垂直轴 SVA', 'Sagittal vertical axis SVA'],
      unit: 'mm',
      belowZero: true,
      ph: examplePlaceholder(45),
      bands: [
        [null, 40, '<40 mm：平衡（Schwab 0）', '<40 mm: balanced (Schwab 0)', 'ok'],
        [40, 95, '40–95 mm：中度正失衡（Schwab +）', '40–95 mm: moderate positive imbalance (Schwab +)', 'warn'],
        [95, null, '>95 mm：明显正失衡（Schwab ++）', '>95 mm: marked positive imbalance (Schwab ++)', 'high'],
      ],
    },
    {
      key: 'ss',
      label: ['骶骨倾斜角 SS', 'Sacral slope SS'],
      unit: '°',
      // A measured SS takes precedence. Otherwise the identity PI = PT + SS supplies it: 55 − 24 =
      // 31, which falls below 35.
      calc: v => (allNumbers(num(v.ss_in)) ? num(v.ss_in) : num(v.pi) - num(v.pt)),
      bands: [
        [null, 35, '<35°：Roussouly 1 或 2 型（低 SS）', '<35°: Roussouly type 1 or 2 (low SS)', 'info'],
        [35, 45, '35–45°：Roussouly 3 型（平衡型）', '35–45°: Roussouly type 3 (balanced)', 'ok'],
        [45, null, '>45°：Roussouly 4 型（高 SS、长前凸）', '>45°: Roussouly type 4 (high SS, long lordosis)', 'info'],
      ],
    },
  ],
  extra(v, t) {
    const pi = num(v.pi);
    if (!allNumbers(pi)) return {};
    // Uses the measured SS and not the derived one, which would agree with PI by construction.
    // With PT or SS blank the sum is NaN, and the comparison below is then false without a
    // separate guard.
    const sum = denoise(num(v.pt) + num(v.ss_in));
    const lines: MskLine[] = [];
    // PT 10 and SS 40 make 50, which is 5 away from PI 55 and brings the warning; a difference of
    // exactly 3 does not.
    if (Math.abs(denoise(pi - sum)) > 3)
      lines.push({
        k: t('一致性', 'Consistency'),
        v: t(
          `PT + SS = ${fixed(sum, 0)}° 与 PI ${shortestText(pi)}° 相差 >3°，请复核测量`,
          `PT + SS = ${fixed(sum, 0)}° differs from PI ${shortestText(pi)}° by >3°; check the measurements`,
        ),
        level: 'warn',
      });
    // Needs only PI, not LL, and carries no level because it is a reference range: PI 55 gives
    // 45–65°.
    lines.push({
      k: t('理想 LL 参考', 'Target LL'),
      v: `${t('约', 'about')} PI ± 10° = ${fixed(pi - 10, 0)}–${fixed(pi + 10, 0)}°`,
    });
    return { lines };
  },
  refs: [
    {
      cite: 'Schwab F, et al. Scoliosis Research Society-Schwab adult spinal deformity classification: a validation study. Spine. 2012.',
    },
    {
      cite: 'Legaye J, et al. Pelvic incidence: a fundamental pelvic parameter for three-dimensional regulation of spinal sagittal curves. Eur Spine J. 1998.',
    },
    {
      cite: 'Roussouly P, et al. Classification of the normal variation in the sagittal alignment of the human lumbar spine and pelvis in the standing position. Spine. 2005.',
    },
  ],
};

/**
 * Grades the slip distance as a percentage of the endplate width below it. The limits 25.01, 50.01
 * and 75.01 keep exactly 25, 50 and 75% in the lower grade, because a band excludes its upper
 * limit: on a 40 mm endplate, 10 mm is grade I, 20 mm is II and 30 mm is III.
 */
export const spondylolisthesisSlip: MskToolSpec = {
  key: 'spondylolisthesis_slip',
  group: 'spine',
  icon: '📐',
  name: ['腰椎滑脱滑移率与 Meyerding 分度', 'Spondylolisthesis Slip Percentage and Meyerding Grade'],
  short: ['滑脱 Meyerding', 'Meyerding slip'],
  desc: [
    '输入滑移距离与下位椎体上终板前后径：算滑移百分比并给出 Meyerding I–V 度。',
    'Enter the slip distance and the AP width of the superior endplate below it, for the slip percentage and Meyerding grade I–V.',
  ],
  method: [
    '站立位腰椎侧位片，必要时加摄过屈、过伸位。W 为下位椎体上终板前后径；D 为上位椎体后下角至下位椎体后上角沿终板方向的距离；滑移率 = D / W × 100%。屈伸位间位移变化 >3–4 mm 或成角变化 >10° 提示不稳。',
    'Standing lateral lumbar radiograph, with flexion and extension views when needed. W is the AP width of the superior endplate of the lower vertebra; D runs along that endplate from the posteroinferior corner of the upper vertebra to the posterosuperior corner of the lower; slip = D / W × 100%. A change of >3–4 mm or >10° between flexion and extension suggests instability.',
  ],
  pre: form(
    optionalMeasure('d', ['滑移距离 D', 'Slip distance D'], 'mm', examplePlaceholder(12)),
    optionalMeasure('w', ['下位椎体上终板前后径 W', 'AP width W of the endplate below'], 'mm', examplePlaceholder(42)),
  ),
  items: [
    {
      key: 'slip',
      label: ['滑移率', 'Slip'],
      unit: '%',
      // A slip of 12 mm on 42 mm gives 28.6%, grade II. A width of 0 yields no gradable value, so
      // the tool ends in its error instead of a grade.
      calc: v => ratio(num(v.d), num(v.w)) * 100,
      bands: [
        [null, 25.01, '≤25%：Meyerding I 度', '≤25%: Meyerding grade I', 'info'],
        [25.01, 50.01, '25–50%：II 度', '25–50%: grade II', 'warn'],
        [50.01, 75.01, '50–75%：III 度（高度滑脱）', '50–75%: grade III (high-grade slip)', 'high'],
        [75.01, 100, '75–100%：IV 度', '75–100%: grade IV', 'high'],
        [100, null, '>100%：V 度（椎体完全滑脱）', '>100%: grade V (spondyloptosis)', 'high'],
      ],
    },
  ],
  refs: [{ cite: 'Meyerding HW. Spondylolisthesis. Surg Gynecol Obstet. 1932.' }],
};

export const SPINAL_ALIGNMENT: readonly ClinicalTool[] = [
  mskTool(cobbScoliosis),
  mskTool(spinopelvicAlignment),
  mskTool(spondylolisthesisSlip),
];
