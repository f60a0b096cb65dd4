/*
 * Describes three hip tools as data and exports them converted by mskTool. The adult set is read
 * through cut-off bands alone, and the child tool adds a calculated percentage and angles gated by
 * age. The infant ultrasound tool has no banded items: its result comes from a chain of functions
 * that grade α first and ask for β or the age only when α leaves the type open. Form values are
 * read with num, and a blank one is either caught by allNumbers or makes a comparison false.
 */
import type { TextPair } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, optionalMeasure, WEEKS } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskLevel, MskToolSpec } from '#/tools/imaging/measurements/types';
import { ratio } from '#/tools/imaging/numbers';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Bands run from, below, Chinese, English, level: the lower edge is included, the upper is not,
 * and null leaves an end open. Neighbours share an edge, so fractions find a band: an LCEA of 39.9
 * is under 40 and stays normal although the label says 25–39°. Where a label includes its upper
 * limit, the edge sits 0.01 higher, which keeps a Tönnis angle of exactly 10 normal. Move both
 * copies of an edge together, with the texts that quote it.
 */
export const hipFaiDysplasia: MskToolSpec = {
  key: 'hip_fai_dysplasia',
  group: 'hip',
  icon: '🦵',
  name: [
    '髋关节发育不良与 FAI 测量（LCEA / Tönnis / α 角 / 颈干角）',
    'Hip Dysplasia and FAI Measurements (LCEA / Tönnis / α Angle / Neck-Shaft Angle)',
  ],
  short: ['髋 FAI / 发育不良', 'Hip FAI / dysplasia'],
  desc: [
    '外侧中心边缘角、Tönnis 角、α 角、颈干角、股骨前倾角与关节间隙，判断髋臼发育不良、钳夹 / 凸轮型撞击与保髋条件。',
    'The lateral centre-edge, Tönnis, α and neck-shaft angles, femoral version and joint space, for acetabular dysplasia, pincer or cam impingement and the prospects of hip preservation.',
  ],
  method: [
    '标准站立或仰卧骨盆正位片（尾骨尖正对耻骨联合，相距 1–3 cm）。LCEA：过股骨头中心的垂线与股骨头中心至髋臼外缘（硬化带外缘）连线的夹角。Tönnis 角：承重区硬化带内、外侧端连线与水平线的夹角。α 角：在 45° Dunn 位或 MRI 放射状重建上，股骨颈轴线与股骨头中心至头颈交界失圆点连线的夹角。颈干角：股骨颈轴线与股骨干轴线的夹角。股骨前倾角在 CT / MRI 上测量，不同方法可相差达 10°。',
    'Standard standing or supine AP pelvis, the coccyx tip 1–3 cm above the pubic symphysis. LCEA lies between the vertical through the femoral-head centre and the line from that centre to the lateral edge of the sourcil. The Tönnis angle lies between the line joining the ends of the sourcil and the horizontal. The α angle is taken on a 45° Dunn view or a radial MRI, between the neck axis and the line from the head centre to where the head-neck junction loses its roundness. The neck-shaft angle lies between the neck and shaft axes. Femoral version is measured on CT or MRI, where methods differ by up to 10°.',
  ],
  items: [
    {
      key: 'lcea',
      label: ['外侧中心边缘角 LCEA', 'Lateral centre-edge angle LCEA'],
      unit: '°',
      ph: examplePlaceholder(28),
      bands: [
        [null, 20, '<20°：髋臼发育不良', '<20°: acetabular dysplasia', 'high'],
        [20, 25, '20–25°：临界发育不良', '20–25°: borderline dysplasia', 'warn'],
        [25, 40, '25–39°：正常', '25–39°: normal', 'ok'],
        [40, null, '≥40°：过度覆盖（钳夹型 FAI）', '≥40°: overcoverage (pincer FAI)', 'warn'],
      ],
    },
    {
      key: 'tonnis',
      label: ['Tönnis 角（髋臼指数）', 'Tönnis angle (acetabular index)'],
      unit: '°',
      ph: examplePlaceholder(8),
      bands: [
        [null, 0, '<0°：过度覆盖（钳夹型）', '<0°: overcoverage (pincer)', 'warn'],
        [0, 10.01, '0–10°：正常', '0–10°: normal', 'ok'],
        [10.01, null, '>10°：髋臼发育不良（承重区陡）', '>10°: acetabular dysplasia (steep sourcil)', 'high'],
      ],
    },
    {
      key: 'alpha',
      label: ['α 角', 'α angle'],
      unit: '°',
      ph: examplePlaceholder(62),
      bands: [
        [null, 55.01, '≤55°：正常', '≤55°: normal', 'ok'],
        [
          55.01,
          null,
          '>55°：凸轮型 FAI 形态（>60° 特异性更高）',
          '>55°: cam morphology (>60° is more specific)',
          'warn',
        ],
      ],
    },
    {
      key: 'nsa',
      label: ['颈干角', 'Neck-shaft angle'],
      unit: '°',
      ph: examplePlaceholder(130),
      bands: [
        [null, 120, '<120°：髋内翻', '<120°: coxa vara', 'warn'],
        [120, 140.01, '120–140°：正常（平均约 125–135°）', '120–140°: normal (mean about 125–135°)', 'ok'],
        [140.01, null, '>140°：髋外翻', '>140°: coxa valga', 'warn'],
      ],
    },
    {
      key: 'fv',
      label: ['股骨前倾角', 'Femoral anteversion'],
      unit: '°',
      ph: examplePlaceholder(15),
      bands: [
        [
          null,
          5,
          '<5°：前倾减小 / 后倾（加重撞击）',
          '<5°: reduced anteversion / retroversion (worsens impingement)',
          'warn',
        ],
        [5, 25.01, '5–25°：正常范围（多为 10–20°）', '5–25°: normal range (mostly 10–20°)', 'ok'],
        [25.01, null, '>25°：前倾过大（加重不稳）', '>25°: excessive anteversion (worsens instability)', 'warn'],
      ],
    },
    {
      key: 'jsw',
      label: ['最窄关节间隙', 'Minimum joint space'],
      unit: 'mm',
      ph: examplePlaceholder(3.5),
      bands: [
        [
          null,
          2,
          '<2 mm：明显狭窄，保髋手术效果差',
          '<2 mm: marked narrowing, poor results of hip preservation',
          'high',
        ],
        [2, 3, '2–3 mm：轻度狭窄', '2–3 mm: mild narrowing', 'info'],
        [3, null, '≥3 mm：正常', '≥3 mm: normal', 'ok'],
      ],
    },
  ],
  refs: [
    {
      cite: 'Wiberg G. Studies on dysplastic acetabula and congenital subluxation of the hip joint. Acta Chir Scand Suppl. 1939.',
    },
    {
      cite: 'Tannast M, et al. What are the radiographic reference values for acetabular under- and overcoverage? Clin Orthop Relat Res. 2015.',
    },
    {
      cite: 'Nötzli HP, et al. The contour of the femoral head-neck junction as a predictor for the risk of anterior impingement. J Bone Joint Surg Br. 2002.',
    },
    {
      cite: 'Griffin DR, et al. The Warwick Agreement on femoroacetabular impingement syndrome. Br J Sports Med. 2016.',
    },
  ],
};

