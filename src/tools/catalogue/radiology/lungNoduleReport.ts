import { forPhysicians, type TextPair, type TextPicker } from '#/tools/imaging/bilingual';
import {
  ABSENT_OR_PRESENT,
  type Choice,
  choose,
  examplePlaceholder,
  form,
  labelOf,
  measure,
  optionalMeasure,
} from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { line, lineOrCaution, reportLine } from '#/tools/kit/result';
import { round, shortestText } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import {
  FLEISCHNER_LEVELS,
  type FleischnerRow,
  fleischnerMm,
  fleischnerRow,
  isSuspiciousMass,
  LUNG_RADS,
  type LungNodule,
  type LungRadsCategory,
  lungRadsCategory,
  MASS_ADVICE,
  movesToLowerCategory,
  noduleType,
  STABLE_INCIDENTAL,
  STEP_DOWN_ADVICE,
} from './lungNoduleRules';

const LOBES: readonly Choice[] = [
  ['rul', '右肺上叶', 'Right upper lobe'],
  ['rml', '右肺中叶', 'Right middle lobe'],
  ['rll', '右肺下叶', 'Right lower lobe'],
  ['lul', '左肺上叶', 'Left upper lobe'],
  ['lll', '左肺下叶', 'Left lower lobe'],
];

const DENSITIES: readonly Choice[] = [
  ['solid', '实性', 'Solid'],
  ['partsolid', '部分实性', 'Part-solid'],
  ['ggn', '纯磨玻璃', 'Pure ground-glass'],
];

const MARGINS = {
  smooth: ['边缘光滑', 'smooth margin'],
  lob: ['边缘分叶', 'lobulated margin'],
  spic: ['边缘见毛刺', 'spiculated margin'],
} as const;

const CALCIFICATIONS = {
  none: ['未见钙化', 'no calcification'],
  benign: ['见良性形态钙化 / 脂肪密度', 'benign pattern of calcification / fat'],
  other: ['见非良性形态钙化', 'calcification of no benign pattern'],
} as const;

/** The form's codes for the change since the last study, with the names that the guidelines' rules use for them. */
const CHANGES = { stable: 'stable', grow: 'grown', new: 'new' } as const;

const COMPARISONS = {
  first: ['首次发现', 'First detected on this scan'],
  stable: ['较前大致相仿', 'Essentially unchanged'],
  grow: ['较前增大', 'Larger than before'],
  new: ['为新发结节', 'The nodule is new'],
} as const;

type Nodule = LungNodule & {
  lobe: string;
  density: string;
  long: number;
  short: number;
  solid: number;
  several: boolean;
};

type Assessment = Pick<CalcSuccess, 'primary' | 'level'> & { impression: string; advice: string; category: string };

function findingsSentence(nodule: Nodule, v: ToolValues, t: TextPicker): string {
  const { lobe, density, long, short, mean, solid } = nodule;
  const noduleText = t(`${density}结节`, `${density.toLowerCase()} nodule`);
  const opener = nodule.several
    ? t(
        `肺内见多发结节，最可疑者位于${lobe}，为`,
        `Multiple lung nodules, the most suspicious in the ${lobe.toLowerCase()}: a `,
      )
    : t(`${lobe}见一`, `${lobe}: a `);
  const image = allNumbers(num(v.img)) ? `（${t('图像', 'image')} ${shortestText(num(v.img))}）` : '';
  const phrases = [
    opener + noduleText + image,
    `${t('大小约', 'about')} ${shortestText(long)}×${shortestText(short)} mm（${t('平均径', 'mean diameter')} ${round(mean, 1)} mm）`,
    v.type === 'partsolid' && `${t('实性成分约', 'solid component about')} ${shortestText(solid)} mm`,
    t(lookUp(MARGINS, v.margin) ?? MARGINS.smooth),
    t(lookUp(CALCIFICATIONS, v.calc) ?? CALCIFICATIONS.none),
    v.pleura === 'yes' && t('邻近胸膜牵拉', 'retraction of the adjacent pleura'),
    v.bubble === 'yes' && t('内见空泡 / 支气管充气征', 'bubble lucency / air bronchogram'),
  ];
  return `${phrases.filter(Boolean).join('，')}。${t(lookUp(COMPARISONS, v.cmp) ?? COMPARISONS.first)}。`;
}

const lungRadsPrimary = (value: string) => ({ label: 'Lung-RADS v2022', value, unit: '' });

