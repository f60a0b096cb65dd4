/*
 * Provides three cards for cervical cancer: staging, the indication for radiotherapy after
 * surgery, and a reference to types of radical hysterectomy. The first two check the answers and
 * compute a result from a table, the stage by precedence of findings and the Sedlis verdict by
 * matching a row. The third computes nothing and turns each row of its table into a topic to
 * choose. The cards do not call each other; they share the notices and form helpers.
 */
import { GUIDELINE_TOOL, number, select } from '#/tools/kit/fields';
import {
  NOTICE_DOSES_HIDDEN,
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_NO_DISPOSITION,
  NOTICE_REFERENCE_ONLY,
} from '#/tools/kit/notices';
import { isYes, lookUp, num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * Range and management text for each stage the staging card can reach. The keys must match both
 * the choices of the local extent and the stages returned by cervicalStage, because a stage
 * without a row ends in an error. IA1 to IB1 carry specific management; from IB2 on a notice takes
 * its place.
 */
const STAGES = {
  IA1: {
    range: '间质浸润≤3mm',
    management: '锥切或筋膜外（单纯）子宫切除；LVSI 阴性、切缘阴性可保留生育（锥切）；LVSI 阳性倾向加盆腔淋巴结评估',
  },
  IA2: { range: '>3–5mm 间质浸润', management: '改良根治性子宫切除+盆腔淋巴结评估（或保留生育的根治性宫颈切除）' },
  IB1: { range: '局限宫颈、≤2cm', management: '根治性子宫切除+盆腔淋巴结清扫（前哨/系统）；符合条件可保留生育' },
  IB2: { range: '>2–4cm', management: NOTICE_NO_DISPOSITION },
  IB3: { range: '>4cm', management: NOTICE_NO_DISPOSITION },
  IIA1: { range: '阴道上 2/3、≤4cm', management: NOTICE_NO_DISPOSITION },
  IIA2: { range: '阴道上 2/3、>4cm', management: NOTICE_NO_DISPOSITION },
  IIB: { range: '宫旁受累', management: NOTICE_NO_DISPOSITION },
  IIIA: { range: '阴道下 1/3', management: NOTICE_NO_DISPOSITION },
  IIIB: { range: '盆壁/肾积水', management: NOTICE_NO_DISPOSITION },
  IIIC1: { range: '盆腔淋巴结阳性', management: NOTICE_NO_DISPOSITION },
  IIIC2: { range: '腹主动脉旁淋巴结阳性', management: NOTICE_NO_DISPOSITION },
  IVA: { range: '膀胱/直肠黏膜或超出真骨盆', management: NOTICE_NO_DISPOSITION },
  IVB: { range: '远处转移', management: NOTICE_NO_DISPOSITION },
};

/**
 * Stages displayed as 'warn'; the others are 'high'. The split follows size within a group: IIA1,
 * up to 4 cm, is listed, but IIA2 and IB3, both over 4 cm, are not.
 */
const EARLY_STAGES = ['IA1', 'IA2', 'IB1', 'IB2', 'IIA1'];

/**
 * Returns the stage set by the most advanced finding, so the order of the checks is the rule:
 * distant spread, then adjacent organs, then nodes, then local extent. Local IIIB with para-aortic
 * nodes becomes IIIC2, and even a small IA1 with pelvic nodes becomes IIIC1. The answer 'none' for
 * nodes has no entry in the lookup and so falls back to the local extent.
 */
function cervicalStage(v: ToolValues): string | undefined {
  if (isYes(v.distant)) return 'IVB';
  if (isYes(v.adjacent)) return 'IVA';
  return lookUp({ para: 'IIIC2', pelvic: 'IIIC1' }, v.nodes) ?? v.local;
}

const cervicalFigo: ClinicalTool = {
  key: 'cervical_figo',
  name: '宫颈癌 FIGO 2018 分期',
  short: '宫颈癌 FIGO 分期',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '按局部范围、淋巴结、邻近器官与远处转移计算 FIGO 2018 分期并给出处理方向。',
  inputs: [
    select('local', '局部肿瘤范围', [
      ['IA1', 'IA1 — 间质浸润≤3mm（镜下）'],
      ['IA2', 'IA2 — >3–5mm（镜下）'],
      ['IB1', 'IB1 — 局限宫颈、≤2cm'],
      ['IB2', 'IB2 — >2–4cm'],
      ['IB3', 'IB3 — >4cm'],
      ['IIA1', 'IIA1 — 阴道上2/3、≤4cm'],
      ['IIA2', 'IIA2 — 阴道上2/3、>4cm'],
      ['IIB', 'IIB — 宫旁受累'],
      ['IIIA', 'IIIA — 阴道下1/3'],
      ['IIIB', 'IIIB — 盆壁/肾积水'],
    ]),
    select('nodes', '淋巴结转移（影像 r 或病理 p）', [
      ['none', '无'],
      ['pelvic', '盆腔淋巴结（→IIIC1）'],
      ['para', '腹主动脉旁淋巴结（→IIIC2）'],
    ]),
    select('adjacent', '膀胱/直肠黏膜或超出真骨盆', [
      ['0', '无'],
      ['1', '有（→IVA）'],
    ]),
    select('distant', '远处转移', [
      ['0', '无'],
      ['1', '有（→IVB）'],
    ]),
  ],
  compute(v) {
    // The local extent is required even if another finding decides the stage. Without this guard,
    // distant spread alone would give IVB for a form that is not filled in.
    const stage = v.local && cervicalStage(v);
    const row = lookUp(STAGES, stage);
    if (!stage || !row) return { error: '请选择局部肿瘤范围' };
    return {
      primary: { label: 'FIGO 分期', value: `${stage} 期`, unit: '' },
      level: EARLY_STAGES.includes(stage) ? 'warn' : 'high',
      lines: [
        line('FIGO 2018 分期', `${stage} 期（${row.range}）`),
        line('处理方向', row.management),
        line(
          '说明',
          '2018 分期可采用影像（r）与病理（p）结果；淋巴结转移不论大小一律升为 IIIC 期；IA 期的诊断须对完整切除的病灶作镜下评估',
        ),
        line('依据', 'FIGO 2018 宫颈癌分期'),
      ],
      interpret: [
        'FIGO 2018：I 期局限于宫颈（IA 为镜下浸润 ≤5mm，以 3mm 分界；IB 按大小 ≤2、2–4、>4cm 细分）；II 期超出子宫（IIA 阴道上 2/3，IIB 宫旁）；III 期累及阴道下 1/3（IIIA）、盆壁或肾积水（IIIB）、盆腔淋巴结（IIIC1）或腹主动脉旁淋巴结（IIIC2）；IVA 侵及膀胱/直肠黏膜，IVB 远处转移。',
        NOTICE_REFERENCE_ONLY,
        NOTICE_GUIDELINE_OUTDATED('FIGO 2025 update, PMID 40908766'),
        NOTICE_NO_DISPOSITION,
        NOTICE_DOSES_HIDDEN,
      ].join(' '),
    };
  },
  note: '依据 FIGO 2018 宫颈癌分期；用于分期与处理方向，供执业医师参考。',
};

/**
 * The combinations that meet the Sedlis criteria, with inclusive lower limits in cm. The less deep
 * the invasion, the larger the tumour has to be when LVSI is positive: any size, 2, then 5.
 * Superficial invasion without LVSI has no row, so it never qualifies, not even at 6 cm. The order
 * also sets the numbering in the explanation.
 */
const SEDLIS_COMBINATIONS = [
  { lvsi: true, depths: ['deep'], fromCm: 0, text: 'LVSI 阳性 + 深 1/3 浸润（任意大小）' },
  { lvsi: true, depths: ['mid'], fromCm: 2, text: 'LVSI 阳性 + 中 1/3 浸润 + ≥2cm' },
  { lvsi: true, depths: ['sup'], fromCm: 5, text: 'LVSI 阳性 + 浅 1/3 浸润 + ≥5cm' },
  { lvsi: false, depths: ['deep', 'mid'], fromCm: 4, text: 'LVSI 阴性 + 中或深 1/3 浸润 + ≥4cm' },
];

const sedlis: ClinicalTool = {
  key: 'sedlis',
  name: 'Sedlis 标准（宫颈癌术后辅助放疗）',
  short: 'Sedlis 标准',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '早期宫颈癌根治术后（淋巴结/切缘/宫旁阴性）按 LVSI、间质浸润深度与瘤径判断是否辅助盆腔放疗。',
  inputs: [
    select('lvsi', '脉管间隙浸润（LVSI）', [
      ['1', '阳性'],
      ['0', '阴性'],
    ]),
    select('depth', '宫颈间质浸润深度', [
      ['deep', '深 1/3（外 1/3）'],
      ['mid', '中 1/3'],
      ['sup', '浅 1/3'],
    ]),
    number('size', '肿瘤最大径', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '如 3.0' }),
  ],
  compute({ lvsi, depth, size }) {
    const cm = num(size);
    // Written as a negation so that NaN is refused along with negative sizes.
    if (!(cm >= 0)) return { error: '请填写肿瘤最大径（cm）' };
    // Tests for an empty answer: a negative LVSI is the string '0', which is truthy and passes.
    if (!lvsi || !depth) return { error: '请选择 LVSI 与浸润深度' };
    // A pair of LVSI and depth occurs in one row at most, so the first match is the sole match.
    // Positive LVSI with middle-third invasion matches the second row at 2.0 cm and nothing at 1.9
    // cm, leaving metCombination undefined, which means the criteria are not met.
    const metCombination = SEDLIS_COMBINATIONS.find(
      row => row.lvsi === isYes(lvsi) && row.depths.includes(depth) && cm >= row.fromCm,
    );
    // Takes the number sign by position from a string of four, so a fifth combination needs a
    // fifth sign or its text would start with "undefined".
    const combinations = SEDLIS_COMBINATIONS.map(({ text }, place) => `${'①②③④'[place]} ${text}`);
    return {
      primary: { label: 'Sedlis 标准', value: metCombination ? '符合（建议辅助放疗）' : '不符合', unit: '' },
      level: metCombination ? 'high' : 'ok',
      lines: [
        line(
          '判定',
          metCombination
            ? `符合 Sedlis 中危标准：${metCombination.text}`
            : '不符合 Sedlis 任一组合（LVSI/深度/大小未达阈值）',
        ),
        line(
          '处理方向',
          metCombination
            ? '建议术后辅助盆腔外照射放疗（GOG-92 显示约降低 46% 复发）；是否联合含铂同步化疗个体化（部分中心对中危亦加化疗）'
            : '未达 Sedlis 中危：一般观察随访；若存在高危因素（宫旁/淋巴结/切缘阳性，Peters 标准）则按高危行同步放化疗',
        ),
        line(
          '适用前提',
          '适用于早期（IB–IIA）宫颈癌行根治性子宫切除+盆腔淋巴结清扫后，淋巴结、切缘与宫旁均阴性者；有高危因素（Peters 标准）者改行同步放化疗',
        ),
        line('说明', `四种组合：${combinations.join('；')}。NCCN 指出危险因素并不限于此`),
        line('依据', 'Sedlis/GOG-92 标准（宫颈癌中危术后辅助放疗）'),
      ],
      interpret: `Sedlis 标准用于判定早期宫颈癌根治术后（淋巴结、切缘、宫旁均阴性）是否属中危：LVSI、间质浸润深度与肿瘤大小满足四种组合之一，即建议辅助盆腔放疗（GOG-92 显示可降低复发）；有高危因素（宫旁、淋巴结或切缘阳性）者按 Peters 标准行同步放化疗。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 Sedlis/GOG-92 标准；用于术后中危辅助放疗判定，供执业医师参考。',
};

/**
 * One entry for each type, from the smallest resection to the widest. The code is the answer's
 * value and the source of the headline, while name, landmark, nerves and indication become rows of
 * the card. The const assertion keeps the levels as literal types instead of plain strings.
 */
const HYSTERECTOMY_TYPES = [
  {
    code: 'A',
    label: 'A — 最小切除',
    name: 'A 型（最小切除）',
    landmark: '宫旁（paracervix）在输尿管内侧切断（介于宫颈与输尿管之间）',
    nerves: '不涉及自主神经，膀胱支保留',
    indication: '极早期/低危（如 IA1 伴 LVSI），或保留生育的简单宫颈切除背景；阴道切除<10mm',
    level: 'ok',
  },
  {
    code: 'B1',
    label: 'B1 — 改良根治',
    name: 'B1 型（改良根治）',
    landmark: '游离并外推输尿管（unroof），在输尿管隧道水平切断宫旁',
    nerves: '切除平面在膀胱神经内侧，无意切除膀胱支',
    indication: '早期（IA2、小 IB1）；阴道切除约 10mm',
    level: 'info',
  },
  {
    code: 'B2',
    label: 'B2 — 改良根治+宫旁淋巴结',
    name: 'B2 型（改良根治 + 宫旁淋巴结）',
    landmark: '同 B1，并加宫旁（侧方）淋巴结清扫',
    nerves: '同 B1',
    indication: '早期、需评估宫旁淋巴结时',
    level: 'info',
  },
  {
    code: 'C1',
    label: 'C1 — 保留神经根治（首选）',
    name: 'C1 型（保留神经根治）',
    landmark: '宫旁在与髂内血管交界处切断；保留腹下神经/盆腔内脏神经',
    nerves: '保留自主神经（腹下神经丛、盆腔内脏神经）——C 型首选术式',
    indication: 'IB–IIA 标准根治（首选 C1 以保护膀胱/直肠/性功能）；阴道切除约 15–20mm',
    level: 'warn',
  },
  {
    code: 'C2',
    label: 'C2 — 不保留神经根治',
    name: 'C2 型（不保留神经根治）',
    landmark: '完全切除宫旁至膀胱壁，输尿管完全游离；统一各盆腔间隙',
    nerves: '牺牲自主神经（标本含神经）——仅在解剖原因无法保留神经时采用',
    indication: '需更大根治度或无法保留神经时；术后排尿/直肠功能障碍更多',
    level: 'high',
  },
  {
    code: 'D',
    label: 'D — 侧方扩大切除（LEER）',
    name: 'D 型（侧方扩大切除）',
    landmark: '在盆壁切除整个宫旁（含髂内血管；D2/LEER 再加邻近筋膜肌肉）',
    nerves: '牺牲神经，切除范围达盆壁',
    indication: '侧方复发或局部极晚期（盆腔廓清相邻情形），罕用',
    level: 'high',
  },
] as const;

/**
 * Spreads each type into its topic, which passes on code, label and level, then adds the headline
 * and rows. Choosing C1 thus shows 'C1 型' at level 'warn', with its nerve-sparing text in the
 * third row. The last two rows are the same for every type.
 */
const querleuMorrow = topicCard({
  key: 'querleu_morrow',
  name: '宫颈癌 Querleu-Morrow 根治术分型',
  short: 'Q-M 根治术分型',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '按宫旁侧方切除范围标准化根治性子宫切除分型（A/B/C/D），并给出切除界标与适应。',
  ask: ['type', '手术分型'],
  missing: '请选择手术分型',
  primary: 'Q-M 分型',
  topics: HYSTERECTOMY_TYPES.map(type => ({
    ...type,
    headline: `${type.code} 型`,
    rows: [
      ['分型', type.name],
      ['切除界标', type.landmark],
      ['神经处理', type.nerves],
      ['典型适应', type.indication],
      [
        '说明',
        'Querleu-Morrow 分型（2008/2017）按宫旁侧方切除范围将根治性子宫切除分为 A/B/C/D 型，C 型再分 C1（保留神经，首选）与 C2（不保留神经）；2017 更新强调 C 型首选 C1，仅在无法保留神经时行 C2。术式依分期、危险因素与多学科决策而定',
      ],
      ['依据', 'Querleu-Morrow 根治性子宫切除分型（Lancet Oncol 2008；Ann Surg Oncol 2017 更新）'],
    ],
  })),
  interpret: `Querleu-Morrow 分型按宫旁侧方切除范围规范根治性子宫切除：A 型为最小切除，在输尿管内侧切断；B 型在输尿管水平切断（B1 不清扫、B2 加宫旁淋巴结清扫）；C 型在与髂内血管交界处切断（C1 保留神经，为首选；C2 不保留神经）；D 型向侧方扩大至盆壁（LEER）。从 A 型到 C2 型，神经损伤与排尿功能障碍渐增。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 Querleu-Morrow 分型（2008/2017）；按宫旁侧方切除范围分 A/B/C/D，供执业医师参考。',
});

export const CERVICAL_CANCER: readonly ClinicalTool[] = [cervicalFigo, sedlis, querleuMorrow];
