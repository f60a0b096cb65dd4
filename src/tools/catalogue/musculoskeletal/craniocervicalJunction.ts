/*
 * Describes the distances measured at the junction of skull and neck and turns them into one
 * clinical tool. The reader's choice of population and imaging method selects which variants of
 * the ADI and BDI apply, while PADI, the Powers ratio and the McGregor distance need no such
 * choice. Values are typed in directly except for the Powers ratio, which is worked out from two
 * distances. Each value is then graded by its own bands, and the measurement with the worst level
 * heads the result, as with ADI 4 and PADI 13.9, where 13.9 is shown.
 */
import { choose, examplePlaceholder, form, optionalMeasure } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskToolSpec } from '#/tools/imaging/measurements/types';
import { ratio } from '#/tools/imaging/numbers';
import { num } from '#/tools/kit/read';
import type { ClinicalTool } from '#/tools/types';

/**
 * ADI and BDI each exist twice, under separate keys, because the normal limit differs: an ADI of 4
 * mm is a warning in an adult and normal in a child, and a BDI of 9 mm is normal on a radiograph
 * but high on CT. Upper limits such as 3.01 and 8.51 keep exactly 3 and 8.5 mm in the normal band,
 * since a band excludes its upper end. PADI runs the other way, with small values bad, and exactly
 * 14 mm counts as enough space. Item order matters too: on equal levels the earlier item is the
 * headline.
 */