function benignAssessment(isScreening: boolean, t: TextPicker): Assessment {
  // A patient whose nodule needs no follow-up still stays in the screening programme.
  const nextRound = isScreening
    ? t('；继续年度筛查（12 个月 LDCT）', '; continue annual screening (LDCT in 12 months)')
    : '';
  return {
    primary: lungRadsPrimary('1'),
    level: 'ok',
    impression: t('良性钙化 / 含脂结节', 'Nodule with benign calcification / fat'),
    advice:
      t('无需随访（Lung-RADS 1；Fleischner 不适用）', 'No follow-up (Lung-RADS 1; Fleischner does not apply)') +
      nextRound,
    category: 'Lung-RADS 1',
  };
}

const LUNG_RADS_ADVICE: Record<LungRadsCategory, TextPair> = {
  '2': ['12 个月 LDCT', 'LDCT in 12 months'],
  '3': ['6 个月 LDCT', 'LDCT in 6 months'],
  '4A': ['3 个月 LDCT；实性成分 ≥8 mm 可考虑 PET-CT', 'LDCT in 3 months; consider PET-CT with a solid component ≥8 mm'],
  '4B': [
    '诊断性胸部 CT（±增强）、PET-CT 和/或组织取样',
    'Diagnostic chest CT (± contrast), PET-CT and/or tissue sampling',
  ],
};

function screeningAssessment(nodule: Nodule, v: ToolValues, t: TextPicker): Assessment {
  const category = lungRadsCategory(nodule);
  const isSteppedDown = movesToLowerCategory(category, nodule);
  const code = category + (isSteppedDown ? t('（未计降级）', ' (before the step down)') : '');
  const isSuspicious = category !== '2' && (v.margin === 'spic' || v.pleura === 'yes');
  const categoryText = `Lung-RADS ${code}${isSuspicious ? t('（伴可疑特征可升为 4X）', ' (may be raised to 4X for suspicious features)') : ''}`;
  return {
    primary: lungRadsPrimary(code),
    level: isSteppedDown ? 'info' : LUNG_RADS[category].level,
    impression: `${nodule.density}${t('结节', ' nodule')}，${categoryText}`,
    advice: t(isSteppedDown ? STEP_DOWN_ADVICE : LUNG_RADS_ADVICE[category]),
    category: categoryText,
  };
}

function twoScans(months: string, isHighRisk: boolean): TextPair {
  return isHighRisk
    ? [`${months} 个月 CT，随后 18–24 个月 CT`, `CT at ${months} months, then CT at 18–24 months`]
    : [`${months} 个月 CT，随后考虑 18–24 个月 CT`, `CT at ${months} months, then consider CT at 18–24 months`];
}

const LARGE_SOLID: TextPair = [
  '考虑 3 个月 CT、PET-CT 或组织取样',
  'Consider CT at 3 months, PET-CT or tissue sampling',
];
const LARGE_SOLID_PART: TextPair = [
  '持续存在且实性成分 ≥6 mm：高度可疑，考虑 PET-CT / 活检 / 切除',
  'Persistent with a solid component ≥6 mm: highly suspicious, consider PET-CT / biopsy / resection',
];

function largeSolidAmongOthers(highRisk: boolean): TextPair {
  const [zh, en] = twoScans('3–6', highRisk);
  return [
    `按最可疑结节处理：${LARGE_SOLID[0]}；其余结节 ${zh}`,
    `Manage by the most suspicious nodule: consider CT at 3 months, PET-CT or tissue sampling; for the other nodules, ${en}`,
  ];
}

const FLEISCHNER_ADVICE: Record<FleischnerRow, (several: boolean, highRisk: boolean) => TextPair> = {
  noFollowUp: () => ['无需常规随访', 'No routine follow-up'],
  smallSolid: () => ['可选 12 个月 CT', 'Optional CT at 12 months'],
  mediumSolid: (_, highRisk) => twoScans('6–12', highRisk),
  severalMediumSolid: (_, highRisk) => twoScans('3–6', highRisk),
  largeSolid: (several, highRisk) => (several ? largeSolidAmongOthers(highRisk) : LARGE_SOLID),
  groundGlass: () => [
    '6–12 个月 CT 确认持续存在，之后每 2 年 CT 至 5 年',
    'CT at 6–12 months to confirm persistence, then every 2 years until 5 years',
  ],
  partSolid: () => [
    '3–6 个月 CT 确认持续存在；不变且实性成分 <6 mm 则每年 CT 至 5 年',
    'CT at 3–6 months to confirm persistence; if unchanged with a solid component <6 mm, yearly CT for 5 years',
  ],
  largeSolidPart: several =>
    several
      ? [`按最可疑结节处理：${LARGE_SOLID_PART[0]}`, `Manage by the most suspicious nodule. ${LARGE_SOLID_PART[1]}`]
      : LARGE_SOLID_PART,
  severalSmallSubsolid: () => [
    '3–6 个月 CT；稳定则考虑 2 年、4 年 CT',
    'CT at 3–6 months; if stable, consider CT at 2 and 4 years',
  ],
  severalSubsolid: () => [
    '3–6 个月 CT；后续按最可疑结节处理',
    'CT at 3–6 months; then manage by the most suspicious nodule',
  ],
  grown: () => [
    '较前增大：Fleischner 随访间隔不再适用，建议结合 PET-CT / 活检 / MDT 评估',
    'Growing: the Fleischner intervals no longer apply; assess with PET-CT / biopsy / MDT',
  ],
  new: () => [
    '新发：基线随访间隔不再适用，应缩短间隔复查并主动评估，必要时 MDT',
    'New: the baseline intervals no longer apply; scan again sooner and assess actively, with an MDT if needed',
  ],
  stable: () => STABLE_INCIDENTAL,
};