/**
 * Either a grading or a message about the missing input. The caller tells them apart by the error
 * key, so the grading shape must not gain a field of that name.
 */
type GrafType = { type: string; level: MskLevel; management: TextPair } | { error: TextPair };

/**
 * Chinese first, then English. This pair and the next are also spread into the reference table as
 * the last two cells of a row, so their order matters there too.
 */
const MATURE: TextPair = ['成熟髋，无需处理', 'mature hip, no treatment'];
const DELAYED: TextPair = ['骨化延迟，外展治疗', 'delayed ossification, abduction treatment'];

/**
 * Splits α from 50 up to, but not including, 60 by age. The caller has settled that range and it
 * is not checked again here.
 */
function immatureHip(alpha: number, weeks: number): GrafType {
  // A blank age would fail the comparisons below and drop through to plain IIa, so it has to be
  // stopped first.
  if (!allNumbers(weeks))
    return {
      error: ['α 50–59° 时需要周龄区分 IIa / IIb', 'With α 50–59° the age in weeks is needed to tell IIa from IIb'],
    };
  // Tested before the 55° split, so from 12 weeks on α no longer matters: 58° at 12 weeks and 55°
  // at 17 weeks are both IIb.
  if (weeks >= 12) return { type: 'IIb', level: 'warn', management: DELAYED };
  // 54.9° at 6 weeks is IIa−, while 55° at 6 weeks or 53° at 4 weeks goes on to the observation
  // result.
  if (weeks >= 6 && alpha < 55)
    return {
      type: 'IIa−',
      level: 'warn',
      management: ['成熟落后于月龄，外展治疗', 'maturation lags behind age, abduction treatment'],
    };
  return {
    type: weeks >= 6 ? 'IIa+' : 'IIa',
    level: 'info',
    management: [
      '生理性不成熟，4–6 周复查至成熟（12 周前应达 I 型）',
      'physiologically immature; repeat every 4–6 weeks until mature (type I is due by 12 weeks)',
    ],
  };
}

