import { forPhysicians, type TextPicker, type Verdict, type VerdictBand } from '#/tools/imaging/bilingual';
import { choose, DAYS, examplePlaceholder, type Field, form, measure, optionalMeasure } from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { DASH, fixedOrDash, percentChange, ratio } from '#/tools/imaging/numbers';
import { allNumbers, num } from '#/tools/kit/read';
import { mayBeInCentimetres, PROGRESSION_IN_CM, recistResponse } from '#/tools/kit/recist';
import { bandOf, cautionLineIf, line, worstLevel } from '#/tools/kit/result';
import { denoise, fixed, round, shortestText, signedText } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel, ResultLine, UnitCheck } from '#/tools/types';

/** Returns the doubling time in days, or NaN if the volume has not grown. */
const doublingDays = (days: number, volumeRatio: number) => ratio(days * Math.LN2, Math.log(volumeRatio));

/** Returns the volume of an ellipsoid. A missing axis is taken to be as long as the axis before it. */
function ellipsoidVolume(long?: string, short?: string, craniocaudal?: string): number {
  const a = num(long);
  const b = num(short) > 0 ? num(short) : a;
  const c = num(craniocaudal) > 0 ? num(craniocaudal) : b;
  return a > 0 ? (Math.PI / 6) * a * b * c : Number.NaN;
}

/**
 * Returns a nodule's diameter in both scans, or nothing if it was measured in only one. The app would have to estimate
 * the missing diameter, and a wrong estimate would look like a change of size.
 */
function pairIfBothGiven(earlier?: string, current?: string): readonly [earlier?: string, current?: string] {
  return num(earlier) > 0 && num(current) > 0 ? [earlier, current] : [];
}

const isGivenOnlyOnce = (earlier?: string, current?: string) => num(earlier) > 0 !== num(current) > 0;

const SOLID_GROWTH: readonly VerdictBand[] = [
  {
    from: 0,
    level: 'high',
    text: ['显著生长：VDT <400 天（NELSON 阳性）', 'Significant growth: VDT <400 days (NELSON positive)'],
  },
  {
    from: 400,
    level: 'warn',
    text: ['VDT 400–600 天：不确定，需继续随访', 'VDT 400–600 days: indeterminate, continue surveillance'],
  },
  {
    above: 600,
    level: 'info',
    text: ['VDT >600 天：生长缓慢（NELSON 阴性）', 'VDT >600 days: slow growth (NELSON negative)'],
  },
];

function growthReading(change: number, doublingTime: number, isSubsolid: boolean): Verdict {
  if (change <= 0)
    return { level: 'ok', text: ['体积未增大（缩小或不变）', 'No increase in volume (smaller or unchanged)'] };
  if (change < 0.25)
    return {
      level: 'info',
      text: [
        '体积增加 <25%，在测量误差范围内，不视为生长',
        'Volume up by <25%: within measurement error, not counted as growth',
      ],
    };
  if (isSubsolid)
    return {
      level: 'warn',
      text: [
        '亚实性结节体积增加 ≥25%：生长，倍增时间可很长，长 VDT 不能排除腺癌',
        'Subsolid nodule up by ≥25%: growth; doubling can be very slow, and a long VDT does not exclude adenocarcinoma',
      ],
    };
  return bandOf(doublingTime, SOLID_GROWTH);
}

