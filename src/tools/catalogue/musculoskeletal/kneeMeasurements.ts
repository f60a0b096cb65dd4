/*
 * Defines two knee tools, for the patellofemoral joint and for leg alignment, and exports them
 * converted by mskTool. Bands turn a single measure into a text and a level, and two patellar
 * ratios are first calculated from pairs of lengths. The alignment tool also has an extra step
 * that looks at several angles together to name the direction and origin of a deformity. That step
 * only contributes lines, so the headline and level still come from the bands.
 */
import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, optionalMeasure } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskLine, MskToolSpec } from '#/tools/imaging/measurements/types';
import { ratio } from '#/tools/imaging/numbers';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { shortestText } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * The four lengths in the form feed the two ratios; the other measures are typed straight into
 * their items. Item order matters: with a ratio of 1.24 and TT-TG 17 both at warn, the ratio
 * stands first and becomes the headline. The sulcus edge of 145.01 keeps exactly 145° normal,
 * whereas a TT-TG of exactly 20 mm is already abnormal.
 */
export const patellofemoralMeasures: MskToolSpec = {
  key: 'patellofemoral_measures',
  group: 'knee',
  icon: '🦿',
  name: [
    '髌股关节测量（Insall-Salvati / Caton-Deschamps / TT-TG / 滑车沟角）',
    'Patellofemoral Measurements (Insall-Salvati / Caton-Deschamps / TT-TG / Sulcus Angle)',
  ],
  short: ['髌股关节测量', 'Patellofemoral measurements'],
  desc: [
    '髌骨高度（Insall-Salvati、Caton-Deschamps）、TT-TG、TT-PCL 与滑车沟角，评估高 / 低位髌骨、胫骨结节外偏与滑车发育不良。',
    'Patellar height (Insall-Salvati, Caton-Deschamps), TT-TG, TT-PCL and the sulcus angle, for patella alta or baja, a lateralized tibial tubercle and trochlear dysplasia.',
  ],
  method: [
    '屈膝 30° 侧位片或 MRI 矢状位。Insall-Salvati 比 = 髌腱长度（髌骨下极至胫骨结节）÷ 髌骨最长对角径。Caton-Deschamps 指数 = 髌骨关节面下缘至胫骨平台前上角的距离 ÷ 髌骨关节面长度。TT-TG：在轴位 CT / MRI 上，自胫骨结节顶点与滑车沟最低点分别向股骨后髁连线作垂线，测两垂线间距。滑车沟角：滑车内、外侧最高点与沟底连线的夹角（屈膝 30° 轴位片或 MRI）。',
    'Lateral radiograph at 30° of flexion or sagittal MRI. Insall-Salvati = patellar tendon length (lower pole to tibial tubercle) ÷ greatest diagonal length of the patella. Caton-Deschamps = distance from the lower edge of the articular surface to the anterosuperior corner of the tibial plateau ÷ length of the articular surface. TT-TG, on axial CT or MRI, is the distance between the perpendiculars to the posterior condylar line from the tubercle apex and from the deepest point of the groove. The sulcus angle lies between the lines from the highest medial and lateral trochlear points to the floor of the groove (axial view at 30° or MRI).',
  ],
  pre: form(
    optionalMeasure(
      'tl',
      ['髌腱长度（Insall-Salvati）', 'Patellar tendon length (Insall-Salvati)'],
      'mm',
      examplePlaceholder(52),
    ),
    optionalMeasure(
      'pl',
      ['髌骨最长径（Insall-Salvati）', 'Greatest patellar length (Insall-Salvati)'],
      'mm',
      examplePlaceholder(42),
    ),
    optionalMeasure(
      'cda',
      ['关节面下缘 → 胫骨平台（Caton-Deschamps）', 'Lower articular edge → tibial plateau (Caton-Deschamps)'],
      'mm',
      examplePlaceholder(34),
    ),
    optionalMeasure(
      'cdb',
      ['髌骨关节面长度（Caton-Deschamps）', 'Patellar articular length (Caton-Deschamps)'],
      'mm',
      examplePlaceholder(32),
    ),
  ),
  items: [
    {
      key: 'is',
      label: ['Insall-Salvati 比', 'Insall-Salvati ratio'],
      dp: 2,
      // The band is chosen from the unrounded ratio, and dp affects only the printed value: 11.99
      // over 10 is 1.199, which shows as 1.20 yet stays normal.
      calc: v => ratio(num(v.tl), num(v.pl)),
      bands: [
        [null, 0.8, '<0.8：低位髌骨', '<0.8: patella baja', 'warn'],
        [0.8, 1.2, '0.8–1.2：正常', '0.8–1.2: normal', 'ok'],
        [1.2, null, '≥1.2：高位髌骨（髌骨不稳危险因素）', '≥1.2: patella alta (a risk factor for instability)', 'warn'],
      ],
    },
    {
      key: 'cd',
      label: ['Caton-Deschamps 指数', 'Caton-Deschamps index'],
      dp: 2,
      // The upper limit matches the ratio above but the floor is lower, so the bands can't be
      // shared: 0.7 is baja there and normal here.
      calc: v => ratio(num(v.cda), num(v.cdb)),
      bands: [
        [null, 0.6, '<0.6：低位髌骨', '<0.6: patella baja', 'warn'],
        [0.6, 1.2, '0.6–1.2：正常', '0.6–1.2: normal', 'ok'],
        [1.2, null, '≥1.2：高位髌骨', '≥1.2: patella alta', 'warn'],
      ],
    },
    {
      key: 'ttg',
      label: ['TT-TG 距离', 'TT-TG distance'],
      unit: 'mm',
      belowZero: true,
      ph: examplePlaceholder(17),
      bands: [
        [null, 15, '<15 mm：正常', '<15 mm: normal', 'ok'],
        [15, 20, '15–20 mm：临界', '15–20 mm: borderline', 'warn'],
        [
          20,
          null,
          '≥20 mm：异常，胫骨结节内移术参考界值',
          '≥20 mm: abnormal, the usual threshold for medializing the tubercle',
          'high',
        ],
      ],
    },
    {
      key: 'ttpcl',
      label: ['TT-PCL 距离', 'TT-PCL distance'],
      unit: 'mm',
      ph: examplePlaceholder(21),
      bands: [
        [null, 24, '<24 mm：正常', '<24 mm: normal', 'ok'],
        [
          24,
          null,
          '≥24 mm：胫骨结节外偏（不受滑车形态影响）',
          '≥24 mm: lateralized tubercle (independent of trochlear shape)',
          'warn',
        ],
      ],
    },
    {
      key: 'sulcus',
      label: ['滑车沟角', 'Sulcus angle'],
      unit: '°',
      ph: examplePlaceholder(140),
      bands: [
        [null, 145.01, '≤145°：正常', '≤145°: normal', 'ok'],
        [145.01, null, '>145°：滑车发育不良', '>145°: trochlear dysplasia', 'warn'],
      ],
    },
  ],
  refs: [
    { cite: 'Insall J, Salvati E. Patella position in the normal knee joint. Radiology. 1971.' },
    { cite: 'Caton J, Deschamps G, et al. Patella infera: apropos of 128 cases. Rev Chir Orthop. 1982.' },
    {
      cite: 'Dejour H, et al. Factors of patellar instability: an anatomic radiographic study. Knee Surg Sports Traumatol Arthrosc. 1994.',
    },
    { cite: 'Seitlinger G, et al. Tibial tubercle-posterior cruciate ligament distance. Am J Sports Med. 2012.' },
  ],
};

