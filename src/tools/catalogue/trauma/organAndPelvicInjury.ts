/*
 * Provides three reference cards that turn one selected finding into a grade or type with advice.
 * Nothing is calculated: the user picks a topic, and topicCard shows its headline, level and rows.
 * A helper for each organ builds these parts, so the topics of a card share their general rows and
 * differ only in what is passed in. The result is spread into the topic next to its code and
 * label.
 */
import { GUIDELINE_TOOL } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY } from '#/tools/kit/notices';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

function spleenGrade(numeral: string, level: ResultLevel, advice: string) {
  return {
    headline: `${numeral} 级`,
    level,
    rows: [
      ['分级', `${numeral} 级（2018 版纳入血管损伤：假性动脉瘤/AVF 与活动性出血）`],
      ['处理方向', advice],
      ['多发损伤', '同一脏器多处损伤可升一级，最高至 III 级'],
      [
        '说明',
        '影像分级以增强 CT 为准；处理取决于血流动力学是否稳定及整体伤情，不单看分级；血流动力学不稳、腹膜炎或持续出血者手术',
      ],
      ['依据', 'AAST 器官损伤量表 2018 更新（脾、肝、肾）'],
    ],
  } as const;
}

const WATCH_THE_SPLEEN = '多可非手术管理（NOM）：监护、连续查体与血红蛋白，血流动力学稳定为前提';
/**
 * Shared by grades IV and V. Grade III has its own text in the topic, because it stands between
 * watching and intervening.
 */
const STOP_SPLENIC_BLEEDING = '血流动力学不稳 → 手术（脾修补/脾切除）；稳定而有活动性出血 → 血管栓塞或手术';

/**
 * The limits of the grades are written twice, in the topic labels and in the interpretation, and
 * the two have to change together. The first element of ask is the key of the answer, and code is
 * its value, so grade 4 selects the IV 级 topic.
 */
