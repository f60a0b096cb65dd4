/*
 * Builds a structured MRI report for rectal cancer from form answers, along with the stage and a
 * list of high-risk features. compute checks the numbers, takes the T stage from a table or, for
 * T3, from the depth, derives the N stage, and packs the findings into one Staging object.
 * reportText and highRiskFeatures both read that object, so the paragraph and the risk list rest
 * on the same stage as the headline. Optional phrases are written as false or empty values and
 * filtered out before joining.
 */
import { forPhysicians, type TextPair, type TextPicker } from '#/tools/imaging/bilingual';
import {
  type Choice,
  COUNT,
  choose,
  examplePlaceholder,
  form,
  labelOf,
  measure,
  optionalMeasure,
} from '#/tools/imaging/form';
import { type ImagingToolSpec, imagingTool } from '#/tools/imaging/imagingTool';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { bandOf, line, lineIf, lineOrCaution, reportLine } from '#/tools/kit/result';
import { round, shortestText } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * The stage is stored without its m prefix, which is added where the stage is printed. highRisk
 * decides whether the stage itself goes on the risk list.
 */
type TStage = { stage: string; highRisk: boolean; depth: TextPair };

/**
 * T3 has no entry because its stage depends on a measured depth; compute relies on this gap to
 * reach t3Stage.
 */
const T_STAGES: Record<string, TStage> = {
  t1: { stage: 'T1–2', highRisk: false, depth: ['肿瘤局限于肠壁内', 'The tumor is confined to the bowel wall'] },
  t4a: {
    stage: 'T4a',
    highRisk: true,
    depth: ['肿瘤侵犯腹膜反折 / 脏层腹膜', 'The tumor invades the peritoneal reflection / visceral peritoneum'],
  },
  t4b: {
    stage: 'T4b',
    highRisk: true,
    depth: ['肿瘤侵犯邻近器官 / 盆壁', 'The tumor invades adjacent organs / the pelvic wall'],
  },
};

/** Substages by the depth in mm that the tumour extends beyond the muscle. */
const T3_SUBSTAGES = [
  { from: 0, stage: 'T3a', highRisk: false },
  { from: 1, stage: 'T3b', highRisk: false },
  { above: 5, stage: 'T3c', highRisk: true },
  { above: 15, stage: 'T3d', highRisk: true },
] as const;

/**
 * Returns undefined for NaN and negative depths, which compute turns into its own error; 0 is
 * accepted and gives T3a. The bands make 5 mm T3b and 5.1 mm T3c, which is also where high risk
 * begins.
 */
function t3Stage(mm: number): TStage | undefined {
  if (!(mm >= 0)) return undefined;
  const depth = `${shortestText(mm)} mm`;
  return {
    ...bandOf(mm, T3_SUBSTAGES),
    depth: [`肿瘤突破固有肌层，外侵深度约 ${depth}`, `The tumor extends about ${depth} beyond the muscularis propria`],
  };
}

/**
 * In cm from the anal verge. The limits belong to the lower band, so 5 is low and 10 is mid, and
 * the high band has no upper end.
 */
const HEIGHTS = [
  { from: 0, name: ['低位', 'Low'] },
  { above: 5, name: ['中位', 'Mid'] },
  { above: 10, name: ['高位', 'High'] },
] as const;

/**
 * Shared by form and report. The fourth choice, f, is added separately to each because the form's
 * label also mentions the annular case; both must keep the key f.
 */
const CIRCUMFERENCE: readonly Choice[] = [
  ['q', '≤1/4 周', '≤1/4'],
  ['h', '1/4–1/2 周', '1/4–1/2'],
  ['t', '1/2–3/4 周', '1/2–3/4'],
];
const CIRCUMFERENCE_IN_REPORT: readonly Choice[] = [...CIRCUMFERENCE, ['f', '>3/4 周', '>3/4']];
/**
 * With circ empty, the report states 1/4–1/2 of the circumference.
 */
const CIRCUMFERENCE_IF_NOT_CHOSEN = 'h';

/**
 * The form puts na in front of these. That key is missing here, so labelOf finds no label and the
 * report leaves the sphincter out. Of the three, ext alone counts as a high-risk feature.
 */
