/*
 * Turns one or two menu choices into a fixed care card for coughing up blood or for a collapsed
 * lung. No arithmetic is done: the first tool hands a table of topics to topicCard, while the
 * second has its own compute that chooses among prepared constants. A tension pneumothorax returns
 * a finished result at once; the other four combinations share one result shape and differ in
 * headline, level and lines.
 */
import { GUIDELINE_TOOL, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { cautionLine, line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { CalcSuccess, ClinicalTool, ResultLevel, ResultLine } from '#/tools/types';

/**
 * Shared by the three grades so that the source row stays the same in each. The const assertion
 * keeps it a pair of label and text; without it TypeScript would infer a plain string array.
 */
const HAEMOPTYSIS_SOURCE = ['依据', '大咯血急救与支气管动脉栓塞文献（定义阈值各家略异）'] as const;

const hemoptysis = topicCard({
  key: 'hemoptysis',
  name: '咯血分级与处理',
  short: '咯血分级',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '咯血严重度分级（含大咯血识别）与急救处理路径。',
  ages: 'from14',
  ask: ['grade', '严重度'],
  missing: '请选择严重度',
  primary: '咯血',
  topics: [
    {
      code: 'mild',
      label: '少量（血丝/痰中带血，<100 mL/24h，无呼吸/循环受累）',
      headline: '少量咯血',
      level: 'info',
      rows: [
        [
          '处理',
          '门诊或病房评估，多可保守治疗；查找病因（胸片/CT、痰检、凝血功能）；治疗原发病（感染、支气管扩张、肿瘤）',
        ],
        ['注意', '排除上消化道与上气道来源的出血；服用抗凝/抗血小板药者权衡出血风险'],
        HAEMOPTYSIS_SOURCE,
      ],
    },
    {
      code: 'mod',
      label: '中量（100–300 mL/24h）',
      headline: '中量咯血',
      level: 'warn',
      rows: [
        ['处理', '住院监护，建立静脉通路，纠正凝血（必要时用 TXA）；CT 血管造影定位，支气管镜评估'],
        ['升级预案', '床旁备好气道器械与吸引装置；出血增多则按大咯血处理'],
        HAEMOPTYSIS_SOURCE,
      ],
    },
    {
      code: 'massive',
      label: '大咯血（>300–600 mL/24h，或伴呼吸衰竭/血流动力学不稳/窒息征象）',
      headline: '大咯血（急症）',
      level: 'high',
      rows: [
        [
          '①气道优先',
          '保护气道，必要时插管（大口径导管便于吸引与支气管镜操作）；健侧选择性插管或用支气管封堵器隔离出血侧肺，防止窒息',
        ],
        ['②体位', '患侧卧位（出血侧在下）以保护健侧肺；充分吸引'],
        ['③复苏纠凝', '补液与输血制品，纠正凝血，停用抗凝/抗血小板药；可用氨甲环酸（TXA）'],
        ['④定位', 'CT 血管造影（CTA）寻找责任血管与非支气管侧支；支气管镜定位并局部止血（血管活性药、热凝、封堵）'],
        ['⑤确定性治疗', '支气管动脉栓塞（BAE）为一线；局灶病变而 BAE 失败或不可行者手术切除。死亡多因窒息，而非失血'],
        HAEMOPTYSIS_SOURCE,
      ],
    },
  ],
  interpret: `按分级处理：少量者保守治疗并查因；中量者住院监护、定位；大咯血（>300–600 mL/24h，或伴呼吸衰竭/血流动力学不稳）按 ABC 急救：气道优先、患侧卧位、纠正凝血并复苏，CTA 或支气管镜定位，首选支气管动脉栓塞或行手术。死亡多因窒息。${NOTICE_REFERENCE_ONLY}`,
  note: '咯血:少量保守查因;中量住院定位;大咯血(>300–600mL/24h或伴呼衰不稳)→气道优先+患侧卧位+纠凝+CTA/支气管镜定位+支气管动脉栓塞一线/手术,死亡多因窒息,供执业医师参考。',
});

/**
 * A complete result, since this case needs no second answer and has its own source line. compute
 * returns this very object each time, so callers must not change it.
 */
const TENSION: CalcSuccess = {
  primary: { label: '气胸', value: '张力性气胸：立即减压', unit: '' },
  level: 'high',
  lines: [
    line('立即处理', '立即胸腔穿刺减压，勿等影像！随后置胸腔闭式引流'),
    line('支持', '高浓度氧、监护；机械通气者尽量降低气道压'),
    line('依据', 'BTS 2023 / 创伤气道循环急救'),
  ],
  interpret: `${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
};

/**
 * The part of a result that varies between the four non-tension cases; compute adds the label, the
 * source line and the interpretation.
 */
type Care = { headline: string; level: ResultLevel; lines: ResultLine[] };

const SMALL_PRIMARY: Care = {
  headline: '保守观察',
  level: 'info',
  lines: [line('处理', '保守观察，门诊随访'), line('升级', '症状加重/增大→针吸或引流')],
};
const SYMPTOMATIC_PRIMARY: Care = {
  headline: '抽气或引流',
  level: 'warn',
  lines: [
    line('处理', '症状明显者针吸抽气或用便携式引流装置；失败或不适合→胸腔引流'),
    line('复发预防', '复发或持续漏气：VATS 肺大疱处理 + 胸膜固定；戒烟'),
  ],
};
/**
 * Spread into both secondary cards, so an edit here changes the advice for small and symptomatic
 * cases alike.
 */
const WITH_LUNG_DISEASE = [
  line('要点', '治疗基础肺病；机械通气者降气道压'),
  line('复发预防', '持续漏气/基础良好者评估外科(VATS)+胸膜固定；戒烟'),
];

const SMALL_SECONDARY: Care = {
  headline: '住院观察',
  level: 'warn',
  lines: [
    line('处理', '收住院、给氧、观察；出现症状或气胸增大→胸腔引流'),
    cautionLine('机械通气（含无创）者通常须先引流，不能只观察'),
    ...WITH_LUNG_DISEASE,
  ],
};

const SYMPTOMATIC_SECONDARY: Care = {
  headline: '住院 + 胸腔引流',
  level: 'warn',
  lines: [line('处理', '收住院、给氧；通常置胸腔引流管，也可选择抽气'), ...WITH_LUNG_DISEASE],
};

const pneumothorax: ClinicalTool = {
  key: 'pneumothorax',
  name: '气胸处理路径',
  short: '气胸处理',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: '自发性气胸（原发/继发）与张力性气胸的处理决策（BTS 2023）。',
  inputs: [
    select('type', '类型', [
      ['tension', '张力性气胸（血流动力学受损/迅速恶化）'],
      ['psp', '原发性自发性气胸（PSP，无基础肺病）'],
      ['ssp', '继发性自发性气胸（SSP，有基础肺病）'],
    ]),
    select('feat', '症状/大小', [
      ['min', '微症状/小量'],
      ['sympt', '有症状/气促 或 较大量'],
    ]),
  ],
  // The order of the checks matters: tension is settled before the symptom answer is required, so
  // type=tension alone succeeds, while type=psp alone gets the error about symptoms.
  compute(v) {
    if (!v.type) return { error: '请选择类型' };
    if (v.type === 'tension') return TENSION;
    if (!v.feat) return { error: '请选择症状/大小' };

    // An answer other than min counts as symptomatic, and a type other than psp falls to the
    // secondary pair. For example, ssp with min gives level warn, where psp with min gives info.
    const ifPrimary = v.feat === 'min' ? SMALL_PRIMARY : SYMPTOMATIC_PRIMARY;
    const ifSecondary = v.feat === 'min' ? SMALL_SECONDARY : SYMPTOMATIC_SECONDARY;
    const { headline, level, lines } = v.type === 'psp' ? ifPrimary : ifSecondary;

    // Spreading the lines into a new array lets the source line join this result without being
    // added to the shared constants.
    return {
      primary: { label: '气胸', value: headline, unit: '' },
      level,
      lines: [...lines, line('依据', 'BTS 2023 自发性气胸指南')],
      interpret: `复发或持续漏气者应评估 VATS 与胸膜固定，并戒烟。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: '依据 BTS 2023.',
};

export const RESPIRATORY_EMERGENCIES: readonly ClinicalTool[] = [hemoptysis, pneumothorax];
