/*
 * Defines three tools for ovarian cancer: a FIGO stage, a weighted score from preoperative
 * findings and a score from laparoscopic signs. Staging doesn't add anything up but picks the
 * farthest spread among the answers, then derives the level and the treatment text from whether
 * that is stage I. The other two sum points and look up the total in bands that carry the level
 * and the advice. One of them does this in its own `compute`, driven by tables, while the other
 * hands its configuration to `pointScore`.
 */
import { GUIDELINE_TOOL, items, scoredAnswers, select, WORDED_ABSENT_PRESENT } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { lookUp } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/**
 * The keys serve both as stage names and as the answer codes of the selects below, except for the
 * lymph nodes. A new or renamed code must change in both places, since `ovarianStage` skips an
 * answer that isn't a key here. That is also how `none` is passed over.
 */
const STAGES = {
  IA: '单侧、包膜完整、冲洗阴性',
  IB: '双侧、余同 IA',
  IC1: '术中破裂（溢出）',
  IC2: '术前破裂或表面受累',
  IC3: '腹水/冲洗液阳性',
  IIA: '扩散至子宫/输卵管/卵巢',
  IIB: '扩散至其他盆腔腹膜',
  'IIIA1(i)': '仅腹膜后淋巴结≤10mm',
  'IIIA1(ii)': '仅腹膜后淋巴结>10mm',
  IIIA2: '镜下盆外腹膜±淋巴结',
  IIIB: '肉眼盆外腹膜≤2cm±淋巴结',
  IIIC: '肉眼盆外腹膜>2cm±淋巴结',
  IVA: '胸水细胞学阳性',
  IVB: '肝脾实质或腹腔外转移',
};

/**
 * Needs A, B or C right after the first I, so IC3 matches, while IIA and IVA don't.
 */
const isStageOne = (stage: string) => /^I[ABC]/.test(stage);

/** Returns the stage by the farthest spread. The codes of most answers are the stages themselves. */
function ovarianStage(v: ToolValues): string | undefined {
  // The node answers are the short codes `i` and `ii`, so they are translated into stage names
  // first.
  const nodal = lookUp({ i: 'IIIA1(i)', ii: 'IIIA1(ii)' }, v.nodes);
  // The order runs from the farthest spread to the nearest, and the first valid code wins. IA with
  // IIIB and nodes `ii` gives IIIB, because peritoneal spread is asked before the nodes. The
  // result is the code, not its description.
  return [v.distant, v.periton, nodal, v.pelvic, v.confined].find(stage => lookUp(STAGES, stage));
}

