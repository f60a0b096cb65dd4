/*
 * Describes two spine measurement tools as data: vertebral height loss with its Genant grade, and
 * canal stenosis for the cervical or lumbar spine. `mskTool` turns each spec into a tool. An item
 * either takes a typed measurement or derives its value with `calc`, and its bands then supply
 * wording and alert level. Bands are tuples of lower edge, upper edge, Chinese text, English text
 * and level; the lower edge belongs to the band, the upper to the next. The Genant spec alone adds
 * `extra`, which turns the matched bands into one overall grade.
 */
import type { TextPair } from '#/tools/imaging/bilingual';
import { choose, examplePlaceholder, form, measure, optionalMeasure } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { GradeBand, MskToolSpec } from '#/tools/imaging/measurements/types';
import { ratio } from '#/tools/imaging/numbers';
import { num } from '#/tools/kit/read';
import type { ClinicalTool } from '#/tools/types';

/** A band's position in this list is its grade, beginning with grade 0. */
const GENANT_BANDS: readonly GradeBand[] = [
  [null, 20, '<20%：0 级（无骨折）', '<20%: grade 0 (no fracture)', 'ok'],
  [20, 25, '20–25%：1 级（轻度）', '20–25%: grade 1 (mild)', 'info'],
  [25, 40, '25–40%：2 级（中度）', '25–40%: grade 2 (moderate)', 'warn'],
  [40, null, '>40%：3 级（重度）', '>40%: grade 3 (severe)', 'high'],
];

/**
 * Shared by the crush item and the line `extra` adds when that item can't be worked out, so both
 * carry the same name.
 */
const CRUSH_LOSS: TextPair = ['压缩（后缘）丢失', 'Crush (posterior) loss'];

/**
 * Loss in percent of the reference height: 18 over 26 gives 30.8. A margin taller than its
 * reference gives a negative loss, as 27 over 26 gives about −3.8.
 */
const heightLoss = (height?: string, reference?: string) => (1 - ratio(num(height), num(reference))) * 100;

/**
 * The posterior height plays two parts: it is the reference for the wedge and biconcave losses,
 * and the measured height for the crush loss, whose reference is the neighbour. The fields are
 * optional because one complete pair is enough for a result; `ha` alone is not.
 */
export const vertebralFractureGenant: MskToolSpec = {
  key: 'vertebral_fracture_genant',
  group: 'spine',
  icon: '🧱',
  name: ['椎体压缩骨折高度丢失率（Genant 半定量）', 'Vertebral Height Loss (Genant Semiquantitative Grade)'],
  short: ['椎体骨折 Genant', 'Genant fracture grade'],
  desc: [
    '输入椎体前、中、后缘高度（可加相邻正常椎体后缘高度）：算楔形、双凹、压缩三型的高度丢失率并给出 Genant 0–3 级。',
    'Enter the anterior, middle and posterior heights of the vertebra (and the posterior height of a normal neighbour if measured), for the wedge, biconcave and crush losses and Genant grade 0–3.',
  ],
  method: [
    '胸腰椎侧位片或 CT 矢状位重建。测椎体前缘高度 Ha、中部高度 Hm 与后缘高度 Hp：楔形丢失 = 1 − Ha/Hp，双凹丢失 = 1 − Hm/Hp，压缩丢失（后壁也塌陷）= 1 − Hp / 相邻正常椎体后缘高度；按丢失最多者分级。需与先天性楔形椎、Schmorl 结节及 Scheuermann 病鉴别。',
    'Lateral thoracolumbar radiograph or sagittal CT reconstruction. Measure the anterior (Ha), middle (Hm) and posterior (Hp) heights: wedge loss = 1 − Ha/Hp, biconcave loss = 1 − Hm/Hp, crush loss (posterior wall collapsed too) = 1 − Hp / posterior height of a normal neighbour; the largest loss sets the grade. Tell apart congenital wedging, Schmorl nodes and Scheuermann disease.',
  ],
  pre: form(
    optionalMeasure('ha', ['前缘高度 Ha', 'Anterior height Ha'], 'mm', examplePlaceholder(18)),
    optionalMeasure('hm', ['中部高度 Hm', 'Middle height Hm'], 'mm', examplePlaceholder(22)),
    optionalMeasure('hp', ['后缘高度 Hp', 'Posterior height Hp'], 'mm', examplePlaceholder(26)),
    optionalMeasure(
      'href',
      ['相邻正常椎体后缘高度（选填）', 'Posterior height of a normal neighbour'],
      'mm',
      examplePlaceholder(27),
    ),
  ),
  items: [
    {
      key: 'wedge',
      label: ['楔形（前缘）丢失', 'Wedge (anterior) loss'],
      unit: '%',
      calc: v => heightLoss(v.ha, v.hp),
      bands: GENANT_BANDS,
    },
    {
      key: 'biconcave',
      label: ['双凹（中部）丢失', 'Biconcave (middle) loss'],
      unit: '%',
      calc: v => heightLoss(v.hm, v.hp),
      bands: GENANT_BANDS,
    },
    {
      key: 'crush',
      label: CRUSH_LOSS,
      unit: '%',
      // With Hp 15 and a neighbour of 25 the loss is 40%, which already belongs to the top band
      // and gives grade 3.
      calc: v => heightLoss(v.hp, v.href),
      bands: GENANT_BANDS,
    },
  ],
  // Folds the item results into one grade. With losses of 30.8% and 15.4% the matched positions
  // are 2 and 0, so the vertebra is grade 2, whichever item came first.
  extra(v, t, matches) {
    // `Math.max` of an empty list is −Infinity, so stop before a grade is made up from no matches.
    if (matches.length === 0) return {};
    // `indexOf` compares by identity, so the items must use the `GENANT_BANDS` rows themselves. A
    // copied row would give −1.
    const grade = Math.max(...matches.map(({ band }) => GENANT_BANDS.indexOf(band)));
    const meaning = t(
      '脆性椎体骨折（尤其 ≥2 级）即可临床诊断骨质疏松，不论骨密度；建议报告中明确写出骨折及分级，并提示骨密度与抗骨松评估。',
      'A vertebral fragility fracture (above all of grade ≥2) is clinical osteoporosis whatever the bone density; state the fracture and its grade in the report, and suggest densitometry and an assessment for treatment.',
    );
    // If a whole vertebra has lost height, only a comparison with its neighbour shows the fracture.
    const notAssessed = t('未评估（缺相邻正常椎体高度）', 'not assessed (height of a normal neighbour missing)');
    // The meaning line appears from grade 1. The crush note appears only at grade 0, where a
    // missing neighbour height could hide an evenly collapsed vertebra: 15, 15 and 15 mm give 0%
    // for both other losses.
    return {
      primary: { label: t('Genant 分级', 'Genant grade'), value: String(grade), unit: t('级', '') },
      lines: [
        ...(grade >= 1 ? [{ k: t('临床意义', 'Clinical meaning'), v: meaning }] : []),
        ...(grade === 0 && !(num(v.href) > 0) ? [{ k: t(CRUSH_LOSS), v: notAssessed }] : []),
      ],
    };
  },
  refs: [
    {
      cite: 'Genant HK, et al. Vertebral fracture assessment using a semiquantitative technique. J Bone Miner Res. 1993.',
    },
  ],
};

