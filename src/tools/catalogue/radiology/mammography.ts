import { ABSENT_PRESENT, GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { isYes, lookUp } from '#/tools/kit/read';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/** The BI-RADS categories. Their position in this list is the rank of suspicion, from 0 to 5. */
const CATEGORIES = [
  { category: 'BI-RADS 1', likelihood: '阴性', management: '无异常发现：常规筛查', level: 'ok' },
  { category: 'BI-RADS 2', likelihood: '良性', management: '典型良性：常规筛查，无需活检或短期随访', level: 'ok' },
  {
    category: 'BI-RADS 3',
    likelihood: '可能良性（恶性<2%）',
    management:
      '短期随访（通常 6 月，随后定期至 2–3 年稳定）；妊娠/哺乳新发、新诊断他癌、高危或随访不可靠时改活检（部分边缘遮蔽/局灶不对称需先补充加压点片/对比既往片）',
    level: 'info',
  },
  {
    category: 'BI-RADS 4（4A–4B）',
    likelihood: '可疑（恶性约 2–50%）',
    management: '活检（影像引导穿刺）；需影像-病理相符，二者一致方为良性',
    level: 'warn',
  },
  {
    category: 'BI-RADS 4C',
    likelihood: '高度可疑（恶性 50–95%）',
    management: '活检；良性结果与影像不符时需进一步处理',
    level: 'high',
  },
  {
    category: 'BI-RADS 5',
    likelihood: '高度提示恶性（≥95%）',
    management: '活检/处理；病理良性但与影像不符（不一致）仍需外科会诊',
    level: 'high',
  },
] as const;

type Finding = { rank: 0 | 1 | 2 | 3 | 4 | 5; text: string };
type Findings = Readonly<Record<string, Finding>>;

const MASS_MARGINS: Findings = {
  circumscribed: { rank: 2, text: '肿块边缘清晰' },
  obscured: { rank: 2, text: '肿块边缘遮蔽' },
  microlobulated: { rank: 3, text: NOTICE_THRESHOLDS_HIDDEN },
  indistinct: { rank: 3, text: '肿块边缘模糊' },
  spiculated: { rank: 5, text: '肿块毛刺' },
};

const MASS_SHAPES_AND_DENSITIES: Findings = {
  benign: { rank: 2, text: '肿块椭圆/圆形、非高密度' },
  suspicious: { rank: 3, text: '肿块不规则或高密度' },
  fat: { rank: 1, text: '含脂肪肿块（良性）' },
};

const CALCIFICATIONS: Findings = {
  benign: { rank: 1, text: '典型良性钙化' },
  coarse: { rank: 3, text: '粗糙不均质钙化' },
  amorphous: { rank: 3, text: '不定形钙化' },
  pleomorphic: { rank: 3, text: '细小多形性钙化' },
  linear_branch: { rank: 4, text: '细线样/细线分支钙化' },
};

const ASYMMETRIES: Findings = {
  asymmetry: { rank: 1, text: '不对称' },
  global: { rank: 1, text: '全局不对称' },
  focal: { rank: 2, text: '局灶性不对称' },
  developing: { rank: 3, text: NOTICE_THRESHOLDS_HIDDEN },
};

const NEGATIVE: Finding = { rank: 0, text: '未录入异常征象（阴性）' };
const DISTORTION: Finding = { rank: 3, text: '结构扭曲' };
const ONLY_SKIN_OR_NIPPLE_SIGNS: Finding = { rank: 3, text: '可疑伴随征象（皮肤/乳头凹陷等）' };
const SUSPICIOUS_WITH_SKIN_OR_NIPPLE_SIGNS: Finding = { rank: 5, text: '可疑征象 + 皮肤/乳头凹陷等伴随征象' };
const RANK_OF = { biRads3: 2, biRads4: 3 } as const;

/** Returns an additional, even more suspicious finding if suspicious calcifications lie along a duct. */
function ductalDistribution(v: ToolValues): Finding | undefined {
  const suspicious = (lookUp(CALCIFICATIONS, v.calc_morph)?.rank ?? 0) >= RANK_OF.biRads4;
  if (!suspicious || (v.calc_dist !== 'linear' && v.calc_dist !== 'segmental')) return undefined;
  return v.calc_morph === 'linear_branch'
    ? { rank: 5, text: '细线分支 + 段样/线样分布' }
    : { rank: 4, text: '可疑钙化 + 段样/线样分布' };
}

function findingsInBreast(v: ToolValues): Finding[] {
  const { mass_margin: margin, mass_sd: shapeOrDensity } = v;
  // A circumscribed mass that contains fat is certainly benign, so its margin doesn't count.
  const isBenignFat = margin === 'circumscribed' && shapeOrDensity === 'fat';
  return [
    isBenignFat ? undefined : lookUp(MASS_MARGINS, margin),
    lookUp(MASS_SHAPES_AND_DENSITIES, shapeOrDensity),
    lookUp(CALCIFICATIONS, v.calc_morph),
    ductalDistribution(v),
    lookUp(ASYMMETRIES, v.asymmetry),
    isYes(v.distortion) ? DISTORTION : undefined,
  ].filter(finding => finding !== undefined);
}

/** Returns the finding that decides the category, and the texts of all findings from category 3 on. */
function weighFindings(v: ToolValues): { decisive: Finding; listed: string[] } {
  const findings = findingsInBreast(v);
  const mostSuspicious = findings.reduce((worst, finding) => (finding.rank > worst.rank ? finding : worst), NEGATIVE);
  const listed = findings.filter(({ rank }) => rank >= RANK_OF.biRads3).map(({ text }) => text);
  const hasSkinOrNippleSigns = isYes(v.associated);
  if (!hasSkinOrNippleSigns) return { decisive: mostSuspicious, listed };
  if (mostSuspicious.rank < RANK_OF.biRads4) return { decisive: ONLY_SKIN_OR_NIPPLE_SIGNS, listed };
  return { decisive: SUSPICIOUS_WITH_SKIN_OR_NIPPLE_SIGNS, listed: [...listed, '伴皮肤/乳头凹陷等→上调至 5'] };
}

const biRadsMammography: ClinicalTool = {
  key: 'bi_rads_mammo',
  name: '乳腺钼靶 BI-RADS 结构化判读',
  short: 'BI-RADS 钼靶结构化',
  icon: '🎀',
  ...GUIDELINE_TOOL,
  desc: '录入乳腺 X 线（钼靶/DBT/合成）各征象，按 BI-RADS v2025（第 6 版）「最可疑征象决定类别」自动建议 BI-RADS 等级与处理。',
  inputs: [
    select('mass_margin', '肿块边缘', [
      ['none', '无肿块'],
      ['circumscribed', '清晰 circumscribed'],
      ['obscured', '遮蔽 obscured'],
      ['microlobulated', '微小分叶 microlobulated'],
      ['indistinct', '模糊 indistinct'],
      ['spiculated', '毛刺 spiculated'],
    ]),
    select('mass_sd', '肿块形态/密度', [
      ['na', '不适用（无肿块）'],
      ['benign', '椭圆或圆形、非高密度'],
      ['suspicious', '不规则或高密度'],
      ['fat', '含脂肪（脂肪瘤/错构瘤/油囊肿）'],
    ]),
    select('calc_morph', '钙化形态', [
      ['none', '无钙化'],
      ['benign', '典型良性（爆米花/血管/粗杆/圆形/边缘/钙乳/缝线/营养不良）'],
      ['coarse', '粗糙不均质 coarse heterogeneous'],
      ['amorphous', '不定形 amorphous'],
      ['pleomorphic', '细小多形性 fine pleomorphic'],
      ['linear_branch', '细线样/细线分支 fine linear/branching'],
    ]),
    select('calc_dist', '钙化分布', [
      ['na', '不适用（无钙化）'],
      ['diffuse', '弥漫 diffuse'],
      ['regional', '区域 regional'],
      ['grouped', '成簇 grouped'],
      ['linear', '线样 linear'],
      ['segmental', '段样 segmental'],
    ]),
    select('asymmetry', '不对称', [
      ['none', '无'],
      ['asymmetry', '不对称 asymmetry'],
      ['global', '全局不对称 global'],
      ['focal', '局灶性不对称 focal'],
      ['developing', '进展性不对称 developing'],
    ]),
    select('distortion', '结构扭曲', ABSENT_PRESENT),
    select('associated', '可疑伴随征象（皮肤/乳头凹陷、皮肤增厚、腋窝淋巴结肿大等）', ABSENT_PRESENT),
  ],
  compute(v) {
    const { decisive, listed } = weighFindings(v);
    const { category, likelihood, management, level } = CATEGORIES[decisive.rank];
    const others = listed.filter(text => text !== decisive.text);
    const alsoSeen = others.length > 0 ? `（另见：${others.join('、')}）` : '';
    return {
      primary: { label: '建议类别', value: category, unit: '' },
      level,
      lines: [
        line('建议类别', `${category}：${likelihood}`),
        line('决定征象', decisive === NEGATIVE ? NEGATIVE.text : `最可疑征象 → ${decisive.text}${alsoSeen}`),
        line('处理', management),
        ...cautionLineIf(decisive.rank < RANK_OF.biRads3, '钼靶未见对应病灶者加做超声，临床可疑仍须活检', '可触及肿块'),
        line(
          '说明',
          'BI-RADS 无官方点数算法；类别由最可疑征象决定，伴随征象（皮肤/乳头凹陷等）可使其上调。最终定级由医师结合双侧对比、既往片与临床作出；必要时加摄点压/放大片、超声或调取既往片（均归 0 类；v2025 将 0 类分「需补充影像检查」与「需调旧片对比」两种表述）',
        ),
        line('依据', 'ACR BI-RADS v2025（第 6 版）乳腺 X 线词典（第 5 版的延伸更新，分类与管理框架不变）'),
      ],
      interpret: `本工具依据 BI-RADS v2025（第 6 版）乳腺 X 线词典，由最可疑征象决定类别：毛刺肿块、细线分支钙化（尤其段样/线样分布），或可疑征象伴皮肤/乳头凹陷，倾向 4C–5；椭圆/圆形且边缘清晰的肿块与局灶性不对称多为 3；典型良性钙化与含脂肪肿块为 2。最终定级需结合双侧对比、既往片与临床（v2025 沿用第 5 版的分类与管理框架，更新之处：0 类分两种表述；6 类的处理不限于手术切除，并延伸至新辅助化疗后；纳入断层摄影与合成乳腺 X 线；词典描述词按由轻到重排列）。本工具供执业医师参考，不替代影像判读。 ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 ACR BI-RADS v2025（第 6 版）钼靶词典（第 5 版延伸，框架不变）；按「最可疑征象决定类别」辅助判读，最终定级需医师综合，供执业医师参考。',
};

export const MAMMOGRAPHY: readonly ClinicalTool[] = [biRadsMammography];
