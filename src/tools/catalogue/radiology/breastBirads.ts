/*
 * Offers two breast imaging tools. The first is a lookup: the reader picks a final BI-RADS
 * category and gets its risk and management. The second suggests a category from ultrasound
 * features. It tests for a simple cyst, then collects suspicious findings, returns a fixed result
 * if there are none, and otherwise grades by their number and by whether a typical malignant sign
 * is present.
 */
import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { isAnyMissing, lookUp } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

/**
 * The `code` is both the stored answer and part of the displayed text. Subtypes 4A and 4B are
 * 'warn', while 4C shares 'high' with 5 and 6, although the headline for all three subtypes is
 * biopsy.
 */
const CATEGORIES = [
  {
    code: '0',
    label: '0 — 不完整',
    headline: '补充影像/对比既往',
    risk: '评估不完整',
    management: '补充影像评估（加摄/点压/放大/超声）或调取既往片对比，完成后再定最终类别',
    level: 'info',
  },
  {
    code: '1',
    label: '1 — 阴性',
    headline: '常规筛查',
    risk: '阴性（基本 0%）',
    management: '常规筛查（按年龄/风险的常规间隔）',
    level: 'ok',
  },
  {
    code: '2',
    label: '2 — 良性',
    headline: '常规筛查',
    risk: '良性（基本 0%）',
    management: '常规筛查；典型良性（钙化纤维腺瘤、单纯囊肿、脂肪性病变、植入物等）',
    level: 'ok',
  },
  {
    code: '3',
    label: '3 — 可能良性',
    headline: '短期随访（6 月）',
    risk: '可能良性（恶性<2%）',
    management:
      '短期随访（通常 6 个月，随后定期至 2–3 年稳定）；妊娠/哺乳新发肿块、新诊断他癌、高危（≥20% 终生风险）、随访不可靠或患者强烈要求时改活检',
    level: 'info',
  },
  {
    code: '4A',
    label: '4A — 低度可疑',
    headline: '活检',
    risk: '低度可疑（恶性 2–10%）',
    management: '影像引导穿刺活检；良性且与影像相符可接受、无需进一步处理',
    level: 'warn',
  },
  {
    code: '4B',
    label: '4B — 中度可疑',
    headline: '活检',
    risk: '中度可疑（恶性 10–50%）',
    management: '活检；需影像-病理相符，二者一致方为良性',
    level: 'warn',
  },
  {
    code: '4C',
    label: '4C — 高度可疑',
    headline: '活检',
    risk: '高度可疑（恶性 50–95%）',
    management: '活检；良性结果与影像不符时需进一步处理',
    level: 'high',
  },
  {
    code: '5',
    label: '5 — 高度提示恶性',
    headline: '活检 / 处理',
    risk: '高度提示恶性（≥95%）',
    management: '活检/处理；病理良性但与影像不符（不一致）仍需外科会诊',
    level: 'high',
  },
  {
    code: '6',
    label: '6 — 已证实恶性',
    headline: '确定性治疗',
    risk: '已活检证实恶性',
    management: '确定性治疗（手术/化疗等）；影像用于评估治疗反应',
    level: 'high',
  },
] as const;

/**
 * Each category becomes a topic with its own table rows. The row on palpable lumps is added only
 * at level 'ok', which means categories 1 and 2, where routine screening could otherwise be taken
 * to rule out a biopsy of a clinically suspicious lump.
 */
const biRads = topicCard({
  key: 'bi_rads',
  name: '乳腺影像 BI-RADS 分类与处理',
  short: 'BI-RADS',
  icon: '🎀',
  ...GUIDELINE_TOOL,
  desc: '按 ACR BI-RADS 类别给出恶性概率与标准化处理（补充影像/随访/活检）。',
  ask: ['category', 'BI-RADS 类别'],
  missing: '请选择 BI-RADS 类别',
  primary: '处理',
  topics: CATEGORIES.map(category => ({
    ...category,
    rows: [
      ['类别', `BI-RADS ${category.code}：${category.risk}`],
      ['处理', category.management],
      ...(category.level === 'ok' ? ([['可触及肿块', '影像未见对应病灶者，临床可疑仍须活检', 'ban']] as const) : []),
      [
        '说明',
        'BI-RADS 处理归为四类：补充影像、常规筛查、短期随访、活检；仅 0/1/2 可用于筛查，3/4/5/6 用于诊断性检查完成后',
      ],
      ['依据', 'ACR BI-RADS 第 5 版（乳腺影像报告与数据系统）'],
    ],
  })),
  interpret:
    'BI-RADS 按恶性概率分类以指导处理：0 类补充影像；1、2 类常规筛查；3 类可能良性（恶性<2%），短期随访；4 类可疑（恶性 2–95%，按 4A、4B、4C 递增），活检；5 类高度提示恶性（≥95%），活检/处理；6 类已证实恶性，确定性治疗。本工具用于标准化判读与处理，供执业医师参考。',
  note: '依据 ACR BI-RADS 第 5 版；用于乳腺影像分类与处理，供执业医师参考。',
});