const SPHINCTER: readonly Choice[] = [
  ['int', '累及内括约肌', 'Involves the internal sphincter'],
  ['ints', '累及括约肌间隙', 'Involves the intersphincteric plane'],
  ['ext', '累及外括约肌 / 肛提肌', 'Involves the external sphincter / levator ani'],
];

type Staging = { height: number; tumor: TStage; mrf: number; mrfInvolved: boolean; nodes: number; nStage: string };

/**
 * A blank length fails allNumbers and its phrase drops out, as does the mucinous one unless muc is
 * yes. The height has no such test, since compute has already refused a missing one.
 */
function tumorSentence(v: ToolValues, height: number, t: TextPicker): string {
  const length = num(v.len);
  const heightName = t(bandOf(height, HEIGHTS).name);
  const extent = labelOf(CIRCUMFERENCE_IN_REPORT, v.circ || CIRCUMFERENCE_IF_NOT_CHOSEN, t);
  const phrases = [
    t(
      `${heightName}直肠癌，肿瘤下缘距肛缘约 ${shortestText(height)} cm`,
      `${heightName} rectal cancer, lower edge about ${shortestText(height)} cm from the anal verge`,
    ),
    allNumbers(length) && `${t('长约', 'length about')} ${shortestText(length)} cm`,
    extent && t(`累及肠壁约 ${extent}`, `involving about ${extent} of the circumference`),
    v.muc === 'yes' && t('以黏液成分为主', 'predominantly mucinous'),
  ];
  return phrases.filter(Boolean).join('，');
}

function reportText(v: ToolValues, { height, tumor, mrf, mrfInvolved, nodes, nStage }: Staging, t: TextPicker): string {
  const status = (positive: boolean) => (positive ? t('阳性', 'positive') : t('阴性', 'negative'));
  const lateral =
    v.lat === 'yes'
      ? t('侧方淋巴结可疑', 'suspicious lateral nodes')
      : t('侧方未见可疑淋巴结', 'no suspicious lateral nodes');
  // N+ comes from lateral nodes alone, so it must not stand behind the mesorectal count. With
  // nodes=0 and lat=yes the count reads 0 without a stage, though the headline still ends in N+.
  const mesorectalStage = nStage === 'N+' ? '' : `（m${nStage}）`;
  // The English labels are written as form options with a capital, so toLowerCase is needed below
  // to fit them into the middle of a sentence.
  const sphincter = labelOf(SPHINCTER, v.sph, t);
  const sentences = [
    tumorSentence(v, height, t),
    `${t(tumor.depth)}（m${tumor.stage}）`,
    `${t('肿瘤与直肠系膜筋膜（MRF）最近距离约', 'Shortest distance to the mesorectal fascia (MRF) about')} ${shortestText(mrf)} mm，MRF ${status(mrfInvolved)}`,
    `EMVI ${status(v.emvi === 'pos')}`,
    `${t(`直肠系膜内可疑淋巴结 / 癌结节 ${nodes} 个`, `Suspicious mesorectal nodes / deposits: ${nodes}`)}${mesorectalStage}，${lateral}`,
    sphincter && t(`肿瘤${sphincter}`, `The tumor ${sphincter.toLowerCase()}`),
  ];
  return `${sentences.filter(Boolean).join('。')}。`;
}

/**
 * Each entry is either a text or false, and their order is the order on screen. A single text is
 * enough to raise the level to high. N+ needs no entry of its own, as the lateral nodes behind it
 * have one.
 */
function highRiskFeatures(v: ToolValues, { tumor, mrfInvolved, nStage }: Staging, t: TextPicker): string[] {
  return [
    mrfInvolved && t('MRF 受累（≤1 mm）', 'MRF involved (≤1 mm)'),
    v.emvi === 'pos' && 'EMVI+',
    tumor.highRisk && tumor.stage,
    nStage === 'N2' && nStage,
    v.lat === 'yes' && t('侧方淋巴结可疑', 'suspicious lateral nodes'),
    v.sph === 'ext' && t('外括约肌 / 肛提肌受累', 'external sphincter / levator ani involved'),
    v.muc === 'yes' && t('黏液腺癌', 'mucinous adenocarcinoma'),
  ].filter(feature => feature !== false);
}