/**
 * Divides α from 43 up to, but not including, 50 by β alone. The limit is strict, so 77 is still
 * IIc and 80 is D; both are graded high.
 */
function criticalHip(beta: number): GrafType {
  // Without this check a blank β would compare as not above 77 and be reported as IIc.
  if (!allNumbers(beta))
    return { error: ['α 43–49° 时需要 β 角区分 IIc / D', 'With α 43–49° the β angle is needed to tell IIc from D'] };
  return beta > 77
    ? {
        type: 'D',
        level: 'high',
        management: [
          '偏心髋（开始脱位），外展治疗并密切复查',
          'decentering hip (beginning dislocation), abduction treatment with close follow-up',
        ],
      }
    : {
        type: 'IIc',
        level: 'high',
        management: [
          '临界髋，外展治疗（如 Pavlik 吊带）',
          'critical hip, abduction treatment (such as a Pavlik harness)',
        ],
      };
}

/**
 * Walks down the α limits 60, 50 and 43. Each test relies on the ones above having returned, so
 * their order can't change. Where α lands decides which other input counts: α 47 with β 77 passes
 * two limits, reaches criticalHip and comes back as IIc, whatever the age or labrum.
 */
function grafType(alpha: number, beta: number, weeks: number, labrum: string | undefined): GrafType {
  // A blank α would fail all the comparisons below and end up in the dislocated group.
  if (!allNumbers(alpha)) return { error: ['请输入 α 角', 'Enter the α angle'] };
  // β may be blank here, unlike in criticalHip: it then compares false and gives Ia, so α 62 alone
  // is enough. β 55 is Ia and 58 is Ib.
  if (alpha >= 60) return { type: beta > 55 ? 'Ib' : 'Ia', level: 'ok', management: MATURE };
  if (alpha >= 50) return immatureHip(alpha, weeks);
  if (alpha >= 43) return criticalHip(beta);
  // Only α below 43 gets here. The labrum refines the type but is not required: α 40 gives III /
  // IV, and choosing down makes it IV.
  return {
    type: lookUp({ up: 'III', down: 'IV' }, labrum) ?? 'III / IV',
    level: 'high',
    management: [
      '脱位髋，转小儿骨科复位后外展固定',
      'dislocated hip, refer to pediatric orthopedics for reduction and abduction fixation',
    ],
  };
}

/**
 * The measures are optional in the form because α decides which others are needed; grafType asks
 * for a missing one. With items empty, type, level and text come from extra. The field keys and
 * the choices up and down are read by name elsewhere, so rename them in both places. The table is
 * fixed text that restates the limits in grafType and must be edited along with them.
 */