const ovarianFigo: ClinicalTool = {
  key: 'ovarian_figo',
  name: '卵巢-输卵管-腹膜癌 FIGO 2014 分期',
  short: '卵巢癌 FIGO 分期',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '按局限范围、盆腔扩散、腹膜后淋巴结、盆外腹膜与远处转移计算 FIGO 2014 分期。',
  inputs: [
    select('confined', '局限于卵巢/输卵管时的情况', [
      ['IA', 'IA — 单侧、包膜完整、表面无瘤、冲洗阴性'],
      ['IB', 'IB — 双侧，余同 IA'],
      ['IC1', 'IC1 — 术中破裂（手术溢出）'],
      ['IC2', 'IC2 — 术前破裂或表面受累'],
      ['IC3', 'IC3 — 腹水/冲洗液癌细胞阳性'],
    ]),
    select('pelvic', '盆腔扩散（盆缘以下）', [
      ['none', '无'],
      ['IIA', 'IIA — 子宫/输卵管/卵巢'],
      ['IIB', 'IIB — 其他盆腔腹膜组织'],
    ]),
    select('nodes', '腹膜后淋巴结（仅淋巴结、无腹膜播散时）', [
      ['none', '无'],
      ['i', 'IIIA1(i) — ≤10mm'],
      ['ii', 'IIIA1(ii) — >10mm'],
    ]),
    select('periton', '盆外腹膜播散', [
      ['none', '无'],
      ['IIIA2', 'IIIA2 — 镜下盆外腹膜'],
      ['IIIB', 'IIIB — 肉眼≤2cm'],
      ['IIIC', 'IIIC — 肉眼>2cm（含脾/肝包膜）'],
    ]),
    select('distant', '远处转移', [
      ['none', '无'],
      ['IVA', 'IVA — 胸水细胞学阳性'],
      ['IVB', 'IVB — 肝脾实质或腹腔外转移'],
    ]),
  ],
  compute(v) {
    // The first question is required even when a farther spread decides the stage: `distant=IVB`
    // alone is refused. Once it is answered, `ovarianStage` has at least that stage to return.
    const stage = v.confined && ovarianStage(v);
    if (!stage) return { error: '请选择局限范围情况' };
    const isEarly = isStageOne(stage);
    return {
      primary: { label: 'FIGO 分期', value: `${stage} 期`, unit: '' },
      level: isEarly ? 'warn' : 'high',
      lines: [
        line('FIGO 2014 分期', `${stage} 期（${lookUp(STAGES, stage)}）`),
        line(
          '处理方向',
          isEarly
            ? '全面分期手术（全子宫双附件+大网膜+腹膜活检+盆腔/腹主动脉旁淋巴结评估±冲洗）；IA/IB 且低级别可观察，IC 或高级别 → 铂类+紫杉醇辅助化疗；符合条件的早期可考虑保留生育'
            : '肿瘤细胞减灭术（争取满意/无肉眼残留）+ 铂类/紫杉醇化疗 ± 贝伐单抗；BRCA 突变/HRD 阳性 → PARP 抑制剂维持；晚期巨块或不可切者可新辅助化疗后行间歇性减瘤术',
        ),
        line(
          '说明',
          '卵巢癌、输卵管癌与腹膜癌共用同一分期，以受累的最高级别定期；腹膜后淋巴结须经细胞学或组织学证实；脾/肝包膜受累为 IIIC，实质转移为 IVB',
        ),
        line('依据', 'FIGO 2014 卵巢-输卵管-腹膜癌分期'),
      ],
      interpret: `FIGO 2014：I 期局限于卵巢/输卵管（IA 单侧、包膜完整、冲洗阴性；IB 双侧；IC1 术中破裂，IC2 术前破裂或表面受累，IC3 腹水/冲洗液阳性）；II 期盆腔扩散（IIA 子宫/输卵管/卵巢，IIB 其他盆腔腹膜）；III 期中 IIIA1 仅腹膜后淋巴结（i ≤10mm，ii >10mm），IIIA2 镜下盆外腹膜，IIIB 肉眼 ≤2cm，IIIC 肉眼 >2cm；IVA 胸水细胞学阳性，IVB 肝脾实质或腹腔外转移。早期行全面分期手术 ± 化疗，晚期行减瘤术 + 铂类化疗 ± 维持治疗。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据 FIGO 2014 卵巢-输卵管-腹膜癌分期；用于分期与处理方向，供执业医师参考。',
};

/**
 * One table drives the form, the total and the list of scored items. `points` is what counts, and
 * the number in `label` is only text, so change both together, along with the weights spelled out
 * in `interpret`. The points add up to 17.
 */
const SUIDAN_ITEMS = [
  { key: 'age', label: '年龄 ≥60 岁（+1）', name: '年龄≥60', points: 1 },
  { key: 'ca125', label: 'CA-125 ≥500 U/mL（+1）', name: 'CA-125≥500', points: 1 },
  { key: 'suprarenal', label: '肾门以上腹膜后淋巴结（含膈上）>1cm（+1）', name: '肾门以上淋巴结>1cm', points: 1 },
  { key: 'diffuse_sb', label: '弥漫小肠粘连/增厚（+1）', name: '弥漫小肠粘连/增厚', points: 1 },
  { key: 'perisplenic', label: '脾周病灶 >1cm（+2）', name: '脾周>1cm', points: 2 },
  { key: 'sb_mes', label: '小肠系膜病灶 >1cm（+2）', name: '小肠系膜>1cm', points: 2 },
  { key: 'root_sma', label: '肠系膜上动脉根部病灶 >1cm（+2）', name: 'SMA 根部>1cm', points: 2 },
  { key: 'asa', label: 'ASA 3–4 级（+3）', name: 'ASA 3–4', points: 3 },
  { key: 'lesser_sac', label: '网膜囊（小网膜囊）病灶 >1cm（+4）', name: '网膜囊>1cm', points: 4 },
];

/**
 * `from` is the lowest total of a band, and `range` is only its printed form. The explanatory text
 * is also built from these rows, so a changed rate shows up there by itself.
 */
const SUIDAN_BANDS = [
  { from: 0, range: '0', rate: '约 5%', level: 'ok' },
  { from: 1, range: '1–2', rate: '约 10%', level: 'ok' },
  { from: 3, range: '3–4', rate: '约 17%', level: 'info' },
  { from: 5, range: '5–6', rate: '约 34%', level: 'warn' },
  { from: 7, range: '7–8', rate: '约 52%', level: 'high' },
  { from: 9, range: '≥9', rate: '约 74%', level: 'high' },
] as const;

/**
 * Coarser than `SUIDAN_BANDS`: totals of 3 and 5 differ in level and rate but share the middle
 * hint.
 */
const SUIDAN_HINTS = [
  { from: 0, hint: '次满意风险低：在满意减瘤可达的前提下倾向初次减瘤术（PDS）' },
  { from: 3, hint: '中等风险：结合体能状态、影像与术者经验综合决策（初次减瘤 vs 新辅助化疗）' },
  {
    from: 7,
    hint: '次满意风险高：倾向新辅助化疗（NACT）+ 间歇性减瘤术（IDS），或转有经验的妇瘤中心/腹腔镜评估（如 Fagotti 评分）后再定',
  },
];

const suidan: ClinicalTool = {
  key: 'suidan_score',
  name: '卵巢癌 Suidan 评分（次满意减瘤预测）',
  short: 'Suidan 评分',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '晚期卵巢/输卵管/腹膜癌术前用 CT 征象+CA-125+临床因素预测初次减瘤术次满意（残留>1cm）风险。',
  inputs: SUIDAN_ITEMS.map(({ key, label }) => select(key, label, WORDED_ABSENT_PRESENT)),
  compute(v) {
    // An unanswered item counts as absent, so there is no error for an incomplete form, and an
    // empty one scores 0.
    const presentItems = SUIDAN_ITEMS.filter(({ key }) => v[key] === 'yes');
    // ASA 3–4 and a lesser sac lesion give 3 + 4 = 7, which falls in the band of about 52% with
    // level `high`.
    const score = presentItems.reduce((sum, { points }) => sum + points, 0);
    const { range, rate, level } = bandOf(score, SUIDAN_BANDS);
    return {
      primary: { label: 'Suidan 评分', value: `${score} 分`, unit: '' },
      level,
      lines: [
        line('总分', `${score} 分（区间 ${range}）→ 次满意减瘤（残留>1cm）率 ${rate}`),
        line('计分项', presentItems.map(({ name, points }) => `${name}(+${points})`).join('、') || '无阳性项（0 分）'),
        line('临床提示', bandOf(score, SUIDAN_HINTS).hint),
        line(
          '说明',
          '该 2014 模型以术前腹盆 CT、CA-125 与临床因素（年龄、ASA）预测初次减瘤能否达到满意（残留≤1cm），准确度约 0.76；用于辅助决策而非硬性界值，须结合术者经验与多学科意见；CA-125 界值 500 为该模型所用',
        ),
        line('依据', 'Suidan 等，Gynecol Oncol 2014（MSKCC 多中心前瞻）'),
      ],
      interpret: `Suidan 评分以术前 CT 征象、CA-125 与临床因素共 9 项加权，预测晚期卵巢癌初次减瘤次满意（残留>1cm）：网膜囊 +4，ASA 3–4 +3，脾周、小肠系膜、SMA 根部各 +2，年龄、CA-125、肾门以上淋巴结、弥漫小肠受累各 +1。次满意率：${SUIDAN_BANDS.map(band => `${band.range} 分${band.rate}`).join('，')}。高分者倾向新辅助化疗 + 间歇性减瘤术。为辅助决策工具，供执业医师参考。`,
    };
  },
  note: '依据 Suidan 2014 模型；预测晚期卵巢癌初次减瘤次满意风险，辅助 PDS/NACT 决策，供执业医师参考。',
};

/**
 * No `missing` message is set here, and blank items simply add nothing: three signs answered with
 * 2 give 6. Each sign adds 0 or 2, so it takes four of them to reach the limit of 8. The lowest
 * band is already `warn`, so even a score of 0 isn't shown as `ok`.
 */
const fagotti = pointScore({
  key: 'fagotti_score',
  name: '卵巢癌 Fagotti 腹腔镜评分',
  short: 'Fagotti 评分',
  icon: '🎗️',
  ...GUIDELINE_TOOL,
  desc: '晚期卵巢癌诊断性腹腔镜 7 项征象（各 0/2 分）预测满意减瘤可能性，PIV ≥8 倾向新辅助化疗。',
  inputs: items(scoredAnswers('无（0）', '有（2）'), {
    pc: '腹膜癌病（广泛/粟粒状、不可切）',
    dc: '膈肌癌病（广泛浸润/融合结节）',
    mr: '肠系膜挛缩（根部浸润/挛缩）',
    oc: '大网膜饼（蔓延至胃大弯）',
    bi: '肠管浸润（需切除/浆膜粟粒）',
    si: '胃浸润（胃壁受累）',
    lm: '肝表面转移（表面病灶>2cm）',
  }),
  primary: 'PIV',
  value: score => `${score} 分`,
  bands: [
    {
      from: 8,
      level: 'high',
      text: '≥8：满意减瘤（残留<1cm）可能性低（特异度/PPV≈100%）',
      direction: '倾向新辅助化疗（NACT）+ 间歇性减瘤术（IDS）；避免无效开腹',
    },
    { from: 0, level: 'warn', text: '<8：可达满意减瘤的可能性较高', direction: '倾向初次减瘤术（PDS）' },
  ],
  // Receives the total and the matching band. `direction` is an extra field of the bands above,
  // kept there so that each limit and its advice stay together.
  lines: (score, { text, direction }) => [
    line('预测指数 PIV', `${score} 分（满分 14）→ ${text}`),
    line('决策方向', direction),
    line(
      '说明',
      '7 项征象各计 0 或 2 分（腹膜癌病、膈肌癌病、肠系膜挛缩、大网膜饼、肠管浸润、胃浸润、肝表面转移）；满意减瘤指残留<1cm；诊断性腹腔镜可降低无效开腹率；须结合体能状态、影像（Suidan 评分/CT）与术者经验',
    ),
    line('依据', 'Fagotti 等，Ann Surg Oncol 2006（腹腔镜评分 PIV）'),
  ],
  interpret: `Fagotti 评分以腹腔镜下 7 项征象（各 0 或 2 分，满分 14）评估晚期卵巢癌的可切除性：PIV ≥8 提示难以满意减瘤，倾向新辅助化疗 + 间歇性减瘤术；<8 倾向初次减瘤术。与 Suidan 评分互补。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 Fagotti 2006 腹腔镜评分；PIV≥8 倾向新辅助化疗，与 Suidan 互补，供执业医师参考。',
});

export const OVARIAN_CANCER: readonly ClinicalTool[] = [ovarianFigo, suidan, fagotti];