/**
 * Names where a deformity comes from, in the fixed order tibia, femur, joint. The angles are
 * judged independently, so several sources can apply: MPTA 84 with JLCA 3 yields proximal tibial
 * varus and the joint. The limits are written out here separately from the item bands, so a change
 * belongs in both places.
 */
function deformitySources(v: ToolValues, t: TextPicker): string[] {
  const mpta = num(v.mpta);
  const mldfa = num(v.mldfa);
  // A blank angle makes its comparisons false and adds nothing, so no presence check is needed.
  // Low MPTA but high mLDFA means varus, because one is measured on the medial side and the other
  // on the lateral. The filter then strips the false entries, leaving only texts.
  return [
    mpta < 85 && t('胫骨近端内翻', 'proximal tibial varus'),
    mpta > 90 && t('胫骨近端外翻', 'proximal tibial valgus'),
    mldfa > 90 && t('股骨远端内翻', 'distal femoral varus'),
    mldfa < 85 && t('股骨远端外翻', 'distal femoral valgus'),
    Math.abs(num(v.jlca)) > 2 && t('关节内（JLCA 增大）', 'intra-articular (increased JLCA)'),
  ].filter(source => source !== false);
}

/**
 * The form's third choice, neutral, has no entry, so the lookup finds nothing and the alignment
 * line is left out. The keys must match the dir choices.
 */