export const grafHipUs: MskToolSpec = {
  key: 'graf_hip_us',
  group: 'peds',
  icon: '👶',
  name: ['婴儿髋关节超声 Graf 分型', 'Infant Hip Ultrasound Graf Type'],
  short: ['Graf 分型', 'Graf type'],
  desc: [
    '输入 α 角、β 角与周龄，按 Graf 法给出 I–IV 型 / D 型与处理（观察、复查或外展治疗）。',
    'Enter the α and β angles and the age in weeks, for the Graf type I–IV / D and its management (observation, a repeat scan or abduction treatment).',
  ],
  method: [
    '婴儿侧卧，取标准冠状切面：须同时显示平直的髂骨下缘、髂骨下支（软骨-骨交界最低点）与盂唇。基线沿髂骨外缘；骨顶线自髂骨下支向骨性髋臼顶作切线，与基线的夹角为 α（骨性覆盖）；软骨顶线自骨缘转折点经盂唇中心，与基线的夹角为 β（软骨覆盖）。切面不标准时不得分型。',
    'Standard coronal plane with the infant on its side, showing at once a straight lower iliac edge, the lower limb of the ilium (lowest point of the cartilage-bone junction) and the labrum. The baseline runs along the outer ilium; the bony roof line runs from the lower limb as a tangent to the bony roof and makes α (bony cover) with it; the cartilage roof line runs from the turning point of the bony rim through the centre of the labrum and makes β (cartilage cover). Never type a plane that is not standard.',
  ],
  pre: form(
    optionalMeasure('alpha', ['α 角（骨顶角）', 'α angle (bony roof)'], '°', examplePlaceholder(56)),
    optionalMeasure('beta', ['β 角（软骨顶角）', 'β angle (cartilage roof)'], '°', examplePlaceholder(70)),
    optionalMeasure('wk', ['周龄', 'Age'], WEEKS, examplePlaceholder(8)),
    choose(
      'lab',
      ['盂唇位置（α <43° 时）', 'Position of the labrum (with α <43°)'],
      [
        ['up', '被挤向头侧（外翻）', 'Pushed cranially (everted)'],
        ['down', '被挤向尾侧（内翻）', 'Pushed caudally (inverted)'],
      ],
      { optional: true },
    ),
  ),
  items: [],
  table: [
    ['Ia / Ib', 'α ≥60°（β ≤55° 为 Ia，>55° 为 Ib）', 'α ≥60° (Ia with β ≤55°, Ib with β >55°)', ...MATURE],
    [
      'IIa',
      'α 50–59°，<12 周（6 周后 α <55° 为 IIa−）',
      'α 50–59°, <12 weeks (IIa− with α <55° from 6 weeks)',
      '生理性不成熟，复查；IIa− 外展治疗',
      'physiologically immature, repeat; abduction treatment for IIa−',
    ],
    ['IIb', 'α 50–59°，≥12 周', 'α 50–59°, ≥12 weeks', ...DELAYED],
    ['IIc', 'α 43–49°，β ≤77°', 'α 43–49°, β ≤77°', '临界髋，外展治疗', 'critical hip, abduction treatment'],
    [
      'D',
      'α 43–49°，β >77°',
      'α 43–49°, β >77°',
      '偏心髋（开始脱位），治疗',
      'decentering hip (beginning dislocation), treat',
    ],
    [
      'III / IV',
      'α <43°，盂唇向头侧（III）/ 尾侧（IV）',
      'α <43°, labrum cranial (III) / caudal (IV)',
      '脱位，复位后外展固定',
      'dislocated; reduce, then fix in abduction',
    ],
  ],
  // With α 56, β 70 and 8 weeks the type is IIa+, and the first line reads 56° / 70°，8 周 in
  // Chinese.
  extra(v, t) {
    const alpha = num(v.alpha);
    const beta = num(v.beta);
    const weeks = num(v.wk);
    const graf = grafType(alpha, beta, weeks, v.lab);
    // Must come before management is read: that field exists only on the grading shape, and this
    // check narrows the type for the lines below.
    if ('error' in graf) return { error: t(graf.error) };
    const management = t(graf.management);
    // Drops a blank β, so α 62 alone prints as 62° with no dangling slash. α is known to be a
    // number by now, since grafType rejects the input otherwise.
    const angles = [alpha, beta]
      .filter(Number.isFinite)
      .map(angle => `${shortestText(angle)}°`)
      .join(' / ');
    // The age is printed whenever it was entered, even if it played no part in the type; when
    // blank, the comma goes too.
    const age = allNumbers(weeks) ? `${t('，', ', ')}${shortestText(weeks)} ${t(WEEKS)}` : '';
    return {
      primary: { label: 'Graf', value: graf.type, unit: '' },
      level: graf.level,
      summary: t(`Graf ${graf.type} 型：${management}`, `Graf type ${graf.type}: ${management}`),
      lines: [
        { k: 'α / β', v: angles + age },
        { k: t('处理', 'Management'), v: management },
      ],
    };
  },
  refs: [
    {
      cite: 'Graf R. The diagnosis of congenital hip-joint dislocation by the ultrasonic compound treatment. Arch Orthop Trauma Surg. 1980.',
    },
    { cite: 'Graf R. Hip Sonography: Diagnosis and Management of Infant Hip Dysplasia. 2nd ed. 2006.' },
  ],
};

/**
 * The acetabular limit falls with age, 30°, 25°, then 20°, so that angle is split into three
 * items, each tied to one ag choice through when; the codes there must match the form. A value
 * belonging to another age is not counted: ai2 28 with a1 chosen is treated as nothing entered.
 * With A 9, B 20, a2 and ai2 28, the 45% grades high and becomes the headline, ahead of the 28° at
 * warn.
 */