const aastSpleen = topicCard({
  key: 'aast_spleen',
  name: '脾损伤分级（AAST 2018）',
  short: 'AAST 脾损伤',
  icon: '🩻',
  ...GUIDELINE_TOOL,
  desc: '依 AAST 2018 器官损伤量表（影像标准）对脾损伤分级 I–V。',
  ask: ['grade', '最重影像/术中所见'],
  missing: '请选择损伤所见',
  primary: 'AAST 脾损伤',
  topics: [
    { code: '1', label: 'I 级：包膜下血肿<10% / 裂伤<1cm深 / 包膜撕裂', ...spleenGrade('I', 'info', WATCH_THE_SPLEEN) },
    {
      code: '2',
      label: 'II 级：包膜下血肿10–50% / 实质内血肿<5cm / 裂伤1–3cm',
      ...spleenGrade('II', 'info', WATCH_THE_SPLEEN),
    },
    {
      code: '3',
      label: 'III 级：包膜下血肿>50%或破裂 / 实质内血肿≥5cm / 裂伤>3cm深',
      ...spleenGrade('III', 'warn', '非手术管理 ±血管造影栓塞（尤其有血管损伤/造影剂外溢者），密切监护'),
    },
    {
      code: '4',
      label: 'IV 级：血管损伤(假性动脉瘤/AVF)或包膜内活动性出血 / 节段或脾门血管致>25%失血供',
      ...spleenGrade('IV', 'high', STOP_SPLENIC_BLEEDING),
    },
    {
      code: '5',
      label: 'V 级：脾碎裂 / 血管损伤伴活动性出血超出脾入腹腔',
      ...spleenGrade('V', 'high', STOP_SPLENIC_BLEEDING),
    },
  ],
  interpret: `I 级：包膜下血肿<10% 或裂伤<1cm；II 级：血肿 10–50%、实质内血肿<5cm 或裂伤 1–3cm；III 级：血肿>50% 或破裂、实质内血肿≥5cm 或裂伤>3cm；IV 级：血管损伤、包膜内活动性出血或>25% 失血供；V 级：脾碎裂或活动性出血入腹腔。处理取决于血流动力学。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 AAST 2018；脾损伤 I–V（含血管损伤），I–II 多非手术、IV–V 或不稳需栓塞/手术，供执业医师参考。',
});

/**
 * Same shape as spleenGrade, but with the liver's own principles and an English headline. The row
 * 关键原则 is the same for all grades, because haemodynamic state outranks the grade; only 处理方向
 * changes with the advice.
 */
function liverGrade(numeral: string, level: ResultLevel, advice: string) {
  return {
    headline: `Grade ${numeral}`,
    level,
    rows: [
      ['分级', `Grade ${numeral}（I–V 级，级别越高越重）`],
      ['处理方向', advice],
      [
        '关键原则',
        '血流动力学状态优先于解剖分级（WSES）：任何级别伴不稳定者手术，稳定的高级别损伤可非手术管理；肝内多处损伤升一级（最高至 III 级）',
      ],
      [
        '说明',
        '2018 修订纳入血管损伤（假性动脉瘤、动静脉瘘）与实质内活动性出血，低级别不再计 Couinaud 段；取血肿、裂伤、血管伤中最重者定级；CT 与术中分级常不一致',
      ],
      ['依据', 'AAST Organ Injury Scale（肝）2018 修订；WSES 肝创伤分级'],
    ],
  } as const;
}

/**
 * No advice text is shared between grades here, unlike the spleen card, so each topic can be
 * edited without touching another. Levels follow the same steps: info up to II, warn for III, high
 * from IV.
 */
const aastLiver = topicCard({
  key: 'aast_liver',
  name: '肝损伤分级（AAST 2018）',
  short: 'AAST 肝损伤',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'AAST 2018 肝损伤量表（I–V 级），按最重影像/术中特征分级，指导处理。',
  ask: ['grade', '最重特征（取血肿/裂伤/血管伤中最重者）'],
  missing: '请选择最重特征',
  primary: 'AAST 肝损伤',
  topics: [
    {
      code: '1',
      label: 'I：包膜下血肿<10% 或 裂伤<1cm 深',
      ...liverGrade('I', 'info', '多可非手术管理（NOM）：观察、监测血红蛋白与生命体征'),
    },
    {
      code: '2',
      label: 'II：包膜下血肿10–50% 或 实质内血肿<10cm 或 裂伤1–3cm',
      ...liverGrade('II', 'info', '多可非手术管理：监护、必要时复查影像'),
    },
    {
      code: '3',
      label: 'III：包膜下>50%/破裂 或 实质内血肿>10cm 或 裂伤>3cm 或 肝实质内血管伤/活动出血(2018)',
      ...liverGrade('III', 'warn', '血流动力学稳定可 NOM；有血管伤/活动出血考虑血管栓塞（IR）'),
    },
    {
      code: '4',
      label: 'IV：25–75%肝叶 或 1–3 Couinaud段 或 活动出血扩展入腹腔',
      ...liverGrade('IV', 'high', '稳定者可在有条件中心 NOM + 血管栓塞；不稳定→手术（损伤控制）'),
    },
    {
      code: '5',
      label: 'V：>75%肝叶 或 肝后腔静脉/中央肝静脉伤',
      ...liverGrade('V', 'high', '高度复杂，常需手术（损伤控制/肝周填塞）；肝后腔静脉伤死亡率高'),
    },
  ],
  interpret: `AAST 2018 按最重特征将肝损伤分为 I–V 级。血流动力学优先于解剖分级：稳定者多可非手术管理加血管栓塞，不稳定者手术。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 AAST 2018 肝损伤量表；I–V 级，血流动力学优先于解剖分级，稳定者多可NOM+栓塞，供执业医师参考。',
});

/**
 * Keyed by result level, so the types with the same level get the same treatment text, and level
 * and advice cannot drift apart. Changing a text here changes it for all types of that level.
 */
const PELVIC_CARE = {
  high: '不稳定 + 血流动力学不稳：骨盆带/外固定 + 大量输血方案 + 血管栓塞或腹膜外填塞，必要时 REBOA；尽早确定性固定',
  warn: '不稳定型：骨盆带稳定、复苏、影像评估，骨科确定性固定',
  info: '稳定型：对症镇痛、影像评估、监测；多可保守',
};

/**
 * Takes no advice argument: level selects both the severity shown and the row 处理方向. keyof limits
 * it to the keys of PELVIC_CARE, so a level without a treatment text, such as ok, is a type error.
 */
