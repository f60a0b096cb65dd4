/*
 * Three independent tools for preterm infants. One stages bowel disease by taking the gravest
 * finding that is present, one collects the reasons for an eye examination, and one converts two
 * maturity subtotals into weeks of gestation. Each refuses incomplete input before it decides
 * anything, since a missing answer could otherwise pass for a normal finding. Level and wording
 * then follow from a table or from the list of reasons.
 */
import { GUIDELINE_TOOL, items, number, select, WORDED_ABSENT_PRESENT, WORDED_NO_YES } from '#/tools/kit/fields';
import { NOTICE_DOSING_PAIR, NOTICE_REFERENCE_ONLY, NOTICE_REGIMENS_UNVERIFIED } from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, num } from '#/tools/kit/read';
import { bandOf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

const SUSPECTED_NEC_CARE = '肠道休息（NPO）、胃肠减压、经验性抗生素、支持治疗，连续腹片并复评';

/**
 * The keys are the possible results of bellStage and are also printed as the stage name. `as
 * const` keeps each level a literal, so it fits the level type of the result. IA and IB share
 * their care text and differ in the finding.
 */
const BELL_STAGES = {
  IIIB: {
    level: 'high',
    text: '进展期·肠穿孔',
    advice: '外科急症：液体复苏、广谱抗生素、纠正 DIC 与酸中毒，手术（剖腹探查或腹腔引流）',
  },
  IIIA: {
    level: 'high',
    text: '进展期·重症（肠管完整）',
    advice:
      '强化支持：NPO、胃肠减压、广谱抗生素，纠正酸中毒、DIC 与低血压，呼吸循环支持；连续腹片严密监测穿孔，做好手术准备',
  },
  IIB: {
    level: 'warn',
    text: '确诊·中度',
    advice: 'NPO、胃肠减压、广谱抗生素、补液与营养支持，纠正代谢性酸中毒与血小板减少，连续腹片监测',
  },
  IIA: { level: 'warn', text: '确诊·轻度', advice: 'NPO、胃肠减压、广谱抗生素、补液与肠外营养、连续腹片监测' },
  IB: { level: 'info', text: '疑诊（含肉眼血便）', advice: SUSPECTED_NEC_CARE },
  IA: { level: 'info', text: '疑诊', advice: SUSPECTED_NEC_CARE },
} as const;

/**
 * Tests run from the gravest stage down and the first yes decides, so their order is the rule.
 * Perforation gives IIIB whatever the other answers are. iib is read only when pneumatosis is yes,
 * and blood only when it is not: pneumatosis=yes blood=yes is IIA.
 */
function bellStage(v: ToolValues): keyof typeof BELL_STAGES {
  if (v.perforation === 'yes') return 'IIIB';
  if (v.systemic === 'yes') return 'IIIA';
  if (v.pneumatosis === 'yes') return v.iib === 'yes' ? 'IIB' : 'IIA';
  return v.blood === 'yes' ? 'IB' : 'IA';
}

const bellNec: ClinicalTool = {
  key: 'bell_nec',
  name: '新生儿坏死性小肠结肠炎分期（修正 Bell）',
  short: 'NEC Bell 分期',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '按临床与腹部 X 线特征对 NEC 进行修正 Bell 分期（IA–IIIB）并提示处理方向。',
  inputs: [
    ...items(WORDED_ABSENT_PRESENT, {
      perforation: '腹部 X 线气腹（肠穿孔）',
      systemic: '严重全身表现（低血压/心动过缓/严重呼吸暂停/呼吸+代谢酸中毒/DIC/中性粒细胞减少）',
      pneumatosis: 'X 线肠壁积气（气腹除外）',
      iib: '门静脉积气或腹水 / 明确压痛 / 轻度代酸 / 血小板减少',
      blood: '肉眼血便（无肠壁积气时用于区分 IA/IB）',
    }),
  ],
  compute(v) {
    // The three answers that choose between stages I, II and III are required. iib and blood
    // merely subdivide a stage; blank, they count as no and give the lower half.
    if (isAnyMissing(v.perforation, v.systemic, v.pneumatosis)) return { error: '请完成气腹/严重全身/肠壁积气 3 项' };

    const stage = bellStage(v);
    const { level, text, advice } = BELL_STAGES[stage];

    const result: CalcSuccess = {
      primary: { label: 'Bell 分期', value: `${stage} 期`, unit: '' },
      level,
      lines: [
        line('分期', `${stage} 期 — ${text}`),
        line('处理方向', advice),
        line(
          '分期要点',
          'I 期（疑诊）：非特异性全身表现（体温不稳、呼吸暂停、嗜睡）+ 胃肠道表现（胃潴留、腹胀、隐血），腹片正常或轻度肠梗阻，IB 另有肉眼血便；II 期（确诊）：腹片见肠壁积气，IIB 另有门静脉积气、腹水、代谢性酸中毒、血小板减少或明确压痛；III 期（进展）：IIIA 病情危重（低血压、DIC、酸中毒）而肠管完整，IIIB 穿孔伴气腹',
        ),
        line(
          '说明',
          '肠壁积气与门静脉积气为特征性影像，气腹提示穿孔、为手术指征；分期指导内科或外科处理及抗生素疗程；须连续腹片与查体',
        ),
        line('依据', '修正 Bell 分期（1978，1986 年修订）'),
      ],
      interpret: `修正 Bell 分期：I 期疑诊（IA；IB 有肉眼血便），II 期确诊（IIA 肠壁积气；IIB 另有门静脉积气、腹水等），III 期进展（IIIA 重症而肠管完整；IIIB 穿孔）。I 期肠道休息与抗生素，II 期 NPO 与抗生素，IIIB 穿孔为手术指征。${NOTICE_REFERENCE_ONLY} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`,
    };
    return withCautions(result, {
      when: (stage === 'IA' || stage === 'IB') && v.iib === 'yes',
      text: '有门静脉积气或腹水者，即使未见肠壁积气也按 IIB 期处理，并请外科会诊',
    });
  },
  note: '依据修正 Bell 分期；II 期肠壁积气、IIIB 气腹穿孔为手术指征，供执业医师参考。',
};

const ropScreen: ClinicalTool = {
  key: 'rop_screen',
  name: '早产儿视网膜病变（ROP）筛查指征',
  short: 'ROP 筛查指征',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '按中国 ROP 筛查指南判断早产儿是否需眼底筛查，并给出首次筛查时间与分期参考。',
  inputs: [
    number('ga', '出生胎龄', { unit: '周', placeholder: '如 30' }),
    number('bw', '出生体重', { unit: 'g', placeholder: '如 1500' }),
    select('oxygen', '出生体重≥2000g 但病情危重（长时间吸氧/机械通气/CPAP）', WORDED_NO_YES),
  ],
  compute(v) {
    const weeks = num(v.ga);
    const grams = num(v.bw);
    // Both numbers are required even when one would be enough, as with ga=30. Past this point a
    // missing number could fail its comparison and read as "no screening needed".
    if (!allNumbers(weeks, grams)) return { error: '请填写出生胎龄与出生体重' };

    // Unmet criteria leave false in the array, and the filter removes them, so the length counts
    // the reasons and join prints just those. Both limits are exclusive: 32 weeks and 2000 g meet
    // neither. The oxygen answer counts at any weight, so 1999 g with oxygen=yes lists two
    // reasons; a blank one counts as no.
    const criteria = [
      weeks < 32 && '胎龄<32周',
      grams < 2000 && '出生体重<2000g',
      v.oxygen === 'yes' && '≥2000g 但病情危重长时间吸氧',
    ].filter(Boolean);
    const needsScreening = criteria.length > 0;

    // The lines on first examination and follow-up appear only when screening is needed. Otherwise
    // the staging line comes directly after the verdict, and the explanation directly after that.
    return {
      primary: { label: 'ROP 筛查', value: needsScreening ? '需筛查' : '不需常规筛查', unit: '' },
      level: needsScreening ? 'warn' : 'ok',
      lines: [
        line(
          '判定',
          needsScreening
            ? `符合筛查指征（${criteria.join('、')}）`
            : '未达常规筛查指征（胎龄≥32 周、出生体重≥2000g）；因病情危重长时间吸氧者仍须筛查，另有高危因素者由临床医师酌情决定',
        ),
        ...lineIf(needsScreening, '首次筛查时间', '生后 4–6 周 或 矫正胎龄 32 周（取较晚者）开始'),
        line(
          '分期参考',
          '1 期分界线；2 期嵴；3 期嵴伴视网膜外新生血管增殖；4 期牵拉性视网膜脱离（4A 未累及黄斑，4B 累及黄斑）；5 期全脱离；另有急进型后极部 ROP（AP-ROP）。阈值前病变约见于矫正胎龄 36 周，阈值病变约 37 周',
        ),
        ...lineIf(
          needsScreening,
          '随访与治疗',
          '随访间隔按分区、分期与附加（plus）病变而定；达治疗指征（阈值病变、高危阈值前病变或 1 型 ROP）转眼科行激光光凝或抗 VEGF 治疗；2023 年专家共识更新了分类与抗 VEGF 指征',
        ),
        line(
          '说明',
          '中国标准（胎龄<32 周或出生体重<2000g，以及病情危重吸氧的较大早产儿）宽于国际/美国 AAP 标准（出生体重≤1500g 或胎龄≤30 周），可减少漏诊；早筛查、规范随访可预防 ROP 致盲',
        ),
        line(
          '依据',
          '《中国早产儿视网膜病变筛查指南（2014）》；《早产儿治疗用氧和视网膜病变防治指南》（原卫生部）；2023 年分类与治疗专家共识',
        ),
      ],
      interpret: `中国标准：胎龄<32 周、出生体重<2000g，或体重更大但病情危重长时间吸氧者需筛查；首次检查在生后 4–6 周或矫正胎龄 32 周（取较晚者）。病变分 1–5 期及 AP-ROP，达治疗指征者转眼科治疗。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据中国 ROP 筛查指南（2014）；胎龄<32周或体重<2000g 或危重吸氧需筛查，首次生后4–6周或矫正胎龄32周，供执业医师参考。',
};

/**
 * Lower bounds are inclusive and listed from the oldest down; the last one catches all below 28
 * weeks. There is no level here, as the result is always info.
 */
const MATURITY = [
  { from: 42, text: '过期产儿' },
  { from: 37, text: '足月儿' },
  { from: 34, text: '晚期早产儿' },
  { from: 32, text: '中期早产儿' },
  { from: 28, text: '早期早产儿' },
  { from: -Infinity, text: '极早早产儿' },
];

const ballard: ClinicalTool = {
  key: 'ballard',
  name: '新 Ballard 胎龄评估',
  short: 'Ballard 胎龄',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '由神经肌肉成熟度与体格成熟度小计估算新生儿胎龄（GA=24+0.4×总分）。',
  inputs: [
    number('neuro', '神经肌肉成熟度小计（6 项：姿势/方窗/上肢回缩/腘窝角/围巾征/足跟至耳）', {
      unit: '分',
      placeholder: '如 12',
      belowZero: true,
    }),
    number('phys', '体格成熟度小计（6 项：皮肤/胎毛/足底/乳房/眼耳/外生殖器）', {
      unit: '分',
      placeholder: '如 13',
      belowZero: true,
    }),
  ],
  compute(v) {
    const neuromuscular = num(v.neuro);
    const physical = num(v.phys);
    if (!allNumbers(neuromuscular, physical)) return { error: '请填写神经肌肉与体格成熟度小计（按官方评分表）' };
    // Decimal subtotals can add up with floating-point noise, as 0.1 + 0.2 gives
    // 0.30000000000000004. Cleaning the sum first keeps a total of exactly 50 inside the range and
    // the printed total readable.
    const total = denoise(neuromuscular + physical);
    // Both ends are allowed. −10 gives 24 − 4 = 20 weeks and 50 gives 24 + 20 = 44 weeks; 50.5 is
    // refused. Subtotals may be negative, hence belowZero on both inputs.
    if (total < -10 || total > 50) return { error: '总分应在 −10～50 之间，请核对评分' };

    // The maturity name is looked up from this rounded value, so it agrees with the weeks on
    // screen. A total of 9.9 gives 27.96, which becomes 28 and falls in the band from 28, not the
    // one below.
    const weeks = round(denoise(24 + 0.4 * total), 1);

    return {
      primary: { label: '估算胎龄', value: `${weeks} 周`, unit: '' },
      level: 'info',
      lines: [
        line(
          '总分',
          `神经肌肉 ${neuromuscular} + 体格 ${physical} = ${total} 分 → GA = 24 + 0.4×${total} = ${weeks} 周（${bandOf(weeks, MATURITY).text}）`,
        ),
        line('换算', 'GA(周) = 24 + 0.4 × 总分；总分范围 −10～50 对应约 20～44 周；每增 5 分约增 2 周'),
        line(
          '准确度',
          '±2 周；生后 12–48h 评估最准（极早早产儿宜在 12h 内）。小于胎龄儿可被高估，极早早产儿误差更大；应与产前超声或末次月经对照',
        ),
        line(
          '说明',
          '12 项（神经肌肉 6 项、体格 6 项）按官方评分表打分，分别小计后相加；仅在产科孕周不可靠或与查体明显不符时使用；产前使用钙剂类药物、硫酸镁及患儿疾病可影响神经肌肉项',
        ),
        line('依据', 'New Ballard Score，J Pediatr 1991'),
      ],
      interpret: `神经肌肉与体格成熟度各 6 项，两项小计之和为总分（−10～50）；GA（周）= 24 + 0.4×总分（约 20～44 周），准确度 ±2 周。用于孕周不明或与查体不符时。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: '依据新 Ballard 评分；GA=24+0.4×总分，±2 周，孕周不明时用，供执业医师参考。',
};

export const PREMATURITY: readonly ClinicalTool[] = [bellNec, ropScreen, ballard];