export const noduleVdt: ImagingToolSpec = {
  key: 'nodule_vdt',
  icon: '⏱\uFE0F',
  name: ['结节体积与倍增时间（VDT）', 'Nodule Volume & Volume Doubling Time (VDT)'],
  short: ['结节倍增时间', 'Nodule VDT'],
  desc: [
    '两次 CT 的体积（或三径）与间隔天数 → 体积、体积变化率与倍增时间，按 NELSON / BTS 判读生长意义。',
    'The volumes (or three diameters) of two CT scans and their interval give volume, percent change and doubling time, read by NELSON / BTS.',
  ],
  inputs: form(
    optionalMeasure(
      'v1',
      ['前次体积（软件测得，可留空用径线）', 'Earlier volume (software; or leave empty and use diameters)'],
      'mm³',
      examplePlaceholder(250),
    ),
    optionalMeasure(
      'v2',
      ['本次体积（软件测得，可留空用径线）', 'Current volume (software; or leave empty and use diameters)'],
      'mm³',
      examplePlaceholder(400),
    ),
    optionalMeasure('a1', ['前次长径', 'Earlier long axis'], 'mm', examplePlaceholder(8), { unitCheck: 'nodule' }),
    optionalMeasure('b1', ['前次短径（可空）', 'Earlier short axis'], 'mm', '', { unitCheck: 'thinPart' }),
    optionalMeasure('c1', ['前次头尾径（可空）', 'Earlier craniocaudal axis'], 'mm', '', { unitCheck: 'thinPart' }),
    optionalMeasure('a2', ['本次长径', 'Current long axis'], 'mm', examplePlaceholder(10), { unitCheck: 'nodule' }),
    optionalMeasure('b2', ['本次短径（可空）', 'Current short axis'], 'mm', '', { unitCheck: 'thinPart' }),
    optionalMeasure('c2', ['本次头尾径（可空）', 'Current craniocaudal axis'], 'mm', '', { unitCheck: 'thinPart' }),
    measure('days', ['两次检查间隔', 'Interval between the scans'], { unit: DAYS, ph: examplePlaceholder(90) }),
    choose(
      'type',
      ['结节类型', 'Nodule type'],
      [
        ['solid', '实性', 'Solid'],
        ['subsolid', '亚实性（磨玻璃/部分实性）', 'Subsolid (ground-glass / part-solid)'],
      ],
    ),
  ),
  compute(v, t) {
    // Both volumes must come from software, or both from diameters. A mixture could look like growth.
    const hasSoftwareVolumes = num(v.v1) > 0 && num(v.v2) > 0;
    const [b1, b2] = pairIfBothGiven(v.b1, v.b2);
    const [c1, c2] = pairIfBothGiven(v.c1, v.c2);
    const earlier = hasSoftwareVolumes ? num(v.v1) : ellipsoidVolume(v.a1, b1, c1);
    const current = hasSoftwareVolumes ? num(v.v2) : ellipsoidVolume(v.a2, b2, c2);
    if (!(earlier > 0 && current > 0))
      return { error: t('请填写两次体积，或至少两次长径', 'Enter both volumes, or at least both long axes') };
    const days = num(v.days);
    if (!(days > 0)) return { error: t('请填写间隔天数', 'Enter the interval in days') };

    const change = ratio(current - earlier, earlier);
    const vdt = doublingDays(days, 1 + change);
    const hasGrown = allNumbers(vdt);
    const reading = growthReading(change, vdt, v.type === 'subsolid');
    const isAxisSkipped = !hasSoftwareVolumes && (isGivenOnlyOnce(v.b1, v.b2) || isGivenOnlyOnce(v.c1, v.c2));
    const method = hasSoftwareVolumes
      ? t('软件体积', 'software volumes')
      : t('径线椭球体积 π/6×a×b×c', 'ellipsoid from diameters, π/6×a×b×c');
    return {
      primary: {
        label: t('体积倍增时间', 'Volume doubling time'),
        value: hasGrown ? round(vdt) : DASH,
        unit: hasGrown ? t(DAYS) : '',
      },
      level: isAxisSkipped ? worstLevel(reading.level, 'warn') : reading.level,
      lines: [
        ...cautionLineIf(
          isAxisSkipped,
          t(
            '短径或头尾径缺一次检查的数值，未计入；补齐后结果可能改变',
            'A short or craniocaudal axis that one scan lacks is left out: the result may change with it',
          ),
          t('注意', 'Caution'),
        ),
        ...cautionLineIf(
          v.type === 'subsolid' && change < 0.25,
          t(
            '实性成分新出现或增大也是生长，与总体积无关',
            'A new or larger solid component is growth too, whatever the total volume',
          ),
          t('注意', 'Caution'),
        ),
        line(
          t('前次 / 本次体积', 'Earlier / current volume'),
          `${fixed(earlier, 0)} / ${fixed(current, 0)} mm³（${method}）`,
        ),
        line(t('体积变化', 'Volume change'), percentChange(change)),
        line(t('判读', 'Reading'), t(reading.text)),
        line(t('公式', 'Formula'), 'VDT = Δt × ln2 / ln(V2/V1)'),
      ],
      interpret: t(
        forPhysicians(
          'BTS 与 NELSON 以体积变化 ≥25% 定义生长。实性结节 VDT <400 天高度可疑，400–600 天不确定，>600 天倾向良性或惰性生长。由径线推算的体积误差较大，宜采用同一软件的半自动体积。',
          'BTS and NELSON define growth as a volume change ≥25%. For solid nodules a VDT <400 days is highly suspicious, 400–600 days indeterminate, and >600 days favours benign or indolent growth. Volumes from diameters carry a large error; prefer semi-automatic volumes from the same software.',
        ),
      ),
    };
  },
  note: [
    'VDT=Δt×ln2/ln(V2/V1)；生长阈值 ≥25% 体积变化（NELSON / BTS 2015）。',
    'VDT = Δt·ln2/ln(V2/V1); growth = ≥25% volume change (NELSON / BTS 2015).',
  ],
};