export const rectalMriReport: ImagingToolSpec = {
  key: 'rectal_mri_report',
  icon: '📝',
  name: [
    '直肠癌 MRI 结构化报告（T 分期 / MRF / EMVI / N）',
    'Rectal Cancer MRI Structured Report (T stage / MRF / EMVI / N)',
  ],
  short: ['直肠癌 MRI 报告', 'Rectal MRI Report'],
  desc: [
    '点选肿瘤高度、长度、环周范围、T 分期（含 T3a–d 外侵深度）、MRF 距离、EMVI、淋巴结、侧方淋巴结与括约肌受累，生成 ESGAR 规范报告段并列出高危因素。',
    'Pick tumor height, length, circumferential extent, T stage (T3a–d by extramural depth), MRF distance, EMVI, nodes, lateral nodes and sphincter involvement, and get an ESGAR-style report block with the high-risk features.',
  ],
  inputs: form(
    measure('height', ['下缘距肛缘', 'Lower edge to anal verge'], { unit: 'cm', ph: examplePlaceholder(6) }),
    optionalMeasure('len', ['肿瘤长度', 'Tumor length'], 'cm', examplePlaceholder(4), { unitCheck: 'smallOrgan' }),
    choose(
      'circ',
      ['环周范围', 'Circumferential extent'],
      [...CIRCUMFERENCE, ['f', '>3/4 周 / 全周', '>3/4 / annular']],
    ),
    choose(
      'tstage',
      ['T 分期', 'T stage'],
      [
        ['t1', 'T1–2（局限于肠壁）', 'T1–2 (confined to the wall)'],
        ['t3', 'T3（侵出固有肌层，按外侵深度分 a–d）', 'T3 (through the muscularis propria, a–d by depth)'],
        ['t4a', 'T4a（侵犯腹膜反折 / 脏层腹膜）', 'T4a (peritoneal reflection / visceral peritoneum)'],
        ['t4b', 'T4b（侵犯邻近器官或盆壁）', 'T4b (adjacent organs or pelvic wall)'],
      ],
    ),
    optionalMeasure(
      'emd',
      ['T3 外侵深度（距固有肌层外缘）', 'T3 extramural depth (from the outer muscularis propria)'],
      'mm',
      ['如 4（cm × 10）', 'e.g. 4 (cm × 10)'],
    ),
    measure(
      'mrf',
      ['肿瘤 / 淋巴结 / 癌结节距 MRF 最近距离', 'Shortest distance of tumor / node / deposit to the MRF'],
      { unit: 'mm', ph: ['如 3（cm × 10）', 'e.g. 3 (cm × 10)'] },
    ),
    choose('emvi', 'EMVI', [
      ['neg', '阴性', 'Negative'],
      ['pos', '阳性', 'Positive'],
    ]),
    measure('nodes', ['系膜内可疑淋巴结数（含癌结节）', 'Suspicious mesorectal nodes (deposits included)'], {
      unit: COUNT,
      ph: examplePlaceholder(2),
      needed: true,
    }),
    choose(
      'lat',
      ['侧方淋巴结', 'Lateral nodes'],
      [
        ['no', '无可疑', 'None suspicious'],
        ['yes', '可疑（短径 ≥7 mm 或形态可疑）', 'Suspicious (short axis ≥7 mm or morphology)'],
      ],
    ),
    choose(
      'muc',
      ['黏液成分', 'Mucinous component'],
      [
        ['no', '无 / <50%', 'None / <50%'],
        ['yes', '黏液腺癌（≥50%）', 'Mucinous adenocarcinoma (≥50%)'],
      ],
    ),
    choose(
      'sph',
      ['低位肿瘤括约肌受累', 'Sphincter involvement (low tumors)'],
      [['na', '不适用 / 未受累', 'Not applicable / not involved'], ...SPHINCTER],
    ),
  ),
  compute(v, t) {
    const height = num(v.height);
    const mrf = num(v.mrf);
    // The negated test refuses NaN as well as negative numbers; a height of 0 passes. t3 has to be
    // named because T_STAGES does not hold it.
    if (!(height >= 0 && mrf >= 0 && (v.tstage === 't3' || lookUp(T_STAGES, v.tstage))))
      return {
        error: t('请填写肿瘤高度、T 分期与 MRF 距离', 'Enter the tumor height, the T stage and the MRF distance'),
      };
    // After the check above only t3 can miss the table, so emd is read for T3 and ignored for the
    // other stages.
    const tumor = lookUp(T_STAGES, v.tstage) ?? t3Stage(num(v.emd));
    if (!tumor) return { error: t('T3 请填写外侵深度', 'Enter the extramural depth for T3') };

    // A blank count becomes 0 and a negative one is raised to 0, so the report has a number to
    // print.
    const nodes = Math.max(round(num(v.nodes) || 0), 0);
    // The mesorectal count goes first: 4 or more is N2 and 1 to 3 is N1 even with lateral nodes,
    // which then show up in the report and the risk list instead.
    const hasLateralNodes = v.lat === 'yes';
    // If only lateral nodes are affected, the result is "N+": the form doesn't ask how many there are.
    const nStage = nodes >= 4 ? 'N2' : nodes >= 1 ? 'N1' : hasLateralNodes ? 'N+' : 'N0';
    // An MRF distance of exactly 1 mm counts as involved.
    const staging = { height, tumor, mrf, mrfInvolved: mrf <= 1, nodes, nStage };
    const risks = highRiskFeatures(v, staging, t);
    return {
      primary: { label: t('MRI 分期', 'MRI stage'), value: `m${tumor.stage}${nStage}`, unit: '' },
      level: risks.length > 0 ? 'high' : 'info',
      lines: [
        reportLine(t('报告段（可复制）', 'Report block (copy)'), reportText(v, staging, t)),
        lineOrCaution(
          risks.length > 0,
          t('高危因素', 'High-risk features'),
          risks.join('、') || t('无（MRF−、EMVI−、≤T3b、N0–1、侧方−）', 'None (MRF−, EMVI−, ≤T3b, N0–1, lateral−)'),
        ),
        ...lineIf(
          hasLateralNodes,
          t('侧方淋巴结', 'Lateral nodes'),
          t(
            '髂内、闭孔淋巴结属区域淋巴结（N+）；髂外、髂总淋巴结属远处转移（M1）',
            'Internal iliac and obturator nodes are regional (N+); external and common iliac nodes are distant metastases (M1)',
          ),
        ),
        line(
          t('淋巴结判定（ESGAR）', 'Node criteria (ESGAR)'),
          t(
            '系膜内淋巴结可疑的标准：短径 ≥9 mm；短径 5–8 mm 且具备至少 2 项形态特征；短径 <5 mm 且 3 项俱全（圆形、边缘不规则、信号不均匀）；黏液性淋巴结不论大小。',
            'A mesorectal node is suspicious with a short axis ≥9 mm; at 5–8 mm with at least 2 morphological features; at <5 mm with all 3 (round shape, irregular border, heterogeneous signal); and at any size when mucinous.',
          ),
        ),
      ],
      interpret: t(
        forPhysicians(
          'T3 亚分期按外侵深度：a <1 mm，b 1–5 mm，c 5–15 mm，d >15 mm；距 MRF ≤1 mm 为阳性。按距肛缘高度：≤5 cm 为低位，5–10 cm 为中位，10–15 cm 为高位。有高危因素者应经 MDT 讨论新辅助治疗。',
          'T3 substages by extramural depth: a <1 mm, b 1–5 mm, c 5–15 mm, d >15 mm; the MRF is positive at ≤1 mm. Height from the anal verge: ≤5 cm low, 5–10 cm mid, 10–15 cm high. High-risk features call for a multidisciplinary discussion of neoadjuvant treatment.',
        ),
      ),
    };
  },
  note: [
    'ESGAR 2016 共识（Eur Radiol 2018）；ESMO 直肠癌指南 2017。',
    'ESGAR 2016 consensus (Eur Radiol 2018); ESMO rectal cancer guideline 2017.',
  ],
};

export const RECTAL_MRI: readonly ClinicalTool[] = [imagingTool(rectalMriReport)];