export const craniocervicalMeasures: MskToolSpec = {
  key: 'craniocervical_measures',
  group: 'ccj',
  icon: '🧠',
  name: [
    '颅颈交界测量（ADI / PADI / Powers / BDI / 颅底凹陷）',
    'Craniocervical Junction (ADI / PADI / Powers / BDI / Basilar Invagination)',
  ],
  short: ['颅颈交界测量', 'Craniocervical junction'],
  desc: [
    '寰齿前间隙、寰齿后间隙、Powers 比、颅底-齿突间距与齿突超出 McGregor 线距离，判断寰枢不稳、寰枕脱位与颅底凹陷。',
    'The anterior and posterior atlanto-dental intervals, Powers ratio, basion-dens interval and the height of the dens above McGregor’s line, for atlantoaxial instability, atlanto-occipital dislocation and basilar invagination.',
  ],
  method: [
    '颈椎侧位片或 CT 矢状位。ADI：寰椎前弓后缘至齿突前缘；PADI：齿突后缘至寰椎后弓前缘，反映脊髓可用空间。Powers 比 = 颅底点（Ba）至寰椎后弓的距离 ÷ 枕骨大孔后缘点（Op）至寰椎前弓的距离。BDI：颅底点至齿突尖。McGregor 线为硬腭后上缘与枕骨最低点的连线，测齿突尖高出该线的距离（高出 Chamberlain 线 >3 mm 也提示颅底凹陷）。屈伸动力位更敏感。',
    'Lateral cervical radiograph or sagittal CT. ADI runs from the back of the anterior arch of the atlas to the front of the dens; PADI from the back of the dens to the front of the posterior arch, and reflects the space for the cord. The Powers ratio is basion (Ba) to posterior arch divided by opisthion (Op) to anterior arch. BDI runs from the basion to the tip of the dens. McGregor’s line joins the posterosuperior edge of the hard palate to the lowest point of the occiput; measure how far the dens rises above it (>3 mm above Chamberlain’s line also suggests basilar invagination). Flexion and extension views are more sensitive.',
  ],
  pre: form(
    choose(
      'pop',
      ['人群', 'Population'],
      [
        ['adult', '成人', 'Adult'],
        ['child', '儿童（≤8 岁左右）', 'Child (up to about 8 years)'],
      ],
    ),
    choose(
      'mod',
      ['BDI 测量方式', 'BDI measured on'],
      [
        ['xr', 'X 线', 'Radiograph'],
        ['ct', 'CT'],
      ],
      { optional: true },
    ),
    optionalMeasure('bc', ['Powers：Ba → 寰椎后弓', 'Powers: Ba → posterior arch'], 'mm', examplePlaceholder(30)),
    optionalMeasure('oa', ['Powers：Op → 寰椎前弓', 'Powers: Op → anterior arch'], 'mm', examplePlaceholder(38)),
  ),
  items: [
    {
      key: 'adi',
      label: ['寰齿前间隙 ADI（成人）', 'Atlanto-dental interval ADI (adult)'],
      unit: 'mm',
      ph: examplePlaceholder(2.5),
      when: { pop: ['adult'] },
      bands: [
        [null, 3.01, '≤3 mm：正常', '≤3 mm: normal', 'ok'],
        [
          3.01,
          5.01,
          '3–5 mm：横韧带损伤 / 寰枢不稳可能',
          '3–5 mm: possible transverse ligament injury / atlantoaxial instability',
          'warn',
        ],
        [
          5.01,
          null,
          '>5 mm：横韧带与翼状韧带均可能损伤，明显不稳（类风湿 >9 mm 考虑手术）',
          '>5 mm: transverse and alar ligaments may both be injured, marked instability (in rheumatoid arthritis consider surgery at >9 mm)',
          'high',
        ],
      ],
    },
    {
      key: 'adic',
      label: ['寰齿前间隙 ADI（儿童）', 'Atlanto-dental interval ADI (child)'],
      unit: 'mm',
      ph: examplePlaceholder(4),
      when: { pop: ['child'] },
      bands: [
        [null, 5.01, '≤5 mm：儿童正常', '≤5 mm: normal for a child', 'ok'],
        [5.01, null, '>5 mm：异常，寰枢不稳', '>5 mm: abnormal, atlantoaxial instability', 'high'],
      ],
    },
    {
      key: 'padi',
      label: ['寰齿后间隙 PADI', 'Posterior atlanto-dental interval PADI'],
      unit: 'mm',
      ph: examplePlaceholder(16),
      bands: [
        [
          null,
          14,
          '<14 mm：脊髓受压风险高（类风湿寰枢不稳手术指征参考）',
          '<14 mm: high risk of cord compression (a guide to surgery in rheumatoid instability)',
          'high',
        ],
        [14, null, '≥14 mm：脊髓可用空间足够', '≥14 mm: enough space for the cord', 'ok'],
      ],
    },
    {
      key: 'powers',
      label: ['Powers 比', 'Powers ratio'],
      dp: 2,
      // Divides the Ba distance by the Op distance, both taken from the optional fields above and
      // not from an entry of its own. For 30 and 38 mm this gives 0.789, shown as 0.79 and normal;
      // 30 and 30 give exactly 1, which belongs to the high band because lower limits are
      // inclusive. Swapping the arguments would turn 0.79 into 1.27 and report a dislocation. The
      // two distances must be in the same unit, as the ratio itself has none.
      calc: v => ratio(num(v.bc), num(v.oa)),
      bands: [
        [null, 1, '<1：正常', '<1: normal', 'ok'],
        [1, null, '≥1：寰枕前脱位', '≥1: anterior atlanto-occipital dislocation', 'high'],
      ],
    },
    {
      key: 'bdi',
      label: ['颅底-齿突间距 BDI（X 线）', 'Basion-dens interval BDI (radiograph)'],
      unit: 'mm',
      ph: examplePlaceholder(8),
      when: { mod: ['xr'] },
      bands: [
        [null, 12.01, '≤12 mm：正常（Harris 12 法则）', '≤12 mm: normal (Harris rule of 12)', 'ok'],
        [12.01, null, '>12 mm：寰枕脱位可能', '>12 mm: possible atlanto-occipital dislocation', 'high'],
      ],
    },
    {
      key: 'bdict',
      label: ['颅底-齿突间距 BDI（CT）', 'Basion-dens interval BDI (CT)'],
      unit: 'mm',
      ph: examplePlaceholder(6),
      when: { mod: ['ct'] },
      bands: [
        [null, 8.51, '≤8.5 mm：正常（CT）', '≤8.5 mm: normal (CT)', 'ok'],
        [
          8.51,
          null,
          '>8.5 mm：异常，寰枕脱位可能',
          '>8.5 mm: abnormal, possible atlanto-occipital dislocation',
          'high',
        ],
      ],
    },
    {
      key: 'mcg',
      label: ['齿突尖超出 McGregor 线', 'Dens tip above McGregor’s line'],
      unit: 'mm',
      belowZero: true,
      ph: examplePlaceholder(3),
      bands: [
        [null, 4.51, '≤4.5 mm：正常', '≤4.5 mm: normal', 'ok'],
        [4.51, null, '>4.5 mm：颅底凹陷', '>4.5 mm: basilar invagination', 'high'],
      ],
    },
  ],
  refs: [
    { cite: 'Powers B, et al. Traumatic anterior atlanto-occipital dislocation. Neurosurgery. 1979.' },
    { cite: 'Harris JH, et al. Radiologic diagnosis of traumatic occipitovertebral dissociation. AJR. 1994.' },
    { cite: 'Rojas CA, et al. Reassessment of the craniocervical junction: normal values on CT. AJNR. 2007.' },
    { cite: 'Boden SD, et al. Rheumatoid arthritis of the cervical spine. J Bone Joint Surg Am. 1993.' },
  ],
};

/**
 * One tool covers all the measurements, so a single run can grade several of them together, for
 * example ADI with the Powers ratio.
 */
export const CRANIOCERVICAL_JUNCTION: readonly ClinicalTool[] = [mskTool(craniocervicalMeasures)];