function pelvicType(name: string, level: keyof typeof PELVIC_CARE, stability: string, bleeding: string) {
  // bleeding is passed without a closing full stop, because the template adds one before the
  // general warning. For LC-I, the row starts with 出血风险低 and then goes on to name the types that
  // bleed most.
  return {
    headline: name,
    level,
    rows: [
      ['分型', `${name}（${stability}）`],
      ['出血风险', `${bleeding}。APC-III、VS、CM 出血/输血需求与死亡率最高，警惕骨盆血管损伤与腹膜后血肿`],
      ['处理方向', PELVIC_CARE[level]],
      [
        '说明',
        '按损伤机制分型，预测骨盆环稳定性与出血；LC-I 与 APC-I 机械稳定，其余不稳定；处理以血流动力学为先（WSES 骨盆创伤分级还纳入血管损伤）',
      ],
      ['依据', 'Young-Burgess 分型（J Trauma 1990）；WSES 骨盆创伤分级'],
    ],
  } as const;
}

/**
 * The level follows stability: info for the mechanically stable types APC-I and LC-I, warn for
 * those unstable only in rotation, APC-II and LC-II, and high for the four that are fully
 * unstable. Which types count as stable is also stated in the 说明 row and in the interpretation, so
 * a change of class touches all three places.
 */
const pelvicFracture = topicCard({
  key: 'pelvic_fracture',
  name: '骨盆骨折分型（Young-Burgess）',
  short: '骨盆 Young-Burgess',
  icon: '🦴',
  ...GUIDELINE_TOOL,
  desc: '按损伤机制分型（APC/LC/VS/CM）判定骨盆环稳定性与出血风险。',
  ask: ['type', 'Young-Burgess 分型'],
  missing: '请选择分型',
  primary: 'Young-Burgess',
  topics: [
    {
      code: 'apc1',
      label: 'APC-I：耻骨联合分离<2.5cm，韧带完整',
      ...pelvicType('APC-I', 'info', '机械稳定（单一断点）', '出血风险低'),
    },
    {
      code: 'apc2',
      label: 'APC-II：联合>2.5cm + 前骶髂增宽（后韧带完整，开书样）',
      ...pelvicType('APC-II', 'warn', '旋转不稳、垂直稳定（开书）', '出血风险升高'),
    },
    {
      code: 'apc3',
      label: 'APC-III：骶髂关节完全脱位（前后韧带均断）',
      ...pelvicType('APC-III', 'high', '完全不稳', '出血/输血需求最高、死亡率高'),
    },
    {
      code: 'lc1',
      label: 'LC-I：同侧骶骨压缩，韧带未断',
      ...pelvicType('LC-I', 'info', '机械稳定（单一断点）', '出血风险低'),
    },
    {
      code: 'lc2',
      label: 'LC-II：后骶髂韧带断裂/骶骨压缩/髂翼（新月）骨折',
      ...pelvicType('LC-II', 'warn', '旋转不稳、垂直稳定', '出血风险升高'),
    },
    {
      code: 'lc3',
      label: 'LC-III：LC + 对侧开书（风吹样）',
      ...pelvicType('LC-III', 'high', '完全不稳（风吹样）', '出血风险高、合并伤多'),
    },
    {
      code: 'vs',
      label: 'VS：垂直剪切（垂直移位 + 骶髂脱位）',
      ...pelvicType('VS', 'high', '完全不稳', '出血/输血需求高、死亡率高'),
    },
    { code: 'cm', label: 'CM：混合机制', ...pelvicType('CM', 'high', '完全不稳（巨大损伤）', '出血风险高') },
  ],
  interpret: `按机制分为前后挤压（APC）、侧方挤压（LC）、垂直剪切（VS）与混合（CM）。LC-I、APC-I 稳定，其余不稳定；APC-III、VS、CM 出血最多、死亡率最高。处理顺序：骨盆带、输血、栓塞或填塞、固定。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 Young-Burgess 分型（1990）；APC/LC/VS/CM 判定稳定性与出血，处理以血流动力学为先，${FOR_PHYSICIANS}`,
});

export const ORGAN_AND_PELVIC_INJURY: readonly ClinicalTool[] = [aastSpleen, aastLiver, pelvicFracture];
