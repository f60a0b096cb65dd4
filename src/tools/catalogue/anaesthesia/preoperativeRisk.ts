/*
 * Grades a patient's risk before surgery. `rcri` and `aubHas2` sum points and read the risk from a
 * band, while `asaPs` turns one chosen class into a numeral, with an E for emergencies. The other
 * three calculate no risk: they describe a published model and send the reader to its official
 * calculator, so their result is fixed text. Blank answers stop most of these tools with an error;
 * in `rcri` they simply add nothing.
 */
import {
  GUIDELINE_TOOL,
  items,
  number,
  numberedAnswers,
  PRESENT_ABSENT,
  scoredAnswers,
  select,
  yesNo,
} from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { OFFICIAL_CALCULATORS, USE_OFFICIAL_CALCULATOR } from '#/tools/kit/officialCalculators';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, isAnyMissing, isYes, pointsOf } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line } from '#/tools/kit/result';
import { topicCard } from '#/tools/kit/topicCard';
import type { ClinicalTool } from '#/tools/types';

/**
 * Each of the six items counts 1, and the band's `risk` holds the percentage shown. The figure
 * stops rising at 3, so a total of 5 also reads 11. With no `missing` text, blanks do not block
 * the result: `cr=1` alone gives 1, about 0.9%.
 */
const rcri = pointScore({
  key: 'rcri',
  name: 'RCRI 改良心脏风险指数',
  short: 'RCRI',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'Lee 改良心脏风险指数，预测非心脏手术围术期主要心脏并发症。',
  inputs: [
    yesNo('surg', '高危手术(腹腔内/胸腔内/腹股沟以上血管)'),
    ...items(PRESENT_ABSENT, {
      ihd: '缺血性心脏病史',
      chf: '充血性心衰史',
      cvd: '脑血管病史(卒中/TIA)',
    }),
    yesNo('insulin', '胰岛素治疗的糖尿病'),
    yesNo('cr', '术前肌酐 >176.8 μmol/L (>2mg/dL)'),
  ],
  primary: 'RCRI',
  unit: '分',
  bands: [
    { from: 3, level: 'high', risk: '11' },
    { from: 2, level: 'warn', risk: '6.6' },
    { from: 1, level: 'info', risk: '0.9' },
    { from: -Infinity, level: 'ok', risk: '0.4' },
  ],
  // The caution hangs on the answers and not on the score: `ihd` alone makes 1 point, level
  // `info`, and still brings the line. When `ihd` and `chf` are both yes it appears once.
  lines: (_, { risk }, v) => [
    line('围术期主要心脏事件风险', `约 ${risk}%`),
    ...cautionLineIf(isYes(v.ihd) || isYes(v.chf), '近期心梗或失代偿心衰者：择期手术前先请心内科评估'),
  ],
  interpret:
    '原始研究估计：0 分约 0.4%、1 分 0.9%、2 分 6.6%、≥3 分约 11%（不同人群略有差异）。≥2 分者可考虑进一步功能容量评估或心脏会诊。重度主动脉瓣狭窄不计分，须另行评估。仅供参考，需结合手术与整体评估。',
  note: '供执业医师参考；用于非心脏手术围术期心脏风险评估。',
});

/**
 * Position 0 holds class I, so a grade is looked up at `grade - 1`.
 */
const ASA_NUMERALS = ['I', 'II', 'III', 'IV', 'V', 'VI'];

/**
 * Kept as a constant because `compute` passes the field itself to `chosen` and `pointsOf`. The
 * closing 1 makes the numbering start at 1 instead of 0, in step with `ASA_NUMERALS`; a class
 * added to one list must be added to the other.
 */
const PHYSICAL_STATUS = select(
  'asa',
  '全身状况',
  numberedAnswers(
    [
      'I 级：健康，无系统性疾病',
      'II 级：轻度系统性疾病(控制良好的高血压/糖尿病、吸烟、孕妇等)',
      'III 级：重度系统性疾病，活动受限但未失代偿',
      'IV 级：重度系统性疾病、持续威胁生命',
      'V 级：濒死，不手术预计无法存活',
      'VI 级：脑死亡器官捐献者',
    ],
    1,
  ),
);