const LEXICON = line('依据', 'ACR BI-RADS 第 5 版超声词典');
const LEXICON_NOTE = line(
  '说明',
  'BI-RADS 无官方点数算法；类别由「最可疑征象」决定，最终定级仍需医师结合影像与临床综合判断',
);

/**
 * A constant result, so every simple cyst returns this same object; callers must not modify it.
 */
const SIMPLE_CYST: CalcSuccess = {
  primary: { label: '建议类别', value: 'BI-RADS 2（良性）', unit: '' },
  level: 'ok',
  lines: [
    line('判读', '符合单纯囊肿征象（无回声、边界清晰、后方增强/无改变、无可疑征象）'),
    line('处理', 'BI-RADS 2 良性：常规筛查，无需活检或短期随访'),
    LEXICON_NOTE,
    LEXICON,
  ],
  interpret:
    '符合单纯囊肿的良性征象，建议 BI-RADS 2、常规筛查。本工具按「最可疑征象决定类别」辅助判读，最终定级需医师综合，供执业医师参考。',
};

/**
 * Reached when the lesion is not a simple cyst and nothing suspicious was counted. That includes
 * an anechoic, well-defined lesion with a mixed posterior echo. Like the cyst result, it is one
 * shared object.
 */
const LIKELY_BENIGN: CalcSuccess = {
  primary: { label: '建议类别', value: 'BI-RADS 3（可能良性）', unit: '' },
  level: 'info',
  lines: [
    line(
      '判读',
      '实性或非单纯囊肿病灶，各征象均呈良性倾向（椭圆/圆形、平行、边缘清晰、无可疑钙化与后方声影），符合可能良性的纤维腺瘤样病灶',
    ),
    line(
      '处理',
      'BI-RADS 3 可能良性（恶性<2%）：短期随访（通常 6 个月，随访至 2–3 年稳定）；妊娠/哺乳期新发肿块、新诊断他癌、高危或随访不可靠时改活检',
    ),
    LEXICON_NOTE,
    LEXICON,
  ],
  interpret:
    '全部征象呈良性倾向，建议 BI-RADS 3（可能良性，<2%）短期随访。本工具按「最可疑征象决定类别」辅助判读，最终定级需医师综合，供执业医师参考。',
};

/**
 * Only the suspicious margins are listed; a circumscribed margin never gets as far as this lookup.
 */
const SUSPICIOUS_MARGINS = { indistinct: '模糊', angular: '成角', microlobulated: '微小分叶', spiculated: '毛刺' };

/**
 * Posterior echo has to be answered for a match, but calcification and associated features block
 * it only when marked suspicious, so they may be left blank. Orientation is not considered.
 */
function isSimpleCyst(v: ToolValues): boolean {
  return (
    v.echo === 'anechoic' &&
    v.margin === 'circumscribed' &&
    (v.shape === 'oval' || v.shape === 'round') &&
    (v.posterior === 'none' || v.posterior === 'enhancement') &&
    v.calc !== 'suspicious' &&
    v.associated !== 'suspicious'
  );
}

/**
 * Each entry yields its label or `false`, and the filter keeps the labels, so the array length is
 * the number of findings. The margin test is negative: anything other than circumscribed counts, a
 * blank included, which is why `compute` requires a margin first. For the other features a blank
 * adds nothing.
 */
function suspiciousFindings(v: ToolValues): string[] {
  return [
    v.shape === 'irregular' && '形态不规则',
    v.orientation === 'notparallel' && '不平行（纵向）',
    v.margin !== 'circumscribed' && `边缘${lookUp(SUSPICIOUS_MARGINS, v.margin) ?? '不清晰'}`,
    v.echo === 'complex' && '囊实复合',
    v.posterior === 'shadowing' && '后方声影',
    v.calc === 'suspicious' && '可疑钙化',
    v.associated === 'suspicious' && '可疑伴随征象（回缩/结构扭曲）',
  ].filter(finding => finding !== false);
}

/**
 * Expects at least one finding, since the last return describes a single suspicious feature;
 * `compute` deals with zero before calling.
 */