/**
 * Used as a `when` condition: the field name, then the answers for which the input or item
 * applies. The codes must match those of the `region` choice.
 */
const CERVICAL = { region: ['c'] };
const LUMBAR = { region: ['l'] };

/**
 * The items and `cbody` carry a region condition, so a lumbar value left behind can't affect a
 * cervical result. Items without `calc` are typed in directly, and each cut-off falls in the
 * milder band: a sac area of 100 mm² is normal, 99.96 is relative stenosis.
 */
export const spinalCanalStenosis: MskToolSpec = {
  key: 'spinal_canal_stenosis',
  group: 'spine',
  icon: '🔎',
  name: ['椎管狭窄定量测量（颈椎 / 腰椎）', 'Spinal Canal Stenosis Measurements (Cervical / Lumbar)'],
  short: ['椎管狭窄测量', 'Canal stenosis'],
  desc: [
    '颈椎：椎管矢状径与 Torg-Pavlov 比；腰椎：椎管前后径、硬膜囊横截面积、侧隐窝与椎间孔高度，给出绝对 / 相对狭窄。',
    'Cervical: sagittal canal diameter and Torg-Pavlov ratio. Lumbar: AP canal diameter, dural sac area, lateral recess and foraminal height. Graded as absolute or relative stenosis.',
  ],
  method: [
    '颈椎侧位片上，椎管矢状径为椎体后缘中点至棘突椎板线的距离，除以同一椎体前后径即 Torg-Pavlov 比，不受放大率影响。腰椎在椎间盘层面的轴位 CT / MRI 上测椎管前后径与硬膜囊横截面积（CSA）；侧隐窝高度为上关节突前缘至椎体后缘的距离；椎间孔高度在矢状位上测量。结果宜与 Schizas 形态分级一并报告。',
    'On a lateral cervical radiograph the sagittal canal diameter runs from the middle of the posterior vertebral body to the spinolaminar line; divided by the AP diameter of the same body it gives the Torg-Pavlov ratio, which magnification does not change. On lumbar axial CT or MRI at the disc level, measure the AP canal diameter and the dural sac cross-sectional area (CSA); the lateral recess runs from the front of the superior articular process to the back of the vertebral body; foraminal height is taken on sagittal images. Report together with the Schizas grade.',
  ],
  pre: form(
    choose(
      'region',
      ['部位', 'Region'],
      [
        ['c', '颈椎', 'Cervical'],
        ['l', '腰椎', 'Lumbar'],
      ],
    ),
    measure('cbody', ['同层椎体前后径（Torg-Pavlov 用）', 'AP diameter of the same vertebral body (for Torg-Pavlov)'], {
      unit: 'mm',
      ph: examplePlaceholder(17),
      optional: true,
      when: CERVICAL,
    }),
  ),
  items: [
    {
      key: 'cap',
      label: ['颈椎椎管矢状径', 'Cervical sagittal canal diameter'],
      unit: 'mm',
      ph: examplePlaceholder(12),
      when: CERVICAL,
      bands: [
        [
          null,
          10,
          '<10 mm：绝对狭窄（脊髓受压风险高）',
          '<10 mm: absolute stenosis (high risk of cord compression)',
          'high',
        ],
        [10, 13, '10–13 mm：相对狭窄', '10–13 mm: relative stenosis', 'warn'],
        [13, null, '≥13 mm：正常', '≥13 mm: normal', 'ok'],
      ],
    },
    {
      key: 'tp',
      label: ['Torg-Pavlov 比', 'Torg-Pavlov ratio'],
      dp: 2,
      when: CERVICAL,
      // Reads `cap`, which is itself an item above, and `cbody` from the form: 12 over 17 gives
      // 0.71, below 0.8. `cbody` can be optional because the diameter is graded without it.
      calc: v => ratio(num(v.cap), num(v.cbody)),
      bands: [
        [null, 0.8, '<0.8：发育性颈椎管狭窄', '<0.8: developmental cervical stenosis', 'warn'],
        [0.8, null, '≥0.8：正常', '≥0.8: normal', 'ok'],
      ],
    },
    {
      key: 'lap',
      label: ['腰椎椎管前后径', 'Lumbar AP canal diameter'],
      unit: 'mm',
      ph: examplePlaceholder(11),
      when: LUMBAR,
      bands: [
        [null, 10, '<10 mm：绝对狭窄', '<10 mm: absolute stenosis', 'high'],
        [10, 12, '10–12 mm：相对狭窄', '10–12 mm: relative stenosis', 'warn'],
        [12, null, '≥12 mm：正常', '≥12 mm: normal', 'ok'],
      ],
    },
    {
      key: 'csa',
      label: ['硬膜囊横截面积 CSA', 'Dural sac cross-sectional area CSA'],
      unit: 'mm²',
      ph: examplePlaceholder(85),
      when: LUMBAR,
      bands: [
        [null, 75, '<75 mm²：绝对狭窄', '<75 mm²: absolute stenosis', 'high'],
        [75, 100, '75–100 mm²：相对狭窄', '75–100 mm²: relative stenosis', 'warn'],
        [100, null, '≥100 mm²：正常', '≥100 mm²: normal', 'ok'],
      ],
    },
    {
      key: 'recess',
      label: ['侧隐窝高度', 'Lateral recess height'],
      unit: 'mm',
      ph: examplePlaceholder(3),
      when: LUMBAR,
      bands: [
        [null, 3, '<3 mm：侧隐窝狭窄', '<3 mm: lateral recess stenosis', 'warn'],
        [3, null, '≥3 mm：正常', '≥3 mm: normal', 'ok'],
      ],
    },
    {
      key: 'foramen',
      label: ['椎间孔高度', 'Foraminal height'],
      unit: 'mm',
      ph: examplePlaceholder(16),
      when: LUMBAR,
      bands: [
        [
          null,
          15,
          '<15 mm：椎间孔狭窄可能（后方椎间盘高度 <4 mm 时更支持）',
          '<15 mm: possible foraminal stenosis (more so with a posterior disc height <4 mm)',
          'warn',
        ],
        [15, null, '≥15 mm：正常', '≥15 mm: normal', 'ok'],
      ],
    },
  ],
  refs: [
    {
      cite: 'Pavlov H, Torg JS, et al. Cervical spinal stenosis: determination with vertebral body ratio method. Radiology. 1987.',
    },
    {
      cite: 'Verbiest H. The significance and principles of computerized axial tomography in idiopathic developmental stenosis of the bony lumbar vertebral canal. Spine. 1979.',
    },
    { cite: 'Hamanishi C, et al. Cross-sectional area of the stenotic lumbar dural tube. J Spinal Disord. 1994.' },
    {
      cite: 'Hasegawa T, et al. Lumbar foraminal stenosis: critical heights of the intervertebral discs and foramina. J Bone Joint Surg Am. 1995.',
    },
  ],
};

export const VERTEBRA_AND_CANAL: readonly ClinicalTool[] = [
  mskTool(vertebralFractureGenant),
  mskTool(spinalCanalStenosis),
];
