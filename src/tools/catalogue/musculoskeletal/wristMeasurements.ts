/*
 * Describes wrist measurements from a frontal and a side radiograph as data, and lets `mskTool`
 * make a tool of them. The items are independent: each takes one typed value, has no `calc`, and
 * finds its wording and alert level in its own bands. Nothing here combines them into an overall
 * grade. Bands run from low to high and hold their lower edge but not their upper one, so
 * neighbouring rows must repeat the same number, or values would fall into a gap or match twice.
 */
import { examplePlaceholder } from '#/tools/imaging/form';
import { mskTool } from '#/tools/imaging/measurements/engine';
import type { MskToolSpec } from '#/tools/imaging/measurements/types';
import type { ClinicalTool } from '#/tools/types';

/**
 * Upper edges such as 25.01, 13.01, 20.01, 60.01 and 3.01 make a range include its printed limit:
 * an inclination of 25° stays normal, where an edge of 25 would make it large. Where a cut-off
 * belongs to the upper band the plain number is used, so a 2 mm step is already high and a tilt of
 * −10° is still acceptable, while −12° is not. Volar tilt and ulnar variance are signed, so
 * leaving out a minus can move the value to another band: −12° is high, 12° is normal.
 */
export const distalRadiusWrist: MskToolSpec = {
  key: 'distal_radius_wrist',
  group: 'wrist',
  icon: '✋',
  name: [
    '腕关节测量（桡骨远端参数 / 尺骨变异 / 舟月角）',
    'Wrist Measurements (Distal Radius / Ulnar Variance / Scapholunate Angle)',
  ],
  short: ['腕关节测量', 'Wrist measurements'],
  desc: [
    '桡骨倾斜角、桡骨高度、掌倾角、关节面台阶、尺骨变异、舟月角与舟月间隙：判断骨折复位是否可接受与腕骨不稳。',
    'Radial inclination and height, volar tilt, articular step-off, ulnar variance and the scapholunate angle and gap, for whether a reduction is acceptable and for carpal instability.',
  ],
  method: [
    '标准腕关节后前位（肩外展 90°、屈肘 90°、前臂中立）与侧位片。桡骨倾斜角：桡骨茎突尖至乙状切迹尺侧缘的连线与桡骨长轴垂线的夹角；桡骨高度：这两点沿长轴方向的距离。掌倾角：侧位上掌、背侧缘连线与长轴垂线的夹角，掌倾为正、背倾为负。尺骨变异：尺骨头远端关节面与桡骨乙状切迹的高度差，尺骨较长为正。舟月角：侧位上舟骨轴与月骨轴的夹角；舟月间隙：后前位上舟月关节中部的宽度。',
    'Standard PA wrist (shoulder abducted 90°, elbow flexed 90°, forearm neutral) and a lateral. Radial inclination lies between the line from the styloid tip to the ulnar edge of the sigmoid notch and the perpendicular to the radial axis; radial height is the distance between those points along the axis. Volar tilt lies, on the lateral, between the line joining the volar and dorsal rims and the perpendicular to the axis (volar positive, dorsal negative). Ulnar variance is the height of the distal ulnar surface against the sigmoid notch (a longer ulna is positive). The scapholunate angle lies between the scaphoid and lunate axes on the lateral; the gap is the width at the middle of the joint on the PA.',
  ],
  items: [
    {
      key: 'ri',
      label: ['桡骨倾斜角', 'Radial inclination'],
      unit: '°',
      ph: examplePlaceholder(22),
      bands: [
        [null, 15, '<15°：明显丢失（复位不满意）', '<15°: marked loss (unsatisfactory reduction)', 'warn'],
        [15, 21, '15–21°：轻度减小', '15–21°: mildly reduced', 'info'],
        [21, 25.01, '21–25°：正常', '21–25°: normal', 'ok'],
        [25.01, null, '>25°：偏大', '>25°: large', 'info'],
      ],
    },
    {
      key: 'rh',
      label: ['桡骨高度', 'Radial height'],
      unit: 'mm',
      belowZero: true,
      ph: examplePlaceholder(11),
      bands: [
        [
          null,
          9,
          '<9 mm：桡骨短缩（可接受界值通常为短缩 <3 mm）',
          '<9 mm: radial shortening (shortening <3 mm is usually acceptable)',
          'warn',
        ],
        [9, 11, '9–11 mm：轻度短缩', '9–11 mm: mild shortening', 'info'],
        [11, 13.01, '11–13 mm：正常', '11–13 mm: normal', 'ok'],
        [13.01, null, '>13 mm：偏大', '>13 mm: large', 'info'],
      ],
    },
    {
      key: 'vt',
      label: ['掌倾角（掌倾为正、背倾为负）', 'Volar tilt (volar positive, dorsal negative)'],
      unit: '°',
      ph: examplePlaceholder(-5),
      bands: [
        [null, -10, '背倾 >10°：超出可接受范围', 'dorsal >10°: beyond the acceptable range', 'high'],
        [-10, 0, '背倾 0–10°：可接受', 'dorsal 0–10°: acceptable', 'info'],
        [0, 20.01, '掌倾 0–20°：正常（约 11°）', 'volar 0–20°: normal (about 11°)', 'ok'],
        [20.01, null, '掌倾 >20°：过度掌倾', 'volar >20°: excessive volar tilt', 'warn'],
      ],
    },
    {
      key: 'step',
      label: ['关节面台阶', 'Articular step-off'],
      unit: 'mm',
      ph: examplePlaceholder(1),
      bands: [
        [null, 2, '<2 mm：可接受', '<2 mm: acceptable', 'ok'],
        [
          2,
          null,
          '≥2 mm：需解剖复位（创伤性关节炎风险）',
          '≥2 mm: needs anatomic reduction (risk of post-traumatic arthritis)',
          'high',
        ],
      ],
    },
    {
      key: 'uv',
      label: ['尺骨变异', 'Ulnar variance'],
      unit: 'mm',
      belowZero: true,
      ph: examplePlaceholder(1),
      bands: [
        [
          null,
          -2,
          '< −2 mm：尺骨负变异（与 Kienböck 病相关）',
          '< −2 mm: negative variance (associated with Kienböck disease)',
          'info',
        ],
        [-2, 2.01, '−2–2 mm：中性', '−2–2 mm: neutral', 'ok'],
        [
          2.01,
          null,
          '> +2 mm：尺骨正变异（尺腕撞击、TFCC 退变相关）',
          '> +2 mm: positive variance (associated with ulnar impaction and TFCC degeneration)',
          'warn',
        ],
      ],
    },
    {
      key: 'sla',
      label: ['舟月角', 'Scapholunate angle'],
      unit: '°',
      ph: examplePlaceholder(55),
      bands: [
        [null, 30, '<30°：VISI 可能（月三角韧带损伤）', '<30°: possible VISI (lunotriquetral ligament injury)', 'warn'],
        [30, 60.01, '30–60°：正常', '30–60°: normal', 'ok'],
        [
          60.01,
          null,
          '>60°：DISI 可能（舟月韧带损伤，>70° 更肯定）',
          '>60°: possible DISI (scapholunate ligament injury, more certain at >70°)',
          'warn',
        ],
      ],
    },
    {
      key: 'slg',
      label: ['舟月间隙', 'Scapholunate gap'],
      unit: 'mm',
      ph: examplePlaceholder(2),
      bands: [
        [null, 3.01, '≤3 mm：正常', '≤3 mm: normal', 'ok'],
        [
          3.01,
          null,
          '>3 mm：舟月分离可能（Terry-Thomas 征；>5 mm 可诊断）',
          '>3 mm: possible scapholunate dissociation (Terry-Thomas sign; >5 mm is diagnostic)',
          'warn',
        ],
      ],
    },
  ],
  refs: [
    { cite: 'AAOS. Treatment of distal radius fractures: guideline and evidence report. 2009; 2020.' },
    { cite: 'Medoff RJ. Essential radiographic evaluation for distal radius fractures. Hand Clin. 2005.' },
    { cite: 'Linscheid RL, et al. Traumatic instability of the wrist. J Bone Joint Surg Am. 1972.' },
  ],
};

/**
 * The spec holds no logic of its own; `mskTool` adds the computing. Item order matters: the tests
 * expect the headline value from the first item filled in, which is 21 when inclination is given
 * and −12 when only tilt and step are.
 */
export const WRIST_MEASUREMENTS: readonly ClinicalTool[] = [mskTool(distalRadiusWrist)];