const LESION_NUMBERS = [1, 2, 3];

type Lesion = { n: number; baseline: number; nadir: number; current: number };

const hasNadir = ({ nadir }: Lesion) => allNumbers(nadir);

function lesionFields(n: number): Field[] {
  const isRequired = n === 1;
  const diameter = (example: number, unitCheck: UnitCheck) => ({
    unit: 'mm',
    unitCheck,
    ...(isRequired ? { ph: examplePlaceholder(example) } : { optional: true as const }),
  });
  return [
    measure(`l${n}b`, [`病灶${n} 基线径`, `Lesion ${n} baseline diameter`], diameter(32, 'untreatedLesion')),
    optionalMeasure(`l${n}n`, [`病灶${n} 最低点径（可空）`, `Lesion ${n} nadir diameter`], 'mm', '', {
      unitCheck: 'treatedLesion',
    }),
    measure(`l${n}c`, [`病灶${n} 本次径`, `Lesion ${n} current diameter`], diameter(24, 'treatedLesion')),
  ];
}

function lesionLine({ n, baseline, current }: Lesion, days: number, t: TextPicker): ResultLine {
  const vdt = round(doublingDays(days, ratio(current, baseline) ** 3));
  const doubling =
    days > 0 && allNumbers(vdt) ? t(`，估算体积倍增 ${vdt} 天`, `, estimated volume doubling ${vdt} days`) : '';
  const change = `${signedText(current - baseline, 1)} mm，${percentChange(ratio(current - baseline, baseline))}`;
  return line(
    t(`病灶${n}`, `Lesion ${n}`),
    `${shortestText(baseline)} → ${shortestText(current)} mm（${change}${doubling}）`,
  );
}

function assumedNadirLines(lesions: readonly Lesion[], t: TextPicker): ResultLine[] {
  const assumed = lesions.filter(lesion => !hasNadir(lesion)).map(({ n }) => n);
  if (assumed.length === lesions.length)
    return [line(t('最低点', 'Nadir'), t('取基线值（仅限首次复查）', 'the baseline stands in (first follow-up only)'))];
  return cautionLineIf(
    assumed.length > 0,
    t(
      `病灶${assumed.join('、')} 未填最低点径，暂按基线径计入；请补填径线和最小那次检查的测值，否则可能误判进展与否。`,
      `No nadir for lesion ${assumed.join(', ')}: the baseline stands in. Enter the diameters of the scan with the smallest sum, or progression may be misjudged.`,
    ),
    t('最低点不全', 'Nadirs incomplete'),
  );
}

function skippedLesionLines(lesions: readonly Lesion[], t: TextPicker): ResultLine[] {
  const numbers = lesions.map(({ n }) => n);
  return cautionLineIf(
    lesions.length > 0,
    t(
      `病灶${numbers.join('、')} 缺基线径或本次径，未计入：补填后结果可能改变（已消失填 0）`,
      `Lesion ${numbers.join(', ')} lacks its baseline or current diameter and is left out: the result may change with it (0 if it is gone)`,
    ),
    t('注意', 'Caution'),
  );
}

const RESPONSE_LEVELS = { PD: 'high', PR: 'ok', SD: 'info' } as const;

function targetResponse(baseline: number, nadir: number, current: number): [response: string, level: ResultLevel] {
  if (current === 0) return ['CR', 'ok'];
  const response = recistResponse(baseline, nadir, current);
  return [response, RESPONSE_LEVELS[response]];
}

