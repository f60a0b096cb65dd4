import { number, select } from '#/tools/kit/fields';
import { chosen, entireNumber } from '#/tools/kit/read';
import { type BandStart, bandOf, cautionLineIf, line, lineIf, reportLine } from '#/tools/kit/result';
import { shortestText } from '#/tools/kit/round';
import type { CalcError, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

const SZARY_GRADES = ['I', 'I/II', 'II', 'II/III', 'III', 'IV'] as const;
type Grade = (typeof SZARY_GRADES)[number];

const SZARY_LEVEL: Record<Grade, ResultLevel> = {
  I: 'ok',
  'I/II': 'ok',
  II: 'info',
  'II/III': 'info',
  III: 'warn',
  IV: 'high',
};

/**
 * A range of vein diameters with its grade of pelvic congestion. If the range lies between two grades, `grade` is the
 * higher one, and `gapHint` asks the doctor to confirm it.
 */
type VeinBand = BandStart & { grade: Grade; gapHint?: string; ambiguous?: true };

type Vein = { key: string; label: string; name: string; bands: readonly VeinBand[] };

/**
 * Grades of pelvic congestion for thin veins on the patient's right side, by diameter in mm. A diameter below 5 mm fits
 * both grade I and the next grade, I/II.
 */
const RIGHT_SIDE_SMALL: readonly VeinBand[] = [
  { from: -Infinity, grade: 'I/II', ambiguous: true },
  { from: 5, grade: 'II' },
  { from: 5.5, grade: 'II/III' },
];

const SZARY_VEINS: readonly Vein[] = [
  {
    key: 'lov',
    label: '左卵巢静脉 LOV',
    name: '左卵巢静脉 LOV',
    bands: [
      { from: -Infinity, grade: 'I' },
      { from: 6, grade: 'I/II' },
      { above: 6.5, grade: 'II' },
      { from: 7, grade: 'II/III', gapHint: 'LOV 介于 II 与 II/III（≥7 且 <7.5 mm），须结合反流/宫旁/髂内人工确认' },
      { from: 7.5, grade: 'II/III' },
      { above: 8, grade: 'III' },
      { above: 10, grade: 'IV' },
    ],
  },
  {
    key: 'lpuv',
    label: '左宫旁静脉 左PUV',
    name: '左宫旁静脉',
    bands: [
      { from: -Infinity, grade: 'I' },
      { from: 5, grade: 'I/II' },
      { from: 5.5, grade: 'II' },
      { from: 6.5, grade: 'II/III' },
      { from: 7, grade: 'III' },
      { above: 8, grade: 'IV' },
    ],
  },
  {
    key: 'lii',
    label: '左髂内分支 左II',
    name: '左髂内分支',
    bands: [
      { from: -Infinity, grade: 'I' },
      { from: 5, grade: 'I/II' },
      { from: 5.5, grade: 'II' },
      { from: 6, grade: 'II/III' },
      { from: 7, grade: 'III' },
      { from: 7.5, grade: 'IV', gapHint: '左 II 介于 III 与 IV（≥7.5 且 ≤8 mm），须人工确认' },
      { above: 8, grade: 'IV' },
    ],
  },
  {
    key: 'rov',
    label: '右卵巢静脉 ROV',
    name: '右卵巢静脉 ROV',
    bands: [
      ...RIGHT_SIDE_SMALL,
      { from: 6, grade: 'III' },
      { from: 7.5, grade: 'IV', gapHint: 'ROV 介于 III 与 IV（≥7.5 且 ≤8 mm），须人工确认' },
      { above: 8, grade: 'IV' },
    ],
  },
  {
    key: 'rpuv',
    label: '右宫旁静脉 右PUV',
    name: '右宫旁静脉',
    bands: [
      ...RIGHT_SIDE_SMALL,
      { from: 6.5, grade: 'III' },
      { from: 7, grade: 'IV', gapHint: '右 PUV 介于 III 与 IV（≥7 且 ≤7.5 mm），须人工确认' },
      { above: 7.5, grade: 'IV' },
    ],
  },
  {
    key: 'rii',
    label: '右髂内分支 右II',
    name: '右髂内分支',
    bands: [
      ...RIGHT_SIDE_SMALL,
      { from: 6, grade: 'III' },
      { from: 6.5, grade: 'IV', gapHint: '右 II 介于 III 与 IV（≥6.5 且 ≤7 mm），须人工确认' },
      { above: 7, grade: 'IV' },
    ],
  },
];

const MODALITIES = [
  { code: 'ctv', label: 'CT 静脉造影（CTV）', short: 'CTV' },
  { code: 'us', label: '彩色多普勒超声（CDU）', short: 'CDU' },
  { code: 'mrv', label: 'MR 静脉成像（MRV）', short: 'MRV' },
];

/** Degrees of reflux (blood that flows back in a vein), from none to the heaviest. */
const SZARY_REFLUX = [
  ['none', '−'],
  ['minus_plus', '−/+'],
  ['plus', '+'],
  ['plusplus', '++'],
  ['plusplusplus', '+++'],
] as const;

const OVARIAN_SIDES = ['lov', 'rov'] as const;
type Side = (typeof OVARIAN_SIDES)[number];

const REFLUX = {
  lov: select('reflux_lov', '左卵巢静脉反流 incLOV', SZARY_REFLUX, { optional: true }),
  rov: select('reflux_rov', '右卵巢静脉反流 incROV', SZARY_REFLUX, { optional: true }),
};

/**
 * The lightest reflux (backflow of blood) that fits each grade of pelvic congestion, for the left and the right ovarian
 * vein. If the reflux is lighter, the app warns that the grade, which comes from diameters, may be too high.
 */
const LIGHTEST_REFLUX: Record<Grade, Record<Side, (typeof SZARY_REFLUX)[number][0]>> = {
  I: { lov: 'none', rov: 'none' },
  'I/II': { lov: 'plus', rov: 'none' },
  II: { lov: 'plus', rov: 'none' },
  'II/III': { lov: 'plusplus', rov: 'none' },
  III: { lov: 'plusplus', rov: 'plus' },
  IV: { lov: 'plusplusplus', rov: 'plusplusplus' },
};

function isRefluxTooLight(grade: Grade, side: Side, code: string | undefined): boolean {
  const rank = (reflux: string | undefined) => SZARY_REFLUX.findIndex(([known]) => known === reflux);
  return rank(code) >= 0 && rank(code) < rank(LIGHTEST_REFLUX[grade][side]);
}

type MeasuredVein = { vein: Vein; mm: number; band: VeinBand };

function measuredVeins(v: ToolValues): MeasuredVein[] | CalcError {
  const measured: MeasuredVein[] = [];
  for (const vein of SZARY_VEINS.filter(({ key }) => v[key])) {
    const mm = entireNumber(v[vein.key]);
    if (!(mm > 0)) return { error: '直径须为大于 0 的数字' };
    if (mm < 0.5 || mm > 30) return { error: '直径须在 0.5–30 mm 之间' };
    measured.push({ vein, mm, band: bandOf(mm, vein.bands) });
  }
  return measured.length > 0 ? measured : { error: '请至少填写一条静脉直径' };
}

/** Returns the highest grade of all veins, or undefined if no vein has this grade for certain (see `gapHint`). */
function overallGrade(measured: readonly MeasuredVein[]): Grade | undefined {
  const heaviest = SZARY_GRADES[Math.max(...measured.map(({ band }) => SZARY_GRADES.indexOf(band.grade)))];
  return measured.some(({ band }) => band.grade === heaviest && !band.gapHint) ? heaviest : undefined;
}

const diameterText = ({ vein, mm }: MeasuredVein) => `${vein.name} ${shortestText(mm)} mm`;

function veinContribution(vein: Vein, measured: readonly MeasuredVein[]): string {
  const measuredVein = measured.find(candidate => candidate.vein === vein);
  if (!measuredVein) return `${vein.name}：未测`;
  if (measuredVein.band.gapHint) return `${diameterText(measuredVein)} → 空隙（不自动定级）`;
  return `${diameterText(measuredVein)} → ${measuredVein.band.grade}${measuredVein.band.ambiguous ? '（直径无法区分 I 与 I/II）' : ''}`;
}

const PENDING = '待人工确认';
const INCOMPLETE = '缺反流，仅为直径剖面，不完整 Szary 分级';

const INTERPRET_GRADED =
  '综合分级按本工具约定取各已测静脉档位中的最重者；中间档（I/II、II/III）便于更细的分层。需结合症状与反流判读。文献中 III–IV 级常涉及双侧治疗，这不等于本院的手术指征。本分级为研究 / 文献分级，不是指南标准。';
const INTERPRET_PENDING =
  '有测值落在分级空隙内，又没有更重的明确档可以压过，综合分级须人工确认。可参考其他静脉的明确档与反流，但不得把空隙自动写成某一级。本分级为研究 / 文献分级。 存在交界/空隙测值，且无更重的明确档可压过，不自动定级。';

const szary: ClinicalTool = {
  key: 'szary_pevd',
  name: 'Szary 盆腔静脉淤血形态-血流动力学分级（直径+反流）',
  short: 'Szary PeVD 分级',
  icon: '🩸',
  group: '影像',
  desc: '按 Szary 等的研究分级，录入最多六条盆腔静脉的直径与卵巢静脉反流：直径映射到互斥区间后取最重档，反流并列显示、不改变分级。',
  inputs: [
    select('modality', '检查方式', MODALITIES),
    ...SZARY_VEINS.map(({ key, label }) =>
      number(key, label, { unit: 'mm', unitCheck: 'thinPart', placeholder: 'mm', optional: true }),
    ),
    REFLUX.lov,
    REFLUX.rov,
  ],
  compute(v) {
    const modality = MODALITIES.find(({ code }) => code === v.modality);
    if (!modality) return { error: '请选择检查方式' };
    const measured = measuredVeins(v);
    if ('error' in measured) return measured;

    const grade = overallGrade(measured);
    const gaps = measured.flatMap(({ band }) => band.gapHint ?? []);
    const extremeVeins = measured.filter(({ mm }) => mm < 1 || mm > 20).map(({ vein }) => vein.name);
    const [left, right] = OVARIAN_SIDES.map(side => chosen(REFLUX[side], v)?.l);
    const isIncomplete = !(left && right);
    const yellow = OVARIAN_SIDES.filter(side => grade && isRefluxTooLight(grade, side, v[REFLUX[side].key]));
    const report = [
      `盆腔${modality.short}：${measured.map(diameterText).join('、')}，按 Szary 文献分级（直径取最重）为 ${grade ?? PENDING}`,
      ` 级；反流 LOV/ROV：${left ?? '—'} / ${right ?? '—'}。`,
      isIncomplete ? '反流未完整评估，分级不完整。' : '',
      '供参考，结合临床。',
    ].join('');

    return {
      primary: { label: grade ? '综合分级 · Szary' : '综合分级', value: grade ?? PENDING, unit: '' },
      level: grade ? SZARY_LEVEL[grade] : 'warn',
      lines: [
        line('检查方式', modality.label),
        line('合成规则', '原文献未写合成公式；工具规则：互斥区间映射后取最重档；反流不参与定级。'),
        line('各静脉贡献', SZARY_VEINS.map(vein => veinContribution(vein, measured)).join('；')),
        ...lineIf(gaps.length, '空隙提示', gaps.join('；')),
        line('反流', `incLOV ${left ?? '未填'}；incROV ${right ?? '未填'}`),
        ...cautionLineIf(yellow.length > 0, '血流动力学与直径档不一致，勿单靠直径', '不一致提示'),
        ...cautionLineIf(
          isIncomplete,
          modality.code === 'ctv' ? `纯 CTV / 未做动态反流评估：${INCOMPLETE}` : INCOMPLETE,
          '完整性',
        ),
        ...lineIf(extremeVeins.length, '局限', `测值偏极端，请核对单位与测量层面（${extremeVeins.join(', ')}）`),
        reportLine('报告句（可复制）', report),
        line('出处', 'Szary C, Wilczko J, Zawadzki M, Grzela T. J Clin Med. 2021;10(4):646. doi:10.3390/jcm10040646'),
      ],
      interpret: grade ? INTERPRET_GRADED : INTERPRET_PENDING,
      grade,
      pending: !grade,
      yellow,
      incomplete: isIncomplete,
    };
  },
  note: '供执业医师参考，不替代临床判断与本院规程。本工具实现的是 Szary 等 2021 年的研究分级（文献分级），不是 SVS / AVF 指南、法国共识或国内介入技术规范推荐的标准。直径分级须结合症状、反流与治疗指征判读，交界或空隙测值须人工确认；测量层面、呼吸与体位都会改变直径。分级本身不构成栓塞指征，也不能替代导管静脉造影。',
};

export const PELVIC_VEINS: readonly ClinicalTool[] = [szary];