function incidentalAssessment(nodule: Nodule, v: ToolValues, t: TextPicker): Assessment {
  const { lobe, density, several } = nodule;
  const highRisk = v.risk === 'high';
  const row = fleischnerRow({ ...nodule, highRisk });
  const mm = fleischnerMm(nodule.mean);
  const impression = t(
    `${lobe}${density}结节，平均径 ${mm} mm`,
    `${lobe} ${density.toLowerCase()} nodule, mean diameter ${mm} mm`,
  );
  return {
    primary: { label: t('Fleischner 2017 · 平均径', 'Fleischner 2017 · mean diameter'), value: String(mm), unit: 'mm' },
    level: FLEISCHNER_LEVELS[row],
    impression: impression + (v.margin === 'spic' ? t('，伴毛刺', ', spiculated') : ''),
    advice: t(isSuspiciousMass(mm, row) ? MASS_ADVICE : FLEISCHNER_ADVICE[row](several, highRisk)),
    category: `Fleischner 2017（${t('平均径取整', 'mean diameter rounded to')} ${mm} mm）`,
  };
}

function assess(nodule: Nodule, v: ToolValues, t: TextPicker): Assessment {
  const isScreening = v.scen === 'screening';
  // A growing or spiculated nodule is not benign: it may be a cancer beside an old granuloma.
  const isBenign = v.calc === 'benign' && v.cmp !== 'grow' && v.margin !== 'spic';
  if (isBenign) return benignAssessment(isScreening, t);
  return isScreening ? screeningAssessment(nodule, v, t) : incidentalAssessment(nodule, v, t);
}

