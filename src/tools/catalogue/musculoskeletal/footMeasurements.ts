/*
 * Grades angles measured on foot radiographs and exports three tools: hallux valgus, flatfoot or
 * cavus, and the calcaneus. Each angle is judged by its own bands, and the worst one heads the
 * result. Two of the specs add an extra hook for findings that need more than one input: the
 * hallux tool combines two angles into one grade, and the heel tool subtracts the injured side
 * from the healthy one. The flatfoot tool relies on its bands alone.
 */
import type { TextPair } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, optionalMeasure } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskLine, MskToolSpec } from '#/tools/imaging/measurements/types';
import { allNumbers, num } from '#/tools/kit/read';
import { denoise, fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** Returns the highest grade that one of the two angles reaches. */
function coughlinGrade(hva: number, ima: number): TextPair {
  // Checks run from worst to mildest, so the first hit is the higher of the two grades: 18° with
  // 16° is severe through the second angle alone. The comparisons differ on purpose of the bands
  // below, where 40° is still moderate but 16° is already severe. A NaN angle makes every
  // comparison false and so leaves the grade to the other one.
  if (hva > 40 || ima >= 16) return ['重度', 'Severe'];
  // Both limits are exclusive here: 20° and 11° fall through to mild, while 40° with 14° stops at
  // this line.
  if (hva > 20 || ima > 11) return ['中度', 'Moderate'];
  // Two missing angles would also end up as normal, so the caller must make sure that at least one
  // is a number.
  return hva >= 15 || ima >= 9 ? ['轻度', 'Mild'] : ['正常', 'Normal'];
}

/**
 * The limits of the HVA and IMA bands repeat those in coughlinGrade, so a change to one has to be
 * made in the other. An end such as 20.01 keeps 20° in the mild band, as an upper limit is
 * exclusive. DMAA is graded on its own and has no part in the overall grade.
 */
export const halluxValgus: MskToolSpec = {
  key: 'hallux_valgus',
  group: 'foot',
  icon: '🦶',
  name: [
    '拇外翻测量（HVA / IMA / DMAA / 籽骨位置）',
    'Hallux Valgus Measurements (HVA / IMA / DMAA / Sesamoid Position)',
  ],
  short: ['拇外翻', 'Hallux valgus'],
  desc: [
    '拇外翻角、第 1–2 跖骨间角、跖骨远端关节面角与籽骨位置：给出轻 / 中 / 重度（Coughlin）与术式选择参考。',
    'The hallux valgus, first-second intermetatarsal and distal metatarsal articular angles and the sesamoid position, for a mild, moderate or severe grade (Coughlin) and a guide to the choice of procedure.',
  ],
  method: [
    '负重足正位片。HVA：第 1 跖骨与近节趾骨骨干轴线的夹角。IMA：第 1、2 跖骨骨干轴线的夹角。DMAA：第 1 跖骨远端关节面内、外缘连线的垂线与第 1 跖骨轴线的夹角。籽骨位置（Hardy-Clapham 1–7）按内侧籽骨相对第 1 跖骨轴线的位置判定，≥5 为明显外移。',
    'Weight-bearing AP foot film. HVA lies between the shaft axes of the first metatarsal and the proximal phalanx, IMA between those of the first and second metatarsals. DMAA lies between the perpendicular to the line joining the edges of the distal articular surface of the first metatarsal and its axis. The sesamoid position (Hardy-Clapham 1–7) places the medial sesamoid against the first metatarsal axis; ≥5 is marked lateral displacement.',
  ],
  pre: form(
    choose(
      'ses',
      ['籽骨位置（Hardy-Clapham）', 'Sesamoid position (Hardy-Clapham)'],
      ['1', '2', '3', '4', '5', '6', '7'].map(position => [position, position]),
      { optional: true },
    ),
  ),
  items: [
    {
      key: 'hva',
      label: ['拇外翻角 HVA', 'Hallux valgus angle HVA'],
      unit: '°',
      ph: examplePlaceholder(32),
      bands: [
        [null, 15, '<15°：正常', '<15°: normal', 'ok'],
        [15, 20.01, '15–20°：轻度', '15–20°: mild', 'info'],
        [20.01, 40.01, '20–40°：中度', '20–40°: moderate', 'warn'],
        [40.01, null, '>40°：重度', '>40°: severe', 'high'],
      ],
    },
    {
      key: 'ima',
      label: ['第 1–2 跖骨间角 IMA', 'First-second intermetatarsal angle IMA'],
      unit: '°',
      ph: examplePlaceholder(14),
      bands: [
        [null, 9, '<9°：正常', '<9°: normal', 'ok'],
        [9, 11.01, '9–11°：轻度', '9–11°: mild', 'info'],
        [11.01, 16, '11–16°：中度（常需近端截骨）', '11–16°: moderate (often needs a proximal osteotomy)', 'warn'],
        [16, null, '≥16°：重度（近端截骨或 Lapidus）', '≥16°: severe (proximal osteotomy or Lapidus)', 'high'],
      ],
    },
    {
      key: 'dmaa',
      label: ['跖骨远端关节面角 DMAA', 'Distal metatarsal articular angle DMAA'],
      unit: '°',
      ph: examplePlaceholder(8),
      bands: [
        [null, 10.01, '≤10°：正常', '≤10°: normal', 'ok'],
        [
          10.01,
          null,
          '>10°：关节面外翻倾斜（需双平面 / 远端矫正）',
          '>10°: valgus tilt of the articular surface (needs biplanar / distal correction)',
          'warn',
        ],
      ],
    },
  ],
  // Adds up to two lines to the banded angles: one for a displaced sesamoid and one for the
  // combined grade. Either can appear without the other.
  extra(v, t) {
    const hva = num(v.hva);
    const ima = num(v.ima);
    const lines: MskLine[] = [];
    // The position is stored as a string from '1' to '7' and compared as a number. This line has a
    // level of its own, so an HVA of 10° with position 6 comes out as warn although the angle is
    // normal.
    if (num(v.ses) >= 5)
      lines.push({
        k: t('籽骨', 'Sesamoids'),
        v: `Hardy-Clapham ${v.ses}${t('：籽骨明显外移', ': marked lateral displacement')}`,
        level: 'warn',
      });
    // One finite angle is enough for a grade. Without this check, entering only the DMAA would
    // print an overall "normal" that rests on no angle at all. The line has no level because the
    // bands of the two angles already supply it.
    if ([hva, ima].some(Number.isFinite))
      lines.push({
        k: t('总体分度（Coughlin，取较重者）', 'Overall grade (Coughlin, the worse of the two)'),
        v: t(coughlinGrade(hva, ima)),
      });
    return { lines };
  },
  refs: [
    {
      cite: 'Coughlin MJ, Jones CP. Hallux valgus: demographics, etiology, and radiographic assessment. Foot Ankle Int. 2007.',
    },
    { cite: 'Hardy RH, Clapham JCR. Observations on hallux valgus. J Bone Joint Surg Br. 1951.' },
  ],
};

/**
 * The sign of Meary's angle carries the meaning: below -4° is cavus, above 4° flatfoot, and both
 * -4° and 4° are normal. Calcaneal pitch points the opposite way, with low values for flatfoot and
 * high ones for cavus, so its bands must not be copied from Meary's. With 12°, 16° and 20° the
 * first is mild at level info and the other two warn, so the pitch becomes the headline.
 */
export const flatfootMeasures: MskToolSpec = {
  key: 'flatfoot_measures',
  group: 'foot',
  icon: '👣',
  name: [
    '扁平足 / 高弓足测量（Meary 角 / 跟骨倾斜角 / 距舟覆盖角）',
    'Flatfoot / Cavus Measurements (Meary Angle / Calcaneal Pitch / Talonavicular Coverage)',
  ],
  short: ['扁平足测量', 'Flatfoot measurements'],
  desc: [
    '负重侧位 Meary 角、跟骨倾斜角与正位距舟覆盖角：区分扁平足（及程度）与高弓足。',
    'Meary’s angle and the calcaneal pitch on the weight-bearing lateral and the talonavicular coverage angle on the AP view tell flatfoot (and its degree) from cavus.',
  ],
  method: [
    '负重足侧位片上，Meary 角为距骨长轴与第 1 跖骨长轴的夹角，向足底成角记为正（扁平足），向足背成角记为负（高弓足）；跟骨倾斜角为跟骨下缘切线与地面的夹角。负重足正位片上，距舟覆盖角为距骨头关节面两端连线与舟骨近端关节面两端连线的夹角，反映前足外展。',
    'On the weight-bearing lateral foot, Meary’s angle lies between the long axes of the talus and the first metatarsal, positive with a plantar apex (flatfoot) and negative with a dorsal apex (cavus); the calcaneal pitch lies between the tangent to the lower calcaneal border and the floor. On the weight-bearing AP foot, the talonavicular coverage angle lies between the lines joining the ends of the articular surfaces of the talar head and the proximal navicular, and reflects forefoot abduction.',
  ],
  items: [
    {
      key: 'meary',
      label: ['Meary 角（足底成角为正）', 'Meary’s angle (plantar apex positive)'],
      unit: '°',
      ph: examplePlaceholder(12),
      bands: [
        [null, -4, '< −4°（向足背成角）：高弓足', '< −4° (dorsal apex): cavus', 'warn'],
        [-4, 4.01, '−4–4°：正常', '−4–4°: normal', 'ok'],
        [4.01, 15.01, '4–15°：轻度扁平足', '4–15°: mild flatfoot', 'info'],
        [15.01, 30.01, '15–30°：中度扁平足', '15–30°: moderate flatfoot', 'warn'],
        [30.01, null, '>30°：重度扁平足', '>30°: severe flatfoot', 'high'],
      ],
    },
    {
      key: 'pitch',
      label: ['跟骨倾斜角', 'Calcaneal pitch'],
      unit: '°',
      ph: examplePlaceholder(16),
      bands: [
        [null, 18, '<18°：足弓低（扁平足）', '<18°: low arch (flatfoot)', 'warn'],
        [18, 30.01, '18–30°：正常', '18–30°: normal', 'ok'],
        [30.01, null, '>30°：高弓足', '>30°: cavus', 'warn'],
      ],
    },
    {
      key: 'tnc',
      label: ['距舟覆盖角（正位）', 'Talonavicular coverage angle (AP)'],
      unit: '°',
      ph: examplePlaceholder(20),
      bands: [
        [null, 7.01, '≤7°：正常', '≤7°: normal', 'ok'],
        [
          7.01,
          null,
          '>7°：前足外展、距骨头覆盖不足（进展性塌陷足畸形）',
          '>7°: forefoot abduction, uncovered talar head (progressive collapsing foot deformity)',
          'warn',
        ],
      ],
    },
  ],
  refs: [
    { cite: 'Meary’s angle in flexible flatfoot in children (journal article). 2013.' },
    {
      cite: 'Myerson MS, et al. Classification and nomenclature: progressive collapsing foot deformity. Foot Ankle Int. 2020.',
    },
  ],
};

/**
 * The two angles signal collapse in opposite directions: a Böhler angle below 20° is high, while a
 * Gissane angle above 145° is a warning. Exactly 20° and 145° are normal. The optional field bc
 * holds the healthy side's Böhler angle and is used only for the comparison in extra; it is never
 * banded.
 */
export const calcaneusBohler: MskToolSpec = {
  key: 'calcaneus_bohler',
  group: 'foot',
  icon: '🩼',
  name: ['跟骨 Böhler 角与 Gissane 角', 'Calcaneal Böhler and Gissane Angles'],
  short: ['Böhler 角', 'Böhler angle'],
  desc: [
    '跟骨侧位 Böhler 角与 Gissane 临界角，判断后关节面塌陷（跟骨关节内骨折）；可加健侧对比。',
    'The Böhler angle and the critical angle of Gissane on a lateral calcaneal view show collapse of the posterior facet (intra-articular fracture); the other side can be compared.',
  ],
  method: [
    '跟骨侧位片。Böhler 角：跟骨结节最高点至后关节面最高点的连线，与后关节面最高点至前突最高点的连线所成的锐角。Gissane 角：后关节面与跟骨沟前缘（前、中关节面）两条皮质线的夹角。与健侧对比更可靠；Sanders 分型需用 CT。',
    'Lateral calcaneal radiograph. The Böhler angle is the acute angle between the line from the top of the tuberosity to the top of the posterior facet and the line from there to the top of the anterior process. The Gissane angle lies between the cortical lines of the posterior facet and of the front edge of the calcaneal sulcus (anterior and middle facets). Comparison with the other side is more reliable; the Sanders classification needs CT.',
  ],
  pre: form(
    optionalMeasure('bc', ['健侧 Böhler 角（选填）', 'Böhler angle of the other side'], '°', examplePlaceholder(32)),
  ),
  items: [
    {
      key: 'bohler',
      label: ['Böhler 角', 'Böhler angle'],
      unit: '°',
      ph: examplePlaceholder(15),
      bands: [
        [
          null,
          20,
          '<20°：后关节面塌陷（跟骨关节内骨折），角度越小预后越差',
          '<20°: collapse of the posterior facet (intra-articular fracture); the smaller, the worse the prognosis',
          'high',
        ],
        [20, 40.01, '20–40°：正常', '20–40°: normal', 'ok'],
        [40.01, null, '>40°：偏大', '>40°: large', 'info'],
      ],
    },
    {
      key: 'gissane',
      label: ['Gissane 临界角', 'Critical angle of Gissane'],
      unit: '°',
      ph: examplePlaceholder(150),
      bands: [
        [null, 120, '<120°：偏小', '<120°: small', 'info'],
        [120, 145.01, '120–145°：正常', '120–145°: normal', 'ok'],
        [
          145.01,
          null,
          '>145°：增大，提示后关节面塌陷',
          '>145°: increased, suggests collapse of the posterior facet',
          'warn',
        ],
      ],
    },
  ],
  // Compares the sides by subtraction and can flag a heel whose own angle is still within the
  // normal band.
  extra(v, t) {
    // Healthy side minus injured side, so a positive result means the injured one is flatter.
    // Binary fractions can leave a difference like 32.3 - 22.3 slightly off 10, which would miss
    // the limit below; denoise comes first for that reason.
    const flattening = denoise(num(v.bc) - num(v.bohler));
    // The other side is optional, and without both angles there is no comparison to show.
    if (!allNumbers(flattening)) return {};
    // Decided on the unrounded difference: 30 - 20.4 = 9.6 does not count as collapse. A negative
    // difference, with the healthy side flatter, does not either.
    const isCollapsed = flattening >= 10;
    const remark = isCollapsed ? t('（≥10°，支持塌陷）', ' (≥10°, supports collapse)') : '';
    // Rounding to whole degrees is for display only, so 9.6 reads as 10° with level ok and no
    // remark, while 32 - 15 gives 17° with the remark and level warn.
    return {
      lines: [
        {
          k: t('与健侧差值', 'Difference from the other side'),
          v: `${fixed(flattening, 0)}°${remark}`,
          level: isCollapsed ? 'warn' : 'ok',
        },
      ],
    };
  },
  refs: [
    { cite: 'Böhler L. Diagnosis, pathology, and treatment of fractures of the os calcis. J Bone Joint Surg. 1931.' },
    {
      cite: 'Sanders R, et al. Operative treatment in 120 displaced intraarticular calcaneal fractures. Clin Orthop Relat Res. 1993.',
    },
  ],
};

/**
 * Each spec becomes a separate tool, so the angles of one never affect the headline or level of
 * another.
 */
export const FOOT_MEASUREMENTS: readonly ClinicalTool[] = [
  mskTool(halluxValgus),
  mskTool(flatfootMeasures),
  mskTool(calcaneusBohler),
];