function suspicionCategory(
  findings: number,
  hasTypicalSign: boolean,
): { category: string; level: ResultLevel; management: string } {
  // A typical sign outranks the count: a spiculated margin alone gives the top range, as do three
  // ordinary findings such as irregular shape, non-parallel orientation and an indistinct margin.
  if (hasTypicalSign || findings >= 3) {
    // When both conditions hold, the typical sign is the reason given.
    const reason = hasTypicalSign ? '呈毛刺或伴皮肤/乳头回缩、结构扭曲等典型恶性征象，倾向 5' : '多项可疑征象并存';
    return {
      category: '倾向 BI-RADS 4C–5',
      level: 'high',
      management: `高度可疑/高度提示恶性：活检（影像引导穿刺）；${reason}；病理良性而与影像不符（不一致）仍需外科会诊`,
    };
  }
  if (findings === 2)
    return {
      category: '倾向 BI-RADS 4B–4C',
      level: 'warn',
      management: '中-高度可疑：活检；需影像-病理相符，二者一致方为良性',
    };
  return {
    category: 'BI-RADS 4（约 4A–4B）',
    level: 'warn',
    management: '可疑：活检；单项可疑征象，恶性概率偏低-中度（结合整体影像细分 4A/4B）',
  };
}

const biRadsUltrasound: ClinicalTool = {
  key: 'bi_rads_us',
  name: '乳腺超声 BI-RADS 结构化判读',
  short: 'BI-RADS 超声结构化',
  icon: '🎀',
  ...GUIDELINE_TOOL,
  desc: '勾选第 5 版超声词典征象，按「最可疑征象决定类别」给出建议 BI-RADS 类别与处理。',
  inputs: [
    select('echo', '内部回声', [
      ['anechoic', '无回声（单纯囊肿样）'],
      ['hypo', '低回声'],
      ['iso', '等回声'],
      ['hyper', '高回声'],
      ['complex', '囊实复合'],
      ['hetero', '不均质'],
    ]),
    select('shape', '形态', [
      ['oval', '椭圆形'],
      ['round', '圆形'],
      ['irregular', '不规则'],
    ]),
    select('orientation', '方位', [
      ['parallel', '平行（纵横比<1）'],
      ['notparallel', '不平行（纵向，纵横比>1）'],
    ]),
    select('margin', '边缘', [
      ['circumscribed', '清晰（circumscribed）'],
      ['indistinct', '模糊 indistinct'],
      ['angular', '成角 angular'],
      ['microlobulated', '微小分叶 microlobulated'],
      ['spiculated', '毛刺 spiculated'],
    ]),
    select('posterior', '后方回声', [
      ['none', '无改变'],
      ['enhancement', '后方增强'],
      ['shadowing', '后方声影'],
      ['combined', '混合'],
    ]),
    select('calc', '钙化', [
      ['none', '无'],
      ['benign', '良性钙化（粗大/边缘/round 等）'],
      ['suspicious', '可疑钙化（微小/不定形/细多形）'],
    ]),
    select('associated', '伴随征象', [
      ['none', '无'],
      ['suspicious', '皮肤/乳头回缩、结构扭曲、皮肤增厚等'],
    ]),
  ],
  compute(v) {
    // Only these three are required; the remaining features may stay blank.
    if (isAnyMissing(v.echo, v.shape, v.margin)) return { error: '请至少选择内部回声、形态与边缘' };
    // Must come before the findings are collected: a non-parallel cyst would otherwise count as
    // one suspicious finding and be sent for biopsy as category 4.
    if (isSimpleCyst(v)) return SIMPLE_CYST;
    const findings = suspiciousFindings(v);
    if (findings.length === 0) return LIKELY_BENIGN;

    // Both typical signs are also among the findings, so they appear in the list shown to the
    // reader. Suspicious calcification with a mixed cystic and solid echo gives two findings and
    // no typical sign, hence 4B–4C.
    const { category, level, management } = suspicionCategory(
      findings.length,
      v.margin === 'spiculated' || v.associated === 'suspicious',
    );
    const listed = findings.join('、');
    return {
      primary: { label: '建议类别', value: category, unit: '' },
      level,
      lines: [
        line('可疑征象', `${listed}（共 ${findings.length} 项）`),
        line('建议类别', `${category}——任一可疑征象即归 4 类需活检；可疑征象越多/越典型，类别越高`),
        line('处理', management),
        line(
          '说明',
          'BI-RADS 无官方点数算法；类别由「最可疑征象」决定。4A/4B/4C 的细分是医师对恶性概率的综合判断（4A 2–10%、4B 10–50%、4C 50–95%、5 ≥95%），本工具给方向区间',
        ),
        LEXICON,
      ],
      interpret: `存在可疑征象（${listed}）：按「最可疑征象决定类别」建议 ${category}、需活检。4A/4B/4C/5 的具体细分为医师对恶性概率的综合判断。本工具辅助判读、给方向，最终定级需医师综合，供执业医师参考。`,
    };
  },
  note: '依据 ACR BI-RADS 第 5 版超声词典；按「最可疑征象决定类别」给建议类别，非官方点数算法，最终定级需医师综合，供执业医师参考。',
};

export const BREAST_BIRADS: readonly ClinicalTool[] = [biRads, biRadsUltrasound];