const asaPs: ClinicalTool = {
  key: 'asa_ps',
  name: 'ASA 身体状况分级',
  short: 'ASA PS',
  icon: '💉',
  ...GUIDELINE_TOOL,
  desc: '美国麻醉医师协会术前全身状况分级，用于麻醉风险沟通。',
  inputs: [PHYSICAL_STATUS, yesNo('emerg', '是否急诊手术(加 E)', { optional: true })],
  compute(v) {
    // Has to come before the grade is read, as there is no class to look up when only `emerg` is
    // answered. The emergency answer is optional and is not checked.
    if (!chosen(PHYSICAL_STATUS, v)) return { error: '请选择全身状况分级' };

    const grade = pointsOf(PHYSICAL_STATUS, v);
    // Classes 4 to 6 share the top band, and 1 and 2 share the lowest. `emerg` plays no part, so
    // IIIE keeps the level of III.
    const { level, text } = bandOf(grade, [
      { from: 4, level: 'high', text: '高危，需多学科与知情沟通' },
      { from: 3, level: 'warn', text: '风险升高，需优化与评估' },
      { from: -Infinity, level: 'ok', text: '围术期风险较低' },
    ]);

    // With `asa=3` and `emerg=1` the numeral is read at index 2, giving 'ASA IIIE'.
    return {
      primary: { label: '分级', value: `ASA ${ASA_NUMERALS[grade - 1]}${isYes(v.emerg) ? 'E' : ''}`, unit: '' },
      level,
      lines: [line('提示', text)],
      interpret:
        'ASA 分级反映术前全身状况，与围术期风险相关但非麻醉风险的唯一决定因素（还取决于手术、麻醉与急诊程度）。急诊手术在级别后加‘E’。具体判定有一定主观性。',
    };
  },
  note: '供执业医师参考；分级与围术期风险相关但非唯一决定因素。',
};

/**
 * `items` builds one input per entry, all with the same two answers, so a key and its wording
 * define a factor. The '/6' in the unit and the 'six' in the `missing` text are written by hand
 * and do not follow the list. Totals 0 and 1 are both `ok` and differ only in the band text.
 */
