/*
 * Defines four lymphoma scores as data and leaves parsing, counting and band choice to
 * `pointScore`. Each definition supplies the questions, a band table from high to low, and small
 * callbacks that receive the total and the chosen band and turn them into text. GELF uses the same
 * counting to reach a yes-or-no verdict instead of a graded score.
 */
import { ENGLISH_NO_YES, items, scoredAnswers, yesNo } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Each yes is worth one point, and four groups share the range 0 to 5: a total of 2 is `info`, 3
 * is `warn`, and 4 or 5 is `high`.
 */
const ipi = pointScore({
  key: 'ipi',
  name: 'IPI 国际预后指数（弥漫大 B）',
  short: 'IPI',
  icon: '🧫',
  group: '肿瘤与功能状态',
  desc: '弥漫大 B 细胞淋巴瘤（DLBCL）国际预后指数，5 项各 1 分预测预后分组。',
  inputs: [
    yesNo('age', '年龄 >60 岁'),
    yesNo('stage', 'Ann Arbor III–IV 期'),
    yesNo('ecog', 'ECOG 体能状态 ≥2'),
    yesNo('ldh', 'LDH 高于正常'),
    yesNo('extranodal', '结外受累 >1 处'),
  ],
  primary: 'IPI 评分',
  unit: '/5',
  bands: [
    { from: 4, level: 'high', text: '高危' },
    { from: 3, level: 'warn', text: '高中危' },
    { from: 2, level: 'info', text: '低中危' },
    { from: -Infinity, level: 'ok', text: '低危' },
  ],
  // The total is already the main value, so just the band's text is used here.
  lines: (_, { text }) => [line('危险分组', text)],
  interpret:
    '0–1 低危、2 低中危、3 高中危、4–5 高危，分值越高 5 年总生存越低。年轻患者可用年龄校正 aaIPI（仅分期/LDH/ECOG），利妥昔单抗时代可参考 R-IPI/NCCN-IPI。 用于预后分层。',
  note: '供执业医师参考；用于初诊 DLBCL 的预后分层。',
});

/**
 * Has three groups where IPI has four, so the same total can weigh more: 2 is already `warn` here
 * and 3 is `high`.
 */
const flipi = pointScore({
  key: 'flipi',
  name: 'FLIPI 滤泡淋巴瘤国际预后指数',
  short: 'FLIPI',
  icon: '🧫',
  group: '肿瘤与功能状态',
  desc: '滤泡性淋巴瘤的国际预后指数，5 项各 1 分预测预后分组。',
  inputs: [
    yesNo('age', '年龄 ≥60 岁'),
    yesNo('stage', 'Ann Arbor III–IV 期'),
    yesNo('hb', '血红蛋白 <120 g/L'),
    yesNo('nodal', '受累淋巴结区 >4 个'),
    yesNo('ldh', 'LDH 高于正常'),
  ],
  primary: 'FLIPI 评分',
  unit: '/5',
  bands: [
    { from: 3, level: 'high', text: '高危' },
    { from: 2, level: 'warn', text: '中危' },
    { from: -Infinity, level: 'ok', text: '低危' },
  ],
  lines: (_, { text }) => [line('危险分组', text)],
  interpret:
    '0–1 低危、2 中危、≥3 高危，分值越高总生存越差。要素：年龄≥60、III–IV 期、Hb<120 g/L、受累淋巴结区>4、LDH 升高。另有 FLIPI-2（含 β2-微球蛋白、骨髓受累、最大淋巴结、Hb）可参考。',
  note: '供执业医师参考；用于初诊滤泡性淋巴瘤的预后分层。',
});

/**
 * One positive criterion is enough, so the bands split at 1 and further criteria change the count
 * but not the verdict. The extra `verdict` field in each band supplies the main value.
 */