const DIRECTIONS: Record<string, TextPair> = { varus: ['内翻', 'Varus'], valgus: ['外翻', 'Valgus'] };

/**
 * HKA is entered as the departure from 180°, so a leg at 174° is typed as 6 and dir says which way
 * it bends. HKA and JLCA are unsigned: size picks the band, and -12 is marked high. MAD differs
 * because its sign carries the side: -5 means lateral and belongs to the valgus band. A direction
 * alone is no measurement and leads to the request to fill in at least one.
 */
export const lowerLimbAlignment: MskToolSpec = {
  key: 'lower_limb_alignment',
  group: 'knee',
  icon: '📏',
  name: ['下肢力线（HKA / MAD / mLDFA / MPTA / JLCA）', 'Lower-Limb Alignment (HKA / MAD / mLDFA / MPTA / JLCA)'],
  short: ['下肢力线', 'Lower-limb alignment'],
  desc: [
    '站立位全长片：髋膝踝角偏离、机械轴偏移、股骨远端与胫骨近端关节角、关节线会聚角，判断内 / 外翻及畸形来源（股骨 / 胫骨 / 关节内）。',
    'On a standing full-length film: hip-knee-ankle deviation, mechanical axis deviation, the distal femoral and proximal tibial joint angles and the joint line convergence angle, for varus or valgus and its source (femur, tibia or joint).',
  ],
  method: [
    '站立位双下肢全长正位片，髌骨朝前。机械轴为股骨头中心至踝关节中心的连线。HKA：股骨与胫骨机械轴的夹角，180° 为中立。MAD：膝关节中心至机械轴的垂直距离，内侧为正。mLDFA：股骨机械轴与股骨远端关节线的外侧夹角。MPTA：胫骨机械轴与胫骨近端关节线的内侧夹角。JLCA：两条关节线的夹角。按 Paley 力线异常分析法定位畸形来源。',
    'Standing bilateral full-length AP film, patellae facing forward. The mechanical axis runs from the femoral-head centre to the ankle centre. HKA lies between the femoral and tibial mechanical axes, 180° being neutral. MAD is the perpendicular distance from the knee centre to the mechanical axis, medial positive. mLDFA is the lateral angle between the femoral axis and the distal femoral joint line, MPTA the medial angle between the tibial axis and the proximal tibial joint line, and JLCA the angle between the two joint lines. Localize the deformity by Paley’s malalignment analysis.',
  ],
  pre: form(
    choose(
      'dir',
      ['力线方向', 'Direction'],
      [
        ['varus', '内翻（O 型腿）', 'Varus (bow leg)'],
        ['valgus', '外翻（X 型腿）', 'Valgus (knock knee)'],
        ['neutral', '中立', 'Neutral'],
      ],
      { optional: true },
    ),
  ),
  items: [
    {
      key: 'hka',
      label: ['HKA 偏离 180° 的角度', 'HKA deviation from 180°'],
      unit: '°',
      ph: examplePlaceholder(6),
      unsigned: true,
      bands: [
        [null, 3.01, '≤3°：中立力线', '≤3°: neutral alignment', 'ok'],
        [3.01, 10, '3–10°：轻中度力线异常', '3–10°: mild to moderate malalignment', 'warn'],
        [10, null, '≥10°：明显力线异常', '≥10°: marked malalignment', 'high'],
      ],
    },
    {
      key: 'mad',
      label: ['机械轴偏移 MAD（内侧为正）', 'Mechanical axis deviation MAD (medial positive)'],
      unit: 'mm',
      belowZero: true,
      ph: examplePlaceholder(20),
      bands: [
        [null, 1, '<1 mm（偏外侧）：外翻', '<1 mm (lateral): valgus', 'warn'],
        [1, 15.01, '1–15 mm 内侧：正常（8 ± 7 mm）', '1–15 mm medial: normal (8 ± 7 mm)', 'ok'],
        [15.01, null, '>15 mm 内侧：内翻', '>15 mm medial: varus', 'warn'],
      ],
    },
    {
      key: 'mldfa',
      label: ['股骨远端外侧机械角 mLDFA', 'Mechanical lateral distal femoral angle mLDFA'],
      unit: '°',
      ph: examplePlaceholder(88),
      bands: [
        [null, 85, '<85°：股骨远端外翻', '<85°: distal femoral valgus', 'warn'],
        [85, 90.01, '85–90°：正常（87 ± 3°）', '85–90°: normal (87 ± 3°)', 'ok'],
        [90.01, null, '>90°：股骨远端内翻', '>90°: distal femoral varus', 'warn'],
      ],
    },
    {
      key: 'mpta',
      label: ['胫骨近端内侧角 MPTA', 'Medial proximal tibial angle MPTA'],
      unit: '°',
      ph: examplePlaceholder(84),
      bands: [
        [
          null,
          85,
          '<85°：胫骨近端内翻（胫骨高位截骨常见指征）',
          '<85°: proximal tibial varus (a common indication for high tibial osteotomy)',
          'warn',
        ],
        [85, 90.01, '85–90°：正常（87 ± 3°）', '85–90°: normal (87 ± 3°)', 'ok'],
        [90.01, null, '>90°：胫骨近端外翻', '>90°: proximal tibial valgus', 'warn'],
      ],
    },
    {
      key: 'jlca',
      label: ['关节线会聚角 JLCA', 'Joint line convergence angle JLCA'],
      unit: '°',
      ph: examplePlaceholder(3),
      unsigned: true,
      bands: [
        [null, 2.01, '0–2°：正常', '0–2°: normal', 'ok'],
        [
          2.01,
          null,
          '>2°：关节内因素（软骨丢失 / 韧带松弛）参与畸形',
          '>2°: the joint (cartilage loss / ligament laxity) adds to the deformity',
          'warn',
        ],
      ],
    },
  ],
  // With varus, HKA 6, MPTA 84 and JLCA 3, this adds one line for varus 6° and one naming the
  // tibia and the joint, while HKA stays the headline.
  extra(v, t) {
    const direction = lookUp(DIRECTIONS, v.dir);
    // The direction word already says which way, so the sign is dropped. A blank HKA stays a
    // non-number and is caught below.
    const hka = Math.abs(num(v.hka));
    const sources = deformitySources(v, t);
    const lines: MskLine[] = [];
    // Needs both parts: an angle without a direction, or a direction without an angle, prints no
    // alignment line.
    if (direction && allNumbers(hka))
      lines.push({ k: t('力线', 'Alignment'), v: `${t(direction)} ${shortestText(hka)}°` });
    if (sources.length > 0) lines.push({ k: t('畸形来源', 'Source of deformity'), v: sources.join(t('、', ', ')) });
    // The list may be empty, as when only an HKA of 2 is entered; the banded result then stands by
    // itself.
    return { lines };
  },
  refs: [
    { cite: 'Paley D. Principles of Deformity Correction. 2002.' },
    {
      cite: 'Paley D, et al. Deformity planning for frontal and sagittal plane corrective osteotomies. Orthop Clin North Am. 1994.',
    },
  ],
};

export const KNEE_MEASUREMENTS: readonly ClinicalTool[] = [
  mskTool(patellofemoralMeasures),
  mskTool(lowerLimbAlignment),
];