const aubHas2 = pointScore({
  key: 'aub_has2',
  name: 'AUB-HAS2 心血管风险指数',
  short: 'AUB-HAS2',
  icon: '🩺',
  category: '心血管',
  desc: '贝鲁特美国大学六因素术后主要心血管事件风险指数。',
  inputs: items(scoredAnswers('No (0)', 'Yes (+1)'), {
    hd: 'History of heart disease',
    age75: 'Age ≥75 years',
    symptoms: 'Symptoms of angina or dyspnea',
    anemia: 'Hemoglobin <12 g/dL',
    vascular: 'Vascular surgery',
    emerg: 'Emergency surgery',
  }),
  missing: 'Answer all six AUB-HAS2 items.',
  primary: 'AUB-HAS2',
  value: String,
  unit: '/6',
  bands: [
    { from: 4, level: 'high', text: '≥4 — high risk band' },
    { from: 2, level: 'warn', text: '2–3 — intermediate' },
    { from: 1, level: 'ok', text: '1 — low–intermediate' },
    { from: -Infinity, level: 'ok', text: '0 — low published event rate' },
  ],
  lines: (_, { text }) => [line('Band', text)],
  interpret:
    'One point each for a history of heart disease, age ≥75 years, angina or dyspnoea, haemoglobin <12 g/dL, vascular surgery and emergency surgery. Higher totals carried higher postoperative event rates in the derivation and validation cohorts. Read it beside the RCRI, and do not cancel surgery on it alone.',
  note: `AUB-HAS2 cardiovascular risk index (American University of Beirut). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * With a single topic the card acts as an acknowledgement: its only answer opens the text, and a
 * blank one returns the `missing` message. The topic names no level and comes out as `info`. The
 * row, the explanation and the note read the calculator's entry from one constant, so they stay in
 * agreement.
 */
const acsNsqip = topicCard({
  key: 'acs_nsqip',
  name: 'ACS-NSQIP 手术风险计算器（框架）',
  short: 'ACS-NSQIP 框架',
  icon: '🧮',
  ...GUIDELINE_TOOL,
  desc: '美国外科学会 NSQIP 手术风险计算器：逐 CPT 术式专有 logistic 模型，本工具为输入项框架+官方链接（不复现专有计算）。',
  ask: ['ack', '我已了解：本工具不复现专有模型，精确风险需用官方计算器'],
  missing: '请确认后查看',
  primary: 'ACS-NSQIP',
  topics: [
    {
      code: '1',
      label: '了解，查看所需输入与链接',
      headline: USE_OFFICIAL_CALCULATOR,
      rows: [
        [
          '性质',
          '该计算器基于数百万例手术数据与逐 CPT 术式的复杂 logistic 模型（21 个预测因子），为专有模型且逐术式校准，本工具无法复现；此处只列输入项与官方计算器，不臆造风险值',
        ],
        [
          '所需输入（21 项）',
          '手术 CPT 编码；年龄段、性别、功能状态（独立/部分依赖/完全依赖）、是否急诊、ASA 分级、使用激素、腹水、术前脓毒症、呼吸机依赖、播散性癌症、糖尿病、需用药的高血压、充血性心衰、呼吸困难、吸烟、COPD、透析、急性肾衰、BMI（身高与体重）',
        ],
        [
          '输出（约 13–19 项·30 天）',
          '严重并发症、任何并发症、肺炎、心脏事件（心梗/骤停）、手术部位感染、尿路感染、静脉血栓栓塞、肾衰、再入院、再手术、出院去向、死亡、住院天数等',
        ],
        ['官方计算器', OFFICIAL_CALCULATORS.nsqip],
        ['说明', '用于知情同意与围术期规划，须结合临床判断与本机构规范；不替代外科医师的判断'],
        ['依据', 'ACS NSQIP 通用手术风险计算器（J Am Coll Surg 2013）'],
      ],
    },
  ],
  interpret: `ACS-NSQIP 为逐 CPT 术式的专有 logistic 模型（21 个预测因子，约 13–19 项 30 天结局），本工具无法复现；精确风险请用官方计算器（${OFFICIAL_CALCULATORS.nsqip}）。${NOTICE_REFERENCE_ONLY}`,
  note: `ACS-NSQIP 为逐术式专有模型，无法复现；本工具列输入项+官方计算器（${OFFICIAL_CALCULATORS.nsqip}），${FOR_PHYSICIANS}`,
});

/**
 * The five inputs are the ones the official calculator asks for. They are not put into the formula
 * here: once all are answered, age 40 and age 80 give the same result.
 */
const guptaMica: ClinicalTool = {
  key: 'gupta_mica',
  name: 'Gupta 围术期心脏风险 MICA（框架）',
  short: 'Gupta MICA 框架',
  icon: '🫀',
  ...GUIDELINE_TOOL,
  desc: 'NSQIP 衍生 Gupta 模型预测术后 30 天心梗/心脏骤停概率：含逐术式系数的 logistic，本工具为框架+官方链接。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 65' }),
    select('asa', 'ASA 分级', numberedAnswers(['I', 'II', 'III', 'IV', 'V'], 1)),
    select('func', '功能状态', [
      ['indep', '独立'],
      ['partial', '部分依赖'],
      ['total', '完全依赖'],
    ]),
    select('cr', '血肌酐 >1.5 mg/dL（>133 μmol/L）', [
      ['no', '否/正常'],
      ['yes', '是/升高'],
      ['unk', '未知'],
    ]),
    select('proc', '手术类别（如主动脉/脑/外周血管/胰十二指肠等）', [
      ['low', '低风险类（如乳腺/内分泌/浅表）'],
      ['mid', '中等类（如腹部/骨科/泌尿）'],
      ['high', '高风险类（主动脉/胸/外周血管/胰十二指肠/脑）'],
    ]),
  ],
  compute(v) {
    // Tests only whether an answer is there, so 'unk' for creatinine counts as given.
    if (isAnyMissing(v.age, v.asa, v.func, v.cr, v.proc)) return { error: '请完成各项（用于对照官方计算器）' };

    // The equation, coefficients and worked percentages below are display text that nothing
    // evaluates, so editing a number changes the wording and no calculation.
    return {
      primary: { label: 'Gupta MICA', value: USE_OFFICIAL_CALCULATOR, unit: '' },
      level: 'info',
      lines: [
        line(
          '性质',
          '该模型以 logistic 回归把 5 项术前因素换算为 30 天心梗/心脏骤停概率，每种术式各有系数（主动脉手术的权重远高于乳腺手术）；为避免臆造概率，本工具只列 5 项输入与官方计算器，不给结果',
        ),
        line(
          '模型结构',
          'x = 0.02×年龄 + 功能状态系数 + ASA 系数 + 肌酐系数 + 术式系数 − 5.25；风险 = eˣ/(1+eˣ)。截距 −5.25 与年龄系数 0.02 为已发表值，其余系数（尤其逐术式系数）须查官方来源',
        ),
        line('阈值', '预测风险 ≥1% 通常触发进一步心脏检查（结合 RCRI、功能储备与指南）'),
        line(
          '已发表示例',
          '60 岁、ASA 4、独立、肌酐正常、主动脉手术 ≈3.18%；40 岁、ASA 2、独立、肌酐正常、腹腔镜胆囊切除 ≈0.08%；70 岁、ASA 5、完全依赖、肌酐升高、胰十二指肠切除 ≈30.23%（Circulation 2011）',
        ),
        line('官方计算器', '在原文（Gupta 等，Circulation 2011）所附的计算器中输入同样 5 项，即得精确概率'),
        line('依据', 'Gupta MICA 推导与验证研究（Circulation 2011），C 统计量 0.88'),
      ],
      interpret: `Gupta MICA 是含逐术式系数的 logistic 模型（年龄、ASA、功能状态、肌酐、术式），预测 30 天心梗/心脏骤停概率，≥1% 触发进一步检查。系数众多，精确概率请用官方计算器，本工具列出输入项与阈值。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: 'Gupta MICA 为含逐术式系数的 logistic（≥1% 触发进一步检查）；精确概率用官方计算器，本工具列5项输入+阈值，供执业医师参考。',
};

/**
 * Describes two separate models whose predictors overlap but differ: emergency surgery belongs
 * only to respiratory failure, while age, COPD and smoking belong only to pneumonia. `interpret`
 * repeats both lists, so a change to a row must be made there too. The card opens on a single
 * answer, as in `acsNsqip`.
 */
const guptaResp = topicCard({
  key: 'gupta_resp',
  name: 'Gupta 术后呼吸衰竭/肺炎风险（框架）',
  short: 'Gupta 术后肺并发症框架',
  icon: '🫁',
  ...GUIDELINE_TOOL,
  desc: 'NSQIP 衍生 Gupta 模型预测术后呼吸衰竭（机械通气>48h 或再插管）与肺炎概率：logistic 含逐术式系数，本工具为框架+官方链接。',
  ask: ['ack', '查看所需输入与官方链接'],
  missing: '请确认后查看',
  primary: 'Gupta 术后肺并发症',
  topics: [
    {
      code: '1',
      label: '查看',
      headline: USE_OFFICIAL_CALCULATOR,
      rows: [
        [
          '性质',
          '术后呼吸衰竭与术后肺炎是由 NSQIP 衍生的两个独立 logistic 模型，均含逐术式系数；为避免臆造概率，本工具只列预测因子与官方计算器',
        ],
        [
          '术后呼吸衰竭·预测因子',
          '功能状态、ASA 分级、术前脓毒症、急诊手术、手术类别（5 项）；结局为术后机械通气 >48h 或非计划再插管',
        ],
        ['术后肺炎·预测因子', '年龄、ASA 分级、功能状态、COPD、术前脓毒症、吸烟、手术类别'],
        [
          '用途',
          '识别肺部并发症高危者，以加强术前优化（戒烟、治疗感染）、术中肺保护性通气与术后肺康复；与 ARISCAT 互补',
        ],
        [
          '官方计算器',
          '在原文（Gupta 等，Chest 2011；Mayo Clin Proc 2013）所附的两个计算器中输入上述因子，即得精确概率',
        ],
        ['依据', 'Gupta 术后呼吸衰竭模型（Chest 2011）；术后肺炎模型（Mayo Clin Proc 2013）'],
      ],
    },
  ],
  interpret: `两个 logistic 模型：术后呼吸衰竭（功能状态、ASA、脓毒症、急诊、术式）与术后肺炎（年龄、ASA、功能状态、COPD、脓毒症、吸烟、术式）。精确概率请用官方计算器；本工具列出预测因子，与 ARISCAT 互补。${NOTICE_REFERENCE_ONLY}`,
  note: 'Gupta 术后呼吸衰竭/肺炎为含逐术式系数的 logistic；精确概率用官方计算器，本工具列预测因子+官方链接，与 ARISCAT 互补，供执业医师参考。',
});

export const PREOPERATIVE_RISK: readonly ClinicalTool[] = [rcri, asaPs, aubHas2, acsNsqip, guptaMica, guptaResp];