const gelf = pointScore({
  key: 'gelf',
  name: 'GELF标准（滤泡淋巴瘤高肿瘤负荷）',
  short: 'GELF',
  icon: '🩸',
  category: '血液',
  desc: 'GELF 高肿瘤负荷标准——任一项阳性即为高肿瘤负荷。',
  inputs: items(ENGLISH_NO_YES, {
    mass7: 'Any nodal/extranodal mass >7 cm',
    nodes3: '≥3 nodal sites each >3 cm',
    bsx: 'B symptoms',
    spleen: 'Symptomatic splenomegaly',
    compress: 'Organ compression / risk (ureter, etc.)',
    effusion: 'Pleural effusion or ascites',
    leukemic: 'Leukemic phase (>5×10⁹/L circulating lymphoma cells)',
    cyto: 'Cytopenias (ANC <1.0×10⁹/L and/or Plt <100×10⁹/L)',
  }),
  missing: 'Answer all GELF criteria.',
  primary: 'GELF',
  // Shows the word from the band in place of the number; the count moves to the unit and to the
  // first line.
  value: (_, { verdict }) => verdict,
  // A count of 0 is falsy and gives an empty unit, so the negative result stands as the bare word,
  // while one criterion reads `Positive (1 criteria)`.
  unit: met => (met ? `(${met} criteria)` : ''),
  bands: [
    { from: 1, level: 'warn', text: 'GELF 阳性：符合 ≥1 项高肿瘤负荷标准', verdict: 'Positive' },
    { from: -Infinity, level: 'ok', text: 'GELF 阴性：未符合高肿瘤负荷标准', verdict: 'Negative' },
  ],
  // The count is repeated here because a negative verdict shows no number of its own.
  lines: (met, { text }) => [line('Positive criteria', String(met)), line('Cue', text)],
  interpret:
    '经典标准，符合任一项即可：肿块 >7 cm；≥3 个淋巴结区且各 >3 cm；B 症状；有症状的脾大；压迫表现；胸腔积液或腹水；白血病期；血细胞减少（ANC <1.0×10⁹/L 或血小板 <100×10⁹/L）。一项在不符合上述标准的低肿瘤负荷滤泡淋巴瘤中比较观察等待与早期治疗的随机研究显示，推迟治疗不影响生存。请结合 FLIPI、病理分级与 PET 解读。',
  note: `GELF follicular lymphoma high-tumor-burden criteria. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * The points stand in the answer labels, 0 or +1, and six items give a total of 0 to 6. `value:
 * String` turns the total into text, so a score of 2 is returned as `'2'`, unlike the numeric IPI
 * value. The middle group covers 2 and 3, and 4 starts the high one.
 */
const cnsIpi = pointScore({
  key: 'cns_ipi',
  name: 'CNS-IPI（DLBCL 中枢复发风险）',
  short: 'CNS-IPI',
  icon: '🧠',
  category: '肿瘤',
  desc: '六因素 IPI 扩展，估算弥漫大 B 细胞淋巴瘤中枢复发风险。',
  inputs: items(scoredAnswers('No (0)', 'Yes (+1)'), {
    age60: 'Age >60 years',
    ldh: 'LDH > upper limit of normal',
    ecog: 'ECOG performance status >1',
    stage: 'Ann Arbor stage III/IV',
    extranodal: 'Extranodal involvement >1 site',
    kidney: 'Kidney and/or adrenal involvement',
  }),
  missing: '请完成 CNS-IPI 六项因素。',
  primary: 'CNS-IPI',
  value: String,
  unit: '/6',
  bands: [
    { from: 4, level: 'high', text: '高危（4–6）— 约 10.2%；讨论中枢预防策略' },
    { from: 2, level: 'warn', text: '中危（2–3）— 约 3.4%' },
    { from: -Infinity, level: 'ok', text: '低危（0–1）— 推导队列中枢复发约 0.6%' },
  ],
  // The band text already holds the score range and the relapse rate, so both must be kept in step
  // with the `from` limits by hand.
  lines: (_, { text }) => [line('风险组', text)],
  interpret:
    '年龄 >60 岁、LDH 高于正常上限、ECOG >1、III/IV 期、结外受累 >1 处、肾和/或肾上腺受累各 1 分。文献中低、中、高危组的 2 年中枢复发率约为 0.6%、3.4%、10.2%。评分用于支持中枢预防的讨论，并不意味着必须鞘内注射或使用大剂量甲氨蝶呤；还应权衡细胞起源、睾丸或乳腺受累及本院方案。',
  note: `CNS-IPI (Schmitz / DSHNHL) for DLBCL CNS relapse risk. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const LYMPHOMA_PROGNOSIS: readonly ClinicalTool[] = [ipi, flipi, gelf, cnsIpi];
