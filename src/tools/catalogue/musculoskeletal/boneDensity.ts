/*
 * Describes a bone density reading as data plus one hook, and turns it into a clinical tool
 * through mskTool. The chosen method and population decide which measurement is in play, and that
 * measurement's bands give its wording and level. The extra hook then adds what a single number
 * cannot tell: the diagnosis when a fragility fracture is present. Its line can raise the overall
 * level above that of the measured value.
 */
import { ABSENT_OR_PRESENT, choose, examplePlaceholder, form } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskToolSpec } from '#/tools/imaging/measurements/types';
import type { ClinicalTool } from '#/tools/types';

/**
 * A band includes its lower limit and excludes its upper one. Limits such as -2.49 and 120.01
 * therefore let the round value fall on the inclusive side: T = -2.5 is osteoporosis, -2.4 is low
 * bone mass, and a QCT of 120 is still low while -1 is already normal. Keep the when conditions in
 * step with the keys offered by mode and grp, or a measurement can no longer be reached. The
 * T-score band from 2.5 up warns because a dropped minus sign turns -2.7 into 2.7.
 */
export const bmdDxaQct: MskToolSpec = {
  key: 'bmd_dxa_qct',
  group: 'bone',
  icon: '🦴',
  name: [
    '骨密度判读（DXA T / Z 值、QCT、CT 机会性筛查 HU）',
    'Bone Density (DXA T / Z-score, QCT, Opportunistic CT in HU)',
  ],
  short: ['骨密度判读', 'Bone density'],
  desc: [
    'DXA 按人群用 T 值或 Z 值；QCT 腰椎体积骨密度；常规 CT 的 L1 椎体 CT 值机会性筛查。结合脆性骨折给出诊断。',
    'DXA by T- or Z-score according to the population, lumbar volumetric density by QCT, and opportunistic screening by the L1 attenuation on routine CT, with a diagnosis that takes fragility fractures into account.',
  ],
  method: [
    'DXA 取腰椎 L1–L4（剔除因压缩或骨赘而失真的椎体，至少保留 2 个）、股骨颈与全髋中最低的 T 值；绝经后女性及 ≥50 岁男性用 T 值，绝经前女性、<50 岁男性及儿童用 Z 值。QCT 取 L1–L2（或 L2–L3）松质骨体积骨密度的平均值。CT 机会性筛查在平扫或门脉期图像上，于 L1 椎体中部松质骨内放置圆形 ROI，避开皮质与骨岛。',
    'For DXA take the lowest T-score of L1–L4 (leaving out vertebrae altered by compression or osteophytes, keeping at least two), femoral neck and total hip; use the T-score for postmenopausal women and men aged ≥50, and the Z-score for premenopausal women, men under 50 and children. For QCT take the mean trabecular volumetric density of L1–L2 (or L2–L3). For opportunistic CT place a circular ROI in the trabecular bone of mid-L1, avoiding cortex and bone islands, on unenhanced or portal venous images.',
  ],
  pre: form(
    choose(
      'mode',
      ['测量方法', 'Method'],
      [
        ['dxa', 'DXA'],
        ['qct', 'QCT（mg/cm³）', 'QCT (mg/cm³)'],
        ['ct', '常规 CT L1 CT 值（HU）', 'L1 attenuation on routine CT (HU)'],
      ],
    ),
    choose(
      'grp',
      ['人群（DXA）', 'Population (DXA)'],
      [
        ['old', '绝经后女性 / ≥50 岁男性（用 T 值）', 'Postmenopausal women / men ≥50 (T-score)'],
        ['young', '绝经前女性 / <50 岁男性 / 儿童（用 Z 值）', 'Premenopausal women / men <50 / children (Z-score)'],
      ],
      { when: { mode: ['dxa'] } },
    ),
    choose('fx', ['脆性骨折（髋 / 椎体等）', 'Fragility fracture (hip, vertebra etc.)'], ABSENT_OR_PRESENT, {
      optional: true,
    }),
  ),
  items: [
    {
      key: 'tscore',
      label: ['T 值（最低部位）', 'T-score (lowest site)'],
      dp: 1,
      belowZero: true,
      ph: examplePlaceholder(-2.7),
      when: { mode: ['dxa'], grp: ['old'] },
      bands: [
        [null, -2.49, '≤ −2.5：骨质疏松', '≤ −2.5: osteoporosis', 'high'],
        [-2.49, -1, '−2.5 < T < −1：低骨量（骨量减少）', '−2.5 < T < −1: low bone mass (osteopenia)', 'warn'],
        [-1, 2.5, '≥ −1：正常', '≥ −1: normal', 'ok'],
        [2.5, null, '≥ 2.5：少见，先核对是否漏填负号', '≥ 2.5: rare; check for a missing minus sign', 'warn', 'hint'],
      ],
    },
    {
      key: 'zscore',
      label: ['Z 值', 'Z-score'],
      dp: 1,
      belowZero: true,
      ph: examplePlaceholder(-2.1),
      when: { mode: ['dxa'], grp: ['young'] },
      bands: [
        [
          null,
          -1.99,
          '≤ −2.0：低于同龄预期（不用骨质疏松一词，需查继发原因）',
          '≤ −2.0: below the expected range for age (not called osteoporosis; look for secondary causes)',
          'warn',
        ],
        [-1.99, null, '> −2.0：在同龄预期范围内', '> −2.0: within the expected range for age', 'ok'],
      ],
    },
    {
      key: 'qct',
      label: ['QCT 腰椎体积骨密度', 'QCT lumbar volumetric density'],
      unit: 'mg/cm³',
      ph: examplePlaceholder(95),
      when: { mode: ['qct'] },
      bands: [
        [null, 80, '<80：骨质疏松', '<80: osteoporosis', 'high'],
        [80, 120.01, '80–120：低骨量', '80–120: low bone mass', 'warn'],
        [120.01, null, '>120：正常', '>120: normal', 'ok'],
      ],
    },
    {
      key: 'hu',
      label: ['L1 椎体 CT 值', 'L1 attenuation'],
      unit: 'HU',
      ph: examplePlaceholder(110),
      when: { mode: ['ct'] },
      bands: [
        [null, 100, '<100 HU：骨质疏松可能大，建议 DXA', '<100 HU: osteoporosis is likely, DXA advised', 'high'],
        [
          100,
          150,
          '100–150 HU：低骨量可能，结合风险考虑 DXA',
          '100–150 HU: possible low bone mass, consider DXA by risk',
          'warn',
        ],
        [150, null, '≥150 HU：骨质疏松可能小', '≥150 HU: osteoporosis is unlikely', 'ok'],
      ],
    },
  ],
  // Works on the measurements that apply to the chosen method, which arrive in matches, and not on
  // the raw answers. A T-score left over from another method thus has no effect on the diagnosis.
  extra(v, t, matches) {
    // Asked first, since no measurement applies until a method is chosen; a fracture answer alone
    // ends here.
    if (!v.mode) return { error: t('请选择测量方法', 'Select the method') };
    // The fracture question is optional, so a blank answer counts like "absent" and adds nothing.
    if (v.fx !== 'yes') return {};
    // Only a T-score of -2.5 or lower makes the diagnosis severe. With T = -2.5 and a fracture the
    // first text is used; with QCT 130 and a fracture the second is, because the fracture alone is
    // enough whatever the density.
    const diagnosis = matches.some(({ item, value }) => item.key === 'tscore' && value <= -2.5)
      ? t('T ≤ −2.5 合并脆性骨折：严重骨质疏松', 'T ≤ −2.5 with a fragility fracture: severe osteoporosis')
      : t(
          '髋部或椎体脆性骨折即可临床诊断骨质疏松，不论骨密度',
          'A fragility fracture of the hip or a vertebra is clinical osteoporosis, whatever the bone density',
        );
    // The high level here is what takes a QCT of 130, normal by its own band, to an overall high.
    return { lines: [{ k: t('诊断', 'Diagnosis'), v: diagnosis, level: 'high' }] };
  },
  refs: [
    {
      cite: 'WHO Study Group. Assessment of fracture risk and its application to screening for postmenopausal osteoporosis. Technical Report Series 843. 1994.',
    },
    { cite: 'ISCD. Official adult positions. 2023.' },
    {
      cite: 'ACR–SPR–SSR practice parameter for the performance of musculoskeletal quantitative computed tomography (QCT). 2018.',
    },
    {
      cite: 'Pickhardt PJ, et al. Opportunistic screening for osteoporosis using abdominal computed tomography scans obtained for other indications. Ann Intern Med. 2013.',
    },
    { cite: 'Chinese guideline for the diagnosis of osteoporosis with quantitative CT. 2018.' },
  ],
};

/**
 * The spec stays plain data until mskTool makes it a tool.
 */
export const BONE_DENSITY: readonly ClinicalTool[] = [mskTool(bmdDxaQct)];