export const lungNoduleReport: ImagingToolSpec = {
  key: 'lung_nodule_report',
  icon: '📝',
  name: [
    '肺结节结构化报告生成（含 Fleischner / Lung-RADS 随访建议）',
    'Lung Nodule Structured Report (with Fleischner / Lung-RADS follow-up)',
  ],
  short: ['肺结节结构化报告', 'Nodule Report'],
  desc: [
    '点选位置、类型、长短径、实性成分、边缘、钙化、胸膜牵拉、空泡与对比情况，自动生成规范的所见描述、平均径与印象，并按偶发（Fleischner 2017）或筛查（Lung-RADS v2022）给出随访建议。',
    'Pick location, type, long and short axis, solid component, margin, calcification, pleural retraction, bubble lucency and comparison, and get a standard description, the mean diameter and an impression, with follow-up for an incidental (Fleischner 2017) or screening nodule (Lung-RADS v2022).',
  ],
  inputs: form(
    choose(
      'scen',
      ['场景', 'Setting'],
      [
        ['incidental', '偶发结节（Fleischner，≥35 岁）', 'Incidental nodule (Fleischner, ≥35 years)'],
        ['screening', 'LDCT 肺癌筛查（Lung-RADS）', 'LDCT lung cancer screening (Lung-RADS)'],
      ],
    ),
    choose('lobe', ['位置', 'Location'], LOBES),
    optionalMeasure('img', ['图像层号（可空）', 'Image number'], '', examplePlaceholder(128)),
    choose('type', ['密度类型', 'Density'], DENSITIES),
    measure('la', ['长径', 'Long axis'], { unit: 'mm', unitCheck: 'nodule', ph: examplePlaceholder(9) }),
    measure('sa', ['短径（同层垂直）', 'Short axis (perpendicular, same image)'], {
      unit: 'mm',
      unitCheck: 'thinPart',
      ph: examplePlaceholder(7),
    }),
    optionalMeasure(
      'solid',
      ['实性成分最大径（部分实性）', 'Largest diameter of the solid component (part-solid)'],
      'mm',
      '',
      { unitCheck: 'thinPart' },
    ),
    choose(
      'margin',
      ['边缘', 'Margin'],
      [
        ['smooth', '光滑', 'Smooth'],
        ['lob', '分叶', 'Lobulated'],
        ['spic', '毛刺', 'Spiculated'],
      ],
    ),
    choose(
      'calc',
      ['钙化', 'Calcification'],
      [
        ['none', '无钙化', 'None'],
        [
          'benign',
          '良性钙化（弥漫 / 中心 / 层状 / 爆米花样）或含脂',
          'Benign (diffuse / central / laminated / popcorn) or fat',
        ],
        ['other', '偏心 / 点状等非良性钙化', 'Eccentric, punctate or another non-benign pattern'],
      ],
    ),
    choose('pleura', ['胸膜牵拉', 'Pleural retraction'], ABSENT_OR_PRESENT),
    choose('bubble', ['空泡 / 支气管充气征', 'Bubble lucency / air bronchogram'], ABSENT_OR_PRESENT),
    choose(
      'cmp',
      ['与既往对比', 'Comparison'],
      [
        ['first', '首次发现 / 无既往', 'First detected / no prior scan'],
        ['stable', '较前大致相仿', 'Essentially unchanged'],
        ['grow', '较前增大 / 实性成分增多', 'Larger / more solid'],
        ['new', '新发', 'New'],
      ],
    ),
    choose(
      'num',
      ['数目', 'Number'],
      [
        ['single', '单发', 'Single'],
        ['multiple', '多发（描述最可疑者）', 'Multiple (describe the most suspicious)'],
      ],
    ),
    choose(
      'risk',
      ['肺癌风险（偶发）', 'Lung cancer risk (incidental)'],
      [
        ['low', '低危', 'Low'],
        ['high', '高危（吸烟、家族史、上叶、毛刺等）', 'High (smoking, family history, upper lobe, spiculation etc.)'],
      ],
    ),
  ),
  compute(v, t) {
    const long = num(v.la);
    if (!(long > 0)) return { error: t('请填写长径', 'Enter the long axis') };
    const lobe = labelOf(LOBES, v.lobe, t);
    const type = noduleType(v.type);
    if (!lobe || !type) return { error: t('请选择位置与密度类型', 'Select the location and the density') };
    const solid = num(v.solid);
    if (v.type === 'partsolid' && !(solid > 0))
      return { error: t('部分实性结节请填写实性成分', 'Enter the solid component of a part-solid nodule') };

    const short = num(v.sa) > 0 ? num(v.sa) : long;
    const nodule = {
      type,
      lobe,
      density: labelOf(DENSITIES, type, t) ?? '',
      long,
      short,
      mean: (long + short) / 2,
      solid,
      several: v.num === 'multiple',
      change: lookUp(CHANGES, v.cmp),
    };
    const findings = findingsSentence(nodule, v, t);
    const { primary, level, advice, category, ...assessed } = assess(nodule, v, t);
    const impression = nodule.several
      ? t(
          `肺多发结节，最可疑者为${assessed.impression}`,
          `Multiple lung nodules, the most suspicious: ${assessed.impression}`,
        )
      : assessed.impression;
    const block = t(
      `所见：${findings}\n印象：${impression}。建议：${advice}（${category}）。`,
      `Findings: ${findings}\nImpression: ${impression}. Recommendation: ${advice} (${category}).`,
    );
    return {
      primary,
      level,
      lines: [
        line(t('所见（可复制）', 'Findings (copy)'), findings),
        line(t('印象', 'Impression'), impression),
        // The result's headline only gives the size, so urgent advice must stand out as a warning.
        lineOrCaution(level === 'high', t('建议', 'Recommendation'), advice),
        reportLine(t('完整报告段', 'Full report block'), block),
        line(
          t('测量规则', 'Measuring rule'),
          t(
            '取同一层面长径与垂直短径的平均值；Fleischner 取整到毫米，Lung-RADS 保留 1 位小数。',
            'The long axis and the perpendicular short axis of the same image are averaged; Fleischner rounds to whole millimetres, Lung-RADS keeps one decimal.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          'Fleischner 2017 适用于 ≥35 岁者的偶发结节，不适用于肺癌筛查、已知肿瘤或免疫抑制者；筛查用 Lung-RADS v2022。报告段可复制到影像系统或病历，使用前请审核。',
          'Fleischner 2017 applies to incidental nodules in patients aged 35 or more, not to screening, known cancer or immunosuppression; screening uses Lung-RADS v2022. Copy the report block into the imaging system or the record, and review it before use.',
        ),
      ),
    };
  },
  note: [
    'Fleischner 2017 指南（Radiology 2017）；ACR Lung-RADS v2022。',
    'Fleischner 2017 guideline (Radiology 2017); ACR Lung-RADS v2022.',
  ],
};

export const LUNG_NODULE_REPORT: readonly ClinicalTool[] = [imagingTool(lungNoduleReport)];