export const hipMigrationIndex: MskToolSpec = {
  key: 'hip_migration_index',
  group: 'peds',
  icon: '🧒',
  name: ['儿童髋关节 Reimers 移位指数与髋臼指数', 'Pediatric Hip Reimers Migration Index and Acetabular Index'],
  short: ['Reimers 移位指数', 'Reimers migration index'],
  desc: [
    '输入股骨头位于 Perkins 线外侧的宽度与股骨头总宽：算 Reimers 移位指数（脑瘫髋监测）；可加髋臼指数按年龄判读。',
    'Enter the width of the femoral head lateral to Perkins’ line and its total width, for the Reimers migration index (hip surveillance in cerebral palsy); the acetabular index can be added and is read by age.',
  ],
  method: [
    '标准仰卧骨盆正位片，双下肢伸直并拢、髌骨朝上。过两侧 Y 形软骨作 Hilgenreiner 线，过髋臼外缘作其垂线即 Perkins 线。A 为股骨头位于 Perkins 线外侧的宽度，B 为股骨头总宽，MI = A / B × 100%。髋臼指数为 Hilgenreiner 线与 Y 形软骨外缘至髋臼外缘连线的夹角。',
    'Standard supine AP pelvis, legs extended together and patellae facing up. Hilgenreiner’s line runs through both triradiate cartilages, and Perkins’ line is perpendicular to it at the lateral acetabular margin. A is the width of the head lateral to Perkins’ line and B its total width; MI = A / B × 100%. The acetabular index lies between Hilgenreiner’s line and the line from the lateral edge of the triradiate cartilage to the lateral acetabular margin.',
  ],
  pre: form(
    optionalMeasure(
      'A',
      ['Perkins 线外侧股骨头宽度 A', 'Head width lateral to Perkins’ line A'],
      'mm',
      examplePlaceholder(6),
    ),
    optionalMeasure('B', ['股骨头总宽 B', 'Total head width B'], 'mm', examplePlaceholder(20)),
    choose(
      'ag',
      ['年龄（髋臼指数用）', 'Age (for the acetabular index)'],
      [
        ['a1', '<1 岁', '<1 year'],
        ['a2', '1–3 岁', '1–3 years'],
        ['a3', '>3 岁', '>3 years'],
      ],
      { optional: true },
    ),
  ),
  items: [
    {
      key: 'mi',
      label: ['Reimers 移位指数', 'Reimers migration index'],
      unit: '%',
      // A 6 with B 20 gives 30%, which already lands in the at-risk band because lower edges are
      // included. With B blank there is no index, and if nothing else is measured the tool asks
      // for input.
      calc: v => ratio(num(v.A), num(v.B)) * 100,
      bands: [
        [null, 30, '<30%：正常', '<30%: normal', 'ok'],
        [
          30,
          40,
          '30–40%：高危髋，转小儿骨科、缩短复查间隔',
          '30–40%: hip at risk, refer to pediatric orthopedics and shorten the interval',
          'warn',
        ],
        [
          40,
          90,
          '40–90%：半脱位，考虑预防性 / 重建手术',
          '40–90%: subluxation, consider preventive / reconstructive surgery',
          'high',
        ],
        [90, null, '≥90%：脱位', '≥90%: dislocation', 'high'],
      ],
    },
    {
      key: 'ai1',
      label: ['髋臼指数（<1 岁）', 'Acetabular index (<1 year)'],
      unit: '°',
      ph: examplePlaceholder(26),
      when: { ag: ['a1'] },
      bands: [
        [null, 30.01, '≤30°：正常', '≤30°: normal', 'ok'],
        [30.01, null, '>30°：髋臼发育不良', '>30°: acetabular dysplasia', 'warn'],
      ],
    },
    {
      key: 'ai2',
      label: ['髋臼指数（1–3 岁）', 'Acetabular index (1–3 years)'],
      unit: '°',
      ph: examplePlaceholder(22),
      when: { ag: ['a2'] },
      bands: [
        [null, 25.01, '≤25°：正常', '≤25°: normal', 'ok'],
        [25.01, null, '>25°：髋臼发育不良', '>25°: acetabular dysplasia', 'warn'],
      ],
    },
    {
      key: 'ai3',
      label: ['髋臼指数（>3 岁）', 'Acetabular index (>3 years)'],
      unit: '°',
      ph: examplePlaceholder(18),
      when: { ag: ['a3'] },
      bands: [
        [null, 20.01, '≤20°：正常', '≤20°: normal', 'ok'],
        [20.01, null, '>20°：髋臼发育不良', '>20°: acetabular dysplasia', 'warn'],
      ],
    },
  ],
  refs: [
    { cite: 'Reimers J. The stability of the hip in children. Acta Orthop Scand Suppl. 1980.' },
    {
      cite: 'Wynter M, et al. Australian hip surveillance guidelines for children with cerebral palsy: 5-year review. Dev Med Child Neurol. 2015.',
    },
    {
      cite: 'Tönnis D. Normal values of the hip joint for the evaluation of X-rays in children and adults. Clin Orthop Relat Res. 1976.',
    },
  ],
};

/**
 * A new spec reaches users of this list only once it is wrapped in mskTool and added here.
 */
export const HIP_MEASUREMENTS: readonly ClinicalTool[] = [
  mskTool(hipFaiDysplasia),
  mskTool(grafHipUs),
  mskTool(hipMigrationIndex),
];