export const lesionFollowupCompare: ImagingToolSpec = {
  key: 'lesion_followup_compare',
  icon: '📊',
  name: [
    '同一病灶多次检查对比（变化量 / 倍增时间 / RECIST 靶病灶）',
    'Lesion Follow-up Comparison (change, doubling time, RECIST target response)',
  ],
  short: ['病灶随访对比', 'Lesion Comparison'],
  desc: [
    '最多 3 个病灶，录入基线、最低点（可空）与本次长径，自动算每个病灶的绝对 / 百分比变化、估算倍增时间，以及径线和的 RECIST 1.1 靶病灶反应。',
    'For up to 3 lesions, the baseline, nadir (may be empty) and current long diameters give the absolute and percent change and an estimated doubling time of each, and the RECIST 1.1 target response of their sum.',
  ],
  inputs: form(
    ...LESION_NUMBERS.flatMap(lesionFields),
    optionalMeasure(
      'days',
      ['基线到本次间隔（算倍增时间用，可空）', 'Interval from baseline to now (for the doubling time)'],
      DAYS,
      examplePlaceholder(84),
    ),
  ),
  compute(v, t) {
    const entered = LESION_NUMBERS.map(n => ({
      n,
      baseline: num(v[`l${n}b`]),
      nadir: num(v[`l${n}n`]),
      current: num(v[`l${n}c`]),
    }));
    const lesions = entered.filter(({ baseline, current }) => allNumbers(baseline, current));
    const skipped = entered.filter(({ baseline, current }) => allNumbers(baseline) !== allNumbers(current));
    if (
      lesions.length === 0 ||
      lesions.some(({ baseline, nadir, current }) => baseline < 0 || nadir < 0 || current < 0)
    )
      return {
        error: t(
          '请至少填写 1 个病灶的基线径与本次径',
          'Enter the baseline and current diameters of at least 1 lesion',
        ),
      };

    const sum = (diameter: (lesion: Lesion) => number) =>
      denoise(lesions.reduce((mm, lesion) => mm + diameter(lesion), 0));
    const baseline = sum(lesion => lesion.baseline);
    const current = sum(lesion => lesion.current);
    // The nadir is the smallest size that a tumour has had. If it wasn't entered, the tumour's first size is used
    // instead, so that the nadirs of the other tumours can reveal a progression.
    const nadir = Math.min(
      baseline,
      sum(lesion => (hasNadir(lesion) ? lesion.nadir : lesion.baseline)),
    );
    const [response, level] = targetResponse(baseline, nadir, current);
    const maybeNewLesion = response !== 'PD' && lesions.some(lesion => lesion.baseline === 0 && lesion.current > 0);
    const maybeCentimetres = mayBeInCentimetres(baseline, nadir, current);
    const [b, n, c] = [baseline, nadir, current].map(mm => fixedOrDash(mm, 1));
    return {
      primary: { label: t('靶病灶反应（RECIST 1.1）', 'Target response (RECIST 1.1)'), value: response, unit: '' },
      level: skipped.length > 0 || maybeCentimetres || maybeNewLesion ? worstLevel(level, 'warn') : level,
      lines: [
        ...cautionLineIf(
          maybeNewLesion,
          t(
            '基线为 0 的病灶若为明确新病灶 → 总体 PD',
            'A lesion with a baseline of 0 that is unequivocally new makes the overall response PD',
          ),
          t('注意', 'Caution'),
        ),
        ...cautionLineIf(
          response !== 'PD' && !maybeNewLesion,
          t(
            '只评靶病灶：有明确新病灶或非靶病灶明确进展即总体 PD',
            'Target lesions only: an unequivocal new lesion or non-target progression makes the overall response PD',
          ),
          t('注意', 'Caution'),
        ),
        ...cautionLineIf(
          maybeCentimetres,
          t(PROGRESSION_IN_CM, 'Check the unit first: if these are centimetres, this is progression (PD)'),
          t('注意', 'Caution'),
        ),
        ...skippedLesionLines(skipped, t),
        ...lesions.map(lesion => lesionLine(lesion, num(v.days), t)),
        line(
          t('径线和', 'Sum of diameters'),
          t(`基线 ${b} / 最低点 ${n} / 本次 ${c} mm`, `baseline ${b} / nadir ${n} / current ${c} mm`),
        ),
        line(
          t('较基线 / 较最低点', 'From baseline / from nadir'),
          [baseline, nadir].map(mm => percentChange(ratio(current - mm, mm))).join(' / '),
        ),
        ...assumedNadirLines(lesions, t),
        line(
          t('说明', 'Note'),
          t(
            '淋巴结靶病灶按短径录入；CR 还要求所有淋巴结短径 <10 mm；非靶病灶与新病灶请用 RECIST 1.1 工具判定总体疗效。',
            'Enter nodal targets by their short axis; CR also requires every node to be <10 mm in short axis; judge non-target and new lesions with the RECIST 1.1 tool for the overall response.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          'PR：径线和较基线缩小 ≥30%；PD：较最低点增大 ≥20% 且绝对值增加 ≥5 mm；CR：靶病灶全部消失。倍增时间假设病灶按球体生长、由长径推算，仅为近似。',
          'PR: the sum falls by ≥30% from baseline; PD: it rises by ≥20% and at least 5 mm from the nadir; CR: all targets disappear. The doubling time assumes spherical growth from the long axis and is approximate.',
        ),
      ),
    };
  },
  note: [
    '靶病灶规则依据 RECIST 1.1（Eur J Cancer 2009）；倍增时间按球体由长径推算。',
    'RECIST 1.1 target rules (Eur J Cancer 2009); doubling time assumes a sphere from the long axis.',
  ],
};

export const LESION_GROWTH: readonly ClinicalTool[] = [imagingTool(noduleVdt), imagingTool(lesionFollowupCompare)];
